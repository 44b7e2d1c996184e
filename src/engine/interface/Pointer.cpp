#include "interface/Pointer.h"

#include "drawing/Camera.h"
#include "interface/Canvas.h"
#include "interface/Element.h"
#include "interface/ScrollView.h"
#include "interface/TapArea.h"
#include "interface/TextField.h"
#include "platform/Input.h"
#include "platform/Window.h"
#include "scene/Fields.h"
#include "scene/Scene.h"

#include <algorithm>
#include <vector>

namespace quorvan {

namespace {

constexpr float DragStartsAfter = 16; // pixels on a screen 720 high

using Handler = bool (Component::*)(const PointerEvent &);

struct State {
    Ref<SceneObject> Pressed; // what lay under the pointer when it was pressed
    Ref<SceneObject> PressHandler;
    Ref<SceneObject> ClickHandler;
    Ref<SceneObject> DragHandler;
    Ref<SceneObject> Under;
    Ref<SceneObject> Focus;
    Vector2 PressedAt;
    Vector2 Last;
    bool Down = false;
    bool Dragging = false;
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

std::vector<Canvas *> CanvasesFromTheFront(const Scene &scene) {
    std::vector<Canvas *> canvases = scene.FindAll<Canvas>();
    std::reverse(canvases.begin(), canvases.end());
    std::stable_sort(canvases.begin(), canvases.end(),
                     [](const Canvas *one, const Canvas *other) { return one->Order > other->Order; });
    return canvases;
}

SceneObject *ElementAt(const Scene &scene, const Vector2 &position) {
    for (const Canvas *canvas : CanvasesFromTheFront(scene))
        if (Element *element = canvas->ElementAt(position))
            return element->Object();
    return nullptr;
}

SceneObject *PlaceAt(const Scene &scene, const Vector2 &position) {
    std::vector<Camera *> cameras = scene.FindAll<Camera>();
    std::erase_if(cameras, [&](const Camera *camera) {
        return !camera->Enabled() || !camera->ScreenArea().Contains(position);
    });
    if (cameras.empty())
        return nullptr;
    const Camera &camera =
        **std::max_element(cameras.begin(), cameras.end(),
                           [](const Camera *one, const Camera *other) { return one->Order < other->Order; });
    SceneObject *nearest = nullptr;
    float best = 0;
    for (const TapArea *area : scene.FindAll<TapArea>()) {
        const float distance = Distance(camera.ToPixels(area->Object()->Position()), position);
        const float reach = std::max(area->Radius * area->Object()->Scale().x * camera.PixelsPerUnit(),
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

void Press(const Scene &scene, PointerEvent event) {
    SceneObject *target = TargetAt(scene, event.Position);
    // Whoever stops a gliding list presses nothing in it.
    for (SceneObject *at = target; at; at = at->Parent())
        if (ScrollView *list = at->Get<ScrollView>(); list && list->Stop())
            target = at;
    const auto holdsFocus = [&] {
        for (const SceneObject *object = target; object; object = object->Parent())
            if (object == state.Focus)
                return true;
        return false;
    };
    // A text field ends its editing before the press that takes the focus acts.
    if (state.Focus && !holdsFocus())
        Pointer::SetFocus(nullptr);
    event.Target = target;
    state.Down = true;
    state.Dragging = false;
    state.Pressed = state.ClickHandler = target;
    state.PressedAt = event.PressedAt = event.Position;
    state.DragHandler = nullptr;
    state.PressHandler = Send(target, &Component::OnPointerDown, event);
}

void Move(PointerEvent event) {
    if (!state.Down)
        return;
    event.Target = state.Pressed;
    event.PressedAt = state.PressedAt;
    const float threshold = DragStartsAfter * static_cast<float>(std::min(Window::Width(), Window::Height())) / 720;
    if (!state.Dragging && Distance(event.Position, state.PressedAt) > threshold) {
        state.Dragging = true;
        state.DragHandler = Send(state.Pressed, &Component::OnDragBegin, event);
        // What is dragged elsewhere is no longer pressed; an item that takes the drag itself still is.
        if (state.DragHandler && state.DragHandler != state.PressHandler) {
            SendTo(state.PressHandler, &Component::OnPointerUp, event);
            state.PressHandler = nullptr;
            state.ClickHandler = nullptr;
        }
    }
    if (state.Dragging)
        SendTo(state.DragHandler, &Component::OnDrag, event);
}

void Release(const Scene &scene, PointerEvent event, bool cancelled) {
    if (!state.Down)
        return;
    event.Target = state.Pressed;
    event.PressedAt = state.PressedAt;
    state.Down = false;
    SendTo(state.PressHandler, &Component::OnPointerUp, event);
    if (state.Dragging)
        SendTo(state.DragHandler, &Component::OnDragEnd, event);
    // A control acts only when press and release fall on it; a place on the map, only when nothing was
    // dragged.
    SceneObject *pressed = state.ClickHandler;
    if (cancelled || !pressed || (state.Dragging && !state.DragHandler && !pressed->GetInParents<Canvas>()))
        return;
    for (SceneObject *at = TargetAt(scene, event.Position); at; at = at->Parent())
        for (SceneObject *own = pressed; own; own = own->Parent())
            if (own == at) {
                Send(at, &Component::OnPointerClick, event);
                return;
            }
}

void Hover(const Scene &scene, const PointerEvent &event) {
    SceneObject *under = TargetAt(scene, event.Position);
    if (under == state.Under)
        return;
    SendTo(state.Under, &Component::OnPointerExit, event);
    state.Under = under;
    SendTo(under, &Component::OnPointerEnter, event);
}

} // namespace

void Pointer::RunFrame(Scene &scene) {
    for (const Input::PointerStep &step : Input::PointerSteps()) {
        PointerEvent event;
        event.Position = step.Position;
        event.Moved = step.Position - state.Last;
        event.Wheel = step.Wheel;
        state.Last = step.Position;
        using Kind = enum Input::PointerStep::Kind;
        if (step.Kind == Kind::Press)
            Press(scene, event);
        else if (step.Kind == Kind::Move)
            Move(event);
        else if (step.Kind == Kind::Wheel)
            Send(ElementAt(scene, event.Position), &Component::OnScroll, event);
        else
            Release(scene, event, step.Kind == Kind::Cancel);
        Hover(scene, event);
    }
}

void Pointer::Reset() {
    state = {};
}

bool Pointer::DragIsTaken() {
    return state.Down && state.DragHandler;
}

Vector2 Pointer::Position() {
    return Input::PointerPosition();
}

bool Pointer::IsOverInterface(const Scene &scene, const Vector2 &position) {
    return ElementAt(scene, position);
}

bool Pointer::IsOverInterface(const Scene &scene) {
    return IsOverInterface(scene, Position());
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

void TapArea::Describe(Fields &fields) {
    fields("Radius", Radius);
    fields("FingerRadius", FingerRadius);
}

} // namespace quorvan
