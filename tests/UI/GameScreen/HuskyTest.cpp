#include "GameComponents.h"
#include "TestPlayer.h"
#include "TurnEngine/GameLogic.h"
#include "platform/Log.h"

#include <gtest/gtest.h>

namespace quorvan {
namespace {

TEST(Husky, Starts) {
    TestPlayer player;
    RegisterGameComponents();
    Log::Clear();
    GameLogic::Campaign = "Husky";
    player.Open("game");
    for (const std::string &line : Log::Lines())
        if (!line.starts_with("Info"))
            printf("%s\n", line.c_str());
    player.Frames(10);
    player.TakePicture("husky");
}

} // namespace
} // namespace quorvan
