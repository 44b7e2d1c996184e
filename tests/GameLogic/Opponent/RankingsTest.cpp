#include "GameLogic/SmallMap.h"

#include "platform/Log.h"

#include <gtest/gtest.h>

#include <cmath>
#include <limits>

using namespace quorvan;

namespace {

// The Axis rate the map.
class Rankings : public testing::Test {
protected:
    SmallMap map;
    AI &ai = map.ai;

    float ValueOf(const Location &l) const { return ai.LocationValue[l.LocationManagerIndex]; }
    int StepsToFront(const Location &l) const { return ai.DistanceFromFrontline[l.LocationManagerIndex]; }
};

} // namespace

TEST_F(Rankings, MistakesDependOnDifficulty) {
    ai.SetDifficulty(AI::MEDIUM);
    EXPECT_EQ(ai.MistakeChance, 20);
    ai.SetDifficulty(3);
    ai.SetDifficulty(-1);
    EXPECT_EQ(ai.Difficulty, AI::MEDIUM);
    ai.SetDifficulty(AI::EASY);
    int mistakes = 0;
    for (int i = 0; i < 10000; ++i)
        mistakes += ai.MistakeMade();
    EXPECT_NEAR(mistakes, 4000, 250);
}

TEST_F(Rankings, WantsWhatIsBigCloseAndSurrounded) {
    ai.UpdateRankings();
    EXPECT_EQ(ai.HostileBaseCount, 3);
    // Next to the side's land: 45, and twice its size and 20; half of its neighbours are the side's.
    EXPECT_FLOAT_EQ(ValueOf(map.Warsaw), (45 + 2 * 70) * 1.5f);
    EXPECT_NEAR(ValueOf(map.London), 70 * 4 / 2.44, 0.01);
    // No ship reaches Berlin, so that only its neighbours give it value. It is rated before theirs rises.
    EXPECT_FLOAT_EQ(ValueOf(map.Berlin), 2 * 0.2f + 0.01f * 2 * 185);
    EXPECT_FLOAT_EQ(ValueOf(map.Hamburg), 2);

    ai.AntiBorderGore = 0;
    map.Warsaw.SupplyType = Location::SUPPLY_PORT;
    ai.UpdateRankings();
    EXPECT_FLOAT_EQ(ValueOf(map.Warsaw), 45 + 2 * 80);
}

TEST_F(Rankings, HinterlandCountsLess) {
    Location &munich = map.Add("Munich", Nations::GERMANY, 0, -500, {});
    Location &passau = map.Add("Passau", Nations::GERMANY, 0, -600, {});
    Location &island = map.Add("Rügen", Nations::GERMANY, 100, 300, {SeaRegion::REGION_BALTIC});
    munich.LandRoute = {&map.Berlin, &passau};
    map.Prepare();
    map.victory.Naval = false;
    ai.UpdateRankings();
    EXPECT_EQ(StepsToFront(map.Warsaw), 0);
    EXPECT_EQ(StepsToFront(map.Berlin), 1);
    EXPECT_EQ(StepsToFront(passau), 3);
    EXPECT_EQ(StepsToFront(island), 18);
    EXPECT_FLOAT_EQ(ValueOf(passau), 0.4f / 3);

    map.victory.Naval = true;
    ai.UpdateRankings();
    EXPECT_EQ(StepsToFront(island), 0);
    EXPECT_EQ(StepsToFront(passau), 3);
}

// A sea that knows of one valuable sea is worth more when that one was rated first.
TEST_F(Rankings, SeasPassTheirValueOn) {
    const auto addSea = [this](const std::string &name, float x) -> Location & {
        Location &sea = map.Add(name, Nations::BRITAIN, x, 0, {SeaRegion::REGION_ATLANTIC});
        sea.Ocean = true;
        return sea;
    };
    const Location &farEast = addSea("Far East", 9000);
    const Location &east = addSea("East", 5000);
    const Location &west = addSea("West", -5000);
    const Location &farWest = addSea("Far West", -9000);
    map.Prepare();
    ai.UpdateRankings();
    EXPECT_GT(ValueOf(east), 10);
    EXPECT_GT(ValueOf(west), 10);
    EXPECT_EQ(ValueOf(farEast), 5);
    EXPECT_EQ(ValueOf(farWest), 8);
}

TEST_F(Rankings, SortsPlacesByKindAndValue) {
    ai.UpdateRankings();
    // Danzig and Warsaw are worth the same.
    EXPECT_EQ(ai.RankedLocation,
              (std::vector{&map.Danzig, &map.Warsaw, &map.London, &map.NorthSea, &map.Berlin, &map.Hamburg}));
    EXPECT_EQ(ai.FriendlyLocationIndex, (std::vector{4, 5}));
    EXPECT_EQ(ai.FriendlyOrOceanLocationIndex, (std::vector{3, 4, 5}));
    EXPECT_EQ(ai.EnemyLocationIndex, (std::vector{0, 1, 2}));
    EXPECT_EQ(ai.EnemyOrOceanLocationIndex, (std::vector{0, 1, 2, 3}));
    EXPECT_EQ(ai.OceanLocationIndex, std::vector{3});
    EXPECT_EQ(ai.InNavalRange, (std::vector{false, false, false, false, false, true}));
    EXPECT_EQ(ai.GetLocationRankedIndex(&map.London), 2);
    EXPECT_EQ(ai.GetRandomOceanBase(), &map.NorthSea);

    Log::Clear();
    const Location elsewhere;
    EXPECT_EQ(ai.GetLocationRankedIndex(&elsewhere), -1);
    EXPECT_EQ(Log::Lines(), std::vector<std::string>{"Error: location ''not in ranked list"});
}

TEST_F(Rankings, NothingIsDrawnFromAnEmptyList) {
    Random::Seed(5);
    const int next = Random::Range(0, 1000000);
    Random::Seed(5);
    EXPECT_EQ(ai.GetRandomFriendlyBase(), nullptr);
    EXPECT_EQ(ai.GetRandomFriendlyOrOceanBase(), nullptr);
    EXPECT_EQ(ai.GetRandomEnemyBase(), nullptr);
    EXPECT_EQ(ai.GetRandomEnemyOrOceanBase(), nullptr);
    EXPECT_EQ(ai.GetRandomOceanBase(), nullptr);
    EXPECT_EQ(Random::Range(0, 1000000), next);
}

// Whatever a file says, every place gets its rank.
TEST_F(Rankings, BearsSenselessSettings) {
    map.London.Size = -2'000'000;
    for (const float aggression : {0.0f, -50.0f, std::numeric_limits<float>::infinity(), std::nanf("")}) {
        ai.ScenarioAggression = aggression;
        map.game.StartTurn(false, true);
        EXPECT_GE(ai.Aggression(), 1);
        EXPECT_EQ(ai.RankedLocation.back(), &map.London);
        for (const float value : ai.RankedLocationValue)
            EXPECT_TRUE(std::isfinite(value));
        for (const float strength : ai.ExcessAA)
            EXPECT_TRUE(std::isfinite(strength));
    }
}
