#include "GameScreenTest.h"
#include "LayoutCheck.h"

#include <functional>
#include <utility>

namespace quorvan {
namespace {

class LayoutTest : public GameScreenTest, public testing::WithParamInterface<std::pair<int, int>> {
protected:
    void Look(const std::string &state) {
        player.Frames(2);
        const std::string size = std::to_string(GetParam().first) + "x" + std::to_string(GetParam().second);
        LayoutCheck(player.Scene(), state + " at " + size);
        player.TakePicture("layout-" + size + "-" + state);
    }
};

TEST_P(LayoutTest, NothingIsCutOffCoveredOrTooSmall) {
    player.Resize(GetParam().first, GetParam().second);
    Start("Husky");
    Look("overview");
    player.Tap("MenuButton");
    Look("menu");
    player.Tap("StayButton");
    player.Tap("Tunis");
    Look("info");
    for (const auto &[tab, name] :
         {std::pair{"GroundTabButton", "ground"}, {"AirTabButton", "air"}, {"SeaTabButton", "sea"}}) {
        player.Tap(tab);
        player.Tap("SelectAllButton");
        Look(name);
    }
    player.Tap("SailButton");
    Look("order");
    player.Tap("CancelButton");
    ui->NewsQueue.emplace_back(
        1, "British troops have landed in Sicily.\n\nItaly is expected to ask for an armistice.");
    ui->DeselectBase();
    Look("news");
    player.Tap("NewsClose");
    UIManager::END_TURN_CONFIRMATION = true;
    player.Tap("EndTurnButton");
    UIManager::END_TURN_CONFIRMATION = false;
    Look("end-turn");
    player.Tap("EndTurnConfirm");
    player.Frames(3);
    Look("review");
}

INSTANTIATE_TEST_SUITE_P(Screens, LayoutTest,
                         testing::Values(std::pair{1280, 720}, std::pair{1920, 1080}, std::pair{2400, 1080},
                                         std::pair{1080, 2400}));

} // namespace
} // namespace quorvan
