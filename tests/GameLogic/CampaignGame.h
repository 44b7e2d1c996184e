#pragma once

#include "GameScreen.h"
#include "LocalisationManager.h"
#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/UnitManager.h"
#include "Opponent/AI.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/SandboxManager.h"
#include "TurnEngine/VictoryCondition.h"
#include "platform/Files.h"
#include "platform/Random.h"
#include "scene/Scene.h"

#include <unistd.h>

#include <filesystem>
#include <string>

namespace quorvan {

// A real campaign from its first day on, played without a screen. The computer plays both sides.
//     CampaignGame game("Husky");
//     game.PlayTurn();
class CampaignGame {
public:
    Scene World;
    GameScreen &ui = Make<GameScreen>("Screen");
    GameLogic &game = Make<GameLogic>("Game");
    LocationManager &lman = Make<LocationManager>("Locations");
    UnitManager &uman = Make<UnitManager>("Units");
    AI &ai = Make<AI>("Opponent");
    AI &fai = Make<AI>("Friend");

    // Without a key nothing is set up yet. One with "Sandbox" in it begins a sandbox
    // game.
    explicit CampaignGame(const std::string &key = "") {
        Files::SetDataFolder(std::filesystem::temp_directory_path() /
                             ("quorvan-test-" + std::to_string(getpid())));
        game.ui = lman.uiman = &ui;
        game.uman = lman.uman = &uman;
        game.lman = uman.lman = &lman;
        game.ai = &ai;
        game.fai = &fai;
        for (AI *planner : {&ai, &fai}) {
            planner->ui = &ui;
            planner->uman = &uman;
            planner->lman = &lman;
        }
        uman.game = ai.game = fai.game = &game;
        World.Add("Texts")->Add<LocalisationManager>();
        World.Begin();
        if (key.empty())
            return;
        GameLogic::NewGame = true;
        SandboxManager::SandboxEnabled = key.find("Sandbox") != std::string::npos;
        game.SetCampaign(key);
        World.RunFrame(0.03f); // builds the forces of the first turn
        LetComputerPlayAll();
    }

    ~CampaignGame() {
        GameLogic::ResetStatics();
        SandboxManager::Reset();
        std::filesystem::remove_all(Files::DataFolder());
    }

    // The friendly computer takes the player's own side too.
    void LetComputerPlayAll() {
        GameLogic::PlayerNation[0] = Nations::BRAZIL;
        game.FriendlyAI = true;
        fai.team = ai.OtherTeam;
        fai.OtherTeam = ai.team;
        fai.ScenarioAggression = game.victory->AIAggression[fai.team];
    }

    // As when a single player has chosen a whole side: the computer commands only his enemy.
    void LetPlayerCommand(int team) {
        GameLogic::PlayerTeam[0] = team;
        GameLogic::PlayerNation[0] = Nations::GENERIC;
        game.SeatPlayers();
        game.BriefCommanders();
    }

    void PlayTurn() {
        game.StartTurn(false, false);
        game.EndTurn();
    }

    // Sends everybody anywhere. What the rules forbid is refused, the rest must resolve.
    void PlayWildTurn() {
        game.StartTurn(true, true);
        GiveWildOrders();
        game.EndTurn();
    }
    void GiveWildOrders() {
        GiveAnyOrders(uman.dvn, Order::ORDER_MOVE_GROUND, Order::ORDER_MOVE_SEATRANSPORT);
        GiveAnyOrders(uman.sqn, Order::ORDER_REBASE, Order::ORDER_STRATEGICBOMBING);
        GiveAnyOrders(uman.tf, Order::ORDER_MOVE_SEA, Order::ORDER_CONVOYATTACK);
    }

private:
    template <class Table>
    void GiveAnyOrders(const Table &table, int first, int last) {
        for (Unit *unit : table)
            for (int attempt = 0; unit && !unit->Order && attempt < 4; ++attempt) {
                const std::vector<Location *> &places =
                    attempt < 2 ? unit->Location->LandRoute : lman.location;
                if (!places.empty())
                    game.AddOrder(unit, places[Random::Range(0, static_cast<int>(places.size()))],
                                  Random::Range(first, last + 1));
            }
    }

    template <class T>
    T &Make(const std::string &name) {
        return *World.Add(name)->Add<T>();
    }
};

} // namespace quorvan
