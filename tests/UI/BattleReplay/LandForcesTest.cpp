#include "BattleReplay/LandForces.h"

#include "GroundForces/DivisionDictionary.h"
#include "GroundForces/VehicleDictionary.h"
#include "Model/DivisionType.h"
#include "Model/Teams.h"
#include "Model/Utilities.h"
#include "Model/VehicleType.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <string>
#include <vector>

namespace quorvan {
namespace {

constexpr int Date = Utilities::DateInt(7, 1943);

class LandForcesTest : public testing::Test {
protected:
    LandForcesTest() { VehicleDictionary::Initialise(); }

    ActionDisplayDivision &Add(int nation, int men, int lost = 0,
                               int movement = DivisionType::MOVEMENT_FOOT) {
        const auto &types = DivisionDictionary::DvnType;
        const auto type = std::ranges::find(types, movement, &DivisionType::MovementType);
        ActionDisplayDivision &record =
            records.emplace_back(men, 0, 0, ActionDisplayDivision::ROLE_DEFENDING, Nations::GetTeam(nation),
                                 0, &*type, 40.0f, nation);
        record.Losses_Men = lost;
        return record;
    }
    LandForces Forces(bool atSea = false) const { return {records, Date, atSea}; }

    std::vector<ActionDisplayDivision> records;
};

TEST_F(LandForcesTest, AFigureStandsForMoreMenInLargerBattles) {
    struct Case {
        int Axis;
        int Allied;
        int AxisSquads;
        int AlliedSquads;
    };
    for (const Case &battle : {Case{10000, 20000, 5, 9}, Case{30000, 50000, 7, 11}, Case{1, 0, 1, 0},
                               Case{2499, 2500, 1, 2}, Case{100000, 200000, 9, 17}}) {
        records.clear();
        Add(Nations::GERMANY, battle.Axis);
        Add(Nations::BRITAIN, battle.Allied);
        const LandForces forces = Forces();
        EXPECT_EQ(forces.Sides[Teams::AXIS].Squads.Count, battle.AxisSquads) << battle.Axis;
        EXPECT_EQ(forces.Sides[Teams::ALLIED].Squads.Count, battle.AlliedSquads) << battle.Allied;
        EXPECT_EQ(forces.Combat, battle.Allied > 0);
    }
}

TEST_F(LandForcesTest, EveryNationSendsItsShare) {
    Add(Nations::GERMANY, 15000);
    Add(Nations::ITALY, 15000);
    Add(Nations::BRITAIN, 50000);
    LandForces forces = Forces();
    // Half of seven squads are four for either, but only seven march.
    std::vector<int> squads;
    for (int i = 0; i < forces.Sides[Teams::AXIS].Squads.Count; ++i)
        squads.push_back(forces.NextSquad(Teams::AXIS));
    EXPECT_EQ(squads, (std::vector{0, 0, 0, 0, 66, 66, 66}));
    for (int i = 0; i < 20; ++i) // more than there are
        EXPECT_EQ(forces.NextSquad(Teams::ALLIED), 78);
}

TEST_F(LandForcesTest, LossesAndTransportFollowTheDivisions) {
    Add(Nations::GERMANY, 10000, 1);
    Add(Nations::GERMANY, 1000, 500, DivisionType::MOVEMENT_TRUCK);
    Add(Nations::GERMANY, 1000, 501, DivisionType::MOVEMENT_TRUCK);
    Add(Nations::GERMANY, 100, 0, DivisionType::MOVEMENT_TRUCK);
    Add(Nations::GERMANY, 101, 0, DivisionType::MOVEMENT_HORSE);
    ActionDisplayDivision &armour = Add(Nations::GERMANY, 5000, 0, DivisionType::MOVEMENT_TANK);
    armour.Armour = 60;
    armour.Losses_Armour = 24;
    armour.Entrenchment = 100;

    const LandForces::Side side = Forces().Sides[Teams::AXIS];
    EXPECT_EQ(side.Squads.Lost, 1);
    EXPECT_EQ(side.Trucks.Count, 2);
    EXPECT_EQ(side.Trucks.Lost, 1);
    EXPECT_EQ(side.Horses.Count, 1);
    EXPECT_EQ(side.ArmourCount(), 3);
    EXPECT_EQ(side.Armour[armour.Type->GetVehicle(Date)->ActionDisplayIndex].Lost, 1);
    EXPECT_FLOAT_EQ(side.Entrenchment, 50);

    const LandForces::Side afloat = Forces(true).Sides[Teams::AXIS];
    EXPECT_EQ(afloat.Squads.Count + afloat.ArmourCount() + afloat.Trucks.Count + afloat.Horses.Count, 0);
}

} // namespace
} // namespace quorvan
