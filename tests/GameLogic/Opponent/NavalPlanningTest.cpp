#include "Opponent/NavalPlanning.h"

#include "PlanningTest.h"

namespace quorvan {
namespace {

using Plans = std::set<std::string>;

class NavalPlanningTest : public PlanningTest {
protected:
    template <class Prepare>
    Plans PlansOf(const TaskForce &taskForce, Prepare prepare) {
        return PlanningTest::PlansOf<NavalPlanning>(taskForce, "", prepare);
    }
    Plans PlansOf(const TaskForce &taskForce) { return PlanningTest::PlansOf<NavalPlanning>(taskForce); }

    // No convoys and no troops anywhere, so nothing to do.
    NavalPlanningTest() {
        for (Location *place : map.lman.location)
            place->MerchantTraffic = {0, 0};
    }
};

TEST_F(NavalPlanningTest, CarriersWithoutAircraftGoToTheLargestPort) {
    map.ai.team = Teams::ALLIED;
    map.London.Size = 60;
    map.Danzig.Size = 70; // larger, but on another sea
    map.Warsaw.Size = 80; // no port
    TaskForce &carriers = map.AddTaskForce(map.NorthSea, Nations::BRITAIN, "Illustrious-Class");
    for (Squadron *squadron : map.uman.sqn)
        if (squadron)
            squadron->Strength = 15;
    EXPECT_EQ(PlansOf(carriers), Plans());
    for (Squadron *squadron : map.uman.sqn)
        if (squadron)
            squadron->Strength = 7;
    EXPECT_EQ(PlansOf(carriers), Plans()); // Danzig is out of reach
    map.Danzig.Size = 50;
    EXPECT_EQ(PlansOf(carriers), Plans({"Move to London"}));
}

TEST_F(NavalPlanningTest, SeaplanesDoNotKeepACruiserInPort) {
    map.Danzig.Team = Teams::AXIS;
    map.Danzig.Size = 100;
    TaskForce &cruiser = map.AddTaskForce(map.Hamburg, Nations::GERMANY, "Admiral Hipper-Class");
    int &seaplanes = map.uman.sqn[0]->Strength;
    EXPECT_EQ(seaplanes, 3);
    EXPECT_EQ(PlansOf(cruiser), Plans());
    seaplanes = 2;
    EXPECT_EQ(PlansOf(cruiser), Plans({"Move to Danzig"}));
}

TEST_F(NavalPlanningTest, SpareShipsHelpTroopsThatFaceAnEnemyFleet) {
    map.ai.team = Teams::ALLIED;
    TaskForce &cruisers = map.AddTaskForce(map.London, Nations::BRITAIN, "Tribal-Class", 4);
    map.AddTaskForce(map.NorthSea, Nations::GERMANY, "Bismarck-Class");
    const float guns = cruisers.TotalGunPower();
    for (const auto &[excess, expected] :
         {std::pair{guns, Plans()}, {guns + 1, Plans({"Move to North Sea"})}}) {
        const auto threatened = [&](PlanningPass &pass) {
            map.ai.InNavalRange.assign(map.ai.RankedLocation.size(), true);
            map.ai.RankedLocationValue.assign(map.ai.RankedLocation.size(), 0);
            map.ai.ExcessNavalPower[map.London.RankedIndex] = excess;
            pass.GroundStrength[Teams::ALLIED][map.NorthSea.RankedIndex] = 1;
            map.NorthSea.Team = Teams::AXIS; // so that no other step sends ships
        };
        EXPECT_EQ(PlansOf(cruisers, threatened), expected) << excess;
        map.NorthSea.Team = Teams::ALLIED;
    }
}

TEST_F(NavalPlanningTest, WeakPlacesGetTheShipsThatFitBest) {
    TaskForce &cruisers = map.AddTaskForce(map.Hamburg, Nations::GERMANY, "Königsberg-Class", 3);
    TaskForce &destroyer = map.AddTaskForce(map.Hamburg, Nations::GERMANY, "Z1-Class");
    map.Danzig.Team = Teams::AXIS;
    const auto weak = [&](PlanningPass &) {
        map.ai.ExcessNavalPower[map.Hamburg.RankedIndex] = 1e6f;
        map.ai.ExcessNavalPower[map.Danzig.RankedIndex] = -destroyer.TotalGunPower();
    };
    EXPECT_EQ(PlansOf(destroyer, weak), Plans({"Move to Danzig"}));
    EXPECT_EQ(PlansOf(cruisers, weak), Plans());
}

TEST_F(NavalPlanningTest, NeutralFleetsKeepOutOfTheOpenSea) {
    map.NorthSea.Team = Teams::AXIS;
    TaskForce &fleet = map.AddTaskForce(map.Hamburg, Nations::GERMANY, "Königsberg-Class");
    TaskForce &atSea = map.AddTaskForce(map.NorthSea, Nations::GERMANY, "Königsberg-Class");
    const auto weak = [&](PlanningPass &) {
        map.ai.ExcessNavalPower[map.Hamburg.RankedIndex] = 1e6f;
        map.ai.ExcessNavalPower[map.NorthSea.RankedIndex] = -1000;
    };
    for (const bool historical : {true, false}) {
        map.ai.Historical = historical;
        Nations::DiplomaticStatus[Nations::GERMANY] = Nations::DIPLOMACY_AT_WAR;
        EXPECT_EQ(PlansOf(fleet, weak), Plans({"Move to North Sea"}));
        EXPECT_EQ(PlansOf(atSea, weak), Plans());
        Nations::DiplomaticStatus[Nations::GERMANY] = Nations::DIPLOMACY_NEUTRAL;
        EXPECT_EQ(PlansOf(fleet, weak), Plans());
        EXPECT_EQ(PlansOf(atSea, weak), Plans({"Move to Hamburg"}));
    }
}

TEST_F(NavalPlanningTest, NeutralFleetsLeaveForeignPorts) {
    map.Danzig.Nationality = Nations::FINLAND;
    map.Danzig.Team = Teams::AXIS;
    const TaskForce &guests = map.AddTaskForce(map.Hamburg, Nations::FINLAND, "Königsberg-Class");
    EXPECT_EQ(PlansOf(guests), Plans({"Move to Danzig"}));
}

TEST_F(NavalPlanningTest, NeutralFleetsSailHomeByWayOfOtherSeas) {
    map.Danzig.Nationality = Nations::FINLAND;
    map.Danzig.Team = Teams::AXIS;
    Location &kattegat = map.Add("Kattegat", Nations::GERMANY, -300, 250,
                                 {SeaRegion::REGION_ATLANTIC, SeaRegion::REGION_BALTIC});
    kattegat.Ocean = true;
    map.Prepare();
    TaskForce &fleet = map.AddTaskForce(map.NorthSea, Nations::FINLAND, "Königsberg-Class");
    EXPECT_EQ(PlansOf(fleet), Plans({"Move to Kattegat"}));
    fleet.Location = &kattegat;
    EXPECT_EQ(PlansOf(fleet), Plans({"Move to Danzig"}));
}

TEST_F(NavalPlanningTest, BombardmentsBeginInApril1940) {
    TaskForce &cruisers = map.AddTaskForce(map.Hamburg, Nations::GERMANY, "Königsberg-Class");
    GameLogic::DateStatic = Utilities::DateInt(3, 1940);
    EXPECT_EQ(PlansOf(cruisers), Plans());
    GameLogic::DateStatic = Utilities::DateInt(4, 1940);
    map.ai.Historical = false;
    EXPECT_EQ(PlansOf(cruisers), Plans({"Bombard Danzig", "Bombard London", "Bombard North Sea"}));
    map.ai.MistakeChance = 100;
    EXPECT_EQ(PlansOf(cruisers), Plans());
}

TEST_F(NavalPlanningTest, CarriersStayBackWhileOthersGatherOffTheTarget) {
    map.ai.team = Teams::ALLIED;
    map.ai.OtherTeam = Teams::AXIS;
    GameLogic::DateStatic = Utilities::DateInt(6, 1942);
    map.London.Size = 0; // no port to wait in for aircraft
    TaskForce &carriers = map.AddTaskForce(map.London, Nations::BRITAIN, "Illustrious-Class", 3);
    TaskForce &escort = map.AddTaskForce(map.London, Nations::BRITAIN, "Tribal-Class");
    for (Squadron *squadron : map.uman.sqn)
        if (squadron)
            squadron->Strength = 20;
    const auto offensive = [&](PlanningPass &pass) { pass.OffensivePower[map.Hamburg.RankedIndex] = 1; };
    EXPECT_FALSE(PlansOf(carriers, offensive).contains("Bombard North Sea"));
    EXPECT_TRUE(PlansOf(escort, offensive).contains("Bombard North Sea"));
}

TEST_F(NavalPlanningTest, FleetsMeetIntrudersInTheirOwnWaters) {
    map.ai.team = Teams::ALLIED;
    map.ai.OtherTeam = Teams::AXIS;
    const TaskForce &destroyers = map.AddTaskForce(map.London, Nations::BRITAIN, "Tribal-Class");
    EXPECT_EQ(PlansOf(destroyers), Plans());
    map.AddTaskForce(map.NorthSea, Nations::GERMANY, "Z1-Class");
    EXPECT_EQ(PlansOf(destroyers), Plans({"Move to North Sea"}));
}

TEST_F(NavalPlanningTest, SubmarinesHuntWhereConvoysPass) {
    TaskForce &boats = map.AddTaskForce(map.Hamburg, Nations::GERMANY, "Type VIIC");
    TaskForce &destroyer = map.AddTaskForce(map.Hamburg, Nations::GERMANY, "Z1-Class");
    map.NorthSea.MerchantTraffic = {50, 0}; // their own
    EXPECT_EQ(PlansOf(boats), Plans());
    map.NorthSea.MerchantTraffic = {0, 50};
    EXPECT_EQ(PlansOf(boats), Plans({"Convoy Attack near North Sea"}));
    map.Hamburg.MerchantTraffic = {0, 60}; // more than out at sea
    EXPECT_EQ(PlansOf(boats), Plans({"Convoy Attack near Hamburg"}));
    EXPECT_EQ(PlansOf(destroyer), Plans());
}

TEST_F(NavalPlanningTest, ShipsLeaveOrShellPlacesWithEnemyTroops) {
    TaskForce &destroyer = map.AddTaskForce(map.NorthSea, Nations::GERMANY, "Z1-Class");
    const auto troops = [&](PlanningPass &pass) {
        pass.GroundStrength[Teams::ALLIED][map.NorthSea.RankedIndex] = 1;
    };
    EXPECT_EQ(PlansOf(destroyer, troops), Plans({"Bombard North Sea", "Move to Hamburg"}));

    // Without a port of its own the side can't withdraw.
    for (Location *place : map.lman.location)
        place->Team = Teams::ALLIED;
    EXPECT_EQ(PlansOf(destroyer, troops), Plans({"Bombard North Sea"}));
    EXPECT_TRUE(map.ai.FriendlyLocationIndex.empty());
}

TEST_F(NavalPlanningTest, IdleShipsMoveToTroopsAtPlacesOfValue) {
    map.Danzig.Team = Teams::AXIS;
    TaskForce &destroyer = map.AddTaskForce(map.Hamburg, Nations::GERMANY, "Z1-Class");
    const auto troops = [&](PlanningPass &pass) {
        map.ai.RankedLocationValue[map.Danzig.RankedIndex] = 1e6f;
        pass.GroundStrength[Teams::AXIS][map.Danzig.RankedIndex] = 1;
    };
    EXPECT_EQ(PlansOf(destroyer), Plans());
    map.ai.Historical = false;
    EXPECT_EQ(PlansOf(destroyer, troops), Plans({"Move to Danzig"}));
}

} // namespace
} // namespace quorvan
