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
#include "TurnEngine/VictoryCondition.h"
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
constexpr std::string_view DraftMark = " (unsaved "; // in the name of its file, before its number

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
    std::string question = Doubts();
    const std::optional<std::string> old = Files::ReadText(GetFileName());
    if (old && *old != MissionSaveFileString && GetFileName() != draftPath)
        question += "There is another mission named \"" + GetMissionName() + "\". Replace it?";
    else if (!question.empty())
        question += "Save it all the same?";
    if (question.empty())
        return WriteMission();
    Write(ReplaceText, question);
    Show(ReplaceBox);
}

// What would spoil the mission.
std::string MissionEditor::Doubts() const {
    std::string doubts;
    const std::optional<SaveFile> opened = SaveFile::OutlineFromText(MissionSaveFileString);
    if (opened && opened->Version > SaveFile::LATEST_VERSION)
        doubts +=
            "A later version of the game made this mission. Whatever this one doesn't know of is lost.\n\n";
    for (const int team : {Teams::AXIS, Teams::ALLIED})
        if (HasWon(team))
            doubts += "The " + Teams::GetName(team) +
                      " hold all their objectives from the start, and win after one turn.\n\n";
    const auto stray = std::ranges::find_if(sqn, [this](const Squadron *s) {
        return s && !s->Carrier && s->Team != s->Location->Team && IsIncluded(*s->Location);
    });
    if (stray != sqn.end())
        doubts += (*stray)->Name + " is based on an airfield of the enemy, at " + (*stray)->Location->Name +
                  ".\n\n";
    return doubts;
}

bool MissionEditor::HasWon(int team) const {
    const auto included = [this](std::vector<Location *> places) {
        std::erase_if(places, [this](const Location *place) { return !IsIncluded(*place); });
        return places;
    };
    const bool axis = team == Teams::AXIS;
    const std::vector<Location *> mandatory = included(axis ? AxisMandatory : AlliedMandatory);
    const std::vector<Location *> optional = included(axis ? AxisOptional : AlliedOptional);
    const int required =
        std::min(axis ? AxisOptionalsRequired : AlliedOptionalsRequired, static_cast<int>(optional.size()));
    return VictoryCondition::Territory{!mandatory.empty() || !optional.empty(), mandatory, optional, required}
        .IsWonBy(team);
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
    DropOpenedDraft(path);
    ReturnToMenu();
}

// A draft that was opened has become the mission too.
void MissionEditor::DropOpenedDraft(const std::string &mission) {
    for (const std::filesystem::path &file : Files::List(Files::DataFolder()))
        if (file != mission && file.filename().string().find(DraftMark) != std::string::npos &&
            Files::ReadText(file) == MissionSaveFileString)
            Files::Delete(file);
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
        const std::string path = GetFileName(),
                          name = path.substr(0, path.rfind('.')) + std::string(DraftMark);
        for (int copy = 1; draftPath.empty() || Files::Exists(draftPath); ++copy)
            draftPath = name + std::to_string(copy) + ").qvm";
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

    WriteUnits(file, WriteLocations(file));
    WriteShips(file);
    return file;
}

// Those that take part come first. Returns the number of each place.
std::vector<int> MissionEditor::WriteLocations(SaveFile &file) {
    UpdateLocations(); // numbers the places that take part
    std::vector<int> numbers = locationIndexInCampaign;
    int next = static_cast<int>(std::ranges::count(locationEnabled, true));
    for (std::size_t i = 0; i < location.size(); ++i) {
        if (!locationEnabled[i])
            numbers[i] = next++;
        (locationEnabled[i] ? file.Locations : file.OutsideLocations)
            .push_back(RecordOf(*location[i], numbers[i]));
    }
    return numbers;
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
    // Only places that take part can be held. With none of them a side would win on the first day; of those
    // that are optional the game asks for no more than there are.
    const auto present = [this](const std::vector<Location *> &places) {
        return static_cast<int>(
            std::ranges::count_if(places, [this](const Location *place) { return IsIncluded(*place); }));
    };
    file.AlliedOptionalsRequired = AlliedOptional.empty() ? 0 : AlliedOptionalsRequired;
    file.AxisOptionalsRequired = AxisOptional.empty() ? 0 : AxisOptionalsRequired;
    file.AlliedTerritoryVictory = present(AlliedMandatory) + present(AlliedOptional) > 0;
    file.AxisTerritoryVictory = present(AxisMandatory) + present(AxisOptional) > 0;
    file.AlliedCasualtyTarget = Target(AlliedCasualtyTargetText);
    file.AxisCasualtyTarget = Target(AxisCasualtyTargetText);
    file.AlliedIndustryTarget = Target(AlliedIndustryTargetText);
    file.AxisIndustryTarget = Target(AxisIndustryTargetText);
}

void MissionEditor::WriteUnits(SaveFile &file, const std::vector<int> &numbers) {
    const auto add = [&](auto &included, auto &outside, const auto &unit, int arrival) -> auto & {
        auto &record = (IsIncluded(*unit.Location) ? included : outside).emplace_back(SaveRecords::Of(unit));
        record.LocationIndex = numbers[static_cast<std::size_t>(record.LocationIndex)];
        record.ArrivalDate = arrival > DateInt ? arrival : 0;
        return record;
    };
    for (std::size_t slot = 0; slot < dvn.size(); ++slot)
        if (const Division *division = dvn[slot]) {
            const DivisionSave &record =
                add(file.Divisions, file.OutsideDivisions, *division, DivisionArrivalDate[slot]);
            Log::Info("Saving division ", division->Name, " of type ", record.TypeIndex, " (",
                      division->Type->Name, ")");
        }
    for (std::size_t slot = 0; slot < sqn.size(); ++slot)
        if (const Squadron *squadron = sqn[slot]) {
            // Those aboard arrive with their carrier.
            if (const TaskForce *fleet = squadron->Carrier ? squadron->Carrier->TaskForce : nullptr)
                SquadronArrivalDate[slot] = TaskForceArrivalDate[static_cast<std::size_t>(fleet->Index)];
            SaveRecords::AddService(
                add(file.Squadrons, file.OutsideSquadrons, *squadron, SquadronArrivalDate[slot]), *squadron);
        }
    PrintShipList();
    for (std::size_t slot = 0; slot < tf.size(); ++slot)
        if (const TaskForce *fleet = tf[slot])
            add(file.Taskforces, file.OutsideTaskforces, *fleet, TaskForceArrivalDate[slot]);
}

void MissionEditor::WriteShips(SaveFile &file) const {
    PrintShipList();
    for (const Ship *ship : UnitManager::Ships) {
        const TaskForce *fleet = ship->TaskForce;
        if (!fleet)
            continue;
        if (Nations::GetTeam(ship->Type->Nationality) != fleet->Team)
            Log::Error("Ship is in invalid taskforce ", fleet->Index);
        Log::Info("Saving ship ", ship->Name);
        (IsIncluded(*fleet->Location) ? file.Ships : file.OutsideShips)
            .push_back(SaveRecords::Of(*ship, fleet->Index));
    }
}

} // namespace quorvan
