// The three passes of a turn's fighting in the largest campaign, with an order for every unit.

#include "../tests/GameLogic/CampaignGame.h"

#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "platform/Log.h"

#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>

using namespace quorvan;

namespace {

// Each unit goes where it may, most to their neighbours.
void GiveOrders(CampaignGame &game) {
    // Both ends of the range of order kinds are included: Random::Range is used here as leaving
    // out its upper bound, hence last + 1, and the bare places.size() for an index.
    const auto order = [&](auto &table, int first, int last) {
        // AddOrder can leave a unit without an order, so a unit gets up to six tries: 0 to 2 draw
        // from its own LandRoute, 3 to 5 from every location of the map. Null slots and units that
        // already hold an order are passed over.
        for (Unit *unit : table)
            for (int attempt = 0; unit && !unit->Order && attempt < 6; ++attempt) {
                const std::vector<Location *> &places =
                    attempt < 3 ? unit->Location->LandRoute : game.lman.location;
                if (!places.empty())
                    game.game.AddOrder(unit, places[Random::Range(0, static_cast<int>(places.size()))],
                                       Random::Range(first, last + 1));
            }
    };
    order(game.uman.dvn, Order::ORDER_MOVE_GROUND, Order::ORDER_MOVE_SEATRANSPORT);
    order(game.uman.sqn, Order::ORDER_REBASE, Order::ORDER_STRATEGICBOMBING);
    order(game.uman.tf, Order::ORDER_MOVE_SEA, Order::ORDER_CONVOYATTACK);
}

// The argument passes is a bit mask of what is timed: 1 for air, 2 for sea, 4 for land, so 7 takes
// all three.
void Resolve(benchmark::State &state, int passes) {
    Log::Enabled = false;
    Random::Seed(1);
    CampaignGame game("Europe1944");
    // The unit tables hold null slots, so their size alone would count too many.
    const auto inPlay = [](const auto &table) {
        return static_cast<double>(table.size()) - static_cast<double>(std::ranges::count(table, nullptr));
    };
    state.counters["divisions"] = inPlay(game.uman.dvn);
    state.counters["squadrons"] = inPlay(game.uman.sqn);
    state.counters["task forces"] = inPlay(game.uman.tf);
    for (auto _ : state) {
        game.game.StartTurn(false, false);
        GiveOrders(game);
        // The entries of the turn before are dropped and each location gets a new one before the
        // fighting.
        game.game.LocationAAR.clear();
        for (const Location *location : game.lman.location)
            game.game.LocationAAR.emplace_back(location);

        double seconds = 0;
        // All three passes run whatever the mask says, as each changes the war for the next. With
        // a mask of 2 only the sea pass adds to the sum, since 2 & 1 and 2 & 4 are 0.
        const auto run = [&](int pass, auto resolve) {
            const auto start = std::chrono::steady_clock::now();
            resolve();
            if (passes & pass)
                seconds += std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
        };
        run(1, [&] { game.game.ResolveAir(); });
        run(2, [&] { game.game.ResolveSea(); });
        run(4, [&] { game.game.ResolveLand(); });
        // UseManualTime takes this value alone, which keeps the orders and the clean-up out of the
        // result.
        state.SetIterationTime(seconds);
        game.game.RemoveEmptyUnits();
    }
}

} // namespace

// The five iterations are successive turns of one war, each starting from what the last one left.
BENCHMARK_CAPTURE(Resolve, all, 7)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(5);
BENCHMARK_CAPTURE(Resolve, air, 1)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(5);
BENCHMARK_CAPTURE(Resolve, sea, 2)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(5);
BENCHMARK_CAPTURE(Resolve, land, 4)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(5);
