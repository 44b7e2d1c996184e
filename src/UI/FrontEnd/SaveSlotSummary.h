#pragma once

#include <string>

namespace quorvan {

// What stands on the button of a save slot, and whether there is a game to go on with.
struct SaveSlotSummary {
    std::string Text;
    bool Loadable = false;

    static SaveSlotSummary Of(int slot);
};

} // namespace quorvan
