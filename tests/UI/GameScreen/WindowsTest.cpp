#include "GameScreenTest.h"
#include "LayoutCheck.h"

#include <utility>

namespace quorvan {
namespace {

// Opens every window of the game screen as a player does, on four screens.
class WindowsTest : public GameScreenTest, public testing::WithParamInterface<std::pair<int, int>> {
protected:
    void Look(const std::string &state) {
        player.Frames(2);
        const std::string size = std::to_string(GetParam().first) + "x" + std::to_string(GetParam().second);
        LayoutCheck(player.Scene(), state + " at " + size);
        player.TakePicture("window-" + size + "-" + state);
    }
};

TEST_P(WindowsTest, NothingIsCutOffCoveredOrTooSmall) {
    player.Resize(GetParam().first, GetParam().second);
    Start("Husky");
    player.Tap("Tunis");
    Look("info");
    for (const auto &[tab, name] :
         {std::pair{"GroundTabButton", "division"}, {"AirTabButton", "squadron"}, {"SeaTabButton", "fleet"}}) {
        player.Tap(tab);
        player.Frames();
        player.Hold("ItemGrid/" + std::string(name == std::string("division")   ? "DivisionItem"
                                              : name == std::string("squadron") ? "SquadronItem"
                                                                                : "TaskForceItem"),
                    0.5f);
        Look(name);
        player.Tap("Close");
    }
    player.Tap("StatsWindowButton");
    Look("intelligence");
    for (const std::string page : {"Statistics", "Diplomacy", "Encyclopedia", "Ships", "Tanks"}) {
        player.Tap(page + "Button");
        Look(page);
    }
}

INSTANTIATE_TEST_SUITE_P(Screens, WindowsTest,
                         testing::Values(std::pair{1280, 720}, std::pair{1920, 1080}, std::pair{2400, 1080},
                                         std::pair{1080, 2400}));

} // namespace
} // namespace quorvan
