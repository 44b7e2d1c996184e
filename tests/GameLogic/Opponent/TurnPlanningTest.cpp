/*
 * Runs the computer opponent's planning on a small map and checks the orders, the strength figures
 * and the written notes that come out. The fixture makes every place unattractive to attack and
 * fully scouted, and each test then adds units, sets the date, the sides or the player, and calls
 * CalculateAIOrders. Results are read from the units' Order, from the Excess arrays and from
 * notes. Several tests plan more than once on the same map, so a later step builds on the units
 * and settings of the earlier ones.
 */
#include "GameLogic/SmallMap.h"
#include "Model/Order.h"

#include "platform/Log.h"
#include "platform/Text.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace quorvan;

namespace {

class TurnPlanning : public testing::Test {
protected:
    SmallMap map;
    AI &ai = map.ai;

    TurnPlanning() {
        ai.RecordNotes = true;
        for (Location *l : map.lman.location) {
            l->StrategicValue = -l->Size; // nothing here is worth an offensive
            l->IntelLevel = {100, 100};
        }
    }

    // Takes the first type in the dictionary marked Airborne, so the dictionary must hold at least
    // one. Supply is set to the maximum because a division even one point below it gets no drop.
    Division &AddParatroopers(Location &l) {
        Division &division = map.AddDivision(l, Nations::GERMANY);
        const auto airborne = std::ranges::find_if(DivisionDictionary::DvnType, &DivisionType::Airborne);
        division.Type = &*airborne;
        division.Supply = GameLogic::MAX_SUPPLY;
        return division;
    }
    // Compares the target by address, so the location must be the map's own object and not a copy.
    // A unit without an order gives false.
    bool HasOrder(const Unit &u, const Location &l, int type) const {
        return u.Order && u.Order->Location == &l && u.Order->Type == type;
    }
    bool Notes(std::string_view text) const { return ai.notes.find(text) != std::string::npos; }
    // RankedIndex is the place's position in the AI's ranking, so this is read after
    // CalculateAIOrders.
    float StrengthBeyondNeed(const Location &l) const { return ai.ExcessStrength[l.RankedIndex]; }
};

} // namespace

// The player commands Germany, and the computer the rest of the Axis.
TEST_F(TurnPlanning, LeavesThePlayersForcesAlone) {
    GameLogic::PlayerTeam[0] = Teams::AXIS;
    GameLogic::PlayerNation[0] = Nations::GERMANY;
    map.Berlin.Size = 70;
    Division &germans = map.AddDivision(map.Berlin, Nations::GERMANY, 100000, 10, 10);
    Division &italians = map.AddDivision(map.Hamburg, Nations::ITALY);
    const Squadron &fighters = map.AddSquadron(map.Berlin, Nations::GERMANY, "Bf 109E-3");
    // Holding the division in place keeps it from getting a new order, so a null order afterwards
    // shows that the earlier move was withdrawn.
    italians.AIStatic = true;
    map.game.AddOrder(&germans, &map.Hamburg, Order::ORDER_MOVE_GROUND);
    map.game.AddOrder(&italians, &map.Berlin, Order::ORDER_MOVE_GROUND);
    ai.ScenarioAggression = 200;
    ai.CalculateAIOrders();
    EXPECT_TRUE(HasOrder(germans, map.Hamburg, Order::ORDER_MOVE_GROUND));
    EXPECT_EQ(italians.Order, nullptr);

    // They count all the same.
    const int berlin = map.Berlin.RankedIndex;
    const float value = ai.RankedLocationValue[berlin];
    // The expected power is 600 above the 100000 men passed to AddDivision, and the whole sum is
    // scaled by morale and experience.
    const float power = 100600 * germans.MoraleFactor() * germans.ExperienceFactor();
    EXPECT_NEAR(ai.ExcessStrength[berlin], power - 4000 * value, 1);
    // The need for anti-aircraft strength is 750 for each point of value plus a fixed 3000, set
    // against what the fighters provide.
    EXPECT_NEAR(ai.ExcessAA[berlin], fighters.AAStrength() - 750 * value - 3000, 1);
    EXPECT_EQ(ai.ExcessNavalPower[berlin], 0);
    EXPECT_NEAR(ai.ExcessNavalPower[map.Hamburg.RankedIndex], -600, 1);
}

