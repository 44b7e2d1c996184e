#pragma once

#include "Model/Nations.h"

#include <string>

namespace quorvan {

// The two sides, which are the indices of every per-team array, and the words that name them.
class Teams {
public:
    static constexpr int AXIS = 0;
    static constexpr int ALLIED = 1;

    // The nation whose name stands for a side in the running campaign, or Nations::NONE.
    inline static int AxisTeamNation = Nations::NONE;
    inline static int AlliedTeamNation = Nations::NONE;

    static constexpr bool IsTeam(int n) { return n == AXIS || n == ALLIED; }

    static std::string GetName(int n);         // "Axis"
    static std::string GetDescriptor(int n);   // "Allied"
    static std::string GetPresentTense(int n); // "the Allies are"
    static std::string GetPastTense(int n);    // "the Allies have"
    static std::string GetIndefinite(int n);   // "an Allied"
    static std::string GetPossessive(int n);   // "the Allies'"
};

} // namespace quorvan
