#include "MapCameraController.h"

#include "drawing/Camera.h"
#include "interface/Pointer.h"
#include "interface/ScreenRotationManager.h"
#include "platform/Input.h"
#include "platform/Log.h"
#include "platform/Window.h"
#include "scene/Fields.h"
#include "scene/Scene.h"

#include <algorithm>
#include <utility>

namespace quorvan {

namespace {

constexpr float LongestPanStep = 200; // scaled pixels; a longer one is a finger that was lifted and put down

// Where the limits cross, values below the lower one give that, all others the upper one.
float Limited(float value, float lower, float upper) {
    if (value < lower)
        return lower;
    return value > upper ? upper : value;
}

} // namespace

void MapCameraController::Describe(Fields &fields) {
    fields("PanSpeed", PanSpeed);
    fields("ZoomSpeedTouch", ZoomSpeedTouch);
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
    const int shorter = std::min(Window::Width(), Window::Height());
    ScreenScaleFactor = shorter > 0 ? static_cast<float>(shorter) / 1080 : 1;
}

void MapCameraController::OnFrame() {
    const bool byFinger = Input::TouchSupported || !Input::Touches().empty() || wasZoomingLastFrame;
    byFinger &&Window::Kind != Window::Platform::Web ? HandleTouch() : HandleMouse();
    const float seconds = Scene()->FrameSeconds();
    CameraLerpTimer -= seconds;
    if (CameraLerpTimer > 0) {
        const float t = std::clamp(1 - CameraLerpTimer / CameraLerpPeriod, 0.0f, 1.0f);
        const float eased = 3 * t * t - 2 * t * t * t;
        Object()->SetPosition(CameraOldPosition + (CameraNewPosition - CameraOldPosition) * eased);
        ApplyZoom(OldZoomLevel * (1 - eased) + NewZoomLevel * eased);
    } else if (CameraLerpTimer + seconds > 0) {
        Object()->SetPosition(CameraNewPosition);
        ApplyZoom(NewZoomLevel);
    }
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

void MapCameraController::HandleTouch() {
    const auto &touches = Input::Touches();
    if (touches.size() == 2) {
        const std::array fingers{touches[0].Position, touches[1].Position};
        if (wasZoomingLastFrame)
            ZoomCamera(Distance(fingers[0], fingers[1]) -
                           Distance(lastZoomPositions[0], lastZoomPositions[1]),
                       ZoomSpeedTouch);
        lastZoomPositions = fingers;
        wasZoomingLastFrame = true;
        return;
    }
    const bool wasZooming = std::exchange(wasZoomingLastFrame, false);
    if (touches.size() != 1)
        return;
    const Input::Touch &touch = touches[0];
    if (wasZooming) { // whoever stays on the screen drags from where he is
        originalTouchPosition = lastPanPosition = touch.Position;
        panFingerId = touch.FingerId;
        return;
    }
    if (touch.Phase == Input::Phase::Began) {
        originalTouchPosition = lastPanPosition = touch.Position;
        panFingerId = touch.FingerId;
        return;
    }
    if (touch.FingerId != panFingerId || touch.Phase != Input::Phase::Moved)
        return;
    const bool portrait =
        ScreenRotationManager::DisplayOrientation == ScreenRotationManager::ORIENTATION_PORTRAIT;
    if (!IsInMapArea(originalTouchPosition) || (portrait && !IsInMapArea(Input::PointerPosition())))
        return;
    PanCamera(touch.Position);
}

void MapCameraController::HandleMouse() {
    const Vector2 pointer = Input::PointerPosition();
    if (IsInMapArea(pointer)) {
        if (Input::ButtonDown())
            lastPanPosition = pointer;
        else if (Input::ButtonHeld())
            PanCamera(pointer);
    }
    ZoomCamera(Input::Wheel(), ZoomSpeedMouse);
}

void MapCameraController::ClampPosition() {
    const float margin = 0.75f * ZoomLevel;
    Vector3 position = Object()->Position();
    position.x = Limited(position.x, MapBounds[0].x + margin, MapBounds[0].y - margin);
    position.y = Limited(position.y, MapBounds[1].x + margin, MapBounds[1].y - margin);
    Object()->SetPosition(position);
}

void MapCameraController::MoveCameraSmooth(const Vector3 &Destination, float TargetZoomLevel) {
    CameraNewPosition = Destination;
    CameraLerpTimer = CameraLerpPeriod;
    CameraOldPosition = Object()->Position();
    OldZoomLevel = ZoomLevel;
    NewZoomLevel = TargetZoomLevel;
}

void MapCameraController::PanCamera(const Vector2 &newPanPosition) {
    const Vector2 step = (lastPanPosition - newPanPosition) / ScreenScaleFactor;
    if (step.Length() < LongestPanStep && !Pointer::DragIsTaken()) {
        const float speed = PanSpeed * ZoomLevel;
        Object()->SetPosition(Object()->Position() + Vector3{step.x * speed, step.y * speed, 0});
    }
    ClampPosition();
    lastPanPosition = newPanPosition;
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
