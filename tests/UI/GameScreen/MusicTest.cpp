#include "GameScreen/MusicManager.h"
#include "GameScreenTest.h"
#include "Model/Teams.h"
#include "TurnEngine/SaveFile.h"
#include "scene/SoundSource.h"

namespace quorvan {
namespace {

class MusicTest : public GameScreenTest {
protected:
    MusicManager *StartWithMusic(const std::string &campaign, int team) {
        MusicManager::MusicEnabled = true;
        GameLogic::PlayerTeam[0] = team;
        Start(campaign);
        return player.Find<MusicManager>("Music");
    }
};

TEST_F(MusicTest, NoTrackFollowsItself) {
    MusicManager *music = StartWithMusic("Husky", Teams::ALLIED);
    ASSERT_TRUE(music->MusicPlayer->IsPlaying());
    EXPECT_EQ(music->Playlist.size(), 4u) << "no Soviet land here";
    for (int i = 0; i < 6; ++i) {
        const int before = music->PlayIndex;
        music->MusicPlayer->Stop();
        music->OnFrame();
        EXPECT_NE(music->PlayIndex, before);
        EXPECT_TRUE(music->MusicPlayer->IsPlaying());
    }
}

// A track would take some 20 MB.
TEST_F(MusicTest, KeepsNoTrackInMemory) {
    MusicManager *music = StartWithMusic("Bagration", Teams::ALLIED);
    for (const Clip *track : music->Playlist) {
        music->MusicPlayer->Clip = track;
        music->MusicPlayer->Play();
        Sound::Advance(60);
        EXPECT_TRUE(music->MusicPlayer->IsPlaying()) << track->Name();
        Sound::Advance(track->Seconds() - 59);
        EXPECT_FALSE(music->MusicPlayer->IsPlaying()) << track->Name();
    }
    EXPECT_LT(Clip::DecodedSamples(), 60u * Sound::RATE) << "all short sounds together";
}

TEST_F(MusicTest, AlliesInTheEastHearMore) {
    EXPECT_EQ(StartWithMusic("Bagration", Teams::ALLIED)->Playlist.size(), 6u);
    game->SaveGame();
    GameLogic::NewGame = false;
    GameLogic::LoadFile = SaveFile::SlotPath(GameLogic::SaveSlot);
    EXPECT_EQ(StartWithMusic("Bagration", Teams::AXIS)->Playlist.size(), 6u) << "the saved game's Allies";
    GameLogic::NewGame = true;
    EXPECT_EQ(StartWithMusic("Bagration", Teams::AXIS)->Playlist.size(), 4u);
}

} // namespace
} // namespace quorvan
