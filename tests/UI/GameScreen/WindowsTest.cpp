#include "GameScreenTest.h"
#include "LayoutCheck.h"
#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Order.h"
#include "Model/Squadron.h"
#include "platform/Input.h"

#include <string>

namespace quorvan {
namespace {

class PagesTest : public GameScreenTest {};

struct Screen {
    std::string Campaign;
    int Width;
    int Height;
};

// Opens every window of the game screen as a player does.
class WindowsTest : public PagesTest, public testing::WithParamInterface<Screen> {
protected:
    void Look(const std::string &window) {
        player.Frames(2);
        const std::string where = GetParam().Campaign + "-" + std::to_string(GetParam().Width) + "x" +
                                  std::to_string(GetParam().Height);
        LayoutCheck(player.Scene(), window + " in " + where);
        player.TakePicture("window-" + window + "-" + where);
    }

    // So that there is a battle to tell of.
    void OrderAnyStrike() {
        for (Squadron *s : ui->UnitMan->sqn)
            for (Location *target : ui->LocMan->location)
                if (s && s->Team == ui->Team && target->Team != ui->Team && !target->Ocean &&
                    game->AddOrder(s, target, Order::ORDER_STRIKE).empty())
                    return;
    }

    void LookAtUnit(const std::string &place, const std::string &tab, const std::string &item) {
        player.Tap(place);
        player.Tap(tab + "TabButton");
        player.Frames();
        player.Hold("ItemGrid/" + item, 0.6f);
        Look(item);
        player.Tap("Close");
        EXPECT_FALSE(player.IsShown("InfoWindowObject"));
    }
};

TEST_P(WindowsTest, NothingIsCutOffCoveredOrTooSmall) {
    player.Resize(GetParam().Width, GetParam().Height);
    Start(GetParam().Campaign);
    Look("overview");
    ui->PostAlert("This action will trigger war with Soviet Union");
    Look("alert");
    const std::string port = GetParam().Campaign == "Husky" ? "Tunis" : "Scapa Flow";
    player.Tap(port);
    Look("info");
    for (Division *division : ui->UnitMan->dvn)
        if (division)
            division->Name = "65th Infantry Division 'Granatieri di Savoia'"; // the longest name there is
    LookAtUnit(port, "Ground", "DivisionItem");
    LookAtUnit(port, "Air", "SquadronItem");
    LookAtUnit(port, "Sea", "TaskForceItem");
    OrderAnyStrike();
    EndTurn();
    SkipFilm();
    for (const std::string page : {"battle", "reinforcements", "intelligence"}) {
        Look(page);
        if (page == "battle") {
            player.Tap("LogButton");
            Look("log");
            player.Tap("Close");
            while (ui->ReviewIndex >= 0)
                TurnPage();
        } else {
            TurnPage();
        }
    }
    CloseNews();
    player.Tap("StatsWindowButton");
    for (const std::string page :
         {"Intelligence", "Statistics", "Diplomacy", "Encyclopedia", "Ships", "Tanks", "Assistant"}) {
        player.Tap(page + "Button");
        Look(page);
    }
}

TEST_F(PagesTest, LongPagesScrollAndOpenAtTheirFirstLine) {
    Start("Husky");
    EndTurn();
    PassReview();
    CloseNews();
    player.Tap("StatsWindowButton");
    const ScrollView *page = player.Find<ScrollView>("AICommsObject");
    const Vector2 middle = player.PlaceOf("AICommsObject");
    EXPECT_EQ(page->VerticalPosition(), 1);
    player.Wheel(middle, -2);
    const float turned = page->VerticalPosition();
    EXPECT_LT(turned, 1);
    player.Drag(middle, middle + Vector2{0, 100});
    EXPECT_LT(page->VerticalPosition(), turned);
    player.Tap("StatisticsButton");
    EXPECT_FALSE(player.IsShown("AICommsObject"));
    player.Tap("IntelligenceButton");
    EXPECT_EQ(page->VerticalPosition(), 1);
}

TEST_F(PagesTest, ASecondClickOnCloseOrSkipCallsForNothingElse) {
    player.Resize(1080, 2400);
    Start("Husky");
    const auto click = [this](const Vector2 &place) {
        Input::PressButton(place);
        Input::ReleaseButton(place);
        player.Frames(3);
    };
    player.Tap("StatsWindowButton");
    const Vector2 close = player.PlaceOf("Head/Close");
    click(close);
    EXPECT_FALSE(player.IsShown("StatsWindowObject"));
    click(close);
    EXPECT_TRUE(player.IsShown("EndTurnButton"));
    player.Frames(15);
    UIManager::SHOW_ACTION_DISPLAY = true;
    click(close);
    EXPECT_FALSE(player.IsShown("EndTurnButton")) << "it lies under \"Close\"";

    player.Frames(3);
    const Vector2 skip = player.PlaceOf("AARSkipButton");
    ASSERT_TRUE(player.IsShown("AARSkipButton"));
    while (player.IsShown("AARSkipButton"))
        click(skip);
    const int reviewed = ui->ReviewIndex;
    click(skip);
    EXPECT_EQ(ui->ReviewIndex, reviewed);
    player.Frames(15);
    click(skip);
    EXPECT_NE(ui->ReviewIndex, reviewed) << "\"Next\" lies under \"Skip\"";
}

TEST_F(PagesTest, EscapeClosesCancelsOrOpensTheMenu) {
    Start("Husky");
    const auto escape = [this] {
        Rest(); // a question must have been read
        player.Key("Escape");
        player.Frames();
    };
    escape();
    EXPECT_TRUE(player.IsShown("MenuBox"));
    escape();
    EXPECT_FALSE(player.IsShown("MenuBox"));
    player.Tap("StatsWindowButton");
    escape();
    EXPECT_FALSE(player.IsShown("StatsWindowObject"));
    player.Tap("Tunis");
    player.Tap("GroundTabButton");
    player.Tap("SelectAllButton");
    player.Frames();
    player.Tap("MoveButton");
    player.Frames();
    EXPECT_EQ(ui->mode, UIManager::MODE_ORDER);
    escape();
    EXPECT_EQ(ui->mode, UIManager::MODE_SELECT);
    EXPECT_FALSE(player.IsShown("MenuBox"));
    escape();
    EXPECT_TRUE(player.IsShown("MenuBox"));
}

// Nobody waits half a second between presses that he means.
TEST_F(PagesTest, QuickPressesCount) {
    for (const auto &[width, height] : {std::pair{1280, 720}, {1080, 2400}}) {
        player.Resize(width, height);
        Start("Husky");
        player.Tap("StatsWindowButton");
        player.Tap("DiplomacyButton");
        player.Tap("Head/Close");
        player.Tap("Tunis");
        EXPECT_EQ(player.Text("SelectedText"), "Tunis");
        player.Tap("GroundTabButton");
        player.Tap("SelectAllButton");
        player.Frames();
        player.Tap("MoveButton");
        player.Frames();
        player.Tap("CancelButton");
        player.Frames();
        player.Tap("SelectNoneButton");
        player.Frames();
        EXPECT_EQ(ui->mode, UIManager::MODE_DEFAULT);
        player.Tap("StatsWindowButton");
        player.Tap("Head/Close");
        const Vector2 from = player.PlaceOf("Tunis"), way{100, 0};
        player.Drag(from, from + way);
        EXPECT_LT(Distance(player.PlaceOf("Tunis"), from + way), 5) << "the map follows at once";
    }
}

INSTANTIATE_TEST_SUITE_P(Screens, WindowsTest,
                         testing::Values(Screen{"Husky", 1280, 720}, Screen{"Husky", 1920, 1080},
                                         Screen{"Husky", 2400, 1080}, Screen{"Husky", 1080, 2400},
                                         Screen{"Husky", 960, 1050}, Screen{"Husky", 640, 480},
                                         Screen{"Europe1939", 1280, 720}, Screen{"Europe1939", 1080, 2400}));

} // namespace
} // namespace quorvan
