#pragma once

#include "Model/AircraftType.h"
#include "Model/Unit.h"
#include "Model/WarshipType.h"

#include <array>
#include <string>

namespace quorvan {

class Ship;
class TaskForce;

// An air unit: aircraft of one type, based at a location or aboard a carrier.
class Squadron : public Unit {
public:
    // Which aircraft a new squadron may get.
    static constexpr int ANY_SQUADRON = 0;
    static constexpr int FIGHTER_SQUADRON = 1;  // fighters and fighter-bombers
    static constexpr int ATTACKER_SQUADRON = 2; // anything but fighters

    int Strength = 20;
    int FuelRemaining = 20;   // rounds of air combat
    const AircraftType *Type; // entry 0 of the catalogue until it is set
    Ship *Carrier = nullptr;
    bool Grounded = false; // out of the current air fighting
    bool Upgradeable = true;
    int TotalKills = 0;
    int TotalShipKills = 0;
    std::array<int, AircraftType::AIRCRAFT_TYPE_COUNT> TypeKills{};
    float BombTonnage = 0;
    std::array<int, WarshipType::CLASS_COUNT> ShipKills{};
    int MerchantKills = 0;
    int MerchantTonnage = 0;

    // A random squadron on land. CanBeNaval and Experience change nothing.
    Squadron(quorvan::Location *loc, int Nationality, int Date, bool CanBeNaval, bool AllowPrototypes,
             float Experience);
    // A random squadron, aboard a carrier if one is given. Experience changes nothing.
    Squadron(quorvan::Location *loc, int Nationality, int Date, Ship *Carrier, int SquadronType,
             bool AllowPrototypes, float Experience);
    // A given squadron; an experience below 0 means what the nation's new pilots have.
    Squadron(std::string Name, quorvan::Location *loc, int Nationality, const AircraftType *Type,
             int Strength, float Experience, bool Upgradeable);

    void SetRandomType(int Date, bool CarrierBased, int SquadronType, bool CanBeNaval, bool AllowPrototypes);
    void InitialiseSquadron(const AircraftType *t, bool CarrierBased);
    void SetRandomName(const AircraftType *t, bool CarrierBased);
    void SetTeam(int newTeam) { Team = newTeam; }

    // Takes in new aircraft with green pilots, and returns how many.
    int Reinforce(int BaseSize, int TeamIndustryScore, float TimeIncrement);
    float AAStrength() const;
    bool InTaskForce(const TaskForce *t) const;
    float GetExperienceModifier() const;
    float GetFlakModifier() const;
    void AddExperience(int e);
    void AddKill(const AircraftType *KillType);
    void AddKill(const WarshipType *KillType);

    std::string GetExperienceString() const { return GetExperienceString(Experience, true); }
    static std::string GetExperienceString(float e, bool show_raw);
};

} // namespace quorvan
