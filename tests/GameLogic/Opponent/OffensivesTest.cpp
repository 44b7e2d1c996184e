#include "GameLogic/SmallMap.h"
#include "Model/Order.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace quorvan;

namespace {

// Germany has an army in Berlin and wants Warsaw most of all.
class Offensives : public testing::Test {
protected:
    SmallMap map;
    AI &ai = map.ai;
    std::vector<Division *> army;

    Offensives() {
        ai.RecordNotes = true;
        map.Warsaw.StrategicValue = 50;
        map.Danzig.StrategicValue = map.London.StrategicValue = -50; // not worth it
        map.AddDivision(map.Hamburg, Nations::GERMANY).AIStatic = true;
        for (int i = 0; i < 5; ++i)
            army.push_back(&map.AddDivision(map.Berlin, Nations::GERMANY, 20000));
    }

    long Attackers(const Location &l, int type = Order::ORDER_MOVE_GROUND) const {
        return std::ranges::count_if(map.game.order, [&](const Order *o) {
            return o && o->Location == &l && o->Type == type && o->Unit->Team == ai.team;
        });
    }
    bool Attacks(const Location &l) {
        ai.CalculateAIOrders();
        return Attackers(l) > 0;
    }
    bool Notes(std::string_view text) const { return ai.notes.find(text) != std::string::npos; }
};

} // namespace

TEST_F(Offensives, NeedsEnoughTroops) {
    EXPECT_TRUE(Attacks(map.Warsaw));
    EXPECT_TRUE(Notes("Invasions of Warsaw are planned. "));
    map.AddDivision(map.Warsaw, Nations::POLAND, 200000).Entrenchment = 0;
    map.Warsaw.IntelLevel[Teams::AXIS] = 100;
    EXPECT_FALSE(Attacks(map.Warsaw));
    ai.ScenarioAggression = 300;
    EXPECT_TRUE(Attacks(map.Warsaw));
    ai.ScenarioAggression = 100;
    map.Warsaw.IntelLevel[Teams::AXIS] = 10; // they seem to be half as many
    EXPECT_TRUE(Attacks(map.Warsaw));
}

// Four divisions would suffice. The orders of the first three are called off when there is no fourth.
TEST_F(Offensives, GivesUpWhatItCannotFinish) {
    map.AddDivision(map.Berlin, Nations::GERMANY, 50000).AIStatic = true;
    for (Division *division : army)
        division->Strength = 10000;
    army[3]->Morale = army[4]->Morale = 20;
    map.AddDivision(map.Warsaw, Nations::POLAND, 25000).Entrenchment = 0;
    map.Warsaw.IntelLevel[Teams::AXIS] = 100;
    ai.ScenarioAggression = 40;
    EXPECT_FALSE(Attacks(map.Warsaw));
    EXPECT_FALSE(Notes("Invasions"));
    EXPECT_GT(ai.ExcessStrength[map.Berlin.RankedIndex], 70000); // of 105,000, and the three are free again
    map.Danzig.StrategicValue = 0; // nobody is there, and the troops are free again
    EXPECT_FALSE(Attacks(map.Warsaw));
    EXPECT_GT(Attackers(map.Danzig), 0);
    map.Danzig.StrategicValue = -50;
    army[3]->Morale = 21;
    EXPECT_TRUE(Attacks(map.Warsaw));
}

TEST_F(Offensives, ParatroopersStayAtHomeWithTheArmyAndNobodyAnnouncesThem) {
    map.AddDivision(map.Warsaw, Nations::POLAND, 3000).Entrenchment = 0;
    map.Warsaw.IntelLevel[Teams::AXIS] = 100;
    for (Division *division : army)
        division->Morale = 20;
    Division &paratroopers = *army[0];
    paratroopers.Type = &*std::ranges::find_if(DivisionDictionary::DvnType, &DivisionType::Airborne);
    paratroopers.Supply = 0;
    ai.CalculateAIOrders();
    const float toSpare = ai.ExcessStrength[map.Berlin.RankedIndex];
    paratroopers.Supply = GameLogic::MAX_SUPPLY;
    ai.CalculateAIOrders();
    EXPECT_EQ(Attackers(map.Warsaw, Order::ORDER_PARADROP), 0);
    EXPECT_FALSE(Notes("Paratroopers"));
    EXPECT_EQ(ai.ExcessStrength[map.Berlin.RankedIndex], toSpare);

    army[1]->Morale = 100;
    ai.CalculateAIOrders();
    EXPECT_EQ(Attackers(map.Warsaw, Order::ORDER_PARADROP), 1);
    EXPECT_TRUE(Notes("Paratroopers will be attacking Warsaw."));
}

