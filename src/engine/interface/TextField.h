#pragma once

#include "interface/Control.h"
#include "platform/Input.h"
#include "scene/Event.h"

#include <deque>
#include <string>
#include <string_view>
#include <utility>

namespace quorvan {

class Label;

// A text that the player can write.
class TextField : public Control {
public:
    void Describe(Fields &fields) override;
    void OnCreate() override;
    void OnFrame() override;
    bool OnPointerDown(const PointerEvent &event) override;
    bool OnPointerClick(const PointerEvent &event) override;
    bool OnDragBegin(const PointerEvent &event) override;
    bool OnDrag(const PointerEvent &event) override;

    const std::string &Text() const { return text; }
    void SetText(std::string newText); // raises Changed if that changes it
    void SetTextSilently(std::string newText);
    bool HasFocus() const;

    int LongestText = 0; // characters; 0 for no limit
    bool ManyLines = false;
    bool Number = false;    // takes digits alone
    bool MayBeEmpty = true; // else one that is left empty shows again what it held before

    Event Changed; // with the new text
    Event Ended;   // the focus has left; not when the field is destroyed

private:
    friend class Pointer;

    using Range = std::pair<std::size_t, std::size_t>; // of letters, in bytes of the text
    struct Step {
        std::string Text;
        Range Chosen;
    };

    void TakeFocus();
    void FocusLeft();
    void ShowText();
    void Edit(const Input::Key &key);
    void UseClipboard(std::string_view key);
    void MoveCaret(const Input::Key &key);
    bool MoveBetweenLines(std::string_view key);
    Range Chosen() const;
    void Choose(const Range &letters);
    void Insert(std::string_view added);
    void Replace(std::string_view added);
    void Undo();

    Ref<Label> label;
    Ref<Label> hint; // seen while the field is empty
    std::string text;
    std::size_t caret = 0;  // bytes of the text before it
    std::size_t anchor = 0; // what lies between it and the caret is chosen
    std::deque<Step> earlier;
    float blink = 0;
    int taps = 0; // in a row
    double tappedAt = 0;
    bool marks = false; // the mouse chooses a part of the text
};

} // namespace quorvan
