#pragma once

#include "GameScreen.h"
#include "Model/UnitManager.h"
#include "platform/SaveTimer.h"
#include "scene/Routine.h"

#include <array>
#include <functional>
#include <span>
#include <string>
#include <vector>

namespace quorvan {

class AAR;
class ActionDisplay;
class Division;
class GameLogic;
class Image;
class InfoWindowManager;
class Label;
class LocationHighlight;
class LocationManager;
class LogWindowManager;
class MapCameraController;
class NewsPopup;
class Order;
class Picture;
class RangeCircleRenderer;
class ScrollView;
class StatisticsWindowManager;
class TaskForce;
class Toggle;
class UIAudio;
class Unit;

// The game screen: the selected location, its units and their orders, the end of a turn and the review of its
// battles. What is shown follows from `mode`, `tab` and the selection; a frame puts every control right.
//
// Its operations stand in one file an area:
//     UIManager.cpp            life cycle, alerts, news
//     UIManagerTurn.cpp        new turn, next player, end of turn
//     UIManagerReview.cpp      the steps of the review
//     UIManagerReports.cpp     the texts of the review
//     UIManagerSelection.cpp   selecting locations and giving orders
//     UIManagerLists.cpp       unit lists and the buttons beside them
//     UIManagerSummary.cpp     the selection's summary, order buttons and range circles
//     UIManagerTabs.cpp        tabs and windows
//     UIManagerMap.cpp         map icons, first view, order arrows
//     UIManagerOverview.cpp    what the sides need to win, and their losses
//     UIManagerTabText.cpp     what is known of the selected location
class UIManager : public GameScreen {
public:
    static constexpr int MODE_DEFAULT = 0; // no unit ticked; taps select locations
    static constexpr int MODE_SELECT = 1;  // units are ticked; their orders can be chosen
    static constexpr int MODE_ORDER = 2;   // the next tap names the target
    static constexpr int MODE_REVIEW = 3;  // after a turn; taps do nothing
    static constexpr int TAB_INFO = 0;
    static constexpr int TAB_GROUND = 1;
    static constexpr int TAB_AIR = 2;
    static constexpr int TAB_SEA = 3;
    static constexpr int REVIEW_REINFORCEMENTS = -10; // ReviewIndex on the two pages after the battles
    static constexpr int REVIEW_INTELLIGENCE = -20;

    // Options, kept for all scenes.
    inline static bool SHOW_ACTION_DISPLAY = true;
    inline static bool END_TURN_CONFIRMATION = false;
    inline static bool SHOW_AI_BATTLE_REPORTS = true;

    int mode = MODE_DEFAULT;
    int tab = TAB_INFO;
    int order = 0; // the chosen order code, in MODE_ORDER
    Location *SelectedBase = nullptr;
    int SelectedUnits = 0;       // ticked ones that the player commands
    float AlertTransparency = 0; // seconds that the alert is still seen
    bool GameOver = false;       // a side has won, and the players have not chosen to play on
    bool GameStarted = false;
    bool AutoEndTurn = false; // for unattended play
    bool SkipReview = false;

    std::vector<Toggle *> ItemToggle = std::vector<Toggle *>(UnitManager::MAX_DVNS); // by Unit::Index
    std::array<int, 2> DivisionsAtSelectedLocation{};
    std::array<int, 2> SquadronsAtSelectedLocation{};
    std::array<int, 2> TaskForcesAtSelectedLocation{};
    std::vector<Division *> OrderedDvns; // as the list shows them

    // Other parts of the scene.
    GameLogic *Game = nullptr;
    UnitManager *UnitMan = nullptr;
    LocationManager *LocMan = nullptr;
    UIAudio *UA = nullptr;
    SceneObject *MapCamera = nullptr;
    MapCameraController *MapCameraControl = nullptr; // on the map camera
    ActionDisplay *AARActionDisplay = nullptr;
    InfoWindowManager *InfoWindow = nullptr;
    StatisticsWindowManager *StatsWindow = nullptr;
    LogWindowManager *LogWindow = nullptr;
    quorvan::NewsPopup *NewsPopup = nullptr;
    quorvan::NewsPopup *HotseatPopup = nullptr;
    LocationHighlight *Highlight = nullptr;
    RangeCircleRenderer *RangeCircle = nullptr;
    RangeCircleRenderer *SeaRangeCircle = nullptr;
    RangeCircleRenderer *AirRangeCircle = nullptr;

    // Texts.
    Label *SelectedText = nullptr; // the title of the panel
    Label *OrderText = nullptr;
    Label *SelectedUnitText = nullptr;
    Label *DateText = nullptr;
    Label *AlertText = nullptr;
    Label *VictoryText = nullptr;
    Label *VictoryDetails = nullptr;
    Label *InfoText = nullptr;
    Label *ActionDisplayTitle = nullptr;
    Label *OverviewText = nullptr;
    Label *AARText = nullptr;
    Label *GroundTabText = nullptr; // the captions of the tab buttons
    Label *AirTabText = nullptr;
    Label *SeaTabText = nullptr;

