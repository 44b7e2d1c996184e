#include "GameLogic/Combat/CombatTest.h"

using namespace quorvan;

namespace {

class SeaPassTest : public CombatTest {
protected:
    TaskForce &AddFleet(Location &place, int nation, const char *shipClass, int ships, const char *name) {
        TaskForce &fleet = map.AddTaskForce(place, nation, shipClass, ships);
        fleet.Name = name;
        return fleet;
    }
    // Adds up the numbers that stand before the words.
    int Total(const Location &place, std::string_view words) {
        const std::string &log = LogOf(place);
        int total = 0;
        for (std::size_t at = log.find(words); at != std::string::npos; at = log.find(words, at + 1))
            if (std::isdigit(static_cast<unsigned char>(log[at - 1])))
                total += std::stoi(log.substr(log.find_last_not_of("0123456789", at - 1) + 1));
        return total;
    }
    void Order(Unit &unit, Location &target, int code) { EXPECT_EQ(game.AddOrder(&unit, &target, code), ""); }
};

} // namespace

TEST_F(SeaPassTest, FleetsMeetWhereTheySail) {
    TaskForce &raiders = AddFleet(map.Hamburg, Nations::GERMANY, "Scharnhorst-Class", 2, "Raiders");
    AddFleet(map.NorthSea, Nations::BRITAIN, "Nelson-Class", 2, "Home Fleet");
    Order(raiders, map.NorthSea, Order::ORDER_MOVE_SEA);
    game.ResolveSea();
    EXPECT_EQ(raiders.Location, &map.NorthSea);
    EXPECT_TRUE(Logged(map.Hamburg, "Raiders leaves Hamburg."));
    EXPECT_TRUE(Logged(map.NorthSea, "Raiders moves to North Sea."));
    EXPECT_TRUE(Logged(map.NorthSea, "\nNaval combat in September 1939.\nShips present: "));
    EXPECT_TRUE(Headlined(map.NorthSea, "Axis fleet engages Allied fleet"));
    EXPECT_TRUE(Logged(map.NorthSea, " hit by salvo of 16\" shells from "));
    EXPECT_TRUE(Logged(map.NorthSea, " hit by salvo of 11\" shells from "));

    int sunk = 0;
    for (const Ship *ship : UnitManager::Ships)
        sunk += ship->IsSunk();
    const AAR &report = game.ReportOf(&map.NorthSea);
    EXPECT_GT(sunk, 0);
    EXPECT_EQ(report.TotalShipLosses[0] + report.TotalShipLosses[1], sunk);
    EXPECT_EQ(game.ShipCasualties[0] + game.ShipCasualties[1], sunk);
}

TEST_F(SeaPassTest, NamesGunsWithoutACountAsTheyStand) {
    TaskForce &raiders = AddFleet(map.NorthSea, Nations::GERMANY, "Scharnhorst-Class", 1, "Raiders");
    AddFleet(map.NorthSea, Nations::BRITAIN, "Nelson-Class", 2, "Home Fleet");
    WarshipType type = *raiders.Ships[0]->Type;
    type.ArmamentDescription = " heavy guns , 12x5.9\"";
    raiders.Ships[0]->Type = &type;
    game.ResolveSea();
    EXPECT_TRUE(Logged(map.NorthSea, " hit by salvo of heavy guns shells from "));
}

TEST_F(SeaPassTest, SubmarinesCannotFightEachOther) {
    AddFleet(map.NorthSea, Nations::GERMANY, "Type VIIC", 3, "Wolfpack");
    AddFleet(map.NorthSea, Nations::BRITAIN, "Type VIIC", 3, "Flotilla");
    game.ResolveSea();
    EXPECT_TRUE(Logged(map.NorthSea, "Naval combat"));
    EXPECT_TRUE(game.ReportOf(&map.NorthSea).HistoryString.empty());
    EXPECT_FALSE(game.ReportOf(&map.NorthSea).Interesting) << "there is nothing to read";
    EXPECT_EQ(game.ShipCasualties, GameLogic::PerTeam{});
}

