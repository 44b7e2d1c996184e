#pragma once

#include "Lands.h"
#include "platform/Vector.h"

#include <optional>
#include <span>
#include <utility>
#include <vector>

namespace quorvan {

// Land belongs to whoever holds the nearest place, but not across the sea: there it goes with the nearest
// place of its own country or island.
class Coasts {
public:
    using Road = std::pair<std::size_t, std::size_t>; // from place to place

    Coasts(const Lands &lands, std::span<const Vector2> places, std::span<const Road> roads);

    struct Point {
        Vector2 At;
        std::size_t Place = 0; // to which it belongs
    };
    // Those of such coasts.
    std::vector<Point> PointsIn(const Rect &area);

    // By place: those that roads or their country connect have the same number. Many a strait is too narrow
    // to be seen in the picture.
    const std::vector<int> &LandMasses() const { return masses; }

private:
    using Cell = std::vector<Point>; // those of them that may be the nearest to a point in the cell

    void FillCells(const Rect &area);
    std::size_t CellAt(const Vector2 &at) const;
    Rect AreaOf(std::size_t cell) const;
    std::optional<std::size_t> Nearest(const Vector2 &at, int number) const; // of the places on that land
    void AddPoints(const Rect &where, float step);

    const Lands &lands;
    std::span<const Vector2> places;
    std::vector<int> numbers; // of the places' lands
    std::vector<int> masses;
    Rect area;
    std::size_t columns = 0;
    std::vector<Cell> cells;
    std::vector<Point> points;
};

} // namespace quorvan
