/*
 * Checks how a squadron gets its aircraft type, strength, pilots and name, and how reinforcement
 * changes it. A squadron built without a type chooses one that fits the nation, the date and the
 * task. Types and names are drawn at random, so the tests repeat a draw many times or compare the
 * part of a name that stays the same.
 */
#include "Model/Squadron.h"

#include "GameLogic/SmallMap.h"

#include <gtest/gtest.h>

#include <cmath>

namespace quorvan {
namespace {

TEST(Squadron, FliesWhatItsNationHasForTheTaskAtHand) {
    SmallMap map;
    // One draw proves little; 300 make it likely that an unsuitable type would turn up.
    for (int i = 0; i < 300; ++i) {
        const Squadron any(&map.Berlin, Nations::GERMANY, 477, false, false, 99);
        const Squadron fighters(&map.Berlin, Nations::GERMANY, 477, nullptr, Squadron::FIGHTER_SQUADRON,
                                false, 99);
        const Squadron attackers(&map.Warsaw, Nations::BRITAIN, 500, nullptr, Squadron::ATTACKER_SQUADRON,
                                 false, 99);
        for (const Squadron *s : {&any, &fighters, &attackers}) {
            EXPECT_EQ(s->Type->Nationality, s->Nationality);
            EXPECT_FALSE(s->Type->Naval || s->Type->Prototype || s->Type->Seaplane) << s->Type->Name;
            EXPECT_NE(s->Type->Class, AircraftType::TRANSPORT) << s->Type->Name;
            EXPECT_TRUE(s->Strength >= 12 && s->Strength <= 17);
            EXPECT_TRUE(s->Experience >= 20 && s->Experience <= 29);
        }
        // Berlin is home ground for the Germans and Warsaw foreign to the British, so neither may
        // get a type reserved for the other case.
        EXPECT_NE(any.Type->DeploymentType, AircraftType::DEPLOYMENT_ABROAD);
        EXPECT_NE(attackers.Type->DeploymentType, AircraftType::DEPLOYMENT_HOME);
        EXPECT_TRUE(fighters.Type->Class == AircraftType::FIGHTER ||
                    fighters.Type->Class == AircraftType::FIGHTER_BOMBER);
        EXPECT_NE(attackers.Type->Class, AircraftType::FIGHTER);
    }
}

// The American fighters of 1939 are the old Peashooter, with a rarity of 50, and the Tomahawk, with 20.
TEST(Squadron, SeldomFliesARareType) {
    SmallMap map;
    int old = 0;
    for (int i = 0; i < 2000; ++i)
        old += Squadron(&map.London, Nations::US, 477, nullptr, Squadron::FIGHTER_SQUADRON, false, 99)
                   .Type->Name == "P-26A Peashooter";
    // The weight of a type is 100 less its rarity, 50 for the Peashooter and 80 for the Tomahawk,
    // hence 50 of 130, or about 769 of 2000 draws. The tolerance of 100 is more than four standard
    // deviations, so chance hardly ever breaks this.
    EXPECT_NEAR(old, 2000 * 50 / 130, 100);
}

TEST(Squadron, IsNamedInTheFashionOfItsAirForce) {
    SmallMap map;
    const auto name = [&](int nation, const AircraftType &type, bool carrier) {
        Squadron s("", &map.Berlin, nation, &type, 12, 25, true);
        s.SetRandomName(&type, carrier);
        return s.Name;
    };
    AircraftType fighter;
    fighter.Class = AircraftType::FIGHTER;
    AircraftType bomber;
    bomber.Class = AircraftType::LEVEL_BOMBER;
    AircraftType naval = fighter;
    naval.Naval = true;

    EXPECT_NE(name(Nations::GERMANY, fighter, false).find("./JG "), std::string::npos);
    EXPECT_NE(name(Nations::GERMANY, AircraftDictionary::AcType[341], true).find("./BFGr "),
              std::string::npos);
    EXPECT_TRUE(name(Nations::POLAND, fighter, false).ends_with(". Eskadra Myśliwsk"));
    EXPECT_TRUE(name(Nations::HUNGARY, bomber, false).ends_with(" Bombázó-Század"));
    EXPECT_TRUE(name(Nations::BRITAIN, naval, true).ends_with(" NAS"));
    EXPECT_TRUE(name(Nations::FRANCE, bomber, true).starts_with("AB"));
    EXPECT_TRUE(name(Nations::US, naval, true).starts_with("VF-"));
    EXPECT_TRUE(name(Nations::KINGDOM_OF_ITALY, fighter, false).ends_with(" Squadron"));
    // The American abbreviation changes with the year: still PS in December 1941, FS from January
    // 1942.
    GameLogic::DateStatic = Utilities::DateInt(12, 1941);
    EXPECT_TRUE(name(Nations::US, fighter, false).ends_with(" PS"));
    GameLogic::DateStatic = Utilities::DateInt(1, 1942);
    EXPECT_TRUE(name(Nations::US, fighter, false).ends_with(" FS"));
}

TEST(Squadron, NewPilotsDiluteExperienceAndLossesDont) {
    SmallMap map;
    AircraftType type;
    type.MaxSquadronSize = 12;
    // Here gain is the signed change: 18 aircraft shrink to the type's limit of 12 by -6.
    const auto reinforced = [&](int strength, float experience, int industry, int gain) {
        Squadron s("S", &map.Berlin, Nations::GERMANY, &type, strength, experience, true);
        EXPECT_EQ(s.Reinforce(100, industry, 2), gain) << strength;
        EXPECT_EQ(s.Strength, strength + gain);
        return s.Experience;
    };
    // Recruits bring 22. Eight aircraft at 62 joined by four keep 0.8 of their lead of 40, which
    // gives 54; a plain average would give about 48.7.
    EXPECT_FLOAT_EQ(reinforced(8, 62, 1000, 4), 22 + 40 * 0.8f);
    EXPECT_FLOAT_EQ(reinforced(0, 90, 1000, 12), 22);
    EXPECT_EQ(reinforced(12, 90, 1000, 0), 90);
    EXPECT_EQ(reinforced(0, 90, 0, 0), 90) << "nothing from nothing";
    EXPECT_EQ(reinforced(18, 90, 1000, -6), 90) << "a smaller deck makes nobody a better pilot";
    EXPECT_EQ(reinforced(5, 90, -5000, -5), 90) << "never below no aircraft";
}

TEST(Squadron, GivenSquadronsGetTheirNationsPilots) {
    SmallMap map;
    const AircraftType *type = &AircraftDictionary::AcType[1];
    // Both -1 and NaN mean that no experience is given. NaN compares false with everything, so a
    // check for less than 0 alone would let it through. With a date below zero the fallback is
    // exactly 25, otherwise it is drawn from 20 to 29.
    GameLogic::DateStatic = -5;
    EXPECT_EQ(Squadron("S", &map.Berlin, Nations::GERMANY, type, 9, -1, true).Experience, 25);
    GameLogic::DateStatic = 477;
    const float drawn = Squadron("S", &map.Berlin, Nations::GERMANY, type, 9, NAN, true).Experience;
    EXPECT_TRUE(drawn >= 20 && drawn <= 29);
}

} // namespace
} // namespace quorvan
