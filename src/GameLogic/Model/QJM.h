#pragma once

namespace quorvan {

class Division;

// The formulas that turn the state of the forces at a location into the factors of a day of land combat.
class QJM {
public:
    static constexpr int OVERCROWDING_THRESHOLD = 100000; // men of one side at one location

    // N men with an entrenchment factor uv on ground of defence ru; Se and Sf are the enemy's and the side's
    // own attack values.
    static float CalculateVulnerabilityFactor(float N, float uv, float ru, float Se, float Sf, float vr);
    static float CasualtySizeStrengthFactor(float s);
    static float CasualtyOppositionFactor(float p_p);
    static float EntrenchmentFactor(float e);
    static float MoraleFactor(float m);
    static float ExperienceFactor(float e);
    static float RapidityOfFireFactor(float r);
    static float AmmunitionSupplyEffect(float a);
    static float OvercrowdingFactor(int s);
    // The share of the division's men lost in a day. The opposition factor is its side's power divided by the
    // enemy's.
    static float CalculateCasualtyRate(const Division *dvn, float TotalForceSize, float OppositionFactor);
    static float CasualtyRate(bool defends, float TotalForceSize, float OppositionFactor); // of most nations
    // What casualties among so many men cost them of their morale.
    static float MoraleLoss(float casualties, float men, float impact, float experience, float mobility);
};

} // namespace quorvan
