#include "GameLogic/SmallMap.h"
#include "Model/Order.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <array>

using namespace quorvan;

namespace {

// Nothing on this map is worth an offensive.
class Retreats : public testing::Test {
protected:
    SmallMap map;
    AI &ai = map.ai;

    Retreats() { MakeWorthless(); }

    void MakeWorthless() {
        for (Location *l : map.lman.location)
            l->StrategicValue = -l->Size;
    }
    // Where the division is sent, or nothing.
    const Location *Sent(const Division &d) {
        ai.CalculateAIOrders();
        return d.Order ? d.Order->Location : nullptr;
    }
};

} // namespace

TEST_F(Retreats, ShakenTroopsFallBackToTheBiggestPlace) {
    Location &lodz = map.Add("Lodz", Nations::GERMANY, 300, -100, {});
    map.Warsaw.LandRoute.push_back(&lodz);
    map.Prepare();
    map.Warsaw.IntelLevel[Teams::AXIS] = 100; // else it fears a garrison there
    Division &lost = map.AddDivision(map.Warsaw, Nations::GERMANY, 1000);
    lost.Morale = 30.5f;
    EXPECT_EQ(Sent(lost), nullptr);
    lost.Morale = 30;
    map.Berlin.Size = 60;
    EXPECT_EQ(Sent(lost), &map.Berlin);
    lodz.Size = 70;
    EXPECT_EQ(Sent(lost), &lodz);
    lodz.Size = map.Berlin.Size = 0;
    EXPECT_EQ(Sent(lost), nullptr);
}

// His bombers over the harbour would catch them in their boats.
TEST_F(Retreats, NobodyLandsInABesiegedHarbour) {
    Location &memel = map.Add("Memel", Nations::GERMANY, 450, 350, {SeaRegion::REGION_BALTIC});
    Location &kaunas = map.Add("Kaunas", Nations::POLAND, 650, 300, {});
    memel.LandRoute = {&kaunas};
    MakeWorthless();
    memel.SupplyType = Location::SUPPLY_SOURCE;
    map.Prepare();
    kaunas.IntelLevel[Teams::AXIS] = 100;
    map.AddDivision(memel, Nations::GERMANY, 10000);
    Division &besiegers = map.AddDivision(kaunas, Nations::POLAND, 10000);
    besiegers.Entrenchment = 0;
    map.AddDivision(map.Hamburg, Nations::GERMANY, 60000).AIStatic = true;
    const Division &help = map.AddDivision(map.Hamburg, Nations::GERMANY, 10000);
    EXPECT_EQ(Sent(help), &memel);
    besiegers.Strength = 40000;
    EXPECT_NE(Sent(help), &memel);
}

TEST_F(Retreats, NobodyMarchesIntoALostSiege) {
    map.AddDivision(map.Hamburg, Nations::GERMANY, 60000).AIStatic = true;
    const Division &help = map.AddDivision(map.Hamburg, Nations::GERMANY, 10000);
    map.AddDivision(map.Berlin, Nations::GERMANY, 1000).AIStatic = true;
    Division &besiegers = map.AddDivision(map.Berlin, Nations::POLAND, 20000);
    besiegers.Entrenchment = 0;
    EXPECT_EQ(Sent(help), &map.Berlin);
    besiegers.Strength = 250000;
    EXPECT_NE(Sent(help), &map.Berlin);
}

// They would be cut off and taken prisoner.
TEST_F(Retreats, NobodyStaysInALostBattle) {
    map.Berlin.Size = 60;
    map.Warsaw.IntelLevel[Teams::AXIS] = 100;
    const Division &lost = map.AddDivision(map.Warsaw, Nations::GERMANY, 10000);
    map.AddDivision(map.Warsaw, Nations::POLAND, 15000);
    EXPECT_EQ(Sent(lost), nullptr);
    map.AddDivision(map.Warsaw, Nations::POLAND, 15000);
    EXPECT_EQ(Sent(lost), &map.Berlin);
}

// One division is enough for the attack, but those to spare go along.
TEST_F(Retreats, SpareTroopsJoinAnAttackNextDoor) {
    map.Warsaw.StrategicValue = 0;
    for (Location *l : {&map.Berlin, &map.Hamburg})
        map.AddDivision(*l, Nations::GERMANY, 60000).AIStatic = true;
    Division *spare[] = {&map.AddDivision(map.Berlin, Nations::GERMANY, 20000),
                         &map.AddDivision(map.Berlin, Nations::GERMANY, 20000)};
    ai.CalculateAIOrders();
    for (const Division *division : spare) {
        ASSERT_NE(division->Order, nullptr);
        EXPECT_EQ(division->Order->Location, &map.Warsaw);
    }
}

// From a quiet place inland, troops go where they are worth more, or at least a step towards the front.
TEST_F(Retreats, SpareTroopsMoveToTheFront) {
    Location &munich = map.Add("Munich", Nations::GERMANY, 0, -500, {});
    Location &vienna = map.Add("Vienna", Nations::GERMANY, 0, -3000, {});
    munich.LandRoute = {&map.Berlin, &vienna};
    map.Prepare();
    MakeWorthless();
    for (Location *l : {&map.Berlin, &map.Hamburg})
        map.AddDivision(*l, Nations::GERMANY, 60000).AIStatic = true; // need no help
    Division &reserve = map.AddDivision(munich, Nations::GERMANY, 20000);
    EXPECT_EQ(Sent(reserve), &map.Berlin);
    reserve.Location = &vienna; // too far away for anything but the next place
    EXPECT_EQ(Sent(reserve), &munich);
    reserve.AIStatic = true;
    EXPECT_EQ(Sent(reserve), nullptr);
}

