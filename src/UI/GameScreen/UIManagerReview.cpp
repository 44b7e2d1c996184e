#include "BattleReplay/ActionDisplay.h"
#include "GameScreen/UIManager.h"
#include "LocalisationManager.h"
#include "LocationHighlight.h"
#include "MapCameraController.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/OrderArrowEntity.h"
#include "Model/Unit.h"
#include "Model/Utilities.h"
#include "TurnEngine/GameLogic.h"
#include "VoronoiRegions.h"
#include "interface/SceneParts.h"
#include "platform/Log.h"
#include "scene/Scene.h"

#include <algorithm>

namespace quorvan {

namespace {

constexpr Vector3 ReviewCameraOffset{0, 0, -5};
constexpr float ReviewZoom = 2; // small campaigns are seen from nearer by

} // namespace

void UIManager::ReviewNext() {
    if (ReviewIndex == REVIEW_REINFORCEMENTS) {
        ShowIntelligence();
        return;
    }
    if (ReviewIndex == REVIEW_INTELLIGENCE) {
        NewTurn(false, false);
        return;
    }

    ReviewIndex = NextReport();
    if (ReviewIndex == std::ssize(LocMan->location)) {
        Hide(Highlight);
        ShowReinforcements();
        UpdateUnitIcons();
        return;
    }
    const bool involved = PlayerTookPart(Game->LocationAAR[ReviewIndex]);
    Log::Info("Player units involved? ", involved ? "True" : "False");

    if (SHOW_ACTION_DISPLAY && involved)
        StartActionDisplay();
    FetchNextReplay();
    ShowAARText();
    Location &reviewed = *LocMan->location[ReviewIndex];
    if (auto *shading = Scene()->Find<VoronoiRegions>())
        shading->ShowOwnerOf(reviewed);
    ShowArrowsTo(&reviewed);
    Show(Highlight);
    if (Highlight)
        Highlight->SetLocation(&reviewed);
    if (MapCameraControl)
        MapCameraControl->MoveCameraSmooth(reviewed.Object()->Position() + ReviewCameraOffset,
                                           std::min(ReviewZoom, MapCameraControl->DefaultZoomLevel));
}

// The place of the next report that the player gets to see, or the number of all places.
int UIManager::NextReport() const {
    const int count = static_cast<int>(LocMan->location.size());
    int next = ReviewIndex + 1;
    while (next < count && !(Game->LocationAAR[next].Interesting &&
                             (SHOW_AI_BATTLE_REPORTS || PlayerTookPart(Game->LocationAAR[next]))))
        ++next;
    return next;
}

// While the player looks at one battle, the pictures of the next are read.
void UIManager::FetchNextReplay() const {
    const int next = NextReport();
    if (next < std::ssize(LocMan->location) && SHOW_ACTION_DISPLAY && PlayerTookPart(Game->LocationAAR[next]))
        ActionDisplay::FetchAhead(*LocMan->location[next], Game->LocationAAR[next].Temperature);
}

bool UIManager::PlayerTookPart(const AAR &report) const {
    const int player = GameLogic::PlayerNation[0];
    if (GameLogic::PlayerCount != 1 || player == -1) // whoever leads a whole side
        return true;
    if (Nations::IsNation(player))
        return report.NationInvolved[player];
    const std::size_t coalition = static_cast<std::size_t>(player - Nations::COALITION_CODE);
    return coalition < Nations::COALITIONS.size() &&
           std::ranges::any_of(Nations::COALITIONS[coalition],
                               [&report](int nation) { return report.NationInvolved[nation]; });
}

// Shows the orders that aimed at the reviewed location, and hides the others.
void UIManager::ShowArrowsTo(const Location *reviewed) {
    for (Order *o : Game->order) {
        if (!o)
            continue;
        const bool here = o->Location == reviewed;
        for (const OrderArrowEntity *arrow : o->UIArrow)
            if (!here || !arrow->Inactive)
                arrow->gObj->SetActive(here);
        if (here)
            DrawMissingArrow(*o);
    }
}

// An order has none that was given while the screen showed the other side.
void UIManager::DrawMissingArrow(Order &o) {
    if (o.UIArrow.empty())
        DrawLeg(o, o.Origin, o.Location, 0);
}

void UIManager::StartActionDisplay() {
    if (!AARActionDisplay || ReviewIndex < 0 || ReviewIndex >= static_cast<int>(Game->LocationAAR.size()))
        return;
    const AAR &report = Game->LocationAAR[ReviewIndex];
    ActionDisplay &replay = *AARActionDisplay;
    Show(&replay);
    replay.EndActionDisplay();
    replay.DisplaySqn = report.InvolvedSquadron;
    replay.DisplayTf = report.InvolvedTaskForce;
    replay.DisplayDvn = report.InvolvedDivision;
    replay.Location = LocMan->location[ReviewIndex];
    replay.Temperature = report.Temperature;
    replay.Weather = report.Weather;
    replay.AttackingTeam = Utilities::OtherTeam(report.DefendingTeam);
    Write(ActionDisplayTitle, replay.Location->Name);
    replay.DateInt = GameLogic::DateStatic;
    replay.Play();
}

void UIManager::ShowIntelligence() {
    if (Game->victor != -1 || GameLogic::PlayerCount >= 2) {
        NewTurn(false, false);
        return;
    }
    ReviewIndex = REVIEW_INTELLIGENCE;
    Hide(ReplayButton, LogButton);
    Game->StartTurn(true, false);
    if (LocalisationManager::SELECTED_LANGUAGE != LocalisationManager::LANGUAGE_ENGLISH) {
        ReviewNext(); // the reports are written in English only
        return;
    }
    Write(SelectedText, "Intelligence");
    WritePage(AARText, Game->GetIntelligenceString() + "\n");
}

} // namespace quorvan
