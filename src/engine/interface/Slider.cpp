#include "interface/Slider.h"

#include "interface/Canvas.h"
#include "interface/LayoutRect.h"
#include "interface/Pointer.h"
#include "interface/ScrollView.h"
#include "scene/Fields.h"

#include <algorithm>
#include <cmath>

namespace quorvan {

void Slider::Describe(Fields &fields) {
    Control::Describe(fields);
    fields("Handle", handle);
    fields("Fill", fill);
    fields("Minimum", minimum);
    fields("Maximum", maximum);
    fields("WholeNumbers", wholeNumbers);
    fields("Value", value);
    fields("Changed", Changed);
    fields.Operation("SetValue", &Slider::SetValue, this);
}

void Slider::OnCreate() {
    SetValueSilently(value);
}

float Slider::Held(float wanted) const {
    const float held = std::clamp(wanted, minimum, std::max(minimum, maximum));
    return wholeNumbers ? std::nearbyint(held) : held;
}

void Slider::SetValueSilently(float wanted) {
    value = Held(wanted);
    PlaceHandle();
}

void Slider::SetValue(float wanted) {
    const float before = value;
    SetValueSilently(wanted);
    if (value != before)
        Changed.Raise(value);
}

void Slider::SetRange(float lowest, float highest) {
    minimum = lowest;
    maximum = highest;
    SetValue(value);
}

void Slider::PlaceHandle() {
    const float share = maximum > minimum ? (value - minimum) / (maximum - minimum) : 0;
    if (handle) {
        handle->SetAnchorMin({share, handle->AnchorMin().y});
        handle->SetAnchorMax({share, handle->AnchorMax().y});
    }
    if (fill)
        fill->SetAnchorMax({share, fill->AnchorMax().y});
}

void Slider::Follow(const PointerEvent &event) {
    const Canvas *canvas = Object()->GetInParents<Canvas>();
    const SceneObject *track = handle ? handle->Object()->Parent() : Object();
    const LayoutRect *rect = track->Get<LayoutRect>();
    if (!interactive || !canvas || !rect || rect->Area().width <= 0)
        return;
    const float along = (event.Position.x / canvas->Scale() - rect->Area().x) / rect->Area().width;
    SetValue(minimum + std::clamp(along, 0.0f, 1.0f) * (maximum - minimum));
}

bool Slider::OnPointerDown(const PointerEvent &event) {
    Control::OnPointerDown(event);
    valueBeforePress = value;
    if (pressed)
        Follow(event);
    return true;
}

// A finger that scrolls the list around the slider sets nothing.
bool Slider::OnDragBegin(const PointerEvent &event) {
    const ScrollView *list = Object()->GetInParents<ScrollView>();
    if (!list || !list->Follows(event))
        return true;
    SetValue(valueBeforePress);
    return false;
}

bool Slider::OnDrag(const PointerEvent &event) {
    Follow(event);
    return true;
}

bool Slider::OnDragEnd(const PointerEvent &event) {
    return OnPointerUp(event);
}

} // namespace quorvan
