#include "MenuTest.h"
#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/Teams.h"
#include "Model/UnitManager.h"
#include "Model/Utilities.h"
#include "TurnEngine/SaveFile.h"
#include "TurnEngine/VictoryCondition.h"
#include "platform/Input.h"
#include "platform/Text.h"

#include <sstream>
#include <string_view>
#include <vector>

// From the menu into a game and back, by tapping as a player does.

namespace quorvan {
namespace {

class StartGameTest : public MenuTest {
protected:
    // Waits behind the loading sign until the first turn can be played.
    UIManager *WaitForGame() {
        EXPECT_TRUE(player.IsShown("LoadingOverlay"));
        for (int frame = 0; frame < 10; ++frame) {
            player.Frames();
            UIManager *ui = player.Scene().Find<UIManager>();
            if (ui && ui->GameStarted)
                return ui;
        }
        ADD_FAILURE() << "No game has begun";
        return nullptr;
    }

    void ReturnToMenu() {
        player.Frames(2);
        while (player.IsShown("NewsPopupObject")) {
            player.Tap("NewsClose");
            player.Frames(2);
        }
        player.Tap("MenuButton");
        player.Tap("ExitButton");
        player.Frames(3);
        menu = player.Find<MenuManager>("Menu");
        EXPECT_TRUE(player.IsShown("MenuPanel"));
    }

    // Whoever plays one of these nations or coalitions alone has something to command, now or later.
    static void ExpectForces(const UnitManager &units, std::string_view nations) {
        const auto isOurs = [](const Unit *unit) {
            return unit && Utilities::IsPlayerControlled(unit->Nationality, 0);
        };
        const auto hasForces = [&](const auto &part) {
            return std::ranges::any_of(part.dvn, isOurs) || std::ranges::any_of(part.sqn, isOurs) ||
                   std::ranges::any_of(part.tf, isOurs);
        };
        std::istringstream list{std::string(nations)};
        for (std::string nation; std::getline(list, nation, ',');) {
            GameLogic::PlayerNation[0] = Text::ParseInt(nation).value_or(Nations::NONE);
            EXPECT_TRUE(hasForces(units) || std::ranges::any_of(units.Reinforcements, hasForces))
                << Nations::GetName(GameLogic::PlayerNation[0]);
        }
    }

