#pragma once

#include "Model/ReinforcementGroup.h"
#include "scene/Component.h"

#include <array>
#include <string_view>
#include <vector>

namespace quorvan {

class Division;
class GameLogic;
class Location;
class LocationManager;
class Ship;
class Squadron;
class TaskForce;
class TaskForceType;
class WarshipType;

// The registry of the running game: every unit in play stands in a slot of one of its tables, and Unit::Index
// is that slot. A unit that leaves play has its slot emptied and Exists cleared.
class UnitManager : public Component {
public:
    static constexpr int MAX_DVNS = 4000;
    static constexpr int MAX_SQNS = 4000;
    static constexpr int MAX_TFS = 4000;

    LocationManager *lman = nullptr;
    GameLogic *game = nullptr;
    std::array<Division *, MAX_DVNS> dvn{};
    std::array<Squadron *, MAX_SQNS> sqn{};
    std::array<TaskForce *, MAX_TFS> tf{};
    std::vector<ReinforcementGroup> Reinforcements; // delivered groups stay
    inline static std::vector<Ship *> Ships;        // all of this game, sunk ones too, by Ship::Index

    // What a new campaign begins with, until the start step registers it.
    std::vector<Division *> StartDivision;
    std::vector<Squadron *> StartSquadron;
    std::vector<TaskForce *> StartTaskForce;

    // The highest slots ever filled.
    int DvnCount = 0;
    int SqnCount = 0;
    int TfCount = 0;
    SceneObject *MapObject = nullptr;

    void OnStart() override; // a new game's first forces
    void Describe(Fields &fields) override;

    void InitialiseUnits(); // empty, for a new campaign
    // Builds the campaign's order of battle into the start lists and the reinforcement groups.
    void SetupCampaignUnits(bool ReinforcementsOnly);

    // Each puts a unit into play and returns it, or nothing when it was refused or its table is full.
    Division *AddDivision(Division *d);
    Squadron *AddSquadron(Squadron *s);
    TaskForce *AddTaskForce(TaskForce *t); // with the squadrons of its carriers
    // Random units at a location. With the nationality -1 they are the occupier's where the land is occupied.
    Division *AddDivision(Location *l, int Nationality);
    Squadron *AddSquadron(Location *l, int Nationality);
    TaskForce *AddTaskForce(Location *l, int Nationality);
    Squadron *AddCarrierSquadron(Ship *Host);
    // What the player does with his fleets. Those that cease to exist lose their orders.
    void SplitTaskForce(TaskForce *t);                       // one task force a ship
    void MergeTaskForces(const std::vector<TaskForce *> &t); // into the first

    static void AddShip(Ship *s);
    static void ResetWarships(); // no ships, and all their names are free again

    // Whoever plays a single nation may have nothing to command: not yet, or no longer.
    bool PlayerHasForces() const;
    int NextForcesOfPlayer() const; // the month in which they are due, or 0

    WarshipType *GetShipType(std::string_view Name) const;
    static const TaskForceType *GetTaskForceType(std::string_view Name);

private:
    void AddAirWings(const TaskForce &t);
};

} // namespace quorvan
