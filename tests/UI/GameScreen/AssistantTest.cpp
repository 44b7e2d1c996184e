/*
 * Opens the statistics window, taps the assistant and one of its commands, and compares the number
 * of the player's orders of the matching type before and after. A second test gives the same
 * command twice, so that the second time nothing is left to order and an alert must say so. The
 * commands run one after another in the same game, so each starts from the orders the earlier ones
 * gave.
 */
#include "GameScreenTest.h"
#include "Model/Location.h"
#include "Model/Order.h"
#include "Model/Teams.h"
#include "Model/Unit.h"
#include "Model/Utilities.h"

#include <string>
#include <utility>

namespace quorvan {
namespace {

class AssistantTest : public GameScreenTest, public testing::WithParamInterface<std::pair<int, int>> {
protected:
    // Slots of the order list can be null, and orders of other sides stand in the same list, so
    // both are passed over.
    int PlayersOrders(int type) const {
        int count = 0;
        for (const Order *order : game->order)
            if (order && order->Type == type && Utilities::IsPlayerControlled(order->Unit->Nationality, 0))
                ++count;
        return count;
    }
};

TEST_P(AssistantTest, EachCommandGivesOrdersAndShowsThemOnTheMap) {
    const auto [width, height] = GetParam();
    player.Resize(width, height);
    GameLogic::PlayerTeam[0] = Teams::AXIS;
    Start("Europe1941");
    for (const auto &[command, type] : {std::pair{"DivisionsToFront", Order::ORDER_MOVE_GROUND},
                                        {"FightersToFront", Order::ORDER_REBASE},
                                        {"PatrolsOverTroops", Order::ORDER_CAP},
                                        {"PatrolsOverCities", Order::ORDER_CAP}}) {
        // Counted anew for each command, because both patrol commands give ORDER_CAP: the second
        // must add to what the first left.
        const int before = PlayersOrders(type);
        player.Tap("StatsWindowButton");
        player.Tap("AssistantButton");
        player.Frames(2);
        player.Tap(std::string(command) + "/Command");
        EXPECT_FALSE(player.IsShown("StatsWindowObject"));
        EXPECT_GT(PlayersOrders(type), before) << command;
        Rest();
        player.TakePicture("assistant-" + std::string(command) + "-" + std::to_string(width) + "x" +
                           std::to_string(height));
    }
}

TEST_F(GameScreenTest, TheAssistantSaysWhenThereIsNothingToDo) {
    Start("CaseYellow");
    for (const bool idle : {true, false}) {
        // An alert still on the screen from before would pass for a new one.
        ui->AlertText->Object()->SetActive(false);
        player.Tap("StatsWindowButton");
        player.Tap("AssistantButton");
        player.Frames(2);
        player.Tap("DivisionsToFront/Command");
        EXPECT_EQ(player.IsShown("AlertText"), !idle);
    }
}

INSTANTIATE_TEST_SUITE_P(Screens, AssistantTest,
                         testing::Values(std::pair{1280, 720}, std::pair{1920, 1080}, std::pair{2400, 1080},
                                         std::pair{1080, 2400}));

} // namespace
} // namespace quorvan
