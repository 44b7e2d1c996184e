#pragma once

#include "Model/Squadron.h"
#include "TurnEngine/GameLogic.h"

#include <string>

namespace quorvan {

// One engagement between two squadrons, fought in rounds until one side breaks off, runs out of fuel or has
// no aircraft left. Squadron::Strength stays as it is: the caller takes the losses.
class Dogfight {
public:
    struct Side {
        quorvan::Squadron &Squadron;
        int Strength; // aircraft in the fight
        float Handicap;
        float RetreatThreshold; // share of them that may be lost before the side breaks off
        int Losses = 0;

        int Left() const { return Strength - Losses; }
        const AircraftType &Type() const { return *Squadron.Type; }
    };

    Dogfight(GameLogic &game, const Side &attacker, const Side &defender, int category)
        : game(game), attacker(attacker), defender(defender), category(category) {}

    // The aircraft lost by the attacker and by the defender.
    GameLogic::PerTeam Fight();

private:
    bool DefenderGetsAway() const;
    bool FightRounds();
    template <class TailExposed>
    void Duel(Side &shooters, Side &targets, float worstPosition, TailExposed tailExposed);
    bool BurnFuel();

    static bool LosesHeart(const Side &side);
    static bool Hits(float armament, const Side &shooters, int odds);
    void Log(const Side &where, const std::string &line) const;

    GameLogic &game;
    Side attacker;
    Side defender;
    int category;
};

} // namespace quorvan
