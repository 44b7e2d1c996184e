#pragma once

#include "platform/Vector.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace quorvan {

// What the player did since the last frame with fingers, mouse and keyboard. Positions are pixels of the
// screen from its lower left corner.
class Input {
public:
    // Whether the mouse or a finger was pressed.
    static bool ButtonDown();
    // About 1 a notch, positive away from the player.
    static float Wheel();

    // All that mouse and fingers did, one by one and in order. Fingers are numbered from 0 on.
    static constexpr int Mouse = -1;
    struct PointerStep {
        enum class Kind { Press, Move, Release, Cancel, Wheel };
        PointerStep::Kind Kind = PointerStep::Kind::Move;
        int Finger = Mouse;
        Vector2 Position;
        float Wheel = 0;
    };
    static const std::vector<PointerStep> &PointerSteps();

    struct Key {
        // As printed on the key: "V", "Left", "Backspace", "Return", "Escape", "Tab".
        std::string Name;
        bool Control = false;
        bool Shift = false;
        // The key is being held, and says so again.
        bool Repeated = false;
        // What the last keys mean as text, with all accents. It comes by itself, without a name.
        std::string Text;
    };
    // Pressed in this frame, in order.
    static const std::vector<Key> &Keys();
    static bool KeyDown(std::string_view name);
    // Brings up the keyboard of a phone for a text field in this area, and puts it away.
    static void StartTyping(const Rect &area);
    static void StopTyping();

    // What the window reports, and tests may too: it counts in the next frame. A release that follows its
    // press at once waits one frame longer, so that nobody misses the press.
    static void MovePointer(Vector2 position);
    static void PressButton(Vector2 position);
    static void ReleaseButton(Vector2 position);
    static void TurnWheel(float notches);
    static void TouchDown(int64_t finger, Vector2 position);
    static void TouchMove(int64_t finger, Vector2 position);
    static void TouchUp(int64_t finger, Vector2 position);
    // The player has left the window, or it has turned under the fingers: whatever was held is let go
    // without acting.
    static void LetGo();
    static void PressKey(std::string_view name, bool control = false, bool repeated = false,
                         bool shift = false);
    static void TypeText(std::string_view text);

private:
    friend class Window;

    // Forgets the last frame's doings and takes in those since.
    static void NextFrame();
    static void Reset();
};

} // namespace quorvan
