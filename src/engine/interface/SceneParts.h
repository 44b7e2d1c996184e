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

// A page opens at its first line, however far the last one was scrolled.
inline void WritePage(Label *label, std::string text) {
    Write(label, std::move(text));
    if (ScrollView *view = label ? label->Object()->GetInParents<ScrollView>() : nullptr)
        view->SetVerticalPosition(1);
}

} // namespace quorvan
