#include "platform/Random.h"

#include <gtest/gtest.h>

#include <limits>
#include <set>

using quorvan::Random;
using quorvan::ShowRandom;

TEST(Random, IntegersLeaveOutTheUpperBound) {
    Random::Seed(1);
    std::set<int> drawn;
    for (int i = 0; i < 200; i++)
        drawn.insert(Random::Range(-1, 3));
    EXPECT_EQ(drawn, (std::set{-1, 0, 1, 2}));
    EXPECT_EQ(Random::Range(5, 5), 5);
    EXPECT_EQ(Random::Range(3, 2), 3);
    EXPECT_GE(Random::Range(std::numeric_limits<int>::min(), std::numeric_limits<int>::max()),
              std::numeric_limits<int>::min());
}

TEST(Random, RealsStayWithinTheirBounds) {
    Random::Seed(1);
    float least = 9, most = 0;
    for (int i = 0; i < 10000; i++) {
        const float drawn = Random::Range(0.8f, 1.2f);
        least = std::min(least, drawn);
        most = std::max(most, drawn);
    }
    EXPECT_GE(least, 0.8f);
    EXPECT_LE(most, 1.2f);
    EXPECT_LT(least, 0.81f);
    EXPECT_GT(most, 1.19f);
    EXPECT_EQ(Random::Range(2.0f, 2.0f), 2.0f);
}

TEST(Random, ASeedFixesTheSequence) {
    Random::Seed(7);
    const int first = Random::Range(0, 1000000);
    Random::Range(0, 10);
    Random::Seed(7);
    ShowRandom::Range(0, 10); // a film changes no game
    EXPECT_EQ(Random::Range(0, 1000000), first);
}
