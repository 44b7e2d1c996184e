#include "GameScreen/UIManager.h"

namespace quorvan {

void UIManager::UpdateOverviewText() {}

std::string UIManager::GetVictoryConditionText() const {
    return {};
}

std::string UIManager::GetStatisticsText() const {
    return {};
}

} // namespace quorvan
