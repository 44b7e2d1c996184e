#include "GameScreenTest.h"
#include "MapCameraController.h"
#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Order.h"
#include "Model/TaskForce.h"
#include "Model/Teams.h"
#include "Model/UnitManager.h"
#include "TurnEngine/SaveFile.h"
#include "drawing/Camera.h"
#include "drawing/LineRenderer.h"
#include "interface/Canvas.h"
#include "interface/LayoutRect.h"
#include "interface/Toggle.h"
#include "platform/Window.h"

#include <algorithm>
#include <array>

namespace quorvan {
namespace {

class TutorialTest : public GameScreenTest {
protected:
    // The box must ask for what is done next; a picture shows it.
    void ExpectStep(int step) {
        Rest(1.2f);
        EXPECT_EQ(ShownBox(), "Step" + std::to_string(step));
        player.TakePicture("tutorial-" + std::to_string(Window::Width()) + "-" + std::to_string(step));
    }
    std::string ShownBox() const {
        for (const SceneObject *box : player.Find("Tutorial")->Children())
            if (box->IsShown())
                return box->Name;
        return "";
    }
    void TapAnywhere() { player.Tap("DateText"); }
    void LeaveAndComeBack() {
        ui->ReturnToMenu();
        GameLogic::NewGame = false;
        GameLogic::LoadFile = SaveFile::SlotPath(GameLogic::SaveSlot);
        player.Open("game");
        ui = player.Find<UIManager>("UI");
        game = ui->Game;
        Rest(1.2f);
    }
    void TapOnMap(const std::string &place) {
        if (const std::string box = ShownBox(); !box.empty()) {
            EXPECT_FALSE(player.Find<LayoutRect>(box)->Area().Contains(
                player.PlaceOf(place) / player.Find<Canvas>("UICanvas")->Scale()))
                << place << " lies under the words of " << box;
        }
        player.Tap(place);
    }
    // How much of the circle around the aircraft is in sight.
    float SeenOfRange() const {
        const Camera &camera = *player.Find<Camera>("MapCamera");
        const auto &circle = player.Find<LineRenderer>("AirRangeCircle")->Points;
        const auto seen = std::ranges::count_if(circle, [&](const Vector3 &point) {
            const Vector2 pixel = camera.ToPixels(point);
            return camera.ScreenArea().Contains(pixel) && !player.Find<Canvas>("UICanvas")->ElementAt(pixel);
        });
        return static_cast<float>(seen) / static_cast<float>(circle.size());
    }
    // What stands there goes to the target.
    void Send(const std::string &from, const std::string &page, const std::string &kind,
              const std::string &order, const std::string &target) {
        TapOnMap(from);
        player.Tap(page + "TabButton");
        player.Frames();
        player.Tap("Select" + kind + "Button");
        player.Frames();
        player.Tap(order + "Button");
        TapOnMap(target);
    }
    void TickFirst(const std::string &named) {
        for (Label *label : player.Find("UnitListPanel")->GetInTree<Label>())
            if (label->Object()->IsShown() && label->Text().find(named) != std::string::npos) {
                const Vector2 place = label->Object()->GetInParents<Canvas>()->Scale() *
                                      label->Object()->Get<LayoutRect>()->Area().Centre();
                return player.TapAt(place);
            }
        ADD_FAILURE() << "No unit is named " << named;
    }
};

// On every screen, all that it asks for must be in sight.
class WholeTutorialTest : public TutorialTest, public testing::WithParamInterface<std::pair<int, int>> {};

TEST_F(TutorialTest, CanBeClosedInEveryStep) {
    for (const int taps : {0, 1}) { // the first step is done by a tap anywhere
        Start("Husky", true);
        Rest(1.2f);
        for (int i = 0; i < taps; ++i)
            TapAnywhere();
        Rest(1.2f);
        player.Tap("EndTutorial");
        EXPECT_FALSE(player.IsShown("Tutorial"));
    }
}

TEST_P(WholeTutorialTest, LeadsThroughTheFirstTurn) {
    const auto [width, height] = GetParam();
    if (std::max(width, height) == 2400)
        player.TakePhone(width, height);
    else
        player.Resize(width, height);
    Start("Husky", true);
    EXPECT_TRUE(player.IsShown("Step0"));
    Rest(1.2f);
    TapAnywhere();
    ExpectStep(1);
    TapOnMap("Tripoli");
    ExpectStep(2);
    player.Tap("GroundTabButton");
    TickFirst("1st Armored Division");
    ExpectStep(3);
    player.Tap("SeaTransportButton");
    ExpectStep(4);
    TapOnMap("Gela");
    ExpectStep(5);
    Send("Tunis", "Ground", "Airborne", "Paradrop", "Gela");
    ExpectStep(6);
    player.Tap("AirTabButton");
    ExpectStep(7);
    player.Hold("SquadronItem", 0.6f);
    ExpectStep(8);
    player.Tap("Head/Close");
    ExpectStep(9);
    player.Tap("SelectAllButton");
    player.Tap("GroundStrikeButton");
    Rest();
    player.TakePicture("tutorial-" + std::to_string(width) + "-range");
    EXPECT_GT(SeenOfRange(), 0.15f) << "the box speaks of it";
    TapOnMap("Gela");
    ExpectStep(10);
    player.Tap("SeaTabButton");
    ExpectStep(11);
    Send("Tunis", "Sea", "All", "Bombard", "Gela");
    ExpectStep(12);
    EndTurn();
    SkipFilm();
    ExpectStep(13);
    while (ui->ReviewIndex != UIManager::REVIEW_REINFORCEMENTS)
        TurnPage();
    ExpectStep(14);
    player.Tap("ReviewNextButton");
    ExpectStep(15);
    player.Tap("ReviewNextButton");
    CloseNews();
    ExpectStep(16);
    TapAnywhere();
    ExpectStep(17);
    Send("Malta", "Ground", "All", "SeaTransport", "Gela");
    ExpectStep(18);
    Send("Tunis", "Ground", "Infantry", "SeaTransport", "Palermo");
    ExpectStep(19);
    Send("Tunis", "Air", "All", "GroundStrike", "Palermo");
    ExpectStep(20);
    TapAnywhere();
    ExpectStep(21);
    TapAnywhere();
    Rest(1.2f);
    EXPECT_EQ(ShownBox(), "");
}

INSTANTIATE_TEST_SUITE_P(Screens, WholeTutorialTest,
                         testing::Values(std::pair{1280, 720}, std::pair{2400, 1080}, std::pair{1080, 2400},
                                         std::pair{768, 1024}, std::pair{960, 1050}));

// Whatever he presses instead, and however fast, he is told again what to do until the order stands.
TEST_F(TutorialTest, GoesOnOnceTheOrderStands) {
    Start("Husky", true);
    Rest(1.2f);
    TapAnywhere();
    const auto expect = [this](const std::string &box) {
        player.Frames(3);
        EXPECT_EQ(ShownBox(), box);
    };
    player.Tap("Tripoli");
    player.Tap("GroundTabButton");
    TickFirst("1st Armored Division");
    player.Tap("MoveButton");
    expect("AnotherOrder");
    player.Tap("CancelButton");
    expect("Step3");
    player.Tap("SeaTransportButton");
    player.Tap("Catania");
    expect("Step2");
    TickFirst("1st Armored Division");
    player.Tap("SeaTransportButton");
    player.Tap("Gela");
    player.Frames(8);
    EXPECT_EQ(ShownBox(), "Step5");
    for (const auto &[order, target] : {std::pair{"Paradrop", "Catania"}, {"SeaTransport", "Gela"}}) {
        Send("Tunis", "Ground", "Airborne", order, target);
        expect("Step5");
    }
    Send("Tunis", "Ground", "Airborne", "Paradrop", "Gela");
    expect("Step6");

    TapOnMap("Tripoli"); // takes the first order back
    player.Tap("GroundTabButton");
    TickFirst("1st Armored Division");
    player.Tap("MoveButton");
    player.Tap("Tripoli");
    expect("Step2");
    TickFirst("1st Armored Division");
    player.Tap("SeaTransportButton");
    player.Tap("Gela");
    expect("Step6");
}

TEST_F(TutorialTest, WhoeverLeavesGoesOnWhereHeWas) {
    Start("Husky", true);
    Rest(1.2f);
    TapAnywhere();
    const auto expectAfterReturn = [this](const std::string &box) {
        LeaveAndComeBack();
        SkipFilm();
        player.Frames(3);
        EXPECT_EQ(ShownBox(), box);
    };
    expectAfterReturn("Step1");
    Send("Tripoli", "Ground", "All", "SeaTransport", "Gela");
    Send("Tunis", "Ground", "Airborne", "Paradrop", "Gela");
    player.Tap("AirTabButton");
    player.Frames(3);
    expectAfterReturn("Step7");
    player.Hold("SquadronItem", 0.6f);
    player.Frames(3);
    expectAfterReturn("Step9");
    Send("Tunis", "Air", "All", "GroundStrike", "Gela");
    player.Tap("SeaTabButton");
    player.Frames(3);
    expectAfterReturn("Step11");
    Send("Tunis", "Sea", "All", "Bombard", "Gela");
    player.Frames(3);
    EndTurn();
    expectAfterReturn("Step13");
    while (ui->ReviewIndex != UIManager::REVIEW_REINFORCEMENTS)
        TurnPage();
    player.Frames(3);
    expectAfterReturn("Step14");
    PassReview();
    CloseNews();
    Rest(1.2f);
    TapAnywhere();
    expectAfterReturn("Step17");
}

// Plays the tutorial's campaign as the tutorial tells, to its end.
class TutorialCampaignTest : public TutorialTest, public testing::WithParamInterface<int> {
protected:
    static constexpr std::array Towns{"Gela", "Catania", "Palermo"};

