#include "Territories.h"

#include "VoronoiDiagram.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace quorvan {

namespace {

float Cross(const Vector2 &a, const Vector2 &b) {
    return a.x * b.y - a.y * b.x;
}

bool AreCrossing(const Vector2 &a, const Vector2 &b, const Vector2 &c, const Vector2 &d) {
    return Cross(b - a, c - a) * Cross(b - a, d - a) < 0 && Cross(d - c, a - c) * Cross(d - c, b - c) < 0;
}

struct Vertex {
    double x;
    double y;
    int Beyond; // the side that begins here
};

// Leaves what lies nearer to this place than to another.
void Cut(std::vector<Vertex> &outline, const Vector2 &place, const Vector2 &other, int beyond) {
    const double wayX = double{other.x} - place.x, wayY = double{other.y} - place.y;
    const double half = (wayX * (double{other.x} + place.x) + wayY * (double{other.y} + place.y)) / 2;
    std::vector<Vertex> left;
    for (std::size_t i = 0; i < outline.size(); ++i) {
        const Vertex &from = outline[i], &to = outline[(i + 1) % outline.size()];
        const double before = wayX * from.x + wayY * from.y - half, after = wayX * to.x + wayY * to.y - half;
        if (before <= 0)
            left.push_back(from);
        if ((before <= 0) != (after <= 0)) {
            const double share = before / (before - after);
            left.push_back({from.x + (to.x - from.x) * share, from.y + (to.y - from.y) * share,
                            before <= 0 ? beyond : from.Beyond});
        }
    }
    outline = std::move(left);
}

} // namespace

bool Territories::Territory::Contains(const Vector2 &point) const {
    bool isInside = false;
    for (std::size_t i = 0; i < Outline.size(); ++i) {
        const Vector2 from = Outline[i], to = Outline[(i + 1) % Outline.size()];
        if ((from.y > point.y) != (to.y > point.y))
            isInside ^= (Cross(to - from, point - from) > 0) == (to.y > from.y);
    }
    return isInside;
}

float Territories::Seam::DistanceTo(const Vector2 &point) const {
    const Vector2 way = To - From;
    return Distance(point, Mix(From, To, Dot(point - From, way) / std::max(Dot(way, way), 1e-9f)));
}

Territories::Territories(std::span<const Vector2> given, const Rect &area) {
    const VoronoiDiagram diagram(given, area);
    std::vector<std::vector<int>> neighbours(diagram.Sites.size());
    for (const VoronoiDiagram::Edge &edge : diagram.Edges) {
        neighbours[edge.LeftSite].push_back(static_cast<int>(edge.RightSite));
        neighbours[edge.RightSite].push_back(static_cast<int>(edge.LeftSite));
    }
    for (std::size_t i = 0; i < diagram.Sites.size(); ++i) {
        const Vector2 &place = diagram.Sites[i].Position;
        std::vector<Vertex> outline{{area.x, area.y, Nobody},
                                    {area.Right(), area.y, Nobody},
                                    {area.Right(), area.Top(), Nobody},
                                    {area.x, area.Top(), Nobody}};
        for (const int other : neighbours[i])
            Cut(outline, place, diagram.Sites[other].Position, other);
        const auto number = static_cast<std::size_t>(std::ranges::find(given, place) - given.begin());
        territories.push_back({place, number, Nobody, {}});
        std::vector<Side> &around = sides.emplace_back();
        for (const Vertex &vertex : outline)
            around.push_back(
                {CornerAt({static_cast<float>(vertex.x), static_cast<float>(vertex.y)}), vertex.Beyond});
        // Too short a side ends where it begins, and its neighbour may not know of it.
        std::vector<Side> whole;
        for (std::size_t side = 0; side < around.size(); ++side)
            if (around[side].Corner != After(i, side).Corner)
                whole.push_back(around[side]);
        around = std::move(whole);
    }
    FindWays();
}

void Territories::FindWays() {
    ways.resize(corners.size());
    for (std::size_t i = 0; i < territories.size(); ++i)
        for (std::size_t side = 0; side < sides[i].size(); ++side)
            ways[sides[i][side].Corner].push_back(After(i, side).Corner);
    for (std::size_t i = 0; i < territories.size(); ++i)
        for (std::size_t side = 0; side < sides[i].size(); ++side)
            if (sides[i][side].Beyond == Nobody) {
                ways[sides[i][side].Corner].clear();
                ways[After(i, side).Corner].clear();
            }
}

