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
#include "platform/Utf8.h"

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

// What is no number is no target.
int MissionEditor::Target(const TextField *field) {
    return Text::ParseInt(field->Text()).value_or(0);
}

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
    const bool replaces = old && *old != MissionSaveFileString && GetFileName() != draftPath;
    if (replaces)
        question += "There is another mission named \"" + GetMissionName() + "\". Replace it?";
    else if (!question.empty())
        question += "Save it all the same?";
    if (question.empty())
        return WriteMission();
    Ask(std::move(question), replaces ? "Replace the other mission" : "Save all the same",
        [this] { WriteMission(); });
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

// Beside the mission that it may become, which it never replaces.
std::string MissionEditor::FreeDraftPath() const {
    constexpr int Longest = 40; // letters of any alphabet, so that the whole is never too long for a file
    const std::string name(Utf8::First(Files::LegalName(GetMissionName()), Longest));
    for (int copy = 1;; ++copy)
        if (const auto path =
                Files::DataFolder() / (name + std::string(DraftMark) + std::to_string(copy) + ").qvm");
            !Files::Exists(path))
            return path.string();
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
    if (hasLeft)
        return;
    SaveFile file = Mission();
    std::string text = file.ToText();
    canKeepDraft = true;
    if (text == missionAsKept)
        return;
    file.DateModified = Date::Now().ToText();
    const std::string path = draftPath.empty() ? FreeDraftPath() : draftPath;
    canKeepDraft = Files::WriteText(path, file.ToText());
    if (canKeepDraft) {
        draftPath = path;
        missionAsKept = std::move(text);
    }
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

    std::vector<int> numbers = WriteLocations(file);
    WriteUnits(file, numbers);
    WriteShips(file);
    return file;
}

// Those that take part come first. Of the others only those that the player has changed are there, and later
// those where units stand. Returns the number of each place, or -1.
std::vector<int> MissionEditor::WriteLocations(SaveFile &file) {
    UpdateLocations(); // numbers the places that take part
    std::vector<int> numbers = locationIndexInCampaign;
    for (std::size_t i = 0; i < location.size(); ++i)
        if (locationEnabled[i])
            file.Locations.push_back(RecordOf(*location[i], numbers[i]));
    for (std::size_t i = 0; i < location.size(); ++i)
        if (PlaceState(*location[i]) != mapAtStart[i])
            NumberOf(*location[i], file, numbers);
    return numbers;
}

int MissionEditor::NumberOf(const Location &place, SaveFile &file, std::vector<int> &numbers) {
    int &number = numbers[static_cast<std::size_t>(place.LocationManagerIndex)];
    if (number < 0) {
        number = static_cast<int>(file.Locations.size() + file.OutsideLocations.size());
        file.OutsideLocations.push_back(RecordOf(place, number));
    }
    return number;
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

void MissionEditor::WriteUnits(SaveFile &file, std::vector<int> &numbers) {
    const auto add = [&](auto &included, auto &outside, const auto &unit, int arrival) -> auto & {
        auto &record = (IsIncluded(*unit.Location) ? included : outside).emplace_back(SaveRecords::Of(unit));
        record.LocationIndex = NumberOf(*unit.Location, file, numbers);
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
