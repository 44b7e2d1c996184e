#include "FrontEnd/MenuManager.h"
#include "Model/Nations.h"
#include "Model/Teams.h"
#include "TurnEngine/SandboxManager.h"
#include "interface/Layout.h"
#include "interface/SceneParts.h"
#include "platform/Log.h"
#include "platform/Text.h"

#include <algorithm>
#include <sstream>

namespace quorvan {

namespace {

constexpr std::string_view HotSeatDescription = "Two players will take turns, one controlling each side.";

std::string DescribeSide(int side, int nation, const CampaignRow &campaign) {
    if (side == Teams::AXIS)
        return "You will control all Axis nations.";
    if (side == Teams::ALLIED)
        return "You will control all Allied nations.";
    if (side == MenuManager::BOTH_SIDES)
        return std::string(HotSeatDescription);
    const std::string_view team =
        Nations::GetTeam(nation) == Teams::AXIS ? campaign.AxisName : campaign.AlliesName;
    const auto rowIn = [&](const auto &nations) {
        const auto row = std::ranges::find_if(nations, [&](const LateNation &each) {
            return each.FileName == campaign.FileName && each.Nation == nation;
        });
        return row == nations.end() ? nullptr : &*row;
    };
    const auto month = [](const LateNation &row) { return Utilities::DateIntToText(row.Month); };
    if (const LateNation *late = rowIn(LateNations))
        return Nations::GetName(nation) + ": your first forces arrive in " + month(*late) +
               ". The AI leads the others.";
    if (const LateNation *beaten = rowIn(ShortLivedNations))
        return Nations::GetName(nation) + " may fall within weeks. " +
               (beaten->Month ? "Your next forces arrive in " + month(*beaten) : "No new forces will come") +
               ".";
    return "You will command the forces of " + Nations::GetName(nation) + ". Other " + std::string(team) +
           " nations will be controlled by the AI.";
}

const CampaignRow *FindCampaign(std::string_view CampaignRow::*column, std::string_view text) {
    const auto row = std::find_if(CampaignTable.begin(), CampaignTable.end(),
                                  [&](const CampaignRow &each) { return each.*column == text; });
    if (row != CampaignTable.end())
        return row;
    Log::Error("Campaign '", text, "' not found!");
    return nullptr;
}

std::vector<int> ReadNations(std::string_view list) {
    std::vector<int> nations;
    std::istringstream pieces{std::string(list)};
    for (std::string piece; std::getline(pieces, piece, ',');) {
        Log::Info("Parsing ", piece);
        nations.push_back(Text::ParseInt(piece).value_or(Nations::GENERIC));
    }
    return nations;
}

} // namespace

std::string MenuManager::GetCampaignFileName(std::string_view DisplayName) {
    const CampaignRow *row = FindCampaign(&CampaignRow::DisplayName, DisplayName);
    return std::string(row ? row->FileName : "Barbarossa");
}

std::string MenuManager::GetCampaignDisplayName(std::string_view FileName) {
    const CampaignRow *row = FindCampaign(&CampaignRow::FileName, FileName);
    return std::string(row ? row->DisplayName : "Unknown campaign");
}

void MenuManager::ShowCampaignSelect() {
    SelectCampaignTeam();
    CampaignSelectDropdown->ClearOptions();
    Log::Info("Campaigns in dictionary: ", CampaignDictionary.size());
    const std::size_t rows = CampaignDictionary.size() - (ShowSecret ? 0 : 1);
    std::vector<std::string> names;
    for (std::size_t row = 0; row < rows; ++row) {
        if (CampaignDictionary[row].FileName.find("Sandbox") != std::string_view::npos)
            continue;
        Log::Info("Adding campaign ", row);
        Log::Info(CampaignDictionary[row].DisplayName);
        names.emplace_back(CampaignDictionary[row].DisplayName);
    }
    CampaignSelectDropdown->AddOptions(names);
    CampaignSelectDropdown->SetValueSilently(0);
    UpdateCampaignDescription();
}

void MenuManager::ShowNextCampaign(int step) {
    const int count = static_cast<int>(CampaignSelectDropdown->Options().size());
    CampaignSelectDropdown->SetValue((CampaignSelectDropdown->Value() + step + count) % count);
}

const CampaignRow &MenuManager::ChosenCampaign(const Dropdown &list) {
    const CampaignRow *row = FindCampaign(&CampaignRow::DisplayName, list.ChosenText());
    return row ? *row : CampaignDictionary.front();
}

void MenuManager::UpdateCampaignDescription() {
    const CampaignRow &campaign = ChosenCampaign(*CampaignSelectDropdown);
    for (SceneObject *description : CampaignDescriptions->Children())
        description->SetActive(false);
    Show(CampaignDescriptions->Child(campaign.DisplayName));

    TeamSelectDropdown->RemoveOptions();
    TeamSelectDropdown->AddOptions(
        GetAllowedNationalities(campaign.NationString, campaign.AxisName, campaign.AlliesName));
    Show(CampaignDifficultyDropdown);
    const bool tutorial = campaign.DisplayName.find("tutorial") != std::string_view::npos;
    if (tutorial)
        TeamSelectDropdown->SetValueSilently(Teams::ALLIED);
    TeamSelectDropdown->SetInteractive(!tutorial);
    DescribeCampaignSide();
}

std::vector<std::string> MenuManager::GetAllowedNationalities(std::string_view NationString,
                                                              std::string_view AxisName,
                                                              std::string_view AlliesName) {
    std::vector<std::string> sides{std::string(AxisName), std::string(AlliesName), "Both sides [hotseat]"};
    NationDropdownValues.assign(sides.size(), Nations::GENERIC);
    if (NationString.empty())
        return sides;
    Log::Info("Allowed nationalities: ", NationString);
    for (const int nation : ReadNations(NationString)) {
        sides.push_back(nation < Nations::COALITION_CODE
                            ? Nations::GetName(nation)
                            : Nations::GetCoalitionName(nation - Nations::COALITION_CODE));
        NationDropdownValues.push_back(nation);
    }
    return sides;
}

void MenuManager::SelectTeamForCampaign() {
    DescribeCampaignSide();
    Show(CampaignDifficultyDropdown, TeamSelectDropdown->Value() != BOTH_SIDES);
}

void MenuManager::DescribeCampaignSide() {
    PlaceSideDescription(CampaignSidePlace);
    const int side = TeamSelectDropdown->Value();
    Write(SelectedNationDescription, DescribeSide(side, NationDropdownValues[static_cast<std::size_t>(side)],
                                                  ChosenCampaign(*CampaignSelectDropdown)));
}

void MenuManager::SelectTeamForSandbox() {
    PlaceSideDescription(SandboxSidePlace);
    const int side = SandboxTeamSelectDropdown->Value();
    const CampaignRow names{"", "", "", "Axis", "Allies"};
    Write(SelectedNationDescription,
          DescribeSide(side, SandboxNationDropdownValues[static_cast<std::size_t>(side)], names));
}

// A nation without land on the chosen map would have nothing to command.
void MenuManager::OfferSandboxSides() {
    const int ownership = SandboxBaseOwnershipDropdown->Value();
    const bool drawn =
        ownership == SandboxManager::RANDOM_NATIONS || ownership == SandboxManager::RANDOM_FULL;
    const std::vector<int> offered =
        ReadNations(drawn ? DrawnNations : ChosenCampaign(*SandboxSelectDropdown).NationString);

    std::vector<std::string> names{"Axis", "Allies", "Both sides [hotseat]"};
    SandboxNationDropdownValues.assign(names.size(), Nations::GENERIC);
    for (const int nation : SandboxNationTable)
        if (std::ranges::count(offered, nation) > 0) {
            names.push_back(Nations::GetName(nation));
            SandboxNationDropdownValues.push_back(nation);
        }
    const auto chosen = std::ranges::find(names, SandboxTeamSelectDropdown->ChosenText());
    const bool kept = chosen != names.end();
    SandboxTeamSelectDropdown->ClearOptions();
    SandboxTeamSelectDropdown->AddOptions(names);
    SandboxTeamSelectDropdown->SetValueSilently(kept ? static_cast<int>(chosen - names.begin())
                                                     : Teams::ALLIED);
    SelectTeamForSandbox();
}

// Both panels show the same label.
void MenuManager::PlaceSideDescription(SceneObject *place) {
    SceneObject *label = SelectedNationDescription->Object();
    if (place && label->Parent() != place)
        label->SetParent(place);
}

void MenuManager::ClickMenuDropdown() {
    if (++CampaignMenuClicks < CLICKS_TO_SECRET)
        return;
    ShowSecret = true;
    ShowCampaignSelect();
}

} // namespace quorvan
