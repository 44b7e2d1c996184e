/*
 * Builds the entries that describe classes of warship, finds them by name and gives the short and
 * full names of their categories. The lookup searches ShipDictionary's shared table, so its result
 * is the entry itself and not a copy.
 */
#include "Model/WarshipType.h"

#include "AirAndNavy/ShipDictionary.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace quorvan {

namespace {

struct CategoryName {
    std::string_view Short;
    std::string_view Full;
};

// Indexed by class number, so the rows must stay in the order of the class constants in
// WarshipType.
constexpr std::array<CategoryName, WarshipType::CLASS_COUNT> Categories{{
    {"CV", "Carrier"},
    {"CVE", "Escort Carrier"},
    {"BB", "Battleship"},
    {"BC", "Battlecruiser"},
    {"CA", "Heavy Cruiser"},
    {"CL", "Light Cruiser"},
    {"DD", "Destroyer"},
    {"BM", "Monitor"},
    {"DE", "Destroyer Escort"},
    {"TB", "Torpedo Boat"},
    {"FS", "Corvette"},
    {"PG", "Gunboat"},
    {"SS", "Submarine"},
    {"AV", "Seaplane Tender"},
}};

// Guards the table against numbers outside it, for which both name functions return an empty text.
bool IsCategory(int c) {
    return c >= 0 && c < WarshipType::CLASS_COUNT;
}

} // namespace

// HullStrength is stored as Tonnage and also sets Hitpoints, which grow more slowly than size:
// 1024 to the power 0.7 is 128, giving 1536.
WarshipType::WarshipType(int DictionaryIndex, std::string Name, int Team, int Nationality, int Class,
                         float Speed, float HullStrength, float GunPower, std::string ArmamentDescription,
                         float Torpedo, float AA, float ASW, bool Submarine, int SquadronCapacity,
                         int IntroDate, int OutroDate, int Crew, std::span<const std::string_view> ShipNames,
                         int AircraftType, int MaxSquadronSize)
    : Nationality(Nationality), Team(Team), Speed(Speed), Tonnage(HullStrength), GunPower(GunPower),
      Torpedo(Torpedo), AA(AA), ASW(ASW), Hitpoints(12 * std::pow(HullStrength, 0.7f)), Submarine(Submarine),
      SquadronCapacity(SquadronCapacity), AircraftType(AircraftType), MaxSquadronSize(MaxSquadronSize),
      Crew(Crew), Class(Class), IntroDate(IntroDate), OutroDate(OutroDate), Name(std::move(Name)),
      ArmamentDescription(std::move(ArmamentDescription)), ShipNames(ShipNames),
      DictionaryIndex(DictionaryIndex) {}

// Names must match exactly, and the first match wins. Callers must allow for null when there is
// none.
WarshipType *WarshipType::GetShipTypeByName(std::string_view TypeName) {
    const auto found = std::find_if(ShipDictionary::ShType.begin(), ShipDictionary::ShType.end(),
                                    [&](const WarshipType &type) { return type.Name == TypeName; });
    return found == ShipDictionary::ShType.end() ? nullptr : found;
}

std::string WarshipType::ClassString(int Class) {
    return IsCategory(Class) ? std::string(Categories[Class].Short) : "";
}

std::string WarshipType::FullClassString(int Class) {
    return IsCategory(Class) ? std::string(Categories[Class].Full) : "";
}

} // namespace quorvan
