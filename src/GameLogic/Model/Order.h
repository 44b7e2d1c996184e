#pragma once

#include <cstddef>
#include <string>
#include <vector>

namespace quorvan {

class Location;
class Unit;
struct OrderArrowEntity;

// What a unit is to do at the end of the turn. Orders are made by GameLogic::AddOrder alone.
class Order {
public:
    // Below 100 for divisions, below 200 for squadrons, above for task forces.
    static constexpr int ORDER_MOVE_GROUND = 1;
    static constexpr int ORDER_PARADROP = 2;
    static constexpr int ORDER_MOVE_SEATRANSPORT = 3;
    static constexpr int ORDER_REBASE = 100;
    static constexpr int ORDER_CAP = 101;
    static constexpr int ORDER_STRIKE = 102;
    static constexpr int ORDER_NAVALSTRIKE = 103;
    static constexpr int ORDER_KAMIKAZE = 104;
    static constexpr int ORDER_NUCLEARSTRIKE = 105;
    static constexpr int ORDER_RECON = 106;
    static constexpr int ORDER_STRATEGICBOMBING = 107;
    static constexpr int ORDER_MOVE_SEA = 200;
    static constexpr int ORDER_BOMBARD = 201;
    static constexpr int ORDER_CONVOYATTACK = 202;

    quorvan::Unit *Unit = nullptr;
    quorvan::Location *Location = nullptr; // destination or target
    quorvan::Location *Origin = nullptr;   // where the unit was when it got the order
    int Type = 0;
    std::size_t Slot = 0;                    // in GameLogic::order
    std::vector<OrderArrowEntity *> UIArrow; // the arrows on the map that show it; never holds an empty entry

    // Becomes the unit's order, so it must stay where it was made.
    Order(quorvan::Unit *u, quorvan::Location *b, int type);
    Order(const Order &) = delete;
    Order &operator=(const Order &) = delete;

    bool IsForSquadrons() const { return Type >= ORDER_REBASE && Type < ORDER_MOVE_SEA; }

    static std::string GetDescription(int OrderCode); // "Sea Transport"
    static std::string GetJoiningWord(int OrderCode); // " to "
};

} // namespace quorvan
