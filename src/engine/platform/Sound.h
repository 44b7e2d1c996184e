#pragma once

#include <atomic>
#include <cstdint>
#include <future>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace quorvan {

// A sound from the game's assets. It is decoded when it is first needed; while the game can be heard, that
// happens in the background. Music is too long for that: it is read while it plays.
class Clip {
public:
    // "battle/gun" is the file sounds/battle/gun.wav, or .ogg if it is music. A missing sound gives one error
    // line and silence.
    static const Clip &Find(std::string_view name);
    // What all clips keep in memory.
    static size_t DecodedSamples();

    const std::string &Name() const { return name; }
    // Pairs of left and right.
    int Samples() const;
    float Seconds() const;

private:
    friend class Sound;

    // False while it is still being decoded.
    bool Prepare() const;
    void Decode() const;

    std::string name;
    std::string file;
    bool isMusic = false;
    mutable int count = 0; // of the samples
    mutable std::vector<int16_t> samples;
    mutable std::atomic<bool> ready = false;
    mutable std::future<void> decoding;
};

// One voice: it plays one clip at a time. Without a sound device it keeps silent time. Only one voice at a
// time can play music, at its own pitch and without a delay.
class Sound {
public:
    Sound();
    ~Sound();
    Sound(const Sound &) = delete;
    Sound &operator=(const Sound &) = delete;

    // Another clip ends the one before.
    void SetClip(const Clip *clip);
    const Clip *GetClip() const;
    void SetPitch(float pitch);
    void SetVolume(float volume);
    void SetLoop(bool loop);
    float Pitch() const;
    float Volume() const;
    bool Loop() const;

    // From the start, or from the position that was set while the sound was silent, or from where it was
    // paused. It counts as playing through the delay.
    void Play(float delaySeconds = 0);
    void Pause();
    void Stop();
    bool IsPlaying() const;

    int SamplePosition() const;
    void SetSamplePosition(int sample);
    float Seconds() const;

    static void SetGlobalVolume(float volume);
    static float GlobalVolume();

    static constexpr int RATE = 44100;
    // Opens the sound device. Until then, and when there is none, `Advance` drives the voices.
    static void Open();
    static void Close();
    static void Advance(float seconds);
    // What is heard next, in pairs of left and right from -1 to 1. The sound device asks for it.
    static void Mix(std::span<float> heard);

private:
    struct Voice;
    struct Mixer;

    void UpdateMusic() const;

    std::unique_ptr<Voice> voice;
};

} // namespace quorvan
