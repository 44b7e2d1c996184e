/*
 * Numbers the locations of the map, measures the distances between them and answers how to get
 * from one to another. Initialise gives each location its index, fills the static Distance grid
 * and makes the land routes mutual; the later calculations rest on all three.
 * CalculateAccessibility turns them into two grids for quick checks, while GetPath runs an A*
 * search on demand and also stores its result in LastCalculatedPath. Initialise therefore has to
 * run before both, and the two grids keep their state until CalculateAccessibility runs again,
 * even if a location changes sides in between.
 */
#include "Model/LocationManager.h"

#include "GameScreen.h"
#include "Model/Location.h"
#include "Model/SeaRegion.h"
#include "Model/UnitManager.h"
#include "Model/Utilities.h"
#include "platform/Log.h"
#include "platform/Text.h"
#include "scene/Fields.h"

#include <algorithm>
#include <cmath>

namespace quorvan {

namespace {

constexpr float LONGEST_MARCH = 1200; // km from where a march began; farther on the computer doesn't look

// Compares pointers, so two locations with the same name still count as different.
bool Holds(std::span<Location *const> list, const Location *l) {
    return std::find(list.begin(), list.end(), l) != list.end();
}

} // namespace

// The match is exact, and the first location in list order wins if a name occurs twice.
Location *LocationManager::GetLocation(std::string_view n) const {
    const auto found =
        std::find_if(location.begin(), location.end(), [&](const Location *l) { return l->Name == n; });
    return found == location.end() ? nullptr : *found;
}

void LocationManager::Initialise() {
    const int count = static_cast<int>(location.size());
    for (int i = 0; i < count; ++i) {
        location[i]->Initialise(uiman, uman);
        // The index is the position in the vector. The grids and the nodes in GetPath are
        // addressed by it, so reordering the vector means running Initialise again.
        location[i]->LocationManagerIndex = i;
        location[i]->LandNetworkID = i;
    }
    Log::Info("Location count: ", count);

    // Distance is static, so this replaces the table for every LocationManager. ConnectLandRoutes
    // needs only the indices, but the path search needs these distances too.
    Distance.Reset(count);
    for (int a = 0; a < count; ++a)
        for (int b = 0; b < count; ++b)
            Distance(a, b) = Utilities::CalculateDistanceBetween(location[a], location[b]);
    ConnectLandRoutes();
    CheckRoutes();

    if (uiman && GameScreen::MAP_STYLE != GameScreen::MAP_FRONTLINE)
        uiman->HideFrontLine();
}

// Makes every route lead both ways. Which neighbour stands first decides between equally good ways later on:
// a location's own routes come first, then those that lead to it, then the extra ones in the same way. The
// lists are rebuilt one after the other, so that later ones already see the earlier results.
void LocationManager::ConnectLandRoutes() {
    // Names are resolved before any list is rebuilt, and a name that no location bears is dropped
    // without a message.
    std::vector<std::vector<Location *>> extra(location.size());
    for (std::size_t i = 0; i < location.size(); ++i) {
        for (const std::string &name : location[i]->ExtraLandRoutes)
            if (Location *l = GetLocation(name))
                extra[i].push_back(l);
        std::erase_if(location[i]->LandRoute, [&](const Location *l) {
            // An index past the end is cut down to the last location, which keeps the lookup in
            // bounds; comparing the pointers then shows whether the place really stands in the
            // vector. Null routes go silently, the others with a log entry.
            const bool onMap =
                l && location[std::min<std::size_t>(l->LocationManagerIndex, location.size() - 1)] == l;
            if (l && !onMap)
                Log::Error(location[i]->Name, " has a route to ", l->Name, ", which is not on the map");
            return !onMap;
        });
    }

    // If A lists B and B lists nothing, A keeps B, and B then finds itself in A's list and gains
    // A. The add function skips duplicates, so a neighbour keeps its first and best rank.
    for (std::size_t j = 0; j < location.size(); ++j) {
        Location *here = location[j];
        std::vector<Location *> neighbours;
        const auto add = [&](Location *l) {
            if (!Holds(neighbours, l))
                neighbours.push_back(l);
        };
        std::for_each(here->LandRoute.begin(), here->LandRoute.end(), add);
        for (Location *other : location)
            if (Holds(other->LandRoute, here))
                add(other);
        std::for_each(extra[j].begin(), extra[j].end(), add);
        for (std::size_t l = 0; l < location.size(); ++l)
            if (Holds(extra[l], here))
                add(location[l]);
        here->LandRoute = std::move(neighbours);
    }
}

// Only logs what it finds and changes nothing. It has to follow ConnectLandRoutes, since one-way
// routes are normal before that.
void LocationManager::CheckRoutes() const {
    for (const Location *here : location) {
        for (const Location *there : here->LandRoute)
            if (!Holds(there->LandRoute, here))
                Log::Error("Unreciprocated route from ", here->Name, " to ", there->Name);
        for (const int region : here->SeaRegion)
            if (region == SeaRegion::REGION_ANY && !here->LandLocked)
                Log::Error(here->Name, " has invalid sea region!");
    }
}

// True when the two lists share at least one region number; a location without regions can reach
// nothing by this test.
bool LocationManager::CanMoveBetweenSeaRegions(const Location *a, const Location *b) {
    return std::find_first_of(a->SeaRegion.begin(), a->SeaRegion.end(), b->SeaRegion.begin(),
                              b->SeaRegion.end()) != a->SeaRegion.end();
}

void LocationManager::SetIntelLevelIfExists(std::string_view name, int team, int intel) {
    if (Location *l = GetLocation(name))
        l->IntelLevel[team] = static_cast<float>(intel);
}

Vector3 LocationManager::GetDefaultCameraPosition() const {
    Vector3 sum;
    for (const Location *l : location)
        sum += l->TransformCached;
    // At least 1, so that an empty map doesn't divide by zero.
    const float count = std::max<float>(1, static_cast<float>(location.size()));
    return {sum.x / count, sum.y / count, -5};
}

int LocationManager::GetDefaultCameraZoom() const {
    Vector2 lowest, highest; // the middle of the map always counts
    for (const Location *l : location) {
        lowest = {std::min(lowest.x, l->TransformCached.x), std::min(lowest.y, l->TransformCached.y)};
        highest = {std::max(highest.x, l->TransformCached.x), std::max(highest.y, l->TransformCached.y)};
    }
    // A fifth of the longer side: with x from -30 to 50 and y from -10 to 20 the sides are 80 and
    // 30, which gives 16. Results below 1 or not finite become 1.
    const float extent = std::max(highest.x - lowest.x, highest.y - lowest.y) * 0.2f;
    return std::isfinite(extent) ? std::max(1, Text::ToInt(extent)) : 1;
}

// The computer's divisions look up to three places ahead. They pass only through land of the side that holds
// the place they start from; where they end up may be anybody's.
void LocationManager::CalculateAccessibility() {
    const int count = static_cast<int>(location.size());
    BaseAccessible.Reset(count, -1);
    LandRouteExists.Reset(count, false);
    for (int i = 0; i < count; ++i) {
        const Location &origin = *location[i];
        // Records the distance first and only then tells whether the march may go on from here. In
        // a chain A, B, C, D with C held by the other side, C still gets its distance from A, but
        // D stays at -1 unless another way leads there. The value is the straight line from the
        // origin, not the length of the route.
        const auto reach = [&](const Location &l) {
            BaseAccessible(i, l.LocationManagerIndex) = Distance(i, l.LocationManagerIndex);
            return l.Team == origin.Team && Distance(i, l.LocationManagerIndex) < LONGEST_MARCH;
        };
        BaseAccessible(i, i) = 0;
        for (const Location *first : origin.LandRoute) {
            // Marks direct neighbours only, whatever their side or distance.
            LandRouteExists(i, first->LocationManagerIndex) = true;
            if (!reach(*first))
                continue;
            for (const Location *second : first->LandRoute) {
                if (!reach(*second))
                    continue;
                // The third step is the last, so its answer about going on isn't needed.
                for (const Location *third : second->LandRoute)
                    reach(*third);
            }
        }
    }
}

std::vector<Location *> LocationManager::GetPath(const Location *Start, const Location *End, int Team,
                                                 bool AllowSea, std::span<Location *const> Forbidden) {
    struct Node {
        float f = 0; // cost so far and the least that is still to come
        float g = 0; // km from the start
        int parent = -1;
        bool open = false;
        bool closed = false;
    };
    const int start = Start->LocationManagerIndex;
    const int end = End->LocationManagerIndex;
    std::vector<Node> nodes(location.size());
    std::vector<int> open{start}; // in the order in which they were found: the first of equals goes on
    nodes[start].open = true;

    // Offers a way to a location through a neighbour that is already closed. A worse way is
    // ignored; an equal or better one replaces the parent, but the location keeps its place in the
    // open list.
    const auto visit = [&](int from, int to, float factor) {
        Node &node = nodes[to];
        if (node.closed)
            return;
        const float g = nodes[from].g + Distance(from, to) * factor;
        if (node.open && node.g < g)
            return;
        if (!node.open)
            open.push_back(to);
        // The estimate is the straight line to the end, which no real way can undercut, so a
        // closed location needn't be opened again. The copy in Location::f is overwritten by each
        // search.
        node = {g + Distance(end, to), g, from, true, false};
        location[to]->f = node.f;
    };

    for (int round = 0; !open.empty(); ++round) {
        // Each round closes one location for good, so only a map of more than 10000 places can get
        // here.
        if (round == 10000) {
            Log::Error("A* infinite loop!");
            return {};
        }
        const auto best =
            std::min_element(open.begin(), open.end(), [&](int a, int b) { return nodes[a].f < nodes[b].f; });
        const int current = *best;
        open.erase(best);
        nodes[current].closed = true;
        if (current == end)
            break;

        const Location &here = *location[current];
        // Forbidden places are closed even as the end. The end is exempt only from having to
        // belong to the team, and only by land.
        for (const Location *next : here.LandRoute)
            if (!Holds(Forbidden, next) && (next->Team == Team || next == End))
                visit(current, next->LocationManagerIndex, 1);
        if (!AllowSea || here.LandLocked)
            continue;
        // Every pair of places that aren't landlocked counts as linked. A crossing of 100 km costs
        // 300, so a land route of 250 km is preferred to it. A direct land neighbour keeps its
        // plain distance.
        for (const Location *next : location) // three times as long as by land
            if (!next->LandLocked && next->Team == Team && !Holds(Forbidden, next))
                visit(current, next->LocationManagerIndex, Holds(here.LandRoute, next) ? 1 : 3);
    }

    std::vector<Location *> path;
    // Follows the parents back from the end. An end without a parent was never found, unless it is
    // the start itself, which gives a path of one location.
    for (int at = end; at != start; at = nodes[at].parent) {
        if (nodes[at].parent < 0) {
            Log::Info("Failed to find path from ", Start->Name, " to ", End->Name);
            return {};
        }
        path.push_back(location[at]);
    }
    path.push_back(location[start]);
    std::reverse(path.begin(), path.end());
    // Set only on success; after a failed search the previous path still stands here, so callers
    // that read it have to clear it first.
    LastCalculatedPath = path;
    return path;
}

void LocationManager::ResetIconColours() {
    for (Location *l : location)
        l->SetIconColour(Colour::White);
}

void LocationManager::Describe(Fields &fields) {
    fields("LocationTemplate", LocationTemplate);
    fields("uiman", uiman);
    fields("uman", uman);
}

} // namespace quorvan
