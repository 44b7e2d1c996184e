#include "GameLogic/SmallMap.h"

#include <gtest/gtest.h>

using namespace quorvan;

namespace {

using N = Nations;

class Diplomacy : public testing::Test {
protected:
    SmallMap map;
    GameLogic &game = map.game;

    void SetUp() override {
        Nations::ResetDiplomacy();
        game.DisplayTimeIncrement = map.victory.DisplayTimeIncrement = 30;
    }

    std::vector<std::string> News() {
        std::vector<std::string> texts;
        for (const NewsEvent &news : map.ui.NewsQueue)
            texts.push_back(news.Message);
        map.ui.NewsQueue.clear();
        return texts;
    }
    std::vector<std::string> EventsOn(int year, int month, int day) {
        game.date = Date(year, month, day);
        GameLogic::DateStatic = game.CalculateDateInt(0);
        game.RunHistoricalEvents();
        return News();
    }
    // Land somewhere out of the way, so that the nation counts as involved.
    Location &AddLand(int nation) {
        Location &land = map.Add(N::GetName(nation) + "land", nation, 3000, 3000 + 50.0f * nation, {});
        map.Prepare();
        return land;
    }
    static void GoToWar(std::initializer_list<int> nations) {
        for (const int nation : nations)
            N::DiplomaticStatus[nation] = N::DIPLOMACY_AT_WAR;
    }
};

} // namespace

TEST_F(Diplomacy, AttacksDrawBothSidesIn) {
    for (Location *location : map.lman.location)
        location->OriginalTeam = location->Team;
    Division &attacker = map.AddDivision(map.Berlin, N::GERMANY);
    Squadron &patrol = map.AddSquadron(map.London, N::BRITAIN, "Hurricane Mk. I");
    TaskForce &guest = map.AddTaskForce(map.NorthSea, N::US, "Mahan-Class");
    guest.Location = &map.Danzig;
    Squadron &bomber = map.AddSquadron(map.Berlin, N::ITALY, "Ju 88A-4");
    game.AddOrder(&patrol, &map.London, Order::ORDER_CAP); // at home: no reason for war
    game.UpdateDiplomacy();
    EXPECT_TRUE(News().empty());

    game.AddOrder(&attacker, &map.Warsaw, Order::ORDER_MOVE_GROUND);
    game.UpdateDiplomacy();
    EXPECT_EQ(News(), (std::vector<std::string>{"Germany enters the war.\n", "Poland enters the war.\n"}));
    game.UpdateDiplomacy();
    EXPECT_TRUE(News().empty()); // told once

    game.AddOrder(&bomber, &map.Danzig, Order::ORDER_STRIKE);
    game.UpdateDiplomacy();
    EXPECT_EQ(News(), (std::vector<std::string>{"US enters the war.\n", "Italy enters the war.\n"}));
}

TEST_F(Diplomacy, ConquestDrawsInWhoeverStoodThere) {
    map.AddDivision(map.Danzig, N::HUNGARY);
    map.Danzig.OriginalTeam = Teams::ALLIED;
    map.Danzig.Team = Teams::AXIS;
    map.Danzig.CapturedThisTurn = true;
    game.UpdateDiplomacy();
    EXPECT_EQ(News(), (std::vector<std::string>{"Poland enters the war.\n", "Hungary enters the war.\n"}));

    // Taken back: now it is the occupier who has lost it.
    map.Danzig.Team = Teams::ALLIED;
    map.Danzig.OriginalDefender = N::GERMANY;
    game.UpdateDiplomacy();
    EXPECT_EQ(News(), std::vector<std::string>{"Germany enters the war.\n"});

    // Then Poland falls, and an ally takes its share.
    map.Danzig.Nationality = N::USSR;
    map.AddDivision(map.Danzig, N::USSR);
    game.UpdateDiplomacy();
    EXPECT_EQ(News(), std::vector<std::string>{});
}

// Squadrons from a neutral country lie with its friends. They stay out of the war even if their base falls.
TEST_F(Diplomacy, WhoeverPatrolsHisOwnSidesLandStaysNeutral) {
    GoToWar({N::GERMANY, N::POLAND});
    Squadron &volunteers = map.AddSquadron(map.Berlin, N::NATIONALIST_SPAIN, "Bf 109E-3");
    game.AddOrder(&volunteers, &map.Berlin, Order::ORDER_CAP);
    ASSERT_TRUE(volunteers.Order);
    map.AddDivision(map.Berlin, N::POLAND, 50000);
    game.EndTurn();
    EXPECT_EQ(map.Berlin.Team, Teams::ALLIED);
    EXPECT_FALSE(N::InWar(N::NATIONALIST_SPAIN));
}

