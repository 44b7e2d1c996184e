#pragma once

#include "Model/Nations.h"

#include <array>

namespace quorvan {

// The settings of a sandbox game. The sandbox screen fills them in, the campaign set-up and the start-of-game
// forces read them.
struct SandboxManager {
    inline static bool SandboxEnabled = false;

    // Values of BaseOwnership; 0 keeps the owners of the map.
    static constexpr int RANDOM_FRONTLINES = 1;
    static constexpr int RANDOM_NATIONS = 2;
    static constexpr int RANDOM_BASE_TEAMS = 3;
    static constexpr int RANDOM_FULL = 4;

    inline static int AxisIndustry = 500;
    inline static int AlliedIndustry = 500;
    inline static int AxisArmy = 1;
    inline static int AlliedArmy = 2;
    inline static int AxisAir = 1;
    inline static int AlliedAir = 1;
    inline static int AxisSea = 1;
    inline static int AlliedSea = 1;
    inline static std::array<int, 2> PlayerTeam{1, 0};
    inline static int StartMonth = 1;
    inline static int StartYear = 1942;
    inline static int Difficulty = 2;
    inline static int BaseOwnership = 0;
    inline static int DiplomacyLevel = Nations::DIPLOMACY_AT_WAR;
    inline static int PartisanLevel = 0; // 0 to 4

    static void Reset(); // back to the values above
};

} // namespace quorvan
