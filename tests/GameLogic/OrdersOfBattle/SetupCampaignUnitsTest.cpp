/*
 * Checks how UnitManager::SetupCampaignUnits turns a campaign's order-of-battle tables into
 * divisions, squadrons, task forces and reinforcement groups. The fixture builds its map from the
 * place names in those same tables, so units find a location without the game's map data. Choose
 * sets the campaign and date and must run before the setup call, which receives neither as an
 * argument. Results are read from the registry, the static ship list and the log. The last test
 * runs each campaign through a full CampaignGame and compares the unit counts with the tables.
 */
#include "GameLogic/CampaignGame.h"
#include "Model/AircraftType.h"
#include "Model/Division.h"
#include "Model/DivisionType.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Ship.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/TaskForceType.h"
#include "Model/UnitManager.h"
#include "Model/Utilities.h"
#include "OrdersOfBattle/CampaignOrderOfBattle.h"
#include "TurnEngine/GameLogic.h"
#include "platform/Log.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <deque>
#include <string>
#include <string_view>
#include <vector>

namespace quorvan {
namespace {

using namespace OrdersOfBattle;

// A registry over a map that has every place the campaign names, except those left out.
class SetupCampaignUnits : public testing::Test {
protected:
    // The log outlives a test. Clearing it here lets a test count messages, or look at the last
    // one, without seeing those of an earlier test.
    void SetUp() override {
        registry.lman = &map;
        Log::Clear();
    }
    // Campaign, date and ship list are static, so without this they would carry over into the next
    // test.
    void TearDown() override {
        registry.InitialiseUnits();
        GameLogic::ResetStatics();
    }

    // Can be called again within a test to switch campaigns. The map is rebuilt each time, and a
    // campaign that has no order of battle leaves it empty.
    void Choose(std::string_view campaign, int month, int year, std::string_view without = "") {
        GameLogic::Campaign = campaign;
        GameLogic::DateStatic = Utilities::DateInt(month, year);
        registry.InitialiseUnits();
        // Goes before places.clear(), because this list holds pointers into places.
        map.location.clear();
        places.clear();
        const CampaignOrderOfBattle *forces = CampaignOrderOfBattle::Find(campaign);
        if (forces == nullptr)
            return;
        Found(*forces, without);
        for (const GroupEntry &g : forces->Reinforcements)
            Found(g, without);
    }

    // A template because a campaign and a reinforcement group are different types that both carry
    // Divisions, Squadrons and TaskForces.
    template <class Lists>
    void Found(const Lists &lists, std::string_view without) {
        // Several entries may name the same place. The lookup skips a name already on the map, so
        // those units share one Location.
        const auto add = [&](const auto &entries) {
            for (const auto &e : entries)
                if (e.Location != without && map.GetLocation(e.Location) == nullptr) {
                    places.emplace_back().Name = e.Location;
                    map.location.push_back(&places.back());
                }
        };
        add(lists.Divisions);
        add(lists.Squadrons);
        add(lists.TaskForces);
    }

    // Returns the first unit with exactly this name, and throws if there is none, which fails the
    // test before the end iterator is dereferenced. Names can repeat, so a later namesake has to
    // be reached by index.
    template <class Unit>
    static const Unit &Named(const std::vector<Unit *> &units, std::string_view name) {
        const auto found = std::ranges::find(units, name, &Unit::Name);
        if (found == units.end())
            throw std::runtime_error("no " + std::string(name));
        return **found;
    }

