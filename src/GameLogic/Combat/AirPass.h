#pragma once

#include "Combat/GroundLosses.h"
#include "Combat/UnitsByLocation.h"
#include "Model/Division.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/Teams.h"
#include "TurnEngine/GameLogic.h"

#include <string>
#include <vector>

namespace quorvan {

// The air fighting of one turn: squadrons fly to their targets, patrols fight each other, missions are
// intercepted and flown, paratroopers jump, troops on the move are attacked, and the survivors return home.
// Each phase runs over all units before the next begins.
//
// Aircraft shot down stay in Squadron::Strength until the squadron is home again; until then they are
// pending. Aircraft destroyed on the ground leave the squadron at once.
class AirPass {
public:
    explicit AirPass(GameLogic &game) : game(game) {}

    void Run();

private:
    // AirPass.cpp
    void SendOutSquadrons();
    void FightPatrolBattles();
    void Patrol(Squadron &patrol);
    void InterceptMissions();
    bool InterceptMission(Squadron &raider, int orderCode);
    void ReturnHome();

    // AirMissions.cpp
    void FlyMissions();
    void FlyMission(Squadron &squadron);
    void Reconnoitre(Squadron &squadron);
    void BombIndustry(Squadron &squadron);
    void StrikeGroundTargets(Squadron &squadron);
    float StrikeTroops(Squadron &squadron);
    int FlakLosses(const Squadron &squadron, const Division &target) const;
    float StrikePower(const Squadron &squadron) const;
    GroundLosses LossesFromStrike(float power, float armourPower, int targets) const;
    void BombAirfields(Squadron &squadron);
    void DropNuclearBomb(Squadron &squadron);
    // The enemy's squadrons that bombs on the airfields can hit: they are there, or are based there.
    std::vector<Squadron *> SquadronsOnAirfields(const Squadron &raider) const;

    // AirAttacksOnShipping.cpp
    void FlyKamikazeRaid(Squadron &squadron);
    TaskForce *FindKamikazeTarget(const Squadron &squadron);
    void StrikeShips(Squadron &squadron);
    bool IsDetected(const Squadron &squadron, const TaskForce &target) const;
    bool Escapes(const Squadron &squadron, const TaskForce &target, bool detected) const;
    void AttackTaskForce(Squadron &squadron, TaskForce &target);
    bool AttackShip(Squadron &squadron, TaskForce &target, Ship &ship);
    void AttackConvoys(Squadron &squadron);
    static int FlakHits(const Squadron &squadron, const TaskForce &target, float shotsPerGun);
    void ReportFailedSearch(const Squadron &squadron) const;

    // AirAttacksOnTroops.cpp
    void InterceptParadrops();
    void LandParatroopers();
    void LandParatroopers(Division &division, const Location &zone);
    void AttackMovingTroops();
    GroundLosses AttackOnTheWay(Squadron &squadron, Division &division, const Location &target);

    static bool IsFighter(const Squadron &squadron);
    static bool IsOnPatrol(const Squadron &squadron);
    static std::string WithType(const Squadron &squadron); // "7th Squadron (Hurricane Mk. I)"

    int &Pending(const Squadron &squadron) { return pendingLosses[squadron.Index]; }
    int Pending(const Squadron &squadron) const { return pendingLosses[squadron.Index]; }
    int AircraftLeft(const Squadron &squadron) const { return squadron.Strength - Pending(squadron); }
    // A squadron that lost more than three quarters of its aircraft counts as lost, whatever else it did.
    int Fate(const Squadron &squadron, int otherwise) const;
    void Record(Squadron &squadron, int role, int fate, bool merchantAttack = false) const;
    void Log(const Location &location, const std::string &line, int category) const;
    void Headline(const Location &location, std::string line) const;

    GameLogic &game;
    // By slot: where the squadron stood when the pass began, and the aircraft it has lost since.
    std::vector<Location *> homeBase;
    std::vector<int> pendingLosses;
    // By slot: what air strikes may still take from a division this turn.
    std::vector<GroundLosses> lossLimits;

    UnitsByLocation<Squadron> squadronsOver;
    UnitsByLocation<Squadron> squadronsBasedAt;
    UnitsByLocation<Division> divisionsAt;
    UnitsByLocation<TaskForce> taskForcesAt;
};

} // namespace quorvan