    static std::string DescriptionOf(const SceneObject &campaign) {
        std::string text;
        for (const Label *label : campaign.GetInTree<Label>())
            text += label->Text() + "\n";
        return text;
    }
};

TEST_F(StartGameTest, TheFirstGameIsThreeTapsAway) {
    OpenMenu();
    player.Tap("CampaignButton");
    player.Tap("StartCampaignButton");
    player.Tap("Slot0");
    ASSERT_TRUE(WaitForGame());
    EXPECT_EQ(GameLogic::Campaign, "Husky");
    EXPECT_EQ(GameLogic::PlayerTeam[0], Teams::ALLIED);
}

// The box of the menu button says where the manual is, and how the game goes on from there.
TEST_F(StartGameTest, WhoeverLeavesToReadTheManualGoesOnWhereHeWas) {
    OpenMenu();
    const std::string manual = player.Text("ManualButton");
    player.Tap("CampaignButton");
    player.Tap("StartCampaignButton");
    player.Tap("Slot0");
    ASSERT_TRUE(WaitForGame());
    const std::string box = player.Text("MenuText");
    ReturnToMenu();
    EXPECT_NE(box.find(Text::ToLower(manual)), std::string::npos) << box;
    EXPECT_NE(box.find("\"" + player.Text("GoOn") + "\""), std::string::npos) << box;
    player.Tap("ManualButton");
    player.Tap("Back");
    player.Tap("LastGameButton");
    EXPECT_TRUE(WaitForGame());
}

// On an upright tablet a slot lies under the button, and the game in it would be lost.
TEST_F(StartGameTest, ASecondClickOnStartChoosesNoSlot) {
    player.Resize(768, 1024);
    OpenMenu();
    for (const auto &[panel, start] :
         {std::pair{"CampaignButton", "StartCampaignButton"}, {"SandboxButton", "StartSandboxButton"}}) {
        player.Tap(panel);
        const Vector2 button = player.PlaceOf(start);
        player.TapAt(button);
        Input::PressButton(button);
        player.Frames();
        Input::ReleaseButton(button);
        player.Frames();
        ASSERT_FALSE(player.IsShown("LoadingOverlay"));
        EXPECT_TRUE(player.IsShown("SaveSlotPanel"));
        menu->ShowMenu();
    }
}

class CampaignStartTest : public StartGameTest, public testing::WithParamInterface<CampaignRow> {};

// If this fails after a change to a campaign, tools/campaigns/make_campaigns.py writes its description anew.
TEST_P(CampaignStartTest, BeginsAsItsDescriptionSays) {
    const CampaignRow &campaign = GetParam();
    OpenMenu();
    menu->ShowSecret = true;
    player.Tap("CampaignButton");
    player.Choose("CampaignSelectDropdown", std::string(campaign.DisplayName));
    const SceneObject *story = menu->CampaignDescriptions->Child(campaign.DisplayName);
    ASSERT_TRUE(story && story->IsShown());
    const std::string text = DescriptionOf(*story);
    player.Tap("StartCampaignButton");
    player.Tap("Slot2");
    const UIManager *ui = WaitForGame();
    ASSERT_TRUE(ui);
    EXPECT_EQ(GameLogic::SaveSlot, 2);
    const VictoryCondition &goal = *ui->Game->victory;
    EXPECT_EQ(goal.Object()->Name, campaign.FileName);
    EXPECT_NE(text.find("Begins on " + ui->Game->date.Format("d MMMM yyyy")), std::string::npos) << text;
    for (const auto *objectives :
         {&goal.AxisMandatory, &goal.AxisOptional, &goal.AlliedMandatory, &goal.AlliedOptional})
        for (const Location *place : *objectives)
            EXPECT_NE(text.find(place->Name), std::string::npos) << place->Name << " is missing:\n" << text;
    for (const int target : {goal.AxisCasualtyTarget, goal.AlliedCasualtyTarget, goal.AxisIndustryTarget,
                             goal.AlliedIndustryTarget})
        EXPECT_TRUE(target < 1 || text.find(Text::N0(target)) != std::string::npos) << target << text;
    player.TakePicture("start-" + std::string(campaign.FileName));
    ExpectForces(*ui->UnitMan, campaign.NationString);
    ReturnToMenu();
}

std::vector<CampaignRow> Rows(bool sandbox) {
    std::vector<CampaignRow> rows;
    for (const CampaignRow &row : CampaignTable)
        if ((row.FileName.find("Sandbox") != std::string_view::npos) == sandbox)
            rows.push_back(row);
    return rows;
}

std::string KeyOf(const testing::TestParamInfo<CampaignRow> &info) {
    return std::string(info.param.FileName);
}

INSTANTIATE_TEST_SUITE_P(Campaigns, CampaignStartTest, testing::ValuesIn(Rows(false)), KeyOf);

class SandboxStartTest : public StartGameTest, public testing::WithParamInterface<CampaignRow> {};

TEST_P(SandboxStartTest, BeginsWithTheChosenSettings) {
    OpenMenu();
    player.Tap("SandboxButton");
    player.Choose("SandboxSelectDropdown", std::string(GetParam().DisplayName));
    player.Choose("SandboxTeamSelectDropdown", "Axis");
    player.Choose("SandboxMonthSelectDropdown", "December");
    player.Choose("SandboxYearSelectDropdown", "1943");
    for (Dropdown *forces : {menu->AxisArmyDropdown, menu->AlliedArmyDropdown})
        forces->SetValue(5); // so that every place has some
    const std::string hint = player.Text("SandboxHint");
    player.Tap("StartSandboxButton");
    player.Tap("Slot0");
    const UIManager *ui = WaitForGame();
    ASSERT_TRUE(ui);
    const std::string turn = Utilities::CountStr(ui->Game->DisplayTimeIncrement, "day");
    EXPECT_NE(hint.find("A turn lasts " + turn), std::string::npos) << hint;
    EXPECT_EQ(ui->Game->victory->Object()->Name, GetParam().FileName);
    EXPECT_EQ(ui->Game->date.Format("d MMMM yyyy"), "1 December 1943");
    EXPECT_EQ(ui->Team, Teams::AXIS);
    for (const int team : {Teams::AXIS, Teams::ALLIED})
        EXPECT_TRUE(std::any_of(ui->UnitMan->dvn.begin(), ui->UnitMan->dvn.end(),
                                [team](const Division *d) { return d && d->Team == team; }));
    ExpectForces(*ui->UnitMan, GetParam().NationString);
    ReturnToMenu();
}

INSTANTIATE_TEST_SUITE_P(Maps, SandboxStartTest, testing::ValuesIn(Rows(true)), KeyOf);

TEST_F(StartGameTest, ASavedGameGoesOnWhereItWasLeft) {
    OpenMenu();
    EXPECT_FALSE(player.IsShown("LastGameButton"));
    player.Tap("CampaignButton");
    player.Tap("StartCampaignButton");
    player.Tap("Slot3");
    UIManager *ui = WaitForGame();
    ASSERT_TRUE(ui);
    ui->SkipReview = true;
    player.Frames(2);
    while (player.IsShown("NewsPopupObject")) {
        player.Tap("NewsClose");
        player.Frames(2);
    }
    player.Tap("EndTurnButton");
    player.Frames(3);
    const Date reached = ui->Game->date;
    EXPECT_EQ(reached.Format("d MMMM yyyy"), "11 July 1943");
    ui->ReturnToMenu();
    player.Frames(3);
    menu = player.Find<MenuManager>("Menu");
    EXPECT_EQ(player.Text("Slot3/Caption"), "Operation Husky (tutorial) \nAllies - July 1943");
    EXPECT_EQ(player.Text("LastGameText"), "Operation Husky (tutorial) \nAllies - July 1943");
    player.TakePicture("menu-saved-game");

    // by way of the list of saved games, where an empty slot does nothing
    player.Tap("ContinueButton");
    EXPECT_EQ(player.Text("SaveSlotHeading"), "Load Game");
    EXPECT_FALSE(player.IsShown("OverwriteWarning"));
    player.Tap("Slot0");
    EXPECT_TRUE(player.IsShown("SaveSlotPanel"));
    EXPECT_FALSE(player.IsShown("LoadingOverlay"));
    GameLogic::PlayerTeam[0] = Teams::AXIS; // the file knows better
    player.Tap("Slot3");
    ui = WaitForGame();
    ASSERT_TRUE(ui);
    EXPECT_EQ(ui->Game->date, reached);
    EXPECT_EQ(ui->Team, Teams::ALLIED);

    // and in one tap
    ui->ReturnToMenu();
    player.Frames(3);
    player.Tap("LastGameButton");
    ui = WaitForGame();
    ASSERT_TRUE(ui);
    EXPECT_EQ(ui->Game->date, reached);
    EXPECT_EQ(GameLogic::SaveSlot, 3);
}

} // namespace
} // namespace quorvan
