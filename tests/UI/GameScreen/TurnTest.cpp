#include "GameScreenTest.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Nations.h"
#include "Model/OrderArrowEntity.h"
#include "Model/Teams.h"
#include "Model/Unit.h"
#include "TurnEngine/SaveFile.h"
#include "TurnEngine/VictoryCondition.h"
#include "platform/Files.h"

#include <filesystem>

namespace quorvan {
namespace {

class TurnTest : public GameScreenTest {
protected:
    void EndTurn() {
        player.Tap("EndTurnButton");
        player.Frames(2);
    }

    void PassReview() {
        while (ui->mode == UIManager::MODE_REVIEW)
            player.Tap("ReviewNextButton");
        CloseNews();
    }

    void OrderMove(const std::string &from, const std::string &to) {
        player.Tap(from);
        player.Tap("GroundTabButton");
        player.Tap("DivisionItem");
        player.Frames();
        player.Tap("MoveButton");
        player.Tap(to);
    }

    // The sides whose orders have arrows on the map.
    std::array<bool, 2> ArrowsShown() const {
        std::array<bool, 2> shown{};
        for (const Order *o : game->order)
            if (o)
                for (const OrderArrowEntity *arrow : o->UIArrow)
                    shown[o->Unit->Team] |= arrow->gObj->IsShown();
        return shown;
    }
};

TEST_F(TurnTest, TheGameIsSavedAndSaysSoFromTheSecondTurnOn) {
    Start("Husky");
    EXPECT_FALSE(player.IsShown("AlertText"));
    EndTurn();
    PassReview();
    EXPECT_EQ(player.Text("AlertText"), "Game saved.");

    // Nothing can be written when a file lies where the folder should be.
    std::filesystem::remove_all(Files::DataFolder());
    Files::WriteText(Files::DataFolder(), "in the way");
    EndTurn();
    PassReview();
    EXPECT_EQ(player.Text("AlertText"), "Game could not be saved.");
}

TEST_F(TurnTest, TheScreenSaysThatCombatIsBeingResolvedBeforeItStandsStill) {
    Start("Husky");
    player.Tap("EndTurnButton");
    EXPECT_EQ(player.Text("SelectedText"), "Resolving combat...");
    EXPECT_NE(ui->mode, UIManager::MODE_REVIEW);
    player.Frames();
    EXPECT_EQ(ui->mode, UIManager::MODE_REVIEW);
}

TEST_F(TurnTest, AnAlertFadesAwayInTwoAndAHalfSeconds) {
    Start("Husky");
    const auto wait = [this](float seconds) { player.Scene().RunFrame(seconds); };
    ui->PostAlert("Look!");
    wait(1.5f);
    EXPECT_FLOAT_EQ(ui->AlertText->Tint.a, 1);
    wait(0.5f);
    EXPECT_FLOAT_EQ(ui->AlertText->Tint.a, 0.5f);
    wait(0.6f);
    EXPECT_FALSE(player.IsShown("AlertText"));
}

TEST_F(TurnTest, NewsAreShownOneByOneWhileNothingElseGoesOn) {
    Start("Husky");
    ui->NewsQueue.emplace_back(1, "first");
    ui->NewsQueue.emplace_back(1, "second");
    ui->mode = UIManager::MODE_REVIEW;
    player.Frames(3);
    EXPECT_FALSE(player.IsShown("NewsPopupObject"));
    ui->mode = UIManager::MODE_DEFAULT;
    player.Frames(3);
    EXPECT_EQ(player.Text("NewsText"), "first");
    player.Tap("NewsClose");
    player.Frames(2);
    EXPECT_EQ(player.Text("NewsText"), "second");
    player.Tap("NewsClose");
    player.Frames(2);
    EXPECT_FALSE(player.IsShown("NewsPopupObject"));
}

TEST_F(TurnTest, TwoPlayersTakeTurnsAndSeeTheirOwnOrders) {
    GameLogic::PlayerCount = 2;
    GameLogic::PlayerTeam = {Teams::ALLIED, Teams::AXIS};
    Start("Husky");
    EXPECT_EQ(player.Text("HotseatText"), "Allied player's turn");
    player.Tap("HotseatClose");
    OrderMove("Tunis", "Sfax");
    EXPECT_EQ(ArrowsShown(), (std::array{false, true}));

    player.Tap("EndTurnButton");
    player.Frames();
    EXPECT_EQ(player.Text("HotseatText"), "Axis player's turn");
    EXPECT_EQ(ui->Team, Teams::AXIS);
    EXPECT_EQ(ArrowsShown(), (std::array{false, false}));
    player.Tap("HotseatClose");
    OrderMove("Palermo", "Catania");
    EXPECT_EQ(ArrowsShown(), (std::array{true, false}));

    EndTurn();
    EXPECT_EQ(ui->mode, UIManager::MODE_REVIEW);
    while (ui->mode == UIManager::MODE_REVIEW)
        player.Tap("ReviewNextButton");
    player.Frames();
    EXPECT_EQ(ui->Team, Teams::ALLIED);
    EXPECT_TRUE(player.IsShown("HotseatPopupObject"));
}

TEST_F(TurnTest, PlayGoesOnAfterAVictory) {
    GameLogic::PlayerCount = 2;
    GameLogic::PlayerTeam = {Teams::ALLIED, Teams::AXIS};
    Start("Husky");
    player.Tap("HotseatClose");
    for (const char *objective : {"Palermo", "Catania", "Gela"})
        game->lman->GetLocation(objective)->Team = Teams::ALLIED;
    player.Tap("EndTurnButton");
    player.Frames();
    player.Tap("HotseatClose");
    game->victor = Teams::ALLIED;
    EndTurn();
    while (ui->mode == UIManager::MODE_REVIEW)
        player.Tap("ReviewNextButton");
    player.Frames();
    EXPECT_EQ(player.Text("VictoryText"), "Allied Victory");
    EXPECT_FALSE(player.IsShown("EndTurnButton"));
    EXPECT_FALSE(player.IsShown("HotseatPopupObject"));

    player.Tap("VictoryContinue");
    player.Frames();
    EXPECT_FALSE(player.IsShown("VictoryPanel"));
    EXPECT_TRUE(player.IsShown("EndTurnButton"));
    EXPECT_EQ(ui->Team, Teams::ALLIED) << "the first player begins, on his own side";
    EXPECT_TRUE(player.IsShown("HotseatPopupObject"));
}

TEST_F(TurnTest, EndingATurnCanAskFirst) {
    UIManager::END_TURN_CONFIRMATION = true;
    Start("Husky");
    player.Tap("EndTurnButton");
    player.Frames(3);
    EXPECT_EQ(game->TurnNumber, 0);
    player.Tap("EndTurnDismiss");
    EXPECT_FALSE(player.IsShown("EndTurnConfirmation"));
    player.Tap("EndTurnButton");
    player.Tap("EndTurnConfirm");
    player.Frames(3);
    EXPECT_EQ(game->TurnNumber, 1);
    UIManager::END_TURN_CONFIRMATION = false;
}

TEST_F(TurnTest, TheGameCanPlayByItself) {
    Start("Europe1939");
    ui->AutoEndTurn = ui->SkipReview = true;
    player.Frames(20);
    EXPECT_GT(game->TurnNumber, 5);
    EXPECT_FALSE(player.IsShown("NewsPopupObject"));
    ui->AutoEndTurn = false;
    player.Frames(40);
    EXPECT_TRUE(ui->NewsQueue.empty());
    EXPECT_TRUE(player.IsShown("EndTurnButton"));
}

TEST_F(TurnTest, WhoeverIsSurprisedSeesTheMapAfterTheFirstBlow) {
    Start("Husky");
    VictoryCondition &campaign = *game->victory;
    for (const int attacker : {Teams::AXIS, Teams::ALLIED}) {
        campaign.SurpriseAttack = attacker;
        game->TurnNumber = 0;
        ui->mode = UIManager::MODE_DEFAULT;
        ui->GameStarted = false;
        player.Frames(4);
        EXPECT_EQ(game->TurnNumber, attacker == Teams::AXIS ? 1 : 0);
        while (ui->mode == UIManager::MODE_REVIEW)
            player.Tap("ReviewNextButton");
    }
}

TEST_F(TurnTest, ALoadedGameGoesOnWhereItWasSaved) {
    Start("Husky");
    EndTurn();
    PassReview();
    const std::string date = player.Text("DateText");
    GameLogic::NewGame = false;
    GameLogic::LoadFile = SaveFile::SlotPath(GameLogic::SaveSlot);
    player.Open("game");
    EXPECT_EQ(player.Text("DateText"), date);
    EXPECT_TRUE(player.IsShown("EndTurnButton"));
    player.Tap("Tunis");
    EXPECT_EQ(player.Text("SelectedText"), "Tunis");
}

TEST_F(TurnTest, AReviewShowsThePlayersNationOnlyIfHeWishesSo) {
    GameLogic::PlayerNation[0] = Nations::US;
    Start("Husky");
    EndTurn();
    const int gela = game->lman->GetLocation("Gela")->LocationManagerIndex;
    const int palermo = game->lman->GetLocation("Palermo")->LocationManagerIndex;
    for (AAR &report : game->LocationAAR) {
        report.Interesting = false;
        report.NationInvolved = {};
    }
    game->LocationAAR[gela].Interesting = game->LocationAAR[palermo].Interesting = true;
    game->LocationAAR[palermo].NationInvolved[Nations::US] = true;
    const auto reviewed = [this] {
        std::vector<int> places;
        for (ui->ReviewIndex = -1; ui->ReviewIndex != UIManager::REVIEW_REINFORCEMENTS;) {
            ui->ReviewNext();
            if (ui->ReviewIndex >= 0)
                places.push_back(ui->ReviewIndex);
        }
        return places;
    };
    EXPECT_EQ(reviewed().size(), 2u);
    UIManager::SHOW_AI_BATTLE_REPORTS = false;
    EXPECT_EQ(reviewed(), std::vector{palermo});
    GameLogic::PlayerNation[0] = Nations::COALITION_CODE + Nations::WESTERN_ALLIES;
    EXPECT_EQ(reviewed(), std::vector{palermo});
    GameLogic::PlayerNation[0] = Nations::COALITION_CODE + 7; // no such coalition
    EXPECT_TRUE(reviewed().empty());
    UIManager::SHOW_AI_BATTLE_REPORTS = true;
}

} // namespace
} // namespace quorvan
