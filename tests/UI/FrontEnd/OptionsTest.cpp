#include "MenuTest.h"
#include "scene/SoundSource.h"

#include <filesystem>
#include <optional>

namespace quorvan {
namespace {

class OptionsTest : public MenuTest {
protected:
    static std::string Stored() { return Files::ReadText(MenuManager::OptionsPath()).value_or("(no file)"); }

    void OpenWith(const std::string &file) {
        ASSERT_TRUE(Files::WriteText(MenuManager::OptionsPath(), file));
        OpenMenu();
    }

    // All that the options decide, in the order of the file.
    static std::string Flags() {
        std::string text;
        for (const int value : {UIManager::SHOW_ACTION_DISPLAY ? 1 : 0, MusicManager::MusicEnabled ? 1 : 0,
                                MapManager::MAP_STYLE, UIManager::END_TURN_CONFIRMATION ? 1 : 0,
                                MapManager::SHOW_LABELS ? 1 : 0, ScreenRotationManager::ScreenRotationMode,
                                UIManager::SHOW_AI_BATTLE_REPORTS ? 1 : 0})
            text += std::to_string(value) + " ";
        return text + "volume " + std::to_string(static_cast<int>(Sound::GlobalVolume()));
    }
};

TEST_F(OptionsTest, AFirstStartWritesWhatTheFlagsSay) {
    Window::Kind = Window::Platform::Phone;
    OpenMenu();
    EXPECT_EQ(Stored(), "OPTIONS|0|0|3|1|0|0|0|");
    const std::string flags = Flags();
    OpenMenu(); // reads them back
    EXPECT_EQ(Flags(), flags);
    EXPECT_EQ(flags, "1 1 3 0 1 0 1 volume 1");
}

TEST_F(OptionsTest, ReadsFilesOfEveryLengthAndMakesThemWhole) {
    struct Case {
        std::string File;
        std::string Flags;
        std::string Rewritten;
    };
    Window::Kind = Window::Platform::Phone;
    for (const Case &each : {
             Case{"OPTIONS|1|2|0|0|1|2|1|", "0 0 0 1 0 2 0 volume 0", "OPTIONS|1|2|0|0|1|2|1|"},
             {"OPTIONS|0|1|4|1|0|1|1", "1 0 4 0 1 1 1 volume 1", "OPTIONS|0|1|4|1|0|1|0|"},
             {"OPTIONS|0|0", "1 1 0 0 1 0 1 volume 1", "OPTIONS|0|0|0|1|0|0|0|"},
             {"", "1 1 0 0 1 0 1 volume 1", "OPTIONS|0|0|0|1|0|0|0|"},
             {"anything|1|0|99|1|0|-5|0|extra|pieces", "0 1 4 0 1 0 1 volume 1", "OPTIONS|1|0|4|1|0|0|0|"},
             {"OPTIONS|x|99999999999|1.5|0|0|0|0|", "1 1 0 1 1 0 1 volume 1", "OPTIONS|0|0|0|0|0|0|0|"},
         }) {
        SCOPED_TRACE(each.File);
        UIManager::END_TURN_CONFIRMATION = false;
        MapManager::SHOW_LABELS = true;
        OpenWith(each.File);
        EXPECT_EQ(Flags(), each.Flags);
        EXPECT_EQ(Stored(), each.Rewritten);
    }
}

TEST_F(OptionsTest, EveryChoiceCountsAtOnceAndIsKept) {
    struct Case {
        std::string Dropdown;
        int Value;
        std::string Flags;
        std::string Stored;
        std::string Log;
    };
    Window::Kind = Window::Platform::Phone;
    OpenMenu();
    player.Tap("OptionsButton");
    // clang-format off
    for (const Case &each : {
             Case{"CutsceneDropdown", 1, "0 1 3 0 1 0 1 volume 1", "OPTIONS|1|0|3|1|0|0|0|", "Turned Cutscenes OFF"},
             {"MusicDropdown", 1, "0 0 3 0 1 0 1 volume 1", "OPTIONS|1|1|3|1|0|0|0|", "Turned music OFF, sound still ON"},
             {"MusicDropdown", 2, "0 0 3 0 1 0 1 volume 0", "OPTIONS|1|2|3|1|0|0|0|", "Turned music OFF (dropdown value 2)"},
             {"MapStyleDropdown", 1, "0 0 1 0 1 0 1 volume 0", "OPTIONS|1|2|1|1|0|0|0|", "Saving options to " + Files::DataFolder().string()},
             {"EndTurnConfirmDropdown", 0, "0 0 1 1 1 0 1 volume 0", "OPTIONS|1|2|1|0|0|0|0|", "ENABLED end turn confirmation"},
             {"ShowLabelDropdown", 1, "0 0 1 1 0 0 1 volume 0", "OPTIONS|1|2|1|0|1|0|0|", "DISABLED map labels"},
             {"ScreenRotationDropdown", 1, "0 0 1 1 0 1 1 volume 0", "OPTIONS|1|2|1|0|1|1|0|", "Screen mode set to PORTRAIT"},
             {"ShowAIBattleReportsDropdown", 1, "0 0 1 1 0 1 0 volume 0", "OPTIONS|1|2|1|0|1|1|1|", "SKIP AI battle reports"},
             {"MusicDropdown", 0, "0 1 1 1 0 1 0 volume 1", "OPTIONS|1|0|1|0|1|1|1|", "Turned music and sound ON"},
         }) {
        // clang-format on
        SCOPED_TRACE(each.Dropdown);
        const Dropdown *dropdown = player.Find<Dropdown>(each.Dropdown);
        player.Choose(each.Dropdown, dropdown->Options()[static_cast<std::size_t>(each.Value)].Text);
        EXPECT_EQ(Flags(), each.Flags);
        EXPECT_EQ(Stored(), each.Stored);
        EXPECT_TRUE(WasLogged("Info: " + each.Log));
    }
}

TEST_F(OptionsTest, AFileThatCantBeReadOrWrittenStopsNothing) {
    std::filesystem::create_directory(MenuManager::OptionsPath()); // exists, but is no file
    MapManager::MAP_STYLE = MapManager::MAP_TRADITIONAL;
    OpenMenu();
    EXPECT_TRUE(player.IsShown("MenuPanel"));
    EXPECT_EQ(MapManager::MAP_STYLE, MapManager::MAP_TRADITIONAL);
    EXPECT_TRUE(WasLogged("Error: Can't read " + MenuManager::OptionsPath()));
    EXPECT_FALSE(WasLogged("Info: Saving options to " + Files::DataFolder().string()));
    player.Tap("OptionsButton");
    player.Choose("ShowLabelDropdown", "Hidden");
    EXPECT_FALSE(MapManager::SHOW_LABELS);
    EXPECT_TRUE(WasLogged("Error: Can't write " + MenuManager::OptionsPath()));
}

// A window stands or lies as its player has shaped it, like a phone in the hand.
TEST_F(OptionsTest, TheScreenIsLaidOutAsTheOptionSaysOnADesktopToo) {
    struct Case {
        std::string Option;
        int Upright; // layout of a window that is higher than wide
        int Wide;
    };
    constexpr int UPRIGHT = ScreenRotationManager::ORIENTATION_PORTRAIT,
                  ON_ITS_SIDE = ScreenRotationManager::ORIENTATION_LANDSCAPE;
    for (const Case &each : {Case{"Turns by itself", UPRIGHT, ON_ITS_SIDE},
                             {"Always upright", UPRIGHT, UPRIGHT},
                             {"Always on its side", ON_ITS_SIDE, ON_ITS_SIDE}}) {
        SCOPED_TRACE(each.Option);
        OpenMenu();
        player.Tap("OptionsButton");
        player.Choose("ScreenRotationDropdown", each.Option);
        OpenMenu(); // reads it back
        player.Open("game");
        player.Resize(960, 1050);
        EXPECT_EQ(ScreenRotationManager::DisplayOrientation, each.Upright);
        player.Resize(1280, 720);
        EXPECT_EQ(ScreenRotationManager::DisplayOrientation, each.Wide);
    }
}

} // namespace
} // namespace quorvan
