#include "drawing/Placement.h"

#include <numbers>

namespace quorvan {

Placement Placement::Around(Vector2 centre, Vector2 size, float degrees) {
    const float angle = degrees * std::numbers::pi_v<float> / 180;
    const float cosine = degrees == 0 ? 1 : std::cos(angle), sine = degrees == 0 ? 0 : std::sin(angle);
    const Vector2 across{size.x * cosine, size.x * sine}, up{-size.y * sine, size.y * cosine};
    return {centre - across / 2 - up / 2, across, up};
}

Rect Placement::Bounds() const {
    const Vector2 low{std::min(Across.x, 0.0f) + std::min(Up.x, 0.0f),
                      std::min(Across.y, 0.0f) + std::min(Up.y, 0.0f)};
    return {Corner.x + low.x, Corner.y + low.y, std::abs(Across.x) + std::abs(Up.x),
            std::abs(Across.y) + std::abs(Up.y)};
}

} // namespace quorvan
