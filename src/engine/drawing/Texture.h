#pragma once

#include "platform/Vector.h"

#include <cstdint>
#include <span>
#include <vector>

namespace quorvan {

// Pixels that are written by the program, row by row from the bottom row.
class Texture {
public:
    struct alignas(4) Pixel {
        uint8_t r = 0;
        uint8_t g = 0;
        uint8_t b = 0;
        uint8_t a = 0;

        static Pixel From(const Colour &colour);
        bool operator==(const Pixel &) const = default;
    };

    // Starts out transparent.
    Texture(int width, int height);
    Texture(int width, int height, std::vector<Pixel> pixels);
    ~Texture();
    Texture(const Texture &) = delete;
    Texture &operator=(const Texture &) = delete;

    int Width() const { return width; }
    int Height() const { return height; }

    // Outside the texture a pixel reads as clear, and writing one does nothing.
    Colour GetPixel(int x, int y) const;
    void SetPixel(int x, int y, const Colour &colour);
    std::span<const Pixel> Pixels() const { return pixels; }
    // For writing many at once.
    std::span<Pixel> Pixels() { return pixels; }
    // Shows what was written. Rows can be named when only they have changed.
    void Apply() { Apply(0, height); }
    void Apply(int firstRow, int endRow);
    // Rises whenever any texture shows something new.
    static unsigned Changes();

    // Once the graphics card has the pixels, they are not kept here as well. Only for what can be made anew:
    // when the card loses them, they are gone.
    void LeaveToCard() { leftToCard = true; }
    bool IsLost() const { return pixels.empty() && uploadedTo != currentScreen; }

private:
    friend class Renderer;

    int width;
    int height;
    std::vector<Pixel> pixels;
    // The rows that the graphics card has not got yet.
    int firstChanged = 0;
    int endChanged = 0;
    bool leftToCard = false;
    void *uploaded = nullptr;
    // Textures on the card go when their screen does. The number tells whether this one is still there.
    unsigned uploadedTo = 0;
    inline static unsigned currentScreen = 0;
};

} // namespace quorvan
