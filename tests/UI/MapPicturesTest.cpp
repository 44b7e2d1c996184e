#include "GameScreen/GameScreenTest.h"
#include "MapCameraController.h"
#include "MapManager.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Teams.h"
#include "VoronoiRegions.h"
#include "drawing/Camera.h"
#include "drawing/DrawList.h"
#include "drawing/Renderer.h"

#include <cmath>

namespace quorvan {
namespace {

class MapPicturesTest : public GameScreenTest {
protected:
    // Places whose name or strength is shown over that of another one.
    std::vector<std::string> Crowded() const {
        const Camera &camera = *player.Find<Camera>("MapCamera");
        std::vector<Rect> texts;
        std::vector<std::string> crowded;
        for (const Location *place : game->lman->location)
            for (const char *part : {"Label", "AlliedForceStrength", "AxisForceStrength"}) {
                const auto *text = place->ForceIconObject->Child(part)->Get<Label>();
                Rect area = text->AreaOnScreen(camera);
                if (!text->Visible || !text->Object()->IsShown() || area.width <= 0)
                    continue;
                const float spare =
                    part == std::string("Label") ? 0.1f : 0.17f; // above and below the letters
                area = {area.x, area.y + spare * area.height, area.width, (1 - 2 * spare) * area.height};
                for (const Rect &other : texts)
                    if (area.Overlaps(other))
                        crowded.push_back(place->Name + "/" + part);
                texts.push_back(area);
            }
        return crowded;
    }