// Neighbours work out their common corners each for itself, and must come to the same.
int Territories::CornerAt(const Vector2 &point) {
    constexpr float Same = 1e-4f;
    const auto known = std::ranges::find_if(corners, [&point](const Vector2 &corner) {
        return std::abs(corner.x - point.x) < Same && std::abs(corner.y - point.y) < Same;
    });
    const auto place = known - corners.begin();
    if (known == corners.end())
        corners.push_back(point);
    return static_cast<int>(place);
}

const Territories::Side &Territories::After(std::size_t territory, std::size_t side) const {
    return sides[territory][(side + 1) % sides[territory].size()];
}

void Territories::SetOwners(std::span<const int> teams) {
    if (std::ranges::equal(teams, owners))
        return;
    owners.assign(teams.begin(), teams.end());
    knots.clear();
    knotOf.assign(corners.size(), Nobody);
    chains.clear();
    borders.clear();
    for (std::size_t i = 0; i < territories.size(); ++i) {
        territories[i].Team = teams[territories[i].Number];
        for (Side &side : sides[i])
            side.Border = Nobody;
    }
    for (std::size_t i = 0; i < territories.size(); ++i)
        for (std::size_t side = 0; side < sides[i].size(); ++side)
            if (const int beyond = sides[i][side].Beyond;
                beyond > static_cast<int>(i) && territories[beyond].Team != territories[i].Team)
                AddBorder(i, side);
    Smooth();
    moved.assign(corners.size(), {});
    for (std::size_t i = 0; i < territories.size(); ++i)
        for (std::size_t side = 0; side < sides[i].size(); ++side)
            if (sides[i][side].Border == Nobody && sides[i][side].Beyond != Nobody)
                Reattach(i, side);
    for (std::size_t i = 0; i < borders.size(); ++i)
        DrawBorder(i);
    DrawOutlines();
}

Vector2 Territories::At(int corner) const {
    const int knot = knotOf[corner];
    return knot == Nobody ? corners[corner] + moved[corner] : knots[knot].At;
}

void Territories::AddBorder(std::size_t territory, std::size_t side) {
    constexpr float Step = 0.15f; // of the way to the places on either hand
    Side &here = sides[territory][side];
    const int beyond = here.Beyond;
    here.Border = static_cast<int>(borders.size());
    std::ranges::find(sides[beyond], static_cast<int>(territory), &Side::Beyond)->Border = here.Border;
    const Territory &left = territories[territory], &right = territories[beyond];
    borders.push_back({left.Team, right.Team, {left.Number, right.Number}, {}});

    const Vector2 &place = territories[territory].Place;
    const auto atCorner = [&](int corner) {
        int &knot = knotOf[corner];
        if (knot == Nobody)
            knot = AddKnot(corners[corner], place);
        return knot;
    };
    const int to = After(territory, side).Corner;
    const Vector2 start = corners[here.Corner], end = corners[to];
    const int steps =
        static_cast<int>(Distance(start, end) / (Step * Distance(Mix(start, end, 0.5f), place))) + 1;
    std::vector<int> &chain = chains.emplace_back();
    chain.push_back(atCorner(here.Corner));
    for (int i = 1; i < steps; ++i)
        chain.push_back(AddKnot(Mix(start, end, static_cast<float>(i) / static_cast<float>(steps)), place));
    chain.push_back(atCorner(to));
    for (std::size_t i = 1; i < chain.size(); ++i) {
        Link(chain[i - 1], chain[i]);
        Link(chain[i], chain[i - 1]);
    }
}

// Near towns the line holds to its place, so that there is room for their counters, and bends around them.
int Territories::AddKnot(const Vector2 &at, const Vector2 &place) {
    constexpr float Firm = 0.05f, Near = 0.12f; // map units
    constexpr float Most = 0.7f;                // of the way to the town
    const float distance = Distance(at, place), away = Near / std::max(distance, Near);
    knots.push_back({at, at, Firm * away * away, Most * distance});
    return static_cast<int>(knots.size()) - 1;
}

void Territories::Link(int one, int other) {
    Knot &knot = knots[one];
    if (knot.Ways < 2)
        knot.Beside[knot.Ways] = other;
    ++knot.Ways;
}

void Territories::Smooth() {
    constexpr int Times = 100;
    std::vector<Vector2> moved(knots.size());
    for (int time = 0; time < Times; ++time) {
        for (std::size_t i = 0; i < knots.size(); ++i) {
            const Knot &knot = knots[i];
            moved[i] = knot.At;
            if (knot.Ways != 2)
                continue;
            const Vector2 between = (knots[knot.Beside[0]].At + knots[knot.Beside[1]].At) / 2;
            const Vector2 way = Mix((knot.At + between) / 2, knot.Home, knot.Hold) - knot.Home;
            const float far = Dot(way, way) / (knot.Reach * knot.Reach), back = 0.05f * far * far * far * far;
            moved[i] = knot.Home + way / (1 + back);
        }
        for (std::size_t i = 0; i < knots.size(); ++i)
            knots[i].At = moved[i];
    }
}

