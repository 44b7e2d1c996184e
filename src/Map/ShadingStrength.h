#pragma once

#include "Lands.h"
#include "Territories.h"
#include "drawing/Texture.h"
#include "platform/Vector.h"

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

namespace quorvan {

// How strongly the colours of the owners, and the front between them, show at each point of the map: less and
// less far from where anybody lives, and not at all at sea. On land without a place, be it an island or a
// country, there is no front.
class ShadingStrength {
public:
    struct Place {
        Vector2 At;
        float Around = 0; // how far the land reaches that belongs to it
    };

    ShadingStrength() = default;
    // Owners' colours reach that far from the places, and also into some land that has none.
    ShadingStrength(const Rect &area, std::span<const Place> places, float reach, const Lands &lands,
                    const Lands::Choice &behind = {});

    const Texture &OfColours() const { return *colours; } // in its opacity
    bool HasColour(const Vector2 &at) const { return colours->Pixels()[PixelAt(at)].a > 0; }
    uint8_t OfFront(const Vector2 &at) const { return front->Pixels()[PixelAt(at)].a; }
    // Of the territories that were just taken: like the front's, but fading towards the rest of their team's
    // land. Around the places it is always whole, however small their land.
    std::shared_ptr<Texture> OfTaken(const Territories &land, const std::vector<bool> &isTaken,
                                     std::span<const Vector2> places) const;

private:
    std::size_t PixelAt(const Vector2 &at) const;
    Vector2 PositionOf(std::size_t pixel) const;

    Rect area;
    std::shared_ptr<Texture> colours;
    std::shared_ptr<Texture> front;
};

} // namespace quorvan
