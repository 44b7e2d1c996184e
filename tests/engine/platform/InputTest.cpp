#include "platform/Input.h"

#include "platform/SaveTimer.h"
#include "platform/Window.h"

#include <gtest/gtest.h>

using quorvan::Input;
using quorvan::Vector2;
using quorvan::Window;
using Kind = enum Input::PointerStep::Kind;

class InputTest : public testing::Test {
protected:
    void SetUp() override { Window::OpenInMemory(800, 600); }
    void TearDown() override { Window::Close(); }

    static std::vector<Kind> Steps() {
        std::vector<Kind> kinds;
        for (const auto &step : Input::PointerSteps())
            kinds.push_back(step.Kind);
        return kinds;
    }
};

TEST_F(InputTest, AQuickClickIsSeenInTwoFrames) {
    Input::PressButton({10, 20});
    Input::ReleaseButton({11, 20});
    Input::PressButton({12, 20});
    Window::NextFrame();
    EXPECT_TRUE(Input::ButtonDown());
    EXPECT_EQ(Steps(), std::vector{Kind::Press});
    Window::NextFrame();
    EXPECT_TRUE(Input::ButtonDown());
    EXPECT_EQ(Steps(), (std::vector{Kind::Release, Kind::Press}));
    Window::NextFrame();
    EXPECT_FALSE(Input::ButtonDown());
    EXPECT_TRUE(Input::PointerSteps().empty());
}

TEST_F(InputTest, WhatCantBeSavedIsTriedAgainNowAndThen) {
    quorvan::SaveTimer timer;
    int tries = 0;
    for (int frame = 0; frame < 600; ++frame) {
        Window::NextFrame();
        tries += timer.IsDue(true, 1 / 30.0f);
    }
    EXPECT_EQ(tries, 4) << "in 20 seconds";
    Input::PressButton({10, 20});
    for (int frame = 0; frame < 20; ++frame) {
        Window::NextFrame();
        tries += timer.IsDue(true, 1 / 30.0f);
    }
    EXPECT_EQ(tries, 5) << "at once after the player has done something";
}

TEST_F(InputTest, EachFingerPressesForItself) {
    Input::TouchDown(5, {100, 100});
    Input::TouchDown(9, {200, 100});
    Input::TouchUp(5, {100, 100});
    Window::NextFrame();
    EXPECT_TRUE(Input::ButtonDown());
    EXPECT_EQ(Steps(), (std::vector{Kind::Press, Kind::Press}));
    EXPECT_NE(Input::PointerSteps()[0].Finger, Input::PointerSteps()[1].Finger);
    Window::NextFrame();
    EXPECT_FALSE(Input::ButtonDown());
    EXPECT_EQ(Steps(), std::vector{Kind::Release});
    Input::TouchMove(9, {250, 100});
    Window::NextFrame();
    EXPECT_EQ(Input::PointerSteps()[0].Position, (Vector2{250, 100}));
}

// Systems number the next finger like the last one.
TEST_F(InputTest, AFingerThatIsLiftedAndPutDownAtOncePressesAgain) {
    Input::TouchDown(5, {100, 100});
    Window::NextFrame();
    Input::TouchUp(5, {100, 100});
    Input::TouchDown(5, {300, 100});
    Window::NextFrame();
    EXPECT_EQ(Steps(), (std::vector{Kind::Release, Kind::Press}));
    Input::TouchDown(5, {400, 100});
    Window::NextFrame();
    EXPECT_EQ(Steps(), (std::vector{Kind::Cancel, Kind::Press})) << "its lifting got lost";
}

TEST_F(InputTest, WhateverIsHeldIsLetGoWhenThePlayerLeaves) {
    for (const bool turned : {false, true}) {
        Input::TouchDown(5, {100, 100});
        Input::PressButton({50, 50});
        Window::NextFrame();
        turned ? Window::Resize(600, 800) : Input::LetGo();
        Window::NextFrame();
        EXPECT_EQ(Steps(), (std::vector{Kind::Cancel, Kind::Cancel}));
        Input::TouchMove(5, {150, 100});
        Input::TouchUp(5, {150, 100});
        Window::NextFrame();
        EXPECT_TRUE(Steps().empty());
    }
}

TEST_F(InputTest, KeysTextAndWheelLastOneFrame) {
    Input::PressKey("V");
    Input::PressKey("C", true);
    Input::TypeText("é");
    Input::TypeText("v");
    Input::TurnWheel(1);
    Input::TurnWheel(-3);
    Window::NextFrame();
    EXPECT_TRUE(Input::KeyDown("V"));
    EXPECT_TRUE(Input::Keys()[1].Control);
    EXPECT_EQ(Input::Keys()[2].Text + Input::Keys()[3].Text, "év");
    EXPECT_EQ(Input::Wheel(), -2);
    Window::NextFrame();
    EXPECT_TRUE(Input::Keys().empty() && Input::Wheel() == 0);
}
