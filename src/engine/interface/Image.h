#pragma once

#include "interface/Element.h"

namespace quorvan {

class Picture;

// A picture, a panel or a plain rectangle on a canvas. A negative scale of its object mirrors it.
class Image : public Element {
public:
    void Describe(Fields &fields) override;
    Vector2 NaturalSize(float width) const override;
    void DrawOnCanvas(DrawList &list, const Rect &area, float scale) const override;

    const quorvan::Picture *Picture = nullptr; // without one: a rectangle in the tint
    Colour Tint = Colour::White;
    bool KeepAspect = false;
    bool Cover = false; // fills the whole area, keeping its aspect; what is too much is cut off
    float Border = 0;   // above 0: the picture's outer quarters are this wide, and its middle stretches
    bool Empty = false; // nothing to see; only catches presses

private:
    Colour ShownTint() const;
};

} // namespace quorvan
