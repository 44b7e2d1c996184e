#pragma once

#include "drawing/Graphic.h"

#include <vector>

namespace quorvan {

class Location;
class Picture;

// Lights up the places that the ticked units can be sent to, while the map waits for a target.
class OrderTargets : public Graphic {
public:
    void Describe(Fields &fields) override;
    void DrawInWorld(DrawList &list, const Camera &camera) const override;

    const quorvan::Picture *Picture = nullptr;
    float Size = 0.2f;       // map units
    float SmallestSize = 30; // pixels on a screen 720 pixels high

    std::vector<const Location *> Places;
};

} // namespace quorvan
