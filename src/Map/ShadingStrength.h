#pragma once

#include "platform/Vector.h"

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

namespace quorvan {

class Texture;

// How strongly the colours of the owners, and the front between them, show at each point of the map: less at
// sea, less and less far from where anybody lives, and not at all in countries at peace.
class ShadingStrength {
public:
    // Countries that are veiled on the map.
    struct Peace {
        bool Neutrals = false;
        bool Spain = false;
        bool NeighboursIn1939 = false;
        bool AllButSpain = false;

        bool operator==(const Peace &) const = default;
    };
    struct Place {
        Vector2 At;
        float Around = 0; // how far the land reaches that belongs to it
    };

    ShadingStrength() = default;
    // Owners' colours reach that far from the places.
    ShadingStrength(const Rect &area, std::span<const Place> places, float reach, const Peace &peace);

    const Texture &OfColours() const { return *colours; } // in its opacity
    uint8_t OfFront(const Vector2 &at) const;

private:
    Rect area;
    std::shared_ptr<Texture> colours;
    std::vector<uint8_t> front; // for the same pixels
};

} // namespace quorvan
