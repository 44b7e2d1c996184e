#include "ArrowAnimator.h"
#include "BattleReplay/ActionDisplay.h"
#include "GameScreenTest.h"
#include "GroundForces/DivisionDictionary.h"
#include "MapCameraController.h"
#include "MapIcons.h"
#include "Model/Division.h"
#include "Model/DivisionType.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Nations.h"
#include "Model/OrderArrowEntity.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/Teams.h"
#include "Model/UnitManager.h"
#include "Model/UnitStore.h"
#include "Model/Utilities.h"
#include "TurnEngine/VictoryCondition.h"
#include "VoronoiRegions.h"
#include "drawing/Camera.h"
#include "drawing/LineRenderer.h"
#include "drawing/Picture.h"
#include "drawing/Sprite.h"
#include "interface/Canvas.h"
#include "interface/Label.h"
#include "interface/LayoutRect.h"
#include "scene/Stage.h"

#include <algorithm>
#include <array>
#include <iterator>

namespace quorvan {
namespace {

class MapViewTest : public GameScreenTest {
protected:
    const SceneObject *Part(const char *place, const char *part) const {
        return game->lman->GetLocation(place)->ForceIconObject->Child(part);
    }
    Colour ColourOf(const char *place, const char *part) const {
        return Part(place, part)->Get<Sprite>()->Tint;
    }

    void Zoom(float zoom) {
        ui->MapCameraControl->PlaceCamera(ui->MapCamera->Position(), zoom);
        player.Frames();
    }

    void EveryPlaceIsContested() {
        for (Location *place : game->lman->location) {
            place->SetLandForcesPresent(30000, 30000, -1);
            place->SetAirForcesPresent(true, true, -1);
            place->SetNavalForcesPresent(!place->LandLocked, !place->LandLocked, -1);
            place->SetupForceIconType(Location::SUPPLYLEVEL_OK, Location::SUPPLYLEVEL_OK, false,
                                      Teams::ALLIED, true);
        }
        player.Scene().Find<MapIcons>()->Refresh();
    }

    // What the player sees of the places, on the screen.
    struct Drawn {
        const Location *Place;
        std::string Name;
        Rect Area;
        bool IsText;
    };
    std::vector<Drawn> AllDrawn() const {
        const Camera &camera = *player.Find<Camera>("MapCamera");
        std::vector<Drawn> all;
        for (const Location *place : game->lman->location)
            for (const SceneObject *part : place->ForceIconObject->Children()) {
                const Sprite *sprite = part->Get<Sprite>();
                const Label *label = part->Get<Label>();
                if (!part->IsShown())
                    continue;
                if (label && label->Visible && !label->Text().empty()) {
                    // Letters don't fill their line, crosses least of all.
                    const float spare = part->Name == "Label" ? 0.1f : 0.17f;
                    Rect area = label->AreaOnScreen(camera);
                    area.y += spare * area.height;
                    area.height *= 1 - 2 * spare;
                    all.push_back({place, part->Name, area, true});
                }
                if (sprite && sprite->Visible && sprite->Picture) {
                    const Vector2 size = sprite->Picture->Size() / sprite->PixelsPerUnit;
                    all.push_back(
                        {place, part->Name, Sprite::PlaceOnScreen(*part, size, camera).Bounds(), false});
                }
            }
        return all;
    }
    // Those on which something of another place lies.
    static std::vector<std::string> Covered(const std::vector<Drawn> &parts, const std::vector<Drawn> &by,
                                            float most = 2) {
        std::vector<std::string> covered;
        for (const Drawn &part : parts)
            for (const Drawn &other : by) {
                const Rect common = part.Area.Clipped(other.Area);
                if (part.Place != other.Place && std::min(common.width, common.height) > most)
                    covered.push_back(part.Place->Name + "/" + part.Name + " by " + other.Place->Name + "/" +
                                      other.Name);
            }
        return covered;
    }

    // The name of an objective may lie over counters; no other text lies over anything.
    static std::vector<std::string> CoveredByTexts(const std::vector<Drawn> &all) {
        std::vector<Drawn> texts = all, others = all;
        std::erase_if(texts, [](const Drawn &part) { return !part.IsText; });
        std::erase_if(others, [](const Drawn &part) {
            const SceneObject &icon = *part.Place->ForceIconObject;
            return !part.IsText || (part.Name == "Label" && (icon.Child("AlliedObjective")->IsActive() ||
                                                             icon.Child("AxisObjective")->IsActive()));
        });
        std::vector<std::string> covered = Covered(texts, texts);
        std::ranges::copy(Covered(others, all), std::back_inserter(covered));
        return covered;
    }

