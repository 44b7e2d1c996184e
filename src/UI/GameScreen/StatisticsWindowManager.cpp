#include "GameScreen/StatisticsWindowManager.h"

#include "scene/Fields.h"

namespace quorvan {

void StatisticsWindowManager::Describe(Fields &) {}

void StatisticsWindowManager::ShowIntelligence() {}

} // namespace quorvan
