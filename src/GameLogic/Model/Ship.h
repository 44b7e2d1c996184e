#pragma once

#include "Model/WarshipType.h"

#include <array>
#include <string>

namespace quorvan {

class TaskForce;

// One warship. It sails in a task force; when it sinks it leaves that task force, but stays listed in
// UnitManager::Ships.
class Ship {
public:
    WarshipType *Type = nullptr;
    quorvan::TaskForce *TaskForce = nullptr;
    std::string Name;
    int Index = -1; // position in UnitManager::Ships
    int Nationality = 0;
    float Damage = 0;
    float Experience = 22; // 0 to 100
    std::array<int, WarshipType::CLASS_COUNT> ShipKills{};
    int FlakKills = 0;
    int MerchantKills = 0;
    int MerchantTonnage = 0;
    int TorpsRemainingThisTurn = 0;

    // Takes a name of its class that no other ship of the class bears, as long as there is one. Whoever makes
    // a ship puts it into the task force's list and hands it to UnitManager::AddShip.
    Ship(WarshipType *t, quorvan::TaskForce *tf);
    // An experience below 0 means a random one.
    Ship(WarshipType *t, quorvan::TaskForce *tf, std::string name, float Experience);

    bool ApplyDamage(float d); // true when this sinks it
    bool IsSunk() const;
    float EffectiveHP() const;
    float DamageRequiredBeforeSinking() const;
    int TotalKills() const;
    std::string FullName() const; // "Bismarck (BB)"
    std::string GetHitLocation() const;
    void AddExperience(float e);
    float ExperienceModifier() const;

private:
    void JoinClass(WarshipType *t, quorvan::TaskForce *tf);
    void TakeFreeName();
};

} // namespace quorvan
