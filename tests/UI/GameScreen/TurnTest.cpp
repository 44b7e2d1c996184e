#include "GameScreenTest.h"
#include "LocalisationManager.h"
#include "MapCameraController.h"
#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Nations.h"
#include "Model/OrderArrowEntity.h"
#include "Model/Squadron.h"
#include "Model/Teams.h"
#include "Model/UnitManager.h"
#include "TurnEngine/SaveFile.h"
#include "TurnEngine/VictoryCondition.h"
#include "VoronoiRegions.h"
#include "drawing/Camera.h"
#include "drawing/DrawList.h"
#include "drawing/Sprite.h"
#include "interface/Canvas.h"
#include "interface/Element.h"
#include "interface/Image.h"
#include "interface/Label.h"
#include "platform/Files.h"
#include "platform/Input.h"
#include "platform/Window.h"

#include <algorithm>
#include <filesystem>
#include <functional>
#include <set>
#include <utility>

namespace quorvan {
namespace {

class TurnTest : public GameScreenTest {
protected:
    void StartForTwo() {
        GameLogic::PlayerCount = 2;
        GameLogic::PlayerTeam = {Teams::ALLIED, Teams::AXIS};
        Start("Husky");
    }

    // Leaves the game and continues the one last saved.
    void Continue() {
        GameLogic::NewGame = false;
        GameLogic::LoadFile = SaveFile::SlotPath(GameLogic::SaveSlot);
        player.Open("game");
        ui = player.Find<UIManager>("UI");
        game = ui->Game;
    }

    void OrderMove(const std::string &from, const std::string &to) {
        player.Tap(from);
        player.Tap("GroundTabButton");
        player.Tap("DivisionItem");
        player.Frames();
        player.Tap("MoveButton");
        player.Tap(to);
    }