    // Panels and windows.
    SceneObject *UICanvas = nullptr;
    SceneObject *UnitListPanel = nullptr;
    SceneObject *UnitListItemGridTransform = nullptr; // its children are the listed units
    SceneObject *SelectButtons = nullptr;
    SceneObject *SelectGroundButtons = nullptr;
    SceneObject *SelectAirButtons = nullptr;
    SceneObject *SelectSeaButtons = nullptr;
    SceneObject *GroundOptions = nullptr;
    SceneObject *AirOptions = nullptr;
    SceneObject *SeaOptions = nullptr;
    SceneObject *InfoTextObject = nullptr;
    SceneObject *OverviewScreen = nullptr;
    SceneObject *EndTurnConfirmation = nullptr;
    SceneObject *VictoryPanel = nullptr;
    SceneObject *VictoryLaurel = nullptr;
    SceneObject *MenuBox = nullptr;      // where the player leaves the game
    SceneObject *LossQuestion = nullptr; // whether he leaves though it can't be saved, or not in its slot
    Label *LossText = nullptr;
    Label *TakenText = nullptr;
    Label *MovedText = nullptr;
    SceneObject *ReplaceOther = nullptr;
    SceneObject *AARObject = nullptr;
    SceneObject *InfoWindowObject = nullptr;
    SceneObject *StatsWindowObject = nullptr;
    SceneObject *LogWindowObject = nullptr;
    SceneObject *NewsPopupObject = nullptr;
    SceneObject *HotseatPopupObject = nullptr;
    SceneObject *MissionEditorObject = nullptr;

    // Buttons.
    SceneObject *EndTurnButton = nullptr;
    SceneObject *RepeatButtonObject = nullptr;
    Image *RepeatButtonImage = nullptr;
    const Picture *RepeatSprite = nullptr;
    const Picture *NoRepeatSprite = nullptr;
    SceneObject *ObjectivesButton = nullptr;
    SceneObject *StatsWindowButton = nullptr;
    SceneObject *InfoTabButton = nullptr;
    SceneObject *GroundTabButton = nullptr;
    SceneObject *AirTabButton = nullptr;
    SceneObject *SeaTabButton = nullptr;
    SceneObject *ReviewNextButton = nullptr;
    SceneObject *ReplayButton = nullptr;
    SceneObject *LogButton = nullptr;
    SceneObject *AARSkipButton = nullptr;
    SceneObject *CancelButton = nullptr;
    SceneObject *ParadropButton = nullptr;
    SceneObject *SeaTransportButton = nullptr;
    SceneObject *CAPButton = nullptr;
    SceneObject *GroundStrikeButton = nullptr;
    SceneObject *NavalStrikeButton = nullptr;
    SceneObject *StrategicBombingButton = nullptr;
    SceneObject *GroundNuclearButton = nullptr;
    SceneObject *BombardButton = nullptr;
    SceneObject *ConvoyAttackButton = nullptr;

    // The labels of the range circles.
    SceneObject *InfantryRangeImage = nullptr;
    SceneObject *TankRangeImage = nullptr;
    SceneObject *TruckRangeImage = nullptr;
    SceneObject *HorseRangeImage = nullptr;
    SceneObject *SeaRangeImage = nullptr;
    SceneObject *AirborneRangeImage = nullptr;
    SceneObject *AircraftRangeImage = nullptr;

    // Templates.
    SceneObject *OrderArrowObject = nullptr;
    SceneObject *DivisionItem = nullptr;
    SceneObject *SquadronItem = nullptr;
    SceneObject *TaskForceItem = nullptr;
    SceneObject *UnknownItem = nullptr;

    UIManager();
    void Describe(Fields &fields) override;
    void OnCreate() override;
    void OnStart() override;
    void OnDisable() override;
    void OnFrame() override;

    // What the rules ask of the screen.
    void DrawOrder(Order &o, const std::vector<Location *> &path) override;
    void PostAlert(std::string_view Message) override;
    void UpdateUnitIcons() override;
    void SelectBase(Location *NewBase) override;
    void SetMapCamera(const Vector3 &position, float zoom) override;
    void ReturnToMenu() override;
    void HideFrontLine() override;
    void LeaveUnsaved() { leave(); }
    void SaveOverOther();

    // The turn.
    void NewTurn(bool SkipAI, bool SkipFAI);
    void ConfirmEndTurn();
    void HideEndTurnConfirmation();
    void PassToNextPlayer();
    void EndTurn();
    Routine EndTurnCoroutine();
    void ContinuePlayingAfterVictory();
    void ToggleRepeatOrders();

