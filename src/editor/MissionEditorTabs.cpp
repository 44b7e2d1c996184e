#include "MissionEditor.h"

#include "AirAndNavy/AircraftDictionary.h"
#include "AirAndNavy/TaskForceDictionary.h"
#include "GameScreen/UIManager.h"
#include "GameScreen/UnitMenuItem.h"
#include "GroundForces/DivisionDictionary.h"
#include "LocationHighlight.h"
#include "Model/AircraftType.h"
#include "Model/Division.h"
#include "Model/DivisionType.h"
#include "Model/Location.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/TaskForceType.h"
#include "interface/Dropdown.h"
#include "interface/Image.h"
#include "interface/SceneParts.h"
#include "interface/Toggle.h"
#include "platform/Log.h"

#include <algorithm>

namespace quorvan {

namespace {
constexpr Colour NotChosen{0.5f, 0.5f, 0.5f, 1};
} // namespace

// Ticks belong to the list of one kind of unit; another tab must not take them for its own.
void MissionEditor::ShowTab(int shown) {
    if (tab != shown) {
        ItemToggle.assign(UnitManager::MAX_DVNS, nullptr);
        UpdateSelected();
    }
    tab = shown;
    const bool units = tab == TAB_GROUND || tab == TAB_AIR || tab == TAB_SEA;
    Show(TabButtonParent, tab < TAB_MAP);
    Show(UnitListPanel, units);
    Show(InfoTextObject, tab == TAB_INFO);
    Show(NewUnitParent, units);
    Show(MapOptionsObject, tab == TAB_MAP);
    Show(OverviewScreen, false);
    const auto buttons = TabButtonParent->Children(); // in the order of the tabs
    for (std::size_t i = 0; i < buttons.size(); ++i)
        if (Image *image = buttons[i]->Get<Image>())
            image->Tint = static_cast<int>(i) == tab ? Colour::White : NotChosen;
}

void MissionEditor::ShowUnitTab(int shown) {
    ShowTab(shown);
    SetupNationDropdown(NationDropdown, tab == TAB_GROUND, tab == TAB_AIR, tab == TAB_SEA, false,
                        EITHER_TEAM);
    if (SelectedBase)
        NationDropdown->SetValueSilently(GetNationIndexInDropdown(NationDropdown, SelectedBase->Nationality));
    SetupUnitDropdown();
    SelectBase(SelectedBase);
}

void MissionEditor::TabInfo() {
    ShowTab(TAB_INFO);
    SelectBase(SelectedBase);
}

void MissionEditor::TabGround() {
    ShowUnitTab(TAB_GROUND);
}

void MissionEditor::TabAir() {
    ShowUnitTab(TAB_AIR);
}

void MissionEditor::TabSea() {
    ShowUnitTab(TAB_SEA);
}

void MissionEditor::TabMap() {
    ShowTab(TAB_MAP);
    SelectBase(nullptr);
    Write(SelectedText, "Map Setup");
    SetupNationDropdown(BulkSetNationDropdown, false, false, false, true, EITHER_TEAM);
}

void MissionEditor::TabObjectives() {
    ShowTab(TAB_OBJECTIVES);
    SelectBase(nullptr);
    Write(SelectedText, "Objectives");
    Show(OverviewScreen);
}

void MissionEditor::SelectBase(Location *NewBase) {
    const bool otherNation = !SelectedBase || !NewBase || SelectedBase->Nationality != NewBase->Nationality;
    SelectedBase = NewBase;
    Show(Highlight, SelectedBase);
    Hide(OverviewScreen);
    if (SelectedBase) {
        if (Highlight)
            Highlight->SetLocation(SelectedBase);
        Write(SelectedText, SelectedBase->Name);
        if (mode == UIManager::MODE_ORDER)
            CarryOutOrder();
        if (tab >= TAB_MAP)
            TabInfo(); // selects the place once more
    } else {
        Hide(OnScreenButtons);
    }
    SetupTabText(SelectedBase);
    mode = UIManager::MODE_DEFAULT;
    Hide(OrderText);
    if (SelectedBase)
        ShowBaseSettings();

    if (tab == TAB_GROUND)
        RefreshDivisionList();
    else if (tab == TAB_AIR)
        RefreshSquadronList();
    else if (tab == TAB_SEA)
        RefreshTaskForceList();

    if (otherNation && SelectedBase) {
        NationDropdown->SetValue(GetNationIndexInDropdown(NationDropdown, SelectedBase->Nationality));
        SetupUnitDropdown();
    }
    UpdateLocations();
}

// The order that waited for this place.
void MissionEditor::CarryOutOrder() {
    if (currentOrder == MISSIONEDITOR_MOVE) {
        MoveTickedUnits();
    } else if (currentOrder == MISSIONEDITOR_SELECTMAPCENTRE) {
        MapCentre = SelectedBase;
        UpdateMapBounds();
    }
}

void MissionEditor::MoveTickedUnits() {
    if (tab == TAB_AIR && SelectedBase->Ocean)
        return PostAlert("Squadrons can't be based at sea");
    if (tab == TAB_SEA && SelectedBase->LandLocked)
        return PostAlert("There is no harbour");
    for (const std::size_t slot : TickedSlots()) {
        if (tab == TAB_GROUND && dvn[slot]) {
            Log::Info("Moving ", dvn[slot]->Name, " to ", SelectedBase->Name);
            dvn[slot]->Location = SelectedBase;
        } else if (tab == TAB_AIR && sqn[slot] && !sqn[slot]->Carrier) { // those aboard go with their ship
            sqn[slot]->Location = SelectedBase;
        } else if (tab == TAB_SEA && tf[slot]) {
            for (Squadron *squadron : sqn)
                if (squadron && squadron->InTaskForce(tf[slot]))
                    squadron->Location = SelectedBase;
            tf[slot]->Location = SelectedBase;
        }
    }
}

// One option a nation that any of the wanted sources names, in the order of their numbers.
void MissionEditor::SetupNationDropdown(Dropdown *Dropdown, bool Land, bool Air, bool Sea, bool Base,
                                        int AllowedTeams) const {
    std::array<bool, Nations::NATION_COUNT> offered{};
    const auto offer = [&offered](int nation) {
        if (Nations::IsNation(nation))
            offered[static_cast<std::size_t>(nation)] = true;
    };
    if (Land)
        for (const DivisionType &type : DivisionDictionary::DvnType)
            offer(type.Nationality);
    if (Air)
        for (const AircraftType &type : AircraftDictionary::AcType)
            offer(type.Nationality);
    if (Sea)
        for (const TaskForceType &type : TaskForceDictionary::TFType)
            offer(type.Nationality);
    if (Base)
        for (const Location *place : location)
            offer(place->Nationality);

    const std::vector<const Picture *> &flags = DivisionItem->Get<UnitMenuItem>()->Background;
    std::vector<quorvan::Dropdown::Option> options;
    for (std::size_t i = 0; i < offered.size(); ++i) {
        const int nation = static_cast<int>(i);
        if (offered[i] && (AllowedTeams == EITHER_TEAM || Nations::GetTeam(nation) == AllowedTeams))
            options.push_back({Nations::GetName(nation), i < flags.size() ? flags[i] : nullptr});
    }
    Dropdown->SetOptions(std::move(options));
}

int MissionEditor::GetNationIndexInDropdown(const Dropdown *dropdown, int nationality) {
    const std::string name = Nations::GetName(nationality);
    Log::Info("Searching for ", name, " in ", dropdown->Object()->Name);
    const auto found = std::ranges::find(dropdown->Options(), name, &Dropdown::Option::Text);
    if (found == dropdown->Options().end())
        return 0;
    const auto position = found - dropdown->Options().begin();
    Log::Info("Found at index ", position);
    return static_cast<int>(position);
}

int MissionEditor::GetSelectedDropdownNation(const Dropdown *dropdown) {
    const std::string name = dropdown->ChosenText();
    for (int nation = 0; nation < Nations::NATION_COUNT; ++nation)
        if (Nations::GetName(nation) == name)
            return nation;
    return 0;
}

} // namespace quorvan
