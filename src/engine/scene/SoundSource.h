#pragma once

#include "platform/Sound.h"
#include "scene/Component.h"

namespace quorvan {

// Plays clips. Hiding its object stops it.
class SoundSource : public Component {
public:
    SoundSource() = default;
    SoundSource(const SoundSource &other);

    void Describe(Fields &fields) override;
    void OnEnable() override;
    void OnDisable() override;

    quorvan::Sound Voice;
    const quorvan::Clip *Clip = nullptr;
    float Pitch = 1;
    float Volume = 1;
    bool Loop = false;
    bool PlayAtOnce = false; // whenever the object is shown

    void Play(float delaySeconds = 0); // from the start, or from where it was paused or set
    void Stop() { Voice.Stop(); }
    bool IsPlaying() const { return Voice.IsPlaying(); }
};

} // namespace quorvan
