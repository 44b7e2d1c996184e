#include "Opponent/AI.h"

namespace quorvan {

void AI::PlanNavy(PlanningPass &) {}

} // namespace quorvan
