#include "MissionEditor.h"

#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/Ship.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/Teams.h"
#include "Model/Utilities.h"
#include "Model/WorldMap.h"
#include "TurnEngine/SaveRecords.h"
#include "interface/Dropdown.h"
#include "interface/Slider.h"
#include "interface/TextField.h"
#include "platform/Date.h"
#include "platform/Log.h"
#include "scene/SceneObject.h"

#include <algorithm>

namespace quorvan {

namespace {

constexpr int LAST_YEAR = 1999; // that the lists of years offer, whatever a file says

void SetYes(Dropdown *list, bool yes) {
    list->SetValue(yes ? 0 : 1);
}

// A value that the list does not offer leaves it as it is.
template <std::size_t N, class Value>
void Choose(Dropdown *list, const std::array<int, N> &values, Value value) {
    const auto found = std::ranges::find(values, value);
    if (found != values.end())
        list->SetValue(static_cast<int>(found - values.begin()));
}

void ShowTarget(TextField *field, int target) {
    field->SetText(target == 0 ? "" : std::to_string(target));
}

template <class Record>
void Append(std::vector<Record> &records, const std::vector<Record> &more) {
    records.insert(records.end(), more.begin(), more.end());
}

template <class Record>
Location *PlaceOf(const Record &record, const std::vector<Location *> &places) {
    const bool exists = record.LocationIndex >= 0 && record.LocationIndex < static_cast<int>(places.size());
    return exists ? places[static_cast<std::size_t>(record.LocationIndex)] : nullptr;
}

// Puts what the record holds into the slot that it names. A record that makes no sense is left out.
template <class U, std::size_t N, class Record>
U *Seat(std::array<U *, N> &table, std::array<int, N> &arrivals, const Record &record,
        const std::vector<Location *> &places) {
    const std::size_t slot = static_cast<std::size_t>(record.ID);
    if (record.ID < 0 || slot >= N || table[slot])
        return nullptr;
    U *unit = SaveRecords::Restore(record, PlaceOf(record, places));
    if (!unit)
        return nullptr;
    table[slot] = unit;
    arrivals[slot] = record.ArrivalDate;
    unit->Index = record.ID;
    return unit;
}

} // namespace

void MissionEditor::LoadMission(const std::string &dataString) {
    std::optional<SaveFile> file = SaveFile::FromText(dataString);
    if (!file)
        return PostAlert("This mission can't be read");
    const std::size_t included = file->Locations.size();
    Append(file->Locations, file->OutsideLocations);
    Append(file->Divisions, file->OutsideDivisions);
    Append(file->Squadrons, file->OutsideSquadrons);
    Append(file->Taskforces, file->OutsideTaskforces);
    Append(file->Ships, file->OutsideShips);
    if (file->Version > SaveFile::LATEST_VERSION)
        PostAlert("This mission was created using a later version of the game and may not work reliably. "
                  "Please update your game to the latest version.");
    ReadSettings(*file);
    const std::vector<Location *> places = ReadLocations(*file, included);
    ReadObjectives(*file);
    ReadDates(*file);
    dvn.fill(nullptr);
    sqn.fill(nullptr);
    tf.fill(nullptr);
    for (const DivisionSave &record : file->Divisions)
        Seat(dvn, DivisionArrivalDate, record, places);
    for (const SquadronSave &record : file->Squadrons)
        Seat(sqn, SquadronArrivalDate, record, places);
    ReadFleets(*file, places);
    for (std::size_t i = 0; i < std::min(file->Diplomacy.size(), Nations::DiplomaticStatus.size()); ++i)
        Nations::DiplomaticStatus[i] =
            std::clamp(file->Diplomacy[i], Nations::DIPLOMACY_NEUTRAL, Nations::DIPLOMACY_AT_WAR);
}

void MissionEditor::ReadSettings(const SaveFile &file) {
    // The name is written back, and a mission on a map that does not exist could not be played.
    if (std::ranges::count(WorldMap::Campaigns(), file.CampaignName))
        WorldMapCampaignTransform->Name = file.CampaignName;
    else
        Log::Warning("There is no campaign named ", file.CampaignName);
    MissionNameField->SetText(file.CustomMissionName);
    MissionDescriptionField->SetText(file.CustomMissionDescription);
    SetYes(RandomReinforcementsDropdown, file.RandomizedReinforcements);
    DefendingTeamDropdown->SetValue(file.TimeoutTeam);
    TurnLengthSlider->SetValue(static_cast<float>(file.TimeIncrement));
    ShowTarget(AlliedCasualtyTargetText, file.AlliedCasualtyTarget);
    ShowTarget(AxisCasualtyTargetText, file.AxisCasualtyTarget);
    ShowTarget(AlliedIndustryTargetText, file.AlliedIndustryTarget);
    ShowTarget(AxisIndustryTargetText, file.AxisIndustryTarget);
    AxisIndustry = file.AxisBaseIndustry;
    AlliedIndustry = file.AlliedBaseIndustry;
    AllowNavalMoves = {file.AxisNavalMoves, file.AlliedNavalMoves};
    AxisNavalDropdown->SetValueSilently(file.AxisNavalMoves ? 0 : 1);
    AlliedNavalDropdown->SetValueSilently(file.AlliedNavalMoves ? 0 : 1);
    SetYes(NuclearWeaponsDropdown, file.NuclearWeapons);
    SetYes(HistoricalEventsDropdown, file.HistoricalEvents);
    PartisanDropdown->SetValue(file.PartisanLevel);
    Choose(AlliedAggressionDropdown, AGGRESSION_LOOKUP, file.AlliedAIAggression);
    Choose(AxisAggressionDropdown, AGGRESSION_LOOKUP, file.AxisAIAggression);
    Choose(AlliedIndustryDropdown, INDUSTRY_LOOKUP, file.AlliedBaseIndustry);
    Choose(AxisIndustryDropdown, INDUSTRY_LOOKUP, file.AxisBaseIndustry);
}

// All lists are set before anything follows from them: measured by the date of a new mission, an early
// victory date would be moved.
void MissionEditor::ReadDates(const SaveFile &file) {
    const int victory = std::clamp(file.VictoryTimeout, 0, Utilities::DateInt(12, LAST_YEAR));
    if (victory > Utilities::DateInt(11, MaxYear))
        SetupYearOptions(MinYear, victory / 12 + 1900);
    const Date date = file.Day();
    YearDropdown->SetValueSilently(date.Year() - MinYear);
    MonthDropdown->SetValueSilently(date.Month() - 1);
    VictoryMonthDropdown->SetValueSilently(GetMonthDropdownValueFromDateInt(victory, 12));
    VictoryYearDropdown->SetValueSilently(GetYearDropdownValueFromDateInt(
        victory, MinYear, static_cast<int>(VictoryYearDropdown->Options().size())));
    UpdateDate();
    Log::Info("DateInt is ", DateInt, ", date: ", date.ToText());
}

void MissionEditor::ReadObjectives(const SaveFile &file) {
    const auto find = [this](const std::vector<std::string> &names) {
        std::vector<Location *> places;
        for (const std::string &name : names)
            if (Location *place = GetLocationByName(name))
                places.push_back(place);
        return places;
    };
    AlliedMandatory = find(file.AlliedMandatory);
    AxisMandatory = find(file.AxisMandatory);
    AlliedOptional = find(file.AlliedOptional);
    AxisOptional = find(file.AxisOptional);
    AlliedOptionalsRequired = file.AlliedOptionalsRequired;
    AxisOptionalsRequired = file.AxisOptionalsRequired;
    SetupOptionalObjectiveDropdowns();
}

// The places in the order of the file, by which units name theirs, with a gap for each that the map lacks.
std::vector<Location *> MissionEditor::ReadLocations(const SaveFile &file, std::size_t included) {
    std::fill(locationEnabled.begin(), locationEnabled.end(), false);
    std::vector<Location *> places;
    for (const LocationSave &record : file.Locations) {
        Location *place = GetLocationByName(record.Name);
        places.push_back(place);
        if (!place)
            continue;
        if (places.size() <= included)
            locationEnabled[static_cast<std::size_t>(place->LocationManagerIndex)] = true;
        if (Teams::IsTeam(record.Team))
            place->Team = record.Team;
        if (Nations::IsNation(record.Nationality))
            place->Nationality = record.Nationality;
        place->Damage = std::clamp(record.Damage, 0.0f, 100.0f);
        if (record.SupplyType < Location::SUPPLY_NONE || record.SupplyType > Location::SUPPLY_SOURCE)
            continue;
        place->SupplyType = record.SupplyType;
        place->SetupSupplyIcon();
        place->SetupDamageIcon();
    }
    return places;
}

void MissionEditor::ReadFleets(const SaveFile &file, const std::vector<Location *> &places) {
    Restored<TaskForce> fleets;
    for (const TaskforceSave &record : file.Taskforces)
        fleets.Add(record.ID, Seat(tf, TaskForceArrivalDate, record, places));
    Restored<Ship> ships;
    for (const ShipSave &record : file.Ships) {
        if (record.TaskforceIndex < 0)
            Log::Error(record.Name, " has no taskforce");
        ships.Add(record.ShipIndex, SaveRecords::Restore(record, fleets.Find(record.TaskforceIndex)));
        Log::Info("Loaded ", record.Name, " in taskforce #", record.TaskforceIndex);
    }

    for (const SquadronSave &record : file.Squadrons) {
        const std::size_t slot = static_cast<std::size_t>(record.ID);
        if (record.CarrierIndex < 0 || record.ID < 0 || slot >= sqn.size() || !sqn[slot])
            continue;
        Log::Info("Squadron ID ", record.Name, " is aboard carrier ", record.CarrierIndex);
        Ship *carrier = ships.Find(record.CarrierIndex);
        if (carrier && carrier->TaskForce)
            sqn[slot]->Carrier = carrier;
        else
            sqn[slot] = nullptr; // without its ship it has left the mission
    }
}

} // namespace quorvan
