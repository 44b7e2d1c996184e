#pragma once

#include "platform/Vector.h"
#include "scene/Component.h"

#include <vector>

namespace quorvan {

class Camera;
class Canvas;
class LayoutRect;
class Location;
class MapCameraController;
class MapIcons;

// Frames the map, so that what matters lies in the free part of it: neither under the panel nor under the
// order buttons or the tutorial's words.
class MapView : public Component {
public:
    void Describe(Fields &fields) override;
    void OnAfterFrame() override; // what was in sight stays in sight when the screen is turned or resized

    struct Frame {
        Vector3 Position; // of the camera
        float Zoom = 0;
    };
    Frame FrameOf(const std::vector<Location *> &places) const;           // the nearest that shows them all
    Frame FrameWithoutNames(const std::vector<Location *> &places) const; // quickly found, and never farther
    void BringIntoSight(const Location &place) const;
    const Rect &Land() const { return land; }
    Frame FrameOf(const Rect &wanted) const { return FrameOf(wanted, OnScreen(Free)); }

private:
    Rect OnScreen(const LayoutRect *part) const; // in pixels
    Rect FreePart() const;
    static Rect LandOf(const std::vector<Location *> &places);
    Rect LandIn(const Rect &part) const;
    Frame FrameOf(const Rect &land, const Rect &part) const;
    Frame InsideTheMap(Frame frame) const;
    float LargestZoom() const; // at which the map fills the screen

    Ref<quorvan::Camera> Camera;
    Ref<MapCameraController> Control;
    Ref<MapIcons> Icons;
    Ref<Canvas> Interface;
    Ref<LayoutRect> Seen; // what the panel doesn't cover
    Ref<LayoutRect> Free;
    Ref<LayoutRect> FreeInTutorial;
    Ref<SceneObject> Tutorial;

    float farthest = 0; // zoom for fingers and wheel, however large the screen
    Rect free;          // in the last frame
    Rect land;          // that the player chose to see there
    Frame last;
};

} // namespace quorvan