TEST_F(SeaPassTest, GunsHitAsHardAsTheyAre) {
    TaskForce &gunners = AddFleet(map.NorthSea, Nations::BRITAIN, "Nelson-Class", 2, "Gunners");
    TaskForce &target = AddFleet(map.NorthSea, Nations::GERMANY, "Scharnhorst-Class", 1, "Hulk");
    WarshipType battleship = *gunners.Ships[0]->Type;
    battleship.GunPower = 1000;
    battleship.Torpedo = 0;
    for (Ship *ship : gunners.Ships)
        ship->Type = &battleship;
    WarshipType hulk = battleship;
    hulk.Hitpoints = 1e9f;
    hulk.GunPower = 0;
    target.Ships[0]->Type = &hulk;
    game.ResolveSea();
    // Three quarters of their power, three times as much for one salvo in four, and 1.57 times for the
    // veterans that they soon are.
    const int hits = TimesLogged(map.NorthSea, " hit by salvo of ");
    ASSERT_GT(hits, 1000);
    EXPECT_NEAR(target.Ships[0]->Damage / static_cast<float>(hits), 1720, 120);
}

TEST_F(SeaPassTest, DestroyersSinkSubmarines) {
    TaskForce &boats = AddFleet(map.NorthSea, Nations::GERMANY, "Type VIIC", 10, "Wolfpack");
    AddFleet(map.NorthSea, Nations::BRITAIN, "Tribal-Class", 20, "Escort");
    game.ResolveSea();
    EXPECT_LT(boats.TotalShipCount(), 10);
    EXPECT_TRUE(Logged(map.NorthSea, " drops depth charges near "));
}

TEST_F(SeaPassTest, ABeatenFleetRetreats) {
    TaskForce &raiders = AddFleet(map.Hamburg, Nations::GERMANY, "Z1-Class", 30, "Raiders");
    AddFleet(map.NorthSea, Nations::BRITAIN, "Nelson-Class", 5, "Home Fleet");
    Order(raiders, map.NorthSea, Order::ORDER_MOVE_SEA);
    game.ResolveSea();
    EXPECT_TRUE(Logged(map.NorthSea, "Axis fleet retreats from battle."));
    EXPECT_EQ(raiders.Order, nullptr);
    EXPECT_GT(raiders.TotalShipCount(), 0);
}

TEST_F(SeaPassTest, USTorpedoesFailUntilTheSummerOf1943) {
    struct Case {
        int Date;
        double LeastDuds;
        double MostDuds;
    };
    for (const Case &c : {Case{521, 0.4, 0.65}, Case{522, 0.01, 0.12}}) {
        SCOPED_TRACE(c.Date);
        GameLogic::DateStatic = c.Date;
        map.uman.tf.fill(nullptr);
        OpenReports();
        TaskForce &boats = AddFleet(map.NorthSea, Nations::US, "Type VIIC", 20, "Boats");
        TaskForce &target = AddFleet(map.NorthSea, Nations::GERMANY, "Type VIIC", 1, "Hulk");
        WarshipType boat = *boats.Ships[0]->Type;
        boat.Nationality = Nations::US;
        for (Ship *ship : boats.Ships)
            ship->Type = &boat;
        WarshipType hulk = boat; // can neither sink nor steam away, nor do harm
        hulk.Submarine = false;
        hulk.Hitpoints = 1e9f;
        hulk.Speed = -1;
        hulk.GunPower = hulk.Torpedo = 0;
        hulk.ASW = 0.001f;
        target.Ships[0]->Type = &hulk;
        game.ResolveSea();

        const int duds = Total(map.NorthSea, " dud");
        const int hits = Total(map.NorthSea, " hit") + Total(map.NorthSea, " critical hit");
        ASSERT_GT(hits, 20);
        EXPECT_GE(duds, c.LeastDuds * (duds + hits));
        EXPECT_LE(duds, c.MostDuds * (duds + hits));
        EXPECT_TRUE(Logged(map.NorthSea, "\t1 hit.")); // a salvo without a miss
        // 1500 to 3000 points each, and three times as many for three hits in ten
        EXPECT_NEAR(target.Ships[0]->Damage / static_cast<float>(hits), 3600, 900);
    }
}

