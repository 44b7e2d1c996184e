#pragma once

#include <cstdint>

namespace quorvan {

// The one generator behind all chance in the game.
class Random {
public:
    // From low up to, but without, high. Equal bounds give that bound.
    static int Range(int low, int high);
    // Both bounds can come up.
    static float Range(float low, float high);
    static bool Chance(int percent) { return Range(0, 100) < percent; }
    // For tests only: play starts from a different place every time.
    static void Seed(uint32_t seed);
};

} // namespace quorvan
