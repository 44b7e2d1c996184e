#include "platform/Sound.h"

#include "platform/Files.h"
#include "platform/Log.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <mutex>
#include <utility>

namespace quorvan {

namespace {

constexpr int CHANNELS = 2;

// The mixer library decodes only while a device is open. Without a real one it gets one that swallows all.
struct Device {
    std::mutex Decoding;
    bool IsOpen = false;
    std::atomic<bool> IsReal = false;
    Mix_Music *Music = nullptr;
    const void *MusicOwner = nullptr; // the voice that plays it

    // The voices must outlive the device, which asks for them until the end.
    Device() { Sound::GlobalVolume(); }

    bool Open(bool real) {
        SDL_SetHint(SDL_HINT_AUDIODRIVER, real ? nullptr : "dummy");
        IsOpen = SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 &&
                 Mix_OpenAudioDevice(Sound::RATE, AUDIO_S16SYS, CHANNELS, 1024, nullptr, 0) == 0;
        IsReal = IsOpen && real;
        return IsOpen;
    }

    void Close() {
        if (!IsOpen)
            return;
        StopMusic(MusicOwner);
        Mix_CloseAudio();
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        IsOpen = IsReal = false;
    }

    void StartMusic(const void *owner, const std::string &file, bool loop, double seconds) {
        StopMusic(MusicOwner);
        if (!IsReal)
            return;
        const std::lock_guard lock(Decoding);
        MusicOwner = owner;
        Music = Mix_LoadMUS(file.c_str());
        Mix_PlayMusic(Music, loop ? -1 : 0);
        if (seconds > 0)
            Mix_SetMusicPosition(seconds);
    }

    void StopMusic(const void *owner) {
        if (owner == MusicOwner)
            Mix_FreeMusic(std::exchange(Music, nullptr));
    }

    ~Device() { Close(); }
};

Device &TheDevice() {
    static Device device;
    return device;
}

using Clips = std::map<std::string, std::unique_ptr<Clip>, std::less<>>;

Clips &AllClips() {
    TheDevice(); // must outlive what is still being decoded
    static Clips clips;
    return clips;
}

} // namespace

const Clip &Clip::Find(std::string_view name) {
    Clips &clips = AllClips();
    if (const auto known = clips.find(name); known != clips.end())
        return *known->second;
    auto clip = std::make_unique<Clip>();
    clip->name = name;
    for (const char *ending : {".ogg", ".wav"})
        if (const auto file = Files::AssetsFolder() / "sounds" / (clip->name + ending); Files::Exists(file))
            clip->file = file.string();
    clip->isMusic = clip->file.ends_with(".ogg");
    if (clip->file.empty()) {
        Log::Error("Missing sound ", name);
        clip->ready = true;
    }
    return *(clips[clip->name] = std::move(clip));
}

size_t Clip::DecodedSamples() {
    size_t sum = 0;
    for (const auto &[name, clip] : AllClips())
        sum += clip->ready ? clip->samples.capacity() / CHANNELS : 0;
    return sum;
}

bool Clip::Prepare() const {
    if (ready)
        return true;
    if (!decoding.valid())
        decoding = std::async(TheDevice().IsReal ? std::launch::async : std::launch::deferred, [this] {
            Decode();
            SDL_TLSCleanup(); // what SDL keeps for a thread that it did not start itself
        });
    if (!TheDevice().IsReal)
        decoding.wait();
    return ready;
}

void Clip::Decode() const {
    Device &device = TheDevice();
    const std::lock_guard lock(device.Decoding);
    if (device.IsOpen || device.Open(false)) {
        if (isMusic) {
            Mix_Music *music = Mix_LoadMUS(file.c_str());
            count = music ? static_cast<int>(Mix_MusicDuration(music) * Sound::RATE) : 0;
            Mix_FreeMusic(music);
        } else if (Mix_Chunk *chunk = Mix_LoadWAV(file.c_str())) {
            const auto *decoded = reinterpret_cast<const int16_t *>(chunk->abuf);
            samples.assign(decoded, decoded + chunk->alen / sizeof(int16_t) / CHANNELS * CHANNELS);
            Mix_FreeChunk(chunk);
            count = static_cast<int>(samples.size() / CHANNELS);
        }
    }
    ready = true;
}

int Clip::Samples() const {
    if (!Prepare())
        decoding.wait();
    return count;
}

float Clip::Seconds() const {
    return static_cast<float>(Samples()) / Sound::RATE;
}

struct Sound::Voice {
    enum class State { Silent, Playing, Paused };

