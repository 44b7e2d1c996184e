#include "interface/Glide.h"

#include <cmath>
#include <utility>

namespace quorvan {

namespace {
constexpr float HalfForgottenAfter = 1 / 30.0f; // seconds; fingers are never even
}

Glide::Glide(float leftAfterSecond, float slowest) : slowing(-std::log(leftAfterSecond)), slowest(slowest) {}

void Glide::Follow(const Vector2 &way, float seconds) {
    isHeld = true;
    if (seconds > 0)
        speed = Mix(way / seconds, speed, std::exp2(-seconds / HalfForgottenAfter));
}

// It left somewhere within the frame, and was no slower than before.
void Glide::Leave(const Vector2 &way, float seconds) {
    const Vector2 before = speed;
    Follow(way, seconds);
    if (speed.Length() < before.Length())
        speed = before;
    isHeld = false;
}

Vector2 Glide::GoOn(float seconds) {
    const float before = speed.Length();
    if (isHeld || before == 0)
        return {};
    const float after = std::max(before * std::exp(-slowing * seconds), slowest);
    const Vector2 direction = speed / before;
    speed = after > slowest ? direction * after : Vector2{};
    return direction * (std::max(before - after, 0.0f) / slowing);
}

bool Glide::GoesOn() const {
    return !isHeld && speed.Length() > 2 * slowest;
}

bool Glide::Stop() {
    isHeld = false;
    return std::exchange(speed, Vector2{}) != Vector2{};
}

} // namespace quorvan
