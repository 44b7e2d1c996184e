#include "GameLogic/SmallMap.h"

#include "Model/DivisionType.h"

#include <gtest/gtest.h>

using namespace quorvan;

namespace {

// The step that follows the fighting, on a map where nothing else happens by chance.
class UpkeepTest : public testing::Test {
protected:
    SmallMap map;
    GameLogic &game = map.game;

    void SetUp() override {
        map.victory.RandomizedReinforcements = false;
        map.victory.HistoricalWarDeclarations = map.victory.NationalDefenceForces = false;
        game.TimeIncrement = 2;
        game.DisplayTimeIncrement = 30;
        game.IndustryScore = {1200, 1200};
    }

    void Run() {
        game.LocationAAR.clear();
        game.LocationReinforcementAAR.clear();
        for (const Location *location : map.lman.location) {
            game.LocationAAR.emplace_back(location);
            game.LocationReinforcementAAR.emplace_back(location);
        }
        game.AddReinforcements();
    }
    void Expect(int month, ReinforcementGroup group) {
        group.ArrivalDate = month;
        map.uman.Reinforcements.push_back(std::move(group));
    }
    Division *NewDivision(Location &l, int nation) {
        return UnitStore::Make<Division>("Relief", &l, nation, &DivisionDictionary::DvnType[7], 9000, 0, 0,
                                         50, 0.0f, false);
    }
    Squadron *NewSquadron(Location &l, int nation) {
        return UnitStore::Make<Squadron>("Relief", &l, nation, &AircraftDictionary::AcType[90], 12, 50.0f,
                                         false);
    }
    std::string Log(const Location &l) { return game.ReportOf(&l).GetLog(); }
};

} // namespace

TEST_F(UpkeepTest, RefitsOnlyOnOwnGroundAndWithPoints) {
    Division &atHome = map.AddDivision(map.Berlin, Nations::GERMANY, 5000);
    Division &abroad = map.AddDivision(map.Warsaw, Nations::GERMANY, 5000);
    Division &neutral = map.AddDivision(map.Berlin, Nations::ITALY, 5000);
    Division &poor = map.AddDivision(map.London, Nations::BRITAIN, 5000);
    Squadron &planes = map.AddSquadron(map.London, Nations::BRITAIN, "Hurricane Mk. I", 5);
    Squadron &fighters = map.AddSquadron(map.Berlin, Nations::GERMANY, "Bf 109E-3", 15);
    atHome.Morale = 50;
    atHome.Experience = 24.5f;
    neutral.Experience = 10;
    neutral.Morale = 50;
    game.IndustryScore[Teams::ALLIED] = 1200;
    game.SavedIndustryPoints[Teams::ALLIED] = -100000;
    map.Berlin.Damage = 1.5f;
    map.Berlin.Size = 200;

    Run();
    EXPECT_GT(atHome.Strength, 5000);
    EXPECT_EQ(game.ReinforcementReportOf(&map.Berlin).InfantryLosses[Teams::AXIS], atHome.Strength - 5000);
    // A fifth of what is above 300 men; Germans do it with two thirds of that.
    const int cost = (atHome.Strength - 5000 + 100 * atHome.Armour + 30 * atHome.Guns - 300) / 5;
    EXPECT_GT(cost, 100);
    EXPECT_EQ(fighters.Strength, 25);
    EXPECT_NEAR(game.SavedIndustryPoints[Teams::AXIS],
                2 * game.IndustryScore[Teams::AXIS] - cost / 1.5 - 10 * 40, 1);
    EXPECT_EQ(abroad.Strength, 5000);
    EXPECT_EQ(neutral.Strength, 5000);
    EXPECT_EQ(poor.Strength, 5000);
    EXPECT_GT(planes.Strength, 5); // squadrons get something for nothing
    EXPECT_GT(atHome.Morale, 52);
    EXPECT_EQ(atHome.Experience, 25.5f);
    EXPECT_EQ(neutral.Experience, 10);
    EXPECT_EQ(neutral.Morale, 52); // a point a day
    EXPECT_EQ(map.Berlin.Damage, 0.5f);
}

