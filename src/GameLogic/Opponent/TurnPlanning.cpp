// One planning pass: what the side has and needs, the commander's notes on it, and the orders.

#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Nations.h"
#include "Model/Order.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/Utilities.h"
#include "Opponent/AI.h"
#include "Opponent/AirPlanning.h"
#include "Opponent/GroundPlanning.h"
#include "Opponent/NavalPlanning.h"
#include "Opponent/PlanningPass.h"
#include "TurnEngine/GameLogic.h"
#include "platform/Log.h"
#include "platform/Text.h"

#include <algorithm>
#include <cmath>

namespace quorvan {

namespace {

constexpr float MOST_IN_GARRISONS = 0.35f; // of the side's ground strength

} // namespace

void AI::CalculateAIOrders() {
    notes.clear();
    WithdrawOrders();
    UpdateRankings();
    if (HostileBaseCount == 0)
        return;

    PlanningPass pass(RankedLocation.size(), ChoosePosture());
    CountForces(pass);
    BalanceForces(pass);
    NoteForceBalance(pass);
    GroundPlanning(*this, pass).GiveOrders();
    AirPlanning(*this, pass).GiveOrders();
    NavalPlanning(*this, pass).GiveOrders();
}

bool AI::Commands(const Unit &u) const {
    return u.Team == team && !Utilities::IsPlayerControlled(u.Nationality, 0);
}

void AI::WithdrawOrders() {
    for (Order *order : game->order)
        if (order && Commands(*order->Unit))
            game->DeleteOrder(order);
}

// Its place in the ranking. A unit that stands nowhere in this campaign takes no part in the pass.
int AI::PlaceOf(const Unit &u) const {
    const int place = GetLocationRankedIndex(u.Location);
    if (place == -1)
        Log::Error(u.Name, " is at null location");
    return place;
}

void AI::CountForces(PlanningPass &pass) const {
    for (Division *division : uman->dvn) {
        const int place = division ? PlaceOf(*division) : -1;
        if (place == -1)
            continue;
        const bool own = division->Team == team;
        const int size = division->Strength + 50 * division->Armour + 10 * division->Guns;
        float power = division->MoraleFactor() * static_cast<float>(size) * division->ExperienceFactor();
        if (!own)
            power *= division->EntrenchmentFactor();
        pass.DivisionPower[division->Index] = power;
        pass.GroundStrength[division->Team][place] += Text::ToInt(power);
        if (own)
            pass.OwnGroundStrength[place] += std::trunc(power);
        if (Commands(*division))
            pass.Divisions.push_back(division);
    }
    for (const int place : EnemyLocationIndex) {
        int &strength = pass.GroundStrength[OtherTeam][place];
        strength = Estimate(strength, RankedLocation[place]->IntelLevel[team]);
    }
    for (Squadron *squadron : uman->sqn) {
        const int place = squadron ? PlaceOf(*squadron) : -1;
        if (place == -1)
            continue;
        if (squadron->Team == team)
            pass.OwnAA[place] += squadron->AAStrength();
        if (Commands(*squadron))
            pass.Squadrons.push_back(squadron);
    }
    for (TaskForce *taskForce : uman->tf) {
        const int place = taskForce ? PlaceOf(*taskForce) : -1;
        if (place == -1)
            continue;
        (taskForce->Team == team ? pass.OwnNavalPower : pass.EnemyNavalPower)[place] +=
            taskForce->TotalGunPower();
        if (Commands(*taskForce))
            pass.TaskForces.push_back(taskForce);
    }
}

// What the side believes to stand on hostile land. All planning goes by it.
int AI::Estimate(int strength, float intel) {
    constexpr int UNKNOWN = 14000;
    constexpr float GOOD_INTEL = 40;
    if (intel <= 0)
        return UNKNOWN;
    return intel > GOOD_INTEL || strength == 0 ? strength : strength / 2 + 6000;
}

// The ground strength that a place of the side demands.
float AI::GarrisonFor(size_t place) const {
    const Location &l = *RankedLocation[place];
    const bool needed = DistanceFromFrontline[l.LocationManagerIndex] <= 1 || l.EffectiveBaseSize() > 49 ||
                        l.SupplyType != Location::SUPPLY_NONE;
    return needed && !l.Ocean && l.Team == team ? 4000 * RankedLocationValue[place] : 0;
}

// What every place of the side holds beyond what its value demands.
void AI::BalanceForces(PlanningPass &pass) {
    const size_t places = RankedLocation.size();
    ExcessStrength.assign(places, 0);
    ExcessAA.assign(places, 0);
    ExcessNavalPower.assign(places, 0);

    float demand = 0, strength = 0;
    for (size_t place = 0; place < places; ++place) {
        demand += GarrisonFor(place);
        strength += pass.OwnGroundStrength[place];
    }
    if (demand > 0)
        pass.GarrisonShare = std::min(1.0f, MOST_IN_GARRISONS * strength / demand);

    pass.EnemyLacks = std::max(EnemyLacks(), 1);
    for (size_t place = 0; place < places; ++place)
        if (RankedLocation[place]->Team == team)
            BalanceForcesAt(place, pass);
}

void AI::BalanceForcesAt(size_t place, PlanningPass &pass) {
    const Location &l = *RankedLocation[place];
    const float value = RankedLocationValue[place];
    const int size = l.EffectiveBaseSize();
    const bool behindFront = DistanceFromFrontline[l.LocationManagerIndex] > 1;

    float &strength = ExcessStrength[place];
    strength = pass.OwnGroundStrength[place] - GarrisonFor(place) * pass.GarrisonShare;
    strength -= 2 * static_cast<float>(pass.GroundStrength[OtherTeam][place]);
    strength -= GuardFor(l, pass);
    if (l.Ocean)
        strength = pass.OwnGroundStrength[place];

    float &antiAir = ExcessAA[place];
    antiAir = pass.OwnAA[place];
    if (!behindFront || size > 39)
        antiAir += value * -1500 * (100 / SoundAggression(ScenarioAggression));
    if (size > 60)
        antiAir -= 3000;

    if (!l.LandLocked)
        ExcessNavalPower[place] = pass.OwnNavalPower[place] - 600 * value;

    if (Nations::InWar(l.Nationality)) {
        pass.TotalExcessStrength += strength;
        pass.SurplusStrength += std::max(strength, 0.0f);
    }
}

// The troops that a place wants for those of the enemy next door. A side that attacks guards what he needs to
// win, the better the less he lacks.
float AI::GuardFor(const Location &l, const PlanningPass &pass) const {
    if (pass.Posture.Guard > 0)
        return pass.Posture.Guard * ThreatTo(l, pass);
    return EnemyNeeds(l) ? ThreatTo(l, pass) / static_cast<float>(pass.EnemyLacks) : 0;
}

// The hostile troops that are known to stand next to it.
float AI::ThreatTo(const Location &l, const PlanningPass &pass) const {
    float threat = 0;
    for (const Location *next : l.LandRoute)
        if (next->Team != team && next->IntelLevel[team] > 0)
            threat += static_cast<float>(pass.GroundStrength[OtherTeam][next->RankedIndex]);
    return threat;
}

void AI::NoteForceBalance(const PlanningPass &pass) {
    if (!RecordNotes)
        return;
    const bool shortage = pass.TotalExcessStrength < -30000;
    const bool surplus = pass.TotalExcessStrength > 30000;
    const int64_t troops = Text::ToInt(pass.TotalExcessStrength);
    const std::string overall = "Overall, the " + Teams::GetName(team) + " have ";
    if (shortage)
        MakeNote(overall + "insufficient troops to defend our current territory. An additional " +
                 Text::N0(troops % 100 - troops) + " troops are urgently required.");
    else if (surplus)
        MakeNote(overall +
                 "ample troops to defend our current territory and launch offensives against the enemy. In "
                 "total, at least " +
                 Text::N0(troops / 100 * 50) + " troops are available for offensive operations.");
    else
        MakeNote(overall + "sufficient troops to defend our current territory, but insufficient troops to "
                           "launch major attacks.");

    const auto topThree = [this](const std::vector<int> &places) {
        std::vector<Location *> top;
        for (size_t i = 0; i < places.size() && i < 3; ++i)
            top.push_back(RankedLocation[places[i]]);
        return Utilities::LocationListString(top);
    };
    if (shortage)
        MakeNote("Our highest priority bases to defend are " + topThree(FriendlyLocationIndex) + ". ");
    if (surplus)
        MakeNote("The highest priority " + Teams::GetDescriptor(OtherTeam) + " bases to attack are " +
                 topThree(EnemyLocationIndex) + ". ");
}

} // namespace quorvan
