#include "platform/Window.h"

#include "platform/Input.h"
#include "platform/Log.h"

#include <SDL.h>

#include <algorithm>
#include <csignal>
#include <string_view>
#include <utility>

namespace quorvan {

namespace {

constexpr float DUE = 1.0f / 30;
constexpr float LONGEST = 1.0f / 3;
constexpr int QUIET_FRAMES = 30; // until the game rests
constexpr int REST = 200;        // milliseconds

struct State {
    SDL_Window *Handle = nullptr;
    bool InMemory = false;
    int Width = 0;
    int Height = 0;
    // Pixels to one of the units in which the mouse is reported.
    float Density = 1;
    Rect SafeArea; // empty: the whole window
    unsigned Changes = 0;
    bool CardLost = false;
    bool Quitting = false;
    float FrameTime = DUE;
    double Time = 0;
    double LastFrame = 0; // seconds of the machine's clock
    double NextDue = 0;
    int QuietFrames = 0;
};

State state;

// A phone's window covers its screen; what the system keeps for itself there is no place for controls.
void ReadSafeArea() {
    state.SafeArea = {};
    int left = 0, top = 0, height = 0;
    SDL_Rect free;
    if (Window::Kind != Window::Platform::Phone ||
        SDL_GetDisplayUsableBounds(SDL_GetWindowDisplayIndex(state.Handle), &free) != 0)
        return;
    SDL_GetWindowPosition(state.Handle, &left, &top);
    SDL_GetWindowSize(state.Handle, nullptr, &height);
    const Rect area{static_cast<float>(free.x - left), static_cast<float>(height - (free.y - top) - free.h),
                    static_cast<float>(free.w), static_cast<float>(free.h)};
    state.SafeArea = Rect{area.x * state.Density, area.y * state.Density, area.width * state.Density,
                          area.height * state.Density}
                         .Clipped({0, 0, Window::Size().x, Window::Size().y});
}

void ReadSize() {
    int units = 0;
    SDL_GetWindowSize(state.Handle, &units, nullptr);
    SDL_GetWindowSizeInPixels(state.Handle, &state.Width, &state.Height);
    state.Density = units > 0 ? static_cast<float>(state.Width) / static_cast<float>(units) : 1;
    ReadSafeArea();
    state.Changes++;
    Input::LetGo(); // the screen may have turned under the fingers
}

// A window that reached beyond the screen would hide its buttons there: where the size asked for has no room,
// with a frame around it, the window takes all that there is.
SDL_Window *OpenWindow(const std::string &title, int width, int height) {
    constexpr int Frame = 90; // some systems set the window two title bars below the middle
    uint32_t flags = SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    SDL_Rect free;
    if (SDL_GetDisplayUsableBounds(0, &free) == 0 && (width + Frame > free.w || height + Frame > free.h)) {
        width = std::min(width, free.w - Frame);
        height = std::min(height, free.h - Frame);
        flags |= SDL_WINDOW_MAXIMIZED;
    }
    return SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                            flags);
}

Vector2 FromTop(float x, float y) {
    return {x, static_cast<float>(state.Height) - y};
}

Vector2 MousePosition(int x, int y) {
    return FromTop(static_cast<float>(x) * state.Density, static_cast<float>(y) * state.Density);
}

Vector2 FingerPosition(const SDL_TouchFingerEvent &finger) {
    return FromTop(finger.x * static_cast<float>(state.Width), finger.y * static_cast<float>(state.Height));
}

void HandleWindowEvent(const SDL_WindowEvent &event) {
    if (event.event == SDL_WINDOWEVENT_SIZE_CHANGED)
        ReadSize();
    else if (event.event == SDL_WINDOWEVENT_EXPOSED)
        state.Changes++;
    else if (event.event == SDL_WINDOWEVENT_FOCUS_LOST || event.event == SDL_WINDOWEVENT_MINIMIZED)
        Input::LetGo();
}

void HandleKey(const SDL_KeyboardEvent &event) {
    const auto modifiers = event.keysym.mod;
    const bool back = event.keysym.sym == SDLK_AC_BACK; // of a phone
    Input::PressKey(back ? "Escape" : SDL_GetKeyName(event.keysym.sym), modifiers & (KMOD_CTRL | KMOD_GUI),
                    event.repeat != 0, modifiers & KMOD_SHIFT);
}

void HandleEvent(const SDL_Event &event) {
    switch (event.type) {
    case SDL_QUIT:
        Window::AskToClose();
        break;
    case SDL_WINDOWEVENT:
        HandleWindowEvent(event.window);
        break;
    case SDL_DISPLAYEVENT: // turned upside down the screen keeps its size, but not its free part
        ReadSize();
        break;
    case SDL_RENDER_DEVICE_RESET:
        state.CardLost = true;
        state.Changes++;
        break;
    case SDL_RENDER_TARGETS_RESET:
        state.Changes++;
        break;
    case SDL_MOUSEMOTION:
        Input::MovePointer(MousePosition(event.motion.x, event.motion.y));
        break;
    case SDL_MOUSEBUTTONDOWN:
        if (event.button.button == SDL_BUTTON_LEFT)
            Input::PressButton(MousePosition(event.button.x, event.button.y));
        break;
    case SDL_MOUSEBUTTONUP:
        if (event.button.button == SDL_BUTTON_LEFT)
            Input::ReleaseButton(MousePosition(event.button.x, event.button.y));
        break;
    case SDL_MOUSEWHEEL:
        Input::TurnWheel(event.wheel.direction == SDL_MOUSEWHEEL_FLIPPED ? -event.wheel.preciseY
                                                                         : event.wheel.preciseY);
        break;
    case SDL_FINGERDOWN:
        Input::TouchDown(event.tfinger.fingerId, FingerPosition(event.tfinger));
        break;
    case SDL_FINGERMOTION:
        Input::TouchMove(event.tfinger.fingerId, FingerPosition(event.tfinger));
        break;
    case SDL_FINGERUP:
        Input::TouchUp(event.tfinger.fingerId, FingerPosition(event.tfinger));
        break;
    case SDL_KEYDOWN:
        HandleKey(event.key);
        break;
    case SDL_TEXTINPUT:
        Input::TypeText(event.text.text);
        break;
    default:
        break;
    }
}

// This can't wait in the queue: there may be no next frame.
int WatchPhone(void *, SDL_Event *event) {
    if (event->type == SDL_APP_WILLENTERBACKGROUND && Window::PutAside)
        Window::PutAside();
    return 0;
}

// SDL takes the system's wish to end the program for the player's, but not that of a closed terminal.
void HeedClosedTerminal() {
    if (std::signal(SIGHUP, [](int) { std::raise(SIGTERM); }) == SIG_IGN)
        std::signal(SIGHUP, SIG_IGN);
}

double Clock() {
    return static_cast<double>(SDL_GetPerformanceCounter()) /
           static_cast<double>(SDL_GetPerformanceFrequency());
}

void WaitUntilDue() {
    if (Window::IsResting()) {
        if (SDL_WaitEventTimeout(nullptr, REST)) // what the player begins now did not begin before
            state.LastFrame = std::max(state.LastFrame, Clock() - DUE);
    } else if (const double early = state.NextDue - Clock(); early > 0) {
        SDL_Delay(static_cast<uint32_t>(early * 1000 + 0.5));
    }
    const double now = Clock();
    state.FrameTime = std::min(static_cast<float>(now - state.LastFrame), LONGEST);
    state.LastFrame = now;
    // Counted from when this frame was due, not from when it came: so the pace is even.
    state.NextDue = std::max(state.NextDue, now - DUE) + DUE;
}

Window::Platform KindOfMachine() {
    const std::string_view name = SDL_GetPlatform();
    if (name == "Android" || name == "iOS")
        return Window::Platform::Phone;
    return name == "Emscripten" ? Window::Platform::Web : Window::Platform::Desktop;
}

} // namespace

