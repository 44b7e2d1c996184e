#pragma once

#include "platform/Vector.h"

#include <string>
#include <string_view>

namespace quorvan {

// The game's look in one file, assets/scenes/theme.json: colours and fonts by the names that scenes use.
class Theme {
public:
    // A colour by its name, or "#rrggbb" or "#rrggbbaa". False if it is neither.
    static bool FindColour(std::string_view text, Colour &colour);
    static Colour NamedColour(std::string_view name); // white, and an error line, if there is none

    // The file of a font by its name in the theme; unknown names give the text font.
    static const std::string &FontFile(std::string_view name);
};

} // namespace quorvan