TEST_F(Offensives, KeepsToTheCalendarOfTheWar) {
    struct Case {
        int Month, Year, Land;
        bool Attacked;
    };
    // clang-format off
    const Case axis[] = {
        {9, 1939, Nations::POLAND, true},
        {4, 1940, Nations::FRANCE, false},
        {5, 1940, Nations::FRANCE, true},
        {5, 1940, Nations::BELGIUM, true},
        {5, 1940, Nations::US, false}, // neutral
        {9, 1939, Nations::GERMANY, true}, // its own land, lost
        {9, 1939, Nations::SLOVAKIA, true},
    };
    const Case allied[] = {
        {6, 1942, Nations::GERMANY, false},
        {7, 1942, Nations::GERMANY, true},
        {12, 1942, Nations::HUNGARY, false},
        {1, 1943, Nations::HUNGARY, true},
        {5, 1940, Nations::DENMARK, true}, // an ally's
        {2, 1940, Nations::POLAND, true},
    };
    const Case soviet[] = {
        {12, 1942, Nations::POLAND, false},
        {1, 1943, Nations::POLAND, true},
        {7, 1941, Nations::USSR, true},
    };
    // clang-format on
    Nations::DiplomaticStatus.fill(Nations::DIPLOMACY_AT_WAR);
    Nations::DiplomaticStatus[Nations::US] = Nations::DIPLOMACY_NEUTRAL;
    const auto check = [this](const Case &c) {
        GameLogic::DateStatic = Utilities::DateInt(c.Month, c.Year);
        map.Warsaw.Nationality = map.Warsaw.Homeland = c.Land;
        EXPECT_EQ(Attacks(map.Warsaw), c.Attacked)
            << Nations::GetName(c.Land) << ", " << Utilities::DateIntToText(GameLogic::DateStatic);
    };
    std::ranges::for_each(axis, check);

    // The other way round: Polish armies in Berlin.
    GameLogic::PlayerTeam[0] = Teams::AXIS;
    ai.team = Teams::ALLIED;
    ai.OtherTeam = Teams::AXIS;
    map.Berlin.Team = map.Hamburg.Team = Teams::ALLIED;
    map.Warsaw.Team = Teams::AXIS;
    for (Division *division : army) {
        division->Team = Teams::ALLIED;
        division->Nationality = Nations::POLAND;
    }
    map.Berlin.Nationality = map.Hamburg.Nationality = Nations::POLAND;
    std::ranges::for_each(allied, check);
    for (Division *division : army)
        division->Nationality = Nations::USSR;
    map.Berlin.Nationality = map.Hamburg.Nationality = Nations::USSR;
    std::ranges::for_each(soviet, check);
}

// A great army behind walls holds Danzig; from Berlin the way to Warsaw is open.
TEST_F(Offensives, GoesAroundAFortressWhereSomethingBetterLiesNextDoor) {
    map.Danzig.StrategicValue = map.Warsaw.StrategicValue = 0;
    map.Danzig.IntelLevel[Teams::AXIS] = map.Warsaw.IntelLevel[Teams::AXIS] = 100;
    map.AddDivision(map.Danzig, Nations::POLAND, 30000).Entrenchment = 0;
    map.AddDivision(map.Warsaw, Nations::POLAND, 1000).Entrenchment = 0;
    map.game.TimeIncrement = 1;
    EXPECT_TRUE(Attacks(map.Danzig));
    map.victory.AxisMandatory = {&map.Warsaw};
    EXPECT_TRUE(Attacks(map.Warsaw));
    EXPECT_EQ(Attackers(map.Danzig), 0);
    map.Warsaw.Team = Teams::AXIS; // nothing better is left
    EXPECT_TRUE(Attacks(map.Danzig));
}

