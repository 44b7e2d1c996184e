#include "MissionEditor.h"

#include "GameScreen/UIManager.h"
#include "LocalisationManager.h"
#include "LocationHighlight.h"
#include "MapCameraController.h"
#include "MapIcons.h"
#include "MapManager.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/UnitStore.h"
#include "Model/WorldMap.h"
#include "TurnEngine/SandboxManager.h"
#include "TurnEngine/VictoryCondition.h"
#include "interface/Canvas.h"
#include "interface/Dropdown.h"
#include "interface/LayoutRect.h"
#include "interface/SceneParts.h"
#include "interface/ScreenRotationManager.h"
#include "interface/Slider.h"
#include "interface/TextField.h"
#include "interface/Toggle.h"
#include "platform/Log.h"
#include "platform/Random.h"
#include "platform/Window.h"
#include "scene/Fields.h"
#include "scene/Scene.h"
#include "scene/Stage.h"

#include <algorithm>

namespace quorvan {

namespace {

constexpr std::string_view WholeMap = "World"; // the campaign with every place
constexpr float AlertSeconds = 2.5f;

constexpr std::array<std::string_view, 30> Adjectives{
    "Cold",     "Swift", "Fast",    "Iron",  "Bronze", "Titanium", "Steel", "Lead",    "Broken",  "Decisive",
    "Powerful", "Hot",   "Red",     "Blue",  "Green",  "Black",    "Wild",  "Western", "Eastern", "Southern",
    "Northern", "Close", "Distant", "Agile", "Strong", "Nimble",   "Prime", "Fierce",  "Mighty",  "Active"};
constexpr std::array<std::string_view, 40> Nouns{
    "Fire",    "Hand",   "Wing",  "Tiger", "Sea",       "Ocean",   "Jungle", "Mountain", "Blaze",   "Force",
    "Lion",    "Jaguar", "Snake", "Eagle", "Sword",     "Axe",     "Shield", "Blade",    "Armor",   "Fleet",
    "Saviour", "Archer", "Claw",  "Hawk",  "Swordsman", "Bayonet", "Spirit", "Canyon",   "Wind",    "Warrior",
    "Oak",     "Cedar",  "Wave",  "Storm", "Lightning", "Smoke",   "Ashes",  "Jackal",   "Vulture", "Shark"};

} // namespace

void MissionEditor::OnCreate() {
    if (!MissionEditorEnabled)
        return Object()->SetActive(false);
    const VictoryCondition *world = WorldMap::GetCampaign(*Scene(), WholeMap);
    if (!world) { // there is nothing to edit
        Object()->SetActive(false);
        return ReturnToMenu();
    }
    for (SceneObject *object : disabledObjects)
        Show(object, false);
    Show(TutorialCanvas, false);
    UnitListItemGridTransform = UnitListPanel->Child("ItemGrid");
    NewUnitParent = NationDropdown->Object()->Parent();
    TabButtonParent = GroundTabText->Object()->Parent()->Parent();
    MissionNameField->SetText(GenerateRandomMissionName());

    for (const VictoryCondition *campaign : Scene()->FindAll<VictoryCondition>(true))
        campaign->Object()->SetActive(false);
    WorldMapCampaignTransform = world->Object();
    WorldMapCampaignTransform->SetActive(true);
    LocationParent = WorldMapCampaignTransform->Child("Locations");
    SandboxManager::SandboxEnabled = false; // sandbox games have no objectives to show
    FindLocations();

    MapCentre = location.front();
    MapRadiusSlider->SetRange(100, 4000);
    MapRadiusSlider->SetValue(1000);
    UpdateMapBounds();
    SetupNationDropdown(BaseNationDropdown, true, true, true, true, EITHER_TEAM);
    Nations::DiplomaticStatus.fill(Nations::DIPLOMACY_AT_WAR);
    SetupYearOptions(MinYear, MaxYear);
    YearDropdown->SetValue(3);
    SetTurnLength();
}

MissionEditor::PlaceState::PlaceState(const Location &place)
    : Team(place.Team), Nationality(place.Nationality), SupplyType(place.SupplyType), Damage(place.Damage) {}

void MissionEditor::FindLocations() {
    for (const SceneObject *place : LocationParent->Children()) {
        Location *l = place->Get<Location>();
        l->Initialise(nullptr, nullptr);
        l->AxisPlayerColor = TeamColour[0];
        l->AlliedPlayerColor = TeamColour[1];
        l->AxisAIColor = TeamColour[2];
        l->AlliedAIColor = TeamColour[3];
        l->missionEditor = this;
        l->LocationManagerIndex = static_cast<int>(location.size());
        location.push_back(l);
        mapAtStart.emplace_back(*l);
    }
    KnowOwners();
    locationEnabled.assign(location.size(), true);
    locationIndexInCampaign.assign(location.size(), -1);
    // The map's icons and the front line are drawn for the places listed there.
    if (auto *map = Scene()->Find<LocationManager>())
        map->location = location;
    Icons = Scene()->Find<MapIcons>();
    if (Icons) {
        Icons->Interface = Canvas;
        Icons->Seen = OverMap;
        Icons->Bar = TopBar;
    }
}

void MissionEditor::OnStart() {
    TabInfo();
    SelectBase(nullptr);
    if (auto *layout = Object()->Get<ScreenRotationManager>())
        layout->ChangeOrientation();
    if (auto *words = Scene()->Find<LocalisationManager>())
        words->LanguageSet.Listen([this](const Argument &) { SetupTabText(SelectedBase); });
    Hide(UnitDetailsPanel);
    UnitManager::ResetWarships();
    UnitStore::Clear(); // of the last game or mission
    if (!MissionSaveFileString.empty()) {
        LoadMission(MissionSaveFileString);
        FitMapBounds();
        UpdateLocations();
        UpdateDate();
    }
    ShowMap();
    TabObjectives();
    missionAtStart = missionAsKept = Mission().ToText();
    Window::MayClose = [this] { return MayCloseWindow(); };
    Window::PutAside = [this] { KeepDraft(); };
}

void MissionEditor::OnDisable() {
    Window::MayClose = nullptr;
    Window::PutAside = nullptr;
}

void MissionEditor::OnFrame() {
    closing &= LeaveBox->IsShown() || ReplaceBox->IsShown();
    AlertTransparency = std::max(AlertTransparency - Scene()->FrameSeconds(), 0.0f);
    ShowAlert(AlertText, AlertTransparency,
              canKeepDraft
                  ? ""
                  : "There is no room to keep your changes safe. Make some, or save the mission soon.");
    hasActed |= SaveTimer::PlayerActs();
    if (saveTimer.IsDue(hasActed || !canKeepDraft, Scene()->FrameSeconds())) {
        hasActed = false;
        KeepDraft();
    }
}

void MissionEditor::PostAlert(std::string_view Message) {
    Show(AlertText);
    AlertTransparency = AlertSeconds;
    Write(AlertText, std::string(Message));
}

// Before something is lost that the player has made.
void MissionEditor::Ask(std::string question, std::string answer, std::function<void()> wanted) {
    Write(ReplaceText, std::move(question));
    Write(ReplaceCaption, std::move(answer));
    action = std::move(wanted);
    Show(ReplaceBox);
}

void MissionEditor::ReturnToMenu() {
    DropDraft();
    hasLeft = true; // else the last frame might bring it back
    if (closing)
        Window::Quit();
    else
        Stage::Load("menu");
}

// Asks once: who closes the window again while the question is open means it. But it may be the machine that
// is shut down: only who leaves without saving throws his work away.
bool MissionEditor::MayCloseWindow() {
    if (hasLeft)
        return true;
    if (Mission().ToText() == missionAtStart) {
        DropDraft();
        return true;
    }
    KeepDraft();
    if (closing)
        return true;
    closing = true;
    Hide(ReplaceBox); // one question at a time
    Show(LeaveBox);
    return false;
}

void MissionEditor::ShowWindow(SceneObject *window, bool on) {
    Show(window, on);
    if (MapCameraControl)
        MapCameraControl->SetEnabled(!on);
}

std::string MissionEditor::GenerateRandomMissionName() {
    Log::Info(Adjectives.size() * Nouns.size(), " mission names available");
    const auto draw = [](const auto &words) {
        return std::string(words[static_cast<std::size_t>(Random::Range(0, static_cast<int>(words.size())))]);
    };
    const std::string adjective = draw(Adjectives), noun = draw(Nouns);
    const std::string number = Random::Range(0, 100) < 30 ? " " + std::to_string(Random::Range(0, 200)) : "";
    return "Operation " + adjective + " " + noun + number;
}

void MissionEditor::Describe(Fields &fields) {
    fields("TeamColour", TeamColour);

    fields("disabledObjects", disabledObjects);
    fields("TutorialCanvas", TutorialCanvas);
    fields("MapCameraControl", MapCameraControl);
    fields("Highlight", Highlight);
    fields("Canvas", Canvas);
    fields("OverMap", OverMap);
    fields("TopBar", TopBar);

    fields("SelectedText", SelectedText);
    fields("GroundTabText", GroundTabText);
    fields("AirTabText", AirTabText);
    fields("SeaTabText", SeaTabText);
    fields("InfoText", InfoText);
    fields("InfoTextObject", InfoTextObject);
    fields("OverviewScreen", OverviewScreen);
    fields("MapOptionsObject", MapOptionsObject);
    fields("UnitListPanel", UnitListPanel);

    fields("DivisionItem", DivisionItem);
    fields("SquadronItem", SquadronItem);
    fields("TaskForceItem", TaskForceItem);
    fields("OnScreenButtons", OnScreenButtons);
    fields("OrderText", OrderText);
    fields("NationDropdown", NationDropdown);
    fields("UnitDropdown", UnitDropdown);

    fields("BaseNationDropdown", BaseNationDropdown);
    fields("BaseNationDropdownLabel", BaseNationDropdownLabel);
    fields("BaseSideDropdown", BaseSideDropdown);
    fields("BaseIncludedDropdown", BaseIncludedDropdown);
    fields("BaseSupplyDropdown", BaseSupplyDropdown);
    fields("BaseAlliedObjDropdown", BaseAlliedObjDropdown);
    fields("BaseAxisObjDropdown", BaseAxisObjDropdown);

    fields("MapRadiusSlider", MapRadiusSlider);
    fields("MapRadiusText", MapRadiusText);
    fields("BulkSetNationDropdown", BulkSetNationDropdown);

    fields("MissionNameField", MissionNameField);
    fields("MissionDescriptionField", MissionDescriptionField);
    fields("YearDropdown", YearDropdown);
    fields("MonthDropdown", MonthDropdown);
    fields("VictoryYearDropdown", VictoryYearDropdown);
    fields("VictoryMonthDropdown", VictoryMonthDropdown);
    fields("TurnLengthSlider", TurnLengthSlider);
    fields("TurnLengthText", TurnLengthText);
    fields("DefendingTeamDropdown", DefendingTeamDropdown);
    fields("RandomReinforcementsDropdown", RandomReinforcementsDropdown);
    fields("AlliedCasualtyTargetText", AlliedCasualtyTargetText);
    fields("AxisCasualtyTargetText", AxisCasualtyTargetText);
    fields("AlliedIndustryTargetText", AlliedIndustryTargetText);
    fields("AxisIndustryTargetText", AxisIndustryTargetText);
    fields("AlliedAggressionDropdown", AlliedAggressionDropdown);
    fields("AxisAggressionDropdown", AxisAggressionDropdown);
    fields("AlliedIndustryDropdown", AlliedIndustryDropdown);
    fields("AxisIndustryDropdown", AxisIndustryDropdown);
    fields("NuclearWeaponsDropdown", NuclearWeaponsDropdown);
    fields("HistoricalEventsDropdown", HistoricalEventsDropdown);
    fields("PartisanDropdown", PartisanDropdown);
    fields("AlliedNavalDropdown", AlliedNavalDropdown);
    fields("AxisNavalDropdown", AxisNavalDropdown);
    fields("AlliedOptionalsRequiredDropdown", AlliedOptionalsRequiredDropdown);
    fields("AxisOptionalsRequiredDropdown", AxisOptionalsRequiredDropdown);
    fields("AlertText", AlertText);

    fields("UnitDetailsPanel", UnitDetailsPanel);
    fields("UnitNameField", UnitNameField);
    fields("UnitXPSlider", UnitXPSlider);
    fields("UnitXPLabel", UnitXPLabel);
    fields("UnitDetailsNationDropdown", UnitDetailsNationDropdown);
    fields("ArrivalDateSlider", ArrivalDateSlider);
    fields("ArrivalDateLabel", ArrivalDateLabel);
    fields("ArrivalMessageTextbox", ArrivalMessageTextbox);
    fields("UnitDetailsDivisionPanel", UnitDetailsDivisionPanel);
    fields("DvnTypeDropdown", DvnTypeDropdown);
    fields("DivisionMenField", DivisionMenField);
    fields("DivisionVehiclesField", DivisionVehiclesField);
    fields("DivisionGunsField", DivisionGunsField);
    fields("DivisionEntrenchmentSlider", DivisionEntrenchmentSlider);
    fields("DivisionEntrenchmentLabel", DivisionEntrenchmentLabel);
    fields("DivisionMoraleSlider", DivisionMoraleSlider);
    fields("DivisionMoraleLabel", DivisionMoraleLabel);
    fields("DivisionAIStaticToggle", DivisionAIStaticToggle);
    fields("UnitDetailsSquadronPanel", UnitDetailsSquadronPanel);
    fields("SqnAcTypeDropdown", SqnAcTypeDropdown);
    fields("SquadronStrengthSlider", SquadronStrengthSlider);
    fields("SqnStrengthLabel", SqnStrengthLabel);
    fields("UnitDetailsTaskforcePanel", UnitDetailsTaskforcePanel);
    fields("ShipItemParent", ShipItemParent);
    fields("ShipItem", ShipItem);
    fields("AddShipItem", AddShipItem);

    fields("DiplomacyPopup", DiplomacyPopup);
    fields("DiplomacyList", DiplomacyList);
    fields("DiplomacyNationDropdown", DiplomacyNationDropdown);
    fields("DiplomacyStatusDropdown", DiplomacyStatusDropdown);

    fields("LeaveBox", LeaveBox);
    fields("ReplaceBox", ReplaceBox);
    fields("ReplaceText", ReplaceText);
    fields("ReplaceCaption", ReplaceCaption);

    fields.Operation("AddUnit", &MissionEditor::AddUnit, this);
    fields.Operation("UpdateMapBounds", &MissionEditor::UpdateMapBounds, this);
    fields.Operation("BulkSetAlliedOccupied", &MissionEditor::BulkSetAlliedOccupied, this);
    fields.Operation("BulkSetAxisOccupied", &MissionEditor::BulkSetAxisOccupied, this);
    fields.Operation("Set1939Occupations", &MissionEditor::Set1939Occupations, this);
    fields.Operation("Set1941Occupations", &MissionEditor::Set1941Occupations, this);
    fields.Operation("Set1942Occupations", &MissionEditor::Set1942Occupations, this);
    fields.Operation("TabInfo", &MissionEditor::TabInfo, this);
    fields.Operation("TabGround", &MissionEditor::TabGround, this);
    fields.Operation("TabAir", &MissionEditor::TabAir, this);
    fields.Operation("TabSea", &MissionEditor::TabSea, this);
    fields.Operation("TabMap", &MissionEditor::TabMap, this);
    fields.Operation("TabObjectives", &MissionEditor::TabObjectives, this);
    fields.Operation("UpdateBaseOwnership", &MissionEditor::UpdateBaseOwnership, this);
    fields.Operation("SetOptionalsRequired", &MissionEditor::SetOptionalsRequired, this);
    fields.Operation("SetAllowNavalMoves", &MissionEditor::SetAllowNavalMoves, this);
    fields.Operation("SetupUnitDropdown", &MissionEditor::SetupUnitDropdown, this);
    fields.Operation("AddRandomLandUnits", &MissionEditor::AddRandomLandUnits, this);
    fields.Operation("AddRandomAirUnits", &MissionEditor::AddRandomAirUnits, this);
    fields.Operation("AddRandomNavalUnits", &MissionEditor::AddRandomNavalUnits, this);
    fields.Operation("AddOrder", &MissionEditor::AddOrder, this);
    fields.Operation("CancelOrder", &MissionEditor::CancelOrder, this);
    fields.Operation("CloseUnitDetails", &MissionEditor::CloseUnitDetails, this);
    fields.Operation("SetUnitName", &MissionEditor::SetUnitName, this);
    fields.Operation("SetUnitXP", &MissionEditor::SetUnitXP, this);
    fields.Operation("SetUnitNationality", &MissionEditor::SetUnitNationality, this);
    fields.Operation("SetUnitArrivalDate", &MissionEditor::SetUnitArrivalDate, this);
    fields.Operation("SetUnitArrivalMessage", &MissionEditor::SetUnitArrivalMessage, this);
    fields.Operation("SetDvnType", &MissionEditor::SetDvnType, this);
    fields.Operation("SetUnitMen", &MissionEditor::SetUnitMen, this);
    fields.Operation("SetUnitVehicles", &MissionEditor::SetUnitVehicles, this);
    fields.Operation("SetUnitGuns", &MissionEditor::SetUnitGuns, this);
    fields.Operation("SetUnitEntrenchment", &MissionEditor::SetUnitEntrenchment, this);
    fields.Operation("SetUnitMorale", &MissionEditor::SetUnitMorale, this);
    fields.Operation("SetUnitAIStatic", &MissionEditor::SetUnitAIStatic, this);
    fields.Operation("SetSqnAcType", &MissionEditor::SetSqnAcType, this);
    fields.Operation("SetSqnStrength", &MissionEditor::SetSqnStrength, this);
    fields.Operation("SetTurnLength", &MissionEditor::SetTurnLength, this);
    fields.Operation("UpdateDate", &MissionEditor::UpdateDate, this);
    fields.Operation("ClickYear", &MissionEditor::ClickYear, this);
    fields.Operation("ShowDiplomacyPopup", &MissionEditor::ShowDiplomacyPopup, this);
    fields.Operation("SelectNationToEditDiplomacy", &MissionEditor::SelectNationToEditDiplomacy, this);
    fields.Operation("SetDiplomacyLevel", &MissionEditor::SetDiplomacyLevel, this);
    fields.Operation("HideDiplomacyPopup", &MissionEditor::HideDiplomacyPopup, this);
    fields.Operation("SaveGame", &MissionEditor::SaveGame, this);
    fields.Operation("GoAhead", &MissionEditor::GoAhead, this);
    fields.Operation("ReturnToMenu", &MissionEditor::ReturnToMenu, this);
}

} // namespace quorvan
