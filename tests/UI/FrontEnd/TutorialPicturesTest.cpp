#include "../GameScreen/GameScreenTest.h"
#include "MapCameraController.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Teams.h"
#include "interface/Canvas.h"
#include "interface/LayoutRect.h"
#include "platform/Files.h"
#include "platform/Window.h"

#include <fmt/format.h>

#include <array>
#include <vector>

namespace quorvan {
namespace {

struct Screen {
    std::string Name;
    int Width, Height;
};

// Plays what the picture tutorial tells, on a wide and on an upright screen. Of every step it takes a
// picture, "lesson-wide-1.png", and notes where on it the things are that the tutorial points at. From these
// tools/tutorial/make_pictures.py makes the tutorial's own pictures.
class TutorialPicturesTest : public GameScreenTest, public testing::WithParamInterface<Screen> {
protected:
    void See(const std::vector<std::string> &marked) {
        Rest();
        const std::string name = "lesson-" + GetParam().Name + "-" + std::to_string(++pictures);
        player.TakePicture(name);
        std::string places;
        for (const std::string &each : marked) {
            const Rect area = AreaOf(each);
            places += fmt::format("{}\t{:.0f}\t{:.0f}\t{:.0f}\t{:.0f}\n", each, area.x,
                                  static_cast<float>(Window::Height()) - area.y - area.height, area.width,
                                  area.height);
        }
        EXPECT_TRUE(Files::WriteText(TestPlayer::PicturesFolder() / (name + ".txt"), places));
    }

    // In pixels from the lower left; places on the map have none.
    Rect AreaOf(const std::string &name) const {
        const SceneObject *object = player.Find(name);
        const Canvas *canvas = object ? object->GetInParents<Canvas>() : nullptr;
        const Vector2 middle = player.PlaceOf(name);
        if (!canvas)
            return {middle.x, middle.y, 0, 0};
        const Vector2 size = object->Get<LayoutRect>()->Area().Size() * canvas->Scale();
        return {middle.x - size.x / 2, middle.y - size.y / 2, size.x, size.y};
    }

    void LookAtEgypt() {
        player.Scene().Find<MapCameraController>()->MoveCameraSmooth({1.15f, -3.0f, -5}, 0.9f);
    }
    // From so near that the arrow of the march shows between the counters.
    void LookAtTheMarch() {
        const Vector3 from = game->lman->GetLocation("Bardia")->Object()->Position();
        player.Scene().Find<MapCameraController>()->MoveCameraSmooth({from.x, from.y, -5}, 0.4f);
    }

    int pictures = 0;
};

TEST_P(TutorialPicturesTest, TheStepsWorkAsTold) {
    Random::Seed(2);
    player.Resize(GetParam().Width, GetParam().Height);
    GameLogic::PlayerTeam[0] = Teams::AXIS;
    Start("WesternDesert");
    LookAtEgypt();
    See({"Bardia", "Mersa Matruh", "Alexandria", "OverviewScreen"});

    player.Tap("Bardia");
    player.Tap("GroundTabButton");
    player.Frames();
    player.Tap("SelectInfantryButton");
    See({"Bardia", "GroundTabButton", "DivisionItem", "MoveButton"});

    player.Tap("MoveButton");
    EXPECT_EQ(ui->mode, UIManager::MODE_ORDER);
    player.Tap("Sidi Barrani");
    LookAtTheMarch();
    See({"Sidi Barrani", "DivisionItem"});

    LookAtEgypt();
    Rest();
    player.Tap("Tobruk");
    player.Tap("AirTabButton");
    player.Frames();
    player.Tap("SelectBombersButton");
    See({"AirTabButton", "GroundStrikeButton", "Mersa Matruh"});

    player.Tap("GroundStrikeButton");
    player.Tap("Mersa Matruh");
    See({"EndTurnButton"});

    EndTurn();
    while (game->lman->location[ui->ReviewIndex] != game->lman->GetLocation("Sidi Barrani"))
        TurnPage();
    SkipFilm();
    LookAtEgypt();
    See({"Sidi Barrani", "LogButton", "ReviewNextButton"});
    EXPECT_EQ(game->lman->GetLocation("Sidi Barrani")->Team, Teams::AXIS);
}

INSTANTIATE_TEST_SUITE_P(Screens, TutorialPicturesTest,
                         testing::Values(Screen{"wide", 1920, 1080}, Screen{"upright", 1080, 1920}),
                         [](const auto &info) { return info.param.Name; });

} // namespace
} // namespace quorvan
