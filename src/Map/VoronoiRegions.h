#pragma once

#include "Lands.h"
#include "ShadingStrength.h"
#include "Territories.h"
#include "drawing/Graphic.h"

#include <array>
#include <memory>
#include <vector>

namespace quorvan {

class Location;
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
    int TeamAt(const Vector2 &point) const;

    Ref<LocationManager> lman;

private:
    struct Corner {
        Vector2 At;
        Vector2 Source; // in the texture of the colours
    };
    // A piece of a side's land.
    struct Area {
        int Team = 0;
        bool IsTaken = false;
        std::array<Corner, 4> Corners;
    };
    // A country or an island without a place of the campaign. It has the colour of the side that held it in
    // those days, as long as all places next to it are that side's and other such land joins it to them.
    struct Hinterland {
        int Number = 0; // of the land
        int Team = 0;
        std::vector<std::size_t> Around; // places
        std::vector<int> Beside;         // lands on the way there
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

    std::vector<const Location *> PlacesOnLand() const;
    void DivideLand();
    std::vector<Vector2> PointsOfLand(const Lands &lands);
    void FindHinterlands(const Lands &lands);
    Lands::Choice LandBehind() const;
    void MeasureStrength(const Lands &lands);
    void AddLand(const Territories::Territory &territory, bool isTaken);
    void AddFront(const Territories::Border &border, float firmness);

    std::vector<Vector2> known;       // the places that the land was divided for
    std::vector<std::size_t> holders; // the places whose owners hold the territories' land
    std::vector<int> landMasses;      // by place: there is a front only where an army can march
    Rect land;                        // around them, as far as it is shaded
    float reach = 0;                  // of the shading around a location
    Lands::Choice inPlay{};           // land with places
    std::vector<Hinterland> hinterlands;
    Lands::Choice behind{}; // those of them that have a colour
    Territories territories;
    ShadingStrength strength;
    std::shared_ptr<Texture> line;  // across the front
    std::shared_ptr<Texture> taken; // how strongly land stands out that was taken since the turn before

    std::vector<Area> areas;
    std::vector<Front> fronts;
};

} // namespace quorvan
