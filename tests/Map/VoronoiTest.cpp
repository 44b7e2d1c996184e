#include "VoronoiRegions.h"

#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Nations.h"
#include "VoronoiDiagram.h"
#include "drawing/Camera.h"
#include "drawing/DrawList.h"
#include "drawing/Painter.h"
#include "platform/Window.h"
#include "scene/Scene.h"

#include <gtest/gtest.h>

namespace quorvan {
namespace {

TEST(VoronoiDiagram, DividesARectangleBetweenItsPoints) {
    const std::vector<Vector2> points{{-1, 0}, {1, 0}, {1, 0}};
    const VoronoiDiagram diagram(points, {-2, -2, 4, 4});
    ASSERT_EQ(diagram.Sites.size(), 2u) << "equal points share a site";
    ASSERT_EQ(diagram.Edges.size(), 1u);
    ASSERT_TRUE(diagram.Edges[0].ClippedEnds);
    const auto [one, other] = *diagram.Edges[0].ClippedEnds;
    EXPECT_NEAR(one.x, 0, 1e-4);
    EXPECT_NEAR(std::abs(one.y), 2, 1e-4);
    EXPECT_NEAR(one.y, -other.y, 1e-4);
}

TEST(VoronoiDiagram, CopesWithFewPointsAndPointsInARow) {
    EXPECT_TRUE(VoronoiDiagram({}, {0, 0, 1, 1}).Edges.empty());
    EXPECT_TRUE(VoronoiDiagram(std::vector<Vector2>{{0.5f, 0.5f}}, {0, 0, 1, 1}).Edges.empty());
    const std::vector<Vector2> row{{1, 1}, {2, 2}, {3, 3}};
    EXPECT_EQ(VoronoiDiagram(row, {0, 0, 4, 4}).Edges.size(), 2u);
}

class ShadingTest : public testing::Test {
protected:
    void SetUp() override {
        Window::Resize(Width, Width);
        manager = scene.Add("Locations")->Add<LocationManager>();
        regions = scene.Add("Shading")->Add<VoronoiRegions>();
        regions->lman = manager;
        camera = scene.Add("Camera")->Add<Camera>();
        camera->Size = 1;
        camera->Object()->SetPosition(InRussia);
        Nations::DiplomaticStatus.fill(Nations::DIPLOMACY_AT_WAR);
    }
    void TearDown() override { Nations::DiplomaticStatus.fill(Nations::DIPLOMACY_NEUTRAL); }

    Location *Place(float x, float y, int team) {
        Location *location = manager->Object()->AddChild("Place")->Add<Location>();
        location->Object()->SetLocalPosition(InRussia + Vector3{x, y, 0});
        location->Team = location->OriginalTeam = team;
        if (!manager->location.empty())
            location->LandRoute.push_back(manager->location.back());
        manager->location.push_back(location);
        return location;
    }

    // On white paper, two map units wide.
    void Draw() {
        frame.assign(static_cast<std::size_t>(Width * Width), Paper);
        DrawList list;
        regions->DrawInWorld(list, *camera);
        Painter painter(frame, Width, Width);
        for (const DrawList::Shape &shape : list.Shapes())
            painter.Draw(shape);
    }
    Texture::Pixel At(float x, float y) const {
        const Vector2 pixel = camera->ToPixels(InRussia + Vector3{x, y, 0});
        return frame[static_cast<std::size_t>(static_cast<int>(pixel.x) + Width * static_cast<int>(pixel.y))];
    }