    // The land around a point of the map.
    Colour LandAt(const Vector2 &place) {
        constexpr int Side = 10;
        ui->SetMapCamera({place.x, place.y, -5}, 1);
        player.Frames(2);
        for (const Location *each : game->lman->location)
            each->ForceIconObject->SetActive(false); // nothing may lie on it
        const Camera &camera = *player.Find<Camera>("MapCamera");
        DrawList list;
        camera.Draw(list);
        Renderer renderer;
        renderer.Draw(list);
        const Vector2 middle = camera.ToPixels({place.x, place.y, 0});
        Colour land{0, 0, 0, 1};
        for (int i = 0; i < Side * Side; ++i) {
            const Colour seen = renderer.PixelAt(static_cast<int>(middle.x) + i % Side - Side / 2,
                                                 static_cast<int>(middle.y) + i / Side - Side / 2);
            land.r += seen.r / (Side * Side);
            land.g += seen.g / (Side * Side);
            land.b += seen.b / (Side * Side);
        }
        return land;
    }
    // Whose colour lies there.
    std::string SideShownAt(const Vector2 &place) {
        const Colour land = LandAt(place);
        return land.r - land.g > 0.13f ? "Axis" : land.b > land.r ? "Allies" : "none";
    }
};

// Writes pictures of a busy and a quiet map for looking at, too.
TEST_F(MapPicturesTest, TextsHaveRoomAtEveryZoom) {
    player.Resize(1920, 1080);
    for (const std::string campaign : {"Europe1941", "Husky"}) {
        Start(campaign);
        Rest();
        const Vector3 middle =
            game->lman->GetLocation(campaign == "Husky" ? "Gela" : "Warsaw")->Object()->Position();
        for (const float zoom : {0.75f, 1.5f, 2.0f, 4.0f, 8.0f}) {
            ui->SetMapCamera({middle.x, middle.y, -5}, 2);
            ui->MapCameraControl->ZoomCamera(2 - zoom, 1);
            player.Frames(3);
            const std::string name = campaign + "-" + std::to_string(static_cast<int>(zoom * 100));
            EXPECT_EQ(Crowded(), std::vector<std::string>()) << name;
            player.TakePicture("map-" + name);
        }
    }
}

// Light on the dark ground of the view from the air, else dark on paper.
TEST_F(MapPicturesTest, SizesOfArmiesStandOutFromTheGround) {
    const int style = MapManager::MAP_STYLE;
    for (const int map :
         {MapManager::MAP_SATELLITE, MapManager::MAP_TRADITIONAL, MapManager::MAP_FRONTLINE}) {
        MapManager::MAP_STYLE = map;
        Start("Kursk");
        for (const Location *place : game->lman->location)
            for (const char *part : {"AlliedForceStrength", "AxisForceStrength"}) {
                const auto *size = place->ForceIconObject->Child(part)->Get<Label>();
                EXPECT_EQ(size->Tint.g > size->Outline.g, map == MapManager::MAP_SATELLITE) << place->Name;
            }
        player.TakePicture("map-style-" + std::to_string(map));
    }
    MapManager::MAP_STYLE = style;
}

TEST_F(MapPicturesTest, ArmiesAreWholeOnAnUprightPhone) {
    Start("Overlord");
    player.TakePhone(1080, 2220);
    Rest();
    const SceneObject &icon = *game->lman->GetLocation("Southampton")->ForceIconObject;
    EXPECT_GT(std::abs(icon.Child("AlliedAir")->LocalPosition().x), 0.09f) << "beside the army, not on it";
}

// Whoever holds the nearest place, countries at peace lie under a veil that hides his colour.
TEST_F(MapPicturesTest, CountriesAtPeaceShowNoSide) {
    const int style = std::exchange(MapManager::MAP_STYLE, MapManager::MAP_FRONTLINE);
    const struct {
        std::string Campaign, Country;
        Vector2 Place;
        std::string Side;
    } cases[] = {
        {"WinterWar", "Finland", {0.537f, 2.974f}, "Axis"},
        {"WinterWar", "Soviet Union", {1.06f, 2.66f}, "Allies"},
        {"WinterWar", "Norway", {0.396f, 3.355f}, "none"},
        {"WinterWar", "Estonia", {0.668f, 1.523f}, "none"},
        {"ContinuationWar", "Norway", {0.396f, 3.355f}, "none"},
        {"Poland", "Lithuania", {0.542f, 0.979f}, "none"},
        {"Poland", "Hungary, but for Slovak Kosice", {0.05f, -0.45f}, "none"},
        {"Balkans", "Carinthia, where Ljubljana is the nearest place", {-0.556f, -0.506f}, "Axis"},
        {"Europe1941", "Sweden", {0.138f, 2.825f}, "none"},
        {"Europe1941", "Turkey", {2.05f, -1.63f}, "none"},
        {"Europe1941", "Spain", {-2.756f, -1.425f}, "none"},
        {"Barbarossa", "Finland", {0.537f, 2.474f}, "none"},
        {"Barbarossa", "Albania, beyond countries at peace", {0.26f, -1.45f}, "none"},
        {"Typhoon", "Poland, behind the front", {0.529f, 0.554f}, "Axis"},
        {"Typhoon", "Finland, between both sides", {0.537f, 2.474f}, "none"},
        {"Norway", "Holland, not yet at war", {-1.2f, 0.5f}, "none"},
        {"Norway", "Lolland, across the Belt from Kiel", {-0.655f, 0.833f}, "Allies"},
        {"Husky", "Sardinia", {-1.17f, -1.63f}, "none"},
        {"Husky", "Sicily", {-0.53f, -2.08f}, "Axis"},
        {"Europe1944", "Otranto, across from Albania", {0.052f, -1.68f}, "Allies"},
        {"StrategicAirWar", "Brittany, across the Channel from Plymouth", {-2.35f, 0.02f}, "Axis"},
    };
    for (const auto &[campaign, country, place, side] : cases) {
        if (GameLogic::Campaign != campaign) {
            Start(campaign);
            Rest();
        }
        EXPECT_EQ(SideShownAt(place), side) << country << ", " << campaign;
    }
    MapManager::MAP_STYLE = style;
}

TEST_F(MapPicturesTest, TheToeOfItalyDoesNotFallWithSicily) {
    constexpr Vector2 Messina{-0.4f, -2.05f}, Calabria{-0.27f, -1.95f};
    const std::pair<const char *, int> cases[] = {{"Husky", Teams::AXIS},
                                                  {"ElAlamein", Territories::Nobody}}; // no place there
    for (const auto &[campaign, team] : cases) {
        Start(campaign);
        VoronoiRegions *land = player.Find<VoronoiRegions>("FrontLine");
        EXPECT_EQ(land->TeamAt(Calabria), Teams::AXIS) << campaign;
        for (const char *name : {"Catania", "Gela"})
            if (Location *place = game->lman->GetLocation(name))
                place->Team = place->OriginalTeam = Teams::ALLIED;
        land->DisplayVoronoiDiagram();
        EXPECT_EQ(land->TeamAt(Messina), Teams::ALLIED) << campaign;
        EXPECT_EQ(land->TeamAt(Calabria), team) << campaign;
    }
}

TEST_F(MapPicturesTest, CountriesAtPeaceAreToldApartInEveryStyle) {
    const int style = MapManager::MAP_STYLE;
    for (const int map :
         {MapManager::MAP_SATELLITE, MapManager::MAP_TRADITIONAL, MapManager::MAP_FRONTLINE}) {
        MapManager::MAP_STYLE = map;
        Start("CaseYellow");
        Rest();
        const Vector2 spain{-2.756f, -1.425f};
        const Colour atPeace = LandAt(spain);
        player.Find("NeutralSpain")->SetActive(false);
        const Colour atWar = LandAt(spain);
        const float difference =
            std::abs(atPeace.r - atWar.r) + std::abs(atPeace.g - atWar.g) + std::abs(atPeace.b - atWar.b);
        EXPECT_GT(difference, 0.25f) << map;
    }
    MapManager::MAP_STYLE = style;
}

} // namespace
} // namespace quorvan
