#pragma once

#include <memory>
#include <string_view>
#include <vector>

namespace quorvan {

/// A sound from the game's assets, loaded once and decoded to the mixer's own format.
class Clip {
public:
    /// "battle/gun" is pictured by the file sounds/battle/gun.ogg or .wav. A missing sound gives one error
    /// line and silence.
    static const Clip &Find(std::string_view name);

    float Seconds() const;
    /// Pairs of left and right.
    int Samples() const { return static_cast<int>(samples.size() / 2); }

private:
    friend class Sound;

    std::vector<float> samples;
};

/// One voice: it plays one clip at a time. Without a sound device it keeps silent time.
class Sound {
public:
    Sound();
    ~Sound();
    Sound(const Sound &) = delete;
    Sound &operator=(const Sound &) = delete;

    void SetClip(const Clip *clip);
    const Clip *GetClip() const;
    void SetPitch(float pitch);
    void SetVolume(float volume);
    void SetLoop(bool loop);
    float Pitch() const;
    float Volume() const;
    bool Loop() const;

    /// From the start of the clip, or from where it was paused. It counts as playing through the delay.
    void Play(float delaySeconds = 0);
    void Pause();
    void Stop();
    bool IsPlaying() const;

    int SamplePosition() const;
    void SetSamplePosition(int sample);
    float Seconds() const;
    void SetSeconds(float seconds);

    static void SetGlobalVolume(float volume);
    static float GlobalVolume();

    /// Opens the sound device. Until then, and when there is none, `Advance` drives the voices.
    static void Open();
    static void Close();
    static void Advance(float seconds);

private:
    struct Voice;
    struct Mixer;

    std::unique_ptr<Voice> voice;
};

} // namespace quorvan
