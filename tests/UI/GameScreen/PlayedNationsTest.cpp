#include "GameScreenTest.h"
#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Nations.h"
#include "Model/Order.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/UnitManager.h"
#include "Model/UnitStore.h"
#include "Model/Utilities.h"
#include "Opponent/AI.h"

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

    void Conquer(Location &place, int nation) {
        for (Division *&division : game->uman->dvn)
            if (division &&
                (division->Location == &place || (division->Order && division->Order->Location == &place)))
                division->Strength = 0;
        game->uman->AddDivision(UnitStore::Make<Division>(&place, nation))->Strength = 100000;
    }

    void EndTurn() {
        ui->PassToNextPlayer();
        player.Frames(2);
    }
};

TEST_F(PlayedNationsTest, KeepTheirPlayerWhateverBecomesOfThem) {
    struct Case {
        const char *Campaign;
        int Nation;
        int Successor;
        const char *Capital; // falls in the first turn
        int Conqueror;
    };
    for (const Case &c :
         {Case{"Bagration", Nations::ROMANIA, Nations::KINGDOM_OF_ROMANIA, "Bucharest", Nations::USSR},
          {"CaseYellow", Nations::FRANCE, Nations::FREE_FRANCE, "Paris", Nations::GERMANY},
          {"Europe1942", Nations::VICHY_FRANCE, Nations::FREE_FRANCE, "Algiers", Nations::BRITAIN}}) {
        GameLogic::PlayerNation[0] = c.Nation;
        GameLogic::PlayerTeam[0] = Nations::GetTeam(c.Nation);
        Start(c.Campaign);
        ui->SkipReview = true;
        for (int turn = 0; turn < 4; ++turn) {
            SCOPED_TRACE(std::string(c.Campaign) + ", turn " + std::to_string(turn));
            EXPECT_EQ(GameLogic::PlayerNation[0], turn < 1 ? c.Nation : c.Successor);
            EXPECT_EQ(ui->Team, Nations::GetTeam(GameLogic::PlayerNation[0]));
            EXPECT_EQ(game->ai->team, ui->OtherTeam);
            EXPECT_EQ(game->fai->team, ui->Team);
            ui->TabGround();
            CheckUnits(game->uman->dvn, Order::ORDER_MOVE_GROUND);
            ui->TabAir();
            CheckUnits(game->uman->sqn, Order::ORDER_CAP);
            ui->TabSea();
            CheckUnits(game->uman->tf, Order::ORDER_MOVE_SEA);
            if (turn == 0)
                Conquer(*game->lman->GetLocation(c.Capital), c.Conqueror);
            EndTurn();
        }
        EXPECT_TRUE(game->uman->PlayerHasForces());
    }
}

} // namespace
} // namespace quorvan
