#include "GameLogic/Combat/CombatTest.h"

using namespace quorvan;

namespace {

class AirPassTest : public CombatTest {
protected:
    // Aircraft of a squadron's own type that carry what the test gives them.
    AircraftType loaded;

    AirPassTest() {
        for (Location *place : map.lman.location) {
            place->Temperature = 20;
            place->WeatherQuality = 70; // an effectiveness of 215/220
        }
    }
    Squadron &Send(Squadron &squadron, Location &target, int order) {
        EXPECT_EQ(game.AddOrder(&squadron, &target, order), "");
        return squadron;
    }
    void Load(Squadron &squadron, float bombs) {
        loaded = *squadron.Type;
        loaded.BombLoad = bombs;
        squadron.Type = &loaded;
    }
};

} // namespace

TEST_F(AirPassTest, PatrolsFightAndSurvivorsFlyHome) {
    Squadron &raiders = map.AddSquadron(map.Berlin, Nations::GERMANY, "Bf 109E-3");
    Squadron &guards = map.AddSquadron(map.Danzig, Nations::POLAND, "Bf 109E-3");
    raiders.Name = "JG 1";
    guards.Name = "112";
    Send(raiders, map.Danzig, Order::ORDER_CAP);
    game.ResolveAir();

    EXPECT_TRUE(Logged(map.Danzig, "JG 1 (Bf 109E-3) conducts combat air patrol over Danzig."));
    EXPECT_TRUE(Logged(map.Danzig, "JG 1 attacks 112."));
    EXPECT_EQ(guards.Order->Type, Order::ORDER_CAP); // given by itself
    const AAR &report = game.ReportOf(&map.Danzig);
    EXPECT_GT(report.TotalAircraftLosses[0] + report.TotalAircraftLosses[1], 0);
    EXPECT_EQ(20 - raiders.Strength, report.TotalAircraftLosses[Teams::AXIS]);
    EXPECT_EQ(20 - guards.Strength, game.AircraftCasualties[Teams::ALLIED]);
    EXPECT_EQ(raiders.Location, &map.Berlin);
    EXPECT_EQ(report.InvolvedSquadron[0].Base, &map.Danzig);
    EXPECT_EQ(report.InvolvedSquadron[1].Base, &map.Berlin);
}

TEST_F(AirPassTest, PatrolsInterceptMissions) {
    Squadron &bombers = map.AddSquadron(map.Berlin, Nations::GERMANY, "He 111H-3", 5);
    Send(bombers, map.Danzig, Order::ORDER_RECON);
    for (int i = 0; i < 10; ++i)
        map.AddSquadron(map.Danzig, Nations::POLAND, "Bf 109E-3");
    game.ResolveAir();
    EXPECT_TRUE(Logged(map.Danzig, "Squadron (He 111H-3) approaches Danzig on recon mission."));
    EXPECT_TRUE(Logged(map.Danzig, "Squadron intercepted by Squadron."));
    EXPECT_TRUE(Headlined(map.Danzig, "Allied aircraft intercept Axis aircraft"));
    EXPECT_FALSE(Headlined(map.Danzig, "Axis aircraft conduct reconnaissance"));
    EXPECT_FALSE(bombers.Exists && bombers.Order) << "it got through ten patrols";
}

TEST_F(AirPassTest, WhoeverHasBrokenOffMeetsNobodyElse) {
    Squadron &patrol = map.AddSquadron(map.Berlin, Nations::GERMANY, "Bf 109E-3");
    Squadron &bombers = map.AddSquadron(map.Berlin, Nations::GERMANY, "He 111H-3");
    patrol.Name = "JG 1";
    bombers.Name = "KG 3";
    Send(patrol, map.Danzig, Order::ORDER_CAP);
    Send(bombers, map.Danzig, Order::ORDER_STRATEGICBOMBING);
    for (int i = 0; i < 30; ++i)
        map.AddSquadron(map.Danzig, Nations::POLAND, "Bf 109E-3");
    game.ResolveAir();
    const std::string log = LogOf(map.Danzig);
    for (const auto &[name, meets] :
         {std::pair<std::string, std::string>{"JG 1", " attacks "}, {"KG 3", " intercepted by "}}) {
        const std::size_t brokenOff = log.find(name + " aborts mission due to losses");
        ASSERT_NE(brokenOff, std::string::npos) << name;
        EXPECT_EQ(log.find(name + meets, brokenOff), std::string::npos);
    }
}

