#pragma once

#include <initializer_list>
#include <string>
#include <string_view>

namespace quorvan {

// Sentences that stand where they are said, and not in the table of the interface's texts.
class Wording {
public:
    // Of one text in all languages, English first, the one to show; in English where it has no other.
    static std::string Choose(std::initializer_list<std::string_view> texts);
};

} // namespace quorvan
