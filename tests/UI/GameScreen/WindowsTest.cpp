#include "GameScreenTest.h"
#include "LayoutCheck.h"

#include <algorithm>
#include <array>
#include <cctype>

namespace quorvan {
namespace {

// Opens every window of the game screen as a player does, and looks at it on four screens.
class WindowsTest : public GameScreenTest, public testing::WithParamInterface<const char *> {
protected:
    void Look(const std::string &window) {
        constexpr std::array<std::array<int, 2>, 4> Screens{
            {{1920, 1080}, {2400, 1080}, {1080, 2400}, {1280, 720}}};
        for (const auto &[width, height] : Screens) {
            player.Resize(width, height);
            player.Frames(2);
            const std::string size = std::to_string(width) + "x" + std::to_string(height);
            LayoutCheck(player.Scene(), window + " at " + size);
            player.TakePicture("window-" + window + "-" + GetParam() + "-" + size);
        }
    }

    void LookAtUnit(const std::string &place, const std::string &tab, const std::string &item) {
        player.Tap(place);
        player.Tap(tab + "TabButton");
        player.Frames();
        player.Hold("ItemGrid/" + item, 0.5f);
        Look(item);
        player.Tap("Close");
        EXPECT_FALSE(player.IsShown("InfoWindowObject"));
    }
};

TEST_P(WindowsTest, NothingIsCutOffCoveredOrTooSmall) {
    const bool small = GetParam() == std::string("Husky");
    Start(GetParam());
    Look("overview");
    const std::string port = small ? "Tunis" : "Scapa Flow";
    player.Tap(port);
    Look("info");
    LookAtUnit(port, "Ground", "DivisionItem");
    LookAtUnit(port, "Air", "SquadronItem");
    LookAtUnit(port, "Sea", "TaskForceItem");
    player.Tap("EndTurnButton");
    player.Frames(2);
    while (ui->mode == UIManager::MODE_REVIEW)
        player.Tap("ReviewNextButton");
    CloseNews();
    player.Tap("StatsWindowButton");
    for (const std::string page :
         {"Intelligence", "Statistics", "Diplomacy", "Encyclopedia", "Ships", "Tanks"}) {
        player.Tap(page + "Button");
        Look(page);
    }
}

INSTANTIATE_TEST_SUITE_P(Campaigns, WindowsTest, testing::Values("Husky", "Europe1939"));

} // namespace
} // namespace quorvan
