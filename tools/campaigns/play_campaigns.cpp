// Lets the computer play whole campaigns against itself, without a screen, and tells how they went: who won,
// what fell in the first turn, where the front moved, what each side was ordered to do, and how long it stood
// still while it was stronger.
//
//     play_campaigns [--games=N] [--seed=N] [--turns=N] [--axis=N] [--allies=N] [--verbose] [KEY...]
//
// Without keys it plays every campaign. A campaign that runs for years ends after 150 turns. Of several games
// of each campaign, only the sums are told. Of the places that fell in the first turn, * marks an objective,
// and ! one behind the front: no road led there from the enemy's land, and he sent no landing. Few games may
// have any.

#include "../../tests/GameLogic/CampaignGame.h"

#include "Model/Utilities.h"
#include "Model/WorldMap.h"
#include "platform/Log.h"
#include "platform/Text.h"

#include <fmt/format.h>

#include <algorithm>
#include <chrono>
#include <map>
#include <set>
#include <string_view>

using namespace quorvan;

namespace {

constexpr std::array TEAMS{Teams::AXIS, Teams::ALLIED};
constexpr std::array ORDERS{Order::ORDER_MOVE_GROUND, Order::ORDER_PARADROP, Order::ORDER_MOVE_SEATRANSPORT,
                            Order::ORDER_REBASE,      Order::ORDER_CAP,      Order::ORDER_STRIKE,
                            Order::ORDER_NAVALSTRIKE, Order::ORDER_KAMIKAZE, Order::ORDER_RECON,
                            Order::ORDER_MOVE_SEA,    Order::ORDER_BOMBARD,  Order::ORDER_STRATEGICBOMBING,
                            Order::ORDER_CONVOYATTACK};

// What one side did in the course of a campaign.
struct Conduct {
    std::map<int, int> Orders; // by type
    int Attacks = 0;           // divisions sent into land that the side doesn't hold
    int Landings = 0;          // of these, those by sea
    int Captures = 0;
    int Standstill = 0; // turns in a row without an attack or a battle abroad, though stronger
    int LongestStandstill = 0;
};

// A place that fell in the first turn.
struct Loss {
    std::string Place;
    bool Objective = false;
    bool BehindFront = false;

    std::string Told() const { return Place + (Objective ? "*" : "") + (BehindFront ? "!" : ""); }
};

// What to play. An aggression of 0 means the campaign's own.
struct Options {
    int Games = 1;
    int Seed = 1;
    int Turns = 150;
    std::array<int, 2> Aggression{};
    bool Verbose = false;
};

// One game, watched.
class Observer {
public:
    Observer(const std::string &key, const Options &options) : game(key), options(options) {
        for (AI *planner : {&game.ai, &game.fai})
            if (const int aggression = options.Aggression[planner->team])
                planner->ScenarioAggression = static_cast<float>(aggression);
    }

    int Played() const { return played; }
    int Winner() const { return game.game.victor; }
    const Conduct &ConductOf(int team) const { return conduct[team]; }
    const std::vector<Loss> &FirstLosses() const { return firstLosses; }

    void Play() {
        while (played < options.Turns && game.game.victor < 0)
            PlayTurn();
    }

    void PlayAndReport() {
        const std::array landBefore{Land(Teams::AXIS), Land(Teams::ALLIED)};
        const auto started = std::chrono::steady_clock::now();
        Play();
        const std::chrono::duration<double, std::milli> spent = std::chrono::steady_clock::now() - started;

        const Date &date = game.game.date;
        fmt::print("\n{}: {} after {} turns, {} {}, {:.0f} ms a turn\n", GameLogic::Campaign,
                   game.game.victor < 0 ? "undecided" : Teams::GetName(game.game.victor) + " won", played,
                   date.Day(), Utilities::DateIntToText(GameLogic::DateStatic), spent.count() / played);
        std::string fell;
        for (const Loss &loss : firstLosses)
            fell += "  " + loss.Told();
        fmt::print("  fell in the first turn:{}\n", fell.empty() ? " nothing" : fell);
        for (const int team : TEAMS)
            Report(team, landBefore[team]);
    }

private:
    void PlayTurn() {
        game.game.StartTurn(false, false);
        for (const int team : TEAMS)
            Watch(team);
        const std::set<const Location *> front = played == 0 ? Front() : std::set<const Location *>();
        game.game.EndTurn();
        ++played;
        for (const Location *place : game.lman.location) {
            if (place->Ocean || place->Team == place->OriginalTeam)
                continue;
            ++conduct[place->Team].Captures;
            if (played == 1)
                firstLosses.push_back({place->Name, IsObjective(place), !front.contains(place)});
            if (options.Verbose)
                fmt::print("  turn {}, {} {}: {} took {}\n", played, game.game.date.Day(),
                           Utilities::DateIntToText(GameLogic::DateStatic), Teams::GetName(place->Team),
                           place->Name);
        }
    }

    // What the enemy can reach: by road from his own land, or with a landing that he has ordered.
    std::set<const Location *> Front() const {
        std::set<const Location *> front;
        for (const Location *place : game.lman.location)
            if (std::ranges::any_of(place->LandRoute,
                                    [place](const Location *l) { return l->Team != place->Team; }))
                front.insert(place);
        for (const Order *order : game.game.order)
            if (order && order->Type == Order::ORDER_MOVE_SEATRANSPORT)
                front.insert(order->Location);
        return front;
    }

    bool IsObjective(const Location *place) const {
        const VictoryCondition &goals = *game.game.victory;
        return std::ranges::any_of(
            std::array{&goals.AxisMandatory, &goals.AxisOptional, &goals.AlliedMandatory,
                       &goals.AlliedOptional},
            [place](const auto *list) { return std::ranges::count(*list, place) > 0; });
    }