TEST_F(UpkeepTest, RepairsShipsInPort) {
    TaskForce &fleet = map.AddTaskForce(map.London, Nations::BRITAIN, "Tribal-Class", 2);
    fleet.Ships[0]->Damage = 625;
    fleet.Ships[1]->Damage = 10;
    TaskForce &raiders = map.AddTaskForce(map.London, Nations::GERMANY, "Z1-Class");
    raiders.Ships[0]->Damage = 100;
    game.DisplayTimeIncrement = 7;
    Run();
    EXPECT_EQ(fleet.Ships[0]->Damage, 625); // London is no port yet
    map.London.SupplyType = Location::SUPPLY_PORT;
    Run();
    EXPECT_EQ(fleet.Ships[0]->Damage, 550); // size 50 x 2 x 25 x 0.03
    EXPECT_EQ(fleet.Ships[1]->Damage, 0);
    EXPECT_EQ(raiders.Ships[0]->Damage, 100); // nobody repairs the enemy's
    EXPECT_NE(Log(map.London).find("undergoing repairs (estimated time remaining: 2 months)."),
              std::string::npos); // eight turns of a week
    EXPECT_NE(Log(map.London).find("Repairs on " + fleet.Ships[1]->FullName() + " complete."),
              std::string::npos);
}

TEST_F(UpkeepTest, FillsHangarsUpToTheirSize) {
    map.London.Size = 100;
    TaskForce &fleet = map.AddTaskForce(map.London, Nations::BRITAIN, "Illustrious-Class");
    const int wing = fleet.Ships[0]->Type->SquadronCapacity;
    map.uman.sqn[0] = nullptr;
    game.IndustryScore = {1000000, 1000000};
    const auto aboard = [&] {
        return std::count_if(map.uman.sqn.begin(), map.uman.sqn.end(),
                             [&](const Squadron *s) { return s && s->Carrier == fleet.Ships[0]; });
    };
    ASSERT_EQ(aboard(), wing - 1);
    Run();
    EXPECT_EQ(aboard(), wing);
    EXPECT_NE(Log(map.London).find(" aboard " + fleet.Ships[0]->Name + "(Task Force)."), std::string::npos);
    Run();
    EXPECT_EQ(aboard(), wing);
}

TEST_F(UpkeepTest, GivesSquadronsNewerAircraft) {
    GameLogic::DateStatic = Utilities::DateInt(6, 1942);
    map.London.Size = 100;
    game.TimeIncrement = 366;
    Squadron &willing = map.AddSquadron(map.London, Nations::BRITAIN, "Hurricane Mk. I");
    Squadron &bound = map.AddSquadron(map.London, Nations::BRITAIN, "Hurricane Mk. I");
    bound.Upgradeable = false;
    const AircraftType *old = bound.Type;
    for (int turn = 0; turn < 100 && willing.Type == old; ++turn)
        Run();
    EXPECT_NE(willing.Type, old);
    EXPECT_EQ(willing.Type->Class, AircraftType::FIGHTER);
    EXPECT_EQ(willing.Type->Nationality, Nations::BRITAIN);
    EXPECT_GT(willing.Type->IntroDate, old->IntroDate);
    EXPECT_EQ(bound.Type, old);
    EXPECT_NE(game.UpgradeString[Teams::ALLIED].find("Squadron (London) upgrades from Hurricane Mk. I to "),
              std::string::npos);
}

TEST_F(UpkeepTest, OfTwoPlayersNoneLearnsWhatComesToTheOther) {
    Random::Seed(1);
    GameLogic::DateStatic = Utilities::DateInt(6, 1942);
    map.London.Size = 100;
    game.TimeIncrement = 366;
    Division *relief = NewDivision(map.London, Nations::GERMANY); // it will never get there
    relief->ArrivalMessage = "Fresh troops come from the east.";
    Expect(GameLogic::DateStatic, {0, {relief}, {}, {}, false});
    game.date = Date(1942, 6, 1);
    for (const int players : {1, 2}) {
        GameLogic::PlayerCount = players;
        map.ui.NewsQueue.clear();
        map.AddSquadron(map.London, Nations::BRITAIN, "Hurricane Mk. I");
        game.UpgradeString = {};
        std::string log;
        for (int turn = 0; turn < 100 && game.UpgradeString[Teams::ALLIED].empty(); ++turn) {
            Run();
            log = Log(map.London); // of the battle there, which both may read
        }
        EXPECT_EQ(log.find("upgrades from") != std::string::npos, players == 1) << log;
        ASSERT_FALSE(map.ui.NewsQueue.empty());
        EXPECT_EQ(map.ui.NewsQueue[0].Team, players == 1 ? NewsEvent::FOR_BOTH : Teams::AXIS);
    }
}

