#pragma once

#include "ShadingStrength.h"
#include "Territories.h"
#include "drawing/Graphic.h"

#include <array>
#include <memory>
#include <vector>

namespace quorvan {

class LocationManager;
class Texture;

// Shades the land around every location in the colour of its owner, and draws the front where the sides meet.
// Both are drawn from their outlines, so that they are sharp at every zoom.
class VoronoiRegions : public Graphic {
public:
    void Describe(Fields &fields) override;
    void OnStart() override { Initialise(); }
    void DrawInWorld(DrawList &list, const Camera &camera) const override;

    void Initialise();            // for the locations of the running campaign
    void DisplayVoronoiDiagram(); // with their present owners

    // Whose land a point of the map is, as it is shown.
    int TeamAt(const Vector2 &point) const { return territories.TeamAt(point); }

    Ref<LocationManager> lman;
    ShadingStrength::Peace AtPeace; // to be set before Initialise

private:
    struct Corner {
        Vector2 At;
        Vector2 Source; // in the texture of the colours
    };
    // A piece of a side's land.
    struct Area {
        int Team = 0;
        std::array<Corner, 4> Corners;
    };
    // A short stretch of the front.
    struct Front {
        struct End {
            Vector2 At;
            Vector2 Across; // to the Allied side
            uint8_t Strength = 0;
        };
        End From;
        End To;
    };

    void DivideLand();
    void MeasureStrength();
    void AddLand(const Territories::Territory &territory);
    void AddFront(const Territories::Border &border);

    std::vector<Vector2> known; // the locations that the land was divided for
    ShadingStrength::Peace knownPeace;
    Rect land;       // around them, as far as it is shaded
    float reach = 0; // of the shading around a location
    Territories territories;
    ShadingStrength strength;
    std::shared_ptr<Texture> line; // across the front

    std::vector<Area> areas;
    std::vector<Front> fronts;
};

} // namespace quorvan
