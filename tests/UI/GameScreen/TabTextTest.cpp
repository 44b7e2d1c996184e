#include "SmallScreen.h"

#include <gtest/gtest.h>

namespace quorvan {
namespace {

class TabTextTest : public testing::Test {
protected:
    std::string Describe(const Location &place) {
        map.Screen.SetupTabText(&place);
        return map.Screen.InfoText->Text();
    }

    SmallScreen map;
};

TEST_F(TabTextTest, DescribesAPlaceAndWhatIsKnownOfTheForcesThere) {
    Location &port = map.Hamburg;
    port.Size = 40;
    port.Damage = 12.6f;
    port.Nationality = Nations::FRANCE;
    port.WeatherQuality = 55;
    port.Temperature = 14.4f;
    port.MerchantTraffic = {45, 3.5f};
    port.IntelLevel = {0, 40};
    map.victory.AlliedOptional = {&port};
    map.victory.AxisMandatory = {&map.Berlin, &port};
    map.AddDivision(port, Nations::GERMANY, 3000, 15, 6);
    map.AddDivision(port, Nations::GERMANY, 200);
    map.AddSquadron(port, Nations::GERMANY, "Bf 109E-3", 15);
    EXPECT_EQ(Describe(port), "Base size 40 (13% damaged) - Controlled by Axis\n"
                              "Allied optional objective, Axis mandatory objective\n"
                              "Local terrain: Farmland; weather: scattered clouds, 14°C\n"
                              "Nationality: French\n"
                              "Axis merchant convoy frequency: Moderate (45)\n"
                              "\n"
                              "Axis forces present:\n"
                              "1,000+ men, 10+ tanks, 10-20 aircraft\n\n");
    EXPECT_EQ(map.Screen.GroundTabText->Text(), "Ground *");
    EXPECT_EQ(map.Screen.AirTabText->Text(), "Air *");
    EXPECT_EQ(map.Screen.SeaTabText->Text(), "Sea");

    map.Screen.SetupTabText(nullptr);
    EXPECT_EQ(map.Screen.GroundTabText->Text(), "Ground");
    EXPECT_EQ(map.Screen.InfoText->Text(), "");
}

TEST_F(TabTextTest, AtSeaBothSidesHaveConvoysAndOwnShipsAreCounted) {
    Location &sea = map.NorthSea;
    sea.SnowCovered = true;
    sea.MerchantTraffic = {0, 80};
    sea.WeatherQuality = 70;
    sea.Temperature = -0.2f;
    map.AddTaskForce(sea, Nations::BRITAIN, "Tribal-Class", 2);
    EXPECT_EQ(Describe(sea), "Local terrain: Ocean; weather: clear, 0°C\n"
                             "Allied merchant convoy frequency: Very high (80)\n"
                             "Axis merchant convoy frequency: None (0)\n"
                             "\n"
                             "Allies forces present:\n"
                             "2 ships");
}

TEST_F(TabTextTest, IndustryFollowsFromTheLandThatIsLeft) {
    map.game.DynamicIndustry = true;
    for (Location *place : map.lman.location)
        place->Size = 0;
    map.Berlin.Size = 60;
    map.Warsaw.Size = 40;
    map.Berlin.Damage = 50;
    const auto industry = [&] {
        const std::string text = Describe(map.Berlin);
        const auto at = text.find("Current industrial capacity: ");
        return at == std::string::npos ? "" : text.substr(at + 29, text.find('\n', at) - at - 29);
    };
    EXPECT_EQ(industry(), "15");
    SandboxManager::SandboxEnabled = true;
    SandboxManager::AxisIndustry = 1000;
    EXPECT_EQ(industry(), "850"); // (30 of 100, twice, and a quarter) of 1,000
    map.Berlin.Size = map.Warsaw.Size = 0;
    EXPECT_EQ(industry(), "");
}

TEST_F(TabTextTest, OfTwoPlayersNeitherReadsWhatTheMapHides) {
    GameLogic::PlayerCount = 2;
    map.Screen.Team = Teams::ALLIED;
    for (Location *place : {&map.Berlin, &map.Hamburg, &map.NorthSea})
        place->IntelLevel = {500, 0};
    map.AddDivision(map.Berlin, Nations::GERMANY, 9000);
    map.AddTaskForce(map.NorthSea, Nations::GERMANY, "Tribal-Class", 2);
    for (const Location *place : {&map.Berlin, &map.Hamburg, &map.NorthSea}) { // Hamburg is empty
        const std::string text = Describe(*place);
        EXPECT_TRUE(text.ends_with("\n\nAxis forces present:\nUnknown\n\n")) << text;
        EXPECT_EQ(map.Screen.GroundTabText->Text(), "Ground");
        EXPECT_EQ(map.Screen.SeaTabText->Text(), "Sea");
    }
    map.Berlin.IntelLevel[Teams::ALLIED] = 2;
    EXPECT_TRUE(Describe(map.Berlin).ends_with("Axis forces present:\nUnknown strength\n\n"));
    EXPECT_EQ(map.Screen.GroundTabText->Text(), "Ground *");
}

TEST_F(TabTextTest, ForcesWithoutMenAreNone) {
    map.AddDivision(map.Warsaw, Nations::POLAND, 0, 5);
    const std::string text = Describe(map.Warsaw);
    EXPECT_TRUE(text.ends_with("Nationality: Polish\n\nAllies forces present:\nNone")) << text;
}

} // namespace
} // namespace quorvan
