#include "platform/Random.h"

#include <random>

namespace quorvan {

namespace {

std::mt19937 generator{std::random_device{}()};

} // namespace

int Random::Range(int low, int high) {
    if (low == high)
        return low;
    // Bounds in the wrong order count downwards from the first, which still comes up and the second does not.
    const int64_t span = int64_t{high} - low;
    const uint64_t size = static_cast<uint64_t>(span < 0 ? -span : span);
    const auto offset = static_cast<int64_t>((uint64_t{generator()} * size) >> 32);
    return static_cast<int>(span < 0 ? low - offset : low + offset);
}

float Random::Range(float low, float high) {
    constexpr uint32_t STEPS = (1u << 24) - 1;
    const float share = static_cast<float>(generator() >> 8) / static_cast<float>(STEPS);
    return share >= 1 ? high : low + (high - low) * share;
}

void Random::Seed(uint32_t seed) {
    generator.seed(seed);
}

} // namespace quorvan
