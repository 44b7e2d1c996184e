#include "ShadingStrength.h"

#include "drawing/Texture.h"

#include <gtest/gtest.h>

namespace quorvan {
namespace {

constexpr Vector2 Madrid{-2.81f, -1.25f}, Bern{-1.23f, -0.44f}, TyrrhenianSea{-0.79f, -1.68f},
    Bucharest{0.99f, -0.91f}, Sahara{-1.29f, -4.39f};

TEST(ShadingStrength, TheFrontIsFaintAtSeaAndEndsWhereNobodyFights) {
    constexpr Rect Europe{-4, -5, 7, 7};
    constexpr ShadingStrength::Place Places[] = {
        {Madrid, 0.2f}, {Bern, 0.2f}, {TyrrhenianSea, 0.2f}, {Bucharest, 0.2f}};
    constexpr int None = 0, Faint = 76, Full = 255;
    const struct {
        const char *Name;
        ShadingStrength::Peace Peace;
        int AtMadrid, AtBern, AtBucharest;
    } cases[] = {{"all at war", {}, Full, Full, Full},
                 {"neutrals", {.Neutrals = true}, Full, None, Full},
                 {"Spain too", {.Neutrals = true, .Spain = true}, None, None, Full},
                 {"1939", {.Neutrals = true, .Spain = true, .NeighboursIn1939 = true}, None, None, None},
                 {"Spain alone at war", {.AllButSpain = true}, Full, None, None}};
    for (const auto &[name, peace, atMadrid, atBern, atBucharest] : cases) {
        const ShadingStrength strength(Europe, Places, 1, peace);
        EXPECT_NEAR(strength.OfFront(Madrid), atMadrid, 2) << name;
        EXPECT_NEAR(strength.OfFront(Bern), atBern, 2) << name;
        EXPECT_NEAR(strength.OfFront(Bucharest), atBucharest, 2) << name;
        EXPECT_NEAR(strength.OfFront(TyrrhenianSea), Faint, 2) << name;
        EXPECT_EQ(strength.OfFront(Sahara), None) << name;
    }
}

} // namespace
} // namespace quorvan
