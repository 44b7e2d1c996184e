#include "GameScreen.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Teams.h"
#include "Model/Utilities.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/SandboxManager.h"
#include "TurnEngine/VictoryCondition.h"
#include "platform/Random.h"

#include <algorithm>

namespace quorvan {

namespace {

constexpr int NOBODY = -1;

bool Reached(int target, int sum) {
    return target >= 1 && sum >= target;
}

// A sandbox game lasts until one side has lost all its land.
int SandboxWinner(const std::vector<Location *> &map) {
    const auto holdsLand = [&map](int team) {
        return std::any_of(map.begin(), map.end(), [team](const Location *location) {
            return !location->Ocean && location->Team == team;
        });
    };
    if (!holdsLand(Teams::AXIS))
        return Teams::ALLIED;
    return holdsLand(Teams::ALLIED) ? NOBODY : Teams::AXIS;
}

// The first condition that is met decides.
int CampaignWinner(const GameLogic &game) {
    const VictoryCondition &goal = *game.victory;
    for (const int team : {Teams::AXIS, Teams::ALLIED})
        if (goal.TerritoryOf(team).IsWonBy(team))
            return team;
    if (Reached(goal.AlliedIndustryTarget, game.IndustryDamageTotal[Teams::AXIS]))
        return Teams::ALLIED;
    if (Reached(goal.AxisIndustryTarget, game.IndustryDamageTotal[Teams::ALLIED]))
        return Teams::AXIS;
    if (Reached(goal.AlliedCasualtyTarget, game.TotalCasualties[Teams::AXIS]))
        return Teams::ALLIED;
    if (Reached(goal.AxisCasualtyTarget, game.TotalCasualties[Teams::ALLIED]))
        return Teams::AXIS;
    if (goal.VictoryTimeout != -1 && GameLogic::DateStatic >= goal.VictoryTimeout)
        return goal.TimeoutTeam;
    return NOBODY;
}

// Every nuclear strike on a great city may end the war, whoever seemed to have won it.
int AfterNuclearStrikes(const GameLogic::PerTeam &strikesSuffered, int winner) {
    for (const int team : {Teams::AXIS, Teams::ALLIED})
        for (int strike = 0; strike < strikesSuffered[static_cast<size_t>(team)]; ++strike)
            if (Random::Range(0, 100) < 50)
                winner = Utilities::OtherTeam(team);
    return winner;
}

} // namespace

void GameLogic::CheckVictoryConditions() {
    if (victor == NOBODY) {
        for (size_t team = 0; team < 2; ++team)
            IndustryDamageTotal[team] += IndustryDamage[team];
        if (SandboxManager::SandboxEnabled)
            victor = SandboxWinner(lman->location);
        else {
            victor = CampaignWinner(*this);
            if (victory->NuclearWeapons)
                victor = AfterNuclearStrikes(NuclearWeaponsUsed, victor);
        }
        if (victor != NOBODY)
            SetFullIntel();
    }
    const auto isTrue = [this](const PlannedNews &news) {
        const Location *place = lman->GetLocation(news.Place);
        return news.Place.empty() || (place && place->OriginalTeam == news.Holder);
    };
    for (const PlannedNews &news : victory->News)
        if (Utilities::DateIntInLastTurn(news.Date, date, victory->DisplayTimeIncrement) && isTrue(news))
            ui->NewsQueue.push_back(news);
}

} // namespace quorvan
