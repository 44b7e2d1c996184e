#include "GameLogic/CampaignGame.h"

#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/WorldMap.h"
#include "platform/Log.h"

#include <gtest/gtest.h>

using namespace quorvan;

namespace {

class WholeCampaign : public testing::TestWithParam<std::string> {};

// Sends everybody somewhere. What the rules forbid is refused, the rest must resolve.
void StirUp(CampaignGame &game) {
    const auto draw = [](const std::vector<Location *> &places) {
        return places.empty()
                   ? nullptr
                   : places[static_cast<size_t>(Random::Range(0, static_cast<int>(places.size())))];
    };
    const auto order = [&](auto &table, int first, int last) {
        for (Unit *unit : table)
            for (int attempt = 0; unit && !unit->Order && attempt < 4; ++attempt)
                if (Location *target = draw(attempt < 2 ? unit->Location->LandRoute : game.lman.location))
                    game.game.AddOrder(unit, target, Random::Range(first, last + 1));
    };
    order(game.uman.dvn, Order::ORDER_MOVE_GROUND, Order::ORDER_MOVE_SEATRANSPORT);
    order(game.uman.sqn, Order::ORDER_REBASE, Order::ORDER_STRATEGICBOMBING);
    order(game.uman.tf, Order::ORDER_MOVE_SEA, Order::ORDER_CONVOYATTACK);
}

} // namespace

TEST_P(WholeCampaign, SurvivesAnyOrders) {
    Random::Seed(2);
    Log::Clear();
    CampaignGame game(GetParam());
    for (int turn = 0; turn < 30; ++turn) {
        game.game.StartTurn(true, true);
        StirUp(game);
        game.game.EndTurn();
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
