#include "AirAndNavy/ShipDictionary.h"
#include "EditorTest.h"
#include "Model/Ship.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/UnitStore.h"
#include "UI/GameScreen/LayoutCheck.h"
#include "drawing/Camera.h"
#include "interface/Canvas.h"
#include "interface/Dropdown.h"
#include "interface/LayoutRect.h"
#include "interface/TextField.h"

#include <algorithm>
#include <utility>

namespace quorvan {
namespace {

class EditorLayoutTest : public EditorTest, public testing::WithParamInterface<std::pair<int, int>> {
protected:
    void Look(const std::string &state) {
        player.Frames(2);
        const std::string size = std::to_string(GetParam().first) + "x" + std::to_string(GetParam().second);
        LayoutCheck(player.Scene(), state + " at " + size);
        player.TakePicture("editor-" + size + "-" + state);
    }

    void ScrollDown(const std::string &view) { player.Find<ScrollView>(view)->SetVerticalPosition(0); }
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
        player.Hold("ItemGrid/" + editor->UnitListItemGridTransform->Children().front()->Name, 0.6f);
        Look(std::string("details-") + name);
        editor->CloseUnitDetails();
    }
    player.Tap("ItemGrid/" + editor->UnitListItemGridTransform->Children().front()->Name);
    player.Tap("MoveButton");
    editor->PostAlert("Cannot create taskforce at landlocked base");
    Look("order");
    player.Tap("MenuButton");
    Look("leave");
}

TEST_P(EditorLayoutTest, NoNameOfTheMapIsCut) {
    constexpr float Spare = 5; // pixels, that letters leave free in their line
    player.Resize(GetParam().first, GetParam().second);
    Open();
    player.Frames(2);
    const float scale = editor->Canvas->Scale();
    const auto onScreen = [scale](const LayoutRect &part) {
        const Rect &area = part.Area();
        return Rect{area.x * scale, area.y * scale, area.width * scale, area.height * scale};
    };
    Rect seen = onScreen(*editor->OverMap);
    const Rect bar = onScreen(*editor->TopBar);
    if (bar.Overlaps(seen))
        seen.height = bar.y - seen.y;
    int names = 0;
    for (const Location *place : editor->location) {
        const Label &name = *place->LabelText;
        const Rect area = name.AreaOnScreen(*player.Find<Camera>("MapCamera")), inside = area.Clipped(seen);
        if (!name.Visible || name.Tint.a == 0 || !area.Overlaps(seen))
            continue;
        ++names;
        EXPECT_LT(std::max(area.width - inside.width, area.height - inside.height), Spare) << place->Name;
    }
    EXPECT_GT(names, 20);
}

INSTANTIATE_TEST_SUITE_P(Screens, EditorLayoutTest,
                         testing::Values(std::pair{1280, 720}, std::pair{1920, 1080}, std::pair{2400, 1080},
                                         std::pair{1080, 2400}));

class EditorNamesTest : public EditorTest {};

TEST_F(EditorNamesTest, TheLongestNamesFitOnAnUprightScreen) {
    player.Resize(1080, 2400);
    Open();
    editor->SelectBase(Place("Constanta"));
    editor->TabSea();
    for (const int nation : {Nations::ROMANIA, Nations::ITALY, Nations::FRANCE, Nations::GREECE}) {
        TaskForce *fleet = UnitStore::Make<TaskForce>(editor->SelectedBase, nation);
        for (WarshipType &type : ShipDictionary::ShType)
            if (type.Nationality == nation) {
                const auto longest = std::ranges::max(type.ShipNames, {}, &std::string_view::size);
                fleet->Ships.push_back(UnitStore::Make<Ship>(&type, fleet, std::string(longest), 20.0f));
            }
        fleet->Name = "Flotilla of the " + Nations::GetName(nation) + " under Vice-Admiral Georgescu";
        fleet->Index = nation;
        editor->tf[static_cast<std::size_t>(nation)] = fleet;
        editor->OpenUnitDetails(fleet);
        player.Frames(2);
        LayoutCheck(player.Scene(), fleet->Name);
        player.TakePicture("editor-long-ships");
        editor->CloseUnitDetails();
    }
    const auto openList = [this](const std::string &list, const std::string &option) {
        auto *dropdown = player.Find<Dropdown>(list);
        const auto found = std::ranges::find(dropdown->Options(), option, &Dropdown::Option::Text);
        ASSERT_NE(found, dropdown->Options().end()) << option;
        dropdown->SetValueSilently(static_cast<int>(found - dropdown->Options().begin()));
        player.Frames(2);
        LayoutCheck(player.Scene(), list);
        player.Tap(list);
        player.Frames(2);
        for (const Label *label : player.Find("Options")->GetInTree<Label>()) {
            const Rect area = label->Object()->Get<LayoutRect>()->Area();
            EXPECT_LE(label->NaturalSize(area.width).x, area.width + 1) << label->Text();
        }
        player.TakePicture("editor-list-" + list);
        dropdown->Close();
    };
    editor->TabGround();
    player.Frames(2);
    openList("NationDropdown", "Czechoslovakia");
    editor->TabSea();
    editor->UnitDropdown->SetOptions({{"Vichy French Light Cruiser-Destroyer Group"}});
    player.Frames(2);
    openList("UnitDropdown", "Vichy French Light Cruiser-Destroyer Group");
    editor->MissionNameField->SetText(
        "The long retreat from the Caucasus to the bridgeheads on the lower Dnieper");
    editor->TabObjectives();
    player.Frames(2);
    LayoutCheck(player.Scene(), "a long name");
    player.TakePicture("editor-long-name");
}

} // namespace
} // namespace quorvan
