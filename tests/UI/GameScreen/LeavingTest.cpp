/*
 * Checks that a saved game goes on exactly like one that was never left. One process plays a
 * campaign by chance, leaves it, writes down its save and then what the next turn brings; a second
 * process loads that save and must arrive at the same two texts. The parent only starts the two
 * and looks at their exit codes, and the folder they share is passed on through an environment
 * variable. The order is fixed: the second process reads what the first one wrote.
 */
#include "GameScreenTest.h"
#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/OrderArrowEntity.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/Teams.h"
#include "Model/UnitManager.h"
#include "Model/Utilities.h"
#include "Model/WorldMap.h"
#include "TurnEngine/SaveFile.h"
#include "platform/Files.h"
#include "platform/Window.h"

#include <algorithm>
#include <array>
#include <cstdlib>

namespace quorvan {
namespace {

// Shares the field Seat with the values of Teams, so it must differ from both sides; so must
// OneNation.
constexpr int BothSides = 2;
constexpr int OneNation = 3; // that of some unit in play

struct Visit {
    std::string Campaign;
    int Seat; // a side, or one of the above
    unsigned Seed;
};

// The seed is the number of visits so far, so it is different for each: the four seats of the
// first campaign get 0 to 3, the next campaign begins at 4.
std::vector<Visit> EveryCampaign() {
    std::vector<Visit> visits;
    for (const std::string &campaign : WorldMap::Campaigns())
        for (const int seat : {Teams::AXIS, Teams::ALLIED, BothSides, OneNation})
            visits.push_back({campaign, seat, static_cast<unsigned>(visits.size())});
    return visits;
}

// Plays some turns with orders of every kind, leaves at some moment, and comes back in another process.
class LeavingTest : public GameScreenTest, public testing::WithParamInterface<Visit> {
protected:
    // In this style a death test starts the program again, so the constructor runs in the child
    // too. It finds the variable that the parent has set, takes the same folder and knows that it
    // is a child.
    LeavingTest() {
        GTEST_FLAG_SET(death_test_style, "threadsafe"); // each process begins anew
        UIManager::SHOW_ACTION_DISPLAY = false;         // a film hides what there is to read
        const char *shared = std::getenv("QUORVAN_LEFT_GAME");
        folder = shared ? shared : Files::DataFolder().string() + "-left";
        setenv("QUORVAN_LEFT_GAME", folder.c_str(), 1);
        isChild = shared;
    }
    ~LeavingTest() override {
        UIManager::SHOW_ACTION_DISPLAY = true;
        // The folder belongs to the parent, which needs it until both children are done.
        if (isChild)
            return;
        std::filesystem::remove_all(folder);
        unsetenv("QUORVAN_LEFT_GAME");
    }

    // Reads the save of slot 0 and writes it out again without the time of saving and the views,
    // which may differ between two equal games.
    static std::string Saved() {
        SaveFile file = SaveFile::FromText(Files::ReadText(SaveFile::SlotPath(0)).value()).value();
        file.DateModified.clear();
        file.Views.clear(); // the same to the pixel, not to the last digit
        return file.ToText();
    }

    // Both processes turn to the shared folder before the scene opens, so that saves are written
    // and found there.
    void Open() {
        Files::SetDataFolder(folder);
        player.Open("game");
        ui = player.Find<UIManager>("UI");
        game = ui->Game;
    }

    void TakeSeat() {
        GameLogic::Campaign = GetParam().Campaign;
        SandboxManager::SandboxEnabled = GetParam().Campaign.find("Sandbox") != std::string::npos;
        const int seat = GetParam().Seat;
        GameLogic::PlayerCount = seat == BothSides ? 2 : 1;
        // With both sides played, the first player is the Allies and the second the Axis.
        GameLogic::PlayerTeam = {seat == Teams::AXIS ? Teams::AXIS : Teams::ALLIED, Teams::AXIS};
        if (seat == OneNation) {
            constexpr std::array Nations{Nations::BRITAIN, Nations::GERMANY, Nations::USSR, Nations::ITALY};
            // The array has the name of the type, but before :: only the type is found, so both
            // can be used here. A seed of 2 gives 2 % 4 = 2, the USSR.
            GameLogic::PlayerNation[0] = Nations[GetParam().Seed % Nations.size()];
            GameLogic::PlayerTeam[0] = Nations::GetTeam(GameLogic::PlayerNation[0]);
        }
        SandboxManager::PlayerTeam = GameLogic::PlayerTeam;
    }

