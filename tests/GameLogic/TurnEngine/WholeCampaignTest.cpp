#include "GameLogic/CampaignGame.h"

#include "Model/WorldMap.h"
#include "platform/Log.h"

#include <gtest/gtest.h>

using namespace quorvan;

namespace {

class WholeCampaign : public testing::TestWithParam<std::string> {};

} // namespace

TEST_P(WholeCampaign, SurvivesAnyOrders) {
    Random::Seed(2);
    Log::Clear();
    CampaignGame game(GetParam());
    for (int turn = 0; turn < 30; ++turn) {
        game.PlayWildTurn();
    }
    for (const std::string &line : Log::Lines())
        EXPECT_FALSE(line.starts_with("Error")) << line;
}

TEST_P(WholeCampaign, PlaysForThirtyTurns) {
    Random::Seed(1);
    Log::Clear();
    CampaignGame game(GetParam());
    ASSERT_FALSE(game.lman.location.empty());
    for (int turn = 0; turn < 30; ++turn)
        game.PlayTurn();
    for (const std::string &line : Log::Lines())
        EXPECT_FALSE(line.starts_with("Error")) << line;
}

INSTANTIATE_TEST_SUITE_P(Keys, WholeCampaign, testing::ValuesIn(WorldMap::Campaigns()),
                         [](const auto &key) { return key.param; });