// The Soviet Union is the usual occupier of Bulgarian and Finnish land.
TEST_F(Diplomacy, LostLandIsDefendedByWhoeverStandsThere) {
    struct Case {
        int Land;
        bool AtWar;
        int Troops;
        bool SovietsEnter;
    };
    for (const Case &c : {Case{N::BULGARIA, true, N::GREECE, false},
                          {N::BULGARIA, true, N::USSR, true},
                          {N::BULGARIA, true, N::NONE, false},
                          {N::FINLAND, false, N::NONE, true}}) {
        SCOPED_TRACE(N::GetName(c.Land) + " from " + N::GetName(c.Troops));
        SmallMap fresh;
        Location &lost = fresh.Warsaw;
        lost.Nationality = c.Land;
        GoToWar({N::GREECE});
        N::DiplomaticStatus[c.Land] = c.AtWar;
        if (c.Troops != N::NONE)
            fresh.AddDivision(lost, c.Troops, 100);
        Division &army = fresh.AddDivision(fresh.Berlin, c.Land, 50000, 500, 500);
        fresh.game.AddOrder(&army, &lost, Order::ORDER_MOVE_GROUND);
        ASSERT_TRUE(army.Order);
        fresh.game.EndTurn();
        EXPECT_EQ(lost.Team, Teams::AXIS);
        EXPECT_EQ(N::InWar(N::USSR), c.SovietsEnter);
    }
}

TEST_F(Diplomacy, PolandCallsItsAllies) {
    AddLand(N::FRANCE);
    GameLogic::PlayerNation[0] = N::FRANCE; // a player decides for himself
    EXPECT_TRUE(EventsOn(1939, 8, 31).empty());
    EXPECT_EQ(
        EventsOn(1939, 9, 30),
        (std::vector<std::string>{"Germany launches invasion of Poland.", "Britain declares war on Germany.",
                                  "Poland requests France to honour its alliance and join the war."}));
    EXPECT_TRUE(N::InWar(N::CANADA)); // goes along with Britain
    EXPECT_FALSE(N::InWar(N::FRANCE));
    EXPECT_TRUE(EventsOn(1939, 10, 30).empty());
}

TEST_F(Diplomacy, EventsWaitForTheirMonthAndTheirNations) {
    for (const int nation : {N::NORWAY, N::GREECE, N::ITALY, N::USSR, N::FINLAND, N::US})
        AddLand(nation);
    GoToWar({N::GERMANY, N::POLAND, N::BRITAIN, N::SLOVAKIA, N::SLOVAK_RESISTANCE});
    GameLogic::PlayerNation[0] = N::BRITAIN;
    game.DiplomaticRequestsMade[N::POLAND] = true;
    using Texts = std::vector<std::string>;
    EXPECT_EQ(EventsOn(1939, 11, 5), Texts{"USSR declares war on Finland."});
    // The Soviet Union is at war with Germany now, but nobody plans Barbarossa yet.
    EXPECT_EQ(EventsOn(1940, 3, 4), Texts{"Winter War ends; Finland and USSR agree to a ceasefire."});
    EXPECT_EQ(EventsOn(1940, 4, 3), Texts{"Germany launches invasion of Denmark and Norway."});
    EXPECT_EQ(EventsOn(1940, 5, 3), Texts{}); // none of the three is on this map
    EXPECT_EQ(EventsOn(1940, 6, 2), Texts{"Italy enters the war."});
    EXPECT_EQ(EventsOn(1940, 11, 9), Texts{"Italy launches invasion of Greece."});

    Location &paris = map.Add("Paris", N::FRANCE, -700, -600, {});
    map.Prepare();
    EXPECT_EQ(EventsOn(1941, 6, 2), Texts{}); // first Paris must fall
    paris.Team = Teams::AXIS;
    EXPECT_EQ(EventsOn(1941, 7, 2), (Texts{"Axis launch invasion of USSR.", "Finland enters the war."}));
    EXPECT_EQ(EventsOn(1941, 12, 1), Texts{"Japan attacks Pearl Harbor; US enters the war."});
}

