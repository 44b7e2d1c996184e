#pragma once

#include <array>
#include <span>
#include <string>
#include <string_view>

namespace quorvan {

// A named class of warships with the names of its ships. Only the count of existing ships changes in play.
class WarshipType {
public:
    static constexpr int NONE = -1;
    static constexpr int CARRIER = 0;
    static constexpr int ESCORT_CARRIER = 1;
    static constexpr int BATTLESHIP = 2;
    static constexpr int BATTLECRUISER = 3;
    static constexpr int CRUISER = 4; // heavy
    static constexpr int LIGHT_CRUISER = 5;
    static constexpr int DESTROYER = 6;
    static constexpr int MONITOR = 7;
    static constexpr int DESTROYER_ESCORT = 8;
    static constexpr int TORPEDO_BOAT = 9;
    static constexpr int CORVETTE = 10;
    static constexpr int GUNBOAT = 11;
    static constexpr int SUBMARINE = 12;
    static constexpr int SEAPLANE_TENDER = 13;
    static constexpr int CLASS_COUNT = 14;

    static constexpr int AIRCRAFTTYPE_ANY = -1;

    static constexpr std::array<std::string_view, 3> CriticalHitLocations{"bridge", "magazine", "engine"};
    static constexpr std::array<std::string_view, 3> SubmarineCriticalHitLocations{
        "conning tower", "engine room", "torpedo room"};
    static constexpr std::array<std::string_view, 5> CarrierCriticalHitLocations{
        "bridge", "aircraft parked on deck", "magazine", "fuel storage", "hangar deck"};
    static constexpr std::array<std::string_view, 4> SinkTypes{"sinks from battle damage", "explodes",
                                                               "is scuttled due to damage",
                                                               "is abandoned due to rapid flooding"};

    static constexpr std::array<std::string_view, 1> DefaultShipNames{"Default ship"};

    int Nationality = 0;
    int Team = 0;
    int Nation = 0;
    float Speed = 22;
    float Tonnage = 1000;
    float GunPower = 32;
    float Torpedo = 0;
    float AA = 10;
    float ASW = 100;
    float Range = 5600; // km
    float Hitpoints = 1000;
    bool Submarine = false;
    int SquadronCapacity = 0;
    int AircraftType =
        AIRCRAFTTYPE_ANY; // the aircraft of its air group, a position in AircraftDictionary::AcType
    int MaxSquadronSize = 18;
    int Crew = 100;
    int Class = DESTROYER;
    int IntroDate = 0;
    int OutroDate = 999;
    std::string Name;
    std::string ArmamentDescription;
    std::span<const std::string_view> ShipNames = DefaultShipNames;
    int ExistingShips = 0;   // made in the running game
    int DictionaryIndex = 0; // position in ShipDictionary::ShType

    WarshipType() = default;
    WarshipType(int DictionaryIndex, std::string Name, int Team, int Nationality, int Class, float Speed,
                float HullStrength, float GunPower, std::string ArmamentDescription, float Torpedo, float AA,
                float ASW, bool Submarine, int SquadronCapacity, int IntroDate, int OutroDate, int Crew,
                std::span<const std::string_view> ShipNames, int AircraftType, int MaxSquadronSize);

    bool HasNamesLeft() const { return ExistingShips < static_cast<int>(ShipNames.size()); }

    // The first class of exactly this name, or nothing.
    static WarshipType *GetShipTypeByName(std::string_view TypeName);
    static std::string ClassString(int Class);
    static std::string FullClassString(int Class);
};

} // namespace quorvan