TEST_F(AirPassTest, BombsIndustryAsTheWeatherAllows) {
    Squadron &bombers = map.AddSquadron(map.Berlin, Nations::GERMANY, "He 111H-3"); // 2000 kg each
    Send(bombers, map.Danzig, Order::ORDER_STRATEGICBOMBING);
    game.ResolveAir();
    EXPECT_EQ(game.IndustryDamage[Teams::ALLIED], 54);
    EXPECT_EQ(game.ReportOf(&map.Danzig).IndustryDamage[Teams::ALLIED], 54);
    EXPECT_NEAR(map.Danzig.Damage, 5.4f * 100 / 51, 0.001);
    EXPECT_TRUE(Logged(map.Danzig, " (industry damage: 54, base damage 11%)."));
    EXPECT_FLOAT_EQ(bombers.BombTonnage, 80);

    map.Danzig.Temperature = -25;
    map.Danzig.WeatherQuality = -15;
    ASSERT_LT(map.Danzig.GetAirUnitEffectiveness(), 0);
    const float damage = map.Danzig.Damage;
    OpenReports();
    game.ResolveAir();
    EXPECT_EQ(game.IndustryDamage[Teams::ALLIED], 54); // a storm repairs nothing
    EXPECT_EQ(map.Danzig.Damage, damage);
    EXPECT_FALSE(Logged(map.Danzig, " bombs "));
}

TEST_F(AirPassTest, StrikesTakeAtMostHalfOfADivision) {
    Division &army = map.AddDivision(map.Danzig, Nations::POLAND, 10001, 51, 3);
    map.AddDivision(map.Danzig, Nations::GERMANY);
    Squadron &parked = map.AddSquadron(map.Danzig, Nations::POLAND, "He 111H-3", 3);
    for (int i = 0; i < 4; ++i) {
        Squadron &bombers = map.AddSquadron(map.Berlin, Nations::GERMANY, "Ju 87B-2");
        Load(bombers, 1e6f);
        Send(bombers, map.Danzig, Order::ORDER_STRIKE);
    }
    game.ResolveAir();
    EXPECT_EQ(army.Strength, 10001 - 5000);
    EXPECT_EQ(army.Armour, 51 - 25);
    EXPECT_EQ(army.Guns, 3 - 1);
    EXPECT_LT(army.Morale, 100);
    EXPECT_EQ(parked.Strength, 1); // one always gets away
    EXPECT_TRUE(Logged(map.Danzig,
                       "strikes Allied forces;\n\tCasualties: 5,000 men, 25 tanks, 1 gun\n\tMorale loss: "));
    EXPECT_TRUE(Logged(map.Danzig, "Squadron bombs Allied airfields in Danzig - losses: \n\t2x He 111H-3."));
    EXPECT_GT(map.Danzig.InterdictionPower[Teams::AXIS], 0);
    EXPECT_EQ(map.Danzig.Damage, 100);
}

// Germans march on Danzig. In Warsaw one division sets out for Berlin, and the other has nobody to fight. At
// sea nobody can hide.
TEST_F(AirPassTest, TroopsHideWhereNobodyAttacks) {
    Division &defending = map.AddDivision(map.Danzig, Nations::POLAND, 8000);
    Division &attacking = map.AddDivision(map.Warsaw, Nations::POLAND, 8000);
    Division &resting = map.AddDivision(map.Warsaw, Nations::POLAND, 8000);
    Division &afloat = map.AddDivision(map.NorthSea, Nations::POLAND, 8000);
    map.AddDivision(map.Warsaw, Nations::GERMANY, 300); // for whom no army shows itself
    map.AddDivision(map.Berlin, Nations::GERMANY);
    Division &column = map.AddDivision(map.Berlin, Nations::GERMANY);
    EXPECT_EQ(game.AddOrder(&column, &map.Danzig, Order::ORDER_MOVE_GROUND), "");
    EXPECT_EQ(game.AddOrder(&attacking, &map.Berlin, Order::ORDER_MOVE_GROUND), "");
    for (Location *target : {&map.Danzig, &map.Warsaw, &map.NorthSea}) {
        Squadron &bombers = map.AddSquadron(map.Berlin, Nations::GERMANY, "He 111H-3");
        Load(bombers, 1e7f);
        Send(bombers, *target, Order::ORDER_STRIKE);
    }
    game.ResolveAir();
    EXPECT_EQ(defending.Strength, 4000);
    EXPECT_EQ(attacking.Strength, 4000);
    EXPECT_EQ(afloat.Strength, 4000);
    EXPECT_EQ(resting.Strength, 7600);
    EXPECT_TRUE(Headlined(map.Warsaw, "Allied troops find cover from further bombs"));
}

