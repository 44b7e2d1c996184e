#include "MapLayout.h"

#include "CounterCrowd.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <array>

namespace quorvan {
namespace {

// Nine towns in a square, so close together that from afar there isn't room for all their names.
MapLayout Towns() {
    std::vector<MapStand> stands;
    std::vector<MapText> texts;
    for (int i = 0; i < 9; ++i) {
        MapStand &town = stands.emplace_back();
        town.At = Vector2{static_cast<float>(i % 3), static_cast<float>(i / 3)} * 0.25f;
        const Rect counter{-0.055f, -0.045f, 0.11f, 0.09f};
        town.Looks[0].Parts = {counter};
        town.Looks[0].Area = counter;
        town.Looks[1] = town.Looks[0];
        texts.push_back(
            {.Stand = (i + 4) % 9, .Size = {60, 14}, .Room = i == 0 ? CounterCrowd::Farthest : 0});
    }
    MapLayout layout;
    layout.Show(stands, texts, 360, 1);
    return layout;
}

int Named(const MapLayout::View &view) {
    return static_cast<int>(std::ranges::count_if(
        view.Texts, [](const MapText::Spot &spot) { return spot.Side != MapStand::Nowhere; }));
}

TEST(MapLayoutTest, TextsGoOneByOneAndTheMostImportantLast) {
    MapLayout towns = Towns();
    EXPECT_EQ(Named(towns.At(0.5f)), 9);
    int before = 9;
    for (float zoom = 0.5f; zoom < 8; zoom *= 1.1f) {
        const MapLayout::View &view = towns.At(zoom);
        EXPECT_LE(Named(view), before) << "at " << zoom;
        before = Named(view);
        EXPECT_NE(view.Texts[0].Side, MapStand::Nowhere) << "in the middle of the others, at " << zoom;
    }
    EXPECT_LT(before, 9);
}

TEST(MapLayoutTest, LooksTheSameHoweverThePlayerCame) {
    MapLayout fromNear = Towns(), fromAfar = Towns(), inSteps = Towns();
    for (const float zoom : {0.4f, 1.0f, 3.0f})
        fromNear.At(zoom);
    fromAfar.At(8);
    EXPECT_EQ(fromNear.At(4).Texts, fromAfar.At(4).Texts);
    EXPECT_EQ(fromNear.At(4).Aside, fromAfar.At(4).Aside);
    int steps = 1;
    while (!inSteps.Approach(4, 5))
        ++steps;
    EXPECT_EQ(steps, 4) << "17 views lead there";
    EXPECT_EQ(inSteps.At(4).Texts, fromAfar.At(4).Texts);
    EXPECT_EQ(inSteps.At(4).Aside, fromAfar.At(4).Aside);
}

TEST(MapLayoutTest, AnObjectiveIsNamedWhereCountersHaveNoRoom) {
    const Rect counter{-0.055f, -0.045f, 0.11f, 0.09f};
    std::vector<MapStand> stands(144);
    for (std::size_t i = 0; i < stands.size(); ++i) {
        stands[i].At = Vector2{static_cast<float>(i % 12), static_cast<float>(i / 12)} * 0.01f;
        stands[i].Looks[0].Parts = {counter};
        stands[i].Looks[0].Area = counter;
    }
    MapLayout layout;
    layout.Show(stands, {{.Stand = 66, .Size = {60, 14}, .Room = CounterCrowd::Farthest, .MayCover = true}},
                360, 1);
    EXPECT_NE(layout.At(1).Texts[0].Side, MapStand::Nowhere);
}

TEST(MapLayoutTest, TheEdgeOfTheFirstViewCutsNoTextThatHasRoomInside) {
    constexpr float PixelsAtZoomOne = 360, Edge = 0.08f;
    const Rect counter{-0.055f, -0.045f, 0.11f, 0.09f};
    MapStand town;
    town.Looks[0].Parts = {counter};
    town.Looks[0].Area = town.Looks[0].Rows[0] = counter;
    MapLayout layout;
    layout.Show({town}, {{.Stand = 0, .Row = 0, .Size = {60, 11}}, {.Stand = 0, .Size = {60, 14}}},
                PixelsAtZoomOne, 1, {{-1, -1, 1 + Edge, 2}, 1});
    const MapLayout::View &view = layout.At(1);
    const float icon = MapLayout::IconScale(1) * PixelsAtZoomOne;
    for (std::size_t i = 0; i < view.Texts.size(); ++i) {
        ASSERT_NE(view.Texts[i].Side, MapStand::Nowhere);
        const Rect area = layout.AreaOf(layout.Texts()[i], view.Texts[i].Side, MapStand::Near, icon);
        EXPECT_LT((view.Aside[0].x + area.Right()) * icon, Edge * PixelsAtZoomOne) << i;
    }
}

// Where only some have room, the others would look weak.
TEST(MapLayoutTest, SizesAreWrittenForAllArmiesOrForNone) {
    const Rect counter{-0.055f, -0.045f, 0.11f, 0.09f};
    std::vector<MapStand> stands(30);
    std::vector<MapText> texts;
    for (std::size_t i = 0; i < stands.size(); ++i) {
        const float gap = i < 20 ? 0.15f : 1; // some stand alone
        stands[i].At = Vector2{static_cast<float>(i % 5), static_cast<float>(i / 5)} * gap;
        for (MapStand::Look &look : stands[i].Looks) {
            look.Parts = {counter};
            look.Area = look.Rows[0] = counter;
        }
        texts.push_back({.Stand = static_cast<int>(i), .Row = 0, .Size = {45, 11}});
    }
    MapLayout layout;
    layout.Show(stands, texts, 360, 1);
    EXPECT_EQ(Named(layout.At(0.5f)), 30);
    for (float zoom = 0.5f; zoom < 8; zoom *= 1.1f) {
        const int written = Named(layout.At(zoom));
        EXPECT_TRUE(written == 0 || written == 30) << written << " at " << zoom;
    }
    EXPECT_EQ(Named(layout.At(8)), 0);
}

TEST(MapLayoutTest, SizesOfTwoArmiesNeverReadAsOne) {
    constexpr float PixelsAtZoomOne = 360;
    const Rect counter{-0.055f, -0.045f, 0.11f, 0.09f};
    std::vector<MapStand> stands(2);
    for (MapStand &stand : stands) {
        stand.Looks[0].Parts = {counter};
        stand.Looks[0].Area = stand.Looks[0].Rows[0] = counter;
    }
    stands[1].At = {0.3f, 0};
    MapLayout layout;
    layout.Show(stands, {{.Stand = 0, .Row = 0, .Size = {45, 11}}, {.Stand = 1, .Row = 0, .Size = {45, 11}}},
                PixelsAtZoomOne, 1);
    int together = 0;
    for (float zoom = 0.5f; zoom <= MapLayout::NearUntil; zoom += 0.01f) {
        const MapLayout::View &view = layout.At(zoom);
        const float mapUnit = PixelsAtZoomOne / zoom, icon = MapLayout::IconScale(zoom) * mapUnit;
        std::array<Rect, 2> areas;
        for (std::size_t i = 0; i < areas.size() && view.Texts[i].Side != MapStand::Nowhere; ++i) {
            areas[i] = layout.AreaOf(layout.Texts()[i], view.Texts[i].Side, MapStand::Near, icon);
            const Vector2 corner =
                stands[i].At * mapUnit + (view.Aside[i] + Vector2{areas[i].x, areas[i].y}) * icon;
            areas[i] = {corner.x, corner.y, areas[i].width * icon, areas[i].height * icon};
        }
        if (areas[1].IsEmpty() || areas[0].y != areas[1].y)
            continue;
        ++together;
        EXPECT_GE(areas[1].x - areas[0].Right(), 3) << "at " << zoom;
    }
    EXPECT_GT(together, 0);
}

} // namespace
} // namespace quorvan
