#include "Opponent/AI.h"

#include "GameScreen.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/UnitManager.h"
#include "Model/Utilities.h"
#include "Opponent/Posture.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/VictoryCondition.h"
#include "platform/Random.h"
#include "scene/Fields.h"

#include <algorithm>
#include <cmath>

namespace quorvan {

void AI::OnStart() {
    OtherTeam = Utilities::OtherTeam(team);
}

void AI::Describe(Fields &fields) {
    fields("ui", ui);
    fields("uman", uman);
    fields("lman", lman);
    fields("game", game);
    fields("AggressionFactor", AggressionFactor);
    fields("AntiBorderGore", AntiBorderGore);
    fields("RecordNotes", RecordNotes);
}

void AI::SetDifficulty(int d) {
    if (d < EASY || d > HARD)
        return;
    Difficulty = d;
    MistakeChance = static_cast<float>(HARD - d) * 20;
}

void AI::MakeNote(const std::string &s) {
    notes += s + "\n\n";
}

bool AI::MistakeMade() const {
    return MistakeChance > static_cast<float>(Random::Range(0, 100));
}

float AI::Aggression() const {
    return SoundAggression(ScenarioAggression * AggressionFactor);
}

float AI::SoundAggression(float a) {
    return std::isfinite(a) ? std::max(a, 1.0f) : 100;
}

// Who wins when the time is up only has to hold out.
const Posture &AI::ChoosePosture() const {
    constexpr int MONTHS = 36; // who has longer to wait must conquer first
    const VictoryCondition &goal = *game->victory;
    const bool undecided = game->victor == -1;
    const bool holdsOut = undecided && goal.VictoryTimeout != -1 && goal.TimeoutTeam == team &&
                          goal.VictoryTimeout - GameLogic::DateStatic <= MONTHS;
    return holdsOut ? HOLDS_OUT : CONQUERS;
}

bool AI::EnemyNeeds(const Location &l) const {
    return game->victory->TerritoryOf(OtherTeam).Asks(l);
}

int AI::EnemyLacks() const {
    const VictoryCondition::Territory goal = game->victory->TerritoryOf(OtherTeam);
    const auto held = static_cast<int>(std::ranges::count(goal.Optional, OtherTeam, &Location::Team));
    const auto lacking = static_cast<int>(std::ranges::count(goal.Mandatory, team, &Location::Team));
    return lacking + std::max(goal.OptionalsRequired - held, 0);
}

} // namespace quorvan
