#include "Model/DivisionType.h"

#include "GroundForces/VehicleDictionary.h"
#include "GroundForces/WeaponDictionary.h"
#include "Model/Division.h"

#include <utility>

namespace quorvan {

DivisionType::DivisionType(int Index, std::string Name, int Nationality, int MaxStrength, int MaxArmour,
                           int MaxGuns, float StartExperience, int ImageIndex, int StartDate, int EndDate,
                           float MovementRadius, int MovementType, bool Airborne,
                           std::vector<DivisionEquipment> Equipment, std::vector<VehicleUsage> Vehicle,
                           bool Breakthrough, bool InfiniteSupply, float Rarity, int DeploymentType,
                           bool Hidden)
    : DeploymentType(DeploymentType), Nationality(Nationality), MaxStrength(MaxStrength), MaxGuns(MaxGuns),
      MaxArmour(MaxArmour), Airborne(Airborne), Breakthrough(Breakthrough), InfiniteSupply(InfiniteSupply),
      ImageIndex(ImageIndex), StartDate(StartDate), EndDate(EndDate), StartExperience(StartExperience),
      Name(std::move(Name)), Index(Index), Equipment(std::move(Equipment)), Vehicle(std::move(Vehicle)),
      MovementRadius(MovementRadius), MovementType(MovementType), Rarity(Rarity), Hidden(Hidden) {
    if (this->Equipment.empty())
        this->Equipment.emplace_back(1.0f, WeaponDictionary::GetWeaponTypeByName("Rifle"));
    if (this->Vehicle.empty())
        this->Vehicle.emplace_back(VehicleDictionary::GetVehicleTypeByName("Light Tank"), 0, 9999999);
}

const VehicleType *DivisionType::GetVehicle(int date) const {
    for (const VehicleUsage &usage : Vehicle)
        if (usage.StartDate <= date && date < usage.EndDate)
            return usage.Vehicle;
    return VehicleDictionary::GetDefaultVehicleForNation(Nationality);
}

float DivisionType::GetMovementRadius(const Location *) const {
    return MovementRadius * 1.3f;
}

} // namespace quorvan
