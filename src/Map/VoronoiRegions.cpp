#include "VoronoiRegions.h"

#include "Coasts.h"
#include "GameScreen.h"
#include "MapLayout.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Nations.h"
#include "Model/Teams.h"
#include "Model/WorldMap.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/VictoryCondition.h"
#include "drawing/Camera.h"
#include "drawing/DrawList.h"
#include "drawing/Texture.h"
#include "scene/Fields.h"
#include "scene/SceneObject.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <iterator>
#include <map>
#include <numeric>
#include <set>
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

constexpr float AtPeace = 0.25f; // so firmly the line is drawn between neighbours that don't fight

// In the last turn. The mission editor has none.
bool IsTaken(const Location &place) {
    return place.TeamShown() != place.OriginalTeam && !GameScreen::MissionEditorEnabled;
}

bool TurnsLeft(const Vector2 &a, const Vector2 &b, const Vector2 &c) {
    return (b.x - a.x) * (c.y - b.y) > (b.y - a.y) * (c.x - b.x);
}

// Whether the second of the points is a corner that can be cut off by a straight line.
bool CanCut(const std::vector<Vector2> &outline) {
    const Vector2 a = outline[0], b = outline[1], c = outline[2];
    return TurnsLeft(a, b, c) && std::none_of(outline.begin() + 3, outline.end(), [&](const Vector2 &other) {
               return TurnsLeft(a, b, other) && TurnsLeft(b, c, other) && TurnsLeft(c, a, other);
           });
}

// Cuts one corner off after the other, or two at once where that makes a convex piece.
std::vector<std::array<Vector2, 4>> InPieces(std::vector<Vector2> outline) {
    std::vector<std::array<Vector2, 4>> pieces;
    for (std::size_t tried = 0; outline.size() > 2 && tried < outline.size();) {
        if (!CanCut(outline)) {
            std::rotate(outline.begin(), outline.begin() + 1, outline.end());
            ++tried;
            continue;
        }
        tried = 0;
        const Vector2 a = outline[0], b = outline[1], c = outline[2];
        outline.erase(outline.begin() + 1);
        const bool areTwo = outline.size() > 2 && TurnsLeft(b, c, outline[2]) &&
                            TurnsLeft(outline[2], a, b) && CanCut(outline);
        pieces.push_back({a, b, c, areTwo ? outline[2] : c});
        if (areTwo)
            outline.erase(outline.begin() + 1);
    }
    return pieces;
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

} // namespace

void VoronoiRegions::Describe(Fields &fields) {
    Graphic::Describe(fields);
    fields("lman", lman);
}

// The sea is nobody's.
std::vector<const Location *> VoronoiRegions::PlacesOnLand() const {
    std::vector<const Location *> places;
    if (lman)
        std::ranges::remove_copy_if(lman->location, std::back_inserter(places), &Location::Ocean);
    return places;
}

void VoronoiRegions::Initialise() {
    std::vector<Vector2> points;
    for (const Location *place : PlacesOnLand())
        points.push_back(place->Object()->Position().XY());
    if (points != known) {
        known = std::move(points);
        DivideLand();
    }
    DisplayVoronoiDiagram();
}

void VoronoiRegions::DivideLand() {
    territories = {};
    if (known.empty())
        return;
    const auto [left, right] = std::ranges::minmax(known, {}, &Vector2::x);
    const auto [low, high] = std::ranges::minmax(known, {}, &Vector2::y);
    const Vector2 size{right.x - left.x, high.y - low.y};
    reach = 0.44f * std::sqrt((size.x + size.y) / 2 + 2); // on larger maps places lie farther apart
    land = {left.x - reach, low.y - reach, size.x + 2 * reach, size.y + 2 * reach};
    const Lands lands;
    territories = Territories(PointsOfLand(lands), land);
    FindHinterlands(lands);
    behind = LandBehind();
    MeasureStrength(lands);
}

