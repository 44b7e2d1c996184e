#include "platform/Random.h"

#include <random>

namespace quorvan {

namespace {

// std::mt19937 with words of the size that it needs, which is twice as fast.
using Generator = std::mersenne_twister_engine<uint32_t, 32, 624, 397, 31, 0x9908b0df, 11, 0xffffffff, 7,
                                               0x9d2c5680, 15, 0xefc60000, 18, 1812433253>;

Generator rules{std::random_device{}()}, show{std::random_device{}()};

int Draw(Generator &generator, int low, int high) {
    if (low == high)
        return low;
    // Bounds in the wrong order count downwards from the first, which still comes up and the second does not.
    const int64_t span = int64_t{high} - low;
    const uint64_t size = static_cast<uint64_t>(span < 0 ? -span : span);
    const auto offset = static_cast<int64_t>((uint64_t{generator()} * size) >> 32);
    return static_cast<int>(span < 0 ? low - offset : low + offset);
}

float Draw(Generator &generator, float low, float high) {
    constexpr uint32_t STEPS = (1u << 24) - 1;
    const float share = static_cast<float>(generator() >> 8) / static_cast<float>(STEPS);
    return share >= 1 ? high : low + (high - low) * share;
}

} // namespace

int Random::Range(int low, int high) {
    return Draw(rules, low, high);
}

float Random::Range(float low, float high) {
    return Draw(rules, low, high);
}

void Random::Seed(uint32_t seed) {
    rules.seed(seed);
    show.seed(seed);
}

int ShowRandom::Range(int low, int high) {
    return Draw(show, low, high);
}

float ShowRandom::Range(float low, float high) {
    return Draw(show, low, high);
}

} // namespace quorvan
