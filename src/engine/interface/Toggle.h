#pragma once

#include "interface/Control.h"
#include "scene/Event.h"

namespace quorvan {

// A box that is ticked or not. Setting it from code raises the event too, but only if that changes it.
class Toggle : public Control {
public:
    void Describe(Fields &fields) override;
    void OnCreate() override;
    bool OnPointerClick(const PointerEvent &event) override;

    bool IsOn() const { return on; }
    void SetOn(bool ticked);
    void SetOnSilently(bool ticked);

    Event Changed; // with the new state

private:
    Ref<Graphic> mark; // seen while the box is ticked
    bool on = false;
};

} // namespace quorvan
