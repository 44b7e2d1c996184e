#include "GameScreenTest.h"
#include "platform/Sound.h"
#include "scene/SoundSource.h"

namespace quorvan {
namespace {

using UIAudioTest = GameScreenTest;

TEST_F(UIAudioTest, WhatThePlayerDoesIsHeardOneSoundAtATime) {
    Start("Husky");
    const SoundSource *source = player.Find<SoundSource>("Sounds");
    const auto heard = [&] { return source->Clip ? source->Clip->Name() : ""; };
    player.Tap("Tunis");
    EXPECT_EQ(heard(), "interface/click");
    player.Tap("GroundTabButton");
    EXPECT_EQ(heard(), "interface/button");
    player.Frames();
    player.Tap("ItemGrid/DivisionItem");
    EXPECT_EQ(heard(), "interface/select");
    player.Tap("SelectNoneButton");
    player.Tap("Malta");
    EXPECT_EQ(heard(), "interface/click");
    player.Tap("EndTurnButton");
    EXPECT_EQ(heard(), "interface/end-turn");
}

} // namespace
} // namespace quorvan
