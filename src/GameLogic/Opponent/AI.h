#pragma once

#include "Model/Teams.h"
#include "scene/Component.h"

#include <string>
#include <vector>

namespace quorvan {

class GameLogic;
class GameScreen;
class Location;
class LocationManager;
class PlanningPass;
struct Posture;
class Unit;
class UnitManager;

// A computer opponent: plans the orders of one side at the start of a turn. The scene has two: one plays
// against the player, the other plays those nations of his own side that he does not command.
//
// Every pass first rates all places for its side and ranks them. A location's place in that ranking, its
// ranked index, is what the lists and most tables here are about: 0 is the most valuable place.
class AI : public Component {
public:
    // Kinds of unit, for NationCanReinforce.
    static constexpr int TYPE_GROUND = 1;
    static constexpr int TYPE_AIR = 2;
    static constexpr int TYPE_SEA = 3;

    static constexpr int EASY = 0;
    static constexpr int MEDIUM = 1;
    static constexpr int HARD = 2;

    GameScreen *ui = nullptr;
    UnitManager *uman = nullptr;
    LocationManager *lman = nullptr;
    GameLogic *game = nullptr;
    int team = Teams::AXIS; // the side it commands
    int OtherTeam = Teams::ALLIED;

    // By Location::LocationManagerIndex.
    std::vector<float> LocationValue;
    std::vector<int> DistanceFromFrontline; // steps over land; 0 at what the side doesn't hold

    // By ranked index.
    std::vector<bool> InNavalRange; // own land from which ships reach a hostile coast
    int HostileBaseCount = 0;       // land that the side doesn't hold
    std::vector<Location *> RankedLocation;
    std::vector<float> RankedLocationValue;

    // Ranked indices by kind of place, the most valuable first.
    std::vector<int> FriendlyLocationIndex;
    std::vector<int> FriendlyOrOceanLocationIndex;
    std::vector<int> EnemyLocationIndex;
    std::vector<int> EnemyOrOceanLocationIndex;
    std::vector<int> OceanLocationIndex;

    // What the side has at its places beyond their needs, by ranked index. Negative where it lacks some.
    std::vector<float> ExcessStrength;
    std::vector<float> ExcessAA;
    std::vector<float> ExcessNavalPower;

    float AggressionFactor = 1;
    float ScenarioAggression = 100;
    float AntiBorderGore = 1; // how much it likes to take places that its own land surrounds
    int Difficulty = HARD;
    float MistakeChance = 0; // per cent
    bool RecordNotes = false;
    std::string notes;      // the commander's thoughts during the last pass
    bool Historical = true; // keeps to the calendar of the historical war

    void OnStart() override;
    void Describe(Fields &fields) override;

    void SetDifficulty(int d);
    void MakeNote(const std::string &s);
    bool MistakeMade() const;              // draws whether the planner overlooks what it is looking at
    float Aggression() const;              // of this campaign and this planner
    static float SoundAggression(float a); // what a file says, fit to divide by
    const Posture &ChoosePosture() const;
    bool EnemyNeeds(const Location &l) const;                          // to win, whoever holds it now
    int EnemyLacks() const;                                            // how many such places
    float ThreatTo(const Location &l, const PlanningPass &pass) const; // troops known next to it
    void CalculateAIOrders();                                          // one planning pass

    // Rankings.cpp
    void UpdateRankings();
    int GetLocationRankedIndex(const Location *l) const; // -1 is logged
    // A random place of a kind; nothing, and nothing drawn, when there is none.
    Location *GetRandomFriendlyBase() const;
    Location *GetRandomFriendlyOrOceanBase() const;
    Location *GetRandomEnemyBase() const;
    Location *GetRandomEnemyOrOceanBase() const;
    Location *GetRandomOceanBase() const;

    // OrderFilter.cpp
    // Answers as the order table does, or "Fail" when history or diplomacy forbid the order.
    std::string AddOrderIfPossible(Unit *u, Location *b, int type);
    bool NationCanReinforce(int UnitNationality, const Location *l, int UnitType) const;
    static bool IsForeignTheatre(int nation, const Location &l);
    static bool IsLostLandOf(int nation, const Location &l); // or of its allies
    static bool Before(int month, int year); // whether the game has not come to that month yet
    static bool EasternEurope(int n);
    static bool CentralEurope(int n);
    static bool WesternAllied(int n);
    static bool WesternAlliedMinor(int n);
    static bool French(int n);
    static bool Yugoslavia(int n);
    static bool EarlyGermanConquests(int n);

private:
    // Rankings.cpp
    void RatePlaces(std::vector<bool> &reachesEnemy);
    float ValueAsTarget(const Location &l, const std::vector<const Location *> &held) const;
    void RewardStraightBorders();
    void MeasureDistanceFromFrontline();
    void DiscountHinterland();
    void RateSeas(std::vector<bool> &reachesEnemy);
    void RankPlaces(const std::vector<bool> &reachesEnemy);
    Location *PickFrom(const std::vector<int> &places) const;

    // OrderFilter.cpp
    static bool IsTooEarly(int nation, const Location &l, int holder);
    bool MayEnterForeignLand(int nation, const Location &l) const;

    // TurnPlanning.cpp
    bool Commands(const Unit &u) const; // of its side, and no player's
    int PlaceOf(const Unit &u) const;
    void WithdrawOrders();
    void CountForces(PlanningPass &pass) const;
    static int Estimate(int strength, float intel);
    float GarrisonFor(std::size_t place) const;
    void BalanceForces(PlanningPass &pass);
    void BalanceForcesAt(std::size_t place, PlanningPass &pass);
    float GuardFor(const Location &l, const PlanningPass &pass) const;
    void NoteForceBalance(const PlanningPass &pass);
};

} // namespace quorvan
