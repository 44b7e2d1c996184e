/*
 * Plays the naval part of a turn in a fixed order on shared lists. Task forces move first, and
 * only then are they sorted by location, so intelligence, battles and the later steps see them
 * where they arrived. Battles come before bombardment and raids and fill the list of those that
 * withdrew. The small helpers at the end write to the report of the place where a task force is at
 * that moment.
 */
#include "Combat/SeaPass.h"

#include "Combat/NavalBattle.h"
#include "LocalisationManager.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Squadron.h"
#include "Model/UnitManager.h"

#include <array>

namespace quorvan {

void GameLogic::ResolveSea() {
    SeaPass(*this).Run();
}

void SeaPass::Run() {
    // Cleared for each run and sized by slot.
    withdrawn.assign(game.uman->tf.size(), false);
    MoveTaskForces();
    GatherIntelligence();
    FightBattles();
    BombardCoasts();
    RaidConvoys();
    AttackDepartingTroops();
    MoveUnits();
    AttackTroopsAtSea();
}

void SeaPass::MoveTaskForces() {
    std::vector<bool> moved(game.uman->tf.size());
    for (TaskForce *taskForce : game.uman->tf) {
        if (!taskForce || !taskForce->Order)
            continue;
        const int code = taskForce->Order->Type;
        if (code != Order::ORDER_MOVE_SEA && code != Order::ORDER_BOMBARD &&
            code != Order::ORDER_CONVOYATTACK)
            continue;
        Location *destination = taskForce->Order->Location;
        // Written before Location changes, because Report() goes by it: the departure belongs to
        // the old place, the arrival below to the new one.
        Report(*taskForce)
            .AddLogLine(taskForce->Name + " leaves " + taskForce->Location->Name, AAR::CATEGORY_NAVALCOMBAT);
        taskForce->Location = destination;
        moved[taskForce->Index] = true;

        std::string line = taskForce->Name + " moves to " + destination->Name;
        if (code == Order::ORDER_BOMBARD)
            line += " to perform naval bombardment";
        if (code == Order::ORDER_CONVOYATTACK)
            line += " to attack merchant shipping";
        Report(*taskForce).AddLogLine(line, AAR::CATEGORY_NAVALCOMBAT);
    }
    for (Squadron *squadron : game.uman->sqn) // the carriers' own go with them
        if (squadron && squadron->Carrier && game.IsInPlay(squadron->Carrier->TaskForce) &&
            moved[squadron->Carrier->TaskForce->Index])
            squadron->Location = squadron->Carrier->TaskForce->Location;
    // Built after the last move; sorted earlier, it would list fleets at the places they left.
    taskForcesAt = {game.uman->tf, game.lman->location.size()};
}

void SeaPass::GatherIntelligence() {
    for (const TaskForce *taskForce : game.uman->tf) {
        if (!taskForce)
            continue;
        // Adds up per task force: one with two submarines brings its team 2 + 5 + 5 = 12.
        float &intelligence = taskForce->Location->IntelLevel[taskForce->Team];
        intelligence += 2;
        for (const Ship *ship : taskForce->Ships)
            if (ship->Type->Submarine)
                intelligence += 5;
    }
}

void SeaPass::FightBattles() {
    for (Location *location : game.lman->location) {
        const auto present = taskForcesAt.At(*location);
        // Indexed by team, 0 or 1. Both need ships, so a task force without any starts no battle.
        std::array<int, 2> ships{};
        for (const TaskForce *taskForce : present)
            ships[taskForce->Team] += taskForce->TotalShipCount();
        if (ships[0] > 0 && ships[1] > 0)
            NavalBattle(game, *location, present, withdrawn).Fight();
    }
}

void SeaPass::Record(TaskForce &taskForce, bool attack, bool bombard, bool merchantAttack) const {
    Report(taskForce).AddInvolvedTaskForce(&taskForce, taskForce.Index, attack, bombard, merchantAttack);
}

void SeaPass::Headline(const TaskForce &taskForce, std::initializer_list<int> texts) const {
    std::string line;
    for (const int text : texts)
        line += (line.empty() ? "" : " ") + LocalisationManager::GetString(text);
    Report(taskForce).HistoryString.push_back(line);
}

std::vector<Division *> SeaPass::EnemiesAt(const TaskForce &taskForce) const {
    std::vector<Division *> enemies;
    for (Division *division : divisionsAt.At(*taskForce.Location))
        if (division->Team != taskForce.Team)
            enemies.push_back(division);
    return enemies;
}

} // namespace quorvan
