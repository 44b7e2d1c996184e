// The attacks of this turn: where, with how much, and who takes part.

#include "Opponent/GroundPlanning.h"

#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/Nations.h"
#include "Model/Order.h"
#include "Model/QJM.h"
#include "Model/Teams.h"
#include "Model/UnitManager.h"
#include "Model/Utilities.h"
#include "Opponent/AI.h"
#include "Opponent/PlanningPass.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/VictoryCondition.h"
#include "platform/Random.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <string_view>

namespace quorvan {

namespace {

constexpr int STEPS_AHEAD = 12; // on the way to an objective
constexpr float DECLINE = 0.8f; // of a place's worth with every turn that lies between it and the objective
constexpr float OBJECTIVE = 1000;
constexpr float MANDATORY_OBJECTIVE = 3000;
constexpr float LEAST_PRIORITY = 0.2f; // of the most important attack; lesser ones only tie troops down
constexpr float LEAST_ODDS = 40;       // per cent of what the enemy seems to have, with an aggression of 100

constexpr float LEAST_MORALE = 20;
constexpr float COUNTERBLOW = 0.5f; // of the enemy next to a beach, who will strike at a landing

} // namespace

struct GroundPlanning::Offensive {
    int Place = 0; // the target's ranked index
    Location *Target = nullptr;
    float AtHand = 0;      // ground strength that must be in reach
    float Requirement = 0; // to be sent at least
    float Most = 0;        // and at most
    bool AllowSea = true;
    bool OwnLand = false;  // of the side, lost to the enemy
    bool Deserted = false; // and he has left nobody there
};

// The most important target first: it gets all that can be spared and get there.
void GroundPlanning::PlanOffensives() {
    std::vector<Location *> invasions, staging;
    pass.TurnsToTake = ForecastSieges();
    const std::vector<float> &priority = pass.TargetRating = RateTargets();
    std::vector<Offensive> offensives;
    for (const int place : ai.EnemyLocationIndex) {
        if (pass.GroundStrength[ai.team][place] > 0)
            pass.AttackPriority[place] = priority[place];
        Offensive offensive{.Place = place, .Target = ai.RankedLocation[place]};
        pass.OffensivePower[place] = -1;
        if (ai.RankedLocationValue[place] > 0 && !HasBetterWay(offensive) && IsWorthAttacking(offensive) &&
            Prepare(offensive))
            offensives.push_back(offensive);
    }
    std::ranges::stable_sort(offensives, std::greater(),
                             [&](const Offensive &o) { return priority[o.Place]; });

    int remaining = CountOffensives();
    float highest = 0;
    for (const Offensive &offensive : offensives) {
        const int place = offensive.Place;
        if (remaining <= 0 || priority[place] < LEAST_PRIORITY * highest)
            break;
        pass.OffensivePower[place] = 0;
        if (SendTroops(offensive)) {
            invasions.push_back(offensive.Target);
            pass.AttackPriority[place] = priority[place];
            ++pass.PlannedAttacks[place];
            highest = std::max(highest, priority[place]);
            --remaining;
        } else {
            Abandon(offensive);
            if (!pass.Posture.WaitsAtObjectives)
                GatherFor(offensive, staging);
        }
    }

    if (!ai.RecordNotes)
        return;
    std::string note;
    if (!invasions.empty())
        note += "Invasions of " + Utilities::LocationListString(invasions) + " are planned. ";
    if (!staging.empty())
        note += "Troops are moving to " + Utilities::LocationListString(staging) +
                " in preparation for subsequent operations.";
    ai.MakeNote(note);
}

// By ranked index: what a place is worth, and how much it helps to win the campaign, for the time it takes.
std::vector<float> GroundPlanning::RateTargets() const {
    std::vector<float> rating = WorthForVictory();
    for (size_t place = 0; place < rating.size(); ++place)
        rating[place] = (rating[place] + ai.RankedLocationValue[place]) / std::sqrt(pass.TurnsToTake[place]);
    return rating;
}

// How many turns the enemy may hold out at every place against three times his strength.
std::vector<float> GroundPlanning::ForecastSieges() const {
    constexpr float ODDS = 1 / 3.0f;
    constexpr float EXPERIENCE = 45;
    constexpr float MORALE = 60; // to be lost until they give way
    std::vector<float> turns(ai.RankedLocation.size(), 1);
    for (const int place : ai.EnemyLocationIndex) {
        const auto men = static_cast<float>(pass.GroundStrength[ai.OtherTeam][place]);
        if (men <= 0)
            continue;
        const float mobility = ai.RankedLocation[place]->GetMobilityFactor();
        const float losses = QJM::CasualtyRate(true, men, ODDS) * mobility;
        const float moraleLoss = QJM::MoraleLoss(losses, 1, Unit::MORALE_LOSS_COMBAT, EXPERIENCE, mobility);
        turns[place] += MORALE / std::max(moraleLoss, 0.01f) / static_cast<float>(ai.game->TimeIncrement);
    }
    return turns;
}

// The objectives that the side still lacks, lost land that the enemy needs to win, and the places on the
// quickest way there, less and less.
std::vector<float> GroundPlanning::WorthForVictory() const {
    std::vector<float> worth(ai.RankedLocation.size());
    const auto isHeld = [this](const Location *l) { return l->Team == ai.team; };
    const auto demand = [&](const std::vector<Location *> &objectives, float value) {
        for (const Location *l : objectives)
            if (!isHeld(l) && l->RankedIndex >= 0)
                worth[l->RankedIndex] = value;
    };
    for (const int place : ai.EnemyLocationIndex)
        if (const Location &l = *ai.RankedLocation[place];
            Nations::GetTeam(l.Nationality) == ai.team && ai.EnemyNeeds(l))
            worth[place] = OBJECTIVE;
    if (const VictoryCondition::Territory goal = ai.game->victory->TerritoryOf(ai.team); goal.Wins) {
        if (std::ranges::count_if(goal.Optional, isHeld) < goal.OptionalsRequired)
            demand(goal.Optional, OBJECTIVE);
        demand(goal.Mandatory, MANDATORY_OBJECTIVE);
    }

    for (int step = 0; step < STEPS_AHEAD; ++step)
        for (const int place : ai.EnemyLocationIndex)
            for (const Location *next : ai.RankedLocation[place]->LandRoute)
                if (!isHeld(next))
                    worth[place] =
                        std::max(worth[place], worth[next->RankedIndex] *
                                                   std::pow(DECLINE, pass.TurnsToTake[next->RankedIndex]));
    return worth;
}

// Whether the army would be stuck there for long while a far better target lies next to the same base.
bool GroundPlanning::HasBetterWay(const Offensive &o) const {
    constexpr float LONG = 8; // turns
    constexpr float FAR_BETTER = 2.5f;
    if (pass.TurnsToTake[o.Place] < LONG)
        return false;
    const auto isFarBetter = [&](const Location *l) {
        return l->Team != ai.team && Nations::InWar(l->Nationality) &&
               pass.TargetRating[l->RankedIndex] > FAR_BETTER * pass.TargetRating[o.Place];
    };
    return std::ranges::any_of(o.Target->LandRoute, [&](const Location *base) {
        return base->Team == ai.team && std::ranges::any_of(base->LandRoute, isFarBetter);
    });
}

int GroundPlanning::CountOffensives() const {
    const int planned = std::max(ai.game->IndustryScore[ai.team] / 30, 2);
    const bool half = ai.MistakeMade();
    const bool single = ai.MistakeMade();
    if (single)
        return 1;
    return half ? planned / 2 : planned;
}

bool GroundPlanning::IsWorthAttacking(Offensive &o) const {
    const Location &target = *o.Target;
    o.OwnLand = Nations::GetTeam(target.Nationality) == ai.team;
    if (!Nations::InWar(target.Nationality) || (!o.OwnLand && IsAttackTooEarly(target)) ||
        target.Size + target.StrategicValue <= 0)
        return false;
    if (4 * pass.GroundStrength[ai.OtherTeam][o.Place] < pass.GroundStrength[ai.team][o.Place])
        return false;
    return !target.LandLocked || std::ranges::any_of(target.LandRoute, [this](const Location *next) {
        return next->Team == ai.team;
    });
}

bool GroundPlanning::IsAttackTooEarly(const Location &target) const {
    if (!ai.Historical)
        return false;
    const bool allied = ai.team == Teams::ALLIED;
    switch (target.Nationality) {
    case Nations::GERMANY:
        return target.IsHomeOf(Nations::GERMANY) && AI::Before(7, 1942);
    case Nations::FRANCE:
    case Nations::BRITAIN:
        return AI::Before(5, 1940);
    case Nations::DENMARK:
    case Nations::DUTCH:
    case Nations::BELGIUM:
        return allied && AI::Before(1, 1941);
    case Nations::ROMANIA:
    case Nations::SLOVAKIA:
    case Nations::HUNGARY:
    case Nations::BULGARIA:
        return allied && AI::Before(1, 1943);
    case Nations::POLAND:
        return allied && !AI::Before(2, 1940) && AI::Before(1, 1943);
    default:
        return false;
    }
}

// Shaken troops would only fall back again. The calendar binds landings, but no march that takes back lost
// land.
bool GroundPlanning::MayAttack(const Division &d, const Location &target, bool bySea) const {
    return d.Morale > LEAST_MORALE &&
           ((!bySea && AI::IsLostLandOf(d.Nationality, target)) ||
            (!IsAttackTooEarly(target) && ai.NationCanReinforce(d.Nationality, &target, AI::TYPE_GROUND)));
}

int GroundPlanning::AttackOrderTo(const Division &d, const Location *target, bool AllowSea) const {
    return MoveOrderTo(d, target, AllowSea && MayAttack(d, *target, true));
}

// What it takes, and whether troops may come by sea. Answers false when it can't be done.
bool GroundPlanning::Prepare(Offensive &o) const {
    const Location &target = *o.Target;
    const auto enemy = static_cast<float>(pass.GroundStrength[ai.OtherTeam][o.Place]);
    const bool fromLand =
        std::ranges::any_of(target.LandRoute, [this](const Location *next) { return next->Team == ai.team; });

    float required = static_cast<float>((target.EffectiveBaseSize() + Random::Range(-10, 10)) * 1000) * 2;
    if (fromLand)
        required *= 0.12f;
    else if (ai.Historical && AI::Before(12, 1942)) {
        if (ai.team == Teams::ALLIED || AI::Before(5, 1940))
            return false;
        required /= 2;
    }
    if (enemy == 0) {
        required /= 10;
    } else {
        required = (required + enemy) * LEAST_ODDS / ai.Aggression();
        if (ai.MistakeMade())
            required /= 2;
    }
    AssignStrength(o, std::max(required, 0.0f));
    if (o.Most < 0)
        return false;

    o.AllowSea = MayLandAt(o);
    o.Deserted = o.OwnLand && enemy == 0;
    return impatient || o.Deserted || pass.SurplusStrength >= o.AtHand;
}

// Those who are there already count.
void GroundPlanning::AssignStrength(Offensive &o, float required) const {
    const Posture &posture = pass.Posture;
    const auto enemy = static_cast<float>(pass.GroundStrength[ai.OtherTeam][o.Place]);
    const auto present = static_cast<float>(pass.GroundStrength[ai.team][o.Place]);
    o.AtHand = o.Requirement = required - present;
    if (posture.OddsAtHand > 0 && o.Target->IntelLevel[ai.team] > 0 && !impatient && !ai.MistakeMade())
        o.AtHand = std::max(required, posture.OddsAtHand * enemy * 100 / ai.Aggression()) - present;
    const float most = std::min(posture.OddsSent * enemy, enemy + posture.MostBeyond);
    o.Most = std::max(most, posture.LeastSent > 0 ? posture.LeastSent : required) - present;
    o.Requirement = std::min(o.Requirement, o.Most);
}

bool GroundPlanning::MayLandAt(const Offensive &o) const {
    const Location &target = *o.Target;
    const float intel = target.IntelLevel[ai.team];
    const bool seaIsFree =
        (safeBySea[o.Place] && !(intel > 0 && pass.EnemyNavalPower[o.Place] > 0)) || ai.MistakeMade();
    if (!pass.Posture.Lands)
        return false;
    if (ai.AggressionFactor <= 300 && intel == 0 && !impatient)
        return false; // one does not land on a shore one knows nothing of
    if (ai.Historical) {
        for (const std::string_view port : {"Bremen", "Hamburg", "Wilhelmshaven", "Kiel"})
            if (target.Name == port)
                return false;
        if (target.Nationality == Nations::USSR && AI::Before(6, 1941))
            return false;
    }
    return seaIsFree;
}

bool GroundPlanning::MayJoin(const Division &d, const Offensive &o) const {
    const bool lesserPlace =
        ai.RankedLocationValue[d.Location->RankedIndex] < ai.RankedLocationValue[o.Place];
    return !d.Order && (impatient || IsToSpare(d) || (o.Deserted && lesserPlace)) &&
           MayAttack(d, *o.Target, false);
}

// The strongest and closest of those that can be spared; garrisons of lesser places walk into deserted ones.
// Answers false when they don't suffice.
bool GroundPlanning::SendTroops(const Offensive &o) {
    struct Attacker {
        quorvan::Division *Division;
        int OrderCode;
        float Score;
    };
    std::vector<Attacker> attackers;
    float atHand = 0;
    for (Division *division : pass.Divisions)
        if (MayJoin(*division, o))
            if (const int code = AttackOrderTo(*division, o.Target, o.AllowSea)) {
                const float power = pass.DivisionPower[division->Index];
                const float distance = Utilities::DistanceBetween(division->Location, o.Target);
                attackers.push_back({division, code, power - 3 * distance});
                atHand += power;
            }
    // No way leads back from a beach: who lands must be a match for those next door too.
    if (atHand < static_cast<float>(pass.GroundStrength[ai.OtherTeam][o.Place]) +
                     COUNTERBLOW * ai.ThreatTo(*o.Target, pass))
        std::erase_if(attackers, [&](const Attacker &attacker) {
            const bool lands = attacker.OrderCode == Order::ORDER_MOVE_SEATRANSPORT;
            if (lands)
                atHand -= pass.DivisionPower[attacker.Division->Index];
            return lands;
        });
    if (atHand < o.AtHand)
        return false;
    std::ranges::stable_sort(attackers, std::greater(), &Attacker::Score);

    float &sent = pass.OffensivePower[o.Place];
    for (const auto &[division, code, score] : attackers) {
        if (sent >= o.Most)
            break;
        if (!MayJoin(*division, o) || !ai.AddOrderIfPossible(division, o.Target, code).empty())
            continue;
        const float power = pass.DivisionPower[division->Index];
        ai.ExcessStrength[division->Location->RankedIndex] -= power;
        sent += power;
    }
    return sent >= o.Requirement;
}

// Those who are too far away move next to the target, for a later turn.
void GroundPlanning::GatherFor(const Offensive &o, std::vector<Location *> &staging) {
    const auto base = std::ranges::find_if(o.Target->LandRoute,
                                           [this](const Location *next) { return next->Team == ai.team; });
    if (!o.Target->LandLocked || base == o.Target->LandRoute.end())
        return;
    float gathered = 0;
    for (Division *division : pass.Divisions) {
        if (gathered >= o.Requirement)
            return;
        if (!MayJoin(*division, o) || division->Location == *base ||
            AttackOrderTo(*division, o.Target, o.AllowSea))
            continue;
        if (const int code = RedeploymentTo(*division, *base)) {
            gathered += pass.DivisionPower[division->Index];
            staging.push_back(*base);
            Redeploy(*division, *base, code, pass.DivisionPower[division->Index]);
        }
    }
}

// Paratroopers stay at home too: alone they would be lost.
void GroundPlanning::Abandon(const Offensive &o) {
    for (const Division *division : pass.Divisions)
        if (division->Order && division->Order->Location == o.Target) {
            ai.ExcessStrength[division->Location->RankedIndex] += pass.DivisionPower[division->Index];
            ai.game->DeleteOrder(division->Order);
        }
    pass.OffensivePower[o.Place] = -1;
}

} // namespace quorvan
