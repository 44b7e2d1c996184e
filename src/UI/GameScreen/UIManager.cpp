#include "GameScreen/UIManager.h"

#include "ArrowAnimator.h"
#include "BattleReplay/ActionDisplay.h"
#include "GameScreen/InfoWindowManager.h"
#include "GameScreen/LogWindowManager.h"
#include "GameScreen/NewsPopup.h"
#include "GameScreen/StatisticsWindowManager.h"
#include "GameScreen/UIAudio.h"
#include "LocalisationManager.h"
#include "LocationHighlight.h"
#include "MapCameraController.h"
#include "MapManager.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "RangeCircleRenderer.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/SandboxManager.h"
#include "TurnEngine/VictoryCondition.h"
#include "VoronoiRegions.h"
#include "Wording.h"
#include "drawing/Picture.h"
#include "interface/Image.h"
#include "interface/SceneParts.h"
#include "interface/ScreenRotationManager.h"
#include "platform/Log.h"
#include "platform/Window.h"
#include "scene/Fields.h"
#include "scene/Scene.h"
#include "scene/Stage.h"

#include <algorithm>
#include <utility>

namespace quorvan {

namespace {

constexpr float AlertSeconds = 2.5f;
constexpr float SecondsToReadALine = 1.5f; // of those after the first

Label *CaptionOf(const SceneObject *button) {
    return button && !button->Children().empty() ? button->Children()[0]->Get<Label>() : nullptr;
}

// The first item that the player at the screen has not read and that is not for the other one alone.
std::size_t NextNews(const GameScreen &screen) {
    std::size_t next = screen.NewsRead;
    while (next < screen.NewsQueue.size() && screen.NewsQueue[next].Team == screen.OtherTeam)
        ++next;
    return next;
}

} // namespace

UIManager::UIManager() = default;

void UIManager::OnCreate() {
    Log::Enabled = false;
    if (MapCamera)
        MapCameraControl = MapCamera->Get<MapCameraController>();
    Show(MissionEditorObject, MissionEditorEnabled);
    if (MissionEditorEnabled)
        return;

    if (GameLogic::NewGame)
        Game->SetCampaign(GameLogic::Campaign);

    SceneObject *arrows = Object()->Child("OrderArrows");
    if (!arrows || !OrderArrowObject)
        return;
    OrderArrow.reserve(GameLogic::MAX_ORDERS);
    while (OrderArrow.size() < GameLogic::MAX_ORDERS) {
        SceneObject *arrow = OrderArrowObject->Copy(arrows);
        arrow->SetActive(false);
        OrderArrow.emplace_back(arrow, arrow->Get<ArrowAnimator>());
    }
}

void UIManager::OnStart() {
    UnitListItemGridTransform = UnitListPanel ? UnitListPanel->Child("ItemGrid") : nullptr;
    GroundTabText = CaptionOf(GroundTabButton);
    AirTabText = CaptionOf(AirTabButton);
    SeaTabText = CaptionOf(SeaTabButton);
    tab = TAB_INFO;
    SelectBase(nullptr);
    UpdateOverviewText();
    Hide(InfoWindowObject, LogWindowObject, StatsWindowObject);
    UpdateUnitIcons();
    if (auto *layout = Scene()->Find<ScreenRotationManager>())
        layout->ChangeOrientation();
    if (auto *words = Scene()->Find<LocalisationManager>())
        words->LanguageSet.Listen([this](const Argument &) { WriteAgain(); });
}

void UIManager::OnDisable() {
    Window::PutAside = nullptr;
    Window::MayClose = nullptr;
}

void UIManager::OnFrame() {
    if (!GameStarted && !MissionEditorEnabled && !StartGame())
        return;
    if (mode == MODE_DEFAULT && SelectedUnits > 0)
        mode = MODE_SELECT;
    else if (mode == MODE_SELECT && SelectedUnits == 0)
        mode = MODE_DEFAULT;
    else if (mode == MODE_ORDER && SelectedUnits == 0)
        ModeCancel();
    ShowControlsOfMode();
    if (mode == MODE_DEFAULT && !turnEnded)
        ShowNews();
    FadeAlert();
    MakeRoomForReplay();
    if (AutoEndTurn)
        PassToNextPlayer();
    if (saveTimer.IsDue(Game->HasNewOrders || Game->SaveFailed, Scene()->FrameSeconds()))
        SaveGameAsSeen();
    if (HasChangedSlot() && MovedText)
        Game->PostNews(MovedText->Text());
}

// False when there is nothing to play; the menu is then on its way.
bool UIManager::StartGame() {
    if (GameLogic::NewGame ? !Game->victory : !Game->LoadEncodedFile())
        return false;
    bool surprised = false;
    bool surprising = false;
    if (GameLogic::NewGame) {
        Game->StartTurn(false, false);
        if (GameLogic::PlayerCount == 1 && !SandboxManager::SandboxEnabled) {
            const int attacker = Game->victory->SurpriseAttack;
            surprising = attacker == GameLogic::PlayerTeam[0];
            surprised = attacker != -1 && !surprising;
        }
    }
    UpdateUnitIcons();
    const bool leftReview = !Game->LocationAAR.empty();
    // Whoever is surprised sees the map only after the first blow.
    if (surprised)
        EndTurn();
    else if (leftReview)
        ClearForReview();
    else
        NewTurn(surprising, false);

    if (auto *map = Scene()->Find<MapManager>())
        map->UpdateMapStyle();
    Game->UpdateSupplyLines(false);
    GameStarted = true;
    knownSlot = GameLogic::SaveSlot;
    SaveGame();
    Window::PutAside = [this] { SaveGameAsSeen(); };
    Window::MayClose = [this] { return MayLeave(Window::Quit); };
    ShowTheatre();
    if (leftReview)
        ResumeReview();
    else if (!GameLogic::NewGame && Game->victor < 0)
        ReturnToScreen();
    return true;
}

// The slot holds the game as it stands: from the moment a player's turn begins, and with his orders whenever
// he leaves, and soon after he has given some. Once he has ended it, it is saved already; then with what he
// still has to read.
void UIManager::SaveGame() {
    if (!GameStarted || (turnEnded && mode != MODE_REVIEW))
        return;
    const bool failedBefore = Game->SaveFailed;
    Game->SaveGame(turnEnded ? -1 : ActivePlayer);
    if (failedBefore)
        TellIfSaved();
}

void UIManager::SaveGameAsSeen() {
    if (GameStarted && !turnEnded)
        RememberView();
    SaveGame();
}

// Once after another window has gone on with the game.
bool UIManager::HasChangedSlot() {
    return GameStarted && std::exchange(knownSlot, GameLogic::SaveSlot) != GameLogic::SaveSlot;
}

// Where the game can't be saved, or not in its slot, the player learns it before he leaves, and then goes the
// same way.
bool UIManager::MayLeave(void (*way)()) {
    SaveGameAsSeen();
    const bool moved = HasChangedSlot();
    if (!GameStarted || (!Game->SaveFailed && !moved))
        return true;
    leave = way;
    Hide(MenuBox);
    if (AARActionDisplay)
        AARActionDisplay->SkipActionDisplay(); // it leaves no room for questions
    Show(LossText, Game->SaveFailed && !Game->SlotTaken);
    Show(TakenText, Game->SlotTaken);
    Show(ReplaceOther, Game->SlotTaken);
    Show(MovedText, moved);
    Show(LossQuestion);
    return false;
}

void UIManager::SaveOverOther() {
    Game->SeizeSlot();
    Hide(LossQuestion);
    if (MayLeave(leave))
        leave();
}

// In another language, all but messages and what was reported of battles.
void UIManager::WriteAgain() {
    if (!GameStarted)
        return;
    WriteDate();
    UpdateOverviewText();
    if (Game->victor >= 0)
        WriteVictory();
    SetupTabText(SelectedBase);
    if (InfoWindow && InfoWindowObject->IsActive())
        InfoWindow->ShowAgain();
    if (StatsWindow && StatsWindowObject->IsActive())
        StatsWindow->ShowAgain();
    if (mode == MODE_REVIEW) {
        if (ReviewIndex >= 0)
            ShowAARText();
        return;
    }
    ShowNewOrders();
    UpdateSelected();
    if (mode == MODE_ORDER)
        ModeOrder(order);
}

// Battles are read under the date of their turn, though the next has come.
void UIManager::WriteDate() {
    const bool readsBattles = mode == MODE_REVIEW && ReviewIndex > REVIEW_REINFORCEMENTS;
    const Date day = Game->date.AddDays(readsBattles ? -Game->DisplayTimeIncrement : 0);
    Write(DateText, day.Format("d MMMM yyyy", LocalisationManager::culture));
}

void UIManager::ShowControlsOfMode() {
    if (mode == MODE_DEFAULT) {
        Write(OrderText, "");
        Hide(OrderText, SelectedUnitText);
        Hide(CancelButton, GroundOptions, AirOptions, SeaOptions, ReviewNextButton, ReplayButton, LogButton);
    } else if (mode == MODE_SELECT) {
        if (tab != TAB_INFO)
            Show(tab == TAB_GROUND ? GroundOptions : tab == TAB_AIR ? AirOptions : SeaOptions);
        ShowSummary(false);
        Hide(ReviewNextButton, ReplayButton, LogButton);
    } else if (mode == MODE_ORDER) {
        Write(OrderText, Order::GetDescription(order) + "...");
        Show(OrderText);
        Show(CancelButton);
        ShowSummary(true);
        Hide(GroundOptions, AirOptions, SeaOptions, ReviewNextButton, ReplayButton, LogButton);
    } else if (mode == MODE_REVIEW) {
        Show(ReviewNextButton, ReviewIndex != -1);
        if (ReviewIndex >= 0) {
            Show(ReplayButton, AARActionDisplay);
            Show(LogButton);
        }
        Hide(OrderText, SelectedUnitText);
        Hide(CancelButton, GroundOptions, AirOptions, SeaOptions, InfoTabButton, GroundTabButton,
             AirTabButton, SeaTabButton, EndTurnButton, RepeatButtonObject, InfoTextObject, UnitListPanel,
             SelectButtons);
    }
}

// Of two players one waits in front of a box that hides all else.
bool UIManager::IsHandedOver() const {
    return HotseatPopupObject && HotseatPopupObject->IsActive();
}

// Of two players each reads them when his turn begins. They are gone once the last one has closed them.
void UIManager::ShowNews() {
    if (!NewsPopup || NewsPopupObject->IsActive() || IsHandedOver())
        return;
    if (std::exchange(NewsPopup->WasClosed, false))
        TurnNewsPage();
    const std::size_t next = NextNews(*this);
    if (next >= NewsQueue.size())
        return;
    const NewsEvent &news = NewsQueue[next];
    NewsPopup->SetText(news.Message);
    if (NewsPopup->Text)
        NewsPopup->Text->AlignX = news.Message.find('\t') == std::string::npos ? 0.5f : 0; // a list
    Show(NewsPopupObject);
    if (SkipReview)
        NewsPopup->Hide();
}

void UIManager::TurnNewsPage() {
    NewsRead = std::min(NextNews(*this) + 1, NewsQueue.size());
    if (ActivePlayer + 1 < GameLogic::PlayerCount)
        return;
    NewsQueue.erase(NewsQueue.begin(), NewsQueue.begin() + static_cast<std::ptrdiff_t>(NewsRead));
    NewsRead = 0;
}

void UIManager::PostAlert(std::string_view Message) {
    Show(AlertText);
    AlertTransparency =
        AlertSeconds + SecondsToReadALine * static_cast<float>(std::ranges::count(Message, '\n'));
    Write(AlertText, std::string(Message));
}

void UIManager::FadeAlert() {
    if (IsHandedOver())
        return;
    AlertTransparency = std::max(AlertTransparency - Scene()->FrameSeconds(), 0.0f);
    ShowAlert(AlertText, AlertTransparency,
              Game->SaveFailed
                  ? Wording::Choose({"Game could not be saved.", "No se ha podido guardar el juego."})
                  : "");
}

bool UIManager::IsFilmRunning() const {
    return AARActionDisplay && AARActionDisplay->Timer > 0;
}

void UIManager::MakeRoomForReplay() {
    const bool playing = IsFilmRunning();
    if (!playing && UICanvas && !UICanvas->IsActive()) {
        Hide(AARActionDisplay);
        UpdateUnitIcons(); // now the player knows how the battle ended
    }
    Show(UICanvas, !playing);
    Show(AARSkipButton, playing);
    Show(ActionDisplayTitle, playing);
}

void UIManager::SetMapCamera(const Vector3 &position, float zoom) {
    if (MapCamera)
        MapCamera->SetPosition(position);
    if (!MapCameraControl)
        return;
    MapCameraControl->SetZoomLevel(zoom);
    MapCameraControl->DefaultPosition = position;
    MapCameraControl->DefaultZoomLevel = zoom;
}

void UIManager::ReturnToMenu() {
    const auto toMenu = [] { Stage::Load("menu"); };
    if (MayLeave(toMenu))
        toMenu();
}

void UIManager::HideFrontLine() {
    if (auto *shading = Scene()->Find<VoronoiRegions>())
        shading->Object()->SetActive(false);
}

void UIManager::Describe(Fields &fields) {
    fields("AutoEndTurn", AutoEndTurn);
    fields("SkipReview", SkipReview);
    fields("RepeatOrders", RepeatOrders);
    fields("TeamColour", TeamColour);

    fields("Game", Game);
    fields("UnitMan", UnitMan);
    fields("LocMan", LocMan);
    fields("UA", UA);
    fields("MapCamera", MapCamera);
    fields("AARActionDisplay", AARActionDisplay);
    fields("InfoWindow", InfoWindow);
    fields("StatsWindow", StatsWindow);
    fields("LogWindow", LogWindow);
    fields("NewsPopup", NewsPopup);
    fields("HotseatPopup", HotseatPopup);
    fields("Highlight", Highlight);
    fields("RangeCircle", RangeCircle);
    fields("SeaRangeCircle", SeaRangeCircle);
    fields("AirRangeCircle", AirRangeCircle);

    fields("SelectedText", SelectedText);
    fields("OrderText", OrderText);
    fields("SelectedUnitText", SelectedUnitText);
    fields("DateText", DateText);
    fields("AlertText", AlertText);
    fields("VictoryText", VictoryText);
    fields("VictoryDetails", VictoryDetails);
    fields("InfoText", InfoText);
    fields("ActionDisplayTitle", ActionDisplayTitle);
    fields("OverviewText", OverviewText);
    fields("AARText", AARText);

    fields("UICanvas", UICanvas);
    fields("UnitListPanel", UnitListPanel);
    fields("SelectButtons", SelectButtons);
    fields("SelectGroundButtons", SelectGroundButtons);
    fields("SelectAirButtons", SelectAirButtons);
    fields("SelectSeaButtons", SelectSeaButtons);
    fields("GroundOptions", GroundOptions);
    fields("AirOptions", AirOptions);
    fields("SeaOptions", SeaOptions);
    fields("InfoTextObject", InfoTextObject);
    fields("OverviewScreen", OverviewScreen);
    fields("EndTurnConfirmation", EndTurnConfirmation);
    fields("VictoryPanel", VictoryPanel);
    fields("VictoryLaurel", VictoryLaurel);
    fields("MenuBox", MenuBox);
    fields("LossQuestion", LossQuestion);
    fields("LossText", LossText);
    fields("TakenText", TakenText);
    fields("MovedText", MovedText);
    fields("ReplaceOther", ReplaceOther);
    fields("AARObject", AARObject);
    fields("InfoWindowObject", InfoWindowObject);
    fields("StatsWindowObject", StatsWindowObject);
    fields("LogWindowObject", LogWindowObject);
    fields("NewsPopupObject", NewsPopupObject);
    fields("HotseatPopupObject", HotseatPopupObject);
    fields("MissionEditorObject", MissionEditorObject);

    fields("EndTurnButton", EndTurnButton);
    fields("RepeatButtonObject", RepeatButtonObject);
    fields("RepeatButtonImage", RepeatButtonImage);
    fields("RepeatSprite", RepeatSprite);
    fields("NoRepeatSprite", NoRepeatSprite);
    fields("ObjectivesButton", ObjectivesButton);
    fields("StatsWindowButton", StatsWindowButton);
    fields("InfoTabButton", InfoTabButton);
    fields("GroundTabButton", GroundTabButton);
    fields("AirTabButton", AirTabButton);
    fields("SeaTabButton", SeaTabButton);
    fields("ReviewNextButton", ReviewNextButton);
    fields("ReplayButton", ReplayButton);
    fields("LogButton", LogButton);
    fields("AARSkipButton", AARSkipButton);
    fields("CancelButton", CancelButton);
    fields("ParadropButton", ParadropButton);
    fields("SeaTransportButton", SeaTransportButton);
    fields("CAPButton", CAPButton);
    fields("GroundStrikeButton", GroundStrikeButton);
    fields("NavalStrikeButton", NavalStrikeButton);
    fields("StrategicBombingButton", StrategicBombingButton);
    fields("GroundNuclearButton", GroundNuclearButton);
    fields("BombardButton", BombardButton);
    fields("ConvoyAttackButton", ConvoyAttackButton);

    fields("InfantryRangeImage", InfantryRangeImage);
    fields("TankRangeImage", TankRangeImage);
    fields("TruckRangeImage", TruckRangeImage);
    fields("HorseRangeImage", HorseRangeImage);
    fields("SeaRangeImage", SeaRangeImage);
    fields("AirborneRangeImage", AirborneRangeImage);
    fields("AircraftRangeImage", AircraftRangeImage);

    fields("OrderArrowObject", OrderArrowObject);
    fields("DivisionItem", DivisionItem);
    fields("SquadronItem", SquadronItem);
    fields("TaskForceItem", TaskForceItem);
    fields("UnknownItem", UnknownItem);

    fields.Operation("ConfirmEndTurn", &UIManager::ConfirmEndTurn, this);
    fields.Operation("HideEndTurnConfirmation", &UIManager::HideEndTurnConfirmation, this);
    fields.Operation("PassToNextPlayer", &UIManager::PassToNextPlayer, this);
    fields.Operation("ContinuePlayingAfterVictory", &UIManager::ContinuePlayingAfterVictory, this);
    fields.Operation("ToggleRepeatOrders", &UIManager::ToggleRepeatOrders, this);
    fields.Operation("ReturnToMenu", &UIManager::ReturnToMenu, this);
    fields.Operation("LeaveUnsaved", &UIManager::LeaveUnsaved, this);
    fields.Operation("SaveOverOther", &UIManager::SaveOverOther, this);
    fields.Operation("ReviewNext", &UIManager::ReviewNext, this);
    fields.Operation("ReplayAction", &UIManager::ReplayAction, this);
    fields.Operation("ModeOrder", &UIManager::ModeOrder, this);
    fields.Operation("ModeCancel", &UIManager::ModeCancel, this);
    fields.Operation("DeselectBase", &UIManager::DeselectBase, this);
    fields.Operation("ShowNewOrders", &UIManager::ShowNewOrders, this);
    fields.Operation("SelectAll", &UIManager::SelectAll, this);
    fields.Operation("DeselectAll", &UIManager::DeselectAll, this);
    fields.Operation("SelectFighters", &UIManager::SelectFighters, this);
    fields.Operation("SelectLightBombers", &UIManager::SelectLightBombers, this);
    fields.Operation("SelectBombers", &UIManager::SelectBombers, this);
    fields.Operation("SelectRecon", &UIManager::SelectRecon, this);
    fields.Operation("SelectCarriers", &UIManager::SelectCarriers, this);
    fields.Operation("SelectSubmarines", &UIManager::SelectSubmarines, this);
    fields.Operation("SelectSurface", &UIManager::SelectSurface, this);
    fields.Operation("SelectAirborne", &UIManager::SelectAirborne, this);
    fields.Operation("SelectArmour", &UIManager::SelectArmour, this);
    fields.Operation("SelectInfantry", &UIManager::SelectInfantry, this);
    fields.Operation("SplitSelected", &UIManager::SplitSelected, this);
    fields.Operation("MergeSelected", &UIManager::MergeSelected, this);
    fields.Operation("TabInfo", &UIManager::TabInfo, this);
    fields.Operation("TabGround", &UIManager::TabGround, this);
    fields.Operation("TabAir", &UIManager::TabAir, this);
    fields.Operation("TabSea", &UIManager::TabSea, this);
    fields.Operation("HideInfo", &UIManager::HideInfo, this);
    fields.Operation("ShowStats", &UIManager::ShowStats, this);
    fields.Operation("HideStats", &UIManager::HideStats, this);
    fields.Operation("ShowLog", &UIManager::ShowLog, this);
    fields.Operation("HideLog", &UIManager::HideLog, this);
}

} // namespace quorvan
