#pragma once

#include "interface/Element.h"

#include <string>

namespace quorvan {

// A text. Line breaks and tabs count, <u>...</u> underlines and <indent=4em>...</indent> moves to that
// column; any other "<" is shown as it stands.
class Label : public Element {
public:
    void Describe(Fields &fields) override;
    Vector2 NaturalSize(float width) const override;
    void DrawOnCanvas(DrawList &list, const Rect &area, float scale) const override;
    void DrawInWorld(DrawList &list, const Camera &camera) const override;

    const std::string &Text() const { return text; }
    void SetText(std::string newText);

    Colour Tint{0, 0, 0, 1};
    std::string Font = "text"; // a name in the theme
    float FontSize = 18;       // interface units; in the world, pixels at a camera size of 1
    float AlignX = 0;          // 0 left, 0.5 centre, 1 right
    float AlignY = 0.5f;       // 0 top, 1 bottom
    bool Wrap = true;

private:
    std::string text;
};

} // namespace quorvan
