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
    : lands(lands), places(places), masses(places.size()), reaches(places.size()) {
    std::ranges::transform(places, std::back_inserter(pieces),
                           [&lands](const Vector2 &place) { return lands.PieceAt(place); });
    std::iota(masses.begin(), masses.end(), 0);
    const auto join = [this](std::size_t one, std::size_t other) {
        std::ranges::replace(masses, int{masses[one]}, int{masses[other]});
    };
    for (const auto &[from, to] : roads) {
        join(from, to);
        for (const std::size_t end : {from, to})
            reaches[end] = std::max(reaches[end], Distance(places[from], places[to]));
    }
    for (std::size_t place = 0; place < places.size(); ++place) // a country needs none
        join(place, static_cast<std::size_t>(std::ranges::find(pieces, pieces[place]) - pieces.begin()));
}

std::vector<Coasts::Point> Coasts::PointsIn(const Rect &wanted) {
    points.clear();
    FillCells(wanted);
    AddPoints(area, 0.1f, Lands::Land, &Coasts::IsApart);
    // A strait has its border in the middle.
    std::vector<std::size_t> straits;
    for (std::size_t cell = 0; cell < cells.size(); ++cell)
        if (std::ranges::any_of(cells[cell], [&, first = pieces[cells[cell][0].Place]](const Point &point) {
                return pieces[point.Place] != first;
            }))
            straits.push_back(cell);
    for (const std::size_t cell : straits)
        AddPoints(AreaOf(cell), 0.05f, Lands::Land, &Coasts::IsApart);
    for (const std::size_t cell : straits)
        AddPoints(AreaOf(cell), 0.025f, Lands::Shore, &Coasts::IsOnCape);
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

std::optional<std::size_t> Coasts::Nearest(const Vector2 &at, int piece) const {
    std::optional<std::size_t> found;
    float least = std::numeric_limits<float>::max();
    for (std::size_t place = 0; place < places.size(); ++place)
        if (pieces[place] == piece)
            if (const float away = Distance(places[place], at); away < least) {
                least = away;
                found = place;
            }
    return found;
}

// Deep inside its own country, land belongs to a foreign place only where roads reach as far from there, or
// where it has no other nearby.
bool Coasts::IsApart(const Vector2 &at, std::size_t place, std::size_t own) const {
    constexpr float Deep = 0.2f, Nearby = 0.4f; // map units
    const Vector2 way = places[place] - at;
    const bool isBeyondNarrowStrait = lands.NumberAt(at) == lands.NumberAt(places[place]);
    const bool isDeepInside = lands.PieceAt(at + way.Normalised() * Deep) == pieces[own];
    return masses[place] != masses[own] || isBeyondNarrowStrait || lands.IsSeaBetween(at, places[place]) ||
           (isDeepInside && way.Length() > reaches[place] && Distance(places[own], at) < Nearby);
}

// The last of the land before a strait, too narrow for the points around to find it.
bool Coasts::IsOnCape(const Vector2 &at, std::size_t place, std::size_t own) const {
    constexpr float Ahead = 0.05f; // map units
    const Vector2 ahead = at + (places[place] - at).Normalised() * Ahead;
    return lands.PieceAt(ahead) == pieces[own] && lands.IsSeaAt(ahead) &&
           lands.IsSeaBetween(places[own], places[place]) &&
           Distance(places[own], at) < Distance(places[place], at) + Ahead;
}

// Those that the points so far don't give to their own land yet.
void Coasts::AddPoints(const Rect &where, float step, const Lands::Share &land, Rule isForeign) {
    lands.ForPoints(where, step, land, [&](const Vector2 &at, int piece) {
        const auto squaredDistance = [&at](const Point &point) {
            const Vector2 way = point.At - at;
            return Dot(way, way);
        };
        const std::size_t nearest = std::ranges::min_element(cells[CellAt(at)], {}, squaredDistance)->Place;
        if (pieces[nearest] == piece)
            return;
        const std::optional<std::size_t> own = Nearest(at, piece);
        if (!own || !(this->*isForeign)(at, nearest, *own))
            return;
        points.push_back({at, *own});
        for (const float right : {-CellSize, 0.0f, CellSize})
            for (const float up : {-CellSize, 0.0f, CellSize})
                if (const Vector2 beside = at + Vector2{right, up}; area.Contains(beside))
                    cells[CellAt(beside)].push_back(points.back());
    });
}

} // namespace quorvan
