#include "Model/WeaponType.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace quorvan {

WeaponType::WeaponType(std::string Name, int Type, float RateOfFire, float,
                       float RelativeIncapacitatingEffect, float Calibre, float MuzzleVelocity,
                       float Accuracy, float Reliability)
    : Name(std::move(Name)), Type(Type), RateOfFire(RateOfFire),
      TargetsPerStrike(std::max(0.15f * Calibre * Calibre - 2 * Calibre, 1.0f)),
      RelativeIncapacitatingEffect(RelativeIncapacitatingEffect), Calibre(Calibre),
      MuzzleVelocity(MuzzleVelocity),
      RangeFactor(RangeFactorFromMuzzleVeclocityCalibre(MuzzleVelocity, Calibre)), Accuracy(Accuracy),
      Reliability(Reliability) {}

std::string WeaponType::GetTypeName(int t) const {
    switch (t) {
    case RIFLE:
        return "Rifle";
    case SMG:
        return "Submachine gun";
    case LMG:
        return "Light machine gun";
    case HMG:
        return "Heavy machine gun";
    case MORTAR:
        return "Mortar";
    case MELEE:
        return "Melee";
    default:
        return "";
    }
}

float WeaponType::GetTLI() const {
    return RateOfFire * 60 * TargetsPerStrike * RelativeIncapacitatingEffect * RangeFactor * Accuracy *
           Reliability;
}

float WeaponType::RangeFactorFromMuzzleVeclocityCalibre(float MuzzleVelocity, float Calibre) {
    return MuzzleVelocity * 0.007f * std::sqrt(Calibre * 0.01f);
}

float WeaponType::RangeFactorFromRange(float EffectiveRange) {
    return std::sqrt(EffectiveRange + 0.001f) + 1;
}

} // namespace quorvan
