// The attacks of this turn: where, with how much, and who takes part.

#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/Nations.h"
#include "Model/Order.h"
#include "Model/Utilities.h"
#include "Opponent/AI.h"
#include "Opponent/PlanningPass.h"
#include "TurnEngine/GameLogic.h"
#include "platform/Random.h"
#include "platform/Text.h"

#include <algorithm>

namespace quorvan {

struct AI::Offensive {
    int Place = 0; // the target's ranked index
    Location *Target = nullptr;
    Location *Staging = nullptr; // where troops gather for a target without a coast
    float Requirement = 0;       // ground strength to be sent
    bool AllowSea = true;
};

void AI::PlanOffensives(PlanningPass &pass) {
    std::vector<Location *> invasions, staging;
    int remaining = CountOffensives();
    for (const int place : EnemyLocationIndex)
        // A target to which no one was sent is taken again, and counts again.
        while (remaining > 0 && RankedLocationValue[place] > 0 && pass.OffensivePower[place] == 0) {
            Offensive offensive{.Place = place, .Target = RankedLocation[place]};
            if (!IsWorthAttacking(offensive, pass) || !Prepare(offensive, pass)) {
                pass.OffensivePower[place] = -1;
            } else if (SendTroops(offensive, pass, invasions, staging)) {
                ++pass.PlannedAttacks[place];
                --remaining;
            } else {
                Abandon(offensive, pass);
                std::erase(invasions, offensive.Target);
            }
        }

    if (!RecordNotes)
        return;
    std::string note;
    if (!invasions.empty())
        note += "Invasions of " + Utilities::LocationListString(invasions) + " are planned. ";
    if (!staging.empty())
        note += "Troops are moving to " + Utilities::LocationListString(staging) +
                " in preparation for subsequent operations.";
    MakeNote(note);
}

int AI::CountOffensives() const {
    const int planned = std::max(game->IndustryScore[team] / 30, 2);
    const bool half = MistakeMade();
    const bool single = MistakeMade();
    if (single)
        return 1;
    return half ? planned / 2 : planned;
}

bool AI::IsWorthAttacking(Offensive &o, const PlanningPass &pass) const {
    const Location &target = *o.Target;
    if (!Nations::InWar(target.Nationality) || IsAttackTooEarly(target) ||
        target.Size + target.StrategicValue <= 0)
        return false;
    if (4 * pass.GroundStrength[OtherTeam][o.Place] < pass.GroundStrength[team][o.Place])
        return false;
    if (!target.LandLocked)
        return true;
    const auto own =
        std::ranges::find_if(target.LandRoute, [this](const Location *next) { return next->Team == team; });
    if (own == target.LandRoute.end())
        return false;
    o.Staging = *own;
    return true;
}

bool AI::IsAttackTooEarly(const Location &target) const {
    if (!Historical)
        return false;
    const bool allied = team == Teams::ALLIED;
    switch (target.Nationality) {
    case Nations::GERMANY:
        return target.HomeTerritory && Before(7, 1942);
    case Nations::FRANCE:
    case Nations::BRITAIN:
        return Before(5, 1940);
    case Nations::DENMARK:
    case Nations::DUTCH:
    case Nations::BELGIUM:
        return allied && Before(1, 1941);
    case Nations::ROMANIA:
    case Nations::SLOVAKIA:
    case Nations::HUNGARY:
    case Nations::BULGARIA:
        return allied && Before(1, 1943);
    case Nations::POLAND:
        return allied && !Before(2, 1940) && Before(1, 1943);
    default:
        return false;
    }
}

// What it takes, and whether troops may come by sea. Answers false when it can't be done.
bool AI::Prepare(Offensive &o, const PlanningPass &pass) const {
    const Location &target = *o.Target;
    const int enemy = pass.GroundStrength[OtherTeam][o.Place];
    const float intel = target.IntelLevel[team];
    const bool fromLand =
        std::ranges::any_of(target.LandRoute, [this](const Location *next) { return next->Team == team; });

    float required = static_cast<float>((target.EffectiveBaseSize() + Random::Range(-10, 10)) * 1000) * 2;
    if (fromLand)
        required *= 0.12f;
    else if (Historical && Before(12, 1942)) {
        if (team == Teams::ALLIED || Before(5, 1940))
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
        required *= 150 / Aggression();
        if (MistakeMade())
            required /= 2;
    }
    o.Requirement = std::max(required, 0.0f) - static_cast<float>(pass.GroundStrength[team][o.Place]);
    if (o.Requirement < 0)
        return false;

    o.AllowSea = MayLandAt(target, intel, pass.EnemyNavalPower[o.Place]);
    return pass.SurplusStrength >= o.Requirement;
}

bool AI::MayLandAt(const Location &target, float intel, float enemyShips) const {
    const bool seaIsFree = !(intel > 0 && enemyShips > 0) || MistakeMade();
    if (AggressionFactor <= 300 && intel == 0)
        return false; // nobody lands on a shore he knows nothing of
    if (Historical) {
        for (const std::string_view port : {"Bremen", "Hamburg", "Wilhelmshaven", "Kiel"})
            if (target.Name == port)
                return false;
        if (target.Nationality == Nations::USSR && Before(6, 1941))
            return false;
    }
    return seaIsFree;
}

// One division a round, until they suffice. Answers false when a round finds none.
bool AI::SendTroops(const Offensive &o, PlanningPass &pass, std::vector<Location *> &invasions,
                    std::vector<Location *> &staging) {
    float &sent = pass.OffensivePower[o.Place];
    for (int round = 0; round < 5 && sent < o.Requirement; ++round) {
        const Attacker attacker = ChooseAttacker(o, pass);
        Division *division = attacker.Move.Division;
        if (!division)
            return false;
        const float power = pass.DivisionPower[division->Index];
        ExcessStrength[division->Location->RankedIndex] -= power; // even if the order is refused
        if (attacker.ToStaging) {
            staging.push_back(o.Staging);
        } else {
            invasions.push_back(o.Target);
            sent += power;
        }
        AddOrderIfPossible(division, attacker.ToStaging ? o.Staging : o.Target, attacker.Move.OrderCode);
    }
    return true;
}

// The strongest and closest. While only the way to the staging place is open, the last one found goes.
AI::Attacker AI::ChooseAttacker(const Offensive &o, const PlanningPass &pass) const {
    Attacker choice;
    float best = -9'999'999;
    for (Division *division : pass.Divisions) {
        if (division->Order || division->Morale <= 20 || !IsToSpare(*division, pass))
            continue;
        const float score = pass.DivisionPower[division->Index] - o.Requirement -
                            3 * Utilities::DistanceBetween(division->Location, o.Target);
        if (!choice.ToStaging && score <= best)
            continue;
        const int nation = division->Nationality;
        const auto mayStage = [&] { return o.Staging && NationCanReinforce(nation, o.Staging, TYPE_GROUND); };
        if (!NationCanReinforce(nation, o.Target, TYPE_GROUND) || (choice.ToStaging && !mayStage()))
            continue;
        if (const int direct = MoveOrderTo(*division, o.Target, o.AllowSea)) {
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

void AI::Abandon(const Offensive &o, PlanningPass &pass) {
    for (const Division *division : pass.Divisions)
        if (division->Order && division->Order->Location == o.Target) {
            ExcessStrength[division->Location->RankedIndex] += pass.DivisionPower[division->Index];
            game->DeleteOrder(division->Order);
        }
    pass.OffensivePower[o.Place] = -1;
}

} // namespace quorvan
