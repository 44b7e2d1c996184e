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

#include <functional>
#include <utility>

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
    // 300 pixels to the right in a fifth of a second.
    void Drag(int frames, bool byMouse) {
        control->PlaceCamera({}, 4);
        Window::SetFrameTime(0.2f / static_cast<float>(frames));
        const Vector2 start{300, 500};
        byMouse ? Input::PressButton(start) : Input::TouchDown(1, start);
        Frames();
        for (int i = 1; i <= frames; ++i) {
            const Vector2 now = start + Vector2{300 * static_cast<float>(i) / static_cast<float>(frames), 0};
            byMouse ? Input::MovePointer(now) : Input::TouchMove(1, now);
            if (i < frames) // the last movement comes together with the end
                Frames();
        }
    }
    void Flick(int frames, bool byMouse) {
        Drag(frames, byMouse);
        byMouse ? Input::ReleaseButton({600, 500}) : Input::TouchUp(1, {600, 500});
        Frames();
    }
    // There the view holds the camera, which would go on.
    void FlickToAnEdge(int framesAtRest) {
        Flick(6, false);
        for (const Vector3 edge = camera->Object()->Position(); framesAtRest > 0; --framesAtRest) {
            Frames();
            control->PlaceCamera(edge, 4);
        }
    }
    // How far the map moves meanwhile, in pixels.
    float WayOf(int frames) {
        const Vector3 place = camera->ToWorld({});
        Frames(frames);
        return camera->ToPixels(place).Length();
    }
    float FlickAndMeasure(int frames, bool byMouse) {
        const Vector3 place = (control->PlaceCamera({}, 4), camera->ToWorld({300, 500}));
        Flick(frames, byMouse);
        ExpectAt(place, {600, 500}, "the whole way of the finger");
        return WayOf(10 * frames);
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

// However he flicks, and however fast the machine is, the map follows to the end of the way and then glides
// on.
TEST_F(MapCameraTest, AFlickLetsTheMapGlideOn) {
    const float atPace = FlickAndMeasure(6, false);
    EXPECT_GT(atPace, 150);
    EXPECT_LT(atPace, 250);
    for (const int frames : {3, 12, 24})
        for (const bool byMouse : {false, true})
            EXPECT_NEAR(FlickAndMeasure(frames, byMouse), atPace, 0.03f * atPace)
                << frames << (byMouse ? " by mouse" : "");
    Frames(60);
    const Vector3 atRest = camera->Object()->Position();
    Frames(60);
    EXPECT_EQ(camera->Object()->Position(), atRest) << "an idle map need not be drawn again";
}

TEST_F(MapCameraTest, WhatComesWhileTheMapGlidesStopsIt) {
    const std::pair<const char *, std::function<void()>> cases[] = {
        {"a finger on the map",
         [] {
             Input::TouchDown(3, {300, 500});
         }},
        {"a finger on the panel",
         [] {
             Input::TouchDown(3, {1500, 500});
         }},
        {"the mouse",
         [] {
             Input::PressButton({300, 500});
         }},
        {"the wheel", [] { Input::TurnWheel(1); }},
        {"the game, which shows a place", [this] { control->MoveCameraSmooth({}, 4); }}};
    for (const auto &[what, stop] : cases) {
        Flick(6, false);
        Frames(2);
        EXPECT_GT(WayOf(1), 5) << what;
        stop();
        Frames(20);
        EXPECT_LT(WayOf(20), 0.1f) << what;
        Input::LetGo();
        Frames(2);
    }
}

// He saw another place there when he reached out. But no tap is lost that only comes after another one.
TEST_F(MapCameraTest, WhoeverStopsTheGlidingMapTapsNoPlace) {
    SceneObject *everywhere = scene.Add("Place");
    everywhere->Add<TapArea>()->Radius = 100;
    Place *place = everywhere->Add<Place>();
    SceneObject *canvas = scene.Add("Canvas"), *button = canvas->AddChild("Button");
    canvas->Add<Canvas>()->ReferenceSize = Window::Size();
    canvas->Add<LayoutRect>();
    button->Add<LayoutRect>()->SetAnchorMax({0.1f, 0.1f});
    button->Add<Image>();
    Place *pressed = button->Add<Place>();
    Layout::UpdateAll(scene);

    const auto tap = [this](const Vector2 &at, bool byMouse = false) {
        byMouse ? Input::PressButton(at) : Input::TouchDown(1, at);
        byMouse ? Input::ReleaseButton(at) : Input::TouchUp(1, at);
        Frames(2);
    };
    const auto rollingTap = [this] {
        Input::TouchDown(1, {300, 500});
        Frames();
        Input::TouchMove(1, {308, 506});
        Input::TouchUp(1, {308, 506});
        Frames();
    };
    const Vector2 onMap{300, 800};
    const struct {
        const char *What;
        std::function<void()> Do;
        int Taps, Presses;
    } cases[] = {{"a finger", [&] { Flick(6, false), Frames(2), tap(onMap); }, 0, 0},
                 {"the mouse", [&] { Flick(6, true), Frames(2), tap(onMap, true); }, 0, 0},
                 {"the second tap", [&] { Flick(6, false), Frames(2), tap(onMap), tap(onMap); }, 1, 0},
                 {"a control",
                  [&] {
                      Flick(6, false), Frames(2), tap({50, 50});
                  },
                  0, 1},
                 {"a tap when hardly anything moves", [&] { Flick(6, false), Frames(14), tap(onMap); }, 1, 0},
                 {"a tap once it rests", [&] { Flick(6, false), Frames(40), tap(onMap); }, 1, 0},
                 {"two quick taps", [&] { rollingTap(), tap(onMap); }, 2, 0},
                 {"the wheel under a finger",
                  [&] {
                      Input::TouchDown(1, {300, 500});
                      Frames();
                      Input::TouchMove(1, {308, 506});
                      Input::TurnWheel(1);
                      Frames();
                      Input::TouchUp(1, {308, 506});
                      Frames();
                  },
                  1, 0},
                 {"a finger that was on the map when the window was left",
                  [&] { Drag(6, false), Input::LetGo(), Frames(), tap(onMap); }, 1, 0},
                 {"the end of the map",
                  [&] {
                      Drag(6, false);
                      control->PlaceCamera({-7, 0, 0}, 4);
                      Input::TouchUp(1, {600, 510});
                      Frames(3);
                      tap(onMap);
                  },
                  1, 0},
                 {"an edge that just stopped it", [&] { FlickToAnEdge(2), tap(onMap); }, 0, 0},
                 {"an edge where it rests", [&] { FlickToAnEdge(6), tap(onMap); }, 1, 0}};
    for (const auto &[what, act, taps, presses] : cases) {
        place->Taps = pressed->Taps = 0;
        act();
        EXPECT_EQ(place->Taps, taps) << what;
        EXPECT_EQ(pressed->Taps, presses) << what;
        Frames(60);
    }
}

TEST_F(MapCameraTest, OnlyAFlickGlides) {
    const Vector2 start{300, 500}, end{500, 500};
    const std::pair<const char *, std::function<void()>> cases[] = {
        {"a finger that rests before it leaves",
         [&] {
             Frames(10);
             Input::TouchUp(1, end);
         }},
        {"a zoom whose fingers leave one by one",
         [&] {
             Input::TouchDown(2, start);
             Frames();
             Input::TouchMove(1, end + Vector2{60, 0});
             Frames();
             Input::TouchUp(2, start);
             Frames();
             Input::TouchUp(1, end + Vector2{90, 0});
         }},
        {"a window that was left with the finger on it", [] { Input::LetGo(); }}};
    for (const auto &[what, leave] : cases) {
        Drag(6, false);
        leave();
        Frames();
        EXPECT_LT(WayOf(10), 0.1f) << what;
    }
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