// The places, and points of coasts that belong to another than the nearest.
std::vector<Vector2> VoronoiRegions::PointsOfLand(const Lands &lands) {
    const std::vector<const Location *> places = PlacesOnLand();
    std::vector<Coasts::Road> roads;
    for (std::size_t place = 0; place < places.size(); ++place)
        for (const Location *neighbour : places[place]->LandRoute)
            if (const auto to = std::ranges::find(places, neighbour); to != places.end())
                roads.emplace_back(place, to - places.begin());
    Coasts coasts(lands, known, roads);
    landMasses = coasts.LandMasses();
    std::vector<Vector2> points = known;
    holders.resize(known.size());
    std::iota(holders.begin(), holders.end(), 0);
    for (const auto &[at, place] : coasts.PointsIn(land)) {
        points.push_back(at);
        holders.push_back(place);
    }
    return points;
}

void VoronoiRegions::FindHinterlands(const Lands &lands) {
    hinterlands.clear();
    const GameLogic *game = lman->Object()->Get<GameLogic>();
    if (!game || !game->victory)
        return;
    inPlay = lands.With(known);
    std::map<int, std::set<std::size_t>> around; // the places next to each land
    std::map<int, std::set<int>> beside;         // those that are reached without a ship
    lands.ForPoints(land, 0.1f, Lands::Land, [&](const Vector2 &at, int number) {
        if (inPlay[static_cast<std::size_t>(number)])
            return;
        const std::size_t nearest = holders[territories.All()[territories.NearestTo(at)].Number];
        if (Distance(known[nearest], at) > reach)
            return;
        around[number].insert(nearest);
        const bool isOneCountry = lands.NumberAt(at) == lands.NumberAt(known[nearest]); // across a strait
        if (isOneCountry || !lands.IsSeaBetween(at, known[nearest]))
            beside[number].insert(lands.PieceBeyond(at, known[nearest]));
    });
    if (beside.empty())
        return;
    std::map<int, std::vector<int>> teams; // that held each land, a country with its islands
    for (const auto &[place, team] : WorldMap::HoldersIn(game->victory->StartYear, game->victory->StartMonth))
        for (const int number : std::set{lands.NumberAt(place), lands.PieceAt(place)})
            teams[number].push_back(team);
    for (const auto &[number, next] : beside)
        for (const int team : {Teams::AXIS, Teams::ALLIED})
            if (2 * std::ranges::count(teams[number], team) > std::ssize(teams[number]))
                hinterlands.push_back({number,
                                       team,
                                       {around[number].begin(), around[number].end()},
                                       {next.begin(), next.end()}});
}

Lands::Choice VoronoiRegions::LandBehind() const {
    const std::vector<const Location *> places = PlacesOnLand();
    Lands::Choice lands{};
    const auto isJoined = [&](int number) {
        return inPlay[static_cast<std::size_t>(number)] || lands[static_cast<std::size_t>(number)];
    };
    for (bool grows = true; grows;) {
        grows = false;
        for (const auto &[number, side, around, beside] : hinterlands) {
            const auto isOurs = [&, team = side](std::size_t place) {
                return places[place]->TeamShown() == team;
            };
            if (bool &hasColour = lands[static_cast<std::size_t>(number)];
                !hasColour && std::ranges::any_of(beside, isJoined) && std::ranges::all_of(around, isOurs))
                grows = hasColour = true;
        }
    }
    return lands;
}

void VoronoiRegions::MeasureStrength(const Lands &lands) {
    constexpr float Least = 0.12f; // map units
    std::vector<ShadingStrength::Place> places;
    for (const Location *place : PlacesOnLand()) {
        const Vector2 at = place->Object()->Position().XY();
        float around = Least; // half the way to the farthest neighbour
        for (const Location *neighbour : place->LandRoute)
            if (neighbour)
                around = std::max(around, Distance(neighbour->Object()->Position().XY(), at) / 2);
        places.push_back({at, around});
    }
    strength = ShadingStrength(land, places, reach, lands, behind);
    line = PaintLine();
}

