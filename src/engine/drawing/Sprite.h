#pragma once

#include "drawing/Graphic.h"

namespace quorvan {

class Picture;

// A picture in the world, centred on its object. One unit of the object's scale is as large as the picture's
// pixels at PixelsPerUnit.
class Sprite : public Graphic {
public:
    void Describe(Fields &fields) override;
    void DrawInWorld(DrawList &list, const Camera &camera) const override;

    const quorvan::Picture *Picture = nullptr;
    Colour Tint = Colour::White;
    float PixelsPerUnit = 100;
    bool Masked = false; // shown only where a SpriteMask lets it through
};

} // namespace quorvan
