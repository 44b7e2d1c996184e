#include "interface/Label.h"

#include "drawing/Camera.h"
#include "drawing/DrawList.h"
#include "interface/Canvas.h"
#include "interface/Control.h"
#include "interface/Layout.h"
#include "interface/LayoutRect.h"
#include "interface/RichText.h"
#include "interface/Theme.h"
#include "platform/Utf8.h"
#include "scene/Fields.h"
#include "scene/SceneObject.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <span>

namespace quorvan {

void Label::Describe(Fields &fields) {
    Element::Describe(fields);
    fields("Text", text);
    fields("Tags", Tags);
    fields("Tint", Tint);
    fields("Font", Font);
    fields("FontSize", FontSize);
    fields("AlignX", AlignX);
    fields("AlignY", AlignY);
    fields("Wrap", Wrap);
    fields("Outline", Outline);
}

void Label::SetText(std::string newText) {
    if (newText == text)
        return;
    text = std::move(newText);
    broken.reset();
    ContentChanged();
}

const quorvan::Font &Label::Face() const {
    return quorvan::Font::Find(Theme::FontFile(Font));
}

// Lines are broken once for each size and width, not in every frame.
const RichText &Label::Broken(float size, float width) const {
    if (!broken || brokenSize != size || brokenWidth != width) {
        broken = std::make_shared<RichText>(text, Tags, Face(), size, width);
        brokenSize = size;
        brokenWidth = width;
    }
    return *broken;
}

// Measured at the size in which it will be drawn, so that lines break at the same words.
Vector2 Label::NaturalSize(float width) const {
    const float scale = Layout::Scale(), size = std::round(FontSize * scale);
    const RichText &lines = Broken(size, Wrap ? width * scale : 0);
    return Vector2{std::ceil(lines.Width()),
                   std::ceil(static_cast<float>(lines.Lines().size()) * Face().LineHeight(size))} /
           scale;
}

void Label::DrawOnCanvas(DrawList &list, const Rect &area, float scale) const {
    if (text.empty())
        return;
    const Control *control = Object()->GetInParents<Control>();
    const float size = std::round(FontSize * scale);
    if (Chosen.first < Chosen.second)
        DrawGround(list);
    DrawOutlined(list, Broken(size, Wrap ? area.width : 0), area, size,
                 control ? Tint * control->StateTint() : Tint);
    if (Caret)
        list.Solid(CaretArea(*Caret), Tint);
}

// The text as it lies on the screen.
struct Label::Page {
    Rect Area;
    float Size; // of the letters
    float Top;
    float LineHeight;
    std::span<const RichText::Line> Lines;

