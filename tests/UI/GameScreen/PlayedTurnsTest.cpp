#include "GameScreenTest.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Teams.h"
#include "TurnEngine/GameLogic.h"

#include <set>
#include <string>

namespace quorvan {
namespace {

// Plays as a player does, by tapping, and takes a picture of every step.
class PlayedTurnsTest : public GameScreenTest {
protected:
    void See(const std::string &step) {
        Rest();
        player.TakePicture(name + "-" + std::to_string(turn) + "-" + std::to_string(++pictures) + "-" + step);
    }

    void Order(const std::string &from, const std::string &tab, const std::string &units,
               const std::string &order, const std::string &to) {
        player.Tap(from);
        player.Tap(tab);
        player.Tap(units);
        player.Frames();
        See("chosen");
        player.Tap(order);
        See("order");
        player.Tap(to);
        See("ordered");
    }

    void PlayTurn() {
        player.Tap("EndTurnButton");
        player.TakePicture(name + "-" + std::to_string(turn) + "-resolving");
        player.Frames(3);
        while (ui->mode == UIManager::MODE_REVIEW) {
            if (ui->ReviewIndex >= 0)
                reviewed.insert(game->lman->location[ui->ReviewIndex]->Name);
            SkipFilm();
            See("review");
            player.Tap("ReviewNextButton");
        }
        ++turn;
        pictures = 0;
        CloseNews();
        See("begins");
    }

    std::set<std::string> reviewed; // the places whose battles were shown
    std::string name;
    int turn = 1;
    int pictures = 0;
};

TEST_F(PlayedTurnsTest, TheLandingInSicily) {
    name = "husky";
    Start("Husky");
    See("begins");
    Order("Malta", "GroundTabButton", "SelectInfantryButton", "SeaTransportButton", "Gela");
    Order("Tunis", "AirTabButton", "SelectBombersButton", "GroundStrikeButton", "Gela");
    Order("Tunis", "SeaTabButton", "TaskForceItem", "BombardButton", "Gela");
    PlayTurn();
    EXPECT_TRUE(reviewed.contains("Gela"));
    Order("Tunis", "GroundTabButton", "SelectArmourButton", "SeaTransportButton", "Gela");
    PlayTurn();
    PlayTurn();
    EXPECT_EQ(game->TurnNumber, 3);
}

TEST_F(PlayedTurnsTest, ThePolishCampaign) {
    name = "europe";
    GameLogic::PlayerTeam[0] = Teams::AXIS;
    Start("Europe1939");
    See("begins");
    ui->SetMapCamera({0.1f, 0.3f, -5}, 2);
    Order("Breslau", "GroundTabButton", "SelectAllButton", "MoveButton", "Katowice");
    PlayTurn();
    PlayTurn();
    PlayTurn();
    EXPECT_EQ(game->TurnNumber, 3);
}

} // namespace
} // namespace quorvan
