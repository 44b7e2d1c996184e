#pragma once

#include <cstddef>
#include <vector>

namespace quorvan {

class AI;
class Location;
class PlanningPass;
class Squadron;

// The orders that a computer opponent gives its squadrons in one planning pass, step by step; a squadron that
// has an order is left alone by the later ones. Places are ranked indices.
class AirPlanning {
public:
    AirPlanning(AI &ai, PlanningPass &pass);
    void GiveOrders();

private:
    void AwaitAssaults();
    void DefendBases();
    bool IsMostlyBombed() const;
    void CoverArmies();
    std::vector<float> PriorityOfStrikes() const;
    void SupportBattles();
    void SupportOffensives();
    void StrikeShipsFromCarriers();
    void Reconnoitre();
    void StrikeGround();
    void StrikeShips();
    void MoveToBetterBases();
    void BombIndustry();
    void EscortAttacks();

    void PatrolAtHome(Squadron &squadron, int home);
    void FillGapInDefence(Squadron &squadron, int home);
    void TryBetterBase(Squadron &squadron, int home);
    void MoveToBetterBase(Squadron &squadron, int home);

    template <class Act>
    void ForIdleSquadrons(Act act) const;
    template <class Test>
    int FindTarget(Test test) const; // the most valuable hostile place that passes; -1 for none
    template <class Test>
    std::vector<int> SendToBest(const std::vector<float> &priority, float decline, int type, Test isFit);
    bool Order(Squadron &squadron, int place, int type);
    bool IsHeld(const Location &place) const;
    bool HasGroundTargets(int place, const Location &l) const;
    bool IsSafe(const Location &base) const;
    int HomeOf(const Squadron &squadron) const;
    int RandomBase() const;
    bool MayBeStationed(const Squadron &squadron, const Location &base) const;
    int IndustryTarget() const;
    int StrikeOrder(const Squadron &squadron) const;
    int ShipStrikeOrder(const Squadron &squadron) const;

    AI &ai;
    PlanningPass &pass;
    std::vector<int> hostilePlaces; // seas too
    bool mostlyBombed = false;
};

} // namespace quorvan
