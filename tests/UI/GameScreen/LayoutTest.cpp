/*
 * Leads one game through its windows, from the tutorial to the victory panel, and at each stop
 * lets LayoutCheck judge the screen and takes a picture. Each size and language runs as a test of
 * its own. Stops that rarely come up by themselves are forced: long texts are written into labels,
 * news is queued and a log is filled by hand. A separate test counts how many units of a long list
 * can be seen on upright screens.
 */
#include "GameScreen/NewsPopup.h"
#include "GameScreenTest.h"
#include "LayoutCheck.h"
#include "LocalisationManager.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"

#include <algorithm>
#include <functional>
#include <utility>

namespace quorvan {
namespace {

struct Screen {
    int Width;
    int Height;
    // English unless stated, so most entries below name a size alone.
    int Language = LocalisationManager::LANGUAGE_ENGLISH;
};

class LayoutTest : public GameScreenTest, public testing::WithParamInterface<Screen> {
protected:
    // The language is static and would carry over into the next test.
    ~LayoutTest() override { LocalisationManager::SELECTED_LANGUAGE = LocalisationManager::LANGUAGE_ENGLISH; }

    // The name goes into both the messages and the picture, for example "menu at 640x480-spanish"
    // and "layout-640x480-spanish-menu". Two frames pass first, so that what was just tapped has
    // appeared.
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
    // Chosen before the scene is opened, so that its texts are made in this language from the
    // start.
    LocalisationManager::SELECTED_LANGUAGE = GetParam().Language;
    Start("Husky");
    if (GetParam().Width == 2400 || GetParam().Height == 2400)
        player.TakePhone(GetParam().Width, GetParam().Height);
    else
        player.Resize(GetParam().Width, GetParam().Height);
    SceneObject *tutorial = player.Find("Tutorial");
    // Start switched it off, so it is switched on here for one look and off again before it can
    // cover the rest.
    tutorial->SetActive(true);
    ui->TutorialIndex = 16; // one of the longest
    Look("tutorial");
    tutorial->SetActive(false);
    Look("overview");
    player.Tap("MenuButton");
    Look("menu");
    player.Tap("StayButton");
    player.Tap("Tunis");
    ui->SelectedText->SetText("Western Mediterranean"); // the longest name of a place
    Look("info");
    for (const auto &[tab, name] :
         {std::pair{"GroundTabButton", "ground"}, {"AirTabButton", "air"}, {"SeaTabButton", "sea"}}) {
        player.Tap(tab);
        player.Tap("SelectAllButton");
        Look(name);
    }
    // The sea tab is still open with everything ticked, which is what this button needs.
    player.Tap("SailButton");
    Look("order");
    player.Tap("CancelButton");
    ui->NewsQueue.emplace_back(
        1, "British troops have landed in Sicily.\n\nItaly is expected to ask for an armistice.");
    ui->DeselectBase();
    Look("news");
    player.Tap("NewsClose");
    // On just for this tap, to bring up the question before the turn ends; it is static, so it is
    // put back at once.
    UIManager::END_TURN_CONFIRMATION = true;
    player.Tap("EndTurnButton");
    UIManager::END_TURN_CONFIRMATION = false;
    Look("end-turn");
    player.Tap("EndTurnConfirm");
    player.Frames(3);
    SkipFilm();
    Look("review");
    // Back to the first page, whose record gets the lines below. i / 10 gives 0 to 3, ten lines
    // for each, enough to make the log scroll.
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
        // Hidden again, or it would cover the next box.
        box->SetActive(false);
    }
}

// However many stand there, the player must see some of them at once.
TEST_F(GameScreenTest, UprightScreensShowFourUnitsOfALongList) {
    for (const int language :
         {LocalisationManager::LANGUAGE_ENGLISH, LocalisationManager::LANGUAGE_SPANISH}) {
        LocalisationManager::SELECTED_LANGUAGE = language;
        Start("Barbarossa");
        ui->SelectBase(game->lman->GetLocation("Kiev"));
        player.Tap("GroundTabButton");
        for (const auto &[width, height] : {std::pair{768, 1024},
                                            {820, 1180},
                                            {800, 1280},
                                            {720, 1280},
                                            {1080, 2400},
                                            {1125, 2436},
                                            {960, 1050}}) {
            // The tall sizes are treated as phones, the others as plain windows.
            if (height > 2000)
                player.TakePhone(width, height);
            else
                player.Resize(width, height);
            // Counts the units that lie wholly within the list, with half a unit of slack at
            // either end; one that is cut by the edge doesn't count. The layout is updated first
            // because the taps before may have moved the list.
            const auto seen = [this] {
                Layout::UpdateAll(player.Scene());
                const Rect list = ui->UnitListPanel->Get<LayoutRect>()->Area();
                return std::ranges::count_if(
                    ui->UnitListItemGridTransform->Children(), [&list](const auto &item) {
                        const Rect area = item->template Get<LayoutRect>()->Area();
                        return area.y > list.y - 0.5f && area.Top() < list.Top() + 0.5f;
                    });
            };
            EXPECT_GE(seen(), 4) << width << "x" << height;
            player.Tap("SelectAllButton");
            player.Frames();
            EXPECT_GE(seen(), 4) << width << "x" << height << " with ticks";
            player.Tap("MoveButton");
            player.Frames();
            EXPECT_GE(seen(), 4) << width << "x" << height << " before a target is named";
            // Takes back the order and the ticks, so that the next size begins as this one did.
            player.Tap("CancelButton");
            player.Tap("SelectNoneButton");
            // Undoes what a phone may have set, or the next plain window would be laid out with
            // it.
            Window::DotsPerInch = 0;
            Window::SetSafeArea({});
        }
    }
    // The plain fixture doesn't put the language back, so the test does.
    LocalisationManager::SELECTED_LANGUAGE = LocalisationManager::LANGUAGE_ENGLISH;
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
