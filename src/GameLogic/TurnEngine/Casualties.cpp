// Units that a turn has worn away.

#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/Ship.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/UnitManager.h"
#include "TurnEngine/GameLogic.h"
#include "platform/Random.h"

#include <algorithm>
#include <utility>

namespace quorvan {

bool GameLogic::IsInPlay(const TaskForce *t) const {
    return t && t->Index >= 0 && t->Index < UnitManager::MAX_TFS &&
           uman->tf[static_cast<size_t>(t->Index)] == t;
}

void GameLogic::RemoveEmptyUnits() {
    for (size_t i = 0; i < uman->dvn.size(); ++i) {
        Division *division = uman->dvn[i];
        if (!division)
            continue;
        division->Index = static_cast<int>(i);
        if (division->Strength > SMALLEST_DIVISION)
            continue;
        if (std::exchange(division->Exists, false)) // those that fell in battle are listed where they fell
            ReportDestroyed(*division, division->Location);
        uman->dvn[i] = nullptr;
    }

    RehomeCarrierSquadrons();

    for (size_t i = 0; i < uman->tf.size(); ++i) {
        TaskForce *taskForce = uman->tf[i];
        if (!taskForce)
            continue;
        taskForce->Index = static_cast<int>(i);
        if (taskForce->TotalShipCount() > 0)
            continue;
        ReportDestroyed(*taskForce, taskForce->Location);
        uman->tf[i] = nullptr;
        taskForce->Exists = false;
    }
}

// Squadrons whose carrier went down, or left play with its task force, land on another carrier at the same
// place or are lost with it.
void GameLogic::RehomeCarrierSquadrons() {
    const auto afloat = [this](const Ship *ship) { return !ship->IsSunk() && IsInPlay(ship->TaskForce); };

    std::vector<int> freePlaces(UnitManager::Ships.size());
    for (const Ship *ship : UnitManager::Ships)
        if (ship->Index >= 0 && afloat(ship))
            freePlaces[static_cast<size_t>(ship->Index)] = std::max(ship->Type->SquadronCapacity, 0);
    for (const Squadron *squadron : uman->sqn)
        if (squadron && squadron->Carrier && squadron->Carrier->Index >= 0 && squadron->Strength > 0)
            --freePlaces[static_cast<size_t>(squadron->Carrier->Index)];

    const auto findCarrier = [&](const Squadron *squadron) -> Ship * {
        for (Ship *ship : UnitManager::Ships)
            if (ship->Index >= 0 && freePlaces[static_cast<size_t>(ship->Index)] > 0 && afloat(ship) &&
                ship->TaskForce->Location == squadron->Location && ship->TaskForce->Team == squadron->Team)
                return ship;
        return nullptr;
    };

    for (size_t i = 0; i < uman->sqn.size(); ++i) {
        Squadron *squadron = uman->sqn[i];
        if (!squadron)
            continue;
        squadron->Index = static_cast<int>(i);
        if (squadron->Strength > 0 && (!squadron->Carrier || afloat(squadron->Carrier)))
            continue;

        AAR &report = ReportOf(squadron->Location);
        if (squadron->Strength > 0) {
            if (Ship *newCarrier = findCarrier(squadron)) {
                report.AddLogLine(squadron->Name + " rebases to " + newCarrier->Name + " after sinking of " +
                                      squadron->Carrier->Name,
                                  AAR::CATEGORY_ENDTURN);
                --freePlaces[static_cast<size_t>(newCarrier->Index)];
                squadron->Carrier = newCarrier;
                continue;
            }
            report.AddLoss(squadron->Team, squadron->Type, squadron->Strength, true);
            AddAirLosses(squadron, squadron->Strength);
        }
        ReportDestroyed(*squadron, squadron->Location);
        uman->sqn[i] = nullptr;
        squadron->Exists = false;
    }
}

void GameLogic::AddAirLosses(Squadron *sqn, int losses) {
    if (!sqn)
        return;
    const int aircraft = std::clamp(losses, 0, std::max(sqn->Strength, 0));
    sqn->Strength -= aircraft;

    int crewLost = 0;
    for (int i = 0; i < aircraft; ++i)
        crewLost += Random::Range(0, 100) < 40 ? sqn->Type->Crew : Random::Range(0, sqn->Type->Crew + 1);
    const size_t team = static_cast<size_t>(sqn->Team);
    TotalCasualties[team] += crewLost;
    AircrewCasualties[team] += crewLost;
    AircraftCasualties[team] += aircraft;
}

} // namespace quorvan
