#include "EditorTest.h"
#include "Model/Ship.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "UI/GameScreen/LayoutCheck.h"
#include "interface/TextField.h"

#include <utility>

namespace quorvan {
namespace {

class EditorLayoutTest : public EditorTest, public testing::WithParamInterface<std::pair<int, int>> {
protected:
    void Look(const std::string &state) {
        player.Frames(2);
        const std::string size =
            std::to_string(GetParam().first) + "x" + std::to_string(GetParam().second);
        LayoutCheck(player.Scene(), state + " at " + size);
        player.TakePicture("editor-" + size + "-" + state);
    }

    void ScrollDown(const std::string &view) {
        player.Find<ScrollView>(view)->SetVerticalPosition(0);
    }
};

TEST_P(EditorLayoutTest, NothingIsCutOffCoveredOrTooSmall) {
    player.Resize(GetParam().first, GetParam().second);
    Open();
    editor->MissionDescriptionField->SetText("The Allies have landed.\nHold the line until spring comes.");
    Look("objectives");
    ScrollDown("OverviewScreen");
    Look("objectives-end");
    player.Tap("DiplomacyButton");
    Look("diplomacy");
    player.Tap("Head/Close");
    player.Tap("MapButton");
    Look("map");
    ScrollDown("MapOptionsObject");
    Look("map-end");
    player.Tap("LandForcesButton");
    player.Tap("AirForcesButton");
    player.Tap("NavalForcesButton");
    player.Tap("Hamburg");
    Look("place");
    ScrollDown("InfoTextObject");
    Look("place-end");
    for (const auto &[button, name] :
         {std::pair{"GroundTabButton", "ground"}, {"AirTabButton", "air"}, {"SeaTabButton", "sea"}}) {
        player.Tap(button);
        for (int i = 0; i < 3; ++i)
            player.Tap("AddUnitButton");
        player.Tap("ItemGrid/" + editor->UnitListItemGridTransform->Children().front()->Name);
        Look(name);
        player.Hold("ItemGrid/" + editor->UnitListItemGridTransform->Children().front()->Name, 0.5f);
        Look(std::string("details-") + name);
        ScrollDown("UnitPage");
        Look(std::string("details-end-") + name);
        editor->CloseUnitDetails();
    }
    player.Tap("ItemGrid/" + editor->UnitListItemGridTransform->Children().front()->Name);
    player.Tap("MoveButton");
    editor->PostAlert("Cannot create taskforce at landlocked base");
    Look("order");
    player.Tap("MenuButton");
    Look("leave");
}

INSTANTIATE_TEST_SUITE_P(Screens, EditorLayoutTest,
                         testing::Values(std::pair{1280, 720}, std::pair{1920, 1080}, std::pair{2400, 1080},
                                         std::pair{1080, 2400}));

} // namespace
} // namespace quorvan
