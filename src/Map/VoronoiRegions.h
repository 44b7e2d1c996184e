#pragma once

#include "drawing/Graphic.h"

#include <memory>
#include <vector>

namespace quorvan {

class LocationManager;
class Texture;

// Shades the land around every location in the colour of its owner, and draws the front where the sides meet.
// Both are drawn anew for every frame from their outlines, so that they are sharp at every zoom. Far from
// land they thin out and end.
class VoronoiRegions : public Graphic {
public:
    void Describe(Fields &fields) override;
    void OnStart() override { Initialise(); }
    void DrawInWorld(DrawList &list, const Camera &camera) const override;

    void Initialise();            // for the locations of the running campaign
    void DisplayVoronoiDiagram(); // with their present owners

    Ref<LocationManager> lman;

private:
    static constexpr int NoCell = -1;
    // The land that lies nearer to one location than to any other, with its corners counter-clockwise.
    struct Cell {
        struct Side {
            Vector2 Start;
            int Beyond = NoCell;
        };
        int Location = 0;
        std::vector<Side> Sides;

        const Side &At(std::size_t side) const { return Sides[side % Sides.size()]; }
        const Side &Before(std::size_t side) const { return At(side + Sides.size() - 1); }
    };
    struct Area {
        int Team = 0;
        std::vector<Vector2> Corners; // convex
    };
    // A stretch of the border between two teams.
    struct Front {
        struct End {
            Vector2 At;
            Vector2 Way;
        };
        End From;
        End To;
        int Left = 0;
        int Right = 0;
    };

    void DivideLand();
    void MeasureDistances();
    void MarkFrontOnLand();
    int TeamOf(int cell) const;
    bool IsBend(int cell, std::size_t corner) const;
    void AddCell(int cell);
    std::vector<Vector2> AddBend(const Vector2 &start, const Vector2 &corner, const Vector2 &end, int inside,
                                 int outside);

    std::vector<Vector2> known; // the locations that all below was measured for
    Rect land;                  // around them, as far as it is shaded
    float reach = 0;            // of the shading around a location
    std::vector<Cell> cells;
    std::shared_ptr<Texture> nearness; // to locations on land
    std::shared_ptr<Texture>
        strength; // of the front's line: it is faint at sea and ends at neutral countries

    std::vector<Area> areas;
    std::vector<Front> fronts;
};

} // namespace quorvan
