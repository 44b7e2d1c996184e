#pragma once

#include <utility>
#include <vector>

namespace quorvan {

class Division;
class Squadron;
class TaskForce;

// Units that enter play together in a given month.
class ReinforcementGroup {
public:
    int ArrivalDate = 0;
    std::vector<Division *> dvn; // each already at the location where it will arrive
    std::vector<Squadron *> sqn;
    std::vector<TaskForce *> tf;
    bool InvasionForce = false; // its divisions arrive even on hostile ground

    ReinforcementGroup(int d, std::vector<Division *> dvn, std::vector<Squadron *> sqn,
                       std::vector<TaskForce *> tf, bool CanArriveInHostileTerritory)
        : ArrivalDate(d), dvn(std::move(dvn)), sqn(std::move(sqn)), tf(std::move(tf)),
          InvasionForce(CanArriveInHostileTerritory) {}
};

} // namespace quorvan
