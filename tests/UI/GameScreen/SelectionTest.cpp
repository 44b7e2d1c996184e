#include "GameScreen/UnitMenuItem.h"
#include "GameScreenTest.h"
#include "LocalisationManager.h"
#include "MapCameraController.h"
#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Nations.h"
#include "Model/Ship.h"
#include "Model/TaskForce.h"
#include "Model/Teams.h"
#include "Model/Utilities.h"
#include "interface/Canvas.h"
#include "interface/LayoutRect.h"
#include "interface/ScrollView.h"
#include "interface/Toggle.h"
#include "platform/Input.h"
#include "platform/Text.h"

#include <algorithm>
#include <functional>
#include <tuple>

namespace quorvan {
namespace {

class SelectionTest : public GameScreenTest {
protected:
    Location *Place(const std::string &name) const { return game->lman->GetLocation(name); }

    void Open(const std::string &place, const std::string &tabButton) {
        player.Tap(place);
        player.Tap(tabButton);
    }

    // The listed units and what their last lines say.
    std::vector<std::pair<const Unit *, std::string>> Listed() const {
        std::vector<std::pair<const Unit *, std::string>> all;
        for (const SceneObject *item : ui->UnitListItemGridTransform->Children())
            if (const UnitMenuItem *unit = item->Get<UnitMenuItem>()) {
                const std::string &text = item->Child("Text")->Get<Label>()->Text();
                all.emplace_back(unit->ShownUnit(), text.substr(text.rfind('\n') + 1));
            }
        return all;
    }

    std::vector<std::string> Ticked() const {
        std::vector<std::string> names;
        for (const auto &[unit, order] : Listed())
            if (const Toggle *tick = ui->ItemToggle[unit->Index]; tick && tick->IsOn())
                names.push_back(unit->Name);
        std::ranges::sort(names);
        return names;
    }

