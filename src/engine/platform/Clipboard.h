#pragma once

#include <string>

namespace quorvan {

class Clipboard {
public:
    static std::string Text();
    static void SetText(const std::string &text);
};

} // namespace quorvan
