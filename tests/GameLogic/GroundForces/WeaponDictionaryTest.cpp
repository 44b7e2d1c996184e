/*
 * Holds the weapon table to its recorded make-up and checks the lookup by name, then checks the
 * mixes of weapons that divisions are equipped with. The weapon table is tallied in one pass, by
 * name and by kind, and the two tallies are compared at the end.
 */
#include "GroundForces/WeaponDictionary.h"
#include "GroundForces/DivisionEquipmentDictionary.h"
#include "Model/WeaponType.h"

#include <gtest/gtest.h>

#include <map>
#include <set>

namespace quorvan {

TEST(WeaponDictionary, HoldsEachWeaponOnce) {
    std::set<std::string> names;
    std::map<int, int> kinds;
    for (const WeaponType &weapon : WeaponDictionary::Type) {
        names.insert(weapon.Name);
        ++kinds[weapon.Type];
        EXPECT_GE(weapon.Calibre, 6.5f) << weapon.Name;
        EXPECT_LE(weapon.Calibre, 155) << weapon.Name;
        EXPECT_GT(weapon.RateOfFire, 0) << weapon.Name;
        EXPECT_GT(weapon.GetTLI(), 0) << weapon.Name;
    }
    // The numbers by kind below also add up to 98, so together the two checks show that no name
    // occurs twice.
    EXPECT_EQ(names.size(), 98u);
    const std::map<int, int> expected{{WeaponType::RIFLE, 8},     {WeaponType::SMG, 4},
                                      {WeaponType::LMG, 5},       {WeaponType::HMG, 16},
                                      {WeaponType::MORTAR, 6},    {WeaponType::AT_GUN, 4},
                                      {WeaponType::FIELD_GUN, 7}, {WeaponType::VEHICLE_WEAPON, 48}};
    EXPECT_EQ(kinds, expected);
}

TEST(WeaponDictionary, FindsWeaponsByTheirExactNameOnly) {
    // Several names differ by a word only: QF 2-Pounder AT gun is a gun of 37 and QF 2-Pounder a
    // vehicle weapon of 40, so a partial match would pick the wrong one.
    const struct {
        const char *Name;
        int Kind;
        float Calibre;
    } cases[] = {
        {"Rifle", WeaponType::RIFLE, 7.7f},
        {"Type 92 machine gun", WeaponType::HMG, 6.5f},
        {"Type 92 heavy machine gun", WeaponType::HMG, 13.2f},
        {"QF 2-Pounder AT gun", WeaponType::AT_GUN, 37},
        {"QF 2-Pounder", WeaponType::VEHICLE_WEAPON, 40},
        {"3.7cm KPÚV vz. 34", WeaponType::VEHICLE_WEAPON, 37},
        {"155mm howitzer 'Long Tom'", WeaponType::FIELD_GUN, 155},
        {"Flamethrower", WeaponType::VEHICLE_WEAPON, 45},
    };
    for (const auto &c : cases) {
        const WeaponType *weapon = WeaponDictionary::GetWeaponTypeByName(c.Name);
        ASSERT_NE(weapon, nullptr) << c.Name;
        EXPECT_EQ(weapon->Type, c.Kind) << c.Name;
        EXPECT_EQ(weapon->Calibre, c.Calibre) << c.Name;
    }
    // Wrong case, a trailing space and an empty name all have to miss.
    for (const char *name : {"rifle", "Rifle ", "QF 2-pounder", ""})
        EXPECT_EQ(WeaponDictionary::GetWeaponTypeByName(name), nullptr) << name;
}

TEST(DivisionEquipmentDictionary, SharesOutAllTheMen) {
    // One size for each mix, so a COUNT above three needs another number here.
    const std::size_t sizes[] = {6, 9, 9};
    for (int i = 0; i < DivisionEquipmentDictionary::COUNT; ++i) {
        const std::vector<DivisionEquipment> &mix = DivisionEquipmentDictionary::Equipment[i];
        EXPECT_EQ(mix.size(), sizes[i]);
        float men = 0;
        for (const DivisionEquipment &equipment : mix) {
            ASSERT_NE(equipment.Weapon, nullptr);
            men += equipment.Proportion;
        }
        // Proportions are shares of the whole, and the tolerance leaves room for shares that were
        // rounded.
        EXPECT_NEAR(men, 1, 0.002);
    }
}

} // namespace quorvan
