// What the divisions do that no attack needs: fall back, join an attack next door, or move to where they are
// of more use.

#include "Opponent/GroundPlanning.h"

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

// The order that takes the division there, or 0 when it may not or can't go.
int GroundPlanning::RedeploymentTo(const Division &d, const Location *l) const {
    return ai.NationCanReinforce(d.Nationality, l, AI::TYPE_GROUND) ? MoveOrderTo(d, l, true) : 0;
}

// A side that holds out defends what the enemy needs to win: all go there but the guards of the front.
void GroundPlanning::GatherAtObjectives() {
    if (!ai.HoldsOut())
        return;
    const std::vector<int> steps = StepsToNeededPlaces();
    for (Division *division : pass.Divisions) {
        const Location &from = *division->Location;
        const bool atFront = ai.DistanceFromFrontline[from.LocationManagerIndex] <= 1;
        if (division->Order || from.Ocean || from.Team != ai.team ||
            (atFront && !LeavesGarrison(*division)) || ai.MistakeMade())
            continue;
        const auto isNearer = [&](const Location *next) {
            return steps[next->LocationManagerIndex] < steps[from.LocationManagerIndex] &&
                   RedeploymentTo(*division, next);
        };
        if (const auto next = std::ranges::find_if(from.LandRoute, isNearer); next != from.LandRoute.end())
            Redeploy(*division, *next, Order::ORDER_MOVE_GROUND, pass.DivisionPower[division->Index]);
    }
}

// Over the side's own land, by Location::LocationManagerIndex.
std::vector<int> GroundPlanning::StepsToNeededPlaces() const {
    constexpr int NO_WAY = 999;
    std::vector<int> steps(ai.lman->location.size(), NO_WAY);
    std::vector<const Location *> reached;
    const auto reach = [&](const Location *l, int distance) {
        if (l->Team != ai.team || steps[l->LocationManagerIndex] != NO_WAY)
            return;
        steps[l->LocationManagerIndex] = distance;
        reached.push_back(l);
    };
    for (const Location *l : ai.lman->location)
        if (ai.EnemyNeeds(*l))
            reach(l, 0);
    for (size_t i = 0; i < reached.size(); ++i)
        for (const Location *next : reached[i]->LandRoute)
            reach(next, steps[reached[i]->LocationManagerIndex] + 1);
    return steps;
}

// Shaken divisions on hostile ground fall back to the biggest place of their own next to them.
void GroundPlanning::RetreatShakenDivisions() {
    for (Division *division : pass.Divisions) {
        if (division->Order || division->Morale > 30 || division->Location->Team == ai.team)
            continue;
        Location *refuge = nullptr;
        int biggest = 0;
        for (Location *next : division->Location->LandRoute) {
            const int size = next->EffectiveBaseSize();
            if (next->Team == ai.team && size > biggest && RedeploymentTo(*division, next)) {
                refuge = next;
                biggest = size;
            }
        }
        if (refuge && !ai.MistakeMade())
            Redeploy(*division, refuge, Order::ORDER_MOVE_GROUND, pass.DivisionPower[division->Index]);
    }
}

void GroundPlanning::FollowUpOffensives() {
    for (Division *division : pass.Divisions) {
        if (division->Order || !IsToSpare(*division))
            continue;
        Location *target = nullptr;
        int orderCode = 0;
        float best = 0;
        for (Location *next : division->Location->LandRoute) {
            const float value = pass.AttackPriority[next->RankedIndex];
            if (pass.OffensivePower[next->RankedIndex] <= 0 || value <= best ||
                !MayAttack(*division, *next, false))
                continue;
            if (const int code = AttackOrderTo(*division, next, true)) {
                target = next;
                orderCode = code;
                best = value;
            }
        }
        if (target)
            Redeploy(*division, target, orderCode, pass.DivisionPower[division->Index]);
    }
}

