#include "GameScreen/GameScreenTest.h"
#include "MapCameraController.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "drawing/Camera.h"

namespace quorvan {
namespace {

class MapPicturesTest : public GameScreenTest {
protected:
    // Places whose name or strength is shown over that of another one.
    std::vector<std::string> Crowded() const {
        const Camera &camera = *player.Find<Camera>("MapCamera");
        std::vector<Rect> texts;
        std::vector<std::string> crowded;
        for (const Location *place : game->lman->location)
            for (const char *part : {"Label", "AlliedForceStrength", "AxisForceStrength"}) {
                const auto *text = place->ForceIconObject->Child(part)->Get<Label>();
                const Rect area = text->AreaOnScreen(camera);
                if (!text->Visible || !text->Object()->IsShown() || area.width <= 0)
                    continue;
                for (const Rect &other : texts)
                    if (area.Overlaps(other))
                        crowded.push_back(place->Name + "/" + part);
                texts.push_back(area);
            }
        return crowded;
    }
};

// Writes pictures of a busy and a quiet map for looking at, too.
TEST_F(MapPicturesTest, TextsHaveRoomAtEveryZoom) {
    player.Resize(1920, 1080);
    for (const std::string campaign : {"Europe1941", "Husky"}) {
        Start(campaign);
        const Vector3 middle =
            game->lman->GetLocation(campaign == "Husky" ? "Gela" : "Warsaw")->Object()->Position();
        for (const float zoom : {0.75f, 1.5f, 2.0f, 4.0f, 8.0f}) {
            ui->SetMapCamera({middle.x, middle.y, -5}, 2);
            ui->MapCameraControl->ZoomCamera(2 - zoom, 1);
            player.Frames(3);
            const std::string name = campaign + "-" + std::to_string(static_cast<int>(zoom * 100));
            EXPECT_EQ(Crowded(), std::vector<std::string>()) << name;
            player.TakePicture("map-" + name);
        }
    }
}

} // namespace
} // namespace quorvan