TEST_F(AirPassTest, StrikesHurtMostInTheOpen) {
    game.TimeIncrement = 1;
    Division &open = map.AddDivision(map.Danzig, Nations::POLAND, 100000, 1000, 1000);
    Division &dugIn = map.AddDivision(map.Danzig, Nations::POLAND, 100000);
    dugIn.Entrenchment = 100;
    map.AddDivision(map.Danzig, Nations::GERMANY, 100000); // nobody can hide
    for (int i = 0; i < 40; ++i) {
        Squadron &bombers = map.AddSquadron(map.Berlin, Nations::GERMANY, "He 111H-3");
        Load(bombers, 5000);
        Send(bombers, map.Danzig, Order::ORDER_STRIKE);
    }
    game.ResolveAir();
    // 40 squadrons x 20 aircraft x 5000 kg x 0.2 x 0.83 for the distance x 0.98 for the weather, half on each
    // division; 0.75 x 0.021 of that are men.
    EXPECT_NEAR(100000 - open.Strength, 5100, 700);
    EXPECT_NEAR(100000 - dugIn.Strength, 5100 * 0.6, 500);
    // Each squadron hits 14.3 x 0.225 tanks and 16.2 x 0.1125 guns; what is less than a whole one is left.
    EXPECT_NEAR(1000 - open.Armour, 110, 25);
    EXPECT_NEAR(1000 - open.Guns, 53, 20);
}

TEST_F(AirPassTest, FlakTakesAtMostHalfOfASquadron) {
    Division &target = map.AddDivision(map.Danzig, Nations::POLAND, 10000, 0, 1000000);
    Squadron &strike = map.AddSquadron(map.Berlin, Nations::GERMANY, "Ju 87B-2");
    Squadron &raid = map.AddSquadron(map.Berlin, Nations::GERMANY, "He 111H-3");
    Send(strike, map.Danzig, Order::ORDER_STRIKE);
    Send(raid, map.Danzig, Order::ORDER_STRATEGICBOMBING); // over a city the guns take them all
    game.ResolveAir();
    EXPECT_EQ(strike.Strength, 10);
    EXPECT_FALSE(raid.Exists);
    EXPECT_TRUE(Logged(map.Danzig, "\n\t10x Ju 87B-2 are destroyed by flak"));

    target.Guns = 0;
    OpenReports();
    game.ResolveAir();
    EXPECT_EQ(strike.Strength, 10);
}

TEST_F(AirPassTest, NuclearBombsSpareNobody) {
    Division &enemy = map.AddDivision(map.Danzig, Nations::POLAND, 10000, 50, 100);
    Division &friendly = map.AddDivision(map.Danzig, Nations::GERMANY, 10000, 50, 100);
    Send(map.AddSquadron(map.Berlin, Nations::GERMANY, "He 111H-3"), map.Danzig, Order::ORDER_NUCLEARSTRIKE);
    game.ResolveAir();
    for (const Division *division : {&enemy, &friendly}) {
        EXPECT_LE(division->Strength, 2000);
        EXPECT_EQ(division->Armour, 0);
        EXPECT_EQ(division->Guns, 0);
    }
    EXPECT_EQ(map.Danzig.Damage, 100);
    EXPECT_TRUE(Headlined(map.Danzig, "Axis aircraft drops nuclear weapon on Danzig"));
}

