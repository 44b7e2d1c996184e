#include "interface/ScrollBar.h"

#include "interface/Canvas.h"
#include "interface/LayoutRect.h"
#include "interface/Pointer.h"
#include "scene/Fields.h"

#include <algorithm>

namespace quorvan {

void ScrollBar::Describe(Fields &fields) {
    Control::Describe(fields);
    fields("Handle", handle);
    fields("Changed", Changed);
    fields.Operation("SetValue", &ScrollBar::SetValue, this);
}

void ScrollBar::SetValue(float wanted) {
    wanted = std::clamp(wanted, 0.0f, 1.0f);
    if (wanted == value)
        return;
    value = wanted;
    PlaceHandle();
    Changed.Raise(value);
}

void ScrollBar::Show(float position, float seenShare) {
    const float nowSeen = std::clamp(seenShare, 0.08f, 1.0f);
    if (position == value && nowSeen == seen)
        return;
    value = position;
    seen = nowSeen;
    PlaceHandle();
}

void ScrollBar::PlaceHandle() {
    if (!handle)
        return;
    const float bottom = value * (1 - seen);
    handle->SetAnchorMin({0, bottom});
    handle->SetAnchorMax({1, bottom + seen});
    const bool goesOn = seen < 1;
    for (Graphic *graphic : handle->Object()->GetAll<Graphic>())
        graphic->Visible = goesOn;
    for (Element *element : Object()->GetAll<Element>())
        element->CatchesPresses = goesOn;
}

void ScrollBar::Follow(const PointerEvent &event) {
    const Canvas *canvas = Object()->GetInParents<Canvas>();
    const LayoutRect *rect = Object()->Get<LayoutRect>();
    if (!canvas || !rect || rect->Area().height <= 0 || seen >= 1)
        return;
    const float along = (event.Position.y / canvas->Scale() - rect->Area().y) / rect->Area().height;
    SetValue((along - seen / 2) / (1 - seen));
}

bool ScrollBar::OnPointerDown(const PointerEvent &event) {
    Control::OnPointerDown(event);
    if (pressed)
        Follow(event);
    return true;
}

bool ScrollBar::OnDragBegin(const PointerEvent &) {
    pressed = true; // also if the press alone did not count
    return true;
}

bool ScrollBar::OnDrag(const PointerEvent &event) {
    Follow(event);
    return true;
}

} // namespace quorvan