    // Counters that stand three of their widths from their place.
    std::vector<std::string> FarFromHome() const {
        std::vector<std::string> far;
        for (const Location *place : game->lman->location)
            if (Aside(*place).Length() >= 3 * CounterWidth(*place))
                far.push_back(place->Name);
        return far;
    }
    // Counters that stand on the other side of the front, other than an attacker's.
    std::vector<std::string> AcrossTheFront() const {
        std::vector<std::string> across;
        const VoronoiRegions &land = *player.Scene().Find<VoronoiRegions>();
        const std::array<std::vector<const char *>, 2> counters{
            {{"JapaneseArmy", "JapaneseShip", "JapaneseAir"}, {"AlliedArmy", "AlliedShip", "AlliedAir"}}};
        for (const Location *place : game->lman->location)
            for (const char *part : counters[place->TeamShown() == Teams::ALLIED])
                if (const SceneObject &counter = *place->ForceIconObject->Child(part);
                    Teams::IsTeam(place->TeamShown()) && counter.IsShown() &&
                    land.TeamAt(counter.Position().XY()) == 1 - place->TeamShown())
                    across.push_back(place->Name + "/" + part);
        return across;
    }
    // Neighbours of which one lies north or west of the other, and its counters on the other side, or in a
    // quite different direction.
    std::vector<std::string> OutOfOrder() const {
        std::vector<std::string> pairs;
        for (const Location *one : game->lman->location)
            for (const Location *other : game->lman->location) {
                const Vector2 places = (other->TransformCached - one->TransformCached).XY();
                const Vector2 counters = places + Aside(*other) - Aside(*one);
                const float width = CounterWidth(*one);
                const bool isUpright = std::abs(places.y) > std::abs(places.x);
                const bool isOtherSide = isUpright ? places.y > 0 && counters.y < -width / 4
                                                   : places.x > 0 && counters.x < -width / 4;
                if (places.Length() < 3 * width &&
                    (isOtherSide || Dot(places, counters) < -width * width / 2))
                    pairs.push_back(one->Name + ", " + other->Name);
            }
        return pairs;
    }
    static Vector2 Aside(const Location &place) { return place.ForceIconObject->LocalPosition().XY(); }
    static float CounterWidth(const Location &place) { return 0.11f * place.ForceIconObject->Scale().x; }

    // Sizes of armies that stand side by side like one word.
    static std::vector<std::string> ReadAsOne(const std::vector<Drawn> &texts) {
        std::vector<std::string> pairs;
        for (const Drawn &one : texts)
            for (const Drawn &other : texts)
                if (const float gap = other.Area.x - one.Area.Right();
                    one.Name != "Label" && other.Name != "Label" && gap > -3 && gap < 4 &&
                    std::abs(one.Area.y - other.Area.y) < one.Area.height / 2)
                    pairs.push_back(one.Place->Name + ", " + other.Place->Name);
        return pairs;
    }

