#include "GameScreen/UIManager.h"

namespace quorvan {

void UIManager::ShowAARText() {}

void UIManager::ShowReinforcements() {
    ReviewIndex = REVIEW_REINFORCEMENTS;
}

std::string UIManager::CreateListString(std::span<const std::string>, std::string_view) {
    return {};
}

} // namespace quorvan
