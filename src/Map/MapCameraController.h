#pragma once

#include "platform/Vector.h"
#include "scene/Component.h"

#include <array>

namespace quorvan {

class Camera;

// Moves the map camera: by finger or mouse, and smoothly to places that the game wants to show. Screen
// positions are in pixels from the lower left corner.
class MapCameraController : public Component {
public:
    void Describe(Fields &fields) override;
    void OnCreate() override;
    void OnFrame() override;

    void HandleTouch();
    void HandleMouse();
    void ClampPosition();
    void MoveCameraSmooth(const Vector3 &Destination, float TargetZoomLevel);
    void PanCamera(const Vector2 &newPanPosition);
    void ZoomCamera(float offset, float speed);
    void SetZoomLevel(float z);

    float PanSpeed = 20; // world units for each scaled pixel and unit of zoom; the scene sets its own
    float ZoomSpeedTouch = 0.1f;
    float ZoomSpeedMouse = 0.5f;
    float DefaultZoomLevel = 8;
    Vector3 DefaultPosition{-1, 0, -5};
    float ZoomLevel = 4;
    std::array<float, 2> ZoomBounds{2, 8}; // for fingers and wheel
    std::array<Vector2, 2> MapBounds;      // (left, right), (bottom, top)
    float CameraLerpPeriod = 0.5f;         // seconds of a smooth move

private:
    static bool IsInMapArea(const Vector2 &position);
    void ApplyZoom(float zoom);

    Vector2 originalTouchPosition;
    Vector2 lastPanPosition;
    int panFingerId = 0;
    bool wasZoomingLastFrame = false;
    std::array<Vector2, 2> lastZoomPositions;
    Camera *thisCamera = nullptr;
    float CameraLerpTimer = 0;
    Vector3 CameraOldPosition;
    Vector3 CameraNewPosition;
    float OldZoomLevel = 0;
    float NewZoomLevel = 0;
    float ScreenScaleFactor = 1;
};

} // namespace quorvan