    bool IsOurs(const char *town) const { return game->lman->GetLocation(town)->Team == Teams::ALLIED; }
    bool HasFleet(const char *place) const { // submarines shell nobody
        return std::ranges::any_of(game->uman->tf, [place](const TaskForce *t) {
            return t && t->Team == Teams::ALLIED && t->Location->Name == place && !t->SubmarineGroup();
        });
    }

    // The strongest stand first in the list; as many of those without orders are ticked. It may have to be
    // scrolled for that.
    void March(const char *from, const char *to, int count) {
        player.Tap(from);
        player.Tap("GroundTabButton");
        player.Frames();
        for (const Division *division : ui->OrderedDvns)
            if (division->Team == Teams::ALLIED && !division->Order && count-- > 0)
                ui->ItemToggle[static_cast<std::size_t>(division->Index)]->SetOn(true);
        player.Frames();
        player.Tap("MoveButton");
        player.Tap(to);
    }

    void MarchOn() {
        std::vector<const char *> targets;
        std::ranges::copy_if(Towns, std::back_inserter(targets),
                             [this](const char *town) { return !IsOurs(town); });
        for (const char *town : Towns) {
            const auto divisions =
                static_cast<int>(std::ranges::count_if(game->uman->dvn, [&](const Division *d) {
                    return d && d->Team == Teams::ALLIED && d->Location->Name == town;
                }));
            const int spare = divisions - 3;
            if (!IsOurs(town) || spare < static_cast<int>(targets.size()))
                continue;
            for (std::size_t i = 0; i < targets.size(); ++i)
                March(town, targets[i],
                      i + 1 < targets.size() ? spare / 2 : spare - spare / 2 * static_cast<int>(i));
        }
        Support(targets.front());
    }