// The border may have run over a side that ends on it, between two territories of one team. Such a side
// begins inside their land and ends where the border is nearest instead.
void Territories::Reattach(std::size_t territory, std::size_t side) {
    const int corner = After(territory, side).Corner, beyond = sides[territory][side].Beyond;
    const int start = sides[territory][side].Corner;
    Vector2 from = At(start);
    const Vector2 to = At(corner);
    const auto behind = std::ranges::find(sides[beyond], static_cast<int>(territory), &Side::Beyond);
    if (behind == sides[beyond].end()) // too short a side for the neighbour
        return;
    const auto before = behind == sides[beyond].begin() ? sides[beyond].end() : behind;
    const int one = After(territory, side).Border, other = std::prev(before)->Border, knot = knotOf[corner];
    if (one == Nobody || other == Nobody || knots[knot].Ways != 2)
        return;

    // Both parts of the border, in one row.
    std::vector<int> &first = chains[one], &second = chains[other];
    const bool isFirstTurned = first.front() == knot, isSecondTurned = second.back() == knot;
    std::vector<int> row = first, rest = second;
    if (isFirstTurned)
        std::ranges::reverse(row);
    if (isSecondTurned)
        std::ranges::reverse(rest);
    row.insert(row.end(), rest.begin() + 1, rest.end());
    const auto nearest = std::min_element(row.begin() + 1, row.end() - 1, [&](int a, int b) {
        return Distance(knots[a].At, from) < Distance(knots[b].At, from);
    });
    if (knotOf[start] == Nobody) {
        constexpr float Inside = 0.05f; // map units
        const bool isLeft = (borders[one].Left == territories[territory].Team) != isFirstTurned;
        const Vector2 way = (knots[*std::next(nearest)].At - knots[*std::prev(nearest)].At).Normalised(),
                      inwards = isLeft ? Vector2{-way.y, way.x} : Vector2{way.y, -way.x};
        if (const float inside = Dot(from - knots[*nearest].At, inwards); inside < Inside) {
            moved[start] = moved[start] + inwards * (Inside - inside);
            from = At(start);
        }
    }
    const auto crosses = [&](int a, int b) { return AreCrossing(from, to, knots[a].At, knots[b].At); };
    if (std::ranges::adjacent_find(row, crosses) == row.end())
        return;
    first.assign(row.begin(), nearest + 1);
    second.assign(nearest, row.end());
    if (isFirstTurned)
        std::ranges::reverse(first);
    if (isSecondTurned)
        std::ranges::reverse(second);
    knotOf[corner] = *nearest;
}

// With no more points than the eye needs.
void Territories::DrawBorder(std::size_t border) {
    constexpr float Visible = 0.0008f; // map units: from nearby that is a pixel
    const std::vector<int> &chain = chains[border];
    const auto at = [&](std::size_t i) { return knots[chain[i]].At; };
    // Through a knot that two borders share the line runs on.
    const auto wayAt = [&](std::size_t i) {
        const Knot &knot = knots[chain[i]];
        const Vector2 forward = i + 1 < chain.size() ? at(i + 1) - at(i) : at(i) - at(i - 1);
        if (knot.Ways != 2)
            return forward.Normalised();
        const Vector2 way = (knots[knot.Beside[1]].At - knots[knot.Beside[0]].At).Normalised();
        return Dot(way, forward) < 0 ? -way : way;
    };
    std::vector<Border::Point> &line = borders[border].Line;
    line.push_back({at(0), wayAt(0)});
    for (std::size_t last = 0, i = 1; i < chain.size(); ++i) {
        bool isNeeded = i + 1 == chain.size();
        if (!isNeeded) {
            const Vector2 way = (at(i + 1) - at(last)).Normalised();
            for (std::size_t j = last + 1; j <= i && !isNeeded; ++j)
                isNeeded = std::abs(Cross(way, at(j) - at(last))) > Visible;
        }
        if (isNeeded) {
            line.push_back({at(i), wayAt(i)});
            last = i;
        }
    }
}

