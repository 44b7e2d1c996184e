#pragma once

#include "GameComponents.h"
#include "GameScreen/UIManager.h"
#include "TestPlayer.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/SandboxManager.h"
#include "platform/Log.h"
#include "platform/Random.h"
#include "scene/Scene.h"

#include <gtest/gtest.h>

#include <string>

namespace quorvan {

// The real game scene with a campaign of the world.
class GameScreenTest : public testing::Test {
protected:
    GameScreenTest() { RegisterGameComponents(); }
    ~GameScreenTest() override {
        GameLogic::ResetStatics();
        Log::Enabled = true;
    }

    void Start(const std::string &campaign) {
        GameLogic::Campaign = campaign;
        player.Open("game");
        ui = player.Find<UIManager>("UI");
        game = ui->Game;
        CloseNews();
    }

    void CloseNews() {
        player.Frames(2);
        while (player.IsShown("NewsPopupObject")) {
            player.Tap("NewsClose");
            player.Frames(2);
        }
    }

    TestPlayer player;
    UIManager *ui = nullptr;
    GameLogic *game = nullptr;
};

} // namespace quorvan
