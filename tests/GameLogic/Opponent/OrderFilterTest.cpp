#include "GameLogic/SmallMap.h"
#include "Model/Order.h"

#include <gtest/gtest.h>

using namespace quorvan;

namespace {

constexpr int Axis = Teams::AXIS, Allied = Teams::ALLIED;

class OrderFilter : public testing::Test {
protected:
    SmallMap map;
    AI &ai = map.ai;

    OrderFilter() {
        ai.UpdateRankings();
        Nations::DiplomaticStatus.fill(Nations::DIPLOMACY_AT_WAR);
    }
};

} // namespace

TEST_F(OrderFilter, KeepsNationsToTheirTheatres) {
    struct Case {
        int Month, Year, Nation, Land, Holder;
        bool Home, Allowed;
    };
    // clang-format off
    const Case cases[] = {
        {9, 1939, Nations::GERMANY, Nations::POLAND, Allied, true, true},
        {12, 1940, Nations::GERMANY, Nations::USSR, Allied, true, false},
        {1, 1941, Nations::GERMANY, Nations::USSR, Allied, true, true},
        {10, 1939, Nations::ITALY, Nations::USSR, Allied, true, false}, // Winter War
        {4, 1940, Nations::ITALY, Nations::USSR, Allied, true, true},
        {10, 1939, Nations::FINLAND, Nations::USSR, Allied, true, true},
        {10, 1939, Nations::USSR, Nations::FINLAND, Axis, true, true},
        {10, 1939, Nations::USSR, Nations::POLAND, Axis, true, false},
        {10, 1940, Nations::USSR, Nations::POLAND, Axis, true, true},
        {6, 1944, Nations::USSR, Nations::GERMANY, Axis, true, true},
        {12, 1942, Nations::USSR, Nations::ROMANIA, Axis, true, false},
        {1, 1943, Nations::USSR, Nations::ROMANIA, Axis, true, true},
        {6, 1944, Nations::BRITAIN, Nations::FINLAND, Axis, true, false},
        {6, 1944, Nations::BRITAIN, Nations::CROATIA, Axis, true, false},
        {6, 1944, Nations::BRITAIN, Nations::GERMANY, Axis, true, true},
        {12, 1941, Nations::BRITAIN, Nations::GERMANY, Axis, true, false},
        {12, 1940, Nations::BRITAIN, Nations::FRANCE, Allied, true, false}, // an ally's land
        {1, 1941, Nations::BRITAIN, Nations::FRANCE, Allied, true, true},
        {12, 1940, Nations::BRITAIN, Nations::VICHY_FRANCE, Axis, true, false},
        {1, 1941, Nations::BRITAIN, Nations::VICHY_FRANCE, Axis, true, true},
        {12, 1941, Nations::FREE_FRANCE, Nations::BELGIUM, Axis, true, false},
        {1, 1942, Nations::FREE_FRANCE, Nations::BELGIUM, Axis, true, true},
        {6, 1943, Nations::VICHY_FRANCE, Nations::BRITAIN, Allied, false, true},
        {6, 1943, Nations::VICHY_FRANCE, Nations::BRITAIN, Allied, true, false},
        {6, 1943, Nations::VICHY_FRANCE, Nations::GREECE, Allied, true, false},
        {6, 1943, Nations::FINLAND, Nations::ROMANIA, Axis, true, false}, // never an ally's land
        {6, 1943, Nations::FINLAND, Nations::USSR, Axis, true, true},
        {6, 1943, Nations::GREECE, Nations::ITALY, Axis, true, false},
        {6, 1943, Nations::GREECE, Nations::GREECE, Axis, true, true},
        {10, 1942, Nations::US, Nations::ITALY, Axis, true, false},
        {11, 1942, Nations::US, Nations::ITALY, Axis, true, true},
        {12, 1941, Nations::GERMANY, Nations::BRITAIN, Allied, true, false},
        {12, 1941, Nations::GERMANY, Nations::BRITAIN, Allied, false, true},
        {6, 1943, Nations::GERMANY, Nations::ETHIOPIA, Allied, true, false},
        {6, 1943, Nations::ITALY, Nations::ETHIOPIA, Allied, true, true},
    };
    // clang-format on
    Location &l = map.Warsaw;
    for (const Case &c : cases) {
        GameLogic::DateStatic = Utilities::DateInt(c.Month, c.Year);
        l.Nationality = c.Land;
        l.Team = c.Holder;
        l.HomeTerritory = c.Home;
        EXPECT_EQ(ai.NationCanReinforce(c.Nation, &l, AI::TYPE_GROUND), c.Allowed)
            << Nations::GetNationality(c.Nation) << " troops in " << Nations::GetName(c.Land) << ", "
            << Utilities::DateIntToText(GameLogic::DateStatic);
        ai.Historical = false;
        EXPECT_TRUE(ai.NationCanReinforce(c.Nation, &l, AI::TYPE_GROUND));
        ai.Historical = true;
        EXPECT_TRUE(ai.NationCanReinforce(c.Nation, &map.NorthSea, AI::TYPE_GROUND));
    }
}