    // Takes all units but these from the place.
    template <class U, std::size_t N>
    void Leave(std::array<U *, N> &registry, const char *place, std::vector<int> nations) {
        for (U *&unit : registry)
            if (unit && unit->Location->Name == place && std::ranges::count(nations, unit->Nationality) == 0)
                unit = nullptr;
    }
};

// Europe1939 holds every place of the map.
TEST_F(MapViewTest, ForcesAreSeenAtEveryZoom) {
    Start("Europe1939");
    for (const float zoom : {0.4f, 1.5f, 2.0f, 4.0f, 8.0f}) {
        Zoom(zoom);
        std::vector<Drawn> counters = AllDrawn();
        std::erase_if(counters, &Drawn::IsText);
        EXPECT_EQ(Covered(counters, counters), std::vector<std::string>()) << "at zoom " << zoom;
        const auto isDrawn = [&](const Unit &unit, const char *part) {
            return std::ranges::any_of(counters, [&](const Drawn &counter) {
                return counter.Place == unit.Location && counter.Name == part;
            });
        };
        for (const TaskForce *fleet : game->uman->tf)
            if (fleet && fleet->Team == Teams::ALLIED) {
                EXPECT_TRUE(isDrawn(*fleet, "AlliedShip")) << fleet->Location->Name << " at zoom " << zoom;
            }
        for (const Squadron *squadron : game->uman->sqn)
            if (squadron && squadron->Team == Teams::ALLIED) {
                EXPECT_TRUE(isDrawn(*squadron, "AlliedAir")) << squadron->Location->Name;
            }
    }
}

// The most crowded maps, from as far as the player can go to as near.
TEST_F(MapViewTest, NothingIsLostInACrowd) {
    for (const char *campaign : {"CaseYellow", "Overlord", "Europe1942"}) {
        GameLogic::PlayerTeam[0] = Teams::AXIS;
        Start(campaign);
        Rest();
        std::vector<std::string> before;
        for (float zoom = 8; zoom > 0.4f; zoom /= 1.1f) {
            Zoom(zoom);
            const std::string when = std::string(campaign) + " at " + std::to_string(zoom);
            const std::vector<Drawn> all = AllDrawn();
            std::vector<Drawn> texts = all, counters = all;
            std::erase_if(texts, [](const Drawn &part) { return !part.IsText; });
            std::erase_if(counters, &Drawn::IsText);
            const std::vector<std::string> nothing;
            EXPECT_EQ(Covered(counters, counters), nothing) << when;
            EXPECT_EQ(CoveredByTexts(all), nothing) << when;
            EXPECT_EQ(FarFromHome(), nothing) << when;
            EXPECT_EQ(AcrossTheFront(), nothing) << when;
            EXPECT_EQ(OutOfOrder(), nothing) << when;
            EXPECT_EQ(ReadAsOne(texts), nothing) << when;

            std::vector<std::string> seen;
            for (const Drawn &part : all)
                seen.push_back(part.Place->Name + "/" + part.Name);
            std::ranges::sort(seen);
            std::vector<std::string> gone;
            std::ranges::set_difference(before, seen, std::back_inserter(gone));
            EXPECT_EQ(gone, nothing) << "seen from farther away than " << when;
            before = seen;
        }
    }
}

TEST_F(MapViewTest, CountersStayOnTheirLandUntilItsLossIsRead) {
    Start("CaseYellow");
    Rest();
    for (Location *place : game->lman->location)
        if (place->Team == Teams::AXIS) {
            place->Team = Teams::ALLIED;
            place->IsToReview = true;
        }
    player.Scene().Find<MapIcons>()->Refresh();
    player.Scene().Find<VoronoiRegions>()->DisplayVoronoiDiagram();
    for (const float zoom : {1.5f, 2.0f, 2.6f, 4.0f}) {
        Zoom(zoom);
        EXPECT_EQ(AcrossTheFront(), std::vector<std::string>()) << "at zoom " << zoom;
    }
}

TEST_F(MapViewTest, NamesStayWhereTheyAreUntilNewForcesHaveTheirPlaces) {
    Start("Europe1941");
    Rest();
    const auto seen = [this](bool onlyNames) {
        std::vector<std::pair<std::string, Vector2>> places;
        for (const Drawn &part : AllDrawn())
            if (!onlyNames || part.Name == "Label")
                places.emplace_back(part.Place->Name + "/" + part.Name, part.Area.Centre());
        return places;
    };
    const auto before = seen(true);
    for (Location *place : game->lman->location)
        if (place->Team == Teams::AXIS && place->LocationManagerIndex % 2 == 0)
            place->Team = Teams::ALLIED;
    ui->UpdateUnitIcons();
    player.Frames();
    EXPECT_EQ(seen(true), before);
    player.Frames(9);
    EXPECT_NE(seen(true), before);
    const auto after = seen(false);
    player.Scene().Find<MapIcons>()->Refresh();
    player.Frames();
    EXPECT_EQ(seen(false), after) << "nothing has changed since";
}

TEST_F(MapViewTest, AFirstViewTellsWhatMatters) {
    GameLogic::PlayerTeam[0] = Teams::ALLIED;
    Start("CaseYellow");
    Rest();
    for (const char *place : {"Paris", "Brussels", "London", "Amsterdam"})
        EXPECT_TRUE(game->lman->GetLocation(place)->LabelText->Visible) << place;
}

// On the counters at every zoom. A few written beside them would make the others look weak, so they are
// written for all or for none.
TEST_F(MapViewTest, EveryArmyShowsItsSize) {
    Start("CaseYellow");
    Rest();
    int zoomsWithSizes = 0;
    for (const float zoom : {0.5f, 0.8f, 1.2f, 2.0f, 2.6f, 4.0f}) {
        Zoom(zoom);
        int armies = 0, written = 0;
        for (const Location *place : game->lman->location)
            for (const auto &[army, size] :
                 {std::pair{"AlliedArmy", "AlliedForceStrength"}, {"JapaneseArmy", "AxisForceStrength"}}) {
                const SceneObject &icon = *place->ForceIconObject;
                const Label &text = *icon.Child(size)->Get<Label>();
                if (!icon.Child(army)->IsShown() || text.Text().empty())
                    continue;
                EXPECT_EQ(icon.Child(army)->Get<Sprite>()->Picture->Name(),
                          "symbols/army-" + std::to_string(text.Text().size()))
                    << place->Name;
                ++armies;
                written += text.Visible;
            }
        EXPECT_GT(armies, 30);
        EXPECT_TRUE(written == 0 || written >= armies - 1) << written << " at zoom " << zoom;
        zoomsWithSizes += written > 0;
    }
    EXPECT_GT(zoomsWithSizes, 0);
    EXPECT_LT(zoomsWithSizes, 6);
}

TEST_F(MapViewTest, NoTextIsCutOrHalfFaded) {
    Start("CaseYellow");
    Rest();
    const float scale = player.Find<Canvas>("UICanvas")->Scale(), most = 2 * scale;
    const Rect &free = player.Find<LayoutRect>("OverMap")->Area();
    const Rect seen{free.x * scale, free.y * scale, free.width * scale, free.height * scale};
    int texts = 0;
    for (int step = 0; step < 50; ++step) {
        ui->SetMapCamera({-0.5f + 0.013f * static_cast<float>(step), 0.3f, -5}, 2);
        player.Frames();
        for (const Location *place : game->lman->location)
            for (const Label *text : place->ForceIconObject->GetInTree<Label>()) {
                if (!text->Visible || !text->Object()->IsShown() || text->Tint.a == 0)
                    continue;
                const Rect area = text->AreaOnScreen(*player.Find<Camera>("MapCamera"));
                if (!area.Overlaps(seen))
                    continue;
                ++texts;
                EXPECT_EQ(text->Tint.a, 1) << text->Text() << ", " << step;
                EXPECT_LT(std::max(seen.x - area.x, area.Right() - seen.Right()), most)
                    << text->Text() << ", " << step;
            }
    }
    EXPECT_GT(texts, 1000);
}

// On an upright screen it lies over the map.
TEST_F(MapViewTest, TheBarCutsNoText) {
    player.Resize(828, 1792);
    Start("Europe1942");
    Rest();
    const Rect &bar = player.Find<LayoutRect>("TopBar")->Area();
    const float scale = player.Find<Canvas>("UICanvas")->Scale(), edge = bar.y * scale;
    const Camera &camera = *player.Find<Camera>("MapCamera");
    for (const auto *objectives : {&game->victory->AxisMandatory, &game->victory->AlliedMandatory})
        for (const Location *place : *objectives)
            EXPECT_TRUE(place->LabelText->Visible && place->LabelText->Tint.a == 1) << place->Name;
    for (int step = 0; step < 20; ++step) {
        ui->MapCameraControl->PlaceCamera(ui->MapCamera->Position() - Vector3{0, 0.05f, 0}, camera.Size);
        player.Frames(2); // the camera stays inside the map
        int seen = 0;
        for (const Location *place : game->lman->location)
            for (const Label *text : place->ForceIconObject->GetInTree<Label>()) {
                const Rect area = text->AreaOnScreen(camera);
                if (!text->Visible || !text->Object()->IsShown() || text->Tint.a == 0 || area.y > edge)
                    continue;
                ++seen;
                EXPECT_LT(area.Top() - edge, 2 * scale) << text->Text() << ", " << step;
            }
        EXPECT_GT(seen, 20);
    }
}

TEST_F(MapViewTest, TheHighlightedPlaceIsAlwaysNamed) {
    Start("CaseYellow");
    Rest();
    Zoom(6);
    Location *hidden = *std::ranges::find_if(game->lman->location, [](const Location *place) {
        return !place->Ocean && !place->LabelText->Visible;
    });
    const auto expectMarked = [this](const Location &place) {
        EXPECT_TRUE(place.LabelText->Visible) << place.Name;
        std::vector<Drawn> texts = AllDrawn();
        std::erase_if(texts, [](const Drawn &part) { return !part.IsText; });
        EXPECT_EQ(Covered(texts, texts), std::vector<std::string>());
        const SceneObject &ring = *player.Find("Highlight");
        EXPECT_EQ(ring.Position(), place.ForceIconObject->Position());
        for (const Label *text : place.ForceIconObject->GetInTree<Label>())
            EXPECT_GT(text->SortingOrder, ring.Get<Sprite>()->SortingOrder) << "the ring strikes it out";
    };
    for (int again = 0; again < 2; ++again) {
        ui->SelectBase(hidden);
        Zoom(6);
        expectMarked(*hidden);
    }
    ui->SelectBase(nullptr);
    player.Frames();
    EXPECT_FALSE(hidden->LabelText->Visible);

    EndTurn();
    for (; ui->ReviewIndex != UIManager::REVIEW_REINFORCEMENTS; TurnPage()) {
        SkipFilm();
        Rest();
        expectMarked(*game->lman->location[ui->ReviewIndex]);
    }
    EXPECT_FALSE(player.IsShown("Highlight"));
}

TEST_F(MapViewTest, ContestedPlacesCanBeToldApart) {
    Start("Europe1939");
    EveryPlaceIsContested();
    Zoom(player.Find<MapCameraController>("MapCamera")->ZoomBounds[0]);
    std::vector<Drawn> counters = AllDrawn();
    std::erase_if(counters, &Drawn::IsText);
    EXPECT_GT(counters.size(), 4 * game->lman->location.size());
    constexpr float Corner = 12; // of 40 pixels
    EXPECT_EQ(Covered(counters, counters, Corner), std::vector<std::string>());
}

TEST_F(MapViewTest, TextsGiveWayToCountersAndToThoseOfBiggerPlaces) {
    Start("Europe1939");
    for (const float zoom : {1.0f, 2.0f, 4.0f, 8.0f}) {
        Zoom(zoom);
        std::vector<Drawn> texts = AllDrawn(), all = texts;
        std::erase_if(texts, [](const Drawn &part) { return !part.IsText; });
        EXPECT_EQ(CoveredByTexts(all), std::vector<std::string>()) << "at zoom " << zoom;
        EXPECT_GT(texts.size(), 20u);
        for (const Drawn &text : texts)
            EXPECT_GE(text.Area.height, text.Name == "Label" ? 13 : 11) << text.Place->Name;
        EXPECT_TRUE(game->lman->GetLocation("Cairo")->LabelText->Visible);
    }
}

// Gela is small, but the tutorial asks for it.
TEST_F(MapViewTest, NamesStepAsideBeforeTheyGiveWay) {
    Start("Husky");
    Rest();
    ui->SetMapCamera({0.4f, -2.4f, -5}, 2);
    player.Frames();
    for (const Location *place : game->lman->location)
        EXPECT_TRUE(place->LabelText->Visible) << place->Name;
}

TEST_F(MapViewTest, ATapTakesWhatIsDrawnThere) {
    Start("Poland");
    Rest();
    EveryPlaceIsContested();
    player.Frames();
    for (const Drawn &part : AllDrawn()) {
        player.TapAt(part.Area.Centre());
        EXPECT_EQ(ui->SelectedBase->Name, part.Place->Name) << part.Name;
    }
    const Camera &camera = *player.Find<Camera>("MapCamera");
    player.TapAt(camera.ToPixels(Part("Warsaw", "JapaneseArmy")->Position()));
    EXPECT_EQ(player.Text("SelectedText"), "Warsaw");
    player.TakePicture("map-contested");
}

TEST_F(MapViewTest, ACounterUnderANameKeepsItsTaps) {
    Start("Europe1942");
    Rest();
    const std::vector<Drawn> all = AllDrawn();
    int covered = 0;
    for (const Drawn &counter : all)
        for (const Drawn &name : all)
            if (!counter.IsText && name.Name == "Label" && name.Place != counter.Place &&
                name.Area.Contains(counter.Area.Centre()) &&
                player.Find<LayoutRect>("OverMap")->Area().Contains(counter.Area.Centre())) {
                player.TapAt(counter.Area.Centre());
                EXPECT_EQ(ui->SelectedBase->Name, counter.Place->Name) << "under " << name.Place->Name;
                ++covered;
            }
    EXPECT_GT(covered, 0);
}

TEST_F(MapViewTest, TheFrontFollowsACaptureAtOnce) {
    for (const char *campaign : {"EastAfrica", "Poland", "SpanishCivilWar", "Europe1942"}) {
        Start(campaign);
        const VoronoiRegions &shading = *player.Scene().Find<VoronoiRegions>();
        for (std::size_t i = 0; i < game->lman->location.size(); i += 5)
            game->lman->location[i]->Team = Utilities::OtherTeam(game->lman->location[i]->Team);
        ui->UpdateUnitIcons();
        for (const Location *place : game->lman->location)
            if (!place->Ocean) {
                EXPECT_EQ(shading.TeamAt(place->TransformCached.XY()), place->Team) << place->Name;
            }
    }
}

class FirstViewTest : public MapViewTest {
protected:
    // What lies neither under the panel nor under the buttons that a selection brings.
    Rect FreeMap() const {
        const LayoutRect *rect = player.Find<LayoutRect>("OverMap");
        const float scale = player.Find<Canvas>("UICanvas")->Scale();
        constexpr float TopBar = 50, Orders = 112;
        const Rect area = rect->Area();
        return {area.x * scale, (area.y + Orders) * scale, area.width * scale,
                (area.height - Orders - TopBar) * scale};
    }
    std::vector<std::string> OutOfSight(const std::vector<Location *> &places) const {
        std::vector<std::string> hidden;
        for (const Location *place : places)
            if (!FreeMap().Contains(
                    player.Find<Camera>("MapCamera")->ToPixels(place->ForceIconObject->Position())))
                hidden.push_back(place->Name);
        return hidden;
    }
    float Zoomed() const { return player.Find<Camera>("MapCamera")->Size; }
};

TEST_F(FirstViewTest, ShowsTheTheatreFromNear) {
    const std::vector<std::string> nothing;
    for (const auto &[width, height] : {std::pair{1280, 720}, {1080, 2400}, {2400, 1080}}) {
        player.Resize(width, height);
        for (const char *campaign : {"Husky", "Poland"}) {
            Start(campaign);
            Rest();
            EXPECT_EQ(OutOfSight(game->lman->location), nothing) << campaign << " at " << width;
            EXPECT_LT(Zoomed(), 2.5f);
        }
        for (const char *campaign : {"ElAlamein", "Europe1939"}) { // too much to show all of it
            Start(campaign);
            Rest();
            for (const auto *objectives : {&game->victory->AxisMandatory, &game->victory->AxisOptional,
                                           &game->victory->AlliedMandatory, &game->victory->AlliedOptional})
                EXPECT_EQ(OutOfSight(*objectives), nothing) << campaign << " at " << width;
        }
    }
}

// Its box leaves little of an upright tablet's map.
TEST_F(FirstViewTest, ShowsWhatTheTutorialAsksFor) {
    constexpr float Box = 228, Name = 30;
    for (const auto &[width, height] : {std::pair{768, 1024}, {820, 1180}, {960, 1050}, {1000, 1000}}) {
        player.Resize(width, height);
        Start("Husky", true);
        Rest();
        const Rect map = player.Find<LayoutRect>("OverMap")->Area();
        for (const char *place : {"Tripoli", "Gela", "Tunis"}) {
            const float up = player.PlaceOf(place).y / player.Find<Canvas>("UICanvas")->Scale();
            EXPECT_GT(up, map.y + Name) << place << " at " << width;
            EXPECT_LT(up, map.Top() - Box) << place << " at " << width;
            player.Tap(place);
            Rest();
        }
    }
}

TEST_F(FirstViewTest, NobodyLooksBeyondTheMap) {
    Start("EastAfrica");
    Rest();
    const Camera &camera = *player.Find<Camera>("MapCamera");
    const auto [across, upwards] = ui->MapCameraControl->MapBounds;
    for (const float zoom : {2.0f, 4.0f, 8.0f})
        for (const float y : {-20.0f, 20.0f}) {
            ui->MapCameraControl->PlaceCamera({0, y, -5}, zoom);
            player.Frames(2);
            const Rect seen = camera.VisibleWorld();
            EXPECT_GE(seen.y, upwards.x - 0.01f) << zoom;
            EXPECT_LE(seen.Top(), upwards.y + 0.01f) << zoom;
            player.TakePicture("map-edge");
        }
}

// Mombasa lies close to the map's lower edge.
TEST_F(FirstViewTest, EndsAtTheEdgeOfTheMap) {
    constexpr float CounterAndName = 24, TopBar = 50;
    for (const auto &[width, height] :
         {std::pair{1280, 720}, {2400, 1080}, {1080, 2400}, {768, 1024}, {960, 1050}}) {
        player.Resize(width, height);
        Start("EastAfrica");
        Rest();
        const Camera &camera = *player.Find<Camera>("MapCamera");
        const float scale = player.Find<Canvas>("UICanvas")->Scale();
        const Rect map = player.Find<LayoutRect>("OverMap")->Area();
        const auto [across, upwards] = ui->MapCameraControl->MapBounds;
        const Vector3 corner = camera.ToWorld(Vector2{map.x, map.y} * scale);
        EXPECT_GE(corner.y, upwards.x - 0.01f) << width;
        EXPECT_LE(camera.ToWorld(Vector2{map.Right(), map.y} * scale).x, across.y + 0.01f) << width;
        for (const auto *objectives : {&game->victory->AxisMandatory, &game->victory->AxisOptional,
                                       &game->victory->AlliedMandatory, &game->victory->AlliedOptional})
            for (const Location *place : *objectives) {
                const float up = player.PlaceOf(place->Name).y / scale;
                EXPECT_GT(up, map.y + CounterAndName) << place->Name << " at " << width;
                EXPECT_LT(up, map.Top() - TopBar) << place->Name << " at " << width;
            }
    }
}

TEST_F(FirstViewTest, ThePlayerFindsHisFrontAgainAfterEveryTurn) {
    Start("ElAlamein");
    Rest();
    const Vector3 theatre = ui->MapCamera->Position();
    const float zoom = Zoomed();
    const auto endTurn = [&] {
        EndTurn();
        while (ui->ReviewIndex != UIManager::REVIEW_REINFORCEMENTS) {
            SkipFilm();
            Rest();
            EXPECT_LE(Zoomed(), zoom) << "a battle is seen from no farther away";
            TurnPage();
        }
        Rest();
        EXPECT_EQ(ui->MapCamera->Position(), theatre) << "under the list of reinforcements";
        EXPECT_EQ(Zoomed(), zoom);
    };
    endTurn();
    PassReview();
    Rest();
    EXPECT_EQ(ui->MapCamera->Position(), theatre) << "he has not looked elsewhere yet";

    const Vector3 tunis = game->lman->GetLocation("Tunis")->Object()->Position();
    ui->MapCameraControl->PlaceCamera({tunis.x, tunis.y, -5}, 1);
    player.Frames();
    const Vector3 position = ui->MapCamera->Position();
    endTurn();
    PassReview();
    Rest();
    EXPECT_NEAR(Distance(ui->MapCamera->Position(), position), 0, 0.001f);
    EXPECT_NEAR(Zoomed(), 1, 0.001f);

    endTurn();
    player.Resize(720, 1280);
    PassReview();
    Rest();
    EXPECT_TRUE(OutOfSight({game->lman->GetLocation("Tunis")}).empty()) << "turned during the review";
    EXPECT_LT(Zoomed(), zoom);
}

TEST_F(FirstViewTest, WhatIsInSightStaysThere) {
    Start("Poland");
    Rest();
    const Vector3 position = ui->MapCamera->Position();
    const float zoom = Zoomed();
    player.Resize(720, 1280);
    player.Frames(3);
    EXPECT_EQ(OutOfSight(game->lman->location), std::vector<std::string>());
    player.Resize(1280, 720);
    player.Frames(3);
    EXPECT_NEAR(Distance(ui->MapCamera->Position(), position), 0, 0.01f) << "turned back";
    EXPECT_NEAR(Zoomed(), zoom, 0.01f);

    // A place that the order buttons would cover comes out from under them.
    Location *lwow = game->lman->GetLocation("Lwow");
    const Vector3 at = lwow->Object()->Position();
    ui->MapCameraControl->PlaceCamera({at.x, at.y + 0.9f * zoom, -5}, zoom);
    player.Frames();
    EXPECT_FALSE(OutOfSight({lwow}).empty());
    player.Tap("Lwow");
    ASSERT_EQ(ui->SelectedBase, lwow);
    Rest();
    EXPECT_TRUE(OutOfSight({lwow}).empty());
}

TEST_F(MapViewTest, TextsKeepTheirSizeWhenTheDeviceIsTurnedDuringABattle) {
    Start("Poland");
    const auto heightOfNames = [this] {
        return game->lman->GetLocation("Warsaw")
            ->LabelText->AreaOnScreen(*player.Find<Camera>("MapCamera"))
            .height;
    };
    ui->AARActionDisplay->Timer = 100;
    player.Frames(2);
    EXPECT_FALSE(player.IsShown("UICanvas"));
    const float before = heightOfNames();
    player.Resize(1080, 2400);
    const float during = heightOfNames();
    EXPECT_GT(during, before);
    ui->AARActionDisplay->Timer = 0;
    player.Frames(3);
    EXPECT_EQ(heightOfNames(), during);
}

TEST_F(MapViewTest, ABattleStaysInTheMiddleWhenTheDeviceIsTurned) {
    Start("Husky");
    Rest();
    const Vector3 malta = game->lman->GetLocation("Malta")->Object()->Position();
    const Camera &camera = *player.Find<Camera>("MapCamera");
    const auto expectInTheMiddle = [&](const char *when) {
        EXPECT_LT(Distance(camera.ToPixels(malta), camera.ScreenArea().Centre()), 1) << when;
        EXPECT_FLOAT_EQ(camera.Size, 1) << when;
    };
    ui->AARActionDisplay->Timer = 100;
    player.Frames(2);
    ui->MapCameraControl->MoveCameraSmooth({malta.x, malta.y, -5}, 1);
    Rest();
    player.Resize(1080, 2400);
    expectInTheMiddle("turned");
    player.Resize(1280, 720);
    player.Resize(1080, 2400);
    expectInTheMiddle("turned to and fro");
    ui->AARActionDisplay->Timer = 0;
    player.Frames(3);
    expectInTheMiddle("over");
}

// Else the game would never rest, and drain the battery.
TEST_F(MapViewTest, NothingIsDrawnWhileNothingMoves) {
    Start("Husky");
    Rest(8); // until news and alerts are gone
    Stage::Draw();
    for (int frame = 0; frame < 60; ++frame) {
        player.Frames();
        ASSERT_FALSE(Stage::Draw()) << frame;
    }
    player.Tap("StatsWindowButton");
    EXPECT_TRUE(Stage::Draw());
}

TEST_F(MapViewTest, NeutralCountriesAreSeenAsSuch) {
    Start("Europe1939");
    for (const float zoom : {2.0f, 4.0f}) {
        ui->SetMapCamera({0, 0, -5}, zoom);
        player.Frames();
        const auto hasFlag = [this](const char *place) {
            const SceneObject *flag = Part(place, "Neutral");
            return flag->IsShown() && flag->Get<Sprite>()->Visible;
        };
        EXPECT_TRUE(hasFlag("Amsterdam")) << "its army must not hide the flag";
        EXPECT_FALSE(hasFlag("Warsaw"));
    }
}

TEST_F(MapViewTest, AlliesForcesHaveTheirOwnColour) {
    GameLogic::PlayerNation[0] = Nations::US;
    Start("Husky");
    const Colour own = ui->TeamColour[Teams::ALLIED], allys = ui->TeamColour[Teams::ALLIED + 2];
    EXPECT_EQ(ColourOf("Tunis", "AlliedArmy"), own);
    EXPECT_EQ(ColourOf("Malta", "AlliedArmy"), allys);
    Leave(game->uman->dvn, "Tunis", {Nations::BRITAIN});
    ui->UpdateUnitIcons();
    EXPECT_EQ(ColourOf("Tunis", "AlliedArmy"), allys);
    EXPECT_EQ(ColourOf("Tunis", "AlliedAir"), own) << "each kind of forces is judged by itself";
}

TEST_F(MapViewTest, IconsTellOfSupplyAndOfWhatIsUnknown) {
    Start("Husky");
    std::vector<Division *> atMalta;
    for (Division *d : game->uman->dvn)
        if (d && d->Location->Name == "Malta")
            atMalta.push_back(d);
    ASSERT_GE(atMalta.size(), 2u);
    const auto overlay = [&](float first, float second) {
        for (Division *d : atMalta)
            d->Supply = Division::SUPPLY_CAP;
        atMalta[0]->Supply = first;
        atMalta[1]->Supply = second;
        ui->UpdateUnitIcons();
        const Picture *shown = Part("Malta", "AlliedSupplyOverlay")->Get<Sprite>()->Picture;
        return shown ? shown->Name() : "";
    };
    EXPECT_EQ(overlay(0, 1500), "symbols/supply-none");
    EXPECT_EQ(overlay(1500, 2000), "symbols/supply-low");
    EXPECT_EQ(overlay(2000, 2000), "");

    const auto enemyAtCosenza = [&](float intel) {
        game->lman->GetLocation("Cosenza")->IntelLevel[Teams::ALLIED] = intel;
        ui->UpdateUnitIcons();
        return Part("Cosenza", "JapaneseArmy")->IsActive();
    };
    Leave(game->uman->dvn, "Cosenza", {});
    EXPECT_TRUE(enemyAtCosenza(0)) << "an unknown place may hold an army";
    EXPECT_FALSE(enemyAtCosenza(1));
    EXPECT_TRUE(Part("Palermo", "AlliedObjective")->IsActive());
    EXPECT_FALSE(Part("Palermo", "AxisObjective")->IsActive());
    EXPECT_FALSE(Part("Malta", "AlliedObjective")->IsActive());
}

TEST_F(MapViewTest, OrdersBuryNoCounters) {
    Start("Husky");
    const Location *malta = game->lman->GetLocation("Malta"), *gela = game->lman->GetLocation("Gela");
    const OrderArrowEntity *march = ui->DrawArrow(malta, gela, Teams::ALLIED, false, 0);
    OrderArrowEntity *flight = ui->DrawArrow(malta, gela, Teams::ALLIED, false, 0);
    ui->ShowAsFlight(*flight);
    Rest();
    const LineRenderer &line = *march->ArrowAnimator->lr;
    const SceneObject &counter = *Part("Malta", "AlliedArmy");
    const Colour paler = line.StartColour - ui->TeamColour[Teams::ALLIED];
    EXPECT_GT(std::min({paler.r, paler.g, paler.b}), 0.3f);
    EXPECT_LT(flight->ArrowAnimator->lr->StartColour.a, line.StartColour.a);
    EXPECT_LT(flight->ArrowAnimator->lr->Curve.At(0), line.Curve.At(0));
    for (const char *below : {"RangeCircle", "SeaRangeImage", "AircraftRangeImage"})
        EXPECT_LT(player.Find(below)->GetAll<Graphic>().front()->SortingOrder,
                  counter.Get<Sprite>()->SortingOrder)
            << below;
    EXPECT_LT(line.SortingOrder, counter.Get<Sprite>()->SortingOrder);

    const Camera &camera = *player.Find<Camera>("MapCamera");
    for (const float zoom : {0.4f, 1.0f, 2.0f, 4.0f, 8.0f}) {
        Zoom(zoom);
        const Vector2 size = counter.Get<Sprite>()->Picture->Size() / counter.Get<Sprite>()->PixelsPerUnit;
        const float height = Sprite::PlaceOnScreen(counter, size, camera).Bounds().height;
        EXPECT_LT(line.WidthOnScreen(camera) * line.Curve.At(0), height / 2) << "at zoom " << zoom;
    }
}

TEST_F(MapViewTest, ThePlayerSeesHisOwnOrdersAndWhereHisAlliesMarch) {
    GameLogic::PlayerNation[0] = Nations::ITALY;
    Start("Husky");
    game->ClearOrders();
    const DivisionType *foot = &DivisionDictionary::DvnType[0];
    DivisionType fast = *foot;
    fast.MovementRadius = 5000;
    struct Case {
        int Nation;
        const char *From;
        const char *To;
        std::size_t Arrows;
    };
    for (const Case &c : {Case{Nations::ITALY, "Gela", "Cosenza", 2}, // by way of Catania
                          {Nations::GERMANY, "Palermo", "Catania", 1},
                          {Nations::US, "Tunis", "Sfax", 0}}) {
        Location *from = game->lman->GetLocation(c.From), *to = game->lman->GetLocation(c.To);
        Division *army = game->uman->AddDivision(UnitStore::Make<Division>(from, c.Nation, &fast));
        ASSERT_EQ(game->AddOrder(army, to, Order::ORDER_MOVE_GROUND), "");
        EXPECT_EQ(army->Order->UIArrow.size(), c.Arrows);
        for (const OrderArrowEntity *arrow : army->Order->UIArrow)
            EXPECT_EQ(arrow->ArrowAnimator->lr->Outline,
                      ui->TeamColour[c.Nation == Nations::ITALY ? Teams::AXIS : Teams::AXIS + 2]);
        army->Type = foot;

        Squadron *planes = game->uman->AddSquadron(
            UnitStore::Make<Squadron>(from, c.Nation, GameLogic::DateStatic, false, false, 25.0f));
        ASSERT_TRUE(planes);
        ASSERT_EQ(game->AddOrder(planes, from, Order::ORDER_CAP), "");
        EXPECT_EQ(planes->Order->UIArrow.size(), c.Nation == Nations::ITALY ? 1u : 0u);
    }
}

TEST_F(MapViewTest, ArrowsComeFromAPoolThatCanRunOut) {
    Start("Husky");
    const Location *malta = game->lman->GetLocation("Malta"), *gela = game->lman->GetLocation("Gela");
    OrderArrowEntity *first = ui->DrawArrow(malta, gela, Teams::AXIS, false, 0);
    OrderArrowEntity *later = ui->DrawArrow(malta, gela, Teams::ALLIED, true, 2);
    ASSERT_TRUE(first && later);
    EXPECT_EQ(first->ArrowAnimator->lr->Outline, ui->TeamColour[Teams::AXIS]);
    EXPECT_EQ(later->ArrowAnimator->lr->Outline, ui->TeamColour[Teams::ALLIED + 2]);
    EXPECT_EQ(first->ArrowAnimator->Lerp, 0);
    EXPECT_EQ(later->ArrowAnimator->Lerp, -2);
    EXPECT_FLOAT_EQ(later->ArrowAnimator->LerpSpeed, 1.5f * first->ArrowAnimator->LerpSpeed);

    const auto free = std::ranges::count_if(ui->OrderArrow, &OrderArrowEntity::Inactive);
    for (int i = 0; i < free; ++i)
        ASSERT_TRUE(ui->DrawArrow(malta, gela, Teams::AXIS, false, 0));
    EXPECT_EQ(ui->DrawArrow(malta, gela, Teams::AXIS, false, 0), nullptr);
    game->ClearOrders();
    EXPECT_EQ(ui->DrawArrow(malta, gela, Teams::AXIS, false, 0), first);
}

} // namespace
} // namespace quorvan
