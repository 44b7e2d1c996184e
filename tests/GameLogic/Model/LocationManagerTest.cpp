/*
 * Checks how the location manager completes hand-given routes into a graph and then answers
 * questions about distance, reach and paths. Each test builds its own small map, edits places and
 * mostly calls Prepare again to rebuild the neighbour lists. References from Add are kept while
 * further places are added, so Add must leave earlier places where they are in memory. Reach is
 * asked by place index, while a path search takes the team with each call.
 */
#include "GameLogic/SmallMap.h"
#include "platform/Log.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace quorvan {
namespace {

using Places = std::vector<Location *>;

// Matches the text anywhere within a line. Clear the log first, or a message from setting up the
// map could count as a hit.
bool WasLogged(std::string_view text) {
    return std::any_of(Log::Lines().begin(), Log::Lines().end(),
                       [&](const std::string &line) { return line.find(text) != std::string::npos; });
}

TEST(LocationManager, KnowsDistancesAndRoutesBothWays) {
    SmallMap map;
    EXPECT_NEAR(Utilities::DistanceBetween(&map.Berlin, &map.Warsaw), 521.5f, 0.1f);
    EXPECT_EQ(map.Hamburg.LandRoute, Places{&map.Berlin});
    EXPECT_EQ(map.Warsaw.LandRoute, (Places{&map.Berlin, &map.Danzig}));
    EXPECT_EQ(map.lman.GetLocation("Danzig"), &map.Danzig);
    EXPECT_EQ(map.lman.GetLocation("danzig"), nullptr);
}

TEST(LocationManager, OrdersNeighboursByHowTheRouteIsGiven) {
    SmallMap map;
    Location &own = map.Add("Own", Nations::GERMANY, 10, 0, {});
    Location &back = map.Add("Back", Nations::GERMANY, 20, 0, {});
    Location &extra = map.Add("Extra", Nations::GERMANY, 30, 0, {});
    Location &extraBack = map.Add("ExtraBack", Nations::GERMANY, 40, 0, {});
    Location &centre = map.Add("Centre", Nations::GERMANY, 50, 0, {});
    // Each link to Centre is given in another way: Own in Centre's list, Back in its own list,
    // Extra by name from Centre, ExtraBack by name from itself. The result follows that order. Own
    // is also named as an extra yet appears once, and the null entry and the unknown name vanish.
    extraBack.ExtraLandRoutes = {"Centre"};
    centre.ExtraLandRoutes = {"Extra", "Nowhere", "Own"};
    back.LandRoute = {&centre};
    centre.LandRoute = {&own, nullptr};
    map.Prepare();
    EXPECT_EQ(centre.LandRoute, (Places{&own, &back, &extra, &extraBack}));
    EXPECT_EQ(extra.LandRoute, Places{&centre});
}

TEST(LocationManager, DropsRoutesThatLeaveTheMapAndReportsSeasWithoutACoast) {
    SmallMap map;
    SceneObject *elsewhere = map.World.Add("Elsewhere");
    Location &stranger = *elsewhere->Add<Location>();
    stranger.Name = "Stranger";
    map.Danzig.LandRoute.push_back(&stranger);
    map.Danzig.SeaRegion = {SeaRegion::REGION_ANY};
    map.Berlin.SeaRegion = {SeaRegion::REGION_ANY};
    Log::Clear();
    map.Prepare();
    EXPECT_EQ(map.London.LandRoute, Places{}) << "the first place must not become a neighbour by mistake";
    EXPECT_EQ(map.Danzig.LandRoute.size(), 2u);
    EXPECT_TRUE(WasLogged("Danzig has invalid sea region!"));
    EXPECT_FALSE(WasLogged("Berlin has invalid sea region!"));
}

TEST(LocationManager, ReachesThreePlacesFarThroughItsOwnLand) {
    SmallMap map;
    Location &minsk = map.Add("Minsk", Nations::USSR, 1000, 0, {});
    Location &moscow = map.Add("Moscow", Nations::USSR, 1700, 0, {});
    Location &gorki = map.Add("Gorki", Nations::GERMANY, 1900, 0, {});
    map.Warsaw.LandRoute.push_back(&minsk);
    minsk.LandRoute = {&moscow};
    moscow.LandRoute = {&gorki};
    map.Prepare();
    const auto reach = [&](const Location &from, const Location &to) {
        return map.lman.BaseAccessible(from.LocationManagerIndex, to.LocationManagerIndex);
    };
    EXPECT_EQ(reach(map.Berlin, map.Berlin), 0);
    EXPECT_GT(reach(map.Berlin, map.Warsaw), 0) << "an enemy neighbour can be entered";
    EXPECT_EQ(reach(map.Berlin, minsk), -1) << "but not passed";
    // Warsaw to Moscow is about 480.7 to Minsk plus 700 from there; Gorki adds another 200. Minsk
    // and Moscow may be passed because they are on Warsaw's side.
    EXPECT_NEAR(reach(map.Warsaw, moscow), 1180.7f, 1);
    EXPECT_NEAR(reach(map.Warsaw, gorki), 1380.6f, 1) << "the last place may be anybody's, however far";
    EXPECT_EQ(reach(map.Danzig, gorki), -1) << "four places far";
    EXPECT_TRUE(map.lman.LandRouteExists(map.Berlin.LocationManagerIndex, map.Warsaw.LocationManagerIndex));
    EXPECT_FALSE(map.lman.LandRouteExists(map.Warsaw.LocationManagerIndex, moscow.LocationManagerIndex));

    moscow.Team = Teams::AXIS;
    EXPECT_NEAR(reach(map.Warsaw, gorki), 1380.6f, 1) << "captures count from the next turn on";
    // Reach is worked out beforehand, not when it is asked for. Once it is worked out anew, Moscow
    // is an enemy in the middle of the way and cuts off Gorki.
    map.lman.CalculateAccessibility();
    EXPECT_EQ(reach(map.Warsaw, gorki), -1);
}

TEST(LocationManager, FindsTheShortestWayThroughOwnLandIntoAnyEnd) {
    SmallMap map;
    EXPECT_EQ(map.lman.GetPath(&map.Hamburg, &map.Warsaw, Teams::AXIS, false),
              (Places{&map.Hamburg, &map.Berlin, &map.Warsaw}));
    EXPECT_EQ(map.lman.LastCalculatedPath.size(), 3u);
    EXPECT_TRUE(map.lman.GetPath(&map.Hamburg, &map.Warsaw, Teams::ALLIED, false).empty());
    EXPECT_TRUE(map.lman.GetPath(&map.Hamburg, &map.London, Teams::AXIS, false).empty());
    EXPECT_EQ(map.lman.GetPath(&map.Berlin, &map.Berlin, Teams::AXIS, false), Places{&map.Berlin});
    Location *const closed[] = {&map.Berlin};
    EXPECT_TRUE(map.lman.GetPath(&map.Hamburg, &map.Warsaw, Teams::AXIS, false, closed).empty());
    EXPECT_EQ(map.lman.GetPath(&map.London, &map.Danzig, Teams::ALLIED, true),
              (Places{&map.London, &map.Danzig}));

    // Modlin is found by way of Lodz first, but by way of Thorn it is nearer.
    Location &lodz = map.Add("Lodz", Nations::GERMANY, 400, 0, {});
    Location &thorn = map.Add("Thorn", Nations::GERMANY, 500, 200, {});
    Location &modlin = map.Add("Modlin", Nations::GERMANY, 900, 300, {});
    Location &brest = map.Add("Brest", Nations::GERMANY, 1000, 0, {});
    lodz.LandRoute = thorn.LandRoute = {&map.Berlin, &modlin};
    // The leg to Modlin measures about 412 from Thorn and 583 from Lodz. Brest lies behind Modlin,
    // so the better way must still be taken over after Modlin has been found once.
    brest.LandRoute = {&modlin};
    map.Prepare();
    EXPECT_EQ(map.lman.GetPath(&map.Berlin, &brest, Teams::AXIS, false),
              (Places{&map.Berlin, &thorn, &modlin, &brest}));
}

// On a regular grid almost every way is equally long, which makes a careless search go on for ever.
TEST(LocationManager, SearchesARegularGridWithoutGettingLost) {
    constexpr int SIDE = 16;
    SmallMap map;
    Places grid;
    for (int y = 0; y < SIDE; ++y)
        for (int x = 0; x < SIDE; ++x) {
            Location &l = map.Add(std::to_string(x) + "," + std::to_string(y), Nations::USSR,
                                  static_cast<float>(2000 + 100 * x), static_cast<float>(100 * y), {});
            if (x > 0)
                l.LandRoute.push_back(grid.back());
            // The new place isn't in the list yet, so going back SIDE entries gives its neighbour
            // in the row before: for x 3 and y 2 the list holds 35, and entry 19 is x 3, y 1.
            if (y > 0)
                l.LandRoute.push_back(grid[grid.size() - SIDE]);
            grid.push_back(&l);
        }
    map.Prepare();
    EXPECT_EQ(map.lman.GetPath(grid.front(), grid.back(), Teams::ALLIED, false).size(), 2 * SIDE - 1u);
    // Nothing links the grid to London, so the search has to end by running out of places.
    EXPECT_TRUE(map.lman.GetPath(grid.front(), &map.London, Teams::ALLIED, false).empty());
}

TEST(LocationManager, PutsTheCameraOverTheMiddleOfTheMap) {
    SmallMap map;
    map.Add("Far", Nations::USSR, 13000, 0, {});
    map.Prepare();
    // This is the average x of seven places, scaled by 650: the six of the small map add up to
    // -1020, which gives 11980 / 7 / 650, or about 2.63.
    EXPECT_NEAR(map.lman.GetDefaultCameraPosition().x, (13000 - 1020) / 7.0f / 650, 0.01f);
    EXPECT_EQ(map.lman.GetDefaultCameraZoom(), 4);

    map.lman.location.clear();
    // Without places there is nothing to average, so fixed values take over instead of a division
    // by zero.
    EXPECT_EQ(map.lman.GetDefaultCameraPosition(), (Vector3{0, 0, -5}));
    EXPECT_EQ(map.lman.GetDefaultCameraZoom(), 1);
}

} // namespace
} // namespace quorvan
