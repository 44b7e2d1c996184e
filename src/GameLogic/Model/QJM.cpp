#include "Model/QJM.h"

#include "Model/Division.h"
#include "Model/Location.h"
#include "platform/Log.h"

#include <algorithm>
#include <cmath>

namespace quorvan {

float QJM::CalculateVulnerabilityFactor(float N, float uv, float ru, float Se, float Sf, float vr) {
    constexpr float WORST = 0.6f;
    if (ru <= 0 || Sf <= 0) // at sea, or without any attack value
        return WORST;
    float v = uv / ru * N * std::sqrt(Se / Sf) * vr / Sf;
    if (v > 0.3f)
        v = 0.3f + (v - 0.3f) * 0.1f;
    return std::max(1 - v, WORST);
}

float QJM::CasualtySizeStrengthFactor(float s) {
    return s > 0 ? std::min(7500 / s + 0.525f, 5.0f) : 5;
}

float QJM::CasualtyOppositionFactor(float p_p) {
    return std::max(0.2f / (p_p + 0.11f) - 0.06f * p_p + 0.85f, 0.05f);
}

float QJM::EntrenchmentFactor(float e) {
    return (0.6f * e + 100) / 100;
}

float QJM::MoraleFactor(float m) {
    return std::clamp(1.2f - 0.25f / (0.01f * m + 0.2f), 0.1f, 1.0f);
}

float QJM::ExperienceFactor(float e) {
    return (e + 30) / 60;
}

float QJM::RapidityOfFireFactor(float r) {
    return std::clamp(1 - 10 / (r + 18), 0.4f, 1.0f);
}

float QJM::AmmunitionSupplyEffect(float a) {
    return std::clamp((std::sqrt(a * 100 * 60) + 20) * 0.01f, 0.2f, 1.0f);
}

float QJM::OvercrowdingFactor(int s) {
    if (s <= OVERCROWDING_THRESHOLD)
        return 1;
    return 1 + static_cast<float>(s - OVERCROWDING_THRESHOLD) * 1.5e-6f;
}

float QJM::CalculateCasualtyRate(const Division *dvn, float TotalForceSize, float OppositionFactor) {
    float rate = CasualtyRate(dvn->Team == dvn->Location->Team, TotalForceSize, OppositionFactor);
    if (dvn->Nationality == Nations::JAPAN)
        rate *= 1.9f;
    if (dvn->Nationality == Nations::REPUBLIC_OF_CHINA || dvn->Nationality == Nations::COMMUNIST_CHINA)
        rate *= 2.25f;
    return rate;
}

float QJM::CasualtyRate(bool defends, float TotalForceSize, float OppositionFactor) {
    const float base = defends ? 0.015f : 0.028f;
    const float size = CasualtySizeStrengthFactor(TotalForceSize);
    const float opposition = CasualtyOppositionFactor(OppositionFactor);
    const float rate = opposition * (base * size);
    if (rate < 0)
        Log::Error("Negative cas rate! Base ", base, ", SS factor ", size, ", Opp factor", opposition);
    return rate * 1.7f;
}

float QJM::MoraleLoss(float casualties, float men, float impact, float experience, float mobility) {
    return casualties * impact * 10000 / men * (1 - experience / 150) * (mobility + 1) * 0.5f;
}

} // namespace quorvan
