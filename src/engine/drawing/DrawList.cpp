#include "drawing/DrawList.h"

#include "drawing/Ribbon.h"
#include "drawing/Sheets.h"
#include "platform/Utf8.h"
#include "platform/Window.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace quorvan {

namespace {

using Corner = DrawList::Corner;
using Shape = DrawList::Shape;

// Pixels by which tiles lie over each other, so that no rounding parts them.
constexpr float TileOverlap = 0.01f;

Vector2 SourceAt(const Texture &sheet, float x, float y) {
    return {x / static_cast<float>(sheet.Width()), y / static_cast<float>(sheet.Height())};
}

Vector2 WhiteSource() {
    const Picture::Copy &white = Sheets::White();
    const Vector2 centre = white.Area.Centre();
    return SourceAt(*white.Sheet, centre.x, centre.y);
}

Rect OnWholePixels(const Rect &area) {
    const float left = std::round(area.x), bottom = std::round(area.y);
    return {left, bottom, std::round(area.Right()) - left, std::round(area.Top()) - bottom};
}

Corner Between(const Corner &from, const Corner &to, float share) {
    const auto mix = [share](uint8_t a, uint8_t b) {
        return static_cast<uint8_t>(static_cast<float>(a) + static_cast<float>(b - a) * share + 0.5f);
    };
    return {from.Position + (to.Position - from.Position) * share,
            {mix(from.Tint.r, to.Tint.r), mix(from.Tint.g, to.Tint.g), mix(from.Tint.b, to.Tint.b),
             mix(from.Tint.a, to.Tint.a)},
            from.Source + (to.Source - from.Source) * share};
}

// A shape with some corners cut off.
struct Outline {
    Corner Corners[8];
    int Count = 0;

    // Keeps the side of a line on which the distance is not negative.
    template <class Distance>
    void Cut(Distance distance) {
        Outline kept;
        for (int i = 0; i < Count; i++) {
            const Corner &from = Corners[i], &to = Corners[(i + 1) % Count];
            const float a = distance(from.Position), b = distance(to.Position);
            if (a >= 0)
                kept.Corners[kept.Count++] = from;
            if ((a >= 0) != (b >= 0))
                kept.Corners[kept.Count++] = Between(from, to, a / (a - b));
        }
        *this = kept;
    }
};

// The part of the source that is drawn: a picture that is stretched must not take in what lies beside it.
void Inset(float &from, float &to, float screenSize) {
    if (screenSize <= to - from)
        return;
    const float rim = std::min(0.5f, (to - from) / 2);
    from += rim;
    to -= rim;
}

float Cross(Vector2 a, Vector2 b) {
    return a.x * b.y - a.y * b.x;
}

// Reads a picture at the places where a placement shows it.
class Stamp {
public:
    Stamp(const Picture &picture, const Placement &place)
        : copy(picture.CopyFor(place.Across.Length(), place.Up.Length())), place(place),
          area(Cross(place.Across, place.Up)) {}

    // Whether the picture covers a point of the screen with more than so much opacity, from 0 to 255.
    bool Covers(Vector2 point, float threshold) const {
        const Vector2 offset = point - place.Corner;
        const float x = Cross(offset, place.Up) / area, y = Cross(place.Across, offset) / area;
        return x >= 0 && y >= 0 && x < 1 && y < 1 && At(point)[3] > threshold;
    }

    // The colours from 0 to 255 at a point of the screen; all 0 outside the picture.
    std::array<float, 4> At(Vector2 point) const {
        std::array<float, 4> sum{};
        if (area == 0 || copy.Sheet->Pixels().empty()) // the graphics card alone has large ones
            return sum;
        const Vector2 offset = point - place.Corner;
        const float x = Cross(offset, place.Up) / area * copy.Area.width - 0.5f;
        const float y = Cross(place.Across, offset) / area * copy.Area.height - 0.5f;
        if (!(x > -1 && y > -1 && x < copy.Area.width && y < copy.Area.height))
            return sum;
        const float left = std::floor(x), bottom = std::floor(y);
        for (int i = 0; i < 4; i++) {
            const float atX = left + static_cast<float>(i % 2), atY = bottom + static_cast<float>(i / 2);
            const float weight = (1 - std::abs(x - atX)) * (1 - std::abs(y - atY));
            const Texture::Pixel pixel = PixelAt(atX, atY);
            sum[0] += weight * pixel.r;
            sum[1] += weight * pixel.g;
            sum[2] += weight * pixel.b;
            sum[3] += weight * (IsInside(atX, atY) ? pixel.a : 0);
        }
        return sum;
    }

private:
    bool IsInside(float x, float y) const {
        return x >= 0 && y >= 0 && x < copy.Area.width && y < copy.Area.height;
    }
    Texture::Pixel PixelAt(float x, float y) const {
        const float atX = copy.Area.x + std::clamp(x, 0.0f, copy.Area.width - 1);
        const float atY = copy.Area.y + std::clamp(y, 0.0f, copy.Area.height - 1);
        const auto index =
            static_cast<size_t>(atY) * static_cast<size_t>(copy.Sheet->Width()) + static_cast<size_t>(atX);
        return copy.Sheet->Pixels()[index];
    }

