/*
 * Walks through two campaigns as a player would and takes a picture at each stage, for somebody to
 * look at. The code compares nothing itself; it prints what loading wrote to the log, apart from
 * plain information. The order of taps matters in the first test: a place is chosen, a unit ticked
 * and MoveButton tapped before the target is named.
 */
#include "GameComponents.h"
#include "GameScreen/UIManager.h"
#include "TestPlayer.h"
#include "TurnEngine/GameLogic.h"
#include "platform/Log.h"
#include "scene/Scene.h"

#include <gtest/gtest.h>

namespace quorvan {
namespace {

TEST(Husky, Starts) {
    TestPlayer player;
    RegisterGameComponents();
    // Emptied just before opening, so that the lines printed below tell of this campaign and not
    // of an earlier test.
    Log::Clear();
    GameLogic::Campaign = "Husky";
    player.Open("game");
    Log::Enabled = true;
    for (const std::string &line : Log::Lines())
        if (!line.starts_with("Info"))
            printf("%s\n", line.c_str());
    player.Frames(10);
    player.TakePicture("husky-0");
    player.Tap("Tunis");
    player.TakePicture("husky-1-tunis");
    player.Tap("GroundTabButton");
    player.TakePicture("husky-2-ground");
    player.Tap("DivisionItem");
    player.Frames(5);
    player.TakePicture("husky-3-ticked");
    player.Tap("MoveButton");
    player.TakePicture("husky-4-order");
    player.Tap("Sfax");
    player.Frames(30);
    player.TakePicture("husky-5-ordered");
    player.Tap("AirTabButton");
    player.Tap("SelectAllButton");
    player.Frames(5);
    player.TakePicture("husky-6-air");
    player.Tap("SeaTabButton");
    player.Tap("SelectAllButton");
    player.Frames(5);
    player.TakePicture("husky-7-sea");
    player.Resize(1080, 2400);
    player.TakePicture("husky-7-sea-upright");
    player.Tap("GroundTabButton");
    player.Tap("SelectAllButton");
    player.Frames(5);
    player.TakePicture("husky-7-ground-upright");
    player.Resize(2400, 1080);
    player.TakePicture("husky-7-ground-wide");
    player.Resize(1280, 720);
    player.Tap("EndTurnButton");
    player.TakePicture("husky-8-resolving");
    player.Frames(20);
    player.TakePicture("husky-9-review");
    // Ends when the button is gone, or after ten pages, so that a review without an end can't hold
    // up the run.
    for (int i = 0; i < 10 && player.IsShown("ReviewNextButton"); ++i) {
        player.Tap("ReviewNextButton");
        player.Frames(20);
        player.TakePicture("husky-9-review-" + std::to_string(i));
    }
}

TEST(Europe, Starts) {
    TestPlayer player;
    RegisterGameComponents();
    GameLogic::Campaign = "Europe1939";
    player.Open("game");
    player.Frames(10);
    player.TakePicture("europe-0");
    auto *ui = player.Find<UIManager>("UI");
    for (const int zoom : {2, 4, 6}) {
        // The camera's position is the same for all three zooms, so the pictures differ in scale
        // alone.
        ui->SetMapCamera({-0.5f, 0, -5}, static_cast<float>(zoom));
        player.Frames(10);
        player.TakePicture("europe-zoom-" + std::to_string(zoom));
    }
}

} // namespace
} // namespace quorvan
