#include "GameScreen/UIManager.h"

namespace quorvan {

void UIManager::SetupTabText(const Location *) {}

} // namespace quorvan
