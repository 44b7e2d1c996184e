#pragma once

#include <cstddef>

namespace quorvan {

class AI;
class Location;
class PlanningPass;
class TaskForce;

// The orders that a computer opponent gives its task forces at the end of one planning pass. The steps come
// one after the other; a task force that has an order is left alone by the later ones. Places are ranked
// indices.
class NavalPlanning {
public:
    NavalPlanning(AI &ai, PlanningPass &pass) : ai(ai), pass(pass) {}
    void GiveOrders();

private:
    void SendNeutralsHome();
    void SendWeakCarriersToPort();
    void SupportTroopsAgainstShips();
    void CoverWeakPlaces();
    void BombardContestedPlaces();
    void RaidOffensiveTargets();
    void MeetShipsAtHome();
    void HuntConvoys();
    void WithdrawFromEnemyTroops();
    void BombardEnemyTroops();
    void MoveToTroopsOfValue();
    void HuntConvoyHere();

    template <class Act>
    void ForIdle(Act act) const;
    template <class Act>
    void ForIdleAtWar(Act act) const;
    // The idle task force that its place can spare for the destination at the least cost.
    template <class Cost>
    TaskForce *FindSpare(const Location &destination, Cost cost) const;
    // The first of some random places that passes the test; nothing if none does.
    template <class Test>
    Location *Draw(int draws, Location *(AI::*pick)() const, Test test) const;

    bool Order(TaskForce &taskForce, Location *target, int type); // whether there was a target, and it stands
    static int PlaceOf(const TaskForce &taskForce);
    int EnemyTroopsAt(const TaskForce &taskForce) const;
    bool CanSail(const TaskForce &taskForce, const Location &target) const; // by distance, seas and history

    Location *FindWayHome(const TaskForce &taskForce) const;
    Location *FindLargestPort() const;
    bool DeservesBombardment(std::size_t place) const;
    TaskForce *FindBombarder(std::size_t place) const;
    void GatherAroundCarriers(const TaskForce &carriers, Location &target);
    void HuntConvoys(TaskForce &submarines);

    AI &ai;
    PlanningPass &pass;
};

} // namespace quorvan
