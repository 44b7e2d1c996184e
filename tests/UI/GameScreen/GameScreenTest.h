#pragma once

#include "GameComponents.h"
#include "GameScreen/MusicManager.h"
#include "GameScreen/UIManager.h"
#include "TestPlayer.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/SandboxManager.h"
#include "platform/Log.h"
#include "platform/Random.h"
#include "platform/Window.h"
#include "scene/Scene.h"

#include <gtest/gtest.h>

#include <string>

namespace quorvan {

// The real game scene with a campaign of the world, and the options of a new player.
class GameScreenTest : public testing::Test {
protected:
    GameScreenTest() {
        RegisterGameComponents();
        MusicManager::MusicEnabled = false;
        Random::Seed(1);
    }
    ~GameScreenTest() override {
        GameLogic::ResetStatics();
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

    // Lets arrows, camera and alerts come to rest.
    void Rest(float seconds = 1) { player.Frames(static_cast<int>(seconds / Window::FrameTime()) + 1); }

    // Until the first battle, or the page that follows without one.
    void EndTurn() {
        player.Tap("EndTurnButton");
        player.Frames(3);
    }

    void SkipFilm() {
        if (player.IsShown("AARSkipButton"))
            player.Tap("AARSkipButton");
        player.Frames();
    }

    void TurnPage() {
        SkipFilm();
        player.Tap("ReviewNextButton");
    }

    void PassReview() {
        while (ui->mode == UIManager::MODE_REVIEW)
            TurnPage();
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
