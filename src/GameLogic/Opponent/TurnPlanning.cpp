// One planning pass: what the side has and needs, the commander's notes on it, and the orders that mend the
// worst first.

#include "Model/Division.h"
#include "Model/DivisionType.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Nations.h"
#include "Model/Order.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/Utilities.h"
#include "Opponent/AI.h"
#include "Opponent/AirPlanning.h"
#include "Opponent/NavalPlanning.h"
#include "Opponent/PlanningPass.h"
#include "TurnEngine/GameLogic.h"
#include "platform/Log.h"
#include "platform/Text.h"

#include <algorithm>
#include <cmath>

namespace quorvan {

namespace {

constexpr float NO_SCORE = 999999; // of a division that does not qualify

} // namespace

void AI::CalculateAIOrders() {
    notes.clear();
    WithdrawOrders();
    UpdateRankings();
    if (HostileBaseCount == 0)
        return;

    PlanningPass pass(RankedLocation.size());
    CountForces(pass);
    BalanceForces(pass);
    NoteForceBalance(pass);
    PlanParadrops(pass);
    ReinforceWeakPlaces(pass);
    EvacuateFrance();
    PlanOffensives(pass);
    RetreatShakenDivisions(pass);
    FollowUpOffensives(pass);
    RedistributeDivisions(pass);
    DriftToFront(pass);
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

// What every place of the side holds beyond what its value demands.
void AI::BalanceForces(PlanningPass &pass) {
    const size_t places = RankedLocation.size();
    ExcessStrength.assign(places, 0);
    ExcessAA.assign(places, 0);
    ExcessNavalPower.assign(places, 0);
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
    const bool needsGarrison = !behindFront || size > 49 || l.SupplyType != Location::SUPPLY_NONE;
    strength = pass.OwnGroundStrength[place] - (needsGarrison ? 4000 * value : 0);
    strength -= 2 * static_cast<float>(pass.GroundStrength[OtherTeam][place]);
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

// Paratroopers take what is weakly held and well within reach of the side's own land.
void AI::PlanParadrops(PlanningPass &pass) {
    std::vector<Division *> paratroopers;
    for (Division *division : pass.Divisions)
        if (division->Type->Airborne && division->Supply == GameLogic::MAX_SUPPLY)
            paratroopers.push_back(division);

    std::vector<Location *> targets;
    for (size_t place = 0; place < RankedLocation.size(); ++place) {
        Location *target = RankedLocation[place];
        if (MistakeMade() || target->Team == team || target->Ocean)
            continue;
        const auto hostileNeighbours = std::ranges::count_if(
            target->LandRoute, [this](const Location *next) { return next->Team != team; });
        if (pass.GroundStrength[OtherTeam][place] > 4999 || hostileNeighbours > 2)
            continue;
        const bool ordered = std::ranges::any_of(paratroopers, [&](Division *division) {
            return !division->Order &&
                   Utilities::DistanceBetween(division->Location, target) <=
                       Division::AIRBORNE_TRANSPORT_RANGE &&
                   AddOrderIfPossible(division, target, Order::ORDER_PARADROP).empty();
        });
        if (ordered) {
            ++pass.PlannedAttacks[place];
            targets.push_back(target);
        }
    }
    if (RecordNotes && !targets.empty())
        MakeNote("Paratroopers will be attacking " + Utilities::LocationListString(targets) + ".");
}

// The order that takes the division there, or 0 when it can't go.
int AI::MoveOrderTo(const Division &d, const Location *l, bool AllowSea) const {
    const int answer = Utilities::AIDivisionCanMove(&d, l, game->victory, AllowSea, nullptr);
    if (answer >= 0)
        return 0;
    return answer == Utilities::MOVEMENT_SEA ? Order::ORDER_MOVE_SEATRANSPORT : Order::ORDER_MOVE_GROUND;
}

// One more division for every place near the front that lacks troops.
void AI::ReinforceWeakPlaces(PlanningPass &pass) {
    std::vector<Location *> poorlyDefended;
    for (size_t place = 0; place < RankedLocation.size(); ++place) {
        Location *target = RankedLocation[place];
        if (ExcessStrength[place] >= 0 || DistanceFromFrontline[target->LocationManagerIndex] > 2 ||
            MistakeMade())
            continue;
        DivisionMove move = SpareDivisionFor(place, pass);
        if (!move.Division)
            move = DivisionFromLesserPlaceFor(place, pass);
        if (!move.Division)
            poorlyDefended.push_back(target);
        else if (AddOrderIfPossible(move.Division, target, move.OrderCode).empty())
            ExcessStrength[move.Division->Location->RankedIndex] -= pass.DivisionPower[move.Division->Index];
    }

    if (!RecordNotes || poorlyDefended.empty())
        return;
    MakeNote(Utilities::LocationListString(poorlyDefended) + (poorlyDefended.size() > 1 ? " are" : " is") +
             " poorly defended, but no reinforcements are available.");
}

// The division that fills the gap best and has the shortest way.
AI::DivisionMove AI::SpareDivisionFor(size_t place, const PlanningPass &pass) const {
    const Location *target = RankedLocation[place];
    return BestDivisionFor(target, pass, [&](const Division &division) {
        const float power = pass.DivisionPower[division.Index];
        if (ExcessStrength[division.Location->RankedIndex] <= power)
            return NO_SCORE;
        const float score = std::abs(power + ExcessStrength[place]) +
                            2 * Utilities::DistanceBetween(division.Location, target);
        return division.Nationality == target->Nationality ? score * 0.4f : score;
    });
}

// With none to spare: one from a place that matters less and is better off.
AI::DivisionMove AI::DivisionFromLesserPlaceFor(size_t place, const PlanningPass &pass) const {
    const Location *target = RankedLocation[place];
    return BestDivisionFor(target, pass, [&](const Division &division) {
        const int from = division.Location->RankedIndex;
        const float power = pass.DivisionPower[division.Index];
        if (RankedLocationValue[from] >= RankedLocationValue[place] ||
            ExcessStrength[place] >= ExcessStrength[from] - power)
            return NO_SCORE;
        return std::abs(power + ExcessStrength[place]) +
               2 * Utilities::DistanceBetween(division.Location, target);
    });
}

// Of the idle divisions that may and can go there, the one with the lowest score.
template <class Score>
AI::DivisionMove AI::BestDivisionFor(const Location *target, const PlanningPass &pass, Score score) const {
    DivisionMove best;
    float lowest = NO_SCORE;
    for (Division *division : pass.Divisions) {
        if (division->Order)
            continue;
        const float s = score(*division);
        if (s >= lowest || !NationCanReinforce(division->Nationality, target, TYPE_GROUND))
            continue;
        if (const int orderCode = MoveOrderTo(*division, target, true)) {
            best = {division, orderCode};
            lowest = s;
        }
    }
    return best;
}

// In 1940 the British leave France by sea once Paris has fallen.
void AI::EvacuateFrance() {
    if (!Historical || team != Teams::ALLIED || Utilities::IsPlayerControlled(Nations::BRITAIN, 0) ||
        !Before(12, 1940))
        return;
    const Location *paris = lman->GetLocation("Paris");
    Location *southampton = lman->GetLocation("Southampton");
    if (!paris || !southampton || paris->Team != Teams::AXIS)
        return;
    for (Division *division : uman->dvn) {
        if (!division || division->Nationality != Nations::BRITAIN || division->Location->RankedIndex == -1 ||
            division->Location->LandLocked)
            continue;
        const int land = division->Location->Nationality;
        if (land == Nations::GERMANY || land == Nations::FRANCE || land == Nations::VICHY_FRANCE)
            AddOrderIfPossible(division, southampton, Order::ORDER_MOVE_SEATRANSPORT);
    }
}

} // namespace quorvan
