#include "GameLogic/Combat/CombatTest.h"

using namespace quorvan;

namespace {

class LandCombat : public CombatTest {
protected:
    // The day's losses of each division: men, tanks, guns. Empty when nobody could fight.
    std::vector<std::array<int, 3>> FightDay(Location &place, const std::vector<Division *> &divisions) {
        std::array<std::vector<int>, 3> losses;
        for (std::vector<int> &table : losses)
            table.assign(UnitManager::MAX_DVNS, 0);
        if (game.Simulate1DayGroundCombat(divisions, &place, losses[0], losses[1], losses[2]) == 1)
            return {};
        std::vector<std::array<int, 3>> result;
        for (const Division *division : divisions)
            result.push_back(
                {losses[0][division->Index], losses[1][division->Index], losses[2][division->Index]});
        return result;
    }
};

using Day = std::vector<std::array<int, 3>>;

} // namespace

// Worked out by hand from the formulas.
TEST_F(LandCombat, CostsEachSideByItsPower) {
    Division &defender = map.AddDivision(map.Berlin, Nations::GERMANY, 10000, 0, 100);
    defender.Entrenchment = 50;
    Division &attacker = map.AddDivision(map.Berlin, Nations::BRITAIN, 8000, 0, 150);
    EXPECT_EQ(FightDay(map.Berlin, {&defender, &attacker}), (Day{{259, 0, 1}, {536, 0, 3}}));

    defender.Strength = 20000;
    attacker.Strength = 3000;
    attacker.Guns = 50;
    EXPECT_EQ(FightDay(map.Berlin, {&defender, &attacker}), (Day{{166, 0, 0}, {656, 0, 3}}));

    attacker.Strength = 120; // hopelessly outnumbered, and hardly anybody left
    attacker.Guns = 1;
    EXPECT_EQ(FightDay(map.Berlin, {&defender, &attacker})[1], (std::array{120, 0, 0}));
}

TEST_F(LandCombat, NeedsMenAndPowerOnBothSides) {
    Division &defender = map.AddDivision(map.Berlin, Nations::GERMANY);
    Division &attacker = map.AddDivision(map.Hamburg, Nations::BRITAIN);
    EXPECT_EQ(FightDay(map.Berlin, {&defender, &attacker}), Day{}) << "the attacker is elsewhere";

    attacker.Location = &map.Berlin;
    EXPECT_NE(FightDay(map.Berlin, {&defender, &attacker}), Day{});
    map.Berlin.Terrain = TerrainDictionary::GetTerrainType(TerrainID::Ocean); // nothing counts on it
    EXPECT_EQ(FightDay(map.Berlin, {&defender, &attacker}), Day{});
}

TEST_F(LandCombat, ReportsTheBattle) {
    map.AddDivision(map.Berlin, Nations::GERMANY, 10000, 20, 100);
    map.AddDivision(map.Berlin, Nations::BRITAIN, 8000, 0, 1).Entrenchment = 100;
    game.TimeIncrement = 0; // the armies face each other, but no shot falls
    game.ResolveLand();
    const std::string &log = LogOf(map.Berlin);
    EXPECT_EQ(log.substr(log.find("Ground combat")), R"(Ground combat in Berlin: Allied assault.
Terrain type: Farmland.
Terrain modifiers: 
	Infantry: -10%
	Armour: -10%
	Artillery: +0%
	Defences: +20%.
Axis forces: 10,000 men, 20 tanks, 100 guns.
Axis combat effectiveness:
	Morale: -1%.
	Experience: +33%.
	Entrenchment: +0%.
	Equipment: +30%.
	Defender: +80%.
    Overall: +209%.
Allied forces: 8,000 men, 1 gun.
Allied combat effectiveness:
	Morale: -1%.
	Experience: +33%.
	Entrenchment: +60%.
	Equipment: +15%.
	Attacker: +0%.
    Overall: +143%.
Allied forces begin the attack...
Axis losses in combat: .
Allied losses in combat: .
Combat damage to Berlin: 0%.
)");
    EXPECT_TRUE(Headlined(map.Berlin, "Allied forces attack Axis forces"));
}

TEST_F(LandCombat, BooksWhatTheDivisionsLose) {
    game.TimeIncrement = 3;
    Division &defender = map.AddDivision(map.Berlin, Nations::GERMANY, 10000, 500, 100);
    Division &attacker = map.AddDivision(map.Berlin, Nations::BRITAIN, 8000, 20, 150);
    game.ResolveLand();
    const AAR &report = game.ReportOf(&map.Berlin);
    const int menLost = 10000 - defender.Strength;
    const int tanksLost = 500 - defender.Armour;
    const int gunsLost = 100 - defender.Guns;
    EXPECT_GT(menLost, 0);
    EXPECT_GT(tanksLost, 0);
    EXPECT_GT(gunsLost, 0);
    EXPECT_EQ(report.InfantryLosses[Teams::AXIS], menLost);
    EXPECT_EQ(game.GroundCasualties[Teams::AXIS], menLost + gunsLost + 3 * tanksLost);
    EXPECT_EQ(game.TankCasualties[Teams::AXIS], tanksLost);
    EXPECT_EQ(report.InvolvedDivision[0].Losses_Men, menLost);
    EXPECT_EQ(report.InvolvedDivision[0].Role, ActionDisplayDivision::ROLE_DEFENDING);
    EXPECT_EQ(report.InvolvedDivision[1].Role, ActionDisplayDivision::ROLE_ATTACKING);
    EXPECT_LT(defender.Morale, 100);
    const float damage = static_cast<float>(menLost + 8000 - attacker.Strength) / 2400;
    EXPECT_NEAR(map.Berlin.Damage, damage * 100 / 51, 0.001);
}

