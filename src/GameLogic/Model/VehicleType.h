#pragma once

#include <string>
#include <vector>

namespace quorvan {

class WeaponType;

// A tank, assault gun or armoured car with its weapons.
class VehicleType {
public:
    std::string Name = "Default Vehicle";
    std::vector<const WeaponType *> Weapons; // main gun first
    int ActionDisplayIndex = 0;              // its picture in the battle replay
    float Speed = 0;
    float Range = 0;
    float Weight = 0;
    bool LightVehicle = false;
    bool Immobile = false;
    float MainGunAmmunition = 0;
    float OLI = 0; // 0 until UpdateOLI has run

    VehicleType() = default;
    VehicleType(std::string name, float speed, float range, float weight, float ammunition,
                int ActionDisplayIndex, std::vector<const WeaponType *> weapons, bool lightvehicle);

    float GetTLI() const;
    void UpdateOLI();
    float GetOLI() const { return OLI; }
};

} // namespace quorvan
