#pragma once

#include "platform/WebRequest.h"

#include <string>
#include <string_view>

namespace quorvan {

// The server on which players leave their missions for others. Its address stands in
// assets/sharing-service.txt; without one the game shares nothing.
class SharingService {
public:
    // "" if there is none.
    static std::string Address();

    // Its reply ends in the mission's code.
    static WebRequest Submit(std::string mission);
    // Its reply is the mission.
    static WebRequest Fetch(const std::string &code);

    static bool IsCode(std::string_view text);
    // The code at the end of a reply, or "" if there is no room for one.
    static std::string CodeIn(std::string_view reply);
};

} // namespace quorvan
