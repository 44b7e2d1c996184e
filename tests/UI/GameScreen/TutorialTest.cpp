#include "GameScreen/LiveTutorialManager.h"
#include "GameScreenTest.h"
#include "Model/LocationManager.h"
#include "interface/Canvas.h"
#include "interface/LayoutRect.h"
#include "platform/Window.h"

namespace quorvan {
namespace {

class TutorialTest : public GameScreenTest {
protected:
    // The box must ask for what is done next; a picture shows it.
    void ExpectStep(int step) {
        Rest(1.2f);
        EXPECT_EQ(player.Find<LiveTutorialManager>("Tutorial")->TutorialIndex, step);
        EXPECT_TRUE(player.IsShown("Step" + std::to_string(step)));
        if (Window::Width() == 1280)
            player.TakePicture("tutorial-" + std::to_string(step));
    }
    void TapAnywhere() { player.Tap("DateText"); }
    void TapOnMap(const std::string &place) {
        const int step = player.Find<LiveTutorialManager>("Tutorial")->TutorialIndex;
        const Rect box = player.Find<LayoutRect>("Step" + std::to_string(step))->Area();
        EXPECT_FALSE(box.Contains(player.PlaceOf(place) / player.Find<Canvas>("UICanvas")->Scale()))
            << place << " lies under the words of step " << step;
        player.Tap(place);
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
    TapOnMap("Tunis");
    player.Tap("GroundTabButton");
    player.Tap("SelectAirborneButton");
    player.Tap("ParadropButton");
    TapOnMap("Gela");
    ExpectStep(6);
    player.Tap("AirTabButton");
    ExpectStep(7);
    player.Hold("SquadronItem", 0.6f);
    ExpectStep(8);
    player.Tap("Head/Close");
    ExpectStep(9);
    TapAnywhere();
    ExpectStep(10);
    player.Tap("SeaTabButton");
    ExpectStep(11);
    TapAnywhere();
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
    TapAnywhere();
    Rest(1.2f);
    EXPECT_FALSE(player.IsShown("Step17"));
}

INSTANTIATE_TEST_SUITE_P(Screens, WholeTutorialTest,
                         testing::Values(std::pair{1280, 720}, std::pair{2400, 1080}, std::pair{1080, 2400},
                                         std::pair{768, 1024}, std::pair{960, 1050}));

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
