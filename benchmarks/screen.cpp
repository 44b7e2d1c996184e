// The game screen on the largest map: every place of Europe in 1939, with all forces in sight.
#include "GameComponents.h"
#include "GameScreen/UIManager.h"
#include "MapIcons.h"
#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/UnitManager.h"
#include "TurnEngine/GameLogic.h"
#include "VoronoiRegions.h"
#include "drawing/Camera.h"
#include "drawing/DrawList.h"
#include "interface/Canvas.h"
#include "platform/Window.h"
#include "scene/EngineComponents.h"
#include "scene/Scene.h"
#include "scene/Stage.h"

#include <benchmark/benchmark.h>

#include <algorithm>
#include <map>

using namespace quorvan;

namespace {

// Opens the game on the whole map and closes it again, so each benchmark that holds one starts
// from the same screen.
struct Europe {
    UIManager *Screen;

    Europe() {
        // Both sets of components are registered before the stage that is made of them is loaded.
        RegisterEngineComponents();
        RegisterGameComponents();
        Window::OpenInMemory(1280, 720);
        GameLogic::Campaign = "Europe1939";
        Stage::Load("game");
        // Two frames pass before the screen is looked up and used.
        Frame();
        Frame();
        Screen = Stage::Current()->Find<UIManager>();
        // Full sight comes first, so that the icons made next include the forces of both sides.
        Screen->Game->SetFullIntel();
        Screen->UpdateUnitIcons();
        Screen->SetMapCamera({0, 0, -5}, 8);
        // One more frame takes in the new icons and the camera, and keeps that work out of the
        // timed loops.
        Frame();
    }
    ~Europe() {
        // The stage goes before the window it was shown in.
        Stage::Close();
        Window::Close();
    }

    static void Frame() { Stage::RunFrame(1.0f / 30); }

    // Counts the divisions at each location and returns the one with the highest count. There must
    // be at least one division, as the result of max_element is used without a test. Among equals
    // the lowest address wins.
    Location *MostCrowded() const {
        std::map<Location *, int> divisions;
        for (const auto *d : Screen->UnitMan->dvn)
            if (d)
                ++divisions[d->Location];
        return std::ranges::max_element(divisions, {}, [](const auto &place) { return place.second; })->first;
    }
};

// Only fills the draw list; nothing is painted.
void WholeMapIntoTheDrawList(benchmark::State &state) {
    const Europe europe;
    const Camera *camera = Stage::Current()->Find<Camera>();
    DrawList list;
    for (auto _ : state) {
        list.Clear();
        camera->Draw(list);
    }
}

void WholeFrameWithDrawing(benchmark::State &state) {
    const Europe europe;
    for (auto _ : state)
        Europe::Frame();
}

// Calls RunFrame on the current scene, not on Stage as WholeFrameWithDrawing does. The difference
// between the two is what Stage adds around the scene's own steps.
void StepsOfAFrame(benchmark::State &state) {
    const Europe europe;
    for (auto _ : state)
        Stage::Current()->RunFrame(1.0f / 30);
}

void AllIconsAfterATurn(benchmark::State &state) {
    const Europe europe;
    // The style is a global that outlives this benchmark, hence the value set again after the
    // loop.
    GameScreen::MAP_STYLE = 1; // without the shading
    for (auto _ : state) {
        europe.Screen->UpdateUnitIcons();
        // Called by hand, since no frame runs in this loop to do it.
        Stage::Current()->Find<MapIcons>()->OnAfterFrame();
    }
    GameScreen::MAP_STYLE = 3;
}

void FrontLineShading(benchmark::State &state) {
    const Europe europe;
    VoronoiRegions *shading = Stage::Current()->Find<VoronoiRegions>();
    for (auto _ : state)
        shading->DisplayVoronoiDiagram();
}

void TapOnTheMostCrowdedPlace(benchmark::State &state) {
    const Europe europe;
    Location *place = europe.MostCrowded();
    // The place is selected and its ground tab opened before the label is made, which reads the
    // number of divisions from that list.
    europe.Screen->SelectBase(place);
    europe.Screen->TabGround();
    state.SetLabel(place->Name + ", " + std::to_string(europe.Screen->OrderedDvns.size()) + " divisions");
    for (auto _ : state) {
        europe.Screen->SelectBase(place);
        Stage::Current()->RunFrame(1.0f / 30);
    }
}

// Each iteration ends with nothing ticked, so the next SelectAll has the full work again.
void TickAllOfThem(benchmark::State &state) {
    const Europe europe;
    europe.Screen->SelectBase(europe.MostCrowded());
    europe.Screen->TabGround();
    for (auto _ : state) {
        europe.Screen->SelectAll();
        europe.Screen->DeselectAll();
    }
}

// The object dies within the iteration, so closing the stage and the window counts too.
void StartOfTheCampaign(benchmark::State &state) {
    for (auto _ : state)
        const Europe europe;
}

BENCHMARK(WholeMapIntoTheDrawList)->Unit(benchmark::kMillisecond);
BENCHMARK(WholeFrameWithDrawing)->Unit(benchmark::kMillisecond);
BENCHMARK(StepsOfAFrame)->Unit(benchmark::kMillisecond);
BENCHMARK(AllIconsAfterATurn)->Unit(benchmark::kMillisecond);
BENCHMARK(FrontLineShading)->Unit(benchmark::kMillisecond);
BENCHMARK(TapOnTheMostCrowdedPlace)->Unit(benchmark::kMillisecond);
BENCHMARK(TickAllOfThem)->Unit(benchmark::kMillisecond);
BENCHMARK(StartOfTheCampaign)->Unit(benchmark::kMillisecond)->Iterations(3);

} // namespace