void Territories::DrawOutline(std::size_t territory) {
    std::vector<Vector2> &outline = territories[territory].Outline;
    outline.clear();
    for (const Side &side : sides[territory]) {
        if (side.Border == Nobody) {
            outline.push_back(At(side.Corner));
            continue;
        }
        const std::vector<Border::Point> &line = borders[side.Border].Line;
        const bool isBackwards = static_cast<int>(territory) > side.Beyond;
        for (std::size_t i = 0; i + 1 < line.size(); ++i)
            outline.push_back(line[isBackwards ? line.size() - 1 - i : i].At);
    }
}

// Whether its outline is turned round, or crossed by a side that ends amid one team's land.
bool Territories::IsFolded(std::size_t territory) const {
    const Vector2 &place = territories[territory].Place;
    const std::vector<Vector2> &outline = territories[territory].Outline;
    const auto after = [&outline](std::size_t i) { return outline[(i + 1) % outline.size()]; };
    float area = 0;
    bool isSeen = true; // all of it from the place, as mostly: then nothing crosses
    for (std::size_t i = 0; i < outline.size(); ++i) {
        const float part = Cross(outline[i] - place, after(i) - place);
        area += part;
        isSeen &= part >= 0;
    }
    for (std::size_t side = 0; side < sides[territory].size() && !isSeen && area >= 0; ++side) {
        const int from = sides[territory][side].Corner, to = After(territory, side).Corner;
        if (knotOf[from] != Nobody && knotOf[to] != Nobody)
            continue;
        for (std::size_t i = 0; i < outline.size(); ++i)
            if (AreCrossing(At(from), At(to), outline[i], after(i)))
                return true;
    }
    return area < 0;
}

// Where the border has run past corners amid one team's land, that land may lie folded, and would be painted
// twice. Nobody sees these corners: they draw nearer to those around them until it lies flat.
void Territories::DrawOutlines() {
    constexpr int Times = 40;
    constexpr float Step = 0.25f; // of the way; towns may be near
    const std::vector<Vector2> before = moved;
    std::vector<bool> hasMoved(corners.size(), true), isFolded(territories.size());
    const auto drawAgain = [&] {
        for (std::size_t i = 0; i < territories.size(); ++i)
            if (std::ranges::any_of(sides[i], [&](const Side &side) { return hasMoved[side.Corner]; })) {
                DrawOutline(i);
                isFolded[i] = IsFolded(i);
            }
    };
    for (int time = 0; time < Times; ++time) {
        drawAgain();
        hasMoved.assign(corners.size(), false);
        for (std::size_t i = 0; i < territories.size(); ++i)
            for (const Side &side : sides[i])
                if (isFolded[i] && knotOf[side.Corner] == Nobody && !ways[side.Corner].empty())
                    hasMoved[side.Corner] = true;
        if (std::ranges::find(hasMoved, true) == hasMoved.end())
            return;
        for (std::size_t i = 0; i < corners.size(); ++i)
            if (hasMoved[i]) {
                Vector2 middle;
                for (const int other : ways[i])
                    middle += At(other) / static_cast<float>(ways[i].size());
                moved[i] += (middle - At(static_cast<int>(i))) * Step;
            }
    }
    moved = before; // it doesn't help
    hasMoved.assign(corners.size(), true);
    drawAgain();
}

std::vector<Territories::Seam> Territories::SeamsOf(const std::vector<bool> &some) const {
    std::vector<Seam> seams;
    for (std::size_t i = 0; i < territories.size(); ++i)
        for (std::size_t side = 0; some[i] && side < sides[i].size(); ++side)
            if (const auto &[corner, beyond, border] = sides[i][side];
                border == Nobody && beyond != Nobody && !some[static_cast<std::size_t>(beyond)])
                seams.push_back({At(corner), At(After(i, side).Corner)});
    return seams;
}

int Territories::NearestTo(const Vector2 &point) const {
    const auto distance = [&](int territory) { return Distance(territories[territory].Place, point); };
    int nearest = lastAsked;
    float least = distance(nearest);
    for (int from = Nobody; from != nearest;) { // from neighbour to neighbour
        from = nearest;
        for (const Side &side : sides[from])
            if (const float away = side.Beyond == Nobody ? least : distance(side.Beyond); away < least) {
                nearest = side.Beyond;
                least = away;
            }
    }
    return lastAsked = nearest;
}

int Territories::TeamAt(const Vector2 &point) const {
    if (territories.empty())
        return Nobody;
    const int nearest = NearestTo(point);
    if (!territories[nearest].Contains(point)) // the line has been smoothed
        for (const Side &side : sides[nearest])
            if (side.Beyond != Nobody && territories[side.Beyond].Contains(point))
                return territories[side.Beyond].Team;
    return territories[nearest].Team;
}

} // namespace quorvan
