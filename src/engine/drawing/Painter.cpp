#include "drawing/Painter.h"

#include <algorithm>
#include <bit>
#include <cmath>

namespace quorvan {

namespace {

using Pixel = Texture::Pixel;

// The four channels of a pixel side by side, each with room above it, so that one multiplication does all.
using Lanes = uint64_t;

constexpr Lanes CHANNELS = 0x00FF00FF00FF00FF;
constexpr Lanes ROUNDING = 0x0080008000800080;
constexpr Pixel WHITE{255, 255, 255, 255};

Lanes Spread(Pixel pixel) {
    const auto packed = std::bit_cast<uint32_t>(pixel);
    return (packed & 0x00FF00FF) | Lanes{packed >> 8 & 0x00FF00FF} << 32;
}

Pixel Gather(Lanes lanes) {
    return std::bit_cast<Pixel>(static_cast<uint32_t>(lanes) | static_cast<uint32_t>(lanes >> 32) << 8);
}

// From one colour to the other, by a share from 0 to 256.
Lanes Mix(Lanes from, Lanes to, uint32_t share) {
    return (from * (256 - share) + to * share + ROUNDING) >> 8 & CHANNELS;
}

// 255 becomes 256.
uint32_t ShareOf(uint32_t value) {
    return value + (value >> 7);
}

constexpr Lanes OPAQUE = Lanes{255} << 48;

uint32_t OpacityOf(Lanes colour) {
    return static_cast<uint32_t>(colour >> 48);
}

void Put(Pixel &target, Lanes colour) {
    if (colour >= OPAQUE)
        target = Gather(colour);
    else
        target = Gather(Mix(Spread(target), colour, ShareOf(OpacityOf(colour))) | OPAQUE);
}

class Tint {
public:
    explicit Tint(Pixel tint)
        : red(ShareOf(tint.r)), green(ShareOf(tint.g)), blue(ShareOf(tint.b)), opacity(ShareOf(tint.a)),
          plain(tint == WHITE) {}

    Lanes On(Lanes colour) const {
        if (plain)
            return colour;
        const auto times = [colour](int lane, uint32_t share) {
            return ((colour >> lane & 255) * share + 128) >> 8 << lane;
        };
        return times(0, red) | times(16, blue) | times(32, green) | times(48, opacity);
    }

private:
    uint32_t red, green, blue, opacity;
    bool plain;
};

// A way through a texture, from one pixel of the screen to the next, in steps of 1/65536 of its pixels.
struct Way {
    static constexpr int BITS = 16;
    static constexpr int ONE = 1 << BITS;

    int X = 0;
    int Y = 0;
    int StepX = 0;
    int StepY = 0;

    static int Fixed(float value) { return static_cast<int>(std::lround(value * ONE)); }

    // Whether it meets the middle of each pixel, so that they can be copied.
    bool IsExact() const {
        const auto middle = [](int place) { return std::abs((place & (ONE - 1)) - ONE / 2) < ONE / 64; };
        return std::abs(StepX - ONE) <= 1 && StepY == 0 && middle(X) && middle(Y);
    }
};

class Reader {
public:
    explicit Reader(const Texture &texture)
        : pixels(texture.Pixels().data()), width(texture.Width()), height(texture.Height()) {}

    Pixel At(int x, int y) const {
        return pixels[static_cast<std::ptrdiff_t>(std::clamp(y, 0, height - 1)) * width +
                      std::clamp(x, 0, width - 1)];
    }

    void DrawSpan(std::span<Pixel> row, Way way, const Tint &tint) const {
        if (way.IsExact()) {
            for (Pixel &pixel : row) {
                const Pixel source = At(way.X >> Way::BITS, way.Y >> Way::BITS);
                if (source.a > 0)
                    Put(pixel, tint.On(Spread(source)));
                way.X += way.StepX;
            }
            return;
        }
        // Between the middles of the four pixels around each place.
        way.X -= Way::ONE / 2;
        way.Y -= Way::ONE / 2;
        const int steps = static_cast<int>(row.size()) - 1;
        if (HasNeighbours(way.X, way.Y) &&
            HasNeighbours(way.X + steps * way.StepX, way.Y + steps * way.StepY))
            DrawSmooth<true>(row, way, tint);
        else
            DrawSmooth<false>(row, way, tint);
    }

private:
    bool HasNeighbours(int x, int y) const {
        return x >= 0 && y >= 0 && x >> Way::BITS < width - 1 && y >> Way::BITS < height - 1;
    }

