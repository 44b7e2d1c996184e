#include "drawing/Texture.h"

#include <SDL.h>

namespace quorvan {

namespace {

unsigned changes = 0;

uint8_t ToByte(float share) {
    return static_cast<uint8_t>(std::clamp(share, 0.0f, 1.0f) * 255 + 0.5f);
}

} // namespace

Texture::Pixel Texture::Pixel::From(const Colour &colour) {
    return {ToByte(colour.r), ToByte(colour.g), ToByte(colour.b), ToByte(colour.a)};
}

Texture::Texture(int width, int height)
    : Texture(std::max(width, 0), std::max(height, 0),
              std::vector<Pixel>(static_cast<size_t>(std::max(width, 0)) *
                                 static_cast<size_t>(std::max(height, 0)))) {}

Texture::Texture(int width, int height, std::vector<Pixel> pixels)
    : width(width), height(height), pixels(std::move(pixels)), endChanged(height) {
    changes++;
}

Texture::~Texture() {
    if (uploaded && uploadedTo == currentScreen)
        SDL_DestroyTexture(static_cast<SDL_Texture *>(uploaded));
}

Colour Texture::GetPixel(int x, int y) const {
    if (x < 0 || y < 0 || x >= width || y >= height || pixels.empty())
        return Colour::Clear;
    const Pixel &pixel = pixels[static_cast<size_t>(y) * static_cast<size_t>(width) + static_cast<size_t>(x)];
    return Colour::FromBytes(pixel.r, pixel.g, pixel.b, pixel.a);
}

void Texture::SetPixel(int x, int y, const Colour &colour) {
    if (x < 0 || y < 0 || x >= width || y >= height)
        return;
    pixels[static_cast<size_t>(y) * static_cast<size_t>(width) + static_cast<size_t>(x)] =
        Pixel::From(colour);
}

void Texture::Apply(int firstRow, int endRow) {
    const bool waiting = firstChanged < endChanged;
    firstChanged = std::max(waiting ? std::min(firstChanged, firstRow) : firstRow, 0);
    endChanged = std::min(waiting ? std::max(endChanged, endRow) : endRow, height);
    changes++;
}

unsigned Texture::Changes() {
    return changes;
}

} // namespace quorvan
