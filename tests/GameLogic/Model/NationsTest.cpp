/*
 * Checks the catalogue of nations: names, sides, equipment, diplomacy and transport aircraft, then
 * the names of the two sides and who commands a unit. The lookups go by plain integers, so several
 * tests feed in numbers outside the catalogue and expect a fixed fallback. The date and the
 * nations of player and side are static state of the game, set before the question is asked.
 */
#include "GameLogic/SmallMap.h"
#include "Model/Order.h"

#include <gtest/gtest.h>

namespace quorvan {
namespace {

TEST(Nations, NamesNationsAndCoalitions) {
    EXPECT_EQ(Nations::GetName(Nations::YUGOSLAVIA_NRA), "Yugoslav Partisans");
    EXPECT_EQ(Nations::GetNationality(Nations::KINGDOM_OF_ITALY), "Italian Co-belligerent");
    EXPECT_EQ(Nations::GetName(Nations::REPUBLIC_OF_CHINA), "");
    EXPECT_EQ(Nations::GetName(102), "Minor Axis");
    EXPECT_EQ(Nations::GetNationality(101), "Western Allied");
    EXPECT_EQ(Nations::GetCoalitionName(2), "Axis Minor");
    EXPECT_EQ(Nations::GetCoalitionName(3), "Unknown");
    EXPECT_EQ(Nations::Find("FREE_FRANCE"), Nations::FREE_FRANCE);
    // The last two lie near the ends of int, where subtracting an offset or scaling before the
    // range check would overflow.
    for (const int nobody : {Nations::NONE, Nations::GENERIC, 38, 99, 103, 2000000000, -2147483647}) {
        EXPECT_EQ(Nations::GetName(nobody), "");
        EXPECT_EQ(Nations::GetTeam(nobody), Teams::ALLIED);
        EXPECT_EQ(Nations::GetOccupiedNationality(nobody), Nations::NONE);
        EXPECT_EQ(Nations::EquipmentFactor(nobody, 549), 1);
    }
}

TEST(Nations, EveryNationsEnemyHoldsItsLand) {
    // The nation that takes over an occupied land has to be on the opposite side, since the holder
    // is the land's enemy; NONE marks a nation that has no such occupier.
    for (int n = 0; n < Nations::NATION_COUNT; ++n) {
        const int occupier = Nations::GetOccupiedNationality(n);
        EXPECT_TRUE(occupier == Nations::NONE || Nations::GetTeam(occupier) != Nations::GetTeam(n))
            << Nations::GetName(n);
    }
    // Croatia's answer depends on the date: 496 still gives the kingdom, 497 the partisans. The
    // date is shared by all tests, hence the reset at the end.
    GameLogic::DateStatic = 496;
    EXPECT_EQ(Nations::GetOccupiedNationality(Nations::CROATIA), Nations::KINGDOM_OF_YUGOSLAVIA);
    GameLogic::DateStatic = 497;
    EXPECT_EQ(Nations::GetOccupiedNationality(Nations::CROATIA), Nations::YUGOSLAVIA_NRA);
    GameLogic::ResetStatics();
}

TEST(Nations, EquipmentImprovesThroughTheWar) {
    EXPECT_FLOAT_EQ(Nations::EquipmentFactor(Nations::US, 477), 1.2f);
    EXPECT_NEAR(Nations::EquipmentFactor(Nations::US, 500), 1.2564f, 0.0001f);
    EXPECT_NEAR(Nations::EquipmentFactor(Nations::USSR, 500), 1.0403f, 0.0001f);
    EXPECT_FLOAT_EQ(Nations::EquipmentFactor(Nations::USSR, 900), 1.27f);
}

TEST(Nations, NobodyOutsideTheCatalogueIsAtPeaceOrWar) {
    SmallMap map;
    EXPECT_TRUE(Nations::InWar(Nations::GERMANY));
    EXPECT_FALSE(Nations::InWar(Nations::US));
    EXPECT_EQ(Nations::GetDiplomaticStatus(Nations::US), Nations::DIPLOMACY_NEUTRAL);
    for (const int nobody : {Nations::NONE, Nations::GENERIC, 38, 101, 2000000000}) {
        // The two questions fall back differently: a number that is no nation isn't in the war,
        // yet its status reads at war.
        EXPECT_FALSE(Nations::InWar(nobody));
        EXPECT_EQ(Nations::GetDiplomaticStatus(nobody), Nations::DIPLOMACY_AT_WAR);
    }
}

TEST(Nations, OrdersBreakThePeace) {
    SmallMap map;
    // True when Germany's order against the target at that place would lead to war; false means
    // the peace holds.
    const auto after = [&](int target, int order, const Location &l) {
        return Nations::GetDiplomacyStateAfterOrder(target, Nations::GERMANY, order, false, &l) ==
               Nations::DIPLOMACY_AT_WAR;
    };
    EXPECT_TRUE(after(Nations::POLAND, Order::ORDER_MOVE_GROUND, map.Warsaw));
    EXPECT_FALSE(after(Nations::POLAND, Order::ORDER_REBASE, map.Warsaw));
    EXPECT_TRUE(after(Nations::HUNGARY, Order::ORDER_REBASE, map.Warsaw)) << "within one side";
    EXPECT_FALSE(after(Nations::POLAND, Order::ORDER_NUCLEARSTRIKE, map.Warsaw));
    EXPECT_FALSE(after(Nations::POLAND, Order::ORDER_MOVE_GROUND, map.Berlin)) << "already German";
    EXPECT_FALSE(after(Nations::BRITAIN, Order::ORDER_CONVOYATTACK, map.NorthSea)) << "the open sea";
    EXPECT_FALSE(after(Nations::GERMANY, Order::ORDER_MOVE_GROUND, map.Warsaw));
}

TEST(Nations, ParatroopersFlyWhatTheirSideHas) {
    // The side decides as well as the country: the Italian co-belligerents fly the American C-47,
    // while Italy keeps its own type. For the US the type changes with the date, at 530.
    const auto aircraft = [](int nation, int date) { return Nations::ParadropAircraft(nation, date)->Name; };
    EXPECT_EQ(aircraft(Nations::US, 529), "C-47 Skytrain");
    EXPECT_EQ(aircraft(Nations::US, 530), "C-47A Skytrain");
    EXPECT_EQ(aircraft(Nations::KINGDOM_OF_ITALY, 500), "C-47 Skytrain");
    EXPECT_EQ(aircraft(Nations::ITALY, 500), "SM.82 Marsupiale");
    EXPECT_EQ(aircraft(Nations::ROMANIA, 500), "Ju 52");
    EXPECT_EQ(aircraft(Nations::USSR, 500), "Li-2");
    EXPECT_EQ(aircraft(Nations::BRITAIN, 500), "Dakota Mk. I");
}

TEST(Teams, GoByTheirNationIfTheCampaignNamesOne) {
    SmallMap map;
    EXPECT_EQ(Teams::GetName(Teams::AXIS), "Axis");
    EXPECT_EQ(Teams::GetDescriptor(Teams::ALLIED), "Allied");
    EXPECT_EQ(Teams::GetPresentTense(Teams::AXIS), "the Axis are");
    Teams::AxisTeamNation = Nations::GERMANY;
    EXPECT_EQ(Teams::GetName(Teams::AXIS), "Germany");
    EXPECT_EQ(Teams::GetDescriptor(Teams::AXIS), "German");
    EXPECT_EQ(Teams::GetPresentTense(Teams::AXIS), "the German are");
    EXPECT_EQ(Teams::GetPastTense(Teams::AXIS), "the Axis have");
}

TEST(Utilities, PlayersCommandASideANationOrACoalition) {
    // The player's number chooses the rule: -1 commands the whole side, a nation commands itself,
    // and numbers such as 101 and 102 command a coalition. Numbers beyond those command nobody,
    // and -2 must not match NONE as though both were one nation.
    struct {
        int PlayerNation;
        int Unit;
        bool Commands;
    } const cases[] = {
        {-1, Nations::COMMUNIST_CHINA, true},
        {-1, Nations::GERMANY, false},
        {Nations::US, Nations::US, true},
        {Nations::US, Nations::BRITAIN, false},
        {101, Nations::GREECE, true},
        {101, Nations::POLAND, false},
        {100, Nations::US, false},
        {102, Nations::ROMANIA, true},
        {103, Nations::GERMANY, false},
        {2000000000, Nations::GERMANY, false},
        {-2, Nations::NONE, false},
    };
    // Clears the statics so that an earlier test doesn't decide the outcome, and again after the
    // loop because the last row leaves -2 behind.
    GameLogic::ResetStatics();
    for (const auto &one : cases) {
        GameLogic::PlayerNation[0] = one.PlayerNation;
        EXPECT_EQ(Utilities::IsPlayerControlled(one.Unit, 0), one.Commands)
            << one.PlayerNation << " " << one.Unit;
    }
    GameLogic::ResetStatics();
    EXPECT_EQ(Utilities::OtherTeam(Teams::ALLIED), Teams::AXIS);
    EXPECT_EQ(Utilities::OtherTeam(-1), Teams::AXIS);
}

} // namespace
} // namespace quorvan
