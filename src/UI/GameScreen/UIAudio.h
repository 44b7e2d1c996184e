#pragma once

#include "scene/Component.h"

namespace quorvan {

class Clip;
class SoundSource;

// The sounds of the interface, played one at a time on the sound source beside it. Every button has one,
// without its scene file saying so.
class UIAudio : public Component {
public:
    void Describe(Fields &fields) override;
    void OnCreate() override;
    void OnStart() override;

    void PlayButtonSound() { Play(Button); }
    void PlayClickSound() { Play(Click); }
    void PlaySelectSound() { Play(Select); }
    void PlayEndSound() { Play(End); }

    SoundSource *a = nullptr;
    const Clip *Button = nullptr;
    const Clip *Click = nullptr;
    const Clip *Select = nullptr;
    const Clip *End = nullptr;

private:
    void Play(const Clip *clip);
};

} // namespace quorvan
