#pragma once

#include "platform/Vector.h"

namespace quorvan {

// What a finger flicks goes on by itself and slows down. The way is the same at every pace of frames.
class Glide {
public:
    // The share of the speed that a second leaves, and the speed at which it rests.
    Glide(float leftAfterSecond, float slowest);

    void Follow(const Vector2 &way, float seconds); // of the finger, in this frame
    void Leave(const Vector2 &way, float seconds);  // instead, in the frame in which it is lifted
    Vector2 GoOn(float seconds);                    // the way of each frame after that
    bool IsHeld() const { return isHeld; }
    bool GoesOn() const; // by itself, and everybody sees it
    bool Stop();         // whether there was anything to stop

private:
    float slowing;
    float slowest;
    Vector2 speed; // a second
    bool isHeld = false;
};

} // namespace quorvan
