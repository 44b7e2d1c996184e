/*
 * Checks how divisions are created, reinforced, worn down, rated in attack and described. Much of
 * the creation is random, so those tests repeat it and check bounds or frequencies rather than
 * single values. The others set experience, morale or strength by hand first, so that the results
 * can be worked out exactly or within narrow limits.
 */
#include "Model/Division.h"

#include "GameLogic/SmallMap.h"
#include "Model/VehicleType.h"

#include <gtest/gtest.h>

#include <type_traits>

namespace quorvan {
namespace {

// The last arguments mean different things by their types alone, so only exact ones may compile.
static_assert(std::is_constructible_v<Division, const char *, Location *, int, const DivisionType *, int, int,
                                      int, bool, float>);
static_assert(std::is_constructible_v<Division, const char *, Location *, int, const DivisionType *, int, int,
                                      int, float, bool>);
// Plain integers would convert to either pair of last arguments, so the call must be refused
// instead of picking a meaning.
static_assert(!std::is_constructible_v<Division, const char *, Location *, int, const DivisionType *, int,
                                       int, int, int, int>);
// A double is refused too, so callers have to write 30.0f and not 30.0.
static_assert(!std::is_constructible_v<Division, const char *, Location *, int, const DivisionType *, int,
                                       int, int, double, bool>);

TEST(Division, ExperienceStaysWithinItsBounds) {
    SmallMap map;
    const DivisionType *type = &DivisionDictionary::DvnType[0];
    for (int i = 0; i < 50; ++i) {
        // Here the float sets the experience and the entrenchment is drawn; in the next call 100
        // is the experience and 30.0f the entrenchment.
        const Division green("Green", &map.Berlin, Nations::GERMANY, type, 1, 0, 0, 0.0f, false);
        const Division elite("Elite", &map.Berlin, Nations::GERMANY, type, 1, 0, 0, 100, 30.0f, false);
        const Division drawn(&map.Berlin, Nations::GERMANY, type);
        EXPECT_TRUE(green.Experience >= 0 && green.Experience <= 1);
        EXPECT_TRUE(elite.Experience >= 99 && elite.Experience <= 100);
        EXPECT_GE(drawn.Experience, 0);
        EXPECT_TRUE(green.Entrenchment >= 10 && green.Entrenchment <= 35);
        EXPECT_EQ(elite.Entrenchment, 30);
    }
}

TEST(Division, TakesARandomTypeOfItsNationAndTime) {
    SmallMap map;
    for (int i = 0; i < 200; ++i) {
        const Division d(&map.Berlin, Nations::GERMANY);
        // Such a division never got a type that passed the draw, so the checks on nation and time
        // do not apply.
        if (d.Name == "New Division")
            continue; // refused a hundred times
        EXPECT_EQ(d.Type->Nationality, Nations::GERMANY);
        EXPECT_TRUE(d.Type->StartDate <= 477 && 477 < d.Type->EndDate) << d.Name;
        EXPECT_TRUE(d.Strength <= d.Type->MaxStrength && d.Guns <= d.Type->MaxGuns &&
                    d.Armour <= d.Type->MaxArmour);
        // A new division has at least about 29 percent of its full strength, for example 2900 men
        // of 10000.
        EXPECT_GE(d.Strength, static_cast<int>(0.29f * static_cast<float>(d.Type->MaxStrength)));
        EXPECT_TRUE(d.Name.ends_with(" " + d.Type->Name)) << d.Name;
        EXPECT_EQ(d.AIStatic, d.Name.find("Garrison") != std::string::npos);
    }
    // No type suits this nation at this time, so the generic one takes its place.
    const Division strangers(&map.Berlin, Nations::COMMUNIST_CHINA);
    EXPECT_EQ(strangers.Type, &DivisionDictionary::DvnType[0]);
    const Division spanish(&map.Berlin, Nations::NATIONALIST_SPAIN, &DivisionDictionary::DvnType[0]);
    EXPECT_EQ(spanish.Name.find("ª"), std::string::npos) << "the name follows the type's nation";
}

// Of the eleven German types of 1939 three are rare; by chance alone they would be more than a quarter.
TEST(Division, IsSeldomOfARareType) {
    SmallMap map;
    int rare = 0;
    for (int i = 0; i < 2000; ++i)
        rare += Division(&map.Berlin, Nations::GERMANY).Type->Rarity >= 50;
    // Three types of eleven would give about 545 of 2000 draws by chance. The upper limit lies
    // below that, and the lower one shows that rare types still turn up.
    EXPECT_GT(rare, 280);
    EXPECT_LT(rare, 460);
}

TEST(Division, ReinforcementCostsIndustryAndStopsAtFullStrength) {
    SmallMap map;
    Division &d = map.AddDivision(map.Berlin, Nations::GERMANY, 1000);
    d.Morale = 50;
    // The least possible offer is 6750 men, enough to fill the division, so the maximum decides
    // the result and not the random factor.
    const int cost = d.Reinforce(100, 1200, 30);
    EXPECT_EQ(d.Strength, d.Type->MaxStrength) << "at least 0.5 x 1.5 x 100 x 100 x 30 x 0.03";
    // A man costs 1, a tank 100 and a gun 30, all divided by 5. The 300 takes off the value of the
    // tanks and guns it had at the start.
    EXPECT_EQ(cost, (d.Strength - 1000 + 100 * d.Armour + 30 * d.Guns - 300) / 5);
    EXPECT_FLOAT_EQ(d.Morale, 77);
    // A full division costs nothing more, but its morale still rises and stops at 100.
    EXPECT_EQ(d.Reinforce(100, 1200, 30), 0);
    EXPECT_EQ(d.Morale, 100);

    Division &poor = map.AddDivision(map.Berlin, Nations::BRAZIL, 1000);
    poor.Reinforce(50, -500, 2); // a fifth: 0.5 to 1 x 50 x 50 x 2 x 0.03 x 0.2
    EXPECT_TRUE(poor.Strength >= 1015 && poor.Strength <= 1030) << poor.Strength;
}

TEST(Division, CasualtiesCostMorale) {
    SmallMap map;
    Division &d = map.AddDivision(map.Berlin, Nations::GERMANY, 5000);
    // Experience reduces the loss, so it is set to zero to give the full value.
    d.Experience = 0;
    // 100 men of 5000, on farmland with its mobility of 0.9
    EXPECT_NEAR(d.MoraleLossFromCasualties(100, 0.05f), 9.5f, 0.001f);
    EXPECT_NEAR(d.Morale, 90.5f, 0.001f);
    d.Experience = 75; // old soldiers lose half as much
    EXPECT_NEAR(d.MoraleLossFromCasualties(100, 0.05f), 4.75f, 0.001f);
    d.Experience = 0;
    // The loss grows in step with the casualties, 50 times 9.5 here. It is returned uncut, while
    // the morale itself stops at zero.
    EXPECT_NEAR(d.MoraleLossFromCasualties(5000, 0.05f), 475, 0.1f);
    EXPECT_EQ(d.Morale, 0);
    d.Morale = 80;
    // Without men there is no share of casualties to work out: the loss is 0, yet the morale drops
    // from 80 to zero.
    d.Strength = 0;
    EXPECT_EQ(d.MoraleLossFromCasualties(100, 0.05f), 0);
    EXPECT_EQ(d.Morale, 0);
}

TEST(Division, AttackValueFollowsTheGround) {
    SmallMap map;
    // The terrain is set before Prepare, and the division is added after it.
    map.Berlin.TerrainTypeID = TerrainID::Swamp;
    map.Prepare();
    Division &d = map.AddDivision(map.Berlin, Nations::BRAZIL, 1000, 10, 5);
    d.Experience = 30;
    const float tank = d.Type->GetVehicle(477)->OLI;
    EXPECT_GT(tank, 0);
    const float quality = d.MoraleFactor() * Nations::EquipmentFactor(Nations::BRAZIL, 477);
    // In a swamp guns count 0.6, men 0.8 and tanks 0.2, and the five guns are worth 400 each.
    // Quality then scales the whole sum.
    EXPECT_NEAR(d.GetAV(477), (2000 * 0.6f + 1000 * 0.8f + tank * 10 * 0.2f) * quality, 0.1f);
    // Snow lifts guns to 0.8 and tanks to 0.6 and leaves the men unchanged. It takes effect
    // without another Prepare.
    map.Berlin.SnowCovered = true;
    EXPECT_NEAR(d.GetAV(477), (2000 * 0.8f + 1000 * 0.8f + tank * 10 * 0.6f) * quality, 0.1f);
    d.Strength = d.Armour = d.Guns = 0;
    EXPECT_EQ(d.GetAV(477), 0);
}

TEST(Division, DescribesExperienceAndMorale) {
    SmallMap map;
    EXPECT_EQ(Division::GetExperienceString(80, true), "Veteran (80)");
    // Elite begins just above 80, and the number shown is cut to a whole one, so both lines print
    // 80.
    EXPECT_EQ(Division::GetExperienceString(80.5f, true), "Elite (80)");
    EXPECT_EQ(Division::GetExperienceString(8, false), "Civilian");
    EXPECT_EQ(Division::GetMoraleString(46, false), "average");
    EXPECT_EQ(Division::GetMoraleString(45, true), "low (45)");
    EXPECT_EQ(Squadron::GetExperienceString(46, true), "Hardened (46)");
    // Squadrons have their own words: experience of 8 is Green here but Civilian for a division.
    EXPECT_EQ(Squadron::GetExperienceString(8, true), "Green (8)");
}

} // namespace
} // namespace quorvan
