#include "VoronoiRegions.h"

#include "MapLayout.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Teams.h"
#include "VoronoiDiagram.h"
#include "drawing/Camera.h"
#include "drawing/DrawList.h"
#include "drawing/Pixels.h"
#include "drawing/Texture.h"
#include "platform/Files.h"
#include "scene/Fields.h"
#include "scene/SceneObject.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <map>
#include <utility>

namespace quorvan {

namespace {

using Tint = Texture::Pixel;

// Of a side's land, and of its edge along the front.
struct Tints {
    Tint Land;
    Tint Edge;
};
constexpr std::array<Tints, 2> Sides{{{{200, 0, 0, 50}, {185, 20, 10, 130}},    // Axis
                                      {{0, 50, 200, 50}, {10, 60, 170, 130}}}}; // Allied
constexpr Tint FrontLine{60, 32, 26, 225};

bool IsSide(int team) {
    return team == Teams::AXIS || team == Teams::ALLIED;
}

// The front turns in a bend that begins here, on either side of a corner.
Vector2 StartOfBend(const Vector2 &corner, const Vector2 &other) {
    constexpr float Farthest = 0.25f; // map units
    const float length = Distance(corner, other);
    return corner + (other - corner) * (length > 2 * Farthest ? Farthest / length : 0.5f);
}

struct Corner {
    double x;
    double y;
    int Beyond; // the side that begins here
};

// Leaves what lies nearer to this place than to another.
void Cut(std::vector<Corner> &outline, const Vector2 &place, const Vector2 &other, int beyond) {
    const double wayX = double{other.x} - place.x, wayY = double{other.y} - place.y;
    const double half = (wayX * (double{other.x} + place.x) + wayY * (double{other.y} + place.y)) / 2;
    std::vector<Corner> left;
    for (std::size_t i = 0; i < outline.size(); ++i) {
        const Corner &from = outline[i], &to = outline[(i + 1) % outline.size()];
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
Vector2 OnGrid(const Corner &corner) {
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
    if (points != known) {
        known = std::move(points);
        DivideLand();
        MeasureDistances();
        MarkFrontOnLand();
    }
    DisplayVoronoiDiagram();
}

void VoronoiRegions::DivideLand() {
    cells.clear();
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
        std::vector<Corner> outline{{land.x, land.y, NoCell},
                                    {land.Right(), land.y, NoCell},
                                    {land.Right(), land.Top(), NoCell},
                                    {land.x, land.Top(), NoCell}};
        for (const int other : neighbours[i])
            Cut(outline, place, diagram.Sites[static_cast<std::size_t>(other)].Position, other);
        Cell &cell = cells.emplace_back();
        cell.Location = static_cast<int>(std::ranges::find(known, place) - known.begin());
        for (const Corner &corner : outline)
            cell.Sides.push_back({OnGrid(corner), corner.Beyond});
    }
}

// Far from land the shading thins out and ends.
void VoronoiRegions::MeasureDistances() {
    constexpr int Size = 256;
    constexpr float FullUntil = 0.6f; // of the reach, squared
    nearness = std::make_shared<Texture>(Size, Size);
    std::vector<Vector2> places;
    for (std::size_t i = 0; i < known.size(); ++i)
        if (!lman->location[i]->Ocean)
            places.push_back(known[i]);
    const Vector2 step = land.Size() / Size;
    std::array<float, Size> nearest;
    for (int y = 0; y < Size; ++y) {
        nearest.fill(places.empty() ? 0 : reach * reach);
        const float up = land.y + (static_cast<float>(y) + 0.5f) * step.y;
        for (const Vector2 &place : places)
            for (int x = 0; x < Size; ++x) {
                const float across = land.x + (static_cast<float>(x) + 0.5f) * step.x - place.x;
                nearest[static_cast<std::size_t>(x)] = std::min(
                    nearest[static_cast<std::size_t>(x)], across * across + (up - place.y) * (up - place.y));
            }
        for (int x = 0; x < Size; ++x) {
            const float share = 1 - nearest[static_cast<std::size_t>(x)] / (reach * reach);
            nearness->Pixels()[static_cast<std::size_t>(x + y * Size)] = {
                255, 255, 255, static_cast<uint8_t>(std::clamp(share / (1 - FullUntil), 0.0f, 1.0f) * 255)};
        }
    }
    nearness->Apply();
}

void VoronoiRegions::MarkFrontOnLand() {
    constexpr int Size = 512;
    constexpr Rect Map{-13.9f, -9.2f, 20.9f, 13.7f}; // that the picture shows
    strength = std::make_shared<Texture>(Size, Size);
    const auto picture = Pixels::Load(Files::AssetsFolder() / "pictures/map/front-strength.png");
    const auto read = [](std::span<const Tint> pixels, int width, int height, float x, float y) {
        const int column = std::clamp(static_cast<int>(x * static_cast<float>(width)), 0, width - 1);
        const int row = std::clamp(static_cast<int>(y * static_cast<float>(height)), 0, height - 1);
        return pixels[static_cast<std::size_t>(column + row * width)];
    };
    for (int i = 0; i < Size * Size; ++i) {
        const float x = (static_cast<float>(i % Size) + 0.5f) / Size,
                    y = (static_cast<float>(i / Size) + 0.5f) / Size;
        const int near = read(nearness->Pixels(), nearness->Width(), nearness->Height(), x, y).a;
        const int there = picture ? read(picture->Data, picture->Width, picture->Height,
                                         (land.x + x * land.width - Map.x) / Map.width,
                                         (land.y + y * land.height - Map.y) / Map.height)
                                        .r
                                  : 255;
        strength->Pixels()[static_cast<std::size_t>(i)] = {255, 255, 255,
                                                           static_cast<uint8_t>(near * there / 255)};
    }
    strength->Apply();
}

int VoronoiRegions::TeamOf(int cell) const {
    return lman->location[static_cast<std::size_t>(cells[static_cast<std::size_t>(cell)].Location)]->Team;
}

void VoronoiRegions::DisplayVoronoiDiagram() {
    // A game that was just loaded may have fewer locations; the map style divides the land anew for them.
    if (!lman || known.size() != lman->location.size())
        return;
    areas.clear();
    fronts.clear();
    for (std::size_t i = 0; i < cells.size(); ++i)
        AddCell(static_cast<int>(i));
}

// Whether a front between just two teams turns there.
bool VoronoiRegions::IsBend(int cell, std::size_t corner) const {
    const Cell &here = cells[static_cast<std::size_t>(cell)];
    const int before = here.Before(corner).Beyond, after = here.At(corner).Beyond;
    if (before == NoCell || after == NoCell)
        return false;
    const int own = TeamOf(cell), one = TeamOf(before), other = TeamOf(after);
    return (own != one || own != other) && (own == one || own == other || one == other);
}

void VoronoiRegions::AddCell(int number) {
    const Cell &cell = cells[static_cast<std::size_t>(number)];
    const int team = TeamOf(number);
    const auto beyond = [&](const Cell::Side &side) {
        return side.Beyond == NoCell ? team : TeamOf(side.Beyond);
    };
    constexpr float Shortest = 1e-4f; // map units
    std::vector<Vector2> outline;
    for (std::size_t i = 0; i < cell.Sides.size(); ++i) {
        const Cell::Side &before = cell.Before(i), &side = cell.At(i), &next = cell.At(i + 1);
        const bool isBend = IsBend(number, i), isNextBend = IsBend(number, i + 1);
        const Vector2 bendBefore = StartOfBend(side.Start, before.Start),
                      bendAfter = StartOfBend(side.Start, next.Start);
        if (isBend && beyond(before) != team && beyond(side) != team) {
            const std::vector<Vector2> bend = AddBend(bendBefore, side.Start, bendAfter, team, beyond(side));
            outline.insert(outline.end(), bend.begin(), bend.end());
        } else {
            if (isBend && beyond(before) != team)
                outline.push_back(bendBefore);
            outline.push_back(side.Start);
            if (isBend && beyond(side) != team)
                outline.push_back(bendAfter);
        }
        if (beyond(side) != team && number < side.Beyond) {
            const Vector2 from = isBend ? bendAfter : side.Start,
                          to = isNextBend ? StartOfBend(next.Start, side.Start) : next.Start,
                          way = next.Start - side.Start;
            if (Distance(from, to) > Shortest)
                fronts.push_back({{from, way}, {to, way}, team, beyond(side)});
        }
    }
    areas.push_back({team, std::move(outline)});
}

// The corner of a cell that the front cuts off falls to the other team.
std::vector<Vector2> VoronoiRegions::AddBend(const Vector2 &start, const Vector2 &corner, const Vector2 &end,
                                             int inside, int outside) {
    constexpr float Smooth = 0.005f; // map units: from nearby that is half a pixel
    const int steps = static_cast<int>(std::sqrt((start + end - corner * 2).Length() / Smooth)) + 1;
    std::vector<Vector2> bend;
    Front::End last;
    for (int i = 0; i <= steps; ++i) {
        const float share = static_cast<float>(i) / static_cast<float>(steps);
        const Vector2 one = start + (corner - start) * share, other = corner + (end - corner) * share;
        const Front::End now{i == 0 ? start : i == steps ? end : one + (other - one) * share, other - one};
        bend.push_back(now.At);
        if (i > 0) {
            fronts.push_back({last, now, inside, outside});
            areas.push_back({outside, {corner, last.At, now.At}});
        }
        last = now;
    }
    return bend;
}

void VoronoiRegions::DrawInWorld(DrawList &list, const Camera &camera) const {
    if (!nearness)
        return;
    const float pixels = camera.PixelsPerUnit();
    const Vector2 origin = camera.ToPixels({}), share{1 / land.width, 1 / land.height};
    const auto cornerAt = [&](const Vector2 &place, const Vector2 &aside, Tint tint) {
        const Vector2 source = (place - Vector2{land.x, land.y}) * share;
        return DrawList::Corner{origin + place * pixels + aside, tint,
                                {std::clamp(source.x, 0.0f, 1.0f), std::clamp(source.y, 0.0f, 1.0f)}};
    };
    std::vector<DrawList::Corner> corners;
    for (const Area &area : areas) {
        if (!IsSide(area.Team))
            continue;
        corners.clear();
        for (const Vector2 &corner : area.Corners)
            corners.push_back(cornerAt(corner, {}, Sides[area.Team].Land));
        list.Polygon(*nearness, corners);
    }

    constexpr float LineWidth = 0.008f, EdgeWidth = 0.035f; // in the units of the places' icons
    const float icon = MapLayout::IconScale(camera.Size) * pixels;
    const float line = std::max(LineWidth * icon, 1.0f) / 2, edge = line + EdgeWidth * icon;
    for (const Front &front : fronts) {
        if (!IsSide(front.Left) || !IsSide(front.Right))
            continue;
        const Tint left = Sides[front.Left].Edge, right = Sides[front.Right].Edge;
        const std::array<std::pair<float, Tint>, 6> across{{{edge, {left.r, left.g, left.b, 0}},
                                                            {line + 0.5f, left},
                                                            {line - 0.5f, FrontLine},
                                                            {0.5f - line, FrontLine},
                                                            {-line - 0.5f, right},
                                                            {-edge, {right.r, right.g, right.b, 0}}}};
        const auto at = [&](const Front::End &end, std::size_t i) {
            const Vector2 left = Vector2{-end.Way.y, end.Way.x}.Normalised();
            return cornerAt(end.At, left * across[i].first, across[i].second);
        };
        for (std::size_t i = 1; i < across.size(); ++i)
            list.Polygon(*strength, std::array{at(front.From, i - 1), at(front.To, i - 1), at(front.To, i),
                                               at(front.From, i)});
    }
}

} // namespace quorvan
