#include "interface/TextField.h"

#include "interface/Label.h"
#include "interface/LayoutRect.h"
#include "interface/Pointer.h"
#include "interface/ScrollView.h"
#include "platform/Clipboard.h"
#include "platform/Input.h"
#include "platform/Utf8.h"
#include "scene/Fields.h"
#include "scene/Scene.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace quorvan {

namespace {

std::size_t NextLetter(std::string_view text, std::size_t index) {
    if (index < text.size())
        Utf8::Next(text, index);
    return index;
}

std::string FirstLine(const std::string &text) {
    return text.substr(0, text.find_first_of("\r\n"));
}

} // namespace

void TextField::Describe(Fields &fields) {
    Control::Describe(fields);
    fields("Label", label);
    fields("Hint", hint);
    fields("Text", text);
    fields("LongestText", LongestText);
    fields("ManyLines", ManyLines);
    fields("Changed", Changed);
    fields("Ended", Ended);
    fields.Operation("SetText", &TextField::SetText, this);
}

void TextField::OnCreate() {
    ShowText();
}

bool TextField::HasFocus() const {
    return Pointer::Focus() == Object();
}

void TextField::SetTextSilently(std::string newText) {
    text = std::move(newText);
    if (LongestText > 0)
        text.resize(Utf8::First(text, LongestText).size());
    caret = std::min(caret, text.size());
    while (caret < text.size() && (text[caret] & 0xC0) == 0x80) // within a letter
        ++caret;
    ShowText();
}

void TextField::SetText(std::string newText) {
    const std::string before = text;
    SetTextSilently(std::move(newText));
    if (text != before)
        Changed.Raise(text);
}

void TextField::ShowText() {
    if (hint)
        hint->Visible = text.empty() && !HasFocus();
    if (!label)
        return;
    const bool newLine = text.empty() || text.back() == '\n'; // in which the caret stands
    label->SetText(HasFocus() && newLine ? text + " " : text);
    label->Chosen = allChosen;
    label->Caret.reset();
    if (HasFocus() && std::fmod(blink, 1.0f) < 0.5f)
        label->Caret = caret;
}

bool TextField::OnPointerClick(const PointerEvent &event) {
    if (!interactive)
        return true;
    Pointer::SetFocus(Object());
    if (const LayoutRect *rect = Object()->Get<LayoutRect>())
        Input::StartTyping(rect->AreaOnScreen());
    if (label)
        caret = std::min(label->LetterAt(event.Position), text.size());
    allChosen = false;
    blink = 0;
    ShowText();
    return true;
}

void TextField::FocusLeft() {
    Input::StopTyping();
    allChosen = false;
    ShowText();
    Ended.Raise(text);
}

void TextField::OnFrame() {
    if (!HasFocus())
        return;
    ScrollView *page = Object()->GetInParents<ScrollView>();
    if (page && label && blink == 0) // the caret has just moved, and the text is laid out by now
        page->Reveal(label->CaretArea(caret));
    blink += Scene()->FrameSeconds();
    for (const Input::Key &key : Input::Keys()) {
        if (key.Name == "Escape" || (key.Name == "Return" && !ManyLines))
            return Pointer::SetFocus(nullptr);
        blink = 0;
        Edit(key);
    }
    ShowText();
}

void TextField::Edit(const Input::Key &key) {
    if (!key.Text.empty())
        Insert(key.Text);
    else if (key.Name == "V" && key.Control)
        Insert(ManyLines ? Clipboard::Text() : FirstLine(Clipboard::Text()));
    else if (key.Name == "A" && key.Control)
        allChosen = true;
    else if (key.Name == "Return")
        Insert("\n");
    else if (key.Name == "Backspace")
        Erase(Utf8::Previous(text, caret), caret);
    else if (key.Name == "Delete")
        Erase(caret, NextLetter(text, caret));
    else
        MoveCaret(key.Name);
}

void TextField::MoveCaret(std::string_view key) {
    if (key == "Left" || key == "Right") {
        caret = key == "Left" ? Utf8::Previous(text, caret) : NextLetter(text, caret);
        allChosen = false;
    }
    if (!label)
        return;
    constexpr float Far = 1e5f; // pixels
    const Rect from = label->CaretArea(caret);
    const std::pair<std::string_view, Vector2> ways[] = {
        {"Home", {-Far, 0}}, {"End", {Far, 0}}, {"Up", {0, from.height}}, {"Down", {0, -from.height}}};
    for (const auto &[name, way] : ways)
        if (key == name) {
            caret = std::min(label->LetterAt(from.Centre() + way), text.size());
            allChosen = false;
        }
}

void TextField::Insert(std::string_view added) {
    if (allChosen)
        Erase(0, text.size());
    if (LongestText > 0)
        added = Utf8::First(added, LongestText - static_cast<int>(Utf8::Length(text)));
    std::string edited = text;
    edited.insert(caret, added);
    caret += added.size();
    SetText(std::move(edited));
}

void TextField::Erase(std::size_t from, std::size_t to) {
    if (std::exchange(allChosen, false)) {
        from = 0;
        to = text.size();
    }
    std::string edited = text;
    edited.erase(from, to - from);
    caret = from;
    SetText(std::move(edited));
}

} // namespace quorvan
