#include "drawing/Painter.h"

#include <algorithm>
#include <bit>
#include <cmath>

namespace quorvan {

namespace {

using Pixel = Texture::Pixel;

/// Two channels are worked on at once, each with room above it.
constexpr uint32_t PAIR = 0x00FF00FF;

uint32_t Pack(Pixel pixel) {
    return std::bit_cast<uint32_t>(pixel);
}

Pixel Unpack(uint32_t packed) {
    return std::bit_cast<Pixel>(packed);
}

/// From one pixel to the other, by a share from 0 to 256.
uint32_t Blend(uint32_t from, uint32_t to, uint32_t share) {
    const uint32_t even = from & PAIR, odd = from >> 8 & PAIR;
    const uint32_t newEven = even + ((((to & PAIR) - even) * share) >> 8);
    const uint32_t newOdd = odd + ((((to >> 8 & PAIR) - odd) * share) >> 8);
    return (newEven & PAIR) | (newOdd & PAIR) << 8;
}

uint32_t ShareOf(uint32_t opacity) {
    return opacity + (opacity >> 7);
}

void Put(Pixel &target, uint32_t colour, uint32_t opacity) {
    if (opacity == 0)
        return;
    Pixel mixed = Unpack(Blend(Pack(target), colour, ShareOf(opacity)));
    mixed.a = 255;
    target = mixed;
}

uint32_t Times(uint32_t a, uint32_t b) {
    return (a * b + 127) / 255;
}

void PutTinted(Pixel &target, Pixel pixel, Pixel tint) {
    const Pixel tinted{static_cast<uint8_t>(Times(pixel.r, tint.r)),
                       static_cast<uint8_t>(Times(pixel.g, tint.g)),
                       static_cast<uint8_t>(Times(pixel.b, tint.b)), 255};
    Put(target, Pack(tinted), Times(pixel.a, tint.a));
}

/// Reads a texture along a line, in steps of 1/65536 of its pixels.
class Reader {
public:
    static constexpr int BITS = 16;

    Reader(const Texture &texture)
        : pixels(texture.Pixels().data()), width(texture.Width()), height(texture.Height()) {}

    static int Fixed(float value) { return static_cast<int>(std::lround(value * (1 << BITS))); }

    Pixel Nearest(int x, int y) const { return At(x >> BITS, y >> BITS); }

    /// Between the four pixels around the place.
    Pixel Smooth(int x, int y) const {
        constexpr int HALF = 1 << (BITS - 1);
        const int left = (x - HALF) >> BITS, bottom = (y - HALF) >> BITS;
        const auto shareX = static_cast<uint32_t>((x - HALF) >> (BITS - 8) & 255);
        const auto shareY = static_cast<uint32_t>((y - HALF) >> (BITS - 8) & 255);
        const uint32_t low = Blend(Pack(At(left, bottom)), Pack(At(left + 1, bottom)), shareX);
        const uint32_t high = Blend(Pack(At(left, bottom + 1)), Pack(At(left + 1, bottom + 1)), shareX);
        return Unpack(Blend(low, high, shareY));
    }

private:
    Pixel At(int x, int y) const {
        x = std::clamp(x, 0, width - 1);
        y = std::clamp(y, 0, height - 1);
        return pixels[static_cast<size_t>(y) * static_cast<size_t>(width) + static_cast<size_t>(x)];
    }

    const Pixel *pixels;
    int width;
    int height;
};

/// The first pixel whose centre lies at or behind an edge.
int FirstPixel(float edge) {
    return static_cast<int>(std::ceil(edge - 0.5f));
}

void Fill(std::span<Pixel> row, Pixel colour) {
    if (colour.a == 255) {
        std::fill(row.begin(), row.end(), colour);
        return;
    }
    for (Pixel &pixel : row)
        Put(pixel, Pack(colour), colour.a);
}

bool IsUpright(const DrawList::Corner (&corners)[4]) {
    const auto square = [](Vector2 a, Vector2 b, Vector2 c, Vector2 d) {
        return a.y == b.y && b.x == c.x && c.y == d.y && d.x == a.x;
    };
    return square(corners[0].Position, corners[1].Position, corners[2].Position, corners[3].Position) &&
           square(corners[0].Source, corners[1].Source, corners[2].Source, corners[3].Source);
}

/// A value that changes evenly across a triangle.
struct Slope {
    float Start = 0;
    float X = 0;
    float Y = 0;

