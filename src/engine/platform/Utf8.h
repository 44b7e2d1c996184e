#pragma once

#include <string>
#include <string_view>

namespace quorvan {

// Walks through UTF-8 text character by character. Damaged bytes read as U+FFFD, one each.
class Utf8 {
public:
    static constexpr char32_t DAMAGED = 0xFFFD;

    // The character at index, which moves behind it. The index must lie within the text.
    static char32_t Next(std::string_view text, size_t &index);
    // Where the character before index begins.
    static size_t Previous(std::string_view text, size_t index);
    static void Append(std::string &text, char32_t character);
    static size_t Length(std::string_view text);
    // So many characters from its beginning, or all if there are fewer.
    static std::string_view First(std::string_view text, int count);
};

} // namespace quorvan
