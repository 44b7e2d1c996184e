#include "GameScreen/MusicManager.h"

#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Teams.h"
#include "TurnEngine/GameLogic.h"
#include "platform/Log.h"
#include "platform/Random.h"
#include "scene/Fields.h"
#include "scene/SoundSource.h"

#include <algorithm>

namespace quorvan {

void MusicManager::Describe(Fields &fields) {
    fields("lman", lman);
    fields("MusicPlayer", MusicPlayer);
    fields("GameMusic", GameMusic);
    fields("SovietMusic", SovietMusic);
    fields("SkipTrack", SkipTrack);
}

// Not before: a loaded game gets its map and its players in the first frame.
void MusicManager::OnAfterFrame() {
    if (!MusicEnabled || GameMusic.empty() || !Playlist.empty())
        return;
    EnableSovietMusic =
        GameLogic::PlayerTeam[0] == Teams::ALLIED &&
        std::any_of(lman->location.begin(), lman->location.end(),
                    [](const Location *location) { return location->Nationality == Nations::USSR; });
    Playlist = GameMusic;
    if (EnableSovietMusic)
        Playlist.insert(Playlist.end(), SovietMusic.begin(), SovietMusic.end());
    Play(ShowRandom::Range(0, static_cast<int>(Playlist.size())));
}

void MusicManager::OnFrame() {
    if (!MusicEnabled || Playlist.empty())
        return;
    if (!MusicPlayer->IsPlaying())
        NextTrack();
    if (std::exchange(SkipTrack, false))
        NextTrack();
}

void MusicManager::NextTrack() {
    constexpr int MoreDraws = 100;
    const int tracks = static_cast<int>(Playlist.size());
    int next = ShowRandom::Range(0, tracks);
    for (int draw = 0; next == PlayIndex && draw < MoreDraws; ++draw)
        next = ShowRandom::Range(0, tracks);
    if (next == PlayIndex) {
        Log::Error("Failed to find next track!");
        next = 0;
    }
    Play(next);
}

void MusicManager::Play(int index) {
    PlayIndex = index;
    MusicPlayer->Clip = Playlist[static_cast<std::size_t>(index)];
    MusicPlayer->Play();
}

} // namespace quorvan
