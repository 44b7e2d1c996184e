#pragma once

#include "GameScreen.h"
#include "Model/BaseSelector.h"
#include "Model/Nations.h"
#include "Model/UnitManager.h"
#include "TurnEngine/SaveFile.h"
#include "platform/SaveTimer.h"
#include "platform/Vector.h"
#include "scene/Component.h"

#include <array>
#include <functional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace quorvan {

class AircraftType;
class Canvas;
class Division;
class DivisionType;
class Dropdown;
class Label;
class LayoutRect;
class Location;
class LocationHighlight;
class MapCameraController;
class MapIcons;
class Ship;
class Slider;
class Squadron;
class TaskForce;
class TaskForceType;
class TextField;
class Toggle;
class Unit;
class VoronoiRegions;
class WarshipType;

// Where players make missions of their own: on the map of the whole war they choose the places that take
// part, whose they are, what stands there and what each side must do to win. Controls write straight into the
// mission. Its file is written when the player saves it; until then a draft outlives a crash.
//
// Its operations stand in one file an area:
//     MissionEditor.cpp             life cycle, alerts, leaving
//     MissionEditorMap.cpp          which places take part, their icons, whole occupations at once
//     MissionEditorTabs.cpp         tabs, selecting a place, lists of nations
//     MissionEditorPlace.cpp        the selected place: its settings, its text, objectives
//     MissionEditorUnits.cpp        new units, chosen or random
//     MissionEditorLists.cpp        the units at a place, and orders for them
//     MissionEditorDetails.cpp      the details of one unit
//     MissionEditorShips.cpp        the ships of a task force
//     MissionEditorSettings.cpp     dates, turn length, weather, naval moves
//     MissionEditorDiplomacy.cpp    who is at war
//     MissionEditorDoubts.cpp       what would spoil the mission
//     MissionEditorWriter.cpp       the mission's file
//     MissionEditorReader.cpp       and back
class MissionEditor : public Component, public BaseSelector {
public:
    // What the menu hands over.
    static constexpr bool &MissionEditorEnabled = GameScreen::MissionEditorEnabled;
    static constexpr std::string &MissionSaveFileString = GameScreen::MissionSaveFileString;

    // Orders. Moving and the choice of the centre wait for the next tap on a place.
    static constexpr int MISSIONEDITOR_MOVE = 100;
    static constexpr int MISSIONEDITOR_DELETE = 101;
    static constexpr int MISSIONEDITOR_SELECTMAPCENTRE = 102;
    static constexpr int MISSIONEDITOR_DUPLICATE = 103;

    static constexpr int TAB_INFO = 0;
    static constexpr int TAB_GROUND = 1;
    static constexpr int TAB_AIR = 2;
    static constexpr int TAB_SEA = 3;
    static constexpr int TAB_MAP = 4; // from here on no place is selected
    static constexpr int TAB_OBJECTIVES = 5;
    static constexpr int EITHER_TEAM = -1;

    // What the entries of the lists stand for.
    static constexpr std::array AGGRESSION_LOOKUP{20, 80, 160, 300, 500, 1500};
    static constexpr std::array INDUSTRY_LOOKUP{0, 100, 250, 500, 800, 1200, 2000};

    int DateInt = 600; // the month in which the mission starts
    int MinYear = 1936;
    int MaxYear = 1945; // of the start; a mission may end a year later

    // The places of the whole map, by Location::LocationManagerIndex.
    std::vector<Location *> location;
    std::vector<bool> locationEnabled;        // takes part
    std::vector<int> locationIndexInCampaign; // its number among those that take part, or -1

    int mode = 0; // as UIManager::mode
    int tab = TAB_INFO;
    int currentOrder = 0;
    Location *SelectedBase = nullptr;
    int SelectedUnits = 0;
    std::vector<Ref<Toggle>> ItemToggle = std::vector<Ref<Toggle>>(UnitManager::MAX_DVNS); // by Unit::Index
    float AlertTransparency = 0; // seconds that the alert is still seen
    std::array<Colour, 4> TeamColour{};

