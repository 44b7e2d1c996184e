#include "GameLogic/CampaignGame.h"
#include "Model/Order.h"
#include "Model/Utilities.h"

#include "platform/Log.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <map>

using namespace quorvan;

namespace {

// What both sides do in a whole campaign.
class ComputerAgainstComputer {
public:
    std::array<std::map<int, int>, 2> Orders; // by type
    std::array<int, 2> Attacks{};             // divisions sent into hostile land
    std::array<int, 2> Captures{};
    std::array<int, 2> LongestStandstill{}; // turns in a row without an attack or a battle, though stronger

    ComputerAgainstComputer(const std::string &key, uint32_t seed, int turns) : game(Seeded(key, seed)) {
        for (int turn = 0; turn < turns && Winner() < 0; ++turn)
            PlayTurn();
    }

    int Winner() const { return game.game.victor; }

private:
    // The forces of the first turn are drawn by chance too.
    static const std::string &Seeded(const std::string &key, uint32_t seed) {
        Random::Seed(seed);
        return key;
    }

    void PlayTurn() {
        game.game.StartTurn(false, false);
        const std::array before = Attacks;
        for (const Order *order : game.game.order)
            if (order) {
                const int team = order->Unit->Team;
                ++Orders[team][order->Type];
                Attacks[team] += order->Type < Order::ORDER_REBASE && order->Location->Team != team &&
                                 !order->Location->Ocean;
            }
        for (const int team : {Teams::AXIS, Teams::ALLIED}) {
            const bool stronger = Men(team) > 1.25 * Men(Utilities::OtherTeam(team));
            const bool idle = Attacks[team] == before[team] && !IsFightingAbroad(team);
            standstill[team] = stronger && idle ? standstill[team] + 1 : 0;
            LongestStandstill[team] = std::max(LongestStandstill[team], standstill[team]);
        }
        game.game.EndTurn();
        for (const Location *l : game.lman.location)
            Captures[l->Team] += !l->Ocean && l->Team != l->OriginalTeam;
    }

    // A battle that an earlier attack began can last for many turns.
    bool IsFightingAbroad(int team) const {
        return std::ranges::any_of(game.uman.dvn, [team](const Division *d) {
            return d && d->Team == team && d->Location->Team != team && !d->Location->Ocean;
        });
    }

    double Men(int team) const {
        double men = 0;
        for (const Division *division : game.uman.dvn)
            if (division && division->Team == team && Nations::InWar(division->Nationality))
                men += division->Strength;
        return men;
    }

    CampaignGame game;
    std::array<int, 2> standstill{};
};

} // namespace

// Not always: the campaign is a fair match.
TEST(ComputerAgainstComputer, PolandFallsIn1939) {
    int defeats = 0;
    for (uint32_t seed = 0; seed < 9; ++seed)
        defeats += ComputerAgainstComputer("Poland", seed, 60).Winner() == Teams::AXIS;
    EXPECT_GE(defeats, 3);
}

// Both sides use all that they have, on land, in the air and at sea.
TEST(ComputerAgainstComputer, FightsTheWholeWar) {
    Log::Clear();
    const ComputerAgainstComputer war("Europe1939", 6, 45);
    for (const int team : {Teams::AXIS, Teams::ALLIED}) {
        for (const int type :
             {Order::ORDER_MOVE_GROUND, Order::ORDER_MOVE_SEATRANSPORT, Order::ORDER_PARADROP,
              Order::ORDER_REBASE, Order::ORDER_CAP, Order::ORDER_STRIKE, Order::ORDER_NAVALSTRIKE,
              Order::ORDER_RECON, Order::ORDER_STRATEGICBOMBING, Order::ORDER_MOVE_SEA, Order::ORDER_BOMBARD,
              Order::ORDER_CONVOYATTACK})
            EXPECT_TRUE(war.Orders[team].contains(type)) << Order::GetDescription(type);
        EXPECT_GT(war.Attacks[team], 100);
        EXPECT_GT(war.Captures[team], 10);
    }
    for (const std::string &line : Log::Lines())
        EXPECT_FALSE(line.starts_with("Error")) << line;
}

TEST(ComputerAgainstComputer, NeverStandsStillWhileItIsStronger) {
    for (const char *key :
         {"Poland", "CaseYellow", "Overlord", "SpanishCivilWar", "Husky", "Syria", "WesternDesert"}) {
        const ComputerAgainstComputer campaign(key, 2, 60);
        EXPECT_LT(std::ranges::max(campaign.LongestStandstill), 10) << key;
    }
}
