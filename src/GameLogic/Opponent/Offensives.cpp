// The attacks of this turn: where, with how much, and who takes part.

#include "Opponent/GroundPlanning.h"

#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/Nations.h"
#include "Model/Order.h"
#include "Model/Utilities.h"
#include "Opponent/AI.h"
#include "Opponent/PlanningPass.h"
#include "TurnEngine/GameLogic.h"
#include "platform/Random.h"

#include <algorithm>
#include <string_view>

namespace quorvan {

struct GroundPlanning::Offensive {
    int Place = 0; // the target's ranked index
    Location *Target = nullptr;
    Location *Staging = nullptr; // where troops gather for a target without a coast
    float Requirement = 0;       // ground strength to be sent
    bool AllowSea = true;
    bool OwnLand = false;  // of the side, lost to the enemy
    bool Deserted = false; // and he has left nobody there
};

void GroundPlanning::PlanOffensives() {
    std::vector<Location *> invasions, staging;
    int remaining = CountOffensives();
    for (const int place : ai.EnemyLocationIndex)
        // A target to which no one was sent is taken again, and counts again.
        while (remaining > 0 && ai.RankedLocationValue[place] > 0 && pass.OffensivePower[place] == 0) {
            Offensive offensive{.Place = place, .Target = ai.RankedLocation[place]};
            if (!IsWorthAttacking(offensive) || !Prepare(offensive)) {
                pass.OffensivePower[place] = -1;
            } else if (SendTroops(offensive, invasions, staging)) {
                ++pass.PlannedAttacks[place];
                --remaining;
            } else {
                Abandon(offensive);
                std::erase(invasions, offensive.Target);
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
    if (!target.LandLocked)
        return true;
    const auto own = std::ranges::find_if(target.LandRoute,
                                          [this](const Location *next) { return next->Team == ai.team; });
    if (own == target.LandRoute.end())
        return false;
    o.Staging = *own;
    return true;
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

// The calendar binds landings, but no march that takes back lost land.
bool GroundPlanning::MayAttack(const Division &d, const Location &target, bool bySea) const {
    return (!bySea && AI::IsLostLandOf(d.Nationality, target)) ||
           (!IsAttackTooEarly(target) && ai.NationCanReinforce(d.Nationality, &target, AI::TYPE_GROUND));
}

int GroundPlanning::AttackOrderTo(const Division &d, const Location *target, bool AllowSea) const {
    return MoveOrderTo(d, target, AllowSea && MayAttack(d, *target, true));
}

// What it takes, and whether troops may come by sea. Answers false when it can't be done.
bool GroundPlanning::Prepare(Offensive &o) const {
    const Location &target = *o.Target;
    const int enemy = pass.GroundStrength[ai.OtherTeam][o.Place];
    const float intel = target.IntelLevel[ai.team];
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
        if (intel > 40)
            required += static_cast<float>(enemy);
        else if (intel > 0)
            required += static_cast<float>(enemy / 2 + 6000);
        else
            required += 14000;
        required *= 150 / ai.Aggression();
        if (ai.MistakeMade())
            required /= 2;
    }
    o.Requirement = std::max(required, 0.0f) - static_cast<float>(pass.GroundStrength[ai.team][o.Place]);
    if (o.Requirement < 0)
        return false;

    o.AllowSea = MayLandAt(target, intel, pass.EnemyNavalPower[o.Place]);
    o.Deserted = o.OwnLand && enemy == 0;
    return impatient || o.Deserted || pass.SurplusStrength >= o.Requirement;
}

bool GroundPlanning::MayLandAt(const Location &target, float intel, float enemyShips) const {
    const bool seaIsFree = !(intel > 0 && enemyShips > 0) || ai.MistakeMade();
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

// One division a round, until they suffice. Answers false when a round finds none.
bool GroundPlanning::SendTroops(const Offensive &o, std::vector<Location *> &invasions,
                                std::vector<Location *> &staging) {
    float &sent = pass.OffensivePower[o.Place];
    for (int round = 0; round < 5 && sent < o.Requirement; ++round) {
        const Attacker attacker = ChooseAttacker(o);
        Division *division = attacker.Move.Division;
        if (!division)
            return false;
        const float power = pass.DivisionPower[division->Index];
        ai.ExcessStrength[division->Location->RankedIndex] -= power; // even if the order is refused
        if (attacker.ToStaging) {
            staging.push_back(o.Staging);
        } else {
            invasions.push_back(o.Target);
            sent += power;
        }
        ai.AddOrderIfPossible(division, attacker.ToStaging ? o.Staging : o.Target, attacker.Move.OrderCode);
    }
    return true;
}

// The strongest and closest of those that can be spared; garrisons of lesser places walk into deserted ones.
// While only the way to the staging place is open, the last one found goes.
GroundPlanning::Attacker GroundPlanning::ChooseAttacker(const Offensive &o) const {
    Attacker choice;
    float best = -9'999'999;
    for (Division *division : pass.Divisions) {
        const bool lesserPlace =
            ai.RankedLocationValue[division->Location->RankedIndex] < ai.RankedLocationValue[o.Place];
        if (division->Order || division->Morale <= 20 ||
            !(impatient || IsToSpare(*division) || (o.Deserted && lesserPlace)))
            continue;
        const float score = pass.DivisionPower[division->Index] - o.Requirement -
                            3 * Utilities::DistanceBetween(division->Location, o.Target);
        if (!choice.ToStaging && score <= best)
            continue;
        const auto mayStage = [&] {
            return o.Staging && ai.NationCanReinforce(division->Nationality, o.Staging, AI::TYPE_GROUND);
        };
        if (!MayAttack(*division, *o.Target, false) || (choice.ToStaging && !mayStage()))
            continue;
        if (const int direct = AttackOrderTo(*division, o.Target, o.AllowSea)) {
            choice = {{division, direct}, false};
            best = score;
        } else if (mayStage() && division->Location != o.Staging) {
            if (const int toStaging = MoveOrderTo(*division, o.Staging, true)) {
                choice = {{division, toStaging}, true};
                best = score;
            }
        }
    }
    return choice;
}

void GroundPlanning::Abandon(const Offensive &o) {
    for (const Division *division : pass.Divisions)
        if (division->Order && division->Order->Location == o.Target) {
            ai.ExcessStrength[division->Location->RankedIndex] += pass.DivisionPower[division->Index];
            ai.game->DeleteOrder(division->Order);
        }
    pass.OffensivePower[o.Place] = -1;
}

} // namespace quorvan
