/*
 * Builds the WeaponType objects from the weapon table on first use and finds them by exact name.
 * The vector is a function-local static that is not changed afterwards, so the pointers that
 * vehicles keep to their weapons stay valid.
 */
#include "GroundForces/WeaponDictionary.h"

#include "GroundForces/WeaponTable.h"

#include <algorithm>
#include <vector>

namespace quorvan {

namespace {

const WeaponType *build() {
    static_assert(std::size(weapons::TABLE) == WeaponDictionary::COUNT);
    static const std::vector<WeaponType> types = [] {
        std::vector<WeaponType> made;
        made.reserve(WeaponDictionary::COUNT);
        for (const weapons::Row &row : weapons::TABLE)
            made.emplace_back(std::string(row.Name), row.Type, row.RateOfFire, 1, 1, row.Calibre,
                              row.MuzzleVelocity, row.Accuracy, row.Reliability);
        return made;
    }();
    return types.data();
}

} // namespace

// Constant-initialised, so it can be used during start-up whatever the order of static
// initialisers.
constinit const CatalogueTable<const WeaponType, WeaponDictionary::COUNT> WeaponDictionary::Type{build};

const WeaponType *WeaponDictionary::GetWeaponTypeByName(std::string_view name) {
    const auto found = std::ranges::find(Type, name, &WeaponType::Name);
    return found == Type.end() ? nullptr : found;
}

} // namespace quorvan
