#pragma once

#include "Model/Nations.h"
#include "Model/Teams.h"
#include "TurnEngine/NewsEvent.h"
#include "platform/Vector.h"
#include "scene/Component.h"

#include <array>
#include <vector>

namespace quorvan {

class GameLogic;
class Location;

// News that comes in its month, but of a rising or a landing only where there is still somebody to rise or
// land against.
struct PlannedNews : NewsEvent {
    std::string_view Place; // empty where the news depends on none
    int Holder;             // the side that must have held it when the turn began
};

// The settings of one campaign: objectives, calendar, industry, optional rules and scripted news. There is
// one on each campaign object of the scene; the object bears the campaign's key as its name, and only the
// object of the running campaign is active.
class VictoryCondition : public Component {
public:
    // A side wins by territory when it holds all mandatory and enough of the optional objectives.
    std::vector<Location *> AxisMandatory;
    std::vector<Location *> AxisOptional;
    int AxisOptionalsRequired = 1;
    std::vector<Location *> AlliedMandatory;
    std::vector<Location *> AlliedOptional;
    int AlliedOptionalsRequired = 1;
    int VictoryTimeout = -1; // month-number from which TimeoutTeam wins, -1 for none
    int TimeoutTeam = Teams::AXIS;
    bool AlliedTerritoryVictory = true;
    bool AxisTerritoryVictory = true;

    // What a side must inflict on the other to win; below 1 there is no such target.
    int AlliedIndustryTarget = 0;
    int AxisIndustryTarget = 0;
    int AlliedCasualtyTarget = 0;
    int AxisCasualtyTarget = 0;

    bool DynamicIndustry = true;
    float IndustryImprovementRate = 1;
    int AlliedIndustry = 500;
    int AxisIndustry = 500;

    int StartMonth = 12;
    int StartYear = 1941;
    int TimeIncrement = 2;        // combat intensity of a turn
    int DisplayTimeIncrement = 2; // days a turn
    float TemperatureOffset = 0;
    Vector3 DefaultCameraPosition{-1, 0, -5};
    float DefaultCameraZoom = 8;
    std::array<float, 2> AIAggression{100, 100}; // by team
    int SurpriseAttack = -1;                     // the team that attacks by surprise in the first turn

    bool Naval = true;
    std::array<bool, 2> AllowNavalMoves{true, true}; // by team: may it transport troops by sea?
    bool NuclearWeapons = false;
    bool AltHistory = false;
    bool RandomizedReinforcements = true;
    bool OffMapSupply = true; // open ports are sources of supply
    bool HistoricalWarDeclarations = true;
    bool VichyFranceFormation = false;
    bool NationalDefenceForces = true; // militia rise when home locations fall
    int StartOffsetDays = 0;
    int PlayerTeam = Teams::ALLIED;
    std::array<int, Nations::NATION_COUNT> Diplomacy{};
    std::array<int, 2> TeamNames{-1, -1}; // the nation that names each side
    std::vector<PlannedNews> News;
    GameLogic *Game = nullptr;

    // What a side must hold to win by territory, if it can.
    struct Territory {
        bool Wins = false;
        const std::vector<Location *> &Mandatory;
        const std::vector<Location *> &Optional;
        int OptionalsRequired = 1;

        bool Asks(const Location &l) const;
        bool IsWonBy(int team) const;
    };
    Territory TerritoryOf(int team) const;

    void OnCreate() override;
    void Describe(Fields &fields) override;
};

} // namespace quorvan
