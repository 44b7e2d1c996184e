#pragma once

#include "FrontEnd/CampaignTable.h"
#include "Model/Nations.h"
#include "interface/Dropdown.h"
#include "scene/Component.h"

#include <array>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace quorvan {

class Label;
class ScrollView;
class SoundSource;
class TextField;
struct SaveFile;

// The main menu. It shows one of its panels at a time, keeps the options, and hands every game to the game
// scene through static values. The menu scene is loaded anew after every game.
//
// Its operations stand in one file an area:
//     MenuManager.cpp             life cycle, panels, quitting
//     MenuManagerOptions.cpp      the options and their file
//     MenuManagerCampaigns.cpp    choosing a campaign and a side
//     MenuManagerStart.cpp        starting a game, save slots
//     MenuManagerMissions.cpp     lists of custom missions
//     MenuManagerSharing.cpp      sending missions to other players, and fetching theirs
class MenuManager : public Component {
public:
    static constexpr auto &CampaignDictionary = CampaignTable;
    // Whom the sandbox's list of sides offers, in this order, as far as they have land on the chosen map.
    // clang-format off
    static constexpr std::array<int, 31> SandboxNationTable{
        Nations::GENERIC, Nations::GENERIC, Nations::GENERIC, // whole sides, and both
        Nations::GERMANY, Nations::US, Nations::BRITAIN, Nations::USSR, Nations::ITALY, Nations::FRANCE,
        Nations::FREE_FRANCE, Nations::VICHY_FRANCE, Nations::KINGDOM_OF_YUGOSLAVIA, Nations::ROMANIA,
        Nations::POLAND, Nations::FINLAND, Nations::CANADA, Nations::GREECE, Nations::BULGARIA,
        Nations::HUNGARY, Nations::BELGIUM, Nations::DUTCH, Nations::DENMARK, Nations::NORWAY,
        Nations::YUGOSLAVIA_NRA, Nations::CROATIA, Nations::KINGDOM_OF_ROMANIA, Nations::AUSTRALIA,
        Nations::NEW_ZEALAND,
        Nations::COALITION_CODE + Nations::COMMONWEALTH, Nations::COALITION_CODE + Nations::WESTERN_ALLIES,
        Nations::COALITION_CODE + Nations::AXIS_MINOR};
    // clang-format on
    static constexpr int BOTH_SIDES = 2; // in the lists of sides; nations and coalitions follow
    static constexpr int CLICKS_TO_SECRET = 10;

    // Panels.
    SceneObject *MenuCanvas = nullptr;
    SceneObject *MenuPanel = nullptr;
    SceneObject *IntroPanel = nullptr; // campaigns
    SceneObject *ManualPanel = nullptr;
    SceneObject *OptionsPanel = nullptr;
    SceneObject *SandboxPanel = nullptr;
    SceneObject *SaveSlotPanel = nullptr;
    SceneObject *CustomMissionPanel = nullptr;
    SceneObject *MissionEditorPanel = nullptr;
    SceneObject *LoadingOverlay = nullptr;

    // The main menu.
    SceneObject *ContinueButton = nullptr;
    SceneObject *LastGameButton = nullptr; // goes straight on with the game that was saved last
    Label *LastGameText = nullptr;
    Label *VersionText = nullptr;
    Label *LoadProblem = nullptr; // shown when the player comes back from a game that could not be loaded
    SoundSource *MusicPlayer = nullptr;
    ScrollView *ManualScroller = nullptr;

    // Campaigns.
    Dropdown *CampaignSelectDropdown = nullptr;
    SceneObject *CampaignDescriptions = nullptr; // a child a campaign, with its display name
    Dropdown *CampaignDifficultyDropdown = nullptr;
    Dropdown *TeamSelectDropdown = nullptr;
    Label *SelectedNationDescription = nullptr; // shared with the sandbox panel, and moved there
    SceneObject *CampaignSidePlace = nullptr;
    SceneObject *SandboxSidePlace = nullptr;
    int CampaignMenuClicks = 0;
    bool ShowSecret = false; // the hidden campaign is listed

    // Options.
    Dropdown *MusicDropdown = nullptr;
    Dropdown *MapStyleDropdown = nullptr;
    Dropdown *CutsceneDropdown = nullptr;
    Dropdown *EndTurnConfirmDropdown = nullptr;
    Dropdown *ShowLabelDropdown = nullptr;
    Dropdown *ScreenRotationDropdown = nullptr;
    Dropdown *ShowAIBattleReportsDropdown = nullptr;

    // Sandbox.
    Dropdown *SandboxSelectDropdown = nullptr;
    Dropdown *SandboxTeamSelectDropdown = nullptr;
    Dropdown *SandboxMonthSelectDropdown = nullptr;
    Dropdown *SandboxYearSelectDropdown = nullptr;
    Dropdown *AxisIndustryDropdown = nullptr;
    Dropdown *AlliedIndustryDropdown = nullptr;
    Dropdown *AxisArmyDropdown = nullptr;
    Dropdown *AlliedArmyDropdown = nullptr;
    Dropdown *AxisAirDropdown = nullptr;
    Dropdown *AlliedAirDropdown = nullptr;
    Dropdown *AxisSeaDropdown = nullptr;
    Dropdown *AlliedSeaDropdown = nullptr;
    Dropdown *SandboxDifficultyDropdown = nullptr;
    Dropdown *SandboxBaseOwnershipDropdown = nullptr;
    Dropdown *SandboxPartisanDropdown = nullptr;

