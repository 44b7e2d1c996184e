#include "AirAndNavy/ShipDictionary.h"

#include "AirAndNavy/AircraftDictionary.h"
#include "Model/AircraftType.h"
#include "Model/Nations.h"
#include "Model/Teams.h"
#include "Model/WarshipType.h"

#include <gtest/gtest.h>

#include <cmath>
#include <map>
#include <optional>
#include <set>
#include <sstream>

using namespace quorvan;

namespace {

template <class Value>
std::map<Value, int> tally(Value WarshipType::*field) {
    std::map<Value, int> counts;
    for (const WarshipType &type : ShipDictionary::ShType)
        ++counts[type.*field];
    return counts;
}

// The sum of number × calibre² in inches, or nothing when the text is no list of guns.
std::optional<double> gunPower(const std::string &armament) {
    std::istringstream groups(armament);
    double sum = 0;
    for (std::string group; std::getline(groups, group, ',');) {
        std::istringstream text(group);
        int count = 0;
        char x = 0;
        double calibre = 0;
        std::string unit;
        if (!(text >> count >> x >> calibre) || x != 'x')
            return std::nullopt;
        text >> unit;
        if (unit == "mm")
            calibre /= 25.4;
        else if (unit != "\"" && !unit.empty())
            return std::nullopt;
        sum += count * calibre * calibre;
    }
    return sum;
}

} // namespace

TEST(ShipDictionary, HoldsTheNaviesOfTheWar) {
    EXPECT_EQ(tally(&WarshipType::Team), (std::map<int, int>{{Teams::AXIS, 131}, {Teams::ALLIED, 165}}));
    EXPECT_EQ(tally(&WarshipType::Nationality), (std::map<int, int>{{Nations::BRITAIN, 62},
                                                                    {Nations::ITALY, 55},
                                                                    {Nations::GERMANY, 36},
                                                                    {Nations::FRANCE, 26},
                                                                    {Nations::VICHY_FRANCE, 22},
                                                                    {Nations::US, 19},
                                                                    {Nations::USSR, 18},
                                                                    {Nations::POLAND, 12},
                                                                    {Nations::ROMANIA, 12},
                                                                    {Nations::GREECE, 7},
                                                                    {Nations::NORWAY, 6},
                                                                    {Nations::FREE_FRANCE, 5},
                                                                    {Nations::FINLAND, 5},
                                                                    {Nations::CANADA, 3},
                                                                    {Nations::AUSTRALIA, 3},
                                                                    {Nations::GENERIC, 1},
                                                                    {Nations::JAPAN, 1},
                                                                    {Nations::DUTCH, 1},
                                                                    {Nations::KINGDOM_OF_YUGOSLAVIA, 1},
                                                                    {Nations::BULGARIA, 1}}));
    EXPECT_EQ(tally(&WarshipType::SquadronCapacity),
              (std::map<int, int>{{0, 261}, {1, 19}, {2, 10}, {3, 4}, {4, 2}}));
    EXPECT_EQ(tally(&WarshipType::MaxSquadronSize),
              (std::map<int, int>{{18, 286}, {12, 5}, {10, 2}, {3, 3}}));

    std::size_t names = 0;
    for (const WarshipType &type : ShipDictionary::ShType)
        names += type.ShipNames.size();
    EXPECT_EQ(names, 3027u);
}

TEST(ShipDictionary, KeepsClassesWhereOrdersOfBattleLookForThem) {
    const std::map<int, std::pair<const char *, int>> expected{
        {0, {"GenericShip", Nations::GENERIC}},
        {26, {"Erebus-Class", Nations::BRITAIN}},
        {52, {"Richelieu-Class", Nations::VICHY_FRANCE}},
        {56, {"Bretagne-Class", Nations::VICHY_FRANCE}},
        {63, {"Le Fantasque-Class", Nations::VICHY_FRANCE}},
        {64, {"Vauquelin-Class", Nations::VICHY_FRANCE}},
        {165, {"Perth-Class", Nations::AUSTRALIA}},
        {166, {"Scott-Class", Nations::AUSTRALIA}},
        {167, {"V-Class", Nations::AUSTRALIA}},
        {168, {"I-16-Class", Nations::JAPAN}},
        {269, {"Dunkerque-Class", Nations::VICHY_FRANCE}},
        {276, {"La Galissonnière-Class", Nations::VICHY_FRANCE}},
        {285, {"L’Adroit-Class", Nations::VICHY_FRANCE}},
        {291, {"Commandant Teste-Class", Nations::VICHY_FRANCE}},
        {295, {"Oltul-Class", Nations::ROMANIA}},
    };
    for (const auto &[position, type] : expected) {
        EXPECT_EQ(ShipDictionary::ShType[position].Name, type.first);
        EXPECT_EQ(ShipDictionary::ShType[position].Nationality, type.second) << type.first;
    }
    for (int i = 0; i < ShipDictionary::COUNT; ++i)
        EXPECT_EQ(ShipDictionary::ShType[i].DictionaryIndex, i);
}

