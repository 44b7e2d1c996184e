#pragma once

#include "Model/CatalogueTable.h"

namespace quorvan {

class AircraftType;

// The aircraft that squadrons fly. Saved games, orders of battle and several rules name an entry by its
// position, so positions never move; entry 0 stands for no type at all.
class AircraftDictionary {
public:
    static constexpr int COUNT = 394;
    static const CatalogueTable<const AircraftType, COUNT> AcType;
};

} // namespace quorvan
