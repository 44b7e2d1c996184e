#include "FrontEnd/MenuManager.h"

#include "GameScreen.h"
#include "GameScreen/MusicManager.h"
#include "MapManager.h"
#include "TurnEngine/GameLogic.h"
#include "interface/SceneParts.h"
#include "interface/ScrollView.h"
#include "interface/TextField.h"
#include "platform/Files.h"
#include "platform/Log.h"
#include "platform/Window.h"
#include "scene/Fields.h"
#include "scene/SoundSource.h"

namespace quorvan {

void MenuManager::OnStart() {
    Write(VersionText, std::string("Quorvan ") + Window::Version());
    Show(ContinueButton);
    if (Files::Exists(OptionsPath()))
        LoadOptions();
    else
        SaveOptions();
    ShowMenu();
    LoadProblem->Object()->SetActive(std::exchange(GameLogic::LoadFailed, false));
    if (MusicManager::MusicEnabled)
        MusicPlayer->Play();
    SummariseSaveSlots();
    GameScreen::MissionEditorEnabled = false;
    Hide(LoadingOverlay);
    StartRoutine(FetchMapAhead());
}

// While the player looks at the menu, the map gets ready for him.
Routine MenuManager::FetchMapAhead() {
    co_yield Seconds{0.3f};
    MapManager::FetchAhead();
}

void MenuManager::HideAllPanels() {
    Hide(MenuPanel, ManualPanel, SaveSlotPanel, IntroPanel, CustomMissionPanel, MissionEditorPanel,
         OptionsPanel, SandboxPanel);
}

void MenuManager::ShowMenu() {
    HideAllPanels();
    Show(MenuPanel);
    CampaignMenuClicks = 0;
}

void MenuManager::SelectCampaignTeam() {
    HideAllPanels();
    Show(IntroPanel);
}

void MenuManager::ShowManual() {
    HideAllPanels();
    Show(ManualPanel);
    ManualScroller->SetVerticalPosition(1);
}

void MenuManager::ShowOptions() {
    HideAllPanels();
    Show(OptionsPanel);
}

void MenuManager::QuitGame() {
    Log::Info("Quitting application...");
    if (Window::Kind == Window::Platform::Phone)
        Window::MoveToBack();
    else
        Window::Quit();
}

void MenuManager::Describe(Fields &fields) {
    fields("MenuCanvas", MenuCanvas);
    fields("MenuPanel", MenuPanel);
    fields("IntroPanel", IntroPanel);
    fields("ManualPanel", ManualPanel);
    fields("OptionsPanel", OptionsPanel);
    fields("SandboxPanel", SandboxPanel);
    fields("SaveSlotPanel", SaveSlotPanel);
    fields("CustomMissionPanel", CustomMissionPanel);
    fields("MissionEditorPanel", MissionEditorPanel);
    fields("LoadingOverlay", LoadingOverlay);

    fields("ContinueButton", ContinueButton);
    fields("LastGameButton", LastGameButton);
    fields("LastGameText", LastGameText);
    fields("VersionText", VersionText);
    fields("LoadProblem", LoadProblem);
    fields("MusicPlayer", MusicPlayer);
    fields("ManualScroller", ManualScroller);

    fields("CampaignSelectDropdown", CampaignSelectDropdown);
    fields("CampaignDescriptions", CampaignDescriptions);
    fields("CampaignDifficultyDropdown", CampaignDifficultyDropdown);
    fields("TeamSelectDropdown", TeamSelectDropdown);
    fields("SelectedNationDescription", SelectedNationDescription);
    fields("CampaignSidePlace", CampaignSidePlace);
    fields("SandboxSidePlace", SandboxSidePlace);

    fields("MusicDropdown", MusicDropdown);
    fields("MapStyleDropdown", MapStyleDropdown);
    fields("CutsceneDropdown", CutsceneDropdown);
    fields("EndTurnConfirmDropdown", EndTurnConfirmDropdown);
    fields("ShowLabelDropdown", ShowLabelDropdown);
    fields("ScreenRotationDropdown", ScreenRotationDropdown);
    fields("ShowAIBattleReportsDropdown", ShowAIBattleReportsDropdown);

    fields("SandboxSelectDropdown", SandboxSelectDropdown);
    fields("SandboxTeamSelectDropdown", SandboxTeamSelectDropdown);
    fields("SandboxMonthSelectDropdown", SandboxMonthSelectDropdown);
    fields("SandboxYearSelectDropdown", SandboxYearSelectDropdown);
    fields("AxisIndustryDropdown", AxisIndustryDropdown);
    fields("AlliedIndustryDropdown", AlliedIndustryDropdown);
    fields("AxisArmyDropdown", AxisArmyDropdown);
    fields("AlliedArmyDropdown", AlliedArmyDropdown);
    fields("AxisAirDropdown", AxisAirDropdown);
    fields("AlliedAirDropdown", AlliedAirDropdown);
    fields("AxisSeaDropdown", AxisSeaDropdown);
    fields("AlliedSeaDropdown", AlliedSeaDropdown);
    fields("SandboxDifficultyDropdown", SandboxDifficultyDropdown);
    fields("SandboxBaseOwnershipDropdown", SandboxBaseOwnershipDropdown);
    fields("SandboxPartisanDropdown", SandboxPartisanDropdown);

    fields("SaveSlotLabel", SaveSlotLabel);
    fields("SaveSlotHeading", SaveSlotHeading);
    fields("OverwriteWarning", OverwriteWarning);
    fields("ReplaceQuestion", ReplaceQuestion);
    fields("ReplaceQuestionText", ReplaceQuestionText);

    fields("CustomMissionDropdown", CustomMissionDropdown);
    fields("CustomMissionDate", CustomMissionDate);
    fields("CustomMissionDescription", CustomMissionDescription);
    fields("CustomMissionChoices", CustomMissionChoices);
    fields("NoMissionsText", NoMissionsText);
    fields("CustomMissionTeamSelectDropdown", CustomMissionTeamSelectDropdown);
    fields("CustomMissionDifficultyDropdown", CustomMissionDifficultyDropdown);
    fields("MissionEditorDropdown", MissionEditorDropdown);
    fields("SelectedMissionDetails", SelectedMissionDetails);
    fields("MissionFileButtons", MissionFileButtons);
    fields("DeleteQuestion", DeleteQuestion);
    fields("DeleteQuestionText", DeleteQuestionText);
    fields("UploadText", UploadText);
    fields("DownloadPopup", DownloadPopup);
    fields("DownloadCode", DownloadCode);
    fields("DownloadResult", DownloadResult);
    fields("DownloadButton", DownloadButton);
    fields("PlayDownloadedButton", PlayDownloadedButton);

    fields.Operation("ShowMenu", &MenuManager::ShowMenu, this);
    fields.Operation("ShowCampaignSelect", &MenuManager::ShowCampaignSelect, this);
    fields.Operation("ShowSandboxSetup", &MenuManager::ShowSandboxSetup, this);
    fields.Operation("ShowManual", &MenuManager::ShowManual, this);
    fields.Operation("ShowOptions", &MenuManager::ShowOptions, this);
    fields.Operation("QuitGame", &MenuManager::QuitGame, this);

    fields.Operation("SetAudioOnOff", &MenuManager::SetAudioOnOff, this);
    fields.Operation("SetCutscenesOnOff", &MenuManager::SetCutscenesOnOff, this);
    fields.Operation("SetMapStyle", &MenuManager::SetMapStyle, this);
    fields.Operation("SetEndTurnConfirmation", &MenuManager::SetEndTurnConfirmation, this);
    fields.Operation("SetLabels", &MenuManager::SetLabels, this);
    fields.Operation("SetAIBattleReports", &MenuManager::SetAIBattleReports, this);
    fields.Operation("SetScreenRotation", &MenuManager::SetScreenRotation, this);

    fields.Operation("ShowNextCampaign", &MenuManager::ShowNextCampaign, this);
    fields.Operation("UpdateCampaignDescription", &MenuManager::UpdateCampaignDescription, this);
    fields.Operation("SelectTeamForCampaign", &MenuManager::SelectTeamForCampaign, this);
    fields.Operation("SelectTeamForSandbox", &MenuManager::SelectTeamForSandbox, this);
    fields.Operation("ChooseSandboxMap", &MenuManager::ChooseSandboxMap, this);
    fields.Operation("OfferSandboxSides", &MenuManager::OfferSandboxSides, this);
    fields.Operation("ClickMenuDropdown", &MenuManager::ClickMenuDropdown, this);

    fields.Operation("StartCampaign", &MenuManager::StartCampaign, this);
    fields.Operation("StartSandbox", &MenuManager::StartSandbox, this);
    fields.Operation("ContinueGame", &MenuManager::ContinueGame, this);
    fields.Operation("ContinueLastGame", &MenuManager::ContinueLastGame, this);
    fields.Operation("ChooseSaveSlot", &MenuManager::ChooseSaveSlot, this);
    fields.Operation("ReplaceSavedGame", &MenuManager::ReplaceSavedGame, this);
    fields.Operation("StartMissionEditor", &MenuManager::StartMissionEditor, this);

    fields.Operation("ShowCustomMissions", &MenuManager::ShowCustomMissions, this);
    fields.Operation("SelectCustomMission", &MenuManager::SelectCustomMission, this);
    fields.Operation("StartCustomMission", &MenuManager::StartCustomMission, this);
    fields.Operation("ShowMissionEditorPanel", &MenuManager::ShowMissionEditorPanel, this);
    fields.Operation("SelectMissionEditorMission", &MenuManager::SelectMissionEditorMission, this);
    fields.Operation("AskBeforeDeleting", &MenuManager::AskBeforeDeleting, this);
    fields.Operation("DeleteSelectedCustomMission", &MenuManager::DeleteSelectedCustomMission, this);

    fields.Operation("UploadMission", &MenuManager::UploadMission, this);
    fields.Operation("ShowDownloadPopup", &MenuManager::ShowDownloadPopup, this);
    fields.Operation("HideDownloadPopup", &MenuManager::HideDownloadPopup, this);
    fields.Operation("DownloadMission", &MenuManager::DownloadMission, this);
    fields.Operation("PlayDownloadedMission", &MenuManager::PlayDownloadedMission, this);
}

} // namespace quorvan