TEST_F(LandCombat, BrokenDivisionsFallBackOrSurrender) {
    game.TimeIncrement = 30;
    struct Case {
        const char *Description;
        int Nation;
        bool WayBlocked;
        int Retreats;
        bool Surrenders;
    };
    for (const Case &c : {Case{"to the free neighbour", Nations::GERMANY, false, 1, false},
                          Case{"nowhere to go", Nations::GERMANY, true, 0, true},
                          Case{"to the last man", Nations::JAPAN, true, 0, false}}) {
        SCOPED_TRACE(c.Description);
        map.uman.dvn.fill(nullptr);
        OpenReports();
        game.PoWCasualties = {};
        map.Berlin.Team = Teams::AXIS;
        Division &broken = map.AddDivision(map.Warsaw, c.Nation, 5000);
        broken.Morale = 0;
        map.AddDivision(map.Warsaw, Nations::POLAND, 6000);
        if (c.WayBlocked)
            map.AddDivision(map.Berlin, Nations::POLAND, 100);
        game.ResolveLand();

        EXPECT_EQ(TimesLogged(map.Warsaw, "Division retreats to Berlin."), c.Retreats);
        EXPECT_EQ(broken.Location, c.Retreats ? &map.Berlin : &map.Warsaw);
        EXPECT_EQ(Headlined(map.Warsaw, "1 Axis unit retreats"), c.Retreats == 1);
        EXPECT_EQ(Logged(map.Warsaw, "Division surrenders after "), c.Surrenders);
        EXPECT_EQ(game.PoWCasualties[Teams::AXIS] > 0, c.Surrenders);
        if (c.Surrenders) {
            EXPECT_EQ(broken.Strength, 0);
            EXPECT_EQ(game.ReportOf(&map.Warsaw).InfantryPOWs[Teams::AXIS], game.PoWCasualties[Teams::AXIS]);
            EXPECT_TRUE(Logged(map.Warsaw, "The battle concludes."));
        }
    }
}

TEST_F(LandCombat, NobodySurrendersToThoseWhomHisSideIsBeating) {
    game.TimeIncrement = 1;
    map.Berlin.Team = Teams::ALLIED; // there is no way back from Warsaw
    struct Case {
        const char *Description;
        int Comrades;
        float Morale; // of the comrades
        int Enemies;
        float Supply;
        bool Surrenders;
    };
    for (const Case &c : {Case{"among steady comrades", 40000, 100, 40000, 1000, false},
                          Case{"all are broken, but far more than the enemy", 40000, 0, 20000, 1000, false},
                          Case{"beaten, though they are more", 40000, 0, 40000, 1000, true},
                          Case{"starving, though far more", 40000, 0, 20000, 0, true},
                          Case{"starving, but the enemy is a handful", 40000, 0, 8000, 0, false}}) {
        SCOPED_TRACE(c.Description);
        map.uman.dvn.fill(nullptr);
        OpenReports();
        std::vector<Division *> broken;
        for (int i = 0; i < 10; ++i) {
            broken.push_back(&map.AddDivision(map.Warsaw, Nations::GERMANY, 1000));
            broken.back()->Morale = 0;
            broken.back()->Supply = c.Supply;
        }
        Division &comrades = map.AddDivision(map.Warsaw, Nations::GERMANY, c.Comrades);
        comrades.Morale = c.Morale;
        comrades.Supply = c.Supply;
        map.AddDivision(map.Warsaw, Nations::POLAND, c.Enemies);
        game.ResolveLand();
        EXPECT_EQ(Logged(map.Warsaw, "surrenders"), c.Surrenders);
        EXPECT_EQ(Logged(map.Warsaw, "taken prisoner, for want of supplies."), c.Surrenders && c.Supply == 0);
        EXPECT_EQ(TimesLogged(map.Warsaw, "Shaken Axis troops have nowhere to retreat, but fight on"),
                  c.Surrenders ? 0 : 1);
        EXPECT_EQ(std::ranges::all_of(broken, &Division::Exists), !c.Surrenders);
    }
}

