#include "GameScreenTest.h"
#include "LayoutCheck.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Order.h"
#include "Model/Squadron.h"

#include <array>
#include <span>

namespace quorvan {
namespace {

class PagesTest : public GameScreenTest {
protected:
    void PlayTurn() {
        player.Tap("EndTurnButton");
        player.Frames(2);
        while (ui->mode == UIManager::MODE_REVIEW)
            player.Tap("ReviewNextButton");
        CloseNews();
    }
};

// Opens every window of the game screen as a player does, and looks at it on four screens.
class WindowsTest : public PagesTest, public testing::WithParamInterface<const char *> {
protected:
    void Look(const std::string &window) {
        constexpr std::array<std::array<int, 2>, 4> Screens{
            {{1080, 2400}, {1280, 720}, {1920, 1080}, {2400, 1080}}};
        for (const auto &[width, height] : std::span(Screens).first(small ? 4 : 2)) {
            player.Resize(width, height);
            player.Frames(2);
            const std::string size = std::to_string(width) + "x" + std::to_string(height);
            LayoutCheck(player.Scene(), window + " at " + size);
            player.TakePicture("window-" + window + "-" + GetParam() + "-" + size);
        }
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
        player.Hold("ItemGrid/" + item, 0.5f);
        Look(item);
        player.Tap("Close");
        EXPECT_FALSE(player.IsShown("InfoWindowObject"));
    }

    const bool small = GetParam() == std::string("Husky");
};

TEST_P(WindowsTest, NothingIsCutOffCoveredOrTooSmall) {
    Start(GetParam());
    Look("overview");
    const std::string port = small ? "Tunis" : "Scapa Flow";
    player.Tap(port);
    Look("info");
    LookAtUnit(port, "Ground", "DivisionItem");
    LookAtUnit(port, "Air", "SquadronItem");
    LookAtUnit(port, "Sea", "TaskForceItem");
    OrderAnyStrike();
    player.Tap("EndTurnButton");
    player.Frames(2);
    for (const std::string page : {"battle", "reinforcements", "intelligence"}) {
        Look(page);
        if (page == "battle") {
            player.Tap("LogButton");
            Look("log");
            player.Tap("Close");
            while (ui->ReviewIndex >= 0)
                player.Tap("ReviewNextButton");
        } else {
            player.Tap("ReviewNextButton");
        }
    }
    CloseNews();
    player.Tap("StatsWindowButton");
    for (const std::string page :
         {"Intelligence", "Statistics", "Diplomacy", "Encyclopedia", "Ships", "Tanks"}) {
        player.Tap(page + "Button");
        Look(page);
    }
}

TEST_F(PagesTest, LongPagesScrollAndOpenAtTheirFirstLine) {
    Start("Husky");
    PlayTurn();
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

INSTANTIATE_TEST_SUITE_P(Campaigns, WindowsTest, testing::Values("Husky", "Europe1939"));

} // namespace
} // namespace quorvan
