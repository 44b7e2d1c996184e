#include "GameLogic/CampaignGame.h"

#include "Model/Location.h"
#include "Model/ReinforcementGroup.h"
#include "Model/Utilities.h"
#include "Model/WorldMap.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <set>

// Whether the campaigns that come with the game can be played: their maps, holders, objectives and dates.

using namespace quorvan;

namespace {

using Places = std::vector<Location *>;

bool IsSandbox(const std::string &key) {
    return key.find("Sandbox") != std::string::npos;
}

// All places that are joined by land with the first one.
Places JoinedWith(Location *first) {
    Places joined{first};
    std::set<Location *> seen{first};
    for (std::size_t i = 0; i < joined.size(); ++i)
        for (Location *neighbour : joined[i]->LandRoute)
            if (seen.insert(neighbour).second)
                joined.push_back(neighbour);
    return joined;
}

class World : public testing::TestWithParam<std::string> {};

} // namespace

TEST(World, HasEveryCampaignOfTheMenu) {
    const std::vector<std::string> there = WorldMap::Campaigns();
    for (const char *key : {"Husky",
                            "Poland",
                            "WinterWar",
                            "CaseYellow",
                            "EastAfrica",
                            "WesternDesert",
                            "BattleOfBritain",
                            "Balkans",
                            "Syria",
                            "Barbarossa",
                            "Typhoon",
                            "ContinuationWar",
                            "ElAlamein",
                            "Stalingrad",
                            "Kursk",
                            "Italy",
                            "StrategicAirWar",
                            "Overlord",
                            "Bagration",
                            "SiegfriedLine",
                            "Downfall",
                            "SpanishCivilWar",
                            "Europe1939",
                            "Europe1941",
                            "Europe1942",
                            "Europe1943",
                            "Europe1944",
                            "WesternFront",
                            "BritainSandbox",
                            "FinlandSandbox",
                            "BalkanSandbox",
                            "DownfallSandbox",
                            "EasternFrontSandbox",
                            "NorthAfricaSandbox",
                            "EuropeSandbox1939",
                            "EuropeSandbox1942",
                            "EuropeSandbox1944",
                            "World"})
        EXPECT_TRUE(std::find(there.begin(), there.end(), key) != there.end()) << key;
}

TEST_P(World, CanBePlayed) {
    const std::string &key = GetParam();
    CampaignGame game(key);
    const VictoryCondition &campaign = *game.game.victory;
    const Places &places = game.lman.location;
    game.game.UpdateSupplyLines(false);

    int held[2] = {}, supplied[2] = {};
    for (Location *l : places) {
        if (l->Ocean) {
            EXPECT_TRUE(Nations::InWar(l->Nationality)) << l->Name << " belongs to a neutral nation";
            continue;
        }
        ++held[l->Team];
        supplied[l->Team] += l->SupplyThroughput[l->Team] > 0;
        const Places joined = JoinedWith(l);
        EXPECT_TRUE(joined.size() > 2 ||
                    std::any_of(joined.begin(), joined.end(), [](Location *j) { return !j->LandLocked; }))
            << l->Name << " cannot be reached";
        const auto isAcrossTheSea = [l](const Location *other) {
            return other != l && !other->LandLocked && LocationManager::CanMoveBetweenSeaRegions(l, other);
        };
        EXPECT_TRUE(!l->LandRoute.empty() || std::ranges::any_of(places, isAcrossTheSea))
            << l->Name << " cannot be left";
        for (Location *neighbour : l->LandRoute)
            EXPECT_LT(Utilities::DistanceBetween(l, neighbour), 1200) << l->Name << " - " << neighbour->Name;
    }
    for (int team : {Teams::AXIS, Teams::ALLIED}) {
        EXPECT_GT(held[team], 2) << Teams::GetName(team);
        EXPECT_GE(supplied[team], held[team] * 9 / 10) << Teams::GetName(team);
    }

    EXPECT_EQ(campaign.Naval, campaign.AllowNavalMoves[0] || campaign.AllowNavalMoves[1]);
    EXPECT_GE(campaign.TimeIncrement, 1);
    EXPECT_GE(campaign.DisplayTimeIncrement, 1);
    game.game.CheckVictoryConditions();
    EXPECT_EQ(game.game.victor, -1) << "it is decided before it begins";
    if (IsSandbox(key) || key == "World")
        return;

    const int days = (campaign.VictoryTimeout - GameLogic::DateStatic) * 30;
    EXPECT_GE(days / campaign.DisplayTimeIncrement, 12) << "turns until the time is up";
    EXPECT_LE(days / campaign.DisplayTimeIncrement, 75) << "turns until the time is up";
    for (int team : {Teams::AXIS, Teams::ALLIED}) {
        const bool axis = team == Teams::AXIS;
        const std::size_t choice = (axis ? campaign.AxisOptional : campaign.AlliedOptional).size();
        const int required = axis ? campaign.AxisOptionalsRequired : campaign.AlliedOptionalsRequired;
        const bool byGround = (axis ? campaign.AxisTerritoryVictory : campaign.AlliedTerritoryVictory) &&
                              static_cast<int>(choice) >= required;
        const bool byTarget = axis ? campaign.AxisIndustryTarget > 0 || campaign.AxisCasualtyTarget > 0
                                   : campaign.AlliedIndustryTarget > 0 || campaign.AlliedCasualtyTarget > 0;
        EXPECT_TRUE(byGround || byTarget) << Teams::GetName(team) << " can only wait";
    }
}

