#include "MapCameraController.h"

#include "drawing/Camera.h"
#include "interface/ScreenRotationManager.h"
#include "platform/Input.h"
#include "platform/Log.h"
#include "platform/Window.h"
#include "scene/Fields.h"
#include "scene/Scene.h"

#include <algorithm>

namespace quorvan {

namespace {

constexpr float MiddleZoom = 4;   // here a notch of the wheel zooms by its speed, elsewhere by the same share
constexpr float FingerWidth = 30; // pixels; no two fingers are nearer to each other
constexpr float SlidesAlongEnd = 0.25f; // of a glide; less than that looks like a map at rest

// Where the limits cross, values below the lower one give that, all others the upper one.
float Limited(float value, float lower, float upper) {
    if (value < lower)
        return lower;
    return value > upper ? upper : value;
}

} // namespace

void MapCameraController::Describe(Fields &fields) {
    fields("ZoomSpeedMouse", ZoomSpeedMouse);
    fields("ZoomLevel", ZoomLevel);
    fields("ZoomBounds", ZoomBounds);
    fields("MapBounds", MapBounds);
    fields("CameraLerpPeriod", CameraLerpPeriod);
}

void MapCameraController::OnCreate() {
    Log::Warning("INITIALIZING MAP CAMERA");
    thisCamera = Object()->Get<Camera>();
    if (thisCamera)
        thisCamera->Size = ZoomLevel;
}

void MapCameraController::OnFrame() {
    const float seconds = Scene()->FrameSeconds();
    SeeWhetherItRests(seconds);
    if (Input::ButtonDown() || Input::Wheel() != 0) // a press anywhere: what it opens may cover the map
        StopGliding();
    GlideOn();
    HandleMouse();
    HandleTouch();
    CameraLerpTimer -= seconds;
    if (CameraLerpTimer > 0) {
        const float t = std::clamp(1 - CameraLerpTimer / CameraLerpPeriod, 0.0f, 1.0f);
        const float eased = 3 * t * t - 2 * t * t * t;
        PlaceCamera(CameraOldPosition + (CameraNewPosition - CameraOldPosition) * eased,
                    OldZoomLevel * (1 - eased) + NewZoomLevel * eased);
    } else if (CameraLerpTimer + seconds > 0) {
        PlaceCamera(CameraNewPosition, NewZoomLevel);
    }
}

// Measured by where it was drawn, since others hold the camera back at the map's edge.
void MapCameraController::SeeWhetherItRests(float seconds) {
    constexpr float Visible = 1; // pixels in a frame
    const Vector3 now = Object()->Position();
    const bool moves = Distance(thisCamera->ToPixels(now), thisCamera->ToPixels(seenAt)) > Visible;
    restsFor = moves ? 0 : restsFor + seconds;
    seenAt = now;
}

void MapCameraController::PlaceCamera(const Vector3 &position, float zoom) {
    Object()->SetPosition(position);
    ApplyZoom(zoom);
}

void MapCameraController::ApplyZoom(float zoom) {
    ZoomLevel = zoom;
    if (thisCamera)
        thisCamera->Size = zoom;
    ClampPosition();
}

bool MapCameraController::IsInMapArea(const Vector2 &position) {
    if (ScreenRotationManager::DisplayOrientation == ScreenRotationManager::ORIENTATION_PORTRAIT)
        return position.y > 0.4f * static_cast<float>(Window::Height());
    return position.x < static_cast<float>(Window::Width()) / 2;
}

std::vector<Pointer::Drag> MapCameraController::DragsOfTheMap(bool byMouse) {
    std::vector<Pointer::Drag> drags = Pointer::DragsOfTheWorld();
    std::erase_if(drags, [byMouse](const Pointer::Drag &drag) {
        return (drag.Finger == Input::Mouse) != byMouse || !IsInMapArea(drag.PressedAt);
    });
    return drags;
}

void MapCameraController::HandleTouch() {
    const std::vector<Pointer::Drag> fingers = DragsOfTheMap(false);
    hasZoomed = fingers.size() > 1 || (hasZoomed && !fingers.empty());
    if (fingers.size() == 1)
        Follow(fingers[0]);
    if (fingers.size() != 2)
        return;
    const Vector3 middle = thisCamera->ToWorld((fingers[0].Before + fingers[1].Before) / 2);
    const float before = std::max(Distance(fingers[0].Before, fingers[1].Before), FingerWidth);
    const float now = std::max(Distance(fingers[0].Now, fingers[1].Now), FingerWidth);
    ZoomCamera(now - before, ZoomLevel / now);
    PanCamera(middle, (fingers[0].Now + fingers[1].Now) / 2);
}

void MapCameraController::HandleMouse() {
    for (const Pointer::Drag &drag : DragsOfTheMap(true))
        Follow(drag);
    for (const auto &[at, notches] : Pointer::WheelOfTheWorld()) {
        if (!IsInMapArea(at))
            continue;
        const Vector3 place = thisCamera->ToWorld(at);
        ZoomCamera(notches, ZoomSpeedMouse * ZoomLevel / MiddleZoom);
        PanCamera(place, at);
    }
}

// On its own side of the screen. Only fingers may slip over to a panel that lies beside the map.
void MapCameraController::Follow(const Pointer::Drag &drag) {
    const bool mayLeave = drag.Finger != Input::Mouse && ScreenRotationManager::DisplayOrientation ==
                                                             ScreenRotationManager::ORIENTATION_LANDSCAPE;
    const Vector2 way = mayLeave || IsInMapArea(drag.Now) ? drag.Now - drag.Before : Vector2{};
    PanCamera(thisCamera->ToWorld({}), way);
    if (drag.IsLifted && !drag.IsTap && !hasZoomed)
        glide.Leave(way, Scene()->FrameSeconds());
    else
        glide.Follow(way, Scene()->FrameSeconds());
}

void MapCameraController::GlideOn() {
    const Vector2 way = glide.GoOn(Scene()->FrameSeconds());
    if (way == Vector2{})
        return;
    const Vector3 corner = thisCamera->ToWorld({});
    PanCamera(corner, way);
    const bool mapEnds = thisCamera->ToPixels(corner).Length() < SlidesAlongEnd * way.Length();
    if (CameraLerpTimer > 0 || mapEnds) // or the game shows something
        glide.Stop();
}

// Whoever stops the map taps nothing on it: he saw another place there when he reached out. But at its end
// the map rests while the glide still goes on.
void MapCameraController::StopGliding() {
    constexpr float ToReachOut = 0.15f; // seconds
    if (glide.GoesOn() && restsFor < ToReachOut)
        Pointer::TapNoPlace();
    glide.Stop();
}

void MapCameraController::ClampPosition() {
    const float margin = 0.75f * ZoomLevel;
    Vector3 position = Object()->Position();
    position.x = Limited(position.x, MapBounds[0].x + margin, MapBounds[0].y - margin);
    position.y = Limited(position.y, MapBounds[1].x + margin, MapBounds[1].y - margin);
    Object()->SetPosition(position);
}

void MapCameraController::MoveCameraSmooth(const Vector3 &Destination, float TargetZoomLevel) {
    glide.Stop();
    CameraNewPosition = Destination;
    CameraLerpTimer = CameraLerpPeriod;
    CameraOldPosition = Object()->Position();
    OldZoomLevel = ZoomLevel;
    NewZoomLevel = TargetZoomLevel;
}

void MapCameraController::FinishMove() {
    PlaceCamera(CameraNewPosition, NewZoomLevel);
    CameraLerpTimer = 0;
}

// The place comes to lie at that point of the screen.
void MapCameraController::PanCamera(const Vector3 &place, const Vector2 &newPanPosition) {
    Object()->SetPosition(Object()->Position() + place - thisCamera->ToWorld(newPanPosition));
    ClampPosition();
}

void MapCameraController::ZoomCamera(float offset, float speed) {
    if (offset == 0 || !thisCamera)
        return;
    ApplyZoom(Limited(thisCamera->Size - offset * speed, ZoomBounds[0], ZoomBounds[1]));
}

void MapCameraController::SetZoomLevel(float z) {
    ZoomLevel = Limited(z, 2, 8);
    // Before the creation step only the zoom is kept; that step hands it to the camera.
    if (thisCamera)
        thisCamera->Size = ZoomLevel;
    else
        thisCamera = Object()->Get<Camera>();
    ClampPosition();
}

} // namespace quorvan
