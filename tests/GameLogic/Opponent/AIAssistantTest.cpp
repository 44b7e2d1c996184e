/*
 * Checks the helper that gives orders on the player's behalf: marching idle divisions to the
 * front, placing fighter patrols and moving fighters to threatened bases. The fixture wires the
 * assistant to a SmallMap with two more British places. Each test adds units, calls one of the
 * assistant's methods and reads the orders it left on them. Units that already have an order keep
 * it, so tests that call a method again for the same fighter clear the orders first.
 */
#include "Opponent/AIAssistant.h"
#include "GameLogic/SmallMap.h"

#include "platform/Log.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <string>

namespace quorvan {
namespace {

// The player commands the Allies. York and Glasgow lie behind London, one and two steps from it.
class AIAssistantTest : public testing::Test {
protected:
    // The assistant's pointers are set by hand here and must be in place before any of its methods
    // is called. York names both its neighbours, which is enough to link Glasgow to London through
    // it.
    AIAssistantTest() {
        assistant.uiman = &map.ui;
        assistant.uman = &map.uman;
        assistant.lman = &map.lman;
        assistant.game = &map.game;
        York.LandRoute = {&map.London, &Glasgow};
        map.Prepare();
    }

    // The entries follow the table of squadrons, with "- " for one without orders, and empty slots
    // are skipped. The place of any order is shown, not just that of a patrol.
    std::string Patrols() const { // where the patrols fly, by squadron
        std::string places;
        for (const Squadron *squadron : map.uman.sqn)
            if (squadron)
                places += squadron->Order ? squadron->Order->Location->Name + " " : "- ";
        return places;
    }

