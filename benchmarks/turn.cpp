// The largest campaign: its set-up, the end of a turn with all planning, saving and loading.

#include "../tests/GameLogic/CampaignGame.h"

#include "TurnEngine/SaveFile.h"
#include "platform/Log.h"

#include <benchmark/benchmark.h>

using namespace quorvan;

namespace {

constexpr const char *LARGEST = "Europe1944";

// Times construction and destruction together, as the game dies at the end of each iteration.
void SetUpCampaign(benchmark::State &state) {
    Log::Enabled = false;
    for (auto _ : state)
        CampaignGame game(LARGEST);
}

void EndOfTurn(benchmark::State &state) {
    Log::Enabled = false;
    // A fixed seed before the game is built makes runs comparable.
    Random::Seed(1);
    CampaignGame game(LARGEST);
    for (auto _ : state)
        game.PlayTurn();
}

void Save(benchmark::State &state) {
    Log::Enabled = false;
    CampaignGame game(LARGEST);
    for (auto _ : state)
        game.game.SaveGame();
}

// A save is written first to have something to read. LoadFile is derived from the same SaveSlot,
// and NewGame is cleared because this game is loaded, not begun.
void Load(benchmark::State &state) {
    Log::Enabled = false;
    CampaignGame game(LARGEST);
    game.game.SaveGame();
    GameLogic::NewGame = false;
    GameLogic::LoadFile = SaveFile::SlotPath(GameLogic::SaveSlot);
    for (auto _ : state)
        game.game.LoadEncodedFile();
}

} // namespace

// Real time counts the wait as a whole, including work done on other threads.
BENCHMARK(SetUpCampaign)->Unit(benchmark::kMillisecond)->UseRealTime();
// Forty turns of one war in a row, so the figure is an average over its changing size.
BENCHMARK(EndOfTurn)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(40);
BENCHMARK(Save)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK(Load)->Unit(benchmark::kMillisecond)->UseRealTime();
