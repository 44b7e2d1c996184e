/*
 * Checks that campaigns are built correctly from a table of places, a table of routes and a JSON
 * file that overrides both. Two tests write small world files into a temporary folder and redirect
 * Files to it; the last one runs over the campaigns in the normal assets folder. Mistakes in the
 * data don't stop the loading but go to the log, so the tests clear the log after building the map
 * and count the error lines afterwards.
 */
#include "Model/WorldMap.h"

#include "AirAndNavy/AircraftDictionary.h"
#include "GameLogic/SmallMap.h"
#include "TemporaryFolder.h"
#include "platform/Files.h"
#include "platform/Log.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <map>

namespace quorvan {
namespace {

// The log is shared and keeps growing, so the number covers everything since the last Log::Clear.
int CountErrors() {
    return static_cast<int>(
        std::count_if(Log::Lines().begin(), Log::Lines().end(),
                      [](const std::string &line) { return line.starts_with("Error: "); }));
}

// A folder of world files of its own, for as long as the test runs.
class WorldFiles {
public:
    // The files are written before the redirection, so the loader finds a complete world. The
    // object has to live as long as campaigns are loaded from it.
    WorldFiles(const std::string &locations, const std::string &routes, const std::string &campaign) {
        std::filesystem::create_directories(folder / "world" / "campaigns");
        Files::WriteText(folder / "world" / "locations.tsv", locations);
        Files::WriteText(folder / "world" / "routes.tsv", routes);
        Files::WriteText(folder / "world" / "campaigns" / "Test.json", campaign);
        Files::SetAssetsFolder(folder.Path());
    }
    // This body runs before the members are destroyed, so the old folder is in force again by the
    // time the temporary one goes.
    ~WorldFiles() { Files::SetAssetsFolder(before); }

private:
    // Initialised before the constructor's body redirects Files, so it holds the folder to go back
    // to.
    std::filesystem::path before = Files::AssetsFolder();
    TemporaryFolder folder{"world"};
};

// The order of the rows sets the order of the locations. Empty cells are on purpose: Tunis has no
// size, the inland cities have no sea region, and the last column may be missing altogether.
constexpr const char *PLACES =
    "Name\tNationality\tX\tY\tSize\tSeaRegion\tLandLocked\tTerrain\tBackdrop\tAirfields\n"
    "Rome\tITALY\t1\t-2.5\t80\t1\t\tUrban\tCoastalCity\tCiampino,Furbara\n"
    "Tunis\tFRANCE\t0\t-3\t\t1,4\t\tDesert\tDesertCoast\n"
    "Milan\tITALY\t0\t0\t\t\tyes\tFarmland\tFarmland\n"
    "Turin\tITALY\t-1\t0\t\t\tyes\tFarmland\tFarmland\n";

TEST(WorldMap, BuildsACampaignFromItsFiles) {
    // Leaving out Turin removes two of the three routes. NoRoutes names Rome and Milan in the
    // opposite order to the table and still removes the third, so only the added route between
    // Tunis and Milan is left.
    const WorldFiles files(PLACES, "Rome\tMilan\nMilan\tTurin\nTurin\tRome\n", R"({
        "Settings": {"StartYear": 1943, "TimeoutTeam": "ALLIED", "AllowNavalMoves": [false, true],
                     "TeamNames": ["ITALY", -1], "AlliedMandatory": ["Rome"], "AtWar": ["ITALY"]},
        "Without": ["Turin"],
        "Nationality": {"VICHY_FRANCE": ["Tunis"]},
        "Team": {"ALLIED": ["Tunis"]},
        "Change": {"Milan": {"Size": 33, "SupplyType": "source"}},
        "Routes": [["Tunis", "Milan"]],
        "NoRoutes": [["Milan", "Rome"]]
    })");
    SmallMap map;
    Log::Clear();
    VictoryCondition *campaign = WorldMap::GetCampaign(map.World, "Test");
    ASSERT_TRUE(campaign);
    EXPECT_EQ(CountErrors(), 0);
    EXPECT_EQ(WorldMap::GetCampaign(map.World, "Test"), campaign) << "it is built only once";

    EXPECT_EQ(campaign->StartYear, 1943);
    EXPECT_EQ(campaign->StartMonth, 12) << "not given";
    EXPECT_EQ(campaign->TimeoutTeam, Teams::ALLIED);
    EXPECT_EQ(campaign->AllowNavalMoves, (std::array<bool, 2>{false, true}));
    // -1 stands in the list next to nation names and is kept as it is.
    EXPECT_EQ(campaign->TeamNames, (std::array<int, 2>{Nations::ITALY, -1}));
    EXPECT_EQ(campaign->Diplomacy[Nations::ITALY], Nations::DIPLOMACY_AT_WAR);
    EXPECT_EQ(campaign->Diplomacy[Nations::FRANCE], Nations::DIPLOMACY_NEUTRAL);