TEST_F(AirPassTest, ParatroopersJumpWhateverMeetsThem) {
    Division &paratroopers = map.AddDivision(map.Berlin, Nations::GERMANY, 8000, 0, 100);
    EXPECT_EQ(game.AddOrder(&paratroopers, &map.Danzig, Order::ORDER_PARADROP), "");
    game.ResolveAir();
    EXPECT_EQ(paratroopers.Location, &map.Danzig);
    EXPECT_LE(paratroopers.Strength, 8000 * 0.97 + 1);
    EXPECT_GE(paratroopers.Strength, 8000 * 0.92);
    EXPECT_TRUE(Headlined(map.Danzig, "Axis paratroopers land in Danzig"));
    EXPECT_EQ(game.ReportOf(&map.Danzig).InvolvedSquadron.size(), 2U); // the transports

    Division &victims = map.AddDivision(map.Berlin, Nations::GERMANY, 100);
    EXPECT_EQ(game.AddOrder(&victims, &map.Danzig, Order::ORDER_PARADROP), "");
    map.AddSquadron(map.Danzig, Nations::POLAND, "Bf 109E-3"); // 16 × 20 × 30 × 0.4 are enough
    game.ClearOrders();
    EXPECT_EQ(game.AddOrder(&victims, &map.Danzig, Order::ORDER_PARADROP), "");
    OpenReports();
    game.ResolveAir();
    EXPECT_EQ(victims.Strength, 0);
    EXPECT_EQ(victims.Location, &map.Danzig);
    EXPECT_TRUE(Logged(map.Danzig, "intercepted by Squadron (Bf 109E-3) over Danzig; casualties: 100 men"));
    EXPECT_FALSE(Logged(map.Danzig, "Paratroopers from"));
}

// A unit can be gone before its move is due; the order then still points at it.
TEST_F(AirPassTest, DestroyedColumnsAreListedWhereTheyFell) {
    Division &column = map.AddDivision(map.Berlin, Nations::GERMANY, 200);
    EXPECT_EQ(game.AddOrder(&column, &map.Danzig, Order::ORDER_MOVE_GROUND), "");
    Squadron &bombers = map.AddSquadron(map.Danzig, Nations::POLAND, "Ju 87B-2");
    Load(bombers, 1e5f);
    game.ResolveAir();
    EXPECT_TRUE(Logged(map.Danzig, "Division attacked by Squadron (Ju 87B-2) while marching towards Danzig; "
                                   "casualties: 200 men"));
    EXPECT_FALSE(column.Exists);
    const AAR &report = game.ReportOf(&map.Danzig);
    EXPECT_EQ(report.UnitsDestroyed[Teams::AXIS], "\tDivision\n");
    EXPECT_TRUE(report.Interesting && report.NationInvolved[Nations::GERMANY]); // its player sees it
    EXPECT_EQ(game.ReportOf(&map.Berlin).UnitsDestroyed[Teams::AXIS], "");

    game.ResolveSea();
    EXPECT_TRUE(Headlined(map.Danzig, "Axis forces attack Danzig"));
    EXPECT_EQ(column.Location, &map.Danzig);
    EXPECT_EQ(std::ranges::count(map.uman.dvn, &column), 0);
}

TEST_F(AirPassTest, KamikazesNeverReturnFromATarget) {
    Squadron &pilots = map.AddSquadron(map.Berlin, Nations::GERMANY, "Bf 109E-3");
    Send(pilots, map.Danzig, Order::ORDER_KAMIKAZE);
    game.ResolveAir();
    EXPECT_TRUE(Logged(map.Danzig, "Squadron fails to locate Allied ships near Danzig."));
    EXPECT_EQ(pilots.Strength, 20);

    TaskForce &destroyers = map.AddTaskForce(map.Danzig, Nations::POLAND, "Tribal-Class", 2);
    map.AddTaskForce(map.Danzig, Nations::POLAND, "Nelson-Class", 1).Name = "Home Fleet"; // the heavier ones
    OpenReports();
    game.ResolveAir();
    EXPECT_TRUE(Logged(map.Danzig, "Squadron launches kamikaze attacks on Home Fleet."));
    EXPECT_EQ(destroyers.Ships[0]->Damage, 0);
    EXPECT_FALSE(pilots.Exists);
    EXPECT_EQ(game.AircraftCasualties[Teams::AXIS], 20);
}

TEST_F(AirPassTest, BombsDestroyParkedAircraft) {
    game.TimeIncrement = 1;
    Squadron &parked = map.AddSquadron(map.Danzig, Nations::POLAND, "He 111H-3", 200);
    Squadron &bombers = map.AddSquadron(map.Berlin, Nations::GERMANY, "Ju 87B-2");
    Load(bombers, 1e6f);
    Send(bombers, map.Danzig, Order::ORDER_STRIKE);
    game.ResolveAir();
    // The root of 20 x 1,000,000 kg, 1.3 x 0.04 x 0.1 of it for the weather and those on the ground, and at
    // least half of that.
    EXPECT_GE(200 - parked.Strength, 11);
    EXPECT_LE(200 - parked.Strength, 23);
}

