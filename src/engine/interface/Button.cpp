#include "interface/Button.h"

#include "scene/Fields.h"

namespace quorvan {

void Button::Describe(Fields &fields) {
    Control::Describe(fields);
    fields("Clicked", Clicked);
    fields("OnEscape", OnEscape);
    fields.Operation("Press", &Button::Press, this);
}

bool Button::OnPointerClick(const PointerEvent &) {
    Press();
    return true;
}

void Button::Press() {
    if (interactive)
        Clicked.Raise();
}

} // namespace quorvan
