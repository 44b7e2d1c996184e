#pragma once

#include "platform/Vector.h"

namespace quorvan {

// Where a picture lies on the screen: its lower left corner, and how far and in which direction its lower
// and its left edge run. That covers every turned, mirrored, stretched or slanted picture.
struct Placement {
    Vector2 Corner;
    Vector2 Across;
    Vector2 Up;

    // Turned counter-clockwise around its centre. A negative size mirrors.
    static Placement Around(Vector2 centre, Vector2 size, float degrees = 0);
    static Placement In(const Rect &area) { return {{area.x, area.y}, {area.width, 0}, {0, area.height}}; }

    // From the picture (0 to 1, from its lower left corner) to the screen.
    Vector2 At(float x, float y) const { return Corner + Across * x + Up * y; }
    bool IsUpright() const { return Across.y == 0 && Up.x == 0; }
    Rect Bounds() const;
};

} // namespace quorvan
