#include "platform/Log.h"

#include <gtest/gtest.h>

using quorvan::Log;

TEST(Log, KeepsLinesOnlyWhileItIsOn) {
    Log::Clear();
    Log::Warning("Bad date format ", std::string("x"), ' ', 1.5f);
    Log::Enabled = false;
    Log::Error("unheard");
    Log::Enabled = true;
    EXPECT_EQ(Log::Lines(), std::vector<std::string>{"Warning: Bad date format x 1.5"});
    Log::Clear();
}
