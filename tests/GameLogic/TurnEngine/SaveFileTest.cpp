#include "TurnEngine/SaveFile.h"

#include "platform/Log.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include <limits>

using namespace quorvan;

namespace {

SaveFile Example() {
    SaveFile file;
    file.CampaignName = "Husky";
    file.Date = "07/10/1943 00:00:00";
    file.AxisMandatory = {"Palermo", "Łódź \"the second\""};
    file.IndustryScore = {500, 240};
    file.Upgrades = {"1st \\ 2nd Squadron:\r\n\t30 °C\x01\x7f", ""};
    LocationSave &palermo = file.Locations.emplace_back();
    palermo.Name = "Palermo";
    palermo.IntelLevel1 = 0.1f;
    palermo.SnowCovered = false;
    SquadronSave &squadron = file.Squadrons.emplace_back();
    squadron.TypeKills = "3,0,1,0,0,0,0,";
    squadron.Experience = 21.337f;
    squadron.Upgradeable = false;
    return file;
}

} // namespace

TEST(SaveFile, WritesKeysInTheOrderOfItsFields) {
    const std::string text = Example().ToText();
    EXPECT_TRUE(
        text.starts_with(R"({"CustomMissionName":"","CustomMissionDescription":"","CustomMission":false)"));
    EXPECT_NE(
        text.find(R"("Locations":[{"Name":"Palermo","Team":0,"Index":0,"IntelLevel0":0,"IntelLevel1":0.1,)"
                  R"("Nationality":0,"Damage":0,"Infrastructure":0,"SupplyType":-1,"SnowCovered":false}])"),
        std::string::npos);
    EXPECT_NE(text.find(R"("IntelLines":[],"Diplomacy":[0,0,)"), std::string::npos);
    EXPECT_EQ(nlohmann::json::parse(text).size(), 63u);
}

TEST(SaveFile, ReadsWhatItHasWritten) {
    const std::string text = Example().ToText();
    const std::optional<SaveFile> read = SaveFile::FromText(text);
    ASSERT_TRUE(read);
    EXPECT_EQ(read->ToText(), text);
    EXPECT_EQ(read->AxisMandatory[1], "Łódź \"the second\"");
    EXPECT_EQ(read->Upgrades, Example().Upgrades);
    EXPECT_FALSE(read->Squadrons[0].Upgradeable);
    EXPECT_FALSE(read->Locations[0].Temperature);
    EXPECT_TRUE(read->HasLocations);
}

TEST(SaveFile, KnowsPlacesByTheirOldSpellings) {
    const auto file =
        SaveFile::FromText(R"({"Locations": [{"Name": "Clemont-Ferrand"}], "AxisMandatory": ["Pecz"]})");
    ASSERT_TRUE(file);
    EXPECT_EQ(file->Locations.at(0).Name, "Clermont-Ferrand");
    EXPECT_EQ(file->AxisMandatory.at(0), "Pecs");
}

TEST(SaveFile, KeepsDefaultsForWhatIsMissingOrOfTheWrongKind) {
    const std::optional<SaveFile> read = SaveFile::FromText(
        R"({"CampaignName":null,"Difficulty":"hard","TimeIncrement":7.9,"PlayerTeam":99999999999999,)"
        R"("Locations":{"Name":"Rome"},"Divisions":[5,{"Strength":[1]}],"Diplomacy":[1,"x"],"unknown":{}})");
    ASSERT_TRUE(read);
    EXPECT_EQ(read->CampaignName, "");
    EXPECT_EQ(read->Difficulty, 0);
    EXPECT_EQ(read->TimeIncrement, 7);
    EXPECT_EQ(read->PlayerTeam, std::numeric_limits<int>::max());
    EXPECT_FALSE(read->HasLocations);
    EXPECT_EQ(read->Divisions.size(), 2u);
    EXPECT_TRUE(read->Divisions[1].InvasionForce);
    EXPECT_EQ(read->Diplomacy, (std::vector{1, 0}));
    EXPECT_EQ(read->DisplayTimeIncrement, 14);
}

// A mission of a stranger may be nothing but millions of zeros, and each would become a full record.
TEST(SaveFile, ReadsNoMoreRecordsThanAGameHolds) {
    std::string text = R"({"Squadrons":[{"Name":"617"})";
    for (int i = 0; i < 100000; ++i)
        text += ",0";
    const std::optional<SaveFile> read = SaveFile::FromText(text + "]}");
    ASSERT_TRUE(read && !read->Squadrons.empty());
    EXPECT_EQ(read->Squadrons[0].Name, "617");
    EXPECT_LT(read->Squadrons.size(), 50000u);
}

TEST(SaveFile, RefusesWhatIsNoObject) {
    for (const char *text : {"", "[1]", "null", "{\"Date\":", "{\"Damage\":1e999}", "{}{}", "\x01\x02"})
        EXPECT_FALSE(SaveFile::FromText(text)) << text;
    EXPECT_FALSE(SaveFile::FromText(std::string(1000000, '[')));
}

TEST(SaveFile, StaysReadableWithDamagedValues) {
    SaveFile file = Example();
    file.AxisAIAggression = std::numeric_limits<float>::quiet_NaN();
    file.Squadrons[0].Experience = std::numeric_limits<float>::infinity();
    file.Squadrons[0].Name = "\xff\xfe";
    Log::Clear();
    const std::optional<SaveFile> read = SaveFile::FromText(file.ToText());
    ASSERT_TRUE(read);
    EXPECT_EQ(read->Squadrons[0].Experience, 0);
    EXPECT_EQ(Log::Lines().size(), 2u);
}
