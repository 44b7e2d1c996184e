/*
 * Checks how fleets are built from ship classes, named after their make-up, damaged, and queried
 * when they hold no ships. Each test lays out a SmallMap and constructs fleets at one of its
 * ports. Constructing a fleet also enters its ships in UnitManager::Ships and counts them in their
 * class, and both are shared by the whole program. Ships point at their class, so the tests that
 * keep classes on the stack have to empty the table before those go out of scope.
 */
#include "Model/TaskForce.h"

#include "AirAndNavy/ShipDictionary.h"
#include "AirAndNavy/TaskForceDictionary.h"
#include "GameLogic/SmallMap.h"
#include "Model/TaskForceType.h"

#include <gtest/gtest.h>

#include <set>

namespace quorvan {
namespace {

// The pointer leads into the dictionary itself, so ships built from it count in the shared entry.
// The result is null when nothing matches, and the callers below dereference it at once, so the
// dictionary must hold a British destroyer.
WarshipType *FirstOf(int category, int nation) {
    for (WarshipType &type : ShipDictionary::ShType)
        if (type.Class == category && type.Nationality == nation)
            return &type;
    return nullptr;
}

TEST(TaskForce, EveryCompositionYieldsShipsOfItsOwnNavy) {
    SmallMap map;
    for (const TaskForceType &type : TaskForceDictionary::TFType) {
        // One below OutroDate is the latest date still before it, so the widest choice of ships is
        // open to each composition.
        const TaskForce fleet(&map.London, type.Nationality, type.OutroDate - 1, &type);
        // The three counts are only an upper bound; a fleet may come out smaller.
        EXPECT_LE(fleet.TotalShipCount(), type.ShipCount[0] + type.ShipCount[1] + type.ShipCount[2]);
        for (const Ship *ship : fleet.Ships) {
            EXPECT_EQ(ship->Type->Nationality, type.Nationality) << type.Name;
            EXPECT_NE(std::find(type.ShipClass.begin(), type.ShipClass.end(), ship->Type->Class),
                      type.ShipClass.end());
            EXPECT_EQ(ship->TaskForce, &fleet);
            EXPECT_LT(ship->Type->IntroDate, type.OutroDate) << ship->FullName();
        }
        // A ship sailing alone lends its own name to the fleet.
        if (fleet.TotalShipCount() == 1) {
            EXPECT_EQ(fleet.Name, fleet.Ships[0]->Name);
        }
        // The fleet ends with this pass but the ship records are shared, so they are reset before
        // the next composition.
        UnitManager::ResetWarships();
    }
}

TEST(TaskForce, ShipsOfAClassDontShareNamesWhileThereAreOthers) {
    SmallMap map;
    WarshipType &type = *FirstOf(WarshipType::DESTROYER, Nations::BRITAIN);
    // The set drops repeated names. With 30 different names the fleet gets 15 ships, with 60 it
    // gets 20, so free names are left over and no ship has a reason to repeat one.
    const int names = static_cast<int>(std::set(type.ShipNames.begin(), type.ShipNames.end()).size());
    TaskForce fleet("Fleet", &map.London, Nations::BRITAIN, &type, std::min(names / 2, 20), nullptr, 0,
                    nullptr, 0);
    std::set<std::string> used;
    for (const Ship *ship : fleet.Ships)
        EXPECT_TRUE(used.insert(ship->Name).second) << ship->Name;
    // Both counters are shared, so these checks also need a start without ships from earlier
    // tests.
    EXPECT_EQ(type.ExistingShips, fleet.TotalShipCount());
    EXPECT_EQ(UnitManager::Ships.size(), fleet.Ships.size());
}

TEST(TaskForce, IsNamedAfterItsMakeUp) {
    const struct {
        int Nation;
        std::vector<std::pair<int, int>> Ships;
        const char *Beginning;
    } cases[] = {
        {Nations::BRITAIN, {{WarshipType::BATTLESHIP, 1}, {WarshipType::DESTROYER, 10}}, "Force "},
        {Nations::US, {{WarshipType::DESTROYER, 8}, {WarshipType::TORPEDO_BOAT, 2}}, "Destroyer Division "},
        {Nations::US, {{WarshipType::TORPEDO_BOAT, 2}, {WarshipType::CORVETTE, 2}}, "Escort Division "},
        {Nations::US, {{WarshipType::CRUISER, 1}, {WarshipType::LIGHT_CRUISER, 2}}, "Cruiser Division "},
        {Nations::US, {{WarshipType::SUBMARINE, 3}}, "Submarine Division "},
        {Nations::US, {{WarshipType::CARRIER, 1}, {WarshipType::DESTROYER, 2}}, "Task Force "},
    };
    SmallMap map;
    // Numbers alone don't decide: one battleship outweighs ten destroyers and one carrier
    // outweighs two, while eight destroyers do outweigh two torpedo boats.
    for (const auto &one : cases) {
        std::array<WarshipType, 2> types;
        std::array<int, 2> counts{};
        for (std::size_t i = 0; i < one.Ships.size(); ++i) {
            types[i].Class = one.Ships[i].first;
            counts[i] = one.Ships[i].second;
        }
        // A case with one class leaves the second count at zero, so that slot adds no ships.
        TaskForce fleet("", &map.London, one.Nation, &types[0], counts[0], &types[1], counts[1], nullptr, 0);
        fleet.GenerateNameFromShips();
        EXPECT_TRUE(fleet.Name.starts_with(one.Beginning)) << fleet.Name;
        UnitManager::Ships.clear(); // their classes end here
    }
    WarshipType boat;
    boat.Class = WarshipType::SUBMARINE;
    TaskForce pack("", &map.Hamburg, Nations::GERMANY, &boat, 3, nullptr, 0, nullptr, 0);
    pack.GenerateNameFromShips();
    // The part after the last space is cut off, and the rest must be in the list exactly once.
    const std::string name = pack.Name.substr(0, pack.Name.rfind(' '));
    EXPECT_EQ(std::count(TaskForceDictionary::WolfpackNames.begin(), TaskForceDictionary::WolfpackNames.end(),
                         name),
              1);
    UnitManager::Ships.clear();
}

TEST(Ship, SinksOnceAndStaysListed) {
    SmallMap map;
    TaskForce &fleet = map.AddTaskForce(map.London, Nations::BRITAIN,
                                        FirstOf(WarshipType::DESTROYER, Nations::BRITAIN)->Name, 2);
    Ship &ship = *fleet.Ships[0];
    // Damage equal to the hitpoints leaves the ship at its limit. One more point sinks it and
    // returns true, and a hit on the sunk ship returns false, so a sinking is reported once.
    EXPECT_FALSE(ship.ApplyDamage(ship.Type->Hitpoints)) << "damaged to the last, but afloat";
    EXPECT_TRUE(ship.ApplyDamage(1));
    EXPECT_FALSE(ship.ApplyDamage(1));
    EXPECT_EQ(fleet.TotalShipCount(), 1);
    // The sunk ship leaves the fleet's count but keeps its slot, so its Index still leads to it.
    EXPECT_EQ(UnitManager::Ships[ship.Index], &ship);
    EXPECT_NEAR(WarshipType(1, "", 0, 0, 0, 0, 35000, 0, "", 0, 0, 0, false, 0, 0, 0, 0, {}, 0, 0).Hitpoints,
                18198, 1);
}

TEST(TaskForce, WithoutShipsHasNoLimits) {
    SmallMap map;
    const TaskForce empty(&map.London, Nations::BRITAIN);
    // High fixed values, not zero, stand for no limit, so comparing them with a distance or speed
    // doesn't hold an empty fleet back.
    EXPECT_EQ(empty.MaxSpeed(), 1000);
    EXPECT_EQ(empty.Range(), 100000);
    // An empty fleet counts as a submarine group, so callers who mean real submarines must check
    // for ships as well.
    EXPECT_TRUE(empty.SubmarineGroup());
    EXPECT_EQ(empty.GetRandomShip(false, false), "unknown ship");
    EXPECT_EQ(empty.GetRandomCarrier(), nullptr);
}

} // namespace
} // namespace quorvan