bool Window::Open(const std::string &title, int width, int height) {
    Close();
    // Fingers move the pointer by the game's own rules.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_ANDROID_TRAP_BACK_BUTTON, "1"); // else it leaves the game
    SDL_SetHint(SDL_HINT_VIDEO_HIGHDPI_DISABLED, "0");
    const bool started = SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
    const std::string_view driver = started ? SDL_GetCurrentVideoDriver() : "";
    // Without a display SDL falls back to drivers that show nothing.
    if (driver.empty() || driver == "offscreen" || driver == "dummy") {
        Log::Error("There is no display to show the game on.");
        return false;
    }
    state.Handle = OpenWindow(title, width, height);
    if (!state.Handle) {
        Log::Error("The window can't be opened: ", SDL_GetError());
        return false;
    }
    SDL_SetWindowMinimumSize(state.Handle, 320, 320);
    SDL_StopTextInput();
    SDL_AddEventWatch(WatchPhone, nullptr);
    HeedClosedTerminal();
    Kind = KindOfMachine();
    if (Kind == Platform::Phone)
        SDL_GetDisplayDPI(SDL_GetWindowDisplayIndex(state.Handle), nullptr, &DotsPerInch, nullptr);
    state.LastFrame = state.NextDue = Clock();
    ReadSize();
    return true;
}

void Window::OpenInMemory(int width, int height) {
    Close();
    state.InMemory = true;
    Resize(width, height);
}