    // The mission's units by slot, and the months in which those slots' units arrive. An entry up to the
    // start means a unit that is there from the beginning.
    std::array<Division *, UnitManager::MAX_DVNS> dvn{};
    std::array<Squadron *, UnitManager::MAX_SQNS> sqn{};
    std::array<TaskForce *, UnitManager::MAX_TFS> tf{};
    std::array<int, UnitManager::MAX_DVNS> DivisionArrivalDate{};
    std::array<int, UnitManager::MAX_SQNS> SquadronArrivalDate{};
    std::array<int, UnitManager::MAX_TFS> TaskForceArrivalDate{};
    std::array<int, 2> DivisionsAtSelectedLocation{};
    std::array<int, 2> SquadronsAtSelectedLocation{};
    std::array<int, 2> TaskForcesAtSelectedLocation{};

    std::vector<Location *> AxisMandatory;
    std::vector<Location *> AxisOptional;
    int AxisOptionalsRequired = 1;
    std::vector<Location *> AlliedMandatory;
    std::vector<Location *> AlliedOptional;
    int AlliedOptionalsRequired = 1;
    int AlliedIndustry = 500; // as the opened file had them
    int AxisIndustry = 500;
    std::array<bool, 2> AllowNavalMoves{true, true}; // by team

    Location *MapCentre = nullptr;
    Unit *SelectedUnit = nullptr;                            // whose details are open
    std::vector<const AircraftType *> SqnAcTypeDropdownList; // behind the entries of SqnAcTypeDropdown
    std::vector<WarshipType *> ShipTypeDropdownList;         // behind those of every ship's list of classes
    int YearClicks = 0;

    // The scene around the editor.
    std::vector<SceneObject *> disabledObjects;
    SceneObject *TutorialCanvas = nullptr;
    SceneObject *WorldMapCampaignTransform =
        nullptr; // the campaign with the whole map; its name goes into the file
    SceneObject *LocationParent = nullptr;
    MapCameraController *MapCameraControl = nullptr;
    LocationHighlight *Highlight = nullptr;
    quorvan::Canvas *Canvas = nullptr;
    LayoutRect *OverMap = nullptr;
    LayoutRect *TopBar = nullptr;

    // Title, tabs and panels.
    Label *SelectedText = nullptr;
    SceneObject *TabButtonParent = nullptr;
    Label *GroundTabText = nullptr;
    Label *AirTabText = nullptr;
    Label *SeaTabText = nullptr;
    Label *InfoText = nullptr;
    SceneObject *InfoTextObject = nullptr;
    SceneObject *OverviewScreen = nullptr;
    SceneObject *MapOptionsObject = nullptr;
    SceneObject *UnitListPanel = nullptr;

    // Unit lists, orders, new units.
    SceneObject *UnitListItemGridTransform = nullptr;
    SceneObject *DivisionItem = nullptr;
    SceneObject *SquadronItem = nullptr;
    SceneObject *TaskForceItem = nullptr;
    SceneObject *OnScreenButtons = nullptr;
    Label *OrderText = nullptr;
    SceneObject *NewUnitParent = nullptr;
    Dropdown *NationDropdown = nullptr;
    Dropdown *UnitDropdown = nullptr;

    // The selected place.
    Dropdown *BaseNationDropdown = nullptr;
    SceneObject *BaseNationDropdownLabel = nullptr;
    Dropdown *BaseSideDropdown = nullptr;
    Dropdown *BaseIncludedDropdown = nullptr;
    Dropdown *BaseSupplyDropdown = nullptr;
    Dropdown *BaseAlliedObjDropdown = nullptr;
    Dropdown *BaseAxisObjDropdown = nullptr;

    // The map.
    Slider *MapRadiusSlider = nullptr;
    Label *MapRadiusText = nullptr;
    Dropdown *BulkSetNationDropdown = nullptr;