TEST_F(UpkeepTest, NewAircraftComeByAndBy) {
    GameLogic::DateStatic = Utilities::DateInt(6, 1942);
    map.London.Size = 100;
    std::vector<Squadron *> squadrons;
    for (int i = 0; i < 300; ++i)
        squadrons.push_back(&map.AddSquadron(map.London, Nations::BRITAIN, "Hurricane Mk. I"));
    const AircraftType *old = squadrons[0]->Type;
    Run();
    const auto upgraded =
        std::ranges::count_if(squadrons, [old](const Squadron *s) { return s->Type != old; });
    EXPECT_NEAR(upgraded, 300 * 0.048 * 0.8, 9); // less the rare types that were not to be had

    std::vector<TaskForce *> carriers;
    for (int i = 0; i < 40; ++i)
        carriers.push_back(&map.AddTaskForce(map.London, Nations::BRITAIN, "Illustrious-Class"));
    map.uman.sqn.fill(nullptr);
    Run();
    const auto aboard = std::ranges::count_if(map.uman.sqn, [](const Squadron *s) { return s; });
    const int places = 40 * carriers[0]->Ships[0]->Type->SquadronCapacity;
    EXPECT_GT(aboard, 0);
    EXPECT_LT(aboard, places * 0.15); // six in a hundred free places
}

TEST_F(UpkeepTest, DeliversGroupsOfTheMonth) {
    game.date = Date(1939, 10, 5);
    Division *late = NewDivision(map.London, Nations::BRITAIN);
    Division *shutOut = NewDivision(map.Hamburg, Nations::BRITAIN);
    Division *landing = NewDivision(map.Hamburg, Nations::BRITAIN);
    Squadron *atHome = NewSquadron(map.London, Nations::BRITAIN);
    Squadron *rebased = NewSquadron(map.Berlin, Nations::BRITAIN);
    shutOut->ArrivalMessage = "They came too late.";
    atHome->ArrivalMessage = " ";
    TaskForce *fleet =
        UnitStore::Make<TaskForce>("Relief", &map.Hamburg, Nations::BRITAIN,
                                   WarshipType::GetShipTypeByName("Tribal-Class"), 2, nullptr, 0, nullptr, 0);
    Expect(477, {0, {late}, {}, {}, true}); // September began before this turn
    Expect(478, {0, {shutOut}, {atHome, rebased}, {fleet}, false});
    Expect(478, {0, {landing}, {}, {}, true});

    Run();
    EXPECT_EQ(late->Index, -1);
    EXPECT_EQ(shutOut->Index, -1);
    EXPECT_GE(landing->Index, 0);
    EXPECT_GE(atHome->Index, 0);
    EXPECT_EQ(rebased->Location, &map.Danzig); // the first friendly neighbour
    EXPECT_TRUE(game.IsInPlay(fleet));
    ASSERT_EQ(map.ui.NewsQueue.size(), 1u);
    EXPECT_EQ(map.ui.NewsQueue[0].Message, "They came too late.");
    EXPECT_EQ(game.ReinforcementReportOf(&map.London).InvolvedSquadron.size(), 1u);
    EXPECT_EQ(game.ReinforcementReportOf(&map.Danzig).InvolvedSquadron.size(), 1u);
    EXPECT_EQ(game.ReinforcementReportOf(&map.Hamburg).TotalShipLosses[Teams::ALLIED], 2);
}

TEST_F(UpkeepTest, CountsSquadronsThatComeWithTheirCarrierOnce) {
    game.date = Date(1939, 10, 5);
    TaskForce *fleet = UnitStore::Make<TaskForce>("Relief", &map.London, Nations::BRITAIN,
                                                  WarshipType::GetShipTypeByName("Illustrious-Class"), 1,
                                                  nullptr, 0, nullptr, 0);
    Squadron *aboard = NewSquadron(map.London, Nations::BRITAIN);
    aboard->Carrier = fleet->Ships.front();
    Expect(478, {0, {}, {aboard}, {fleet}, false});
    Run();
    ASSERT_TRUE(game.IsInPlay(fleet));
    int aircraft = 0;
    for (const Squadron *squadron : map.uman.sqn)
        aircraft += squadron ? squadron->Strength : 0;
    EXPECT_GE(aircraft, aboard->Strength);
    EXPECT_EQ(game.ReinforcementReportOf(&map.London).TotalAircraftLosses[Teams::ALLIED], aircraft);
}

TEST_F(UpkeepTest, BuysRandomUnits) {
    map.victory.RandomizedReinforcements = true;
    map.victory.Naval = false;
    game.IndustryScore = {0, 0};
    for (Location *location : map.lman.location)
        location->Size = 100;
    for (const auto &[points, arrivals] : {std::pair{1499, false}, {100000, true}}) {
        map.uman.dvn.fill(nullptr);
        game.SavedIndustryPoints = {points, points};
        for (int turn = 0; turn < 20; ++turn)
            Run();
        EXPECT_EQ(map.uman.dvn[0] != nullptr, arrivals);
        float price = 0;
        for (const Division *division : map.uman.dvn)
            if (division) {
                EXPECT_EQ(division->Team, division->Location->Team);
                price += 3000 / Nations::ReinforcementRate(division->Nationality);
            }
        for (const Squadron *squadron : map.uman.sqn)
            price += squadron ? 1800 : 0;
        EXPECT_NEAR(2 * points - game.SavedIndustryPoints[0] - game.SavedIndustryPoints[1], price, 50);
    }
}

