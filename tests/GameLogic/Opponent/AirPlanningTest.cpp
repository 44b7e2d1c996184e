#include "Opponent/AirPlanning.h"

#include "PlanningTest.h"

#include <algorithm>
#include <map>

namespace quorvan {
namespace {

using Plans = std::set<std::string>;

class AirPlanningTest : public PlanningTest {
protected:
    Plans PlansOf(const Squadron &squadron, std::string_view place = "") {
        return PlanningTest::PlansOf<AirPlanning>(squadron, place);
    }
};

TEST_F(AirPlanningTest, TheWestIsSparedInTheFirstMonths) {
    const Squadron &condor = map.AddSquadron(map.Hamburg, Nations::GERMANY, "Fw 200");
    map.AddTaskForce(map.London, Nations::BRITAIN, "Tribal-Class");
    Plans expected;
    for (const auto &[month, plan] : {std::pair{2, ""},
                                      {3, "Recon London"},
                                      {4, "Land Strike at London"},
                                      {5, "Naval Strike at London"}}) {
        GameLogic::DateStatic = Utilities::DateInt(month, 1940);
        if (month > 2)
            expected.insert(plan);
        if (month == 4)
            expected.insert("Strategic Bombing at London");
        EXPECT_EQ(PlansOf(condor, "London"), expected) << month;
    }
}

// A Polish army stands before Berlin, and the Axis only has to hold out.
TEST_F(AirPlanningTest, SquadronsAwaitAnAssaultOnTheirBase) {
    const Squadron &bombers = map.AddSquadron(map.Berlin, Nations::GERMANY, "He 111H-3");
    map.Warsaw.IntelLevel[Teams::AXIS] = 100;
    map.victory.TimeoutTeam = Teams::AXIS;
    map.victory.VictoryTimeout = GameLogic::DateStatic + 1;
    const auto areIdle = [&] {
        return PlanningTest::PlansOf<AirPlanning>(
                   bombers, "",
                   [this](PlanningPass &pass) {
                       pass.OwnGroundStrength[map.Berlin.RankedIndex] = 20000;
                       pass.GroundStrength[Teams::ALLIED][map.Warsaw.RankedIndex] = 50000;
                   })
            .empty();
    };
    EXPECT_FALSE(areIdle()); // he has no need of Berlin
    map.victory.AlliedMandatory = {&map.Berlin};
    EXPECT_TRUE(areIdle());
    map.victory.VictoryTimeout = -1;
    EXPECT_FALSE(areIdle());
}

TEST_F(AirPlanningTest, TargetsLieNearerThanTheRangeOfMissions) {
    const Squadron &bombers = map.AddSquadron(map.Berlin, Nations::GERMANY, "He 111H-3");
    float &distance =
        LocationManager::Distance(map.Berlin.LocationManagerIndex, map.Warsaw.LocationManagerIndex);
    distance = bombers.Type->Range * GameLogic::RANGE_FACTOR;
    EXPECT_EQ(PlansOf(bombers, "Warsaw"), Plans());
    distance -= 1;
    EXPECT_EQ(PlansOf(bombers, "Warsaw"), Plans({"Land Strike at Warsaw", "Strategic Bombing at Warsaw"}));
}

TEST_F(AirPlanningTest, BombsAtSeaAreForTroopsThatWereSeenThere) {
    GameLogic::DateStatic = Utilities::DateInt(6, 1940);
    const Squadron &bombers = map.AddSquadron(map.Hamburg, Nations::GERMANY, "He 111H-3");
    const auto areDropped = [&](float intel, int troops) {
        map.NorthSea.IntelLevel[Teams::AXIS] = intel;
        return !PlanningTest::PlansOf<AirPlanning>(bombers, "North Sea", [&](PlanningPass &pass) {
                    pass.GroundStrength[Teams::ALLIED][map.NorthSea.RankedIndex] = troops;
                }).empty();
    };
    EXPECT_FALSE(areDropped(10, 0));
    EXPECT_FALSE(areDropped(0, 10000));
    EXPECT_TRUE(areDropped(10, 10000));
}

TEST_F(AirPlanningTest, NeutralPilotsStayAtHome) {
    GameLogic::DateStatic = Utilities::DateInt(6, 1940);
    const Squadron &bombers = map.AddSquadron(map.Hamburg, Nations::ITALY, "He 111H-3");
    map.AddTaskForce(map.NorthSea, Nations::BRITAIN, "Tribal-Class");
    Nations::DiplomaticStatus[Nations::ITALY] = Nations::DIPLOMACY_NEUTRAL;
    EXPECT_EQ(PlansOf(bombers, "North Sea"), Plans());
    Nations::DiplomaticStatus[Nations::ITALY] = Nations::DIPLOMACY_AT_WAR;
    EXPECT_EQ(PlansOf(bombers, "North Sea"), Plans({"Naval Strike at North Sea"}));
}

TEST_F(AirPlanningTest, ACommanderWhoErrsAlwaysNeverAttacks) {
    const Squadron &bombers = map.AddSquadron(map.Berlin, Nations::GERMANY, "He 111H-3");
    map.ai.MistakeChance = 100;
    for (const std::string &plan : PlansOf(bombers))
        EXPECT_TRUE(plan.starts_with("Rebase")) << plan;
}

TEST_F(AirPlanningTest, DesperatePilotsDieFrom1943On) {
    Nations::DiplomaticStatus[Nations::JAPAN] = Nations::DIPLOMACY_AT_WAR;
    const Squadron &bombers = map.AddSquadron(map.Hamburg, Nations::JAPAN, "He 111H-3");
    map.AddTaskForce(map.London, Nations::BRITAIN, "Tribal-Class");
    const auto areDesperate = [&](int month, int year, int axisIndustry) {
        GameLogic::DateStatic = Utilities::DateInt(month, year);
        map.game.IndustryScore = {axisIndustry, 100};
        return PlansOf(bombers, "London").contains("Kamikaze strike at London");
    };
    EXPECT_TRUE(areDesperate(1, 1943, 99));
    EXPECT_FALSE(areDesperate(12, 1942, 99));
    EXPECT_FALSE(areDesperate(1, 1943, 100));
}

TEST_F(AirPlanningTest, ConqueredAirfieldsOpenInTime) {
    map.Danzig.Team = Teams::AXIS;
    map.Danzig.StrategicValue = map.Danzig.Size = 100;
    map.Danzig.SupplyType = Location::SUPPLY_SOURCE;
    const Squadron &bombers = map.AddSquadron(map.Berlin, Nations::GERMANY, "He 111H-3");
    map.ai.Historical = false; // the airfields stay closed all the same
    GameLogic::DateStatic = Utilities::DateInt(12, 1939);
    EXPECT_EQ(PlansOf(bombers, "Danzig"), Plans());
    GameLogic::DateStatic = Utilities::DateInt(1, 1940);
    EXPECT_EQ(PlansOf(bombers, "Danzig"), Plans({"Rebase to Danzig"}));
}

TEST_F(AirPlanningTest, EveryPlannedAttackGetsOneEscortAtMost) {
    for (int i = 0; i < 5; ++i)
        map.AddSquadron(map.Berlin, Nations::GERMANY, "Bf 110C-1");
    for (const int attacks : {0, 1, 2}) {
        long most = 0;
        for (int i = 0; i < PASSES; ++i) {
            PlanningPass pass = BeginPass();
            pass.PlannedAttacks[map.Warsaw.RankedIndex] = attacks;
            // Fighter-bombers strike too, and every strike asks for an escort of its own.
            AirPlanning(map.ai, pass).GiveOrders();
            const auto count = [&](int type) {
                return std::ranges::count_if(pass.Squadrons, [&](const Squadron *s) {
                    return s->Order && s->Order->Type == type && s->Order->Location == &map.Warsaw;
                });
            };
            const long escorts = count(Order::ORDER_CAP);
            ASSERT_LE(escorts, attacks + count(Order::ORDER_STRIKE));
            if (count(Order::ORDER_STRIKE) == 0)
                most = std::max(most, escorts);
        }
        EXPECT_EQ(most, attacks);
    }
}

TEST_F(AirPlanningTest, AnOffensiveGetsBombersAndFighters) {
    const Squadron &bombers = map.AddSquadron(map.Berlin, Nations::GERMANY, "He 111H-3");
    const Squadron &fighters = map.AddSquadron(map.Berlin, Nations::GERMANY, "Bf 109E-3");
    Nations::DiplomaticStatus[Nations::POLAND] = Nations::DIPLOMACY_NEUTRAL; // no other reason to fly there
    const auto offensive = [&](PlanningPass &pass) { pass.OffensivePower[map.Danzig.RankedIndex] = 1; };
    EXPECT_EQ(PlanningTest::PlansOf<AirPlanning>(bombers, "Danzig", offensive), Plans());
    Nations::DiplomaticStatus[Nations::POLAND] = Nations::DIPLOMACY_AT_WAR;
    EXPECT_TRUE(
        PlanningTest::PlansOf<AirPlanning>(bombers, "Danzig", offensive).contains("Land Strike at Danzig"));
    EXPECT_EQ(PlanningTest::PlansOf<AirPlanning>(fighters, "Danzig", offensive), Plans({"CAP over Danzig"}));
}

// Warsaw is the better target, but Danzig is the one that troops fight for, if any.
TEST_F(AirPlanningTest, BombersWearDownTheNextTargetWhileNobodyFights) {
    const Squadron &bombers = map.AddSquadron(map.Berlin, Nations::GERMANY, "He 111H-3");
    for (const bool isFighting : {false, true}) {
        std::map<std::string, int> strikes;
        for (int i = 0; i < PASSES; ++i) {
            PlanningPass pass = BeginPass();
            for (const auto &[place, rating] : {std::pair{&map.Warsaw, 10.0f}, {&map.Danzig, 1.0f}}) {
                pass.GroundStrength[Teams::ALLIED][place->RankedIndex] = 10000;
                pass.TargetRating[place->RankedIndex] = rating;
            }
            pass.AttackPriority[map.Danzig.RankedIndex] = isFighting ? 1 : 0;
            AirPlanning(map.ai, pass).GiveOrders();
            ++strikes[Describe(bombers.Order)];
        }
        const int atDanzig = strikes["Land Strike at Danzig"], atWarsaw = strikes["Land Strike at Warsaw"];
        EXPECT_GT(isFighting ? atDanzig : atWarsaw, 4 * (isFighting ? atWarsaw : atDanzig));
    }
}

TEST_F(AirPlanningTest, WhoIsOnlyBombedSendsFightersOverHisArmiesAndIntoBattle) {
    const Squadron &fighters = map.AddSquadron(map.Hamburg, Nations::GERMANY, "Bf 109E-3");
    const Division &invaders = map.AddDivision(map.Warsaw, Nations::POLAND);
    const auto fly = [&](std::string_view plan) {
        return PlanningTest::PlansOf<AirPlanning>(fighters, "",
                                                  [this](PlanningPass &pass) {
                                                      pass.OwnGroundStrength[map.Berlin.RankedIndex] = 10000;
                                                      pass.AttackPriority[map.Danzig.RankedIndex] = 1;
                                                      LocationManager::Distance(
                                                          map.Hamburg.LocationManagerIndex,
                                                          map.Danzig.LocationManagerIndex) = 100;
                                                  })
            .contains(std::string(plan));
    };
    for (const Location *place : map.lman.location)
        map.game.LocationAAR.emplace_back(place);
    AAR &report = map.game.ReportOf(&map.Berlin);
    for (const auto &[men, battle, expected] :
         {std::tuple{0, false, false}, {1000, false, true}, {1000, true, false}}) {
        report.InfantryLosses[Teams::AXIS] = men;
        if (battle)
            report.AddInvolvedDivision(&invaders, ActionDisplayDivision::ROLE_ATTACKING);
        EXPECT_EQ(fly("CAP over Berlin"), expected) << men << battle;
        EXPECT_EQ(fly("Land Strike at Danzig"), expected) << men << battle;
    }
}

TEST_F(AirPlanningTest, AFighterMovesToTheBaseThatLacksDefence) {
    const Squadron &fighters = map.AddSquadron(map.Berlin, Nations::GERMANY, "Bf 109E-3");
    const auto gap = [&](PlanningPass &) {
        map.ai.ExcessAA[map.Berlin.RankedIndex] = 1e6f;
        map.ai.ExcessAA[map.Hamburg.RankedIndex] = -1;
        map.ai.RankedLocationValue.assign(map.ai.RankedLocation.size(), 0); // nothing else draws it there
    };
    const auto noGap = [&](PlanningPass &pass) {
        gap(pass);
        map.ai.ExcessAA[map.Hamburg.RankedIndex] = 0;
    };
    EXPECT_EQ(PlanningTest::PlansOf<AirPlanning>(fighters, "Hamburg", gap), Plans({"Rebase to Hamburg"}));
    EXPECT_EQ(PlanningTest::PlansOf<AirPlanning>(fighters, "Hamburg", noGap), Plans());
}

TEST_F(AirPlanningTest, NobodyMovesToAnAirfieldThatIsAboutToFall) {
    const Squadron &fighters = map.AddSquadron(map.Berlin, Nations::GERMANY, "Bf 109E-3");
    const Squadron &bombers = map.AddSquadron(map.Berlin, Nations::GERMANY, "He 111H-3");
    for (const auto &[invaders, plans] : {std::pair{1000, Plans({"Rebase to Hamburg"})}, {1001, Plans()}}) {
        const auto battle = [&](PlanningPass &pass) {
            const int berlin = map.Berlin.RankedIndex, hamburg = map.Hamburg.RankedIndex;
            map.ai.ExcessAA[berlin] = 1e6f;
            map.ai.ExcessAA[hamburg] = -1;
            map.ai.RankedLocationValue[hamburg] = 2 * map.ai.RankedLocationValue[berlin] + 1;
            pass.OwnGroundStrength[hamburg] = 1000;
            pass.GroundStrength[Teams::ALLIED][hamburg] = invaders;
        };
        for (const Squadron *squadron : {&fighters, &bombers})
            EXPECT_EQ(PlanningTest::PlansOf<AirPlanning>(*squadron, "Hamburg", battle), plans) << invaders;
    }
}

TEST_F(AirPlanningTest, FightersPatrolOverTheirOwnBase) {
    const Squadron &fighters = map.AddSquadron(map.Hamburg, Nations::GERMANY, "Bf 109E-3");
    int patrols = 0;
    for (int i = 0; i < PASSES; ++i) {
        PlanningPass pass = BeginPass();
        map.ai.InNavalRange.assign(map.ai.RankedLocation.size(), true);
        AirPlanning(map.ai, pass).GiveOrders();
        patrols += Describe(fighters.Order) == "CAP over Hamburg";
    }
    EXPECT_GT(patrols, PASSES / 5); // a tenth of them for want of anything better
}

TEST_F(AirPlanningTest, CarriersStrikeTheShipsAroundThem) {
    map.ai.team = Teams::ALLIED;
    map.ai.OtherTeam = Teams::AXIS;
    map.AddTaskForce(map.NorthSea, Nations::BRITAIN, "Illustrious-Class");
    map.AddTaskForce(map.NorthSea, Nations::GERMANY, "Z1-Class");
    const auto bombers = std::ranges::find_if(
        map.uman.sqn, [](const Squadron *s) { return s && s->Type->Class == AircraftType::TORPEDO_BOMBER; });
    ASSERT_NE(bombers, map.uman.sqn.end());
    EXPECT_TRUE(PlansOf(**bombers).contains("Naval Strike at North Sea"));
}

TEST_F(AirPlanningTest, ASideWithoutLandKeepsItsSquadronsWhereTheyAre) {
    for (Location *place : map.lman.location)
        place->Team = Teams::ALLIED;
    const Squadron &fighters = map.AddSquadron(map.Berlin, Nations::GERMANY, "Bf 109E-3");
    const Squadron &bombers = map.AddSquadron(map.Berlin, Nations::GERMANY, "He 111H-3");
    for (const Squadron *squadron : {&fighters, &bombers})
        for (const std::string &plan : PlansOf(*squadron))
            EXPECT_FALSE(plan.starts_with("Rebase")) << plan;
    EXPECT_TRUE(map.ai.FriendlyLocationIndex.empty());
}

} // namespace
} // namespace quorvan
