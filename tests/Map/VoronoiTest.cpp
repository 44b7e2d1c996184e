#include "VoronoiRegions.h"

#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "drawing/Material.h"
#include "drawing/Surface.h"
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
        manager = scene.Add("Locations")->Add<LocationManager>();
        SceneObject *overlay = scene.Add("Overlay");
        surface = overlay->Add<Surface>();
        regions = overlay->Add<VoronoiRegions>();
        regions->lman = manager;
    }

    Location *Place(float x, float y, int team, bool ocean = false) {
        Location *location = manager->Object()->AddChild("Place")->Add<Location>();
        location->Object()->SetLocalPosition({x, y, 0});
        location->Team = team;
        location->Ocean = ocean;
        manager->location.push_back(location);
        return location;
    }

    Texture::Pixel PixelAt(int x, int y) const {
        const Texture &texture = *surface->Materials.at(0)->MainTexture;
        return texture.Pixels()[static_cast<std::size_t>(VoronoiRegions::xyToIndex(x, y))];
    }

    Scene scene;
    LocationManager *manager = nullptr;
    Surface *surface = nullptr;
    VoronoiRegions *regions = nullptr;
};

const Texture::Pixel Axis{200, 0, 0, 50}, Allied{0, 50, 200, 50}, Empty{};

TEST_F(ShadingTest, OneLandLocationFadesWithTheDistance) {
    Place(0, 0, 1);
    regions->Initialise();
    EXPECT_EQ(PixelAt(128, 128), Allied);
    EXPECT_EQ(PixelAt(128 + 61, 128), Allied);
    EXPECT_LT(PixelAt(128 + 70, 128).a, 50);
    EXPECT_EQ(PixelAt(128 + 80, 128), Empty);
    EXPECT_EQ(regions->Object()->LocalScale().x, 2);
}

TEST_F(ShadingTest, TheFrontRunsBetweenTheSidesAndFollowsTheOwners) {
    Place(-1, 0, 0);
    Location *east = Place(1, 0, 1);
    regions->Initialise();
    EXPECT_EQ(PixelAt(80, 128), Axis);
    EXPECT_EQ(PixelAt(176, 128), Allied);
    east->Team = 0;
    regions->DisplayVoronoiDiagram();
    EXPECT_EQ(PixelAt(176, 128), Axis);
}

TEST_F(ShadingTest, PaintsNothingUntilItKnowsTheLocations) {
    regions->Initialise();
    EXPECT_FALSE(regions->Initialized);
    Place(0, 0, 0);
    regions->Initialise();
    const auto before = surface->Materials.at(0)->MainTexture;
    Place(3, 0, 0);
    regions->DisplayVoronoiDiagram();
    EXPECT_EQ(surface->Materials.at(0)->MainTexture, before) << "the diagram is of another list of locations";
}

TEST_F(ShadingTest, LocationsAtOnePlaceKeepTheOthersRight) {
    Place(-1, 0, 0);
    Place(-1, 0, 0);
    Place(1, 0, 1);
    regions->Initialise();
    EXPECT_EQ(PixelAt(80, 128), Axis);
    EXPECT_EQ(PixelAt(176, 128), Allied);
}

} // namespace
} // namespace quorvan