    // Voices in the last scene may end after everything else.
    std::shared_ptr<Sound::Mixer> Mixer;
    const quorvan::Clip *Clip = nullptr;
    State Doing = State::Silent;
    double Position = 0;
    // Samples until the start.
    double Delay = 0;
    float Pitch = 1;
    float Volume = 1;
    bool Loop = false;

    void End() {
        Doing = State::Silent;
        Position = Delay = 0;
    }

    void AddTo(std::span<float> heard, float globalVolume) {
        const auto waiting =
            static_cast<size_t>(std::min(Delay, static_cast<double>(heard.size() / CHANNELS)));
        Delay = std::max(0.0, Delay - static_cast<double>(heard.size() / CHANNELS));
        if (!Clip->ready)
            return;
        const auto &samples = Clip->samples;
        const auto count = static_cast<size_t>(Clip->count);
        const float gain = Volume * globalVolume / 32768;
        for (size_t i = waiting * CHANNELS; i < heard.size(); i += CHANNELS) {
            if (Position >= static_cast<double>(count)) {
                if (!Loop || count == 0)
                    return End();
                Position = std::fmod(Position, static_cast<double>(count));
            }
            if (Clip->isMusic) { // the library adds its sound
                Position++;
                continue;
            }
            const auto here = static_cast<size_t>(Position);
            const size_t next = here + 1 < count ? here + 1 : Loop ? 0 : here;
            const auto share = static_cast<float>(Position - static_cast<double>(here));
            for (size_t channel = 0; channel < CHANNELS; channel++) {
                const float from = samples[here * CHANNELS + channel],
                            to = samples[next * CHANNELS + channel];
                heard[i + channel] += (from + (to - from) * share) * gain;
            }
            Position += Pitch;
        }
    }
};

// The voices of the game. The sound device asks from a thread of its own.
struct Sound::Mixer {
    std::mutex Mutex;
    std::vector<Voice *> Voices;
    float Volume = 1;
    float MusicGain = 1;
    // Part of a sample that the last frame left over.
    double Owed = 0;

    static const std::shared_ptr<Mixer> &The() {
        static const auto mixer = std::make_shared<Mixer>();
        return mixer;
    }

