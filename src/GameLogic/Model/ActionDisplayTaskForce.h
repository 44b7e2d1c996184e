#pragma once

#include <vector>

namespace quorvan {

class Ship;

// The part that a task force played in the battle at one location, for the battle replay.
class ActionDisplayTaskForce {
public:
    const std::vector<Ship *> *Ships; // the task force's own list: sunk ships are missing from it
    std::vector<Ship *> ShipLosses;   // sunk here this turn; may name a ship twice
    int Team;
    bool Attack;
    bool Bombard;
    bool MerchantAttack;
    int Index; // the task force's slot

    ActionDisplayTaskForce(const std::vector<Ship *> &ships, bool Attack, bool Bombard, int Team, int Index,
                           bool MerchantAttack)
        : Ships(&ships), Team(Team), Attack(Attack), Bombard(Bombard), MerchantAttack(MerchantAttack),
          Index(Index) {}
};

} // namespace quorvan
