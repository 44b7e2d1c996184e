#pragma once

#include "Model/Teams.h"
#include "scene/Component.h"

#include <string>

namespace quorvan {

class GameLogic;

// A computer opponent: plans the orders of one side at the start of a turn.
class AI : public Component {
public:
    int team = Teams::AXIS; // the side it commands
    int OtherTeam = Teams::ALLIED;
    int Difficulty = 2;
    int MistakeChance = 0; // per cent
    float ScenarioAggression = 100;
    bool Historical = true; // keeps to the calendar of the historical war
    std::string notes;      // the commander's thoughts, from the last planning
    GameLogic *game = nullptr;

    void SetDifficulty(int d);
    void CalculateAIOrders();
};

} // namespace quorvan
