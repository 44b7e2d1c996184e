#pragma once

#include "interface/Glide.h"
#include "interface/Pointer.h"
#include "platform/Vector.h"
#include "scene/Component.h"

#include <array>
#include <vector>

namespace quorvan {

class Camera;

// Moves the map camera: by fingers or mouse, under which the map stays as if it were held, and smoothly to
// places that the game wants to show. After a flick it glides on, as lists do, until the next press.
class MapCameraController : public Component {
public:
    void Describe(Fields &fields) override;
    void OnCreate() override;
    void OnFrame() override;

    void HandleTouch();
    void HandleMouse();
    void ClampPosition();
    void PlaceCamera(const Vector3 &position, float zoom);
    void MoveCameraSmooth(const Vector3 &Destination, float TargetZoomLevel);
    void FinishMove(); // at once
    void PanCamera(const Vector3 &place, const Vector2 &newPanPosition);
    void ZoomCamera(float offset, float speed);
    void SetZoomLevel(float z);

    float ZoomSpeedMouse = 0.5f;
    float DefaultZoomLevel = 8;
    Vector3 DefaultPosition{-1, 0, -5};
    float ZoomLevel = 4;
    std::array<float, 2> ZoomBounds{2, 8}; // for fingers and wheel
    std::array<Vector2, 2> MapBounds;      // (left, right), (bottom, top)
    float CameraLerpPeriod = 0.5f;         // seconds of a smooth move

private:
    static bool IsInMapArea(const Vector2 &position);
    static std::vector<Pointer::Drag> DragsOfTheMap(bool byMouse);
    void SeeWhetherItRests(float seconds);
    void ApplyZoom(float zoom);
    void Follow(const Pointer::Drag &drag);
    void GlideOn();
    void StopGliding();

    Camera *thisCamera = nullptr;
    float CameraLerpTimer = 0;
    Vector3 CameraOldPosition;
    Vector3 CameraNewPosition;
    float OldZoomLevel = 0;
    float NewZoomLevel = 0;
    Glide glide{0.003f, 60}; // in pixels; a map is not as long as a list
    bool hasZoomed = false;  // since the first finger came down
    Vector3 seenAt;          // in the last frame
    float restsFor = 0;      // seconds
};

} // namespace quorvan
