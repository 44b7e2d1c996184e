#include "platform/Input.h"

#include "platform/Window.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <deque>
#include <optional>

namespace quorvan {

namespace {

using Action = enum Input::PointerStep::Kind;

// What came in since the last frame, in order.
struct Event {
    enum class Type { Move, Press, Release, Wheel, FingerDown, FingerMove, FingerUp, LetGo, Key, Text };
    Type What = Type::Move;
    Vector2 Position;
    float Wheel = 0;
    int64_t Finger = 0;
    Input::Key Key;
    std::string Text;
};

struct State {
    std::deque<Event> Waiting;

    Vector2 Pointer;
    bool Held = false;
    bool Down = false;
    bool Up = false;
    float Wheel = 0;
    std::vector<Input::PointerStep> Steps;

    std::vector<Input::Touch> Touches;
    // The system's number of each touch, which can be any.
    std::vector<int64_t> Fingers;
    // The finger that moves the pointer.
    std::optional<int64_t> PointerFinger;

    std::vector<Input::Key> Keys;
    std::string Typed;
};

State state;

void Point(Action action, Vector2 position) {
    state.Pointer = position;
    state.Steps.push_back({action, position, 0});
    if (action == Action::Press) {
        state.Held = state.Down = true;
    } else if (action == Action::Release || action == Action::Cancel) {
        state.Up = state.Held;
        state.Held = false;
    }
}

Input::Touch *FindTouch(int64_t finger) {
    const auto found = std::find(state.Fingers.begin(), state.Fingers.end(), finger);
    return found == state.Fingers.end() ? nullptr
                                        : &state.Touches[static_cast<size_t>(found - state.Fingers.begin())];
}

void PutFingerDown(int64_t finger, Vector2 position) {
    if (FindTouch(finger))
        return;
    int id = 0;
    while (std::any_of(state.Touches.begin(), state.Touches.end(),
                       [id](const auto &touch) { return touch.FingerId == id; }))
        id++;
    const bool first = state.Touches.empty();
    state.Touches.push_back({id, Input::Phase::Began, position});
    state.Fingers.push_back(finger);
    if (first) {
        state.PointerFinger = finger;
        Point(Action::Move, position);
        Point(Action::Press, position);
    } else if (state.PointerFinger) {
        // Two fingers zoom the map: what the first one began to press is off.
        Point(Action::Cancel, state.Pointer);
        state.PointerFinger.reset();
    }
}

void MoveFinger(int64_t finger, Vector2 position) {
    Input::Touch *touch = FindTouch(finger);
    if (!touch)
        return;
    touch->Position = position;
    if (touch->Phase == Input::Phase::Stationary)
        touch->Phase = Input::Phase::Moved;
    if (state.PointerFinger == finger)
        Point(Action::Move, position);
}

void LiftFinger(int64_t finger, Vector2 position) {
    Input::Touch *touch = FindTouch(finger);
    if (!touch)
        return;
    touch->Position = position;
    touch->Phase = Input::Phase::Ended;
    if (state.PointerFinger != finger)
        return;
    Point(Action::Release, position);
    state.PointerFinger.reset();
}

// A press and its release in the same frame would look like nothing to whoever asks once a frame.
bool MustWait(const Event &event) {
    if (event.What == Event::Type::Release)
        return state.Down;
    if (event.What == Event::Type::Press)
        return state.Up;
    if (event.What != Event::Type::FingerUp)
        return false;
    const Input::Touch *touch = FindTouch(event.Finger);
    return touch && touch->Phase == Input::Phase::Began;
}

void Handle(const Event &event) {
    switch (event.What) {
    case Event::Type::Move:
        Point(Action::Move, event.Position);
        break;
    case Event::Type::Press:
        Point(Action::Press, event.Position);
        break;
    case Event::Type::Release:
        Point(Action::Release, event.Position);
        break;
    case Event::Type::Wheel:
        state.Wheel += event.Wheel;
        state.Steps.push_back({Action::Wheel, state.Pointer, event.Wheel});
        break;
    case Event::Type::FingerDown:
        PutFingerDown(event.Finger, event.Position);
        break;
    case Event::Type::FingerMove:
        MoveFinger(event.Finger, event.Position);
        break;
    case Event::Type::FingerUp:
        LiftFinger(event.Finger, event.Position);
        break;
    case Event::Type::LetGo:
        if (state.Held)
            Point(Action::Cancel, state.Pointer);
        state.PointerFinger.reset();
        for (Input::Touch &touch : state.Touches)
            touch.Phase = Input::Phase::Ended;
        break;
    case Event::Type::Key:
        state.Keys.push_back(event.Key);
        break;
    case Event::Type::Text:
        state.Typed += event.Text;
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
    state.Down = state.Up = false;
    state.Wheel = 0;
    state.Steps.clear();
    state.Keys.clear();
    state.Typed.clear();
    for (size_t i = state.Touches.size(); i-- > 0;) {
        Touch &touch = state.Touches[i];
        if (touch.Phase != Phase::Ended) {
            touch.Phase = Phase::Stationary;
            continue;
        }
        state.Touches.erase(state.Touches.begin() + static_cast<std::ptrdiff_t>(i));
        state.Fingers.erase(state.Fingers.begin() + static_cast<std::ptrdiff_t>(i));
    }
    while (!state.Waiting.empty() && !MustWait(state.Waiting.front())) {
        const Event event = std::move(state.Waiting.front());
        state.Waiting.pop_front();
        Handle(event);
    }
}

void Input::Reset() {
    state = {};
}

const std::vector<Input::Touch> &Input::Touches() {
    return state.Touches;
}

Vector2 Input::PointerPosition() {
    return state.Pointer;
}

bool Input::ButtonDown() {
    return state.Down;
}

bool Input::ButtonHeld() {
    return state.Held;
}

bool Input::ButtonUp() {
    return state.Up;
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

const std::string &Input::TypedText() {
    return state.Typed;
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

void Input::PressKey(std::string_view name, bool control, bool shift, bool repeated) {
    Add(Event::Type::Key).Key = {std::string(name), control, shift, repeated};
}

void Input::TypeText(std::string_view text) {
    Add(Event::Type::Text).Text = text;
}

} // namespace quorvan
