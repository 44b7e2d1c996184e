#pragma once

#include "Combat/GroundLosses.h"
#include "Combat/UnitsByLocation.h"
#include "Model/Division.h"
#include "Model/TaskForce.h"
#include "TurnEngine/GameLogic.h"

#include <initializer_list>
#include <string>
#include <vector>

namespace quorvan {

// What happens at sea in one turn: fleets sail and fight, bombard coasts, raid convoys and attack troops that
// embark, land or are at sea. On the way every ordered move of the turn is carried out, on land too.
class SeaPass {
public:
    explicit SeaPass(GameLogic &game) : game(game) {}

    void Run();

private:
    // Merchant ships that one warship sank in a raid.
    struct Prey {
        int Ships = 0;
        int Tonnage = 0;

        void Add(int tonnage) {
            ++Ships;
            Tonnage += tonnage;
        }
    };

    // SeaPass.cpp
    void MoveTaskForces();
    void GatherIntelligence();
    void FightBattles();

    // RaidsAndBombardment.cpp
    void BombardCoasts();
    void Bombard(TaskForce &taskForce);
    void StrikeTroops(const TaskForce &taskForce, Division &division, const GroundLosses &drawn,
                      const std::string &deed);
    void RaidConvoys();
    void RaidConvoys(TaskForce &taskForce);
    void ReportRaid(TaskForce &taskForce, const std::vector<Prey> &prey, const Prey &total, int industryLoss);
    void AttackDepartingTroops();
    void AttackDeparture(TaskForce &taskForce, Division &division);
    void AttackTroopsAtSea();

    // Movement.cpp
    void MoveUnits();
    void ReportMarch(const Division &division);
    void Land(Division &division);
    void AttackLanding(TaskForce &taskForce, Division &division);
    static const std::string &ArrivalText(const Division &division);

    AAR &Report(const TaskForce &taskForce) const { return game.ReportOf(taskForce.Location); }
    void Record(TaskForce &taskForce, bool attack, bool bombard = false, bool merchantAttack = false) const;
    // Joins interface texts with blanks: "Axis fleet bombards Allied forces".
    void Headline(const TaskForce &taskForce, std::initializer_list<int> texts) const;
    std::vector<Division *> EnemiesAt(const TaskForce &taskForce) const;

    GameLogic &game;
    // By slot: task forces that left a battle. They do nothing more this turn but attack troops at sea.
    std::vector<bool> withdrawn;
    UnitsByLocation<TaskForce> taskForcesAt;
    UnitsByLocation<Division> divisionsAt;
    // By slot: what bombardment and attacks at sea may still take from a division this turn.
    std::vector<GroundLosses> lossLimits;
    std::vector<GroundLosses> lossesToShips; // and what they have taken
};

} // namespace quorvan