// The whole army is needed where it is.
TEST_F(Offensives, GarrisonsRetakeWhatTheEnemyHasLeft) {
    map.Berlin.Size = 100;
    for (size_t i = 1; i < army.size(); ++i)
        army[i]->Strength = 0;
    map.Warsaw.StrategicValue = 200;
    map.Warsaw.IntelLevel[Teams::AXIS] = 100;
    EXPECT_FALSE(Attacks(map.Warsaw));
    map.Warsaw.Nationality = Nations::GERMANY;
    EXPECT_TRUE(Attacks(map.Warsaw));
    map.AddDivision(map.Warsaw, Nations::POLAND, 5000);
    EXPECT_FALSE(Attacks(map.Warsaw));
}

TEST_F(Offensives, ASideThatHoldsOutStrikesOnlyWhereItIsFarStronger) {
    Division &enemy = map.AddDivision(map.Warsaw, Nations::POLAND, 10000);
    enemy.Entrenchment = 0;
    map.Warsaw.IntelLevel[Teams::AXIS] = 100;
    map.victory.TimeoutTeam = Teams::AXIS;
    map.victory.VictoryTimeout = GameLogic::DateStatic + 1;
    EXPECT_TRUE(Attacks(map.Warsaw));
    enemy.Strength = 40000;
    EXPECT_FALSE(Attacks(map.Warsaw));
    map.game.victor = -2; // it has won and plays on
    EXPECT_TRUE(Attacks(map.Warsaw));
    map.game.victor = -1;
    map.victory.VictoryTimeout = -1;
    EXPECT_TRUE(Attacks(map.Warsaw));
}

// A Polish army stands in Danzig while Germany marches on Warsaw.
TEST_F(Offensives, GuardsWhatTheEnemyNeedsToWin) {
    map.AddDivision(map.Danzig, Nations::POLAND, 60000).Entrenchment = 0;
    map.Danzig.IntelLevel[Teams::AXIS] = 100;
    map.victory.AxisMandatory = {&map.Warsaw};
    const auto staysInBerlin = [this] {
        ai.CalculateAIOrders();
        EXPECT_GT(Attackers(map.Warsaw), 0);
        return std::ranges::count_if(army, [](const Division *division) { return !division->Order; });
    };
    const auto careless = staysInBerlin();
    map.victory.AlliedMandatory = {&map.Berlin};
    EXPECT_GT(staysInBerlin(), careless);
}

// Berlin needs every man of its garrison, and Warsaw is as good as empty.
TEST_F(Offensives, TheStrongerSideDoesNotWaitForever) {
    for (size_t i = 1; i < army.size(); ++i)
        army[i]->Strength = 0;
    map.AddDivision(map.Warsaw, Nations::POLAND, 100).Entrenchment = 0;
    map.Warsaw.IntelLevel[Teams::AXIS] = 100;
    map.game.TurnNumber = 4;
    EXPECT_FALSE(Attacks(map.Warsaw));
    map.game.TurnNumber = 5;
    EXPECT_TRUE(Attacks(map.Warsaw));
    map.game.TurnNumber = 9; // the attack has failed
    EXPECT_FALSE(Attacks(map.Warsaw));
    map.game.TurnNumber = 20;
    map.AddDivision(map.London, Nations::BRITAIN, 200000);
    map.London.IntelLevel[Teams::AXIS] = 100;
    EXPECT_FALSE(Attacks(map.Warsaw));
}

// Three turns' march away, the army first gathers next to its target.
TEST_F(Offensives, GathersBeforeAnInlandTarget) {
    Location &lodz = map.Add("Lodz", Nations::GERMANY, 700, -100, {});
    Location &minsk = map.Add("Minsk", Nations::POLAND, 1500, -100, {});
    map.Warsaw.Team = map.Danzig.Team = Teams::AXIS;
    map.Warsaw.StrategicValue = 0;
    minsk.LandRoute = {&lodz};
    lodz.LandRoute = {&map.Berlin};
    map.Prepare();
    ai.CalculateAIOrders();
    EXPECT_EQ(Attackers(minsk), 0);
    EXPECT_GE(Attackers(lodz), 1);
    EXPECT_TRUE(Notes("Troops are moving to Lodz in preparation for subsequent operations."));
}