    void GiveOrders() const {
        const auto order = [this](const auto &units, int first, int last) {
            for (Unit *unit : units)
                if (unit && Utilities::IsPlayerControlled(unit->Nationality, ui->ActivePlayer)) {
                    // Half of the orders go to a neighbour by land, if there is one, since a place
                    // from the whole map would often be out of reach.
                    const auto &places = Random::Chance(50) && !unit->Location->LandRoute.empty()
                                             ? unit->Location->LandRoute
                                             : game->lman->location;
                    game->AddOrder(unit,
                                   places[static_cast<std::size_t>(Random::Range(0, std::ssize(places)))],
                                   Random::Range(first, last + 1));
                }
        };
        order(game->uman->dvn, Order::ORDER_MOVE_GROUND, Order::ORDER_MOVE_SEATRANSPORT);
        order(game->uman->sqn, Order::ORDER_REBASE, Order::ORDER_STRATEGICBOMBING);
        order(game->uman->tf, Order::ORDER_MOVE_SEA, Order::ORDER_CONVOYATTACK);
        if (Random::Chance(50))
            ui->ToggleRepeatOrders();
    }

    // Every player gives his orders; the turn ends unless one of them leaves.
    void PlayTurn(int leaver = -1) {
        do {
            GiveOrders();
            // Leaves after the orders are given but before the turn is passed on. The default of
            // -1 fits no player, so the turn then ends.
            if (ui->ActivePlayer == leaver)
                return;
            ui->PassToNextPlayer();
        } while (ui->mode != UIManager::MODE_REVIEW && ui->ActivePlayer > 0);
        player.Frames(4);
    }

    // What the player sees, and what becomes of it.
    std::string Future() {
        std::string future = std::to_string(ui->ActivePlayer) + "|";
        for (const char *text : {"SelectedText", "AARText", "VictoryText", "DateText"})
            future += (player.IsShown(text) ? player.Text(text) : "") + "|";
        for (const char *veil : {"NeutralCountries", "NeutralNeighbours", "NeutralSpain", "AbroadOfSpain"})
            future += player.IsShown(veil) ? veil : "";
        for (const quorvan::Order *order : game->order)
            if (order && order->Unit->Exists) {
                future += order->Unit->Name + Order::GetDescription(order->Type) + order->Location->Name;
                // Arrows are counted only while orders are being planned and nobody has won.
                if (ui->mode != UIManager::MODE_REVIEW && game->victor < 0) // else they wait
                    future += std::to_string(std::ranges::count_if(
                        order->UIArrow, [](const auto *arrow) { return arrow->gObj->IsActive(); }));
                future += "\n";
            }
        // Both processes start the next turn from the same seed, or chance alone would make them
        // differ.
        Random::Seed(3);
        // Both processes get the same counts here, so the difference doesn't reach the comparison.
        game->uman->SqnCount = game->uman->TfCount =
            1000; // a file doesn't tell of slots that are empty again
        game->ResumedPlayer = ui->mode == UIManager::MODE_REVIEW ? -1 : ui->ActivePlayer;
        game->StartTurn(false, false);
        ui->ReviewIndex = -1;
        game->EndTurn();
        return future + Saved();
    }

