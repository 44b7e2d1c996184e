#include "GameScreen/UIAudio.h"
#include "GameScreen/UIManager.h"
#include "GameScreen/UnitMenuItem.h"
#include "LocationHighlight.h"
#include "MapView.h"
#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Order.h"
#include "Model/QJM.h"
#include "Model/Unit.h"
#include "Model/UnitManager.h"
#include "Model/Utilities.h"
#include "TurnEngine/GameLogic.h"
#include "Wording.h"
#include "interface/SceneParts.h"
#include "interface/Toggle.h"
#include "platform/Text.h"
#include "scene/Scene.h"

#include <algorithm>
#include <utility>

namespace quorvan {

void UIManager::SelectBase(Location *NewBase) {
    if (turnEnded || mode == MODE_REVIEW)
        return;
    Show(SelectedText);
    if (!NewBase) {
        ShowOverview();
        return;
    }
    for (SceneObject *button : {InfoTabButton, GroundTabButton, AirTabButton, SeaTabButton})
        Show(button);
    Hide(OverviewScreen);
    if (tab == TAB_INFO) {
        Show(InfoTextObject);
    } else {
        Show(UnitListPanel);
        Show(SelectButtons);
    }

    if (mode == MODE_ORDER) {
        if (UA)
            UA->PlayClickSound();
        if (tab != TAB_INFO && !OrderTickedUnits(NewBase)) {
            ShowNewOrders();
            ModeOrder(order); // the others wait for a target within their reach
            return;
        }
        ModeCancel();
    } else {
        const bool isNew = std::exchange(SelectedBase, NewBase) != NewBase;
        if (isNew)
            BeginListAtTop();
        Write(SelectedText, NewBase->Name);
        SetupTabText(NewBase);
        Write(SelectedUnitText, "");
        SelectedUnits = 0;
        mode = MODE_DEFAULT;
        ResetRangeCircles();
        Show(Highlight);
        if (Highlight)
            Highlight->SetLocation(NewBase);
        if (const MapView *view = Scene()->Find<MapView>(); view && isNew)
            view->BringIntoSight(*NewBase);
        if (UA)
            UA->PlayClickSound();
    }
    RefreshList();
}

void UIManager::ShowOverview() {
    ModeCancel();
    Hide(UnitListPanel, SelectButtons, InfoTextObject, InfoTabButton, GroundTabButton, AirTabButton,
         SeaTabButton);
    Show(OverviewScreen);
    Write(SelectedText, "Overview");
    SelectedBase = nullptr;
    SelectedUnits = 0;
    SetupTabText(nullptr);
    Hide(Highlight);
    ResetRangeCircles(); // both calls at the top drew those of the units that were ticked
}

void UIManager::RefreshList() {
    if (!SelectedBase)
        return;
    if (tab == TAB_GROUND)
        RefreshDivisionList();
    else if (tab == TAB_AIR)
        RefreshSquadronList();
    else if (tab == TAB_SEA)
        RefreshTaskForceList();
}

bool UIManager::IsCommanded(const Unit &unit) const {
    return Utilities::IsPlayerControlled(unit.Nationality, ActivePlayer);
}

// In the order of the list, which is the order in which orders are carried out. Units that can't carry it out
// stay ticked; false if there are any.
bool UIManager::OrderTickedUnits(Location *target) {
    bool allCan = true;
    for (const UnitMenuItem *item : UnitListItemGridTransform->GetInTree<UnitMenuItem>()) {
        Toggle *tick = item->Object()->Get<Toggle>();
        Unit *unit = item->ShownUnit();
        if (!tick->IsOn() || !IsCommanded(*unit))
            continue;
        if (const std::string refusal = Game->AddOrder(unit, target, order); !refusal.empty()) {
            PostAlert(refusal);
            allCan = false;
            continue;
        }
        tick->SetOn(false);
        if (unit->Order) { // without one, it was taken back
            WarnOfCrowd(*target);
            WarnOfWar(*unit, *target);
        }
    }
    return allCan;
}

// Counts the men that stand there and stay, and all that are ordered there.
void UIManager::WarnOfCrowd(const Location &target) {
    if (tab != TAB_GROUND || target.Ocean)
        return;
    int men = 0;
    for (const Division *division : UnitMan->dvn)
        if (division && division->Team == Team &&
            (division->Order ? division->Order->Location : division->Location) == &target)
            men += division->Strength;
    if (men > QJM::OVERCROWDING_THRESHOLD)
        PostAlert(Wording::Choose(
            {Text::N0(men) + " men crowd " + target.Name + " and lose more in battle.",
             Text::N0(men) + " soldados se agolpan en " + target.Name + " y tendrán más pérdidas."}));
}

void UIManager::WarnOfWar(const Unit &unit, const Location &target) {
    if (!Game->BreaksPeace(unit, target, order))
        return;
    const std::string holder = Nations::GetName(Game->DefenderOf(target));
    PostAlert(Wording::Choose(
        {"This action will trigger war with " + holder, "Esto provocará la guerra con " + holder}));
}

void UIManager::ModeOrder(int OrderCode) {
    order = OrderCode;
    mode = MODE_ORDER;
    UpdateSelected();
}

void UIManager::ModeCancel() {
    mode = MODE_DEFAULT;
    Write(OrderText, "");
    Hide(OrderText);
    Hide(CancelButton, GroundOptions, AirOptions, SeaOptions);
    UpdateSelected();
}

} // namespace quorvan
