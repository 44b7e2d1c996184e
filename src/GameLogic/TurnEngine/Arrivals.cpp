// Reinforcements: the groups that a campaign has planned, and the units that industry raises by chance.

#include "GameScreen.h"
#include "Model/ActionDisplayDivision.h"
#include "Model/ActionDisplaySquadron.h"
#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/UnitManager.h"
#include "Model/Utilities.h"
#include "TurnEngine/Upkeep.h"
#include "TurnEngine/VictoryCondition.h"
#include "platform/Log.h"
#include "platform/Random.h"
#include "platform/Text.h"

#include <algorithm>

namespace quorvan {

namespace {

constexpr int LEAST_POINTS = 1500; // with less saved, industry raises nothing
constexpr int SQUADRON_COST = 1800;

} // namespace

void GameLogic::ReportArrival(const Division &division) {
    AAR &report = ReinforcementReportOf(division.Location);
    report.AddLoss(division.Team, division.Strength, division.Armour, division.Guns, 0);
    report.AddInvolvedDivision(&division, ActionDisplayDivision::ROLE_ATTACKING);
}

void GameLogic::ReportArrival(Squadron &squadron) {
    AAR &report = ReinforcementReportOf(squadron.Location);
    report.AddLoss(squadron.Team, squadron.Type, squadron.Strength, false);
    report.AddInvolvedSquadron(&squadron, squadron.Index, ActionDisplaySquadron::ROLE_CAP,
                               ActionDisplaySquadron::FATE_SUCCESS, squadron.Location, false);
}

void GameLogic::ReportArrival(const TaskForce &taskForce) {
    AAR &report = ReinforcementReportOf(taskForce.Location);
    for (Ship *ship : taskForce.Ships)
        report.AddLoss(ship);
    report.AddInvolvedTaskForce(&taskForce, taskForce.Index, false, false, false);
    for (Squadron *squadron : uman->sqn)
        if (squadron && squadron->InTaskForce(&taskForce))
            ReportArrival(*squadron);
}

void Upkeep::DeliverGroups() {
    for (const ReinforcementGroup &group : game.uman->Reinforcements) {
        if (!Utilities::DateIntInLastTurn(group.ArrivalDate, game.date, game.DisplayTimeIncrement))
            continue;
        for (Division *division : group.dvn)
            DeliverDivision(division, group.InvasionForce);
        for (Squadron *squadron : group.sqn)
            DeliverSquadron(squadron);
        for (TaskForce *taskForce : group.tf)
            DeliverTaskForce(taskForce);
    }
}

void Upkeep::DeliverDivision(Division *division, bool invasionForce) {
    if ((invasionForce || IsOnOwnGround(division)) && game.uman->AddDivision(division)) {
        division->Location->IntelLevel[static_cast<size_t>(division->Team)] += 30;
        game.ReportArrival(*division);
    }
    PostArrivalNews(division);
}

void Upkeep::DeliverSquadron(Squadron *squadron) {
    if (squadron->Carrier)
        squadron->Location = squadron->Carrier->TaskForce->Location;
    if (!squadron->Carrier && !IsOnOwnGround(squadron)) {
        Log::Info(squadron->Name, " unable to deploy; base held by enemy!");
        squadron->Location = FindOtherBase(squadron);
        if (squadron->Location)
            Log::Info("Deploying to ", squadron->Location->Name, " instead");
    }
    if (squadron->Location && game.uman->AddSquadron(squadron)) {
        Log::Info("Reinforcements arrive: ", squadron->Name, " in ", squadron->Location->Name);
        squadron->Location->IntelLevel[static_cast<size_t>(squadron->Team)] += 5;
        if (!squadron->Carrier || game.IsInPlay(squadron->Carrier->TaskForce)) // else listed with its fleet
            game.ReportArrival(*squadron);
    }
    PostArrivalNews(squadron);
}

// The first friendly neighbour of the planned base, else the first friendly place of the map.
Location *Upkeep::FindOtherBase(const Squadron *squadron) const {
    for (const std::vector<Location *> *places : {&squadron->Location->LandRoute, &game.lman->location})
        for (Location *place : *places)
            if (place->Team == squadron->Team && !place->Ocean)
                return place;
    return nullptr;
}

void Upkeep::DeliverTaskForce(TaskForce *taskForce) {
    Log::Info("Reinforcements arrive: ", taskForce->Name, " in ", taskForce->Location->Name, "(",
              taskForce->TotalShipCount(), " ships)");
    if (!game.uman->AddTaskForce(taskForce)) {
        Log::Info(taskForce->Name, " was not added, AddTaskForce returned null.");
        return;
    }
    taskForce->Location->IntelLevel[static_cast<size_t>(taskForce->Team)] += 50;
    game.ReportArrival(*taskForce);
    PostArrivalNews(taskForce);
}

void Upkeep::PostArrivalNews(const Unit *unit) {
    if (!unit->ArrivalMessage.empty() && unit->ArrivalMessage != " ")
        game.ui->NewsQueue.emplace_back(GameLogic::DateStatic, unit->ArrivalMessage,
                                        GameLogic::PlayerCount == 2 ? unit->Team : NewsEvent::FOR_BOTH);
}

void Upkeep::LogOwnAffair(const Location *place, const std::string &line) {
    if (GameLogic::PlayerCount != 2)
        game.ReportOf(place).AddLogLine(line, AAR::CATEGORY_ENDTURN);
}

void Upkeep::RaiseRandomUnits() {
    const int locations = static_cast<int>(game.lman->location.size());
    for (int draw = 0; draw < locations; ++draw) {
        if (std::max(PointsOf(0), PointsOf(1)) < LEAST_POINTS)
            break;
        Location *location = game.lman->location[static_cast<size_t>(Random::Range(0, locations))];
        if (!Nations::InWar(location->Nationality))
            continue;
        RaiseDivision(location);
        RaiseSquadron(location);
    }
    if (game.victory->Naval)
        RaiseTaskForces();
}

void Upkeep::RaiseDivision(Location *location) {
    const float cost = 3000 / Nations::ReinforcementRate(location->Nationality);
    if (cost > static_cast<float>(PointsOf(location->Team)) ||
        Random::Range(0, 200) >= location->EffectiveBaseSize())
        return;
    const Division *division = game.uman->AddDivision(location, Nations::GENERIC);
    if (!division)
        return;
    game.ReportArrival(*division);
    LogOwnAffair(location, "Reinforcements: " + division->Name + " arrives in " + location->Name);
    PointsOf(location->Team) -= Text::ToInt(cost);
}

void Upkeep::RaiseSquadron(Location *location) {
    const int base = location->EffectiveBaseSize();
    if (PointsOf(location->Team) < SQUADRON_COST || base < 20 || Random::Range(0, 160) >= base)
        return;
    Squadron *squadron = game.uman->AddSquadron(location, Nations::GENERIC);
    if (!squadron)
        return;
    game.ReportArrival(*squadron);
    LogOwnAffair(location, "Reinforcements: " + squadron->Name + " arrives in " + location->Name);
    PointsOf(location->Team) -= SQUADRON_COST;
}

void Upkeep::RaiseTaskForces() {
    for (Location *location : game.lman->location) {
        const int base = location->EffectiveBaseSize();
        const size_t holder = static_cast<size_t>(location->Team);
        const size_t index = static_cast<size_t>(location->LocationManagerIndex);
        if (base <= 10 || location->LandLocked || (men[1 - holder][index] > 0 && men[holder][index] <= 0))
            continue;
        const float draw = static_cast<float>(Random::Range(0, 60000));
        if (draw / (static_cast<float>(game.TimeIncrement) * 0.03f) >=
            static_cast<float>(base * base) * static_cast<float>(industry[holder]) / 100)
            continue;
        TaskForce *taskForce = game.uman->AddTaskForce(location, Nations::GENERIC);
        if (!taskForce)
            continue;
        LogOwnAffair(location, "Reinforcements: " + taskForce->Name + " arrives in " + location->Name);
        game.ReportArrival(*taskForce);
    }
}

} // namespace quorvan
