#pragma once

#include "FrontEnd/MenuManager.h"
#include "GameComponents.h"
#include "GameScreen.h"
#include "GameScreen/MusicManager.h"
#include "GameScreen/UIManager.h"
#include "MapManager.h"
#include "TestPlayer.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/SandboxManager.h"
#include "interface/ScreenRotationManager.h"
#include "platform/Files.h"
#include "platform/Log.h"
#include "platform/Sound.h"
#include "platform/Window.h"
#include "scene/Scene.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <string>

namespace quorvan {

// The real menu, in a fresh data folder. What the menu leaves in static fields is put back afterwards.
class MenuTest : public testing::Test {
protected:
    MenuTest() {
        RegisterGameComponents();
        Log::Clear();
    }
    ~MenuTest() override {
        GameLogic::ResetStatics();
        SandboxManager::Reset();
        Log::Enabled = true;
        Window::Kind = Window::Platform::Desktop;
        UIManager::SHOW_ACTION_DISPLAY = true;
        UIManager::END_TURN_CONFIRMATION = false;
        UIManager::SHOW_AI_BATTLE_REPORTS = true;
        MapManager::MAP_STYLE = MapManager::MAP_FRONTLINE_GERMAN;
        MapManager::SHOW_LABELS = true;
        MusicManager::MusicEnabled = true;
        GameScreen::MissionEditorEnabled = false;
        GameScreen::MissionSaveFileString.clear();
        Sound::SetGlobalVolume(1);
        ScreenRotationManager::SetScreenRotationMode(ScreenRotationManager::SCREENROTATIONMODE_DYNAMIC);
    }

    void OpenMenu() {
        Log::Enabled = true;
        player.Open("menu");
        menu = player.Find<MenuManager>("Menu");
        ASSERT_TRUE(menu);
    }

    static bool WasLogged(const std::string &line) {
        return std::find(Log::Lines().begin(), Log::Lines().end(), line) != Log::Lines().end();
    }

    TestPlayer player;
    MenuManager *menu = nullptr;
};

} // namespace quorvan
