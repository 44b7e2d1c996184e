#include "TurnEngine/SandboxGenerator.h"

#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Teams.h"
#include "Model/Utilities.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/SandboxManager.h"
#include "TurnEngine/VictoryCondition.h"
#include "platform/Random.h"

#include <algorithm>
#include <tuple>
#include <utility>

namespace quorvan {

namespace {

constexpr int NOBODY = -1;
constexpr int TURN_DAYS = 30;
constexpr int DRAWN_NATIONS = 27; // ids below this one may be drawn
constexpr int MOST_DRAWS = 100;   // of a whole map

int DrawNation() {
    const auto fightsElsewhere = [](int nation) {
        return nation == Nations::JAPAN || nation == Nations::COMMUNIST_CHINA ||
               nation == Nations::REPUBLIC_OF_CHINA;
    };
    int nation = Random::Range(0, DRAWN_NATIONS);
    for (int redraw = 0; redraw < 100 && fightsElsewhere(nation); ++redraw)
        nation = Random::Range(0, DRAWN_NATIONS);
    return fightsElsewhere(nation) ? Nations::GERMANY : nation;
}

} // namespace

SandboxGenerator::SandboxGenerator(GameLogic &game) : game(game), map(game.lman->location) {}

void SandboxGenerator::Run() {
    SetRules();
    std::vector<std::pair<int, int>> owners; // as in history
    for (const Location *location : map)
        owners.emplace_back(location->Team, location->Nationality);
    for (int draw = 0; draw == 0 || (draw < MOST_DRAWS && !PlayerHasLand()); ++draw) {
        for (size_t i = 0; i < map.size(); ++i)
            std::tie(map[i]->Team, map[i]->Nationality) = owners[i];
        DrawOwners();
    }
    for (Location *location : map)
        location->StrategicValue = Random::Range(0, 50);
}

void SandboxGenerator::DrawOwners() {
    const int mode = SandboxManager::BaseOwnership;
    if (mode == SandboxManager::RANDOM_FRONTLINES)
        JitterFrontLines();
    if (mode >= SandboxManager::RANDOM_NATIONS)
        DrawTeams();
    if (mode == SandboxManager::RANDOM_NATIONS || mode == SandboxManager::RANDOM_FULL)
        DrawNationalities();
    if (mode == SandboxManager::RANDOM_NATIONS)
        SmoothFronts();
}

// Where he has land, he has troops. A single nation may have drawn none.
bool SandboxGenerator::PlayerHasLand() const {
    return std::ranges::any_of(map, [](const Location *location) {
        return !location->Ocean && Utilities::IsPlayerControlled(location->EffectiveNationality(), 0);
    });
}

void SandboxGenerator::SetRules() {
    game.date = Date(SandboxManager::StartYear, SandboxManager::StartMonth, 1);
    game.IndustryScore = {SandboxManager::AxisIndustry, SandboxManager::AlliedIndustry};
    game.DynamicIndustry = true;
    game.TimeIncrement = TURN_DAYS;
    game.DisplayTimeIncrement = TURN_DAYS;
    GameLogic::PlayerTeam = SandboxManager::PlayerTeam;
    GameLogic::Difficulty = SandboxManager::Difficulty;

    VictoryCondition &rules = *game.victory;
    rules.AIAggression[Utilities::OtherTeam(GameLogic::PlayerTeam[0])] = 140;
    rules.Naval = true;
    rules.AllowNavalMoves = {true, true};
    rules.VichyFranceFormation = false;
    rules.NationalDefenceForces = false;
    rules.HistoricalWarDeclarations = false;
    rules.NuclearWeapons = true;
    Nations::DiplomaticStatus.fill(SandboxManager::DiplomacyLevel);
}

// A place that has just changed hands passes its new holder on: a front can move by several steps.
void SandboxGenerator::JitterFrontLines() {
    for (const Location *location : map)
        for (Location *neighbour : location->LandRoute)
            if (Random::Range(0, 100) < 20)
                neighbour->Team = location->Team;
}

// Gives places to the side that has had less land so far, until every place has been drawn.
void SandboxGenerator::DrawTeams() {
    for (Location *location : map)
        location->Team = NOBODY;
    int held[2] = {0, 0}; // goes on growing from draw to draw
    bool complete = false;
    for (int draw = 0; draw < 2000 && !complete; ++draw) {
        Location *drawn = map[static_cast<size_t>(Random::Range(0, static_cast<int>(map.size())))];
        drawn->Team = held[Teams::ALLIED] > held[Teams::AXIS] ? Teams::AXIS : Teams::ALLIED;
        complete = true;
        for (const Location *location : map) {
            if (location->Team == NOBODY)
                complete = false;
            else
                held[location->Team] += location->Size;
        }
    }
    for (Location *location : map)
        if (location->Team == NOBODY)
            location->Team = Random::Range(0, 2);
}

void SandboxGenerator::DrawNationalities() {
    for (Location *location : map)
        for (int attempt = 0; attempt < 10; ++attempt) {
            location->Nationality = DrawNation();
            if (location->Team == Teams::AXIS && Random::Range(0, 4) == 0)
                location->Nationality = Nations::GERMANY;
            if (Nations::GetTeam(location->Nationality) == location->Team)
                break;
        }
}

void SandboxGenerator::SmoothFronts() {
    const auto take = [](Location *location, const Location *from) {
        location->Team = from->Team;
        location->Nationality = from->Nationality;
    };
    for (int pass = 0; pass < 2; ++pass)
        for (Location *location : map) {
            for (Location *neighbour : location->LandRoute)
                if (Random::Range(0, 100) < 50)
                    take(neighbour, location);
            const auto isForeign = [location](const Location *l) { return l->Team != location->Team; };
            if (!location->LandRoute.empty() &&
                std::all_of(location->LandRoute.begin(), location->LandRoute.end(), isForeign))
                take(location, location->LandRoute.front());
        }
}

} // namespace quorvan
