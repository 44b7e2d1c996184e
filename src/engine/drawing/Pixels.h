#pragma once

#include "drawing/Texture.h"

#include <filesystem>
#include <optional>
#include <vector>

namespace quorvan {

// A picture that is being made ready to be drawn. Its rows begin at the bottom, like a texture's.
struct Pixels {
    int Width = 0;
    int Height = 0;
    std::vector<Texture::Pixel> Data;

    static std::optional<Pixels> Load(const std::filesystem::path &file);
    // The area is given as in the file, from the top left.
    Pixels Cut(int left, int top, int width, int height) const;
    Pixels Halved() const;
    // An area of the given size, its rows that far apart, in another size.
    static Pixels Shrunk(const Texture::Pixel *corner, int rowLength, Vector2 size, int width, int height);
};

} // namespace quorvan
