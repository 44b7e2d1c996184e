#include "MapCameraController.h"

#include "drawing/Camera.h"
#include "interface/Canvas.h"
#include "interface/Image.h"
#include "interface/Layout.h"
#include "interface/LayoutRect.h"
#include "interface/Pointer.h"
#include "interface/ScreenRotationManager.h"
#include "interface/ScrollView.h"
#include "interface/TapArea.h"
#include "platform/Input.h"
#include "platform/Window.h"
#include "scene/Scene.h"

#include <gtest/gtest.h>

namespace quorvan {
namespace {

class Place : public Component {
public:
    bool OnPointerClick(const PointerEvent &) override { return ++Taps; }
    int Taps = 0;
};

class MapCameraTest : public testing::Test {
protected:
    void SetUp() override {
        Window::OpenInMemory(1920, 1080);
        ScreenRotationManager::DisplayOrientation = ScreenRotationManager::ORIENTATION_LANDSCAPE;
        SceneObject *object = scene.Add("MapCamera");
        camera = object->Add<Camera>();
        control = object->Add<MapCameraController>();
        control->MapBounds = {Vector2{-10, 10}, Vector2{-10, 10}};
        scene.Begin();
    }
    void TearDown() override {
        Pointer::Reset();
        Window::Close();
    }

    void Frames(int count = 1) {
        for (int i = 0; i < count; ++i) {
            Window::NextFrame();
            Pointer::RunFrame(scene);
            scene.RunFrame(Window::FrameTime());
        }
    }
    void ExpectAt(const Vector3 &place, const Vector2 &pixel, const char *when) const {
        EXPECT_LT(Distance(camera->ToPixels(place), pixel), 0.1f) << when;
    }

