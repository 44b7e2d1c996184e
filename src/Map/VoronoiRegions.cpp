#include "VoronoiRegions.h"

#include "MapLayout.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Teams.h"
#include "VoronoiDiagram.h"
#include "drawing/Camera.h"
#include "drawing/DrawList.h"
#include "drawing/Texture.h"
#include "scene/Fields.h"
#include "scene/SceneObject.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

namespace quorvan {

namespace {

// Of a side's land, and of its edge along the front.
struct Tints {
    Texture::Pixel Land;
    Texture::Pixel Edge;
};
constexpr std::array<Tints, 2> Sides{{{{200, 0, 0, 50}, {185, 20, 10, 140}},    // Axis
                                      {{0, 50, 200, 50}, {10, 60, 170, 140}}}}; // Allied
constexpr Texture::Pixel FrontLine{60, 32, 26, 235};

// The front from one side to the other, in rows for ever thinner lines: of a row that has more pixels than
// the line on the screen some would be left out.
constexpr int LineWidth = 32, LineRows = 3;

bool IsSide(int team) {
    return team == Teams::AXIS || team == Teams::ALLIED;
}

// What lies between two points, as shares of the whole width. So much of it is dark.
Texture::Pixel AcrossTheFront(float from, float to, float dark) {
    constexpr int Samples = 16;
    std::array<float, 4> sum{};
    for (int i = 0; i < Samples; ++i) {
        const float at = Mix(from, to, (static_cast<float>(i) + 0.5f) / Samples) * 2 - 1, away = std::abs(at);
        Texture::Pixel colour = away < dark ? FrontLine : Sides[at < 0 ? Teams::AXIS : Teams::ALLIED].Edge;
        const float opacity =
            away < dark ? colour.a : colour.a * std::pow(std::max(1 - away, 0.0f) / (1 - dark), 1.4f);
        sum[0] += colour.r * opacity;
        sum[1] += colour.g * opacity;
        sum[2] += colour.b * opacity;
        sum[3] += opacity;
    }
    const auto byte = [](float value) { return static_cast<uint8_t>(value + 0.5f); };
    return {byte(sum[0] / sum[3]), byte(sum[1] / sum[3]), byte(sum[2] / sum[3]), byte(sum[3] / Samples)};
}

std::shared_ptr<Texture> PaintLine() {
    auto line = std::make_shared<Texture>(LineWidth, LineRows);
    for (int row = 0; row < LineRows; ++row) {
        const float pixel = static_cast<float>(1 << row) / LineWidth; // of the screen
        for (int i = 0; i < LineWidth; ++i) {
            const float middle = (static_cast<float>(i) + 0.5f) / LineWidth;
            line->Pixels()[static_cast<std::size_t>(i + row * LineWidth)] =
                AcrossTheFront(middle - pixel / 2, middle + pixel / 2, std::max(0.1f, 1.3f * pixel));
        }
    }
    line->Apply();
    return line;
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

// Neighbours work out their common corners each for itself, and must come to the same.
Vector2 OnGrid(const Vertex &corner) {
    constexpr double Steps = 1 << 16; // in a map unit
    return {static_cast<float>(std::round(corner.x * Steps) / Steps),
            static_cast<float>(std::round(corner.y * Steps) / Steps)};
}

} // namespace

void VoronoiRegions::Describe(Fields &fields) {
    Graphic::Describe(fields);
    fields("lman", lman);
}

void VoronoiRegions::Initialise() {
    std::vector<Vector2> points;
    if (lman)
        for (const Location *location : lman->location)
            points.push_back(location->Object()->Position().XY());
    const bool isNew = points != known;
    if (isNew) {
        known = std::move(points);
        DivideLand();
    }
    if (!cells.empty() && (isNew || AtPeace != knownPeace))
        MeasureStrength();
    DisplayVoronoiDiagram();
}

void VoronoiRegions::DivideLand() {
    cells.clear();
    lastAsked = 0;
    if (known.empty())
        return;
    const auto [left, right] = std::ranges::minmax(known, {}, &Vector2::x);
    const auto [low, high] = std::ranges::minmax(known, {}, &Vector2::y);
    const Vector2 size{right.x - left.x, high.y - low.y};
    reach = 0.44f * std::sqrt((size.x + size.y) / 2 + 2); // on larger maps places lie farther apart
    land = {left.x - reach, low.y - reach, size.x + 2 * reach, size.y + 2 * reach};

    const VoronoiDiagram diagram(known, land);
    std::vector<std::vector<int>> neighbours(diagram.Sites.size());
    for (const VoronoiDiagram::Edge &edge : diagram.Edges) {
        neighbours[edge.LeftSite].push_back(static_cast<int>(edge.RightSite));
        neighbours[edge.RightSite].push_back(static_cast<int>(edge.LeftSite));
    }
    for (std::size_t i = 0; i < diagram.Sites.size(); ++i) {
        const Vector2 &place = diagram.Sites[i].Position;
        std::vector<Vertex> outline{{land.x, land.y, Nothing},
                                    {land.Right(), land.y, Nothing},
                                    {land.Right(), land.Top(), Nothing},
                                    {land.x, land.Top(), Nothing}};
        for (const int other : neighbours[i])
            Cut(outline, place, diagram.Sites[static_cast<std::size_t>(other)].Position, other);
        Cell &cell = cells.emplace_back();
        cell.Place = place;
        cell.Location = static_cast<int>(std::ranges::find(known, place) - known.begin());
        for (const Vertex &corner : outline)
            cell.Sides.push_back({OnGrid(corner), corner.Beyond});
    }
}

void VoronoiRegions::MeasureStrength() {
    constexpr float Least = 0.12f; // map units
    knownPeace = AtPeace;
    const bool hasLand = !std::ranges::all_of(lman->location, &Location::Ocean);
    std::vector<ShadingStrength::Place> places;
    for (std::size_t i = 0; i < known.size(); ++i) {
        const Location &location = *lman->location[i];
        if (location.Ocean && hasLand)
            continue;
        float around = Least; // half the way to the farthest neighbour
        for (const Location *neighbour : location.LandRoute)
            if (neighbour)
                around = std::max(around, Distance(neighbour->Object()->Position().XY(), known[i]) / 2);
        places.push_back({known[i], around});
    }
    strength = ShadingStrength(land, places, reach, AtPeace);
    line = PaintLine();
}

void VoronoiRegions::DisplayVoronoiDiagram() {
    // A game that was just loaded may have fewer locations; the map style divides the land anew for them.
    if (!lman || known.size() != lman->location.size())
        return;
    areas.clear();
    corners.clear();
    fronts.clear();
    for (Cell &cell : cells)
        cell.Team = lman->location[static_cast<std::size_t>(cell.Location)]->Team;
    for (const Cell &cell : cells)
        AddCell(cell);
}

int VoronoiRegions::TeamBeyond(const Cell &cell, const Cell::Side &side) const {
    return side.Beyond == Nothing ? cell.Team : cells[static_cast<std::size_t>(side.Beyond)].Team;
}

// Whether a front between just two teams turns there.
bool VoronoiRegions::IsBend(const Cell &cell, std::size_t corner) const {
    const Cell::Side &before = cell.Before(corner), &after = cell.At(corner);
    if (before.Beyond == Nothing || after.Beyond == Nothing)
        return false;
    const int one = TeamBeyond(cell, before), other = TeamBeyond(cell, after);
    return (cell.Team != one || cell.Team != other) &&
           (cell.Team == one || cell.Team == other || one == other);
}

// Whether the front cuts it off.
bool VoronoiRegions::LosesCorner(const Cell &cell, std::size_t corner) const {
    return IsBend(cell, corner) && TeamBeyond(cell, cell.Before(corner)) != cell.Team &&
           TeamBeyond(cell, cell.At(corner)) != cell.Team;
}

bool VoronoiRegions::Bend::CutsOff(const Vector2 &point) const {
    const auto cross = [](const Vector2 &a, const Vector2 &b) { return a.x * b.y - a.y * b.x; };
    const Vector2 one = Start - Corner, other = End - Corner, way = point - Corner;
    const float area = cross(one, other), along = cross(way, other) / area, across = cross(one, way) / area;
    return along >= 0 && across >= 0 && std::sqrt(along) + std::sqrt(across) < 1;
}

VoronoiRegions::Bend VoronoiRegions::BendAt(const Cell &cell, std::size_t corner) {
    const Vector2 at = cell.At(corner).Start;
    const auto towards = [&at](const Vector2 &other) {
        constexpr float Farthest = 0.25f; // map units
        const float length = Distance(at, other);
        return at + (other - at) * (length > 2 * Farthest ? Farthest / length : 0.5f);
    };
    return {towards(cell.Before(corner).Start), at, towards(cell.At(corner + 1).Start)};
}

void VoronoiRegions::AddCell(const Cell &cell) {
    std::vector<Vector2> outline;
    for (std::size_t i = 0; i < cell.Sides.size(); ++i) {
        const Cell::Side &side = cell.At(i);
        const int before = TeamBeyond(cell, cell.Before(i)), after = TeamBeyond(cell, side);
        const bool isBend = IsBend(cell, i);
        const Bend bend = BendAt(cell, i);
        if (LosesCorner(cell, i)) {
            AddBend(bend, cell.Team, after, outline);
        } else {
            if (isBend && before != cell.Team)
                outline.push_back(bend.Start);
            outline.push_back(side.Start);
            if (isBend && after != cell.Team)
                outline.push_back(bend.End);
        }
        if (after != cell.Team && &cell < &cells[static_cast<std::size_t>(side.Beyond)]) {
            const Vector2 next = cell.At(i + 1).Start, way = next - side.Start;
            AddFront(isBend ? bend.End : side.Start, IsBend(cell, i + 1) ? BendAt(cell, i + 1).Start : next,
                     way, way, cell.Team, after);
        }
    }
    AddArea(cell.Team, outline);
}

// The corner of a cell that the front cuts off falls to the other team.
void VoronoiRegions::AddBend(const Bend &bend, int inside, int outside, std::vector<Vector2> &outline) {
    const auto &[start, corner, end] = bend;
    constexpr float Smooth = 0.005f; // map units: from nearby that is half a pixel
    const int steps = static_cast<int>(std::sqrt((start + end - corner * 2).Length() / Smooth)) + 1;
    outline.push_back(start);
    Vector2 way = corner - start;
    for (int i = 1; i <= steps; ++i) {
        const float share = static_cast<float>(i) / static_cast<float>(steps);
        const Vector2 one = Mix(start, corner, share), other = Mix(corner, end, share), last = outline.back(),
                      at = i == steps ? end : Mix(one, other, share),
                      lastWay = std::exchange(way, other - one);
        AddFront(last, at, lastWay, way, inside, outside);
        AddArea(outside, std::array{corner, last, at});
        outline.push_back(at);
    }
}

void VoronoiRegions::AddArea(int team, std::span<const Vector2> outline) {
    if (!IsSide(team))
        return;
    areas.push_back({team, outline.size()});
    for (const Vector2 &at : outline)
        corners.push_back({at,
                           {std::clamp((at.x - land.x) / land.width, 0.0f, 1.0f),
                            std::clamp((at.y - land.y) / land.height, 0.0f, 1.0f)}});
}

// In short stretches, since it is not everywhere equally strong.
void VoronoiRegions::AddFront(const Vector2 &from, const Vector2 &to, const Vector2 &wayFrom,
                              const Vector2 &wayTo, int left, int right) {
    constexpr float Longest = 0.06f, Shortest = 1e-4f; // map units
    const float length = Distance(from, to);
    if (!IsSide(left) || !IsSide(right) || length < Shortest)
        return;
    const int steps = static_cast<int>(length / Longest) + 1;
    Front::End last;
    for (int i = 0; i <= steps; ++i) {
        const float share = static_cast<float>(i) / static_cast<float>(steps);
        const Vector2 at = Mix(from, to, share), way = Mix(wayFrom, wayTo, share).Normalised(),
                      across = left == Teams::AXIS ? Vector2{way.y, -way.x} : Vector2{-way.y, way.x};
        const Front::End now{at, across, strength.OfFront(at)};
        if (i > 0 && (last.Strength > 0 || now.Strength > 0))
            fronts.push_back({last, now});
        last = now;
    }
}

int VoronoiRegions::TeamAt(const Vector2 &point) const {
    if (cells.empty())
        return Nothing;
    const auto distance = [&](std::size_t cell) { return Distance(cells[cell].Place, point); };
    std::size_t nearest = lastAsked;
    for (std::size_t from = cells.size(); from != nearest;) { // from neighbour to neighbour
        from = nearest;
        for (const Cell::Side &side : cells[from].Sides)
            if (side.Beyond != Nothing && distance(static_cast<std::size_t>(side.Beyond)) < distance(nearest))
                nearest = static_cast<std::size_t>(side.Beyond);
    }
    lastAsked = nearest;
    const Cell &cell = cells[nearest];
    for (std::size_t i = 0; i < cell.Sides.size(); ++i)
        if (LosesCorner(cell, i) && BendAt(cell, i).CutsOff(point))
            return TeamBeyond(cell, cell.At(i));
    return cell.Team;
}

void VoronoiRegions::DrawInWorld(DrawList &list, const Camera &camera) const {
    const float pixels = camera.PixelsPerUnit();
    const Vector2 origin = camera.ToPixels({});
    std::vector<DrawList::Corner> outline;
    for (const Corner *corner = corners.data(); const Area &area : areas) {
        outline.clear();
        for (const Corner *end = corner + area.Corners; corner != end; ++corner)
            outline.push_back({origin + corner->At * pixels, Sides[area.Team].Land, corner->Source});
        list.Polygon(strength.OfColours(), outline);
    }

    constexpr float Width = 0.08f, Thinnest = 7; // in the units of the places' icons, and in pixels
    const float width = std::max(Width * MapLayout::IconScale(camera.Size) * pixels, Thinnest);
    const float row = std::clamp(std::log2(LineWidth / width), 0.0f, LineRows - 1.0f) + 0.5f;
    const auto at = [&](const Front::End &end, float side) {
        return DrawList::Corner{origin + end.At * pixels + end.Across * ((side - 0.5f) * width),
                                {255, 255, 255, end.Strength},
                                {side, row / LineRows}};
    };
    for (const auto &[from, to] : fronts)
        list.Polygon(*line, std::array{at(from, 0), at(to, 0), at(to, 1), at(from, 1)});
}

} // namespace quorvan
