#pragma once

#include "GameComponents.h"
#include "GameScreen/MusicManager.h"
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
    GameScreenTest() {
        RegisterGameComponents();
        UIManager::SHOW_ACTION_DISPLAY = false; // reviews go on at once
        MusicManager::MusicEnabled = false;
        Random::Seed(1);
    }
    ~GameScreenTest() override {
        GameLogic::ResetStatics();
        UIManager::SHOW_ACTION_DISPLAY = true;
        MusicManager::MusicEnabled = true;
        Log::Enabled = true;
    }

    void Start(const std::string &campaign, bool withTutorial = false) {
        GameLogic::Campaign = campaign;
        player.Open("game");
        if (!withTutorial)
            player.Find("Tutorial")->SetActive(false);
        ui = player.Find<UIManager>("UI");
        game = ui->Game;
        CloseNews();
    }

    // Lets arrows, camera and alerts come to rest, without drawing every frame.
    void Rest(float seconds = 1) {
        for (float waited = 0; waited < seconds; waited += 1.0f / 30)
            player.Scene().RunFrame(1.0f / 30);
        player.Frames();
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
