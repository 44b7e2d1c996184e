#pragma once

#include "interface/Control.h"
#include "scene/Event.h"

namespace quorvan {

class LayoutRect;

// Chooses a number from a range. The event comes whenever the held value changes, also by a new range.
class Slider : public Control {
public:
    void Describe(Fields &fields) override;
    void OnCreate() override;
    bool OnPointerDown(const PointerEvent &event) override;
    bool OnDragBegin(const PointerEvent &event) override;
    bool OnDrag(const PointerEvent &event) override;
    bool OnDragEnd(const PointerEvent &event) override;

    float Value() const { return value; }
    void SetValue(float wanted);
    void SetValueSilently(float wanted);
    void SetRange(float lowest, float highest);
    float Lowest() const { return minimum; }
    float Highest() const { return maximum; }

    Event Changed; // with the new value

private:
    float Held(float wanted) const;
    void PlaceHandle();
    void Follow(const PointerEvent &event);

    Ref<LayoutRect> handle; // lies in an area as long as its way
    Ref<LayoutRect> fill;   // the part of the track before the handle, if the slider has one
    float minimum = 0;
    float maximum = 1;
    float value = 0;
    bool wholeNumbers = false;
    float valueBeforePress = 0;
};

} // namespace quorvan