    // The review.
    void ReviewNext();
    void StartActionDisplay();
    void ReplayAction() { StartActionDisplay(); }
    void ShowIntelligence();
    void ShowAARText();
    void ShowReinforcements();

    // Orders.
    void ModeOrder(int OrderCode);
    void ModeCancel();
    void DeselectBase() { SelectBase(nullptr); }
    // Nothing is returned when the pool of arrows is used up.
    OrderArrowEntity *DrawArrow(const Location *a, const Location *b, int team, bool FriendlyAIOrder,
                                int queue);
    static void ShowAsFlight(OrderArrowEntity &arrow);

    // Unit lists.
    void RefreshDivisionList();
    void RefreshSquadronList();
    void RefreshTaskForceList();
    void ShowNewOrders();
    void UpdateSelected();
    void SelectAll();
    void DeselectAll();
    void SelectFighters();
    void SelectLightBombers();
    void SelectBombers();
    void SelectRecon();
    void SelectCarriers();
    void SelectSubmarines();
    void SelectSurface();
    void SelectAirborne();
    void SelectArmour();
    void SelectInfantry();
    void SplitSelected();
    void MergeSelected();

    // Range circles around the selected location.
    void ResetRangeCircles();
    void SetRangeCircleIfGroundUnitSelected();
    std::vector<int> SetRangeCircleIfAircraftSelected(); // the selected aircraft, by type
    void SetRangeCircleIfNavalUnitSelected();

    // Tabs and windows.
    void TabInfo();
    void TabGround();
    void TabAir();
    void TabSea();
    void ShowInfo(const Unit *u);
    void HideInfo();
    void ShowStats();
    void HideStats();
    void ShowLog();
    void HideLog();
    void ClearArrows() {}

    // Texts.
    void SetupTabText(const Location *SelectedBase);
    void UpdateOverviewText();
    std::string GetVictoryConditionText() const;
    std::string GetStatisticsText() const;
    static std::string CreateListString(std::span<const std::string> l, std::string_view conjunction);

private:
    bool StartGame();
    void ShowTheatre() const;
    void WriteAgain();
    void WriteDate();
    void WriteVictory();
    std::string ArrivalsText(int team) const;
    void TellArrivals();
    void ShowControlsOfMode();
    void ShowSummary(bool overTargets);
    bool IsHandedOver() const;
    void ShowNews();
    void TurnNewsPage();
    void FadeAlert();
    void MakeRoomForReplay();

    void ShowOverview();
    bool OrderTickedUnits(Location *target);
    void WarnOfCrowd(const Location &target);
    void WarnOfWar(const Unit &unit, const Location &target);
    void RefreshList();

    void ClearList();
    float IntelAtSelectedBase() const;
    SceneObject *AddItem(const SceneObject *form);
    void KeepTick(const SceneObject *item, int slot);
    void FinishList();
    void BeginListAtTop();
    bool IsCommanded(const Unit &unit) const; // by the player at the screen
    void Tick(const std::function<bool(const Unit &)> &wanted);
    template <class U>
    void SelectKind(int tabOfKind, bool (*wanted)(const U &));
    std::vector<TaskForce *> TickedTaskForces() const;

    void TellHowToTakeBack();
    void SummariseDivisions();
    void SummariseSquadrons();
    void SummariseTaskForces();
    void WriteSummary(std::string kinds, std::string total);

    void ShowTab(int shown);
    void ShowWindow(SceneObject *window, bool on);

    void ClearForReview();
    void ResumeReview();
    void LeaveScreen();
    void RememberView();
    void ReturnToScreen();
    void LookAgain();
    void ShowRepeatOrders();
    void SaveGame();
    void SaveGameAsSeen();
    bool HasChangedSlot();
    bool MayLeave(void (*way)());
    void TellIfSaved();

    std::vector<Forces> SeeForces() const;
    void ShowForces(Location &place, const Forces &here) const;

    bool PlayerTookPart(const AAR &report) const;
    bool HasPage(int place) const;
    bool IsFilmRunning() const;
    std::vector<bool> PlacesTold() const;
    int NextReport() const;
    void FetchNextReplay() const;
    void ShowArrowsTo(const Location *reviewed);
    void DrawMissingArrow(Order &o);
    void DrawLeg(Order &o, const Location *from, const Location *to, int leg);

    SaveTimer saveTimer;
    int knownSlot = 0;         // in which the player knows his game to be
    void (*leave)() = nullptr; // the way that the player has chosen, while he is asked whether he will
    bool turnEnded = false;    // and the next has not begun: nobody commands, and two players look together
};

} // namespace quorvan
