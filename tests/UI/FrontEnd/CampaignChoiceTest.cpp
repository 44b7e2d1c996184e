#include "FrontEnd/CampaignTable.h"
#include "GameLogic/CampaignGame.h"
#include "MenuTest.h"
#include "Model/Teams.h"

#include <algorithm>
#include <array>
#include <filesystem>
#include <sstream>

namespace quorvan {
namespace {

class CampaignChoiceTest : public MenuTest {
protected:
    std::vector<std::string> Sides() const {
        std::vector<std::string> texts;
        for (const Dropdown::Option &option : menu->TeamSelectDropdown->Options())
            texts.push_back(option.Text);
        return texts;
    }
    std::string SideText() const { return menu->SelectedNationDescription->Text(); }
};

TEST_F(CampaignChoiceTest, TheTutorialIsPlayedByTheAllies) {
    OpenMenu();
    player.Tap("CampaignButton");
    EXPECT_EQ(menu->CampaignSelectDropdown->Options().size(), 27u);
    EXPECT_EQ(menu->TeamSelectDropdown->Value(), Teams::ALLIED);
    EXPECT_FALSE(menu->TeamSelectDropdown->Interactive());
    player.Tap("TeamSelectDropdown");
    EXPECT_FALSE(menu->TeamSelectDropdown->IsOpen());
    player.Tap("NextCampaign");
    EXPECT_EQ(menu->CampaignSelectDropdown->ChosenText(), "Invasion of Poland");
    EXPECT_TRUE(menu->TeamSelectDropdown->Interactive());
    EXPECT_EQ(Sides(), (std::vector<std::string>{"Axis", "Allies", "Both sides [hotseat]"}));
    player.Tap("PreviousCampaign");
    player.Tap("PreviousCampaign");
    EXPECT_EQ(menu->CampaignSelectDropdown->ChosenText(), "Quorvan (1944)");
}

TEST_F(CampaignChoiceTest, ASideIsDescribedAndHandedOver) {
    struct Case {
        std::string Campaign, Side, Text;
        std::array<int, 2> Team, Nation;
        int Players;
    };
    OpenMenu();
    // clang-format off
    for (const Case &each : {
             Case{"Battle of France", "Axis", "You will control all Axis nations.", {0, 7}, {-1, 7}, 1},
             {"Battle of France", "Belgium", "You will command the forces of Belgium. Other Allies nations will be controlled by the AI.", {1, 7}, {11, 7}, 1},
             {"El Alamein to Tunisia", "Commonwealth", "You will command the forces of Commonwealth. Other Allies nations will be controlled by the AI.", {1, 7}, {100, 7}, 1},
             {"Quorvan (1942)", "Axis Minor", "You will command the forces of Minor Axis. Other Axis nations will be controlled by the AI.", {0, 7}, {102, 7}, 1},
             {"Western Front", "Germany", "You will command the forces of Germany. Other Central Powers nations will be controlled by the AI.", {0, 7}, {0, 7}, 1},
             {"Kursk", "Both sides [hotseat]", "Two players will take turns, one controlling each side.", {1, 0}, {-1, -1}, 2},
         }) {
        // clang-format on
        SCOPED_TRACE(each.Campaign + ", " + each.Side);
        menu->ShowSecret = true;
        GameLogic::PlayerTeam = GameLogic::PlayerNation = {7, 7}; // what a player left out keeps
        menu->ShowCampaignSelect();
        player.Frames(2);
        player.Choose("CampaignSelectDropdown", each.Campaign);
        player.Choose("TeamSelectDropdown", each.Side);
        EXPECT_EQ(SideText(), each.Text);
        EXPECT_EQ(player.IsShown("CampaignDifficultyDropdown"), each.Players == 1);
        player.Tap("StartCampaignButton");
        EXPECT_EQ(GameLogic::PlayerTeam, each.Team);
        EXPECT_EQ(GameLogic::PlayerNation, each.Nation);
        EXPECT_EQ(GameLogic::PlayerCount, each.Players);
        EXPECT_EQ(GameLogic::Difficulty, 2);
    }
}

// As the campaigns themselves have it.
TEST_F(CampaignChoiceTest, WhoeverHasToWaitForHisForcesLearnsItFirst) {
    std::vector<std::string> waiting, told;
    for (const LateNation &late : LateNations)
        told.push_back(std::string(late.FileName) + Nations::GetName(late.Nation) +
                       std::to_string(late.Month));
    for (const CampaignRow &row : CampaignTable) {
        if (row.NationString.empty() || row.FileName.find("Sandbox") != std::string_view::npos)
            continue;
        const CampaignGame game{std::string(row.FileName)};
        std::istringstream nations{std::string(row.NationString)};
        for (std::string nation; std::getline(nations, nation, ',');) {
            GameLogic::PlayerNation[0] = std::stoi(nation);
            if (!game.uman.PlayerHasForces())
                waiting.push_back(std::string(row.FileName) + Nations::GetName(std::stoi(nation)) +
                                  std::to_string(game.uman.NextForcesOfPlayer()));
        }
    }
    for (const LateNation &beaten : ShortLivedNations) {
        const CampaignGame game{std::string(beaten.FileName)};
        GameLogic::PlayerNation[0] = beaten.Nation;
        EXPECT_EQ(game.uman.NextForcesOfPlayer(), beaten.Month) << beaten.FileName;
    }
    std::ranges::sort(told);
    std::ranges::sort(waiting);
    EXPECT_EQ(told, waiting);

    OpenMenu();
    player.Tap("CampaignButton");
    player.Choose("CampaignSelectDropdown", "Western Desert");
    player.Choose("TeamSelectDropdown", "Germany");
    EXPECT_EQ(SideText(), "Germany: your first forces arrive in January 1941. The AI leads the others.");
    player.Choose("CampaignSelectDropdown", "Quorvan (1939)");
    player.Choose("TeamSelectDropdown", "Poland");
    EXPECT_EQ(SideText(), "Poland may fall within weeks. Your next forces arrive in August 1942.");
}

TEST_F(CampaignChoiceTest, WhoeverIsWarnedOfAnEarlyEndLosesHalfHisArmyByLookingOn) {
    for (const LateNation &beaten : ShortLivedNations) {
        Random::Seed(1);
        CampaignGame game{std::string(beaten.FileName)};
        GameLogic::PlayerTeam[0] = Nations::GetTeam(beaten.Nation);
        GameLogic::PlayerNation[0] = beaten.Nation;
        game.game.SeatPlayers();
        game.game.BriefCommanders();
        const auto divisions = [&] {
            return std::ranges::count_if(
                game.uman.dvn, [&](const Division *d) { return d && d->Nationality == beaten.Nation; });
        };
        const auto atFirst = divisions();
        for (const Date start = game.game.date; game.game.date.DaysSince(start) < 60;)
            game.PlayTurn();
        EXPECT_LT(divisions(), atFirst / 2) << beaten.FileName;
    }
}

TEST_F(CampaignChoiceTest, AShorterListOfSidesKeepsTheChoiceWithinIt) {
    OpenMenu();
    player.Tap("CampaignButton");
    player.Choose("CampaignSelectDropdown", "Quorvan (1939)");
    player.Choose("TeamSelectDropdown", "Axis Minor");
    player.Choose("CampaignSelectDropdown", "Strategic Air War");
    EXPECT_EQ(menu->TeamSelectDropdown->ChosenText(), "Canada");
    EXPECT_EQ(SideText(),
              "You will command the forces of Canada. Other Allies nations will be controlled by the AI.");
    player.Tap("StartCampaignButton");
    EXPECT_EQ(GameLogic::PlayerNation[0], 9);
}

TEST_F(CampaignChoiceTest, PatientTappingFindsTheOlderWar) {
    OpenMenu();
    player.Tap("CampaignButton");
    for (int tap = 1; tap < MenuManager::CLICKS_TO_SECRET; ++tap)
        player.Tap("Title");
    EXPECT_EQ(menu->CampaignSelectDropdown->Options().size(), 27u);
    player.Tap("Title");
    ASSERT_EQ(menu->CampaignSelectDropdown->Options().size(), 28u);
    player.Choose("CampaignSelectDropdown", "Western Front");
    EXPECT_EQ(Sides(), (std::vector<std::string>{"Central Powers", "Allies", "Both sides [hotseat]",
                                                 "Germany", "Britain", "France"}));
    player.Tap("StartCampaignButton");
    EXPECT_EQ(GameLogic::Campaign, "WesternFront");
    player.Tap("Back");
    player.Tap("CampaignButton");
    EXPECT_EQ(menu->CampaignSelectDropdown->Options().size(), 28u);
}

TEST_F(CampaignChoiceTest, CampaignsAreFoundByTheirExactNames) {
    EXPECT_EQ(MenuManager::GetCampaignFileName("Britain & France 1940"), "BritainSandbox");
    EXPECT_EQ(MenuManager::GetCampaignFileName("Western Front"), "WesternFront");
    EXPECT_EQ(MenuManager::GetCampaignDisplayName("Europe1944"), "Quorvan (1944)");
    EXPECT_EQ(MenuManager::GetCampaignFileName("Husky"), "Barbarossa");
    EXPECT_TRUE(WasLogged("Error: Campaign 'Husky' not found!"));
    EXPECT_EQ(MenuManager::GetCampaignDisplayName(""), "Unknown campaign");
}

TEST_F(CampaignChoiceTest, ASandboxHandsOverAllItsSettings) {
    OpenMenu();
    player.Tap("SandboxButton");
    EXPECT_EQ(SideText(), "You will control all Allied nations.");
    player.Choose("SandboxSelectDropdown", "Eastern Front 1941");
    player.Choose("SandboxTeamSelectDropdown", "Minor Axis");
    EXPECT_EQ(SideText(),
              "You will command the forces of Minor Axis. Other Axis nations will be controlled by the AI.");
    int value = 0;
    for (Dropdown *dropdown : {menu->AxisArmyDropdown, menu->AlliedArmyDropdown, menu->AxisAirDropdown,
                               menu->AlliedAirDropdown, menu->AxisSeaDropdown, menu->AlliedSeaDropdown})
        dropdown->SetValue(value++);
    menu->AxisIndustryDropdown->SetValue(0);
    menu->AlliedIndustryDropdown->SetValue(3);
    menu->SandboxBaseOwnershipDropdown->SetValue(4);
    menu->SandboxPartisanDropdown->SetValue(3);
    menu->SandboxDifficultyDropdown->SetValue(1);
    GameLogic::Difficulty = 0;
    player.Tap("StartSandboxButton");
    EXPECT_EQ(SandboxManager::PlayerTeam[0], Teams::AXIS);
    EXPECT_EQ(GameLogic::PlayerTeam[0], Teams::AXIS);
    EXPECT_EQ(GameLogic::PlayerNation[0], 102);
    const std::array levels{SandboxManager::AxisArmy,  SandboxManager::AlliedArmy, SandboxManager::AxisAir,
                            SandboxManager::AlliedAir, SandboxManager::AxisSea,    SandboxManager::AlliedSea};
    EXPECT_EQ(levels, (std::array{0, 1, 2, 3, 4, 5}));
    EXPECT_EQ(SandboxManager::AxisIndustry, 250);
    EXPECT_EQ(SandboxManager::AlliedIndustry, 1000);
    EXPECT_EQ(SandboxManager::BaseOwnership, SandboxManager::RANDOM_FULL);
    EXPECT_EQ(SandboxManager::PartisanLevel, 3);
    EXPECT_EQ(SandboxManager::Difficulty, 1);
    EXPECT_EQ(GameLogic::Difficulty, 0);
    EXPECT_TRUE(SandboxManager::SandboxEnabled);
}

TEST_F(CampaignChoiceTest, ASandboxMapOffersWhoHasLandThere) {
    OpenMenu();
    player.Tap("SandboxButton");
    const auto offers = [this](const std::string &side) {
        return std::ranges::count(menu->SandboxTeamSelectDropdown->Options(), side, &Dropdown::Option::Text);
    };
    player.Choose("SandboxTeamSelectDropdown", "Britain");
    player.Choose("SandboxSelectDropdown", "North Africa 1941");
    EXPECT_EQ(menu->SandboxTeamSelectDropdown->ChosenText(), "Britain") << "though at another place";
    EXPECT_FALSE(offers("Germany"));
    EXPECT_FALSE(offers("Croatia"));
    player.Choose("SandboxBaseOwnershipDropdown", "All at random");
    EXPECT_TRUE(offers("Germany"));
    EXPECT_FALSE(offers("Croatia")) << "nobody draws it";
    player.Choose("SandboxBaseOwnershipDropdown", "Random front lines");
    player.Choose("SandboxSelectDropdown", "Finland 1939");
    EXPECT_EQ(SideText(), "You will control all Allied nations.") << "Britain is not there";
    player.Choose("SandboxTeamSelectDropdown", "Finland");
    player.Tap("StartSandboxButton");
    EXPECT_EQ(GameLogic::PlayerNation[0], Nations::FINLAND);
    EXPECT_EQ(GameLogic::PlayerTeam[0], Teams::AXIS);
}

// The lists of the sandbox start with the values that a sandbox game has anyway.
TEST_F(CampaignChoiceTest, AnUntouchedSandboxIsTheUsualOne) {
    OpenMenu();
    player.Tap("SandboxButton");
    player.Tap("StartSandboxButton");
    const auto settings = [] {
        return std::array{
            SandboxManager::AxisIndustry, SandboxManager::AlliedIndustry, SandboxManager::AxisArmy,
            SandboxManager::AlliedArmy,   SandboxManager::AxisAir,        SandboxManager::AlliedAir,
            SandboxManager::AxisSea,      SandboxManager::AlliedSea,      SandboxManager::StartMonth,
            SandboxManager::StartYear,    SandboxManager::Difficulty,     SandboxManager::BaseOwnership,
            SandboxManager::PartisanLevel};
    };
    const auto chosen = settings();
    SandboxManager::Reset();
    SandboxManager::StartMonth = 5; // as on the first map
    SandboxManager::StartYear = 1940;
    EXPECT_EQ(chosen, settings());
}

TEST_F(CampaignChoiceTest, EscapeLeadsBackToTheMenu) {
    OpenMenu();
    for (const char *button : {"CampaignButton", "SandboxButton", "ContinueButton", "CustomMissionsButton",
                               "MissionEditorButton", "ManualButton", "OptionsButton"}) {
        player.Tap(button);
        player.Frames();
        EXPECT_FALSE(player.IsShown("MenuPanel")) << button;
        player.Key("Escape");
        EXPECT_TRUE(player.IsShown("MenuPanel")) << button;
    }
}

TEST_F(CampaignChoiceTest, ASandboxBeginsWhenItsMapDoes) {
    OpenMenu();
    player.Tap("SandboxButton");
    for (const Dropdown::Option &map : std::vector(menu->SandboxSelectDropdown->Options())) {
        player.Choose("SandboxSelectDropdown", map.Text);
        EXPECT_TRUE(map.Text.ends_with(menu->SandboxYearSelectDropdown->ChosenText())) << map.Text;
    }
}

TEST_F(CampaignChoiceTest, QuittingEndsTheProgramOnADesktopOnly) {
    OpenMenu();
    Window::Kind = Window::Platform::Phone;
    player.Tap("QuitButton");
    EXPECT_TRUE(WasLogged("Info: Quitting application..."));
    EXPECT_TRUE(Window::NextFrame());
    Window::Kind = Window::Platform::Desktop;
    player.Tap("QuitButton");
    EXPECT_FALSE(Window::NextFrame());
}

} // namespace
} // namespace quorvan