    bool AnyCircle() const {
        for (const std::string name :
             {"RangeCircle", "SeaRangeCircle", "AirRangeCircle", "InfantryRangeImage", "TankRangeImage",
              "TruckRangeImage", "HorseRangeImage", "SeaRangeImage", "AirborneRangeImage",
              "AircraftRangeImage"})
            if (player.IsShown(name))
                return true;
        return false;
    }
};

// While it waits for its target, or landings within reach would look impossible.
TEST_F(SelectionTest, AnOrderShowsNoReachButItsOwn) {
    Start("Husky");
    Open("Tunis", "GroundTabButton");
    player.Tap("DivisionItem");
    player.Frames();
    const auto circles = [this] {
        return std::array{player.IsShown("RangeCircle"), player.IsShown("SeaRangeCircle"),
                          player.IsShown("AirRangeCircle")};
    };
    const std::array onLandAndAtSea{true, true, false}, onLand{true, false, false}, atSea{false, true, false},
        inTheAir{false, false, true}, none{false, false, false};
    EXPECT_EQ(circles(), onLandAndAtSea);
    for (const auto &[button, reach] : {std::pair{"SeaTransportButton", atSea}, {"MoveButton", onLand}}) {
        player.Tap(button);
        EXPECT_EQ(circles(), reach) << button;
        player.Tap("CancelButton");
        EXPECT_EQ(circles(), onLandAndAtSea) << button;
    }

    player.Tap("AirTabButton");
    EXPECT_EQ(circles(), none) << "nothing is ticked";
    player.Tap("SquadronItem");
    EXPECT_EQ(circles(), inTheAir);
    ui->ModeOrder(Order::ORDER_REBASE);
    ui->SelectAll();
    EXPECT_EQ(circles(), none) << "squadrons go much farther than they fight";
}

// Allies can be ticked too, but not commanded.
TEST_F(SelectionTest, CirclesOfAlliesFollowTheOrderToo) {
    GameLogic::PlayerNation[0] = Nations::US;
    Start("Husky");
    Open("Tunis", "GroundTabButton");
    const auto tick = [this](bool american, bool on) {
        for (const auto &[unit, order] : Listed())
            if ((unit->Nationality == Nations::US) == american)
                return ui->ItemToggle[unit->Index]->SetOn(on);
        ADD_FAILURE() << "nobody to tick";
    };
    tick(false, true);
    tick(true, true);
    player.Frames();
    player.Tap("SeaTransportButton");
    EXPECT_FALSE(player.IsShown("RangeCircle"));
    tick(true, false);
    player.Frames();
    EXPECT_TRUE(player.IsShown("RangeCircle")) << "no order waits any more";

    tick(true, true);
    player.Frames();
    player.Tap("MoveButton");
    player.Tap("Sfax");
    EXPECT_TRUE(Ticked().empty());
    EXPECT_FALSE(AnyCircle());
}

TEST_F(SelectionTest, NoCircleStaysAfterTheSelection) {
    Start("Husky");
    Open("Tunis", "GroundTabButton");
    player.Tap("DivisionItem");
    EXPECT_TRUE(player.IsShown("RangeCircle"));
    EXPECT_TRUE(player.IsShown("SeaRangeCircle"));
    player.Tap("ObjectivesButton");
    EXPECT_FALSE(AnyCircle());
    EXPECT_FALSE(player.IsShown("Highlight"));
    EXPECT_EQ(player.Text("SelectedText"), "Overview");
}

TEST_F(SelectionTest, OrdersGoOnlyToUnitsThatThePlayerCommands) {
    GameLogic::PlayerNation[0] = Nations::US;
    Start("Husky");
    Open("Tunis", "GroundTabButton");
    player.Tap("SelectAllButton");
    int americans = 0, men = 0;
    for (const auto &[unit, order] : Listed())
        if (unit->Nationality == Nations::US) {
            ++americans;
            men += static_cast<const Division *>(unit)->Strength;
        }
    ASSERT_GT(americans, 0);
    ASSERT_LT(americans, static_cast<int>(Listed().size()));
    EXPECT_EQ(ui->SelectedUnits, americans);
    EXPECT_TRUE(player.Text("SelectedUnitText").starts_with(Text::N0(men) + " men"))
        << player.Text("SelectedUnitText");

    const auto before = Listed(); // the computer has given the other nations' units their orders
    player.Frames();
    player.Tap("MoveButton");
    player.Frames();
    EXPECT_EQ(player.Text("OrderText"), "Move...");
    player.Tap("CancelButton");
    player.Frames();
    EXPECT_FALSE(player.IsShown("OrderText"));
    const Vector2 summary = player.PlaceOf("Summary");
    player.Tap("MoveButton");
    player.Frames();
    ui->MapCameraControl->PanCamera(Place("Sfax")->Object()->Position(), summary);
    player.Tap("Sfax"); // through what lies over the map
    const auto expect = [&](const std::string &ofAmericans) {
        for (const auto &[unit, order] : Listed())
            for (const auto &[same, old] : before) {
                if (unit != same)
                    continue;
                EXPECT_EQ(order, unit->Nationality == Nations::US ? ofAmericans : old) << unit->Name;
            }
    };
    expect("Move to Sfax");
    player.Frames();
    EXPECT_EQ(ui->mode, UIManager::MODE_DEFAULT);

    // An order to where the units stand takes their orders back.
    player.Tap("SelectAllButton");
    player.Frames();
    player.Tap("MoveButton");
    player.Tap("Tunis");
    expect("No orders");
}

TEST_F(SelectionTest, WhileATargetIsAwaitedOneLineTellsTheTotals) {
    Start("Husky");
    for (const auto &[tab, button, total] : {std::tuple{"SeaTabButton", "SailButton", "12 ships"},
                                             {"AirTabButton", "RebaseButton", "aircraft"}}) {
        Open("Tunis", tab);
        player.Tap("SelectAllButton");
        player.Frames(2);
        const std::string kinds = player.Text("SelectedUnitText");
        const float height = player.Find<LayoutRect>("Summary")->Area().height;
        player.Tap(button);
        player.Frames(2);
        EXPECT_TRUE(player.Text("SelectedUnitText").ends_with(total)) << player.Text("SelectedUnitText");
        EXPECT_EQ(std::ranges::count(player.Text("SelectedUnitText"), '\n'), 0);
        EXPECT_LT(player.Find<LayoutRect>("Summary")->Area().height, height);
        player.Tap("CancelButton");
        player.Frames(2);
        EXPECT_EQ(player.Text("SelectedUnitText"), kinds);
        EXPECT_EQ(player.Find<LayoutRect>("Summary")->Area().height, height);
        player.Tap("SelectNoneButton");
        player.Frames(2);
        EXPECT_EQ(player.Find<LayoutRect>("Summary")->Area().height, 0) << "an empty strip";
    }
}

TEST_F(SelectionTest, AMissedCancelOrdersNothing) {
    Start("Husky");
    Open("Tunis", "GroundTabButton");
    player.Tap("SelectAllButton");
    player.Frames();
    player.Tap("MoveButton");
    player.Frames(2);
    const float scale = player.Find<Canvas>("UICanvas")->Scale();
    const Rect cancel = player.Find<LayoutRect>("CancelButton")->Area();
    for (const Vector2 &beside :
         {Vector2{cancel.Centre().x, cancel.Top() + 4}, Vector2{cancel.Centre().x, cancel.Top() + 40},
          Vector2{cancel.x - 2, cancel.Centre().y}, Vector2{cancel.Right() + 3, cancel.Centre().y},
          Vector2{cancel.Centre().x, cancel.y - 3}, player.PlaceOf("OrderText") / scale}) {
        ui->MapCameraControl->PanCamera(Place("Sfax")->Object()->Position(), beside * scale);
        player.TapAt(beside * scale);
        EXPECT_EQ(ui->mode, UIManager::MODE_ORDER) << beside.x << ", " << beside.y;
    }
}

// The buttons are higher than what takes their place.
TEST_F(SelectionTest, ASecondClickOnAnOrderChoosesNoTarget) {
    Start("Husky");
    for (const auto &[tab, button] : {std::pair{"GroundTabButton", "MoveButton"},
                                      {"AirTabButton", "RebaseButton"},
                                      {"SeaTabButton", "SailButton"}}) {
        Open("Tunis", tab);
        player.Tap("SelectAllButton");
        player.Frames();
        const Rect area = player.Find<LayoutRect>(button)->AreaOnScreen();
        const Vector2 high{area.Centre().x, area.Top() - 4};
        ui->MapCameraControl->PanCamera(Place("Sfax")->Object()->Position(), high);
        for (int click = 0; click < 2; ++click) {
            Input::PressButton(high);
            player.Frames();
            Input::ReleaseButton(high);
            player.Frames(2);
        }
        EXPECT_EQ(ui->mode, UIManager::MODE_ORDER) << button;
        player.Tap("CancelButton");
    }
}

TEST_F(SelectionTest, ARefusalIsToldAndTheOldOrderStands) {
    Start("Husky");
    Open("Tunis", "GroundTabButton");
    player.Tap("DivisionItem");
    player.Frames();
    player.Tap("MoveButton");
    player.Tap("Sfax");
    player.Tap("DivisionItem");
    player.Frames();
    player.Tap("MoveButton");
    player.Tap("Palermo");
    EXPECT_TRUE(player.IsShown("AlertText"));
    EXPECT_FALSE(player.Text("AlertText").empty());
    EXPECT_EQ(Listed().front().second, "Move to Sfax");

    player.Frames(); // the division still waits for a target
    EXPECT_EQ(Ticked(), std::vector{Listed().front().first->Name});
    EXPECT_EQ(player.Text("OrderText"), "Move...");
    EXPECT_TRUE(player.IsShown("CancelButton"));
    EXPECT_TRUE(player.IsShown("RangeCircle"));
    player.Tap("Tunis");
    EXPECT_EQ(Listed().front().second, "No orders");
    EXPECT_TRUE(Ticked().empty());
    EXPECT_FALSE(AnyCircle());
}

TEST_F(SelectionTest, ThePlayerStaysWhereHeIsInALongList) {
    Start("Barbarossa");
    ui->SelectBase(Place("Kiev"));
    player.Tap("GroundTabButton");
    const ScrollView *list = ui->UnitListPanel->Get<ScrollView>();
    const auto scrollToEnd = [&] {
        player.Wheel(player.PlaceOf("UnitListPanel"), -20);
        ASSERT_EQ(list->VerticalPosition(), 0);
    };
    const auto order = [&](const std::string &target) {
        player.Tap("SelectAllButton");
        player.Frames();
        player.Tap("MoveButton");
        ui->SelectBase(Place(target));
        player.Frames();
    };
    scrollToEnd();
    order("Moscow"); // too far for some
    EXPECT_EQ(list->VerticalPosition(), 0);
    const auto with = [this](const std::string &orders) {
        return std::ranges::count_if(Listed(), [&](const auto &unit) { return unit.second == orders; });
    };
    const auto refused = std::ssize(Ticked());
    EXPECT_GT(refused, 0);
    EXPECT_EQ(with("Move to Moscow"), std::ssize(Listed()) - refused);
    ui->SelectBase(Place("Chernihiv")); // near enough for all of them
    EXPECT_EQ(with("Move to Chernihiv"), refused);
    EXPECT_TRUE(Ticked().empty());
    player.Frames();
    EXPECT_EQ(list->VerticalPosition(), 0);

    player.Tap("AirTabButton");
    player.Tap("GroundTabButton");
    player.Frames();
    EXPECT_EQ(list->VerticalPosition(), 1) << "another page opens at its top";
    scrollToEnd();
    ui->SelectBase(Place("Odessa"));
    ui->SelectBase(Place("Kiev"));
    player.Frames();
    EXPECT_EQ(list->VerticalPosition(), 1) << "and so does another place";
}

TEST_F(SelectionTest, TheAssistantsOrdersAreShownAndTicksStay) {
    Start("Barbarossa");
    ui->SelectBase(Place("Poltava"));
    player.Tap("GroundTabButton");
    player.Tap("DivisionItem");
    const std::vector<std::string> ticked = Ticked();
    ASSERT_EQ(ticked.size(), 1u);
    const auto ordered = [this] {
        return std::ranges::count_if(Listed(), [](const auto &unit) { return unit.second != "No orders"; });
    };
    EXPECT_EQ(ordered(), 0);
    player.Tap("StatsWindowButton");
    player.Tap("AssistantButton");
    player.Frames(2);
    player.Tap("DivisionsToFront/Command");
    EXPECT_GT(ordered(), 0);
    EXPECT_EQ(Ticked(), ticked);
    EXPECT_EQ(ui->SelectedUnits, 1);

    player.Tap("StatsWindowButton");
    player.Tap("Head/Close");
    EXPECT_EQ(Ticked(), ticked);
}

TEST_F(SelectionTest, WhoeverTicksAnOrderedUnitReadsHowToTakeItsOrderBack) {
    Start("Husky");
    for (const auto &[page, order, move] : {std::array{"Ground", "SeaTransport", "Move"},
                                            {"Air", "GroundStrike", "Rebase"},
                                            {"Sea", "Bombard", "Sail"}}) {
        const std::string hint = "To take an order back";
        player.Tap("Tunis");
        player.Tap(page + std::string("TabButton"));
        player.Tap("SelectAllButton");
        player.Frames();
        EXPECT_EQ(player.Text("SelectedUnitText").find(hint), std::string::npos) << page;
        player.Tap(order + std::string("Button"));
        player.Tap("Gela");
        player.Tap("SelectAllButton");
        player.Frames();
        EXPECT_EQ(player.Text("SelectedUnitText").find(hint), 0) << page;
        player.TakePicture("take-back-" + std::string(page));

        player.Tap(move + std::string("Button"));
        player.Tap("Tunis");
        EXPECT_EQ(std::ranges::count_if(game->order,
                                        [this](const Order *o) { return o && o->Unit->Team == ui->Team; }),
                  0)
            << page;
    }
}

// It counts who stands there and stays, and who is ordered there.
TEST_F(SelectionTest, ACrowdIsWarnedOf) {
    Start("Husky");
    const auto land = [this](const char *from) {
        player.Tap(from);
        player.Tap("GroundTabButton");
        player.Tap("SelectAllButton");
        player.Frames();
        player.Tap("SeaTransportButton");
        player.Tap("Gela");
    };
    land("Malta");
    EXPECT_FALSE(player.IsShown("AlertText")); // 42,600 men
    land("Tunis");
    EXPECT_EQ(player.Text("AlertText"), "171,879 men crowd Gela and lose more in battle.");
    player.TakePicture("crowd");
}

TEST_F(SelectionTest, AnAttackOnANeutralNationIsAnnounced) {
    GameLogic::PlayerTeam[0] = Teams::AXIS;
    Start("Europe1939");
    Location *cologne = Place("Cologne");
    Location *brussels = Place("Brussels");
    ASSERT_TRUE(cologne && brussels);
    ui->SelectBase(cologne);
    ui->TabGround();
    ui->SelectAll();
    ASSERT_GT(ui->SelectedUnits, 0);
    ui->ModeOrder(Order::ORDER_MOVE_GROUND);
    ui->SelectBase(brussels);
    EXPECT_EQ(player.Text("AlertText"), "This action will trigger war with Belgium");

    // Not when the order is taken back, though it were on ground that the neutral nation holds.
    cologne->Team = brussels->Team;
    cologne->Nationality = brussels->Nationality;
    ui->PostAlert("");
    ui->SelectAll();
    ui->ModeOrder(Order::ORDER_MOVE_GROUND);
    ui->SelectBase(cologne);
    EXPECT_EQ(player.Text("AlertText"), "");
}

TEST_F(SelectionTest, EnemiesCanBeTickedButNotCommanded) {
    Start("Husky");
    Location *gela = Place("Gela");
    gela->IntelLevel[Teams::ALLIED] = 60;
    ui->SelectBase(gela);
    ui->TabGround();
    player.Tap("DivisionItem");
    ASSERT_FALSE(Listed().empty());
    EXPECT_TRUE(ui->ItemToggle[Listed().front().first->Index]->IsOn());
    EXPECT_EQ(ui->SelectedUnits, 0);
    EXPECT_TRUE(player.IsShown("RangeCircle")) << "their reach is worth knowing";
    EXPECT_EQ(player.Text("SelectedUnitText"), "");

    gela->IntelLevel[Teams::ALLIED] = 0;
    ui->RefreshDivisionList();
    EXPECT_TRUE(Listed().empty());
    EXPECT_TRUE(player.IsShown("UnknownItem"));
    ui->ModeOrder(Order::ORDER_MOVE_GROUND);
    ui->SelectBase(gela); // the pass over the list must bear an item without a unit
}

TEST_F(SelectionTest, ButtonsTickTheirKindAndNothingElsewhere) {
    Start("Husky");
    Open("Tunis", "GroundTabButton");
    player.Tap("SelectAirborneButton");
    EXPECT_EQ(Ticked(), (std::vector<std::string>{"1st Airborne Division", "82nd Airborne Division"}));
    player.Frames();
    EXPECT_TRUE(player.IsShown("ParadropButton"));
    player.Tap("SelectArmourButton");
    EXPECT_EQ(Ticked(), std::vector<std::string>{"2nd Armored Division"});
    EXPECT_FALSE(player.IsShown("ParadropButton"));
    ui->SelectFighters(); // as if pressed in the frame in which the tab changes
    ui->SelectSurface();
    ui->SplitSelected();
    ui->MergeSelected();
    EXPECT_EQ(Ticked(), std::vector<std::string>{"2nd Armored Division"});
}

// Of enemies it would tell what they are, and allies would not march.
TEST_F(SelectionTest, ButtonsTickOnlyWhatThePlayerCommands) {
    struct Case {
        int Players;
        int Nation;
        const char *Place;
    };
    for (const auto &[players, nation, place] :
         {Case{1, -1, "Gela"}, {1, Nations::US, "Tunis"}, {2, -1, "Palermo"}}) {
        GameLogic::PlayerCount = players;
        GameLogic::PlayerTeam = {Teams::ALLIED, Teams::AXIS};
        GameLogic::PlayerNation[0] = nation;
        Start("Husky");
        if (players == 2)
            ui->PassToNextPlayer();
        Place(place)->IntelLevel = {100, 100};
        ui->SelectBase(Place(place));
        for (const auto &[openTab, buttons] :
             {std::pair{&UIManager::TabGround, std::vector{&UIManager::SelectInfantry,
                                                           &UIManager::SelectArmour, &UIManager::SelectAll}},
              {&UIManager::TabAir, {&UIManager::SelectFighters, &UIManager::SelectAll}},
              {&UIManager::TabSea, {&UIManager::SelectSurface, &UIManager::SelectAll}}}) {
            std::invoke(openTab, ui);
            std::vector<std::string> commanded;
            for (const auto &[unit, order] : Listed())
                if (Utilities::IsPlayerControlled(unit->Nationality, players - 1))
                    commanded.push_back(unit->Name);
            std::ranges::sort(commanded);
            for (const auto button : buttons) {
                std::invoke(button, ui);
                EXPECT_TRUE(std::ranges::includes(commanded, Ticked())) << place;
            }
            EXPECT_EQ(Ticked(), commanded) << place;
        }
    }
}

TEST_F(SelectionTest, TaskForcesSplitAndMerge) {
    Start("Husky");
    Open("Tunis", "SeaTabButton");
    std::vector<const Ship *> ships;
    for (const auto &[unit, order] : Listed())
        for (const Ship *ship : static_cast<const TaskForce *>(unit)->Ships)
            ships.push_back(ship);
    const auto sail = [this] {
        player.Tap("SelectAllButton");
        player.Frames();
        player.Tap("SailButton");
        player.Tap("Malta");
        player.Tap("SelectAllButton");
        player.Frames();
    };
    const auto arrows = [this] {
        return std::ranges::count_if(ui->OrderArrow,
                                     [](const OrderArrowEntity &arrow) { return arrow.gObj->IsShown(); });
    };
    sail();
    EXPECT_EQ(arrows(), std::ssize(Listed()));
    player.Tap("SplitButton");
    EXPECT_EQ(Listed().size(), ships.size());
    EXPECT_EQ(ui->SelectedUnits, 0);
    EXPECT_EQ(arrows(), 0) << "those of the old fleets go with them";

    sail();
    player.Tap("MergeButton");
    ASSERT_EQ(Listed().size(), 1u);
    EXPECT_EQ(Listed().front().second, "Move to Malta") << "the order of the fleet that takes in the others";
    EXPECT_EQ(arrows(), 1);
    const TaskForce *merged = static_cast<const TaskForce *>(Listed().front().first);
    EXPECT_EQ(merged->Ships.size(), ships.size());
    for (const Ship *ship : ships)
        EXPECT_EQ(ship->TaskForce, merged);

    game->DeleteOrder(merged->Order);
    for (const char *change : {"SplitButton", "MergeButton"}) {
        player.Tap("SelectAllButton");
        player.Frames();
        game->HasNewOrders = false;
        game->DeleteOrder(nullptr);
        EXPECT_FALSE(game->HasNewOrders);
        player.Tap(change);
        EXPECT_TRUE(game->HasNewOrders) << "this is saved too, though no fleet had an order";
    }
}

TEST_F(SelectionTest, AFleetStaysWholeWhenItsShipsFindNoRoom) {
    Start("Husky");
    Open("Tunis", "SeaTabButton");
    player.Tap("SelectAllButton");
    const TaskForce *fleet = static_cast<const TaskForce *>(Listed().front().first);
    const std::size_t ships = fleet->Ships.size();
    ASSERT_GT(ships, 1u);
    TaskForce elsewhere(Place("Malta"), Nations::BRITAIN);
    std::ranges::replace(game->uman->tf, nullptr, &elsewhere);
    ui->SplitSelected();
    EXPECT_EQ(fleet->Ships.size(), ships);
    EXPECT_TRUE(player.IsShown("AlertText"));
    std::ranges::replace(game->uman->tf, &elsewhere, nullptr);
}

TEST_F(SelectionTest, ATapTakesTheNearestPlace) {
    Start("Husky");
    Rest();
    const Vector2 gela = player.PlaceOf("Gela"), catania = player.PlaceOf("Catania");
    player.TapAt(gela + (catania - gela) * 0.3f);
    EXPECT_EQ(player.Text("SelectedText"), "Gela");
    player.TapAt(gela + (catania - gela) * 0.7f);
    EXPECT_EQ(player.Text("SelectedText"), "Catania");
}

TEST_F(SelectionTest, AllTextsFollowTheLanguage) {
    Start("Husky");
    Open("Tunis", "GroundTabButton");
    player.Tap("DivisionItem");
    player.Frames();
    player.Tap("MoveButton");
    player.Tap("Sfax");
    player.Tap("DivisionItem");
    player.Frames();
    const auto texts = [this] {
        return std::vector{
            player.Text("GroundTabButton"), Listed().front().second, player.Text("SelectedUnitText"),
            player.Text("DateText"),        ui->InfoText->Text(),    ui->OverviewText->Text()};
    };
    const std::vector<std::string> english = texts();
    EXPECT_EQ(english[0], "Ground *");
    const auto choose = [this](int language) {
        LocalisationManager::SELECTED_LANGUAGE = language; // the key V draws one of them
        player.Scene().Find<LocalisationManager>()->SetLanguage();
        player.Frames(2);
    };
    game->victor = Teams::ALLIED;
    choose(LocalisationManager::LANGUAGE_SPANISH);
    EXPECT_EQ(ui->VictoryText->Text(), "Victoria de Aliados");
    const std::vector<std::string> spanish = texts();
    EXPECT_EQ(spanish[0], "Terrestre *");
    EXPECT_EQ(ui->SelectedUnits, 1) << "ticks stay";
    choose(LocalisationManager::LANGUAGE_ENGLISH);
    EXPECT_EQ(texts(), english);
    for (std::size_t i = 0; i < english.size(); ++i)
        EXPECT_NE(spanish[i], english[i]);
}

} // namespace
} // namespace quorvan
