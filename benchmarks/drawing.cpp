// A frame as full as the game's fullest: 5,000 sprites, 1,000 labels in a scroll view and 500 lines.

#include "drawing/Renderer.h"
#include "platform/Window.h"

#include <benchmark/benchmark.h>

#include <cmath>

using namespace quorvan;

namespace {

constexpr int WIDTH = 1280, HEIGHT = 720;

void Record(DrawList &list) {
    // Looked up on the first call only; later frames reuse the references.
    static const Picture &picture = Picture::Find("placeholder");
    static const Font &font = Font::Find("DejaVuSans");
    list.Clear();
    for (int i = 0; i < 5000; i++) {
        // Heights run through 0 to 49 out of order: sprite 1 gets 7, sprite 7 gets 49 and sprite 8
        // gets 56 % 50 = 6.
        list.SetHeight(i * 7 % 50);
        // The remainders scatter the sprites but keep their middles inside the window: number 40
        // lands at 1480 % 1280 = 200 across and 2120 % 720 = 680 down.
        const Vector2 place{static_cast<float>(i * 37 % WIDTH), static_cast<float>(i * 53 % HEIGHT)};
        list.Sprite(picture, Placement::Around(place, {24, 24}, static_cast<float>(i % 3 * 30)),
                    {0.9f, 0.8f, 0.7f, 1});
    }
    list.SetHeight(100);
    for (int i = 0; i < 500; i++) {
        // The line number serves as an angle in radians, so the 500 lines fan out from the middle
        // in all directions.
        const float angle = static_cast<float>(i);
        const Vector2 middle{WIDTH / 2.0f, HEIGHT / 2.0f};
        const Vector2 way[] = {middle, middle + Vector2{100 * std::cos(angle), 100 * std::sin(angle)},
                               middle + Vector2{300 * std::cos(angle), 200 * std::sin(angle)}};
        list.Line(way, 6, {{{0, 0.5f}, {0.8f, 1}, {0.81f, 3}, {1, 0}}}, Colour::White, {1, 0, 0, 1});
    }
    list.SetHeight(101);
    // Label 999 lies at 30 + 999 * 20 = 20010, far beyond the 720 of the window, so most labels
    // fall outside the clip. PopClip must follow, or the clip would stay in force.
    list.PushClip({20, 20, 400, HEIGHT - 40});
    for (int i = 0; i < 1000; i++)
        list.Text(font, 16, {30, 30 + static_cast<float>(i) * 20}, "12th Infantry Division, 9,850 men",
                  Colour::White);
    list.PopClip();
}

void BM_Record(benchmark::State &state) {
    Window::OpenInMemory(WIDTH, HEIGHT);
    DrawList list;
    for (auto _ : state) {
        Record(list);
        benchmark::DoNotOptimize(list.Shapes().data());
    }
}
BENCHMARK(BM_Record)->Unit(benchmark::kMillisecond);

// Painted in memory, as on a machine without a graphics card.
void BM_Paint(benchmark::State &state) {
    Window::OpenInMemory(WIDTH, HEIGHT);
    Renderer renderer;
    DrawList list;
    // Recorded once before the loop, so that only Draw is timed.
    Record(list);
    for (auto _ : state) {
        // The red of the background swings between two values, such as 0.1 and 0.9, so that a
        // frame differs from the one before and has to be painted. BM_Idle leaves this out.
        renderer.Background.r = 1 - renderer.Background.r;
        renderer.Draw(list);
    }
}
BENCHMARK(BM_Paint)->Unit(benchmark::kMillisecond);

// The same frame again.
void BM_Idle(benchmark::State &state) {
    Window::OpenInMemory(WIDTH, HEIGHT);
    Renderer renderer;
    DrawList list;
    Record(list);
    for (auto _ : state)
        benchmark::DoNotOptimize(renderer.Draw(list));
}
BENCHMARK(BM_Idle)->Unit(benchmark::kMillisecond);

} // namespace
