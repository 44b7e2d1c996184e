#include "TurnEngine/GameLoader.h"

#include "GameScreen.h"
#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/Teams.h"
#include "Model/UnitManager.h"
#include "Model/Utilities.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/ReportRecords.h"
#include "TurnEngine/SandboxManager.h"
#include "TurnEngine/VictoryCondition.h"
#include "platform/Files.h"
#include "platform/Log.h"
#include "scene/SceneObject.h"

#include <algorithm>

namespace quorvan {

namespace {

constexpr int MAX_SUM = 1000000000;

int PlayersNation(int nation) {
    const bool isCoalition = nation >= Nations::COALITION_CODE &&
                             nation < Nations::COALITION_CODE + static_cast<int>(Nations::COALITIONS.size());
    return Nations::IsNation(nation) || isCoalition ? nation : -1;
}

int Count(int value) {
    return std::clamp(value, 0, MAX_SUM);
}

float Percent(float value) {
    return std::clamp(value, 0.0f, 100.0f);
}

GameLogic::PerTeam ByTeam(const std::vector<int> &values, GameLogic::PerTeam otherwise) {
    if (values.size() != 2)
        return otherwise;
    return {std::clamp(values[0], -MAX_SUM, MAX_SUM), std::clamp(values[1], -MAX_SUM, MAX_SUM)};
}

template <size_t Number>
std::array<int, Number> Counts(const std::vector<int> &values) {
    std::array<int, Number> counts{};
    if (values.size() == Number)
        std::ranges::transform(values, counts.begin(), Count);
    return counts;
}

// How many optional objectives a side needs. Where some of those listed were not found, all that are left do;
// else a side may be asked for more than there are, and then never wins.
int Required(int count, const std::vector<std::string> &listed, const std::vector<Location *> &found) {
    const int most = static_cast<int>(found.size()) + (found.size() < listed.size() ? 0 : 1);
    return std::clamp(count, 0, most);
}

template <class Table>
int HighestSlot(const Table &table) {
    for (size_t slot = table.size(); slot > 0; --slot)
        if (table[slot - 1])
            return static_cast<int>(slot - 1);
    return 0;
}

} // namespace

bool GameLogic::LoadEncodedFile() {
    const std::optional<std::string> text = Files::ReadText(LoadFile);
    const std::optional<SaveFile> file = text ? SaveFile::FromText(*text) : std::nullopt;
    if (!file) {
        Log::Error("The saved game can't be read: ", LoadFile);
        LoadFailed = true;
        ui->ReturnToMenu();
        return false;
    }
    if (!GameLoader(*this, *file).Load())
        return false;
    HasNewOrders = false; // those that were restored are saved already
    if (file->CustomMission)
        return true; // a game of its own begins
    mark = SaveFile::MarkIn(*text);
    mark.IsLater = false; // unlike that of the file, which therefore never counts as ours
    if (LoadFile == SaveFile::SlotPath(SaveSlot))
        slotMark = mark;
    if (mark.Game < 0) // else a program of before, still open, could play on unnoticed
        mark.Game = GameMark::NewNumber();
    return true;
}

bool GameLoader::Load() {
    std::vector<std::string> names;
    for (const LocationSave &record : file.Locations)
        names.push_back(record.Name);
    if (!game.CanPlay(file.CampaignName, &names)) {
        GameLogic::LoadFailed = true;
        game.ui->ReturnToMenu();
        return false;
    }
    if (file.Version > SaveFile::LATEST_VERSION)
        game.ui->PostAlert("This mission was created using a later version of the game and may not work "
                           "reliably. Please update your game to the latest version.");

    SeatPlayers();
    game.MissionName = file.CustomMissionName;
    game.SetCampaign(file.CampaignName, &names);
    if (game.TutorialCanvas) // all that it asks for leads to these two places
        game.TutorialCanvas->SetActive(file.Tutorial && !file.CustomMission &&
                                       game.lman->GetLocation("Gela") && game.lman->GetLocation("Palermo"));
    game.ui->TutorialIndex = std::max(file.Tutorial.value_or(0), 0);
    if (!file.CustomMission) // the set-up of a sandbox game has put its own in place
        GameLogic::Difficulty = std::clamp(file.Difficulty, 0, 2);

    SetDate();
    ApplySettings();
    ApplyObjectives();
    ApplyLocations();
    RestoreDivisions();
    RestoreSquadrons();
    RestoreTaskForces();
    RestoreShips();
    LinkCarriers();
    RestoreState();
    RestoreViews();
    RestoreReview();
    RestoreOrders();
    if (recordsLeftOut > 0)
        Log::Warning(recordsLeftOut, " records of the saved game make no sense and were left out");
    game.ui->UpdateUnitIcons();
    return true;
}

// The menu has chosen the players of a mission; a saved game brings its own.
void GameLoader::SeatPlayers() {
    game.isCustomMission = file.CustomMission || !file.CustomMissionName.empty();
    if (file.CustomMission)
        return;
    SandboxManager::SandboxEnabled = file.Sandbox;
    GameLogic::PlayerTeam = {Teams::IsTeam(file.PlayerTeam) ? file.PlayerTeam : Teams::ALLIED,
                             Teams::IsTeam(file.PlayerTeam2) ? file.PlayerTeam2 : -1};
    GameLogic::PlayerNation = {PlayersNation(file.PlayerNation), PlayersNation(file.PlayerNation2)};
    GameLogic::PlayerCount = GameLogic::PlayerTeam[1] < 0 ? 1 : 2;
    SandboxManager::PlayerTeam = GameLogic::PlayerTeam;
}

void GameLoader::SetDate() {
    game.date = file.Day();
    GameLogic::DateStatic = game.CalculateDateInt(0);
    Log::Info("Set date to ", GameLogic::DateStatic, " (", Utilities::DateIntToText(GameLogic::DateStatic),
              ")");
}

void GameLoader::ApplySettings() {
    VictoryCondition &campaign = *game.victory;
    campaign.RandomizedReinforcements = file.RandomizedReinforcements;
    campaign.NuclearWeapons = file.NuclearWeapons;
    campaign.HistoricalWarDeclarations = file.HistoricalEvents;
    game.TimeIncrement = campaign.TimeIncrement = std::clamp(file.TimeIncrement, 1, 366);
    game.DisplayTimeIncrement = campaign.DisplayTimeIncrement = std::clamp(file.DisplayTimeIncrement, 1, 366);
    SandboxManager::PartisanLevel = std::clamp(file.PartisanLevel, 0, 4);

    campaign.VictoryTimeout = std::clamp(file.VictoryTimeout, -1, MAX_SUM);
    campaign.TimeoutTeam = Teams::IsTeam(file.TimeoutTeam) ? file.TimeoutTeam : Teams::AXIS;
    campaign.AxisTerritoryVictory = file.AxisTerritoryVictory;
    campaign.AlliedTerritoryVictory = file.AlliedTerritoryVictory;
    campaign.AlliedCasualtyTarget = Count(file.AlliedCasualtyTarget);
    campaign.AxisCasualtyTarget = Count(file.AxisCasualtyTarget);
    campaign.AlliedIndustryTarget = Count(file.AlliedIndustryTarget);
    campaign.AxisIndustryTarget = Count(file.AxisIndustryTarget);

    if (!SandboxManager::SandboxEnabled) // its set-up has put its own in place
        campaign.AIAggression = {file.AxisAIAggression, file.AlliedAIAggression};
    campaign.AllowNavalMoves = {file.AxisNavalMoves, file.AlliedNavalMoves};
    campaign.Naval = file.CustomMission ? file.AxisNavalMoves || file.AlliedNavalMoves : file.Naval;
    campaign.AxisIndustry = Count(file.AxisBaseIndustry);
    campaign.AlliedIndustry = Count(file.AlliedBaseIndustry);

    game.BriefCommanders();
}

std::vector<Location *> GameLoader::Find(const std::vector<std::string> &names) const {
    std::vector<Location *> found;
    for (const std::string &name : names)
        if (Location *location = game.lman->GetLocation(name))
            found.push_back(location);
    return found;
}

// Objectives off the map decide nothing: they are neither asked for, nor is a side that has no others taken
// to hold them all.
void GameLoader::ApplyObjectives() {
    VictoryCondition &campaign = *game.victory;
    campaign.AxisMandatory = Find(file.AxisMandatory);
    campaign.AxisOptional = Find(file.AxisOptional);
    campaign.AxisOptionalsRequired =
        Required(file.AxisOptionalsRequired, file.AxisOptional, campaign.AxisOptional);
    campaign.AxisTerritoryVictory &= !campaign.AxisMandatory.empty() || !campaign.AxisOptional.empty();
    campaign.AlliedMandatory = Find(file.AlliedMandatory);
    campaign.AlliedOptional = Find(file.AlliedOptional);
    campaign.AlliedOptionalsRequired =
        Required(file.AlliedOptionalsRequired, file.AlliedOptional, campaign.AlliedOptional);
    campaign.AlliedTerritoryVictory &= !campaign.AlliedMandatory.empty() || !campaign.AlliedOptional.empty();
}

// Finds places by their names, so that one that this map lacks does not shift all later ones.
void GameLoader::ApplyLocations() {
    game.UpdateWeather(); // for missions, which bring none
    std::unordered_map<std::string_view, Location *> map;
    for (Location *location : game.lman->location)
        map.emplace(location->Name, location);
    for (const LocationSave &record : file.Locations) {
        const auto found = map.find(record.Name);
        Location *location = found == map.end() ? nullptr : found->second;
        places.push_back(location);
        if (!location)
            continue;
        if (Teams::IsTeam(record.Team))
            location->Team = record.Team; // of a sea zone too, which its icon never changes
        location->OriginalTeam =
            Teams::IsTeam(record.TakenFrom.value_or(-1)) ? *record.TakenFrom : location->Team;
        location->SetTeamIcon(location->Team);
        location->IntelLevel = {std::max(record.IntelLevel0, 0.0f), std::max(record.IntelLevel1, 0.0f)};
        if (Nations::IsNation(record.Nationality))
            location->Nationality = record.Nationality;
        location->Damage = Percent(record.Damage);
        if (record.SupplyType >= Location::SUPPLY_NONE && record.SupplyType <= Location::SUPPLY_SOURCE) {
            location->SupplyType = record.SupplyType;
            location->SetupSupplyIcon();
        }
        if (record.Temperature)
            location->Temperature = std::clamp(*record.Temperature, -100.0f, 100.0f);
        if (record.WeatherQuality)
            location->WeatherQuality = std::clamp(*record.WeatherQuality, -200.0f, 200.0f);
        if (record.SnowCovered)
            location->SnowCovered = *record.SnowCovered;
        if (record.StrategicValue)
            location->StrategicValue = std::clamp(*record.StrategicValue, 0, 100);
    }
}

template <class Record>
Location *GameLoader::PlaceOf(const Record &record) const {
    return PlaceAt(record.LocationIndex);
}

Location *GameLoader::PlaceAt(int index) const {
    const bool exists = index >= 0 && index < static_cast<int>(places.size());
    return exists ? places[static_cast<size_t>(index)] : nullptr;
}

template <class Table, class Unit>
bool GameLoader::TakeSlot(Table &table, Unit *unit, int slot) {
    if (slot < 0 || slot >= static_cast<int>(table.size()) || table[static_cast<size_t>(slot)]) {
        ++recordsLeftOut;
        return false;
    }
    table[static_cast<size_t>(slot)] = unit;
    unit->Index = slot;
    unit->OriginalNationality = unit->Nationality;
    return true;
}

void GameLoader::RestoreDivisions() {
    for (const DivisionSave &record : file.Divisions) {
        Division *division = SaveRecords::Restore(record, PlaceOf(record));
        if (!division) {
            ++recordsLeftOut;
            continue;
        }
        if (record.ArrivalDate == 0)
            TakeSlot(game.uman->dvn, division, record.ID);
        else if (record.ArrivalDate > GameLogic::DateStatic)
            game.uman->Reinforcements.push_back(
                {record.ArrivalDate, {division}, {}, {}, record.InvasionForce});
    }
}

void GameLoader::RestoreSquadrons() {
    for (const SquadronSave &record : file.Squadrons) {
        RestoredSquadron &restored = squadrons.emplace_back();
        Squadron *squadron = SaveRecords::Restore(record, PlaceOf(record));
        if (!squadron) {
            ++recordsLeftOut;
            continue;
        }
        if (record.ArrivalDate == 0) {
            if (TakeSlot(game.uman->sqn, squadron, record.ID))
                restored.Squadron = squadron;
        } else if (record.ArrivalDate > GameLogic::DateStatic) {
            restored = {squadron, static_cast<int>(game.uman->Reinforcements.size())};
            game.uman->Reinforcements.push_back({record.ArrivalDate, {}, {squadron}, {}, true});
        }
    }
}

void GameLoader::RestoreTaskForces() {
    UnitManager::ResetWarships();
    for (const TaskforceSave &record : file.Taskforces) {
        TaskForce *fleet = SaveRecords::Restore(record, PlaceOf(record));
        if (!fleet) {
            ++recordsLeftOut;
        } else if (record.ArrivalDate == 0) {
            if (!TakeSlot(game.uman->tf, fleet, record.ID))
                fleet = nullptr;
        } else if (record.ArrivalDate > GameLogic::DateStatic) {
            fleetGroup.emplace(fleet, game.uman->Reinforcements.size());
            game.uman->Reinforcements.push_back({record.ArrivalDate, {}, {}, {fleet}, true});
        } else {
            fleet = nullptr; // too late
        }
        fleets.Add(record.ID, fleet);
    }
}

void GameLoader::RestoreShips() {
    for (const ShipSave &record : file.Ships) {
        Ship *ship = SaveRecords::Restore(record, fleets.Find(record.TaskforceIndex));
        if (!ship)
            ++recordsLeftOut;
        ships.Add(record.ShipIndex, ship);
    }
}

// Puts squadrons back aboard. One whose ship has no fleet is out of play; one whose fleet is still to come
// arrives with it.
void GameLoader::LinkCarriers() {
    std::vector<ReinforcementGroup> &groups = game.uman->Reinforcements;
    for (size_t i = 0; i < squadrons.size(); ++i) {
        const SquadronSave &record = file.Squadrons[i];
        const auto [squadron, group] = squadrons[i];
        if (!squadron || record.CarrierIndex < 0)
            continue;
        Ship *carrier = ships.Find(record.CarrierIndex);
        const TaskForce *fleet = carrier ? carrier->TaskForce : nullptr;
        const auto pending = fleetGroup.find(fleet);
        ReinforcementGroup *convoy = pending == fleetGroup.end() ? nullptr : &groups[pending->second];
        if (convoy && convoy->ArrivalDate <= record.ArrivalDate)
            convoy = nullptr;
        if (fleet)
            squadron->Carrier = carrier;
        if (fleet && !convoy)
            continue;
        if (group >= 0)
            groups[static_cast<size_t>(group)].sqn.clear();
        else
            game.uman->sqn[static_cast<size_t>(squadron->Index)] = nullptr;
        squadron->Index = -1;
        if (convoy)
            convoy->sqn.push_back(squadron);
    }
}

void GameLoader::RestoreState() {
    if (file.VictoryState == -2)
        game.victor = -2;
    else if (file.Victor && Teams::IsTeam(*file.Victor))
        game.victor = *file.Victor;
    game.IndustryScore = ByTeam(file.IndustryScore, {500, 500});
    game.SavedIndustryPoints = ByTeam(file.SavedIndustryPoints, {});
    game.IndustryDamageTotal = ByTeam(file.IndustryDamageTotal, game.IndustryDamageTotal);
    const GameLogic::PerTeam sandboxIndustry = ByTeam(file.SandboxIndustry, {500, 500});
    SandboxManager::AxisIndustry = sandboxIndustry[Teams::AXIS];
    SandboxManager::AlliedIndustry = sandboxIndustry[Teams::ALLIED];

    const bool hasCasualties = file.CasualtiesTotal.size() == 2;
    const auto casualties = [hasCasualties](const std::vector<int> &values) {
        return hasCasualties ? ByTeam(values, {}) : GameLogic::PerTeam{};
    };
    game.TotalCasualties = casualties(file.CasualtiesTotal);
    game.GroundCasualties = casualties(file.CasualtiesGround);
    game.TankCasualties = casualties(file.CasualtiesTanks);
    game.AircrewCasualties = casualties(file.CasualtiesAircrew);
    game.AircraftCasualties = casualties(file.CasualtiesAircraft);
    game.SailorCasualties = casualties(file.CasualtiesSailor);
    game.ShipCasualties = casualties(file.CasualtiesShips);
    game.PoWCasualties = casualties(file.CasualtiesPOWs);

    for (size_t i = 0; i < file.News.size(); ++i)
        game.ui->NewsQueue.emplace_back(GameLogic::DateStatic, file.News[i],
                                        i < file.NewsTeams.size() ? file.NewsTeams[i] : NewsEvent::FOR_BOTH);
    game.ui->NewsRead = static_cast<size_t>(std::max(file.NewsRead.value_or(0), 0));
    game.IntelLines = {};
    std::copy_n(file.IntelLines.begin(), std::min(file.IntelLines.size(), game.IntelLines.size()),
                game.IntelLines.begin());
    for (size_t i = 0; i < std::min(file.Diplomacy.size(), Nations::DiplomaticStatus.size()); ++i)
        Nations::DiplomaticStatus[i] =
            std::clamp(file.Diplomacy[i], Nations::DIPLOMACY_NEUTRAL, Nations::DIPLOMACY_AT_WAR);
    for (const int nation : file.DiplomaticRequests)
        if (Nations::IsNation(nation))
            game.DiplomaticRequestsMade[static_cast<size_t>(nation)] = true;
    game.SovietsFightOnlyFinland = file.SovietsFightOnlyFinland;
    for (int &turn : game.LastAttack = ByTeam(file.IdleTurns, {}))
        turn = game.TurnNumber - turn;

    game.uman->DvnCount = HighestSlot(game.uman->dvn);
    game.uman->SqnCount = HighestSlot(game.uman->sqn);
    game.uman->TfCount = HighestSlot(game.uman->tf);
}

void GameLoader::RestoreViews() {
    constexpr float Far = 100; // beyond all maps
    constexpr int LastTab = 3;
    for (size_t player = 0; player < std::min(file.Views.size(), game.ui->Views.size()); ++player) {
        const ViewSave &record = file.Views[player];
        game.ui->Views[player] = {{std::clamp(record.X, -Far, Far), std::clamp(record.Y, -Far, Far),
                                   std::clamp(record.Width, 0.0f, Far), std::clamp(record.Height, 0.0f, Far)},
                                  PlaceOf(record),
                                  std::clamp(record.Tab, 0, LastTab)};
    }
}

// The reports that the players had not read when they left.
void GameLoader::RestoreReview() {
    if (file.CustomMission || !file.ReviewIndex)
        return;
    game.OpenReports();
    const auto restore = [this](const std::vector<ReportSave> &records, std::vector<AAR> &reports) {
        for (const ReportSave &record : records)
            if (const Location *place = PlaceOf(record))
                ReportRecords::Restore(record, reports[static_cast<size_t>(place->LocationManagerIndex)],
                                       ships, *game.uman);
            else
                ++recordsLeftOut;
    };
    restore(file.Reports, game.LocationAAR);
    restore(file.Arrivals, game.LocationReinforcementAAR);
    if (!file.ForcesBefore.empty())
        game.ui->ForcesBefore.resize(game.lman->location.size());
    for (const ForcesSave &record : file.ForcesBefore)
        if (const Location *place = PlaceOf(record))
            game.ui->ForcesBefore[static_cast<size_t>(place->LocationManagerIndex)] = {
                Counts<2>(record.Men),    Counts<2>(record.Squadrons), Counts<2>(record.Taskforces),
                Counts<2>(record.Supply), Counts<2>(record.Unknown),   Counts<3>(record.Commanded)};
    if (file.Upgrades.size() == 1)
        game.UpgradeString.fill(file.Upgrades.front());
    else
        std::copy_n(file.Upgrades.begin(), std::min(file.Upgrades.size(), game.UpgradeString.size()),
                    game.UpgradeString.begin());
    game.IndustryDamage = ByTeam(file.IndustryDamage, {});
    const Location *page = PlaceAt(*file.ReviewIndex);
    game.ui->ReviewIndex = page ? page->LocationManagerIndex : std::min(*file.ReviewIndex, -1);
}

// Those of a turn that has begun or that is under review, or those that the next one gives again.
void GameLoader::RestoreOrders() {
    if (file.CustomMission)
        return;
    for (size_t player = 0; player < game.ui->RepeatOrders.size(); ++player)
        game.ui->RepeatOrders[player] = player < file.RepeatOrders.size() && file.RepeatOrders[player] == 1;
    if (file.ActivePlayer)
        game.ResumedPlayer = std::clamp(*file.ActivePlayer, 0, GameLogic::PlayerCount - 1);

    if (file.ReviewIndex) {
        for (const OrderSave &record : file.Orders) {
            Unit *unit = UnitOf(record);
            Location *from = PlaceAt(record.OriginIndex), *target = PlaceOf(record);
            if (!unit || !from || !target)
                continue;
            game.RecallOrder(unit, from, target, record.Type);
            if (Nations::IsNation(record.TurnedFrom))
                unit->OriginalNationality = record.TurnedFrom;
        }
        return;
    }

    game.lman->CalculateAccessibility(); // marches ask for it
    // Of two players each sees his arrows when his turn comes, and both see them in the review.
    const int otherTeam = game.ui->OtherTeam;
    if (GameLogic::PlayerCount > 1)
        game.ui->OtherTeam = -1;
    for (const OrderSave &record : file.ActivePlayer ? file.Orders : file.StandingOrders) {
        Unit *unit = UnitOf(record);
        Location *target = PlaceOf(record);
        if (!unit || !target || !game.AddOrder(unit, target, record.Type).empty())
            ++recordsLeftOut;
    }
    game.ui->OtherTeam = otherTeam;
}

// Nothing for a unit that is not in play, and for an order that no unit can have.
Unit *GameLoader::UnitOf(const OrderSave &record) const {
    const auto unitIn = [&record](const auto &table, int first, int last) -> Unit * {
        const bool exists = record.Type >= first && record.Type <= last && record.ID >= 0 &&
                            record.ID < static_cast<int>(table.size());
        return exists ? table[static_cast<size_t>(record.ID)] : nullptr;
    };
    if (record.Type < Order::ORDER_REBASE)
        return unitIn(game.uman->dvn, Order::ORDER_MOVE_GROUND, Order::ORDER_MOVE_SEATRANSPORT);
    if (record.Type < Order::ORDER_MOVE_SEA)
        return unitIn(game.uman->sqn, Order::ORDER_REBASE, Order::ORDER_STRATEGICBOMBING);
    return unitIn(game.uman->tf, Order::ORDER_MOVE_SEA, Order::ORDER_CONVOYATTACK);
}

} // namespace quorvan
