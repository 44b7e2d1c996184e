/*
 * Turns the constant rows of ships::TABLE into WarshipType objects, reached through ShType by
 * their position in the table. The function build makes them all on its first call and returns the
 * same array afterwards.
 */
#include "AirAndNavy/ShipDictionary.h"

#include "AirAndNavy/ShipTable.h"

#include <vector>

namespace quorvan {

namespace {

// Unlike the aircraft, these entries are not const, so a change to one is seen by everybody who
// reads it later.
WarshipType *build() {
    static_assert(std::size(ships::TABLE) == ShipDictionary::COUNT);
    static std::vector<WarshipType> types = [] {
        std::vector<WarshipType> made;
        made.reserve(ShipDictionary::COUNT);
        // Arguments go by position. The submarine flag is not stored in the row but follows from
        // its Class.
        for (const ships::Row &row : ships::TABLE)
            made.emplace_back(row.Position, std::string(row.Name), row.Team, row.Nationality, row.Class,
                              row.Speed, row.Tonnage, row.GunPower, std::string(row.Armament), row.Torpedo,
                              row.AA, row.ASW, row.Class == WarshipType::SUBMARINE, row.Aircraft.Squadrons,
                              row.IntroDate, row.OutroDate, row.Crew, row.ShipNames,
                              row.Aircraft.AircraftType, row.Aircraft.MaxSquadronSize);
        return made;
    }();
    return types.data();
}

} // namespace

constinit const CatalogueTable<WarshipType, ShipDictionary::COUNT> ShipDictionary::ShType{build};

} // namespace quorvan
