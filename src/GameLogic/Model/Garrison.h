#pragma once

#include <string_view>

namespace quorvan {

class Location;

// The random units that stand at a location when a campaign begins, besides those of its order of battle.
struct Garrison {
    int Divisions = 0;
    int Squadrons = 0;
    int TaskForces = 0;
    int Nationality = 0;

    // The front distance is 0 next to the enemy and grows inland.
    static Garrison Draw(std::string_view campaign, const Location &l, int frontDistance);
};

} // namespace quorvan
