/*
 * Passes the source's settings on to its Voice inside Play and nowhere else, so a changed field
 * reaches the voice only with the next Play.
 */
#include "scene/SoundSource.h"

#include "scene/Fields.h"

namespace quorvan {

// Voice is left out, so a copy begins with a default one and not with the original's playback.
SoundSource::SoundSource(const SoundSource &other)
    : Component(other), Clip(other.Clip), Pitch(other.Pitch), Volume(other.Volume), Loop(other.Loop),
      PlayAtOnce(other.PlayAtOnce) {}

void SoundSource::Describe(Fields &fields) {
    fields("Clip", Clip);
    fields("Pitch", Pitch);
    fields("Volume", Volume);
    fields("Loop", Loop);
    fields("PlayAtOnce", PlayAtOnce);
    fields.Operation("Play", static_cast<void (SoundSource::*)(float)>(&SoundSource::Play), this);
    fields.Operation("Stop", &SoundSource::Stop, this);
}

void SoundSource::OnEnable() {
    if (PlayAtOnce)
        Play();
}

void SoundSource::OnDisable() {
    Voice.Stop();
}

void SoundSource::Play(float delaySeconds) {
    Voice.SetClip(Clip);
    Voice.SetPitch(Pitch);
    Voice.SetVolume(Volume);
    Voice.SetLoop(Loop);
    Voice.Play(delaySeconds);
}

} // namespace quorvan
