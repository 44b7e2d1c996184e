#include "platform/Text.h"

#include <gtest/gtest.h>

#include <limits>

using quorvan::Text;

TEST(Text, WritesNumbersForPeople) {
    const std::pair<std::string, std::string> cases[] = {
        {Text::N0(0), "0"},
        {Text::N0(999), "999"},
        {Text::N0(-1000), "-1,000"},
        {Text::N0(1234567), "1,234,567"},
        {Text::N0(12.7f), "13"},
        {Text::N0(0.5f), "0"},
        {Text::N0(1.5f), "2"},
        {Text::N0(2.5f), "2"},
        {Text::N0(-0.3f), "0"},
        {Text::N0(999999.6), "1,000,000"},
        {Text::N1(-0.04f), "0.0"},
        {Text::N1(0.25f), "0.2"},
        {Text::N1(0.75f), "0.8"},
        {Text::N1(12345.67), "12,345.7"},
        {Text::F0(12345.5f), "12346"},
        {Text::F0(-0.2f), "0"},
        {Text::Plain(0.1f), "0.1"},
        {Text::Plain(-0.0f), "0"},
        {Text::Plain(2500.0f), "2500"},
        {Text::Plain(1e10f), "10000000000"},
        {Text::Plain(-3.75f), "-3.75"},
        {Text::Plain(-12000), "-12000"},
    };
    for (const auto &[text, expected] : cases)
        EXPECT_EQ(text, expected);
}

TEST(Text, ReadsIntegersStrictly) {
    const std::pair<const char *, std::optional<int>> cases[] = {
        {"42", 42},         {" \t-7\n", -7},
        {"+7", 7},          {"2147483647", 2147483647},
        {"2147483648", {}}, {"", {}},
        {" ", {}},          {"+-7", {}},
        {"--7", {}},        {"1,000", {}},
        {"12.0", {}},       {"0x10", {}},
        {"1 2", {}},        {"-2147483648", std::numeric_limits<int>::min()},
    };
    for (const auto &[text, expected] : cases)
        EXPECT_EQ(Text::ParseInt(text), expected) << '"' << text << '"';
}

TEST(Text, TurnsRealsIntoInts) {
    EXPECT_EQ(Text::ToInt(2.9f), 2);
    EXPECT_EQ(Text::ToInt(-2.9f), -2);
    EXPECT_EQ(Text::ToInt(3e9f), std::numeric_limits<int>::max());
    EXPECT_EQ(Text::ToInt(-std::numeric_limits<float>::infinity()), std::numeric_limits<int>::min());
    EXPECT_EQ(Text::ToInt(std::numeric_limits<float>::quiet_NaN()), 0);
    EXPECT_EQ(Text::RoundHalfEven(2.5f), 2);
    EXPECT_EQ(Text::RoundHalfEven(3.5f), 4);
    EXPECT_EQ(Text::RoundHalfEven(-0.5f), 0);
}

TEST(Text, LowersLatinLetters) {
    EXPECT_EQ(Text::ToLower("Ősi ŻÓŁW Élan ×"), "ősi żółw élan ×");
    EXPECT_EQ(Text::ToLower("ŸŽİ"), "ÿžİ");
}