void Window::Close() {
    if (state.Handle) {
        SDL_DelEventWatch(WatchPhone, nullptr);
        SDL_DestroyWindow(state.Handle);
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }
    const unsigned changes = state.Changes;
    state = {};
    state.Changes = changes + 1;
    Input::Reset();
}

bool Window::IsInMemory() {
    return state.InMemory;
}

void *Window::Handle() {
    return state.Handle;
}

unsigned Window::Changes() {
    return state.Changes;
}

bool Window::TakeCardLoss() {
    return std::exchange(state.CardLost, false);
}

int Window::Width() {
    return state.Width;
}

int Window::Height() {
    return state.Height;
}

void Window::Resize(int width, int height) {
    if (state.Handle) {
        SDL_SetWindowSize(state.Handle, static_cast<int>(static_cast<float>(width) / state.Density),
                          static_cast<int>(static_cast<float>(height) / state.Density));
        ReadSize();
        return;
    }
    state.Width = width;
    state.Height = height;
    state.Changes++;
    Input::LetGo();
}

Rect Window::SafeArea() {
    return state.SafeArea.IsEmpty() ? Rect{0, 0, Size().x, Size().y} : state.SafeArea;
}

void Window::SetSafeArea(const Rect &area) {
    state.SafeArea = area;
}

bool Window::NextFrame() {
    state.QuietFrames++;
    if (state.Handle) {
        WaitUntilDue();
        for (SDL_Event event; SDL_PollEvent(&event); StayAwake())
            HandleEvent(event);
    }
    state.Time += state.FrameTime;
    Input::NextFrame();
    return !state.Quitting;
}

void Window::StayAwake() {
    state.QuietFrames = 0;
}

bool Window::IsResting() {
    const bool hidden = state.Handle && (SDL_GetWindowFlags(state.Handle) & SDL_WINDOW_MINIMIZED);
    return hidden || state.QuietFrames > QUIET_FRAMES;
}

float Window::FrameTime() {
    return state.FrameTime;
}

void Window::SetFrameTime(float seconds) {
    state.FrameTime = seconds;
}

double Window::Time() {
    return state.Time;
}

void Window::Quit() {
    state.Quitting = true;
}

void Window::AskToClose() {
    if (Kind == Platform::Phone || !MayClose || MayClose())
        Quit();
}

Window::Orientation Window::CurrentOrientation() {
    if (state.Handle && Kind == Platform::Phone) {
        switch (SDL_GetDisplayOrientation(SDL_GetWindowDisplayIndex(state.Handle))) {
        case SDL_ORIENTATION_LANDSCAPE:
            return Orientation::LandscapeLeft;
        case SDL_ORIENTATION_LANDSCAPE_FLIPPED:
            return Orientation::LandscapeRight;
        case SDL_ORIENTATION_PORTRAIT:
            return Orientation::Portrait;
        case SDL_ORIENTATION_PORTRAIT_FLIPPED:
            return Orientation::PortraitUpsideDown;
        default:
            break;
        }
    }
    return IsUpright() ? Orientation::Portrait : Orientation::LandscapeLeft;
}

void Window::RequestOrientation(Orientation orientation) {
    if (Kind != Platform::Phone || orientation == Orientation::Other)
        return;
    PermitRotations({orientation == Orientation::LandscapeLeft, orientation == Orientation::LandscapeRight,
                     orientation == Orientation::Portrait, orientation == Orientation::PortraitUpsideDown});
}

void Window::PermitRotations(const Rotations &rotations) {
    if (state.InMemory && Kind == Platform::Phone) {
        if (!(IsUpright() ? rotations.Portrait || rotations.PortraitUpsideDown
                          : rotations.LandscapeLeft || rotations.LandscapeRight))
            Resize(state.Height, state.Width);
        return;
    }
    std::string names;
    if (rotations.LandscapeLeft)
        names += "LandscapeLeft ";
    if (rotations.LandscapeRight)
        names += "LandscapeRight ";
    if (rotations.Portrait)
        names += "Portrait ";
    if (rotations.PortraitUpsideDown)
        names += "PortraitUpsideDown ";
    SDL_SetHint(SDL_HINT_ORIENTATIONS, names.c_str());
}

bool Window::IsHandSized() {
    constexpr float WidestInHand = 3.5f; // inches; the smallest tablets have more
    return DotsPerInch > 0 && std::min(Size().x, Size().y) < WidestInHand * DotsPerInch;
}

const char *Window::Version() {
    return QUORVAN_VERSION;
}

void Window::MoveToBack() {
    if (state.Handle)
        SDL_MinimizeWindow(state.Handle);
}

} // namespace quorvan
