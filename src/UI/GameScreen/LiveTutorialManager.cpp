#include "GameScreen/LiveTutorialManager.h"

#include "GameScreen/UIManager.h"
#include "Model/Division.h"
#include "Model/DivisionType.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Order.h"
#include "TurnEngine/GameLogic.h"
#include "interface/SceneParts.h"
#include "scene/Fields.h"
#include "scene/Scene.h"

#include <algorithm>
#include <array>

namespace quorvan {

namespace {

// The steps that ask for orders.
constexpr int SEND_TANKS = 1; // press by press, over four steps
constexpr int DROP_PARATROOPERS = 5;
constexpr int BOMB = 9;
constexpr int BOMBARD = 11;
constexpr int SEND_SECOND_WAVE = 17; // in the second turn
constexpr int LAND_ELSEWHERE = 18;
constexpr int BOMB_ELSEWHERE = 19;

using Kind = bool (*)(const DivisionType &);
constexpr Kind All = [](const DivisionType &) { return true; };
constexpr Kind Airborne = [](const DivisionType &type) { return type.Airborne; };
constexpr Kind Infantry = [](const DivisionType &type) {
    return type.MovementType != DivisionType::MOVEMENT_TANK && !type.Airborne;
};

struct Task {
    int Step;
    int Order;
    std::string_view Target;
    Kind Divisions = nullptr; // that must all go; else one aircraft or ship from anywhere is enough
    std::string_view From{};
};
constexpr std::array Tasks{Task{SEND_TANKS, Order::ORDER_MOVE_SEATRANSPORT, "Gela", All, "Tripoli"},
                           Task{DROP_PARATROOPERS, Order::ORDER_PARADROP, "Gela", Airborne, "Tunis"},
                           Task{BOMB, Order::ORDER_STRIKE, "Gela"},
                           Task{BOMBARD, Order::ORDER_BOMBARD, "Gela"},
                           Task{SEND_SECOND_WAVE, Order::ORDER_MOVE_SEATRANSPORT, "Gela", All, "Malta"},
                           Task{LAND_ELSEWHERE, Order::ORDER_MOVE_SEATRANSPORT, "Palermo", Infantry, "Tunis"},
                           Task{BOMB_ELSEWHERE, Order::ORDER_STRIKE, "Palermo"}};

constexpr int END_TURN = 12;
constexpr int BEGIN_TURN = 15; // the steps of the review, up to here, go by without it
constexpr std::array StepsThatAskForAnyTap{0, 16, 20, 21};
constexpr int ANOTHER_ORDER = 22; // the box for whoever has pressed the wrong button
constexpr int NO_BOX = -1;

bool IsOrdered(const UIManager &ui, const Task &task) {
    const Location *target = ui.LocMan->GetLocation(task.Target);
    if (target->Team == ui.Team && task.Step < END_TURN) // it fell in a turn that was ended too early
        return true;
    const auto isIt = [&](const Order *order) {
        return order && order->Type == task.Order && order->Location == target &&
               order->Unit->Team == ui.Team;
    };
    if (!task.Divisions)
        return std::ranges::any_of(ui.Game->order, isIt);
    return std::ranges::none_of(ui.UnitMan->dvn, [&](const Division *division) {
        return division && division->Team == ui.Team && division->Location->Name == task.From &&
               task.Divisions(*division->Type) && !isIt(division->Order);
    });
}

} // namespace

void LiveTutorialManager::Describe(Fields &fields) {
    fields("ui", ui);
    fields.Operation("ShowNextTutorialBox", &LiveTutorialManager::ShowNextTutorialBox, this);
}

void LiveTutorialManager::OnCreate() {
    const auto boxes = Object()->Children();
    TutorialBox.assign(boxes.begin(), boxes.end());
}

void LiveTutorialManager::OnStart() {
    ShowTutorialBox(ui->TutorialIndex);
}

void LiveTutorialManager::HideTutorialBoxes() {
    for (SceneObject *box : TutorialBox)
        box->SetActive(false);
}

void LiveTutorialManager::ShowTutorialBox(int index) {
    HideTutorialBoxes();
    shownStep = index;
    if (index >= 0 && index < static_cast<int>(TutorialBox.size()))
        TutorialBox[static_cast<std::size_t>(index)]->SetActive(true);
}

void LiveTutorialManager::ShowNextTutorialBox() {
    if (ProgressionTimer >= 0)
        return;
    ProgressionTimer = 1;
    ++ui->TutorialIndex;
}

void LiveTutorialManager::OnFrame() {
    if (ui->TutorialIndex >= ANOTHER_ORDER) // he has seen it all
        return Object()->SetActive(false);
    ProgressionTimer -= Scene()->FrameSeconds();
    const std::optional<int> missing = StepOfMissingOrder();
    const int step = missing.value_or(ui->TutorialIndex);
    if (!missing && IsStepDone())
        ++ui->TutorialIndex;
    else if (step != shownStep)
        ShowTutorialBox(step);
    // That tap does nothing else, wherever it falls: a button that covers the whole screen takes it.
    else if (ProgressionTimer < 0 && std::ranges::count(StepsThatAskForAnyTap, step))
        Show(TutorialBox[static_cast<std::size_t>(step)]->Child("AnyTap"));
}

// The orders that were asked for so far must stand until the turn ends.
std::optional<int> LiveTutorialManager::StepOfMissingOrder() const {
    const bool isFirstTurn = ui->TutorialIndex <= END_TURN;
    if (!isFirstTurn && ui->TutorialIndex <= BEGIN_TURN)
        return std::nullopt;
    const bool isEnded = !ui->EndTurnButton->IsActive();
    if (isEnded) // who ends the turn before he is asked to has battles to look at first
        return ui->TutorialIndex == END_TURN ? std::nullopt : std::optional(NO_BOX);
    for (const Task &task : Tasks) {
        if (task.Step > ui->TutorialIndex || (task.Step < END_TURN) != isFirstTurn || IsOrdered(*ui, task))
            continue;
        const bool isSameKind = ui->order / 100 == task.Order / 100; // of unit
        if (ui->mode == UIManager::MODE_ORDER && isSameKind && ui->order != task.Order)
            return ANOTHER_ORDER;
        return task.Step == SEND_TANKS ? StepOfFirstOrder() : task.Step;
    }
    return std::nullopt;
}

int LiveTutorialManager::StepOfFirstOrder() const {
    const bool waitsForTarget = ui->mode == UIManager::MODE_ORDER;
    if (!ui->SelectedBase || ui->SelectedBase->Name != "Tripoli")
        return waitsForTarget ? ANOTHER_ORDER : SEND_TANKS;
    if (ui->tab != UIManager::TAB_GROUND || ui->SelectedUnits == 0)
        return SEND_TANKS + 1;
    return waitsForTarget ? SEND_TANKS + 3 : SEND_TANKS + 2;
}

// Whether the player has done what his step asks for beside orders.
bool LiveTutorialManager::IsStepDone() const {
    const auto selected = [this](std::string_view name, int tab) {
        return ui->SelectedBase && ui->SelectedBase->Name == name && ui->tab == tab;
    };
    const bool isReviewed = ui->mode != UIManager::MODE_REVIEW;
    switch (ui->TutorialIndex) {
    case 6:
        return selected("Tunis", UIManager::TAB_AIR);
    case 7:
        return selected("Tunis", UIManager::TAB_AIR) && ui->InfoWindowObject->IsActive();
    case 8:
        return !ui->InfoWindowObject->IsActive();
    case 10:
        return selected("Tunis", UIManager::TAB_SEA);
    case END_TURN:
        return !isReviewed;
    case 13:
        return isReviewed || ui->ReviewIndex == UIManager::REVIEW_REINFORCEMENTS ||
               ui->ReviewIndex == UIManager::REVIEW_INTELLIGENCE;
    case 14:
        return isReviewed || ui->ReviewIndex == UIManager::REVIEW_INTELLIGENCE;
    case BEGIN_TURN:
        return isReviewed;
    default:
        return !std::ranges::count(StepsThatAskForAnyTap, ui->TutorialIndex);
    }
}

} // namespace quorvan
