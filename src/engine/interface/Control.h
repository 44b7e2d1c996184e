#pragma once

#include "interface/Element.h"

namespace quorvan {

// Something that the player operates. It acts only when press and release fall on it.
class Control : public Element {
public:
    void Describe(Fields &fields) override;
    void OnDisable() override;
    bool OnPointerDown(const PointerEvent &event) override;
    bool OnPointerUp(const PointerEvent &event) override;

    bool Interactive() const { return interactive; }
    void SetInteractive(bool on) { interactive = on; }
    bool IsPressed() const { return pressed; }

    // Tints the pictures of the control: darker while it is pressed, pale while it can't be used.
    Colour StateTint() const;

protected:
    bool interactive = true;
    bool pressed = false;
};

} // namespace quorvan
