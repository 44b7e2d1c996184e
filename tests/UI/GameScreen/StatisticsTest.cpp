#include "SmallScreen.h"
#include "platform/Log.h"

#include <gtest/gtest.h>

namespace quorvan {
namespace {

class StatisticsTest : public testing::Test {
protected:
    StatisticsTest() {
        window.EncyclopediaImage = &map.Part<Image>("Picture");
        window.AICommsObject = window.AICommsText->Object();
        GameLogic::PlayerTeam = {Teams::ALLIED, -1};
    }

    std::string Body() const { return window.BodyText->Text(); }
    std::string Entry() const { return window.EncyclopediaText->Text(); }
    std::string EntryName() const { return Entry().substr(0, Entry().find(" - ")); }

    SmallScreen map;
    StatisticsWindowManager &window = map.Statistics;
};

TEST_F(StatisticsTest, IntelligenceComesWithTheStateOfTheIndustry) {
    map.game.IntelLines = {"", "late"};
    window.ShowIntelligence();
    EXPECT_EQ(Body(), "No intelligence reports available.");
    EXPECT_FALSE(window.AICommsObject->IsActive());
    window.Open();
    EXPECT_EQ(window.HeadingText->Text(), "Statistics");

    map.game.IntelLines = {"Spies sleep.", "", "Berlin is quiet."};
    window.Open();
    EXPECT_EQ(window.HeadingText->Text(), "Intelligence Reports");
    for (Location *place : map.lman.location)
        place->Size = 10;
    map.London.Size = map.Hamburg.Size = 50;
    map.Danzig.Damage = map.Hamburg.Damage = 50;
    GameLogic::PlayerNation[0] = Nations::POLAND;
    window.ShowIntelligence();
    EXPECT_EQ(Body(), "");
    EXPECT_TRUE(window.AICommsObject->IsActive());
    const std::string fourteenEmptyLines(14, '\n'); // of the seven reports that are missing
    const std::string head = "1 September 1939\nAttention: Commander of Polish forces\n\n\n             "
                             "<u>INTELLIGENCE REPORTS</u>\n\nSpies sleep.\n\n\n\nBerlin is quiet.\n\n" +
                             fourteenEmptyLines + "\nNATIONAL INDUSTRY STATUS\n\n";
    EXPECT_EQ(window.AICommsText->Text(),
              head + "Overall, Allied industrial capacity is 6.2% destroyed. Largest city is London. \n"
                     "Britain: <indent=15em>Undamaged.</indent>\n"
                     "Poland: <indent=15em>25.0% destroyed</indent>\n"
                     "\n"
                     "Overall, Axis industrial capacity is 41.7% destroyed. Largest city is Hamburg. \n"
                     "Germany: <indent=15em>41.7% destroyed</indent>\n");

    // A side that has lost all its land.
    map.Berlin.Team = map.Hamburg.Team = Teams::ALLIED;
    window.ShowIntelligence();
    EXPECT_NE(window.AICommsText->Text().find("Overall, Axis industrial capacity is 0.0% destroyed. \n"),
              std::string::npos);
}

TEST_F(StatisticsTest, ARecordIsHeldByTheFirstOfTheBest) {
    window.ShowStatistics();
    EXPECT_EQ(Body(), "There is nothing to report yet.");

    Division &first = map.AddDivision(map.Warsaw, Nations::POLAND, 8000);
    Division &second = map.AddDivision(map.Berlin, Nations::GERMANY, 16000);
    first.Name = "Poles", second.Name = "Germans";
    Squadron &ace = map.AddSquadron(map.Berlin, Nations::GERMANY, "Bf 109E-3");
    ace.Name = "JG 1";
    ace.TotalKills = 12;
    TaskForce &group = map.AddTaskForce(map.NorthSea, Nations::BRITAIN, "Tribal-Class", 4);
    group.Name = "Home Fleet";
    const auto &ships = group.Ships;
    for (Ship *ship : ships)
        ship->Experience = 10;
    ships[0]->MerchantKills = ships[1]->MerchantKills = ships[2]->MerchantKills = 2;
    ships[1]->MerchantTonnage = ships[2]->MerchantTonnage = 9000;
    ships[3]->MerchantKills = 50;
    ships[3]->Damage = ships[3]->Type->Hitpoints + 1;
    window.ShowStatistics();
    const auto ship = [&](int i) {
        return ships[i]->Name + " (Tribal-Class DD)\nBritish Destroyer in Home Fleet near North Sea\n"
                                "Experience: Inexperienced (10)\n";
    };
    EXPECT_EQ(Body(), "Most experienced land unit:\nPoles (Poland) at Warsaw\nExperience: Hardened (50)\n\n"
                      "Most powerful land unit:\nGermans (Germany) at Berlin\n16,000 men\n"
                      "Experience: Hardened (50)\nMorale: excellent (100)\n\n"
                      "Most air-air kills:\nJG 1 (at Berlin)\nGerman Bf 109E-3 squadron\nTotal kills: 12\n\n"
                      "Most experienced warship:\n" +
                          ship(0) + "\nMost merchant ships sunk:\n" + ship(1) +
                          "Merchant ships sunk: 2\nMerchant tonnage sunk: 9,000\n\n");

    // Of two players each reads of his own units only.
    GameLogic::PlayerCount = 2;
    map.game.ui->OtherTeam = Teams::AXIS;
    window.ShowStatistics();
    EXPECT_EQ(Body().find("German"), std::string::npos) << Body();
    EXPECT_NE(Body().find("Most powerful land unit:\nPoles"), std::string::npos) << Body();
    GameLogic::PlayerCount = 1;

    // Ships without a fleet in play, as wild files may hold them.
    ships[0]->TaskForce = nullptr;
    map.uman.tf[static_cast<std::size_t>(group.Index)] = nullptr;
    window.ShowStatistics();
    EXPECT_EQ(Body().find("warship"), std::string::npos);
}

TEST_F(StatisticsTest, NationsAreListedByTheirLandAndTheirUnits) {
    map.Berlin.Nationality = Nations::GENERIC;
    map.Danzig.Nationality = 99;
    map.AddDivision(map.London, Nations::NORWAY);
    window.ShowDiplomacy();
    EXPECT_EQ(Body(), "Neutral\n    Norway\n\nAt War\n    Allies\n        Britain\n        Poland\n\n"
                      "    Axis\n        Germany\n\n");
}

TEST_F(StatisticsTest, TheEncyclopediaLeafsThroughTheTypesInUse) {
    Log::Clear();
    window.ShowEncyclopedia();
    EXPECT_EQ(Entry(), "No aircraft present in this campaign");
    EXPECT_EQ(Log::Lines().back(), "Error: Failed to find next unit! Showing unit 1");
    EXPECT_FALSE(window.EncyclopediaImage->Visible);

    map.AddSquadron(map.Berlin, Nations::GERMANY, "Bf 109F-2");
    map.AddSquadron(map.Berlin, Nations::GERMANY, "Bf 109E-3");
    map.AddSquadron(map.Berlin, Nations::GERMANY, "Bf 109K-4");
    window.ShowEncyclopedia();
    EXPECT_TRUE(window.EncyclopediaImage->Visible);
    std::vector<std::string> names{EntryName()};
    for (int i = 0; i < 3; ++i) {
        window.EncyclopediaNext();
        names.push_back(EntryName());
    }
    window.EncyclopediaPrevious();
    names.push_back(EntryName());
    EXPECT_EQ(names,
              (std::vector<std::string>{"Bf 109E-3", "Bf 109F-2", "Bf 109K-4", "Bf 109E-3", "Bf 109K-4"}));
    EXPECT_TRUE(Entry().starts_with("Bf 109K-4 - German Fighter\nLand-based\nCrew: 1\n")) << Entry();
}

TEST_F(StatisticsTest, AClassOfWarshipsKeepsItsPageWhenAllItsShipsAreLost) {
    const TaskForce &group = map.AddTaskForce(map.NorthSea, Nations::BRITAIN, "Tribal-Class", 2);
    for (Ship *ship : group.Ships)
        ship->Damage = ship->Type->Hitpoints + 1;
    window.SetEncyclopediaMode(StatisticsWindowManager::ENCYCLOPEDIA_SHIPS);
    const std::string count = std::to_string(group.Ships[0]->Type->ShipNames.size());
    EXPECT_EQ(Entry(),
              "Tribal-Class - British Destroyer\nDisplacement: 1,891 tons\nMaximum speed: 36.5 knots\n"
              "8x4.7\" guns, 4 torpedo tubes\nVery poor AA, Average ASW\n" +
                  count + " ships in class, of which 2 have been lost in action.\n");
}

TEST_F(StatisticsTest, ATankNamesTheNationsThatUseIt) {
    const auto tanks = StatisticsWindowManager::ENCYCLOPEDIA_TANKS;
    map.AddDivision(map.Warsaw, Nations::POLAND);
    window.SetEncyclopediaMode(tanks);
    EXPECT_EQ(Entry(), "No tanks present in this campaign");

    map.AddDivision(map.Warsaw, Nations::POLAND, 100, 5);
    map.AddDivision(map.Berlin, Nations::GERMANY, 100, 5);
    map.AddDivision(map.Warsaw, Nations::POLAND, 100, 5);
    Division &nobodys = map.AddDivision(map.Warsaw, Nations::POLAND, 100, 5);
    nobodys.Nationality = Nations::GENERIC;
    window.SetEncyclopediaMode(tanks);
    EXPECT_NE(Entry().find(" - used by Poland, Germany\nSpeed: "), std::string::npos) << Entry();
    for (Division *division : map.uman.dvn)
        if (division)
            division->Nationality = Nations::GENERIC;
    window.SetEncyclopediaMode(tanks);
    EXPECT_EQ(Entry().find(" - used by"), std::string::npos) << Entry();
}

} // namespace
} // namespace quorvan
