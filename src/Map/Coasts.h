#pragma once

#include "Lands.h"
#include "platform/Vector.h"

#include <optional>
#include <span>
#include <utility>
#include <vector>

namespace quorvan {

// Land belongs to whoever holds the nearest place, but neither across the sea nor deep in another country:
// there it goes with the nearest place of its own country or island.
class Coasts {
public:
    using Road = std::pair<std::size_t, std::size_t>; // from place to place

    Coasts(const Lands &lands, std::span<const Vector2> places, std::span<const Road> roads);

    struct Point {
        Vector2 At;
        std::size_t Place = 0; // to which it belongs
    };
    // Those of such land.
    std::vector<Point> PointsIn(const Rect &area);

    // By place: those that roads or their country connect have the same number. Many a strait is too narrow
    // to be seen in the picture.
    const std::vector<int> &LandMasses() const { return masses; }

private:
    using Cell = std::vector<Point>; // those of them that may be the nearest to a point in the cell
    // Whether land can't belong to a place, though it is nearer than its own.
    using Rule = bool (Coasts::*)(const Vector2 &at, std::size_t place, std::size_t own) const;

    void FillCells(const Rect &area);
    std::size_t CellAt(const Vector2 &at) const;
    Rect AreaOf(std::size_t cell) const;
    std::optional<std::size_t> Nearest(const Vector2 &at, int piece) const; // of the places on that land
    bool IsApart(const Vector2 &at, std::size_t place, std::size_t own) const;
    bool IsOnCape(const Vector2 &at, std::size_t place, std::size_t own) const;
    void AddPoints(const Rect &where, float step, const Lands::Share &land, Rule isForeign);

    const Lands &lands;
    std::span<const Vector2> places;
    std::vector<int> pieces; // of land, on which the places lie
    std::vector<int> masses;
    std::vector<float> reaches; // from each place to its farthest neighbour by road
    Rect area;
    std::size_t columns = 0;
    std::vector<Cell> cells;
    std::vector<Point> points;
};

} // namespace quorvan
