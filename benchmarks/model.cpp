// The map of the whole war: setting up its graph, the table of reachable places, and the search for a path.

#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/WorldMap.h"
#include "TurnEngine/VictoryCondition.h"
#include "platform/Log.h"
#include "scene/Scene.h"

#include <benchmark/benchmark.h>

using namespace quorvan;

namespace {

struct WholeMap {
    Scene World;
    LocationManager &Map = *World.Add("Map")->Add<LocationManager>();

    WholeMap() {
        Log::Enabled = false;
        const VictoryCondition *campaign = WorldMap::GetCampaign(World, "Europe1939");
        Map.location = campaign->Object()->Child("Locations")->GetInTree<Location>();
        Map.Initialise();
    }
};

void BM_ReadCampaign(benchmark::State &state) {
    Log::Enabled = false;
    for (auto _ : state) {
        Scene scene;
        benchmark::DoNotOptimize(WorldMap::GetCampaign(scene, "Europe1939"));
    }
}
BENCHMARK(BM_ReadCampaign)->Unit(benchmark::kMillisecond);

void BM_SetUpGraph(benchmark::State &state) {
    WholeMap whole;
    for (auto _ : state)
        whole.Map.Initialise();
    state.counters["places"] = static_cast<double>(whole.Map.location.size());
}
BENCHMARK(BM_SetUpGraph)->Unit(benchmark::kMillisecond);

void BM_CalculateAccessibility(benchmark::State &state) {
    WholeMap whole;
    for (auto _ : state)
        whole.Map.CalculateAccessibility();
}
BENCHMARK(BM_CalculateAccessibility)->Unit(benchmark::kMillisecond);

// From one end of Europe to the other, and to a place that no road leads to: then every place is visited.
void BM_GetPath(benchmark::State &state, const char *end) {
    WholeMap whole;
    for (Location *l : whole.Map.location)
        l->Team = 1;
    const Location *from = whole.Map.GetLocation("Bordeaux");
    const Location *to = whole.Map.GetLocation(end);
    if (!from || !to)
        return state.SkipWithError("no such place");
    std::size_t steps = 0;
    for (auto _ : state)
        steps = whole.Map.GetPath(from, to, 1, false).size();
    state.counters["steps"] = static_cast<double>(steps);
}
BENCHMARK_CAPTURE(BM_GetPath, across, "Stalingrad")->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(BM_GetPath, nowhere, "London")->Unit(benchmark::kMicrosecond);

} // namespace
