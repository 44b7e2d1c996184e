#include "GameLogic/SmallMap.h"

#include <gtest/gtest.h>
#include <regex.h>

#include <set>

using namespace quorvan;

namespace {

bool Matches(const std::string &line, const std::string &pattern) {
    regex_t whole;
    EXPECT_EQ(regcomp(&whole, ("^(" + pattern + ")$").c_str(), REG_EXTENDED | REG_NOSUB), 0) << pattern;
    const bool matches = regexec(&whole, line.c_str(), 0, nullptr, 0) == 0;
    regfree(&whole);
    return matches;
}

} // namespace

TEST(Intelligence, KnowsWhatASideHoldsAndALittleOfItsNeighbours) {
    SmallMap map;
    map.AddDivision(map.Warsaw, Nations::POLAND);
    map.game.ResetIntelLevels();
    // Hamburg comes before Berlin: what Berlin adds there stays.
    EXPECT_EQ(map.Hamburg.IntelLevel, (std::array{502.0f, 0.0f}));
    EXPECT_EQ(map.Berlin.IntelLevel, (std::array{500.0f, 4.0f}));
    EXPECT_EQ(map.Warsaw.IntelLevel, (std::array{2.0f, 502.0f}));
    EXPECT_EQ(map.NorthSea.IntelLevel, (std::array{0.0f, 0.0f}));
}

// Every kind of sentence, with everything there is to tell about the enemy.
TEST(Intelligence, ReportsAboutTheEnemyAlone) {
    SmallMap map;
    GameLogic &game = map.game;
    game.TimeIncrement = 90;
    map.Danzig.Team = Teams::AXIS;
    Division &attackers = map.AddDivision(map.Berlin, Nations::GERMANY, 950);
    map.AddDivision(map.Danzig, Nations::GERMANY, 15000, 30, 1);
    Squadron &planes = map.AddSquadron(map.Danzig, Nations::GERMANY, "Ju 88A-4", 7);
    map.AddSquadron(map.London, Nations::BRITAIN, "Hurricane Mk. I");
    map.AddTaskForce(map.Hamburg, Nations::GERMANY, "Bismarck-Class");
    map.AddTaskForce(map.London, Nations::BRITAIN, "Tribal-Class");
    game.AddOrder(&attackers, &map.Warsaw, Order::ORDER_MOVE_GROUND);
    game.AddOrder(&planes, &map.Warsaw, Order::ORDER_STRIKE);

    const std::string source = "(Codebreakers report that |Spies report that |Military intelligence believes "
                               "|Captured documents indicate that |Prisoners of war claim that )";
    const std::string place = "(Berlin|Hamburg|Danzig)";
    const std::vector<std::string> kinds = {
        source + "a squadron of Ju 88A-4 is at Danzig\\.",
        "Axis level bombers spotted near Danzig\\.",
        "Unidentified [Bb]attleship spotted near Hamburg\\.",
        "(Bismarck|Tirpitz) \\([Bb]attleship\\) spotted near Hamburg\\.",
        source + "(an attack on Warsaw may be imminent|the Axis are planning an invasion of Warsaw)\\.",
        "Polish Underground State report that Danzig is defended by 15,000 men, 30 tanks, 1 gun, 7 bombers",
        source + ".* will soon enter service\\.",
        source + "the Axis are planning to invade Warsaw with ([7-9]00|1,[0-2]00) men",
        source + "the Axis are planning to invade Warsaw with 1 unit",
        source + "Axis forces in " + place + " have excellent morale\\.",
        source + "Axis forces in " + place + " have not yet constructed defensive positions\\.",
        source + "Danzig is defended by at least (7,[5-9]|[89],[0-9]|1[0-4],[0-9])00 hardened troops\\.",
        source + "Berlin is defended by at least [4-8]00 hardened troops\\.",
        source + "Hamburg is undefended\\.",
        source + "at least 1 warship is located at Hamburg\\.",
        source + "[12]x BB are located at Hamburg\\.",
    };
    std::set<size_t> seen;
    for (int turn = 0; turn < 300; ++turn) {
        game.GenerateIntelligence();
        for (const std::string &line : game.IntelLines) {
            if (line.empty())
                continue;
            size_t kind = 0;
            while (kind < kinds.size() && !Matches(line, kinds[kind]))
                ++kind;
            EXPECT_LT(kind, kinds.size()) << line;
            seen.insert(kind);
        }
        EXPECT_EQ(std::set<std::string>(game.IntelLines.begin(), game.IntelLines.end()).size(), 10u);
    }
    for (size_t kind = 0; kind < kinds.size(); ++kind)
        EXPECT_TRUE(seen.contains(kind)) << kinds[kind];

    GameLogic::PlayerCount = 2;
    EXPECT_EQ(game.GetIntelligenceString(), "");
}

// However many there were in an earlier turn or game.
TEST(Intelligence, OverhearsAsMuchWhenFewOrdersAreGiven) {
    SmallMap map;
    GameLogic &game = map.game;
    for (int i = 0; i < 2000; ++i)
        game.AddOrder(&map.AddDivision(map.Hamburg, Nations::GERMANY), &map.Berlin, Order::ORDER_MOVE_GROUND);
    game.ClearOrders();
    game.AddOrder(&map.AddDivision(map.Berlin, Nations::GERMANY), &map.Warsaw, Order::ORDER_MOVE_GROUND);
    int heard = 0;
    for (int turn = 0; turn < 20; ++turn) {
        game.GenerateIntelligence();
        heard += std::ranges::any_of(game.IntelLines, [](const std::string &line) {
            return line.ends_with("an attack on Warsaw may be imminent.") ||
                   line.ends_with("planning an invasion of Warsaw.");
        });
    }
    EXPECT_EQ(heard, 20);
}
