#pragma once

#include "Model/UnitManager.h"
#include "Opponent/Posture.h"

#include <array>
#include <vector>

namespace quorvan {

// What a computer opponent works out at the start of one planning pass, and what its later phases book there.
// Gone when the pass ends. Tables by place are read with the ranked index of a location.
class PlanningPass {
public:
    const quorvan::Posture &Posture;

    // The units that this planner gives orders to, in the order of their slots: those of its side that no
    // player commands. Every one stands at a place with a ranked index.
    std::vector<Division *> Divisions;
    std::vector<Squadron *> Squadrons;
    std::vector<TaskForce *> TaskForces;

    // Forces of both sides, those of the players too.
    std::vector<float> DivisionPower;               // by Unit::Index
    std::array<std::vector<int>, 2> GroundStrength; // by team and place; on hostile land what is believed
    std::vector<float> OwnGroundStrength;
    std::vector<float> OwnAA;
    std::vector<float> OwnNavalPower;
    std::vector<float> EnemyNavalPower;

    int EnemyLacks = 1;      // places that he must still take to win
    float GarrisonShare = 1; // of what the places of the side demand, so that enough is left to attack with

    // Ground strength beyond what the side's places need.
    float TotalExcessStrength = 0; // shortages count against it
    float SurplusStrength = 0;     // shortages don't

    std::vector<int> PlannedAttacks;   // paradrops, offensives and air strikes
    std::vector<float> TurnsToTake;    // that hostile places may hold out
    std::vector<float> TargetRating;   // of hostile places
    std::vector<float> AttackPriority; // above 0 where the side attacks or is still fighting
    std::vector<float> OffensivePower; // sent to attack directly; 0 for no target, -1 for one given up

    PlanningPass(std::size_t places, const quorvan::Posture &posture)
        : Posture(posture), DivisionPower(UnitManager::MAX_DVNS), GroundStrength{std::vector<int>(places),
                                                                                 std::vector<int>(places)},
          OwnGroundStrength(places), OwnAA(places), OwnNavalPower(places), EnemyNavalPower(places),
          PlannedAttacks(places), TargetRating(places), AttackPriority(places), OffensivePower(places) {}
};

} // namespace quorvan
