#include "interface/Pointer.h"

#include "drawing/Camera.h"
#include "interface/Button.h"
#include "interface/Canvas.h"
#include "interface/Deliberate.h"
#include "interface/Element.h"
#include "interface/LayoutRect.h"
#include "interface/ScrollView.h"
#include "interface/TapArea.h"
#include "interface/TextField.h"
#include "platform/Input.h"
#include "platform/Window.h"
#include "scene/Scene.h"

#include <algorithm>
#include <map>
#include <optional>
#include <utility>
#include <vector>

namespace quorvan {

namespace {

// Pixels on a screen whose shorter side has 720. A finger rolls while it taps, more than a mouse does.
constexpr float FingerDragsAfter = 16;
constexpr float MouseDragsAfter = 10;
constexpr float PhoneWidth = 2.7f; // inches; fingers are no wider on a tablet

constexpr float SecondPressWithin = 3; // times the slack, from the first one

using Handler = bool (Component::*)(const PointerEvent &);

struct Press {
    Pointer::Drag Way;
    Ref<SceneObject> Target;      // what lay under the finger
    Ref<SceneObject> Control;     // acts when the finger is lifted on it
    Ref<SceneObject> DragHandler; // follows the finger
    bool OnWorld = false;         // no control took it
    bool OnControl = true;        // still, or again
    bool Taps = true;             // else it may only drag or hold
    double Since = 0;
};

struct Tap {
    Vector2 At;
    Ref<SceneObject> Control;
    double Time = 0;
};

struct State {
    std::map<int, Press> Presses;      // by finger
    std::vector<Pointer::Drag> Lifted; // from the world, in this frame
    std::vector<Pointer::WheelTurn> Wheel;
    Ref<SceneObject> Focus;
    std::optional<Tap> LastTap;
    double EscapedAt = -Pointer::Afterthought;
};
State state;

// Offers the event to the object and then to its parents, until one takes it.
SceneObject *Send(SceneObject *object, Handler handler, const PointerEvent &event) {
    for (Ref<SceneObject> at = object; at;) {
        SceneObject *parent = at->Parent();
        for (std::size_t i = 0; at && i < at->Components().size(); ++i) {
            Component &component = *at->Components()[i];
            if (component.Enabled() && (component.*handler)(event))
                return at;
        }
        at = parent;
    }
    return nullptr;
}

void SendTo(SceneObject *object, Handler handler, const PointerEvent &event) {
    if (!object)
        return;
    for (std::size_t i = 0; i < object->Components().size(); ++i)
        if ((object->Components()[i].get()->*handler)(event))
            return;
}

SceneObject *ElementAt(const Scene &scene, const Vector2 &position) {
    const auto &canvases = scene.Canvases();
    for (auto canvas = canvases.rbegin(); canvas != canvases.rend(); ++canvas)
        if (Element *element = (*canvas)->ElementAt(position))
            return element->Object();
    return nullptr;
}

SceneObject *PlaceAt(const Scene &scene, const Vector2 &position) {
    const auto &cameras = scene.Cameras();
    const auto showing = std::find_if(cameras.rbegin(), cameras.rend(), [&](const Camera *camera) {
        return camera->Enabled() && camera->ScreenArea().Contains(position);
    });
    if (showing == cameras.rend())
        return nullptr;
    const Camera &camera = **showing;
    SceneObject *nearest = nullptr;
    float best = 0;
    for (const TapArea *area : scene.FindAll<TapArea>()) {
        const float distance = area->DistanceTo(position, camera);
        const float reach = std::max(
            area->Radius * area->Object()->Scale().x * camera.PixelsPerUnit(),
            area->FingerRadius * static_cast<float>(std::min(Window::Width(), Window::Height())) / 720);
        if (distance <= reach && (!nearest || distance < best)) {
            nearest = area->Object();
            best = distance;
        }
    }
    return nearest;
}

SceneObject *TargetAt(const Scene &scene, const Vector2 &position) {
    SceneObject *element = ElementAt(scene, position);
    return element ? element : PlaceAt(scene, position);
}

bool IsWithin(const SceneObject *object, const SceneObject *parent) {
    while (object && object != parent)
        object = object->Parent();
    return object;
}

bool IsPlace(const SceneObject *target) {
    return target && !target->GetInParents<Canvas>();
}

// Two fingers on the world zoom it: the others tap nothing there.
void CallOffOtherTaps(const Press &zooming) {
    if (!zooming.OnWorld || (zooming.Target && zooming.Target->GetInParents<Canvas>()))
        return;
    for (auto &[finger, press] : state.Presses)
        if (&press != &zooming && press.OnWorld)
            press.Control = nullptr;
}

void Lift(const Scene &scene, PointerEvent event, bool cancelled) {
    const auto found = state.Presses.extract(event.Finger);
    if (!found)
        return;
    Press &press = found.mapped();
    if (press.OnWorld && !cancelled) {
        press.Way.IsLifted = true;
        state.Lifted.push_back(press.Way);
    }
    event.Target = press.Target;
    event.PressedAt = press.Way.PressedAt;
    SendTo(press.Control, &Component::OnPointerUp, event);
    SendTo(press.DragHandler, &Component::OnDragEnd, event);
    // A place of the world acts only when nothing was dragged, but also if the finger rolled to the next one.
    // A window may have opened over it meanwhile.
    const bool stillThere = IsPlace(press.Target) ? !ElementAt(scene, event.PressedAt)
                                                  : IsWithin(TargetAt(scene, event.Position), press.Control);
    if (cancelled || !press.Taps || (press.OnWorld && !press.Way.IsTap))
        return;
    if (press.Control && Window::Time() - press.Since < Pointer::Afterthought) // else it was held
        state.LastTap = {event.PressedAt, press.Control, Window::Time()};
    if (stillThere)
        SendTo(press.Control, &Component::OnPointerClick, event);
}

void PutDown(const Scene &scene, PointerEvent event) {
    Lift(scene, event, true); // if that got lost
    event.Taps = Pointer::MayTap(scene, event.Position, event.Finger);
    SceneObject *target = TargetAt(scene, event.Position);
    // Whoever stops a gliding list presses nothing in it.
    for (SceneObject *at = target; at; at = at->Parent())
        if (ScrollView *list = at->Get<ScrollView>(); list && list->Stop())
            target = at;
    // A text field ends its editing before the press that takes the focus acts.
    if (state.Focus && !IsWithin(target, state.Focus))
        Pointer::SetFocus(nullptr);
    event.Target = target;
    event.PressedAt = event.Position;
    SceneObject *control = Send(target, &Component::OnPointerDown, event);
    const bool isHeld = control && std::ranges::any_of(state.Presses, [control](const auto &other) {
                            return other.second.Control == control;
                        });
    Press &press = state.Presses[event.Finger];
    press.Way = {event.Finger, event.Position, event.Position, event.Position};
    press.Target = target;
    press.OnWorld = !control;
    press.Taps = event.Taps;
    press.Since = Window::Time();
    if (!isHeld) // two fingertips on a control press it once
        press.Control = control ? control : target;
    CallOffOtherTaps(press);
}

// How far the press may slide, in pixels, before it drags.
float SlackOf(int finger) {
    const float side = static_cast<float>(std::min(Window::Width(), Window::Height()));
    if (finger == Input::Mouse)
        return MouseDragsAfter * side / 720;
    const float phone = Window::DotsPerInch > 0 ? PhoneWidth * Window::DotsPerInch : side;
    return FingerDragsAfter * std::min(side, phone) / 720;
}

void Move(const Scene &scene, PointerEvent event) {
    const auto found = state.Presses.find(event.Finger);
    if (found == state.Presses.end())
        return;
    Press &press = found->second;
    event.Moved = event.Position - std::exchange(press.Way.Now, event.Position);
    event.Target = press.Target;
    event.PressedAt = press.Way.PressedAt;
    if (!press.DragHandler && Distance(event.Position, event.PressedAt) > SlackOf(event.Finger)) {
        press.Way.IsTap = false;
        press.DragHandler = Send(press.Target, &Component::OnDragBegin, event);
        // What is dragged elsewhere is no longer pressed; an item that takes the drag itself still is.
        if (press.DragHandler && press.DragHandler != press.Control) {
            SendTo(press.Control, &Component::OnPointerUp, event);
            press.Control = nullptr;
        }
        CallOffOtherTaps(press);
    }
    SendTo(press.DragHandler, &Component::OnDrag, event);
    if (press.OnWorld || !press.Control)
        return;
    const bool onControl = IsWithin(TargetAt(scene, event.Position), press.Control);
    if (std::exchange(press.OnControl, onControl) && !onControl)
        SendTo(press.Control, &Component::OnPointerExit, event);
}

void TurnWheel(const Scene &scene, const PointerEvent &event) {
    SceneObject *target = ElementAt(scene, event.Position);
    if (target && target->Get<Element>()->CatchesWheel)
        Send(target, &Component::OnScroll, event);
    else
        state.Wheel.push_back({event.Position, event.Wheel});
}

// The frontmost button that closes, cancels or opens the menu. Whoever presses twice to leave one thing
// closes what lies below it too, but opens nothing.
void PressEscape(const Scene &scene) {
    const std::vector<Button *> buttons = scene.FindAll<Button>();
    const auto found = std::find_if(buttons.rbegin(), buttons.rend(), [](const Button *button) {
        return button->OnEscape && Pointer::Reaches(*button->Object());
    });
    if (found == buttons.rend())
        return;
    const Deliberate *costly = (*found)->Object()->GetInParents<Deliberate>();
    const bool isAgain = Window::Time() - state.EscapedAt < Pointer::Afterthought;
    if (costly && (isAgain || !costly->IsReady()))
        return;
    state.EscapedAt = Window::Time();
    (*found)->Press();
}

} // namespace

void Pointer::RunFrame(Scene &scene) {
    state.Wheel.clear();
    state.Lifted.clear();
    for (auto &[finger, press] : state.Presses)
        press.Way.Before = press.Way.Now;
    for (const Input::PointerStep &step : Input::PointerSteps()) {
        PointerEvent event;
        event.Finger = step.Finger;
        event.Position = step.Position;
        event.Wheel = step.Wheel;
        using Kind = enum Input::PointerStep::Kind;
        if (step.Kind == Kind::Press)
            PutDown(scene, event);
        else if (step.Kind == Kind::Move)
            Move(scene, event);
        else if (step.Kind == Kind::Wheel)
            TurnWheel(scene, event);
        else
            Lift(scene, event, step.Kind == Kind::Cancel);
    }
    if (Input::KeyDown("Escape") && !state.Focus) // a text field is left first
        PressEscape(scene);
}

void Pointer::Reset() {
    state = {};
}

bool Pointer::MayTap(const Scene &scene, const Vector2 &position, int finger) {
    const SceneObject *target = TargetAt(scene, position);
    const Deliberate *costly = target ? target->GetInParents<Deliberate>() : nullptr;
    if (costly && !costly->IsReady())
        return false;
    const std::optional<Tap> &first = state.LastTap;
    const double since = first ? Window::Time() - first->Time : Afterthought;
    if (since >= Afterthought || Distance(position, first->At) > SecondPressWithin * SlackOf(finger))
        return true;
    if (IsWithin(target, first->Control))
        return !costly || since >= DoublePress;
    return IsWithin(TargetAt(scene, first->At), first->Control);
}

bool Pointer::Reaches(const SceneObject &object) {
    const LayoutRect *rect = object.Get<LayoutRect>();
    return rect && IsWithin(ElementAt(*object.Scene(), rect->AreaOnScreen().Centre()), &object);
}

std::vector<Pointer::Drag> Pointer::DragsOfTheWorld() {
    std::vector<Drag> drags;
    for (const auto &[finger, press] : state.Presses)
        if (press.OnWorld)
            drags.push_back(press.Way);
    return drags.empty() ? state.Lifted : drags;
}

void Pointer::TapNoPlace() {
    for (auto &[finger, press] : state.Presses)
        if (IsPlace(press.Target))
            press.Taps = false;
}

const std::vector<Pointer::WheelTurn> &Pointer::WheelOfTheWorld() {
    return state.Wheel;
}

SceneObject *Pointer::Focus() {
    return state.Focus;
}

void Pointer::SetFocus(SceneObject *object) {
    SceneObject *before = state.Focus;
    if (before == object)
        return;
    state.Focus = object;
    if (TextField *field = before ? before->Get<TextField>() : nullptr)
        field->FocusLeft();
}

} // namespace quorvan
