#include "AirAndNavy/AircraftDictionary.h"
#include "AirAndNavy/ShipDictionary.h"
#include "GroundForces/DivisionDictionary.h"
#include "GroundForces/VehicleDictionary.h"
#include "GroundForces/WeaponDictionary.h"
#include "Model/AircraftType.h"
#include "Model/DivisionType.h"
#include "Model/VehicleType.h"
#include "Model/WarshipType.h"
#include "Model/WeaponType.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <cstdint>
#include <iterator>
#include <string>

namespace quorvan {
namespace {

// One number for all figures of a table.
class Checksum {
public:
    template <class... Figures>
    void Add(const Figures &...figures) {
        std::string text;
        (fmt::format_to(std::back_inserter(text), "{}\n", figures), ...);
        for (const char c : text)
            sum = (sum ^ static_cast<unsigned char>(c)) * 16777619;
    }
    std::uint32_t Sum() const { return sum; }

private:
    std::uint32_t sum = 2166136261;
};

// A figure among thousands is soon changed by mistake. Whoever changes one on purpose puts the new sum here.
TEST(Catalogues, KeepEveryFigure) {
    Checksum aircraft, ships, divisions, vehicles, weapons;
    for (const AircraftType &t : AircraftDictionary::AcType)
        aircraft.Add(t.Name, t.Nationality, t.Team, t.Class, t.Naval, t.Speed, t.Range, t.Maneuverability,
                     t.Armament, t.DefensiveArmament, t.BombLoad, t.TorpedoLoad, t.MaxWeaponCalibre,
                     t.Rockets, t.Fuel, t.Seaplane, t.Crew, t.MaxAltitude, t.Rarity, t.DeploymentType,
                     t.MaxSquadronSize, t.IntroDate, t.OutroDate, t.ArmString, t.ArmDefString);
    for (const WarshipType &t : ShipDictionary::ShType)
        ships.Add(t.Name, t.Nationality, t.Team, t.Class, t.Speed, t.Tonnage, t.GunPower, t.Torpedo, t.AA,
                  t.ASW, t.Submarine, t.SquadronCapacity, t.AircraftType, t.MaxSquadronSize, t.Crew,
                  t.IntroDate, t.OutroDate, t.ArmamentDescription, t.ShipNames.size());
    for (const DivisionType &t : DivisionDictionary::DvnType) {
        divisions.Add(t.Name, t.Nationality, t.MaxStrength, t.MaxGuns, t.MaxArmour, t.Airborne,
                      t.Breakthrough, t.InfiniteSupply, t.StartDate, t.EndDate, t.StartExperience,
                      t.MovementRadius, t.MovementType, t.Rarity, t.DeploymentType, t.Hidden);
        for (const VehicleUsage &usage : t.Vehicle)
            divisions.Add(usage.Vehicle->Name, usage.StartDate, usage.EndDate);
    }
    for (const VehicleType &t : VehicleDictionary::Type) {
        vehicles.Add(t.Name, t.Speed, t.Range, t.Weight, t.LightVehicle, t.Immobile, t.MainGunAmmunition);
        for (const WeaponType *weapon : t.Weapons)
            vehicles.Add(weapon->Name);
    }
    for (const WeaponType &t : WeaponDictionary::Type)
        weapons.Add(t.Name, t.Type, t.RateOfFire, t.TargetsPerStrike, t.RelativeIncapacitatingEffect,
                    t.Calibre, t.MuzzleVelocity, t.Accuracy, t.Reliability);
    EXPECT_EQ(aircraft.Sum(), 1428822254);
    EXPECT_EQ(ships.Sum(), 3753159554);
    EXPECT_EQ(divisions.Sum(), 929786344);
    EXPECT_EQ(vehicles.Sum(), 4177202641);
    EXPECT_EQ(weapons.Sum(), 4092824949);
}

} // namespace
} // namespace quorvan