TEST(ShipDictionary, FindsTheFirstClassOfAName) {
    const auto position = [](const char *name) {
        const WarshipType *found = WarshipType::GetShipTypeByName(name);
        return found ? found->DictionaryIndex : -1;
    };
    EXPECT_EQ(position("Richelieu-Class"), 51);
    EXPECT_EQ(position("Bourrasque-Class"), 155);
    EXPECT_EQ(position("L'Adroit-Class"), 92);
    EXPECT_EQ(position("L’Adroit-Class"), 285);
    EXPECT_EQ(position("Type VIIC"), 19);
    EXPECT_EQ(position("Type VIIC "), -1);
}

TEST(ShipDictionary, GivesEveryCategoryItsOwnScale) {
    struct Range {
        double low, high;
    };
    struct Scale {
        int Class, Count;
        Range Speed, Tonnage, GunPower, Torpedo, AA, ASW, Crew;
    };
    using T = WarshipType;
    // clang-format off
    const Scale scales[] = {
        {T::CARRIER,          10, {21.5, 33.8}, {17859, 34088}, {162, 758},        {0, 40},   {20, 300}, {0, 0},    {791, 2300}},
        {T::ESCORT_CARRIER,    7, {17, 24},     {8319, 24665},  {25, 128},         {0, 0},    {44, 108}, {0, 0},    {646, 1200}},
        {T::BATTLESHIP,       24, {19.1, 32},   {14218, 45200}, {832.1, 2868},     {0, 40},   {16, 403}, {0, 0},    {743, 2112}},
        {T::BATTLECRUISER,     3, {23, 31.5},   {10167, 47430}, {792, 2024},       {0, 40},   {62, 172}, {0, 0},    {705, 1325}},
        {T::CRUISER,          17, {23.5, 36},   {7890, 18500},  {393.75, 1013.56}, {0, 120},  {22, 120}, {0, 0},    {586, 2039}},
        {T::LIGHT_CRUISER,    37, {18, 41},     {2600, 14520},  {126, 1225},       {0, 120},  {12, 210}, {0, 20},   {0, 920}},
        {T::DESTROYER,       106, {20, 42.5},   {597, 3800},    {32, 242},         {0, 120},  {1, 110},  {0, 280},  {75, 336}},
        {T::MONITOR,           6, {2.5, 13.5},  {540, 7200},    {73.115, 578},     {0, 0},    {6, 24},   {0, 20},   {45, 226}},
        {T::DESTROYER_ESCORT,  4, {16, 28},     {712, 1360},    {33.62, 96},       {0, 0},    {14, 32},  {20, 110}, {121, 198}},
        {T::TORPEDO_BOAT,     25, {25, 35},     {102, 1311},    {8, 112},          {20, 60},  {0, 44},   {0, 80},   {32, 206}},
        {T::CORVETTE,          8, {13, 24.5},   {196, 1969},    {9, 90.75},        {0, 20},   {4, 48},   {0, 60},   {22, 135}},
        {T::GUNBOAT,           6, {14.5, 32},   {1764, 4233},   {32, 528},         {0, 20},   {12, 56},  {0, 0},    {192, 410}},
        {T::SUBMARINE,        41, {9, 25},      {142, 4373},    {0, 128},          {20, 140}, {0, 16},   {0, 10},   {0, 118}},
        {T::SEAPLANE_TENDER,   2, {21, 21},     {10160, 10160}, {182.52, 182.52},  {0, 0},    {38, 38},  {0, 0},    {644, 644}},
    };
    // clang-format on
    const auto within = [](double value, Range range) {
        return value >= range.low - 0.01 && value <= range.high + 0.01;
    };
    for (const Scale &scale : scales) {
        int count = 0;
        for (const WarshipType &type : ShipDictionary::ShType) {
            if (type.Class != scale.Class)
                continue;
            ++count;
            EXPECT_TRUE(within(type.Speed, scale.Speed)) << type.Name << " " << type.Speed << " knots";
            EXPECT_TRUE(within(type.Tonnage, scale.Tonnage)) << type.Name << " " << type.Tonnage << " tons";
            EXPECT_TRUE(within(type.GunPower, scale.GunPower)) << type.Name << " guns " << type.GunPower;
            EXPECT_TRUE(within(type.Torpedo, scale.Torpedo)) << type.Name << " torpedo " << type.Torpedo;
            EXPECT_TRUE(within(type.AA, scale.AA)) << type.Name << " AA " << type.AA;
            EXPECT_TRUE(within(type.ASW, scale.ASW)) << type.Name << " ASW " << type.ASW;
            EXPECT_TRUE(within(type.Crew, scale.Crew)) << type.Name << " crew " << type.Crew;
            EXPECT_EQ(std::fmod(type.Torpedo, 10), 0) << type.Name;
            EXPECT_EQ(type.Submarine, type.Class == T::SUBMARINE) << type.Name;
        }
        EXPECT_EQ(count, scale.Count) << WarshipType::FullClassString(scale.Class);
    }
}

