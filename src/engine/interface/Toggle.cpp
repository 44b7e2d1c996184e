#include "interface/Toggle.h"

#include "scene/Fields.h"

namespace quorvan {

void Toggle::Describe(Fields &fields) {
    Control::Describe(fields);
    fields("Mark", mark);
    fields("On", on);
    fields("Changed", Changed);
    fields.Operation("SetOn", &Toggle::SetOn, this);
}

void Toggle::OnCreate() {
    SetOnSilently(on);
}

bool Toggle::OnPointerClick(const PointerEvent &) {
    if (interactive)
        SetOn(!on);
    return true;
}

void Toggle::SetOnSilently(bool ticked) {
    on = ticked;
    if (mark)
        mark->Visible = ticked;
}

void Toggle::SetOn(bool ticked) {
    if (ticked == on)
        return;
    SetOnSilently(ticked);
    Changed.Raise(ticked);
}

} // namespace quorvan
