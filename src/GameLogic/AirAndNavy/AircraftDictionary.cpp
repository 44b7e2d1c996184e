/*
 * Turns the constant rows of aircraft::TABLE into the AircraftType objects that the rest of the
 * game reads through AcType. AcType holds the function build, which converts each row with make
 * and returns the start of a finished array. The order of the rows is kept, so a position in the
 * table is a position in AcType.
 */
#include "AirAndNavy/AircraftDictionary.h"

#include "AirAndNavy/AircraftTable.h"
#include "Model/Teams.h"

#include <vector>

namespace quorvan {

namespace {

// The braces fill AircraftType by position, so the order here must follow its parameters or
// members exactly. A generic row belongs to no nation and gets AXIS without asking GetTeam. Kind
// is a set of bits, from which the two flags are taken.
AircraftType make(const aircraft::Row &row) {
    const bool generic = row.Nationality == Nations::GENERIC;
    return {row.Index,
            std::string(row.Name),
            row.Nationality,
            generic ? Teams::AXIS : Nations::GetTeam(row.Nationality),
            row.Class,
            (row.Kind & aircraft::NAVAL) != 0,
            row.Speed,
            row.Range,
            row.Maneuverability,
            row.Armament,
            row.DefensiveArmament,
            row.BombLoad,
            row.TorpedoLoad,
            row.IntroDate,
            row.OutroDate,
            std::string(row.ArmString),
            std::string(row.ArmDefString),
            row.Crew,
            false,
            row.DeploymentType,
            row.Rockets,
            row.Fuel,
            row.MaxSquadronSize,
            row.Rarity,
            row.MaxWeaponCalibre,
            row.MaxAltitude,
            (row.Kind & aircraft::SEAPLANE) != 0};
}

const AircraftType *build() {
    // A row added without raising COUNT stops the compiler here.
    static_assert(std::size(aircraft::TABLE) == AircraftDictionary::COUNT);
    // Built on the first call and kept until the program ends, so the returned pointer stays
    // valid.
    static const std::vector<AircraftType> types = [] {
        std::vector<AircraftType> made;
        made.reserve(AircraftDictionary::COUNT);
        for (const aircraft::Row &row : aircraft::TABLE)
            made.push_back(make(row));
        return made;
    }();
    return types.data();
}

} // namespace

// constinit rules out any start-up code for this object, so other static initialisers can refer to
// it in any order.
constinit const CatalogueTable<const AircraftType, AircraftDictionary::COUNT> AircraftDictionary::AcType{
    build};

} // namespace quorvan
