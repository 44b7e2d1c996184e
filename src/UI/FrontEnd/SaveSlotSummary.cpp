#include "FrontEnd/SaveSlotSummary.h"

#include "FrontEnd/MenuManager.h"
#include "Model/Nations.h"
#include "Model/Teams.h"
#include "TurnEngine/SaveFile.h"
#include "platform/Files.h"
#include "platform/Log.h"

#include <optional>

namespace quorvan {

namespace {

constexpr int OnePlayer = -1;
const SaveSlotSummary Outdated{"Unknown save file\n[outdated]"};
const SaveSlotSummary Corrupt{"Unknown save file\n[corrupt]"};

std::string MonthOf(const SaveFile &file) {
    Log::Info("Parsing ", file.Date);
    return file.Day().Format("MMMM yyyy");
}

std::string SideOf(const SaveFile &file) {
    if (file.PlayerNation != Nations::GENERIC)
        return Nations::GetName(file.PlayerNation);
    return file.PlayerTeam == Teams::ALLIED ? "Allies" : "Axis";
}

} // namespace

SaveSlotSummary SaveSlotSummary::Of(int slot) {
    const std::string path = SaveFile::SlotPath(slot);
    if (!Files::Exists(path))
        return {"Empty"};
    Log::Info("Loading from ", path);
    const std::optional<std::string> text = Files::ReadText(path);
    if (!text)
        return Corrupt;
    if (!text->starts_with('{'))
        return Outdated;
    const std::optional<SaveFile> file = SaveFile::OutlineFromText(*text);
    if (!file)
        return Corrupt;
    const std::string name = file->CustomMissionName.empty()
                                 ? MenuManager::GetCampaignDisplayName(file->CampaignName)
                                 : file->CustomMissionName;
    const std::string month = MonthOf(*file);
    if (!file->HasLocations)
        return Outdated;
    const std::string side = file->PlayerTeam2 == OnePlayer ? SideOf(*file) : "Hotseat";
    return {name + " " + (file->Sandbox ? "(Sandbox)" : "") + "\n" + side + " - " + month, true};
}

} // namespace quorvan
