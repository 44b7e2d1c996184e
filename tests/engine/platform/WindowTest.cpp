#include "platform/Window.h"

#include "platform/Clipboard.h"
#include "platform/Log.h"

#include <gtest/gtest.h>

#include <cstdlib>

using namespace quorvan;

class WindowTest : public testing::Test {
protected:
    void TearDown() override {
        Window::Close();
        Window::Kind = Window::Platform::Desktop;
    }
};

TEST_F(WindowTest, SaysSoWithoutADisplay) {
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    Log::Clear();
    EXPECT_FALSE(Window::Open("Test", 640, 480));
    unsetenv("SDL_VIDEODRIVER");
    EXPECT_EQ(Log::Lines(), std::vector<std::string>{"Error: There is no display to show the game on."});
}

TEST_F(WindowTest, APhoneTurnsAndADesktopDoesNot) {
    Window::OpenInMemory(800, 600);
    EXPECT_EQ(Window::CurrentOrientation(), Window::Orientation::LandscapeLeft);
    Window::RequestOrientation(Window::Orientation::Portrait);
    EXPECT_EQ(Window::Size(), (Vector2{800, 600}));
    Window::Kind = Window::Platform::Phone;
    Window::RequestOrientation(Window::Orientation::Portrait);
    EXPECT_EQ(Window::Size(), (Vector2{600, 800}));
    EXPECT_EQ(Window::CurrentOrientation(), Window::Orientation::Portrait);
    Window::PermitRotations({true, true, false, false});
    EXPECT_EQ(Window::CurrentOrientation(), Window::Orientation::LandscapeLeft);
}

TEST_F(WindowTest, FramesInMemoryTakeASetTime) {
    Window::OpenInMemory(800, 600);
    Window::SetFrameTime(0.25f);
    EXPECT_TRUE(Window::NextFrame());
    EXPECT_TRUE(Window::NextFrame());
    EXPECT_DOUBLE_EQ(Window::Time(), 0.5);
    EXPECT_EQ(Window::SafeArea(), (Rect{0, 0, 800, 600}));
    Window::Quit();
    EXPECT_FALSE(Window::NextFrame());
}

TEST_F(WindowTest, RestsWhenNothingMovesForASecond) {
    Window::OpenInMemory(800, 600);
    const auto frames = [](int count) {
        for (int i = 0; i < count; ++i)
            Window::NextFrame();
    };
    frames(30);
    EXPECT_FALSE(Window::IsResting());
    Window::StayAwake();
    frames(30);
    EXPECT_FALSE(Window::IsResting());
    frames(1);
    EXPECT_TRUE(Window::IsResting());
    Window::StayAwake();
    EXPECT_FALSE(Window::IsResting());
}

TEST_F(WindowTest, TheClipboardWorksWithoutOne) {
    Clipboard::SetText("A1b2C");
    EXPECT_EQ(Clipboard::Text(), "A1b2C");
}
