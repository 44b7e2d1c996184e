#include "MenuTest.h"
#include "Model/Nations.h"
#include "Model/Teams.h"
#include "TurnEngine/SaveFile.h"

#include <filesystem>
#include <functional>

namespace quorvan {
namespace {

class SaveSlotTest : public MenuTest {
protected:
    static void Save(int slot, const std::string &text) {
        ASSERT_TRUE(Files::WriteText(SaveFile::SlotPath(slot), text));
    }

    static std::string Game(const std::function<void(SaveFile &)> &change) {
        SaveFile file;
        file.CampaignName = "Barbarossa";
        file.PlayerTeam = Teams::AXIS;
        file.Date = "06/22/1941 00:00:00";
        file.Locations.emplace_back();
        change(file);
        return file.ToText();
    }
};

TEST_F(SaveSlotTest, SaysWhatASlotHolds) {
    struct Case {
        std::string File;
        std::string Summary;
        bool Loadable;
    };
    const std::string outdated = "Unknown save file\n[outdated]", corrupt = "Unknown save file\n[corrupt]";
    // clang-format off
    const std::vector<Case> cases{
        {Game([](SaveFile &) {}), "Operation Barbarossa \nAxis - June 1941", true},
        {Game([](SaveFile &f) { f.PlayerTeam = Teams::ALLIED; }), "Operation Barbarossa \nAllies - June 1941", true},
        {Game([](SaveFile &f) { f.PlayerNation = 100; }), "Operation Barbarossa \nCommonwealth - June 1941", true},
        {Game([](SaveFile &f) { f.Sandbox = true; f.CampaignName = "EuropeSandbox1942"; f.PlayerTeam2 = 0; }),
         "Europe 1942 (Sandbox)\nHotseat - June 1941", true},
        {Game([](SaveFile &f) { f.CustomMissionName = "Unknown save file"; }), "Unknown save file \nAxis - June 1941", true},
        {Game([](SaveFile &f) { f.CampaignName = "Atlantis"; }), "Unknown campaign \nAxis - June 1941", true},
        {Game([](SaveFile &f) { f.Date = "yesterday"; }), "Operation Barbarossa \nAxis - January 1950", true},
        {R"({"CampaignName": "Husky"})", outdated, false},
        {"", outdated, false},
        {" " + Game([](SaveFile &) {}), outdated, false},
        {"{", corrupt, false},
        {"{no game at all}", corrupt, false},
    };
    // clang-format on
    for (const Case &each : cases) {
        SCOPED_TRACE(each.Summary);
        Save(5, each.File);
        OpenMenu();
        EXPECT_EQ(menu->GetSaveFileDetails(5), each.Summary);
        EXPECT_EQ(player.Text("Slot5/Caption"), each.Summary);
        EXPECT_EQ(menu->ValidSave[5], each.Loadable);
        EXPECT_EQ(player.IsShown("LastGameButton"), each.Loadable);
        EXPECT_EQ(player.Text("Slot4/Caption"), "Empty");
        EXPECT_FALSE(menu->ValidSave[4]);
    }
    EXPECT_TRUE(WasLogged("Warning: Bad date format yesterday"));
}

TEST_F(SaveSlotTest, ASlotThatCantBeReadIsNoGame) {
    std::filesystem::create_directory(SaveFile::SlotPath(1));
    Save(2, Game([](SaveFile &) {}));
    OpenMenu();
    EXPECT_EQ(player.Text("Slot1/Caption"), "Unknown save file\n[corrupt]");
    EXPECT_FALSE(menu->ValidSave[1]);
    EXPECT_TRUE(menu->ValidSave[2]);
}

TEST_F(SaveSlotTest, SaysSoWhenAGameCanNotBeLoaded) {
    Save(0, Game([](SaveFile &f) { f.CampaignName = "Atlantis"; }));
    OpenMenu();
    EXPECT_FALSE(player.IsShown("LoadProblem"));
    player.Tap("LastGameButton");
    player.Frames(10);
    EXPECT_TRUE(player.IsShown("MenuPanel"));
    EXPECT_TRUE(player.IsShown("LoadProblem"));
    player.TakePicture("menu-load-problem");
    OpenMenu();
    EXPECT_FALSE(player.IsShown("LoadProblem"));
}

TEST_F(SaveSlotTest, WarnsBeforeASavedGameIsLost) {
    OpenMenu();
    menu->CustomMissionSelected = true;
    GameLogic::NewGame = false;
    menu->ShowSaveSlots("Select Save Slot");
    EXPECT_FALSE(player.IsShown("OverwriteWarning"));
    Save(7, "{}");
    menu->ShowSaveSlots("Select Save Slot");
    EXPECT_TRUE(player.IsShown("OverwriteWarning"));
    menu->ContinueGame();
    EXPECT_FALSE(player.IsShown("OverwriteWarning"));
    menu->ShowCampaignSelect();
    menu->StartCampaign();
    EXPECT_TRUE(player.IsShown("OverwriteWarning"));
}

TEST_F(SaveSlotTest, ANewGameReplacesAnotherOnlyWhenToldSo) {
    OpenMenu();
    player.Tap("CampaignButton");
    player.Tap("StartCampaignButton");
    player.Frames(20);
    Save(3, Game([](SaveFile &) {})); // by another window, while the list still says "Empty"
    player.Tap("Slot3");
    EXPECT_TRUE(player.Text("ReplaceQuestionText").ends_with("Operation Barbarossa \nAxis - June 1941"));
    player.TakePicture("menu-replace-question");
    player.Tap("KeepSavedGame");
    EXPECT_FALSE(player.IsShown("ReplaceQuestion"));
    EXPECT_FALSE(player.IsShown("LoadingOverlay"));
    player.Frames(20);
    player.Tap("Slot3");
    player.Frames(20);
    player.Tap("ReplaceNow");
    EXPECT_TRUE(player.IsShown("LoadingOverlay"));
    EXPECT_EQ(GameLogic::SaveSlot, 3);
}

TEST_F(SaveSlotTest, OnlyGamesCanBeLoadedButAnySlotCanTakeANewOne) {
    Save(3, Game([](SaveFile &) {}));
    OpenMenu();
    const auto open = [this](const char *slot) { return player.Find<Button>(slot)->Interactive(); };
    menu->ContinueGame();
    EXPECT_TRUE(open("Slot3"));
    EXPECT_FALSE(open("Slot4"));
    menu->ShowCampaignSelect();
    menu->StartCampaign();
    EXPECT_TRUE(open("Slot3"));
    EXPECT_TRUE(open("Slot4"));
}

TEST_F(SaveSlotTest, ACustomMissionTakesAnySlot) {
    OpenMenu();
    menu->CustomMissionSelected = true;
    menu->SelectedCustomMissionFilename = "/missions/bridge.qvm";
    GameLogic::NewGame = false;
    GameScreen::MissionEditorEnabled = true;
    menu->StartGame(6);
    EXPECT_EQ(GameLogic::LoadFile, "/missions/bridge.qvm");
    EXPECT_EQ(GameLogic::SaveSlot, 6);
    EXPECT_FALSE(GameScreen::MissionEditorEnabled);
    EXPECT_TRUE(player.IsShown("LoadingOverlay"));
}

} // namespace
} // namespace quorvan
