#pragma once

#include "TurnEngine/GameLogic.h"

#include <array>
#include <vector>

namespace quorvan {

// What a turn brings after the fighting: repairs, refits, newcomers, partisans and newer aircraft. Made
// afresh for every end of turn; Run is the list of its steps.
class Upkeep {
public:
    explicit Upkeep(GameLogic &game);
    void Run();

private:
    void CountMenAndRepairLocations();
    void RefitDivisions();
    void DeliverGroups();
    void RaiseRandomUnits();
    void RaisePartisans();
    void RefitSquadrons();
    void RepairShips();
    void UpgradeSquadrons();

    void DeliverDivision(Division *division, bool invasionForce);
    void DeliverSquadron(Squadron *squadron);
    Location *FindOtherBase(const Squadron *squadron) const;
    void DeliverTaskForce(TaskForce *taskForce);
    void PostArrivalNews(const Unit *unit);
    // In the log of the battle there. Two players read it together: then it says nothing of the kind.
    void LogOwnAffair(const Location *place, const std::string &line);

    void RaiseDivision(Location *location);
    void RaiseSquadron(Location *location);
    void RaiseTaskForces();

    void RaiseSandboxPartisans();
    void RaiseYugoslavPartisans();
    void ReportPartisans(const Division *partisans);

    void RepairShip(Ship *ship, const Location *port);
    void FillHangar(Ship *ship);
    void Upgrade(Squadron *squadron);

    bool IsOnOwnGround(const Unit *unit) const;
    int &PointsOf(int team) { return game.SavedIndustryPoints[static_cast<size_t>(team)]; }

    GameLogic &game;
    std::array<int, 2> industry{};       // what each side's industry made this turn, less the damage
    std::array<std::vector<int>, 2> men; // by team and location, before anybody arrives
    std::vector<int> squadronsAboard;    // by Ship::Index
};

} // namespace quorvan