TEST_F(Offensives, LandsOnlyWhereItMay) {
    GameLogic::DateStatic = Utilities::DateInt(6, 1943);
    map.Warsaw.StrategicValue = -50;
    map.London.StrategicValue = 0;
    for (Division *division : army)
        division->Location = &map.Hamburg;
    const auto lands = [this] {
        ai.CalculateAIOrders();
        return Attackers(map.London, Order::ORDER_MOVE_SEATRANSPORT) > 0;
    };
    EXPECT_FALSE(lands()); // nothing is known of the shore
    map.London.IntelLevel[Teams::AXIS] = 10;
    EXPECT_TRUE(lands());
    map.victory.TimeoutTeam = Teams::AXIS; // it only has to hold out
    map.victory.VictoryTimeout = GameLogic::DateStatic + 1;
    EXPECT_FALSE(lands());
    map.victory.VictoryTimeout = -1;
    map.London.Name = "Wilhelmshaven";
    EXPECT_FALSE(lands());
    map.London.Name = "London";
    map.AddTaskForce(map.London, Nations::BRITAIN, "Nelson-Class");
    EXPECT_FALSE(lands());
    GameLogic::DateStatic = Utilities::DateInt(4, 1940);
    map.uman.tf = {};
    EXPECT_FALSE(lands());

    // Germany's own coasts have to wait for July 1942.
    map.London.Nationality = map.London.Homeland = Nations::GERMANY;
    GameLogic::DateStatic = Utilities::DateInt(6, 1942);
    EXPECT_FALSE(lands());
    GameLogic::DateStatic = Utilities::DateInt(7, 1942);
    EXPECT_TRUE(lands());
}

// There is no way back from the beach.
TEST_F(Offensives, LandsOnlyWhereItCanStandAgainstTheNeighbours) {
    GameLogic::DateStatic = Utilities::DateInt(6, 1943);
    map.Warsaw.StrategicValue = -50;
    map.London.StrategicValue = 0;
    Location &york = map.Add("York", Nations::BRITAIN, -1100, 200, {});
    york.StrategicValue = -50;
    map.London.LandRoute = {&york};
    map.Prepare();
    map.London.IntelLevel[Teams::AXIS] = york.IntelLevel[Teams::AXIS] = 100;
    for (Division *division : army)
        division->Location = &map.Hamburg;
    Division &reserve = map.AddDivision(york, Nations::BRITAIN, 100000);
    reserve.Entrenchment = 0;
    ai.CalculateAIOrders();
    EXPECT_GT(Attackers(map.London, Order::ORDER_MOVE_SEATRANSPORT), 0);
    reserve.Strength = 300000;
    ai.CalculateAIOrders();
    EXPECT_EQ(Attackers(map.London, Order::ORDER_MOVE_SEATRANSPORT), 0);
}

TEST_F(Offensives, IndustryAllowsMoreOfThem) {
    map.AddDivision(map.Berlin, Nations::GERMANY, 200000).AIStatic = true;
    std::vector<Location *> targets{&map.Danzig, &map.Warsaw};
    for (const char *name : {"Lodz", "Krakow"}) {
        targets.push_back(&map.Add(name, Nations::POLAND, 300, -100, {}));
        targets.back()->LandRoute = {&map.Berlin};
    }
    map.Danzig.StrategicValue = 50;
    for (Location *target : targets)
        target->IntelLevel[Teams::AXIS] = 100;
    map.Prepare();
    const auto attacked = [&](int industry) {
        map.game.IndustryScore[Teams::AXIS] = industry;
        ai.CalculateAIOrders();
        return std::ranges::count_if(targets, [this](Location *l) { return Attackers(*l) > 0; });
    };
    EXPECT_EQ(attacked(59), 2);
    EXPECT_EQ(attacked(90), 3);
    EXPECT_EQ(attacked(150), 4);
}
