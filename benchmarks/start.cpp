/*
 * Measures waiting times by running the program's own frame loop in a window in memory. OpenMenu
 * prepares the process once and then loads the menu, and Play starts a campaign from that menu and
 * runs frames until the game reports that it has started. Play therefore needs OpenMenu before it.
 * The settings in GameLogic are static and carry over from one benchmark to the next.
 */
#include "FrontEnd/MenuManager.h"
#include "GameComponents.h"
#include "GameScreen/UIManager.h"
#include "TurnEngine/GameLogic.h"
#include "platform/Files.h"
#include "platform/Log.h"
#include "platform/Window.h"
#include "scene/EngineComponents.h"
#include "scene/Scene.h"
#include "scene/Stage.h"

#include <benchmark/benchmark.h>

#include <filesystem>

// How long the player waits for the menu, and after the tap on a save slot for the first turn. Pictures are
// loaded once a run: for the wait after a fresh start ask for one campaign alone, with --benchmark_filter.

namespace quorvan {
namespace {

void Frames(int count) {
    for (int i = 0; i < count; ++i) {
        // NextFrame comes first, so that RunFrame gets the time of the frame just begun.
        Window::NextFrame();
        Stage::RunFrame(Window::FrameTime());
    }
}

void OpenMenu() {
    // The initialiser of a static local runs once in the process, so the set-up is paid by the
    // first call alone. The data folder lies in the temporary directory, which keeps test saves
    // away from a player's own.
    static const bool ready = [] {
        Log::Enabled = false;
        Files::SetDataFolder(std::filesystem::temp_directory_path() / "quorvan-benchmark");
        RegisterEngineComponents();
        RegisterGameComponents();
        Window::OpenInMemory(1280, 720);
        return true;
    }();
    Stage::Load("menu");
    Frames(ready ? 2 : 0);
}

void Menu(benchmark::State &state) {
    for (auto _ : state)
        OpenMenu();
}
BENCHMARK(Menu)->Iterations(1)->Unit(benchmark::kMillisecond);

// The campaign must be set before StartGame, and the current stage must be the menu, as the
// MenuManager is used without a test.
void Play(std::string_view campaign) {
    GameLogic::NewGame = true;
    GameLogic::Campaign = campaign;
    Stage::Current()->Find<MenuManager>()->StartGame(0);
    // The stage is asked anew each time, because it changes while the game loads; until then there
    // is no UIManager to ask for GameStarted.
    while (!Stage::Current()->Find<UIManager>() || !Stage::Current()->Find<UIManager>()->GameStarted)
        Frames(1);
}

void FirstTurn(benchmark::State &state, const CampaignRow &campaign) {
    for (auto _ : state) {
        // Reopening the menu is needed for each start but is not part of the wait.
        state.PauseTiming();
        OpenMenu();
        state.ResumeTiming();
        Play(campaign.FileName);
    }
}

void MenuWithEightLargeGames(benchmark::State &state) {
    OpenMenu();
    Play("Europe1944");
    GameLogic *game = Stage::Current()->Find<UIManager>()->Game;
    // SaveGame is steered by the static slot number, so the loop counts with that variable itself:
    // slots 0 to 7 are filled and it ends at 8.
    for (GameLogic::SaveSlot = 0; GameLogic::SaveSlot < 8; ++GameLogic::SaveSlot)
        game->SaveGame();
    for (auto _ : state)
        OpenMenu();
    // Removes the eight saves together with the whole temporary data folder.
    std::filesystem::remove_all(Files::DataFolder());
}
BENCHMARK(MenuWithEightLargeGames)->Iterations(3)->Unit(benchmark::kMillisecond);

// Runs during static initialisation, as BENCHMARK does, and adds one benchmark for each campaign
// whose file name lacks "Sandbox", such as FirstTurn/Europe1944.
const bool registered = [] {
    for (const CampaignRow &campaign : CampaignTable)
        if (campaign.FileName.find("Sandbox") == std::string_view::npos)
            benchmark::RegisterBenchmark(("FirstTurn/" + std::string(campaign.FileName)).c_str(), FirstTurn,
                                         campaign)
                ->Iterations(1)
                ->Unit(benchmark::kMillisecond);
    return true;
}();

} // namespace
} // namespace quorvan
