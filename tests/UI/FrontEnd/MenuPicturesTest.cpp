#include "../GameScreen/LayoutCheck.h"
#include "MenuTest.h"
#include "drawing/Picture.h"
#include "interface/Image.h"
#include "interface/LayoutRect.h"

#include <utility>

namespace quorvan {
namespace {

class MenuPicturesTest : public MenuTest, public testing::WithParamInterface<std::pair<int, int>> {
protected:
    static std::string Size() {
        return std::to_string(GetParam().first) + "x" + std::to_string(GetParam().second);
    }
    // Nothing of a campaign's map is cut off, and yet it fills most of its place.
    void ExpectWholeMap() const {
        const Image &map = *player.Find<Image>("Map");
        const Rect &place = map.Object()->Get<LayoutRect>()->Area();
        const Vector2 fit{place.width / map.Picture->Size().x, place.height / map.Picture->Size().y};
        EXPECT_TRUE(map.KeepAspect && !map.Cover);
        EXPECT_GT(std::min(fit.x, fit.y) / std::max(fit.x, fit.y), 0.55f);
    }
    void Look(const std::string &state) {
        player.Frames(2);
        LayoutCheck(player.Scene(), state + " at " + Size());
        player.TakePicture("menu-" + Size() + "-" + state);
    }
};

TEST_P(MenuPicturesTest, NothingIsCutOffCoveredOrTooSmall) {
    if (GetParam().first == 2400 || GetParam().second == 2400)
        player.TakePhone(GetParam().first, GetParam().second);
    else
        player.Resize(GetParam().first, GetParam().second);
    OpenMenu();
    Look("main");
    player.Tap("CampaignButton");
    Look("campaign");
    ExpectWholeMap();
    player.Tap("CampaignSelectDropdown");
    player.Frames(2);
    player.TakePicture("menu-" + Size() + "-campaign-list");
    player.Find<Dropdown>("CampaignSelectDropdown")->Choose(22);
    Look("campaign-long");
    player.Tap("TeamSelectDropdown");
    player.Find<Dropdown>("TeamSelectDropdown")->Choose(9);
    Look("campaign-nation");
    player.Find<Dropdown>("CampaignSelectDropdown")->Choose(24);
    player.Find<Dropdown>("TeamSelectDropdown")->Choose(10); // the partisans, who have to wait
    Look("campaign-late");
    player.Tap("StartCampaignButton");
    Look("new-game");
    player.Tap("Back");
    player.Tap("SandboxButton");
    Look("sandbox");
    player.Tap("Back");
    player.Tap("OptionsButton");
    Look("options");
    player.Tap("Back");
    player.Tap("ManualButton");
    Look("manual");
    player.Tap("Back");
    menu->LoadingOverlay->SetActive(true);
    Look("loading");
}

// With the button that goes on with the last game there is most to show, and with a problem even more.
TEST_F(MenuTest, TheNameOfTheGameIsNeverCovered) {
    OpenMenu();
    menu->LastGameButton->SetActive(true);
    menu->LastGameText->SetText("Operation Husky (tutorial) \nAllies - July 1943");
    menu->LoadProblem->Object()->SetActive(true);
    const auto look = [this] {
        Layout::UpdateAll(player.Scene());
        const Rect &name = player.Find<LayoutRect>("MenuPanel/Name")->Area();
        const Rect &buttons = player.Find<LayoutRect>("MenuPanel/Buttons")->Area();
        const float needed = Layout::Measure(*player.Find("MenuPanel/Name"), name.width).y;
        EXPECT_GT(name.Top() - needed, buttons.Top()) << Window::Width() << "x" << Window::Height();
    };
    for (int width = 320; width <= 2560; width += 160)
        for (int height = 320; height <= 1600; height += 160) {
            Window::Resize(width, height);
            player.Frames(2);
            look();
        }
    for (const auto &[width, height] : {std::pair{2400, 1080}, {1080, 2400}, {1334, 750}, {2778, 1284}}) {
        player.TakePhone(width, height);
        look();
        player.TakePicture("menu-continue-" + std::to_string(width));
    }
}

INSTANTIATE_TEST_SUITE_P(Screens, MenuPicturesTest,
                         testing::Values(std::pair{1280, 720}, std::pair{960, 1050}, std::pair{640, 480},
                                         std::pair{1920, 1080}, std::pair{2400, 1080}, std::pair{1080, 2400},
                                         std::pair{1024, 768}, std::pair{768, 1024}, std::pair{900, 900}));

} // namespace
} // namespace quorvan
