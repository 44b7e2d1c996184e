#include "GameScreen/NewsPopup.h"
#include "GameScreenTest.h"
#include "LayoutCheck.h"
#include "LocalisationManager.h"

#include <functional>
#include <utility>

namespace quorvan {
namespace {

struct Screen {
    int Width;
    int Height;
    int Language = LocalisationManager::LANGUAGE_ENGLISH;
};

class LayoutTest : public GameScreenTest, public testing::WithParamInterface<Screen> {
protected:
    ~LayoutTest() override { LocalisationManager::SELECTED_LANGUAGE = LocalisationManager::LANGUAGE_ENGLISH; }

    void Look(const std::string &state) {
        player.Frames(2);
        const std::string size =
            std::to_string(GetParam().Width) + "x" + std::to_string(GetParam().Height) +
            (GetParam().Language == LocalisationManager::LANGUAGE_SPANISH ? "-spanish" : "");
        LayoutCheck(player.Scene(), state + " at " + size);
        player.TakePicture("layout-" + size + "-" + state);
    }
};

TEST_P(LayoutTest, NothingIsCutOffCoveredOrTooSmall) {
    LocalisationManager::SELECTED_LANGUAGE = GetParam().Language;
    Start("Husky");
    if (GetParam().Width == 2400 || GetParam().Height == 2400)
        player.TakePhone(GetParam().Width, GetParam().Height);
    else
        player.Resize(GetParam().Width, GetParam().Height);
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
    ui->ReviewIndex = 0;
    for (int i = 0; i < 40; ++i)
        game->LocationAAR[0].AddLogLine(
            "Allied aircraft of the 12th Squadron attack the 206th Coastal Division", i / 10);
    player.Frames();
    player.Tap("LogButton");
    Look("log");
    player.Tap("Close");
    ui->HotseatPopup->SetText("Yugoslavian player's turn");
    ui->VictoryText->SetText("Victoria de Aliados");
    for (SceneObject *box : {ui->HotseatPopupObject, ui->VictoryPanel}) {
        box->SetActive(true);
        Look(box->Name);
        box->SetActive(false);
    }
}

INSTANTIATE_TEST_SUITE_P(Screens, LayoutTest,
                         testing::Values(Screen{1280, 720}, Screen{1920, 1080}, Screen{2400, 1080},
                                         Screen{1080, 2400}, Screen{960, 1050}, Screen{640, 480},
                                         Screen{960, 1050, LocalisationManager::LANGUAGE_SPANISH},
                                         Screen{640, 480, LocalisationManager::LANGUAGE_SPANISH},
                                         Screen{1000, 960, LocalisationManager::LANGUAGE_SPANISH},
                                         Screen{480, 900, LocalisationManager::LANGUAGE_SPANISH},
                                         Screen{1280, 720, LocalisationManager::LANGUAGE_SPANISH},
                                         Screen{1080, 2400, LocalisationManager::LANGUAGE_SPANISH}));

} // namespace
} // namespace quorvan
