/*
 * Turns the vehicle table into VehicleType objects and finds them by name. The first call to
 * types() builds one vector, which the read-only Type table and Initialise() then share, so
 * ratings written by Initialise() show through pointers handed out earlier. Nothing here resizes
 * the vector after that, which keeps those pointers valid.
 */
#include "GroundForces/VehicleDictionary.h"

#include "GroundForces/VehicleTable.h"
#include "GroundForces/WeaponDictionary.h"
#include "Model/Nations.h"
#include "Model/VehicleType.h"

#include <algorithm>
#include <span>

namespace quorvan {

namespace {

// Repeats a weapon's pointer once for each gun fitted: M3 Stuart has one 37mm gun M6 and three
// M1919 Browning, giving four entries with the main gun first.
std::vector<const WeaponType *> arm(std::span<const vehicles::Mount> mounts) {
    std::vector<const WeaponType *> weapons;
    for (const vehicles::Mount &mount : mounts)
        if (!mount.Weapon.empty())
            weapons.insert(weapons.end(), mount.Count, WeaponDictionary::GetWeaponTypeByName(mount.Weapon));
    return weapons;
}

std::vector<VehicleType> &types() {
    static_assert(std::size(vehicles::TABLE) == VehicleDictionary::COUNT);
    static std::vector<VehicleType> types = [] {
        std::vector<VehicleType> made;
        made.reserve(VehicleDictionary::COUNT);
        for (const vehicles::Row &row : vehicles::TABLE)
            made.emplace_back(std::string(row.Name), row.Speed, row.Range, row.Weight, row.MainGunAmmunition,
                              row.ActionDisplayIndex, arm(row.Weapons), row.LightVehicle);
        return made;
    }();
    return types;
}

const VehicleType *build() {
    return types().data();
}

} // namespace

constinit const CatalogueTable<const VehicleType, VehicleDictionary::COUNT> VehicleDictionary::Type{build};

const VehicleType *VehicleDictionary::GetVehicleTypeByName(std::string_view name) {
    const auto found = std::ranges::find(Type, name, &VehicleType::Name);
    return found == Type.end() ? nullptr : found;
}

// Both names must stay in the vehicle table, or this returns null.
const VehicleType *VehicleDictionary::GetDefaultVehicleForNation(int nation) {
    return GetVehicleTypeByName(nation == Nations::JAPAN ? "Type 95 Ha-Go" : "M3 Stuart");
}

void VehicleDictionary::Initialise() {
    for (VehicleType &type : types())
        type.UpdateOLI();
}

} // namespace quorvan
