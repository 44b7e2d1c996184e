#include "SmallScreen.h"

#include <gtest/gtest.h>

namespace quorvan {
namespace {

TEST(WordingTest, JoinsNamesWithAConjunction) {
    const std::pair<std::vector<std::string>, std::string> cases[] = {
        {{}, ""},
        {{" Paris\t"}, "Paris"},
        {{"Paris", " Rome "}, "Paris or Rome"},
        {{"Paris", "Rome", "Berlin"}, "Paris, Rome, or Berlin"},
    };
    for (const auto &[names, text] : cases)
        EXPECT_EQ(UIManager::CreateListString(names, "or"), text);
}

class ReportsTest : public testing::Test {
protected:
    ReportsTest() {
        for (const Location *place : map.lman.location) {
            map.game.LocationAAR.emplace_back(place);
            map.game.LocationReinforcementAAR.emplace_back(place);
        }
        map.game.date = Date(1939, 10, 2);
        map.game.DisplayTimeIncrement = 2;
        map.game.IndustryScore = {700, 400};
        map.victory.AxisIndustry = 500;
        map.victory.AlliedIndustry = 300;
    }

    AAR &Arrivals(const Location &place) {
        AAR &report = map.game.ReinforcementReportOf(&place);
        report.Interesting = true;
        return report;
    }

    // The part of the page between two headings.
    std::string Section(const std::string &heading, const std::string &end) {
        map.Screen.ShowReinforcements();
        const std::string &text = map.Screen.AARText->Text();
        const auto from = text.find(heading), to = text.find(end, from);
        EXPECT_NE(from, std::string::npos) << text;
        return text.substr(from + heading.size(), to - from - heading.size());
    }

    // None stands over nothing.
    bool HasHeading(const std::string &heading) {
        map.Screen.ShowReinforcements();
        return map.Screen.AARText->Text().find(heading) != std::string::npos;
    }

    SmallScreen map;
};

TEST_F(ReportsTest, ABattleIsToldOnceAndWithTheLossesOfBothSides) {
    AAR &battle = map.game.ReportOf(&map.Warsaw);
    battle.HistoryString = {"Axis forces attack Allied forces", "1 Allied unit retreats",
                            "Axis forces attack Allied forces"};
    battle.AddLoss(Teams::ALLIED, 1200, 0, 3, 0);
    battle.UnitsDestroyed = {"\tA\n", "\t1st Cavalry Brigade\n"};
    battle.IndustryDamage = {0, 1234};
    map.Screen.ReviewIndex = map.Warsaw.LocationManagerIndex;
    map.Screen.ShowAARText();
    EXPECT_EQ(map.Screen.SelectedText->Text(), "Warsaw");
    EXPECT_EQ(map.Screen.AARText->Text(), "Axis forces attack Allied forces\n"
                                          "1 Allied unit retreats\n"
                                          "\n"
                                          "Allied losses:\n"
                                          "\t1,200 men, 3 guns\n"
                                          "\n\n"
                                          "Allied units lost:\n"
                                          "\t1st Cavalry Brigade\n"
                                          "\n\n"
                                          "Allied industry damage: 1,234\n");
}

TEST_F(ReportsTest, TellsWhereTheIndustryComesFrom) {
    const auto industry = [this] { return Section("", "\nNew units available:"); };
    map.game.IndustryDamage = {50, 1000};
    EXPECT_EQ(industry(), "Axis industrial capacity: 650 \n\t(500 base + 200 from territory - 50 damage)\n"
                          "Allied industrial capacity: 0 \n\t(300 base + 100 from territory - 400 damage)\n");
    map.victory.DynamicIndustry = false;
    EXPECT_TRUE(industry().starts_with("Axis industrial capacity: 650 \n\t(500 fixed - 50 damage)\n"));
    SandboxManager::SandboxEnabled = true;
    EXPECT_TRUE(
        industry().starts_with("Axis industrial capacity: 650 \n\t(700 from territory - 50 damage)\n"));
}

TEST_F(ReportsTest, NewTypesAreThoseOfTheMonthsThatBeganInTheTurn) {
    EXPECT_EQ(Section("New units available:\n", "New units:"),
              "MB.152 (France)\nPBY-5 Catalina (Soviet Union)\nO 21-Class SS (Netherlands)\n"
              "Tashkent-Class DD (Soviet Union)\n\n");
    map.game.date = Date(1939, 10, 4);
    EXPECT_FALSE(HasHeading("New units available:"));
}

TEST_F(ReportsTest, ListsWhoHasArrivedWhere) {
    GameLogic::PlayerTeam = {Teams::ALLIED, -1};
    map.Screen.Team = Teams::ALLIED;
    Division &polish = map.AddDivision(map.Warsaw, Nations::POLAND);
    Squadron &british = map.AddSquadron(map.London, Nations::BRITAIN, "Bf 109E-3");
    Division &german = map.AddDivision(map.Berlin, Nations::GERMANY);
    polish.Name = "Poles", british.Name = "Britons", german.Name = "Germans";
    Arrivals(map.Warsaw).AddInvolvedDivision(&polish, 0);
    Arrivals(map.London).AddInvolvedSquadron(&british, british.Index, 0, 0, &map.London, false);
    Arrivals(map.Berlin).AddInvolvedDivision(&german, 0);
    Arrivals(map.Warsaw).AddLoss(Teams::ALLIED, 500, 0, 0, 0);
    const std::string poles = "\tPoles in Warsaw\n", britons = "\tBritons (Bf 109E-3) in London\n";
    const std::string end = "\n\nReinforcements:";

    EXPECT_EQ(Section("New units:\n", end), poles + britons);
    EXPECT_EQ(Section("Reinforcements:\n", "end of page"), "Warsaw:\n\t500 men\n\n\n");

    GameLogic::PlayerNation[0] = Nations::POLAND;
    EXPECT_EQ(Section("New Polish units:\n", end), poles + "\nOther new units:\n" + britons);
    GameLogic::PlayerNation[0] = Nations::COALITION_CODE + Nations::COMMONWEALTH;
    EXPECT_EQ(Section("New Commonwealth units:\n", end), britons + "\nOther new units:\n" + poles);

    GameLogic::PlayerCount = 2;
    EXPECT_FALSE(HasHeading("New units:")) << "both read the page";
    EXPECT_FALSE(HasHeading("Reinforcements:"));
}

TEST_F(ReportsTest, UnitsThatWereLostAgainAtOnceAreNotListed) {
    Squadron &lost = map.AddSquadron(map.London, Nations::BRITAIN, "Bf 109E-3");
    TaskForce &sunk = map.AddTaskForce(map.London, Nations::BRITAIN, "Tribal-Class");
    Arrivals(map.London).AddInvolvedSquadron(&lost, lost.Index, 0, 0, &map.London, false);
    Arrivals(map.London).AddInvolvedTaskForce(&sunk, sunk.Index, false, false, false);
    map.uman.tf[static_cast<std::size_t>(sunk.Index)] = nullptr;
    map.uman.sqn[static_cast<std::size_t>(lost.Index)] = nullptr;
    const Squadron &successor = map.AddSquadron(map.London, Nations::BRITAIN, "Bf 109E-3");
    ASSERT_EQ(successor.Index, lost.Index);
    EXPECT_FALSE(HasHeading("New units:"));
}

} // namespace
} // namespace quorvan