    float At(float x, float y) const { return Start + X * x + Y * y; }
};

} // namespace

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
    const int stepX = Reader::Fixed(step.x), stepY = Reader::Fixed(step.y);
    const int startX = Reader::Fixed(start.x + (static_cast<float>(left) + 0.5f - from.Position.x) * step.x);
    int sourceY = Reader::Fixed(start.y + (static_cast<float>(bottom) + 0.5f - from.Position.y) * step.y);

    const Pixel tint = from.Tint;
    const bool plain = tint == Pixel{255, 255, 255, 255};
    constexpr int ONE = 1 << Reader::BITS, HALF = ONE / 2, NEAR = ONE / 64;
    const auto exact = [](int first, int size) {
        return std::abs(size - ONE) <= 1 && std::abs((first & (ONE - 1)) - HALF) < NEAR;
    };
    const bool copied = exact(startX, stepX) && exact(sourceY, stepY);
    for (int y = bottom; y < top; y++, sourceY += stepY) {
        const auto row =
            pixels.subspan(static_cast<size_t>(y) * static_cast<size_t>(width) + static_cast<size_t>(left),
                           static_cast<size_t>(right - left));
        int sourceX = startX;
        if (stepX == 0 && stepY == 0) {
            const Pixel spot = reader.Smooth(sourceX, sourceY);
            if (spot == Pixel{255, 255, 255, 255})
                Fill(row, tint);
            else
                for (Pixel &pixel : row)
                    PutTinted(pixel, spot, tint);
        } else if (copied) {
            for (Pixel &pixel : row) {
                const Pixel source = reader.Nearest(sourceX, sourceY);
                if (source.a > 0)
                    plain ? Put(pixel, Pack(source), source.a) : PutTinted(pixel, source, tint);
                sourceX += stepX;
            }
        } else {
            for (Pixel &pixel : row) {
                const Pixel source = reader.Smooth(sourceX, sourceY);
                if (source.a > 0)
                    plain ? Put(pixel, Pack(source), source.a) : PutTinted(pixel, source, tint);
                sourceX += stepX;
            }
        }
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
    const int stepX = Reader::Fixed(sourceX.X), stepY = Reader::Fixed(sourceY.X);
    const bool solid = a.Source == b.Source && b.Source == c.Source;
    const bool even = a.Tint == b.Tint && b.Tint == c.Tint;
    const Slope red = slope(a.Tint.r, b.Tint.r, c.Tint.r), green = slope(a.Tint.g, b.Tint.g, c.Tint.g);
    const Slope blue = slope(a.Tint.b, b.Tint.b, c.Tint.b), opacity = slope(a.Tint.a, b.Tint.a, c.Tint.a);
    const Reader reader(sheet);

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

        const auto row =
            pixels.subspan(static_cast<size_t>(y) * static_cast<size_t>(width) + static_cast<size_t>(left),
                           static_cast<size_t>(right - left));
        float centreX = static_cast<float>(left) + 0.5f;
        int readX = Reader::Fixed(sourceX.At(centreX, centreY)),
            readY = Reader::Fixed(sourceY.At(centreX, centreY));
        if (solid && even && reader.Nearest(readX, readY) == Pixel{255, 255, 255, 255}) {
            Fill(row, a.Tint);
            continue;
        }
        for (Pixel &pixel : row) {
            Pixel tint = a.Tint;
            if (!even) {
                const auto channel = [&](const Slope &value) {
                    return static_cast<uint8_t>(std::clamp(value.At(centreX, centreY) + 0.5f, 0.0f, 255.0f));
                };
                tint = {channel(red), channel(green), channel(blue), channel(opacity)};
            }
            const Pixel source = solid ? reader.Nearest(readX, readY) : reader.Smooth(readX, readY);
            if (source.a > 0 && tint.a > 0)
                PutTinted(pixel, source, tint);
            readX += stepX;
            readY += stepY;
            centreX++;
        }
    }
}

} // namespace quorvan
