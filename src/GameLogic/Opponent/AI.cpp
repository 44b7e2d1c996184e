#include "Opponent/AI.h"

namespace quorvan {

void AI::SetDifficulty(int d) {
    if (d < 0 || d > 2)
        return;
    Difficulty = d;
    MistakeChance = (2 - d) * 20;
}

// Still to come: this side holds its ground and gives no orders.
void AI::CalculateAIOrders() {}

} // namespace quorvan
