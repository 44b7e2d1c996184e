#include "TurnEngine/NextStop.h"

#include "Model/Division.h"
#include "Model/DivisionType.h"
#include "Model/LocationManager.h"
#include "Model/Nations.h"
#include "Model/Utilities.h"
#include "TurnEngine/GameLogic.h"

#include <algorithm>
#include <limits>
#include <vector>

namespace quorvan {

namespace {

using Way = std::vector<const Location *>;

constexpr float Endless = std::numeric_limits<float>::infinity();

// In km: a battle is worth any detour, and a new war any number of battles.
constexpr float Battle = 10'000;
constexpr float NewWar = 1'000'000;

LocationManager &Map() {
    return *GameLogic::GameLogicStatic->lman;
}

// The cheapest way, from the first place to the last; empty if there is none. Legs lead from
// each place to its neighbours. Their price is asked with both ends, and may be Endless.
template <class Neighbours, class Price>
Way CheapestWay(const Location &from, const Location &to, Neighbours neighbours, Price price) {
    struct Stop {
        float Cost = Endless;
        const Location *Before = nullptr;
        bool Done = false;
    };
    const std::vector<Location *> &places = Map().location;
    std::vector<Stop> stops(places.size());
    const auto at = [&stops](const Location &place) -> Stop & {
        return stops[static_cast<size_t>(place.LocationManagerIndex)];
    };
    at(from).Cost = 0;
    while (!at(to).Done) {
        const auto next = std::ranges::min_element(
            stops, {}, [](const Stop &stop) { return stop.Done ? Endless : stop.Cost; });
        if (next->Done || next->Cost == Endless)
            return {};
        next->Done = true;
        const Location &here = *places[static_cast<size_t>(next - stops.begin())];
        for (const Location *there : neighbours(here))
            if (const float cost = next->Cost + price(here, *there); cost < at(*there).Cost)
                at(*there) = {cost, &here, false};
    }
    Way way;
    for (const Location *place = &to; place; place = at(*place).Before)
        way.push_back(place);
    std::ranges::reverse(way);
    return way;
}

} // namespace

bool NextStop::NeedsBreakthrough(const Division &division, const Location &target) {
    return division.Location->Team != division.Team && target.Team != division.Team &&
           !division.Type->Breakthrough;
}

const Location *NextStop::OnLand(const Division &division, const Location &target) {
    const auto byRoad = [](const Location &here) -> const auto & {
        return here.LandRoute;
    };
    const Way way =
        CheapestWay(*division.Location, target, byRoad, [&](const Location &here, const Location &there) {
            const float distance = Utilities::DistanceBetween(&here, &there);
            if (there.Team == division.Team)
                return distance;
            return distance + (Nations::InWar(there.EffectiveNationality()) ? Battle : NewWar);
        });
    const auto farthest = std::find_if(way.rbegin(), way.rend(), [&](const Location *place) {
        return !NeedsBreakthrough(division, *place) &&
               Utilities::DivisionCanMoveByLand(&division, place, nullptr, &Map()) ==
                   Utilities::MOVEMENT_LAND;
    });
    return farthest != way.rend() ? *farthest : way.empty() ? nullptr : way.front();
}

const Location *NextStop::AtSea(const Unit &unit, const Location &target, float range) {
    const auto anywhere = [](const Location &) -> const auto & {
        return Map().location;
    };
    const Way way =
        CheapestWay(*unit.Location, target, anywhere, [&](const Location &here, const Location &there) {
            const bool isHarbour = there.Team == unit.Team && !there.Ocean && !there.LandLocked;
            const float distance = Utilities::DistanceBetween(&here, &there);
            return (isHarbour || &there == &target) && distance <= range &&
                           LocationManager::CanMoveBetweenSeaRegions(&here, &there)
                       ? distance
                       : Endless;
        });
    return way.size() < 2 ? nullptr : way[1];
}

const Location *NextStop::InTheAir(const Unit &unit, const Location &target, float range, bool onCoast) {
    const Location *nearest = nullptr;
    const auto distance = [&unit](const Location &base) {
        return Utilities::DistanceBetween(unit.Location, &base);
    };
    for (const Location *base : Map().location)
        if (base->Team == unit.Team && !base->Ocean && !(base->LandLocked && onCoast) &&
            Utilities::DistanceBetween(base, &target) <= range &&
            (!nearest || distance(*base) < distance(*nearest)))
            nearest = base;
    return nearest;
}

} // namespace quorvan