// They march in January 1940, and nobody does afterwards.
TEST_F(Diplomacy, TheWinterWarEndsAlone) {
    struct Case {
        int Attacker;
        int Land;
        int Holder;
        bool SovietsFightOn;
    };
    for (const Case &c : {Case{N::FINLAND, N::USSR, Teams::ALLIED, false},
                          {N::GERMANY, N::USSR, Teams::ALLIED, true},
                          {N::USSR, N::FINLAND, Teams::AXIS, false},
                          {N::USSR, N::USSR, Teams::AXIS, false}, // lost to the Finns
                          {N::USSR, N::GERMANY, Teams::AXIS, true},
                          {N::USSR, N::POLAND, Teams::AXIS, true}})
        for (const bool falls : {false, true}) {
            SCOPED_TRACE(N::GetName(c.Attacker) + " into " + N::GetName(c.Land) + (falls ? ", taken" : ""));
            SmallMap fresh;
            GoToWar({N::FINLAND, N::USSR});
            fresh.game.date = Date(1940, 1, 1);
            fresh.game.DisplayTimeIncrement = fresh.victory.DisplayTimeIncrement = 30;
            fresh.Danzig.Nationality = c.Land;
            fresh.Danzig.Team = c.Holder;
            Location &home = c.Holder == Teams::AXIS ? fresh.Warsaw : fresh.Berlin;
            fresh.AddDivision(fresh.London, N::USSR);
            fresh.AddDivision(fresh.Hamburg, N::FINLAND);
            if (!falls)
                fresh.AddDivision(fresh.Danzig, c.Holder == Teams::AXIS ? N::FINLAND : N::USSR);
            Division &army = fresh.AddDivision(home, c.Attacker);
            fresh.game.AddOrder(&army, &fresh.Danzig, Order::ORDER_MOVE_GROUND);
            ASSERT_TRUE(army.Order);
            fresh.game.EndTurn();
            EXPECT_EQ(fresh.Danzig.Team != c.Holder, falls);
            EXPECT_TRUE(N::InWar(N::USSR));
            fresh.game.StartTurn(true, true);
            fresh.game.EndTurn();
            EXPECT_EQ(N::InWar(N::USSR), c.SovietsFightOn);
            EXPECT_FALSE(N::InWar(N::FINLAND));
            EXPECT_EQ(fresh.ui.NewsQueue.back().Message,
                      "Winter War ends; Finland and USSR agree to a ceasefire.");
        }
}

TEST_F(Diplomacy, OnlyWhoMarchesFightsTheSovietsBeyondTheWinterWar) {
    GoToWar({N::GERMANY, N::FINLAND, N::USSR});
    map.Warsaw.Nationality = N::USSR;
    Squadron &bombers = map.AddSquadron(map.Berlin, N::GERMANY, "Ju 88A-4");
    for (const int player : {N::FINLAND, N::GERMANY}) {
        GameLogic::PlayerNation[0] = player;
        game.AddOrder(&bombers, &map.Warsaw, Order::ORDER_STRIKE);
        ASSERT_TRUE(bombers.Order);
        game.EndTurn();
        EXPECT_TRUE(game.SovietsFightOnlyFinland) << "a raid";
    }
    map.Warsaw.Team = Teams::AXIS; // taken by the Finns, and a German division was raised there
    map.Warsaw.CapturedThisTurn = true;
    map.AddDivision(map.Warsaw, N::GERMANY);
    game.UpdateDiplomacy();
    EXPECT_TRUE(game.SovietsFightOnlyFinland) << "a division raised after the fighting";
}

// As in a mission that begins with it.
TEST_F(Diplomacy, SovietsAtWarBeforeTheWinterWarStayAtWar) {
    GameLogic::PlayerNation[0] = N::BRITAIN;
    AddLand(N::USSR);
    AddLand(N::FINLAND);
    GoToWar({N::GERMANY, N::USSR});
    EventsOn(1939, 11, 5);
    EXPECT_TRUE(N::InWar(N::FINLAND));
    EventsOn(1940, 3, 4);
    EXPECT_TRUE(N::InWar(N::USSR));
    EXPECT_FALSE(N::InWar(N::FINLAND));
}

// Nor for that of a nation that isn't there.
TEST_F(Diplomacy, NobodyCallsForHelpInAnOldWar) {
    AddLand(N::USSR);
    AddLand(N::ITALY);
    GoToWar({N::GERMANY, N::USSR, N::POLAND});
    GameLogic::PlayerTeam[0] = Teams::AXIS;
    N::OldDiplomaticStatus = N::DiplomaticStatus;
    EXPECT_TRUE(EventsOn(1944, 6, 12).empty());
    game.DiplomaticRequestsMade = {};
    EXPECT_EQ(EventsOn(1941, 6, 30),
              std::vector<std::string>{"Germany requests Italy to assist with Operation Barbarossa."});
    game.DiplomaticRequestsMade = {};
    N::OldDiplomaticStatus[N::USSR] = N::DIPLOMACY_NEUTRAL; // this war has just begun
    EXPECT_EQ(EventsOn(1944, 6, 12).size(), 1u);
}

TEST_F(Diplomacy, PlayersStartTheirOwnWars) {
    GameLogic::PlayerTeam[0] = Teams::AXIS;
    EXPECT_TRUE(EventsOn(1939, 9, 30).empty());
    EXPECT_FALSE(N::InWar(N::GERMANY));
}
