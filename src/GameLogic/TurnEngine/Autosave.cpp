#include "Model/Division.h"
#include "Model/DivisionType.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/TaskForceType.h"
#include "Model/Teams.h"
#include "Model/UnitManager.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/SandboxManager.h"
#include "TurnEngine/SaveFile.h"
#include "TurnEngine/VictoryCondition.h"
#include "platform/Files.h"
#include "platform/Log.h"
#include "scene/SceneObject.h"

#include <span>
#include <unordered_set>

namespace quorvan {

namespace {

constexpr int FILE_VERSION = 2;
constexpr int FIRST_PENDING_FLEET = -101; // then -102, -103 ...

std::vector<std::string> NamesOf(const std::vector<Location *> &locations) {
    std::vector<std::string> names;
    for (const Location *location : locations)
        names.push_back(location->Name);
    return names;
}

std::string KillList(std::span<const int> kills) {
    std::string text;
    for (const int count : kills)
        text += std::to_string(count) + ",";
    return text;
}

std::vector<int> ByTeam(const GameLogic::PerTeam &values) {
    return {values.begin(), values.end()};
}

LocationSave RecordOf(const Location &location) {
    LocationSave record;
    record.Name = location.Name;
    record.Team = location.Team;
    record.IntelLevel0 = location.IntelLevel[0];
    record.IntelLevel1 = location.IntelLevel[1];
    record.Nationality = location.Nationality;
    record.Damage = location.Damage;
    record.Infrastructure = 50;
    record.SupplyType = location.SupplyType;
    record.Temperature = location.Temperature;
    record.WeatherQuality = location.WeatherQuality;
    record.SnowCovered = location.SnowCovered;
    if (SandboxManager::SandboxEnabled)
        record.StrategicValue = location.StrategicValue;
    return record;
}

DivisionSave RecordOf(const Division &division) {
    DivisionSave record;
    record.ID = division.Index;
    record.Name = division.Name;
    record.LocationIndex = division.Location->LocationManagerIndex;
    record.Nationality = division.Nationality;
    record.TypeIndex = division.Type->Index;
    record.Strength = division.Strength;
    record.Armour = division.Armour;
    record.Guns = division.Guns;
    record.Experience = division.Experience;
    record.Entrenchment = division.Entrenchment;
    record.TotalCasualties = division.TotalCasualties;
    record.AIStatic = division.AIStatic;
    record.Morale = division.Morale;
    record.Supply = division.Supply;
    record.ArrivalMessage = division.ArrivalMessage;
    return record;
}

SquadronSave RecordOf(const Squadron &squadron) {
    SquadronSave record;
    record.ID = squadron.Index;
    record.Name = squadron.Name;
    record.LocationIndex = squadron.Location->LocationManagerIndex;
    record.Nationality = squadron.Nationality;
    record.TypeIndex = squadron.Type->DictionaryIndex;
    record.Strength = squadron.Strength;
    record.CarrierIndex = squadron.Carrier ? squadron.Carrier->Index : -1;
    record.Experience = squadron.Experience;
    record.ArrivalMessage = squadron.ArrivalMessage;
    record.Upgradeable = squadron.Upgradeable;
    return record;
}

void AddRecordOfService(SquadronSave &record, const Squadron &squadron) {
    record.TotalKills = squadron.TotalKills;
    record.TypeKills = KillList(squadron.TypeKills);
    record.TotalShipKills = squadron.TotalShipKills;
    record.ShipKills = KillList(squadron.ShipKills);
    record.MerchantKills = squadron.MerchantKills;
    record.MerchantTonnage = squadron.MerchantTonnage;
    record.BombTonnage = squadron.BombTonnage;
}

TaskforceSave RecordOf(const TaskForce &taskForce) {
    TaskforceSave record;
    record.ID = taskForce.Index;
    record.Name = taskForce.Name;
    record.LocationIndex = taskForce.Location->LocationManagerIndex;
    record.Nationality = taskForce.Nationality;
    record.Type = taskForce.Type ? taskForce.Type->Name : "NULL";
    record.ArrivalMessage = taskForce.ArrivalMessage;
    return record;
}

ShipSave RecordOf(const Ship &ship, int taskforceIndex) {
    ShipSave record;
    record.TypeIndex = ship.Type->DictionaryIndex;
    record.Name = ship.Name;
    record.TaskforceIndex = taskforceIndex;
    record.Damage = ship.Damage;
    record.Experience = ship.Experience;
    record.ShipKills = KillList(ship.ShipKills);
    record.FlakKills = ship.FlakKills;
    record.MerchantKills = ship.MerchantKills;
    record.MerchantTonnage = ship.MerchantTonnage;
    record.ShipIndex = ship.Index;
    return record;
}

void WriteSettings(SaveFile &file, const GameLogic &game) {
    const VictoryCondition &campaign = *game.victory;
    file.CustomMissionName = game.MissionName;
    file.Version = FILE_VERSION;
    file.Sandbox = SandboxManager::SandboxEnabled;
    file.CampaignName = campaign.Object()->Name;
    file.Difficulty = GameLogic::Difficulty;
    file.PlayerTeam = GameLogic::PlayerTeam[0];
    file.PlayerNation = GameLogic::PlayerNation[0];
    file.PlayerTeam2 = GameLogic::PlayerCount == 1 ? -1 : GameLogic::PlayerTeam[1];
    file.PlayerNation2 = GameLogic::PlayerNation[1];
    file.Naval = campaign.Naval;
    file.RandomizedReinforcements = campaign.RandomizedReinforcements;
    file.NuclearWeapons = campaign.NuclearWeapons;
    file.HistoricalEvents = campaign.HistoricalWarDeclarations;
    file.AlliedAIAggression = campaign.AIAggression[Teams::ALLIED];
    file.AxisAIAggression = campaign.AIAggression[Teams::AXIS];
    file.DisplayTimeIncrement = game.DisplayTimeIncrement;
    file.TimeIncrement = game.TimeIncrement;
    file.VictoryTimeout = campaign.VictoryTimeout;
    file.TimeoutTeam = campaign.TimeoutTeam;
    file.AxisBaseIndustry = campaign.AxisIndustry;
    file.AlliedBaseIndustry = campaign.AlliedIndustry;
    file.AxisTerritoryVictory = campaign.AxisTerritoryVictory;
    file.AlliedTerritoryVictory = campaign.AlliedTerritoryVictory;
    file.AxisMandatory = NamesOf(campaign.AxisMandatory);
    file.AxisOptional = NamesOf(campaign.AxisOptional);
    file.AxisOptionalsRequired = campaign.AxisOptionalsRequired;
    file.AlliedMandatory = NamesOf(campaign.AlliedMandatory);
    file.AlliedOptional = NamesOf(campaign.AlliedOptional);
    file.AlliedOptionalsRequired = campaign.AlliedOptionalsRequired;
    file.AlliedCasualtyTarget = campaign.AlliedCasualtyTarget;
    file.AxisCasualtyTarget = campaign.AxisCasualtyTarget;
    file.AlliedIndustryTarget = campaign.AlliedIndustryTarget;
    file.AxisIndustryTarget = campaign.AxisIndustryTarget;
    file.AxisNavalMoves = campaign.AllowNavalMoves[Teams::AXIS];
    file.AlliedNavalMoves = campaign.AllowNavalMoves[Teams::ALLIED];
    file.PartisanLevel = SandboxManager::PartisanLevel;
    file.Date = game.date.ToText();
    file.DateModified = Date::Now().ToText();
}

void WriteState(SaveFile &file, const GameLogic &game) {
    file.IndustryScore = ByTeam(game.IndustryScore);
    file.SavedIndustryPoints = ByTeam(game.SavedIndustryPoints);
    file.SandboxIndustry = {SandboxManager::AxisIndustry, SandboxManager::AlliedIndustry};
    file.IndustryDamageTotal = ByTeam(game.IndustryDamageTotal);
    file.CasualtiesTotal = ByTeam(game.TotalCasualties);
    file.CasualtiesGround = ByTeam(game.GroundCasualties);
    file.CasualtiesTanks = ByTeam(game.TankCasualties);
    file.CasualtiesAircrew = ByTeam(game.AircrewCasualties);
    file.CasualtiesAircraft = ByTeam(game.AircraftCasualties);
    file.CasualtiesSailor = ByTeam(game.SailorCasualties);
    file.CasualtiesShips = ByTeam(game.ShipCasualties);
    file.CasualtiesPOWs = ByTeam(game.PoWCasualties);
    file.IntelLines.assign(game.IntelLines.begin(), game.IntelLines.end());
    file.Diplomacy.assign(Nations::DiplomaticStatus.begin(), Nations::DiplomaticStatus.end());
}

// Units in play by their slots, then those still to come. Fleets to come get negative numbers, which their
// ships carry too.
void WriteUnits(SaveFile &file, const GameLogic &game) {
    for (const Division *division : game.uman->dvn)
        if (division)
            file.Divisions.push_back(RecordOf(*division));
    for (const Squadron *squadron : game.uman->sqn)
        if (squadron)
            AddRecordOfService(file.Squadrons.emplace_back(RecordOf(*squadron)), *squadron);
    for (const TaskForce *taskForce : game.uman->tf)
        if (taskForce)
            file.Taskforces.push_back(RecordOf(*taskForce));

    std::unordered_set<const TaskForce *> pendingFleets;
    int fleetNumber = FIRST_PENDING_FLEET;
    for (const ReinforcementGroup &group : game.uman->Reinforcements) {
        if (group.ArrivalDate <= GameLogic::DateStatic)
            continue;
        for (const Division *division : group.dvn) {
            DivisionSave &record = file.Divisions.emplace_back(RecordOf(*division));
            record.ArrivalDate = group.ArrivalDate;
            record.InvasionForce = group.InvasionForce;
        }
        for (const Squadron *squadron : group.sqn)
            file.Squadrons.emplace_back(RecordOf(*squadron)).ArrivalDate = group.ArrivalDate;
        for (TaskForce *taskForce : group.tf) {
            taskForce->Index = fleetNumber--;
            file.Taskforces.emplace_back(RecordOf(*taskForce)).ArrivalDate = group.ArrivalDate;
            pendingFleets.insert(taskForce);
        }
    }

    // Ships of a fleet that has left play belong nowhere; its number may already be another's.
    for (const Ship *ship : UnitManager::Ships) {
        const TaskForce *fleet = ship->TaskForce;
        const bool listed = game.IsInPlay(fleet) || pendingFleets.contains(fleet);
        file.Ships.push_back(RecordOf(*ship, listed ? fleet->Index : -1));
    }
}

} // namespace

void GameLogic::SaveGame() {
    SaveFile file;
    WriteSettings(file, *this);
    for (const Location *location : lman->location)
        file.Locations.push_back(RecordOf(*location));
    WriteUnits(file, *this);
    WriteState(file, *this);
    SaveFailed = !Files::WriteText(SaveFile::SlotPath(SaveSlot), file.ToText());
    if (SaveFailed)
        Log::Error("The game could not be saved in slot ", SaveSlot);
}

} // namespace quorvan
