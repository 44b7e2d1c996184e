#pragma once

#include "Model/DivisionEquipment.h"
#include "Model/VehicleUsage.h"

#include <string>
#include <vector>

namespace quorvan {

class Location;

// A kind of land formation of one nation.
class DivisionType {
public:
    static constexpr int MOVEMENT_FOOT = 0;
    static constexpr int MOVEMENT_TRUCK = 1;
    static constexpr int MOVEMENT_TANK = 2;
    static constexpr int MOVEMENT_HORSE = 3;

    static constexpr int DEPLOYMENT_ANY = 0;
    static constexpr int DEPLOYMENT_HOME = 1;
    static constexpr int DEPLOYMENT_ABROAD = 2;

    int DeploymentType = DEPLOYMENT_ANY;
    float SeaMovementRadius = 5600;      // km, as Division::SEA_TRANSPORT_RANGE
    float AirborneMovementRadius = 1200; // km, as Division::AIRBORNE_TRANSPORT_RANGE
    int Nationality = 0;
    int MaxStrength = 10000;
    int MaxGuns = 0;
    int MaxArmour = 0;
    bool Airborne = false;
    bool Breakthrough = true; // may go on from hostile ground into more hostile ground
    bool InfiniteSupply = false;
    int ImageIndex = 0;
    int StartDate = 0; // raised from this month
    int EndDate = 0;   // up to the month before this one
    float StartExperience = 0;
    std::string Name = "Division";
    int Index = 0; // position in DivisionDictionary::DvnType
    std::vector<DivisionEquipment> Equipment;
    std::vector<VehicleUsage> Vehicle;
    float MovementRadius = 500; // km
    int MovementType = MOVEMENT_FOOT;
    float Rarity = 20;
    bool Hidden = false; // not offered in the mission editor

    DivisionType() = default;
    // Without equipment the men carry rifles; without vehicles the armour is light tanks.
    DivisionType(int Index, std::string Name, int Nationality, int MaxStrength, int MaxArmour, int MaxGuns,
                 float StartExperience, int ImageIndex, int StartDate, int EndDate, float MovementRadius,
                 int MovementType, bool Airborne, std::vector<DivisionEquipment> Equipment,
                 std::vector<VehicleUsage> Vehicle, bool Breakthrough, bool InfiniteSupply, float Rarity,
                 int DeploymentType, bool Hidden);

    // What its tanks are in a month.
    const VehicleType *GetVehicle(int date) const;
    // How far its divisions march in a turn, in km.
    float GetMovementRadius(const Location *currentLocation) const;
};

} // namespace quorvan
