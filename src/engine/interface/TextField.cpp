#include "interface/TextField.h"

#include "interface/Canvas.h"
#include "interface/Label.h"
#include "interface/LayoutRect.h"
#include "interface/Pointer.h"
#include "platform/Clipboard.h"
#include "platform/Input.h"
#include "platform/Utf8.h"
#include "scene/Fields.h"
#include "scene/Scene.h"

#include <cmath>

namespace quorvan {

namespace {

void DropLast(std::string &text) {
    if (!text.empty())
        text.resize(Utf8::Previous(text, text.size()));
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
    std::size_t end = 0;
    for (int length = 0; length < LongestText && end < text.size(); ++length)
        Utf8::Next(text, end);
    if (LongestText > 0)
        text.resize(end);
    ShowText();
}

void TextField::SetText(std::string newText) {
    const std::string before = text;
    SetTextSilently(std::move(newText));
    if (text != before)
        Changed.Raise(text);
}

void TextField::ShowText() {
    const bool caret = HasFocus() && std::fmod(blink, 1.0f) < 0.5f;
    if (label)
        label->SetText(text + (caret ? "|" : ""));
    if (hint)
        hint->Visible = text.empty() && !HasFocus();
}

bool TextField::OnPointerClick(const PointerEvent &) {
    if (!interactive)
        return true;
    Pointer::SetFocus(Object());
    const Canvas *canvas = Object()->GetInParents<Canvas>();
    const LayoutRect *rect = Object()->Get<LayoutRect>();
    if (canvas && rect)
        Input::StartTyping({rect->Area().x * canvas->Scale(), rect->Area().y * canvas->Scale(),
                            rect->Area().width * canvas->Scale(), rect->Area().height * canvas->Scale()});
    blink = 0;
    ShowText();
    return true;
}

void TextField::FocusLeft() {
    Input::StopTyping();
    ShowText();
    Ended.Raise(text);
}

void TextField::OnFrame() {
    if (!HasFocus())
        return;
    blink += Scene()->FrameSeconds();
    std::string edited = text + Input::TypedText();
    bool ended = false;
    for (const Input::Key &key : Input::Keys()) {
        if (key.Name == "Backspace")
            DropLast(edited);
        else if (key.Name == "V" && key.Control)
            edited += ManyLines ? Clipboard::Text() : FirstLine(Clipboard::Text());
        else if (key.Name == "Return" && ManyLines)
            edited += '\n';
        else if (key.Name == "Return" || key.Name == "Escape")
            ended = true;
    }
    SetText(std::move(edited));
    ended ? Pointer::SetFocus(nullptr) : ShowText();
}

} // namespace quorvan
