#pragma once

#include "drawing/DrawList.h"

#include <span>

namespace quorvan {

// Draws shapes into memory, for tests and for machines without a graphics card.
class Painter {
public:
    using Pixel = Texture::Pixel;

    // Row by row from the bottom row. What is there is taken for opaque.
    Painter(std::span<Pixel> pixels, int width, int height) : pixels(pixels), width(width), height(height) {}

    void Draw(const DrawList::Shape &shape);

private:
    using Corner = DrawList::Corner;

    std::span<Pixel> Row(int y, int left, int right) const;
    void DrawUpright(const DrawList::Shape &shape);
    void DrawTriangle(const Texture &sheet, const Corner &a, const Corner &b, const Corner &c);

    std::span<Pixel> pixels;
    int width;
    int height;
};

} // namespace quorvan