    const Picture::Copy &copy;
    Placement place;
    float area;
};

} // namespace

DrawList::DrawList() {
    Clear();
}

DrawList::~DrawList() = default;

void DrawList::Clear() {
    shapes.clear();
    layers.clear();
    clips.clear();
    composedUsed = 0;
    height = 0;
    const Vector2 size = Window::Size();
    constexpr float ENDLESS = 1e6f;
    clips.push_back(size.x > 0 ? Rect{0, 0, size.x, size.y}
                               : Rect{-ENDLESS, -ENDLESS, 2 * ENDLESS, 2 * ENDLESS});
}

void DrawList::SetHeight(int64_t newHeight) {
    height = newHeight;
}

void DrawList::PushClip(const Rect &area) {
    clips.push_back(clips.back().Clipped(OnWholePixels(area)));
}

void DrawList::PopClip() {
    if (clips.size() > 1)
        clips.pop_back();
}

void DrawList::Add(const Shape &shape) {
    const Rect &clip = clips.back();
    float left = shape.Corners[0].Position.x, right = left;
    float bottom = shape.Corners[0].Position.y, top = bottom;
    for (const Corner &corner : shape.Corners) {
        left = std::min(left, corner.Position.x);
        right = std::max(right, corner.Position.x);
        bottom = std::min(bottom, corner.Position.y);
        top = std::max(top, corner.Position.y);
    }
    // Written so that a position that is no number counts as outside.
    if (!(left < clip.Right() && right > clip.x && bottom < clip.Top() && top > clip.y))
        return;
    if (layers.empty() || layers.back().Height != height)
        layers.push_back({height, shapes.size()});
    if (left >= clip.x && right <= clip.Right() && bottom >= clip.y && top <= clip.Top())
        shapes.push_back(shape);
    else
        AddClipped(shape);
}

void DrawList::AddClipped(const Shape &shape) {
    const Rect &clip = clips.back();
    const bool triangle = shape.Corners[3].Position == shape.Corners[2].Position;
    Outline outline;
    std::copy(std::begin(shape.Corners), std::end(shape.Corners), outline.Corners);
    outline.Count = triangle ? 3 : 4;
    outline.Cut([&](Vector2 point) { return point.x - clip.x; });
    outline.Cut([&](Vector2 point) { return clip.Right() - point.x; });
    outline.Cut([&](Vector2 point) { return point.y - clip.y; });
    outline.Cut([&](Vector2 point) { return clip.Top() - point.y; });
    const Corner *corners = outline.Corners;
    for (int i = 2; i < outline.Count; i += 2)
        shapes.push_back(
            {shape.Sheet,
             {corners[0], corners[i - 1], corners[i], corners[std::min(i + 1, outline.Count - 1)]}});
}

void DrawList::AddPart(const Texture &sheet, const Rect &source, const Rect &area, Texture::Pixel tint) {
    if (area.IsEmpty())
        return;
    float left = source.x, right = source.Right(), bottom = source.y, top = source.Top();
    Inset(left, right, area.width);
    Inset(bottom, top, area.height);
    Add({&sheet,
         {{{area.x, area.y}, tint, SourceAt(sheet, left, bottom)},
          {{area.Right(), area.y}, tint, SourceAt(sheet, right, bottom)},
          {{area.Right(), area.Top()}, tint, SourceAt(sheet, right, top)},
          {{area.x, area.Top()}, tint, SourceAt(sheet, left, top)}}});
}

void DrawList::Image(const Picture &picture, const Rect &area, const Colour &tint) {
    const Rect whole = OnWholePixels(area);
    if (!Shows(whole))
        return;
    const Picture::Copy &copy =
        picture.CopyOfSize(static_cast<int>(whole.width), static_cast<int>(whole.height));
    AddPart(*copy.Sheet, copy.Area, whole, Texture::Pixel::From(tint));
}