    static constexpr int Width = 200;
    static constexpr Vector3 InRussia{2.6f, 1, 0}; // far from the sea
    static constexpr Texture::Pixel Paper{255, 255, 255, 255}, Red{244, 205, 205, 255},
        Blue{205, 215, 244, 255};
    Scene scene;
    LocationManager *manager = nullptr;
    VoronoiRegions *regions = nullptr;
    Camera *camera = nullptr;
    std::vector<Texture::Pixel> frame;
};

TEST_F(ShadingTest, FadesFarFromLand) {
    Place(-0.9f, 0, 1);
    regions->Initialise();
    Draw();
    EXPECT_EQ(At(-0.9f, 0), Blue);
    EXPECT_GT(At(-0.35f, 0).r, Blue.r);
    EXPECT_EQ(At(0, 0), Paper);
}

TEST_F(ShadingTest, TheFrontRunsBetweenTheSidesAndFollowsTheOwners) {
    Place(-0.3f, 0, 0);
    Place(-0.3f, 0, 0); // two at one place
    Location *east = Place(0.3f, 0, 1);
    regions->Initialise();
    Draw();
    EXPECT_EQ(At(-0.3f, 0), Red);
    EXPECT_EQ(At(0.3f, 0), Blue);
    EXPECT_LT(At(0, 0).r, 150) << "a dark line";
    east->Team = east->OriginalTeam = 0;
    regions->DisplayVoronoiDiagram();
    Draw();
    EXPECT_EQ(At(0, 0), Red);
    EXPECT_EQ(At(0.3f, 0), Red);
}

TEST_F(ShadingTest, BetweenNeighboursAtPeaceTheLineIsPale) {
    Place(-0.3f, 0, 0)->Nationality = Nations::ROMANIA;
    Place(0.3f, 0, 1)->Nationality = Nations::USSR;
    int darkest[2];
    for (const int status : {Nations::DIPLOMACY_NEUTRAL, Nations::DIPLOMACY_AT_WAR}) {
        Nations::DiplomaticStatus[Nations::ROMANIA] = status;
        regions->Initialise();
        Draw();
        darkest[status] = At(0, 0).g;
    }
    EXPECT_GT(darkest[Nations::DIPLOMACY_NEUTRAL], darkest[Nations::DIPLOMACY_AT_WAR] + 40);
}

TEST_F(ShadingTest, ATakenPlaceIsMarkedOnceItsReportIsRead) {
    Location *first = Place(-0.6f, 0, 0), *second = Place(0, 0, 0);
    Place(0.6f, 0, 1);
    first->Team = second->Team = 1;
    first->IsToReview = true;
    regions->Initialise();
    Draw();
    EXPECT_EQ(At(-0.6f, 0), Red);
    EXPECT_LT(At(0, 0).r, Blue.r) << "in a stronger colour";
    EXPECT_EQ(At(0.6f, 0), Blue);
}

TEST_F(ShadingTest, TheMarkFadesTowardsTheRestOfOnesLand) {
    Place(-0.6f, 0, 0);
    Place(0, 0, 0)->Team = 1;
    Place(0.6f, 0, 1);
    regions->Initialise();
    Draw();
    EXPECT_LT(At(0, 0).r, Blue.r - 15);
    EXPECT_LT(At(-0.2f, 0).r, Blue.r - 15) << "up to the front";
    EXPECT_GE(At(0.28f, 0).r, Blue.r - 8);
    EXPECT_EQ(At(0.32f, 0), Blue);
}

TEST_F(ShadingTest, ATakenPlaceIsMarkedHoweverNearItsNeighboursAre) {
    Place(-0.05f, 0, 1);
    Place(0, 0, 0)->Team = 1;
    Place(0.05f, 0, 1);
    regions->Initialise();
    Draw();
    EXPECT_LT(At(0, 0).r, Blue.r - 15);
    EXPECT_EQ(At(0.05f, 0), Blue);
}

// Land that was taken stays in the war of its nation, though Germany, which would govern it, is at peace.
TEST_F(ShadingTest, TheFrontIsFirmAroundConqueredLand) {
    Place(-0.3f, 0, 0)->Nationality = Nations::BRITAIN;
    Place(0.3f, 0, 1)->Nationality = Nations::BRITAIN;
    regions->Initialise();
    Draw();
    const Texture::Pixel firm = At(0, 0);
    Nations::DiplomaticStatus[Nations::GERMANY] = Nations::DIPLOMACY_NEUTRAL;
    regions->Initialise();
    Draw();
    EXPECT_EQ(At(0, 0), firm);
}

// Nobody fought for the land far beyond it.
TEST_F(ShadingTest, OnlyLandNearATakenPlaceIsMarked) {
    Place(-0.9f, 0, 1)->Team = 0;
    Place(-0.9f, 0.4f, 0);
    regions->Initialise();
    Draw();
    EXPECT_LT(At(-0.9f, 0).g, Red.g);
    EXPECT_GE(At(-0.45f, 0).g, Red.g);
}

// With a third party there is no line that would hide gaps.
TEST_F(ShadingTest, CoversAllLandOnce) {
    for (int i = 0; i < 60; ++i)
        Place(static_cast<float>(i * 37 % 60) / 30 - 1, static_cast<float>(i * 23 % 61) / 30 - 1,
              i % 3 == 0 ? 2 : 0);
    regions->Initialise();
    Draw();
    for (const Texture::Pixel &pixel : frame)
        ASSERT_TRUE(pixel == Paper || pixel == Red) << int{pixel.g};
    for (const Location *place : manager->location) {
        const Vector2 at = place->Object()->LocalPosition().XY() - InRussia.XY();
        if (std::abs(at.x) < 1 && std::abs(at.y) < 1) {
            EXPECT_EQ(At(at.x, at.y), place->Team == 0 ? Red : Paper);
        }
    }
}

TEST_F(ShadingTest, PaintsNothingUntilItKnowsTheLocations) {
    regions->Initialise();
    Draw();
    EXPECT_EQ(At(0, 0), Paper);
    Place(0, 0, 0);
    regions->Initialise();
    manager->location.clear();
    Place(0, 0, 1);
    Place(0.5f, 0, 1);
    regions->DisplayVoronoiDiagram();
    Draw();
    EXPECT_EQ(At(0, 0), Red) << "the land is divided for another list of locations";
}

} // namespace
} // namespace quorvan