void VoronoiRegions::DisplayVoronoiDiagram() {
    const std::vector<const Location *> places = PlacesOnLand();
    // A game that was just loaded may have fewer locations; the map style divides the land anew for them.
    if (!lman || known.size() != places.size())
        return;
    if (const Lands::Choice now = LandBehind(); now != behind) {
        behind = now;
        MeasureStrength(Lands());
    }
    std::vector<int> teams;
    for (const std::size_t holder : holders)
        teams.push_back(places[holder]->TeamShown());
    territories.SetOwners(teams);
    areas.clear();
    std::vector<bool> isTaken;
    std::vector<Vector2> takenPlaces;
    for (const Territories::Territory &territory : territories.All()) {
        isTaken.push_back(Teams::IsTeam(territory.Team) && IsTaken(*places[holders[territory.Number]]));
        if (Teams::IsTeam(territory.Team))
            AddLand(territory, isTaken.back());
        if (isTaken.back() && territory.Number < known.size())
            takenPlaces.push_back(territory.Place);
    }
    taken = takenPlaces.empty() ? nullptr : strength.OfTaken(territories, isTaken, takenPlaces);
    fronts.clear();
    for (const Territories::Border &border : territories.Borders()) {
        const std::size_t left = holders[border.Places[0]], right = holders[border.Places[1]];
        if (Teams::IsTeam(border.Left) && Teams::IsTeam(border.Right) &&
            landMasses[left] == landMasses[right])
            AddFront(border, places[left]->IsInWar() && places[right]->IsInWar() ? 1 : AtPeace);
    }
}

int VoronoiRegions::TeamAt(const Vector2 &point) const {
    return !known.empty() && strength.HasColour(point) ? territories.TeamAt(point) : Territories::Nobody;
}

void VoronoiRegions::AddLand(const Territories::Territory &territory, bool isTaken) {
    const auto corner = [this](const Vector2 &at) {
        return Corner{at, {(at.x - land.x) / land.width, (at.y - land.y) / land.height}};
    };
    for (const auto &[a, b, c, d] : InPieces(territory.Outline))
        areas.push_back({territory.Team, isTaken, {corner(a), corner(b), corner(c), corner(d)}});
}

// In short stretches, since it is not everywhere equally strong.
void VoronoiRegions::AddFront(const Territories::Border &border, float firmness) {
    constexpr float Longest = 0.06f; // map units
    const float side = border.Left == Teams::AXIS ? 1 : -1;
    const auto end = [&](const Vector2 &at, const Vector2 &way) {
        const Vector2 ahead = way.Normalised();
        return Front::End{at, Vector2{ahead.y, -ahead.x} * side,
                          static_cast<uint8_t>(static_cast<float>(strength.OfFront(at)) * firmness)};
    };
    for (std::size_t i = 1; i < border.Line.size(); ++i) {
        const auto &[from, wayFrom] = border.Line[i - 1];
        const auto &[to, wayTo] = border.Line[i];
        const int steps = static_cast<int>(Distance(from, to) / Longest) + 1;
        Front::End last = end(from, wayFrom);
        for (int step = 1; step <= steps; ++step) {
            const float share = static_cast<float>(step) / static_cast<float>(steps);
            const Front::End now = end(Mix(from, to, share), Mix(wayFrom, wayTo, share));
            if (last.Strength > 0 || now.Strength > 0)
                fronts.push_back({last, now});
            last = now;
        }
    }
}

void VoronoiRegions::DrawInWorld(DrawList &list, const Camera &camera) const {
    const float pixels = camera.PixelsPerUnit();
    const Vector2 origin = camera.ToPixels({});
    for (const auto &[team, isTaken, corners] : areas) {
        const Texture::Pixel &tint = Sides[team].Land;
        std::array<DrawList::Corner, 4> outline;
        for (std::size_t i = 0; i < outline.size(); ++i)
            outline[i] = {origin + corners[i].At * pixels, tint, corners[i].Source};
        list.Polygon(strength.OfColours(), outline);
        if (isTaken) // a second time
            list.Polygon(*taken, outline);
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
