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
};

} // namespace quorvan
