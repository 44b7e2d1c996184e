#include "Territories.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <random>

namespace quorvan {
namespace {

// 150 places in disorder, as on a real map, and now and then two at one spot.
std::vector<Vector2> Places() {
    std::vector<Vector2> places;
    for (int i = 0; i < 150; ++i)
        places.push_back({static_cast<float>(i * 37 % 149) / 50, static_cast<float>(i * 61 % 151) / 50});
    places.push_back(places.front());
    return places;
}

std::vector<int> HeldBy(const std::vector<Vector2> &places, int teams) {
    std::vector<int> owners;
    for (const Vector2 &at : places)
        owners.push_back(static_cast<int>(at.x * 2 + std::sin(at.y * 3)) % teams);
    return owners;
}

TEST(Territories, EveryPlaceLiesOnItsOwnersSideOfTheLine) {
    const std::vector<Vector2> places = Places();
    Territories land(places, {-1, -1, 5, 5});
    for (const int teams : {1, 2, 3}) {
        const std::vector<int> owners = HeldBy(places, teams);
        land.SetOwners(owners);
        EXPECT_EQ(land.Borders().empty(), teams == 1);
        for (std::size_t i = 0; i < places.size(); ++i)
            EXPECT_EQ(land.TeamAt(places[i]), owners[i]) << places[i].x << ", " << places[i].y;
    }
}

TEST(Territories, TheLineIsRoundAndPartsTheTeams) {
    constexpr float Aside = 0.004f, Edge = 0.1f, MostAtOnce = 0.45f; // about 25 degrees
    const std::vector<Vector2> places = Places();
    Territories land(places, {-1, -1, 5, 5});
    land.SetOwners(HeldBy(places, 2));
    std::size_t points = 0;
    for (const auto &[left, right, numbers, line] : land.Borders())
        for (std::size_t i = 1; i < line.size(); ++i, ++points) {
            const Vector2 from = line[i - 1].At, middle = (from + line[i].At) / 2,
                          way = (line[i].At - from).Normalised(), side{-way.y * Aside, way.x * Aside};
            EXPECT_GT(Dot(line[i - 1].Way, line[i].Way), std::cos(MostAtOnce)) << from.x << ", " << from.y;
            if (std::min({middle.x, middle.y}) < Edge - 1 || std::max(middle.x, middle.y) > 4 - Edge)
                continue;
            EXPECT_EQ(land.TeamAt(middle + side), left) << middle.x << ", " << middle.y;
            EXPECT_EQ(land.TeamAt(middle - side), right) << middle.x << ", " << middle.y;
        }
    EXPECT_GT(points, 100u);
}

// Else land would be painted twice, which shows as a dark wedge. Nor does the line run over a town.
TEST(Territories, NoOutlineCrossesItselfOrLosesItsPlace) {
    constexpr float Closest = 0.03f; // that towns lie together
    const auto cross = [](const Vector2 &a, const Vector2 &b) { return a.x * b.y - a.y * b.x; };
    const auto arePartedBy = [&](const Vector2 &from, const Vector2 &to, const Vector2 &a, const Vector2 &b) {
        return cross(to - from, a - from) * cross(to - from, b - from) < 0;
    };
    std::mt19937 random;
    const auto next = [&random] { return static_cast<float>(random() % 1000) / 1000; };
    for (unsigned map = 0; map < 600; ++map) {
        if (map % 200 == 0)
            random.seed(std::array{1u, 40u, 44u}[map / 200]);
        std::vector<Vector2> places(12);
        std::vector<int> owners;
        for (Vector2 &place : places) {
            place.x = 3 * next();
            place.y = 3 * next();
            owners.push_back(next() < 0.4f);
        }
        Territories land(places, {-1, -1, 5, 5});
        land.SetOwners(owners);
        for (std::size_t i = 0; i < places.size(); ++i) {
            const auto isClose = [&, at = places[i]](const Vector2 &other) {
                return other != at && Distance(other, at) < Closest;
            };
            if (std::ranges::none_of(places, isClose)) {
                EXPECT_EQ(land.TeamAt(places[i]), owners[i])
                    << "map " << map << ", " << places[i].x << ", " << places[i].y;
            }
        }
        for (const auto &[place, number, team, outline] : land.All())
            for (std::size_t i = 0; i < outline.size(); ++i)
                for (std::size_t j = 0; j < i; ++j) {
                    const Vector2 a = outline[i], b = outline[(i + 1) % outline.size()], c = outline[j],
                                  d = outline[j + 1];
                    EXPECT_FALSE(arePartedBy(a, b, c, d) && arePartedBy(c, d, a, b))
                        << "map " << map << ", " << a.x << ", " << a.y;
                }
    }
}

// One of them may know a side that is too short for the other.
TEST(Territories, NeighboursAgreeAboutTheirSides) {
    const std::array<Vector2, 4> places{{{2.3f, 2.05f}, {2.3f, 1.55f}, {0.55f, 2.3f}, {0.55f, 1.3f}}};
    Territories land(places, {-1, -1, 5, 5});
    const std::array owners{0, 1, 0, 0};
    land.SetOwners(owners);
    for (std::size_t i = 0; i < places.size(); ++i)
        EXPECT_EQ(land.TeamAt(places[i]), owners[i]) << i;
}

// The border may pull back past the corners of land behind it, as it once did in Denmark.
TEST(Territories, EveryPointLiesInOneOutlineWhoeverHoldsThePlaces) {
    const std::array<Vector2, 6> places{
        {{0.92f, 0.83f}, {0.35f, -1.16f}, {-1.1f, -0.71f}, {-0.9f, -0.91f}, {-1, -0.81f}, {0.7f, 1.34f}}};
    constexpr int Rows = 100;
    const Rect area{-1.5f, -1.5f, 3, 3};
    Territories land(places, area);
    for (unsigned owners = 0; owners < 1u << places.size(); ++owners) {
        std::vector<int> teams;
        for (std::size_t i = 0; i < places.size(); ++i)
            teams.push_back(static_cast<int>(owners >> i & 1));
        land.SetOwners(teams);
        int wrong = 0;
        for (int i = 0; i < Rows * Rows; ++i) {
            const Vector2 cell{static_cast<float>(i % Rows) + 0.37f, static_cast<float>(i / Rows) + 0.59f};
            const Vector2 at = Vector2{area.x, area.y} + cell * (area.width / Rows);
            wrong +=
                std::ranges::count_if(land.All(), [&](const auto &each) { return each.Contains(at); }) != 1;
        }
        EXPECT_EQ(wrong, 0) << "owners " << owners;
    }
}

} // namespace
} // namespace quorvan