    static void Fill(void *, Uint8 *bytes, int size) {
        thread_local std::vector<float> heard;
        heard.resize(static_cast<size_t>(size) / sizeof(int16_t));
        Mix(heard);
        auto *music = reinterpret_cast<int16_t *>(bytes);
        std::transform(heard.begin(), heard.end(), music, music, [](float value, int16_t played) {
            const float sum = value * 32767 + static_cast<float>(played) * The()->MusicGain;
            return static_cast<int16_t>(std::clamp(sum, -32768.0f, 32767.0f));
        });
    }
};

Sound::Sound() : voice(std::make_unique<Voice>()) {
    voice->Mixer = Mixer::The();
    const std::lock_guard lock(voice->Mixer->Mutex);
    voice->Mixer->Voices.push_back(voice.get());
}

// Lets the library play what this voice plays, if that is music. The library has a lock of its own, under
// which it asks the mixer for sound: so the mixer must not be locked here.
void Sound::UpdateMusic() const {
    if (voice->Clip && voice->Clip->isMusic && IsPlaying())
        TheDevice().StartMusic(voice.get(), voice->Clip->file, voice->Loop, Seconds());
    else
        TheDevice().StopMusic(voice.get());
}

Sound::~Sound() {
    Stop();
    const std::lock_guard lock(voice->Mixer->Mutex);
    std::erase(voice->Mixer->Voices, voice.get());
}

void Sound::SetClip(const Clip *clip) {
    if (clip == voice->Clip)
        return;
    Stop();
    const std::lock_guard lock(voice->Mixer->Mutex);
    voice->Clip = clip;
}

const Clip *Sound::GetClip() const {
    return voice->Clip;
}

void Sound::SetPitch(float pitch) {
    const std::lock_guard lock(voice->Mixer->Mutex);
    voice->Pitch = std::max(pitch, 0.0f);
}

void Sound::SetVolume(float volume) {
    const std::lock_guard lock(voice->Mixer->Mutex);
    voice->Volume = std::clamp(volume, 0.0f, 1.0f);
}

void Sound::SetLoop(bool loop) {
    const std::lock_guard lock(voice->Mixer->Mutex);
    voice->Loop = loop;
}

float Sound::Pitch() const {
    return voice->Pitch;
}

float Sound::Volume() const {
    return voice->Volume;
}

bool Sound::Loop() const {
    return voice->Loop;
}

void Sound::Play(float delaySeconds) {
    if (!voice->Clip)
        return;
    voice->Clip->Prepare();
    {
        const std::lock_guard lock(voice->Mixer->Mutex);
        if (voice->Doing == Voice::State::Playing)
            voice->Position = 0;
        if (voice->Doing != Voice::State::Paused)
            voice->Delay = std::max(delaySeconds, 0.0f) * RATE;
        voice->Doing = Voice::State::Playing;
    }
    UpdateMusic();
}

void Sound::Pause() {
    {
        const std::lock_guard lock(voice->Mixer->Mutex);
        if (voice->Doing == Voice::State::Playing)
            voice->Doing = Voice::State::Paused;
    }
    UpdateMusic();
}

void Sound::Stop() {
    {
        const std::lock_guard lock(voice->Mixer->Mutex);
        voice->End();
    }
    UpdateMusic();
}

bool Sound::IsPlaying() const {
    const std::lock_guard lock(voice->Mixer->Mutex);
    return voice->Doing == Voice::State::Playing;
}

int Sound::SamplePosition() const {
    const std::lock_guard lock(voice->Mixer->Mutex);
    return static_cast<int>(voice->Position);
}

void Sound::SetSamplePosition(int sample) {
    const int last = voice->Clip ? std::max(voice->Clip->Samples() - 1, 0) : 0;
    const std::lock_guard lock(voice->Mixer->Mutex);
    voice->Position = std::clamp(sample, 0, last);
}

float Sound::Seconds() const {
    return static_cast<float>(SamplePosition()) / RATE;
}

void Sound::SetGlobalVolume(float volume) {
    const std::lock_guard lock(Mixer::The()->Mutex);
    Mixer::The()->Volume = std::clamp(volume, 0.0f, 1.0f);
}

float Sound::GlobalVolume() {
    return Mixer::The()->Volume;
}

void Sound::Open() {
    Mixer::The();
    Device &device = TheDevice();
    const std::lock_guard lock(device.Decoding);
    device.Close();
    if (device.Open(true))
        Mix_SetPostMix(&Mixer::Fill, nullptr);
    else
        Log::Warning("There is no sound device: the game is silent.");
}

void Sound::Close() {
    const std::lock_guard lock(TheDevice().Decoding);
    TheDevice().Close();
}

void Sound::Advance(float seconds) {
    if (TheDevice().IsReal)
        return;
    Mixer &mixer = *Mixer::The();
    mixer.Owed += static_cast<double>(std::max(seconds, 0.0f)) * RATE;
    const auto whole = static_cast<size_t>(mixer.Owed);
    mixer.Owed -= static_cast<double>(whole);
    static std::vector<float> unheard;
    unheard.resize(whole * CHANNELS);
    Mix(unheard);
}

void Sound::Mix(std::span<float> heard) {
    std::fill(heard.begin(), heard.end(), 0.0f);
    Mixer &mixer = *Mixer::The();
    const std::lock_guard lock(mixer.Mutex);
    for (Voice *voice : mixer.Voices) {
        if (voice->Doing != Voice::State::Playing)
            continue;
        if (voice->Clip->isMusic)
            mixer.MusicGain = voice->Volume * mixer.Volume;
        voice->AddTo(heard, mixer.Volume);
    }
    for (float &value : heard)
        value = std::clamp(value, -1.0f, 1.0f);
}

} // namespace quorvan
