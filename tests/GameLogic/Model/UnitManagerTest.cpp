/*
 * Checks how units enter and leave the tables of UnitManager: which slot they get, what is refused
 * with null, whose nationality they take, and how carriers get their squadrons. The tests add
 * units through SmallMap or straight through its manager and then read the tables. A unit's Index
 * has to match its slot, and empty slots are null, so code that walks a table must skip them.
 */
#include "Model/UnitManager.h"

#include "AirAndNavy/ShipDictionary.h"
#include "GameLogic/SmallMap.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace quorvan {
namespace {

TEST(UnitManager, ReusesTheFirstEmptySlot) {
    SmallMap map;
    for (int i = 0; i < 10; ++i)
        map.AddDivision(map.Berlin, Nations::GERMANY);
    // Ten divisions fill slots 0 to 9. Emptying slot 5 makes the next one go there instead of slot
    // 10.
    map.uman.dvn[5] = nullptr;
    EXPECT_EQ(map.AddDivision(map.Berlin, Nations::GERMANY).Index, 5);
    // Ten divisions stand in the table again, yet the value is 9: it matches the last used index,
    // not the number of units.
    EXPECT_EQ(map.uman.DvnCount, 9);
}

TEST(UnitManager, RefusesWhatIsNoUnit) {
    SmallMap map;
    EXPECT_EQ(map.uman.AddTaskForce(UnitStore::Make<TaskForce>(&map.London, Nations::BRITAIN)), nullptr);
    EXPECT_EQ(map.uman.AddSquadron(UnitStore::Make<Squadron>("S", &map.Berlin, Nations::GERMANY,
                                                             &AircraftDictionary::AcType[0], 9, 25.0f, true)),
              nullptr);
    // Nationality -1 leaves the choice to the manager, which goes by the location.
    const auto division = [&] { return map.uman.AddDivision(&map.Berlin, -1); };
    // The table starts empty, so exactly MAX_DVNS fit. ASSERT stops at the first refusal instead
    // of repeating it for the remaining slots.
    for (int i = 0; i < UnitManager::MAX_DVNS; ++i)
        ASSERT_TRUE(division());
    EXPECT_EQ(division(), nullptr) << "the table is full";
}

TEST(UnitManager, RaisesTroopsOfWhoeverHoldsTheLand) {
    SmallMap map;
    // While Poland's own side holds Warsaw, the German request is overridden and Poles are raised.
    EXPECT_EQ(map.uman.AddDivision(&map.Warsaw, Nations::GERMANY)->Nationality, Nations::POLAND);
    // Changing only Team makes Warsaw occupied land. With -1 the troops are now German, and a
    // request for Slovakia is honoured.
    map.Warsaw.Team = Teams::AXIS;
    const Division *occupier = map.uman.AddDivision(&map.Warsaw, -1);
    EXPECT_EQ(occupier->Nationality, Nations::GERMANY);
    EXPECT_EQ(occupier->Team, Teams::AXIS);
    EXPECT_EQ(map.uman.AddDivision(&map.Warsaw, Nations::SLOVAKIA)->Nationality, Nations::SLOVAKIA);
    EXPECT_EQ(map.uman.AddTaskForce(&map.Danzig, -1)->Nationality, Nations::POLAND);
    map.Danzig.Team = Teams::AXIS;
    EXPECT_EQ(map.uman.AddTaskForce(&map.Danzig, Nations::GERMANY), nullptr)
        << "no fleets in conquered ports";
    // Berlin is landlocked, so it can't take a fleet, and the open sea below can take neither
    // divisions nor squadrons.
    EXPECT_EQ(map.uman.AddTaskForce(&map.Berlin, Nations::GERMANY), nullptr);
    EXPECT_EQ(map.uman.AddDivision(&map.NorthSea, -1), nullptr);
    EXPECT_EQ(map.uman.AddSquadron(&map.NorthSea, -1), nullptr);
    map.Berlin.Team = Teams::ALLIED;
    EXPECT_EQ(map.uman.AddDivision(&map.Berlin, -1), nullptr) << "nobody governs Germany but Germans";

    // About one division in ten should come from New Zealand, so 100 of 1000. The spread is about
    // 9.5 (the root of 1000 * 0.1 * 0.9), so a margin of 40 is over four times that and chance
    // rarely breaks it. The table needs room for all 1000, as each result is dereferenced.
    map.London.Nationality = Nations::AUSTRALIA;
    int newZealanders = 0;
    for (int i = 0; i < 1000; ++i)
        newZealanders += map.uman.AddDivision(&map.London, -1)->Nationality == Nations::NEW_ZEALAND;
    EXPECT_NEAR(newZealanders, 100, 40);
}

TEST(UnitManager, FillsCarriersWithFightersFirst) {
    SmallMap map;
    WarshipType type;
    type.Class = WarshipType::CARRIER;
    type.Nationality = Nations::US;
    type.Team = Teams::ALLIED;
    type.SquadronCapacity = 4;
    type.MaxSquadronSize = 10;
    TaskForce *fleet =
        UnitStore::Make<TaskForce>("Fleet", &map.London, Nations::US, &type, 1, nullptr, 0, nullptr, 0);
    // 510 is June 1942. The date has to be set before the fleet is added, because that call also
    // creates the squadrons.
    GameLogic::DateStatic = 510;
    ASSERT_TRUE(map.uman.AddTaskForce(fleet));
    EXPECT_EQ(std::count_if(map.uman.sqn.begin(), map.uman.sqn.end(), [](const Squadron *s) { return s; }),
              4);
    for (int i = 0; i < 4; ++i) {
        const Squadron &s = *map.uman.sqn[i];
        EXPECT_EQ(s.Carrier, fleet->Ships[0]);
        EXPECT_TRUE(s.Type->Naval) << s.Type->Name;
        EXPECT_LE(s.Strength, 10);
        // Of the four squadrons, the first two must be fighters or fighter-bombers; the other two
        // may be anything but pure fighters.
        if (i < 2)
            EXPECT_TRUE(s.Type->Class == AircraftType::FIGHTER ||
                        s.Type->Class == AircraftType::FIGHTER_BOMBER);
        else
            EXPECT_NE(s.Type->Class, AircraftType::FIGHTER);
    }
    UnitManager::Ships.clear(); // their class ends here
}

TEST(UnitManager, SplitsATaskForceIntoItsShips) {
    SmallMap map;
    TaskForce &fleet = map.AddTaskForce(map.London, Nations::BRITAIN, "Southampton-Class", 3);
    // A copy is needed, since splitting empties the fleet's own list.
    const std::vector<Ship *> ships = fleet.Ships;
    map.uman.SplitTaskForce(&fleet);
    // The old fleet can still be read after the split, but it is marked as gone and no slot points
    // to it.
    EXPECT_FALSE(fleet.Exists);
    EXPECT_TRUE(fleet.Ships.empty());
    EXPECT_EQ(std::count(map.uman.tf.begin(), map.uman.tf.end(), &fleet), 0);
    for (Ship *ship : ships) {
        EXPECT_EQ(ship->TaskForce->Ships, std::vector<Ship *>{ship});
        EXPECT_EQ(ship->TaskForce->Name, ship->Name);
        EXPECT_EQ(map.uman.tf[ship->TaskForce->Index], ship->TaskForce);
    }
}

} // namespace
} // namespace quorvan
