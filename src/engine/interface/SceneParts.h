#pragma once

#include "interface/Image.h"
#include "interface/Label.h"
#include "interface/ScrollView.h"
#include "interface/Theme.h"
#include "scene/SceneObject.h"

#include <algorithm>
#include <string>

namespace quorvan {

// A screen does without the parts that its scene lacks.
inline void Show(SceneObject *object, bool on = true) {
    if (object)
        object->SetActive(on);
}
inline void Show(Component *part, bool on = true) {
    if (part)
        part->Object()->SetActive(on);
}
template <class... Parts>
void Hide(Parts *...parts) {
    (Show(parts, false), ...);
}
inline void Write(Label *label, std::string text) {
    if (label)
        label->SetText(std::move(text));
}

// Lets a text fade together with the plate behind it.
inline void Fade(Label *label, float opacity) {
    if (!label)
        return;
    label->Tint.a = opacity;
    if (Image *plate = label->Object()->Get<Image>())
        plate->Tint.a = std::min(opacity, Theme::NamedColour("plate").a);
}

// An alert fades in the last of its seconds. Then a trouble that lasts, if there is one, is read again.
inline void ShowAlert(Label *label, float secondsLeft, std::string trouble) {
    const bool stays = secondsLeft <= 0 && !trouble.empty();
    if (stays)
        Write(label, std::move(trouble));
    Show(label, stays || secondsLeft > 0);
    Fade(label, stays ? 1 : std::clamp(secondsLeft, 0.0f, 1.0f));
}

// A page opens at its first line, however far the last one was scrolled.
inline void WritePage(Label *label, std::string text) {
    Write(label, std::move(text));
    if (ScrollView *view = label ? label->Object()->GetInParents<ScrollView>() : nullptr)
        view->SetVerticalPosition(1);
}

} // namespace quorvan
