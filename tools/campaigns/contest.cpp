// Lets persons with simple plans play whole campaigns against the computer, without a screen, and tells how
// often they win. One line a campaign; for each plan the games won as Axis and as Allies, in per cent.
//
//     contest [--games=N] [--seed=N] [--difficulty=0..2] [--processes=N] [--plans=NAME,NAME...] [--watch]
//     [KEY...]
//
// With --watch it tells turn by turn what fell, and what each side has left.
//
// Without keys it plays all campaigns of the menu but the tutorial, the wars of the whole of Europe a third
// as often. The column "itself" tells how often the Axis wins when the computer commands both sides. Lines
// come as the campaigns end.

#include "SimplePlayer.h"

#include "../../tests/GameLogic/CampaignGame.h"
#include "FrontEnd/CampaignTable.h"

#include "Model/Utilities.h"
#include "platform/Log.h"
#include "platform/Text.h"

#include <fmt/format.h>

#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <map>
#include <string_view>

using namespace quorvan;

namespace {

using Plan = SimplePlayer::Plan;

constexpr int GREAT_BATTLE = 10000; // casualties

struct Options {
    int Games = 20;
    int Seed = 1;
    int Difficulty = AI::HARD;
    int Processes = 1;
    bool Watch = false;
    std::vector<Plan> Plans;
    std::vector<std::string> Keys;
};

struct Result {
    int Winner = -1;
    int Turns = 0;
};

// What the side wants, and whether it must have it or may choose.
std::array<const std::vector<Location *> *, 2> ObjectivesOf(int team, const VictoryCondition &goals) {
    return team == Teams::AXIS ? std::array{&goals.AxisMandatory, &goals.AxisOptional}
                               : std::array{&goals.AlliedMandatory, &goals.AlliedOptional};
}

bool IsWanted(const Location *place, int team, const VictoryCondition &goals) {
    return std::ranges::any_of(ObjectivesOf(team, goals),
                               [place](const auto *list) { return std::ranges::count(*list, place) > 0; });
}

// The Axis first: how many of its objectives a side holds, and its men in thousands. A place with a sign in
// front fell to the Axis (+) or the Allies (-), * marks an objective; a place with numbers behind it saw a
// great battle, and these were its dead and prisoners.
void TellTurn(CampaignGame &campaign) {
    GameLogic &game = campaign.game;
    std::array<int, 2> men{}, objectives{};
    for (const Division *division : campaign.uman.dvn)
        if (division && Nations::InWar(division->Nationality))
            men[static_cast<std::size_t>(division->Team)] += division->Strength;
    for (const Location *place : campaign.lman.location)
        objectives[static_cast<std::size_t>(place->Team)] += IsWanted(place, place->Team, *game.victory);
    fmt::print("{} {}: holds {} {}, has {} {}, lost {} {}, of them prisoners {} {};", game.date.Day(),
               Utilities::DateIntToText(GameLogic::DateStatic), objectives[0], objectives[1], men[0] / 1000,
               men[1] / 1000, game.TotalCasualties[0] / 1000, game.TotalCasualties[1] / 1000,
               game.PoWCasualties[0] / 1000, game.PoWCasualties[1] / 1000);
    for (const Location *place : campaign.lman.location) {
        if (!place->Ocean && place->Team != place->OriginalTeam)
            fmt::print(" {}{}{}", place->Team == Teams::AXIS ? "+" : "-", place->Name,
                       IsWanted(place, place->Team, *game.victory) ? "*" : "");
        const std::array<int, 2> &losses = game.ReportOf(place).InfantryLosses;
        if (losses[0] + losses[1] > GREAT_BATTLE)
            fmt::print(" {}({} {})", place->Name, losses[0] / 1000, losses[1] / 1000);
    }
    fmt::print("\n");
}

Result Play(const std::string &key, int team, Plan plan, int seed, bool watch) {
    Random::Seed(static_cast<uint32_t>(seed));
    CampaignGame game(key);
    SimplePlayer player(game, team, plan);
    if (watch)
        fmt::print("\n{}, {} as {}, seed {}\n", key, SimplePlayer::PlanNames[static_cast<std::size_t>(plan)],
                   Teams::GetName(team), seed);
    Result result;
    for (; game.game.victor < 0; ++result.Turns) {
        game.game.StartTurn(false, false);
        player.GiveOrders();
        game.game.EndTurn();
        if (watch)
            TellTurn(game);
    }
    result.Winner = game.game.victor;
    if (watch)
        fmt::print("{} won\n", Teams::GetName(result.Winner));
    return result;
}

void PlayCampaign(const std::string &key, const Options &options) {
    const int games = key.starts_with("Europe") ? (options.Games + 2) / 3 : options.Games;
    std::string line;
    int played = 0, turns = 0;
    for (const Plan plan : options.Plans) {
        std::array<int, 2> wins{};
        for (const int team : {Teams::AXIS, Teams::ALLIED})
            for (int number = 0; number < games; ++number) {
                GameLogic::Difficulty = options.Difficulty; // the last game has reset it
                const Result result = Play(key, team, plan, options.Seed + number, options.Watch);
                wins[static_cast<std::size_t>(team)] += result.Winner == team;
                turns += result.Turns;
                ++played;
            }
        line += fmt::format(" {:4}{:4}", 100 * wins[0] / games, 100 * wins[1] / games);
        if (plan == Plan::Computer)
            line += fmt::format("{:8}", 50 * (wins[0] + games - wins[1]) / games);
    }
    fmt::print("{:16}{:6}{:6}{}\n", key, games, turns / played, line);
    std::fflush(stdout);
}

Options Read(const std::vector<std::string_view> &arguments) {
    Options options;
    const std::map<std::string_view, int *> numbers{{"--games", &options.Games},
                                                    {"--seed", &options.Seed},
                                                    {"--difficulty", &options.Difficulty},
                                                    {"--processes", &options.Processes}};
    std::string_view plans;
    for (const std::string_view argument : arguments) {
        const std::string_view name = argument.substr(0, argument.find('='));
        const std::string_view value = argument.substr(std::min(name.size() + 1, argument.size()));
        if (const auto number = numbers.find(name); number != numbers.end())
            *number->second = std::max(0, Text::ParseInt(value).value_or(1));
        else if (name == "--watch")
            options.Watch = true;
        else if (name == "--plans")
            plans = value;
        else
            options.Keys.emplace_back(argument);
    }
    for (std::size_t i = 0; i < SimplePlayer::PlanNames.size(); ++i)
        if (plans.empty() || plans.find(SimplePlayer::PlanNames[i]) != std::string_view::npos)
            options.Plans.push_back(static_cast<Plan>(i));
    if (options.Keys.empty())
        for (const CampaignRow &row : CampaignTable)
            if (row.FileName != "Husky" && row.FileName.find("Sandbox") == std::string_view::npos)
                options.Keys.emplace_back(row.FileName);
    return options;
}

} // namespace

int main(int count, char **arguments) {
    const Options options = Read({arguments + 1, arguments + count});
    Log::Enabled = false;
    fmt::print("{:16}{:>6}{:>6}", "", "games", "turns");
    for (const Plan plan : options.Plans)
        fmt::print(" {:>8}{}", SimplePlayer::PlanNames[static_cast<std::size_t>(plan)],
                   plan == Plan::Computer ? "  itself" : "");
    fmt::print("\n");
    std::fflush(stdout);

    // The rules keep some of their state in static fields, so games side by side need processes.
    int running = 0;
    for (const std::string &key : options.Keys) {
        if (running == std::max(1, options.Processes)) {
            wait(nullptr);
            --running;
        }
        if (fork() == 0) {
            PlayCampaign(key, options);
            _exit(0);
        }
        ++running;
    }
    while (wait(nullptr) > 0) {
    }
}
