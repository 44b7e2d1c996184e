#include "MapCameraController.h"

#include "drawing/Camera.h"
#include "interface/ScreenRotationManager.h"
#include "platform/Input.h"
#include "platform/Window.h"
#include "scene/Scene.h"

#include <gtest/gtest.h>

namespace quorvan {
namespace {

class MapCameraTest : public testing::Test {
protected:
    void SetUp() override {
        Window::OpenInMemory(1920, 1080);
        ScreenRotationManager::DisplayOrientation = ScreenRotationManager::ORIENTATION_LANDSCAPE;
        SceneObject *object = scene.Add("MapCamera");
        camera = object->Add<Camera>();
        control = object->Add<MapCameraController>();
        control->MapBounds = {Vector2{-10, 10}, Vector2{-10, 10}};
        control->PanSpeed = 0.0018f;
        scene.Begin();
    }
    void TearDown() override { Window::Close(); }

    void Frames(int count) {
        for (int i = 0; i < count; ++i) {
            Window::NextFrame();
            scene.RunFrame(Window::FrameTime());
        }
    }

    Scene scene;
    Camera *camera = nullptr;
    MapCameraController *control = nullptr;
};

TEST_F(MapCameraTest, TheMapFollowsTheMouse) {
    const Vector3 place{0, 0, 0};
    const Vector2 before = camera->ToPixels(place);
    Input::PressButton({400, 500});
    Frames(1);
    Input::MovePointer({500, 500});
    Frames(1);
    EXPECT_NEAR(camera->ToPixels(place).x - before.x, 100, 6);
    Input::MovePointer({1500, 500});
    Frames(1);
    EXPECT_NEAR(camera->ToPixels(place).x - before.x, 100, 6) << "the interface lies there";
}

TEST_F(MapCameraTest, ZoomKeepsToItsLimits) {
    for (const auto &[wanted, given] : {std::pair{1.0f, 2.0f}, {12.0f, 8.0f}, {5.0f, 5.0f}}) {
        control->SetZoomLevel(wanted);
        EXPECT_EQ(control->ZoomLevel, given);
        EXPECT_EQ(camera->Size, given);
    }
    Input::MovePointer({400, 500});
    Input::TurnWheel(20);
    Frames(1);
    EXPECT_EQ(camera->Size, 2);
}

TEST_F(MapCameraTest, FliesToAPlaceAndStopsThere) {
    control->SetZoomLevel(4);
    control->MoveCameraSmooth({3, -2, -5}, 2);
    Frames(8);
    EXPECT_GT(camera->Object()->Position().x, 0.5f);
    EXPECT_LT(camera->Object()->Position().x, 2.5f);
    Frames(10);
    EXPECT_EQ(camera->Object()->Position(), (Vector3{3, -2, -5}));
    EXPECT_EQ(camera->Size, 2);
    control->MoveCameraSmooth({30, 0, -5}, 2);
    Frames(20);
    EXPECT_EQ(camera->Object()->Position().x, 8.5f) << "the nearest allowed place";
}

TEST_F(MapCameraTest, TwoFingersZoom) {
    Input::TouchSupported = true;
    Input::TouchDown(1, {300, 500});
    Input::TouchDown(2, {500, 500});
    Frames(1);
    const float before = camera->Size;
    Input::TouchMove(2, {510, 500});
    Frames(1);
    EXPECT_NEAR(camera->Size, before - 1, 1e-4);
    Input::TouchUp(1, {300, 500});
    Input::TouchUp(2, {510, 500});
    Frames(1);
    Input::TouchSupported = false;
}

} // namespace
} // namespace quorvan
