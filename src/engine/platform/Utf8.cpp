#include "platform/Utf8.h"

#include <cstdint>

namespace quorvan {

char32_t Utf8::Next(std::string_view text, size_t &index) {
    const auto first = static_cast<uint8_t>(text[index++]);
    if (first < 0x80)
        return first;
    const int more = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : 1;
    if (first < 0xC2 || first > 0xF4 || index + static_cast<size_t>(more) > text.size())
        return DAMAGED;
    char32_t character = first & (0x3Fu >> more);
    for (int i = 0; i < more; i++) {
        const auto next = static_cast<uint8_t>(text[index + static_cast<size_t>(i)]);
        if ((next & 0xC0) != 0x80)
            return DAMAGED;
        character = character << 6 | (next & 0x3Fu);
    }
    constexpr char32_t SMALLEST[] = {0, 0x80, 0x800, 0x10000};
    const bool surrogate = character >= 0xD800 && character < 0xE000;
    if (character < SMALLEST[more] || character > 0x10FFFF || surrogate)
        return DAMAGED;
    index += static_cast<size_t>(more);
    return character;
}

size_t Utf8::Previous(std::string_view text, size_t index) {
    if (index == 0)
        return 0;
    size_t start = index - 1;
    const auto continues = [&] { return (static_cast<unsigned char>(text[start]) & 0xC0) == 0x80; };
    while (start > 0 && index - start < 4 && continues())
        start--;
    size_t end = start;
    Next(text, end);
    if (end == index)
        return start;
    return index - 1;
}

void Utf8::Append(std::string &text, char32_t character) {
    const auto add = [&text](char32_t byte) { text += static_cast<char>(static_cast<uint8_t>(byte)); };
    if (character < 0x80) {
        add(character);
    } else if (character < 0x800) {
        add(0xC0 | character >> 6);
        add(0x80 | (character & 0x3F));
    } else if (character < 0x10000) {
        add(0xE0 | character >> 12);
        add(0x80 | (character >> 6 & 0x3F));
        add(0x80 | (character & 0x3F));
    } else {
        add(0xF0 | character >> 18);
        add(0x80 | (character >> 12 & 0x3F));
        add(0x80 | (character >> 6 & 0x3F));
        add(0x80 | (character & 0x3F));
    }
}

size_t Utf8::Length(std::string_view text) {
    size_t length = 0;
    for (size_t index = 0; index < text.size(); length++)
        Next(text, index);
    return length;
}

std::string_view Utf8::First(std::string_view text, int count) {
    size_t end = 0;
    for (int length = 0; length < count && end < text.size(); ++length)
        Next(text, end);
    return text.substr(0, end);
}

} // namespace quorvan
