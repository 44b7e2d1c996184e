#include "SmallScreen.h"

#include <gtest/gtest.h>

#include <functional>

namespace quorvan {
namespace {

// The Axis holds Hamburg and Berlin, the Allies the rest. They need Berlin, the Axis has no goal.
class BerlinCampaign : public SmallScreen {
public:
    BerlinCampaign() {
        victory.AlliedMandatory = {&Berlin};
        victory.AlliedOptionalsRequired = 0;
        victory.AxisTerritoryVictory = false;
    }
};

class OverviewTextTest : public testing::Test {
protected:
    BerlinCampaign map;
};

TEST(OverviewGoalsTest, SaysWhatEachSideStillNeedsToDo) {
    struct Case {
        std::function<void(BerlinCampaign &)> Change;
        std::string Text;
    };
    // clang-format off
    const Case cases[] = {
        {[](BerlinCampaign &) {}, "Allies need to capture Berlin"},
        {[](BerlinCampaign &m) { m.victory.AlliedMandatory = {&m.Berlin, &m.London, &m.Hamburg}; },
         "Allies need to capture Berlin and Hamburg"},
        {[](BerlinCampaign &m) { m.victory.AlliedOptional = {&m.Hamburg}; m.victory.AlliedOptionalsRequired = 1; },
         "Allies need to capture Berlin plus at least 1 of Hamburg"},
        {[](BerlinCampaign &m) {
             m.Danzig.Team = m.Warsaw.Team = Teams::AXIS;
             m.victory.AlliedMandatory = {&m.London};
             m.victory.AlliedOptional = {&m.London, &m.Danzig, &m.Berlin, &m.Warsaw};
             m.victory.AlliedOptionalsRequired = 3;
         }, "Allies need to capture at least 2 of Danzig, Berlin, or Warsaw"},
        {[](BerlinCampaign &m) {
             m.victory.AlliedIndustryTarget = 5000;
             m.victory.AlliedCasualtyTarget = 60000;
             m.game.IndustryDamageTotal = {1000, 4000};
             m.game.TotalCasualties = {1500, 7};
         }, "Allies need to capture Berlin or cause 4,000 more points of damage to Axis industry"
            " or cause 58,500 more Axis casualties"},
        {[](BerlinCampaign &m) { m.victory.VictoryTimeout = Utilities::DateInt(9, 1943); },
         "Allies need to capture Berlin by September 1943\n\nAxis need to survive until September 1943"},
        {[](BerlinCampaign &m) {
             m.victory.VictoryTimeout = Utilities::DateInt(9, 1943);
             m.victory.TimeoutTeam = Teams::ALLIED;
             m.victory.AxisCasualtyTarget = 10;
         }, "Allies need to capture Berlin or survive until September 1943"
            "\n\nAxis need to cause 10 more Allied casualties by September 1943"},
        {[](BerlinCampaign &m) { m.victory.VictoryTimeout = 480; m.victory.TimeoutTeam = -1; },
         "Allies need to capture Berlin or survive until December 1939"
         "\n\nAxis need to survive until December 1939"},
        {[](BerlinCampaign &m) {
             m.victory.VictoryTimeout = Utilities::DateInt(2, 1940);
             m.victory.AlliedTerritoryVictory = false;
             Teams::AxisTeamNation = Nations::GERMANY;
         }, "Germany needs to survive until February 1940"},
    };
    // clang-format on
    for (const Case &example : cases) {
        BerlinCampaign map;
        example.Change(map);
        EXPECT_EQ(map.Screen.GetVictoryConditionText(), example.Text);
    }
}

TEST_F(OverviewTextTest, TheFirstConditionThatIsMetGivesTheVerdict) {
    const auto text = [this] { return map.Screen.GetVictoryConditionText(); };
    map.game.victor = Teams::AXIS;
    map.game.NuclearWeaponsUsed = {0, 1};
    EXPECT_EQ(text(), "Allies surrenders following Axis nuclear attack.");
    map.game.victor = -2; // the game goes on
    map.victory.VictoryTimeout = Utilities::DateInt(9, 1939);
    EXPECT_EQ(text(), "Axis have survived until time limit.");
    map.victory.TimeoutTeam = -1;
    EXPECT_EQ(text(), "Allies have survived until time limit.");
    map.victory.AlliedCasualtyTarget = 1000;
    map.game.TotalCasualties = {2234, 0};
    EXPECT_EQ(text(), "Allies have achieved all victory conditions (1,000 Axis casualties)");
    map.victory.AxisIndustryTarget = 10;
    map.game.IndustryDamageTotal = {0, 10};
    EXPECT_EQ(text(), "Axis have achieved all victory conditions (Allied industrial capacity destroyed)");
    map.victory.AlliedIndustryTarget = 10;
    map.game.IndustryDamageTotal = {10, 10};
    EXPECT_EQ(text(), "Allies have achieved all victory conditions (Axis industrial capacity destroyed)");
    map.victory.AxisTerritoryVictory = true;
    map.victory.AxisOptionalsRequired = 0;
    EXPECT_EQ(text(), "Axis have achieved all victory conditions (all required territory captured)");
    map.Berlin.Team = Teams::ALLIED;
    EXPECT_EQ(text(), "Allies have achieved all victory conditions (all required territory captured)");
    map.game.victor = Teams::AXIS; // whatever the Allies have reached as well
    EXPECT_EQ(text(), "Axis have achieved all victory conditions (all required territory captured)");
}

TEST_F(OverviewTextTest, ASandboxGameIsWonByCaptureOrByTheBomb) {
    SandboxManager::SandboxEnabled = true;
    const std::string sentence = "Sandbox mode - capture all hostile bases to win.";
    map.game.NuclearWeaponsUsed = {2, 0};
    for (const int undecided : {-1, -2}) {
        map.game.victor = undecided;
        EXPECT_EQ(map.Screen.GetVictoryConditionText(), sentence);
    }
    map.game.victor = Teams::ALLIED;
    EXPECT_EQ(map.Screen.GetVictoryConditionText(), "Axis surrenders following Allied nuclear attack.");
    map.game.NuclearWeaponsUsed = {0, 2};
    EXPECT_EQ(map.Screen.GetVictoryConditionText(), sentence);
}

TEST_F(OverviewTextTest, ListsTheLossesOfBothSides) {
    map.game.TotalCasualties = {12345, 2};
    map.game.GroundCasualties = {12000, 2};
    map.game.PoWCasualties = {1500, 0};
    map.game.TankCasualties = {40, 0};
    map.game.AircraftCasualties = {50, 0};
    map.game.AircrewCasualties = {60, 0};
    map.game.ShipCasualties = {7, 0};
    map.game.SailorCasualties = {1285, 0};
    EXPECT_EQ(map.Screen.GetStatisticsText(), "Total Axis casualties: <indent=16em>12,345</indent>\n"
                                              "Total Allied casualties: <indent=16em>2</indent>\n"
                                              "\n"
                                              "Axis casualties and losses:\n"
                                              "\t12,000 soldiers (1,500 captured)\n"
                                              "\t40 tanks\n"
                                              "\t50 aircraft\n"
                                              "\t60 air crew\n"
                                              "\t7 warships\n"
                                              "\t1,285 sailors\n"
                                              "Total losses: 12,345 men\n"
                                              "\n"
                                              "Allied casualties and losses:\n"
                                              "\t2 soldiers (0 captured)\n"
                                              "\t0 tanks\n"
                                              "\t0 aircraft\n"
                                              "\t0 air crew\n"
                                              "\t0 warships\n"
                                              "\t0 sailors\n"
                                              "Total losses: 2 men\n");
}

TEST_F(OverviewTextTest, IsEmptyWhileThereIsNoCampaign) {
    map.Screen.UpdateOverviewText();
    EXPECT_EQ(map.Screen.OverviewText->Text(),
              map.Screen.GetVictoryConditionText() + "\n\n" + map.Screen.GetStatisticsText());
    map.game.victory = nullptr;
    map.Screen.UpdateOverviewText();
    EXPECT_EQ(map.Screen.OverviewText->Text(), "");
}

} // namespace
} // namespace quorvan