void DrawList::Panel(const Picture &picture, const Rect &area, float border, float scale,
                     const Colour &tint) {
    const Rect whole = OnWholePixels(area);
    if (!Shows(whole))
        return;
    const float side = 4 * border * scale;
    const Picture::Copy &copy = picture.CopyFor(side, side);
    const float onScreen =
        std::floor(std::min({std::round(border * scale), whole.width / 2, whole.height / 2}));
    const Vector2 edge = copy.Area.Size() / 4;
    const float sourceX[] = {copy.Area.x, copy.Area.x + edge.x, copy.Area.Right() - edge.x,
                             copy.Area.Right()};
    const float sourceY[] = {copy.Area.y, copy.Area.y + edge.y, copy.Area.Top() - edge.y, copy.Area.Top()};
    const float screenX[] = {whole.x, whole.x + onScreen, whole.Right() - onScreen, whole.Right()};
    const float screenY[] = {whole.y, whole.y + onScreen, whole.Top() - onScreen, whole.Top()};
    const Texture::Pixel pixel = Texture::Pixel::From(tint);
    for (int y = 0; y < 3; y++)
        for (int x = 0; x < 3; x++)
            AddPart(*copy.Sheet,
                    {sourceX[x], sourceY[y], sourceX[x + 1] - sourceX[x], sourceY[y + 1] - sourceY[y]},
                    {screenX[x], screenY[y], screenX[x + 1] - screenX[x], screenY[y + 1] - screenY[y]},
                    pixel);
}

void DrawList::Solid(const Rect &area, const Colour &colour) {
    const Rect whole = OnWholePixels(area);
    const Texture::Pixel tint = Texture::Pixel::From(colour);
    const Vector2 source = WhiteSource();
    Add({Sheets::White().Sheet,
         {{{whole.x, whole.y}, tint, source},
          {{whole.Right(), whole.y}, tint, source},
          {{whole.Right(), whole.Top()}, tint, source},
          {{whole.x, whole.Top()}, tint, source}}});
}

void DrawList::AddSprite(const Picture::Copy &copy, const Placement &place, Texture::Pixel tint,
                         bool isTile) {
    const Rect &source = copy.Area;
    // The clear rim around a picture on a shared sheet makes its edges smooth.
    const bool rimmed = source.width < static_cast<float>(copy.Sheet->Width());
    const float rim = !rimmed ? 0 : isTile ? -0.5f : 1;
    const float x = isTile ? TileOverlap / place.Across.Length() : rim / source.width;
    const float y = isTile ? TileOverlap / place.Up.Length() : rim / source.height;
    const Texture &sheet = *copy.Sheet;
    Add({&sheet,
         {{place.At(-x, -y), tint, SourceAt(sheet, source.x - rim, source.y - rim)},
          {place.At(1 + x, -y), tint, SourceAt(sheet, source.Right() + rim, source.y - rim)},
          {place.At(1 + x, 1 + y), tint, SourceAt(sheet, source.Right() + rim, source.Top() + rim)},
          {place.At(-x, 1 + y), tint, SourceAt(sheet, source.x - rim, source.Top() + rim)}}});
}

void DrawList::Sprite(const Picture &picture, const Placement &place, const Colour &tint, bool isTile) {
    const Texture::Pixel pixel = Texture::Pixel::From(tint);
    if (pixel.a > 0)
        AddSprite(picture.CopyFor(place.Across.Length(), place.Up.Length()), place, pixel, isTile);
}

void DrawList::Sprite(const Texture &texture, const Placement &place, const Colour &tint) {
    const Rect whole{0, 0, static_cast<float>(texture.Width()), static_cast<float>(texture.Height())};
    AddSprite({&texture, whole}, place, Texture::Pixel::From(tint), false);
}

void DrawList::MaskedSprite(const Picture &picture, const Placement &place, const Colour &tint,
                            std::span<const Mask> masks, bool inside) {
    const Rect bounds = place.Bounds();
    const Rect edges = Rect{std::floor(bounds.x) - 1, std::floor(bounds.y) - 1, std::ceil(bounds.width) + 3,
                            std::ceil(bounds.height) + 3}
                           .Clipped(clips.back());
    const int width = static_cast<int>(edges.width), rows = static_cast<int>(edges.height);
    if (width <= 0 || rows <= 0)
        return;

    if (composedUsed == composed.size())
        composed.emplace_back();
    std::unique_ptr<Texture> &sheet = composed[composedUsed++];
    if (!sheet || sheet->Width() < width || sheet->Height() < rows) {
        constexpr int STEP = 64;
        sheet = std::make_unique<Texture>((width / STEP + 1) * STEP, (rows / STEP + 1) * STEP);
    }

    const Stamp sprite(picture, place);
    std::vector<std::pair<Stamp, float>> stencils;
    for (const Mask &mask : masks)
        if (mask.Shape)
            stencils.emplace_back(Stamp(*mask.Shape, mask.Place), mask.Threshold * 255);
    for (int y = 0; y < rows; y++) {
        for (int x = 0; x < width; x++) {
            const Vector2 point{edges.x + static_cast<float>(x) + 0.5f,
                                edges.y + static_cast<float>(y) + 0.5f};
            const bool covered = std::any_of(stencils.begin(), stencils.end(), [point](const auto &stencil) {
                return stencil.first.Covers(point, stencil.second);
            });
            const auto colour = covered == inside ? sprite.At(point) : std::array<float, 4>{};
            const auto byte = [&colour](size_t i) { return static_cast<uint8_t>(colour[i] + 0.5f); };
            sheet->Pixels()[static_cast<size_t>(y * sheet->Width() + x)] = {byte(0), byte(1), byte(2),
                                                                            byte(3)};
        }
    }
    sheet->Apply(0, rows);
    AddPart(*sheet, {0, 0, edges.width, edges.height}, edges, Texture::Pixel::From(tint));
}

