#pragma once

#include "ShadingStrength.h"
#include "drawing/Graphic.h"

#include <memory>
#include <span>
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
    int TeamAt(const Vector2 &point) const;

    Ref<LocationManager> lman;
    ShadingStrength::Peace AtPeace; // to be set before Initialise

private:
    static constexpr int Nothing = -1; // beyond the edge
    // The land that lies nearer to one location than to any other, with its corners counter-clockwise.
    struct Cell {
        struct Side {
            Vector2 Start;
            int Beyond = Nothing; // the neighbouring cell
        };
        Vector2 Place;
        int Location = 0;
        int Team = 0;
        std::vector<Side> Sides;

        const Side &At(std::size_t side) const { return Sides[side % Sides.size()]; }
        const Side &Before(std::size_t side) const { return At(side + Sides.size() - 1); }
    };
    // Where a front turns, it is cut short from one point to another.
    struct Bend {
        Vector2 Start;
        Vector2 Corner;
        Vector2 End;

        bool CutsOff(const Vector2 &point) const;
    };
    struct Area {
        int Team = 0;
        std::size_t Corners = 0;
    };
    struct Corner {
        Vector2 At;
        Vector2 Source; // in the texture of the colours
    };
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
    void AddCell(const Cell &cell);
    void AddArea(int team, std::span<const Vector2> outline);
    void AddFront(const Vector2 &from, const Vector2 &to, const Vector2 &wayFrom, const Vector2 &wayTo,
                  int left, int right);
    void AddBend(const Bend &bend, int inside, int outside, std::vector<Vector2> &outline);
    int TeamBeyond(const Cell &cell, const Cell::Side &side) const;
    bool IsBend(const Cell &cell, std::size_t corner) const;
    bool LosesCorner(const Cell &cell, std::size_t corner) const;
    static Bend BendAt(const Cell &cell, std::size_t corner);

    std::vector<Vector2> known; // the locations that the land was divided for
    ShadingStrength::Peace knownPeace;
    Rect land;       // around them, as far as it is shaded
    float reach = 0; // of the shading around a location
    std::vector<Cell> cells;
    ShadingStrength strength;
    std::shared_ptr<Texture> line; // across the front

    std::vector<Area> areas;
    std::vector<Corner> corners; // of all areas, one after the other
    std::vector<Front> fronts;
    mutable std::size_t lastAsked = 0; // a cell: questions are mostly about the same neighbourhood
};

} // namespace quorvan
