// What the divisions do that no attack needs: fall back, join an attack next door, or move to where they are
// of more use.

#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Nations.h"
#include "Model/Order.h"
#include "Model/Utilities.h"
#include "Opponent/AI.h"
#include "Opponent/PlanningPass.h"
#include "platform/Random.h"

#include <algorithm>
#include <limits>

namespace quorvan {

// Whether its place can do without it. At sea there is nothing to guard.
bool AI::IsToSpare(const Division &d, const PlanningPass &pass) const {
    return d.Location->Ocean || ExcessStrength[d.Location->RankedIndex] >= pass.DivisionPower[d.Index];
}

// The order that takes the division there, or 0 when it may not or can't go.
int AI::RedeploymentTo(const Division &d, const Location *l) const {
    return NationCanReinforce(d.Nationality, l, TYPE_GROUND) ? MoveOrderTo(d, l, true) : 0;
}

// Shaken divisions on hostile ground fall back to the biggest place of their own next to them.
void AI::RetreatShakenDivisions(const PlanningPass &pass) {
    for (Division *division : pass.Divisions) {
        if (division->Order || division->Morale > 30 || division->Location->Team == team)
            continue;
        Location *refuge = nullptr;
        int biggest = 0;
        for (Location *next : division->Location->LandRoute) {
            const int size = next->EffectiveBaseSize();
            if (next->Team == team && size > biggest && RedeploymentTo(*division, next)) {
                refuge = next;
                biggest = size;
            }
        }
        if (refuge && !MistakeMade())
            Redeploy(*division, refuge, Order::ORDER_MOVE_GROUND, pass.DivisionPower[division->Index]);
    }
}

void AI::FollowUpOffensives(const PlanningPass &pass) {
    for (Division *division : pass.Divisions) {
        if (division->Order || !IsToSpare(*division, pass))
            continue;
        Location *target = nullptr;
        int orderCode = 0;
        float best = 0;
        for (Location *next : division->Location->LandRoute) {
            const float value = RankedLocationValue[next->RankedIndex];
            if (pass.OffensivePower[next->RankedIndex] <= 0 || value <= best)
                continue;
            if (const int code = RedeploymentTo(*division, next)) {
                target = next;
                orderCode = code;
                best = value;
            }
        }
        if (target)
            Redeploy(*division, target, orderCode, pass.DivisionPower[division->Index]);
    }
}

// Spare divisions look around at random for a place that matters more than theirs.
void AI::RedistributeDivisions(const PlanningPass &pass) {
    for (Division *division : pass.Divisions) {
        if (division->Order || division->AIStatic || !IsToSpare(*division, pass))
            continue;
        const int from = division->Location->RankedIndex;
        const bool adrift = IsAimlessSea(*division->Location, division->Nationality);
        int destination = from;
        int orderCode = 0;
        float best = adrift ? 0 : RankedLocationValue[from];
        for (int draw = 0; draw < 100 && !FriendlyOrOceanLocationIndex.empty(); ++draw) {
            const int place = FriendlyOrOceanLocationIndex[Random::Range(
                0, static_cast<int>(FriendlyOrOceanLocationIndex.size()))];
            const float value = adrift ? RankedLocationValue[place] : ValueOfMove(from, place);
            if (place == from || value <= best)
                continue;
            const int code = RedeploymentTo(*division, RankedLocation[place]);
            if (code && !IsAimlessSea(*RankedLocation[place], division->Nationality)) {
                destination = place;
                orderCode = code;
                best = value;
            }
        }
        if (destination != from)
            Redeploy(*division, RankedLocation[destination], orderCode, pass.DivisionPower[division->Index]);
    }
}

// From the sea, troops land only where there is a hostile coast to go on to, and then they are keen to.
// From there they don't put to sea again.
float AI::ValueOfMove(int from, int to) const {
    constexpr float FORBIDDEN = std::numeric_limits<float>::lowest();
    const bool fromSea = RankedLocation[from]->Ocean;
    const bool toSea = RankedLocation[to]->Ocean;
    if (fromSea && !toSea)
        return InNavalRange[to] ? RankedLocationValue[to] * 5 + 50 : FORBIDDEN;
    if (!fromSea && toSea && InNavalRange[from])
        return FORBIDDEN;
    return RankedLocationValue[to];
}

// A sea where the nation's troops would float for good: they can't attack any coast from there.
bool AI::IsAimlessSea(const Location &l, int nation) const {
    return l.Ocean && std::ranges::none_of(EnemyLocationIndex, [&](int place) {
               const Location *coast = RankedLocation[place];
               return !coast->LandLocked && Nations::InWar(coast->Nationality) &&
                      Utilities::DistanceBetween(&l, coast) < Division::SEA_TRANSPORT_RANGE &&
                      LocationManager::CanMoveBetweenSeaRegions(&l, coast) &&
                      NationCanReinforce(nation, coast, TYPE_GROUND);
           });
}

// Half of the divisions that are still to spare go one step towards the front.
void AI::DriftToFront(const PlanningPass &pass) {
    for (Division *division : pass.Divisions) {
        const auto men = static_cast<float>(division->Strength);
        if (division->Order || ExcessStrength[division->Location->RankedIndex] < men ||
            Random::Range(0, 100) > 49 || MistakeMade())
            continue;
        Location *destination = nullptr;
        int nearest = DistanceFromFrontline[division->Location->LocationManagerIndex];
        for (Location *next : division->Location->LandRoute) {
            const int distance = DistanceFromFrontline[next->LocationManagerIndex];
            if (next->Team == team && distance < nearest && RedeploymentTo(*division, next)) {
                destination = next;
                nearest = distance;
            }
        }
        if (destination)
            Redeploy(*division, destination, Order::ORDER_MOVE_GROUND, men);
    }
}

// The place gives up the strength even if the order is refused.
void AI::Redeploy(Division &d, Location *to, int OrderCode, float strength) {
    ExcessStrength[d.Location->RankedIndex] -= strength;
    AddOrderIfPossible(&d, to, OrderCode);
}

} // namespace quorvan