// Two squadrons attack both columns: 400 men a column, of whom nobody is left for the second.
TEST_F(AirPassTest, TheReportTellsWhatTheWayHasCost) {
    for (int i = 0; i < 2; ++i) {
        Division &column = map.AddDivision(map.Berlin, Nations::GERMANY, 400);
        EXPECT_EQ(game.AddOrder(&column, &map.Danzig, Order::ORDER_MOVE_GROUND), "");
        Load(map.AddSquadron(map.Danzig, Nations::POLAND, "Ju 87B-2"), 1e5f);
    }
    game.ResolveAir();
    EXPECT_TRUE(Headlined(map.Danzig, "Axis losses on the way: 800 men"));
}

TEST_F(AirPassTest, ColumnsFindCover) {
    game.TimeIncrement = 1;
    Division &column = map.AddDivision(map.Berlin, Nations::GERMANY);
    EXPECT_EQ(game.AddOrder(&column, &map.Danzig, Order::ORDER_MOVE_GROUND), "");
    Squadron &bombers = map.AddSquadron(map.Danzig, Nations::POLAND, "Ju 87B-2");
    Load(bombers, 1000);
    loaded.Armament = 0;
    loaded.Maneuverability = 60;
    game.ResolveAir();
    // 12 to 20 x 20 aircraft x 60 for the bombs; a fifth finds the column, and 0.4 to 0.6 of a twentieth
    // hits.
    EXPECT_GE(10000 - column.Strength, 57);
    EXPECT_LE(10000 - column.Strength, 143);
}

TEST_F(AirPassTest, BombsAndTorpedoesHurtShipsAsTheyShould) {
    game.TimeIncrement = 1;
    WarshipType hulk = *WarshipType::GetShipTypeByName("Tribal-Class");
    hulk.Hitpoints = 1e9f;
    hulk.AA = 3000;
    struct Case {
        float Bombs, Torpedoes, Least, Most;
    };
    // 20 aircraft hit with 100 to 200 points a bomb, or 560 a torpedo. Every fifth hit counts six times, or
    // three times.
    for (const Case &c : {Case{1000, 0, 2000, 14000}, Case{0, 800, 6000, 24000}}) {
        SCOPED_TRACE(c.Bombs);
        map.uman.tf.fill(nullptr);
        map.uman.sqn.fill(nullptr);
        game.ClearOrders();
        OpenReports();
        Squadron &bombers = map.AddSquadron(map.Berlin, Nations::GERMANY, "Ju 87B-2");
        Load(bombers, c.Bombs);
        loaded.Armament = 0;
        loaded.TorpedoLoad = c.Torpedoes;
        loaded.Maneuverability = 1000;
        Send(bombers, map.Danzig, Order::ORDER_NAVALSTRIKE);
        TaskForce &fleet = map.AddTaskForce(map.Danzig, Nations::POLAND, "Tribal-Class", 20);
        for (Ship *ship : fleet.Ships)
            ship->Type = &hulk;
        game.ResolveAir();
        float damage = 0;
        int flakKills = 0;
        for (const Ship *ship : fleet.Ships) {
            damage += ship->Damage;
            flakKills += ship->FlakKills;
        }
        EXPECT_GE(damage, c.Least);
        EXPECT_LE(damage, c.Most);
        EXPECT_GT(flakKills, 0);
        EXPECT_EQ(20 - bombers.Strength, std::min(flakKills, 20));
    }
}

