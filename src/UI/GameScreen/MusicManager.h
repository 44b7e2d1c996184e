#pragma once

#include "scene/Component.h"

#include <vector>

namespace quorvan {

class Clip;
class LocationManager;
class SoundSource;

// Plays the game's music, one random track after another. Whoever leads the Allies on a map with Soviet land
// hears some more.
class MusicManager : public Component {
public:
    inline static bool MusicEnabled = true; // an option, kept for all scenes

    void Describe(Fields &fields) override;
    void OnFrame() override;
    void OnAfterFrame() override;

    void NextTrack();

    LocationManager *lman = nullptr;
    SoundSource *MusicPlayer = nullptr;
    std::vector<const Clip *> GameMusic;
    std::vector<const Clip *> SovietMusic;
    std::vector<const Clip *> Playlist;
    bool SkipTrack = false; // set it to hear another track
    bool EnableSovietMusic = false;
    int PlayIndex = 0;

private:
    void Play(int index);
};

} // namespace quorvan
