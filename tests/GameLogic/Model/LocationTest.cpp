/*
 * Checks a single place: its damage, weather and intelligence figures, the icon that shows who
 * holds it, and what a tap on it does. The icon tests share a fixture that builds a form with the
 * named parts, gives it to a land place and a sea place and lets Prepare create their icons. The
 * setters for team, size, forces and supply then change those icons, and the tests read the result
 * back from the parts by name.
 */
#include "Model/Location.h"

#include "GameLogic/SmallMap.h"
#include "drawing/Picture.h"
#include "drawing/Sprite.h"
#include "interface/Label.h"
#include "interface/Pointer.h"
#include "platform/Log.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace quorvan {
namespace {

TEST(Location, SuffersDamageByItsSize) {
    SmallMap map;
    Location &l = map.Berlin;
    EXPECT_NEAR(l.AddDamage(1), 1.96f, 0.01f);
    l.Damage = 99.5f;
    // The return value is the full damage of the blow, although just 0.5 of it still fits under
    // the limit of 100.
    EXPECT_NEAR(l.AddDamage(1), 1.96f, 0.01f);
    EXPECT_EQ(l.Damage, 100);
    EXPECT_EQ(l.EffectiveBaseSize(), 0);
    l.Damage = 33;
    EXPECT_EQ(l.EffectiveBaseSize(), 33);
}

TEST(Location, DescribesItsWeather) {
    SmallMap map;
    Location &l = map.Berlin;
    // Each class of weather includes its lower bound: 50 still has scattered clouds, 49.9 doesn't.
    // Snow cover changes the words for the two worst classes alone.
    const struct {
        float Quality;
        const char *Summer, *Winter;
    } cases[] = {{70, "clear", "clear"},
                 {50, "scattered clouds", "scattered clouds"},
                 {49.9f, "broken clouds", "broken clouds"},
                 {30, "overcast", "overcast"},
                 {10, "raining", "snowing"},
                 {9.99f, "thunderstorm", "blizzard"}};
    for (const auto &one : cases) {
        l.WeatherQuality = one.Quality;
        l.SnowCovered = false;
        EXPECT_EQ(l.GetWeatherQualityDescription(), one.Summer);
        l.SnowCovered = true;
        EXPECT_EQ(l.GetWeatherQualityDescription(), one.Winter);
    }
    l.Temperature = 20;
    l.WeatherQuality = 100;
    // Comes to 209 / 220, or 0.95, so a weather quality of 100 doesn't by itself give full
    // effectiveness.
    EXPECT_NEAR(l.GetAirUnitEffectiveness(), (170 + 84 - 45) / 220.0f, 0.0001f);
    EXPECT_EQ(Location::ConvoyFrequencyDescription(0), "None");
    EXPECT_EQ(Location::ConvoyFrequencyDescription(0.5f), "Very low");
}

TEST(Location, IsBestKnownToItsHolder) {
    SmallMap map;
    Location &l = map.Warsaw;
    l.IntelLevel = {100, 0};
    // The holder has the full 1.3 even with no intelligence. For the other side a level of 100
    // gives half of that bonus, 1.15, and 500 stops at the same 1.3.
    EXPECT_NEAR(l.GetReconFactor()[Teams::AXIS], 1.15f, 0.0001f);
    EXPECT_FLOAT_EQ(l.GetReconFactor()[Teams::ALLIED], 1.3f);
    l.IntelLevel = {500, 0};
    EXPECT_FLOAT_EQ(l.GetReconFactor()[Teams::AXIS], 1.3f);
    EXPECT_EQ(l.EffectiveNationality(), Nations::POLAND);
    l.Team = Teams::AXIS;
    EXPECT_EQ(l.EffectiveNationality(), Nations::GERMANY);
}

// A location with all that its icon may have.
class LocationIcon : public testing::Test {
protected:
    // Prepare comes last because it builds the icons from the form and the sprites set here. The
    // four team colours differ so that a tint tells which entry was used.
    LocationIcon() {
        for (const char *name : {"Label", "AlliedForceStrength", "AxisForceStrength"})
            form.AddChild(name)->Add<Label>();
        for (const char *name : {"AlliedArmy", "JapaneseArmy", "AlliedAir", "JapaneseAir", "AlliedShip",
                                 "JapaneseShip", "AlliedSupplyOverlay", "JapaneseSupplyOverlay"})
            form.AddChild(name)->Add<Sprite>();
        for (const char *name : {"AlliedObjective", "AxisObjective", "Neutral"})
            form.AddChild(name);
        SceneObject *icons = form.AddChild("Icon");
        for (const char *name : {"Axis", "Allied", "Sea"})
            icons->AddChild(name)->Add<Sprite>();
        map.ui.TeamColour = {Colour{0.1f}, Colour{0.2f}, Colour{0.3f}, Colour{0.4f}};
        for (Location *one : {&l, &sea}) {
            one->ForceIconTemplate = &form;
            one->ArmySprite = &army;
            one->AlliedUnknownSprite = &allied;
            one->AxisUnknownSprite = &axis;
            one->LowSupplySprite = &low;
            one->NoSupplySprite = &none;
        }
        map.Prepare();
    }

