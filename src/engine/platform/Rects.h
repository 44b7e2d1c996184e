#pragma once

#include "platform/Vector.h"

#include <algorithm>

namespace quorvan {

// Moved and scaled areas, and what lies around two of them.

inline Rect operator+(const Rect &area, Vector2 way) {
    return {area.x + way.x, area.y + way.y, area.width, area.height};
}
inline Rect operator*(const Rect &area, float factor) {
    return {area.x * factor, area.y * factor, area.width * factor, area.height * factor};
}
// An empty one adds nothing.
inline Rect Around(const Rect &one, const Rect &other) {
    if (one.IsEmpty() || other.IsEmpty())
        return one.IsEmpty() ? other : one;
    const float left = std::min(one.x, other.x), bottom = std::min(one.y, other.y);
    return {left, bottom, std::max(one.Right(), other.Right()) - left,
            std::max(one.Top(), other.Top()) - bottom};
}

} // namespace quorvan