    // Save slots, as many as there are labels.
    std::vector<Label *> SaveSlotLabel;
    std::vector<bool> ValidSave; // there is a game to go on with
    Label *SaveSlotHeading = nullptr;
    SceneObject *OverwriteWarning = nullptr;
    SceneObject *ReplaceQuestion = nullptr; // before a new game takes the place of another
    Label *ReplaceQuestionText = nullptr;

    // Custom missions. Both lists have one entry of their own and then those of CustomMissionFilenames.
    std::vector<std::string> CustomMissionFilenames;
    std::string SelectedCustomMissionFilename; // with its path
    bool CustomMissionSelected = false;        // the next slot chosen starts one
    Dropdown *CustomMissionDropdown = nullptr;
    Label *CustomMissionDate = nullptr;
    Label *CustomMissionDescription = nullptr;
    SceneObject *CustomMissionChoices = nullptr; // seen once a mission is chosen
    SceneObject *NoMissionsText = nullptr;
    Dropdown *CustomMissionTeamSelectDropdown = nullptr;
    Dropdown *CustomMissionDifficultyDropdown = nullptr;

    // The missions to edit.
    Dropdown *MissionEditorDropdown = nullptr;
    Label *SelectedMissionDetails = nullptr;
    SceneObject *MissionFileButtons = nullptr; // for a mission that there is already
    SceneObject *DeleteQuestion = nullptr;
    Label *DeleteQuestionText = nullptr;

    // Sharing missions.
    Label *UploadText = nullptr;
    SceneObject *DownloadPopup = nullptr;
    TextField *DownloadCode = nullptr;
    Label *DownloadResult = nullptr;
    SceneObject *DownloadButton = nullptr;
    SceneObject *PlayDownloadedButton = nullptr;
    std::string LastDownloadedMission; // its file's name

    void Describe(Fields &fields) override;
    void OnStart() override;

    // Panels.
    void HideAllPanels();
    void ShowMenu();
    void SelectCampaignTeam(); // the campaign panel as it was left
    void ShowCampaignTeamSelect() { HideAllPanels(); }
    void ShowSandboxSetup();
    void ShowManual();
    void ShowOptions();
    void QuitGame();

    // Options. Each setter applies the choice of its drop-down and saves all of them.
    void LoadOptions();
    void SaveOptions();
    void SetAudioOnOff();
    void SetCutscenesOnOff();
    void SetMapStyle();
    void SetEndTurnConfirmation();
    void SetLabels();
    void SetAIBattleReports();
    void SetScreenRotation();
    static std::string OptionsPath();

    // Campaigns.
    static std::string GetCampaignFileName(std::string_view DisplayName);
    static std::string GetCampaignDisplayName(std::string_view FileName);
    void ShowCampaignSelect();
    void ShowNextCampaign(int step); // leafs through the list
    void UpdateCampaignDescription();
    std::vector<std::string> GetAllowedNationalities(std::string_view NationString, std::string_view AxisName,
                                                     std::string_view AlliesName);
    void SelectTeamForCampaign();
    void SelectTeamForSandbox();
    void ChooseSandboxMap();
    void OfferSandboxSides();
    void ClickMenuDropdown();

    // Starting a game.
    void StartCampaign();
    void StartSandbox();
    void StartCustomMission();
    void ContinueGame();
    void ContinueLastGame();
    void ShowSaveSlots(const std::string &Title);
    void ChooseSaveSlot(int slot);
    void ReplaceSavedGame();
    void StartGame(int SaveSlot);
    void StartMissionEditor();
    std::string GetSaveFileDetails(int SaveSlot) const;

    // Custom missions.
    void ShowCustomMissions();
    void SetupCustomMissionList();
    void SelectCustomMission();
    std::vector<std::string> GetAllowedCustomMissionNationalities(const SaveFile &SaveData,
                                                                  const std::string &AxisName,
                                                                  const std::string &AlliesName);
    void ShowMissionEditorPanel();
    void SetupMissionEditorList();
    void SelectMissionEditorMission();
    void AskBeforeDeleting();
    void DeleteSelectedCustomMission();

    // Sharing missions.
    void UploadMission();
    Routine UploadMissionCoroutine(std::string data);
    void ShowDownloadPopup();
    void HideDownloadPopup();
    void DownloadMission();
    Routine DownloadMissionCoroutine(std::string code);
    void PlayDownloadedMission();

private:
    Routine FetchMapAhead();
    static const CampaignRow &ChosenCampaign(const Dropdown &list);
    void DescribeCampaignSide();
    void PlaceSideDescription(SceneObject *place);
    void SummariseSaveSlots();
    static std::optional<SaveFile> ReadMission(const std::string &path);
    void ListMissions(Dropdown &list, const std::string &firstOption);
    std::string ChosenMission(const Dropdown &list) const; // its file, or "" for the list's own entry
    std::string ChosenMissionPath(const Dropdown &list) const;
    void KeepDownloadedMission(const std::string &code, const std::string &reply);

    std::vector<int> NationDropdownValues; // the nation behind each entry of TeamSelectDropdown
    std::vector<int> CustomMissionNationDropdownValues;
    std::vector<int> SandboxNationDropdownValues;
    int lastSavedSlot = -1;
    int slotToReplace = -1;
};

} // namespace quorvan
