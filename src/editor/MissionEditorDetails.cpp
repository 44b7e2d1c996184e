#include "MissionEditor.h"

#include "AirAndNavy/AircraftDictionary.h"
#include "GroundForces/DivisionDictionary.h"
#include "Model/Division.h"
#include "Model/DivisionType.h"
#include "Model/Ship.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/Utilities.h"
#include "Model/VehicleType.h"
#include "TurnEngine/SaveRecords.h"
#include "interface/Dropdown.h"
#include "interface/SceneParts.h"
#include "interface/Slider.h"
#include "interface/TextField.h"
#include "interface/Toggle.h"
#include "platform/Log.h"
#include "platform/Text.h"

#include <algorithm>

namespace quorvan {

namespace {

template <class U, std::size_t N>
U *Find(const std::array<U *, N> &table, const Unit *unit) {
    const bool hasSlot = unit && unit->Index >= 0 && unit->Index < static_cast<int>(N);
    U *found = hasSlot ? table[static_cast<std::size_t>(unit->Index)] : nullptr;
    return found == unit ? found : nullptr;
}

// An armoured type also names its tanks.
std::string OptionOf(const DivisionType &type, int date) {
    return type.Name + (type.MaxArmour > 0 ? "\n(" + type.GetVehicle(date)->Name + ")" : "");
}

template <class T>
int PositionOf(const std::vector<const T *> &types, const T *type) {
    const auto found = std::ranges::find(types, type);
    return found == types.end() ? 0 : static_cast<int>(found - types.begin());
}

// A text that is no number changes nothing. One that no game would take becomes the nearest that it does.
void Take(TextField &field, int &value, int most) {
    const std::optional<int> number = Text::ParseInt(field.Text());
    if (!number)
        return;
    value = std::clamp(*number, 0, most);
    if (value != *number)
        field.SetText(std::to_string(value));
}

void Take(const Slider &slider, Label *label, float &value) {
    value = slider.Value();
    Write(label, Text::N0(value));
}

} // namespace

Division *MissionEditor::SelectedDivision() const {
    return Find(dvn, SelectedUnit);
}

Squadron *MissionEditor::SelectedSquadron() const {
    return Find(sqn, SelectedUnit);
}

TaskForce *MissionEditor::SelectedTaskForce() const {
    return Find(tf, SelectedUnit);
}

int *MissionEditor::SelectedArrivalDate() {
    if (!SelectedUnit || SelectedUnit->Index < 0)
        return nullptr;
    const std::size_t slot = static_cast<std::size_t>(SelectedUnit->Index);
    return SelectedDivision()    ? &DivisionArrivalDate[slot]
           : SelectedSquadron()  ? &SquadronArrivalDate[slot]
           : SelectedTaskForce() ? &TaskForceArrivalDate[slot]
                                 : nullptr;
}

// Filling a control runs its setter, which writes the unit's own value back and fills the label beside it.
void MissionEditor::OpenUnitDetails(Unit *target) {
    SelectedUnit = target;
    UnitNameField->SetText(target->Name);
    ShowWindow(UnitDetailsPanel, true);
    ShowExperience();
    ArrivalMessageTextbox->SetText(target->ArrivalMessage);
    SetupNationDropdown(UnitDetailsNationDropdown, true, true, true, true, target->Team);
    UnitDetailsNationDropdown->SetValueSilently(
        GetNationIndexInDropdown(UnitDetailsNationDropdown, target->Nationality));

    ShowDetailsOfKind();
    if (const int *arrival = SelectedArrivalDate())
        ArrivalDateSlider->SetValueSilently(static_cast<float>(*arrival)); // which may lie beyond its end
    Write(ArrivalDateLabel, Utilities::DateIntToText(Text::ToInt(ArrivalDateSlider->Value())));
}

void MissionEditor::ShowDetailsOfKind() {
    const Division *division = SelectedDivision();
    const Squadron *squadron = SelectedSquadron();
    const TaskForce *fleet = SelectedTaskForce();
    Show(UnitDetailsDivisionPanel, division);
    Show(UnitDetailsSquadronPanel, squadron);
    Show(UnitDetailsTaskforcePanel, fleet);
    if (division)
        ShowDetails(*division);
    else if (squadron)
        ShowDetails(*squadron);
    else if (fleet)
        ShowDetails(*fleet);
}

void MissionEditor::ShowDetails(const Division &division) {
    std::vector<Dropdown::Option> options;
    const std::vector<const DivisionType *> types = DivisionTypesOf(division.Nationality, true);
    for (const DivisionType *type : types)
        options.push_back({OptionOf(*type, DateInt)});
    DvnTypeDropdown->SetOptions(std::move(options));
    DvnTypeDropdown->SetValue(PositionOf(types, division.Type));
    DivisionMenField->SetText(std::to_string(division.Strength));
    DivisionVehiclesField->SetText(std::to_string(division.Armour));
    DivisionGunsField->SetText(std::to_string(division.Guns));
    DivisionEntrenchmentSlider->SetValue(division.Entrenchment);
    DivisionMoraleSlider->SetValue(division.Morale);
    DivisionAIStaticToggle->SetOn(division.AIStatic);
}

// Its own type is offered even if it is out of date.
void MissionEditor::ShowDetails(const Squadron &squadron) {
    const auto isOffered = [&](const AircraftType &type) {
        const bool isBuilt = type.IntroDate <= DateInt && DateInt <= type.OutroDate;
        return &type == squadron.Type || (isBuilt && type.Class != AircraftType::TRANSPORT);
    };
    std::vector<Dropdown::Option> options;
    SqnAcTypeDropdownList.clear();
    for (const AircraftType &type : AircraftDictionary::AcType)
        if (type.Nationality == squadron.Nationality && isOffered(type)) {
            options.push_back({type.Name});
            SqnAcTypeDropdownList.push_back(&type);
        }
    SqnAcTypeDropdown->SetOptions(std::move(options));
    SqnAcTypeDropdown->SetValue(PositionOf(SqnAcTypeDropdownList, squadron.Type));
    SquadronStrengthSlider->SetValueSilently(static_cast<float>(squadron.Strength));
    Write(SqnStrengthLabel, Text::N0(static_cast<float>(squadron.Strength)));
}

void MissionEditor::CloseUnitDetails() {
    SelectedUnit = nullptr;
    ShowWindow(UnitDetailsPanel, false);
    SelectBase(SelectedBase);
}

void MissionEditor::SetUnitName() {
    if (SelectedUnit)
        SelectedUnit->Name = UnitNameField->Text();
}

// That of a fleet is its crews', on the average.
void MissionEditor::ShowExperience() {
    if (const TaskForce *fleet = SelectedTaskForce(); fleet && !fleet->Ships.empty()) {
        float sum = 0;
        for (const Ship *ship : fleet->Ships)
            sum += ship->Experience;
        SelectedUnit->Experience = sum / static_cast<float>(fleet->Ships.size());
    }
    UnitXPSlider->SetValueSilently(SelectedUnit->Experience);
    Write(UnitXPLabel, Text::N0(SelectedUnit->Experience));
}

void MissionEditor::SetUnitXP() {
    if (!SelectedUnit)
        return;
    Take(*UnitXPSlider, UnitXPLabel, SelectedUnit->Experience);
    if (const TaskForce *fleet = SelectedTaskForce())
        for (Ship *ship : fleet->Ships)
            ship->Experience = fleet->Experience;
}

// The unit becomes of a type that its new nation has: the one that the list then shows.
void MissionEditor::SetUnitNationality() {
    if (!SelectedUnit)
        return;
    SelectedUnit->Nationality = GetSelectedDropdownNation(UnitDetailsNationDropdown);
    Log::Info("Set unit nationality to ", Nations::GetName(SelectedUnit->Nationality));
    ShowDetailsOfKind();
    SetDvnType();
    SetSqnAcType();
}

void MissionEditor::SetUnitArrivalDate() {
    if (!SelectedUnit)
        return;
    const int month = Text::ToInt(ArrivalDateSlider->Value());
    Write(ArrivalDateLabel, Utilities::DateIntToText(month));
    // A unit that is there from the beginning stays so when the mission's start is moved.
    if (int *arrival = SelectedArrivalDate())
        *arrival = month > DateInt ? month : 0;
}

void MissionEditor::SetUnitArrivalMessage() {
    if (SelectedUnit)
        SelectedUnit->ArrivalMessage = ArrivalMessageTextbox->Text();
}

void MissionEditor::SetDvnType() {
    Division *division = SelectedDivision();
    if (!division || DvnTypeDropdown->Options().empty())
        return;
    const auto chosen = static_cast<std::size_t>(DvnTypeDropdown->Value());
    division->Type = DivisionTypesOf(division->Nationality, true)[chosen];
}

void MissionEditor::SetUnitMen() {
    if (Division *division = SelectedDivision())
        Take(*DivisionMenField, division->Strength, SaveRecords::MAX_MEN);
}

void MissionEditor::SetUnitVehicles() {
    if (Division *division = SelectedDivision())
        Take(*DivisionVehiclesField, division->Armour, SaveRecords::MAX_WEAPONS);
}

void MissionEditor::SetUnitGuns() {
    if (Division *division = SelectedDivision())
        Take(*DivisionGunsField, division->Guns, SaveRecords::MAX_WEAPONS);
}

void MissionEditor::SetUnitEntrenchment() {
    if (Division *division = SelectedDivision())
        Take(*DivisionEntrenchmentSlider, DivisionEntrenchmentLabel, division->Entrenchment);
}

void MissionEditor::SetUnitMorale() {
    if (Division *division = SelectedDivision())
        Take(*DivisionMoraleSlider, DivisionMoraleLabel, division->Morale);
}

void MissionEditor::SetUnitAIStatic() {
    if (Division *division = SelectedDivision())
        division->AIStatic = DivisionAIStaticToggle->IsOn();
}

void MissionEditor::SetSqnAcType() {
    const std::size_t chosen = static_cast<std::size_t>(SqnAcTypeDropdown->Value());
    if (Squadron *squadron = SelectedSquadron(); squadron && chosen < SqnAcTypeDropdownList.size())
        squadron->Type = SqnAcTypeDropdownList[chosen];
}

void MissionEditor::SetSqnStrength() {
    Squadron *squadron = SelectedSquadron();
    if (!squadron)
        return;
    squadron->Strength = Text::ToInt(SquadronStrengthSlider->Value());
    Write(SqnStrengthLabel, Text::N0(SquadronStrengthSlider->Value()));
}

} // namespace quorvan
