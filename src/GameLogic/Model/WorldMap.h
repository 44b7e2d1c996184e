#pragma once

#include "platform/Vector.h"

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

    // Who held the places on land of the whole map at about that time, as the campaigns know it that show all
    // of it.
    struct Holder {
        Vector2 Place;
        int Team = 0; // Nations::NONE while its nation is at peace
    };
    static std::vector<Holder> HoldersIn(int year, int month);
};

} // namespace quorvan