void DrawList::Polygon(const Texture &texture, std::span<const Corner> corners) {
    const auto at = [&corners](size_t i) {
        Corner corner = corners[std::min(i, corners.size() - 1)];
        corner.Source = {std::clamp(corner.Source.x, 0.0f, 1.0f), std::clamp(corner.Source.y, 0.0f, 1.0f)};
        return corner;
    };
    for (size_t i = 2; i < corners.size(); i += 2)
        Add({&texture, {at(0), at(i - 1), at(i), at(i + 1)}});
}

void DrawList::Triangle(Vector2 a, Vector2 b, Vector2 c, const Colour &colour) {
    const Texture::Pixel tint = Texture::Pixel::From(colour);
    const Vector2 source = WhiteSource();
    Add({Sheets::White().Sheet,
         {{a, tint, source}, {b, tint, source}, {c, tint, source}, {c, tint, source}}});
}

void DrawList::Line(std::span<const Vector2> points, float width, const WidthCurve &curve,
                    const Colour &start, const Colour &end) {
    const Ribbon ribbon(points, width, curve, start, end);
    const Texture *sheet = Sheets::White().Sheet;
    const Vector2 source = WhiteSource();
    const auto &sections = ribbon.Sections();
    for (size_t i = 1; i < sections.size(); i++) {
        const Ribbon::Section &from = sections[i - 1], &to = sections[i];
        // A soft edge, the line itself, and the other soft edge.
        for (size_t side = 0; side < 3; side++)
            Add({sheet,
                 {{from.Points[side], from.TintAt(side), source},
                  {to.Points[side], to.TintAt(side), source},
                  {to.Points[side + 1], to.TintAt(side + 1), source},
                  {from.Points[side + 1], from.TintAt(side + 1), source}}});
    }
}

void DrawList::Line(std::span<const Vector2> points, float width, const Colour &colour) {
    Line(points, width, WidthCurve{}, colour, colour);
}

float DrawList::Text(const Font &font, float size, Vector2 pen, std::string_view text, const Colour &colour) {
    const Texture::Pixel tint = Texture::Pixel::From(colour);
    const float baseLine = std::round(pen.y);
    for (size_t i = 0; i < text.size();) {
        const Font::Glyph &glyph = font.GetGlyph(Utf8::Next(text, i), size);
        if (glyph.Image.Sheet)
            AddPart(*glyph.Image.Sheet, glyph.Image.Area,
                    {std::round(pen.x) + glyph.Offset.x, baseLine + glyph.Offset.y, glyph.Image.Area.width,
                     glyph.Image.Area.height},
                    tint);
        pen.x += glyph.Advance;
    }
    return pen.x;
}

std::span<const Shape> DrawList::Shapes() {
    const auto lower = [](const Layer &a, const Layer &b) { return a.Height < b.Height; };
    if (std::is_sorted(layers.begin(), layers.end(), lower))
        return shapes;
    std::vector<std::pair<Layer, size_t>> ends;
    ends.reserve(layers.size());
    for (size_t i = 0; i < layers.size(); i++)
        ends.emplace_back(layers[i], i + 1 < layers.size() ? layers[i + 1].First : shapes.size());
    std::stable_sort(ends.begin(), ends.end(),
                     [lower](const auto &a, const auto &b) { return lower(a.first, b.first); });
    ordered.clear();
    for (const auto &[layer, end] : ends)
        ordered.insert(ordered.end(), shapes.begin() + static_cast<std::ptrdiff_t>(layer.First),
                       shapes.begin() + static_cast<std::ptrdiff_t>(end));
    return ordered;
}

} // namespace quorvan