    Scene scene;
    Camera *camera = nullptr;
    MapCameraController *control = nullptr;
};

TEST_F(MapCameraTest, TheMapFollowsTheMouseOnEveryScreen) {
    for (const auto &[width, height] : {std::pair{1920, 1080}, {1280, 720}, {2400, 1080}, {960, 1050}}) {
        Window::Resize(width, height);
        const Vector3 place = camera->ToWorld({400, 500});
        Input::PressButton({400, 500});
        Frames();
        Input::MovePointer({430, 300});
        Frames();
        ExpectAt(place, {430, 300}, "far and fast");
        Input::MovePointer({1500, 500});
        Frames();
        ExpectAt(place, {430, 300}, "the interface lies there");
        Input::ReleaseButton({1500, 500});
        Frames();
    }
}

TEST_F(MapCameraTest, TheWheelZoomsByTheSameShareNearAndFar) {
    Input::MovePointer({400, 500});
    const Vector3 place = camera->ToWorld({400, 500});
    for (const float size : {3.5f, 3.5f * 3.5f / 4}) {
        Input::TurnWheel(1);
        Frames();
        EXPECT_FLOAT_EQ(camera->Size, size);
        ExpectAt(place, {400, 500}, "what lies under the pointer stays there");
    }
}

TEST_F(MapCameraTest, ZoomKeepsToItsLimits) {
    for (const auto &[wanted, given] : {std::pair{1.0f, 2.0f}, {12.0f, 8.0f}, {5.0f, 5.0f}}) {
        control->SetZoomLevel(wanted);
        EXPECT_EQ(control->ZoomLevel, given);
        EXPECT_EQ(camera->Size, given);
    }
    Input::MovePointer({400, 500});
    Input::TurnWheel(20);
    Frames();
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

// Whatever the fingers do, in any order.
TEST_F(MapCameraTest, WhatLiesUnderTheFingersStaysThere) {
    Input::TouchDown(1, {300, 500});
    Frames();
    Input::TouchDown(2, {500, 500});
    Frames();
    const Vector3 first = camera->ToWorld({300, 500}), second = camera->ToWorld({500, 500});
    Input::TouchMove(1, {250, 400});
    Input::TouchMove(2, {600, 400});
    Frames();
    ExpectAt(first, {250, 400}, "spread");
    ExpectAt(second, {600, 400}, "spread");
    Input::TouchUp(1, {250, 400});
    Frames();
    ExpectAt(second, {600, 400}, "one is lifted");
    Input::TouchMove(2, {640, 440});
    Frames();
    ExpectAt(second, {640, 440}, "the other one drags");
    Input::TouchDown(3, {200, 200});
    Frames();
    ExpectAt(second, {640, 440}, "another one comes");
    Input::TouchUp(2, {640, 440});
    Input::TouchUp(3, {200, 200});
    Frames(2);
    Input::TouchDown(1, {400, 900});
    Frames();
    ExpectAt(second, {640, 440}, "a new one elsewhere");
    Input::TouchUp(1, {400, 900});
    Frames();
}

TEST_F(MapCameraTest, AFlickLetsTheMapGlideOnUntilAFingerHoldsIt) {
    const Vector3 place = camera->ToWorld({300, 500});
    Input::TouchDown(1, {300, 500});
    Frames();
    for (const float x : {340.0f, 380.0f, 420.0f, 460.0f, 500.0f}) {
        Input::TouchMove(1, {x, 500});
        if (x < 500) // the last movement comes together with the end
            Frames();
    }
    Input::TouchUp(1, {500, 500});
    Frames();
    ExpectAt(place, {500, 500}, "the whole way of the finger");
    Frames(10);
    const float gliding = camera->ToPixels(place).x;
    EXPECT_GT(gliding, 600);
    Input::TouchDown(1, {300, 500});
    Frames(10);
    EXPECT_NEAR(camera->ToPixels(place).x, gliding, 0.1f);
    Input::TouchUp(1, {300, 500});
    Frames(10);
    EXPECT_NEAR(camera->ToPixels(place).x, gliding, 0.1f) << "a tap moves nothing";
}

TEST_F(MapCameraTest, OnlyWhatNothingElseTakesMovesTheMap) {
    SceneObject *canvas = scene.Add("Canvas"), *list = canvas->AddChild("List");
    canvas->Add<Canvas>()->ReferenceSize = Window::Size();
    canvas->Add<LayoutRect>();
    list->Add<LayoutRect>()->SetAnchorMax({0.25f, 1});
    list->Add<Image>();
    list->Add<ScrollView>();
    Layout::UpdateAll(scene);
    const Vector3 place = camera->ToWorld({600, 500});
    for (const Vector2 &taken : {Vector2{200, 500}, {1500, 500}}) { // a list over the map, and the panel
        Input::MovePointer(taken);
        Input::TurnWheel(1);
        Frames();
        ExpectAt(place, {600, 500}, "the wheel elsewhere");
        Input::TouchDown(1, taken);
        Frames();
        Input::TouchMove(1, taken + Vector2{50, 200});
        Frames();
        ExpectAt(place, {600, 500}, "a finger elsewhere");
        Input::TouchDown(2, {600, 500});
        Frames();
        Input::TouchMove(1, taken);
        Input::TouchMove(2, {700, 500});
        Frames();
        ExpectAt(place, {700, 500}, "a second one drags the map");
        Input::TouchMove(2, {600, 500});
        Frames(10); // at rest
        Input::TouchUp(1, taken);
        Input::TouchUp(2, {600, 500});
        Frames(2);
    }
}

TEST_F(MapCameraTest, ATapIsWhatIsNoDragAndNoZoom) {
    SceneObject *object = scene.Add("Place");
    object->SetPosition({-2, 0, 0});
    object->Add<TapArea>();
    Place *place = object->Add<Place>();
    const struct {
        const char *What;
        Vector2 Thumb, Way, ThumbsWay;
        int Taps;
    } cases[] = {{"a tap that rolls a little", {}, {12, 8}, {}, 1},
                 {"a drag", {}, {60, 0}, {}, 0},
                 {"a tap beside a resting thumb on the panel", {1500, 300}, {}, {}, 1},
                 {"a tap beside a resting thumb on the map", {60, 540}, {}, {}, 1},
                 {"a zoom that turns on the place", {60, 540}, {}, {90, 0}, 0}};
    for (const auto &[what, thumb, way, thumbsWay, taps] : cases) {
        place->Taps = 0;
        control->SetZoomLevel(4);
        if (thumb.x > 0)
            Input::TouchDown(1, thumb);
        Frames();
        const Vector2 finger = camera->ToPixels(object->Position());
        Input::TouchDown(2, finger);
        Frames();
        Input::TouchMove(1, thumb + thumbsWay);
        Input::TouchMove(2, finger + way);
        Frames();
        Input::TouchUp(2, finger + way);
        Frames();
        Input::TouchUp(1, thumb + thumbsWay);
        Frames(2);
        EXPECT_EQ(place->Taps, taps) << what;
    }
    SceneObject *neighbour = scene.Add("Neighbour");
    neighbour->SetPosition(object->Position() + Vector3{0.15f, 0, 0});
    neighbour->Add<TapArea>();
    const Vector2 finger = camera->ToPixels(object->Position());
    place->Taps = 0;
    Input::TouchDown(1, finger);
    Frames();
    Input::TouchMove(1, finger + Vector2{16, 0});
    Input::TouchUp(1, finger + Vector2{16, 0});
    Frames(2);
    EXPECT_EQ(place->Taps, 1) << "a finger that rolls over to the next place as it leaves";

    SceneObject *canvas = scene.Add("Canvas"), *window = canvas->AddChild("Window", false);
    canvas->Add<Canvas>()->ReferenceSize = Window::Size();
    canvas->Add<LayoutRect>();
    window->Add<LayoutRect>();
    window->Add<Image>();
    Input::TouchDown(1, finger);
    Frames();
    window->SetActive(true);
    Layout::UpdateAll(scene);
    Input::TouchUp(1, finger);
    Frames();
    EXPECT_EQ(place->Taps, 1) << "a window has opened over it";
}

} // namespace
} // namespace quorvan
