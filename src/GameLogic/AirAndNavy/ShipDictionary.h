#pragma once

#include "Model/CatalogueTable.h"

namespace quorvan {

class WarshipType;

// The warship classes of all navies. Saved games and orders of battle name a class by its position, so
// positions never move; entry 0 stands for a ship of no known class.
class ShipDictionary {
public:
    static constexpr int COUNT = 296;
    static const CatalogueTable<WarshipType, COUNT> ShType;
};

} // namespace quorvan
