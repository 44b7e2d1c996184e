#pragma once

#include "drawing/Graphic.h"
#include "drawing/WidthCurve.h"

#include <vector>

namespace quorvan {

// A line through points of the world, whose width may change along its way. `Visible` switches it on and off.
class LineRenderer : public Graphic {
public:
    void Describe(Fields &fields) override;
    void DrawInWorld(DrawList &list, const Camera &camera) const override;
    float WidthOnScreen(const Camera &camera) const; // in pixels

    std::vector<Vector3> Points;
    bool InWorldUnits = true; // else the points lie relative to the object
    bool Closed = false;
    float Width = 0.1f;      // world units; the curve's widths are shares of it
    float SmallestWidth = 0; // pixels
    float LargestWidth = 0;  // above 0: a share of the view's height
    WidthCurve Curve;
    Colour StartColour = Colour::White;
    Colour EndColour = Colour::White;
    Colour Outline = Colour::Clear; // a pixel around the line, so that it stands out from the map
};

} // namespace quorvan
