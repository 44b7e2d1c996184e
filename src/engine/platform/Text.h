#pragma once

#include <concepts>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace quorvan {

// Numbers as text and back, the same whatever the machine's language: commas between thousands, halves to
// the even neighbour, never "-0".
class Text {
public:
    // "12,345"
    static std::string N0(double value);
    static std::string N0(std::integral auto value) { return Grouped(static_cast<int64_t>(value)); }
    // "12,345.6"
    static std::string N1(double value);
    // "12345"
    static std::string F0(double value);
    // The shortest text that reads back as the same value: "0.1", "2500", "-3.75".
    static std::string Plain(float value);
    static std::string Plain(std::integral auto value) { return std::to_string(value); }

    // Blanks around the number and one sign are allowed, nothing else.
    static std::optional<int> ParseInt(std::string_view text);

    // Drops the fraction. What no int can hold becomes the nearest int, and what is no number 0.
    static int ToInt(double value);
    // Rounds to the nearest int, halves to the even neighbour.
    static int RoundHalfEven(double value);

    // Lower case for all Latin letters.
    static std::string ToLower(std::string_view text);

private:
    static std::string Grouped(int64_t value);
};

} // namespace quorvan