TEST_F(TurnPlanning, NotesWhetherTroopsSuffice) {
    Division &garrison = map.AddDivision(map.Berlin, Nations::GERMANY, 0);
    garrison.AIStatic = true;
    // Replans with a new garrison strength and returns the surplus of both bases together, cut to
    // a whole number. A shortage comes back negative.
    const auto plan = [&](int men) {
        garrison.Strength = men;
        ai.CalculateAIOrders();
        return static_cast<int>(ai.ExcessStrength[map.Berlin.RankedIndex] +
                                ai.ExcessStrength[map.Hamburg.RankedIndex]);
    };
    const int surplus = plan(100000);
    // The integer division comes first, so half the surplus is given in steps of 50: 71234 becomes
    // 712 * 50 = 35600.
    EXPECT_TRUE(Notes("Overall, the Axis have ample troops to defend our current territory and launch "
                      "offensives against the enemy. In total, at least " +
                      Text::N0(surplus / 100 * 50) + " troops are available for offensive operations.\n\n"));
    EXPECT_TRUE(Notes("The highest priority Allied bases to attack are Danzig, Warsaw, and London. \n\n"));

    plan(20000);
    EXPECT_TRUE(Notes("the Axis have sufficient troops to defend our current territory, but insufficient "
                      "troops to launch major attacks.\n\n"));
    // With enough troops to hold but not to attack, neither list of bases is written, and both
    // contain this word.
    EXPECT_FALSE(Notes("priority"));

    // An enemy division in Berlin together with an empty garrison turns the surplus into a
    // shortage. The sign is flipped below, and the note rounds down to full hundreds: 43780
    // becomes 43700.
    map.AddDivision(map.Berlin, Nations::POLAND, 40000);
    const int shortage = -plan(0);
    EXPECT_TRUE(Notes("insufficient troops to defend our current territory. An additional " +
                      Text::N0(shortage / 100 * 100) + " troops are urgently required."));
    EXPECT_TRUE(Notes("Our highest priority bases to defend are Berlin and Hamburg. "));

    // The previous plan left text behind, so an empty string shows that the notes are cleared even
    // when none are recorded.
    ai.RecordNotes = false;
    ai.CalculateAIOrders();
    EXPECT_EQ(ai.notes, "");
}

TEST_F(TurnPlanning, DropsParatroopersOnWeaklyHeldLand) {
    // London starts as the one weakly held target, with 1000 men against 20000 in the other two.
    for (Location *l : {&map.Danzig, &map.Warsaw, &map.London})
        map.AddDivision(*l, l->Nationality, l == &map.London ? 1000 : 20000);
    Division &first = AddParatroopers(map.Berlin);
    Division &second = AddParatroopers(map.Berlin);
    const auto drops = [&](const Division &d, const Location &l) {
        return HasOrder(d, l, Order::ORDER_PARADROP);
    };
    ai.CalculateAIOrders(); // not into the open sea, and not on Britain before May 1940
    EXPECT_FALSE(first.Order && first.Order->Type == Order::ORDER_PARADROP);
    GameLogic::DateStatic = Utilities::DateInt(5, 1940);
    ai.CalculateAIOrders();
    EXPECT_TRUE(drops(first, map.London));

    // The loop above added the garrisons of Danzig and Warsaw first, so they are entries 0 and 1.
    // With three weak targets the two divisions must choose different ones.
    map.uman.dvn[0]->Strength = map.uman.dvn[1]->Strength = 1000;
    ai.CalculateAIOrders();
    EXPECT_TRUE(drops(first, map.Danzig));
    EXPECT_TRUE(drops(second, map.Warsaw));
    EXPECT_TRUE(Notes("Paratroopers will be attacking Danzig and Warsaw."));

    // One point short of full supply rules the first division out, and the second moves up to
    // Danzig.
    first.Supply -= 1;
    ai.CalculateAIOrders();
    EXPECT_TRUE(drops(second, map.Danzig));
    EXPECT_FALSE(drops(first, map.Warsaw));

    map.Berlin.Team = map.Hamburg.Team = Teams::ALLIED; // nobody lands amid three hostile neighbours
    ai.CalculateAIOrders();
    EXPECT_FALSE(drops(second, map.Berlin));
}

TEST_F(TurnPlanning, ParatroopersKeepToTheirTheatre) {
    struct Case {
        int Nation;
        int Land;
        int Year;
        bool Dropped;
    };
    Nations::DiplomaticStatus.fill(Nations::DIPLOMACY_AT_WAR);
    Division &division = AddParatroopers(map.Berlin);
    for (const Case &c : {Case{Nations::USSR, Nations::ITALY, 1944, false},
                          {Nations::USSR, Nations::ROMANIA, 1944, true},
                          {Nations::USSR, Nations::ROMANIA, 1942, false},
                          {Nations::USSR, Nations::KINGDOM_OF_ROMANIA, 1944, true},
                          {Nations::USSR, Nations::POLAND, 1942, false},
                          {Nations::US, Nations::FINLAND, 1944, false},
                          {Nations::US, Nations::FRANCE, 1944, true},
                          {Nations::GREECE, Nations::GREECE, 1941, true}}) {
        GameLogic::DateStatic = Utilities::DateInt(6, c.Year);
        division.Nationality = c.Nation;
        // The fixture's AI is switched to the Allied side, so its own team, the opposing team and
        // the owners of the places have to change together.
        division.Team = ai.team = map.Berlin.Team = map.Hamburg.Team = Teams::ALLIED;
        ai.OtherTeam = map.Warsaw.Team = Teams::AXIS;
        GameLogic::PlayerTeam[0] = Teams::AXIS;
        map.Warsaw.Nationality = c.Land;
        ai.CalculateAIOrders();
        EXPECT_EQ(HasOrder(division, map.Warsaw, Order::ORDER_PARADROP), c.Dropped)
            << Nations::GetNationality(c.Nation) << " drop on " << Nations::GetName(c.Land) << " in "
            << c.Year;
    }
}

