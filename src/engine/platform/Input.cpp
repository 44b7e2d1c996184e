#include "platform/Input.h"

#include "platform/Window.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <deque>
#include <set>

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
    std::set<int> Held; // fingers, and the mouse with its button pressed
    bool Down = false;
    bool Up = false;
    float Wheel = 0;
    std::vector<Input::PointerStep> Steps;

    std::vector<Input::Touch> Touches;
    // The system's number of each touch, which can be any.
    std::vector<int64_t> Fingers;

    std::vector<Input::Key> Keys;
    std::string Typed;
};

State state;

void Point(Action action, int finger, Vector2 position) {
    state.Pointer = position;
    state.Steps.push_back({action, finger, position, 0});
    if (action == Action::Press) {
        state.Held.insert(finger);
        state.Down = true;
    } else if (action != Action::Move && state.Held.erase(finger)) {
        state.Up = true;
    }
}

Input::Touch *FindTouch(int64_t finger) {
    for (size_t i = 0; i < state.Touches.size(); ++i)
        if (state.Fingers[i] == finger && state.Touches[i].Phase != Input::Phase::Ended)
            return &state.Touches[i];
    return nullptr;
}

void EndTouch(Input::Touch &touch, Action how) {
    touch.Phase = Input::Phase::Ended;
    Point(how, touch.FingerId, touch.Position);
}

void PutFingerDown(int64_t finger, Vector2 position) {
    if (Input::Touch *touch = FindTouch(finger)) // its lifting got lost
        EndTouch(*touch, Action::Cancel);
    int id = 0;
    while (std::any_of(state.Touches.begin(), state.Touches.end(),
                       [id](const auto &touch) { return touch.FingerId == id; }))
        id++;
    state.Touches.push_back({id, Input::Phase::Began, position});
    state.Fingers.push_back(finger);
    Point(Action::Press, id, position);
}

void MoveFinger(int64_t finger, Vector2 position) {
    Input::Touch *touch = FindTouch(finger);
    if (!touch)
        return;
    touch->Position = position;
    if (touch->Phase == Input::Phase::Stationary)
        touch->Phase = Input::Phase::Moved;
    Point(Action::Move, touch->FingerId, position);
}

void LiftFinger(int64_t finger, Vector2 position) {
    Input::Touch *touch = FindTouch(finger);
    if (!touch)
        return;
    touch->Position = position;
    EndTouch(*touch, Action::Release);
}

void LetGoOfAll() {
    for (Input::Touch &touch : state.Touches)
        if (touch.Phase != Input::Phase::Ended)
            EndTouch(touch, Action::Cancel);
    if (state.Held.contains(Input::Mouse))
        Point(Action::Cancel, Input::Mouse, state.Pointer);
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
        Point(Action::Move, Input::Mouse, event.Position);
        break;
    case Event::Type::Press:
        Point(Action::Press, Input::Mouse, event.Position);
        break;
    case Event::Type::Release:
        Point(Action::Release, Input::Mouse, event.Position);
        break;
    case Event::Type::Wheel:
        state.Wheel += event.Wheel;
        state.Steps.push_back({Action::Wheel, Input::Mouse, state.Pointer, event.Wheel});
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
        LetGoOfAll();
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
    return !state.Held.empty();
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

void Input::PressKey(std::string_view name, bool control, bool repeated) {
    Add(Event::Type::Key).Key = {std::string(name), control, repeated};
}

void Input::TypeText(std::string_view text) {
    Add(Event::Type::Text).Text = text;
}

} // namespace quorvan