    // The map must be declared first, since the members below are created from it in this order.
    SmallMap map;
    Location &York = map.Add("York", Nations::BRITAIN, -1050, 150, {});
    Location &Glasgow = map.Add("Glasgow", Nations::BRITAIN, -1250, 450, {});
    AIAssistant &assistant = *map.World.Add("Assistant")->Add<AIAssistant>();
};

TEST_F(AIAssistantTest, TheFrontIsWhereTheEnemyIsNextOrCanLand) {
    // London, Hamburg, Berlin, Danzig, Warsaw, the North Sea, York, Glasgow.
    EXPECT_EQ(assistant.CalculateLocationDistancesFromFrontlines(true),
              (std::vector<int>{0, 0, 0, 0, 0, 0, 1, 2}));
    // Without landings, coasts are no front: Hamburg lies one step behind Berlin, and Britain has
    // no land link to the enemy, so its places get 999, as does the sea.
    EXPECT_EQ(assistant.CalculateLocationDistancesFromFrontlines(false),
              (std::vector<int>{999, 1, 0, 0, 0, 999, 999, 999}));
}

TEST_F(AIAssistantTest, BombersThreatenWhatLiesNearerThanTheirRange) {
    // Hamburg is the enemy base nearest to London, which has index 0. A range equal to the
    // distance doesn't reach, but one more does.
    const float distance = Utilities::DistanceBetween(&map.London, &map.Hamburg);
    EXPECT_FALSE(assistant.CalculateBomberRange(distance)[0]);
    EXPECT_TRUE(assistant.CalculateBomberRange(distance + 1)[0]);
    EXPECT_FALSE(assistant.CalculateBomberRange(5000)[5]); // the open sea
}

TEST_F(AIAssistantTest, IdleDivisionsMarchTowardTheFront) {
    Division &rear = map.AddDivision(Glasgow, Nations::BRITAIN);
    Division &front = map.AddDivision(map.London, Nations::BRITAIN);
    Division &busy = map.AddDivision(York, Nations::BRITAIN);
    Division &enemy = map.AddDivision(map.Hamburg, Nations::GERMANY);
    // An empty text means the order was accepted. It leads away from the front, so a changed
    // target would show that the assistant had overwritten it.
    ASSERT_EQ(map.game.AddOrder(&busy, &Glasgow, Order::ORDER_MOVE_GROUND), "");
    assistant.MoveDivisionsToFront();
    ASSERT_TRUE(rear.Order);
    EXPECT_EQ(rear.Order->Type, Order::ORDER_MOVE_GROUND);
    // London has index 0, York 6 and Glasgow 7, so a lower index means a step toward the front,
    // whichever place is chosen.
    EXPECT_LT(rear.Order->Location->LocationManagerIndex, Glasgow.LocationManagerIndex);
    EXPECT_EQ(busy.Order->Location, &Glasgow);
    EXPECT_FALSE(front.Order);
    EXPECT_FALSE(enemy.Order);
}

// Where the enemy must go to win, one stays, and all once he is two steps away.
TEST_F(AIAssistantTest, GuardsOfWhatTheEnemyNeedsStay) {
    // Inverness is three steps from the front and Glasgow two. Of the three divisions at Inverness
    // one stays, while both at Glasgow do.
    Location &inverness = map.Add("Inverness", Nations::BRITAIN, -1300, 650, {});
    inverness.LandRoute = {&Glasgow};
    map.Prepare();
    // Only places the enemy has to take get guards; without this line all five divisions would be
    // free to march.
    map.victory.AxisMandatory = {&inverness, &Glasgow};
    for (Location *l : {&inverness, &inverness, &inverness, &Glasgow, &Glasgow})
        map.AddDivision(*l, Nations::BRITAIN);
    assistant.MoveDivisionsToFront();
    const auto idleAt = [this](const Location &l) {
        return std::ranges::count_if(map.uman.dvn,
                                     [&l](const Division *d) { return d && !d->Order && d->Location == &l; });
    };
    EXPECT_EQ(idleAt(inverness), 1);
    EXPECT_EQ(idleAt(Glasgow), 2);
}

TEST_F(AIAssistantTest, FightersGuardTheLargestForcesFirst) {
    // York's 15,000 men count as 7,500, less than London's 10,000, so the only squadron strong
    // enough goes to London.
    map.AddDivision(map.London, Nations::BRITAIN, 10000);
    map.AddDivision(York, Nations::BRITAIN, 15000);               // behind the front, so it counts half
    map.AddSquadron(York, Nations::BRITAIN, "Spitfire Mk. V", 3); // too weak
    map.AddSquadron(York, Nations::BRITAIN, "Spitfire Mk. V", 4);
    EXPECT_EQ(Patrols(), "- - ");
    assistant.SetupCAPOverLandUnits();
    EXPECT_EQ(Patrols(), "- London ");

    // 25,000 men and two fighters: 12,500 each, so York asks for two.
    map.AddSquadron(York, Nations::BRITAIN, "Spitfire Mk. V");
    map.AddSquadron(York, Nations::BRITAIN, "Spitfire Mk. V");
    map.AddDivision(York, Nations::BRITAIN, 30000);
    // The patrol over London keeps its order, the weak squadron is passed over again, and both new
    // ones go to York.
    assistant.SetupCAPOverLandUnits();
    EXPECT_EQ(Patrols(), "- London York York ");
}

TEST_F(AIAssistantTest, FightersGuardThreatenedCitiesOfThePlayer) {
    // Equal sizes leave York's own size, set below, as the only difference between the cities.
    for (Location *place : map.lman.location)
        place->Size = 10;
    map.AddSquadron(map.London, Nations::BRITAIN, "Spitfire Mk. V");
    // York lies one step back and counts half, 12.5, which still beats London's 10.
    York.Size = 25; // more than twice as large as London, which is at the front
    assistant.SetupCAPOverCities();
    EXPECT_EQ(Patrols(), "York ");

    // There is only one fighter, so it must be freed before it can be given a new target.
    map.game.ClearOrders();
    // Damage lowers York's weight below London's 10, so the patrol moves there.
    York.Damage = 50;
    assistant.SetupCAPOverCities();
    EXPECT_EQ(Patrols(), "London ");
}

TEST_F(AIAssistantTest, ARefusedPatrolLeavesTheFighterIdle) {
    map.AddDivision(map.Warsaw, Nations::POLAND);
    // Within the range of the aircraft, but not within that of its missions.
    const Squadron &fighter = map.AddSquadron(map.London, Nations::BRITAIN, "Spitfire Mk. V");
    // The stored distance is overwritten with exactly the aircraft's range, so Warsaw passes as a
    // target but the order itself is refused. Calling Prepare after this could undo the value.
    map.lman.Distance(map.London.LocationManagerIndex, map.Warsaw.LocationManagerIndex) = fighter.Type->Range;
    assistant.SetupCAPOverLandUnits();
    EXPECT_EQ(Patrols(), "- ");
}

TEST_F(AIAssistantTest, FightersMoveFromTheRearToBasesInDanger) {
    // Halifax lies far out in the west, beyond the bombers' reach, so its fighters are free to
    // leave.
    Location &Halifax = map.Add("Halifax", Nations::CANADA, -5000, 0, {SeaRegion::REGION_ATLANTIC});
    map.Prepare();
    Squadron &canadian = map.AddSquadron(Halifax, Nations::CANADA, "Spitfire Mk. V");
    Squadron &british = map.AddSquadron(map.London, Nations::BRITAIN, "Spitfire Mk. V");
    Squadron &bomber = map.AddSquadron(Halifax, Nations::CANADA, "Blenheim Mk. IV");
    assistant.RebaseFightersToFrontlines();
    ASSERT_TRUE(canadian.Order);
    EXPECT_EQ(canadian.Order->Type, Order::ORDER_REBASE);
    // The new base must itself be within the bombers' reach. The British fighters are already at
    // such a base and stay, and the bomber isn't moved at all.
    EXPECT_TRUE(assistant.CalculateBomberRange(1000)[canadian.Order->Location->LocationManagerIndex]);
    EXPECT_FALSE(british.Order);
    EXPECT_FALSE(bomber.Order);

    map.game.ClearOrders();
    Log::Clear();
    // With both fighters gone only the bomber is left, and a call that finds nothing to move must
    // not write to the log.
    map.uman.sqn[static_cast<std::size_t>(canadian.Index)] = nullptr;
    map.uman.sqn[static_cast<std::size_t>(british.Index)] = nullptr;
    assistant.RebaseFightersToFrontlines();
    EXPECT_TRUE(Log::Lines().empty());
}

TEST_F(AIAssistantTest, ThePlayerAtTheScreenCommands) {
    // Player 0 has the Axis and player 1 the Allies, so ActivePlayer = 1 puts the assistant in
    // command of the Allies.
    GameLogic::PlayerCount = 2;
    GameLogic::PlayerTeam = {Teams::AXIS, Teams::ALLIED};
    map.ui.ActivePlayer = 1;
    const Division &british = map.AddDivision(Glasgow, Nations::BRITAIN);
    // Munich lies one step behind Berlin, so the German division would have a reason to march too.
    // That it gets no order is due to its side alone.
    Location &Munich = map.Add("Munich", Nations::GERMANY, 0, -400, {});
    Munich.LandRoute = {&map.Berlin};
    map.Prepare();
    const Division &german = map.AddDivision(Munich, Nations::GERMANY);
    assistant.MoveDivisionsToFront();
    EXPECT_TRUE(british.Order);
    EXPECT_FALSE(german.Order);
}

} // namespace
} // namespace quorvan