    void Support(const char *target) {
        Send("Tunis", "Air", "All", "GroundStrike", target);
        if (HasFleet("Tunis"))
            Send("Tunis", "Sea", "All", "Bombard", target);
    }

    void PlayFirstTurn() {
        Rest(1.2f);
        TapAnywhere();
        Send("Tripoli", "Ground", "All", "SeaTransport", "Gela");
        Send("Tunis", "Ground", "Airborne", "Paradrop", "Gela");
        player.Tap("AirTabButton");
        player.Frames();
        player.Hold("SquadronItem", 0.6f);
        player.Tap("Head/Close");
        Support("Gela");
        player.Frames(3);
        EXPECT_EQ(ShownBox(), "Step12");
    }

    void PlaySecondTurn() {
        ASSERT_EQ(ShownBox(), "Step16");
        TapAnywhere();
        Send("Malta", "Ground", "All", "SeaTransport", "Gela");
        Send("Tunis", "Ground", "Infantry", "SeaTransport", "Palermo");
        Send("Tunis", "Air", "All", "GroundStrike", "Palermo");
        for (const char *step : {"Step20", "Step21"}) {
            Rest(1.2f);
            ASSERT_EQ(ShownBox(), step);
            TapAnywhere();
        }
        player.Frames(3);
    }
};

TEST_P(TutorialCampaignTest, IsWonByWhoeverFollowsIt) {
    Random::Seed(static_cast<uint32_t>(GetParam()));
    UIManager::SHOW_ACTION_DISPLAY = false;
    Start("Husky", true);
    for (int turn = 1; turn < 30 && game->victor < 0; ++turn) {
        if (turn == 1)
            PlayFirstTurn();
        else if (turn == 2)
            PlaySecondTurn();
        else if (std::ranges::any_of(Towns, [this](const char *town) { return IsOurs(town); }))
            MarchOn();
        else
            Support("Gela");
        if (HasFatalFailure())
            break;
        EndTurn();
        PassReview();
        CloseNews();
        Rest(1.2f);
    }
    UIManager::SHOW_ACTION_DISPLAY = true;
    EXPECT_EQ(game->victor, Teams::ALLIED);
}

INSTANTIATE_TEST_SUITE_P(Few, TutorialCampaignTest, testing::Range(0, 3));
// For whoever changes the campaign, the tutorial or the computer: --gtest_also_run_disabled_tests.
INSTANTIATE_TEST_SUITE_P(DISABLED_Hundred, TutorialCampaignTest, testing::Range(0, 100));

TEST_F(TutorialTest, WaitsOutOfSightWhileBattlesAreReviewed) {
    Start("Husky", true);
    Rest(1.2f);
    TapAnywhere();
    ExpectStep(1);
    EndTurn();
    EXPECT_FALSE(player.IsShown("Step1"));
    PassReview();
    CloseNews();
    ExpectStep(1);
}

TEST_F(TutorialTest, ATapThatGoesOnDoesNothingElse) {
    for (const std::string under : {"Tunis", "ObjectivesButton", "EndTurnButton"}) {
        Start("Husky", true);
        ui->SelectBase(game->lman->GetLocation("Malta"));
        Rest(1.2f);
        player.Tap(under);
        player.Frames(2);
        EXPECT_TRUE(player.IsShown("Step1")) << under;
        EXPECT_EQ(player.Text("SelectedText"), "Malta");
        EXPECT_EQ(ui->mode, UIManager::MODE_DEFAULT);
    }
    player.Tap("Tunis");
    EXPECT_EQ(player.Text("SelectedText"), "Tunis") << "the next box wants another tap";
}

// The first words speak of the wheel, and the mouse still lies on them.
TEST_F(TutorialTest, TheWheelZoomsTheMapUnderItsWordsButATapChoosesNothingThere) {
    Start("Husky", true);
    Rest(1.2f);
    player.Tap("Step0");
    Rest(1.2f);
    const Vector2 words = player.PlaceOf("Step1");
    const float zoom = ui->MapCameraControl->ZoomLevel;
    player.Wheel(words, 1);
    EXPECT_LT(ui->MapCameraControl->ZoomLevel, zoom);
    Location *place = game->lman->GetLocation("Tunis");
    ui->MapCameraControl->PanCamera(place->Object()->Position(), words);
    player.TapAt(words);
    EXPECT_EQ(ui->SelectedBase, nullptr);
}

TEST_F(TutorialTest, EscapeGoesOnToo) {
    Start("Husky", true);
    Rest(1.2f);
    player.Key("Escape");
    player.Frames(2);
    EXPECT_TRUE(player.IsShown("Step1"));
    EXPECT_FALSE(player.IsShown("MenuBox"));
    player.Frames(20); // else it was a double press
    player.Key("Escape");
    EXPECT_TRUE(player.IsShown("MenuBox"));
}

TEST_F(TutorialTest, AClosedMessageIsNoTapThatGoesOn) {
    Start("Husky", true);
    ui->NewsQueue.emplace_back(1, "news");
    Rest(1.2f);
    player.Tap("NewsClose");
    Rest(1.2f);
    EXPECT_TRUE(player.IsShown("Step0"));
}

TEST_F(TutorialTest, OtherCampaignsGoWithoutIt) {
    Start("Poland", true);
    EXPECT_FALSE(player.IsShown("Tutorial"));
}

} // namespace
} // namespace quorvan
