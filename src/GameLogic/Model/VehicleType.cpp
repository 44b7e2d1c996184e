/*
 * Computes a vehicle's combat value from its weapons, speed, range and weight. UpdateOLI stores
 * the result, so it must run again after any of these change.
 */
#include "Model/VehicleType.h"

#include "Model/QJM.h"
#include "Model/WeaponType.h"

#include <cmath>
#include <utility>

namespace quorvan {

VehicleType::VehicleType(std::string name, float speed, float range, float weight, float ammunition,
                         int ActionDisplayIndex, std::vector<const WeaponType *> weapons, bool lightvehicle)
    : Name(std::move(name)), Weapons(std::move(weapons)), ActionDisplayIndex(ActionDisplayIndex),
      Speed(speed), Range(range), Weight(weight), LightVehicle(lightvehicle), MainGunAmmunition(ammunition) {
    // If the main gun is the one missing, the next weapon moves to the front and sets the rate of
    // fire in UpdateOLI.
    std::erase(Weapons, nullptr); // a name that the catalogue of weapons lacks
}

// Two large guns worth 100 each count 50 apiece, 100 together, while smaller weapons count in
// full.
float VehicleType::GetTLI() const {
    // Several large guns share the crew and the targets of one.
    constexpr float LARGE = 20;
    int largeGuns = 0;
    for (const WeaponType *weapon : Weapons)
        largeGuns += weapon->Calibre > LARGE;

    float sum = 0;
    for (const WeaponType *weapon : Weapons)
        sum += weapon->Calibre > LARGE ? weapon->GetTLI() / static_cast<float>(largeGuns) : weapon->GetTLI();
    return sum;
}

void VehicleType::UpdateOLI() {
    if (Weapons.empty()) {
        OLI = 0;
        return;
    }
    const float rate = Weapons.front()->RateOfFire * 30;
    const float rapidity = QJM::RapidityOfFireFactor(rate);
    const float ammunition = QJM::AmmunitionSupplyEffect(MainGunAmmunition / rate);
    const float mobility = 0.2f * std::sqrt(Speed) * (0.08f * std::sqrt(Range));
    // A weight of 8 gives 1500 * 8 * 4 = 48000, or 24000 for a light vehicle.
    const float weight = 1500 * Weight * std::sqrt(2 * Weight) * (LightVehicle ? 0.5f : 1);
    OLI = ammunition * (rapidity * ((weight + GetTLI() * mobility) * 0.9f)) / WeaponType::DISPERSION;
}

} // namespace quorvan