// Who only has to hold out goes where the enemy must go, and leaves a guard at the front.
TEST_F(Retreats, DefendersGatherAtWhatTheEnemyNeeds) {
    Location &munich = map.Add("Munich", Nations::GERMANY, 0, -500, {});
    munich.LandRoute = {&map.Berlin};
    map.Prepare();
    MakeWorthless();
    map.victory.AlliedMandatory = {&map.Hamburg};
    map.victory.TimeoutTeam = Teams::AXIS;
    map.victory.VictoryTimeout = GameLogic::DateStatic + 1;
    Division &reserve = map.AddDivision(munich, Nations::GERMANY, 1000);
    const std::array front{&map.AddDivision(map.Berlin, Nations::GERMANY, 1000),
                           &map.AddDivision(map.Berlin, Nations::GERMANY, 1000)};
    const Division &garrison = map.AddDivision(map.Hamburg, Nations::GERMANY, 1000);
    EXPECT_EQ(Sent(reserve), &map.Berlin);
    EXPECT_EQ(std::ranges::count_if(front, [](const Division *d) { return !d->Order; }), 1);
    EXPECT_EQ(
        std::ranges::count_if(
            front, [this](const Division *d) { return d->Order && d->Order->Location == &map.Hamburg; }),
        1);
    EXPECT_EQ(garrison.Order, nullptr);
}

// Troops aboard ships land where there is an enemy across the water, and then stay ashore.
TEST_F(Retreats, TroopsAtSeaComeAshore) {
    Location &kiel = map.Add("Kiel", Nations::GERMANY, -200, 200, {SeaRegion::REGION_ATLANTIC});
    map.Prepare();
    MakeWorthless();
    for (Location *l : {&map.Berlin, &map.Hamburg, &kiel})
        map.AddDivision(*l, Nations::GERMANY, 60000).AIStatic = true;
    Division &marines = map.AddDivision(map.NorthSea, Nations::GERMANY);
    const Location *port = Sent(marines);
    ASSERT_TRUE(port == &map.Hamburg || port == &kiel);
    EXPECT_EQ(marines.Order->Type, Order::ORDER_MOVE_SEATRANSPORT);
    marines.Location = &kiel;
    EXPECT_NE(Sent(marines), &map.NorthSea);
}

TEST_F(Retreats, NobodySailsIntoAStrongerFleet) {
    Location &heligoland = map.Add("Heligoland", Nations::BRITAIN, -350, 200, {SeaRegion::REGION_ATLANTIC});
    heligoland.Ocean = true;
    map.Prepare();
    MakeWorthless();
    for (Location *l : {&map.Berlin, &map.Hamburg})
        map.AddDivision(*l, Nations::GERMANY, 60000).AIStatic = true;
    const Division &marines = map.AddDivision(map.NorthSea, Nations::GERMANY);
    EXPECT_EQ(Sent(marines), &map.Hamburg);
    TaskForce &fleet = map.AddTaskForce(heligoland, Nations::BRITAIN, "Nelson-Class");
    EXPECT_EQ(Sent(marines), &map.Hamburg); // nobody has seen it
    heligoland.IntelLevel[Teams::AXIS] = 10;
    EXPECT_NE(Sent(marines), &map.Hamburg);
    for (int i = 0; i < 3; ++i)
        map.AddTaskForce(map.Hamburg, Nations::GERMANY, "Bismarck-Class");
    EXPECT_EQ(Sent(marines), &map.Hamburg);
    fleet.Location = &map.Hamburg;
    map.Hamburg.IntelLevel[Teams::AXIS] = 500;
    EXPECT_NE(Sent(marines), &map.Hamburg);
}

// The Baltic is worth as much as any sea near Britain, but leads to no enemy once Danzig has fallen.
TEST_F(Retreats, TroopsDoNotFloatOnASeaWithoutAnEnemy) {
    Location &baltic = map.Add("Baltic", Nations::BRITAIN, 300, 400, {SeaRegion::REGION_BALTIC});
    Location &rostock = map.Add("Rostock", Nations::GERMANY, 0, 150, {SeaRegion::REGION_BALTIC});
    baltic.Ocean = true;
    map.Danzig.Team = Teams::AXIS;
    map.Prepare();
    MakeWorthless();
    for (Location *l : {&map.Berlin, &map.Danzig, &rostock})
        map.AddDivision(*l, Nations::GERMANY, 60000).AIStatic = true;
    Division &marines = map.AddDivision(rostock, Nations::GERMANY);
    EXPECT_NE(Sent(marines), &baltic);
    marines.Location = &baltic;
    const Location *port = Sent(marines);
    ASSERT_NE(port, nullptr);
    EXPECT_FALSE(port->Ocean);
}

TEST_F(Retreats, StrandedWithoutAnyPlaceToGo) {
    for (Location *l : map.lman.location)
        l->Team = Teams::ALLIED;
    map.NorthSea.Ocean = false;
    Division &stranded = map.AddDivision(map.Warsaw, Nations::GERMANY);
    stranded.Strength = 0;
    ai.HostileBaseCount = 6;
    EXPECT_EQ(Sent(stranded), nullptr);
    EXPECT_TRUE(ai.FriendlyOrOceanLocationIndex.empty());
}
