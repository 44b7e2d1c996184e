/*
 * Compares the built-in orders of battle of the campaigns with two tables of expected figures.
 * Tally reduces a campaign's starting divisions, squadrons and task forces to one Forces row for
 * each nation, and the first test looks these rows up by campaign and nation, whatever their
 * order. The second test reduces each group of reinforcements to its date and sizes and compares
 * the whole list with Groups in sequence. Both walk CampaignOrderOfBattle::All(), so a change to a
 * campaign's units or strengths usually needs a matching change in a table. The last test covers
 * the lookup of a campaign by its key.
 */
#include "OrdersOfBattle/CampaignOrderOfBattle.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <ostream>
#include <string_view>
#include <vector>

namespace quorvan {
namespace {

using namespace OrdersOfBattle;

// What a nation has when a campaign begins. Men, tanks and guns are those of the divisions given by name.
struct Forces {
    // Together with Nationality this identifies a row, since one nation appears in many campaigns:
    // GERMANY has 127 named divisions in Europe1939 and 61 in Poland. It is a view and owns no
    // text, so the name it refers to must outlive the row.
    std::string_view Campaign;
    // A plain int, so a failure message shows the number of the nation and not its name. The
    // campaign in front of it and the counts behind it help to find the row in the table.
    int Nationality = 0;
    // Each division entry counts in exactly one of the three, so their sum is the nation's number
    // of entries. BRITAIN in Europe1941 has 51 + 17 + 0 = 68. The table fills the fields by
    // position, so the order of declaration is also the order of its columns, and a field put in
    // between would shift all the numbers after it.
    int NamedDivisions = 0, TypedDivisions = 0, RandomDivisions = 0;
    // Sums over the nation's entries, not averages. The highest total of men in the table is
    // 3009359, for the USSR in Europe1944, which leaves an int plenty of room.
    int Men = 0, Tanks = 0, Guns = 0;
    // Aircraft stands between the two counts because it belongs to the named squadrons: GERMANY in
    // Poland has one named squadron with 18 aircraft. Rows with random squadrons alone show 0
    // aircraft, as the USSR does in Europe1939 with 68 of them.
    int NamedSquadrons = 0, Aircraft = 0, RandomSquadrons = 0;
    // Here the random ones come first and the named ones last, the reverse of the divisions, which
    // is easy to get wrong when adding a row. Ships goes with the named task forces: VICHY_FRANCE
    // in Europe1941 has 7 of them with 68 ships, while the 5 random and 27 composed ones of
    // GERMANY in the same campaign leave it at 0.
    int RandomTaskForces = 0, ComposedTaskForces = 0, NamedTaskForces = 0, Ships = 0;

    // Compares all the fields, the campaign name by its text and not by its address. A field added
    // later joins the comparison by itself, and a table row that does not mention it expects the
    // default of 0 if it is declared last.
    bool operator==(const Forces &) const = default;
    // GoogleTest finds this friend through the argument's type and uses it to print both sides of
    // a failed comparison; without it the message would show raw bytes. The US row of Husky ends
    // in "7 named, 0 typed, 0 random divisions with 85979 / 240 / 582; 1 squadrons with 22
    // aircraft, 6 random; task forces 0 / 0 / 1 with 10 ships". The three figures after the
    // divisions are men, tanks and guns, and the three after the task forces are random, composed
    // and named.
    friend std::ostream &operator<<(std::ostream &out, const Forces &f) {
        return out << f.Campaign << " nation " << f.Nationality << ": " << f.NamedDivisions << " named, "
                   << f.TypedDivisions << " typed, " << f.RandomDivisions << " random divisions with "
                   << f.Men << " / " << f.Tanks << " / " << f.Guns << "; " << f.NamedSquadrons
                   << " squadrons with " << f.Aircraft << " aircraft, " << f.RandomSquadrons
                   << " random; task forces " << f.RandomTaskForces << " / " << f.ComposedTaskForces << " / "
                   << f.NamedTaskForces << " with " << f.Ships << " ships";
    }
};

// One group of reinforcements, reduced to when it comes and how many units of each kind it brings.
// The units themselves are not kept, so exchanging one division for another within a group leaves
// the value equal, while adding or removing one changes it.
struct Group {
    std::string_view Campaign;
    // The month comes first, in the table as well as in the test that fills these from Arrival.
    // Both are ints, so the compiler would accept them the wrong way round.
    int Month = 0, Year = 0;
    // Needed to tell groups of the same month apart. Europe1941 has two for April 1942: an
    // ordinary one with 13 divisions and 6 squadrons, and an invasion force with a single task
    // force.
    bool InvasionForce = false;
    // Of type std::size_t because the test fills them from size() inside braces, where narrowing
    // to int would not compile. They count entries in the group, whatever strength those have.
    std::size_t Divisions = 0, Squadrons = 0, TaskForces = 0;

