#pragma once

#include "Model/CatalogueTable.h"
#include "Model/DivisionEquipment.h"

#include <vector>

namespace quorvan {

// Weapon mixes of whole infantry divisions: what share of the men carries which weapon.
class DivisionEquipmentDictionary {
public:
    static constexpr int COUNT = 3;
    static const CatalogueTable<const std::vector<DivisionEquipment>, COUNT> Equipment;
};

} // namespace quorvan
