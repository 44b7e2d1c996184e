#pragma once

#include "platform/Vector.h"

#include <functional>
#include <string>

namespace quorvan {

// The game's one window, the frames it shows, and the machine it runs on.
class Window {
public:
    // False, with a message, on a machine without a display.
    static bool Open(const std::string &title, int width, int height);
    // A window that exists only in memory, for tests. Its frames take no time: each counts as 1/30 second.
    static void OpenInMemory(int width, int height);
    static void Close();
    static bool IsInMemory();

    // What the drawing side needs to know: the real window; a number that rises whenever the window must be
    // drawn anew; and, once after it happened, that the graphics card has lost all it held.
    static void *Handle();
    static unsigned Changes();
    static bool TakeCardLoss();

    // In pixels.
    static int Width();
    static int Height();
    static Vector2 Size() { return {static_cast<float>(Width()), static_cast<float>(Height())}; }
    static bool IsUpright() { return Height() >= Width(); } // or square
    static void Resize(int width, int height);
    // The part of the screen without notches and rounded corners, in pixels from the lower left.
    static Rect SafeArea();
    // For tests; an empty one means the whole screen again.
    static void SetSafeArea(const Rect &area);

    // Reads what the player did since the last frame, after waiting until the frame is due: 30 a second are
    // enough. False once the player has closed the window or the game has asked to quit.
    static bool NextFrame();
    // When the player has done nothing for a second and nobody has called this, the frames come seldom, to
    // spare the battery, until the player does something. To be called by what moves or must not wait.
    static void StayAwake();
    static bool IsResting();
    // Seconds that the last frame took, a third of a second at most.
    static float FrameTime();
    static void SetFrameTime(float seconds);
    // Seconds of all frames until now.
    static double Time();
    static void Quit();
    // The player closes the window. Whoever would lose his work by it may ask him first: MayClose then shows
    // the question and answers false. A phone doesn't wait for answers.
    static void AskToClose();
    inline static std::function<bool()> MayClose;
    // Called when a phone puts the program aside: it may be ended there without another word.
    inline static std::function<void()> PutAside;

    enum class Orientation { Portrait, PortraitUpsideDown, LandscapeLeft, LandscapeRight, Other };
    static Orientation CurrentOrientation();
    // Turns the screen of a phone; a desktop keeps its window.
    static void RequestOrientation(Orientation orientation);
    // The ways in which a phone's screen may turn by itself.
    struct Rotations {
        bool LandscapeLeft = true;
        bool LandscapeRight = true;
        bool Portrait = true;
        bool PortraitUpsideDown = true;
    };
    static void PermitRotations(const Rotations &rotations);

    enum class Platform { Desktop, Phone, Web, Development };
    // Tests may set another.
    inline static Platform Kind = Platform::Desktop;
    // Of a phone's or tablet's screen; 0 where the machine doesn't tell.
    inline static float DotsPerInch = 0;
    // A screen that fits into one hand: what lies on it must be drawn larger to be read.
    static bool IsHandSized();
    static const char *Version();
    // Puts the game behind the phone's other apps; a desktop minimises the window.
    static void MoveToBack();
};

} // namespace quorvan