    template <bool INSIDE>
    void DrawSmooth(std::span<Pixel> row, Way way, const Tint &tint) const {
        for (Pixel &pixel : row) {
            const int x = way.X >> Way::BITS, y = way.Y >> Way::BITS;
            const auto shareX = static_cast<uint32_t>(way.X >> (Way::BITS - 8) & 255);
            const auto shareY = static_cast<uint32_t>(way.Y >> (Way::BITS - 8) & 255);
            way.X += way.StepX;
            way.Y += way.StepY;
            Pixel corners[4];
            if constexpr (INSIDE) {
                const Pixel *low = pixels + static_cast<std::ptrdiff_t>(y) * width + x, *high = low + width;
                corners[0] = low[0], corners[1] = low[1], corners[2] = high[0], corners[3] = high[1];
            } else {
                corners[0] = At(x, y), corners[1] = At(x + 1, y);
                corners[2] = At(x, y + 1), corners[3] = At(x + 1, y + 1);
            }
            if ((corners[0].a | corners[1].a | corners[2].a | corners[3].a) == 0)
                continue;
            if (corners[0] == corners[1] && corners[2] == corners[3] && corners[0] == corners[2]) {
                Put(pixel, tint.On(Spread(corners[0])));
                continue;
            }
            const Lanes low = Mix(Spread(corners[0]), Spread(corners[1]), shareX);
            const Lanes high = Mix(Spread(corners[2]), Spread(corners[3]), shareX);
            Put(pixel, tint.On(Mix(low, high, shareY)));
        }
    }

    const Pixel *pixels;
    int width;
    int height;
};

void Fill(std::span<Pixel> row, Pixel colour) {
    if (colour.a == 255) {
        std::fill(row.begin(), row.end(), colour);
        return;
    }
    const Lanes lanes = Spread(colour);
    for (Pixel &pixel : row)
        Put(pixel, lanes);
}

// The first pixel whose centre lies at or behind an edge.
int FirstPixel(float edge) {
    return static_cast<int>(std::ceil(edge - 0.5f));
}

bool IsUpright(const DrawList::Corner (&corners)[4]) {
    const auto square = [](Vector2 a, Vector2 b, Vector2 c, Vector2 d) {
        return a.y == b.y && b.x == c.x && c.y == d.y && d.x == a.x;
    };
    return square(corners[0].Position, corners[1].Position, corners[2].Position, corners[3].Position) &&
           square(corners[0].Source, corners[1].Source, corners[2].Source, corners[3].Source);
}

// A value that changes evenly across a triangle.
struct Slope {
    float Start = 0;
    float X = 0;
    float Y = 0;