// Spare divisions look around at random for a place that matters more than theirs. Those of a side that holds
// out stay where they are dug in; only from the sea they land.
void GroundPlanning::RedistributeDivisions() {
    for (Division *division : pass.Divisions) {
        if (division->Order || division->AIStatic || !IsToSpare(*division) ||
            (ai.HoldsOut() && !division->Location->Ocean))
            continue;
        const int from = division->Location->RankedIndex;
        const bool adrift = IsAimlessSea(*division->Location, division->Nationality);
        int destination = from;
        int orderCode = 0;
        float best = adrift ? 0 : ai.RankedLocationValue[from];
        for (int draw = 0; draw < 100 && !ai.FriendlyOrOceanLocationIndex.empty(); ++draw) {
            const int place = ai.FriendlyOrOceanLocationIndex[Random::Range(
                0, static_cast<int>(ai.FriendlyOrOceanLocationIndex.size()))];
            const float value = adrift ? ai.RankedLocationValue[place] : ValueOfMove(from, place);
            if (place == from || value <= best)
                continue;
            const int code = RedeploymentTo(*division, ai.RankedLocation[place]);
            if (code && !IsAimlessSea(*ai.RankedLocation[place], division->Nationality)) {
                destination = place;
                orderCode = code;
                best = value;
            }
        }
        if (destination != from)
            Redeploy(*division, ai.RankedLocation[destination], orderCode,
                     pass.DivisionPower[division->Index]);
    }
}

// From the sea, troops land only where there is a hostile coast to go on to, and then they are keen to.
// From there they don't put to sea again.
float GroundPlanning::ValueOfMove(int from, int to) const {
    constexpr float FORBIDDEN = std::numeric_limits<float>::lowest();
    const bool fromSea = ai.RankedLocation[from]->Ocean;
    const bool toSea = ai.RankedLocation[to]->Ocean;
    if (fromSea && !toSea)
        return ai.InNavalRange[to] ? ai.RankedLocationValue[to] * 5 + 50 : FORBIDDEN;
    if (!fromSea && toSea && ai.InNavalRange[from])
        return FORBIDDEN;
    return ai.RankedLocationValue[to];
}

// A sea where the nation's troops would float for good: they can't attack any coast from there.
bool GroundPlanning::IsAimlessSea(const Location &l, int nation) const {
    return l.Ocean && std::ranges::none_of(ai.EnemyLocationIndex, [&](int place) {
               const Location *coast = ai.RankedLocation[place];
               return !coast->LandLocked && Nations::InWar(coast->Nationality) &&
                      Utilities::DistanceBetween(&l, coast) < Division::SEA_TRANSPORT_RANGE &&
                      LocationManager::CanMoveBetweenSeaRegions(&l, coast) &&
                      ai.NationCanReinforce(nation, coast, AI::TYPE_GROUND);
           });
}

// Half of the divisions that are still to spare go one step towards the front; those of a side that holds
// out, only to a place that lacks troops.
void GroundPlanning::DriftToFront() {
    for (Division *division : pass.Divisions) {
        const auto men = static_cast<float>(division->Strength);
        if (division->Order || ai.ExcessStrength[division->Location->RankedIndex] < men ||
            Random::Range(0, 100) > 49 || ai.MistakeMade())
            continue;
        Location *destination = nullptr;
        int nearest = ai.DistanceFromFrontline[division->Location->LocationManagerIndex];
        for (Location *next : division->Location->LandRoute) {
            const int distance = ai.DistanceFromFrontline[next->LocationManagerIndex];
            const bool needed = !ai.HoldsOut() || ai.ExcessStrength[next->RankedIndex] < 0;
            if (next->Team == ai.team && needed && distance < nearest && RedeploymentTo(*division, next)) {
                destination = next;
                nearest = distance;
            }
        }
        if (destination)
            Redeploy(*division, destination, Order::ORDER_MOVE_GROUND, men);
    }
}

// The place gives up the strength even if the order is refused.
void GroundPlanning::Redeploy(Division &d, Location *to, int OrderCode, float strength) {
    ai.ExcessStrength[d.Location->RankedIndex] -= strength;
    ai.AddOrderIfPossible(&d, to, OrderCode);
}

} // namespace quorvan
