#include "GameScreen/UIAudio.h"

#include "interface/Button.h"
#include "scene/Fields.h"
#include "scene/Scene.h"
#include "scene/SoundSource.h"

#include <algorithm>

namespace quorvan {

void UIAudio::Describe(Fields &fields) {
    fields("Button", Button);
    fields("Click", Click);
    fields("Select", Select);
    fields("End", End);
    fields.Operation("PlayEndSound", &UIAudio::PlayEndSound, this);
}

void UIAudio::OnCreate() {
    a = Object()->Get<SoundSource>();
}

void UIAudio::OnStart() {
    for (quorvan::Button *button : Scene()->FindAll<quorvan::Button>(true)) {
        const bool hasItsOwn = std::ranges::any_of(
            button->Clicked.Actions, [this](const Action &action) { return action.Target == this; });
        if (!hasItsOwn)
            button->Clicked.Listen([this](const Argument &) { PlayButtonSound(); });
    }
}

void UIAudio::Play(const Clip *clip) {
    if (!a || !clip)
        return;
    a->Clip = clip;
    a->Play();
}

} // namespace quorvan
