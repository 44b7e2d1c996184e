/*
 * Checks the forces that stand on the map when a campaign begins. Raise measures each place's
 * distance from the front, enters the prepared units in the unit manager's tables, adjusts them to
 * the campaign and adds garrisons or sandbox forces. The campaign's name and the sandbox levels
 * are static and have to be set before Raise runs. Garrisons are random, so they are checked by
 * the span of many draws.
 */
#include "Model/StartForces.h"
#include "GameLogic/SmallMap.h"
#include "Model/Garrison.h"
#include "Model/WorldMap.h"
#include "platform/Log.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace quorvan {
namespace {

// The tables have fixed slots in which null marks a free one, so the units are the size less the
// nulls.
int Count(const auto &table) {
    return static_cast<int>(table.size() - std::count(table.begin(), table.end(), nullptr));
}

// Every campaign of the game with its first units.
TEST(StartForces, EveryCampaignBegins) {
    for (const std::string &key : WorldMap::Campaigns()) {
        SmallMap map;
        // Keeps the messages of loading out of the test output. Logging is switched on again
        // before the first ASSERT, since a failed ASSERT leaves the test at once and would keep it
        // off for the tests that follow.
        Log::Enabled = false;
        SandboxManager::SandboxEnabled = key.find("Sandbox") != std::string::npos || key == "World";
        const bool begun = map.game.SetCampaign(key);
        map.uman.OnStart();
        Log::Enabled = true;
        ASSERT_TRUE(begun) << key;
        EXPECT_GT(Count(map.uman.dvn), 10) << key;
        EXPECT_GT(Count(map.uman.sqn), 5) << key;
        for (int i = 0; i < UnitManager::MAX_DVNS; ++i)
            if (const Division *d = map.uman.dvn[i]) {
                ASSERT_TRUE(d->Location) << key << ": " << d->Name;
                EXPECT_EQ(d->Index, i);
                EXPECT_TRUE(d->Experience >= 0 && d->Experience <= 100) << key << ": " << d->Name;
            }
    }
}

TEST(StartForces, MeasuresTheDistanceFromTheFront) {
    SmallMap map;
    Location &munich = map.Add("Munich", Nations::GERMANY, 0, -500, {});
    Location &zurich = map.Add("Zurich", Nations::GERMANY, -200, -600, {});
    map.Add("Island", Nations::GERMANY, -2000, -600, {});
    munich.LandRoute = {&map.Berlin, &zurich};
    map.Prepare();
    StartForces(map.uman).Raise();
    // After Raise, LandNetworkID holds the distance: 0 next to an enemy, one more for each step
    // inland and 5 where no land way leads to the front. Munich is next to Berlin and gets 1,
    // Zurich lies behind Munich and gets 2. Coasts get 1 whatever their neighbours.
    const auto front = [&](std::string_view name) { return map.lman.GetLocation(name)->LandNetworkID; };
    EXPECT_EQ(front("Berlin"), 0);
    EXPECT_EQ(front("Hamburg"), 1) << "every coast";
    EXPECT_EQ(front("Danzig"), 1) << "even at the front";
    EXPECT_EQ(front("Munich"), 1);
    EXPECT_EQ(front("Zurich"), 2);
    EXPECT_EQ(front("Island"), 5);
}

TEST(StartForces, RaisesSandboxForcesByLevelAndPlace) {
    for (uint32_t seed = 1; seed <= 20; ++seed) {
        SmallMap map;
        // A fixed seed for each round makes a failure repeatable, yet twenty different seeds still
        // vary the draw.
        Random::Seed(seed);
        SandboxManager::SandboxEnabled = true;
        SandboxManager::AxisArmy = 3;
        SandboxManager::AxisAir = 0;
        SandboxManager::AlliedArmy = 0;
        map.Berlin.Size = 70;
        StartForces(map.uman).Raise();
        const auto inBerlin = std::count_if(map.uman.dvn.begin(), map.uman.dvn.end(), [&](const Division *d) {
            return d && d->Location == &map.Berlin;
        });
        EXPECT_TRUE(inBerlin == 5 || inBerlin == 6) << inBerlin;
        for (const Division *d : map.uman.dvn)
            EXPECT_TRUE(!d || d->Team == Teams::AXIS);
        // The Axis air level is 0, but squadrons on a carrier are exempt from it.
        for (const Squadron *s : map.uman.sqn)
            EXPECT_TRUE(!s || s->Carrier || s->Team == Teams::ALLIED);
    }
}

TEST(StartForces, RegistersTheStartUnitsAndAdjustsThemToTheCampaign) {
    SmallMap map;
    GameLogic::Campaign = "CaseYellow";
    Location &paris = map.Add("Paris", Nations::FRANCE, -900, -500, {});
    map.Prepare();
    const auto start = [&](Location &l, int nation) {
        Division *d = UnitStore::Make<Division>("Start", &l, nation, &DivisionDictionary::DvnType[0], 9000, 0,
                                                0, 50, 40.0f, false);
        // Start units wait in this list. Raise gives them table slots in the order of the list, so
        // the second one gets index 1.
        map.uman.StartDivision.push_back(d);
        return d;
    };
    const Division *elsewhere = start(map.London, Nations::FRANCE);
    const Division *inParis = start(paris, Nations::FRANCE);
    const Division *german = start(paris, Nations::GERMANY);
    StartForces(map.uman).Raise();
    EXPECT_EQ(inParis->Index, 1);
    EXPECT_LE(elsewhere->Entrenchment, 9);
    EXPECT_EQ(elsewhere->Morale, 70);
    EXPECT_EQ(inParis->Entrenchment, 100);
    EXPECT_EQ(inParis->Morale, 100);
    EXPECT_EQ(german->Entrenchment, 0) << "the later row counts";
    EXPECT_EQ(Count(map.uman.dvn), 3) << "no garrisons of divisions in this campaign";
}

TEST(StartForces, KnowsTheBeachesOfNormandy) {
    SmallMap map;
    GameLogic::Campaign = "Overlord";
    Location &caen = map.Add("Caen", Nations::GERMANY, -1300, -400, {4});
    map.Prepare();
    StartForces(map.uman).Raise();
    EXPECT_EQ(caen.IntelLevel[Teams::ALLIED], 80);
}

// Describes a place by its nation, holder, distance from the front and size, together with the
// exact span each kind of force must show. A Nationality of -1 is itself an expected result.
struct GarrisonCase {
    const char *Campaign;
    int Land;
    int Team;
    int Front;
    int Size;
    // Lowest and highest numbers, and whose they are.
    std::array<int, 2> Divisions, Squadrons, TaskForces;
    int Nationality;
};

TEST(Garrison, FollowsTheCampaignAndThePlace) {
    constexpr int AXIS = Teams::AXIS, ALLIED = Teams::ALLIED;
    // A drawn count can be negative: the Europe1941 row for the USSR expects divisions from -1 to
    // 0.
    const GarrisonCase cases[] = {
        {"Poland", Nations::GERMANY, AXIS, 3, 10, {0, 0}, {3, 3}, {0, 0}, Nations::GERMANY},
        {"WesternFront", Nations::FRANCE, AXIS, 0, 10, {10, 10}, {0, 1}, {0, 0}, -1},
        {"Syria", Nations::BRITAIN, ALLIED, 0, 90, {0, 0}, {0, 0}, {0, 0}, Nations::BRITAIN},
        {"CaseYellow", Nations::FRANCE, ALLIED, 2, 41, {0, 0}, {3, 4}, {0, 0}, Nations::FRANCE},
        {"CaseYellow", Nations::GERMANY, AXIS, 2, 90, {0, 0}, {0, 1}, {0, 0}, Nations::GERMANY},
        {"Barbarossa", Nations::POLAND, AXIS, 0, 10, {0, 1}, {0, 0}, {0, 0}, Nations::GERMANY},
        {"Europe1939", Nations::FRANCE, ALLIED, 0, 50, {0, 0}, {1, 3}, {2, 2}, Nations::FRANCE},
        {"Europe1939", Nations::USSR, ALLIED, 0, 50, {1, 2}, {0, 0}, {2, 2}, Nations::USSR},
        {"Europe1939", Nations::GERMANY, AXIS, 5, 0, {1, 2}, {4, 6}, {3, 3}, Nations::GERMANY},
        {"Europe1941", Nations::USSR, ALLIED, 3, 50, {-1, 0}, {0, 1}, {0, 0}, Nations::USSR},
        {"Europe1941", Nations::FRANCE, AXIS, 3, 50, {0, 3}, {1, 4}, {1, 1}, Nations::GERMANY},
        {"Europe1942", Nations::ITALY, AXIS, 0, 50, {2, 4}, {2, 4}, {0, 0}, Nations::ITALY},
        {"Europe1943", Nations::BRITAIN, ALLIED, 5, 0, {1, 2}, {1, 3}, {0, 2}, Nations::BRITAIN},
        {"Europe1944", Nations::USSR, ALLIED, 5, 0, {0, 1}, {1, 1}, {0, 0}, Nations::USSR},
        {"Europe1944", Nations::GERMANY, AXIS, 0, 0, {1, 3}, {4, 6}, {0, 1}, Nations::GERMANY},
    };
    SmallMap map;
    Location &l = map.Berlin;
    for (const GarrisonCase &one : cases) {
        l.Nationality = one.Land;
        l.Team = one.Team;
        l.Size = one.Size;
        // The spans start inside out, so the first value replaces both ends: a 3 turns {99, -99}
        // into {3, 3}.
        std::array<int, 2> divisions{99, -99}, squadrons{99, -99}, taskForces{99, -99};
        const auto widen = [](std::array<int, 2> &span, int value) {
            span = {std::min(span[0], value), std::max(span[1], value)};
        };
        // The spans are compared exactly, so both ends have to turn up. An end with a chance of 1
        // in 100 is missed in 1000 draws about 4 times in 100000.
        for (int draw = 0; draw < 1000; ++draw) {
            const Garrison garrison = Garrison::Draw(one.Campaign, l, one.Front);
            widen(divisions, garrison.Divisions);
            widen(squadrons, garrison.Squadrons);
            widen(taskForces, garrison.TaskForces);
            EXPECT_EQ(garrison.Nationality, one.Nationality) << one.Campaign;
        }
        EXPECT_EQ(divisions, one.Divisions) << one.Campaign << " " << one.Land;
        EXPECT_EQ(squadrons, one.Squadrons) << one.Campaign << " " << one.Land;
        EXPECT_EQ(taskForces, one.TaskForces) << one.Campaign << " " << one.Land;
    }
}

} // namespace
} // namespace quorvan
