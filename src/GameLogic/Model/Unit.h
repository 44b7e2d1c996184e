#pragma once

#include <string>

namespace quorvan {

class Location;
class Order;

// What divisions, squadrons and task forces have in common. A unit that has left play stays a valid object
// for the orders and reports that still name it.
class Unit {
public:
    static constexpr int STATUS_NORMAL = 0;
    static constexpr int STATUS_SURRENDERED = 1;

    // How hard casualties hit the morale of a division, by what caused them.
    static constexpr float MORALE_LOSS_COMBAT = 0.05f;
    static constexpr float MORALE_LOSS_BOMBARDMENT = 0.08f;
    static constexpr float MORALE_LOSS_AIRSTRIKE = 0.05f;

    std::string Name = "New Division";
    int Team = 0;
    int Nationality = 0;
    int OriginalNationality = 0; // whose it was when this turn's fighting began
    float Experience = 0;        // 0 to 100
    quorvan::Location *Location = nullptr;
    quorvan::Order *Order = nullptr; // this turn's, if any
    int Index = -1;                  // its slot in the registry, -1 until it has one
    int Status = STATUS_NORMAL;
    bool Exists = true;
    std::string ArrivalMessage; // news when it arrives as a reinforcement

    void SetIndex(int i) { Index = i; }

protected:
    Unit() = default;
    ~Unit() = default;
};

} // namespace quorvan
