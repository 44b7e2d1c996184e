#include "GameLogic/SmallMap.h"

#include "Model/WorldMap.h"

#include <gtest/gtest.h>

using namespace quorvan;

namespace {

class CampaignSetup : public testing::Test {
protected:
    SmallMap map;
    GameLogic &game = map.game;
};

} // namespace

TEST_F(CampaignSetup, TakesItsSettingsFromTheCampaign) {
    VictoryCondition &campaign = map.victory;
    campaign.StartMonth = 12;
    campaign.StartYear = 1940;
    campaign.StartOffsetDays = 31;
    campaign.AxisIndustry = 7;
    campaign.DisplayTimeIncrement = 14;
    campaign.AIAggression = {60, 80};
    campaign.TeamNames = {Nations::GERMANY, -1};
    campaign.Diplomacy[Nations::GREECE] = Nations::DIPLOMACY_AT_WAR;
    GameLogic::PlayerTeam = {Teams::AXIS, -1};
    GameLogic::PlayerNation = {Nations::ITALY, -1};
    GameLogic::Difficulty = 1;

    ASSERT_TRUE(game.SetCampaign("SmallMap"));
    EXPECT_EQ(game.date, Date(1941, 1, 1));
    EXPECT_EQ(GameLogic::DateStatic, 493);
    EXPECT_EQ(game.IndustryScore, (std::array{7, 500}));
    EXPECT_EQ(game.DisplayTimeIncrement, 14);
    EXPECT_EQ(Teams::GetName(Teams::AXIS), "Germany");
    EXPECT_TRUE(Nations::InWar(Nations::GREECE));
    EXPECT_FALSE(Nations::InWar(Nations::GERMANY));
    EXPECT_EQ(Nations::OldDiplomaticStatus, Nations::DiplomaticStatus);
    EXPECT_EQ(map.ui.Team, Teams::AXIS);
    EXPECT_EQ(map.ai.team, Teams::ALLIED);
    EXPECT_EQ(map.ai.ScenarioAggression, 80);
    EXPECT_EQ(map.ai.MistakeChance, 20);
    EXPECT_TRUE(game.FriendlyAI);
    EXPECT_EQ(map.fai.team, Teams::AXIS);
    EXPECT_EQ(map.fai.ScenarioAggression, 60);
    EXPECT_TRUE(map.ai.Historical && map.fai.Historical);

    GameLogic::PlayerCount = 2;
    ASSERT_TRUE(game.SetCampaign("SmallMap"));
    EXPECT_FALSE(game.AIEnabled || game.FriendlyAI);
}

TEST_F(CampaignSetup, ShowsOnlyTheChosenCampaign) {
    ASSERT_TRUE(game.SetCampaign("Husky"));
    EXPECT_FALSE(map.victory.Object()->IsActive());
    EXPECT_EQ(game.victory->Object()->Name, "Husky");
    EXPECT_FALSE(game.SetCampaign("Atlantis"));
    EXPECT_EQ(game.victory->Object()->Name, "Husky");
}

TEST_F(CampaignSetup, BeginsWithTheWeatherOfTheSeason) {
    ASSERT_TRUE(game.SetCampaign("WinterWar"));
    const Location &petsamo = *map.lman.GetLocation("Petsamo");
    EXPECT_LT(petsamo.Temperature, 0);
    EXPECT_TRUE(petsamo.SnowCovered);
    ASSERT_TRUE(game.SetCampaign("Husky"));
    EXPECT_GT(map.lman.GetLocation("Tripoli")->Temperature, 20);
}

TEST_F(CampaignSetup, DrawsSandboxMaps) {
    SandboxManager::SandboxEnabled = true;
    SandboxManager::StartMonth = 5;
    SandboxManager::PlayerTeam = {Teams::AXIS, Teams::ALLIED};
    for (int mode = 0; mode <= SandboxManager::RANDOM_FULL; ++mode) {
        SandboxManager::BaseOwnership = mode;
        ASSERT_TRUE(game.SetCampaign("EuropeSandbox1942"));
        EXPECT_EQ(game.date, Date(1942, 5, 1));
        EXPECT_EQ(game.TimeIncrement, 30);
        EXPECT_EQ(map.ai.ScenarioAggression, 140);
        EXPECT_FALSE(map.ai.Historical || map.fai.Historical); // nations may be on any side of the map
        EXPECT_EQ(map.ai.team, Teams::ALLIED);
        EXPECT_TRUE(Nations::InWar(Nations::BRAZIL));
        int land[2] = {0, 0}, ownNation = 0;
        for (const Location *location : map.lman.location) {
            ASSERT_TRUE(location->Team == Teams::AXIS || location->Team == Teams::ALLIED);
            land[location->Team] += location->Size;
            ownNation += Nations::GetTeam(location->Nationality) == location->Team;
        }
        if (mode >= SandboxManager::RANDOM_NATIONS) {
            EXPECT_GT(land[Teams::AXIS], land[Teams::ALLIED] / 2) << mode;
            EXPECT_GT(land[Teams::ALLIED], land[Teams::AXIS] / 2) << mode;
        }
        if (mode == SandboxManager::RANDOM_FULL) {
            EXPECT_GT(ownNation, static_cast<int>(map.lman.location.size()) * 9 / 10);
        }
    }
}

TEST_F(CampaignSetup, DrawsLandForWhoeverPlaysASingleNation) {
    SandboxManager::SandboxEnabled = true;
    GameLogic::NewGame = true;
    for (const int mode : {SandboxManager::RANDOM_NATIONS, SandboxManager::RANDOM_FULL})
        for (const int nation : {Nations::GERMANY, Nations::BELGIUM, Nations::GREECE, Nations::FINLAND}) {
            SandboxManager::BaseOwnership = mode;
            GameLogic::PlayerNation[0] = nation;
            ASSERT_TRUE(game.SetCampaign("FinlandSandbox"));
            map.uman.OnStart();
            EXPECT_TRUE(std::ranges::any_of(
                map.uman.dvn,
                [nation](const Division *division) { return division && division->Nationality == nation; }))
                << mode << Nations::GetName(nation);
        }
}

// A nation with little land may draw no troops; its player gets a division. Whoever has none at all must not
// keep the fronts wandering.
TEST_F(CampaignSetup, AsksForNoMoreThanADivisionAndSomeLand) {
    SandboxManager::SandboxEnabled = true;
    GameLogic::NewGame = true;
    GameLogic::PlayerNation[0] = Nations::VICHY_FRANCE;
    for (int start = 0; start < 30; ++start) {
        ASSERT_TRUE(game.SetCampaign("EuropeSandbox1944"));
        map.uman.OnStart();
        EXPECT_TRUE(map.uman.PlayerHasForces());
    }

    std::vector<int> owners;
    for (const Location *location : map.lman.location)
        owners.push_back(location->Team);
    SandboxManager::BaseOwnership = SandboxManager::RANDOM_FRONTLINES;
    GameLogic::PlayerNation[0] = Nations::BRAZIL;
    ASSERT_TRUE(game.SetCampaign("EuropeSandbox1944"));
    std::size_t kept = 0;
    for (std::size_t i = 0; i < owners.size(); ++i)
        kept += map.lman.location[i]->Team == owners[i];
    EXPECT_GT(kept, owners.size() * 9 / 10);
}