TEST(ShipDictionary, EmbarksTheAircraftOfItsTime) {
    std::map<std::string, std::set<std::string>> embarked; // ships by aircraft
    for (const WarshipType &type : ShipDictionary::ShType)
        if (type.AircraftType != WarshipType::AIRCRAFTTYPE_ANY)
            embarked[AircraftDictionary::AcType[type.AircraftType].Name].insert(type.Name);
    const std::map<std::string, std::set<std::string>> expected{
        {"Ar 196", {"Bismarck-Class", "Scharnhorst-Class", "Admiral Hipper-Class", "Deutschland-Class"}},
        {"Ro.43", {"Littorio-Class", "Conte di Cavour-Class"}},
        {"OS2U Kingfisher", {"Baltimore-Class", "Atlanta-Class"}},
        {"Laté 298D", {"Commandant Teste-Class"}},
        {"Walrus Mk. I", {"King George V-Class", "Queen Elizabeth-Class"}},
        {"V-156-F Vindicator", {"Béarn-Class"}},
        {"Loire 130M", {"Richelieu-Class", "Bretagne-Class"}}};
    EXPECT_EQ(embarked, expected);
}

// A naval battle names the calibre that stands behind the first x.
TEST(ShipDictionary, DescribesTheGunsOfEverySurfaceShip) {
    int exact = 0;
    int unarmed = 0;
    for (const WarshipType &type : ShipDictionary::ShType) {
        const std::optional<double> power = gunPower(type.ArmamentDescription);
        if (!power) {
            EXPECT_TRUE(type.Submarine) << type.Name << ": " << type.ArmamentDescription;
            ++unarmed;
            continue;
        }
        EXPECT_NEAR(type.GunPower, *power, 1 + *power / 10) << type.Name << ": " << type.ArmamentDescription;
        if (std::abs(type.GunPower - *power) < 0.001)
            ++exact;
    }
    EXPECT_EQ(unarmed, 11);
    EXPECT_EQ(exact, 234);
}

// A class fields as many ships as it has names, so a name may stand twice only where that is meant.
TEST(ShipDictionary, NamesEveryShipOnce) {
    const std::map<int, std::set<std::string_view>> twice{{5, {"HMS Dorsetshire"}},
                                                          {10, {"USS Stephen Potter", "USS Melvin"}},
                                                          {169, {"HMS Candytuft", "HMS Lotus"}},
                                                          {170, {"HMCS Louisburg"}}};
    const std::set<std::string_view> endInBlank{"Vauban ", "HNoMS Eidsvold ", "Faà di Bruno "};
    for (const WarshipType &type : ShipDictionary::ShType) {
        std::set<std::string_view> seen, repeated;
        ASSERT_FALSE(type.ShipNames.empty()) << type.Name;
        for (const std::string_view name : type.ShipNames) {
            ASSERT_FALSE(name.empty()) << type.Name;
            EXPECT_TRUE(name.front() != ' ' && (name.back() != ' ' || endInBlank.contains(name))) << name;
            if (!seen.insert(name).second)
                repeated.insert(name);
        }
        const auto expected = twice.find(type.DictionaryIndex);
        EXPECT_EQ(repeated, expected == twice.end() ? std::set<std::string_view>{} : expected->second)
            << type.Name;
    }
    const auto names = [](int position) { return ShipDictionary::ShType[position].ShipNames; };
    EXPECT_EQ(names(0).front(), "Default Ship");
    EXPECT_EQ(names(19).size(), 660u);
    EXPECT_EQ(names(19).back(), "U-1308");
    EXPECT_EQ(names(20).size(), 193u);
    EXPECT_EQ(names(20).front(), "U-37");
    EXPECT_EQ(names(179)[1], "\u00A0O 22"); // a no-break space
}
