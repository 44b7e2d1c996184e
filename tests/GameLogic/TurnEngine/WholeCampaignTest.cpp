#include "GameLogic/CampaignGame.h"

#include "Model/WorldMap.h"
#include "TurnEngine/SaveFile.h"
#include "platform/Log.h"

#include <gtest/gtest.h>

using namespace quorvan;

namespace {

class AnyCampaign : public testing::TestWithParam<std::string> {};

} // namespace

TEST_P(AnyCampaign, SurvivesAnyOrders) {
    Random::Seed(2);
    Log::Clear();
    CampaignGame game(GetParam());
    for (int turn = 0; turn < 30; ++turn) {
        game.PlayWildTurn();
    }
    for (const std::string &line : Log::Lines())
        EXPECT_FALSE(line.starts_with("Error")) << line;
}

TEST_P(AnyCampaign, PlaysForThirtyTurns) {
    Random::Seed(1);
    Log::Clear();
    CampaignGame game(GetParam());
    ASSERT_FALSE(game.lman.location.empty());
    for (int turn = 0; turn < 30; ++turn)
        game.PlayTurn();
    for (const std::string &line : Log::Lines())
        EXPECT_FALSE(line.starts_with("Error")) << line;
}

// From the landing in July to the end of August, when time runs out at the latest.
TEST(WholeCampaign, HuskyIsDecided) {
    Random::Seed(1);
    CampaignGame game("Husky");
    const int started = GameLogic::DateStatic;
    for (int turn = 0; turn < 40 && game.game.victor < 0; ++turn)
        game.PlayTurn();
    EXPECT_GE(game.game.victor, 0);
    EXPECT_LE(GameLogic::DateStatic, started + 2);
    EXPECT_EQ(game.lman.location[0]->IntelLevel, (std::array{500.0f, 500.0f}));
    const int winner = game.game.victor;
    const auto saved = SaveFile::FromText(Files::ReadText(SaveFile::SlotPath(GameLogic::SaveSlot)).value());
    EXPECT_EQ(saved->Victor, winner);
    game.PlayTurn(); // one may go on
    EXPECT_EQ(game.game.victor, winner);
}

INSTANTIATE_TEST_SUITE_P(Keys, AnyCampaign, testing::ValuesIn(WorldMap::Campaigns()),
                         [](const auto &key) { return key.param; });
