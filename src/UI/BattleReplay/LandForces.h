#pragma once

#include "GameScreen/UnitPictures.h"
#include "Model/ActionDisplayDivision.h"
#include "Model/Nations.h"

#include <array>
#include <span>

namespace quorvan {

// How many land figures each side of a battle gets for its divisions, and how many of them die. A figure
// stands for the more men or vehicles, the larger the battle is.
class LandForces {
public:
    // One kind of figure; the first of them die.
    struct Group {
        int Count = 0;
        int Lost = 0;
    };
    struct Side {
        Group Squads;
        std::array<Group, UnitPictures::LAND_FIGURE_COUNT> Armour; // by VehicleType::ActionDisplayIndex
        Group Guns;
        Group Trucks;
        Group Horses;
        float Entrenchment = 0; // the mean of its divisions

        int ArmourCount() const;
    };

    std::array<Side, 2> Sides;
    bool Combat = false; // both sides have men here

    LandForces(std::span<const ActionDisplayDivision> records, int date, bool atSea);

    // Which squad comes next: each nation sends its share. The numbers are those of the land figures.
    int NextSquad(int team);

private:
    void Enter(const ActionDisplayDivision &record, int date, bool atSea);
    void ShareSquads();

    std::array<int, 2> men{};
    std::array<int, Nations::NATION_COUNT> nationMen{};
    std::array<int, Nations::NATION_COUNT> nationSquads{};
};

} // namespace quorvan