    void PlayAndLeave() {
        std::filesystem::create_directories(folder);
        Random::Seed(GetParam().Seed);
        TakeSeat();
        Open();
        // Between none and three whole turns, without a stop at the review.
        for (int turns = Random::Range(0, 4); turns > 0 && game->victor < 0; --turns) {
            ui->SkipReview = true;
            PlayTurn();
        }
        ui->SkipReview = false;
        // For one player this is 0 to 2: at 0 he leaves while planning, at 1 or 2 no player fits
        // and the turn ends in the review. For two players it is 0 to 3, and 2 and 3 end the turn.
        const int moment = Random::Range(0, GameLogic::PlayerCount + 2);
        if (game->victor < 0)
            PlayTurn(moment);
        for (int page = Random::Range(0, 12); ui->mode == UIManager::MODE_REVIEW && page > 0; --page)
            if (ui->ReviewIndex != UIManager::REVIEW_REINFORCEMENTS) // beyond it, allies only think aloud
                ui->ReviewNext();
        switch (Random::Range(0, 3)) {
        case 0:
            Window::AskToClose();
            break;
        case 1:
            Window::PutAside();
            break;
        default:
            ui->ReturnToMenu();
        }
        // Has to be read before Future is called, which plays on from here.
        const std::string left = Saved();
        // Keeps the save apart from slot 0, so that playing on can't overwrite it. ComeBack loads
        // this copy. copy_file fails if the target exists, so the folder must not hold one yet.
        std::filesystem::copy_file(SaveFile::SlotPath(0), SaveFile::SlotPath(1));
        Files::WriteText(std::filesystem::path(folder) / "left", left);
        Files::WriteText(std::filesystem::path(folder) / "future", Future());
        EndProcess(true);
    }

    void ComeBack() {
        GameLogic::NewGame = false;
        GameLogic::LoadFile = std::filesystem::path(folder) / "KVA_savefile1.txt";
        Open();
        // Makes the game save itself again, so that Saved reads what was made of the loaded file.
        Window::PutAside();
        const auto compare = [this](const std::string &now, const char *file) {
            const std::string then = Files::ReadText(std::filesystem::path(folder) / file).value();
            if (now == then)
                return true;
            // Finds the first difference and shows 300 characters from 150 before it, or from the
            // beginning if it comes earlier. It lies within the shorter text at most, so substr
            // has a valid start in both.
            const auto at = std::ranges::mismatch(now, then).in1 - now.begin();
            const std::size_t from = static_cast<std::size_t>(std::max<std::ptrdiff_t>(at - 150, 0));
            fprintf(stderr, "%s, then: %s\n   now: %s\n", file, then.substr(from, 300).c_str(),
                    now.substr(from, 300).c_str());
            return false;
        };
        const bool same = compare(Saved(), "left");
        // Future comes first in the condition, so it is compared and printed even if the save
        // already differed.
        EndProcess(compare(Future(), "future") && same);
    }

    // _Exit runs no destructors, so the process removes its own data folder here. The exit code is
    // all that the parent checks.
    [[noreturn]] void EndProcess(bool well) const {
        std::filesystem::remove_all(own);
        std::_Exit(well ? 0 : 1);
    }

    // Set before Open changes the data folder, so it still names the one this process began with.
    const std::filesystem::path own = Files::DataFolder();
    std::string folder;
    bool isChild = false;
};

TEST_P(LeavingTest, TheGameGoesOnAsIfNobodyHadLeft) {
    EXPECT_EXIT(PlayAndLeave(), testing::ExitedWithCode(0), "") << "while playing";
    EXPECT_EXIT(ComeBack(), testing::ExitedWithCode(0), "") << "back again";
}

// Gives names such as Husky2x1, for both sides and seed 1; the seed keeps them apart within
// EveryCampaign.
std::string NameOf(const testing::TestParamInfo<Visit> &visit) {
    return visit.param.Campaign + std::to_string(visit.param.Seat) + "x" + std::to_string(visit.param.Seed);
}

INSTANTIATE_TEST_SUITE_P(Some, LeavingTest,
                         testing::Values(Visit{"Husky", BothSides, 1}, Visit{"WesternDesert", Teams::AXIS, 4},
                                         Visit{"EuropeSandbox1942", OneNation, 2},
                                         Visit{"SpanishCivilWar", Teams::ALLIED, 3}),
                         NameOf);
// For --gtest_also_run_disabled_tests: takes minutes.
INSTANTIATE_TEST_SUITE_P(DISABLED_All, LeavingTest, testing::ValuesIn(EveryCampaign()), NameOf);

} // namespace
} // namespace quorvan
