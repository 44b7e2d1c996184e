#include "GameScreen/GameScreenTest.h"
#include "MapCameraController.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"

namespace quorvan {
namespace {

class MapPicturesTest : public GameScreenTest {};

// Pictures of the map for looking at: busy and quiet, near and far.
TEST_F(MapPicturesTest, ShowsEveryZoom) {
    player.Resize(1920, 1080);
    for (const char *campaign : {"Europe1941", "Husky"}) {
        Start(campaign);
        const Vector3 middle =
            game->lman->GetLocation(campaign[0] == 'H' ? "Gela" : "Warsaw")->Object()->Position();
        for (const float zoom : {0.75f, 1.5f, 2.0f, 4.0f, 8.0f}) {
            ui->SetMapCamera({middle.x, middle.y, -5}, 2);
            ui->MapCameraControl->ZoomCamera(2 - zoom, 1);
            player.Frames(3);
            player.TakePicture(std::string("map-") + campaign + "-" +
                               std::to_string(static_cast<int>(zoom * 100)));
        }
    }
}

} // namespace
} // namespace quorvan
