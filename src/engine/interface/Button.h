#pragma once

#include "interface/Control.h"
#include "scene/Event.h"

#include <string>

namespace quorvan {

class Button : public Control {
public:
    void Describe(Fields &fields) override;
    bool OnPointerClick(const PointerEvent &event) override;

    void Press(); // as the player does

    Event Clicked;
    std::string Key; // presses the button too, wherever a tap could: "Space"
};

} // namespace quorvan
