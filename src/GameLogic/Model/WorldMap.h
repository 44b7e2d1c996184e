#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace quorvan {

class Scene;
class VictoryCondition;

// The map and the campaigns as files: assets/world, whose README tells their form. A mistake in a file gives
// one error line; the rest still loads.
class WorldMap {
public:
    // The keys of all campaigns.
    static std::vector<std::string> Campaigns();

    // The campaign of that key. If the scene does not have it yet, its object is added, hidden, with its
    // settings and all its locations. Nothing when there is no such campaign. A saved game may have places
    // that its campaign has no more: they are there as well, with their roads.
    static VictoryCondition *GetCampaign(Scene &scene, std::string_view key,
                                         const std::vector<std::string> &alsoThere = {});
};

} // namespace quorvan