    // The mission's settings.
    TextField *MissionNameField = nullptr;
    TextField *MissionDescriptionField = nullptr;
    Dropdown *YearDropdown = nullptr;
    Dropdown *MonthDropdown = nullptr;
    Dropdown *VictoryYearDropdown = nullptr;
    Dropdown *VictoryMonthDropdown = nullptr;
    Slider *TurnLengthSlider = nullptr;
    Label *TurnLengthText = nullptr;
    Dropdown *DefendingTeamDropdown = nullptr;
    Dropdown *RandomReinforcementsDropdown = nullptr;
    TextField *AlliedCasualtyTargetText = nullptr;
    TextField *AxisCasualtyTargetText = nullptr;
    TextField *AlliedIndustryTargetText = nullptr;
    TextField *AxisIndustryTargetText = nullptr;
    Dropdown *AlliedAggressionDropdown = nullptr;
    Dropdown *AxisAggressionDropdown = nullptr;
    Dropdown *AlliedIndustryDropdown = nullptr;
    Dropdown *AxisIndustryDropdown = nullptr;
    Dropdown *NuclearWeaponsDropdown = nullptr;
    Dropdown *HistoricalEventsDropdown = nullptr;
    Dropdown *PartisanDropdown = nullptr;
    Dropdown *AlliedNavalDropdown = nullptr;
    Dropdown *AxisNavalDropdown = nullptr;
    Dropdown *AlliedOptionalsRequiredDropdown = nullptr;
    Dropdown *AxisOptionalsRequiredDropdown = nullptr;
    Label *AlertText = nullptr;

    // The details of a unit.
    SceneObject *UnitDetailsPanel = nullptr;
    TextField *UnitNameField = nullptr;
    Slider *UnitXPSlider = nullptr;
    Label *UnitXPLabel = nullptr;
    Dropdown *UnitDetailsNationDropdown = nullptr;
    Slider *ArrivalDateSlider = nullptr;
    Label *ArrivalDateLabel = nullptr;
    TextField *ArrivalMessageTextbox = nullptr;
    SceneObject *UnitDetailsDivisionPanel = nullptr;
    Dropdown *DvnTypeDropdown = nullptr;
    TextField *DivisionMenField = nullptr;
    TextField *DivisionVehiclesField = nullptr;
    TextField *DivisionGunsField = nullptr;
    Slider *DivisionEntrenchmentSlider = nullptr;
    Label *DivisionEntrenchmentLabel = nullptr;
    Slider *DivisionMoraleSlider = nullptr;
    Label *DivisionMoraleLabel = nullptr;
    Toggle *DivisionAIStaticToggle = nullptr;
    SceneObject *UnitDetailsSquadronPanel = nullptr;
    Dropdown *SqnAcTypeDropdown = nullptr;
    Slider *SquadronStrengthSlider = nullptr;
    Label *SqnStrengthLabel = nullptr;
    SceneObject *UnitDetailsTaskforcePanel = nullptr;
    SceneObject *ShipItemParent = nullptr;
    SceneObject *ShipItem = nullptr;    // a name field, a list of classes and a button to remove the ship
    SceneObject *AddShipItem = nullptr; // a button

    // Who is at war.
    SceneObject *DiplomacyPopup = nullptr;
    Label *DiplomacyList = nullptr;
    Dropdown *DiplomacyNationDropdown = nullptr;
    Dropdown *DiplomacyStatusDropdown = nullptr;

    // Questions.
    SceneObject *LeaveBox = nullptr;
    SceneObject *ReplaceBox = nullptr;
    Label *ReplaceText = nullptr;
    Label *ReplaceCaption = nullptr;

    void Describe(Fields &fields) override;
    void OnCreate() override;
    void OnDisable() override;
    void OnStart() override;
    void OnFrame() override;

    void PostAlert(std::string_view Message);
    void GoAhead() { action(); } // the player has been asked, and wants it
    void ReturnToMenu();
    static std::string GenerateRandomMissionName();

    // The map.
    Location *GetLocationByName(std::string_view name) const; // nothing when there is no such place
    void UpdateMapBounds(); // decides for every place anew whether it takes part
    void UpdateLocations(); // numbers the places that take part, and draws all icons
    void BulkSetAlliedOccupied();
    void BulkSetAxisOccupied();
    void Set1939Occupations();
    void Set1941Occupations();
    void Set1942Occupations();

