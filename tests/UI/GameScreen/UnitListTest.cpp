#include "AirAndNavy/AircraftDictionary.h"
#include "AirAndNavy/ShipDictionary.h"
#include "GameScreen/UnitMenuItem.h"
#include "GameScreenTest.h"
#include "GroundForces/DivisionDictionary.h"
#include "Model/Division.h"
#include "Model/DivisionType.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Nations.h"
#include "Model/Ship.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/Teams.h"
#include "interface/Image.h"
#include "interface/ScrollView.h"
#include "interface/Toggle.h"
#include "platform/Input.h"
#include "platform/Window.h"

#include <algorithm>
#include <deque>

namespace quorvan {
namespace {

class UnitListTest : public GameScreenTest {
protected:
    UnitListTest() {
        Start("Husky");
        tunis = game->lman->GetLocation("Tunis");
    }

    // The text of an item that shows the unit to its own side, or to the other.
    template <class Set, class U>
    std::string Item(Set set, U &unit, float intel, int viewer, const std::string &order = "") {
        SceneObject *object = ui->DivisionItem->Copy(player.Scene().Root());
        object->SetActive(true);
        (object->Get<UnitMenuItem>()->*set)(&unit, intel, viewer, order);
        greyed = object->Child("Background")->Get<Image>()->Tint != Colour::White;
        const std::string text = object->Child("Text")->Get<Label>()->Text();
        object->Destroy();
        return text;
    }