    float At(float x, float y) const { return Start + X * x + Y * y; }
};

} // namespace

std::span<Texture::Pixel> Painter::Row(int y, int left, int right) const {
    return pixels.subspan(static_cast<size_t>(y) * static_cast<size_t>(width) + static_cast<size_t>(left),
                          static_cast<size_t>(right - left));
}

void Painter::Draw(const DrawList::Shape &shape) {
    const Corner(&corners)[4] = shape.Corners;
    const bool even = std::all_of(std::begin(corners), std::end(corners),
                                  [&](const Corner &corner) { return corner.Tint == corners[0].Tint; });
    if (even && IsUpright(corners)) {
        DrawUpright(shape);
        return;
    }
    DrawTriangle(*shape.Sheet, corners[0], corners[1], corners[2]);
    if (corners[3].Position != corners[2].Position)
        DrawTriangle(*shape.Sheet, corners[0], corners[2], corners[3]);
}

void Painter::DrawUpright(const DrawList::Shape &shape) {
    Corner from = shape.Corners[0], to = shape.Corners[2];
    if (from.Position.x > to.Position.x) {
        std::swap(from.Position.x, to.Position.x);
        std::swap(from.Source.x, to.Source.x);
    }
    if (from.Position.y > to.Position.y) {
        std::swap(from.Position.y, to.Position.y);
        std::swap(from.Source.y, to.Source.y);
    }
    const int left = std::max(FirstPixel(from.Position.x), 0),
              right = std::min(FirstPixel(to.Position.x), width);
    const int bottom = std::max(FirstPixel(from.Position.y), 0),
              top = std::min(FirstPixel(to.Position.y), height);
    if (left >= right || bottom >= top)
        return;

    const Texture &sheet = *shape.Sheet;
    const Reader reader(sheet);
    const Vector2 size{static_cast<float>(sheet.Width()), static_cast<float>(sheet.Height())};
    const Vector2 start = from.Source * size, way = to.Source * size - start,
                  area = to.Position - from.Position;
    const Vector2 step{way.x / area.x, way.y / area.y};
    const float firstX = start.x + (static_cast<float>(left) + 0.5f - from.Position.x) * step.x;
    const float firstY = start.y + (static_cast<float>(bottom) + 0.5f - from.Position.y) * step.y;
    const bool solid =
        from.Source == to.Source && reader.At(static_cast<int>(start.x), static_cast<int>(start.y)) == WHITE;
    const Tint tint(from.Tint);
    for (int y = bottom; y < top; y++) {
        const float sourceY = firstY + static_cast<float>(y - bottom) * step.y;
        if (solid)
            Fill(Row(y, left, right), from.Tint);
        else
            reader.DrawSpan(Row(y, left, right),
                            {Way::Fixed(firstX), Way::Fixed(sourceY), Way::Fixed(step.x), 0}, tint);
    }
}

void Painter::DrawTriangle(const Texture &sheet, const Corner &a, const Corner &b, const Corner &c) {
    const Vector2 ab = b.Position - a.Position, ac = c.Position - a.Position;
    const float area = ab.x * ac.y - ab.y * ac.x;
    if (!(std::abs(area) > 1e-6f))
        return;
    const auto slope = [&](float atA, float atB, float atC) {
        const float toB = atB - atA, toC = atC - atA;
        const float x = (toB * ac.y - toC * ab.y) / area, y = (toC * ab.x - toB * ac.x) / area;
        return Slope{atA - x * a.Position.x - y * a.Position.y, x, y};
    };
    const float sheetWidth = static_cast<float>(sheet.Width()),
                sheetHeight = static_cast<float>(sheet.Height());
    const Slope sourceX = slope(a.Source.x * sheetWidth, b.Source.x * sheetWidth, c.Source.x * sheetWidth);
    const Slope sourceY = slope(a.Source.y * sheetHeight, b.Source.y * sheetHeight, c.Source.y * sheetHeight);
    const Slope red = slope(a.Tint.r, b.Tint.r, c.Tint.r), green = slope(a.Tint.g, b.Tint.g, c.Tint.g);
    const Slope blue = slope(a.Tint.b, b.Tint.b, c.Tint.b), opacity = slope(a.Tint.a, b.Tint.a, c.Tint.a);
    const bool even = a.Tint == b.Tint && b.Tint == c.Tint;
    const Reader reader(sheet);
    const bool solid = a.Source == b.Source && b.Source == c.Source &&
                       reader.At(static_cast<int>(a.Source.x * sheetWidth),
                                 static_cast<int>(a.Source.y * sheetHeight)) == WHITE;
    const Tint tint(a.Tint);

    const auto [lowest, highest] = std::minmax({a.Position.y, b.Position.y, c.Position.y});
    const int bottom = std::max(FirstPixel(lowest), 0), top = std::min(FirstPixel(highest), height);
    for (int y = bottom; y < top; y++) {
        const float centreY = static_cast<float>(y) + 0.5f;
        float from = static_cast<float>(width), to = 0;
        // Neighbours share an edge and must agree on it, so it is always followed from below.
        const auto cross = [&](Vector2 low, Vector2 high) {
            if (low.y > high.y)
                std::swap(low, high);
            if (centreY < low.y || centreY >= high.y)
                return;
            const float x = low.x + (centreY - low.y) * (high.x - low.x) / (high.y - low.y);
            from = std::min(from, x);
            to = std::max(to, x);
        };
        cross(a.Position, b.Position);
        cross(b.Position, c.Position);
        cross(c.Position, a.Position);
        const int left = std::max(FirstPixel(from), 0), right = std::min(FirstPixel(to), width);
        if (left >= right)
            continue;

        const auto row = Row(y, left, right);
        float centreX = static_cast<float>(left) + 0.5f;
        if (solid && even) {
            Fill(row, a.Tint);
        } else if (even) {
            reader.DrawSpan(row,
                            {Way::Fixed(sourceX.At(centreX, centreY)),
                             Way::Fixed(sourceY.At(centreX, centreY)), Way::Fixed(sourceX.X),
                             Way::Fixed(sourceY.X)},
                            tint);
        } else {
            for (Pixel &pixel : row) {
                const auto channel = [&](const Slope &value) {
                    return static_cast<uint8_t>(std::clamp(value.At(centreX, centreY) + 0.5f, 0.0f, 255.0f));
                };
                const Pixel here{channel(red), channel(green), channel(blue), channel(opacity)};
                if (solid)
                    Put(pixel, Spread(here));
                else
                    reader.DrawSpan({&pixel, 1},
                                    {Way::Fixed(sourceX.At(centreX, centreY)),
                                     Way::Fixed(sourceY.At(centreX, centreY)), 0, 0},
                                    Tint(here));
                centreX++;
            }
        }
    }
}

} // namespace quorvan
