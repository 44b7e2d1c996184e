#pragma once

#include <cstdint>

namespace quorvan {

// The generator behind all chance in the rules. Nothing else may draw from it: so a seed repeats a whole
// game, whatever its player watches and hears meanwhile.
class Random {
public:
    // From low up to, but without, high. Equal bounds give that bound.
    static int Range(int low, int high);
    // Both bounds can come up.
    static float Range(float low, float high);
    static bool Chance(int percent) { return Range(0, 100) < percent; }
    // For tests only: play starts from a different place every time. Seeds the show's generator too.
    static void Seed(uint32_t seed);
};

// The other generator, for all that changes no game: battle films, particles, music.
class ShowRandom {
public:
    static int Range(int low, int high);
    static float Range(float low, float high);
};

} // namespace quorvan
