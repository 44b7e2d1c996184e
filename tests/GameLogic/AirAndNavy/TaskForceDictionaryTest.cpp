#include "AirAndNavy/TaskForceDictionary.h"

#include "AirAndNavy/ShipDictionary.h"
#include "Model/TaskForceType.h"
#include "Model/WarshipType.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <set>

using namespace quorvan;

namespace {

bool navyHas(const TaskForceType &type, int category) {
    return std::ranges::any_of(ShipDictionary::ShType, [&](const WarshipType &ship) {
        return ship.Class == category && ship.Nationality == type.Nationality && ship.Team == type.Team;
    });
}

} // namespace

TEST(TaskForceDictionary, FindsTheFirstCompositionOfAName) {
    const auto position = [](const char *name) -> std::ptrdiff_t {
        const TaskForceType *found = TaskForceType::GetTaskForceTypeByName(name);
        return found ? found - TaskForceDictionary::TFType.begin() : -1;
    };
    EXPECT_EQ(position("Empty group"), 0);
    EXPECT_EQ(position("British Destroyer Group"), 14);
    EXPECT_EQ(position("German Submarine Wolfpack"), 58);
    EXPECT_EQ(position("Romanian Destroyer Group"), 59);
    EXPECT_EQ(position("Norwegian Destroyer Group"), 69);
    EXPECT_EQ(position("Italian Battle Group"), 74);
    EXPECT_EQ(position("German Torpedo Boat Group"), 89);
    EXPECT_EQ(position("Romanian Corvette Group"), 102);
    EXPECT_EQ(position("british destroyer group"), -1);
}

// Which navy lacks which ships is part of the game: such slots stay empty.
TEST(TaskForceDictionary, AsksForShipsThatTheNavyHas) {
    std::set<std::pair<int, int>> lacking; // composition, slot
    for (int i = 0; i < TaskForceDictionary::COUNT; ++i) {
        const TaskForceType &type = TaskForceDictionary::TFType[i];
        for (int slot = 0; slot < 3; ++slot) {
            if (type.ShipClass[slot] == WarshipType::NONE)
                EXPECT_EQ(type.ShipCount[slot], 0) << type.Name;
            else if (!navyHas(type, type.ShipClass[slot]))
                lacking.emplace(i, slot);
        }
    }
    const std::set<std::pair<int, int>> expected{
        {29, 0}, {30, 0}, {30, 1}, {48, 0}, {49, 0}, {50, 0}, {52, 0}, {53, 0}, {61, 0}, {62, 0}, {63, 0},
        {64, 0}, {65, 0}, {68, 0}, {70, 0}, {71, 0}, {75, 0}, {88, 1}, {91, 1}, {98, 1}, {99, 1}};
    EXPECT_EQ(lacking, expected);
}

TEST(TaskForceDictionary, NamesWolfpacksInTheirOwnLanguage) {
    const auto &names = TaskForceDictionary::WolfpackNames;
    EXPECT_EQ(std::set(names.begin(), names.end()).size(), 35u);
    EXPECT_EQ(names[8], "Draufgänger");
    EXPECT_EQ(names[34], "Wiking");
}
