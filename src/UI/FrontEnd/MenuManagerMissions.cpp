#include "FrontEnd/MenuManager.h"
#include "Model/Location.h"
#include "Model/Nations.h"
#include "Model/WorldMap.h"
#include "TurnEngine/SaveFile.h"
#include "interface/SceneParts.h"
#include "platform/Files.h"
#include "platform/Log.h"
#include "platform/Utf8.h"
#include "scene/Scene.h"

#include <algorithm>
#include <unordered_set>

// Missions are files in the data folder, made in the editor or fetched from other players. Two panels list
// them: one to play, one to edit, send and delete them.

namespace quorvan {

namespace {

std::string PathOf(const std::string &filename) {
    return Files::DataFolder().string() + "/" + filename;
}

// Tells a mission from others of its name. The one that was saved under it needs no more.
std::string WithFile(const std::string &name, const std::string &filename) {
    constexpr int Longest = 60; // so that both fit into the list
    if (filename == Files::LegalName(name) + ".qvm")
        return name;
    return std::string(Utf8::First(name, Longest)) + " (" + filename + ")";
}

template <class Records>
void NoteNations(const Records &records, std::array<bool, Nations::NATION_COUNT> &present) {
    for (const auto &record : records)
        if (Nations::IsNation(record.Nationality))
            present[static_cast<std::size_t>(record.Nationality)] = true;
}

// The land that its own side holds. Nobody could play those that have lost theirs, or rule the sea alone.
std::vector<LocationSave> HomesOf(const SaveFile &mission) {
    quorvan::Scene table; // to tell land from sea
    WorldMap::GetCampaign(table, mission.CampaignName);
    std::unordered_set<std::string_view> seas;
    for (const Location *place : table.FindAll<Location>(true))
        if (place->Ocean)
            seas.insert(place->Name);
    std::vector<LocationSave> homes = mission.Locations;
    std::erase_if(homes, [&seas](const LocationSave &place) {
        return place.Team != Nations::GetTeam(place.Nationality) || seas.contains(place.Name);
    });
    return homes;
}

} // namespace

std::optional<SaveFile> MenuManager::ReadMission(const std::string &path) {
    Log::Info("Reading mission ", path);
    const std::optional<std::string> text = Files::ReadText(path);
    return text ? SaveFile::FromText(*text) : std::nullopt;
}

std::string MenuManager::ChosenMission(const Dropdown &list) const {
    const auto chosen = static_cast<std::size_t>(list.Value());
    return chosen == 0 || chosen > CustomMissionFilenames.size() ? "" : CustomMissionFilenames[chosen - 1];
}

std::string MenuManager::ChosenMissionPath(const Dropdown &list) const {
    const std::string name = ChosenMission(list);
    return name.empty() ? "" : PathOf(name);
}

void MenuManager::ListMissions(Dropdown &list, const std::string &firstOption) {
    std::vector<std::string> options{firstOption};
    CustomMissionFilenames.clear();
    for (const std::filesystem::path &file : Files::List(Files::DataFolder())) {
        const std::string name = file.filename().string();
        if (name.find("qvm") == std::string::npos)
            continue;
        Log::Info("Reading mission ", PathOf(name));
        const std::optional<std::string> text = Files::ReadText(file);
        const std::optional<SaveFile> mission = text ? SaveFile::OutlineFromText(*text) : std::nullopt;
        if (!mission) {
            Log::Info("Corrupt mission file ", name);
            continue;
        }
        options.push_back(mission->CustomMissionName);
        CustomMissionFilenames.push_back(name);
    }
    const std::vector<std::string> names = options;
    for (std::size_t i = 1; i < options.size(); ++i)
        if (std::ranges::count(names, names[i]) > 1)
            options[i] = WithFile(names[i], CustomMissionFilenames[i - 1]);
    list.ClearOptions();
    list.AddOptions(options);
}

void MenuManager::SetupCustomMissionList() {
    ListMissions(*CustomMissionDropdown, "< Select a mission >");
    Show(NoMissionsText, CustomMissionFilenames.empty());
}

void MenuManager::SetupMissionEditorList() {
    ListMissions(*MissionEditorDropdown, "Create New Campaign");
}

void MenuManager::ShowCustomMissions() {
    HideAllPanels();
    Show(CustomMissionPanel);
    SetupCustomMissionList();
    SelectCustomMission();
}

void MenuManager::ShowMissionEditorPanel() {
    HideAllPanels();
    Show(MissionEditorPanel);
    SetupMissionEditorList();
    SelectMissionEditorMission();
}

void MenuManager::SelectCustomMission() {
    Write(CustomMissionDate, "");
    WritePage(CustomMissionDescription, "");
    Hide(CustomMissionChoices);
    const std::string path = ChosenMissionPath(*CustomMissionDropdown);
    if (path.empty())
        return;
    SelectedCustomMissionFilename = path;
    const std::optional<SaveFile> mission = ReadMission(path);
    if (!mission) {
        Log::Error("Can't read ", path);
        return Write(CustomMissionDescription, "This mission can't be read any more.");
    }
    Log::Info("Parsing ", mission->Date);
    Write(CustomMissionDate, mission->Day().Format("dddd, MMMM d, yyyy"));
    WritePage(CustomMissionDescription, mission->CustomMissionDescription);
    CustomMissionTeamSelectDropdown->RemoveOptions();
    CustomMissionTeamSelectDropdown->AddOptions(
        GetAllowedCustomMissionNationalities(*mission, "Axis", "Allies"));
    Show(CustomMissionChoices);
}

std::vector<std::string> MenuManager::GetAllowedCustomMissionNationalities(const SaveFile &SaveData,
                                                                           const std::string &AxisName,
                                                                           const std::string &AlliesName) {
    std::vector<std::string> sides{AxisName, AlliesName, "Both sides [hotseat]"};
    CustomMissionNationDropdownValues.assign(sides.size(), Nations::GENERIC);
    std::array<bool, Nations::NATION_COUNT> present{};
    NoteNations(SaveData.Divisions, present);
    NoteNations(SaveData.Squadrons, present);
    NoteNations(SaveData.Taskforces, present);
    NoteNations(HomesOf(SaveData), present);
    for (int nation = 0; nation < Nations::NATION_COUNT; ++nation) {
        if (!present[static_cast<std::size_t>(nation)])
            continue;
        sides.push_back(Nations::GetName(nation));
        CustomMissionNationDropdownValues.push_back(nation);
    }
    return sides;
}

void MenuManager::SelectMissionEditorMission() {
    Write(SelectedMissionDetails, "");
    Write(UploadText, ""); // it told of the mission chosen before
    const std::string name = ChosenMission(*MissionEditorDropdown);
    Show(MissionFileButtons, !name.empty());
    if (name.empty())
        return;
    constexpr std::string_view pattern = "M/d/yyyy h:mm:ss tt";
    const std::optional<SaveFile> mission = ReadMission(PathOf(name));
    const std::string modified = mission ? mission->DateModified : "";
    const std::optional<Date> changed = Date::Parse(modified);
    if (!changed)
        Log::Warning("Bad date format ", modified);
    const std::optional<Date> created = Files::CreationTime(PathOf(name));
    Write(SelectedMissionDetails, "File: " + name +
                                      "\nCreated: " + (created ? created->Format(pattern) : "Unknown") +
                                      "\nLast Modified: " + (changed ? changed->Format(pattern) : "Unknown"));
}

void MenuManager::AskBeforeDeleting() {
    Write(DeleteQuestionText, "Delete \"" + MissionEditorDropdown->ChosenText() + "\" for good?");
    Show(DeleteQuestion);
}

void MenuManager::DeleteSelectedCustomMission() {
    Hide(DeleteQuestion);
    const std::string path = ChosenMissionPath(*MissionEditorDropdown);
    if (path.empty())
        return;
    Log::Info("Deleting mission ", path);
    if (!Files::Delete(path)) {
        Log::Error("Can't delete ", path);
        return Write(SelectedMissionDetails, "The mission can't be deleted.");
    }
    SetupMissionEditorList();
    SelectMissionEditorMission();
}

} // namespace quorvan
