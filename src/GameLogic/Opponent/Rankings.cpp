// What every place is worth to the side, and the ranking of all places by that value.

#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Utilities.h"
#include "Opponent/AI.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/VictoryCondition.h"
#include "platform/Log.h"
#include "platform/Random.h"

#include <algorithm>
#include <limits>
#include <numeric>

namespace quorvan {

namespace {

constexpr int FARTHEST = 18; // steps from the front, at most

bool IsCoast(const Location &l) {
    return !l.LandLocked && !l.Ocean;
}

bool InTransportRange(const Location *a, const Location *b) {
    return Utilities::DistanceBetween(a, b) < Division::SEA_TRANSPORT_RANGE;
}

} // namespace

void AI::UpdateRankings() {
    const std::vector<Location *> &places = lman->location;
    LocationValue.assign(places.size(), 0);
    DistanceFromFrontline.assign(places.size(), FARTHEST);
    std::vector<bool> reachesEnemy(places.size());

    RatePlaces(reachesEnemy);
    RewardStraightBorders();
    MeasureDistanceFromFrontline();
    DiscountHinterland();
    RateSeas(reachesEnemy);
    if (HostileBaseCount > 0)
        RankPlaces(reachesEnemy);
}

void AI::RatePlaces(std::vector<bool> &reachesEnemy) {
    std::vector<const Location *> held, hostileLand;
    for (const Location *l : lman->location)
        if (l->Team == team)
            held.push_back(l);
        else if (!l->Ocean)
            hostileLand.push_back(l);
    if (!held.empty())
        HostileBaseCount = static_cast<int>(hostileLand.size());

    for (const Location *l : lman->location) {
        const int i = l->LocationManagerIndex;
        if (l->Team == team) {
            reachesEnemy[i] = std::ranges::any_of(hostileLand, [l](const Location *coast) {
                return !coast->LandLocked && InTransportRange(l, coast) &&
                       LocationManager::CanMoveBetweenSeaRegions(l, coast);
            });
            LocationValue[i] = static_cast<float>(2 + 3 * l->SupplyType) * 100 / Aggression();
            if (!reachesEnemy[i])
                LocationValue[i] *= 0.2f;
        } else {
            DistanceFromFrontline[i] = 0;
            LocationValue[i] = ValueAsTarget(*l, held);
        }
    }
}

// The bigger and the closer, the better.
float AI::ValueAsTarget(const Location &l, const std::vector<const Location *> &held) const {
    const bool adjacent =
        std::ranges::any_of(l.LandRoute, [this](const Location *next) { return next->Team == team; });
    const Location *nearest = nullptr;
    float distance = 999999;
    for (const Location *own : held)
        if (const float d = Utilities::DistanceBetween(&l, own); d < distance) {
            nearest = own;
            distance = d;
        }
    distance = std::max(distance, 1200.0f);
    if (nearest && Utilities::LandRouteExists(nearest, &l))
        distance -= 200;
    const int size = l.EffectiveBaseSize() + l.StrategicValue + 10 * l.SupplyType + 20;
    return (adjacent ? 45.0f : 0.0f) +
           static_cast<float>(size) * 4'000'000 / (distance * distance + 1'000'000);
}

// From here on values change in place: a location sees what those before it have become.
void AI::RewardStraightBorders() {
    for (const Location *l : lman->location) {
        float &value = LocationValue[l->LocationManagerIndex];
        int own = 0;
        float hostileValue = 0;
        for (const Location *next : l->LandRoute)
            if (next->Team == team)
                ++own;
            else
                hostileValue += LocationValue[next->LocationManagerIndex];
        if (l->Team == team)
            value += 0.01f * hostileValue;
        else if (own > 0)
            value *= 1 + AntiBorderGore * static_cast<float>(own) / static_cast<float>(l->LandRoute.size());
    }
}

void AI::MeasureDistanceFromFrontline() {
    for (int sweep = 0; sweep < 8; ++sweep)
        for (const Location *l : lman->location)
            for (const Location *next : l->LandRoute) {
                int &distance = DistanceFromFrontline[l->LocationManagerIndex];
                distance = std::min(distance, DistanceFromFrontline[next->LocationManagerIndex] + 1);
            }
}

void AI::DiscountHinterland() {
    for (const Location *l : lman->location) {
        int &distance = DistanceFromFrontline[l->LocationManagerIndex];
        if (!l->LandLocked && game->victory->Naval)
            distance = 0; // every coast is a front
        if (distance > 0)
            LocationValue[l->LocationManagerIndex] /= static_cast<float>(distance);
    }
}

// A sea is worth the hostile coasts around it, and a little for the seas that lead there.
void AI::RateSeas(std::vector<bool> &reachesEnemy) {
    std::vector<const Location *> seas;
    for (const Location *l : lman->location) {
        if (!l->Ocean)
            continue;
        seas.push_back(l);
        reachesEnemy[l->LocationManagerIndex] = false;
        const auto coasts = std::ranges::count_if(lman->location, [&](const Location *coast) {
            return coast->Team != team && IsCoast(*coast) && InTransportRange(l, coast);
        });
        LocationValue[l->LocationManagerIndex] = 10 * static_cast<float>(coasts);
    }
    for (const float share : {3.0f, 1.0f})
        for (const Location *sea : seas)
            for (const Location *other : seas)
                if (LocationValue[other->LocationManagerIndex] > 0 && InTransportRange(sea, other))
                    LocationValue[sea->LocationManagerIndex] += share;
}

void AI::RankPlaces(const std::vector<bool> &reachesEnemy) {
    RankedLocation = lman->location;
    std::ranges::stable_sort(RankedLocation, std::greater(),
                             [this](const Location *l) { return LocationValue[l->LocationManagerIndex]; });
    RankedLocationValue.clear();
    InNavalRange.clear();
    for (std::vector<int> *list : {&FriendlyLocationIndex, &FriendlyOrOceanLocationIndex, &EnemyLocationIndex,
                                   &EnemyOrOceanLocationIndex, &OceanLocationIndex})
        list->clear();

    for (int place = 0; Location * l : RankedLocation) {
        RankedLocationValue.push_back(LocationValue[l->LocationManagerIndex]);
        InNavalRange.push_back(reachesEnemy[l->LocationManagerIndex]);
        if (l->Ocean)
            OceanLocationIndex.push_back(place);
        else
            (l->Team == team ? FriendlyLocationIndex : EnemyLocationIndex).push_back(place);
        if (l->Ocean || l->Team == team)
            FriendlyOrOceanLocationIndex.push_back(place);
        if (l->Ocean || l->Team != team)
            EnemyOrOceanLocationIndex.push_back(place);
        l->RankedIndex = place++;
    }
}

int AI::GetLocationRankedIndex(const Location *l) const {
    if (l->RankedIndex == -1)
        Log::Error("location '", l->Name, "'not in ranked list");
    return l->RankedIndex;
}

Location *AI::GetRandomFriendlyBase() const {
    return PickFrom(FriendlyLocationIndex);
}

Location *AI::GetRandomFriendlyOrOceanBase() const {
    return PickFrom(FriendlyOrOceanLocationIndex);
}

Location *AI::GetRandomEnemyBase() const {
    return PickFrom(EnemyLocationIndex);
}

Location *AI::GetRandomEnemyOrOceanBase() const {
    return PickFrom(EnemyOrOceanLocationIndex);
}

Location *AI::GetRandomOceanBase() const {
    return PickFrom(OceanLocationIndex);
}

Location *AI::PickFrom(const std::vector<int> &places) const {
    if (places.empty())
        return nullptr;
    const int draw = Random::Range(0, static_cast<int>(places.size()));
    return RankedLocation[places[draw]];
}

} // namespace quorvan