TEST_F(LandCombat, TellsWhoIsNearBreakingInABattleThatGoesOn) {
    game.TimeIncrement = 0;
    map.AddDivision(map.Warsaw, Nations::GERMANY, 30000).Morale = 20;
    map.AddDivision(map.Warsaw, Nations::GERMANY, 10000).Morale = 60;
    Division &defender = map.AddDivision(map.Warsaw, Nations::POLAND);
    game.ResolveLand();
    EXPECT_TRUE(Headlined(map.Warsaw, "The battle goes on. Morale: Axis low, Allies excellent"));

    LocalisationManager::SELECTED_LANGUAGE = LocalisationManager::LANGUAGE_SPANISH;
    game.ResolveLand();
    EXPECT_TRUE(Headlined(map.Warsaw, "La batalla continúa. Ánimo: Eje bajo, Aliados excelente"));

    LocalisationManager::SELECTED_LANGUAGE = LocalisationManager::LANGUAGE_ENGLISH;
    OpenReports();
    game.TimeIncrement = 1;
    defender.Strength = 100; // his last day
    game.ResolveLand();
    EXPECT_TRUE(Headlined(map.Warsaw, "Axis capture Warsaw"));
    EXPECT_TRUE(std::ranges::none_of(game.ReportOf(&map.Warsaw).HistoryString, [](const std::string &line) {
        return line.starts_with("The battle goes on");
    }));
}

// Else an army would be gone from a siege, and nobody knew why.
TEST_F(LandCombat, TellsWhoHasLeft) {
    map.AddDivision(map.Warsaw, Nations::POLAND);
    Division &besiegers = map.AddDivision(map.Warsaw, Nations::GERMANY, 12000);
    ASSERT_EQ(game.AddOrder(&besiegers, &map.Berlin, Order::ORDER_MOVE_GROUND), "");
    game.ResolveSea();
    game.ResolveLand();
    EXPECT_TRUE(Headlined(map.Warsaw, "12,000 Axis troops leave"));
    EXPECT_EQ(game.ReportOf(&map.Berlin).HistoryString.size(), 1U); // nobody has left it
}

// Also where a turn has but one day of fighting.
TEST_F(LandCombat, SurroundedTroopsSurrenderWithinATurnOrTwo) {
    game.TimeIncrement = 1;
    std::vector<Division *> pocket;
    for (int i = 0; i < 20; ++i) {
        pocket.push_back(&map.AddDivision(map.Warsaw, Nations::POLAND, 5000));
        pocket.back()->Supply = 0;
        pocket.back()->Morale = 0;
    }
    map.AddDivision(map.Warsaw, Nations::GERMANY, 50000);
    map.Danzig.Team = Teams::AXIS;
    game.ResolveLand();
    const auto fights = [](const Division *division) { return division->Strength > 0; };
    EXPECT_LT(std::ranges::count_if(pocket, fights), 10); // one in five holds out a day
    EXPECT_GT(game.PoWCasualties[Teams::ALLIED], 50000);
    EXPECT_TRUE(Logged(map.Warsaw, "Division surrenders after 1 day; "));
    game.ResolveLand();
    EXPECT_LT(std::ranges::count_if(pocket, fights), 4);
}

TEST_F(LandCombat, DivisionsHoldWhileTheirMoraleIsAboveAQuarter) {
    game.TimeIncrement = 3;
    std::vector<Division *> army;
    for (int i = 0; i < 30; ++i) {
        army.push_back(&map.AddDivision(map.Warsaw, Nations::GERMANY));
        army.back()->Morale = 40;
    }
    map.AddDivision(map.Warsaw, Nations::POLAND);
    game.ResolveLand();
    float learned = 0;
    for (const Division *division : army) {
        ASSERT_GT(division->Morale, 25);
        EXPECT_EQ(division->Location, &map.Warsaw);
        learned += division->Experience - 50;
    }
    EXPECT_NEAR(learned, 30 * 3 * 0.3, 15); // on three days in ten
}

TEST_F(LandCombat, DigsInWhereItStaysOnOwnGround) {
    map.victory.TimeIncrement = 10;
    game.TimeIncrement = 2;
    Division &guards = map.AddDivision(map.Berlin, Nations::GERMANY);
    Division &ordered = map.AddDivision(map.Berlin, Nations::GERMANY);
    Division &atSea = map.AddDivision(map.NorthSea, Nations::BRITAIN);
    Division &abroad = map.AddDivision(map.Danzig, Nations::GERMANY, 10);
    map.AddDivision(map.Danzig, Nations::POLAND);
    for (Division *division : {&ordered, &atSea, &abroad})
        division->Entrenchment = 30;
    game.AddOrder(&ordered, &map.Hamburg, Order::ORDER_MOVE_GROUND);
    game.ResolveLand();
    EXPECT_GE(guards.Entrenchment, 3); // ten times 0.3 to 1
    EXPECT_LE(guards.Entrenchment, 10);
    for (const Division *division : {&ordered, &atSea, &abroad})
        EXPECT_EQ(division->Entrenchment, 0);
}

TEST_F(LandCombat, ChineseFactionsOnlySkirmish) {
    map.AddDivision(map.Danzig, Nations::REPUBLIC_OF_CHINA);
    map.AddDivision(map.Danzig, Nations::COMMUNIST_CHINA);
    game.ResolveLand();
    EXPECT_TRUE(Headlined(map.Danzig, "Nationalist and Communist troops skirmish over territory"));
    EXPECT_FALSE(Logged(map.Danzig, "Ground combat"));
}
