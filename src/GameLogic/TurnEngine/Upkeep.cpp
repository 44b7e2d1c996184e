#include "TurnEngine/Upkeep.h"

#include "AirAndNavy/AircraftDictionary.h"
#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/UnitManager.h"
#include "Model/Utilities.h"
#include "TurnEngine/VictoryCondition.h"
#include "platform/Random.h"
#include "platform/Text.h"

#include <algorithm>
#include <cmath>

namespace quorvan {

void GameLogic::AddReinforcements() {
    CalculateIndustryScores();
    UpdateSupplyLines(true);
    Upkeep(*this).Run();
}

float GameLogic::RepairsPerTurn(const Location &port) const {
    return static_cast<float>(port.EffectiveBaseSize() * TimeIncrement) * 25 * 0.03f;
}

int GameLogic::MonthsToRepair(const Ship &ship, const Location &port) const {
    const float repaired = RepairsPerTurn(port);
    const float turns = repaired > 0 ? std::ceil(ship.Damage / repaired) : 0;
    return Text::ToInt(std::ceil(turns * static_cast<float>(DisplayTimeIncrement) / 30));
}

Upkeep::Upkeep(GameLogic &game) : game(game) {
    for (size_t team = 0; team < 2; ++team) {
        industry[team] = std::max(0, game.IndustryScore[team] - game.IndustryDamage[team]);
        men[team].resize(game.lman->location.size());
    }
}

void Upkeep::Run() {
    CountMenAndRepairLocations();
    RefitDivisions();
    DeliverGroups();
    if (game.victory->RandomizedReinforcements)
        RaiseRandomUnits();
    RaisePartisans();
    game.UpdateBaseOwnership(); // newcomers may have taken the ground they stand on
    game.WatchHeldGround();
    RefitSquadrons();
    RepairShips();
    UpgradeSquadrons();
}

bool Upkeep::IsOnOwnGround(const Unit *unit) const {
    return unit->Location->Team == unit->Team;
}

void Upkeep::CountMenAndRepairLocations() {
    for (const Division *division : game.uman->dvn)
        if (division)
            men[static_cast<size_t>(division->Team)]
               [static_cast<size_t>(division->Location->LocationManagerIndex)] += division->Strength;
    for (Location *location : game.lman->location)
        location->Damage = std::max(location->Damage - 1, 0.0f);
}

void Upkeep::RefitDivisions() {
    const float turn = static_cast<float>(game.TimeIncrement);
    for (Division *division : game.uman->dvn) {
        if (!division)
            continue;
        const int team = division->Team;
        const bool atWar = Nations::InWar(division->Nationality);
        if (atWar && IsOnOwnGround(division) && PointsOf(team) > 0) {
            const int soldiers = division->Strength, tanks = division->Armour, guns = division->Guns;
            const int cost = division->Reinforce(division->Location->EffectiveBaseSize(),
                                                 industry[static_cast<size_t>(team)], turn);
            PointsOf(team) -= Text::RoundHalfEven(static_cast<float>(cost) /
                                                  Nations::ReinforcementRate(division->Nationality));
            game.ReinforcementReportOf(division->Location)
                .AddLoss(team, division->Strength - soldiers, division->Armour - tanks, division->Guns - guns,
                         0);
        }
        division->AddMorale(turn * 10 * 0.1f);
        if (atWar && division->Experience < 25)
            division->Experience += 1;
    }
}

void Upkeep::RefitSquadrons() {
    squadronsAboard.assign(UnitManager::Ships.size(), 0);
    const float turn = static_cast<float>(game.TimeIncrement);
    for (Squadron *squadron : game.uman->sqn) {
        if (!squadron)
            continue;
        if (squadron->Carrier && squadron->Carrier->Index >= 0)
            ++squadronsAboard[static_cast<size_t>(squadron->Carrier->Index)];
        if (!IsOnOwnGround(squadron))
            continue;
        const auto refit = [&] {
            const int aircraft = squadron->Reinforce(squadron->Location->EffectiveBaseSize(),
                                                     industry[static_cast<size_t>(squadron->Team)], turn);
            game.ReinforcementReportOf(squadron->Location)
                .AddLoss(squadron->Team, squadron->Type, aircraft, false);
            return aircraft;
        };
        if (PointsOf(squadron->Team) > 0)
            PointsOf(squadron->Team) -= 40 * refit();
        refit(); // a second time without charge, whatever the side has saved
    }
}

void Upkeep::RepairShips() {
    for (TaskForce *taskForce : game.uman->tf) {
        if (!taskForce || !IsOnOwnGround(taskForce))
            continue;
        for (Ship *ship : taskForce->Ships) {
            if (ship->IsSunk())
                continue;
            if (taskForce->Location->SupplyType != Location::SUPPLY_NONE)
                RepairShip(ship, taskForce->Location);
            FillHangar(ship);
        }
    }
}

void Upkeep::RepairShip(Ship *ship, const Location *port) {
    const float repaired = std::min(ship->Damage, game.RepairsPerTurn(*port));
    if (repaired <= 0)
        return;
    ship->Damage -= repaired;
    const std::string line = ship->Damage > 0
                                 ? ship->FullName() + " undergoing repairs (estimated time remaining: " +
                                       Utilities::CountStr(game.MonthsToRepair(*ship, *port), "month") + ")"
                                 : "Repairs on " + ship->FullName() + " complete.";
    LogOwnAffair(port, line);
}

// One try a free place aboard.
void Upkeep::FillHangar(Ship *ship) {
    const TaskForce *taskForce = ship->TaskForce;
    const int base = taskForce->Location->EffectiveBaseSize();
    const int aboard = ship->Index >= 0 ? squadronsAboard[static_cast<size_t>(ship->Index)] : 0;
    if (base < 40)
        return;
    const float chance =
        static_cast<float>(base) * static_cast<float>(industry[static_cast<size_t>(taskForce->Team)]);
    for (int place = aboard; place < ship->Type->SquadronCapacity; ++place) {
        const float draw = static_cast<float>(Random::Range(0, 120000));
        if (draw / (static_cast<float>(game.TimeIncrement) * 0.03f) >= chance)
            continue;
        Squadron *squadron = game.uman->AddCarrierSquadron(ship);
        if (!squadron)
            continue;
        LogOwnAffair(taskForce->Location, "Reinforcements: " + squadron->Name + " aboard " + ship->Name +
                                              "(" + taskForce->Name + ")");
        game.ReportArrival(*squadron);
    }
}

void Upkeep::UpgradeSquadrons() {
    for (Squadron *squadron : game.uman->sqn) {
        if (!squadron || !IsOnOwnGround(squadron) || !squadron->Upgradeable)
            continue;
        const int base = squadron->Location->EffectiveBaseSize();
        if (base < 20)
            continue;
        const float draw = Random::Range(0.0f, 100.0f);
        if (draw * 100 / static_cast<float>(base * game.TimeIncrement) < 2.4f)
            Upgrade(squadron);
    }
}

namespace {

bool MayReplace(const AircraftType &next, const Squadron &squadron, int date) {
    const AircraftType &now = *squadron.Type;
    if (next.Team != squadron.Team || next.Nationality != squadron.Nationality || next.Naval != now.Naval ||
        next.Seaplane != now.Seaplane)
        return false;
    const bool anyAttacker = !squadron.Carrier && now.Class == AircraftType::TORPEDO_BOMBER;
    if (next.Class != now.Class && (!anyAttacker || next.Class == AircraftType::FIGHTER))
        return false;
    if (date < next.IntroDate || date >= next.OutroDate || next.IntroDate <= now.IntroDate ||
        next.OutroDate <= now.OutroDate)
        return false;
    const int here =
        squadron.Location->HomeTerritory ? AircraftType::DEPLOYMENT_HOME : AircraftType::DEPLOYMENT_ABROAD;
    if (next.DeploymentType != AircraftType::DEPLOYMENT_ANY && next.DeploymentType != here)
        return false;
    if (next.Class == AircraftType::LEVEL_BOMBER && next.BombLoad <= 0.6f * now.BombLoad)
        return false;
    return next.Class != AircraftType::FIGHTER || next.Armament > 0;
}

} // namespace

void Upkeep::Upgrade(Squadron *squadron) {
    std::vector<const AircraftType *> candidates;
    for (const AircraftType &type : AircraftDictionary::AcType)
        if (MayReplace(type, *squadron, GameLogic::DateStatic))
            candidates.push_back(&type);
    if (candidates.empty())
        return;
    const AircraftType *pick =
        candidates[static_cast<size_t>(Random::Range(0, static_cast<int>(candidates.size())))];
    if (pick->Rarity >= static_cast<float>(Random::Range(0, 100)))
        return;

    const std::string change = " upgrades from " + squadron->Type->Name + " to " + pick->Name;
    LogOwnAffair(squadron->Location, squadron->Name + change);
    game.UpgradeString[static_cast<size_t>(squadron->Team)] +=
        squadron->Name + " (" + squadron->Location->Name + ")" + change + ".\n";
    squadron->Type = pick;
}

} // namespace quorvan
