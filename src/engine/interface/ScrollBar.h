#pragma once

#include "interface/Control.h"
#include "scene/Event.h"

namespace quorvan {

class LayoutRect;

// Shows which part of a scroll view's content is seen, and moves it. 1 is the top.
class ScrollBar : public Control {
public:
    void Describe(Fields &fields) override;
    void OnCreate() override { PlaceHandle(); }
    bool OnPointerDown(const PointerEvent &event) override;
    bool OnDragBegin(const PointerEvent &event) override;
    bool OnDrag(const PointerEvent &event) override;

    float Value() const { return value; }
    void SetValue(float wanted);
    void Show(float position, float seenShare); // by the scroll view, raises nothing

    Event Changed; // with the new value

private:
    void PlaceHandle();
    void Follow(const PointerEvent &event);

    Ref<LayoutRect> handle;
    float value = 1;
    float seen = 1;
};

} // namespace quorvan