    SceneObject *Part(const char *name) { return l.ForceIconObject->Child(name); }
    const Picture *PictureOf(const char *name) { return Part(name)->Get<Sprite>()->Picture; }
    static std::array<bool, 3> Shown(const Location &one) {
        return {one.icon[0]->IsActive(), one.icon[1]->IsActive(), one.icon[2]->IsActive()};
    }

    // The map is declared first because form, l and sea are initialised from it, and members are
    // constructed in the order of their declaration.
    SmallMap map;
    SceneObject &form = *map.World.Add("Form", false);
    Location &l = map.Warsaw;
    Location &sea = map.NorthSea;
    Picture army, allied, axis, low, none;
};

TEST_F(LocationIcon, ShowsTheHolderAndRefusesAnyOther) {
    EXPECT_EQ(Shown(l), (std::array{false, true, false}));
    l.SetTeamIcon(Teams::AXIS);
    EXPECT_EQ(l.Team, Teams::AXIS);
    // Numbers that are no side leave the holder and the icon as they were, on land and at sea
    // alike.
    for (const int nobody : {-1, 2, 3}) {
        l.SetTeamIcon(nobody);
        EXPECT_EQ(l.Team, Teams::AXIS);
        EXPECT_EQ(Shown(l), (std::array{true, false, false}));
        sea.SetTeamIcon(nobody);
        EXPECT_EQ(sea.Team, Teams::ALLIED);
        EXPECT_EQ(Shown(sea), (std::array{false, false, true}));
    }
}

TEST_F(LocationIcon, GrowsWithThePlace) {
    EXPECT_NEAR(l.icon[0]->LocalScale().x, 0.125f, 0.0001f);
    l.SetSize(0);
    // Even size 0 leaves a visible icon of 0.07, and the objective mark is ten times that.
    EXPECT_NEAR(l.icon[0]->LocalScale().x, 0.07f, 0.0001f);
    EXPECT_NEAR(Part("AlliedObjective")->LocalScale().x, 0.7f, 0.0001f);
    sea.SetSize(100);
    EXPECT_NEAR(sea.icon[0]->LocalScale().x, 0.14f, 0.0001f);
    EXPECT_EQ(sea.Size, 50);
}

TEST_F(LocationIcon, ShowsForcesAndTheirSupply) {
    // The last argument names the side the computer commands, -1 for none. Its forces take their
    // tint from the second pair of colours: 2 + ALLIED is entry 3, 0.4, while the Axis aircraft
    // get entry 0, 0.1.
    l.SetLandForcesPresent(5001, 0, Teams::ALLIED);
    l.SetAirForcesPresent(false, true, -1);
    l.SetupForceIconType(Location::SUPPLYLEVEL_LOW, Location::SUPPLYLEVEL_OK, false, Teams::ALLIED, true);
    EXPECT_TRUE(Part("AlliedArmy")->IsActive());
    EXPECT_FALSE(Part("JapaneseArmy")->IsActive());
    EXPECT_TRUE(Part("JapaneseAir")->IsActive());
    EXPECT_FALSE(Part("Neutral")->IsActive());
    EXPECT_EQ(Part("AlliedForceStrength")->Get<Label>()->Text(), "XX");
    EXPECT_EQ(Part("AlliedArmy")->Get<Sprite>()->Tint, Colour{0.4f})
        << "the computer's troops on the player's side";
    EXPECT_EQ(Part("JapaneseAir")->Get<Sprite>()->Tint, Colour{0.1f});
    EXPECT_EQ(PictureOf("AlliedSupplyOverlay"), &low);
    EXPECT_EQ(PictureOf("JapaneseSupplyOverlay"), nullptr);
    EXPECT_EQ(PictureOf("AlliedArmy"), &army);
}

TEST_F(LocationIcon, HidesWhatTheViewerCantKnow) {
    l.SetLandForcesPresent(5001, 0, -1);
    l.SetAirForcesPresent(true, true, -1);
    // The Allies look on with the enemy hidden: the Axis army icon carries the unknown picture, so
    // an empty place can't be told from a held one, while enemy aircraft simply disappear. With
    // the last argument false, no supply overlay appears in spite of the worst level.
    l.SetupForceIconType(Location::SUPPLYLEVEL_NONE, Location::SUPPLYLEVEL_NONE, true, Teams::ALLIED, false);
    EXPECT_TRUE(Part("JapaneseArmy")->IsActive()) << "though there is none";
    EXPECT_EQ(PictureOf("JapaneseArmy"), &axis);
    EXPECT_FALSE(Part("JapaneseAir")->IsActive());
    EXPECT_TRUE(Part("AlliedAir")->IsActive());
    EXPECT_EQ(PictureOf("AlliedArmy"), &army);
    EXPECT_EQ(PictureOf("AlliedSupplyOverlay"), nullptr);
    EXPECT_TRUE(Part("Neutral")->IsActive());
}

TEST_F(LocationIcon, MarksObjectivesExceptInASandbox) {
    l.SetAlliedObjective(true);
    EXPECT_TRUE(Part("AlliedObjective")->IsActive());
    SandboxManager::SandboxEnabled = true;
    l.SetAlliedObjective(true);
    EXPECT_FALSE(Part("AlliedObjective")->IsActive());
}

TEST_F(LocationIcon, MayLackEveryPart) {
    // Empties the form, so the new place gets an icon without its usual parts, and each setter
    // below has to cope with that.
    form.DestroyChildren();
    Log::Clear();
    Location &bare = map.Add("Bare", Nations::GERMANY, 0, 900, {});
    bare.ForceIconTemplate = &form;
    bare.TerrainImageIndex = 99;
    map.Prepare();
    bare.SetLandForcesPresent(1, 1, -1);
    bare.SetAirForcesPresent(true, true, -1);
    bare.SetNavalForcesPresent(true, true, -1);
    bare.SetupForceIconType(0, 0, true, Teams::AXIS, true);
    bare.SetAlliedObjective(true);
    bare.SetIconColour(Colour::Black);
    EXPECT_EQ(bare.TerrainImageIndex, 0);
    // However many parts are missing, the place reports one error, not one for each part or call.
    const auto &lines = Log::Lines();
    EXPECT_EQ(std::count_if(lines.begin(), lines.end(),
                            [](const std::string &line) { return line.starts_with("Error: Error at Bare"); }),
              1);
}

TEST(Location, HandsTapsToTheScreenOrTheEditor) {
    struct Editor : BaseSelector {
        Location *Selected = nullptr;
        void SelectBase(Location *l) override { Selected = l; }
    } editor;
    SmallMap map;
    map.Berlin.OnPointerClick({});
    EXPECT_EQ(map.ui.Selected, &map.Berlin);
    // With neither a screen nor an editor the next tap has to pass without effect; the editor gets
    // the one after it.
    map.Berlin.ui = nullptr;
    map.Berlin.OnPointerClick({});
    map.Berlin.missionEditor = &editor;
    map.Berlin.OnPointerClick({});
    EXPECT_EQ(editor.Selected, &map.Berlin);
}

} // namespace
} // namespace quorvan
