#include "ArrowAnimator.h"
#include "GameScreenTest.h"
#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Nations.h"
#include "Model/OrderArrowEntity.h"
#include "Model/Squadron.h"
#include "Model/Teams.h"
#include "Model/UnitManager.h"
#include "TurnEngine/VictoryCondition.h"
#include "drawing/Camera.h"
#include "drawing/LineRenderer.h"
#include "drawing/Picture.h"
#include "drawing/Sprite.h"

#include <algorithm>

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

    // Takes all units but these from the place.
    template <class U, std::size_t N>
    void Leave(std::array<U *, N> &registry, const char *place, std::vector<int> nations) {
        for (U *&unit : registry)
            if (unit && unit->Location->Name == place && std::ranges::count(nations, unit->Nationality) == 0)
                unit = nullptr;
    }
};

TEST_F(MapViewTest, NamesGiveWayToThoseOfBiggerPlaces) {
    Start("Europe1939");
    const Camera &camera = *player.Find<Camera>("MapCamera");
    for (const float zoom : {2.0f, 4.0f, 8.0f}) {
        ui->SetMapCamera({0, 0, -5}, zoom);
        player.Frames();
        std::vector<Location *> places = game->lman->location;
        std::ranges::stable_sort(places, std::greater(), [](const Location *l) { return l->Size; });
        std::vector<Rect> seen;
        for (const Location *place : places) {
            const Rect area = place->LabelText->AreaOnScreen(camera);
            EXPECT_GE(area.height, 14);
            if (!place->LabelText->Visible)
                continue;
            for (const Rect &other : seen)
                EXPECT_FALSE(area.Overlaps(other)) << place->Name << " at zoom " << zoom;
            seen.push_back(area);
        }
        EXPECT_TRUE(places.front()->LabelText->Visible);
        EXPECT_GT(seen.size(), 20u);
        EXPECT_LT(seen.size(), places.size());
    }
}

TEST_F(MapViewTest, TheFirstViewShowsTheTheatreFromNear) {
    const auto expectInView = [this](const std::vector<Location *> &places) {
        Rest();
        const Rect seen = player.Find<Camera>("MapCamera")->VisibleWorld();
        for (const Location *place : places) {
            const Vector2 at = place->TransformCached.XY();
            EXPECT_TRUE(seen.Overlaps({at.x, at.y, 0.01f, 0.01f})) << place->Name;
        }
    };
    for (const char *campaign : {"Husky", "Poland"}) {
        Start(campaign);
        expectInView(game->lman->location);
        EXPECT_LT(player.Find<Camera>("MapCamera")->Size, 2);
    }
    Start("ElAlamein"); // reaches from the Atlantic to Suez
    expectInView(game->victory->AxisMandatory);
    expectInView(game->victory->AlliedMandatory);
}

// Gela is small, but the tutorial asks for it.
TEST_F(MapViewTest, NamesStepAsideBeforeTheyGiveWay) {
    Start("Husky");
    ui->SetMapCamera({0.4f, -2.4f, -5}, 2);
    player.Frames();
    for (const Location *place : game->lman->location)
        EXPECT_TRUE(place->LabelText->Visible) << place->Name;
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

TEST_F(MapViewTest, ArrowsComeFromAPoolThatCanRunOut) {
    Start("Husky");
    const Location *malta = game->lman->GetLocation("Malta"), *gela = game->lman->GetLocation("Gela");
    OrderArrowEntity *first = ui->DrawArrow(malta, gela, Teams::AXIS, false, 0);
    OrderArrowEntity *later = ui->DrawArrow(malta, gela, Teams::ALLIED, true, 2);
    ASSERT_TRUE(first && later);
    EXPECT_EQ(first->ArrowAnimator->lr->StartColour, ui->TeamColour[Teams::AXIS]);
    EXPECT_EQ(later->ArrowAnimator->lr->StartColour, ui->TeamColour[Teams::ALLIED + 2]);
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
