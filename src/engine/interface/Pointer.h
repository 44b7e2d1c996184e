#pragma once

#include "platform/Vector.h"
#include "scene/Ref.h"

namespace quorvan {

class Scene;
class SceneObject;

// A press, a movement or a release, as components get it. Positions are in pixels from the lower left corner
// of the screen.
struct PointerEvent {
    Vector2 Position;
    Vector2 Moved; // since the last event
    Vector2 PressedAt;
    float Wheel = 0;
    SceneObject *Target = nullptr; // the object under the pointer when it was pressed
};

// Turns what the player does with finger or mouse into events for the objects under it: first interface
// elements, from the front to the back, then places of the world (TapArea).
class Pointer {
public:
    static void RunFrame(Scene &scene);
    static void Reset(); // when a scene ends

    // Whether an interface element lies at the point, or under the pointer now.
    static bool IsOverInterface(const Scene &scene, const Vector2 &position);
    static bool IsOverInterface(const Scene &scene);
    static Vector2 Position();
    static bool DragIsTaken(); // by a list, a slider or another control

    // The text field that takes the keys, if any.
    static SceneObject *Focus();
    static void SetFocus(SceneObject *object);
};

} // namespace quorvan