// Occupied Iraq stays closed to units that an Allied planner asks about, until March 1941.
TEST_F(OrderFilter, AsksWhoIsPlanning) {
    Location &basra = map.Add("Basra", Nations::IRAQ, 900, -900, {});
    basra.Team = Allied;
    GameLogic::DateStatic = Utilities::DateInt(2, 1941);
    EXPECT_TRUE(map.ai.NationCanReinforce(Nations::BRITAIN, &basra, AI::TYPE_GROUND));
    EXPECT_FALSE(map.fai.NationCanReinforce(Nations::BRITAIN, &basra, AI::TYPE_GROUND));
    GameLogic::DateStatic = Utilities::DateInt(3, 1941);
    EXPECT_TRUE(map.fai.NationCanReinforce(Nations::BRITAIN, &basra, AI::TYPE_GROUND));
}

TEST_F(OrderFilter, NeutralsStayAtHomeAndInPeace) {
    Nations::DiplomaticStatus[Nations::GERMANY] = Nations::DIPLOMACY_NEUTRAL;
    Division &guards = map.AddDivision(map.Berlin, Nations::GERMANY);
    EXPECT_EQ(ai.AddOrderIfPossible(&guards, &map.Warsaw, Order::ORDER_MOVE_GROUND), "Fail");
    EXPECT_EQ(ai.AddOrderIfPossible(&guards, &map.Hamburg, Order::ORDER_MOVE_GROUND), "");
    EXPECT_FALSE(ai.NationCanReinforce(Nations::GERMANY, &map.Warsaw, AI::TYPE_GROUND));

    // A neutral's ships don't sail into its own lost ports.
    Nations::DiplomaticStatus[Nations::POLAND] = Nations::DIPLOMACY_NEUTRAL;
    EXPECT_TRUE(ai.NationCanReinforce(Nations::POLAND, &map.Danzig, AI::TYPE_SEA));
    map.Danzig.Team = Axis;
    EXPECT_FALSE(ai.NationCanReinforce(Nations::POLAND, &map.Danzig, AI::TYPE_SEA));
    EXPECT_TRUE(ai.NationCanReinforce(Nations::POLAND, &map.Danzig, AI::TYPE_GROUND));

    // The neutral may also be the one that would be attacked.
    Nations::DiplomaticStatus[Nations::GERMANY] = Nations::DIPLOMACY_AT_WAR;
    EXPECT_EQ(ai.AddOrderIfPossible(&guards, &map.Warsaw, Order::ORDER_MOVE_GROUND), "Fail");

    for (const int nobody : {-1, 38, 2000000000}) {
        guards.Nationality = nobody;
        EXPECT_FALSE(ai.NationCanReinforce(nobody, &map.Warsaw, AI::TYPE_GROUND));
        ai.AddOrderIfPossible(&guards, &map.Warsaw, Order::ORDER_MOVE_GROUND);
    }
}

TEST_F(OrderFilter, TheWinterWarStaysApart) {
    map.Warsaw.Nationality = Nations::USSR;
    Division &germans = map.AddDivision(map.Berlin, Nations::GERMANY);
    const auto march = [&](int month, int year) {
        GameLogic::DateStatic = Utilities::DateInt(month, year);
        return ai.AddOrderIfPossible(&germans, &map.Warsaw, Order::ORDER_MOVE_GROUND);
    };
    EXPECT_EQ(march(10, 1939), "");
    EXPECT_EQ(march(11, 1939), "Fail");
    EXPECT_EQ(march(3, 1940), "Fail");
    EXPECT_EQ(march(4, 1940), "");
    ai.Historical = false;
    EXPECT_EQ(march(3, 1940), "");
    EXPECT_EQ(ai.AddOrderIfPossible(&germans, &map.London, Order::ORDER_MOVE_GROUND),
              "Out of range!\nDivision can only move 650km by road.\nNo road leads to London.");
}
