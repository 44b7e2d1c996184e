/*
 * Holds the table of division types to recorded names, strengths, abilities, vehicles and dates,
 * so that an accidental edit to the data fails a count or a range. The tests go through DvnType,
 * checking entries as they pass or tallying them for a comparison at the end. Strengths are
 * grouped with kindOf and their extremes kept in Range, while canBeRaised answers for the dates.
 * Cases pick types by number, so adding or moving an entry means adjusting positions and totals
 * here.
 */
#include "GroundForces/DivisionDictionary.h"
#include "Model/DivisionType.h"
#include "Model/Nations.h"
#include "Model/Utilities.h"
#include "Model/VehicleType.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <set>

namespace quorvan {

namespace {

// The start month counts and the end month does not, so a type whose two dates are equal can never
// be raised.
bool canBeRaised(const DivisionType &type, int month) {
    return type.StartDate <= month && month < type.EndDate;
}

// The smallest and the largest value over some types.
struct Range {
    // Least starts far above the expected values so that the first add replaces it. Most starts at
    // zero, which suits only values that are not negative.
    int Least = 1 << 30;
    int Most = 0;
    void add(int value) {
        Least = std::min(Least, value);
        Most = std::max(Most, value);
    }
    bool operator==(const Range &) const = default;
};
// Lets a failed EXPECT_EQ print a range as, say, 3800 to 19000 instead of raw bytes.
std::ostream &operator<<(std::ostream &out, const Range &range) {
    return out << range.Least << " to " << range.Most;
}

// The order ties together the rows of the expected table and the array in kindOf. KINDS must stay
// last, because it sizes the arrays.
enum Kind { FOOT_DIVISION, TRUCK_DIVISION, TANK_DIVISION, HORSE_DIVISION, BRIGADE, BATTALION, KINDS };

// Sorts by name first and by movement only for full divisions and corps. The battalion words come
// first, so a name with both Regiment and Division would count as a battalion. A name with none of
// the words, such as Garrison Force or Combat Group, becomes a brigade.
Kind kindOf(const DivisionType &type) {
    const auto named = [&type](std::initializer_list<const char *> words) {
        return std::ranges::any_of(
            words, [&type](const char *word) { return type.Name.find(word) != std::string::npos; });
    };
    if (named({"Battalion", "Bataillon", "Batallón", "Regiment", "Commando"}))
        return BATTALION;
    if (!named({"Division", "División", "Corps"}))
        return BRIGADE;
    // MovementType is the index here, so it must lie between 0 and 3 and follow this order.
    const Kind kinds[] = {FOOT_DIVISION, TRUCK_DIVISION, TANK_DIVISION, HORSE_DIVISION};
    return kinds[type.MovementType];
}

} // namespace

TEST(DivisionDictionary, KeepsEveryTypeAtItsPosition) {
    // Names repeat within the table, with Rifle Division at both 13 and 14, so a name alone would
    // not prove the position.
    const struct {
        int Position;
        const char *Name;
        int Nation;
    } named[] = {
        {0, "Division", Nations::GENERIC},
        {7, "Infantry Division", Nations::US},
        {13, "Rifle Division", Nations::USSR},
        {14, "Rifle Division", Nations::USSR},
        {34, "Garrison Force", Nations::FRANCE},
        {39, "Division", Nations::FREE_FRANCE},
        {61, "Sissi Battalion", Nations::FINLAND},
        {62, "Partisan Brigade", Nations::SLOVAK_RESISTANCE},
        {63, "Division", Nations::VICHY_FRANCE},
        {65, "Partisan Brigade", Nations::POLAND},
        {69, "Home Guard Battalion", Nations::BRITAIN},
        {70, "Volkssturm Battalion", Nations::GERMANY},
        {71, "Brigata Nera", Nations::ITALY},
        {82, "Heavy Panzer Battalion", Nations::GERMANY},
        {84, "Combat Group", Nations::KINGDOM_OF_ITALY},
        {87, "Arbegnoch Group", Nations::ETHIOPIA},
        {108, "Division", Nations::YUGOSLAVIA_NRA},
        {111, "Division", Nations::KINGDOM_OF_ROMANIA},
        {112, "Partisan Brigade", Nations::BRITAIN},
        {113, "Partisan Brigade", Nations::GERMANY},
        {157, "Armoured Division", Nations::CZECHOSLOVAKIA},
    };
    for (const auto &n : named) {
        EXPECT_EQ(DivisionDictionary::DvnType[n.Position].Name, n.Name) << n.Position;
        EXPECT_EQ(DivisionDictionary::DvnType[n.Position].Nationality, n.Nation) << n.Position;
    }
    // Other tests use Index in place of the position, for example to skip entry 0, so the two must
    // agree.
    for (int i = 0; i < DivisionDictionary::COUNT; ++i)
        EXPECT_EQ(DivisionDictionary::DvnType[i].Index, i);
}

TEST(DivisionDictionary, HasStrengthsThatSuitTheKindOfFormation) {
    struct Strengths {
        int Count = 0;
        Range Men, Tanks, Guns;
        bool operator==(const Strengths &) const = default;
    };
    // Each row gives the number of types, then the range of men, tanks and guns. The six numbers
    // add up to 157, one short of the 158 types counted in TellsAbilitiesApart, because entry 0 is
    // left out of the groups.
    const Strengths expected[KINDS] = {
        {69, {3800, 19000}, {0, 45}, {15, 175}},   {9, {6850, 19000}, {0, 66}, {40, 120}},
        {15, {5320, 12544}, {90, 371}, {34, 114}}, {6, {5320, 9200}, {0, 48}, {40, 77}},
        {42, {2400, 9010}, {0, 48}, {5, 116}},     {16, {720, 5750}, {0, 63}, {0, 42}},
    };
    Strengths found[KINDS];
    int withoutTanks = 0;
    std::set<int> pictures;
    for (const DivisionType &type : DivisionDictionary::DvnType) {
        withoutTanks += type.MaxArmour == 0;
        pictures.insert(type.ImageIndex);
        EXPECT_GE(type.StartExperience, 0);
        EXPECT_LE(type.StartExperience, 65);
        if (type.Index == 0)
            continue;
        Strengths &s = found[kindOf(type)];
        ++s.Count;
        s.Men.add(type.MaxStrength);
        s.Tanks.add(type.MaxArmour);
        s.Guns.add(type.MaxGuns);
    }
    for (int kind = 0; kind < KINDS; ++kind) {
        EXPECT_EQ(found[kind].Count, expected[kind].Count) << kind;
        EXPECT_EQ(found[kind].Men, expected[kind].Men) << kind;
        EXPECT_EQ(found[kind].Tanks, expected[kind].Tanks) << kind;
        EXPECT_EQ(found[kind].Guns, expected[kind].Guns) << kind;
    }
    EXPECT_EQ(withoutTanks, 98);
    // The set is sorted, so its two ends are the smallest and the largest picture number.
    EXPECT_EQ(*pictures.begin(), 0);
    EXPECT_EQ(*pictures.rbegin(), 115);
}

TEST(DivisionDictionary, TellsAbilitiesApart) {
    int movement[4] = {}, deployment[3] = {};
    int airborne = 0, breakthrough = 0, supplied = 0, hidden = 0, common = 0;
    for (const DivisionType &type : DivisionDictionary::DvnType) {
        ++movement[type.MovementType];
        ++deployment[type.DeploymentType];
        airborne += type.Airborne;
        breakthrough += type.Breakthrough;
        supplied += type.InfiniteSupply;
        hidden += type.Hidden;
        common += type.Rarity == 20;
        const float usual[] = {500, 700, 1000, 700};
        // A type that departs from the usual radius of its movement type must have 300 at
        // positions 30 to 35, 37 and 38, and 600 anywhere else, including 36.
        if (type.MovementRadius != usual[type.MovementType]) {
            const bool emplaced =
                (type.Index >= 30 && type.Index <= 35) || type.Index == 37 || type.Index == 38;
            EXPECT_EQ(type.MovementRadius, emplaced ? 300 : 600) << type.Name;
        }
    }
    EXPECT_TRUE(std::ranges::equal(movement, std::array{109, 11, 27, 11}));
    EXPECT_TRUE(std::ranges::equal(deployment, std::array{148, 3, 7}));
    EXPECT_EQ(airborne, 6);
    EXPECT_EQ(breakthrough, 58);
    EXPECT_EQ(supplied, 10);
    EXPECT_EQ(hidden, 13);
    EXPECT_EQ(common, 85);
    // The loop would also accept the usual radius for these two, so their 600 is pinned
    // separately.
    EXPECT_EQ(DivisionDictionary::DvnType[82].MovementRadius, 600);
    EXPECT_EQ(DivisionDictionary::DvnType[61].MovementRadius, 600);
}

TEST(DivisionDictionary, NamesAVehicleForEveryMonth) {
    for (const DivisionType &type : DivisionDictionary::DvnType) {
        // Calling front or back on an empty vector is undefined, so the test has to stop here.
        ASSERT_FALSE(type.Vehicle.empty()) << type.Index;
        EXPECT_EQ(type.Vehicle.front().StartDate, 0) << type.Index;
        EXPECT_EQ(type.Vehicle.back().EndDate, 9999999) << type.Index;
        for (const VehicleUsage &usage : type.Vehicle) {
            EXPECT_NE(usage.Vehicle, nullptr) << type.Index;
            EXPECT_LT(usage.StartDate, usage.EndDate) << type.Index;
        }
    }
    const struct {
        int Position, Month, Year;
        const char *Vehicle;
    } cases[] = {
        {35, 1, 1940, "Light Tank"},     {4, 1, 1939, "Panzer I"},    {4, 2, 1939, "Panzer II"},
        {4, 5, 1945, "Panther"},         {12, 3, 1941, "T-26"}, // the first of two periods that overlap
        {12, 7, 1941, "T-34"},           {66, 1, 1943, "M3 Grant"},   {66, 6, 1943, "M10 Wolverine"},
        {62, 1, 1942, "M3 Stuart"}, // between two periods a nation makes do
        {127, 1, 1942, "M3 Stuart"},     {110, 1, 1942, "M3 Stuart"}, {110, 12, 1943, "T-34-85"},
        {17, 12, 1943, "43M Zrínyi II"},
    };
    for (const auto &c : cases)
        EXPECT_EQ(
            DivisionDictionary::DvnType[c.Position].GetVehicle(Utilities::DateInt(c.Month, c.Year))->Name,
            c.Vehicle)
            << c.Position << " in " << c.Month << "/" << c.Year;
}

TEST(DivisionDictionary, RaisesTypesOnlyInTheirTime) {
    const int june1917 = Utilities::DateInt(6, 1917), june1940 = Utilities::DateInt(6, 1940);
    std::set<int> british1917;
    for (const DivisionType &type : DivisionDictionary::DvnType) {
        if (type.Nationality == Nations::BRITAIN && canBeRaised(type, june1917))
            british1917.insert(type.Index);
        if (type.Hidden) {
            EXPECT_FALSE(canBeRaised(type, june1940)) << type.Index;
        }
    }
    // The extra parentheses keep the comma between the braces from splitting the macro's
    // arguments.
    EXPECT_EQ(british1917, (std::set{91, 96}));
    EXPECT_TRUE(canBeRaised(DivisionDictionary::DvnType[1], Utilities::DateInt(9, 1942)));
    // October is the end month itself, so September was the last chance to raise this type.
    EXPECT_FALSE(canBeRaised(DivisionDictionary::DvnType[1], Utilities::DateInt(10, 1942)));
    for (const int position : {69, 70, 71, 86, 88, 102, 103, 112, 113})
        EXPECT_EQ(DivisionDictionary::DvnType[position].StartDate,
                  DivisionDictionary::DvnType[position].EndDate)
            << position;
    for (const int position : {152, 153, 154})
        EXPECT_EQ(DivisionDictionary::DvnType[position].Rarity, 100) << position;
}

} // namespace quorvan
