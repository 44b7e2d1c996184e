#include "Opponent/AI.h"

namespace quorvan {

void AI::PlanAirForces(PlanningPass &) {}

} // namespace quorvan