    Location *tunis = nullptr;
    bool greyed = false;
};

TEST_F(UnitListTest, ADivisionIsDescribedAsWellAsItIsKnown) {
    Division d("Guards", tunis, Nations::BRITAIN, &DivisionDictionary::DvnType[9], 10000, 0, 0, 50, 0.0f,
               false);
    const auto text = [&](float intel, int viewer) {
        return Item(&UnitMenuItem::SetDivision, d, intel, viewer);
    };
    GameLogic::DateStatic = 477;
    EXPECT_EQ(text(500, Teams::ALLIED), "Guards ■■■\n10,000 men, excellent morale\nNo orders");
    EXPECT_EQ(text(50, Teams::AXIS), "Guards \n5,000+ men\n");
    EXPECT_EQ(text(5, Teams::AXIS), "Unknown unit\n");
    EXPECT_EQ(Item(&UnitMenuItem::SetDivision, d, 999, Teams::AXIS, "Arrives May 1940"),
              "Guards ■■■\n10,000 men, excellent morale\nArrives May 1940");
}

TEST_F(UnitListTest, ASquadronIsDescribedAsWellAsItIsKnown) {
    const auto fighter = std::ranges::find_if(AircraftDictionary::AcType, [](const AircraftType &type) {
        return type.Class == AircraftType::FIGHTER && !type.Seaplane;
    });
    Squadron s("No. 1", tunis, Nations::BRITAIN, &*fighter, 9, 20, false);
    const auto text = [&](float intel) { return Item(&UnitMenuItem::SetSquadron, s, intel, Teams::AXIS); };
    EXPECT_EQ(text(50.1f), "No. 1\n9x " + fighter->Name + " (Fighter)\n");
    for (const auto &[strength, band] :
         {std::pair{0, "1-5"}, {4, "1-5"}, {5, "5+"}, {9, "5+"}, {10, "10+"}, {19, "10+"}, {20, "20+"}}) {
        s.Strength = strength;
        EXPECT_EQ(text(50), "No. 1\n" + std::string(band) + " fighters\n");
    }
    EXPECT_EQ(text(25), "No. 1\nUnknown strength\n");
    EXPECT_EQ(text(5), "Unknown unit\n");
}

TEST_F(UnitListTest, ATaskForceIsDescribedAsWellAsItIsKnown) {
    TaskForce t(tunis, Nations::BRITAIN);
    t.Name = "Force K";
    std::deque<Ship> ships;
    const auto add = [&](int type) {
        t.Ships.push_back(&ships.emplace_back(&ShipDictionary::ShType[type], &t));
    };
    const auto text = [&](float intel) { return Item(&UnitMenuItem::SetTaskForce, t, intel, Teams::AXIS); };
    EXPECT_EQ(text(51), "Force K\n\n");
    std::vector<int> destroyers;
    int carrier = 0;
    for (int i = 1; i < ShipDictionary::COUNT; ++i) {
        if (ShipDictionary::ShType[i].Class == WarshipType::DESTROYER)
            destroyers.push_back(i);
        if (ShipDictionary::ShType[i].Class == WarshipType::CARRIER)
            carrier = i;
    }
    add(destroyers[0]);
    add(destroyers[0]);
    EXPECT_EQ(text(51), "Force K\n2x " + ShipDictionary::ShType[destroyers[0]].Name + " DD\n");
    EXPECT_EQ(text(25), "Unknown unit\n1-2 ships\n");
    add(destroyers[1]);
    EXPECT_EQ(text(51), "Force K\n3x DD \n");
    EXPECT_EQ(text(50), "Force K\n3 ships\n");
    EXPECT_EQ(text(25), "Unknown unit\n3+ ships\n");
    add(carrier);
    EXPECT_EQ(text(51), "Force K\n1x CV 3x DD \n");
}

TEST_F(UnitListTest, UnitsWithOrdersAreGreyed) {
    player.Tap("Tunis");
    player.Tap("GroundTabButton");
    Division *division = ui->OrderedDvns.front();
    game->AddOrder(division, game->lman->GetLocation("Sfax"), Order::ORDER_MOVE_GROUND);
    const std::string own = Item(&UnitMenuItem::SetDivision, *division, 500, Teams::ALLIED);
    EXPECT_TRUE(own.ends_with("\nMove to Sfax")) << own;
    EXPECT_TRUE(greyed);
    const std::string enemys = Item(&UnitMenuItem::SetDivision, *division, 500, Teams::AXIS);
    EXPECT_TRUE(enemys.ends_with("morale\n")) << enemys;
    EXPECT_FALSE(greyed);
}

TEST_F(UnitListTest, ALongPressOpensTheDetailsOnceAndTicksNothing) {
    player.Tap("Tunis");
    player.Tap("GroundTabButton");
    player.Hold("DivisionItem", 0.2f);
    EXPECT_FALSE(player.IsShown("InfoWindowObject"));
    EXPECT_EQ(ui->SelectedUnits, 1) << "a short press ticks";
    player.Hold("DivisionItem", 0.45f);
    EXPECT_FALSE(player.IsShown("InfoWindowObject"));
    EXPECT_EQ(ui->SelectedUnits, 0) << "a slow one too";
    player.Hold("DivisionItem", 0.6f);
    EXPECT_TRUE(player.IsShown("InfoWindowObject"));
    EXPECT_EQ(ui->SelectedUnits, 0);
    player.Tap("Head/Close");

    Window::SetFrameTime(0.33f); // a slow machine
    player.Frames(3);
    const Vector2 item = player.PlaceOf("DivisionItem");
    Input::PressButton(item);
    player.Frames(2);
    Input::ReleaseButton(item);
    player.Frames();
    EXPECT_FALSE(player.IsShown("InfoWindowObject")) << "a third of a second";
}

TEST_F(UnitListTest, ACarefulDragScrollsOnATabletAsOnAPhone) {
    for (const auto &[width, height, dots] : {std::tuple{1080, 2400, 400}, {1600, 2560, 260}}) {
        Window::DotsPerInch = static_cast<float>(dots);
        player.Resize(width, height);
        player.Tap("Tunis");
        player.Tap("GroundTabButton");
        ScrollView *list = ui->UnitListPanel->Get<ScrollView>();
        list->SetVerticalPosition(1);
        const Vector2 item = player.PlaceOf("DivisionItem");
        const float millimetre = static_cast<float>(dots) / 25.4f;
        Input::TouchDown(1, item);
        player.Frames();
        for (int frame = 1; frame <= 30; ++frame) { // three millimetres in the half second of a hold
            Input::TouchMove(1, item + Vector2{0, 0.2f * millimetre * static_cast<float>(frame)});
            player.Frames();
        }
        EXPECT_FALSE(player.IsShown("InfoWindowObject")) << width;
        EXPECT_LT(list->VerticalPosition(), 1) << width;
        Input::TouchUp(1, item);
        player.Frames(30);
    }
}

TEST_F(UnitListTest, AFingerOnAnItemScrollsTheList) {
    player.Tap("Tunis");
    player.Tap("GroundTabButton");
    const ScrollView *list = ui->UnitListPanel->Get<ScrollView>();
    const Vector2 item = player.PlaceOf("DivisionItem");
    player.Drag(item + Vector2{0, -200}, item, 3);
    EXPECT_LT(list->VerticalPosition(), 1);
    EXPECT_EQ(ui->SelectedUnits, 0) << "scrolling ticks nothing";
    player.Wheel(item, 10);
    EXPECT_EQ(list->VerticalPosition(), 1);
    player.Drag(item + Vector2{0, -200}, item, 20);
    EXPECT_FALSE(player.IsShown("InfoWindowObject")) << "however slowly";
    player.Wheel(item, 10);
    player.Drag(item, item + Vector2{40, 5}, 3);
    EXPECT_EQ(ui->SelectedUnits, 1) << "a tap that slides sideways still ticks";
}

TEST_F(UnitListTest, TheStrongestOfTheOwnSideComeFirst) {
    tunis->IntelLevel[Teams::AXIS] = 10;
    for (const int team : {Teams::ALLIED, Teams::AXIS}) {
        ui->Team = team;
        ui->OtherTeam = 1 - team;
        ui->SelectBase(tunis);
        ui->TabGround();
        Division *guest = game->uman->dvn[14]; // of the other side
        ASSERT_EQ(guest->Team, Teams::AXIS);
        guest->Location = tunis;
        ui->RefreshDivisionList();
        ASSERT_GT(ui->OrderedDvns.size(), 3u);
        EXPECT_TRUE(std::ranges::is_sorted(ui->OrderedDvns, [team](const Division *a, const Division *b) {
            const int ownA = a->Team == team, ownB = b->Team == team;
            return std::tuple(-ownA, -a->Strength, a->Index) < std::tuple(-ownB, -b->Strength, b->Index);
        }));
    }
}

} // namespace
} // namespace quorvan
