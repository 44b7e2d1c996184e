#include "GameLogic/SmallMap.h"

#include <gtest/gtest.h>

#include <functional>

using namespace quorvan;

namespace {

struct Case {
    const char *Name;
    int Winner;
    std::function<void(SmallMap &)> Arrange;
};

class Victory : public testing::TestWithParam<Case> {};

void NoTerritory(SmallMap &map) {
    map.victory.AxisTerritoryVictory = map.victory.AlliedTerritoryVictory = false;
}

const Case Cases[] = {
    {"NothingReached", -1, [](SmallMap &) {}},
    {"AllObjectives", Teams::ALLIED,
     [](SmallMap &map) {
         map.victory.AlliedMandatory = {&map.Warsaw};
         map.victory.AlliedOptional = {&map.Berlin, &map.Danzig};
     }},
    {"OneObjectiveMissing", -1,
     [](SmallMap &map) {
         map.victory.AlliedMandatory = {&map.Warsaw, &map.Berlin};
         map.victory.AlliedOptionalsRequired = 0;
     }},
    {"BothAtOnce", Teams::AXIS,
     [](SmallMap &map) { map.victory.AxisOptionalsRequired = map.victory.AlliedOptionalsRequired = 0; }},
    {"TerritoryDoesNotCount", -1,
     [](SmallMap &map) {
         map.victory.AlliedOptionalsRequired = 0;
         NoTerritory(map);
     }},
    {"IndustryDestroyedOverTime", Teams::ALLIED,
     [](SmallMap &map) {
         map.victory.AlliedIndustryTarget = 100;
         map.game.IndustryDamageTotal[Teams::AXIS] = 60;
         map.game.IndustryDamage[Teams::AXIS] = 40;
     }},
    {"Casualties", Teams::AXIS,
     [](SmallMap &map) {
         map.victory.AxisCasualtyTarget = 1;
         map.game.TotalCasualties = {1000000, 1};
     }},
    {"CasualtiesOfTheAxis", Teams::ALLIED,
     [](SmallMap &map) {
         map.victory.AlliedCasualtyTarget = 1000;
         map.game.TotalCasualties = {1000, 1000000};
     }},
    {"TimeIsUp", Teams::ALLIED,
     [](SmallMap &map) {
         map.victory.VictoryTimeout = 477;
         map.victory.TimeoutTeam = Teams::ALLIED;
     }},
    {"TimeIsNotUp", -1, [](SmallMap &map) { map.victory.VictoryTimeout = 478; }},
    {"NuclearStrikes", Teams::ALLIED,
     [](SmallMap &map) {
         map.victory.NuclearWeapons = true;
         map.game.NuclearWeaponsUsed = {40, 0};
     }},
    {"SandboxKnowsNoTargets", -1,
     [](SmallMap &map) {
         SandboxManager::SandboxEnabled = true;
         map.victory.VictoryTimeout = 1;
         map.victory.AxisOptionalsRequired = 0;
     }},
    {"SandboxWithoutEnemyLand", Teams::ALLIED,
     [](SmallMap &map) {
         SandboxManager::SandboxEnabled = true;
         map.Berlin.Team = map.Hamburg.Team = Teams::ALLIED;
         map.NorthSea.Team = Teams::AXIS;
     }},
};

} // namespace

TEST_P(Victory, GoesToTheRightSide) {
    SmallMap map;
    GetParam().Arrange(map);
    map.game.CheckVictoryConditions();
    EXPECT_EQ(map.game.victor, GetParam().Winner);
    EXPECT_EQ(map.London.IntelLevel[Teams::AXIS], GetParam().Winner < 0 ? 0 : 500);
}

INSTANTIATE_TEST_SUITE_P(Conditions, Victory, testing::ValuesIn(Cases),
                         [](const auto &test) { return test.param.Name; });

TEST(ScriptedNews, ComesOnceInTheLanguageOfThePlayer) {
    SmallMap map;
    map.Add("Tripoli", Nations::ITALY, 0, -2000, {});
    map.Add("Maleme", Nations::GREECE, 600, -1500, {});
    map.Prepare();
    LocalisationManager::SELECTED_LANGUAGE = LocalisationManager::LANGUAGE_SPANISH;
    map.victory.Object()->Name = "EastAfrica";
    map.victory.OnCreate();
    ASSERT_EQ(map.victory.News.size(), 3u);
    EXPECT_EQ(map.victory.News[0].Message, "Ethiopian resistance forces launch uprising in Jimma.");
    map.victory.Object()->Name = "WesternDesert";
    map.victory.OnCreate();
    map.victory.DisplayTimeIncrement = 7;
    int shown = 0;
    for (map.game.date = Date(1941, 1, 1); map.game.date < Date(1941, 6, 30);
         map.game.date = map.game.date.AddDays(7)) {
        map.game.CheckVictoryConditions();
        shown += static_cast<int>(map.ui.NewsQueue.size());
        map.ui.NewsQueue.clear();
    }
    EXPECT_EQ(shown, 2);
    EXPECT_EQ(map.victory.News[1].Message, "Paracaidistas alemanes aterrizan en Creta.");
}

// Even if they free it in the same turn.
TEST(ScriptedNews, TellsOfRisingsOnlyInOccupiedPlaces) {
    for (const bool wasOccupied : {true, false}) {
        SmallMap map;
        map.victory.Object()->Name = "Bagration";
        map.victory.OnCreate();
        map.victory.DisplayTimeIncrement = 7;
        map.game.date = Date(1944, 8, 3);
        map.Warsaw.Team = Teams::ALLIED;
        map.Warsaw.OriginalTeam = wasOccupied ? Teams::AXIS : Teams::ALLIED;
        map.game.CheckVictoryConditions();
        EXPECT_EQ(map.ui.NewsQueue.size(), wasOccupied ? 1U : 0U);
    }
}