    // Comparing two vectors of groups uses this for each pair of elements, so a difference in any
    // field of any group fails the whole comparison.
    bool operator==(const Group &) const = default;
    // Prints a group in one short piece, since GoogleTest shows many of them side by side when the
    // lists differ. The invasion force of May 1941 in Europe1939 reads "Europe1939 5/1941 invasion
    // 21 / 2 / 0", and an ordinary group leaves the word out, as in "Europe1939 1/1940 0 / 0 / 1".
    friend std::ostream &operator<<(std::ostream &out, const Group &g) {
        return out << g.Campaign << " " << g.Month << "/" << g.Year << (g.InvasionForce ? " invasion " : " ")
                   << g.Divisions << " / " << g.Squadrons << " / " << g.TaskForces;
    }
};

// clang-format off
const std::vector<Forces> StartForces = {
    {"Europe1939",      BRITAIN,                58,  0,   0,  559663,  444,  5940, 12,  216,   0, 16,  0, 0,  0},
    {"Europe1939",      POLAND,                 53,  0,   0,  373309,  111,  2364,  0,    0,   0,  0,  0, 0,  0},
    {"Europe1939",      GERMANY,               127,  0,   0, 1501961, 3746, 16862,  1,   18,   8, 13,  5, 0,  0},
    {"Europe1939",      SLOVAKIA,                3,  0,   0,   33269,    0,   452,  0,    0,   0,  0,  0, 0,  0},
    {"Europe1939",      FRANCE,                109,  0,   0,  811720, 1452,  8987,  0,    0,   0,  4,  0, 0,  0},
    {"Europe1939",      BELGIUM,                28,  0,   0,  151930,  141,   932,  0,    0,   0,  0,  0, 0,  0},
    {"Europe1939",      DUTCH,                  20,  0,   0,   82122,   23,  1096,  0,    0,   0,  0,  0, 0,  0},
    {"Europe1939",      ITALY,                  32,  0,   0,  301050,  798,  1935,  0,    0,   5,  4,  0, 0,  0},
    {"Europe1939",      KINGDOM_OF_YUGOSLAVIA,  43,  0,   0,  214554,   50,  1892,  0,    0,   0,  0,  0, 0,  0},
    {"Europe1939",      GREECE,                 25,  0,   0,  104822,    0,  1322,  0,    0,   0,  0,  0, 0,  0},
    {"Europe1939",      USSR,                  241,  0,   0, 1297086, 3786, 10174,  0,    0,  68,  0,  0, 0,  0},
    {"Europe1939",      FINLAND,                26,  0,   0,  119328,    0,   722,  0,    0,   3,  0,  0, 0,  0},
    {"Europe1939",      ROMANIA,                17,  0,   0,  151640,  140,  1105,  0,    0,   0,  3,  0, 0,  0},
    {"Europe1939",      ETHIOPIA,                0,  4,   0,       0,    0,     0,  0,    0,   0,  0,  0, 0,  0},
    {"Europe1939",      US,                      0,  0,  19,       0,    0,     0,  0,    0,  42,  7,  0, 0,  0},
    {"Europe1939",      SOUTH_AFRICA,            0,  0,   0,       0,    0,     0,  0,    0,   3,  0,  0, 0,  0},
    {"Europe1939",      CANADA,                  0,  0,   0,       0,    0,     0,  0,    0,   0,  4,  0, 0,  0},
    {"Europe1939",      BULGARIA,                0,  0,   0,       0,    0,     0,  0,    0,   0,  3,  0, 0,  0},
    {"Europe1941",      BRITAIN,                51, 17,   0,  431763, 1157,  4425,  0,    0,  19, 22,  0, 0,  0},
    {"Europe1941",      NATIONALIST_SPAIN,       1,  0,   0,   12500,    0,    85,  1,   25,   0,  0,  0, 0,  0},
    {"Europe1941",      GERMANY,               109,  0,   0, 1608496, 6617, 11290,  0,    0,  30,  5, 27, 0,  0},
    {"Europe1941",      HUNGARY,                 3,  0,   0,   30600,   82,    55,  0,    0,   0,  0,  0, 0,  0},
    {"Europe1941",      SLOVAKIA,                1,  0,   0,   16200,    0,    45,  0,    0,   5,  0,  0, 0,  0},
    {"Europe1941",      ROMANIA,                17,  0,   0,  228000,  180,  1105,  0,    0,   0,  5,  0, 0,  0},
    {"Europe1941",      ITALY,                  50,  0,   0,  385822, 1087,  4483,  0,    0,   0,  7,  5, 0,  0},
    {"Europe1941",      USSR,                  258,  0,   0, 2138724, 4456, 10915,  0,    0,  38,  0,  0, 0,  0},
    {"Europe1941",      KINGDOM_OF_YUGOSLAVIA,  43,  0,   0,  244554,    0,  1892,  0,    0,   0,  0,  0, 0,  0},
    {"Europe1941",      GREECE,                 26,  0,   0,  182378,    0,  1367,  0,    0,   0,  0,  0, 0,  0},
    {"Europe1941",      AUSTRALIA,               6,  0,   0,   46731,   40,   579,  1,   25,   0,  0,  0, 3,  7},
    {"Europe1941",      NEW_ZEALAND,             1,  0,   0,   10200,    0,   125,  0,    0,   0,  0,  0, 0,  0},
    {"Europe1941",      SOUTH_AFRICA,            2,  0,   0,   24400,   20,   250,  0,    0,   6,  0,  0, 0,  0},
    {"Europe1941",      FREE_FRANCE,             3,  0,   0,   15111,    0,   270,  0,    0,   0,  0,  1, 0,  0},
    {"Europe1941",      VICHY_FRANCE,           12,  0,   0,   34819,    0,   405,  0,    0,   0,  0,  0, 7, 68},
    {"Europe1941",      US,                      0,  5,   0,       0,    0,     0,  0,    0,  29,  7,  0, 0,  0},
    {"Europe1941",      FINLAND,                27,  0,   0,  153006,    0,   419,  0,    0,   3,  0,  0, 0,  0},
    {"Europe1941",      ETHIOPIA,                0,  4,   0,       0,    0,     0,  0,    0,   0,  0,  0, 0,  0},
    {"Europe1941",      CANADA,                  0,  0,   0,       0,    0,     0,  0,    0,   0,  4,  0, 0,  0},
    {"Europe1941",      BULGARIA,                0,  0,   0,       0,    0,     0,  0,    0,   0,  3,  0, 0,  0},
    {"Europe1942",      BRITAIN,                32, 16,   0,  368396, 1005,  4077,  0,    0,  14, 17,  0, 0,  0},
    {"Europe1942",      GERMANY,                73,  0,  28,  746454, 2009,  9261,  0,    0,   9,  5, 17, 0,  0},
    {"Europe1942",      BULGARIA,                0,  0,   3,       0,    0,     0,  0,    0,   0,  3,  0, 0,  0},
    {"Europe1942",      ITALY,                  42,  0,   5,  373200, 1000,  1820,  0,    0,   0,  7,  0, 0,  0},
    {"Europe1942",      CROATIA,                 1,  0,   3,    1455,    0,    22,  0,    0,   3,  0,  0, 0,  0},
    {"Europe1942",      AUSTRALIA,               1,  0,   0,   10200,   20,   125,  3,   60,   0,  0,  0, 0,  0},
    {"Europe1942",      NEW_ZEALAND,             1,  0,   0,   10200,    0,   125,  1,   25,   0,  0,  0, 0,  0},
    {"Europe1942",      SOUTH_AFRICA,            2,  0,   0,   24400,   40,   250,  0,    0,   0,  0,  0, 0,  0},
    {"Europe1942",      FREE_FRANCE,             2,  0,   0,    6408,    0,   180,  0,    0,   0,  0,  0, 0,  0},
    {"Europe1942",      GREECE,                  1,  0,   0,    4556,    0,    45,  0,    0,   0,  0,  0, 0,  0},
    {"Europe1942",      VICHY_FRANCE,            4,  0,   0,   14789,    0,   191,  0,    0,   0,  0,  0, 7, 67},
    {"Europe1942",      USSR,                   50,  0, 124,  541642,  306,  2183,  1,   20,  83,  5,  0, 0,  0},
    {"Europe1942",      NATIONALIST_SPAIN,       1,  0,   0,   12500,    0,    85,  1,   25,   0,  0,  0, 0,  0},
    {"Europe1942",      SLOVAKIA,                1,  0,   0,   16200,    0,    45,  0,    0,   0,  0,  0, 0,  0},
    {"Europe1942",      ROMANIA,                18,  0,   0,  181100,   60,   810,  0,    0,   2,  5,  0, 0,  0},
    {"Europe1942",      HUNGARY,                10,  0,   0,   71500,   50,   300,  0,    0,   0,  0,  0, 0,  0},
    {"Europe1942",      FINLAND,                19,  0,   0,  146342,   70,   369,  0,    0,   0,  0,  0, 0,  0},
    {"Europe1942",      US,                     32,  0,   0,  416276, 2183,  3440,  0,    0,  44,  7,  0, 0,  0},
    {"Europe1942",      CANADA,                  2,  0,   0,   30508,  241,   237,  0,    0,   2,  4,  0, 0,  0},
    {"Europe1942",      POLAND,                  1,  0,   0,   11916,  152,    72,  0,    0,   0,  0,  0, 0,  0},
    {"Europe1943",      GERMANY,                68,  0,   9,  575820, 1036,  8969,  0,    0,   0,  5,  9, 0,  0},
    {"Europe1943",      ROMANIA,                 9,  0,   1,   53300,    0,   405,  0,    0,   0,  3,  0, 0,  0},
    {"Europe1943",      HUNGARY,                 3,  0,   1,   11600,    0,    75,  0,    0,   0,  0,  0, 0,  0},
    {"Europe1943",      FINLAND,                20,  0,   0,  147832,   70,   384,  0,    0,   0,  0,  0, 0,  0},
    {"Europe1943",      ITALY,                  31,  0,   5,  279400,   10,   920,  0,    0,   0,  0,  0, 0,  0},
    {"Europe1943",      SLOVAKIA,                1,  0,   0,    9200,    0,    45,  0,    0,   0,  0,  0, 0,  0},
    {"Europe1943",      BULGARIA,                0,  0,   3,       0,    0,     0,  0,    0,   0,  2,  0, 0,  0},
    {"Europe1943",      CROATIA,                 0,  0,   9,       0,    0,     0,  0,    0,   4,  0,  0, 0,  0},
    {"Europe1943",      US,                     32,  0,   0,  416276, 2183,  3440,  1,   22,  75,  7,  1, 0,  0},
    {"Europe1943",      AUSTRALIA,               1,  0,   0,   10200,   20,   125,  4,   87,   0,  0,  0, 0,  0},
    {"Europe1943",      BRITAIN,                32,  5,   0,  368396, 1005,  4077,  0,    0,  14, 12,  0, 0,  0},
    {"Europe1943",      USSR,                   40,  0, 179,  466042,  306,  1793,  1,   20, 114,  0,  0, 0,  0},
    {"Europe1943",      POLAND,                  1,  0,   0,   11916,  152,    72,  0,    0,   0,  0,  0, 0,  0},
    {"Europe1943",      CANADA,                  2,  0,   0,   30508,  241,   237,  0,    0,   2,  4,  0, 0,  0},
    {"Europe1943",      SOUTH_AFRICA,            2,  0,   0,   24400,   20,   250,  6,  108,   0,  0,  0, 0,  0},
    {"Europe1943",      NEW_ZEALAND,             1,  0,   0,   10200,   40,   125,  3,   75,   0,  0,  0, 0,  0},
    {"Europe1943",      FREE_FRANCE,             2,  0,   0,    6408,    0,   180,  3,   61,   0,  0,  0, 0,  0},
    {"Europe1943",      GREECE,                  1,  0,   0,    4556,    0,    45,  0,    0,   0,  0,  0, 0,  0},
    {"Europe1943",      YUGOSLAVIA_NRA,          0,  0,  15,       0,    0,     0,  0,    0,   0,  0,  0, 0,  0},
    {"Europe1944",      BRITAIN,                38,  5,   0,  444684, 1087,  4754,  0,    0,  14, 12,  0, 0,  0},
    {"Europe1944",      GERMANY,               288,  0,  10, 2579608, 7447, 29630,  0,    0,   0,  5,  9, 0,  0},
    {"Europe1944",      HUNGARY,                15,  0,   1,  148152,   56,   809,  0,    0,   0,  0,  0, 0,  0},
    {"Europe1944",      ROMANIA,                19,  0,   1,  174537,    0,  1494,  0,    0,   0,  0,  0, 0,  0},
    {"Europe1944",      YUGOSLAVIA_NRA,          1,  0,  14,    6520,   65,    30,  2,   44,   0,  0,  0, 0,  0},
    {"Europe1944",      CROATIA,                 0,  0,   5,       0,    0,     0,  0,    0,   2,  0,  0, 0,  0},
    {"Europe1944",      AUSTRALIA,               1,  0,   0,   10200,   20,   125,  4,   87,   0,  0,  0, 0,  0},
    {"Europe1944",      NEW_ZEALAND,             2,  0,   0,   19460,   44,   250,  3,   75,   0,  0,  0, 0,  0},
    {"Europe1944",      SOUTH_AFRICA,            2,  0,   0,   24400,   20,   250,  6,  108,   0,  0,  0, 0,  0},
    {"Europe1944",      FREE_FRANCE,             3,  0,   0,   17658,    0,   244,  3,   61,   0,  0,  0, 0,  0},
    {"Europe1944",      GREECE,                  1,  0,   0,    4556,    0,    45,  0,    0,   0,  0,  0, 0,  0},
    {"Europe1944",      USSR,                  341,  0,   3, 3009359, 9088, 18858,  1,   20,   0,  0,  0, 0,  0},
    {"Europe1944",      POLAND,                  8,  0,   0,   68975,  227,   572,  0,    0,   0,  0,  0, 0,  0},
    {"Europe1944",      FINLAND,                20,  0,   0,  147832,   70,   384,  0,    0,   0,  0,  0, 0,  0},
    {"Europe1944",      US,                     35,  0,   0,  442426, 2223,  3634,  1,   22,   5,  7,  1, 0,  0},
    {"Europe1944",      CANADA,                  4,  0,   0,   61740,  241,   530,  0,    0,   2,  4,  0, 0,  0},
    {"Europe1944",      KINGDOM_OF_ITALY,        6,  0,   0,   50294,   20,   517,  3,   60,   0,  0,  0, 0,  0},
    {"Europe1944",      BRAZIL,                  1,  0,   0,   12500,   20,    98,  1,   18,   0,  0,  0, 0,  0},
    {"Italy",           US,                     10,  0,   0,  123479,  300,   786,  1,   22,   0,  0,  0, 0,  0},
    {"Italy",           BRITAIN,                15,  0,   0,  174700,  160,  1780,  0,    0,   0,  0,  0, 0,  0},
    {"Italy",           CANADA,                  1,  0,   0,   14200,    0,   128,  0,    0,   0,  0,  0, 0,  0},
    {"Italy",           GERMANY,                29,  0,   0,  259400,  627,  2667,  0,    0,   0,  0,  0, 0,  0},
    {"Italy",           ITALY,                  27,  0,   0,  258400,   40,   680,  0,    0,   0,  0,  0, 0,  0},
    {"Italy",           FREE_FRANCE,             0,  0,   0,       0,    0,     0,  2,   36,   0,  0,  0, 0,  0},
    {"Italy",           SOUTH_AFRICA,            0,  0,   0,       0,    0,     0,  6,  108,   0,  0,  0, 0,  0},
    {"Italy",           AUSTRALIA,               0,  0,   0,       0,    0,     0,  1,   22,   0,  0,  0, 0,  0},
    {"WesternDesert",   BRITAIN,                 8,  0,   0,   69900,  100,   492, 15,  263,   0,  0,  0, 0,  0},
    {"WesternDesert",   ITALY,                  15,  0,   0,  152200,  570,   750,  0,    0,   3,  0,  0, 0,  0},
    {"ElAlamein",       BRITAIN,                15,  0,   0,  144640,  832,  1357, 21,  378,   5,  0,  0, 0,  0},
    {"ElAlamein",       AUSTRALIA,               1,  0,   0,   10200,   30,   125,  1,   18,   0,  0,  0, 0,  0},
    {"ElAlamein",       NEW_ZEALAND,             1,  0,   0,   10200,    0,   125,  0,    0,   0,  0,  0, 0,  0},
    {"ElAlamein",       SOUTH_AFRICA,            2,  0,   0,   24400,   20,   250,  7,  126,   0,  0,  0, 0,  0},
    {"ElAlamein",       FREE_FRANCE,             2,  0,   0,    6408,    0,   180,  1,   18,   0,  0,  0, 0,  0},
    {"ElAlamein",       GREECE,                  1,  0,   0,    4556,    0,    45,  0,    0,   0,  0,  0, 0,  0},
    {"ElAlamein",       ITALY,                  16,  0,   0,  142500,  960,   880,  0,    0,  20,  0,  0, 0,  0},
    {"ElAlamein",       GERMANY,                 6,  0,   0,   60620,  805,   540,  0,    0,  13,  0,  0, 0,  0},
    {"ElAlamein",       VICHY_FRANCE,            4,  0,   0,   14789,    0,   191,  0,    0,   0,  0,  0, 0,  0},
    {"Norway",          GERMANY,                 1,  0,   9,    8500,    0,     0,  0,    0,   7,  0,  0, 0,  0},
    {"Norway",          DENMARK,                 0,  0,   2,       0,    0,     0,  0,    0,   0,  0,  0, 0,  0},
    {"Norway",          NORWAY,                  0,  0,   6,       0,    0,     0,  0,    0,   0,  0,  0, 0,  0},
    {"CaseYellow",      GERMANY,               114,  0,   0, 1316626, 2230, 14087,  0,    0,   0,  0,  0, 0,  0},
    {"CaseYellow",      FRANCE,                118,  0,   0,  965330, 1598, 10420,  0,    0,   0,  0,  0, 0,  0},
    {"CaseYellow",      BRITAIN,                31,  0,   0,  255178,  171,  3533, 14,  187,   8,  0,  0, 0,  0},
    {"CaseYellow",      BELGIUM,                28,  0,   0,  151930,  141,   932,  0,    0,   0,  0,  0, 0,  0},
    {"CaseYellow",      DUTCH,                  20,  0,   0,   77780,    0,  1062,  0,    0,   0,  0,  0, 0,  0},
    {"CaseYellow",      ITALY,                   9,  0,   0,   76500,    0,   585,  0,    0,   0,  0,  0, 0,  0},
    {"CaseYellow",      POLAND,                  2,  0,   0,   16644,    0,   126,  3,   51,   0,  0,  0, 0,  0},
    {"Stalingrad",      USSR,                   30,  0,   0,  368000,  270,  1750,  0,    0,   0,  0,  0, 0,  0},
    {"Stalingrad",      GERMANY,                27,  0,   0,  340918,  960,  2243,  0,    0,   0,  0,  0, 0,  0},
    {"Stalingrad",      CROATIA,                 1,  0,   0,    1455,    0,    22,  0,    0,   0,  0,  0, 0,  0},
    {"Stalingrad",      ROMANIA,                18,  0,   0,  183600,   60,   810,  0,    0,   0,  0,  0, 0,  0},
    {"Stalingrad",      ITALY,                  10,  0,   0,   84500,   40,   600,  0,    0,   0,  0,  0, 0,  0},
    {"Stalingrad",      HUNGARY,                10,  0,   0,   71500,   50,   300,  0,    0,   0,  0,  0, 0,  0},
    {"Kursk",           GERMANY,                65,  0,   0,  822816, 4919,  5416,  0,    0,   0,  0,  0, 0,  0},
    {"Kursk",           USSR,                  142,  0,   0, 1710000, 3391,  8210,  0,    0,   0,  0,  0, 0,  0},
    {"Kursk",           FREE_FRANCE,             0,  0,   0,       0,    0,     0,  1,   25,   0,  0,  0, 0,  0},
    {"Barbarossa",      GERMANY,               103,  0,   0, 1547876, 5226, 10750,  0,    0,  77,  0,  0, 0,  0},
    {"Barbarossa",      ROMANIA,                17,  0,   0,  228000,  140,  1105,  0,    0,   7,  0,  0, 0,  0},
    {"Barbarossa",      HUNGARY,                 3,  0,   0,   30600,   82,    55,  0,    0,   0,  0,  0, 0,  0},
    {"Barbarossa",      ITALY,                   3,  0,   0,   32000,   64,   195,  0,    0,   0,  0,  0, 0,  0},
    {"Barbarossa",      SLOVAKIA,                1,  0,   0,   16200,    0,    45,  0,    0,   0,  0,  0, 0,  0},
    {"Barbarossa",      USSR,                  208,  0,   0, 2466500, 3610,  9360,  0,    0,  38,  0,  0, 0,  0},
    {"Overlord",        BRITAIN,                10,  0,   0,  139964,   82,  1360,  0,    0,   3,  0,  0, 1,  1},
    {"Overlord",        US,                      8,  0,   0,   87204,  285,   780,  0,    0,  18,  4,  0, 0,  0},
    {"Overlord",        FREE_FRANCE,             1,  0,   0,   11250,    0,    64,  0,    0,   0,  0,  0, 0,  0},
    {"Overlord",        CANADA,                  1,  0,   0,   17032,    0,   165,  0,    0,   3,  0,  0, 0,  0},
    {"Overlord",        GERMANY,                76,  0,   0,  701720, 1730,  7821,  0,    0,  19,  0,  0, 0,  0},
    {"Bagration",       GERMANY,               171,  0,   0, 1462821, 5040, 14876,  0,    0,  16,  0,  0, 0,  0},
    {"Bagration",       HUNGARY,                15,  0,   0,  148152,   56,   809,  0,    0,   0,  0,  0, 0,  0},
    {"Bagration",       ROMANIA,                21,  0,   0,  194151,    0,  1676,  0,    0,   0,  0,  0, 0,  0},
    {"Bagration",       USSR,                  328,  0,   0, 2879317, 9052, 18280,  0,    0,  64,  0,  0, 0,  0},
    {"Bagration",       POLAND,                  7,  0,   0,   57059,   75,   500,  0,    0,   0,  0,  0, 0,  0},
    {"Balkans",         GERMANY,                30,  0,   0,  379476, 1755,  4066,  0,    0,  11,  0,  0, 0,  0},
    {"Balkans",         HUNGARY,                 4,  0,   0,   20408,   60,   314,  0,    0,   0,  0,  0, 0,  0},
    {"Balkans",         ITALY,                  31,  0,   0,  212322,   45,  3408,  0,    0,   3,  0,  0, 0,  0},
    {"Balkans",         KINGDOM_OF_YUGOSLAVIA,  43,  0,   0,  244554,   50,  1892,  0,    0,   0,  0,  0, 0,  0},
    {"Balkans",         GREECE,                 25,  0,   0,  177822,    0,  1322,  0,    0,   0,  0,  0, 0,  0},
    {"Balkans",         BRITAIN,                 6,  0,   0,   30616,  132,   243,  0,    0,   6,  0,  0, 0,  0},
    {"Balkans",         NEW_ZEALAND,             1,  0,   0,   14083,    0,   171,  0,    0,   0,  0,  0, 0,  0},
    {"Balkans",         AUSTRALIA,               4,  0,   0,   28314,    0,   382,  0,    0,   0,  0,  0, 0,  0},
    {"WinterWar",       USSR,                   51,  0,   0,  160824,  846,  1587,  0,    0,  17,  0,  0, 0,  0},
    {"WinterWar",       FINLAND,                25,  0,   0,   90872,    0,    92,  0,    0,   9,  0,  0, 0,  0},
    {"ContinuationWar", FINLAND,                20,  0,   0,  147832,   70,   384,  0,    0,   9,  0,  0, 0,  0},
    {"ContinuationWar", GERMANY,                 6,  0,   0,   44110,    5,   150,  0,    0,   9,  0,  0, 0,  0},
    {"ContinuationWar", USSR,                   13,  0,   0,  165042,   36,   578,  0,    0,  14,  0,  0, 0,  0},
    {"Ardennes",        GERMANY,                34,  0,   0,  242586, 1282,   413,  0,    0,   0,  0,  0, 0,  0},
    {"Ardennes",        US,                     29,  0,   0,  221076, 1928,  2524,  0,    0,  18,  0,  0, 0,  0},
    {"Ardennes",        BRITAIN,                 8,  0,   0,   56024,  287,   691,  0,    0,  13,  0,  0, 0,  0},
    {"SiegfriedLine",   BRITAIN,                20,  0,   0,  237436,  563,  2493,  0,    0,  19,  0,  0, 0,  0},
    {"SiegfriedLine",   US,                     27,  0,   0,  334246, 1777,  2901,  0,    0,  27,  0,  0, 0,  0},
    {"SiegfriedLine",   CANADA,                  3,  0,   0,   44540,  241,   402,  0,    0,   5,  0,  0, 0,  0},
    {"SiegfriedLine",   FREE_FRANCE,             5,  0,   0,   59658,  375,   505,  0,    0,   0,  0,  0, 0,  0},
    {"SiegfriedLine",   POLAND,                  1,  0,   0,   11916,  152,    72,  0,    0,   0,  0,  0, 0,  0},
    {"SiegfriedLine",   GERMANY,                76,  0,   0,  629422,  887,  7254,  0,    0,  34,  0,  0, 0,  0},
    {"BattleOfBritain", BRITAIN,                 0,  0,   0,       0,    0,     0, 64,  584,   0,  0,  0, 0,  0},
    {"BattleOfBritain", CANADA,                  0,  0,   0,       0,    0,     0,  1,    8,   0,  0,  0, 0,  0},
    {"BattleOfBritain", GERMANY,                 0,  0,   0,       0,    0,     0, 92, 1932,   0,  0,  0, 0,  0},
    {"BattleOfBritain", ITALY,                   0,  0,   0,       0,    0,     0,  3,   57,   0,  0,  0, 0,  0},
    {"Poland",          POLAND,                 53,  0,   0,  373309,  111,  2364,  0,    0,   0,  0,  0, 0,  0},
    {"Poland",          GERMANY,                61,  0,   0,  749411, 2791,  8793,  1,   18,   0,  0,  0, 0,  0},
    {"Poland",          SLOVAKIA,                3,  0,   0,   33269,    0,   452,  0,    0,   0,  0,  0, 0,  0},
    {"Husky",           US,                      7,  0,   0,   85979,  240,   582,  1,   22,   6,  0,  0, 1, 10},
    {"Husky",           BRITAIN,                 6,  0,   0,   83200,    0,   768,  0,    0,   6,  0,  0, 0,  0},
    {"Husky",           CANADA,                  1,  0,   0,   14200,    0,   128,  0,    0,   0,  0,  0, 0,  0},
    {"Husky",           GERMANY,                 2,  0,   0,   15400,  159,   250,  0,    0,   0,  0,  0, 0,  0},
    {"Husky",           ITALY,                   9,  0,   0,   47800,    0,   260,  0,    0,   0,  0,  0, 0,  0},
    {"Husky",           FREE_FRANCE,             0,  0,   0,       0,    0,     0,  2,   36,   0,  0,  0, 0,  0},
    {"Husky",           SOUTH_AFRICA,            0,  0,   0,       0,    0,     0,  3,   54,   0,  0,  0, 0,  0},
    {"Husky",           AUSTRALIA,               0,  0,   0,       0,    0,     0,  1,   22,   0,  0,  0, 0,  0},
    {"StrategicAirWar", GERMANY,                 8,  0,   0,   80688,    0,  3616,  0,    0,  34,  0,  0, 0,  0},
    {"StrategicAirWar", US,                      0,  0,   0,       0,    0,     0,  0,    0,  39,  0,  0, 0,  0},
    {"StrategicAirWar", BRITAIN,                 0,  0,   0,       0,    0,     0,  0,    0,  24,  0,  0, 0,  0},
    {"StrategicAirWar", CANADA,                  0,  0,   0,       0,    0,     0,  0,    0,   7,  0,  0, 0,  0},
    {"EastAfrica",      BRITAIN,                12,  0,   0,   69489,    0,   496,  0,    0,   4,  0,  0, 0,  0},
    {"EastAfrica",      BELGIUM,                 1,  0,   0,    5600,    0,    22,  0,    0,   0,  0,  0, 0,  0},
    {"EastAfrica",      ETHIOPIA,                0,  4,   0,       0,    0,     0,  0,    0,   0,  0,  0, 0,  0},
    {"EastAfrica",      ITALY,                  31,  0,   0,  165471,  180,   610,  0,    0,  16,  0,  0, 0,  0},
    {"EastAfrica",      SOUTH_AFRICA,            0,  0,   0,       0,    0,     0,  4,   54,   0,  0,  0, 0,  0},
    {"Downfall",        GERMANY,               250,  0,   2, 1761999, 6862, 21985,  0,    0,  68,  0,  0, 0,  0},
    {"Downfall",        US,                     51,  0,   0,  489308, 3332,  4967,  0,    0,  40,  0,  0, 0,  0},
    {"Downfall",        BRITAIN,                30,  0,   0,  289360, 1077,  3166,  0,    0,  24,  0,  0, 0,  0},
    {"Downfall",        CANADA,                  4,  0,   0,   58740,  241,   530,  0,    0,   1,  0,  0, 0,  0},
    {"Downfall",        FREE_FRANCE,             4,  0,   0,   43648,  195,   426,  0,    0,   0,  0,  0, 0,  0},
    {"Downfall",        POLAND,                  8,  0,   0,   59538,  211,   572,  0,    0,   0,  0,  0, 0,  0},
    {"Downfall",        KINGDOM_OF_ITALY,        6,  0,   0,   50294,   20,   517,  3,   60,   0,  0,  0, 0,  0},
    {"Downfall",        BRAZIL,                  1,  0,   0,   11200,   28,    98,  1,   18,   0,  0,  0, 0,  0},
    {"Downfall",        ITALY,                   3,  0,   0,   25300,   44,   141,  0,    0,   0,  0,  0, 0,  0},
    {"Downfall",        HUNGARY,                15,  0,   0,  108032,  106,   809,  0,    0,   3,  0,  0, 0,  0},
    {"Downfall",        USSR,                  327,  0,   0, 2410362, 7543, 18364,  0,    0,  53,  0,  0, 0,  0},
    {"Downfall",        KINGDOM_OF_ROMANIA,      0,  0,  10,       0,    0,     0,  0,    0,   4,  0,  0, 0,  0},
    {"Downfall",        GREECE,                  5,  0,   0,   24250,    0,    50,  0,    0,   0,  0,  0, 0,  0},
    {"Downfall",        YUGOSLAVIA_NRA,          2,  0,  14,   13040,  130,    60,  2,   44,   0,  0,  0, 0,  0},
    {"Downfall",        SLOVAKIA,                0,  0,   0,       0,    0,     0,  0,    0,   2,  0,  0, 0,  0},
    {"Downfall",        AUSTRALIA,               0,  0,   0,       0,    0,     0,  3,   70,   0,  0,  0, 0,  0},
    {"Syria",           BRITAIN,                 8,  0,   0,   35651,   20,   373,  6,   86,   0,  0,  0, 0,  0},
    {"Syria",           VICHY_FRANCE,            8,  5,   0,   20030,    0,   214,  0,    0,   5,  0,  0, 0,  0},
    {"Syria",           AUSTRALIA,               1,  0,   0,    8217,    0,    72,  1,   12,   0,  0,  0, 0,  0},
    {"Syria",           FREE_FRANCE,             1,  0,   0,    8703,    0,    90,  0,    0,   0,  0,  0, 0,  0},
    {"Syria",           IRAQ,                    0, 13,   0,       0,    0,     0,  0,    0,   0,  0,  0, 0,  0},
    {"Syria",           GERMANY,                 0,  0,   0,       0,    0,     0,  2,   24,   0,  0,  0, 0,  0},
    {"Typhoon",         GERMANY,                72,  0,   0,  988480, 2570,  6712,  0,    0,  46,  0,  0, 0,  0},
    {"Typhoon",         USSR,                   89,  0,   0,  657828,  980,  8550,  0,    0,  44,  0,  0, 0,  0},
    {"WesternFront",    BELGIUM,                 0,  0,   4,       0,    0,     0,  0,    0,   0,  0,  0, 0,  0},
    {"WesternFront",    BRITAIN,                 0,  0,   0,       0,    0,     0,  0,    0,   1,  0,  0, 0,  0},
    {"WesternFront",    FRANCE,                  0,  0,   0,       0,    0,     0,  0,    0,   1,  0,  0, 0,  0},
    {"WesternFront",    GERMANY,                 0,  0,   0,       0,    0,     0,  0,    0,   2,  0,  0, 0,  0},
};

// The rows stand in the order in which the campaigns and their groups are walked, and the test
// compares the lists position by position, so they must not be sorted. The order is not strictly
// by date: in Europe1939, February 1943 stands before January 1943, and the invasion forces of
// July 1941 and December 1942 follow the group of 1944. A new group needs its row at the same
// place as in the campaign's own list. Campaigns without reinforcements, such as Kursk or Husky,
// have no row here.
const std::vector<Group> Groups = {
    {"Europe1939",       1, 1940, false,  0,  0, 1},
    {"Europe1939",       6, 1940, false,  0,  0, 1},
    {"Europe1939",      11, 1940, false,  1,  3, 2},
    {"Europe1939",       2, 1941, false,  2,  0, 0},
    {"Europe1939",       4, 1941, false,  0,  4, 0},
    {"Europe1939",       5, 1941,  true, 21,  2, 0},
    {"Europe1939",       6, 1941, false,  3,  0, 0},
    {"Europe1939",       7, 1941, false, 12,  0, 0},
    {"Europe1939",       8, 1941, false, 13,  8, 0},
    {"Europe1939",      11, 1941, false, 13,  0, 0},
    {"Europe1939",      12, 1941, false,  0,  7, 0},
    {"Europe1939",       2, 1942, false,  9,  1, 0},
    {"Europe1939",       4, 1942,  true,  0,  0, 1},
    {"Europe1939",       7, 1942, false,  7,  0, 0},
    {"Europe1939",       8, 1942, false, 14,  0, 0},
    {"Europe1939",       2, 1943, false,  8,  0, 0},
    {"Europe1939",       1, 1943, false,  7,  0, 0},
    {"Europe1939",       6, 1943, false, 10,  0, 0},
    {"Europe1939",       2, 1944,  true,  1,  1, 0},
    {"Europe1939",       7, 1941,  true, 11,  0, 0},
    {"Europe1939",      12, 1942,  true, 23,  0, 0},
    {"Europe1941",       4, 1941, false,  0,  5, 0},
    {"Europe1941",       5, 1941,  true, 11,  2, 0},
    {"Europe1941",       6, 1941, false,  3,  3, 0},
    {"Europe1941",       8, 1941, false,  9,  0, 0},
    {"Europe1941",      11, 1941, false,  8,  0, 0},
    {"Europe1941",       4, 1942, false, 13,  6, 0},
    {"Europe1941",       4, 1942,  true,  0,  0, 1},
    {"Europe1941",       7, 1942, false, 15,  0, 0},
    {"Europe1941",       8, 1942, false, 14,  1, 0},
    {"Europe1941",       2, 1943, false,  8,  0, 0},
    {"Europe1941",       1, 1943, false,  7,  0, 0},
    {"Europe1941",       6, 1943, false, 10,  0, 0},
    {"Europe1941",       2, 1944,  true,  1,  1, 0},
    {"Europe1941",       7, 1941,  true, 11,  0, 0},
    {"Europe1941",      12, 1942,  true, 23,  0, 0},
    {"Europe1942",       2, 1942, false,  5,  1, 0},
    {"Europe1942",       4, 1942,  true,  0,  0, 1},
    {"Europe1942",       7, 1942, false,  5,  0, 0},
    {"Europe1942",       8, 1942, false,  0,  1, 0},
    {"Europe1942",       1, 1943, false,  7,  0, 0},
    {"Europe1942",       6, 1943, false, 10,  0, 0},
    {"Europe1942",       2, 1944,  true,  1,  1, 0},
    {"Europe1942",      12, 1942,  true, 23,  0, 0},
    {"Europe1943",       6, 1943, false, 11,  0, 0},
    {"Europe1943",       2, 1944,  true,  1,  1, 0},
    {"Europe1944",       6, 1943, false, 11,  0, 0},
    {"Europe1944",       8, 1944,  true,  8,  0, 0},
    {"Europe1944",       9, 1944,  true,  7,  1, 0},
    {"Italy",            8, 1943,  true,  8,  7, 0},
    {"Italy",            9, 1943,  true,  5,  4, 0},
    {"Italy",           10, 1943,  true,  3,  4, 0},
    {"Italy",            7, 1944,  true,  1,  1, 0},
    {"WesternDesert",   11, 1940, false,  1,  6, 0},
    {"WesternDesert",    1, 1941, false,  0,  6, 0},
    {"WesternDesert",    2, 1941, false, 11, 10, 0},
    {"WesternDesert",    4, 1941, false,  0,  6, 0},
    {"WesternDesert",    5, 1941,  true,  2,  0, 0},
    {"WesternDesert",    6, 1941, false,  4,  0, 0},
    {"WesternDesert",    9, 1941, false,  0,  2, 0},
    {"WesternDesert",   12, 1941, false,  0,  1, 0},
    {"ElAlamein",       11, 1942,  true,  9,  6, 0},
    {"CaseYellow",       6, 1940, false, 10,  0, 0},
    {"Stalingrad",      11, 1942, false, 22,  0, 0},
    {"Barbarossa",       7, 1941, false, 28,  0, 0},
    {"Barbarossa",       8, 1941, false, 28,  0, 0},
    {"Barbarossa",      11, 1941, false, 12,  0, 0},
    {"Overlord",         7, 1944, false, 23,  0, 0},
    {"Overlord",         8, 1944, false, 23,  7, 0},
    {"Overlord",         9, 1944, false, 17,  0, 0},
    {"Overlord",        10, 1944, false, 19,  0, 0},
    {"Overlord",        11, 1944, false,  6,  0, 0},
    {"Bagration",        8, 1944,  true,  8,  0, 0},
    {"Bagration",        9, 1944,  true,  7,  1, 0},
    {"Balkans",          5, 1940, false,  6,  0, 0},
    {"Balkans",          6, 1940, false,  7,  0, 0},
    {"WinterWar",        1, 1940, false,  2,  1, 0},
    {"Ardennes",         1, 1945, false,  0, 13, 0},
    {"SiegfriedLine",   12, 1944,  true, 13,  0, 0},
    {"SiegfriedLine",    1, 1945, false,  0, 19, 0},
    {"SpanishCivilWar", 10, 1936,  true,  1,  4, 0},
    {"SpanishCivilWar", 12, 1936,  true,  1,  2, 0},
    {"SpanishCivilWar",  1, 1937,  true,  3,  4, 0},
    {"StrategicAirWar",  3, 1944,  true,  0,  5, 0},
    {"StrategicAirWar",  5, 1944,  true,  0,  8, 0},
    {"StrategicAirWar",  1, 1945,  true,  0,  5, 0},
    {"EastAfrica",       8, 1940,  true,  3,  2, 0},
    {"EastAfrica",       9, 1940,  true,  6,  1, 0},
    {"EastAfrica",      12, 1940,  true,  3,  0, 0},
    {"Downfall",         1, 1945, false,  2, 13, 0},
    {"Downfall",         2, 1945, false,  2,  2, 0},
    {"Downfall",         3, 1945, false,  2,  2, 0},
    {"Downfall",         4, 1945, false,  4,  2, 0},
    {"WesternFront",     3, 1916, false,  3,  0, 0},
    {"WesternFront",     5, 1916, false,  2,  0, 0},
    {"WesternFront",     2, 1918, false,  4,  1, 0},
    {"WesternFront",     3, 1918, false,  3,  1, 0},
    {"WesternFront",     4, 1918, false,  2,  1, 0},
    {"WesternFront",     5, 1918, false,  2,  1, 0},
    {"WesternFront",     6, 1918, false,  3,  1, 0},
};
// clang-format on

// Nations in the order in which the campaign first names them, as in the table.
class Tally {
public:
    // Does all the work at once, so Nations is complete when the object exists. The divisions are
    // walked first, then the squadrons, then the task forces, and a nation gets its row at its
    // first entry. In Europe1939 this puts SOUTH_AFRICA, which has squadrons alone, behind the
    // nations with divisions, and CANADA and BULGARIA, which have just task forces, at the end.
    // The name is set before the body runs because Of copies it into each new row.
    explicit Tally(const CampaignOrderOfBattle &campaign) : name(campaign.Campaign) {
        // A name decides before the type is looked at, so a named division counts as named
        // whatever its type. Without a name, a type of 0 or more makes it typed and a negative one
        // makes it random. The conditional expression yields the counter itself, not a copy, which
        // is why the increment behind the parentheses reaches the row.
        for (const DivisionEntry &d : campaign.Divisions) {
            // The reference holds until the next call of Of, which may append a row and move the
            // others in memory. It is therefore fetched anew in each pass and must not be kept
            // across passes.
            Forces &f = Of(d.Nationality);
            (d.Name != nullptr ? f.NamedDivisions : d.Type >= 0 ? f.TypedDivisions : f.RandomDivisions)++;
            // The three sums take in every division, whether it has a name or not, so figures
            // given to an unnamed entry would show up in the totals. The table expects none:
            // CROATIA has 1455 men in Europe1942 with one named and three random divisions, and
            // the same 1455 in Stalingrad with one named division alone.
            f.Men += d.Strength;
            f.Tanks += d.Armour;
            f.Guns += d.Guns;
        }
        // Squadrons know two kinds, with no counterpart to the typed divisions: those with a name
        // and the rest, which count as random.
        for (const SquadronEntry &s : campaign.Squadrons) {
            // May create the row, as for SOUTH_AFRICA in EastAfrica, which has 4 squadrons with 54
            // aircraft and no divisions. Its division fields then keep their zeros.
            Forces &f = Of(s.Nationality);
            (s.Name != nullptr ? f.NamedSquadrons : f.RandomSquadrons)++;
            // Added for both kinds, like the men of the divisions. In BattleOfBritain the 92 named
            // squadrons of GERMANY add up to 1932 aircraft.
            f.Aircraft += s.Strength;
        }
        // Again the name decides first, then a given composition, and what has neither counts as
        // random. A named task force that also had a composition would count once, as named.
        for (const TaskForceEntry &t : campaign.TaskForces) {
            Forces &f = Of(t.Nationality);
            (t.Name != nullptr          ? f.NamedTaskForces
             : t.Composition != nullptr ? f.ComposedTaskForces
                                        : f.RandomTaskForces)++;
            // Counts the ships listed one by one in the entry and adds 0 for an empty list. The
            // cast turns the unsigned size into the int of the row. A composition does not add to
            // this sum: in Europe1942 GERMANY has 17 composed task forces and 0 ships.
            f.Ships += static_cast<int>(t.Ships.size());
        }
    }
    // Holds one row for each nationality, since Of appends a row only after looking for an
    // existing one. A campaign with no units at the start leaves it empty.
    std::vector<Forces> Nations;

private:
    // Returns the nation's row and appends an empty one at the end if there is none yet, which is
    // what keeps the nations in the order of their first entry. The search is linear, which is
    // enough for the twenty or so nations of the largest campaigns. Appending can invalidate
    // references returned earlier.
    Forces &Of(int nationality) {
        // Compares the nationality alone, because all rows of one Tally belong to the same
        // campaign.
        const auto known = std::ranges::find(Nations, nationality, &Forces::Nationality);
        // The iterator may be followed only if it differs from end(), which is also what an empty
        // vector gives for the first entry.
        if (known != Nations.end())
            return *known;
        // The fields left out here take their defaults of 0, so counting can start at once.
        // emplace_back returns a reference to the element in the vector, so the caller's
        // increments land in the stored row and not in the temporary.
        return Nations.emplace_back(Forces{.Campaign = name, .Nationality = nationality});
    }
    // Copied into each new row as a view. The rows are later copied out of the Tally and outlive
    // it, but the text they refer to is the campaign's, so it is the campaign that has to live on
    // and not this object.
    std::string_view name;
};

// Checks the starting forces in both directions. The equal sizes rule out surplus nations, and the
// loop over the table finds missing or changed ones. The order of the rows plays no part, unlike
// in the test of the reinforcements.
TEST(CampaignOrderOfBattle, GivesEveryNationItsForces) {
    std::vector<Forces> all;
    // A campaign without starting units is walked as well but adds no rows. SpanishCivilWar is
    // such a case: it has three groups in the table of reinforcements and no nation in the table
    // of starting forces.
    for (const CampaignOrderOfBattle *campaign : CampaignOrderOfBattle::All()) {
        // Lives for one pass, which is enough because the next line copies its rows.
        const Tally tally(*campaign);
        all.insert(all.end(), tally.Nations.begin(), tally.Nations.end());
    }
    // Comes before the loop because the loop starts from the table and would not notice a nation
    // that the table lacks. With equal sizes, and no pair of campaign and nation occurring twice,
    // finding each expected row accounts for all the rows there are. A mismatch ends the test here
    // and shows just the two sizes.
    ASSERT_EQ(all.size(), StartForces.size());
    for (const Forces &expected : StartForces) {
        // Looks for the key and not for the whole row. A search for an equal row would report a
        // nation with one wrong figure as missing, while this one lets the comparison below print
        // the expected and the actual figures together.
        const auto found = std::ranges::find_if(all, [&](const Forces &f) {
            return f.Campaign == expected.Campaign && f.Nationality == expected.Nationality;
        });
        // Must stop the test, since the next line follows the iterator and end() may not be
        // followed. The expected row is added to the message because a bare iterator would not
        // tell which nation is missing.
        ASSERT_NE(found, all.end()) << expected;
        // Does not stop the test, so one run lists all the rows that differ up to the first
        // missing one. If a division of 8217 men were dropped from a nation, both its named
        // divisions and its men would differ in the printed rows.
        EXPECT_EQ(*found, expected);
    }
}

// Flattens the groups of all campaigns into one list. Each group keeps its campaign's name, so two
// campaigns with the same date and sizes stay distinct, as Europe1939 and Europe1941 do with their
// 8 divisions of February 1943.
TEST(CampaignOrderOfBattle, BringsReinforcementsInTheirMonths) {
    // Filled campaign by campaign and, within each, in the order of its own list. Nothing is
    // sorted or merged, so two groups of one month remain two elements.
    std::vector<Group> all;
    for (const CampaignOrderOfBattle *campaign : CampaignOrderOfBattle::All())
        for (const GroupEntry &g : campaign->Reinforcements)
            all.push_back({campaign->Campaign, g.Arrival.Month, g.Arrival.Year, g.InvasionForce,
                           g.Divisions.size(), g.Squadrons.size(), g.TaskForces.size()});
    // Compares length, order and content in one step. A group missing near the start shifts all
    // the later ones against the table, so the first pair that differs is the place to look.
    EXPECT_EQ(all, Groups);
}

// The lookup takes the key exactly as the campaigns spell it and answers with a null pointer when
// there is no match, so callers have to test the result before using it.
TEST(CampaignOrderOfBattle, IsFoundByTheExactKey) {
    // Has to stop the test on failure, because the next line reads through the returned pointer.
    ASSERT_NE(CampaignOrderOfBattle::Find("Husky"), nullptr);
    // Shows that the entry found is the one asked for, which a pointer that is merely not null
    // would leave open.
    EXPECT_EQ(CampaignOrderOfBattle::Find("Husky")->Campaign, "Husky");
    // Differs from the key above in the case of one letter, so a lookup that ignored case would
    // fail here.
    EXPECT_EQ(CampaignOrderOfBattle::Find("husky"), nullptr);
    // A name that appears in neither table, so it stands for a campaign without an order of
    // battle. The result is null and not an empty entry.
    EXPECT_EQ(CampaignOrderOfBattle::Find("NavalTest"), nullptr);
    EXPECT_EQ(CampaignOrderOfBattle::Find(""), nullptr);
}

} // namespace
} // namespace quorvan
