#include "platform/Text.h"

#include "platform/Utf8.h"

#include <fmt/format.h>

#include <charconv>
#include <cmath>
#include <limits>

namespace quorvan {

namespace {

// Rounded to so many decimals, without the sign that a small negative number would leave on a zero.
std::string Fixed(double value, int decimals) {
    if (decimals == 0 && std::abs(value) < 1e15) // by far the most
        return std::to_string(std::llrint(value));
    std::string text = fmt::format("{:.{}f}", value, decimals);
    if (text.find_first_not_of("-0.") == std::string::npos && text.front() == '-')
        text.erase(0, 1);
    return text;
}

std::string WithCommas(std::string text) {
    const size_t first = text.front() == '-' ? 1 : 0;
    const size_t point = text.find('.');
    if (!std::isdigit(static_cast<unsigned char>(text[first])))
        return text;
    for (size_t i = point == std::string::npos ? text.size() : point; i > first + 3;) {
        i -= 3;
        text.insert(i, 1, ',');
    }
    return text;
}

bool IsBlank(char character) {
    return character == ' ' || (character >= '\t' && character <= '\r');
}

char32_t Lower(char32_t c) {
    if ((c >= 'A' && c <= 'Z') || (c >= 0xC0 && c <= 0xDE && c != 0xD7))
        return c + 32;
    if (c == 0x178)
        return 0xFF;
    // From here on capitals and small letters take turns, in two stretches starting with the odd number.
    const bool oddCapitals = (c >= 0x139 && c <= 0x148) || (c >= 0x179 && c <= 0x17E);
    const bool evenCapitals = (c >= 0x100 && c <= 0x137 && c != 0x130) || (c >= 0x14A && c <= 0x177);
    return (oddCapitals && c % 2 == 1) || (evenCapitals && c % 2 == 0) ? c + 1 : c;
}

} // namespace

std::string Text::N0(double value) {
    return WithCommas(Fixed(value, 0));
}

std::string Text::N1(double value) {
    return WithCommas(Fixed(value, 1));
}

std::string Text::F0(double value) {
    return Fixed(value, 0);
}

std::string Text::Grouped(int64_t value) {
    return WithCommas(std::to_string(value));
}

std::string Text::Plain(float value) {
    if (value == 0)
        return "0";
    char text[64];
    const auto end = std::to_chars(text, text + sizeof text, value, std::chars_format::fixed).ptr;
    return {text, end};
}

std::optional<int> Text::ParseInt(std::string_view text) {
    while (!text.empty() && IsBlank(text.front()))
        text.remove_prefix(1);
    while (!text.empty() && IsBlank(text.back()))
        text.remove_suffix(1);
    if (text.starts_with('+')) {
        text.remove_prefix(1);
        if (text.starts_with('-'))
            return {};
    }
    int value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error != std::errc{} || end != text.data() + text.size())
        return {};
    return value;
}

int Text::ToInt(double value) {
    if (std::isnan(value))
        return 0;
    if (value >= std::numeric_limits<int>::max())
        return std::numeric_limits<int>::max();
    if (value <= std::numeric_limits<int>::min())
        return std::numeric_limits<int>::min();
    return static_cast<int>(value);
}

int Text::RoundHalfEven(double value) {
    return ToInt(std::nearbyint(value));
}

std::string Text::ToLower(std::string_view text) {
    std::string lower;
    lower.reserve(text.size());
    for (size_t i = 0; i < text.size();)
        Utf8::Append(lower, Lower(Utf8::Next(text, i)));
    return lower;
}

} // namespace quorvan
