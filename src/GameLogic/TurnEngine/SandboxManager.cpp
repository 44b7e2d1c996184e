#include "TurnEngine/SandboxManager.h"

namespace quorvan {

void SandboxManager::Reset() {
    SandboxEnabled = false;
    AxisIndustry = AlliedIndustry = 500;
    AxisArmy = AxisAir = AxisSea = 1;
    AlliedArmy = 2;
    AlliedAir = AlliedSea = 1;
    PlayerTeam = {1, 0};
    StartMonth = 1;
    StartYear = 1942;
    Difficulty = 2;
    BaseOwnership = 0;
    DiplomacyLevel = Nations::DIPLOMACY_AT_WAR;
    PartisanLevel = 0;
}

} // namespace quorvan
