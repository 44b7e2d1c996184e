#pragma once

namespace quorvan {

class WeaponType;

// One weapon of a division's mix, and the share of its men that carry it.
class DivisionEquipment {
public:
    float Proportion = 0;
    const WeaponType *Weapon = nullptr;

    DivisionEquipment() = default;
    DivisionEquipment(float Proportion, const WeaponType *Weapon) : Proportion(Proportion), Weapon(Weapon) {}
};

} // namespace quorvan