// Battleships can do nothing against submarines but leave.
TEST_F(SeaPassTest, AFleetThatWithdrewOnlyAttacksTroopsAtSea) {
    for (Location *place : {&map.London, &map.NorthSea}) {
        SCOPED_TRACE(place->Name);
        map.uman.dvn.fill(nullptr);
        map.uman.tf.fill(nullptr);
        game.ClearOrders();
        OpenReports();
        Division &troops = map.AddDivision(*place, Nations::BRITAIN);
        Division &arriving = map.AddDivision(map.Hamburg, Nations::BRITAIN);
        Order(arriving, *place, Order::ORDER_MOVE_SEATRANSPORT);
        TaskForce &fleet = AddFleet(map.Hamburg, Nations::GERMANY, "Scharnhorst-Class", 8, "Raiders");
        AddFleet(*place, Nations::BRITAIN, "Type VIIC", 5, "Flotilla");
        Order(fleet, *place, Order::ORDER_BOMBARD);
        game.ResolveSea();

        ASSERT_TRUE(Logged(*place, "Axis fleet withdraws due to lack of anti-submarine weapons."));
        EXPECT_EQ(fleet.Order, nullptr);
        EXPECT_FALSE(Logged(*place, " bombards "));
        EXPECT_FALSE(Logged(*place, " en route to "));
        EXPECT_EQ(troops.Strength == 10000, !place->Ocean);
        EXPECT_EQ(arriving.Strength == 10000, !place->Ocean);
        EXPECT_EQ(Logged(*place, "Raiders attacks transport ships carrying Division; casualties: "),
                  place->Ocean);
    }
}

TEST_F(SeaPassTest, BombardmentsTakeAtMostHalfOfADivision) {
    game.TimeIncrement = 30;
    Division &garrison = map.AddDivision(map.Hamburg, Nations::GERMANY, 10001, 7, 101);
    map.AddDivision(map.Hamburg, Nations::BRITAIN);
    for (const char *name : {"Force A", "Force B"})
        Order(AddFleet(map.London, Nations::BRITAIN, "Nelson-Class", 40, name), map.Hamburg,
              Order::ORDER_BOMBARD);
    game.ResolveSea();
    EXPECT_EQ(garrison.Strength, 10001 - 5000);
    EXPECT_EQ(garrison.Armour, 7 - 3);
    EXPECT_EQ(garrison.Guns, 101 - 50);
    EXPECT_TRUE(Headlined(map.Hamburg, "Allied fleet bombards Axis forces"));
    EXPECT_NEAR(map.Hamburg.Damage, 100, 0.001);
    EXPECT_TRUE(Logged(map.Hamburg, "Force B bombards Division; casualties: "));
}

TEST_F(SeaPassTest, BombardmentsHarmAsTheirGunsCan) {
    game.TimeIncrement = 1;
    Division &garrison = map.AddDivision(map.Hamburg, Nations::GERMANY, 100000, 0, 1000);
    TaskForce &fleet = AddFleet(map.London, Nations::BRITAIN, "Nelson-Class", 10, "Force A");
    Order(fleet, map.Hamburg, Order::ORDER_BOMBARD);
    float guns = 0;
    for (const Ship *ship : fleet.Ships)
        guns += ship->Type->GunPower * ship->ExperienceModifier();
    game.ResolveSea();
    const float most = guns * 0.006f;
    ASSERT_GT(most, 50);
    EXPECT_GE(100000 - garrison.Strength, static_cast<int>(most / 2));
    EXPECT_LE(100000 - garrison.Strength, most);
    EXPECT_LE(1000 - garrison.Guns, most / 100);
}

