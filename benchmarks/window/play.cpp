// Plays the real program in its window, from the start to the second turn of the largest war, and tells what
// that cost: processor time of the main thread, which hardly depends on what else the machine does, and
// memory. It acts whenever a frame begins, so that what it does counts in that frame, as if the player had
// done it.

#include "FrontEnd/MenuManager.h"
#include "GameScreen/MusicManager.h"
#include "GameScreen/UIManager.h"
#include "Model/LocationManager.h"
#include "TurnEngine/GameLogic.h"
#include "platform/Input.h"
#include "platform/Random.h"
#include "platform/Window.h"
#include "scene/Routine.h"
#include "scene/Scene.h"
#include "scene/Stage.h"

#include <algorithm>
#include <cstdio>
#include <ctime>
#include <fstream>
#include <string>

using namespace quorvan;

namespace {

double Milliseconds(clockid_t clock) {
    timespec time{};
    clock_gettime(clock, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

double MainThread() {
    return Milliseconds(CLOCK_THREAD_CPUTIME_ID);
}

void Tell(const char *name, double value, const char *unit) {
    std::printf("%s\t%.1f\t%s\n", name, value, unit);
    std::fflush(stdout);
}

// As the system counts it: "VmRSS" now, "VmHWM" at its highest.
void TellMemory(const char *name, const std::string &kind) {
    std::ifstream status("/proc/self/status");
    for (std::string word; status >> word;)
        if (double kilobytes = 0; word == kind + ":" && status >> kilobytes)
            Tell(name, kilobytes / 1024, "MB");
}

// The share of a core that the whole program takes while the player only looks.
class Share {
public:
    void Tell(const char *name) const {
        ::Tell(name,
               (Milliseconds(CLOCK_PROCESS_CPUTIME_ID) - program) / (Milliseconds(CLOCK_MONOTONIC) - wall) *
                   100,
               "%");
    }

private:
    double program = Milliseconds(CLOCK_PROCESS_CPUTIME_ID);
    double wall = Milliseconds(CLOCK_MONOTONIC);
};

double frameStart = 0;
double longestFrame = 0;

template <class T>
T *Find() {
    return Stage::Current() ? Stage::Current()->Find<T>() : nullptr;
}

Routine Play() {
    co_yield Until{[] { return Find<MenuManager>() != nullptr; }};
    Tell("start to menu", MainThread(), "ms");
    Window::Resize(1920, 1080);
    co_yield Seconds{4}; // it reads the map ahead
    const double start = MainThread();
    GameLogic::NewGame = true;
    GameLogic::Campaign = "Europe1939";
    GameLogic::PlayerCount = 1;
    Random::Seed(1); // the same war and the same battles in every run
    Find<MenuManager>()->StartGame(0);
    co_yield Until{[] { return Find<UIManager>() && Find<UIManager>()->GameStarted; }};
    Tell("start of the campaign", MainThread() - start, "ms");
    co_yield Seconds{5};
    const Share idle;
    co_yield Seconds{5};
    idle.Tell("idle map");
    TellMemory("memory of the idle map", "VmRSS");

    UIManager &screen = *Find<UIManager>();
    screen.SelectBase(screen.LocMan->GetLocation("Berlin"));
    co_yield Seconds{2};
    const Share selected;
    co_yield Seconds{5};
    selected.Tell("map with a place selected");
    screen.SelectBase(nullptr);
    co_yield Seconds{2};

    longestFrame = 0;
    for (int step = 0; step < 50; ++step) { // nearer and back
        Input::MovePointer(Window::Size() * 0.4f);
        Input::TurnWheel(step < 25 ? 0.4f : -0.4f);
        co_yield NextFrame{};
    }
    Tell("longest frame while zooming", longestFrame, "ms");
    co_yield Seconds{5}; // it puts away what it read for that

    Random::Seed(1);
    longestFrame = 0;
    screen.EndTurn();
    co_yield Until{[&screen] { return screen.mode == UIManager::MODE_REVIEW; }};
    co_yield Seconds{1};
    Tell("longest frame at the end of a turn", longestFrame, "ms");
    co_yield Seconds{2};
    longestFrame = 0;
    for (int battle = 0; battle < 10 && screen.ReviewIndex >= 0; ++battle) {
        screen.ReviewNext();
        co_yield Seconds{1};
    }
    Tell("longest frame between battles", longestFrame, "ms");
    while (screen.mode == UIManager::MODE_REVIEW) {
        screen.ReviewNext();
        co_yield NextFrame{};
    }
    co_yield Seconds{1};
    TellMemory("highest memory until the second turn", "VmHWM");

    for (int track = 0; track < 12; ++track) {
        Find<MusicManager>()->NextTrack();
        co_yield Seconds{0.5f};
    }
    TellMemory("memory after all music", "VmRSS");
}

} // namespace

// The linker puts these two in the place of Window::NextFrame.
extern "C" bool __real__ZN7quorvan6Window9NextFrameEv();
extern "C" bool __wrap__ZN7quorvan6Window9NextFrameEv() {
    static Routine play = Play();
    longestFrame = std::max(longestFrame, MainThread() - frameStart);
    const bool running = __real__ZN7quorvan6Window9NextFrameEv();
    frameStart = MainThread();
    return play.Resume(Window::FrameTime()) && running;
}
