#include "interface/TextField.h"

#include "interface/Label.h"
#include "interface/LayoutRect.h"
#include "interface/Pointer.h"
#include "interface/ScrollView.h"
#include "platform/Clipboard.h"
#include "platform/Input.h"
#include "platform/Utf8.h"
#include "platform/Window.h"
#include "scene/Fields.h"
#include "scene/Scene.h"

#include <algorithm>
#include <cmath>
#include <tuple>
#include <utility>

namespace quorvan {

namespace {

std::size_t NextLetter(std::string_view text, std::size_t index) {
    if (index < text.size())
        Utf8::Next(text, index);
    return index;
}

// From where to where the word goes in which this letter stands.
std::pair<std::size_t, std::size_t> WordAt(std::string_view text, std::size_t letter) {
    constexpr std::string_view Blanks = " \t\n";
    const std::size_t before = letter == 0 ? text.npos : text.find_last_of(Blanks, letter - 1);
    return {before == text.npos ? 0 : before + 1, std::min(text.find_first_of(Blanks, letter), text.size())};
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
    fields("Number", Number);
    fields("MayBeEmpty", MayBeEmpty);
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
    for (std::size_t *end : {&anchor, &caret}) {
        *end = std::min(*end, text.size());
        while (*end < text.size() && (text[*end] & 0xC0) == 0x80) // within a letter
            ++*end;
    }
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
    label->Chosen = HasFocus() ? Chosen() : Range();
    label->Caret.reset();
    if (HasFocus() && std::fmod(blink, 1.0f) < 0.5f)
        label->Caret = caret;
}

void TextField::TakeFocus() {
    Pointer::SetFocus(Object());
    if (const LayoutRect *rect = Object()->Get<LayoutRect>())
        Input::StartTyping(rect->AreaOnScreen());
}

bool TextField::OnPointerDown(const PointerEvent &event) {
    marks = false;
    return Control::OnPointerDown(event);
}

// The first tap into a number chooses all of it, since who taps there wants another one. Else two taps choose
// a word, and three the whole text.
bool TextField::OnPointerClick(const PointerEvent &event) {
    if (!interactive || marks)
        return true;
    const bool isFirst = !HasFocus();
    TakeFocus();
    const std::size_t letter = label ? std::min(label->LetterAt(event.Position), text.size()) : text.size();
    const bool isAgain =
        Window::Time() - tappedAt < Pointer::Afterthought && WordAt(text, letter) == WordAt(text, caret);
    tappedAt = Window::Time();
    taps = isAgain ? taps + 1 : 1;
    if ((Number && isFirst) || taps > 2)
        Choose({0, text.size()});
    else
        Choose(taps == 2 ? WordAt(text, letter) : Range{letter, letter});
    blink = 0;
    ShowText();
    return true;
}

// A finger scrolls the page; the mouse chooses what it passes.
bool TextField::OnDragBegin(const PointerEvent &event) {
    marks = interactive && label && event.Finger == Input::Mouse;
    if (!marks)
        return false;
    TakeFocus();
    anchor = std::min(label->LetterAt(event.PressedAt), text.size());
    return OnDrag(event);
}

bool TextField::OnDrag(const PointerEvent &event) {
    if (!marks)
        return false;
    caret = std::min(label->LetterAt(event.Position), text.size());
    blink = 0;
    ShowText();
    return true;
}

void TextField::FocusLeft() {
    Input::StopTyping();
    if (!MayBeEmpty && text.empty() && !earlier.empty())
        SetText(earlier.front().Text);
    anchor = caret;
    earlier.clear();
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
    else if (key.Control)
        UseClipboard(key.Name);
    else if (key.Name == "Return")
        Insert("\n");
    else if (const bool back = key.Name == "Backspace"; back || key.Name == "Delete") {
        if (anchor == caret)
            anchor = back ? Utf8::Previous(text, caret) : NextLetter(text, caret);
        Replace("");
    } else
        MoveCaret(key);
}

void TextField::UseClipboard(std::string_view key) {
    const Range chosen = Chosen();
    if (key == "A")
        Choose({0, text.size()});
    else if (key == "V")
        Insert(ManyLines ? Clipboard::Text() : FirstLine(Clipboard::Text()));
    else if (key == "Z")
        Undo();
    else if ((key == "C" || key == "X") && chosen.first < chosen.second) {
        Clipboard::SetText(text.substr(chosen.first, chosen.second - chosen.first));
        if (key == "X")
            Replace("");
    }
}

// With the shift key the choice grows; else it ends, and the caret leaves it on the side of the arrow.
void TextField::MoveCaret(const Input::Key &key) {
    const bool left = key.Name == "Left";
    if (left || key.Name == "Right") {
        if (anchor != caret && !key.Shift)
            caret = left ? Chosen().first : Chosen().second;
        else
            caret = left ? Utf8::Previous(text, caret) : NextLetter(text, caret);
    } else if (!label || !MoveBetweenLines(key.Name))
        return;
    if (!key.Shift)
        anchor = caret;
}

bool TextField::MoveBetweenLines(std::string_view key) {
    constexpr float Far = 1e5f; // pixels
    const Rect from = label->CaretArea(caret);
    const std::pair<std::string_view, Vector2> ways[] = {
        {"Home", {-Far, 0}}, {"End", {Far, 0}}, {"Up", {0, from.height}}, {"Down", {0, -from.height}}};
    for (const auto &[name, way] : ways)
        if (key == name) {
            caret = std::min(label->LetterAt(from.Centre() + way), text.size());
            return true;
        }
    return false;
}

TextField::Range TextField::Chosen() const {
    return std::minmax({anchor, caret});
}

void TextField::Choose(const Range &letters) {
    std::tie(anchor, caret) = letters;
}

void TextField::Insert(std::string_view added) {
    std::string fitting(added);
    if (Number)
        std::erase_if(fitting, [](char letter) { return letter < '0' || letter > '9'; });
    if (LongestText > 0) {
        const auto [from, to] = Chosen();
        const std::size_t kept = Utf8::Length(text) - Utf8::Length(text.substr(from, to - from));
        fitting = Utf8::First(fitting, LongestText - static_cast<int>(kept));
    }
    if (!fitting.empty())
        Replace(fitting);
}

// Puts this in the place of what is chosen.
void TextField::Replace(std::string_view added) {
    constexpr std::size_t MostSteps = 200;
    const auto [from, to] = Chosen();
    if (from == to && added.empty())
        return;
    if (earlier.size() == MostSteps)
        earlier.pop_front();
    earlier.push_back({text, {anchor, caret}});
    std::string edited = text;
    edited.replace(from, to - from, added);
    anchor = caret = from + added.size();
    SetText(std::move(edited));
}

void TextField::Undo() {
    if (earlier.empty())
        return;
    const auto [before, chosen] = std::move(earlier.back());
    earlier.pop_back();
    Choose(chosen);
    SetText(before);
}

} // namespace quorvan