TEST_F(SeaPassTest, RaidersHuntConvoysOutsideTheirOwnPorts) {
    TaskForce &wolfpack = AddFleet(map.Hamburg, Nations::GERMANY, "Type VIIC", 3, "Wolfpack");
    TaskForce &patrol = AddFleet(map.Hamburg, Nations::GERMANY, "Type VIIC", 3, "Patrol");
    Order(wolfpack, map.NorthSea, Order::ORDER_CONVOYATTACK);
    Order(patrol, map.Hamburg, Order::ORDER_CONVOYATTACK);
    game.ResolveSea();
    EXPECT_TRUE(Logged(map.Hamburg, "Patrol fails to locate any Allied merchant ships near Hamburg."));

    // Traffic 30 × torpedoes 150 × 0.006 = 27, and 280 tons for each of them.
    const AAR &report = game.ReportOf(&map.NorthSea);
    EXPECT_EQ(game.IndustryDamage[Teams::ALLIED], 27);
    EXPECT_GE(report.MerchantTonnageLosses[Teams::ALLIED], 27 * 280);
    EXPECT_LT(report.MerchantTonnageLosses[Teams::ALLIED], 27 * 280 + 13000);
    EXPECT_TRUE(Headlined(map.NorthSea, "Axis submarines attack Allied merchant convoys"));
    EXPECT_EQ(TimesLogged(map.NorthSea, "    "), 3); // each boat's tally
    int tonnage = 0;
    for (const Ship *ship : wolfpack.Ships)
        tonnage += ship->MerchantTonnage;
    EXPECT_EQ(tonnage, report.MerchantTonnageLosses[Teams::ALLIED]);
}

TEST_F(SeaPassTest, MovesEveryUnitAndTellsWhatItIs) {
    Division &march = map.AddDivision(map.Berlin, Nations::GERMANY);
    Division &relief = map.AddDivision(map.Berlin, Nations::GERMANY);
    Division &voyage = map.AddDivision(map.Hamburg, Nations::GERMANY);
    Squadron &squadron = map.AddSquadron(map.Berlin, Nations::GERMANY, "Bf 109E-3");
    voyage.Entrenchment = 50;
    Order(march, map.Warsaw, Order::ORDER_MOVE_GROUND);
    Order(relief, map.Hamburg, Order::ORDER_MOVE_GROUND);
    Order(voyage, map.NorthSea, Order::ORDER_MOVE_SEATRANSPORT);
    Order(squadron, map.Hamburg, Order::ORDER_REBASE);
    game.ResolveSea();
    EXPECT_EQ(march.Location, &map.Warsaw);
    EXPECT_EQ(relief.Location, &map.Hamburg);
    EXPECT_EQ(voyage.Location, &map.NorthSea);
    EXPECT_EQ(squadron.Location, &map.Hamburg);
    EXPECT_EQ(voyage.Entrenchment, 0);
    EXPECT_TRUE(Headlined(map.Warsaw, "Axis forces attack Warsaw"));
    EXPECT_TRUE(Headlined(map.Hamburg, "Axis reinforcements move to Hamburg"));
    EXPECT_TRUE(Headlined(map.NorthSea, "Axis troops transported through North Sea"));
    EXPECT_EQ(game.ReportOf(&map.NorthSea).InvolvedDivision[0].Role, ActionDisplayDivision::ROLE_LEAVING);
}

TEST_F(SeaPassTest, FleetsFallUponLandings) {
    Division &invaders = map.AddDivision(map.Hamburg, Nations::GERMANY);
    Order(invaders, map.London, Order::ORDER_MOVE_SEATRANSPORT);
    for (const char *name : {"Force A", "Force B"})
        AddFleet(map.London, Nations::BRITAIN, "Tribal-Class", 1, name);
    game.ResolveSea();
    // Six times the guns (176) and torpedoes (40) of each destroyer, of which 0.4 to 0.6 hit.
    EXPECT_GE(10000 - invaders.Strength, 2 * 518);
    EXPECT_LE(10000 - invaders.Strength, 2 * 778);
    EXPECT_EQ(game.ReportOf(&map.London).InfantryLosses[Teams::AXIS], 10000 - invaders.Strength);
    EXPECT_TRUE(Headlined(map.London, "Axis forces land in London"));
    EXPECT_TRUE(Headlined(map.London, "Allied fleet intercepts invading Axis forces"));
    EXPECT_TRUE(Logged(map.London, "Force B attacks transport ships carrying Division en route to London; "));
}

