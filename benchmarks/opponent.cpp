// One planning pass of the computer for one side of the largest campaigns, after half a year of war.

#include "../tests/GameLogic/CampaignGame.h"

#include "platform/Log.h"

#include <benchmark/benchmark.h>

using namespace quorvan;

namespace {

void PlanTurn(benchmark::State &state, const char *campaign, int team) {
    Log::Enabled = false;
    Random::Seed(1);
    CampaignGame game(campaign);
    for (int turn = 0; turn < 6; ++turn)
        game.PlayTurn();
    game.game.StartTurn(true, true);
    AI &planner = game.ai.team == team ? game.ai : game.fai;
    for (auto _ : state)
        planner.CalculateAIOrders();
}

} // namespace

BENCHMARK_CAPTURE(PlanTurn, Europe1939Axis, "Europe1939", Teams::AXIS)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(PlanTurn, Europe1939Allies, "Europe1939", Teams::ALLIED)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(PlanTurn, Europe1944Axis, "Europe1944", Teams::AXIS)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(PlanTurn, Europe1944Allies, "Europe1944", Teams::ALLIED)->Unit(benchmark::kMillisecond);
