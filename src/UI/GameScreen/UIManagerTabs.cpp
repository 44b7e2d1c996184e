#include "GameScreen/InfoWindowManager.h"
#include "GameScreen/LogWindowManager.h"
#include "GameScreen/StatisticsWindowManager.h"
#include "GameScreen/UIManager.h"
#include "MapCameraController.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Unit.h"
#include "TurnEngine/GameLogic.h"
#include "Wording.h"
#include "interface/Image.h"
#include "interface/SceneParts.h"

#include <utility>

namespace quorvan {

namespace {
constexpr Colour Chosen = Colour::White;
constexpr Colour NotChosen{0.5f, 0.5f, 0.5f, 1};
constexpr float IntelForDetails = 50;
} // namespace

void UIManager::TabInfo() {
    ShowTab(TAB_INFO);
}

void UIManager::TabGround() {
    ShowTab(TAB_GROUND);
}

void UIManager::TabAir() {
    ShowTab(TAB_AIR);
}

void UIManager::TabSea() {
    ShowTab(TAB_SEA);
}

void UIManager::ShowTab(int shown) {
    mode = MODE_DEFAULT;
    if (std::exchange(tab, shown) != shown)
        BeginListAtTop();
    const bool units = tab != TAB_INFO;
    Show(UnitListPanel, units);
    Show(SelectButtons, units);
    Show(InfoTextObject, !units);
    if (units) {
        Show(SelectGroundButtons, tab == TAB_GROUND);
        Show(SelectAirButtons, tab == TAB_AIR);
        Show(SelectSeaButtons, tab == TAB_SEA);
    }
    SelectedUnits = 0;
    RefreshList();
    const std::array buttons{InfoTabButton, GroundTabButton, AirTabButton, SeaTabButton}; // by tab
    for (std::size_t i = 0; i < buttons.size(); ++i)
        if (Image *image = buttons[i] ? buttons[i]->Get<Image>() : nullptr)
            image->Tint = static_cast<int>(i) == tab ? Chosen : NotChosen;
}

// An open window holds the map still.
void UIManager::ShowWindow(SceneObject *window, bool on) {
    Show(window, on);
    if (MapCameraControl)
        MapCameraControl->SetEnabled(!on);
}

void UIManager::ShowInfo(const Unit *u) {
    if (u->Team != Team && !(u->Location && u->Location->IntelLevel[Team] > IntelForDetails)) {
        PostAlert(Wording::Choose(
            {"Not enough intel to show details about this unit", "No se sabe lo bastante de esta unidad"}));
        return;
    }
    ShowWindow(InfoWindowObject, true);
    if (InfoWindow)
        InfoWindow->SetUnit(u);
}

void UIManager::HideInfo() {
    ShowWindow(InfoWindowObject, false);
}

void UIManager::ShowStats() {
    ShowWindow(StatsWindowObject, true);
    if (StatsWindow)
        StatsWindow->Open();
}

void UIManager::HideStats() {
    ShowWindow(StatsWindowObject, false);
}

void UIManager::ShowLog() {
    if (mode != MODE_REVIEW || !LogWindow || ReviewIndex < 0 ||
        ReviewIndex >= static_cast<int>(Game->LocationAAR.size()))
        return;
    ShowWindow(LogWindowObject, true);
    LogWindow->SetLog(LocMan->location[ReviewIndex]->Name, Game->LocationAAR[ReviewIndex].GetLog());
    LogWindow->ResetPosition();
}

void UIManager::HideLog() {
    if (LogWindow)
        LogWindow->SetLog("", "");
    ShowWindow(LogWindowObject, false);
}

} // namespace quorvan
