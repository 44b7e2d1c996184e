/*
 * Holds the vehicle table to recorded counts, weapon lists, ratings and lookups. Ratings are
 * compared only after Initialise has run, whereas the names and weapons are read from the table
 * directly. Lookup by name gives a null pointer for an unknown name, while the lookup by nation
 * falls back on a default.
 */
#include "GroundForces/VehicleDictionary.h"
#include "Model/Nations.h"
#include "Model/VehicleType.h"
#include "Model/WeaponType.h"

#include <gtest/gtest.h>

#include <set>

namespace quorvan {

TEST(VehicleDictionary, ArmsEveryVehicle) {
    std::set<std::string> names;
    std::size_t weapons = 0;
    int light = 0;
    for (const VehicleType &vehicle : VehicleDictionary::Type) {
        names.insert(vehicle.Name);
        weapons += vehicle.Weapons.size();
        light += vehicle.LightVehicle;
        EXPECT_FALSE(vehicle.Weapons.empty()) << vehicle.Name;
        for (const WeaponType *weapon : vehicle.Weapons)
            EXPECT_NE(weapon, nullptr) << vehicle.Name;
        // The battle replay has a figure for these.
        EXPECT_GE(vehicle.ActionDisplayIndex, 10) << vehicle.Name;
        EXPECT_LE(vehicle.ActionDisplayIndex, 88) << vehicle.Name;
    }
    EXPECT_EQ(names.size(), 88u);
    // Every mount counts, so the IS-2 with its three DT machine guns adds five to this total.
    EXPECT_EQ(weapons, 257u);
    EXPECT_EQ(light, 9);
}

TEST(VehicleDictionary, PutsTheMainGunFirstAndRepeatsMounts) {
    const VehicleType *tank = VehicleDictionary::GetVehicleTypeByName("IS-2");
    // The list is read through this pointer, so a failed lookup must end the test.
    ASSERT_NE(tank, nullptr);
    std::vector<std::string> names;
    for (const WeaponType *weapon : tank->Weapons)
        names.push_back(weapon->Name);
    const std::vector<std::string> expected{"122mm D25-T", "DShK", "DT machine gun", "DT machine gun",
                                            "DT machine gun"};
    EXPECT_EQ(names, expected);
}

TEST(VehicleDictionary, RatesVehiclesWhenACampaignIsSetUp) {
    VehicleDictionary::Initialise();
    const struct {
        const char *Name;
        float OLI;
        float Tolerance;
    } cases[] = {
        {"Light Tank", 93.08f, 0.01f}, {"M3 Stuart", 93.08f, 0.01f}, {"Tiger II", 621.3f, 0.1f},
        {"L3/35", 6.77f, 0.01f},       {"IS-2", 832.8f, 0.1f},
    };
    for (const auto &c : cases)
        EXPECT_NEAR(VehicleDictionary::GetVehicleTypeByName(c.Name)->OLI, c.OLI, c.Tolerance) << c.Name;
    // The limits lie just outside the L3/35 at 6.77 and the IS-2 at 832.8, so a vehicle rated
    // clearly beyond either one fails.
    for (const VehicleType &vehicle : VehicleDictionary::Type) {
        EXPECT_GT(vehicle.OLI, 6.7f) << vehicle.Name;
        EXPECT_LT(vehicle.OLI, 833) << vehicle.Name;
    }
}

TEST(VehicleDictionary, FallsBackOnAVehicleOfTheNation) {
    EXPECT_EQ(VehicleDictionary::GetDefaultVehicleForNation(Nations::JAPAN)->Name, "Type 95 Ha-Go");
    for (const int nation : {Nations::GERMANY, Nations::GENERIC, Nations::NONE, 100})
        EXPECT_EQ(VehicleDictionary::GetDefaultVehicleForNation(nation)->Name, "M3 Stuart") << nation;
    // Names are matched with their case, so this finds nothing although M3 Stuart exists.
    EXPECT_EQ(VehicleDictionary::GetVehicleTypeByName("m3 stuart"), nullptr);
}

} // namespace quorvan
