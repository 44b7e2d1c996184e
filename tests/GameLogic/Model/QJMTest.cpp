/*
 * Checks the combat formulas at their limits and the figures that weapons, vehicles and divisions
 * work out from their constructor arguments. A weapon derives its own lethality, a vehicle adds up
 * that of its weapons, and a division type falls back on the dictionaries where no equipment or
 * vehicle is given.
 */
#include "Model/QJM.h"

#include "GameLogic/SmallMap.h"
#include "GroundForces/WeaponDictionary.h"
#include "Model/VehicleType.h"
#include "Model/WeaponType.h"

#include <gtest/gtest.h>

#include <cmath>

namespace quorvan {
namespace {

TEST(QJM, FollowsItsCurves) {
    // The rows favour the ends of the curves, where a limit takes over: a strength of 0 and one of
    // 1500 both give 5, and morale 0 still leaves 0.1, so it can't wipe out a product.
    const struct {
        float (*Curve)(float);
        float Value, Result;
    } cases[] = {
        {QJM::MoraleFactor, 0, 0.1f},
        {QJM::MoraleFactor, 25, 0.6444f},
        {QJM::MoraleFactor, 100, 0.9917f},
        {QJM::ExperienceFactor, 30, 1},
        {QJM::ExperienceFactor, 100, 2.1667f},
        {QJM::EntrenchmentFactor, 100, 1.6f},
        {QJM::CasualtySizeStrengthFactor, 0, 5},
        {QJM::CasualtySizeStrengthFactor, 1500, 5},
        {QJM::CasualtySizeStrengthFactor, 10000, 1.275f},
        {QJM::CasualtyOppositionFactor, 0, 2.668f},
        {QJM::CasualtyOppositionFactor, 1, 0.970f},
        {QJM::CasualtyOppositionFactor, 20, 0.05f},
        {QJM::RapidityOfFireFactor, 0, 0.4444f},
        {QJM::RapidityOfFireFactor, 12, 0.6667f},
        {QJM::AmmunitionSupplyEffect, 0, 0.2f},
        {QJM::AmmunitionSupplyEffect, 1, 0.9746f},
        {QJM::AmmunitionSupplyEffect, 10, 1},
    };
    for (const auto &one : cases)
        EXPECT_NEAR(one.Curve(one.Value), one.Result, 0.0006f) << one.Value;
    EXPECT_EQ(QJM::OvercrowdingFactor(100000), 1);
    EXPECT_NEAR(QJM::OvercrowdingFactor(150000), 1.075f, 0.0001f);
}

TEST(QJM, VulnerabilityStaysANumberWithoutGroundOrStrength) {
    EXPECT_NEAR(QJM::CalculateVulnerabilityFactor(30, 1, 1, 100, 100, 1), 0.7f, 0.0001f);
    EXPECT_NEAR(QJM::CalculateVulnerabilityFactor(50, 1, 1, 100, 100, 1), 0.68f, 0.0001f);
    EXPECT_EQ(QJM::CalculateVulnerabilityFactor(1000, 1, 1, 100, 100, 1), 0.6f);
    // Without area or strength a plain ratio would be 0 / 0. The resulting NaN would fail this
    // comparison, so the answer has to be the floor of 0.6.
    EXPECT_EQ(QJM::CalculateVulnerabilityFactor(0, 1, 0, 0, 0, 1), 0.6f) << "at sea";
    EXPECT_EQ(QJM::CalculateVulnerabilityFactor(0, 1, 1, 0, 0, 1), 0.6f) << "nobody there";
}

TEST(QJM, AttackersOnForeignGroundBleedMore) {
    SmallMap map;
    const Division &japanese = map.AddDivision(map.Warsaw, Nations::JAPAN);
    // Place, strength and opposition are the same in both cases; the nation alone makes the rate
    // about three and a half times as high.
    EXPECT_NEAR(QJM::CalculateCasualtyRate(&japanese, 10000, 1), 0.1119f, 0.0001f);
    const Division &polish = map.AddDivision(map.Warsaw, Nations::POLAND);
    EXPECT_NEAR(QJM::CalculateCasualtyRate(&polish, 10000, 1), 0.0315f, 0.0001f);
}

TEST(WeaponType, DerivesWhatFollowsFromTheCalibre) {
    const WeaponType rifle("Rifle", WeaponType::RIFLE, 12, 99, 1, 7.7f, 750, 0.9f, 0.8f);
    const WeaponType cannon("Cannon", WeaponType::AT_GUN, 12, 99, 1, 20, 750, 0.9f, 0.8f);
    const WeaponType gun("Gun", WeaponType::FIELD_GUN, 12, 99, 1, 75, 750, 0.9f, 0.8f);
    EXPECT_EQ(rifle.TargetsPerStrike, 1);
    EXPECT_NEAR(rifle.RangeFactor, 1.457f, 0.001f);
    EXPECT_NEAR(cannon.TargetsPerStrike, 20, 0.001f);
    EXPECT_NEAR(gun.TargetsPerStrike, 693.75f, 0.01f);
    // The factor 0.72 is the product of the last two arguments, 0.9 and 0.8. With one target per
    // strike the whole comes to about 755.
    EXPECT_NEAR(rifle.GetTLI(), 12 * 60 * 1.457f * 0.72f, 0.1f);
}

TEST(VehicleType, LargeGunsShareTheLethalityOfOne) {
    const WeaponType gun("Gun", WeaponType::VEHICLE_WEAPON, 10, 1, 1, 75, 750, 1, 1);
    const WeaponType mg("MG", WeaponType::VEHICLE_WEAPON, 500, 1, 1, 7.7f, 750, 1, 1);
    const VehicleType tank("Tank", 40, 200, 30, 80, 0, {&gun, &gun, &mg}, false);
    // The second 75 mm gun adds nothing, while the machine gun counts in full.
    EXPECT_FLOAT_EQ(tank.GetTLI(), gun.GetTLI() + mg.GetTLI());

    VehicleType tractor("Tractor", 40, 200, 30, 80, 0, {nullptr}, false);
    tractor.UpdateOLI();
    EXPECT_EQ(tractor.OLI, 0);
}

TEST(DivisionType, FillsInWhatIsNotGiven) {
    const DivisionType type(0, "Test", Nations::JAPAN, 1000, 0, 0, 20, 0, 0, 999, 500, 0, false, {}, {}, true,
                            false, 20, 0, false);
    ASSERT_EQ(type.Equipment.size(), 1u);
    EXPECT_EQ(type.Equipment[0].Weapon, &WeaponDictionary::Type[0]);
    EXPECT_EQ(type.GetVehicle(477)->Name, "Light Tank");

    // The first date belongs to the span and the last doesn't: 490 gives the listed vehicle, 500
    // already the nation's fallback. The nationality is read at each call, so changing it later
    // changes the fallback too.
    DivisionType late = type;
    late.Vehicle = {{&VehicleDictionary::Type[5], 490, 500}};
    EXPECT_EQ(late.GetVehicle(489)->Name, "Type 95 Ha-Go");
    EXPECT_EQ(late.GetVehicle(490), &VehicleDictionary::Type[5]);
    EXPECT_EQ(late.GetVehicle(500)->Name, "Type 95 Ha-Go");
    late.Nationality = Nations::BRITAIN;
    EXPECT_EQ(late.GetVehicle(500)->Name, "M3 Stuart");
}

} // namespace
} // namespace quorvan
