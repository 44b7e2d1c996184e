#include "EditorTest.h"

namespace quorvan {
namespace {

class MissionEditorTest : public EditorTest {};

TEST_F(MissionEditorTest, ANewMissionBeginsWithWhatItsPartsPromise) {
    Open();
    player.Frames(3);
    for (const std::string &line : Log::Lines())
        if (line.starts_with("Error"))
            ADD_FAILURE() << line;
    player.TakePicture("editor-new");
    editor->SelectBase(Place("Paris"));
    player.Frames(3);
    player.TakePicture("editor-place");
}

} // namespace
} // namespace quorvan