    UnitManager registry;
    LocationManager map;
    // Owns the locations the map points to. A deque keeps its elements in place when it grows at
    // the end; a vector could move them and leave the map's pointers dangling.
    std::deque<Location> places;
};

// Both ends count as inside. Used for values that may vary within a spread, where an exact
// comparison would not hold.
void ExpectBetween(float low, float value, float high) {
    EXPECT_GE(value, low);
    EXPECT_LE(value, high);
}

TEST_F(SetupCampaignUnits, BuildsTheFirstCampaign) {
    Choose("Husky", 7, 1943);
    registry.SetupCampaignUnits(false);

    // ASSERT rather than EXPECT, as the indexing below would run past the end of a shorter list.
    ASSERT_EQ(registry.StartDivision.size(), 25u);
    const Division &first = *registry.StartDivision[0];
    EXPECT_EQ(first.Name, "1st Infantry Division");
    EXPECT_EQ(first.Location, map.GetLocation("Tunis"));
    EXPECT_EQ(first.Nationality, Nations::US);
    EXPECT_EQ(first.Type->Index, 66);
    EXPECT_EQ(first.Strength, 12500);
    EXPECT_EQ(first.Armour, 20);
    EXPECT_EQ(first.Guns, 98);
    ExpectBetween(first.Type->StartExperience - 1, first.Experience, first.Type->StartExperience + 1);
    ExpectBetween(25, first.Entrenchment, 35);
    // Shares its name with the American division at index 0, so Named would return that one
    // instead.
    EXPECT_EQ(registry.StartDivision[8]->Name, "1st Infantry Division");
    EXPECT_EQ(registry.StartDivision[8]->Nationality, Nations::CANADA);
    const Division &airborne = Named(registry.StartDivision, "1st Airborne Division");
    ExpectBetween(44, airborne.Experience, 46);
    ExpectBetween(10, airborne.Entrenchment, 35);
    EXPECT_EQ(Named(registry.StartDivision, "213th Coastal Division").Team, Nations::GetTeam(Nations::ITALY));

    ASSERT_EQ(registry.StartSquadron.size(), 19u);
    const Squadron &redTails = Named(registry.StartSquadron, "99th FS 'Red Tails'");
    EXPECT_EQ(redTails.Type->DictionaryIndex, 67);
    EXPECT_EQ(redTails.Strength, 22);
    ExpectBetween(20, redTails.Experience, 29);

    ASSERT_EQ(registry.StartTaskForce.size(), 1u);
    const TaskForce &fleet = *registry.StartTaskForce[0];
    EXPECT_EQ(fleet.Name, "Task Force 86");
    // A force made from a list of named ships has no type of its own; the classes belong to the
    // ships.
    EXPECT_EQ(fleet.Type, nullptr);
    ASSERT_EQ(fleet.Ships.size(), 10u);
    EXPECT_EQ(fleet.Ships, UnitManager::Ships);
    EXPECT_EQ(fleet.Ships[0]->Name, "USS Houston");
    EXPECT_EQ(fleet.Ships[0]->Type->Name, "Northampton-Class");
    EXPECT_EQ(fleet.Ships[9]->Name, "USS Thorn");
    EXPECT_EQ(fleet.Ships[9]->Type->Name, "Benson-Class");
    for (const Ship *s : fleet.Ships) {
        EXPECT_EQ(s->TaskForce, &fleet);
        ExpectBetween(15, s->Experience, 25);
    }

    EXPECT_TRUE(registry.Reinforcements.empty());
    EXPECT_EQ(Log::Lines().back(), "Info: Reinforcements planned: 0 groups");
}

TEST_F(SetupCampaignUnits, KeepsWhatAnEntryGives) {
    Choose("Europe1943", 5, 1943);
    registry.SetupCampaignUnits(false);

    const Division &wall = Named(registry.StartDivision, "Atlantikwall Fortifications");
    EXPECT_EQ(wall.Entrenchment, 100);
    ExpectBetween(29, wall.Experience, 31);
    EXPECT_TRUE(wall.AIStatic);
    const Squadron &volunteers = Named(registry.StartSquadron, "GC3 'Normandie-Niemen'");
    // Exact, unlike the division's 29 to 31 above: an experience the entry gives is kept without a
    // spread.
    EXPECT_EQ(volunteers.Experience, 44);
    EXPECT_FALSE(volunteers.Upgradeable);
    EXPECT_EQ(volunteers.Team, Nations::GetTeam(Nations::FREE_FRANCE));
    for (const TaskForce *t : registry.StartTaskForce)
        if (t->Location->Name == "Denmark Strait") {
            ASSERT_NE(t->Type, nullptr);
            EXPECT_EQ(t->Type->Name, "German Submarine Wolfpack");
        }

    // A garrison is only static when its entry says so.
    Choose("EastAfrica", 6, 1940);
    registry.SetupCampaignUnits(false);
    EXPECT_FALSE(Named(registry.StartDivision, "Somaliland Garrison").AIStatic);
    const auto arbegnoch = std::ranges::count_if(registry.StartDivision, [](const Division *d) {
        return d->Nationality == Nations::ETHIOPIA && d->Type->Index == 87 && !d->Name.empty();
    });
    EXPECT_EQ(arbegnoch, 4);
}

TEST_F(SetupCampaignUnits, DrawsSquadronsOfTheKindAskedFor) {
    Choose("StrategicAirWar", 7, 1943);
    registry.SetupCampaignUnits(false);
    int fighters = 0;
    int attackers = 0;
    for (const Squadron *s : registry.StartSquadron) {
        if (s->Nationality == Nations::GERMANY) {
            fighters++;
            // The two checks overlap: a fighter-bomber passes as a German fighter and also as a
            // Canadian attacker. Only a pure fighter is refused to the Canadians.
            EXPECT_TRUE(s->Type->Class == AircraftType::FIGHTER ||
                        s->Type->Class == AircraftType::FIGHTER_BOMBER)
                << s->Type->Name;
        } else if (s->Nationality == Nations::CANADA) {
            attackers++;
            EXPECT_NE(s->Type->Class, AircraftType::FIGHTER) << s->Type->Name;
        }
    }
    // The counts also prove that the loop met these squadrons, since its checks would pass on an
    // empty list.
    EXPECT_EQ(fighters, 34);
    EXPECT_EQ(attackers, 7);
}

TEST_F(SetupCampaignUnits, KeepsGroupsInTheirOrderAndDrawsThemForTheStart) {
    Choose("Europe1939", 9, 1939);
    registry.SetupCampaignUnits(false);
    ASSERT_EQ(registry.Reinforcements.size(), 21u);
    EXPECT_EQ(Log::Lines().back(), "Info: Reinforcements planned: 21 groups");

    const ReinforcementGroup &iraq = registry.Reinforcements[5];
    EXPECT_EQ(iraq.ArrivalDate, Utilities::DateInt(5, 1941));
    EXPECT_TRUE(iraq.InvasionForce);
    EXPECT_EQ(iraq.dvn.size(), 21u);
    EXPECT_EQ(iraq.sqn.size(), 2u);
    EXPECT_TRUE(iraq.tf.empty());
    // February 1943 stands before January 1943, so the groups keep the order of the table and are
    // not sorted by date.
    EXPECT_EQ(registry.Reinforcements[15].ArrivalDate, Utilities::DateInt(2, 1943));
    EXPECT_EQ(registry.Reinforcements[16].ArrivalDate, Utilities::DateInt(1, 1943));
    // Types are drawn for the campaign's start, not for the month of arrival: each must already be
    // in use in September 1939 and end later than that month.
    for (const Division *d : registry.Reinforcements[17].dvn) { // June 1943
        EXPECT_LE(d->Type->StartDate, GameLogic::DateStatic) << d->Type->Name;
        EXPECT_GT(d->Type->EndDate, GameLogic::DateStatic) << d->Type->Name;
    }
}

TEST_F(SetupCampaignUnits, BuildsReinforcementsAloneWhenAsked) {
    Choose("Europe1939", 9, 1939);
    registry.SetupCampaignUnits(true);
    EXPECT_TRUE(registry.StartDivision.empty());
    EXPECT_TRUE(registry.StartSquadron.empty());
    EXPECT_TRUE(registry.StartTaskForce.empty());
    EXPECT_EQ(registry.Reinforcements.size(), 21u);
    // Ships of waiting groups enter the static list during setup, not on arrival.
    EXPECT_EQ(UnitManager::Ships.size(), 11u); // none but those that wait for their month
}

TEST_F(SetupCampaignUnits, LeavesACampaignWithoutForcesEmpty) {
    Choose("Husky", 7, 1943);
    registry.SetupCampaignUnits(false);
    // Set directly and not through Choose, which would call InitialiseUnits. The lists still hold
    // Husky's units here, so the setup call has to empty them itself.
    GameLogic::Campaign = "NavalTest";
    registry.SetupCampaignUnits(false);
    EXPECT_TRUE(registry.StartDivision.empty());
    EXPECT_TRUE(registry.StartSquadron.empty());
    EXPECT_TRUE(registry.StartTaskForce.empty());
    EXPECT_TRUE(registry.Reinforcements.empty());
    EXPECT_EQ(Log::Lines().back(), "Info: Reinforcements planned: 0 groups");
}

TEST_F(SetupCampaignUnits, LeavesOutWhoHasNoPlaceToStand) {
    Choose("Husky", 7, 1943, "Gela");
    registry.SetupCampaignUnits(false);
    // One fewer than the 25 of the full map: the division at Gela is dropped and the others are
    // still built.
    EXPECT_EQ(registry.StartDivision.size(), 24u);
    EXPECT_EQ(
        std::ranges::count(Log::Lines(),
                           "Error: Husky: 213th Coastal Division has no place to stand, there is no Gela"),
        1);
}

// On its real map every unit of a campaign finds its place, its type and its ships' classes.
TEST(OrdersOfBattle, FitTheirMaps) {
    for (const CampaignOrderOfBattle *campaign : CampaignOrderOfBattle::All()) {
        const std::string key(campaign->Campaign);
        // Cleared for each campaign, so that the search for errors at the end of the round sees
        // only this one's lines.
        Log::Clear();
        CampaignGame game;
        GameLogic::NewGame = true;
        ASSERT_TRUE(game.game.SetCampaign(key)) << key;
        // A unit that finds no place is left out, so equal counts show that each entry became a
        // unit.
        EXPECT_EQ(game.uman.StartDivision.size(), campaign->Divisions.size()) << key;
        EXPECT_EQ(game.uman.StartSquadron.size(), campaign->Squadrons.size()) << key;
        EXPECT_EQ(game.uman.StartTaskForce.size(), campaign->TaskForces.size()) << key;
        // Must hold before the loop, which uses one index for both lists.
        ASSERT_EQ(game.uman.Reinforcements.size(), campaign->Reinforcements.size()) << key;
        for (std::size_t i = 0; i < campaign->Reinforcements.size(); i++) {
            const GroupEntry &planned = campaign->Reinforcements[i];
            const ReinforcementGroup &group = game.uman.Reinforcements[i];
            EXPECT_EQ(group.dvn.size(), planned.Divisions.size()) << key << " group " << i;
            EXPECT_EQ(group.sqn.size(), planned.Squadrons.size()) << key << " group " << i;
            EXPECT_EQ(group.tf.size(), planned.TaskForces.size()) << key << " group " << i;
            // A group only arrives when its month begins during the game. These three are meant not to.
            const bool never = key == "Balkans" || (key == "Europe1944" && i == 0);
            // The comparison is strict, so a group dated to the starting month counts as one that
            // never arrives. For the exceptions the test demands the opposite, a date no later
            // than the start.
            EXPECT_EQ(group.ArrivalDate > GameLogic::DateStatic, !never) << key << " group " << i;
        }
        for (const std::string &line : Log::Lines())
            EXPECT_FALSE(line.starts_with("Error")) << line;
    }
}

} // namespace
} // namespace quorvan
