#include "BattleReplay/ActionDisplay.h"
#include "GameScreen/UIManager.h"
#include "LocalisationManager.h"
#include "LocationHighlight.h"
#include "MapCameraController.h"
#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/OrderArrowEntity.h"
#include "Model/Unit.h"
#include "Model/Utilities.h"
#include "TurnEngine/GameLogic.h"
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
    if (!IsFilmRunning()) // after it the map tells how the battle ended
        UpdateUnitIcons();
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
    while (next < count && !HasPage(next))
        ++next;
    return next;
}

bool UIManager::HasPage(int place) const {
    const AAR &report = Game->LocationAAR[static_cast<std::size_t>(place)];
    return report.Interesting && (SHOW_AI_BATTLE_REPORTS || PlayerTookPart(report));
}

// The places of which the players have learnt what became of them in the last turn. A page tells of its own
// place, once its film is over, and of others as far as armies came from there or went there: unless these
// have a page of their own, or one that is still to be read tells of them too.
std::vector<bool> UIManager::PlacesTold() const {
    const std::size_t count = LocMan->location.size();
    if (Game->LocationAAR.size() != count || ReviewIndex < -1)
        return std::vector<bool>(count, true);
    const int read = ReviewIndex - (IsFilmRunning() ? 1 : 0);
    std::vector<bool> told(count), open(count);
    const auto tell = [&](const Location *of, const Location *page) {
        const int index = page->LocationManagerIndex;
        if (of && HasPage(index))
            (index <= read ? told : open)[static_cast<std::size_t>(of->LocationManagerIndex)] = true;
    };
    for (const Order *o : Game->order)
        if (o && o->Unit->Location != o->Origin)
            tell(o->Origin, o->Location);
    for (std::size_t i = 0; i < count; ++i)
        for (const ActionDisplayDivision &fought : Game->LocationAAR[i].InvolvedDivision)
            if (const auto slot = static_cast<std::size_t>(fought.Index);
                slot < UnitMan->dvn.size() && UnitMan->dvn[slot]) // in a damaged file it may be any number
                tell(UnitMan->dvn[slot]->Location, LocMan->location[i]);
    for (std::size_t i = 0; i < count; ++i)
        told[i] = HasPage(static_cast<int>(i)) ? static_cast<int>(i) <= read : told[i] && !open[i];
    return told;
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
