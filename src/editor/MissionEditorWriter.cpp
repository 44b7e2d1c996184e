#include "MissionEditor.h"

#include "Model/Division.h"
#include "Model/DivisionType.h"
#include "Model/Location.h"
#include "Model/Ship.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/Teams.h"
#include "Model/Utilities.h"
#include "TurnEngine/SaveRecords.h"
#include "interface/Dropdown.h"
#include "interface/SceneParts.h"
#include "interface/Slider.h"
#include "interface/TextField.h"
#include "platform/Date.h"
#include "platform/Files.h"
#include "platform/Log.h"
#include "platform/Text.h"

#include <algorithm>
#include <utility>

namespace quorvan {

namespace {

constexpr int Difficulty = 1;
constexpr float HoldersIntel = 500;

// The first entry of such a list means yes.
bool IsYes(const Dropdown *list) {
    return list->Value() == 0;
}

template <std::size_t N>
int Chosen(const Dropdown *list, const std::array<int, N> &values) {
    return values[static_cast<std::size_t>(list->Value())];
}

// What is no number is no target.
int Target(const TextField *field) {
    return Text::ParseInt(field->Text()).value_or(0);
}

std::vector<std::string> NamesOf(const std::vector<Location *> &places) {
    std::vector<std::string> names;
    for (const Location *place : places)
        names.push_back(place->Name);
    return names;
}

LocationSave RecordOf(const Location &place, int index) {
    LocationSave record;
    record.Name = place.Name;
    record.Team = place.Team;
    record.Index = index;
    record.IntelLevel0 = place.Team == Teams::AXIS ? HoldersIntel : 0;
    record.IntelLevel1 = place.Team == Teams::ALLIED ? HoldersIntel : 0;
    record.Nationality = place.Nationality;
    record.Damage = place.Damage;
    record.Infrastructure = 50;
    record.SupplyType = place.SupplyType;
    return record;
}

} // namespace

std::string MissionEditor::GetMissionName() const {
    if (!MissionNameField->Text().empty())
        return MissionNameField->Text();
    return "New Mission " + Date::Now().Format("yyyy-MM-dd hh:mm:ss");
}

std::string MissionEditor::GetFileName() const {
    return (Files::DataFolder() / (Files::LegalName(GetMissionName()) + ".qvm")).string();
}

// Who saves the mission that he has opened replaces what he has changed, and nothing else.
void MissionEditor::SaveGame() {
    const std::optional<std::string> old = Files::ReadText(GetFileName());
    if (!old || *old == MissionSaveFileString || GetFileName() == draftPath)
        return WriteMission();
    Write(ReplaceText, "There is another mission named \"" + GetMissionName() + "\". Replace it?");
    Show(ReplaceBox);
}

void MissionEditor::WriteMission() {
    const std::string path = GetFileName();
    SaveFile file = Mission();
    file.DateModified = Date::Now().ToText();
    Log::Info("Saving to ", path);
    if (!Files::WriteText(path, file.ToText()))
        return PostAlert("The mission could not be saved");
    if (path == draftPath)
        draftPath.clear(); // it has become the mission
    ReturnToMenu();
}

// A crash, or a phone that needs the room, costs nothing: the menu lists the draft among the missions. Who
// leaves by himself takes it along.
void MissionEditor::KeepDraft() {
    SaveFile file = Mission();
    std::string text = file.ToText();
    if (text == missionAsKept)
        return;
    missionAsKept = std::move(text);
    if (draftPath.empty()) {
        draftPath = GetFileName();
        const std::string name = draftPath.substr(0, draftPath.rfind('.'));
        for (int copy = 1; Files::Exists(draftPath); ++copy)
            draftPath = name + " (unsaved " + std::to_string(copy) + ").qvm";
    }
    file.DateModified = Date::Now().ToText();
    Files::WriteText(draftPath, file.ToText());
}

void MissionEditor::DropDraft() {
    if (!draftPath.empty())
        Files::Delete(std::exchange(draftPath, {}));
}

SaveFile MissionEditor::Mission() {
    // Ships that were removed have left gaps and twins among the numbers that tie squadrons to their
    // carriers.
    for (std::size_t i = 0; i < UnitManager::Ships.size(); ++i)
        UnitManager::Ships[i]->Index = static_cast<int>(i);
    PrintShipList();
    SaveFile file;
    WriteSettings(file);
    WriteObjectives(file);
    Log::Info("DateInt: ", DateInt);
    const Date start = Utilities::IntToDate(DateInt);
    Log::Info("Date: ", start.Year(), " ", start.Month());
    file.Date = start.ToText();

    UpdateLocations(); // numbers the places
    for (std::size_t i = 0; i < location.size(); ++i)
        if (locationEnabled[i])
            file.Locations.push_back(RecordOf(*location[i], locationIndexInCampaign[i]));
    WriteUnits(file);
    WriteShips(file);
    return file;
}

void MissionEditor::WriteSettings(SaveFile &file) const {
    file.Sandbox = false;
    file.Version = SaveFile::LATEST_VERSION;
    file.CampaignName = WorldMapCampaignTransform->Name;
    file.Difficulty = Difficulty;
    file.CustomMissionName = GetMissionName();
    file.CustomMission = true;
    file.Naval = true;
    file.CustomMissionDescription = MissionDescriptionField->Text();
    file.NuclearWeapons = IsYes(NuclearWeaponsDropdown);
    file.HistoricalEvents = IsYes(HistoricalEventsDropdown);
    file.PartisanLevel = PartisanDropdown->Value();
    file.DisplayTimeIncrement = file.TimeIncrement = Text::ToInt(TurnLengthSlider->Value());
    file.TimeoutTeam = DefendingTeamDropdown->Value();
    file.VictoryTimeout = VictoryDate();
    file.RandomizedReinforcements = IsYes(RandomReinforcementsDropdown);
    file.Diplomacy.assign(Nations::DiplomaticStatus.begin(), Nations::DiplomaticStatus.end());
    file.AxisNavalMoves = AllowNavalMoves[Teams::AXIS];
    file.AlliedNavalMoves = AllowNavalMoves[Teams::ALLIED];
    file.AlliedAIAggression = static_cast<float>(Chosen(AlliedAggressionDropdown, AGGRESSION_LOOKUP));
    file.AxisAIAggression = static_cast<float>(Chosen(AxisAggressionDropdown, AGGRESSION_LOOKUP));
    file.AlliedBaseIndustry = Chosen(AlliedIndustryDropdown, INDUSTRY_LOOKUP);
    file.AxisBaseIndustry = Chosen(AxisIndustryDropdown, INDUSTRY_LOOKUP);
}

void MissionEditor::WriteObjectives(SaveFile &file) const {
    file.AlliedMandatory = NamesOf(AlliedMandatory);
    file.AxisMandatory = NamesOf(AxisMandatory);
    file.AlliedOptional = NamesOf(AlliedOptional);
    file.AxisOptional = NamesOf(AxisOptional);
    // Only places that take part can be held. With none of them a side would win on the first day.
    const auto present = [this](const std::vector<Location *> &places) {
        return static_cast<int>(
            std::ranges::count_if(places, [this](const Location *place) { return IsIncluded(*place); }));
    };
    file.AlliedOptionalsRequired = std::min(AlliedOptionalsRequired, present(AlliedOptional));
    file.AxisOptionalsRequired = std::min(AxisOptionalsRequired, present(AxisOptional));
    file.AlliedTerritoryVictory = present(AlliedMandatory) + present(AlliedOptional) > 0;
    file.AxisTerritoryVictory = present(AxisMandatory) + present(AxisOptional) > 0;
    file.AlliedCasualtyTarget = Target(AlliedCasualtyTargetText);
    file.AxisCasualtyTarget = Target(AxisCasualtyTargetText);
    file.AlliedIndustryTarget = Target(AlliedIndustryTargetText);
    file.AxisIndustryTarget = Target(AxisIndustryTargetText);
}

void MissionEditor::WriteUnits(SaveFile &file) {
    const auto place = [this](auto &record, const Unit &unit, int arrival) {
        record.LocationIndex = locationIndexInCampaign[static_cast<std::size_t>(record.LocationIndex)];
        record.ArrivalDate = arrival > DateInt ? arrival : 0;
        record.ArrivalMessage = unit.ArrivalMessage;
    };
    for (std::size_t slot = 0; slot < dvn.size(); ++slot)
        if (const Division *division = dvn[slot]; division && IsIncluded(*division->Location)) {
            DivisionSave &record = file.Divisions.emplace_back(SaveRecords::Of(*division));
            place(record, *division, DivisionArrivalDate[slot]);
            Log::Info("Saving division ", division->Name, " of type ", record.TypeIndex, " (",
                      division->Type->Name, ")");
        }
    for (std::size_t slot = 0; slot < sqn.size(); ++slot)
        if (const Squadron *squadron = sqn[slot]; squadron && IsIncluded(*squadron->Location)) {
            // Those aboard arrive with their carrier.
            if (const TaskForce *fleet = squadron->Carrier ? squadron->Carrier->TaskForce : nullptr)
                SquadronArrivalDate[slot] = TaskForceArrivalDate[static_cast<std::size_t>(fleet->Index)];
            SquadronSave &record = file.Squadrons.emplace_back(SaveRecords::Of(*squadron));
            SaveRecords::AddService(record, *squadron);
            place(record, *squadron, SquadronArrivalDate[slot]);
        }
    PrintShipList();
    for (std::size_t slot = 0; slot < tf.size(); ++slot)
        if (const TaskForce *fleet = tf[slot]; fleet && IsIncluded(*fleet->Location))
            place(file.Taskforces.emplace_back(SaveRecords::Of(*fleet)), *fleet, TaskForceArrivalDate[slot]);
}

void MissionEditor::WriteShips(SaveFile &file) const {
    PrintShipList();
    for (const Ship *ship : UnitManager::Ships) {
        const TaskForce *fleet = ship->TaskForce;
        if (!fleet || !IsIncluded(*fleet->Location))
            continue;
        if (Nations::GetTeam(ship->Type->Nationality) != fleet->Team)
            Log::Error("Ship is in invalid taskforce ", fleet->Index);
        Log::Info("Saving ship ", ship->Name);
        file.Ships.push_back(SaveRecords::Of(*ship, fleet->Index));
    }
}

} // namespace quorvan
