#include "BattleReplay/ActionDisplay.h"
#include "GameScreen/NewsPopup.h"
#include "GameScreen/UIManager.h"
#include "LocalisationManager.h"
#include "LocationHighlight.h"
#include "MapCameraController.h"
#include "MapView.h"
#include "Model/LocationManager.h"
#include "Model/Teams.h"
#include "Model/Unit.h"
#include "Model/Utilities.h"
#include "TurnEngine/GameLogic.h"
#include "interface/Image.h"
#include "interface/SceneParts.h"
#include "platform/Log.h"
#include "scene/Scene.h"

#include <algorithm>

namespace quorvan {

void UIManager::NewTurn(bool SkipAI, bool SkipFAI) {
    Log::Info("New turn!");
    ReviewIndex = REVIEW_INTELLIGENCE; // whoever skips the review has read all of it
    ForcesBefore.clear();
    Game->StartTurn(SkipAI, SkipFAI);
    UpdateOverviewText();
    mode = MODE_DEFAULT;
    turnEnded = false;
    Show(NavalStrikeButton);
    if (Game->victor >= 0) {
        Show(VictoryPanel);
        WriteVictory();
        GameOver = true;
    }
    Show(EndTurnButton, !GameOver);
    Show(RepeatButtonObject, !GameOver);
    Hide(AARObject);
    SelectBase(SelectedBase);
    SetupTabText(SelectedBase);
    Show(ObjectivesButton);
    Show(StatsWindowButton);
    HideEndTurnConfirmation();
    UpdateUnitIcons();
    SelectBase(nullptr);
    ActivePlayer = std::max(Game->ResumedPlayer, 0) - 1;
    PassToNextPlayer();
    if (GameStarted && Game->victor < 0)
        TellIfSaved();
}

// That it could not be saved is told as long as it is true.
void UIManager::TellIfSaved() {
    if (!Game->SaveFailed)
        PostAlert(LocalisationManager::GetString(LocalisationManager::TEXT_GAME_SAVED));
}

void UIManager::ConfirmEndTurn() {
    if (END_TURN_CONFIRMATION)
        Show(EndTurnConfirmation);
    else
        PassToNextPlayer();
}

void UIManager::HideEndTurnConfirmation() {
    Hide(EndTurnConfirmation);
}

void UIManager::PassToNextPlayer() {
    HideEndTurnConfirmation();
    if (ActivePlayer >= 0 && GameStarted) {
        LeaveScreen();
        NewsRead = 0;
    }
    if (ActivePlayer + 1 == GameLogic::PlayerCount && Game->HasNewOrders)
        SaveGame();
    if (++ActivePlayer == GameLogic::PlayerCount) {
        ActivePlayer = 0;
        // Each has read what was for him alone.
        std::erase_if(NewsQueue, [](const NewsEvent &news) { return news.Team != NewsEvent::FOR_BOTH; });
        EndTurn();
        return;
    }
    ShowRepeatOrders();
    if (GameLogic::PlayerCount == 2 && ActivePlayer == 0 && Game->victor < 0)
        TellArrivals();
    SaveGame();
    if (Game->victor >= 0)
        return;
    if (GameLogic::PlayerCount <= 1) {
        LookAgain();
        return;
    }

    Team = GameLogic::PlayerTeam[ActivePlayer];
    OtherTeam = Utilities::OtherTeam(Team);
    UpdateOverviewText();
    mode = MODE_DEFAULT;
    SelectBase(nullptr);
    UpdateUnitIcons();
    for (Order *o : Game->order) {
        if (!o)
            continue;
        if (o->Unit->Team == Team)
            DrawMissingArrow(*o);
        for (const OrderArrowEntity *arrow : o->UIArrow)
            arrow->gObj->SetActive(o->Unit->Team == Team);
    }
    ReturnToScreen();
    if (HotseatPopup)
        HotseatPopup->SetText(Teams::GetDescriptor(Team) + " player's turn");
    Show(HotseatPopupObject);
}

void UIManager::LeaveScreen() {
    AlertTransparency = 0; // it speaks of his orders
    Hide(AlertText);
    RememberView();
}

void UIManager::RememberView() {
    const MapView *map = Scene()->Find<MapView>();
    const bool seesTheatre = MapCameraControl && MapCamera->Position() == MapCameraControl->DefaultPosition &&
                             MapCameraControl->ZoomLevel == MapCameraControl->DefaultZoomLevel;
    Views[static_cast<std::size_t>(ActivePlayer)] = {map && !seesTheatre ? map->Land() : Rect{}, SelectedBase,
                                                     tab};
}

void UIManager::ReturnToScreen() {
    const View view = Views[static_cast<std::size_t>(ActivePlayer)];
    ShowTab(view.Tab);
    SelectBase(view.Selected);
    LookAgain();          // even if his selection was out of sight
    if (MapCameraControl) // at once: the other player's view is none of his business
        MapCameraControl->FinishMove();
}

// The map goes back to what the player saw when he ended his turn.
void UIManager::LookAgain() {
    const MapView *map = Scene()->Find<MapView>();
    if (!map || !MapCameraControl)
        return;
    const Rect &land = Views[static_cast<std::size_t>(ActivePlayer)].Land;
    const MapView::Frame frame =
        land.IsEmpty() ? MapView::Frame{MapCameraControl->DefaultPosition, MapCameraControl->DefaultZoomLevel}
                       : map->FrameOf(land);
    MapCameraControl->MoveCameraSmooth(frame.Position, frame.Zoom);
}

void UIManager::EndTurn() {
    ClearForReview();
    StartRoutine(EndTurnCoroutine());
}

void UIManager::ClearForReview() {
    HideEndTurnConfirmation();
    ModeCancel();
    turnEnded = true;
    if (GameLogic::PlayerCount > 1) {
        ShowArrowsTo(nullptr);
        UpdateUnitIcons();
    }
    SelectedUnits = 0;
    Write(SelectedText, "Resolving combat...");
    Write(AARText, "");
    Show(AARObject);
    Hide(EndTurnButton, RepeatButtonObject, OverviewScreen, ObjectivesButton, StatsWindowButton);
    ResetRangeCircles();
    Hide(OrderText, SelectedUnitText);
    Hide(ReviewNextButton, ReplayButton, LogButton, CancelButton, GroundOptions, AirOptions, SeaOptions,
         InfoTabButton, GroundTabButton, AirTabButton, SeaTabButton, InfoTextObject, UnitListPanel,
         SelectButtons);
    Hide(Highlight);
}

Routine UIManager::EndTurnCoroutine() {
    co_yield NextFrame{}; // so that the player reads what is going on
    ForcesBefore = SeeForces();
    ReviewIndex = -1;
    Game->EndTurn();
    if (SkipReview) {
        NewTurn(false, false);
        co_return;
    }
    mode = MODE_REVIEW; // news waits
    if (SHOW_ACTION_DISPLAY) {
        FetchNextReplay();
        co_yield NextFrame{}; // it takes about as long
        UpdateUnitIcons();    // during a film the map stays as it is
    }
    ReviewNext();
}

// Opens the page that the player was reading when he left.
void UIManager::ResumeReview() {
    mode = MODE_REVIEW;
    if (ReviewIndex == REVIEW_INTELLIGENCE)
        ReviewIndex = REVIEW_REINFORCEMENTS;
    else if (ReviewIndex == REVIEW_REINFORCEMENTS)
        ReviewIndex = static_cast<int>(LocMan->location.size()) - 1;
    else
        ReviewIndex = std::max(ReviewIndex - 1, -1);
    UpdateUnitIcons();
    ReviewNext();
}

void UIManager::ContinuePlayingAfterVictory() {
    Game->victor = -2;
    SaveGame(); // else the next to continue it would win again
    TellIfSaved();
    GameOver = false;
    Hide(VictoryPanel);
    Show(EndTurnButton);
    Show(RepeatButtonObject);
    if (GameLogic::PlayerCount > 1) { // a decided game was not handed to the first player
        ActivePlayer = -1;
        PassToNextPlayer();
    } else {
        LookAgain();
    }
}

void UIManager::ToggleRepeatOrders() {
    bool &isOn = RepeatOrders[static_cast<std::size_t>(ActivePlayer)];
    isOn = !isOn;
    Game->HasNewOrders = true;
    ShowRepeatOrders();
    PostAlert(isOn ? "Auto-repeat orders ON\nAll orders but moves are given again."
                   : "Auto-repeat orders OFF");
}

void UIManager::ShowRepeatOrders() {
    if (RepeatButtonImage)
        RepeatButtonImage->Picture =
            RepeatOrders[static_cast<std::size_t>(ActivePlayer)] ? RepeatSprite : NoRepeatSprite;
}

} // namespace quorvan
