#include "Coasts.h"

#include <algorithm>
#include <iterator>
#include <limits>
#include <numeric>

namespace quorvan {

namespace {
constexpr float CellSize = 0.4f; // map units
} // namespace

Coasts::Coasts(const Lands &lands, std::span<const Vector2> places, std::span<const Road> roads)
    : lands(lands), places(places), masses(places.size()) {
    std::ranges::transform(places, std::back_inserter(numbers),
                           [&lands](const Vector2 &place) { return lands.NumberAt(place); });
    std::iota(masses.begin(), masses.end(), 0);
    const auto join = [this](std::size_t one, std::size_t other) {
        std::ranges::replace(masses, int{masses[one]}, int{masses[other]});
    };
    for (const auto &[from, to] : roads)
        join(from, to);
    for (std::size_t place = 0; place < places.size(); ++place) // a country needs none
        join(place, static_cast<std::size_t>(std::ranges::find(numbers, numbers[place]) - numbers.begin()));
}

std::vector<Coasts::Point> Coasts::PointsIn(const Rect &wanted) {
    points.clear();
    FillCells(wanted);
    AddPoints(area, 0.1f);
    // A strait has its border in the middle.
    for (std::size_t cell = 0; cell < cells.size(); ++cell)
        if (std::ranges::any_of(cells[cell], [&, first = numbers[cells[cell][0].Place]](const Point &point) {
                return numbers[point.Place] != first;
            }))
            AddPoints(AreaOf(cell), 0.05f);
    return points;
}

Rect Coasts::AreaOf(std::size_t cell) const {
    return {area.x + static_cast<float>(cell % columns) * CellSize,
            area.y + static_cast<float>(cell / columns) * CellSize, CellSize, CellSize};
}

void Coasts::FillCells(const Rect &wanted) {
    constexpr float Across = 1.42f * CellSize;
    area = wanted;
    columns = static_cast<std::size_t>(area.width / CellSize) + 1;
    cells.assign(columns * (static_cast<std::size_t>(area.height / CellSize) + 1), {});
    std::vector<float> away(places.size());
    for (std::size_t cell = 0; cell < cells.size(); ++cell) {
        const Vector2 middle = AreaOf(cell).Centre();
        std::ranges::transform(places, away.begin(),
                               [&middle](const Vector2 &place) { return Distance(place, middle); });
        const float farthest = std::ranges::min(away) + Across;
        for (std::size_t place = 0; place < places.size(); ++place)
            if (away[place] <= farthest)
                cells[cell].push_back({places[place], place});
    }
}

std::size_t Coasts::CellAt(const Vector2 &at) const {
    return static_cast<std::size_t>((at.x - area.x) / CellSize) +
           columns * static_cast<std::size_t>((at.y - area.y) / CellSize);
}

std::optional<std::size_t> Coasts::Nearest(const Vector2 &at, int number) const {
    std::optional<std::size_t> found;
    float least = std::numeric_limits<float>::max();
    for (std::size_t place = 0; place < places.size(); ++place)
        if (numbers[place] == number)
            if (const float away = Distance(places[place], at); away < least) {
                least = away;
                found = place;
            }
    return found;
}

// Those that the points so far don't give to their own land yet.
void Coasts::AddPoints(const Rect &where, float step) {
    lands.ForPoints(where, step, [&](const Vector2 &at, int number) {
        const auto squaredDistance = [&at](const Point &point) {
            const Vector2 way = point.At - at;
            return Dot(way, way);
        };
        const std::size_t nearest = std::ranges::min_element(cells[CellAt(at)], {}, squaredDistance)->Place;
        if (numbers[nearest] == number)
            return;
        const std::optional<std::size_t> own = Nearest(at, number);
        if (!own || (masses[nearest] == masses[*own] && !lands.IsSeaBetween(at, places[nearest])))
            return;
        points.push_back({at, *own});
        for (const float right : {-CellSize, 0.0f, CellSize})
            for (const float up : {-CellSize, 0.0f, CellSize})
                if (const Vector2 beside = at + Vector2{right, up}; area.Contains(beside))
                    cells[CellAt(beside)].push_back(points.back());
    });
}

} // namespace quorvan
