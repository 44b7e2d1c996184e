/*
 * Holds the aircraft table to fixed figures: names at chosen positions, counts by nation, class
 * and year, the spread of the numeric values, and totals. The tests only read AcType and share no
 * state, so their order does not matter. Their scope differs: loops over realTypes skip the
 * generic entry at 0, while count and the loops over AcType itself include it. One added type can
 * therefore change several tables here, among them its nation's row, the years it serves in, its
 * class's medians and the calibre totals.
 */
#include "AirAndNavy/AircraftDictionary.h"
#include "Model/AircraftType.h"
#include "Model/Nations.h"
#include "Model/Teams.h"
#include "Model/Utilities.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <map>
#include <set>
#include <span>
#include <vector>

namespace quorvan {

namespace {

using ClassCounts = std::array<int, AircraftType::AIRCRAFT_TYPE_COUNT>;

// Every type but the generic one.
std::span<const AircraftType> realTypes() {
    return {AircraftDictionary::AcType.begin() + 1, AircraftDictionary::AcType.end()};
}

// Goes over the whole of AcType, so the generic entry is counted too when it meets the condition.
int count(auto condition) {
    return static_cast<int>(std::ranges::count_if(AircraftDictionary::AcType, condition));
}

// Sorts the caller's vector in place, and the caller relies on that order afterwards. With 5
// values both indexes are 2, so the middle value is averaged with itself; with 84 they are 41 and
// 42, and neighbours such as 239 and 240 give 239.5. The vector must not be empty, because size()
// - 1 would wrap round to a huge index.
float median(std::vector<float> &values) {
    std::ranges::sort(values);
    return (values[(values.size() - 1) / 2] + values[values.size() / 2]) / 2;
}

} // namespace

TEST(AircraftDictionary, KeepsEveryTypeAtItsPosition) {
    // The positions are spread over the table, so a type inserted or removed in the middle shows
    // up as a wrong name at the later ones. Names alone do not identify a type: "Loire 130M"
    // stands at 361 for France and at 376 for Vichy France.
    const struct {
        int Position;
        const char *Name;
        int Nation;
    } named[] = {
        {0, "GenericAircraft", Nations::GENERIC},
        {96, "C-47 Skytrain", Nations::US},
        {97, "Li-2", Nations::USSR},
        {98, "Ju 52", Nations::GERMANY},
        {105, "C-47A Skytrain", Nations::US},
        {136, "Fw 200", Nations::GERMANY},
        {140, "D.520", Nations::VICHY_FRANCE},
        {141, "Potez 631", Nations::VICHY_FRANCE},
        {175, "PBY-5A Catalina", Nations::US},
        {176, "PBY-5A Canso", Nations::CANADA},
        {224, "Dakota Mk. I", Nations::BRITAIN},
        {310, "P-39N Airacobra", Nations::KINGDOM_OF_ITALY},
        {311, "Baltimore Mk. V", Nations::KINGDOM_OF_ITALY},
        {315, "SM.82 Marsupiale", Nations::ITALY},
        {328, "Spitfire Mk. Vb", Nations::KINGDOM_OF_ITALY},
        {333, "Bf 109G-6", Nations::KINGDOM_OF_ROMANIA},
        {334, "IAR 81C", Nations::KINGDOM_OF_ROMANIA},
        {341, "Ar 196", Nations::GERMANY},
        {342, "Ro.43", Nations::ITALY},
        {343, "OS2U Kingfisher", Nations::US},
        {344, "Laté 298D", Nations::FRANCE},
        {347, "Walrus Mk. I", Nations::BRITAIN},
        {348, "V-156-F Vindicator", Nations::FRANCE},
        {361, "Loire 130M", Nations::FRANCE},
        {376, "Loire 130M", Nations::VICHY_FRANCE},
        {377, "Laté 298D", Nations::VICHY_FRANCE},
        {378, "V-156-F Vindicator", Nations::VICHY_FRANCE},
        {393, "Fulmar Mk. II", Nations::BRITAIN},
    };
    for (const auto &n : named) {
        EXPECT_EQ(AircraftDictionary::AcType[n.Position].Name, n.Name) << n.Position;
        EXPECT_EQ(AircraftDictionary::AcType[n.Position].Nationality, n.Nation) << n.Position;
    }
    // Every entry stores its own position, so moving one means renumbering all that shift with it.
    for (int i = 0; i < AircraftDictionary::COUNT; ++i)
        EXPECT_EQ(AircraftDictionary::AcType[i].DictionaryIndex, i);
}

// Type.Class is the index into a row, so the columns must follow the order of the class constants.
// Britain's row, 35 + 1 + 2 + 14 + 1 + 6 + 4, stands for 63 types. All rows together make 393;
// with the generic entry that is 394, the same number the calibre counts in KeepsItsTotals add up
// to.
TEST(AircraftDictionary, GivesEachNationItsTypes) {
    // fighters, dive bombers, torpedo bombers, level bombers, transports, fighter-bombers, reconnaissance
    const std::map<int, ClassCounts> expected{
        {Nations::BRITAIN, {35, 1, 2, 14, 1, 6, 4}},
        {Nations::GERMANY, {28, 6, 0, 9, 1, 9, 5}},
        {Nations::USSR, {26, 3, 0, 7, 1, 5, 2}},
        {Nations::US, {16, 0, 1, 11, 2, 1, 2}},
        {Nations::FRANCE, {13, 2, 1, 6, 0, 3, 1}},
        {Nations::ITALY, {11, 3, 0, 5, 0, 1, 2}},
        {Nations::CANADA, {10, 0, 0, 5, 0, 1, 1}},
        {Nations::HUNGARY, {10, 0, 0, 1, 0, 0, 0}},
        {Nations::ROMANIA, {5, 2, 0, 0, 0, 3, 0}},
        {Nations::POLAND, {5, 1, 0, 3, 0, 0, 0}},
        {Nations::NEW_ZEALAND, {5, 0, 0, 3, 0, 0, 0}},
        {Nations::FINLAND, {5, 0, 0, 2, 0, 0, 0}},
        {Nations::NATIONALIST_SPAIN, {4, 1, 0, 2, 0, 0, 0}},
        {Nations::REPUBLICAN_SPAIN, {4, 0, 0, 3, 0, 0, 0}},
        {Nations::AUSTRALIA, {4, 0, 0, 2, 0, 0, 0}},
        {Nations::CROATIA, {4, 0, 0, 2, 0, 0, 0}},
        {Nations::FREE_FRANCE, {4, 0, 0, 2, 0, 0, 0}},
        {Nations::GREECE, {3, 1, 0, 1, 0, 1, 0}},
        {Nations::SOUTH_AFRICA, {3, 0, 0, 3, 0, 0, 0}},
        {Nations::VICHY_FRANCE, {2, 1, 1, 0, 0, 1, 1}},
        {Nations::BELGIUM, {5, 0, 0, 0, 0, 0, 0}},
        {Nations::CZECHOSLOVAKIA, {4, 0, 0, 1, 0, 0, 0}},
        {Nations::KINGDOM_OF_ITALY, {4, 0, 0, 1, 0, 0, 0}},
        {Nations::KINGDOM_OF_YUGOSLAVIA, {2, 0, 0, 0, 0, 2, 0}},
        {Nations::BULGARIA, {2, 0, 0, 1, 0, 0, 0}},
        {Nations::DUTCH, {2, 0, 0, 0, 0, 1, 0}},
        {Nations::KINGDOM_OF_ROMANIA, {1, 0, 0, 0, 0, 1, 0}},
        {Nations::NORWAY, {2, 0, 0, 0, 0, 0, 0}},
        {Nations::SLOVAKIA, {2, 0, 0, 0, 0, 0, 0}},
        {Nations::DENMARK, {1, 0, 0, 0, 0, 0, 0}},
        {Nations::IRAQ, {1, 0, 0, 0, 0, 0, 0}},
        {Nations::SLOVAK_RESISTANCE, {1, 0, 0, 0, 0, 0, 0}},
        {Nations::YUGOSLAVIA_NRA, {0, 0, 0, 0, 0, 1, 0}},
    };
    std::map<int, ClassCounts> found;
    // The key is nation and name together: two nations may fly the same type, but one nation may
    // not list a name twice.
    std::set<std::pair<int, std::string>> names;
    for (const AircraftType &type : realTypes()) {
        // A nation met for the first time gets a row of zeros from the map before the count goes
        // up.
        ++found[type.Nationality][type.Class];
        EXPECT_TRUE(names.emplace(type.Nationality, type.Name).second) << type.Name << " stands twice";
        EXPECT_EQ(type.Team, Nations::GetTeam(type.Nationality)) << type.Name;
    }
    // Comparing whole maps also catches a nation that has types in the table but no row above.
    EXPECT_EQ(found, expected);
    // The loop above leaves out the generic entry, so its team is checked by itself.
    EXPECT_EQ(AircraftDictionary::AcType[0].Team, Teams::AXIS);
}

// Counts what is in service on one date in each year, not what arrives in it. Numbers can
// therefore fall as types are withdrawn: fighters go from 88 in 1944 to 76 in 1945 and 49 in 1946.
TEST(AircraftDictionary, BringsTypesInYearByYear) {
    const std::map<int, ClassCounts> expected{
        {1936, {13, 0, 0, 7, 1, 1, 3}},     {1937, {20, 2, 1, 13, 1, 1, 7}},
        {1938, {28, 7, 1, 19, 1, 1, 8}},    {1939, {31, 9, 3, 26, 1, 2, 10}},
        {1940, {54, 13, 3, 31, 1, 2, 12}},  {1941, {61, 12, 3, 38, 1, 8, 15}},
        {1942, {75, 15, 4, 44, 4, 11, 17}}, {1943, {85, 12, 5, 54, 4, 11, 16}},
        {1944, {88, 11, 4, 46, 4, 15, 14}}, {1945, {76, 8, 4, 37, 4, 15, 14}},
        {1946, {49, 4, 4, 22, 4, 7, 13}},
    };
    for (const auto &[year, classes] : expected) {
        const int january = Utilities::DateInt(1, year);
        ClassCounts found{};
        // The first date is included and the last is not: a type introduced on exactly this date
        // counts, and one withdrawn on it no longer does. A type that comes and goes between two
        // of these dates appears in no row.
        for (const AircraftType &type : realTypes())
            if (type.IntroDate <= january && january < type.OutroDate)
                ++found[type.Class];
        EXPECT_EQ(found, classes) << year;
    }
}

// Checks the median, least and greatest value of nine figures for each class. A mistyped number
// tends to break a limit, while a shift across many types moves the median. The generic entry is
// left out, as its values would count towards its class.
TEST(AircraftDictionary, HasFiguresThatSuitTheClass) {
    struct Figures {
        float Median, Least, Most;
    };
    // speed, range, manoeuvrability, guns, defensive guns, bombs, torpedo, crew, ceiling
    const std::map<int, std::array<Figures, 9>> expected{
        {AircraftType::FIGHTER,
         {{{309, 63, 1300},
           {793, 80, 2755},
           {65, 50, 94},
           {13, 0, 40},
           {0, 0, 8},
           {52.5f, 0, 8000},
           {0, 0, 0},
           {1, 1, 2},
           {10500, 2700, 18000}}}},
        {AircraftType::DIVE_BOMBER,
         {{{211, 172, 310},
           {1160, 590, 1800},
           {50, 44, 60},
           {4, 0, 20},
           {2, 0, 6},
           {700, 0, 1000},
           {0, 0, 900},
           {2, 1, 3},
           {7300, 6300, 9000}}}},
        {AircraftType::TORPEDO_BOMBER,
         {{{159, 124, 238},
           {1000, 840, 1850},
           {55, 52, 60},
           {2, 0, 4},
           {2, 2, 5},
           {680, 660, 900},
           {760, 680, 900},
           {3, 2, 3},
           {5500, 5000, 6900}}}},
        {AircraftType::LEVEL_BOMBER,
         {{{239.5f, 116, 401},
           {2300, 690, 5400},
           {35.5f, 10, 62},
           {0, 0, 32},
           {10, 0, 39},
           {1534, 200, 6400},
           {0, 0, 1600},
           {4, 1, 11},
           {7625, 5000, 11277}}}},
        {AircraftType::TRANSPORT,
         {{{195, 143, 195},
           {2600, 998, 2600},
           {0, 0, 0},
           {0, 0, 0},
           {0, 0, 0},
           {0, 0, 0},
           {0, 0, 0},
           {2, 2, 2},
           {8000, 5900, 8000}}}},
        {AircraftType::FIGHTER_BOMBER,
         {{{229, 63, 469},
           {882.5f, 340, 2816},
           {54, 40, 100},
           {11, 0, 32},
           {2, 0, 6},
           {400, 0, 1200},
           {0, 0, 800},
           {2, 1, 3},
           {8500, 3000, 11450}}}},
        {AircraftType::RECON,
         {{{169, 82, 250},
           {2429, 800, 6148},
           {30.5f, 11, 65},
           {0, 0, 15},
           {9.5f, 2, 42},
           {850, 100, 3000},
           {0, 0, 1600},
           {5, 2, 11},
           {5550, 3000, 8200}}}},
    };
    for (const auto &[wanted, figures] : expected) {
        // One vector for each figure, not for each type, so that every figure can be sorted by
        // itself.
        std::array<std::vector<float>, 9> values;
        for (const AircraftType &type : realTypes()) {
            if (type.Class != wanted)
                continue;
            // The order must match the columns of the table above, since only the index ties them
            // together; a failure at "figure 3" means guns and "figure 7" crew. Crew needs the
            // cast because braces refuse a narrowing conversion.
            const float row[] = {type.Speed,
                                 type.Range,
                                 type.Maneuverability,
                                 type.Armament,
                                 type.DefensiveArmament,
                                 type.BombLoad,
                                 type.TorpedoLoad,
                                 static_cast<float>(type.Crew),
                                 type.MaxAltitude};
            for (std::size_t i = 0; i < values.size(); ++i)
                values[i].push_back(row[i]);
        }
        for (std::size_t i = 0; i < values.size(); ++i) {
            // This check has to come first: median sorts the vector, and only then are front and
            // back the least and the greatest value. Exact comparison works because the expected
            // figures are whole numbers or halves, which a float holds exactly. For the five
            // transports, a median speed of 195 that is also the greatest means at least three of
            // them have it.
            EXPECT_EQ(median(values[i]), figures[i].Median) << "class " << wanted << ", figure " << i;
            EXPECT_EQ(values[i].front(), figures[i].Least) << "class " << wanted << ", figure " << i;
            EXPECT_EQ(values[i].back(), figures[i].Most) << "class " << wanted << ", figure " << i;
        }
    }
}

// These totals run over all 394 entries, the generic one included. The first three belong
// together: of 25 naval types and 16 seaplanes 8 are both, which leaves 17 naval types that are no
// seaplanes and 8 seaplanes that are not naval.
TEST(AircraftDictionary, KeepsItsTotals) {
    EXPECT_EQ(count([](const AircraftType &t) { return t.Naval; }), 25);
    EXPECT_EQ(count([](const AircraftType &t) { return t.Seaplane; }), 16);
    EXPECT_EQ(count([](const AircraftType &t) { return t.Naval && t.Seaplane; }), 8);
    EXPECT_EQ(count([](const AircraftType &t) { return t.Prototype; }), 0);
    EXPECT_EQ(count([](const AircraftType &t) { return t.DefensiveArmament == 0; }), 246);
    EXPECT_EQ(count([](const AircraftType &t) { return t.TorpedoLoad > 0; }), 31);
    EXPECT_EQ(count([](const AircraftType &t) { return t.Rockets > 0; }), 37);
    EXPECT_EQ(count([](const AircraftType &t) { return t.MaxSquadronSize == 25; }), 379);
    EXPECT_EQ(count([](const AircraftType &t) { return t.Rarity == 20; }), 295);
    EXPECT_EQ(count([](const AircraftType &t) { return t.Rarity == 100; }), 10);
    // Home and abroad together cover 45 of the 394 entries; the other 349 have some other
    // deployment type.
    EXPECT_EQ(count([](const AircraftType &t) { return t.DeploymentType == AircraftType::DEPLOYMENT_HOME; }),
              36);
    EXPECT_EQ(
        count([](const AircraftType &t) { return t.DeploymentType == AircraftType::DEPLOYMENT_ABROAD; }), 9);
    std::map<float, int> calibres;
    for (const AircraftType &type : AircraftDictionary::AcType) {
        // Calibres are matched as exact floats, so one that is slightly off gets a key of its own
        // and makes the maps differ.
        ++calibres[type.MaxWeaponCalibre];
        // One named type is the exception with 2; every other entry, the generic one too, must
        // have 8.
        EXPECT_EQ(type.Fuel, type.Name == "Me 163B-1" ? 2 : 8) << type.Name;
    }
    const std::map<float, int> expected{{7.62f, 1}, {7.7f, 188}, {12.7f, 60}, {15, 2},
                                        {20, 121},  {23, 4},     {30, 10},    {37, 8}};
    EXPECT_EQ(calibres, expected);
}

// Keeps the texts about guns in step with the numbers, for forward and defensive guns separately.
TEST(AircraftDictionary, ShowsTheGunsItCounts) {
    for (const AircraftType &type : realTypes()) {
        EXPECT_FALSE(type.ArmString.empty()) << type.DictionaryIndex;
        EXPECT_FALSE(type.ArmDefString.empty()) << type.DictionaryIndex;
        // Comparing the two answers checks both directions: "None" beside a figure above 0 fails,
        // and so does a named gun beside a figure of 0.
        EXPECT_EQ(type.ArmString == "None", type.Armament == 0) << type.Name;
        EXPECT_EQ(type.ArmDefString == "None", type.DefensiveArmament == 0) << type.Name;
    }
}

} // namespace quorvan
