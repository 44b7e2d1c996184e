#pragma once

#include "drawing/Pixels.h"
#include "platform/Vector.h"

#include <array>
#include <optional>

namespace quorvan {

// Land as tools/map paints it: each country has a number, and so have its islands with places of their own.
class Lands {
public:
    static constexpr int Nobodys = 0; // there is no place at all

    Lands();

    int NumberAt(const Vector2 &place) const; // at sea that of the nearest coast
    float LandAt(const Vector2 &place) const; // 0 at sea, 1 inland
    // Up to 1 where the numbers around are chosen ones.
    float ShareOf(const std::array<bool, 256> &chosen, const Vector2 &place) const;
    bool IsSeaBetween(const Vector2 &one, const Vector2 &other) const;

private:
    const Texture::Pixel &PixelAt(const Vector2 &place, int right = 0, int up = 0) const;

    std::optional<Pixels> picture;
};

} // namespace quorvan