TEST_F(TurnPlanning, ReinforcesFromAPlaceWithTroopsToSpare) {
    GameLogic::DateStatic = Utilities::DateInt(2, 1941);
    Nations::DiplomaticStatus[Nations::ITALY] = Nations::DIPLOMACY_AT_WAR;
    const Division &italians = map.AddDivision(map.Hamburg, Nations::ITALY);
    Division &germans = map.AddDivision(map.Hamburg, Nations::GERMANY);
    ai.CalculateAIOrders();
    EXPECT_TRUE(HasOrder(germans, map.Berlin, Order::ORDER_MOVE_GROUND)); // for its own country first
    EXPECT_EQ(italians.Order, nullptr);                                   // needed where it is
    // Once the Germans are to leave, little is left over in Hamburg, so the Italians cannot be
    // spared as well.
    EXPECT_LT(StrengthBeyondNeed(map.Hamburg), 10000);

    // A static division still counts towards Hamburg's strength but cannot be sent, so the
    // Italians become the ones to spare.
    germans.AIStatic = true;
    ai.CalculateAIOrders();
    EXPECT_TRUE(HasOrder(italians, map.Berlin, Order::ORDER_MOVE_GROUND));
}

TEST_F(TurnPlanning, TheBritishLeaveFranceByDecember1940) {
    const Location &southampton =
        map.Add("Southampton", Nations::BRITAIN, -1000, -200, {SeaRegion::REGION_ATLANTIC});
    Location &paris = map.Add("Paris", Nations::FRANCE, -700, -400, {});
    Location &calais = map.Add("Calais", Nations::FRANCE, -750, -250, {SeaRegion::REGION_ATLANTIC});
    paris.LandRoute = {&calais};
    map.Prepare();
    const Division &coast = map.AddDivision(calais, Nations::BRITAIN, 5000);
    const Division &inland = map.AddDivision(paris, Nations::BRITAIN, 5000);
    GameLogic::PlayerTeam[0] = Teams::AXIS;

    // Plans for the other side's AI in the given month of 1940. The division in Paris must not get
    // a sea transport in any of these runs.
    const auto evacuates = [&](int month) {
        GameLogic::DateStatic = Utilities::DateInt(month, 1940);
        map.fai.CalculateAIOrders();
        EXPECT_FALSE(HasOrder(inland, southampton, Order::ORDER_MOVE_SEATRANSPORT));
        return HasOrder(coast, southampton, Order::ORDER_MOVE_SEATRANSPORT);
    };
    EXPECT_FALSE(evacuates(11));
    // The evacuation needs Paris in enemy hands, a month before December and the Historical
    // setting; the calls around this line take away one of these at a time.
    paris.Team = Teams::AXIS;
    EXPECT_TRUE(evacuates(11));
    EXPECT_FALSE(evacuates(12));
    map.fai.Historical = false;
    EXPECT_FALSE(evacuates(11));
}

// Only a damaged game has units outside its own map.
TEST_F(TurnPlanning, LeavesOutUnitsThatStandNowhere) {
    // Prepare is not called after this Add, so the place never enters the ranking.
    Location &nowhere = map.Add("Nowhere", Nations::GERMANY, 0, 0, {SeaRegion::REGION_ATLANTIC});
    const Division &division = map.AddDivision(nowhere, Nations::GERMANY);
    const Squadron &squadron = map.AddSquadron(nowhere, Nations::GERMANY, "Bf 109E-3");
    const TaskForce &taskForce = map.AddTaskForce(nowhere, Nations::GERMANY, "Z1-Class");
    // Cleared so that the counts below cover the planning alone. Whole lines are compared, one for
    // each of the three units.
    Log::Clear();
    ai.CalculateAIOrders();
    EXPECT_EQ(division.Order, nullptr);
    EXPECT_EQ(squadron.Order, nullptr);
    EXPECT_EQ(taskForce.Order, nullptr);
    EXPECT_EQ(std::ranges::count(Log::Lines(), "Error: location 'Nowhere'not in ranked list"), 3);
    EXPECT_EQ(std::ranges::count(Log::Lines(), "Error: Division is at null location"), 1);
}

TEST_F(TurnPlanning, EndsWhenThereIsNoEnemyLand) {
    map.AddDivision(map.Hamburg, Nations::GERMANY);
    ai.CalculateAIOrders();
    // A copy, because the second plan must leave the ranking of the first one as it was.
    const std::vector<Location *> ranking = ai.RankedLocation;
    for (Location *l : map.lman.location)
        l->Team = Teams::AXIS;
    ai.CalculateAIOrders();
    EXPECT_EQ(ai.HostileBaseCount, 0);
    EXPECT_EQ(ai.notes, "");
    EXPECT_EQ(ai.RankedLocation, ranking);
    // Every slot of the order list must be empty, including the one that the first plan may have
    // filled.
    EXPECT_EQ(std::ranges::count(map.game.order, nullptr), GameLogic::MAX_ORDERS);
}
