#pragma once

#include "interface/Control.h"
#include "scene/Event.h"

#include <string>

namespace quorvan {

class Label;

// A line of text that the player can write.
class TextField : public Control {
public:
    void Describe(Fields &fields) override;
    void OnCreate() override;
    void OnFrame() override;
    bool OnPointerClick(const PointerEvent &event) override;

    const std::string &Text() const { return text; }
    void SetText(std::string newText); // raises Changed if that changes it
    void SetTextSilently(std::string newText);
    bool HasFocus() const;

    int LongestText = 0; // characters; 0 for no limit
    bool ManyLines = false;

    Event Changed; // with the new text
    Event Ended;   // the focus has left; not when the field is destroyed

private:
    friend class Pointer;

    void FocusLeft();
    void ShowText();

    Ref<Label> label;
    Ref<Label> hint; // seen while the field is empty
    std::string text;
    float blink = 0;
};

} // namespace quorvan