    void Watch(int team) {
        Conduct &side = conduct[team];
        const int attacksBefore = side.Attacks;
        for (const Order *order : game.game.order) {
            if (!order || order->Unit->Team != team)
                continue;
            ++side.Orders[order->Type];
            if (order->Type < Order::ORDER_REBASE && order->Location->Team != team &&
                !order->Location->Ocean) {
                ++side.Attacks;
                side.Landings += order->Type == Order::ORDER_MOVE_SEATRANSPORT;
            }
        }
        const bool stronger = Power(team) > 1.25f * Power(Utilities::OtherTeam(team));
        const bool idle = side.Attacks == attacksBefore && !IsFightingAbroad(team);
        side.Standstill = stronger && idle ? side.Standstill + 1 : 0;
        side.LongestStandstill = std::max(side.LongestStandstill, side.Standstill);
    }

    // A battle that an earlier attack began can last for many turns.
    bool IsFightingAbroad(int team) const {
        return std::ranges::any_of(game.uman.dvn, [team](const Division *division) {
            return division && division->Team == team && division->Location->Team != team &&
                   !division->Location->Ocean;
        });
    }

    // Of the divisions whose nations are at war.
    float Power(int team) const {
        float power = 0;
        for (const Division *division : game.uman.dvn)
            if (division && division->Team == team && Nations::InWar(division->Nationality))
                power += division->MoraleFactor() * division->ExperienceFactor() *
                         static_cast<float>(division->Strength + 50 * division->Armour + 10 * division->Guns);
        return power;
    }

    int Land(int team) const {
        return static_cast<int>(std::ranges::count_if(
            game.lman.location, [team](const Location *l) { return !l->Ocean && l->Team == team; }));
    }

    void Report(int team, int landBefore) {
        Conduct &side = conduct[team];
        fmt::print(
            "  {}: places {} -> {}, power {}, captures {}, attacks {} ({} by sea), longest standstill {}\n",
            Teams::GetName(team), landBefore, Land(team), Text::N0(Power(team)), side.Captures, side.Attacks,
            side.Landings, side.LongestStandstill);
        fmt::print("    orders a turn:");
        for (const int type : ORDERS)
            if (side.Orders[type] > 0)
                fmt::print("  {} {:.1f}", Order::GetDescription(type),
                           static_cast<double>(side.Orders[type]) / played);
        fmt::print("\n");
    }

    CampaignGame game;
    Options options;
    int played = 0;
    std::array<Conduct, 2> conduct;
    std::vector<Loss> firstLosses;
};

void PlaySeries(const std::string &key, const Options &options) {
    std::array<int, 2> wins{}, standstills{}, worst{}, captures{}, attacks{}, landings{};
    int played = 0, objectivesBehindFront = 0;
    std::map<std::string, int> fell; // in the first turn, in how many games
    for (int number = 0; number < options.Games; ++number) {
        Random::Seed(static_cast<uint32_t>(options.Seed + number));
        Observer observer(key, options);
        observer.Play();
        played += observer.Played();
        if (observer.Winner() >= 0)
            ++wins[observer.Winner()];
        const std::vector<Loss> &losses = observer.FirstLosses();
        for (const Loss &loss : losses)
            ++fell[loss.Told()];
        objectivesBehindFront +=
            std::ranges::any_of(losses, [](const Loss &l) { return l.Objective && l.BehindFront; });
        for (const int team : TEAMS) {
            const Conduct &side = observer.ConductOf(team);
            standstills[team] += side.LongestStandstill >= 10;
            worst[team] = std::max(worst[team], side.LongestStandstill);
            captures[team] += side.Captures;
            attacks[team] += side.Attacks;
            landings[team] += side.Landings;
        }
    }
    const auto mean = [&options](int sum) { return static_cast<double>(sum) / options.Games; };
    fmt::print("{:20} Axis won {:2}, Allies {:2} of {}, after {:5.1f} turns", key, wins[0], wins[1],
               options.Games, mean(played));
    for (const int team : TEAMS)
        fmt::print(" | {}: attacks {:6.1f} (sea {:5.1f}) captures {:5.1f} stood still in {} (longest {})",
                   team == Teams::AXIS ? "Axis" : "Allies", mean(attacks[team]), mean(landings[team]),
                   mean(captures[team]), standstills[team], worst[team]);
    fmt::print("\n    objectives behind the front fell in the first turn of {} games. All that fell:",
               objectivesBehindFront);
    for (const auto &[place, games] : fell)
        fmt::print("  {} {}", place, games);
    fmt::print("\n");
}

} // namespace

int main(int count, char **arguments) {
    std::vector<std::string> keys;
    Options options;
    const std::map<std::string_view, int *> numbers{{"--games", &options.Games},
                                                    {"--seed", &options.Seed},
                                                    {"--turns", &options.Turns},
                                                    {"--axis", &options.Aggression[Teams::AXIS]},
                                                    {"--allies", &options.Aggression[Teams::ALLIED]}};
    for (const std::string_view argument : std::vector<std::string_view>(arguments + 1, arguments + count)) {
        const size_t equals = argument.find('=');
        const auto number = numbers.find(argument.substr(0, equals));
        if (number != numbers.end() && equals != std::string_view::npos)
            *number->second = std::max(1, Text::ParseInt(argument.substr(equals + 1)).value_or(1));
        else if (argument == "--verbose")
            options.Verbose = true;
        else
            keys.emplace_back(argument);
    }

    Log::Enabled = false;
    for (const std::string &key : keys.empty() ? WorldMap::Campaigns() : keys) {
        if (options.Games > 1) {
            PlaySeries(key, options);
            continue;
        }
        Random::Seed(static_cast<uint32_t>(options.Seed));
        Observer(key, options).PlayAndReport();
    }
}
