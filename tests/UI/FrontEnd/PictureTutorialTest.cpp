#include "../GameScreen/LayoutCheck.h"
#include "FrontEnd/TutorialManager.h"
#include "MenuTest.h"
#include "drawing/Picture.h"
#include "interface/Image.h"

#include <utility>

namespace quorvan {
namespace {

class PictureTutorialTest : public MenuTest, public testing::WithParamInterface<std::pair<int, int>> {};

TEST_P(PictureTutorialTest, EachTapBringsTheNextPictureAndTheLastTheMenu) {
    const auto [width, height] = GetParam();
    player.Resize(width, height);
    OpenMenu();
    const std::string ending = height > width ? "-upright" : "";
    for (int round = 0; round < 2; ++round) {
        player.Tap("ManualButton");
        player.Frames();
        player.Tap("TutorialButton");
        for (int picture = 1; picture <= 6; ++picture) {
            ASSERT_TRUE(player.IsShown("Tutorial"));
            const std::string name = "tutorial/" + std::to_string(picture) + ending;
            EXPECT_TRUE(Picture::Exists(name));
            EXPECT_EQ(player.Find<Image>("TutorialPicture")->Picture->Name(), name);
            if (round == 0) {
                player.Frames();
                LayoutCheck(player.Scene(), name);
                player.TakePicture("menu-" + std::to_string(width) + "x" + std::to_string(height) +
                                   "-tutorial-" + std::to_string(picture));
            }
            player.Frames(10); // he looks at it
            player.TapAt({20, 20});
            if (picture < 6)
                player.TapAt({20, 20}); // a double press
        }
        EXPECT_FALSE(player.IsShown("Tutorial"));
        EXPECT_TRUE(player.IsShown("MenuPanel"));
        EXPECT_FALSE(player.IsShown("ManualPanel"));
    }
}

INSTANTIATE_TEST_SUITE_P(Screens, PictureTutorialTest,
                         testing::Values(std::pair{1280, 720}, std::pair{1920, 1080}, std::pair{2400, 1080},
                                         std::pair{1080, 2400}));

} // namespace
} // namespace quorvan
