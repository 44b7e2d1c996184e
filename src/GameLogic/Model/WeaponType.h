#pragma once

#include <string>

namespace quorvan {

// A small arm, gun or vehicle weapon of the catalogue.
class WeaponType {
public:
    static constexpr float DISPERSION = 4000; // how far men stand apart in the field

    static constexpr int RIFLE = 1;
    static constexpr int SMG = 2;
    static constexpr int LMG = 3;
    static constexpr int HMG = 4;
    static constexpr int MORTAR = 5;
    static constexpr int MELEE = 6;
    static constexpr int AT_GUN = 7;
    static constexpr int FIELD_GUN = 8;
    static constexpr int VEHICLE_WEAPON = 9;

    std::string Name;
    int Type = RIFLE;
    float RateOfFire = 12;
    float TargetsPerStrike = 1;
    float RelativeIncapacitatingEffect = 1;
    float Calibre = 7.7f; // mm
    float MuzzleVelocity = 750;
    float RangeFactor = 2.2f;
    float Accuracy = 0.9f;
    float Reliability = 0.8f;

    WeaponType() = default;
    // The targets per strike follow from the calibre; the given number is not used.
    WeaponType(std::string Name, int Type, float RateOfFire, float TargetsPerStrike,
               float RelativeIncapacitatingEffect, float Calibre, float MuzzleVelocity, float Accuracy,
               float Reliability);

    std::string GetTypeName(int t) const;

    // Theoretical lethality, and the same spread over the men in the field.
    float GetTLI() const;
    float GetOLI() const { return GetTLI() / DISPERSION; }

    static float RangeFactorFromMuzzleVeclocityCalibre(float MuzzleVelocity, float Calibre);
    static float RangeFactorFromRange(float EffectiveRange);
};

} // namespace quorvan
