#include "GameScreen/LiveTutorialManager.h"

#include "GameScreen/UIManager.h"
#include "LocalisationManager.h"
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
constexpr int StepThatEndsTurn = 12;
constexpr std::array StepsThatAskForAnyTap{0, 9, 11, 16, 17};
} // namespace

void LiveTutorialManager::Describe(Fields &fields) {
    fields("ui", ui);
    fields.Operation("ShowNextTutorialBox", &LiveTutorialManager::ShowNextTutorialBox, this);
}

void LiveTutorialManager::OnCreate() {
    const auto boxes = Object()->Children();
    TutorialBox.assign(boxes.begin(), boxes.end());
}

void LiveTutorialManager::HideTutorialBoxes() {
    for (SceneObject *box : TutorialBox)
        box->SetActive(false);
}

void LiveTutorialManager::ShowTutorialBox(int index) {
    HideTutorialBoxes();
    if (index >= 0 && index < static_cast<int>(TutorialBox.size()))
        TutorialBox[static_cast<std::size_t>(index)]->SetActive(true);
}

void LiveTutorialManager::ShowNextTutorialBox() {
    if (ProgressionTimer >= 0)
        return;
    ProgressionTimer = 1;
    ShowTutorialBox(++TutorialIndex);
}

void LiveTutorialManager::OnFrame() {
    ProgressionTimer -= Scene()->FrameSeconds();
    // Whoever ends the turn before he is asked to has battles to look at first.
    const bool mustWait = TutorialIndex < StepThatEndsTurn && !ui->EndTurnButton->IsActive();
    if (mustWait != waits) {
        waits = mustWait;
        ShowTutorialBox(waits ? -1 : TutorialIndex);
    }
    if (waits)
        return;
    if (IsStepDone())
        ShowNextTutorialBox();
    // That tap does nothing else, wherever it falls: a button that covers the whole screen takes it.
    else if (ProgressionTimer < 0 && std::ranges::count(StepsThatAskForAnyTap, TutorialIndex))
        Show(TutorialBox[static_cast<std::size_t>(TutorialIndex)]->Child("AnyTap"));
}

bool LiveTutorialManager::IsParadropOrdered() const {
    const Location *target = ui->LocMan->GetLocation("Gela");
    return std::any_of(ui->Game->order.begin(), ui->Game->order.end(), [target](const Order *order) {
        return order && order->Type == Order::ORDER_PARADROP && order->Location == target;
    });
}

// What the player must do in each of the other steps.
bool LiveTutorialManager::IsStepDone() const {
    const auto selected = [this](std::string_view name, int tab) {
        return ui->SelectedBase && ui->SelectedBase->Name == name && (tab < 0 || ui->tab == tab);
    };
    const bool ordering = ui->mode == UIManager::MODE_ORDER, resting = ui->mode == UIManager::MODE_DEFAULT;
    switch (TutorialIndex) {
    case 1:
        return selected("Tripoli", -1);
    case 2: {
        const std::string &men = LocalisationManager::GetString(LocalisationManager::TEXT_MEN);
        return selected("Tripoli", UIManager::TAB_GROUND) &&
               ui->SelectedUnitText->Text().find(men) != std::string::npos;
    }
    case 3:
        return selected("Tripoli", UIManager::TAB_GROUND) && ordering;
    case 4:
        return selected("Tripoli", UIManager::TAB_GROUND) && resting;
    case 5:
        return ui->SelectedBase && resting && IsParadropOrdered();
    case 6:
        return selected("Tunis", UIManager::TAB_AIR);
    case 7:
        return selected("Tunis", UIManager::TAB_AIR) && ui->InfoWindowObject->IsActive();
    case 8:
        return selected("Tunis", UIManager::TAB_AIR) && !ui->InfoWindowObject->IsActive();
    case 10:
        return selected("Tunis", UIManager::TAB_SEA);
    case 12:
        return ui->mode == UIManager::MODE_REVIEW;
    case 13:
        return ui->ReviewIndex == UIManager::REVIEW_REINFORCEMENTS;
    case 14:
        return ui->ReviewIndex == UIManager::REVIEW_INTELLIGENCE;
    case 15:
        return resting;
    default:
        return false;
    }
}

} // namespace quorvan