    // Tabs and selection.
    void TabInfo();
    void TabGround();
    void TabAir();
    void TabSea();
    void TabMap();
    void TabObjectives();
    void SelectBase(Location *NewBase) override; // also brings the screen up to date after a change
    void SetupNationDropdown(Dropdown *Dropdown, bool Land, bool Air, bool Sea, bool Base,
                             int AllowedTeams) const;
    static int GetNationIndexInDropdown(const Dropdown *dropdown, int nationality);
    static int GetSelectedDropdownNation(const Dropdown *dropdown);
    int GetSelectedNation() const { return GetSelectedDropdownNation(NationDropdown); }

    // The selected place.
    void SetupTabText(const Location *SelectedBase);
    void UpdateBaseOwnership();
    void SetupOptionalObjectiveDropdowns();
    void SetOptionalsRequired();
    void SetAllowNavalMoves();
    static int GuerrillaRateToDropdownValue(float r);
    static int DropdownValueToGuerrillaRate(int v) { return v * 20; }

    // New units. Each returns the unit, or nothing when it was refused.
    void SetupUnitDropdown();
    void AddUnit();
    Division *AddDivision(Division *d);
    Squadron *AddSquadron(Squadron *s);
    TaskForce *AddTaskForce(Location *l, const TaskForceType *t, int Nationality);
    TaskForce *AddTaskForce(Location *l, int Nationality);
    Squadron *AddCarrierSquadron(Ship *Host);
    Division *AddDivision(Location *l, int Nationality);
    Squadron *AddSquadron(Location *l, int Nationality);
    void AddRandomLandUnits();
    void AddRandomAirUnits();
    void AddRandomNavalUnits();

    // Unit lists and orders.
    void RefreshDivisionList();
    void RefreshSquadronList();
    void RefreshTaskForceList();
    void UpdateSelected();
    void AddOrder(int order);
    void CancelOrder(); // that waits for a place
    static void PrintShipList();

    // The details of a unit. Each setter takes over the value of its control.
    void OpenUnitDetails(Unit *target);
    void CloseUnitDetails();
    void SetUnitName();
    void SetUnitXP();
    void SetUnitNationality();
    void SetUnitArrivalDate();
    void SetUnitArrivalMessage();
    void SetDvnType();
    void SetUnitMen();
    void SetUnitVehicles();
    void SetUnitGuns();
    void SetUnitEntrenchment();
    void SetUnitMorale();
    void SetUnitAIStatic();
    void SetSqnAcType();
    void SetSqnStrength();
    void SetShipName(int index, const TextField *newName);
    void SetShipType(int index, const Dropdown *typeDropdown);
    void RemoveShipFromTaskforce(int index);
    void AddShipToTaskforce();

    // Dates, turn length, weather.
    void SetupYearOptions(int minYear, int maxYear);
    void SetTurnLength();
    void UpdateDate();
    void UpdateWeather();
    static int GetMonthDropdownValueFromDateInt(int d, int itemCount);
    static int GetYearDropdownValueFromDateInt(int d, int minYear, int itemCount);
    void ClickYear();

    // Diplomacy.
    void ShowDiplomacyPopup();
    void SelectNationToEditDiplomacy();
    void SetDiplomacyLevel();
    void SetupDiplomacyList();
    void HideDiplomacyPopup();
    static std::string GetDiplomacyDescription(int j);

    // The file.
    std::string GetMissionName() const;
    std::string GetFileName() const;
    void SaveGame(); // asks before it replaces another mission
    void WriteMission();
    void LoadMission(const std::string &dataString);

private:
    // What the player can change about a place, or a game has.
    struct PlaceState {
        int Team, Nationality, SupplyType;
        float Damage;

        explicit PlaceState(const Location &place);
        bool operator==(const PlaceState &) const = default;
    };

    using Owner = std::pair<int, int>; // a side and a nation

