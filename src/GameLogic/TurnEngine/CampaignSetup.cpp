#include "GameScreen.h"
#include "GroundForces/VehicleDictionary.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Teams.h"
#include "Model/UnitManager.h"
#include "Model/Utilities.h"
#include "Model/WorldMap.h"
#include "Opponent/AI.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/SandboxGenerator.h"
#include "TurnEngine/SandboxManager.h"
#include "TurnEngine/VictoryCondition.h"
#include "platform/Log.h"
#include "scene/Scene.h"

#include <algorithm>
#include <unordered_set>

namespace quorvan {

namespace {

std::vector<Location *> AllLocations(const VictoryCondition &campaign) {
    std::vector<Location *> all;
    if (const SceneObject *parent = campaign.Object()->Child("Locations"))
        for (const SceneObject *child : parent->Children())
            if (Location *location = child->Get<Location>())
                all.push_back(location);
    return all;
}

// Those with the given names, in the order of the map; without names all of them.
std::vector<Location *> Choose(std::vector<Location *> locations, const std::vector<std::string> *names) {
    if (names) {
        const std::unordered_set<std::string_view> wanted(names->begin(), names->end());
        std::erase_if(locations, [&wanted](const Location *l) { return !wanted.contains(l->Name); });
    }
    return locations;
}

// Takes places off the map that a loaded game does without. They stay in the scene, hidden, since campaign
// settings may still name them.
void SetAside(const std::vector<Location *> &all, const std::unordered_set<const Location *> &kept) {
    SceneObject *attic = nullptr;
    for (Location *location : all) {
        if (kept.contains(location)) {
            std::erase_if(location->LandRoute, [&kept](const Location *to) { return !kept.contains(to); });
            continue;
        }
        Log::Info("SetCampaign() Location ", location->Name, " is not in campaign");
        if (!attic)
            attic = location->Scene()->Add("Locations not in campaign", false);
        location->Object()->SetParent(attic);
    }
}

} // namespace

bool GameLogic::CanPlay(const std::string &CampaignName,
                        const std::vector<std::string> *LocationsInCampaign) const {
    const VictoryCondition *campaign = WorldMap::GetCampaign(
        *Scene(), CampaignName, LocationsInCampaign ? *LocationsInCampaign : std::vector<std::string>());
    if (!campaign)
        Log::Error("There is no campaign named ", CampaignName);
    else if (Choose(AllLocations(*campaign), LocationsInCampaign).empty())
        Log::Error("None of the places of ", CampaignName, " is on the map");
    else
        return true;
    return false;
}

bool GameLogic::SetCampaign(const std::string &CampaignName,
                            const std::vector<std::string> *LocationsInCampaign) {
    if (!CanPlay(CampaignName, LocationsInCampaign)) {
        ui->ReturnToMenu();
        return false;
    }
    for (Order *o : order) // before the units that they name are gone
        DeleteOrder(o);
    Campaign = CampaignName;
    UnitManager::ResetWarships();
    victory = WorldMap::GetCampaign(*Scene(), CampaignName);
    for (const VictoryCondition *campaign : Scene()->FindAll<VictoryCondition>(true))
        campaign->Object()->SetActive(campaign == victory);

    lman->LocationParent = victory->Object()->Child("Locations");
    const std::vector<Location *> all = AllLocations(*victory);
    lman->location = Choose(all, LocationsInCampaign);
    Log::Info("SetCampaign() ", all.size(), " locations available");
    SpainInvolved = false;
    if (LocationsInCampaign) {
        Log::Info("SetCampaign() ", LocationsInCampaign->size(), " locations in campaign");
        SetAside(all, {lman->location.begin(), lman->location.end()});
        SpainInvolved = std::any_of(lman->location.begin(), lman->location.end(), [](const Location *l) {
            return l->Nationality == Nations::NATIONALIST_SPAIN ||
                   l->Nationality == Nations::REPUBLICAN_SPAIN;
        });
    }
    lman->Initialise();
    VehicleDictionary::Initialise();

    Teams::AxisTeamNation = victory->TeamNames[Teams::AXIS];
    Teams::AlliedTeamNation = victory->TeamNames[Teams::ALLIED];
    ui->SetMapCamera(lman->GetDefaultCameraPosition(), static_cast<float>(lman->GetDefaultCameraZoom()));

    if (SandboxManager::SandboxEnabled)
        SandboxGenerator(*this).Run();
    else
        ApplyCampaignSettings();
    DateStatic = CalculateDateInt(0);
    if (NewGame)
        UpdateWeather(); // the first turn has the weather of its season too

    uman->InitialiseUnits();
    if (!SandboxManager::SandboxEnabled && NewGame)
        uman->SetupCampaignUnits(false);
    SeatPlayers();
    BriefCommanders();
    RememberOwners(); // no place has been taken yet
    Nations::OldDiplomaticStatus = Nations::DiplomaticStatus;
    if (TutorialCanvas)
        TutorialCanvas->SetActive(CampaignName == "Husky");
    return true;
}

void GameLogic::ApplyCampaignSettings() {
    date = Date(victory->StartYear, victory->StartMonth, 1).AddDays(victory->StartOffsetDays);
    IndustryScore = {victory->AxisIndustry, victory->AlliedIndustry};
    DynamicIndustry = victory->DynamicIndustry;
    TimeIncrement = victory->TimeIncrement;
    DisplayTimeIncrement = victory->DisplayTimeIncrement;
    Nations::DiplomaticStatus = victory->Diplomacy;
}

// Who plays which side: the players, and the computer for the rest.
void GameLogic::SeatPlayers() {
    AIEnabled = PlayerCount == 1;
    FriendlyAI = AIEnabled && PlayerNation[0] != Nations::GENERIC;
    if (FriendlyAI)
        PlayerTeam[0] = Nations::GetTeam(PlayerNation[0]);
    ui->Team = fai->team = ai->OtherTeam = PlayerTeam[0];
    ui->OtherTeam = ai->team = fai->OtherTeam = Utilities::OtherTeam(PlayerTeam[0]);
}

// Tells the computer's commanders how the campaign wants their sides to be led.
void GameLogic::BriefCommanders() {
    ai->SetDifficulty(Difficulty);
    for (AI *commander : {ai, fai}) {
        commander->ScenarioAggression = victory->AIAggression[static_cast<size_t>(commander->team)];
        commander->Historical = victory->HistoricalWarDeclarations;
    }
}

void GameLogic::ClearOtherCampaigns() {
    CampaignsCleared = true;
    for (VictoryCondition *campaign : Scene()->FindAll<VictoryCondition>(true))
        if (!campaign->Object()->IsActive())
            campaign->Object()->Destroy();
}

} // namespace quorvan
