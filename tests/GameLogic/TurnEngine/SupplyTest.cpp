#include "GameLogic/SmallMap.h"

#include "Model/DivisionType.h"

#include <gtest/gtest.h>

using namespace quorvan;

namespace {

class Supply : public testing::Test {
protected:
    SmallMap map;

    void SetUp() override {
        map.victory.OffMapSupply = false;
        map.Berlin.SupplyType = Location::SUPPLY_SOURCE;
        map.Hamburg.SupplyType = map.Danzig.SupplyType = map.London.SupplyType = Location::SUPPLY_PORT;
    }
    static float Of(const Location &l, int team) { return l.SupplyThroughput[static_cast<size_t>(team)]; }
    static const std::string &Line(const Location &l, int team) {
        return l.SupplyLineStr[static_cast<size_t>(team)];
    }
};

} // namespace

TEST_F(Supply, SpreadsOverOwnLandAndOneStepBeyond) {
    Location &minsk = map.Add("Minsk", Nations::USSR, 900, 60, {});
    minsk.LandRoute = {&map.Warsaw};
    map.Prepare();
    map.game.UpdateSupplyLines(false);
    EXPECT_EQ(Of(map.Hamburg, Teams::AXIS), 1);
    EXPECT_EQ(Of(map.Warsaw, Teams::AXIS), 1); // held by the enemy, yet within reach
    EXPECT_EQ(Line(map.Warsaw, Teams::AXIS), "Berlin - Warsaw");
    EXPECT_EQ(Of(minsk, Teams::AXIS), 0);
    EXPECT_EQ(Line(minsk, Teams::AXIS), "No supply line");
    EXPECT_EQ(Of(map.Danzig, Teams::ALLIED), 0);
}

TEST_F(Supply, CrossesTheSeaBetweenOpenPorts) {
    map.Danzig.Team = Teams::AXIS;
    map.Danzig.LandRoute.clear();
    for (Location *l : {&map.Berlin, &map.Warsaw})
        std::erase(l->LandRoute, &map.Danzig);
    map.game.UpdateSupplyLines(false);
    EXPECT_EQ(Of(map.Danzig, Teams::AXIS), 0.5f);
    EXPECT_EQ(Line(map.Danzig, Teams::AXIS), "Berlin - Hamburg (port) - Danzig");

    // An enemy fleet closes a port, but not the road to it.
    TaskForce &fleet = map.AddTaskForce(map.NorthSea, Nations::BRITAIN, "Tribal-Class");
    fleet.Location = &map.Hamburg;
    map.game.UpdateSupplyLines(false);
    EXPECT_EQ(Of(map.Danzig, Teams::AXIS), 0);
    EXPECT_EQ(Of(map.Hamburg, Teams::AXIS), 1);

    map.victory.OffMapSupply = true; // now open ports are sources themselves
    map.game.UpdateSupplyLines(false);
    EXPECT_EQ(Of(map.Danzig, Teams::AXIS), 1);
    EXPECT_EQ(Line(map.Danzig, Teams::AXIS), "Danzig");
    EXPECT_EQ(Of(map.London, Teams::ALLIED), 1);
}

TEST_F(Supply, RunsOutWhereNothingArrives) {
    Division &supplied = map.AddDivision(map.Berlin, Nations::GERMANY);
    Division &cutOff = map.AddDivision(map.Warsaw, Nations::POLAND);
    Division &atSea = map.AddDivision(map.NorthSea, Nations::POLAND);
    Division &frugal = map.AddDivision(map.Warsaw, Nations::POLAND);
    DivisionType type = *frugal.Type;
    type.InfiniteSupply = true;
    frugal.Type = &type;
    supplied.Supply = 300;
    supplied.AboardShips = true;

    map.game.UpdateSupplyLines(true);
    EXPECT_EQ(supplied.Supply, 2000);
    EXPECT_FALSE(supplied.AboardShips);
    EXPECT_EQ(cutOff.Supply, 1000);
    EXPECT_EQ(cutOff.Morale, 100);
    map.game.UpdateSupplyLines(true);
    EXPECT_EQ(cutOff.Supply, 0);
    EXPECT_EQ(cutOff.Morale, 0);
    EXPECT_EQ(atSea.Supply, 2000);
    EXPECT_EQ(frugal.Supply, 2000);
}

TEST_F(Supply, IndustryFollowsTheLandAtWar) {
    GameLogic &game = map.game;
    game.TimeIncrement = 2;
    game.DynamicIndustry = true;
    map.victory.AxisIndustry = 100;
    map.victory.AlliedIndustry = 200;
    map.Warsaw.Team = Teams::AXIS;
    map.Warsaw.Damage = 50;
    Nations::DiplomaticStatus[Nations::BRITAIN] = Nations::DIPLOMACY_NEUTRAL;
    game.IndustryDamage = {37, 1000};
    game.CalculateIndustryScores();
    EXPECT_EQ(game.IndustryScore, (std::array{100 + 25 + 25 + 12, 200 + 25}));
    EXPECT_EQ(game.SavedIndustryPoints, (std::array{2 * 125, 0}));

    // In a sandbox it is the share of all land at war: 125 and 50 of 200.
    SandboxManager::SandboxEnabled = true;
    SandboxManager::AlliedIndustry = 250;
    game.CalculateIndustryScores();
    EXPECT_EQ(game.IndustryScore, (std::array{750, 187}));
    Nations::ResetDiplomacy();
    game.CalculateIndustryScores();
    EXPECT_EQ(game.IndustryScore, (std::array{500, 500}));
}

TEST_F(Supply, WeatherFollowsTheSeason) {
    map.victory.TemperatureOffset = -1;
    map.Berlin.AverageTemperature = 8;
    map.Berlin.TemperatureRange = 12;
    map.game.date = Date(1940, 8, 1);
    map.game.UpdateWeather();
    EXPECT_NEAR(map.Berlin.Temperature, 19, 5.1f);
    EXPECT_FALSE(map.Berlin.SnowCovered);
    map.game.date = Date(1940, 2, 1);
    map.Berlin.AverageTemperature = 2;
    map.London.AverageTemperature = 12;
    map.London.TemperatureRange = 5;
    map.game.UpdateWeather();
    EXPECT_NEAR(map.Berlin.Temperature, -11, 5.1f);
    EXPECT_NEAR(map.Berlin.WeatherQuality, 40, 35.1f);
    EXPECT_TRUE(map.Berlin.SnowCovered);
    EXPECT_NEAR(map.London.Temperature, 6, 5.1f);
    EXPECT_FALSE(map.London.SnowCovered);
}
