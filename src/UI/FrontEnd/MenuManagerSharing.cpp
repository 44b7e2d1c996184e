#include "FrontEnd/MenuManager.h"
#include "FrontEnd/SharingService.h"
#include "TurnEngine/SaveFile.h"
#include "interface/SceneParts.h"
#include "interface/TextField.h"
#include "platform/Clipboard.h"
#include "platform/Files.h"
#include "platform/Log.h"

#include <algorithm>

// Missions go to a server, which gives each a code, and come from it by that code.

namespace quorvan {

namespace {

const std::string NoService = "This game knows no server for sharing missions. Its address belongs in "
                              "assets/sharing-service.txt.";

} // namespace

void MenuManager::UploadMission() {
    const std::string path = ChosenMissionPath(*MissionEditorDropdown);
    if (path.empty())
        return;
    Log::Info("Reading mission ", path);
    const std::optional<std::string> text = Files::ReadText(path);
    if (!text) {
        Log::Error("Can't read ", path);
        return Write(UploadText, "This mission can't be read any more.");
    }
    if (SharingService::Address().empty())
        return Write(UploadText, NoService);
    Log::Info("Uploading mission ", path);
    StartRoutine(UploadMissionCoroutine(*text));
}

Routine MenuManager::UploadMissionCoroutine(std::string data) {
    Log::Info("Uploading...");
    Log::Info(data);
    Write(UploadText, "Uploading...");
    const WebRequest request = SharingService::Submit(std::move(data));
    co_yield Until{[&request] { return request.IsDone(); }};
    if (!request.Error().empty()) {
        Write(UploadText, request.Error());
        co_return;
    }
    const std::string code = SharingService::CodeIn(request.Reply());
    if (code.empty()) {
        Write(UploadText, "The server sent no code for this mission.");
        co_return;
    }
    Write(UploadText, request.Reply() + "\n(copied to clipboard)");
    Clipboard::SetText(code);
}

void MenuManager::ShowDownloadPopup() {
    Show(DownloadButton);
    Hide(PlayDownloadedButton);
    Show(DownloadPopup);
}

void MenuManager::HideDownloadPopup() {
    Hide(DownloadPopup);
}

void MenuManager::DownloadMission() {
    const std::string code = DownloadCode->Text();
    if (!SharingService::IsCode(code))
        return Write(DownloadResult, "Invalid code");
    if (SharingService::Address().empty())
        return Write(DownloadResult, NoService);
    StartRoutine(DownloadMissionCoroutine(code));
}

Routine MenuManager::DownloadMissionCoroutine(std::string code) {
    Log::Info("Downloading ", code);
    Write(DownloadResult, "Downloading...");
    const WebRequest request = SharingService::Fetch(code);
    co_yield Until{[&request] { return request.IsDone(); }};
    if (request.Error().empty())
        KeepDownloadedMission(code, request.Reply());
    else
        Write(DownloadResult, request.Error());
}

// A server may answer with anything: only what holds a map's places is a mission.
void MenuManager::KeepDownloadedMission(const std::string &code, const std::string &reply) {
    const std::optional<SaveFile> mission = SaveFile::OutlineFromText(reply);
    const std::string filename = "download_" + code + ".qvm";
    const bool kept =
        mission && mission->HasLocations && Files::WriteText(Files::DataFolder() / filename, reply);
    Show(DownloadButton, !kept);
    Show(PlayDownloadedButton, kept);
    if (!kept)
        return Write(DownloadResult, "Error: Unable to read file");
    Write(DownloadResult, "Successfully downloaded " + mission->CustomMissionName);
    LastDownloadedMission = filename;
    // Both lists share their file names, and either may be on the screen.
    SetupMissionEditorList();
    SelectMissionEditorMission();
    SetupCustomMissionList();
    SelectCustomMission();
}

void MenuManager::PlayDownloadedMission() {
    HideDownloadPopup();
    ShowCustomMissions();
    const auto found = std::ranges::find(CustomMissionFilenames, LastDownloadedMission);
    if (found != CustomMissionFilenames.end()) // after the list's own entry
        CustomMissionDropdown->SetValue(static_cast<int>(found - CustomMissionFilenames.begin()) + 1);
}

} // namespace quorvan
