#pragma once

#include "interface/Control.h"
#include "scene/Event.h"

namespace quorvan {

class Button : public Control {
public:
    void Describe(Fields &fields) override;
    bool OnPointerClick(const PointerEvent &event) override;

    void Press(); // as the player does

    Event Clicked;
    // It closes or cancels something, or opens the menu: Escape and a phone's back key press the frontmost
    // one.
    bool OnEscape = false;
};

} // namespace quorvan
