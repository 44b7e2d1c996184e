#pragma once

#include <cstddef>
#include <vector>

namespace quorvan {

class AI;
class Division;
class Location;
class PlanningPass;

// The orders that a computer opponent gives its divisions in one planning pass, step by step; a division that
// has an order is left alone by the later ones. Places are ranked indices.
// A side that only has to hold out keeps its places manned and attacks only where it is clearly stronger.
class GroundPlanning {
public:
    GroundPlanning(AI &ai, PlanningPass &pass) : ai(ai), pass(pass) {}
    void GiveOrders();

private:
    struct DivisionMove {
        quorvan::Division *Division = nullptr; // nothing when none was found
        int OrderCode = 0;
    };
    struct Offensive;

    // GroundPlanning.cpp
    bool IsAttacking() const;
    bool IsStronger() const;
    void PlanParadrops();
    void AnnounceParadrops();
    bool MayDropOn(const Location &target, int nation) const;
    void ReinforceWeakPlaces();
    DivisionMove SpareDivisionFor(std::size_t place) const;
    DivisionMove DivisionFromLesserPlaceFor(std::size_t place) const;
    template <class Score>
    DivisionMove BestDivisionFor(std::size_t place, Score score) const;
    void EvacuateFrance();
    bool IsToSpare(const Division &d) const;
    bool LeavesGarrison(const Division &d) const;
    std::vector<bool> FindSafeCoasts() const;
    int MoveOrderTo(const Division &d, const Location *l, bool AllowSea) const;

    // Offensives.cpp
    void PlanOffensives();
    bool HasBetterWay(const Offensive &o) const;
    int CountOffensives() const;
    bool IsWorthAttacking(Offensive &o) const;
    bool IsAttackTooEarly(const Location &target) const;
    bool MayAttack(const Division &d, const Location &target, bool bySea) const;
    int AttackOrderTo(const Division &d, const Location *target, bool AllowSea) const;
    bool Prepare(Offensive &o) const;
    void AssignStrength(Offensive &o, float required) const;
    bool MayLandAt(const Offensive &o) const;
    std::vector<float> RateTargets() const;
    std::vector<float> ForecastSieges() const;
    std::vector<float> WorthForVictory() const;
    bool MayJoin(const Division &d, const Offensive &o) const;
    bool SendTroops(const Offensive &o);
    void GatherFor(const Offensive &o, std::vector<Location *> &staging);
    void Abandon(const Offensive &o);

    // Retreats.cpp
    bool IsLostSiege(const Location &l) const;
    bool IsLostBattle(const Location &l) const;
    void RetreatShakenDivisions();
    void FollowUpOffensives();
    void GatherAtObjectives();
    int ObjectiveFor(const Division &d, const std::vector<float> &strength) const;
    Location *StepTowards(const Division &d, const Location &goal) const;
    void RedistributeDivisions();
    void DriftToFront();
    int RedeploymentTo(const Division &d, const Location *l) const;
    std::vector<float> RateStagingPlaces() const;
    float ValueOfMove(int from, int to) const;
    bool IsAimlessSea(const Location &l, int nation) const;
    void Redeploy(Division &d, Location *to, int OrderCode, float strength);

    AI &ai;
    PlanningPass &pass;
    std::vector<bool> safeBySea; // by ranked index
    bool impatient = false;      // garrisons attack too, also shores of which nothing is known
};

} // namespace quorvan
