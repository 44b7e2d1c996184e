#include "platform/Input.h"

#include "platform/Window.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <deque>

namespace quorvan {

namespace {

using Action = enum Input::PointerStep::Kind;

// What came in since the last frame, in order.
struct Event {
    enum class Type { Move, Press, Release, Wheel, FingerDown, FingerMove, FingerUp, LetGo, Key };
    Type What = Type::Move;
    Vector2 Position;
    float Wheel = 0;
    int64_t Finger = 0;
    Input::Key Key;
};

struct Finger {
    int64_t Name = 0; // the system's number, which can be any
    int Number = 0;
    Vector2 Position;
    bool IsNew = true; // in this frame
};

struct State {
    std::deque<Event> Waiting;

    Vector2 Pointer; // where mouse or finger did something last
    bool MouseHeld = false;
    std::vector<Finger> Fingers;
    bool Down = false;
    float Wheel = 0;
    std::vector<Input::PointerStep> Steps;

    std::vector<Input::Key> Keys;
};

State state;

void Point(Action action, int finger, Vector2 position) {
    state.Pointer = position;
    state.Steps.push_back({action, finger, position, 0});
    state.Down |= action == Action::Press;
}

void UseMouse(Action action, Vector2 position) {
    if (action != Action::Move)
        state.MouseHeld = action == Action::Press;
    Point(action, Input::Mouse, position);
}

auto Find(int64_t finger) {
    return std::ranges::find(state.Fingers, finger, &Finger::Name);
}

void Lift(std::vector<Finger>::iterator finger, Action how) {
    Point(how, finger->Number, finger->Position);
    state.Fingers.erase(finger);
}

void PutDown(int64_t name, Vector2 position) {
    if (const auto lost = Find(name); lost != state.Fingers.end()) // its lifting was not reported
        Lift(lost, Action::Cancel);
    int number = 0;
    while (std::ranges::count(state.Fingers, number, &Finger::Number) > 0)
        number++;
    state.Fingers.push_back({name, number, position});
    Point(Action::Press, number, position);
}

void LetGoOfAll() {
    while (!state.Fingers.empty())
        Lift(state.Fingers.begin(), Action::Cancel);
    if (state.MouseHeld)
        UseMouse(Action::Cancel, state.Pointer);
}

// A press and its release in the same frame would look like nothing to whoever asks once a frame.
bool MustWait(const Event &event) {
    const auto finger = Find(event.Finger);
    return event.What == Event::Type::Release    ? state.Down
           : event.What == Event::Type::FingerUp ? finger != state.Fingers.end() && finger->IsNew
                                                 : false;
}

void Handle(const Event &event) {
    const auto finger = Find(event.Finger);
    switch (event.What) {
    case Event::Type::Move:
        UseMouse(Action::Move, event.Position);
        break;
    case Event::Type::Press:
        UseMouse(Action::Press, event.Position);
        break;
    case Event::Type::Release:
        UseMouse(Action::Release, event.Position);
        break;
    case Event::Type::Wheel:
        state.Wheel += event.Wheel;
        state.Steps.push_back({Action::Wheel, Input::Mouse, state.Pointer, event.Wheel});
        break;
    case Event::Type::FingerDown:
        PutDown(event.Finger, event.Position);
        break;
    case Event::Type::FingerMove:
    case Event::Type::FingerUp:
        if (finger == state.Fingers.end())
            break; // it was let go of
        finger->Position = event.Position;
        if (event.What == Event::Type::FingerUp)
            Lift(finger, Action::Release);
        else
            Point(Action::Move, finger->Number, event.Position);
        break;
    case Event::Type::LetGo:
        LetGoOfAll();
        break;
    case Event::Type::Key:
        state.Keys.push_back(event.Key);
        break;
    }
}

Event &Add(Event::Type what, Vector2 position = {}, int64_t finger = 0) {
    Event &event = state.Waiting.emplace_back();
    event.What = what;
    event.Position = position;
    event.Finger = finger;
    return event;
}

} // namespace

void Input::NextFrame() {
    state.Down = false;
    state.Wheel = 0;
    state.Steps.clear();
    state.Keys.clear();
    for (Finger &finger : state.Fingers)
        finger.IsNew = false;
    while (!state.Waiting.empty() && !MustWait(state.Waiting.front())) {
        const Event event = std::move(state.Waiting.front());
        state.Waiting.pop_front();
        Handle(event);
    }
}

void Input::Reset() {
    state = {};
}

bool Input::ButtonDown() {
    return state.Down;
}

float Input::Wheel() {
    return state.Wheel;
}

const std::vector<Input::PointerStep> &Input::PointerSteps() {
    return state.Steps;
}

const std::vector<Input::Key> &Input::Keys() {
    return state.Keys;
}

bool Input::KeyDown(std::string_view name) {
    return std::any_of(state.Keys.begin(), state.Keys.end(),
                       [name](const Key &key) { return key.Name == name && !key.Repeated; });
}

void Input::StartTyping(const Rect &area) {
    if (!SDL_WasInit(SDL_INIT_VIDEO))
        return;
    // The system counts from the top.
    const SDL_Rect place{static_cast<int>(area.x), Window::Height() - static_cast<int>(area.Top()),
                         static_cast<int>(area.width), static_cast<int>(area.height)};
    SDL_SetTextInputRect(&place);
    SDL_StartTextInput();
}

void Input::StopTyping() {
    if (SDL_WasInit(SDL_INIT_VIDEO))
        SDL_StopTextInput();
}

void Input::MovePointer(Vector2 position) {
    Add(Event::Type::Move, position);
}

void Input::PressButton(Vector2 position) {
    Add(Event::Type::Press, position);
}

void Input::ReleaseButton(Vector2 position) {
    Add(Event::Type::Release, position);
}

void Input::TurnWheel(float notches) {
    Add(Event::Type::Wheel).Wheel = notches;
}

void Input::TouchDown(int64_t finger, Vector2 position) {
    Add(Event::Type::FingerDown, position, finger);
}

void Input::TouchMove(int64_t finger, Vector2 position) {
    Add(Event::Type::FingerMove, position, finger);
}

void Input::TouchUp(int64_t finger, Vector2 position) {
    Add(Event::Type::FingerUp, position, finger);
}

void Input::LetGo() {
    Add(Event::Type::LetGo);
}

void Input::PressKey(std::string_view name, bool control, bool repeated, bool shift) {
    Add(Event::Type::Key).Key = {std::string(name), control, shift, repeated, ""};
}

void Input::TypeText(std::string_view text) {
    Add(Event::Type::Key).Key.Text = text;
}

} // namespace quorvan