    void FindLocations();
    void ShowMap();
    void ShowWindow(SceneObject *window, bool on);
    void Ask(std::string question, std::string answer, std::function<void()> action);
    bool MayCloseWindow();
    void FitMapBounds();
    float ShowMapRadius(); // km
    void BulkSetOccupied(int team);
    void KnowOwners();
    bool IsOwnerChosen(const Location *place) const;
    void ReplaceOwners(const std::vector<Location *> &places, std::function<void()> replace); // may ask first
    void ReplaceAllOwners(const std::function<void()> &replace);
    bool IsIncluded(const Location &place) const;

    void ShowTab(int shown);
    void ShowUnitTab(int shown);
    void ShowBaseSettings();
    int VictoryDate() const;
    static int Target(const TextField *field);
    void CarryOutOrder();
    void MoveTickedUnits();

    static std::vector<const DivisionType *> DivisionTypesOf(int nation,
                                                             bool withHidden); // as lists show them
    void AddChosenDivision();
    void AddChosenSquadron();
    TaskForce *Commission(TaskForce *fleet);

    std::vector<std::size_t> TickedSlots() const;
    template <class U, std::size_t N, class Fill>
    void RefreshList(const std::array<U *, N> &units, const std::array<int, N> &arrivals,
                     const SceneObject *form, Fill fill);
    void DeleteTickedUnits();
    void DeleteUnits(const std::vector<std::size_t> &slots);
    void DeleteTaskForce(std::size_t slot);
    void DuplicateUnits(const std::vector<std::size_t> &slots);
    void Duplicate(const Division &from);
    void Duplicate(const Squadron &from);
    void Duplicate(const TaskForce &from);

    Division *SelectedDivision() const; // the unit whose details are open, if it is one
    Squadron *SelectedSquadron() const;
    TaskForce *SelectedTaskForce() const;
    void ShowExperience();
    void ShowDetailsOfKind();
    void ShowDetails(const Division &division);
    void ShowDetails(const Squadron &squadron);
    void ShowDetails(const TaskForce &fleet);
    void AddShipRow(int index, const Ship &ship);
    Ship *SelectedShip(int index) const;
    static void RemoveShip(Ship *ship);
    int *SelectedArrivalDate();

    void KeepDraft();
    void DropDraft();
    std::string FreeDraftPath() const;
    static void DropOpenedDraft(const std::string &mission);

    std::string Doubts() const;
    template <class U, std::size_t N, class Test>
    std::string DoubtAboutUnits(const std::array<U *, N> &units, std::string_view fault, Test isWrong) const;
    std::string DoubtAboutForces(int team) const;
    std::string DoubtAboutVictory(int team) const;
    std::vector<bool> PlacesInReachOf(int team) const;

    SaveFile Mission();
    void WriteSettings(SaveFile &file) const;
    void WriteObjectives(SaveFile &file) const;
    std::vector<int> WriteLocations(SaveFile &file);
    static int NumberOf(const Location &place, SaveFile &file, std::vector<int> &numbers);
    void WriteUnits(SaveFile &file, std::vector<int> &numbers);
    void WriteShips(SaveFile &file) const;

    void ReadSettings(const SaveFile &file);
    void ReadDates(const SaveFile &file);
    void ReadObjectives(const SaveFile &file);
    std::vector<Location *> ReadLocations(const SaveFile &file, std::size_t included);
    void ReadFleets(const SaveFile &file, const std::vector<Location *> &places);

    MapIcons *Icons = nullptr;
    VoronoiRegions *FrontLine = nullptr;
    std::vector<PlaceState> mapAtStart; // of a new mission
    std::vector<Owner> givenOwners;     // then, or in the year that was chosen
    std::function<void()> action;       // that the player is asked about
    std::string missionAtStart;         // as its file would be
    std::string missionAsKept;
    std::string draftPath; // empty until something has changed
    SaveTimer saveTimer;
    bool canKeepDraft = true;
    bool hasActed = false; // since the draft was last kept
    bool closing = false;  // the window waits for an answer
    bool hasLeft = false;  // the menu, or the end, is on its way
};

} // namespace quorvan
