#pragma once

#include "GameScreen.h"
#include "LocalisationManager.h"
#include "Model/LocationManager.h"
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
    }

    void PlayTurn() {
        game.StartTurn(false, false);
        game.EndTurn();
    }

private:
    template <class T>
    T &Make(const std::string &name) {
        return *World.Add(name)->Add<T>();
    }
};

} // namespace quorvan
