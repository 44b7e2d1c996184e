#pragma once

#include "Model/CatalogueTable.h"

namespace quorvan {

class DivisionType;

// The kinds of land formation that the nations field. Saved games, orders of battle and several rules name
// an entry by its position, so positions never move; entry 0 is the generic division.
class DivisionDictionary {
public:
    static constexpr int COUNT = 158;
    static const CatalogueTable<const DivisionType, COUNT> DvnType;

    // Positions that more than one rule names.
    static constexpr int FREE_FRENCH_DIVISION = 39;
    static constexpr int YUGOSLAV_PARTISAN_DIVISION = 108;
};

} // namespace quorvan
