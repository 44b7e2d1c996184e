#pragma once

#include "GameComponents.h"
#include "MissionEditor.h"
#include "Model/Location.h"
#include "Model/Teams.h"
#include "TestPlayer.h"
#include "TurnEngine/GameLogic.h"
#include "interface/ScreenRotationManager.h"
#include "platform/Log.h"
#include "platform/Random.h"
#include "scene/Scene.h"

#include <gtest/gtest.h>

#include <string>

namespace quorvan {

// The real mission editor, as the menu opens it.
class EditorTest : public testing::Test {
protected:
    EditorTest() {
        RegisterGameComponents();
        Random::Seed(7);
    }
    ~EditorTest() override {
        GameLogic::ResetStatics();
        GameScreen::MissionEditorEnabled = false;
        GameScreen::MissionSaveFileString.clear();
        Nations::ResetDiplomacy();
        // The menu has laid the screen on its side.
        ScreenRotationManager::SetScreenRotationMode(ScreenRotationManager::SCREENROTATIONMODE_DYNAMIC);
        Log::Enabled = true;
    }

    void Open(const std::string &mission = "") {
        GameScreen::MissionEditorEnabled = true;
        GameScreen::MissionSaveFileString = mission;
        Log::Clear();
        player.Open("game");
        Log::Enabled = true; // the game screen has switched it off
        editor = player.Find<MissionEditor>("MissionEditor");
        ASSERT_TRUE(editor);
    }

    bool IsAsked() const { return player.Scene().Find<MissionEditor>() && player.IsShown("ReplaceBox"); }

    // Whatever the editor thinks of the mission.
    void SaveAllTheSame() {
        player.Tap("SaveButton");
        player.Frames();
        if (IsAsked())
            player.Tap("ReplaceButton");
        player.Frames(3);
        EXPECT_TRUE(player.IsShown("MenuCanvas")) << "saving leads back to the menu";
    }

    Location *Place(const std::string &name) const {
        Location *place = editor->GetLocationByName(name);
        EXPECT_TRUE(place) << name;
        return place;
    }

    TestPlayer player;
    MissionEditor *editor = nullptr;
};

} // namespace quorvan
