#pragma once

#include "platform/Vector.h"
#include "scene/Ref.h"

#include <vector>

namespace quorvan {

class Scene;
class SceneObject;

// A press, a movement or a release, as components get it. Positions are in pixels from the lower left corner
// of the screen.
struct PointerEvent {
    int Finger = 0; // or Input::Mouse
    Vector2 Position;
    Vector2 Moved; // since the last event
    Vector2 PressedAt;
    float Wheel = 0;
    SceneObject *Target = nullptr; // the object under the pointer when it was pressed
    bool Taps = true;              // else the press may only drag or hold
};

// Turns what the player does with fingers or mouse into events for the objects under them: first interface
// elements, from the front to the back, then places of the world (TapArea). Each finger presses and drags for
// itself, so that a thumb which rests on the screen is in nobody's way.
class Pointer {
public:
    static void RunFrame(Scene &scene);
    static void Reset(); // when the program ends

    // The second press of a double press is meant for what the first one hit. Where that has gone, as a
    // window has whose "Close" was pressed, it taps nothing. What costs something waits for half a second as
    // well (Deliberate), and takes a double press for one. Drags, holds and all other taps count.
    static constexpr double Afterthought = 0.5; // seconds
    static constexpr double DoublePress = 0.3;  // whoever reads a page takes longer
    static bool MayTap(const Scene &scene, const Vector2 &position, int finger);

    // Whether the player could press the object now: nothing lies over its middle.
    static bool Reaches(const SceneObject &object);

    // What fingers and the pressed mouse do with the world, since they came down on no control. The last ones
    // to leave have still moved in that frame.
    struct Drag {
        int Finger = 0;
        Vector2 PressedAt;
        Vector2 Before; // a frame ago, or when pressed
        Vector2 Now;
        bool IsTap = true; // so far: it has hardly left its place
        bool IsLifted = false;
    };
    static std::vector<Drag> DragsOfTheWorld();
    // Whatever presses a place now may drag the world, but taps nothing there.
    static void TapNoPlace();

    // Turns of the wheel in this frame where no control lies.
    struct WheelTurn {
        Vector2 At;
        float Notches = 0; // away from the player
    };
    static const std::vector<WheelTurn> &WheelOfTheWorld();

    // The text field that takes the keys, if any.
    static SceneObject *Focus();
    static void SetFocus(SceneObject *object);
};

} // namespace quorvan
