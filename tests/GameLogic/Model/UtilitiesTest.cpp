/*
 * Checks the helpers that turn dates, strengths, counts and place lists into text, and those that
 * decide whether a division may move. The text helpers are mostly checked through tables of inputs
 * and expected results, with values picked on both sides of each limit. The movement tests build a
 * small map, add places at chosen distances and then change one condition at a time, so that each
 * answer has a single cause.
 */
#include "Model/Utilities.h"

#include "GameLogic/SmallMap.h"
#include "Model/VehicleType.h"

#include <gtest/gtest.h>

#include <climits>

namespace quorvan {
namespace {

TEST(Utilities, CountsMonths) {
    SmallMap map;
    // Months are counted from 1900 with January as 1: 39 * 12 + 9 = 477.
    EXPECT_EQ(Utilities::DateInt(9, 1939), 477);
    EXPECT_EQ(Utilities::DateIntToText(477), "September 1939");
    // December is the edge case, since 480 divides evenly by 12 and must still belong to 1939, not
    // to 1940.
    EXPECT_EQ(Utilities::DateIntToText(480), "December 1939");
    EXPECT_EQ(Utilities::DateIntToText(481), "January 1940");
    EXPECT_EQ(Utilities::IntToDate(482), Date(1940, 2, 1));
    EXPECT_EQ(GameScreen::MonthNumberToText(13), "");
}

TEST(Utilities, AnnouncesAMonthOnce) {
    // A month counts when its first day is at least 0 and fewer than Days days ago. 482 is 1
    // February 1940, a leap year: on 1 March that is 29 days ago and inside 30, on 2 March it is
    // 30 and outside. With turns of 30 days, the first of a month thus falls into exactly one
    // turn.
    const struct {
        int Month;
        Date Now;
        int Days;
        bool Result;
    } cases[] = {
        {482, Date(1940, 2, 5), 30, true},
        {482, Date(1940, 1, 31), 30, false},
        {482, Date(1940, 3, 3), 30, false},
        {482, Date(1940, 3, 2), 30, false},
        {482, Date(1940, 3, 1), 30, true},
        {482, Date(1940, 2, 1), 30, true},
        // From damaged files.
        {2000000000, Date(1940, 2, 5), 30, false},
        {INT_MAX, Date(1940, 2, 5), INT_MAX, false},
        {INT_MIN, Date(1940, 2, 5), INT_MAX, false},
        {482, Date(1940, 2, 5), INT_MIN, false},
        {482, Date(9999, 2, 5), INT_MAX, true},
    };
    // The extreme values must give an answer without overflowing. The year 9999 is about 2.9
    // million days off, which still fits below INT_MAX.
    for (const auto &one : cases)
        EXPECT_EQ(Utilities::DateIntInLastTurn(one.Month, one.Now, one.Days), one.Result)
            << one.Month << " on " << one.Now.ToText() << " within " << one.Days;
}

TEST(Utilities, TellsStrengthOnlyAsFarAsItIsKnown) {
    SmallMap map;
    // Intel above 50 gives exact numbers, above 25 rounded ones, and 25 or less none. Rounding
    // goes down to a step, so 12,345 becomes 10,000+ and 60 guns become 50+. With no men, rough
    // intel still says <1,000 if there are guns, while poor intel gives an empty text even for a
    // unit with tanks.
    const struct {
        int Men, Tanks, Guns;
        float Intel;
        const char *Text;
    } ground[] = {
        {12345, 20, 1, 50.01f, "12,345 men, 20 tanks, 1 gun"},
        {0, 5, 1, 100, "5 tanks, 1 gun"},
        {1, 0, 0, 100, "1 man"},
        {0, 0, 0, 100, ""},
        {12345, 20, 60, 50, "10,000+ men, 10+ tanks, 50+ guns"},
        {0, 0, 60, 26, "<1,000 men, 50+ guns"},
        {1, 0, 0, 25, "Unknown strength"},
        {0, 9, 9, 25, ""},
    };
    for (const auto &one : ground)
        EXPECT_EQ(Utilities::GroundStr(one.Men, one.Tanks, one.Guns, one.Intel), one.Text);

    EXPECT_EQ(Utilities::AirStr(1, 51), "1 aircraft");
    // A number on a limit belongs to the lower range: 10 aircraft are 5-10, and 11 are 10-20.
    EXPECT_EQ(Utilities::AirStr(10, 30), "5-10 aircraft");
    EXPECT_EQ(Utilities::AirStr(11, 30), "10-20 aircraft");
    EXPECT_EQ(Utilities::AirStr(3, 25), "Unknown number of aircraft");
    // Zero is handled before the lack of intel, so nothing is said about an empty force.
    EXPECT_EQ(Utilities::AirStr(0, 25), "");
    EXPECT_EQ(Utilities::SeaStr(1200, 51), "1,200 ships");
    EXPECT_EQ(Utilities::SeaStr(2, 30), "1-2 ships");
    EXPECT_EQ(Utilities::SeaStr(3, 30), "3-5 ships");
}

TEST(Utilities, NamesTheTanksOfADivision) {
    SmallMap map;
    const Division &d = map.AddDivision(map.Berlin, Nations::GERMANY, 9000, 20, 0);
    // The name depends on the date, so the test asks for the vehicle of the current one instead of
    // writing a name down.
    const std::string tank = d.Type->GetVehicle(GameLogic::DateStatic)->Name;
    EXPECT_EQ(Utilities::GroundStr(&d, 100), "9,000 men, 20 " + tank);
    // Rough intel rounds the numbers but still names the tank.
    EXPECT_EQ(Utilities::GroundStr(&d, 30), "5,000+ men, 10+ " + tank);
}

TEST(Utilities, FindsTheRightWords) {
    // 11, 12 and 13 take "th" in spite of their last digit, and so does 112, so the last two
    // digits decide.
    const std::pair<int, const char *> ordinals[] = {
        {1, "1st"},   {2, "2nd"},     {3, "3rd"},     {4, "4th"}, {11, "11th"}, {13, "13th"},
        {21, "21st"}, {101, "101st"}, {112, "112th"}, {0, "0th"}, {-1, "-1th"}};
    for (const auto &[number, text] : ordinals)
        EXPECT_EQ(Utilities::Int2Ordinal(number), text);
    // Zero gives an empty text, and 1500 gets no comma here, unlike the numbers in GroundStr.
    const std::pair<int, const char *> counts[] = {
        {0, ""}, {1, "1 bus"}, {2, "2 buses"}, {1500, "1500 buses"}};
    for (const auto &[number, text] : counts)
        EXPECT_EQ(Utilities::CountStr(number, "bus"), text);
    EXPECT_EQ(Utilities::CountStr(3, "ship"), "3 ships");
    // Halves go to the even neighbour: 12.5 becomes 12 and 1.5 becomes 2. A fall of half a percent
    // rounds to zero and must show as +0%, not -0%.
    const std::pair<float, const char *> changes[] = {{1.0f, "+0%"},   {1.125f, "+12%"}, {0.875f, "-12%"},
                                                      {1.005f, "+0%"}, {1.015f, "+2%"},  {0.995f, "+0%"}};
    for (const auto &[factor, text] : changes)
        EXPECT_EQ(Utilities::PercentChangeStr(factor), text) << factor;

    SmallMap map;
    // London is listed twice but named once, so the text counts different places.
    std::vector<Location *> places{&map.London, &map.London};
    EXPECT_EQ(Utilities::LocationListString(places), "London");
    places.push_back(&map.Berlin);
    EXPECT_EQ(Utilities::LocationListString(places), "London and Berlin");
    places.push_back(&map.Warsaw);
    EXPECT_EQ(Utilities::LocationListString(places), "London, Berlin, and Warsaw");
}

TEST(Utilities, DivisionsMoveOverlandAndBySea) {
    SmallMap map;
    // Munich and Vienna are only 20 km apart, one just inside a division's reach from Berlin and
    // the other just outside.
    Location &munich = map.Add("Munich", Nations::GERMANY, 0, -640, {});
    Location &vienna = map.Add("Vienna", Nations::GERMANY, 0, -660, {});
    Location &lodz = map.Add("Lodz", Nations::GERMANY, 500, -100, {});
    munich.LandRoute = {&map.Hamburg, &vienna};
    lodz.LandRoute = {&map.Warsaw};
    // Prepare runs after the last place and route are set, so that it takes in all of them.
    map.Prepare();
    const Division &german = map.AddDivision(map.Berlin, Nations::GERMANY);
    const auto byPlayer = [&](const Location &to) {
        return Utilities::DivisionCanMoveByLand(&german, &to, &map.victory, &map.lman);
    };
    EXPECT_EQ(byPlayer(map.Warsaw), Utilities::MOVEMENT_LAND);
    // LastCalculatedPath is left over from the latest query. Empty means no search was made; the
    // next query leaves Berlin, Hamburg and Munich in it.
    EXPECT_TRUE(map.lman.LastCalculatedPath.empty()) << "a neighbour needs no path";
    EXPECT_EQ(byPlayer(munich), Utilities::MOVEMENT_LAND);
    EXPECT_EQ(map.lman.LastCalculatedPath.size(), 3u);
    EXPECT_EQ(byPlayer(vienna), Utilities::ERROR_OUT_OF_RANGE_LAND) << "650 km and more";
    EXPECT_EQ(byPlayer(lodz), Utilities::ERROR_NO_ROUTE) << "only through Warsaw";

    const Division &coastal = map.AddDivision(map.Hamburg, Nations::GERMANY);
    const auto bySea = [&](const Division &d, const Location &to) {
        return Utilities::DivisionCanMoveBySea(&d, &to, &map.victory, nullptr);
    };
    EXPECT_EQ(bySea(coastal, map.Danzig), Utilities::MOVEMENT_SEA);
    EXPECT_EQ(bySea(german, map.Warsaw), Utilities::ERROR_SOURCE_LANDLOCKED);
    EXPECT_EQ(bySea(coastal, map.Warsaw), Utilities::ERROR_DESTINATION_LANDLOCKED);
    EXPECT_EQ(bySea(map.AddDivision(map.London, Nations::BRITAIN), map.Danzig),
              Utilities::ERROR_OTHER_SEA_REGION);
    // The order that has just been possible is tried again, so only the ban can explain the
    // refusal.
    map.victory.AllowNavalMoves[Teams::AXIS] = false;
    EXPECT_EQ(bySea(coastal, map.Danzig), Utilities::ERROR_NAVAL_MOVEMENT_BANNED);
}

TEST(Utilities, TheComputersDivisionsKeepToTheirPlaceInTheWar) {
    SmallMap map;
    Division &german = map.AddDivision(map.Hamburg, Nations::GERMANY);
    const auto move = [&](const Location &to) {
        return Utilities::AIDivisionCanMove(&german, &to, &map.victory, true, nullptr);
    };
    // Land is tried first and the sea second: Berlin is reached overland, Danzig by ship.
    EXPECT_EQ(move(map.Berlin), Utilities::MOVEMENT_LAND);
    EXPECT_EQ(move(map.Danzig), Utilities::MOVEMENT_SEA);
    map.victory.Naval = false;
    EXPECT_EQ(move(map.London), Utilities::ERROR_OTHER)
        << "no landings in a war on land; the land's answer counts";
    // A neutral may still move within its own country, but not to Danzig, which isn't German.
    Nations::DiplomaticStatus[Nations::GERMANY] = Nations::DIPLOMACY_NEUTRAL;
    EXPECT_EQ(move(map.Berlin), Utilities::MOVEMENT_LAND);
    EXPECT_EQ(move(map.Danzig), Utilities::ERROR_NATION_BANNED);
    // AIStatic pins the division, so even the move allowed a moment ago is refused.
    german.AIStatic = true;
    EXPECT_EQ(move(map.Berlin), Utilities::ERROR_OTHER);
}

} // namespace
} // namespace quorvan
