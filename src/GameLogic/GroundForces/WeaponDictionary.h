#pragma once

#include "Model/CatalogueTable.h"

#include <string_view>

namespace quorvan {

class WeaponType;

// The weapons of the ground forces, found by name.
class WeaponDictionary {
public:
    static constexpr int COUNT = 98;
    static const CatalogueTable<const WeaponType, COUNT> Type;

    // The first weapon of exactly this name, or null.
    static const WeaponType *GetWeaponTypeByName(std::string_view name);
};

} // namespace quorvan
