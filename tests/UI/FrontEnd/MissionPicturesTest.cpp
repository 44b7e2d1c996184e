#include "../GameScreen/LayoutCheck.h"
#include "MissionTest.h"

#include <utility>

namespace quorvan {
namespace {

class MissionPicturesTest : public MissionTest, public testing::WithParamInterface<std::pair<int, int>> {
protected:
    void Look(const std::string &state) {
        const std::string size = std::to_string(GetParam().first) + "x" + std::to_string(GetParam().second);
        player.Frames(2);
        LayoutCheck(player.Scene(), state + " at " + size);
        player.TakePicture("menu-" + size + "-" + state);
    }
};

TEST_P(MissionPicturesTest, NothingIsCutOffCoveredOrTooSmall) {
    if (GetParam().first == 2400 || GetParam().second == 2400)
        player.TakePhone(GetParam().first, GetParam().second);
    else
        player.Resize(GetParam().first, GetParam().second);
    OpenMenu();
    player.Tap("CustomMissionsButton");
    Look("missions-none");
    SaveFile mission = Mission("The Bridges over the Rhine and the Long Way Home to Nijmegen");
    for (int i = 0; i < 12; ++i)
        mission.CustomMissionDescription +=
            " Take the bridges before the enemy blows them up, and hold them.";
    Keep(mission.CustomMissionName + ".qvm", mission.ToText());
    Keep("b.qvm", Mission("Zeeland").ToText());
    menu->ShowCustomMissions();
    Look("missions");
    player.Choose("CustomMissionDropdown", mission.CustomMissionName);
    Look("missions-chosen");
    player.Tap("OpenDownload");
    player.Tap("DownloadButton");
    Look("missions-download");
    player.Tap("CloseDownload");
    menu->ShowMissionEditorPanel();
    Look("missions-editor");
    player.Choose("MissionEditorDropdown", mission.CustomMissionName);
    player.Tap("UploadButton");
    Look("missions-editor-chosen");
    player.Tap("DeleteButton");
    Look("missions-delete");
}

INSTANTIATE_TEST_SUITE_P(Screens, MissionPicturesTest,
                         testing::Values(std::pair{1280, 720}, std::pair{960, 1050}, std::pair{640, 480},
                                         std::pair{1920, 1080}, std::pair{2400, 1080},
                                         std::pair{1080, 2400}));

} // namespace
} // namespace quorvan
