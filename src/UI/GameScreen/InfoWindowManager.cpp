#include "GameScreen/InfoWindowManager.h"

#include "scene/Fields.h"

namespace quorvan {

void InfoWindowManager::Describe(Fields &) {}

void InfoWindowManager::SetUnit(const Unit *) {}

} // namespace quorvan
