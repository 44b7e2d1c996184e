#include "interface/Control.h"

#include "interface/Pointer.h"
#include "interface/Theme.h"
#include "scene/Fields.h"

namespace quorvan {

void Control::Describe(Fields &fields) {
    Element::Describe(fields);
    fields("Interactive", interactive);
}

void Control::OnDisable() {
    pressed = false;
}

bool Control::OnPointerDown(const PointerEvent &event) {
    pressed = interactive && event.Taps;
    return true;
}

bool Control::OnPointerUp(const PointerEvent &) {
    pressed = false;
    return true;
}

Colour Control::StateTint() const {
    if (!interactive)
        return Theme::NamedColour("unusable");
    return pressed ? Theme::NamedColour("pressed") : Colour::White;
}

} // namespace quorvan