TEST_F(AirPassTest, NavalStrikesFindTransportsWhereNoWarshipsAre) {
    struct Case {
        bool Troops;
        bool Warships;
    };
    for (const Case &c : {Case{false, false}, Case{true, false}, Case{true, true}}) {
        SCOPED_TRACE(c.Troops + c.Warships);
        map.uman.dvn.fill(nullptr);
        game.ClearOrders();
        OpenReports();
        Squadron &bombers = map.AddSquadron(map.Hamburg, Nations::GERMANY, "Ju 88A-4");
        const Division *troops = c.Troops ? &map.AddDivision(map.NorthSea, Nations::BRITAIN) : nullptr;
        map.AddDivision(map.NorthSea, Nations::GERMANY); // nobody bombs his own
        if (c.Warships)
            map.AddTaskForce(map.NorthSea, Nations::BRITAIN, "Nelson-Class", 1);
        Send(bombers, map.NorthSea, Order::ORDER_NAVALSTRIKE);
        game.ResolveAir();
        EXPECT_EQ(troops && troops->Strength < 10000, c.Troops && !c.Warships);
        EXPECT_EQ(Headlined(map.NorthSea, "Axis aircraft strike Allied forces"), c.Troops && !c.Warships);
        EXPECT_EQ(Logged(map.NorthSea, "fails to locate Allied ships"), !c.Troops && !c.Warships);
    }
}

TEST_F(AirPassTest, SinksMerchantsAsTheTrafficAllows) {
    game.TimeIncrement = 1;
    map.Danzig.SupplyType = Location::SUPPLY_PORT;
    map.Danzig.MerchantTraffic = {0, 50};
    for (int i = 0; i < 10; ++i) {
        Squadron &raiders = map.AddSquadron(map.Berlin, Nations::GERMANY, "Ju 87B-2");
        Load(raiders, 0);
        loaded.Armament = 10000;
        Send(raiders, map.Danzig, Order::ORDER_NAVALSTRIKE);
    }
    game.ResolveAir();
    // Each squadron sinks up to 0.7 x 20 x 10000 x 4 tons, times 0.5 for the traffic and 0.7.
    const int tonnage = game.ReportOf(&map.Danzig).MerchantTonnageLosses[Teams::ALLIED];
    EXPECT_GE(tonnage, 200000);
    EXPECT_LE(tonnage, 10 * (196000 + 13000));
}

TEST_F(AirPassTest, TorpedoesSinkShipsButNoSubmarines) {
    Squadron &bombers = map.AddSquadron(map.Berlin, Nations::GERMANY, "Ju 87B-2");
    Load(bombers, 0);
    loaded.Armament = 0;
    loaded.TorpedoLoad = 1e5f;
    loaded.Maneuverability = 1000;
    Send(bombers, map.Danzig, Order::ORDER_NAVALSTRIKE);
    TaskForce &fleet = map.AddTaskForce(map.Danzig, Nations::POLAND, "Tribal-Class", 3);
    TaskForce &boats = map.AddTaskForce(map.Danzig, Nations::POLAND, "Type VIIC", 3);
    map.Danzig.IntelLevel[Teams::AXIS] = 100; // nobody hides
    game.ResolveAir();
    EXPECT_EQ(fleet.TotalShipCount(), 0);
    EXPECT_EQ(boats.TotalShipCount(), 3);
    EXPECT_TRUE(Logged(map.Danzig, " with torpedo."));
}

TEST_F(AirPassTest, StrikesShipsAndConvoys) {
    Squadron &bombers = map.AddSquadron(map.Berlin, Nations::GERMANY, "Ju 87B-2");
    Load(bombers, 1e5f); // one hit sinks anything
    loaded.Maneuverability = 1000;
    Send(bombers, map.Danzig, Order::ORDER_NAVALSTRIKE);
    TaskForce &fleet = map.AddTaskForce(map.Danzig, Nations::POLAND, "Tribal-Class", 3);
    map.Danzig.SupplyType = Location::SUPPLY_PORT;
    game.DisplayTimeIncrement = 0; // as a damaged mission may have it
    game.ResolveAir();

    const AAR &report = game.ReportOf(&map.Danzig);
    EXPECT_EQ(fleet.TotalShipCount(), 0);
    EXPECT_EQ(report.TotalShipLosses[Teams::ALLIED], 3);
    EXPECT_EQ(game.ShipCasualties[Teams::ALLIED], 3);
    EXPECT_EQ(bombers.TotalShipKills, 3);
    EXPECT_TRUE(Headlined(map.Danzig, "Axis aircraft strike Allied fleet"));
    EXPECT_GT(report.MerchantLosses[Teams::ALLIED], 0);
    EXPECT_GT(game.IndustryDamage[Teams::ALLIED], 0);
    EXPECT_FALSE(Logged(map.Danzig, "fails to locate"));
}
