#include "ShadingStrength.h"

#include "Lands.h"

#include <gtest/gtest.h>

#include <array>
#include <vector>

namespace quorvan {
namespace {

constexpr Vector2 Madrid{-2.81f, -1.25f}, Bern{-1.23f, -0.44f}, TyrrhenianSea{-0.79f, -1.68f},
    Bucharest{0.99f, -0.91f}, Sardinia{-1.17f, -1.63f}, Rome{-0.62f, -1.33f}, Sahara{-1.29f, -4.39f};

TEST(ShadingStrength, OnlyLandWithAPlaceHasColoursAndAFront) {
    constexpr Rect Europe{-4, -5, 7, 7};
    const Lands lands;
    const struct {
        const char *Name;
        std::vector<Vector2> Places, Coloured, Empty;
    } cases[] = {
        {"two countries", {Madrid, Bucharest}, {Madrid, Bucharest}, {Bern, Rome, TyrrhenianSea, Sahara}},
        {"an island apart", {Rome}, {Rome}, {Sardinia, TyrrhenianSea, Bucharest}},
        {"the island alone", {Sardinia}, {Sardinia}, {Rome, Madrid}},
        {"a fleet", {TyrrhenianSea, Bucharest}, {Bucharest}, {TyrrhenianSea, Madrid}}};
    for (const auto &[name, places, coloured, empty] : cases) {
        std::vector<ShadingStrength::Place> around;
        for (const Vector2 &at : places)
            around.push_back({at, 0.2f});
        const ShadingStrength strength(Europe, around, 1, lands);
        for (const Vector2 &at : coloured) {
            EXPECT_TRUE(strength.HasColour(at)) << name << ": " << at.x << ", " << at.y;
            EXPECT_GT(strength.OfFront(at), 200) << name << ": " << at.x << ", " << at.y;
        }
        for (const Vector2 &at : empty) {
            EXPECT_FALSE(strength.HasColour(at)) << name << ": " << at.x << ", " << at.y;
            EXPECT_EQ(strength.OfFront(at), 0) << name << ": " << at.x << ", " << at.y;
        }
    }
}

TEST(ShadingStrength, TheFrontEndsSoonerThanTheColours) {
    constexpr Vector2 Ukraine{1.8f, 0.2f};
    const ShadingStrength strength({0, -2, 4, 4}, std::array{ShadingStrength::Place{Ukraine, 0.3f}}, 1.5f,
                                   Lands());
    EXPECT_GT(strength.OfFront(Ukraine + Vector2{0.3f, 0}), 200) << "half the way to the next place";
    EXPECT_EQ(strength.OfFront(Ukraine + Vector2{0.7f, 0}), 0) << "nobody lives there";
    EXPECT_TRUE(strength.HasColour(Ukraine + Vector2{0.7f, 0}));
}

} // namespace
} // namespace quorvan
