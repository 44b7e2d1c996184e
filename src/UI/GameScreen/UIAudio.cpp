#include "GameScreen/UIAudio.h"

#include "scene/Fields.h"
#include "scene/SoundSource.h"

namespace quorvan {

void UIAudio::Describe(Fields &fields) {
    fields("Button", Button);
    fields("Click", Click);
    fields("Select", Select);
    fields("End", End);
}

void UIAudio::OnCreate() {
    a = Object()->Get<SoundSource>();
}

void UIAudio::Play(const Clip *clip) {
    if (!a || !clip)
        return;
    a->Clip = clip;
    a->Play();
}

} // namespace quorvan
