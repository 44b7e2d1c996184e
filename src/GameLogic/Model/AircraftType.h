#pragma once

#include <string>

namespace quorvan {

// An aircraft model as one nation flies it.
class AircraftType {
public:
    static constexpr int DEPLOYMENT_ANY = 0;
    static constexpr int DEPLOYMENT_HOME = 1;
    static constexpr int DEPLOYMENT_ABROAD = 2;

    static constexpr int FIGHTER = 0;
    static constexpr int DIVE_BOMBER = 1;
    static constexpr int TORPEDO_BOMBER = 2;
    static constexpr int LEVEL_BOMBER = 3;
    static constexpr int TRANSPORT = 4;
    static constexpr int FIGHTER_BOMBER = 5;
    static constexpr int RECON = 6;
    static constexpr int AIRCRAFT_TYPE_COUNT = 7;

    static constexpr float CARRIER_TRAVEL_RANGE = 1400; // km that a carrier brings its aircraft nearer

    int Nationality = 0;
    int Team = 0;
    int Class = FIGHTER;
    bool Naval = false; // may fly from carriers
    float Speed = 250;
    float Range = 1000; // km
    float Maneuverability = 50;
    float Armament = 4;
    float DefensiveArmament = 0;
    float BombLoad = 100;
    float TorpedoLoad = 0;
    float MaxWeaponCalibre = 7.7f; // mm
    int Rockets = 0;
    int Fuel = 0;
    bool Seaplane = false;
    int Crew = 1;
    float MaxAltitude = 8000;
    bool Prototype = false;
    float Rarity = 20;
    int DeploymentType = DEPLOYMENT_ANY;
    int MaxSquadronSize = 25;
    int IntroDate = 0;      // in service from this month
    int OutroDate = 999999; // up to the month before this one
    std::string Name;
    std::string ArmString;
    std::string ArmDefString;
    int DictionaryIndex = 0; // position in AircraftDictionary::AcType

    AircraftType() = default;
    AircraftType(int DictionaryIndex, std::string Name, int Nationality, int Team, int Class, bool Naval,
                 float Speed, float Range, float Maneuverability, float Armament, float DefensiveArmament,
                 float BombLoad, float TorpedoLoad, int IntroDate, int OutroDate, std::string ArmString,
                 std::string ArmDefString, int crew, bool Prototype, int DeploymentType, int Rockets,
                 int Fuel, int MaxSquadronSize, float Rarity, float MaxWeaponCalibre, float MaxAltitude,
                 bool Seaplane);

    std::string ClassName() const { return ClassName(Class); }
    static std::string ClassName(int c);
};

} // namespace quorvan
