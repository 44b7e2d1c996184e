#pragma once

#include "interface/Control.h"
#include "platform/Input.h"
#include "scene/Event.h"

#include <string>
#include <string_view>

namespace quorvan {

class Label;

// A text that the player can write.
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
    void Edit(const Input::Key &key);
    void MoveCaret(std::string_view key);
    void Insert(std::string_view added);
    void Erase(std::size_t from, std::size_t to);

    Ref<Label> label;
    Ref<Label> hint; // seen while the field is empty
    std::string text;
    std::size_t caret = 0;  // bytes of the text before it
    bool allChosen = false; // the next letter replaces the text
    float blink = 0;
};

} // namespace quorvan
