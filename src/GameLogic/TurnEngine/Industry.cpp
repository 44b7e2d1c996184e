#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/SandboxManager.h"
#include "TurnEngine/VictoryCondition.h"
#include "platform/Text.h"

#include <algorithm>

namespace quorvan {

namespace {

constexpr double MOST_POINTS = 1e9; // that a side may save; leaves room to spend and to take back

// Each side's industry in a sandbox game grows and shrinks with its share of the land at war.
GameLogic::PerTeam SandboxIndustry(const std::vector<Location *> &map) {
    std::array<float, 2> held{};
    float total = 0;
    for (const Location *location : map) {
        if (!Nations::InWar(location->Nationality))
            continue;
        held[static_cast<size_t>(location->Team)] += static_cast<float>(location->EffectiveBaseSize());
        total += static_cast<float>(location->Size);
    }
    if (total <= 0)
        return {500, 500};
    const auto output = [total](float share, int industry) {
        return Text::ToInt((share / total * 2 + 0.25f) * static_cast<float>(industry));
    };
    return {output(held[0], SandboxManager::AxisIndustry), output(held[1], SandboxManager::AlliedIndustry)};
}

GameLogic::PerTeam CampaignIndustry(const std::vector<Location *> &map, const VictoryCondition &campaign) {
    GameLogic::PerTeam industry{campaign.AxisIndustry, campaign.AlliedIndustry};
    for (const Location *location : map)
        if (Nations::InWar(location->Nationality))
            industry[static_cast<size_t>(location->Team)] += location->EffectiveBaseSize() / 2;
    return industry;
}

} // namespace

void GameLogic::CalculateIndustryScores() {
    if (DynamicIndustry)
        IndustryScore = SandboxManager::SandboxEnabled ? SandboxIndustry(lman->location)
                                                       : CampaignIndustry(lman->location, *victory);
    for (size_t team = 0; team < 2; ++team) {
        const double made = static_cast<double>(TimeIncrement) * (IndustryScore[team] - IndustryDamage[team]);
        SavedIndustryPoints[team] =
            Text::ToInt(std::min(SavedIndustryPoints[team] + std::max(0.0, made), MOST_POINTS));
    }
    UpdateWeather();
}

} // namespace quorvan
