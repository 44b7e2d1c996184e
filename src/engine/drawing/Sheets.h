#pragma once

#include "drawing/Picture.h"

#include <span>

namespace quorvan {

// Gathers all small pictures and letters on a few large textures, so that they can be drawn in one go.
class Sheets {
public:
    // The side of the largest picture that shares its texture with others.
    static constexpr int LARGEST = 512;
    static bool IsTooLarge(int width, int height) { return width > LARGEST || height > LARGEST; }

    // Every picture gets a clear rim of one pixel in its own colours, which makes the edges of turned ones
    // smooth. Pictures too large for that get a texture of their own and no rim.
    static Picture::Copy Add(std::span<const Texture::Pixel> pixels, int width, int height);
    // A plain white spot, for shapes without a picture.
    static const Picture::Copy &White();
};

} // namespace quorvan
