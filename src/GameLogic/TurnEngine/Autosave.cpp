#include "GameScreen.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/TaskForce.h"
#include "Model/Teams.h"
#include "Model/UnitManager.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/ReportRecords.h"
#include "TurnEngine/SandboxManager.h"
#include "TurnEngine/SaveFile.h"
#include "TurnEngine/SaveRecords.h"
#include "TurnEngine/VictoryCondition.h"
#include "platform/Files.h"
#include "platform/Log.h"
#include "scene/SceneObject.h"

#include <unordered_set>

namespace quorvan {

namespace {

constexpr int FIRST_PENDING_FLEET = -101; // then -102, -103 ...

std::vector<std::string> NamesOf(const std::vector<Location *> &locations) {
    std::vector<std::string> names;
    for (const Location *location : locations)
        names.push_back(location->Name);
    return names;
}

std::vector<int> ByTeam(const GameLogic::PerTeam &values) {
    return {values.begin(), values.end()};
}

LocationSave RecordOf(const Location &location) {
    LocationSave record;
    record.Name = location.Name;
    record.Team = location.Team;
    if (location.OriginalTeam != location.Team)
        record.TakenFrom = location.OriginalTeam;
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

void WriteSettings(SaveFile &file, const GameLogic &game) {
    const VictoryCondition &campaign = *game.victory;
    file.CustomMissionName = game.MissionName;
    file.Version = SaveFile::LATEST_VERSION;
    file.Sandbox = SandboxManager::SandboxEnabled;
    file.CampaignName = campaign.Object()->Name;
    file.Difficulty = GameLogic::Difficulty;
    file.PlayerTeam = GameLogic::PlayerTeam[0];
    file.PlayerNation = GameLogic::PlayerNation[0];
    file.PlayerTeam2 = GameLogic::PlayerCount == 1 ? -1 : GameLogic::PlayerTeam[1];
    file.PlayerNation2 = GameLogic::PlayerNation[1];
    file.VictoryState = game.victor == -2 ? -2 : 0; // whether play goes on after a victory
    if (game.victor >= 0)
        file.Victor = game.victor;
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
    for (const NewsEvent &news : game.ui->NewsQueue) {
        file.News.push_back(news.Message);
        file.NewsTeams.push_back(news.Team);
    }
    if (game.ui->NewsRead > 0)
        file.NewsRead = static_cast<int>(game.ui->NewsRead);
    for (const int turn : game.LastAttack)
        file.IdleTurns.push_back(game.TurnNumber - turn);
    for (int nation = 0; nation < Nations::NATION_COUNT; ++nation)
        if (game.DiplomaticRequestsMade[static_cast<size_t>(nation)])
            file.DiplomaticRequests.push_back(nation);
    file.SovietsFightOnlyFinland = game.SovietsFightOnlyFinland;
}

void WriteViews(SaveFile &file, const GameLogic &game) {
    for (const GameScreen::View &view : game.ui->Views) {
        const Rect &land = view.Land;
        file.Views.push_back({land.x, land.y, land.width, land.height,
                              view.Selected ? view.Selected->LocationManagerIndex : -1, view.Tab});
    }
}

OrderSave RecordOf(const Order &order) {
    return {order.Type, order.Unit->Index, order.Location->LocationManagerIndex};
}

template <size_t Count>
std::vector<int> ListOf(const std::array<int, Count> &numbers) {
    return numbers == std::array<int, Count>{} ? std::vector<int>()
                                               : std::vector<int>(numbers.begin(), numbers.end());
}

ForcesSave RecordOf(const GameScreen::Forces &forces, int place) {
    return {place,
            ListOf(forces.Men),
            ListOf(forces.Squadrons),
            ListOf(forces.TaskForces),
            ListOf(forces.Supply),
            ListOf(forces.Unknown),
            ListOf(forces.Commanded)};
}

// All that the players still get to see of the turn that is over.
void WriteReview(SaveFile &file, const GameLogic &game) {
    file.ReviewIndex = game.ui->ReviewIndex;
    for (size_t place = 0; place < game.LocationAAR.size(); ++place) {
        const int index = static_cast<int>(place);
        const AAR &battle = game.LocationAAR[place], &arrivals = game.LocationReinforcementAAR[place];
        if (battle.Interesting)
            file.Reports.push_back(ReportRecords::Of(battle, index, *game.uman));
        if (arrivals.Interesting || !arrivals.InvolvedDivision.empty() ||
            !arrivals.InvolvedSquadron.empty() || !arrivals.InvolvedTaskForce.empty())
            file.Arrivals.push_back(ReportRecords::Of(arrivals, index, *game.uman));
    }
    for (const GameScreen::Forces &forces : game.ui->ForcesBefore)
        file.ForcesBefore.push_back(RecordOf(forces, static_cast<int>(file.ForcesBefore.size())));
    file.Upgrades.assign(game.UpgradeString.begin(), game.UpgradeString.end());
    file.IndustryDamage = ByTeam(game.IndustryDamage);
}

void WriteOrders(SaveFile &file, const GameLogic &game, int activePlayer) {
    const std::array<bool, 2> &wishes = game.ui->RepeatOrders;
    if (wishes != std::array<bool, 2>{})
        file.RepeatOrders.assign(wishes.begin(), wishes.end());
    for (const Order *order : game.StandingOrders())
        file.StandingOrders.push_back(RecordOf(*order));
    const bool inReview = activePlayer < 0 && !game.LocationAAR.empty();
    if (inReview)
        WriteReview(file, game);
    else if (activePlayer < 0)
        return;
    else
        file.ActivePlayer = activePlayer;
    for (const Order *order : game.order)
        if (order && order->Unit->Exists) {
            OrderSave &record = file.Orders.emplace_back(RecordOf(*order));
            if (!inReview)
                continue;
            record.OriginIndex = order->Origin->LocationManagerIndex;
            if (order->Unit->OriginalNationality != order->Unit->Nationality)
                record.TurnedFrom = order->Unit->OriginalNationality;
        }
    if (game.TutorialCanvas && game.TutorialCanvas->IsActive())
        file.Tutorial = game.ui->TutorialIndex;
}

// Units in play by their slots, then those still to come. Fleets to come get negative numbers, which their
// ships carry too.
void WriteUnits(SaveFile &file, const GameLogic &game) {
    for (const Division *division : game.uman->dvn)
        if (division)
            file.Divisions.push_back(SaveRecords::Of(*division));
    for (const Squadron *squadron : game.uman->sqn)
        if (squadron)
            SaveRecords::AddService(file.Squadrons.emplace_back(SaveRecords::Of(*squadron)), *squadron);
    for (const TaskForce *taskForce : game.uman->tf)
        if (taskForce)
            file.Taskforces.push_back(SaveRecords::Of(*taskForce));

    std::unordered_set<const TaskForce *> pendingFleets;
    int fleetNumber = FIRST_PENDING_FLEET;
    for (const ReinforcementGroup &group : game.uman->Reinforcements) {
        if (group.ArrivalDate <= GameLogic::DateStatic)
            continue;
        for (const Division *division : group.dvn) {
            DivisionSave &record = file.Divisions.emplace_back(SaveRecords::Of(*division));
            record.ArrivalDate = group.ArrivalDate;
            record.InvasionForce = group.InvasionForce;
        }
        for (const Squadron *squadron : group.sqn)
            file.Squadrons.emplace_back(SaveRecords::Of(*squadron)).ArrivalDate = group.ArrivalDate;
        for (TaskForce *taskForce : group.tf) {
            taskForce->Index = fleetNumber--;
            file.Taskforces.emplace_back(SaveRecords::Of(*taskForce)).ArrivalDate = group.ArrivalDate;
            pendingFleets.insert(taskForce);
        }
    }

    // Ships of a fleet that has left play belong nowhere; its number may already be another's.
    for (const Ship *ship : UnitManager::Ships) {
        const TaskForce *fleet = ship->TaskForce;
        const bool listed = game.IsInPlay(fleet) || pendingFleets.contains(fleet);
        file.Ships.push_back(SaveRecords::Of(*ship, listed ? fleet->Index : -1));
    }
}

} // namespace

// Two windows may play the same saved game. What the other has played since stays in the slot, and what was
// played here goes into a free one.
bool GameLogic::WriteToSlot(const std::string &text) {
    std::optional<GameMark> others;
    const std::string path = SaveFile::SlotPath(SaveSlot);
    const auto isOurs = [this, &others, &path] {
        if (const std::optional<std::string> there = slotMark ? Files::ReadText(path) : std::nullopt)
            if (const GameMark found = SaveFile::MarkIn(*there); found != slotMark)
                others = found;
        return !others;
    };
    SlotTaken = false;
    if (Files::WriteTextIf(path, text, isOurs)) {
        slotMark = mark;
        return true;
    }
    if (!others)
        return false;
    if (others->Game == mark.Game && mark.Step == slotMark->Step)
        return true; // nobody has played here since
    SlotTaken = !WriteToFreeSlot(text);
    return !SlotTaken;
}

void GameLogic::SeizeSlot() {
    slotMark.reset();
    mark.Game = GameMark::NewNumber(); // so that the other window finds a game that isn't its own
}

bool GameLogic::WriteToFreeSlot(const std::string &text) {
    for (int slot = 0; slot < SaveFile::SLOT_COUNT; ++slot) {
        const std::string path = SaveFile::SlotPath(slot);
        if (!Files::WriteTextIf(path, text, [&path] { return !Files::Exists(path); }))
            continue;
        SaveSlot = slot;
        slotMark = mark;
        return true;
    }
    return false;
}

void GameLogic::SaveGame(int activePlayer) {
    mark.Step += HasNewOrders;
    HasNewOrders = false;
    SaveFile file;
    WriteSettings(file, *this);
    for (const Location *location : lman->location)
        file.Locations.push_back(RecordOf(*location));
    WriteUnits(file, *this);
    WriteState(file, *this);
    WriteViews(file, *this);
    WriteOrders(file, *this, activePlayer);
    file.GameNumber = mark.Game;
    file.Step = mark.Step;
    SaveFailed = !WriteToSlot(file.ToText());
    if (SaveFailed)
        Log::Error("The game could not be saved in slot ", SaveSlot);
}

} // namespace quorvan