INSTANTIATE_TEST_SUITE_P(Keys, World, testing::ValuesIn(WorldMap::Campaigns()),
                         [](const auto &key) { return key.param; });

// Each row is a campaign and the month by which it must have begun, or its first reinforcements never come.
TEST(World, BeginsBeforeTheFirstReinforcements) {
    const struct {
        const char *Key;
        int Month, Year;
    } latest[] = {{"SpanishCivilWar", 9, 1936}, {"WinterWar", 12, 1939},      {"Europe1939", 12, 1939},
                  {"CaseYellow", 5, 1940},      {"EastAfrica", 7, 1940},      {"WesternDesert", 10, 1940},
                  {"Europe1941", 3, 1941},      {"Barbarossa", 6, 1941},      {"Europe1942", 1, 1942},
                  {"ElAlamein", 10, 1942},      {"Stalingrad", 10, 1942},     {"Europe1943", 5, 1943},
                  {"Italy", 7, 1943},           {"StrategicAirWar", 2, 1944}, {"Overlord", 6, 1944},
                  {"Europe1944", 7, 1944},      {"Bagration", 7, 1944},       {"SiegfriedLine", 11, 1944},
                  {"Ardennes", 12, 1944},       {"Downfall", 12, 1944},       {"WesternFront", 2, 1916}};
    for (const auto &row : latest) {
        CampaignGame game(row.Key);
        EXPECT_LE(GameLogic::DateStatic, Utilities::DateInt(row.Month, row.Year)) << row.Key;
    }
}

// Rules and the mission editor look these places up by name.
TEST(World, KnowsThePlacesThatRulesName) {
    CampaignGame game("World");
    for (const char *name :
         {"Algiers", "Dakar",      "Libreville",    "Rome",      "Rhodes",      "Naples",      "Anzio",
          "Taranto", "Bucharest",  "Paris",         "Vichy",     "Bordeaux",    "La Rochelle", "London",
          "Warsaw",  "Bialystok",  "Brest-Litovsk", "Pinsk",     "Lutsk",       "Baranowicze", "Grodno",
          "Vilnia",  "Lwow",       "Brussels",      "Amsterdam", "Copenhagen",  "Southampton", "Bremen",
          "Hamburg", "Kiel",       "Wilhelmshaven", "Belgrade",  "Berlin",      "Saratov",     "Metz",
          "Nancy",   "Strasbourg", "Caen",          "Cherbourg", "Saint-Lo",    "Chambois",    "Palmyra",
          "Raqqa",   "Courland",   "Medvezhygorsk", "Mariupol",  "Assab",       "Mareth",      "Maleme",
          "Salmi",   "Korpiselka", "Lupasalmi",     "Repola",    "Deir el-Zor", "Seba Biyar",  "Massawa"})
        EXPECT_TRUE(game.lman.GetLocation(name)) << name;
}

// When Paris falls, all of France that lies higher on the map than Vichy is occupied.
TEST(World, VichyLiesOnTheLineOfDemarcation) {
    CampaignGame game("World");
    const auto height = [&](const char *name) { return game.lman.GetLocation(name)->TransformCached.y; };
    for (const char *occupied : {"Paris", "Dijon", "Bourges", "Poitiers", "Nantes", "Brest", "Strasbourg"})
        EXPECT_GT(height(occupied), height("Vichy")) << occupied;
    for (const char *free :
         {"Clermont-Ferrand", "Lyon", "Valence", "Pau", "Montpellier", "Marseille", "Nice"})
        EXPECT_LT(height(free), height("Vichy")) << free;
}

TEST(World, HuskyCanBeReachedFromTunisByAir) {
    CampaignGame game("Husky");
    EXPECT_LT(Utilities::DistanceBetween(game.lman.GetLocation("Tunis"), game.lman.GetLocation("Gela")),
              1200);
}