    // The sides whose orders have arrows on the map.
    std::array<bool, 2> ArrowsShown() const {
        std::array<bool, 2> shown{};
        for (const Order *o : game->order)
            if (o)
                for (const OrderArrowEntity *arrow : o->UIArrow)
                    shown[o->Unit->Team] |= arrow->gObj->IsShown();
        return shown;
    }
};

TEST_F(TurnTest, TheGameIsSavedAndSaysSoFromTheSecondTurnOn) {
    Start("Husky");
    EXPECT_FALSE(player.IsShown("AlertText"));
    EndTurn();
    PassReview();
    EXPECT_EQ(player.Text("AlertText"), "Game saved.");

    // Nothing can be written when a file lies where the folder should be.
    std::filesystem::remove_all(Files::DataFolder());
    Files::WriteText(Files::DataFolder(), "in the way");
    EndTurn();
    PassReview();
    player.Frames();
    EXPECT_EQ(player.Text("AlertText"), "Game could not be saved.");
    CloseNews();
    const auto expectWarning = [this](const char *when) {
        player.Frames();
        EXPECT_TRUE(player.IsShown("AlertText")) << when;
        EXPECT_EQ(player.Text("AlertText"), "Game could not be saved.") << when;
        EXPECT_EQ(ui->AlertText->Tint.a, 1) << when;
    };
    Rest(20);
    expectWarning("as long as it is true");
    ui->PostAlert("Look!");
    Rest(2);
    EXPECT_EQ(player.Text("AlertText"), "Look!");
    Rest(0.5f);
    expectWarning("after every other alert");

    std::filesystem::remove(Files::DataFolder());
    std::filesystem::create_directories(Files::DataFolder());
    Rest(5);
    EXPECT_EQ(player.Text("AlertText"), "Game saved.") << "though nobody gave an order";
    EXPECT_TRUE(Files::Exists(SaveFile::SlotPath(GameLogic::SaveSlot)));
    Rest(2.5f);
    EXPECT_FALSE(player.IsShown("AlertText"));
}

// It hides the other's map until he who reads it sits there.
TEST_F(TurnTest, OnlyItsButtonLiftsTheCoverBetweenTwoPlayers) {
    StartForTwo();
    player.Tap("HotseatClose");
    CloseNews();
    player.Tap("EndTurnButton");
    const auto isCover = [this](const SceneObject *object) {
        while (object && object->Name != "HotseatPopupObject")
            object = object->Parent();
        return object;
    };
    const auto expectCovered = [&](const std::string &what) {
        player.Frames(2);
        int seen = 0;
        for (float x = 0.005f; x < 1; x += 0.11f)
            for (float y = 0.005f; y < 1; y += 0.11f) {
                const Element *front = nullptr;
                for (const Canvas *canvas : player.Scene().Canvases())
                    if (const Element *element = canvas->ElementAt(Window::Size() * Vector2{x, y}))
                        front = element;
                seen += !front || !isCover(front->Object());
            }
        EXPECT_EQ(seen, 0) << "points of what lies behind are shown by " << what;
    };
    const Vector3 view = ui->MapCamera->Position();
    for (const char *key : {"Escape", "Return", "Space", "Tab", "V"}) {
        Rest();
        player.Key(key);
        expectCovered(key);
    }
    LocalisationManager::SELECTED_LANGUAGE = LocalisationManager::LANGUAGE_ENGLISH; // "V" draws one
    player.Wheel({300, 300}, 3);
    player.TapAt({300, 300});
    expectCovered("the mouse");
    EXPECT_EQ(ui->MapCamera->Position(), view);
    EXPECT_EQ(ui->SelectedBase, nullptr);
    for (const auto &[width, height] : {std::pair{1080, 2400}, {2400, 1080}}) {
        player.TakePhone(width, height);
        expectCovered("a phone");
    }
    player.Tap("HotseatClose");
    EXPECT_FALSE(player.IsShown("HotseatPopupObject"));
    EXPECT_FALSE(player.IsShown("MenuBox"));
}

TEST_F(TurnTest, TheScreenSaysThatCombatIsBeingResolvedBeforeItStandsStill) {
    Start("Husky");
    player.Tap("EndTurnButton");
    EXPECT_EQ(player.Text("SelectedText"), "Resolving combat...");
    EXPECT_NE(ui->mode, UIManager::MODE_REVIEW);
    player.Frames();
    EXPECT_EQ(ui->mode, UIManager::MODE_REVIEW);
}

TEST_F(TurnTest, AnAlertFadesAwayInTwoAndAHalfSeconds) {
    Start("Husky");
    const auto wait = [this](float seconds) { player.Scene().RunFrame(seconds); };
    ui->PostAlert("Look!");
    wait(1.5f);
    EXPECT_FLOAT_EQ(ui->AlertText->Tint.a, 1);
    wait(0.5f);
    EXPECT_FLOAT_EQ(ui->AlertText->Tint.a, 0.5f);
    wait(0.6f);
    EXPECT_FALSE(player.IsShown("AlertText"));
}

TEST_F(TurnTest, NewsAreShownOneByOneWhileNothingElseGoesOn) {
    Start("Husky");
    ui->NewsQueue.emplace_back(1, "first");
    ui->NewsQueue.emplace_back(1, "second");
    ui->mode = UIManager::MODE_REVIEW;
    player.Frames(3);
    EXPECT_FALSE(player.IsShown("NewsPopupObject"));
    ui->mode = UIManager::MODE_DEFAULT;
    player.Frames(3);
    EXPECT_EQ(player.Text("NewsText"), "first");
    player.Tap("NewsClose");
    player.Frames(2);
    EXPECT_EQ(player.Text("NewsText"), "second");
    player.Tap("NewsClose");
    player.Frames(2);
    EXPECT_FALSE(player.IsShown("NewsPopupObject"));
}

TEST_F(TurnTest, OfTwoPlayersEachReadsTheNewsWhenHisTurnBegins) {
    StartForTwo();
    player.Tap("HotseatClose");
    CloseNews();
    ui->NewsQueue.emplace_back(1, "King Michael launches coup.");
    ui->NewsQueue.emplace_back(1, "Rome has fallen.");
    const auto read = [this] {
        std::vector<std::string> news;
        for (player.Frames(2); player.IsShown("NewsPopupObject"); player.Frames(2)) {
            news.push_back(player.Text("NewsText"));
            player.Tap("NewsClose");
        }
        return news;
    };
    const std::vector<std::string> all{"King Michael launches coup.", "Rome has fallen."};
    EXPECT_EQ(read(), all);
    ui->ReturnToMenu();
    Continue();
    player.Tap("HotseatClose");
    EXPECT_EQ(read(), std::vector<std::string>()) << "he has read them";
    player.Tap("EndTurnButton");
    EXPECT_EQ(player.Text("HotseatText"), "Axis player's turn");
    EXPECT_EQ(read(), std::vector<std::string>()) << "the other still sits there";
    player.Tap("HotseatClose");
    EXPECT_EQ(read(), all);
    EXPECT_TRUE(ui->NewsQueue.empty());
}

TEST_F(TurnTest, OfTwoPlayersEachLearnsOnlyWhatCameToHimself) {
    StartForTwo();
    for (int turn = 0; turn < 2; ++turn) {
        player.Tap("HotseatClose");
        CloseNews();
        player.Tap("EndTurnButton");
        player.Frames(3);
    }
    const std::vector<std::string> allied{"Tunis:", "Allied upgrade"}, axis{"Palermo:", "Axis upgrade"};
    const auto mentions = [&](const std::string &text) {
        std::vector<std::string> found;
        for (const auto &words : {allied, axis})
            for (const std::string &word : words)
                if (text.find(word) != std::string::npos)
                    found.push_back(word);
        return found;
    };
    ASSERT_EQ(ui->mode, UIManager::MODE_REVIEW);
    game->ReinforcementReportOf(game->lman->GetLocation("Tunis")).AddLoss(Teams::ALLIED, 100, 0, 0, 0);
    game->ReinforcementReportOf(game->lman->GetLocation("Palermo")).AddLoss(Teams::AXIS, 100, 0, 0, 0);
    game->UpgradeString = {"Axis upgrade", "Allied upgrade"};
    while (ui->mode == UIManager::MODE_REVIEW) {
        EXPECT_EQ(mentions(player.Text("AARText")), std::vector<std::string>()) << "both read it";
        TurnPage();
    }
    for (const auto &own : {allied, axis}) {
        ui->ReturnToMenu();
        Continue();
        player.Frames(2);
        player.Tap("HotseatClose");
        std::string read;
        for (player.Frames(2); player.IsShown("NewsPopupObject"); player.Frames(2)) {
            read += player.Text("NewsText");
            player.Tap("NewsClose");
        }
        EXPECT_EQ(mentions(read), own) << read;
        if (own == allied)
            player.Tap("EndTurnButton");
    }
    EXPECT_TRUE(ui->NewsQueue.empty());
}

TEST_F(TurnTest, WhoeverHasLostSeesThatHeHas) {
    Start("Husky");
    for (const int victor : {Teams::AXIS, Teams::ALLIED}) {
        game->victor = victor;
        ui->NewTurn(true, true);
        player.Frames(2);
        EXPECT_EQ(player.Text("VictoryDetails").starts_with("You have lost."), victor == Teams::AXIS);
        EXPECT_EQ(player.IsShown("Laurel"), victor == Teams::ALLIED);
        player.TakePicture(victor == Teams::AXIS ? "game-lost" : "game-won");
    }
}

TEST_F(TurnTest, NothingIsToldBeforeItsBattleIsReviewed) {
    Start("Europe1939");
    Location *paris = game->lman->GetLocation("Paris");
    ui->SelectBase(paris);
    player.Tap("GroundTabButton");
    player.Frames();
    player.Tap("SelectAllButton");
    EXPECT_TRUE(player.IsShown("GroundOptions"));
    player.Tap("EndTurnButton");
    ui->NewsQueue.emplace_back(1, "Warsaw has fallen."); // as the rules post it
    EXPECT_FALSE(player.IsShown("GroundOptions")) << "nobody commands any more";
    ui->SelectBase(paris);
    EXPECT_FALSE(player.IsShown("InfoTabButton"));
    int films = 0;
    for (int frame = 0; ui->mode == UIManager::MODE_REVIEW || frame < 3; ++frame) {
        ASSERT_FALSE(player.IsShown("NewsPopupObject")) << frame;
        if (player.IsShown("AARSkipButton")) {
            player.Tap("AARSkipButton");
            ++films;
        } else if (player.IsShown("ReviewNextButton")) {
            player.Tap("ReviewNextButton");
        } else {
            player.Frames();
        }
    }
    EXPECT_GT(films, 0);
    player.Frames();
    EXPECT_EQ(player.Text("NewsText"), "Warsaw has fallen.");
}

TEST_F(TurnTest, TwoPlayersTakeTurnsAndSeeTheirOwnOrders) {
    StartForTwo();
    EXPECT_EQ(player.Text("HotseatText"), "Allied player's turn");
    player.Tap("HotseatClose");
    OrderMove("Tunis", "Sfax");
    EXPECT_EQ(ArrowsShown(), (std::array{false, true}));

    player.Tap("EndTurnButton");
    player.Frames();
    EXPECT_EQ(player.Text("HotseatText"), "Axis player's turn");
    EXPECT_EQ(ui->Team, Teams::AXIS);
    EXPECT_EQ(ArrowsShown(), (std::array{false, false}));
    player.Tap("HotseatClose");
    OrderMove("Palermo", "Catania");
    EXPECT_EQ(ArrowsShown(), (std::array{true, false}));

    EndTurn();
    EXPECT_EQ(ui->mode, UIManager::MODE_REVIEW);
    PassReview();
    EXPECT_EQ(ui->Team, Teams::ALLIED);
    EXPECT_TRUE(player.IsShown("HotseatPopupObject"));
}

TEST_F(TurnTest, OfTwoPlayersEachFindsHisOwnView) {
    StartForTwo();
    player.Tap("HotseatClose");
    ui->MapCameraControl->MoveCameraSmooth({0.2f, -2, -5}, 2.2f);
    Rest();
    player.Tap("Tunis");
    player.Tap("AirTabButton");
    Rest();
    const Vector3 position = ui->MapCamera->Position();
    const float zoom = ui->MapCameraControl->ZoomLevel;
    ui->PostAlert("This action will trigger war with Spain");

    player.Tap("EndTurnButton");
    EXPECT_TRUE(player.IsShown("HotseatPopupObject"));
    EXPECT_FALSE(player.IsShown("AlertText")) << "it speaks of the other's orders";
    player.Tap("HotseatClose");
    EXPECT_EQ(ui->SelectedBase, nullptr);
    EXPECT_NE(ui->MapCameraControl->ZoomLevel, zoom);
    player.Tap("Palermo");

    EndTurn();
    PassReview();
    EXPECT_EQ(player.Text("SelectedText"), "Tunis");
    EXPECT_TRUE(player.IsShown("SelectAirButtons"));
    Rest();
    EXPECT_NEAR(Distance(ui->MapCamera->Position(), position), 0, 0.001f);
    EXPECT_NEAR(ui->MapCameraControl->ZoomLevel, zoom, 0.001f);
    player.Tap("HotseatClose");
    CloseNews();
    player.Tap("EndTurnButton");
    EXPECT_EQ(player.Text("SelectedText"), "Palermo");
}

TEST_F(TurnTest, TwoPlayersLookAtTheReviewTogether) {
    StartForTwo();
    player.Tap("HotseatClose");
    OrderMove("Tunis", "Sfax");
    player.Tap("EndTurnButton");
    player.Tap("HotseatClose");
    OrderMove("Palermo", "Catania");
    const auto isOpen = [this](const std::string &place, const std::string &army) {
        const Location &at = *game->lman->GetLocation(place);
        const Sprite *counter = at.ForceIconObject->Child(army)->Get<Sprite>();
        return counter->Picture != at.AlliedUnknownSprite && counter->Picture != at.AxisUnknownSprite;
    };
    for (Location *place : game->lman->location)
        place->IntelLevel = {place->Team == Teams::AXIS ? 500.0f : 0,
                             place->Team == Teams::ALLIED ? 500.0f : 0};
    game->lman->GetLocation("Catania")->IntelLevel[Teams::ALLIED] = 50;
    ui->UpdateUnitIcons();
    EXPECT_TRUE(isOpen("Palermo", "JapaneseArmy"));

    player.Tap("EndTurnButton");
    EXPECT_FALSE(isOpen("Palermo", "JapaneseArmy")) << "the Allies don't know it";
    EXPECT_FALSE(isOpen("Tunis", "AlliedArmy")) << "the Axis doesn't know it";
    EXPECT_TRUE(isOpen("Catania", "JapaneseArmy"));
    EXPECT_EQ(ArrowsShown(), (std::array{false, false}));
}

TEST_F(TurnTest, EachOfTwoPlayersRepeatsHisOrders) {
    StartForTwo();
    const auto patrol = [this] {
        for (Squadron *squadron : game->uman->sqn)
            if (squadron && squadron->Team == ui->Team && squadron->Location->Name != "Gela")
                game->AddOrder(squadron, game->lman->GetLocation("Gela"), Order::ORDER_CAP);
    };
    const auto isOn = [this] { return ui->RepeatButtonImage->Picture == ui->RepeatSprite; };
    player.Tap("HotseatClose");
    patrol();
    player.Tap("RepeatButtonObject");
    EXPECT_TRUE(isOn());
    player.Tap("EndTurnButton");
    EXPECT_FALSE(isOn());
    player.Tap("HotseatClose");
    patrol();
    EndTurn();
    PassReview();
    player.Tap("HotseatClose");
    CloseNews();
    EXPECT_TRUE(isOn());
    EXPECT_EQ(ArrowsShown(), (std::array{false, true}));
    player.Tap("EndTurnButton");
    EXPECT_EQ(ArrowsShown(), (std::array{false, false}));
}

TEST_F(TurnTest, PlayGoesOnAfterAVictory) {
    StartForTwo();
    player.Tap("HotseatClose");
    for (const char *objective : {"Palermo", "Catania", "Gela"})
        game->lman->GetLocation(objective)->Team = Teams::ALLIED;
    player.Tap("EndTurnButton");
    player.Frames();
    player.Tap("HotseatClose");
    game->victor = Teams::ALLIED;
    EndTurn();
    PassReview();
    EXPECT_EQ(player.Text("VictoryText"), "Allied Victory");
    EXPECT_FALSE(player.IsShown("EndTurnButton"));
    EXPECT_FALSE(player.IsShown("HotseatPopupObject"));

    player.Tap("VictoryContinue");
    player.Frames();
    EXPECT_FALSE(player.IsShown("VictoryPanel"));
    EXPECT_TRUE(player.IsShown("EndTurnButton"));
    EXPECT_EQ(ui->Team, Teams::ALLIED) << "the first player begins, on his own side";
    EXPECT_TRUE(player.IsShown("HotseatPopupObject"));

    // Whoever stops here finds this turn again, and the victory is no news any more.
    const std::string date = player.Text("DateText");
    Continue();
    EXPECT_EQ(player.Text("DateText"), date);
    EXPECT_EQ(game->victor, -2);
    player.Tap("HotseatClose");
    CloseNews();
    player.Tap("EndTurnButton");
    player.Tap("HotseatClose");
    CloseNews();
    EndTurn();
    PassReview();
    EXPECT_FALSE(player.IsShown("VictoryPanel"));
}

TEST_F(TurnTest, WhoeverLeavesFindsTheGameAsHeLeftIt) {
    StartForTwo();
    Continue(); // it was saved when it began
    player.Find("Tutorial")->SetActive(false);
    EXPECT_EQ(player.Text("HotseatText"), "Allied player's turn");
    player.Tap("HotseatClose");
    OrderMove("Tunis", "Sfax");
    player.Tap("EndTurnButton");
    player.Tap("HotseatClose");
    OrderMove("Palermo", "Catania");
    const std::array<std::function<void()>, 3> ways{Window::AskToClose, [] { Window::PutAside(); },
                                                    [this] { ui->ReturnToMenu(); }};
    for (const auto &leave : ways) {
        leave();
        Continue();
        EXPECT_EQ(player.Text("HotseatText"), "Axis player's turn");
        EXPECT_EQ(ArrowsShown(), (std::array{true, false}));
        player.Tap("HotseatClose");
    }
    EXPECT_EQ(std::ranges::count_if(game->order, [](const Order *o) { return o; }), 2);

    game->victor = Teams::AXIS;
    EndTurn();
    for (int time = 0; time < 2; ++time) { // from the review, then from the verdict
        Continue();
        PassReview();
        EXPECT_EQ(player.Text("VictoryText"), "Axis Victory");
        EXPECT_FALSE(player.IsShown("EndTurnButton"));
    }
}

TEST_F(TurnTest, WhoeverLeavesDuringTheReviewReadsOn) {
    Start("Husky");
    EndTurn();
    const auto page = [this] {
        player.Frames(20); // he looks first
        SkipFilm();
        return std::array{player.Text("SelectedText"), player.Text("AARText"), player.Text("DateText")};
    };
    int pages = 0;
    for (; ui->mode == UIManager::MODE_REVIEW; ++pages) {
        const auto left = page();
        EXPECT_FALSE(left[1].empty());
        ui->ReturnToMenu();
        Continue();
        EXPECT_EQ(page(), left);
        EXPECT_FALSE(player.IsShown("EndTurnButton"));
        EXPECT_EQ(ArrowsShown()[Teams::ALLIED] || ArrowsShown()[Teams::AXIS], ui->ReviewIndex >= 0);
        if (pages == 0) {
            player.TakePicture("game-resumed-review");
            player.Tap("ReplayButton");
            EXPECT_TRUE(player.IsShown("AARSkipButton"));
        }
        TurnPage();
    }
    EXPECT_GE(pages, 3); // a battle, the reinforcements, the intelligence
    EXPECT_TRUE(player.IsShown("EndTurnButton"));
}

TEST_F(TurnTest, TheMapTellsOfABattleOnceItsFilmIsOver) {
    Start("Poland");
    quorvan::Scene sky;
    Camera &above = *sky.Add("Camera")->Add<Camera>();
    above.Size = 20;
    const auto map = [&] {
        std::string all;
        for (const Location *place : game->lman->location) {
            all += "\n" + place->Name;
            for (const SceneObject *part : place->ForceIconObject->Children())
                if (part->Name != "Label" && part->IsShown())
                    all += " " + part->Name + (part->Get<Label>() ? part->Get<Label>()->Text() : "");
        }
        DrawList land;
        player.Scene().Find<VoronoiRegions>()->DrawInWorld(land, above);
        for (const DrawList::Shape &shape : land.Shapes())
            all += static_cast<char>('0' + shape.Corners[0].Tint.a / 10);
        return all;
    };
    const auto expectTheSameLater = [&] {
        const std::string left = map();
        ui->ReturnToMenu();
        Continue();
        player.Frames(20); // he looks first
        SkipFilm();
        player.Frames();
        EXPECT_EQ(map(), left) << ui->ReviewIndex;
    };

    for (Division *d : game->uman->dvn)
        if (d && d->Team == Teams::ALLIED)
            d->Strength /= 30; // several places shall fall
    ui->UpdateUnitIcons();
    std::string known = map();
    EndTurn();
    int taken = 0, films = 0;
    for (; ui->ReviewIndex >= 0; player.Tap("ReviewNextButton")) {
        if (player.IsShown("AARSkipButton")) {
            ++films;
            EXPECT_EQ(map(), known);
        }
        SkipFilm();
        player.Frames();
        const Location &read = *game->lman->location[ui->ReviewIndex];
        const VoronoiRegions &land = *player.Scene().Find<VoronoiRegions>();
        for (const Location *place : game->lman->location)
            if (!place->Ocean && place->LocationManagerIndex >= ui->ReviewIndex) {
                EXPECT_EQ(land.TeamAt(place->TransformCached.XY()),
                          place == &read ? place->Team : place->OriginalTeam)
                    << place->Name << " at " << read.Name;
            }
        if (read.Team != read.OriginalTeam && ++taken == 1) {
            EXPECT_FALSE(read.ForceIconObject->Child("AlliedArmy")->IsShown()) << "beaten at " << read.Name;
            expectTheSameLater();
        }
        known = map();
    }
    EXPECT_GT(taken, 1);
    EXPECT_GT(films, 1);
    PassReview();
    expectTheSameLater();
}

TEST_F(TurnTest, ADoublePressPassesOverNoReport) {
    UIManager::SHOW_ACTION_DISPLAY = false;
    Start("Europe1939");
    EndTurn();
    std::vector<int> seen;
    while (ui->ReviewIndex >= 0) {
        seen.push_back(ui->ReviewIndex);
        player.Frames(20);
        const Vector2 next = player.PlaceOf("ReviewNextButton");
        player.TapAt(next);
        player.TapAt(next);
    }
    EXPECT_EQ(ui->ReviewIndex, UIManager::REVIEW_REINFORCEMENTS);
    EXPECT_EQ(std::ssize(seen), std::ranges::count_if(game->LocationAAR, &AAR::Interesting));
    EXPECT_GT(seen.size(), 3u);
    UIManager::SHOW_ACTION_DISPLAY = true;
}

TEST_F(TurnTest, EscapeThatWasMeantForAFilmOpensNoMenu) {
    Start("Husky");
    EndTurn();
    for (int frame = 0; player.IsShown("AARSkipButton") && frame < 1000; ++frame)
        player.Frames();
    player.Key("Escape"); // as it ends
    EXPECT_FALSE(player.IsShown("MenuBox"));
    player.Tap("ReplayButton");
    player.Key("Escape");
    EXPECT_FALSE(player.IsShown("AARSkipButton"));
    player.Key("Escape"); // once too often
    EXPECT_FALSE(player.IsShown("MenuBox"));
    player.Frames(20);
    player.Key("Escape");
    EXPECT_TRUE(player.IsShown("MenuBox"));
}

TEST_F(TurnTest, OrdersOutliveACrashWhetherThePlayerPausesOrNot) {
    for (const bool pauses : {true, false}) {
        GameLogic::NewGame = true;
        Start("Husky");
        OrderMove("Tunis", "Sfax");
        for (int frame = 0; frame < (pauses ? 20 : 180); ++frame) {
            if (!pauses)
                Input::MovePointer({600, 300 + static_cast<float>(frame % 9)});
            Window::StayAwake(); // the chosen place is marked by a ring that turns
            player.Frames();
        }
        Continue();
        EXPECT_EQ(ArrowsShown(), (std::array{false, true})) << pauses;
    }
}

std::string Slot(int number) {
    return Files::ReadText(SaveFile::SlotPath(number)).value_or("");
}

// As another window would that has the slot's game open.
std::string PlayElsewhere(int number, const std::function<void(SaveFile &)> &change) {
    SaveFile game = SaveFile::FromText(Slot(number)).value();
    change(game);
    Files::WriteText(SaveFile::SlotPath(number), game.ToText());
    return game.ToText();
}

TEST_F(TurnTest, WhatTwoWindowsPlayInOneSlotIsAllKept) {
    const auto playOn = [](SaveFile &game) {
        game.Date = "07/20/1943 00:00:00";
        ++game.Step;
    };
    const auto orders = [](int slot) { return SaveFile::FromText(Slot(slot)).value().RepeatOrders; };
    Start("Husky");
    Continue();
    PlayElsewhere(0, [](SaveFile &game) { game.Views.clear(); }); // it only looked around
    player.Tap("RepeatButtonObject");
    Window::PutAside();
    EXPECT_EQ(orders(0), (std::vector{1, 0}));

    std::string played = PlayElsewhere(0, playOn);
    player.Tap("Palermo");
    EXPECT_TRUE(Window::MayClose());
    EXPECT_EQ(Slot(0) + Slot(1), played) << "nothing has happened here since";
    player.Tap("RepeatButtonObject");
    Window::PutAside();
    EXPECT_EQ(Slot(0), played);
    EXPECT_EQ(orders(1), (std::vector<int>{}));
    player.Frames(3);
    EXPECT_TRUE(player.Text("NewsText").starts_with("Another window or a later version has saved"));
    player.Tap("NewsClose");

    played = PlayElsewhere(1, playOn);
    player.Tap("RepeatButtonObject");
    EXPECT_FALSE(Window::MayClose()) << "he must learn first where his game is";
    player.Frames();
    EXPECT_TRUE(player.Text("MovedText").ends_with("Yours now has a slot of its own."));
    EXPECT_FALSE(player.IsShown("LossText") || player.IsShown("TakenText") || player.IsShown("ReplaceOther"));
    player.TakePicture("game-moved-notice");
    EXPECT_EQ(Slot(1), played);
    EXPECT_EQ(orders(2), (std::vector{1, 0}));
    player.Tap("StayUnsaved");
    EXPECT_TRUE(Window::MayClose()) << "now he knows";

    PlayElsewhere(2, [](SaveFile &game) { ++game.GameNumber; });
    EXPECT_FALSE(Window::MayClose()) << "a new game has taken the slot, and this one would be gone";
    EXPECT_EQ(orders(3), (std::vector{1, 0}));
}

TEST_F(TurnTest, WhatAProgramOfBeforePlaysMeanwhileIsKept) {
    const auto withoutMark = [](SaveFile &game) { game.GameNumber = game.Step = -1; };
    Start("Husky");
    PlayElsewhere(0, withoutMark);
    Continue();
    const std::string played = PlayElsewhere(0, [&](SaveFile &game) {
        withoutMark(game);
        game.Date = "07/20/1943 00:00:00";
    });
    Window::PutAside();
    EXPECT_EQ(Slot(0), played);
}

TEST_F(TurnTest, WhoeverFindsNoFreeSlotIsAskedBeforeHeLosesAnything) {
    Start("Husky");
    for (int slot = 1; slot < SaveFile::SLOT_COUNT; ++slot)
        Files::WriteText(SaveFile::SlotPath(slot), "another game");
    const std::string played = PlayElsewhere(0, [](SaveFile &game) { ++game.Step; });
    player.Tap("RepeatButtonObject");
    EXPECT_FALSE(Window::MayClose());
    player.Frames(20);
    EXPECT_TRUE(player.IsShown("TakenText"));
    EXPECT_FALSE(player.IsShown("LossText") || player.IsShown("MovedText"));
    player.TakePicture("game-no-free-slot");
    EXPECT_EQ(Slot(0), played);
    player.Tap("ReplaceOther");
    EXPECT_FALSE(Window::NextFrame()) << "it is saved, and the window closes";
    EXPECT_EQ(SaveFile::FromText(Slot(0)).value().RepeatOrders, (std::vector{1, 0}));
}

TEST_F(TurnTest, AGameOfALaterVersionStaysAsItWas) {
    StartForTwo();
    SaveFile file = SaveFile::FromText(Slot(0)).value();
    file.Version = SaveFile::LATEST_VERSION + 1;
    const std::string later = "{\"Fuel\":[3,1]," + file.ToText().substr(1);
    Files::WriteText(SaveFile::SlotPath(0), later);
    Continue();
    Rest(4);
    player.Tap("HotseatClose");
    player.Frames();
    EXPECT_TRUE(player.IsShown("AlertText")) << "nobody could read it behind the box";
    EXPECT_TRUE(player.Text("AlertText").starts_with("This mission was created using a later version"));
    ui->ToggleRepeatOrders();
    Window::PutAside();
    EXPECT_EQ(Slot(0), later);
    EXPECT_EQ(SaveFile::FromText(Slot(1)).value().RepeatOrders, (std::vector{1, 0})) << "it goes on there";
}

// A new control that changes the game must tell the game so, or its work is lost in a crash.
TEST_F(TurnTest, WhateverAButtonChangesCountsAsUnsaved) {
    Start("Husky");
    const auto state = [this] {
        game->SaveGame(0);
        SaveFile file = SaveFile::FromText(Slot(0)).value();
        file.DateModified.clear();
        const int step = std::exchange(file.Step, 0);
        return std::pair(file.ToText(), step);
    };
    std::set<std::string> changing;
    for (const char *tab : {"GroundTabButton", "AirTabButton", "SeaTabButton"}) {
        const auto open = [&] {
            ui->HideInfo();
            ui->HideStats();
            ui->ModeCancel();
            player.Tap("Tunis");
            player.Tap(tab);
            player.Tap("SelectAllButton");
            player.Frames();
        };
        open();
        std::set<std::string> names;
        for (const Button *button : player.Scene().FindAll<Button>())
            if (button->Object()->IsShown())
                names.insert(button->Object()->Name);
        for (const char *leaves : {"EndTurnButton", "MenuButton"})
            names.erase(leaves);
        for (const std::string &name : names) {
            open();
            if (!player.IsShown(name))
                continue;
            const auto before = state();
            player.Tap(name);
            player.Frames();
            const auto after = state();
            if (after.first == before.first)
                continue;
            changing.insert(name);
            EXPECT_GT(after.second, before.second) << name;
        }
    }
    EXPECT_TRUE(changing.contains("RepeatButtonObject") && changing.contains("SplitButton"));
}

TEST_F(TurnTest, TheTutorialComesBackInTheFirstTurnAlone) {
    Start("Husky", true);
    Continue();
    EXPECT_TRUE(player.IsShown("Tutorial"));
    ui->PassToNextPlayer();
    player.Frames(3);
    Continue();
    EXPECT_FALSE(player.IsShown("Tutorial"));

    SaveFile mission = SaveFile::FromText(Files::ReadText(SaveFile::SlotPath(0)).value()).value();
    mission.CustomMission = true;
    mission.Tutorial = 1;
    Files::WriteText(SaveFile::SlotPath(0), mission.ToText());
    Continue();
    EXPECT_FALSE(player.IsShown("Tutorial")) << "a mission has none";
}

TEST_F(TurnTest, ASeedRepeatsTheWarWhateverIsWatchedMeanwhile) {
    std::array<int, 2> next{};
    for (const bool watched : {false, true}) {
        Random::Seed(1);
        Start("Husky");
        OrderMove("Tripoli", "Gela");
        EndTurn();
        EXPECT_TRUE(player.IsShown("AARSkipButton")) << "there is no battle to watch";
        if (watched)
            Rest(5);
        PassReview();
        next.at(watched) = Random::Range(0, 1000000);
    }
    EXPECT_EQ(next[0], next[1]);
}

TEST_F(TurnTest, WhoeverWouldLoseTheGameIsToldBeforeHeLeaves) {
    Start("Husky");
    OrderMove("Tripoli", "Gela");
    std::filesystem::remove_all(Files::DataFolder());
    Files::WriteText(Files::DataFolder(), "in the way");
    player.Tap("MenuButton");
    player.Frames(20);
    player.Tap("ExitButton");
    EXPECT_FALSE(player.IsShown("MenuBox"));
    EXPECT_TRUE(player.Text("LossText").starts_with("The game can't be saved."));
    player.TakePicture("game-loss-question");
    player.Frames(20);
    player.Tap("StayUnsaved");
    EXPECT_FALSE(player.IsShown("LossQuestion"));
    const auto closeAndStay = [this] { // the question must be seen whatever he looks at
        Window::AskToClose();
        player.Frames(20);
        player.Tap("StayUnsaved");
        EXPECT_FALSE(player.IsShown("LossQuestion"));
    };
    player.Tap("StatsWindowButton");
    closeAndStay();
    player.Tap("Head/Close");
    EndTurn();
    EXPECT_TRUE(player.IsShown("AARSkipButton")) << "there is no battle to watch";
    closeAndStay();
    EXPECT_FALSE(Window::MayClose());
    player.Frames(20);
    player.Tap("LeaveUnsaved");
    EXPECT_FALSE(Window::NextFrame()) << "the window closes, as he wished";
}

TEST_F(TurnTest, EndingATurnCanAskFirst) {
    UIManager::END_TURN_CONFIRMATION = true;
    Start("Husky");
    player.Tap("EndTurnButton");
    player.Frames(3);
    EXPECT_EQ(game->TurnNumber, 0);
    player.Tap("EndTurnDismiss");
    EXPECT_FALSE(player.IsShown("EndTurnConfirmation"));
    player.Tap("EndTurnButton");
    player.Tap("EndTurnConfirm");
    player.Frames(3);
    EXPECT_EQ(game->TurnNumber, 1);
    UIManager::END_TURN_CONFIRMATION = false;
}

TEST_F(TurnTest, TheGameCanPlayByItself) {
    Start("Europe1939");
    ui->AutoEndTurn = ui->SkipReview = true;
    player.Frames(20);
    EXPECT_GT(game->TurnNumber, 5);
    EXPECT_FALSE(player.IsShown("NewsPopupObject"));
    ui->AutoEndTurn = false;
    player.Frames(2 * static_cast<int>(ui->NewsQueue.size()) + 5);
    EXPECT_TRUE(ui->NewsQueue.empty());
    EXPECT_TRUE(player.IsShown("EndTurnButton"));
}

TEST_F(TurnTest, WhoeverIsSurprisedSeesTheMapAfterTheFirstBlow) {
    Start("Husky");
    VictoryCondition &campaign = *game->victory;
    for (const int attacker : {Teams::AXIS, Teams::ALLIED}) {
        campaign.SurpriseAttack = attacker;
        game->TurnNumber = 0;
        ui->mode = UIManager::MODE_DEFAULT;
        ui->GameStarted = false;
        player.Frames(4);
        EXPECT_EQ(game->TurnNumber, attacker == Teams::AXIS ? 1 : 0);
        PassReview();
        CloseNews();
    }
}

TEST_F(TurnTest, NewsThatAreOpenWhenThePlayerLeavesAreReadLater) {
    Start("Husky");
    ui->NewsQueue.emplace_back(1, "Warsaw has fallen.");
    player.Frames(3);
    EXPECT_TRUE(player.IsShown("NewsPopupObject"));
    ui->ReturnToMenu();
    Continue();
    player.Frames(3);
    EXPECT_EQ(player.Text("NewsText"), "Warsaw has fallen.");
    player.Tap("NewsClose");
    player.Frames(3);
    EXPECT_FALSE(player.IsShown("NewsPopupObject"));
}

TEST_F(TurnTest, ALoadedGameGoesOnWhereItWasSaved) {
    Start("Husky");
    EndTurn();
    PassReview();
    const std::string date = player.Text("DateText");
    player.Tap("Tunis");
    player.Tap("AirTabButton");
    for (const char *place : {"Tunis", "Catania"}) { // with the chosen place in sight, and out of it
        const Vector2 at = player.Find<Location>(place)->TransformCached.XY();
        ui->MapCameraControl->MoveCameraSmooth({at.x, at.y, -5}, ui->MapCameraControl->ZoomBounds[0]);
        Rest();
        const Vector3 position = ui->MapCamera->Position();
        const float zoom = ui->MapCameraControl->ZoomLevel;
        ui->ReturnToMenu();
        Continue();
        EXPECT_EQ(player.Text("DateText"), date);
        EXPECT_TRUE(player.IsShown("EndTurnButton"));
        EXPECT_EQ(player.Text("SelectedText"), "Tunis");
        EXPECT_TRUE(player.IsShown("SelectAirButtons"));
        Rest();
        EXPECT_NEAR(ui->MapCamera->Position().x, position.x, 0.01) << place;
        EXPECT_NEAR(ui->MapCamera->Position().y, position.y, 0.01) << place;
        EXPECT_NEAR(ui->MapCameraControl->ZoomLevel, zoom, 0.01) << place;
        EXPECT_LT(zoom, ui->MapCameraControl->DefaultZoomLevel) << "the theatre";
    }

    SaveFile older = SaveFile::FromText(Files::ReadText(GameLogic::LoadFile).value()).value();
    older.Views.clear();
    Files::WriteText(GameLogic::LoadFile, older.ToText());
    Continue();
    Rest();
    EXPECT_EQ(ui->MapCameraControl->ZoomLevel, ui->MapCameraControl->DefaultZoomLevel);
    EXPECT_TRUE(player.IsShown("OverviewScreen"));
}

TEST_F(TurnTest, AReviewShowsThePlayersNationOnlyIfHeWishesSo) {
    GameLogic::PlayerNation[0] = Nations::US;
    Start("Husky");
    EndTurn();
    const int gela = game->lman->GetLocation("Gela")->LocationManagerIndex;
    const int palermo = game->lman->GetLocation("Palermo")->LocationManagerIndex;
    for (AAR &report : game->LocationAAR) {
        report.Interesting = false;
        report.NationInvolved = {};
    }
    game->LocationAAR[gela].Interesting = game->LocationAAR[palermo].Interesting = true;
    game->LocationAAR[palermo].NationInvolved[Nations::US] = true;
    const auto reviewed = [this] {
        std::vector<int> places;
        for (ui->ReviewIndex = -1; ui->ReviewIndex != UIManager::REVIEW_REINFORCEMENTS;) {
            ui->ReviewNext();
            if (ui->ReviewIndex >= 0)
                places.push_back(ui->ReviewIndex);
        }
        return places;
    };
    EXPECT_EQ(reviewed().size(), 2u);
    UIManager::SHOW_AI_BATTLE_REPORTS = false;
    EXPECT_EQ(reviewed(), std::vector{palermo});
    GameLogic::PlayerNation[0] = Nations::COALITION_CODE + Nations::WESTERN_ALLIES;
    EXPECT_EQ(reviewed(), std::vector{palermo});
    GameLogic::PlayerNation[0] = Nations::COALITION_CODE + 7; // no such coalition
    EXPECT_TRUE(reviewed().empty());
    UIManager::SHOW_AI_BATTLE_REPORTS = true;
}

} // namespace
} // namespace quorvan
