#pragma once

#include "Combat/UnitsByLocation.h"
#include "Model/Division.h"
#include "TurnEngine/GameLogic.h"

#include <array>
#include <string>
#include <vector>

namespace quorvan {

// The land fighting of one turn: a battle, day by day, at every location where both sides have men. All
// divisions already stand where they will fight.
class LandPass {
public:
    explicit LandPass(GameLogic &game) : game(game) {}

    void Run();

private:
    // What one side has at a location when the pass begins. The sums are weighted by men.
    struct Force {
        int Armour = 0;
        int Guns = 0;
        float Morale = 0;
        float Experience = 0;
        float Entrenchment = 0;
        float Equipment = 0;
        int Gone = 0;     // men who have left by order
        int Retreats = 0; // divisions that have left the battle since
    };

    // What one side still has in a battle. The morale is a sum weighted by men.
    struct Side {
        int Men = 0;
        float AttackValue = 0;
        float Morale = 0;
    };

    // What a battle has cost one side so far.
    struct Toll {
        int Infantry = 0;
        int Armour = 0;
        int Guns = 0;
        int Prisoners = 0;
        bool Cornered = false; // some fight on only because they can't retreat
    };
    using Tolls = std::array<Toll, 2>;

    // A day's losses by division slot.
    struct DayLosses {
        std::vector<int> Infantry;
        std::vector<int> Armour;
        std::vector<int> Guns;
        std::vector<int> Prisoners;
    };

    void GatherIntelligence();
    void CountForces();
    int Men(int team, const Location &location) const;

    void FightBattle(Location &location);
    void ReportStrengths(const Location &location) const;
    bool FightDay(Location &location, int day, Tolls &tolls);
    void SufferDay(Division &division, int day, Tolls &tolls);
    void Retreat(Division &division, int day, Tolls &tolls);
    Location *FindRetreat(const Division &division) const;
    bool Prevails(int team, const Location &battle, bool starves) const;
    std::array<Side, 2> SidesIn(const Location &battle) const;
    void ReportLosses(Location &location, const Tolls &tolls) const;

    void WriteHeadlines(const Location &location) const;
    std::string Outlook(const Location &location) const;
    void DigIn();

    void Log(const Location &location, const std::string &line) const;

    GameLogic &game;
    UnitsByLocation<Division> divisionsAt;
    std::array<std::vector<Force>, 2> forces; // by team and location
    DayLosses losses;
};

} // namespace quorvan
