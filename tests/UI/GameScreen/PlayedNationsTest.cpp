#include "GameScreenTest.h"
#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Nations.h"
#include "Model/Order.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/UnitManager.h"
#include "Model/Utilities.h"
#include "Opponent/AI.h"
#include "TurnEngine/VictoryCondition.h"

namespace quorvan {
namespace {

class PlayedNationsTest : public GameScreenTest {
protected:
    // What the player commands is on his side, can be ticked in the open list, and takes orders that he can
    // see.
    template <class Table>
    void CheckUnits(const Table &units, int order) {
        for (Location *place : game->lman->location) {
            std::vector<Unit *> own;
            for (Unit *unit : units)
                if (unit && unit->Location == place && Utilities::IsPlayerControlled(unit->Nationality, 0))
                    own.push_back(unit);
            if (own.empty())
                continue;
            ui->SelectBase(place);
            ui->SelectAll();
            EXPECT_EQ(ui->SelectedUnits, std::ssize(own)) << place->Name;
            ui->ModeOrder(order);
            ui->SelectBase(place);
            for (const Unit *unit : own) {
                EXPECT_EQ(unit->Team, ui->Team) << unit->Name;
                // Patrols are seen over their own base; a move there takes an order back.
                EXPECT_EQ(unit->Order && !unit->Order->UIArrow.empty(), order == Order::ORDER_CAP)
                    << unit->Name;
            }
        }
        ui->SelectBase(nullptr);
    }

    void EndTurn() {
        ui->PassToNextPlayer();
        player.Frames(2);
    }
};

TEST_F(PlayedNationsTest, KeepTheirPlayerWhateverBecomesOfThem) {
    for (const auto &[campaign, nation, successor] :
         {std::tuple{"Bagration", Nations::ROMANIA, Nations::KINGDOM_OF_ROMANIA},
          {"CaseYellow", Nations::FRANCE, Nations::FREE_FRANCE}}) {
        GameLogic::PlayerNation[0] = nation;
        GameLogic::PlayerTeam[0] = Nations::GetTeam(nation);
        Start(campaign);
        ui->SkipReview = true;
        game->victory->VictoryTimeout = -1; // Paris may hold out for long
        for (int turnsLeft = 60, after = 0; turnsLeft > 0 && after < 2 && game->victor < 0; --turnsLeft) {
            SCOPED_TRACE(std::string(campaign) + ", turn " + std::to_string(game->TurnNumber));
            after += GameLogic::PlayerNation[0] == successor;
            EXPECT_EQ(ui->Team, Nations::GetTeam(GameLogic::PlayerNation[0]));
            EXPECT_EQ(game->ai->team, ui->OtherTeam);
            EXPECT_EQ(game->fai->team, ui->Team);
            ui->TabGround();
            CheckUnits(game->uman->dvn, Order::ORDER_MOVE_GROUND);
            ui->TabAir();
            CheckUnits(game->uman->sqn, Order::ORDER_CAP);
            ui->TabSea();
            CheckUnits(game->uman->tf, Order::ORDER_MOVE_SEA);
            EndTurn();
        }
        EXPECT_EQ(GameLogic::PlayerNation[0], successor);
    }
}

} // namespace
} // namespace quorvan
