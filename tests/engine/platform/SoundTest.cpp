#include "platform/Sound.h"

#include "platform/Files.h"
#include "platform/Log.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <fstream>

using quorvan::Clip;
using quorvan::Files;
using quorvan::Log;
using quorvan::Sound;

namespace {

// On the left each sample is one higher than the last, on the right all are the same.
void WriteWav(const std::filesystem::path &file, int samples) {
    std::ofstream out(file, std::ios::binary);
    const auto number = [&out](uint32_t value, int bytes) {
        for (int i = 0; i < bytes; i++)
            out.put(static_cast<char>(value >> 8 * i));
    };
    const auto size = static_cast<uint32_t>(samples) * 4;
    out << "RIFF";
    number(36 + size, 4);
    out << "WAVEfmt ";
    number(16, 4);
    number(1, 2);
    number(2, 2);
    number(Sound::RATE, 4);
    number(Sound::RATE * 4, 4);
    number(4, 2);
    number(16, 2);
    out << "data";
    number(size, 4);
    for (int i = 0; i < samples; i++) {
        number(static_cast<uint16_t>(i), 2);
        number(16384, 2);
    }
}

} // namespace

class SoundTest : public testing::Test {
protected:
    void SetUp() override {
        assets = Files::AssetsFolder();
        folder = std::filesystem::temp_directory_path() / ("quorvan-sound-" + std::to_string(getpid()));
        std::filesystem::create_directories(folder / "sounds");
        WriteWav(folder / "sounds" / "ramp.wav", Sound::RATE / 2);
        Files::SetAssetsFolder(folder);
        sound.SetClip(&Clip::Find("ramp"));
    }
    void TearDown() override {
        Files::SetAssetsFolder(assets);
        std::filesystem::remove_all(folder);
        Sound::SetGlobalVolume(1);
    }

    // The right channel, which is steady, of the first pair.
    static float Loudness() {
        float heard[64];
        Sound::Mix(heard);
        return heard[1];
    }

    std::filesystem::path assets, folder;
    Sound sound;
};

TEST_F(SoundTest, PlaysThroughAndStops) {
    EXPECT_EQ(sound.GetClip()->Samples(), Sound::RATE / 2);
    EXPECT_FLOAT_EQ(sound.GetClip()->Seconds(), 0.5f);
    sound.Play();
    Sound::Advance(0.25f);
    EXPECT_TRUE(sound.IsPlaying());
    EXPECT_NEAR(sound.Seconds(), 0.25f, 0.001f);
    Sound::Advance(0.3f);
    EXPECT_FALSE(sound.IsPlaying());
    EXPECT_EQ(sound.SamplePosition(), 0);
}

TEST_F(SoundTest, PitchLoopDelayAndPause) {
    sound.SetPitch(2);
    sound.SetLoop(true);
    sound.Play(0.5f);
    EXPECT_TRUE(sound.IsPlaying());
    Sound::Advance(0.5f);
    EXPECT_EQ(sound.SamplePosition(), 0);
    Sound::Advance(0.3f);
    EXPECT_NEAR(sound.Seconds(), 0.1f, 0.001f);
    sound.Pause();
    EXPECT_FALSE(sound.IsPlaying());
    Sound::Advance(1);
    sound.Play();
    EXPECT_NEAR(sound.Seconds(), 0.1f, 0.001f);
    sound.Play();
    EXPECT_EQ(sound.SamplePosition(), 0);
}

TEST_F(SoundTest, StartsFromAPositionThatWasSet) {
    sound.SetSamplePosition(1000);
    sound.Play();
    float heard[4];
    Sound::Mix(heard);
    EXPECT_NEAR(heard[0] * 32768, 1000, 0.01f);
    EXPECT_NEAR(heard[2] * 32768, 1001, 0.01f);
    sound.SetSamplePosition(1 << 30);
    EXPECT_EQ(sound.SamplePosition(), Sound::RATE / 2 - 1);
}

TEST_F(SoundTest, VolumesMultiplyAndVoicesAddUp) {
    sound.Play();
    EXPECT_FLOAT_EQ(Loudness(), 0.5f);
    sound.SetVolume(0.5f);
    Sound::SetGlobalVolume(0.5f);
    EXPECT_FLOAT_EQ(Loudness(), 0.125f);
    Sound::SetGlobalVolume(1);
    sound.SetVolume(1);
    Sound others[3];
    for (Sound &other : others) {
        other.SetClip(sound.GetClip());
        other.Play();
    }
    EXPECT_FLOAT_EQ(Loudness(), 1);
}

TEST_F(SoundTest, AMissingClipIsSilence) {
    Log::Clear();
    sound.SetClip(&Clip::Find("no/such"));
    Clip::Find("no/such");
    EXPECT_EQ(Log::Lines(), std::vector<std::string>{"Error: Missing sound no/such"});
    sound.Play();
    Sound::Advance(0.01f);
    EXPECT_FALSE(sound.IsPlaying());
}
