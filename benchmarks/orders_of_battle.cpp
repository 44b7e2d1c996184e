/*
 * Times how long UnitManager takes to set up the units of one campaign, without loading its real
 * map. It first walks the order of battle and its reinforcements and makes a bare place for each
 * location named there, as the units need somewhere to stand. The timed loop then clears and
 * builds the units again and again over those same places.
 */
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/UnitManager.h"
#include "Model/Utilities.h"
#include "OrdersOfBattle/CampaignOrderOfBattle.h"
#include "TurnEngine/GameLogic.h"
#include "platform/Log.h"

#include <benchmark/benchmark.h>

#include <deque>
#include <memory>

namespace quorvan {
namespace {

// The largest order of battle, with every unit of the start and of the reinforcements.
void BuildEurope1939(benchmark::State &state) {
    Log::Enabled = false;
    const auto registry = std::make_unique<UnitManager>();
    LocationManager map;
    // A deque keeps its elements where they are when it grows at the end, so the pointers stored
    // in map.location stay valid. A vector would move them.
    std::deque<Location> places;
    registry->lman = &map;
    GameLogic::Campaign = "Europe1939";
    GameLogic::DateStatic = Utilities::DateInt(9, 1939);

    const auto found = [&](const auto &entries) {
        // A place is made only for a name that the map does not know yet, so units that share a
        // location share one entry.
        for (const auto &e : entries)
            if (map.GetLocation(e.Location) == nullptr) {
                places.emplace_back().Name = e.Location;
                map.location.push_back(&places.back());
            }
    };
    const auto foundAll = [&](const auto &lists) {
        found(lists.Divisions);
        found(lists.Squadrons);
        found(lists.TaskForces);
    };
    // The result of Find is used without a test, so Campaign must name an existing order of
    // battle.
    const CampaignOrderOfBattle &forces = *CampaignOrderOfBattle::Find(GameLogic::Campaign);
    foundAll(forces);
    for (const OrdersOfBattle::GroupEntry &g : forces.Reinforcements)
        foundAll(g);

    for (auto _ : state) {
        registry->InitialiseUnits();
        registry->SetupCampaignUnits(false);
    }
    // Locals go in reverse order, the places first and the registry last, so the units are reset
    // while their places still exist.
    registry->InitialiseUnits();
}
BENCHMARK(BuildEurope1939)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace quorvan