    float LeftOf(const RichText::Line &line, float alignment) const {
        return Area.x + (Area.width - line.Width) * alignment;
    }
};

Label::Page Label::OnCanvas() const {
    const Rect area = Object()->Get<LayoutRect>()->AreaOnScreen();
    const float size = std::round(FontSize * Object()->GetInParents<Canvas>()->Scale());
    const RichText &lines = Broken(size, Wrap ? area.width : 0);
    return {area, size, TopOf(lines, area, size), Face().LineHeight(size), lines.Lines()};
}

void Label::DrawGround(DrawList &list) const {
    const Page page = OnCanvas();
    const Rect first = CaretArea(Chosen.first), last = CaretArea(Chosen.second);
    const Colour ground = Tint.WithOpacity(Tint.a * 0.25f);
    float middle = page.Top + page.LineHeight / 2;
    for (const RichText::Line &line : page.Lines) {
        middle -= page.LineHeight;
        if (middle > first.Top() || middle < last.y)
            continue;
        const float start = page.LeftOf(line, AlignX);
        const float left = middle > first.y ? first.x : start;
        const float right = middle < last.Top() ? last.x : start + line.Width + page.Size / 4; // with its end
        list.Solid({left, std::round(middle - page.LineHeight / 2), right - left, page.LineHeight}, ground);
    }
}

Rect Label::CaretArea(std::size_t letter) const {
    const Page page = OnCanvas();
    std::size_t row = page.Lines.size() - 1;
    while (row > 0 && page.Lines[row].Start > letter)
        --row;
    const RichText::Line &line = page.Lines[row];
    float along = 0;
    for (const RichText::Piece &piece : line.Pieces)
        if (piece.Start <= letter)
            along = piece.Left + Face().Width(piece.Text.substr(0, letter - piece.Start), page.Size);
    return {std::round(page.LeftOf(line, AlignX) + along),
            std::round(page.Top - static_cast<float>(row + 1) * page.LineHeight),
            std::max(1.0f, std::round(page.Size / 12)), page.LineHeight};
}

std::size_t Label::LetterAt(const Vector2 &pixel) const {
    const Page page = OnCanvas();
    const float row =
        std::clamp((page.Top - pixel.y) / page.LineHeight, 0.0f, static_cast<float>(page.Lines.size() - 1));
    const RichText::Line &line = page.Lines[static_cast<std::size_t>(row)];
    std::size_t nearest = line.Start;
    float least = std::numeric_limits<float>::max();
    for (const RichText::Piece &piece : line.Pieces) {
        float pen = page.LeftOf(line, AlignX) + piece.Left;
        for (std::size_t letter = 0, next = 0; letter <= piece.Text.size(); letter = next) {
            if (const float distance = std::abs(pixel.x - pen); distance < least) {
                least = distance;
                nearest = piece.Start + letter;
            }
            if (letter == piece.Text.size())
                break;
            pen += Face().Advance(Utf8::Next(piece.Text, next), page.Size);
        }
    }
    return nearest;
}

float Label::TopOf(const RichText &lines, const Rect &area, float size) const {
    const float spare = area.height - static_cast<float>(lines.Lines().size()) * Face().LineHeight(size);
    return area.Top() - std::max(0.0f, spare) * AlignY;
}

void Label::DrawOutlined(DrawList &list, const RichText &lines, const Rect &area, float size,
                         const Colour &colour) const {
    if (Outline.a > 0)
        for (const Vector2 step : {Vector2{-1, 0}, Vector2{1, 0}, Vector2{0, -1}, Vector2{0, 1}})
            DrawText(list, lines, {area.x + step.x, area.y + step.y, area.width, area.height}, size,
                     Outline.WithOpacity(Outline.a * colour.a));
    DrawText(list, lines, area, size, colour);
}

void Label::DrawText(DrawList &list, const RichText &lines, const Rect &area, float size,
                     const Colour &colour) const {
    const quorvan::Font &font = Face();
    const float lineHeight = font.LineHeight(size);
    float base = TopOf(lines, area, size) - font.Ascent(size) -
                 (lineHeight - font.Ascent(size) - font.Descent(size)) / 2;
    for (const RichText::Line &line : lines.Lines()) {
        const float left = area.x + (area.width - line.Width) * AlignX;
        if (list.Shows({area.x, base - font.Descent(size), area.width, lineHeight}))
            for (const RichText::Piece &piece : line.Pieces) {
                const Vector2 pen{std::round(left + piece.Left), std::round(base)};
                list.Text(font, size, pen, piece.Text, colour);
                if (piece.Underlined)
                    list.Solid(
                        {pen.x, pen.y - std::max(2.0f, size / 8), piece.Width, std::max(1.0f, size / 16)},
                        colour);
            }
        base -= lineHeight;
    }
}

float Label::SizeOnScreen(const Camera &camera) const {
    return std::round(FontSize * Object()->Scale().x * camera.PixelsPerUnit());
}

Rect Label::AreaOnScreen(const Camera &camera) const {
    const float size = SizeOnScreen(camera);
    const RichText &lines = Broken(size, 0);
    const Vector2 extent{lines.Width(), static_cast<float>(lines.Lines().size()) * Face().LineHeight(size)};
    const Vector2 place = camera.ToPixels(Object()->Position());
    return {place.x - extent.x * AlignX, place.y - extent.y * (1 - AlignY), extent.x, extent.y};
}

void Label::DrawInWorld(DrawList &list, const Camera &camera) const {
    const float size = SizeOnScreen(camera);
    if (text.empty() || size < 4)
        return;
    if (const Rect area = AreaOnScreen(camera); list.Shows(area))
        DrawOutlined(list, Broken(size, 0), area, size, Tint);
}

} // namespace quorvan