    ASSERT_TRUE(map.game.SetCampaign("Test"));
    // Four rows less Turin leave Rome, Tunis and Milan, in the order of the table.
    ASSERT_EQ(map.lman.location.size(), 3u);
    const Location &rome = *map.lman.location[0];
    const Location &tunis = *map.lman.location[1];
    const Location &milan = *map.lman.location[2];
    // The names from the settings become pointers to the same locations the manager holds, not
    // copies of them.
    EXPECT_EQ(campaign->AlliedMandatory, std::vector<Location *>{map.lman.location[0]});
    EXPECT_EQ(rome.TransformCached, (Vector3{1, -2.5f, 0}));
    EXPECT_EQ(tunis.Nationality, Nations::VICHY_FRANCE);
    // The campaign changes who holds Tunis, while Homeland keeps the nation from the table.
    EXPECT_EQ(tunis.Homeland, Nations::FRANCE);
    EXPECT_EQ(rome.Size, 80);
    EXPECT_EQ(rome.TerrainImageIndex, 9);
    EXPECT_EQ(rome.Airfields, (std::vector<std::string>{"Ciampino", "Furbara"}));
    EXPECT_TRUE(rome.LandRoute.empty());
    EXPECT_EQ(tunis.Nationality, Nations::VICHY_FRANCE);
    EXPECT_EQ(tunis.Team, Teams::ALLIED);
    EXPECT_EQ(tunis.SeaRegion, (std::vector<int>{1, 4}));
    EXPECT_EQ(milan.Size, 33);
    EXPECT_EQ(milan.SupplyType, Location::SUPPLY_SOURCE);
    EXPECT_EQ(milan.LandRoute, std::vector<Location *>{map.lman.location[1]});
}

TEST(WorldMap, ReportsMistakesAndLoadsTheRest) {
    const WorldFiles files(PLACES, "Rome\tAtlantis\n", R"({
        "Settings": {"StartYaer": 1943, "Naval": "perhaps", "AxisMandatory": ["Paris", "Rome"], "AtWar": ["ELBONIA"]},
        "Locations": ["Rome", "Atlantis"],
        "Team": {"NOBODY": ["Rome"]}
    })");
    SmallMap map;
    Log::Clear();
    VictoryCondition *campaign = WorldMap::GetCampaign(map.World, "Test");
    ASSERT_TRUE(campaign);
    // One each for the route to Atlantis, the misspelt StartYaer, the value "perhaps", Paris,
    // ELBONIA, the location Atlantis and the team NOBODY. A new check in the loader that also
    // fires here changes this number.
    EXPECT_EQ(CountErrors(), 7);
    // Paris is dropped, but Rome from the same list is kept.
    EXPECT_EQ(campaign->AxisMandatory.size(), 1u);
    // The path would lead back to the existing file, so it is the form of the key that gets
    // refused.
    EXPECT_FALSE(WorldMap::GetCampaign(map.World, "../campaigns/Test"));
}

// The campaigns that come with the game.
TEST(WorldMap, AllCampaignsAreSound) {
    const std::vector<std::string> keys = WorldMap::Campaigns();
    // Without a lower bound, an empty list would pass the loop below without testing anything.
    EXPECT_GE(keys.size(), 30u);
    for (const std::string &key : keys) {
        SmallMap map;
        Log::Clear();
        VictoryCondition *campaign = WorldMap::GetCampaign(map.World, key);
        ASSERT_TRUE(campaign) << key;
        campaign->Object()->SetActive(true);
        // The locations are collected by hand and initialised before the errors are counted, so
        // mistakes found at either stage show up.
        map.lman.location = campaign->Object()->Child("Locations")->GetInTree<Location>();
        map.lman.Initialise();
        EXPECT_EQ(CountErrors(), 0) << key;
        for (const Location *l : map.lman.location) {
            EXPECT_TRUE(l->Ocean || !l->LandLocked || !l->LandRoute.empty())
                << key << ": " << l->Name << " is cut off";
            // This works both ways: an inland place may not name a sea region, and any other place
            // must name at least one.
            EXPECT_EQ(l->LandLocked, l->SeaRegion.empty()) << key << ": " << l->Name;
            // An average of 5 with a range of 20 and no offset gives 5 - 20 - 5 = -20, which
            // passes; an offset of -6 brings it to -26 and fails.
            EXPECT_GT(l->AverageTemperature - l->TemperatureRange - 5 + campaign->TemperatureOffset, -26)
                << key << ": nothing flies at " << l->Name << " in winter";
        }
    }
}

} // namespace
} // namespace quorvan