TEST_F(UpkeepTest, BigPortsBuildMoreShips) {
    map.victory.RandomizedReinforcements = true;
    game.SavedIndustryPoints = {-1000000, -1000000}; // for nothing else
    for (Location *location : map.lman.location)
        location->Size = 0;
    map.London.Size = 100;
    map.Hamburg.Size = 50;
    for (int turn = 0; turn < 400; ++turn)
        Run();
    const auto fleetsAt = [this](const Location &port) {
        return std::ranges::count_if(
            map.uman.tf, [&](const TaskForce *fleet) { return fleet && fleet->Location == &port; });
    };
    // The square of its size times an industry of 1200, a hundredth and 0.06 of it, in 60,000.
    EXPECT_NEAR(fleetsAt(map.London), 400 * 0.12, 20);
    EXPECT_NEAR(fleetsAt(map.Hamburg), 400 * 0.03, 10);
}

TEST_F(UpkeepTest, PartisansRiseMoreOftenAsTheWarGoesOn) {
    std::vector<Location *> valleys;
    for (int i = 0; i < 100; ++i)
        valleys.push_back(&map.Add("Valley " + std::to_string(i), Nations::CROATIA, 200, -800, {}));
    map.Prepare();
    struct Case {
        int Date, SandboxLevel, Percent;
    };
    for (const Case &c : {Case{Utilities::DateInt(6, 1943), 0, 10},
                          {Utilities::DateInt(7, 1943), 0, 20},
                          {Utilities::DateInt(10, 1944), 0, 30},
                          {Utilities::DateInt(10, 1944), 2, 5},
                          {Utilities::DateInt(10, 1944), 3, 12},
                          {Utilities::DateInt(10, 1944), 4, 40}}) {
        SCOPED_TRACE(c.Percent);
        GameLogic::DateStatic = c.Date;
        SandboxManager::SandboxEnabled = c.SandboxLevel > 0;
        SandboxManager::PartisanLevel = c.SandboxLevel;
        std::ptrdiff_t risings = 0;
        for (int turn = 0; turn < 10; ++turn) {
            map.uman.dvn.fill(nullptr);
            for (Location *valley : valleys)
                valley->Team = Teams::AXIS; // whoever has freed it
            Run();
            risings += std::ranges::count_if(map.uman.dvn, [](const Division *d) { return d; });
        }
        EXPECT_NEAR(risings, 10 * c.Percent, 40);
    }
}

TEST_F(UpkeepTest, PartisansRiseWhereTheRulesLetThem) {
    Location &zagreb = map.Add("Zagreb", Nations::CROATIA, 200, -800, {});
    Location &lyon = map.Add("Lyon", Nations::FRANCE, -600, -900, {});
    lyon.Team = Teams::AXIS;
    map.Prepare();
    const auto risings = [&](const Location &l) {
        map.uman.dvn.fill(nullptr);
        for (int turn = 0; turn < 60; ++turn)
            Run();
        std::vector<const Division *> all;
        for (const Division *division : map.uman.dvn)
            if (division && division->Location == &l)
                all.push_back(division);
        return all;
    };

    GameLogic::DateStatic = Utilities::DateInt(1, 1942);
    EXPECT_TRUE(risings(zagreb).empty());
    GameLogic::DateStatic = Utilities::DateInt(2, 1942);
    const auto yugoslavs = risings(zagreb);
    ASSERT_FALSE(yugoslavs.empty());
    EXPECT_EQ(yugoslavs[0]->Nationality, Nations::YUGOSLAVIA_NRA);
    zagreb.Team = Teams::AXIS; // they may have freed it
    EXPECT_TRUE(risings(lyon).empty());

    SandboxManager::SandboxEnabled = true;
    SandboxManager::PartisanLevel = 1;
    zagreb.Team = lyon.Team = Teams::AXIS;
    EXPECT_TRUE(risings(lyon).empty());
    SandboxManager::PartisanLevel = 4;
    lyon.Team = Teams::AXIS;
    const auto french = risings(lyon);
    ASSERT_FALSE(french.empty());
    EXPECT_EQ(french[0]->Nationality, Nations::FREE_FRANCE);
    EXPECT_TRUE(french[0]->Name.ends_with(" Brigade F.F.I.")) << french[0]->Name;
}
