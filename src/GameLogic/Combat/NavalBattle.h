#pragma once

#include "Model/TaskForce.h"
#include "TurnEngine/GameLogic.h"

#include <array>
#include <span>
#include <string>
#include <vector>

namespace quorvan {

// The battle of the fleets that meet at one location. Ships act one by one, exchange after exchange, until a
// side withdraws or nobody finds a target any more.
class NavalBattle {
public:
    // Withdrawing task forces are marked by their slot.
    NavalBattle(GameLogic &game, Location &location, std::span<TaskForce *const> taskForces,
                std::vector<bool> &withdrawn);

    void Fight();

private:
    struct Side {
        float RetreatThreshold = 0; // damage of the blows that sank ships, beyond which the fleet turns away
        float Sinkings = 0;
        // As the current exchange began.
        float ASWPower = 0;
        bool AllSubmarines = true;
    };

    void Open();
    void TakeStock();
    std::string Headline() const;

    void Act(Ship &ship);
    Ship *FindTarget(const Ship &ship) const;
    void DropDepthCharges(Ship &ship, Ship &target);
    void FireGuns(Ship &ship, Ship &target);
    bool LaunchesTorpedoes(const Ship &ship, const Ship &target) const;
    void FireTorpedoes(Ship &ship, Ship &target);
    void Sink(Ship &ship, Ship &target, float damage, std::span<const char *const> endings);

    void CheckWithdrawals();
    bool Dives(int team) const;
    bool LacksWeapons(int team, int chance) const;
    void Withdraw(int team);

    void Log(const std::string &line) const;

    GameLogic &game;
    Location &location;
    AAR &report;
    std::span<TaskForce *const> taskForces;
    std::vector<bool> &withdrawn;

    std::vector<Ship *> ships;
    std::array<Side, 2> sides;
    int failedSearches = 0;
    bool over = false;
};

} // namespace quorvan
