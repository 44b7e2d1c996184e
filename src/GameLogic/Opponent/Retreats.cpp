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
    return !IsLostSiege(*l) && ai.NationCanReinforce(d.Nationality, l, AI::TYPE_GROUND)
               ? MoveOrderTo(d, l, safeBySea[l->RankedIndex])
               : 0;
}

// Whether one more division would be lost with the garrison. Less hopeless sieges are worth feeding: they
// hold the enemy's army up for many turns.
bool GroundPlanning::IsLostSiege(const Location &l) const {
    constexpr float HOPELESS = 15; // times as many
    constexpr float DIVISION = 10000;
    return l.Team == ai.team && static_cast<float>(pass.GroundStrength[ai.OtherTeam][l.RankedIndex]) >
                                    HOPELESS * (pass.OwnGroundStrength[l.RankedIndex] + DIVISION);
}

// Whether the enemy there has become twice as strong, with all who are on their way to help.
bool GroundPlanning::IsLostBattle(const Location &l) const {
    const auto own = static_cast<float>(pass.GroundStrength[ai.team][l.RankedIndex]);
    const float help = std::max(pass.OffensivePower[l.RankedIndex], 0.0f);
    return 2 * (own + help) < static_cast<float>(pass.GroundStrength[ai.OtherTeam][l.RankedIndex]);
}

// Divisions on hostile ground that are shaken, or fight a lost battle, fall back to the biggest place of
// their own next to them, as long as there is one.
void GroundPlanning::RetreatShakenDivisions() {
    for (Division *division : pass.Divisions) {
        const Location &here = *division->Location;
        if (division->Order || here.Team == ai.team || (division->Morale > 30 && !IsLostBattle(here)))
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

// A side that holds out brings all but the garrisons to the places that the enemy needs to win, and digs in.
void GroundPlanning::GatherAtObjectives() {
    std::vector<float> strength = pass.OwnGroundStrength;
    for (Division *division : pass.Divisions) {
        const Location &here = *division->Location;
        if (division->Order || here.Ocean || here.Team != ai.team || ai.EnemyNeeds(here) ||
            !LeavesGarrison(*division) || ai.MistakeMade())
            continue;
        const int goal = ObjectiveFor(*division, strength);
        if (goal == -1)
            continue;
        if (Location *step = StepTowards(*division, *ai.RankedLocation[goal])) {
            const float power = pass.DivisionPower[division->Index];
            strength[goal] += power;
            Redeploy(*division, step, Order::ORDER_MOVE_GROUND, power);
        }
    }
}

// The closest place that the enemy needs, unless it is much better guarded against its neighbours than
// others.
int GroundPlanning::ObjectiveFor(const Division &d, const std::vector<float> &strength) const {
    int best = -1;
    float least = std::numeric_limits<float>::max();
    for (const int place : ai.FriendlyLocationIndex) {
        const Location &l = *ai.RankedLocation[place];
        if (!ai.EnemyNeeds(l) || !ai.NationCanReinforce(d.Nationality, &l, AI::TYPE_GROUND))
            continue;
        const float guarded = strength[place] / (20000 + ai.ThreatTo(l, pass));
        const float cost = (100 + Utilities::DistanceBetween(d.Location, &l)) * (1 + guarded);
        if (cost < least) {
            best = place;
            least = cost;
        }
    }
    return best;
}

// Of its side's places that it reaches over land this turn, the one closest to the goal.
Location *GroundPlanning::StepTowards(const Division &d, const Location &goal) const {
    Location *step = nullptr;
    float least = Utilities::DistanceBetween(d.Location, &goal);
    for (const int place : ai.FriendlyLocationIndex) {
        Location *l = ai.RankedLocation[place];
        const float distance = Utilities::DistanceBetween(l, &goal);
        if (distance < least && RedeploymentTo(d, l) == Order::ORDER_MOVE_GROUND) {
            step = l;
            least = distance;
        }
    }
    return step;
}

// Of how much use troops are at every place: the closer to a good target, the more.
std::vector<float> GroundPlanning::RateStagingPlaces() const {
    constexpr int STEPS = 6;
    constexpr float DECLINE = 0.7f; // with every step
    constexpr float SHARE = 0.1f;   // of a target's rating
    std::vector<float> target(ai.RankedLocation.size());
    for (const int place : ai.EnemyLocationIndex)
        if (Nations::InWar(ai.RankedLocation[place]->Nationality))
            target[place] = pass.TargetRating[place];
    for (int step = 0; step < STEPS; ++step)
        for (const int place : ai.FriendlyLocationIndex)
            for (const Location *next : ai.RankedLocation[place]->LandRoute)
                target[place] = std::max(target[place], DECLINE * target[next->RankedIndex]);
    std::vector<float> rating = ai.RankedLocationValue;
    for (const int place : ai.FriendlyLocationIndex)
        rating[place] += SHARE * target[place];
    return rating;
}

// Spare divisions look around at random for a place that matters clearly more than theirs and isn't crowded.
// Those of a side that holds out stay where they are dug in; only from the sea they land.
void GroundPlanning::RedistributeDivisions() {
    constexpr float CLEARLY = 1.5f;
    constexpr float CROWD = 100000; // troops that halve a place's use to others
    const std::vector<float> rating = RateStagingPlaces();
    std::vector<float> strength = pass.OwnGroundStrength;
    const auto use = [&](int place, float newcomer) {
        return rating[place] / (1 + (strength[place] + newcomer) / CROWD);
    };
    for (Division *division : pass.Divisions) {
        if (division->Order || division->AIStatic || !IsToSpare(*division) ||
            (pass.Posture.WaitsAtObjectives && !division->Location->Ocean))
            continue;
        const int from = division->Location->RankedIndex;
        const float power = pass.DivisionPower[division->Index];
        const bool adrift = IsAimlessSea(*division->Location, division->Nationality);
        const bool ashore = !division->Location->Ocean;
        const auto valueOf = [&](int place) {
            if (adrift)
                return ai.RankedLocationValue[place];
            return ashore && !ai.RankedLocation[place]->Ocean ? use(place, power) : ValueOfMove(from, place);
        };
        int destination = from;
        int orderCode = 0;
        float best = adrift ? 0 : ashore ? CLEARLY * use(from, 0) : ai.RankedLocationValue[from];
        for (int draw = 0; draw < 100 && !ai.FriendlyOrOceanLocationIndex.empty(); ++draw) {
            const int place = ai.FriendlyOrOceanLocationIndex[Random::Range(
                0, static_cast<int>(ai.FriendlyOrOceanLocationIndex.size()))];
            const float value = valueOf(place);
            if (place == from || value <= best)
                continue;
            const int code = RedeploymentTo(*division, ai.RankedLocation[place]);
            if (code && !IsAimlessSea(*ai.RankedLocation[place], division->Nationality)) {
                destination = place;
                orderCode = code;
                best = value;
            }
        }
        if (destination == from)
            continue;
        strength[from] -= power;
        strength[destination] += power;
        Redeploy(*division, ai.RankedLocation[destination], orderCode, power);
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

// Half of the divisions that are still to spare go one step towards the front.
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
            if (next->Team == ai.team && distance < nearest && RedeploymentTo(*division, next)) {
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
