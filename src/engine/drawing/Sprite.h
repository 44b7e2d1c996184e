#pragma once

#include "drawing/Graphic.h"
#include "drawing/Placement.h"

namespace quorvan {

class Picture;

// A picture in the world, centred on its object.
class Sprite : public Graphic {
public:
    // Whether the masks beside the sprite, or in its parent, cut it.
    enum class Masking { None, InsideMasks, OutsideMasks };

    void Describe(Fields &fields) override;
    void DrawInWorld(DrawList &list, const Camera &camera) const override;

    const quorvan::Picture *Picture = nullptr;
    Colour Tint = Colour::White;
    float PixelsPerUnit = 100; // pixels of the picture in one world unit, at scale 1
    Masking Masked = Masking::None;
    bool IsTile = false;    // others lie edge to edge with it
    float LargestWidth = 0; // above 0: a share of the view's height

    // Where a picture on an object lies on the screen.
    static Placement PlaceOnScreen(const SceneObject &object, Vector2 worldSize, const Camera &camera);
};

} // namespace quorvan
