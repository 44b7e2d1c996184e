#include "MissionEditor.h"
#include "MissionTest.h"
#include "Model/Teams.h"
#include "interface/TextField.h"

#include <filesystem>

namespace quorvan {
namespace {

using Texts = std::vector<std::string>;

class CustomMissionsTest : public MissionTest {};

TEST_F(CustomMissionsTest, ListsWhatCanBeReadUnderItsName) {
    Keep("Bridge.qvm", Mission("Bridge").ToText());
    Keep("b.qvm", "{half a mission");
    Keep("c.QVM", Mission("Capitals").ToText());
    Keep("d-qvm-copy.txt", Mission("Bridge").ToText());
    Keep("e.qvm", Mission("Crete").ToText());
    Keep("KVA_savefile0.txt", Mission("Saved game").ToText());
    std::filesystem::create_directory(Files::DataFolder() / "folder.qvm");
    OpenMenu();
    player.Tap("CustomMissionsButton");
    const std::string copy = "Bridge (d-qvm-copy.txt)";
    EXPECT_EQ(OptionsOf(*menu->CustomMissionDropdown),
              (Texts{"< Select a mission >", "Bridge", copy, "Crete"}));
    OpenEditorPanel();
    EXPECT_EQ(OptionsOf(*menu->MissionEditorDropdown),
              (Texts{"Create New Campaign", "Bridge", copy, "Crete"}));
    EXPECT_EQ(menu->CustomMissionFilenames, (Texts{"Bridge.qvm", "d-qvm-copy.txt", "e.qvm"}));
    EXPECT_TRUE(WasLogged("Info: Corrupt mission file b.qvm"));
}

TEST_F(CustomMissionsTest, AStrangersNameIsOneLineAndAllOfItIsText) {
    SaveFile mission = Mission("<u>Crete</u>\n<e " + std::string(400'000, 'x'));
    mission.CustomMissionDescription = "<indent=9em>1 < 2";
    Keep("a.qvm", mission.ToText());
    Keep("KVA_savefile2.txt", mission.ToText());
    OpenMenu();
    const std::string shown = "<u>Crete</u> <e " + std::string(64, 'x');
    EXPECT_EQ(player.Text("Slot2/Caption"), shown + " \nAllies - June 1941");
    player.TakePicture("menu-strange-name");
    player.Tap("CustomMissionsButton");
    player.Choose("CustomMissionDropdown", shown);
    EXPECT_EQ(player.Text("CustomMissionDescription"), "<indent=9em>1 < 2");
    EXPECT_FALSE(player.Find<Label>("CustomMissionDescription")->Tags);
    player.TakePicture("menu-missions-strange-name");
    menu->ContinueGame();
    player.Frames(2);
    player.TakePicture("menu-slots-strange-name");
}

TEST_F(CustomMissionsTest, TellsOfAMissionAndStartsIt) {
    SaveFile mission = Mission("Bridge");
    mission.Divisions.resize(2);
    mission.Divisions[0].Nationality = Nations::ITALY;
    mission.Divisions[1].Nationality = 99;
    mission.Squadrons.resize(1);
    mission.Squadrons[0].Nationality = Nations::GERMANY;
    mission.Locations.resize(4);
    mission.Locations[2].Nationality = Nations::FRANCE; // held by the Axis
    mission.Locations[3].Name = "Barents Sea";
    mission.Locations[3].Team = Teams::ALLIED;
    mission.Locations[3].Nationality = Nations::USSR;
    Keep("a.qvm", mission.ToText());
    Keep("KVA_savefile1.txt", "{}");
    OpenMenu();
    player.Tap("CustomMissionsButton");
    EXPECT_FALSE(player.IsShown("StartMissionButton"));
    player.Choose("CustomMissionDropdown", "Bridge");
    EXPECT_EQ(player.Text("CustomMissionDate"), "Sunday, June 1, 1941");
    EXPECT_EQ(player.Text("CustomMissionDescription"), "Hold Bridge.");
    EXPECT_EQ(OptionsOf(*menu->CustomMissionTeamSelectDropdown),
              (Texts{"Axis", "Allies", "Both sides [hotseat]", "Germany", "Britain", "Italy"}));

    player.Choose("CustomMissionTeamSelectDropdown", "Italy");
    player.Choose("CustomMissionDifficultyDropdown", "Easy");
    SandboxManager::SandboxEnabled = true;
    player.Tap("StartMissionButton");
    EXPECT_FALSE(SandboxManager::SandboxEnabled);
    EXPECT_FALSE(GameLogic::NewGame);
    EXPECT_EQ(GameLogic::Difficulty, 1);
    EXPECT_EQ(GameLogic::PlayerCount, 1);
    EXPECT_EQ(GameLogic::PlayerTeam[0], Teams::AXIS);
    EXPECT_EQ(GameLogic::PlayerNation[0], Nations::ITALY);
    EXPECT_EQ(GameLogic::Campaign, "Europe1942");
    EXPECT_TRUE(player.IsShown("OverwriteWarning")) << "the mission may take the place of a saved game";
    player.Tap("Slot4");
    EXPECT_EQ(std::filesystem::path(GameLogic::LoadFile).filename(), "a.qvm");
}

TEST_F(CustomMissionsTest, AShorterListOfSidesKeepsItsLastOne) {
    SaveFile large = Mission("Large");
    large.Locations[1].Nationality = Nations::ITALY;
    Keep("a.qvm", large.ToText());
    Keep("b.qvm", Mission("Small").ToText());
    OpenMenu();
    player.Tap("CustomMissionsButton");
    player.Choose("CustomMissionDropdown", "Large");
    player.Choose("CustomMissionTeamSelectDropdown", "Italy");
    player.Choose("CustomMissionDropdown", "Small");
    EXPECT_EQ(player.Text("CustomMissionTeamSelectDropdown"), "Britain");
    player.Tap("StartMissionButton");
    EXPECT_EQ(GameLogic::PlayerNation[0], Nations::BRITAIN);
}

TEST_F(CustomMissionsTest, AMissionThatHasGoneStartsNothing) {
    Keep("a.qvm", Mission("Lost").ToText());
    Keep("b.qvm", Mission("Bridge").ToText());
    OpenMenu();
    player.Tap("CustomMissionsButton");
    player.Choose("CustomMissionDropdown", "Bridge");
    Files::Delete(Files::DataFolder() / "b.qvm");
    player.Tap("StartMissionButton");
    EXPECT_TRUE(player.IsShown("CustomMissionPanel"));
    EXPECT_EQ(player.Text("CustomMissionDescription"), "This mission can't be read any more.");
    EXPECT_FALSE(player.IsShown("StartMissionButton"));
    EXPECT_TRUE(GameLogic::NewGame);
}

TEST_F(CustomMissionsTest, ABadDateStopsNothing) {
    SaveFile mission = Mission("Bridge");
    mission.Date = "soon";
    mission.DateModified = "";
    Keep("a.qvm", mission.ToText());
    OpenMenu();
    player.Tap("CustomMissionsButton");
    player.Choose("CustomMissionDropdown", "Bridge");
    EXPECT_EQ(player.Text("CustomMissionDate"), "Sunday, January 1, 1950");
    EXPECT_TRUE(WasLogged("Warning: Bad date format soon"));
    OpenEditorPanel();
    player.Choose("MissionEditorDropdown", "Bridge");
    const std::string details = player.Text("SelectedMissionDetails");
    EXPECT_TRUE(details.starts_with("File: a.qvm\nCreated: ")) << details;
    EXPECT_TRUE(details.ends_with("\nLast Modified: Unknown")) << details;
}

TEST_F(CustomMissionsTest, DeletesOnlyTheChosenMissionAndOnlyWhenSure) {
    Keep("a.qvm", Mission("Bridge").ToText());
    Keep("b.qvm", Mission("Harbour").ToText());
    OpenMenu();
    OpenEditorPanel();
    EXPECT_FALSE(player.IsShown("DeleteButton"));
    menu->DeleteSelectedCustomMission();
    player.Choose("MissionEditorDropdown", "Harbour");
    EXPECT_TRUE(player.Text("SelectedMissionDetails").ends_with("\nLast Modified: 3/9/2024 9:05:07 PM"));
    player.Tap("DeleteButton");
    EXPECT_EQ(player.Text("DeleteQuestionText"), "Delete \"Harbour\" for good?");
    player.Tap("KeepMission");
    EXPECT_EQ(menu->CustomMissionFilenames, (Texts{"a.qvm", "b.qvm"}));
    player.Tap("DeleteButton");
    player.Tap("DeleteNow");
    EXPECT_EQ(OptionsOf(*menu->MissionEditorDropdown), (Texts{"Create New Campaign", "Bridge"}));
    EXPECT_EQ(menu->MissionEditorDropdown->Value(), 0);
    EXPECT_FALSE(Files::Exists(Files::DataFolder() / "b.qvm"));
    EXPECT_TRUE(Files::Exists(Files::DataFolder() / "a.qvm"));
    EXPECT_FALSE(player.IsShown("DeleteQuestion"));
}

TEST_F(CustomMissionsTest, TheEditorOpensOnlyMissionsThatCanBeRead) {
    const std::string bridge = Mission("Bridge").ToText();
    Keep("a.qvm", Mission("Lost").ToText());
    Keep("b.qvm", bridge);
    OpenMenu();
    OpenEditorPanel();
    GameScreen::MissionSaveFileString = "before";
    player.Choose("MissionEditorDropdown", "Lost");
    Files::Delete(Files::DataFolder() / "a.qvm");
    player.Tap("OpenEditorButton");
    EXPECT_FALSE(GameScreen::MissionEditorEnabled);
    EXPECT_EQ(GameScreen::MissionSaveFileString, "before");
    EXPECT_FALSE(player.IsShown("LoadingOverlay"));

    player.Choose("MissionEditorDropdown", "Bridge");
    menu->StartMissionEditor();
    EXPECT_TRUE(GameScreen::MissionEditorEnabled);
    EXPECT_EQ(GameScreen::MissionSaveFileString, bridge);
    menu->MissionEditorDropdown->SetValue(0);
    menu->StartMissionEditor();
    EXPECT_EQ(GameScreen::MissionSaveFileString, "");
}

TEST_F(CustomMissionsTest, AMissionGoesFromTheEditorIntoAGame) {
    OpenMenu();
    player.Tap("MissionEditorButton");
    player.Frames();
    player.Tap("OpenEditorButton");
    player.Frames(5);
    auto *editor = player.Scene().Find<MissionEditor>();
    ASSERT_TRUE(editor);
    editor->MissionNameField->SetText("Bridge");
    player.Tap("SaveButton");
    player.Tap("ReplaceButton"); // it is still empty
    player.Frames(5);
    player.Tap("CustomMissionsButton");
    menu = player.Find<MenuManager>("Menu");
    player.Choose("CustomMissionDropdown", "Bridge");
    player.Choose("CustomMissionTeamSelectDropdown", "Germany");
    player.Tap("StartMissionButton");
    player.Tap("Slot0");
    player.Frames(5);
    const UIManager *ui = player.Scene().Find<UIManager>();
    ASSERT_TRUE(ui && ui->GameStarted);
    EXPECT_EQ(ui->Team, Teams::AXIS);
    EXPECT_EQ(ui->Game->MissionName, "Bridge");
    player.TakePicture("start-custom-mission");
}

} // namespace
} // namespace quorvan
