#pragma once

#include "Model/Ship.h"
#include "Model/Unit.h"

#include <string>
#include <vector>

namespace quorvan {

class TaskForceType;

// A naval unit: warships that sail together. What it can do always follows from the ships it has now.
class TaskForce : public Unit {
public:
    std::vector<Ship *> Ships;           // afloat, in the order in which they joined
    const TaskForceType *Type = nullptr; // what it was made up from, if anything

    TaskForce(quorvan::Location *loc, int Nationality); // without ships
    TaskForce(quorvan::Location *loc, int Nationality, int Date);
    TaskForce(quorvan::Location *loc, int Nationality, int Date, const TaskForceType *Type);
    TaskForce(std::string Name, quorvan::Location *loc, int Nationality, const TaskForceType *Type, int Date);
    // So many ships of each class; a class may be missing when its count is 0.
    TaskForce(std::string Name, quorvan::Location *loc, int Nationality, WarshipType *Type1, int Count1,
              WarshipType *Type2, int Count2, WarshipType *Type3, int Count3);
    TaskForce(std::string Name, quorvan::Location *loc, int Nationality, const TaskForceType *Type,
              WarshipType *Type1, int Count1, WarshipType *Type2, int Count2, WarshipType *Type3, int Count3);
    TaskForce(std::string Name, quorvan::Location *loc, int Nationality, const std::vector<Ship *> &TFShips);

    // Its ships and the replay records point back at it.
    TaskForce(const TaskForce &) = delete;
    TaskForce &operator=(const TaskForce &) = delete;

    void SetRandomType(int Date);
    void InitialiseTaskForce(const TaskForceType *t, int Date, bool FullStrength);
    void AddShips(WarshipType *Type, int num);
    void GenerateNameFromShips();
    void SetRandomName(const TaskForceType *t);
    static bool IsTaskForceViable(const TaskForceType *t, int Date);
    void SetTeam(int newTeam) { Team = newTeam; }

    int TotalShipCount() const { return static_cast<int>(Ships.size()); }
    float TotalGunPower() const;
    float TotalAAPower() const;
    float TotalASWPower() const;
    float TotalTorpedo() const;
    float TotalTonnage() const;
    float MaxSpeed() const; // of the slowest ship
    float Range() const;    // km, of the ship with the shortest
    int AirWingCapacity() const;
    bool SubmarineGroup() const;
    std::string GetRandomShip(bool ASW, bool Torpedo) const;
    Ship *GetRandomCarrier() const;

private:
    void FillSlot(const TaskForceType &t, int slot, int count, int Date);
};

} // namespace quorvan