TEST_F(SeaPassTest, WhoIsDestroyedIsCountedWholeAndOnce) {
    Division &invaders = map.AddDivision(map.Hamburg, Nations::GERMANY, 1000, 50, 40);
    Order(invaders, map.London, Order::ORDER_MOVE_SEATRANSPORT);
    for (const char *name : {"Force A", "Force B"})
        AddFleet(map.London, Nations::BRITAIN, "Tribal-Class", 2, name);
    game.ResolveSea();
    const AAR &report = game.ReportOf(&map.London);
    EXPECT_FALSE(invaders.Exists);
    EXPECT_EQ(report.InfantryLosses[Teams::AXIS], 1000);
    EXPECT_EQ(report.ArmourLosses[Teams::AXIS], 50);
    EXPECT_EQ(report.GunLosses[Teams::AXIS], 40);
    EXPECT_EQ(game.TankCasualties[Teams::AXIS], 50);
}

// Also in the turn in which they put to sea.
TEST_F(SeaPassTest, TroopsAtSeaArePrey) {
    Division &leaving = map.AddDivision(map.Hamburg, Nations::GERMANY);
    Division &convoy = map.AddDivision(map.NorthSea, Nations::GERMANY);
    Order(leaving, map.NorthSea, Order::ORDER_MOVE_SEATRANSPORT);
    for (int i = 0; i < 4; ++i)
        AddFleet(map.NorthSea, Nations::BRITAIN, "Tribal-Class", 1, "Patrol");
    game.ResolveSea();
    // A fifth of twice the guns (176) and 80 times the torpedoes (40) of each, of which half at least hit.
    for (const Division *prey : {&leaving, &convoy}) {
        EXPECT_GE(10000 - prey->Strength, 4 * 355);
        EXPECT_LE(10000 - prey->Strength, 4 * 710);
    }
}

TEST_F(SeaPassTest, ShipsTakeAtMostHalfOfADivisionInHarbourAndAtSea) {
    game.TimeIncrement = 30;
    Division &leaving = map.AddDivision(map.Hamburg, Nations::GERMANY);
    map.AddDivision(map.Hamburg, Nations::BRITAIN);
    Order(AddFleet(map.London, Nations::BRITAIN, "Nelson-Class", 80, "Siege"), map.Hamburg,
          Order::ORDER_BOMBARD);
    AddFleet(map.NorthSea, Nations::BRITAIN, "Nelson-Class", 80, "Patrol");
    Order(leaving, map.NorthSea, Order::ORDER_MOVE_SEATRANSPORT);
    leaving.AboardShips = false; // nobody falls upon them while they embark
    game.ResolveSea();
    EXPECT_TRUE(Logged(map.Hamburg, "Siege bombards Division; casualties: 5,000 men"));
    EXPECT_EQ(leaving.Strength, 5000);
}

TEST_F(SeaPassTest, HarboursUnderWatchAreCostlyToLeave) {
    Division &leaving = map.AddDivision(map.Hamburg, Nations::GERMANY);
    Order(leaving, map.NorthSea, Order::ORDER_MOVE_SEATRANSPORT);
    for (int i = 0; i < 20; ++i) // each has an even chance
        AddFleet(map.Hamburg, Nations::BRITAIN, "Tribal-Class", 1, "Watch");
    game.ResolveSea();
    const int attacks =
        TimesLogged(map.Hamburg, "Watch attacks transport ships carrying Division leaving Hamburg; ");
    EXPECT_GT(attacks, 3);
    EXPECT_LT(attacks, 17);
    EXPECT_GE(10000 - leaving.Strength, attacks * 3 * 216 / 2);
    EXPECT_LE(10000 - leaving.Strength, attacks * 3 * 216);
    EXPECT_TRUE(Headlined(map.Hamburg, "Allied fleet attack departing Axis forces"));
}

TEST_F(SeaPassTest, CarriersTakeTheirAircraftAlong) {
    TaskForce &carriers = AddFleet(map.London, Nations::BRITAIN, "Illustrious-Class", 1, "Carriers");
    Order(carriers, map.NorthSea, Order::ORDER_MOVE_SEA);
    game.ResolveSea();
    int aboard = 0;
    for (const Squadron *squadron : map.uman.sqn)
        if (squadron) {
            EXPECT_EQ(squadron->Location, &map.NorthSea);
            ++aboard;
        }
    EXPECT_GT(aboard, 0);
}
