#pragma once

#include "interface/Element.h"

#include <memory>
#include <optional>
#include <string>
#include <utility>

namespace quorvan {

class Font;
class RichText;

// A text. Line breaks and tabs count; everything else is shown as it stands, whoever wrote it.
class Label : public Element {
public:
    void Describe(Fields &fields) override;
    Vector2 NaturalSize(float width) const override;
    void DrawOnCanvas(DrawList &list, const Rect &area, float scale) const override;
    void DrawInWorld(DrawList &list, const Camera &camera) const override;

    Rect AreaOnScreen(const Camera &camera) const; // of a label in the world, in pixels

    const std::string &Text() const { return text; }
    void SetText(std::string newText);

    // For who writes in it. Letters count in bytes, places in pixels of the screen.
    std::optional<std::size_t> Caret;           // drawn before this letter
    std::pair<std::size_t, std::size_t> Chosen; // from one letter to another they stand on a ground
    Rect CaretArea(std::size_t letter) const;
    std::size_t LetterAt(const Vector2 &pixel) const;

    // For the game's own texts: <u>...</u> underlines and <indent=4em>...</indent> moves to that column.
    bool Tags = false;
    Colour Tint{0, 0, 0, 1};
    std::string Font = "text"; // a name in the theme
    float FontSize = 18;       // interface units; in the world, world units
    float AlignX = 0;          // 0 left, 0.5 centre, 1 right
    float AlignY = 0.5f;       // 0 top, 1 bottom
    bool Wrap = true;
    Colour Outline = Colour::Clear; // around the letters, so that they stand out from a map

private:
    const quorvan::Font &Face() const;
    const RichText &Broken(float size, float width) const;
    struct Page;
    Page OnCanvas() const;
    void DrawGround(DrawList &list) const;
    float TopOf(const RichText &lines, const Rect &area, float size) const;
    float SizeOnScreen(const Camera &camera) const;
    void DrawOutlined(DrawList &list, const RichText &lines, const Rect &area, float size,
                      const Colour &colour) const;
    void DrawText(DrawList &list, const RichText &lines, const Rect &area, float size,
                  const Colour &colour) const;

    std::string text;
    mutable std::shared_ptr<const RichText> broken;
    mutable float brokenSize = 0;
    mutable float brokenWidth = 0;
};

} // namespace quorvan
