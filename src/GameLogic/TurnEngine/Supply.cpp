#include "Model/Division.h"
#include "Model/DivisionType.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/TaskForce.h"
#include "Model/UnitManager.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/VictoryCondition.h"

#include <algorithm>

namespace quorvan {

namespace {

constexpr int MAX_PASSES = 1000;
constexpr float TURN_WITHOUT_SUPPLY = 1000; // what a division uses up when nothing reaches it
constexpr float OUT_OF_SUPPLY = 100;        // below this its morale breaks

// Spreads supply over the map. Changes count at once, also within a pass, so the order of the walk matters.
class SupplyMap {
public:
    SupplyMap(const GameLogic &game, bool openPortsAreSources)
        : map(game.lman->location), blockaded(map.size()) {
        for (const TaskForce *taskForce : game.uman->tf)
            if (taskForce && taskForce->Team != taskForce->Location->Team)
                blockaded[IndexOf(taskForce->Location)] = true;
        FindSources(openPortsAreSources);
    }

    void Spread() {
        for (int pass = 0; pass < MAX_PASSES; ++pass) {
            bool changed = false;
            for (size_t team = 0; team < 2; ++team)
                for (Location *from : map)
                    if (from->Team == static_cast<int>(team) && from->SupplyThroughput[team] > 0) {
                        changed |= SpreadByLand(from, team);
                        changed |= SpreadByPort(from, team);
                    }
            if (!changed)
                return;
        }
    }

private:
    static size_t IndexOf(const Location *l) { return static_cast<size_t>(l->LocationManagerIndex); }

    bool IsOpenPort(const Location *l) const { return !l->LandLocked && !blockaded[IndexOf(l)]; }

    void FindSources(bool openPortsAreSources) {
        for (Location *l : map) {
            l->SupplyThroughput = {};
            l->SupplyLineStr = {};
            if (l->SupplyType == Location::SUPPLY_PORT)
                ports.push_back(l);
            if (l->SupplyType == Location::SUPPLY_SOURCE ||
                (l->SupplyType == Location::SUPPLY_PORT && openPortsAreSources && !blockaded[IndexOf(l)])) {
                l->SupplyThroughput[static_cast<size_t>(l->Team)] = 1;
                l->SupplyLineStr[static_cast<size_t>(l->Team)] = l->Name;
            }
        }
    }

    // Enemy ground next to a supplied place is supplied too, but passes nothing on.
    static bool SpreadByLand(const Location *from, size_t team) {
        bool changed = false;
        for (Location *to : from->LandRoute)
            if (to->SupplyThroughput[team] < from->SupplyThroughput[team]) {
                to->SupplyThroughput[team] = from->SupplyThroughput[team];
                to->SupplyLineStr[team] = from->SupplyLineStr[team] + " - " + to->Name;
                changed = true;
            }
        return changed;
    }

    bool SpreadByPort(const Location *from, size_t team) {
        if (from->SupplyType == Location::SUPPLY_NONE || !IsOpenPort(from))
            return false;
        bool changed = false;
        for (Location *to : ports) {
            const float half = from->SupplyThroughput[team] * 0.5f;
            if (to->Team != static_cast<int>(team) || to->SupplyThroughput[team] >= half || !IsOpenPort(to))
                continue;
            to->SupplyThroughput[team] = half;
            to->SupplyLineStr[team] = from->SupplyLineStr[team] + " (port) - " + to->Name;
            changed = true;
        }
        return changed;
    }

    const std::vector<Location *> &map;
    std::vector<bool> blockaded;
    std::vector<Location *> ports;
};

} // namespace

void GameLogic::UpdateSupplyLines(bool SubtractSupplyUsage) {
    SupplyMap(*this, victory->OffMapSupply).Spread();
    for (Location *location : lman->location) {
        location->InterdictionPower = {};
        for (size_t team = 0; team < 2; ++team)
            if (location->SupplyThroughput[team] == 0)
                location->SupplyLineStr[team] = "No supply line";
    }
    if (!SubtractSupplyUsage)
        return;

    for (Division *division : uman->dvn) {
        if (!division)
            continue;
        const Location &location = *division->Location;
        if (location.SupplyThroughput[static_cast<size_t>(division->Team)] > 0)
            division->Supply = MAX_SUPPLY;
        else if (!location.Ocean && !division->Type->InfiniteSupply)
            division->Supply = std::max(division->Supply - TURN_WITHOUT_SUPPLY, 0.0f);
        if (division->Supply < OUT_OF_SUPPLY)
            division->Morale = 0;
        division->AboardShips = false;
    }
}

} // namespace quorvan
