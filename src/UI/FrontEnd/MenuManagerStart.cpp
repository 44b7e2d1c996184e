#include "FrontEnd/MenuManager.h"
#include "FrontEnd/SaveSlotSummary.h"
#include "GameScreen.h"
#include "Model/Nations.h"
#include "Model/Teams.h"
#include "Model/WorldMap.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/SandboxManager.h"
#include "TurnEngine/SaveFile.h"
#include "TurnEngine/VictoryCondition.h"
#include "interface/Button.h"
#include "interface/SceneParts.h"
#include "platform/Files.h"
#include "platform/Log.h"
#include "scene/Scene.h"
#include "scene/Stage.h"

#include <algorithm>

namespace quorvan {

namespace {

constexpr int FirstYear = 1939;
constexpr int IndustryStep = 250;

// What a game is told of its players. A single player leaves the second one's values as they were.
void SeatPlayers(int side, int nation) {
    GameLogic::PlayerCount = side == MenuManager::BOTH_SIDES ? 2 : 1;
    if (side == MenuManager::BOTH_SIDES) {
        GameLogic::PlayerTeam = {Teams::ALLIED, Teams::AXIS};
        GameLogic::PlayerNation = {Nations::GENERIC, Nations::GENERIC};
        return;
    }
    GameLogic::PlayerTeam[0] = side < MenuManager::BOTH_SIDES ? side : Nations::GetTeam(nation);
    GameLogic::PlayerNation[0] = nation;
}

} // namespace

void MenuManager::StartCampaign() {
    SandboxManager::SandboxEnabled = false;
    GameLogic::NewGame = true;
    GameLogic::Difficulty = CampaignDifficultyDropdown->Value();
    const int side = TeamSelectDropdown->Value();
    SeatPlayers(side, NationDropdownValues[static_cast<std::size_t>(side)]);
    GameLogic::Campaign = GetCampaignFileName(CampaignSelectDropdown->ChosenText());
    CustomMissionSelected = false;
    ShowSaveSlots("Select Save Slot");
}

void MenuManager::ShowSandboxSetup() {
    HideAllPanels();
    Show(SandboxPanel);
    OfferSandboxSides();
}

void MenuManager::ChooseSandboxMap() {
    quorvan::Scene table; // to lay the map out and read its date
    if (const auto *map = WorldMap::GetCampaign(table, ChosenCampaign(*SandboxSelectDropdown).FileName)) {
        SandboxMonthSelectDropdown->SetValue(map->StartMonth - 1);
        SandboxYearSelectDropdown->SetValue(map->StartYear - FirstYear);
    }
    OfferSandboxSides();
}

void MenuManager::StartSandbox() {
    GameLogic::NewGame = true;
    GameLogic::Campaign = GetCampaignFileName(SandboxSelectDropdown->ChosenText());
    SandboxManager::SandboxEnabled = true;
    const int side = SandboxTeamSelectDropdown->Value();
    SeatPlayers(side, SandboxNationDropdownValues[static_cast<std::size_t>(side)]);
    SandboxManager::PlayerTeam[0] = GameLogic::PlayerTeam[0];
    if (side == BOTH_SIDES)
        SandboxManager::PlayerTeam[1] = GameLogic::PlayerTeam[1];

    SandboxManager::StartMonth = SandboxMonthSelectDropdown->Value() + 1;
    SandboxManager::StartYear = SandboxYearSelectDropdown->Value() + FirstYear;
    SandboxManager::AxisIndustry = (AxisIndustryDropdown->Value() + 1) * IndustryStep;
    SandboxManager::AlliedIndustry = (AlliedIndustryDropdown->Value() + 1) * IndustryStep;
    SandboxManager::AxisArmy = AxisArmyDropdown->Value();
    SandboxManager::AlliedArmy = AlliedArmyDropdown->Value();
    SandboxManager::AxisAir = AxisAirDropdown->Value();
    SandboxManager::AlliedAir = AlliedAirDropdown->Value();
    SandboxManager::AxisSea = AxisSeaDropdown->Value();
    SandboxManager::AlliedSea = AlliedSeaDropdown->Value();
    SandboxManager::Difficulty = SandboxDifficultyDropdown->Value();
    SandboxManager::BaseOwnership = SandboxBaseOwnershipDropdown->Value();
    SandboxManager::PartisanLevel = SandboxPartisanDropdown->Value();
    ShowSaveSlots("Select Save Slot");
}

void MenuManager::StartCustomMission() {
    if (CustomMissionDropdown->Value() == 0)
        return;
    const std::optional<SaveFile> mission = ReadMission(SelectedCustomMissionFilename);
    if (!mission)
        return SelectCustomMission(); // says so
    SandboxManager::SandboxEnabled = false;
    GameLogic::NewGame = false;
    GameLogic::Difficulty = CustomMissionDifficultyDropdown->Value();
    const int side = CustomMissionTeamSelectDropdown->Value();
    SeatPlayers(side, CustomMissionNationDropdownValues[static_cast<std::size_t>(side)]);
    GameLogic::Campaign = mission->CampaignName;
    Log::Info("Set campaign to ", GameLogic::Campaign);
    CustomMissionSelected = true;
    ShowSaveSlots("Select Save Slot");
}

void MenuManager::ContinueGame() {
    CustomMissionSelected = false;
    GameLogic::NewGame = false;
    ShowSaveSlots("Load Game");
}

void MenuManager::ContinueLastGame() {
    ContinueGame();
    StartGame(lastSavedSlot);
}

void MenuManager::ShowSaveSlots(const std::string &Title) {
    HideAllPanels();
    Write(SaveSlotHeading, Title);
    bool used = false;
    for (std::size_t slot = 0; slot < SaveSlotLabel.size(); ++slot) {
        used |= Files::Exists(SaveFile::SlotPath(static_cast<int>(slot)));
        if (Button *button = SaveSlotLabel[slot]->Object()->GetInParents<Button>())
            button->SetInteractive(GameLogic::NewGame || CustomMissionSelected || ValidSave[slot]);
    }
    Show(OverwriteWarning, GameLogic::NewGame || (CustomMissionSelected && used));
    Show(SaveSlotPanel);
}

void MenuManager::ChooseSaveSlot(int slot) {
    const bool begins = GameLogic::NewGame || CustomMissionSelected;
    if (!begins || !Files::Exists(SaveFile::SlotPath(slot)))
        return StartGame(slot);
    slotToReplace = slot;
    // Another window may have saved there since the list was shown.
    Write(ReplaceQuestionText, "The new game will replace this one for good:\n\n" + GetSaveFileDetails(slot));
    Show(ReplaceQuestion);
}

void MenuManager::ReplaceSavedGame() {
    Hide(ReplaceQuestion);
    StartGame(slotToReplace);
}

void MenuManager::StartGame(int SaveSlot) {
    if (!GameLogic::NewGame) {
        const bool valid = SaveSlot >= 0 && static_cast<std::size_t>(SaveSlot) < ValidSave.size() &&
                           ValidSave[static_cast<std::size_t>(SaveSlot)];
        if (!valid && !CustomMissionSelected)
            return;
        GameLogic::LoadFile =
            CustomMissionSelected ? SelectedCustomMissionFilename : SaveFile::SlotPath(SaveSlot);
    }
    GameLogic::SaveSlot = SaveSlot;
    GameScreen::MissionEditorEnabled = false;
    Stage::LoadInBackground("game");
    Show(LoadingOverlay);
}

void MenuManager::StartMissionEditor() {
    std::string mission;
    if (const std::string path = ChosenMissionPath(*MissionEditorDropdown); !path.empty()) {
        Log::Info("Reading mission ", path);
        const std::optional<std::string> text = Files::ReadText(path);
        if (!text)
            return Log::Error("Can't read ", path);
        mission = *text;
    }
    GameScreen::MissionEditorEnabled = true;
    GameScreen::MissionSaveFileString = mission;
    Stage::LoadInBackground("game");
    Show(LoadingOverlay);
}

std::string MenuManager::GetSaveFileDetails(int SaveSlot) const {
    return SaveSlotSummary::Of(SaveSlot).Text;
}

void MenuManager::SummariseSaveSlots() {
    ValidSave.assign(SaveSlotLabel.size(), false);
    lastSavedSlot = -1;
    Date latest;
    for (std::size_t i = 0; i < SaveSlotLabel.size(); ++i) {
        const int slot = static_cast<int>(i);
        const SaveSlotSummary summary = SaveSlotSummary::Of(slot);
        Write(SaveSlotLabel[i], summary.Text);
        ValidSave[i] = summary.Loadable;
        const std::optional<Date> saved = Files::CreationTime(SaveFile::SlotPath(slot));
        if (!summary.Loadable || !saved || *saved < latest)
            continue;
        latest = *saved;
        lastSavedSlot = slot;
        Write(LastGameText, summary.Text);
    }
    Show(LastGameButton, lastSavedSlot >= 0);
}

} // namespace quorvan
