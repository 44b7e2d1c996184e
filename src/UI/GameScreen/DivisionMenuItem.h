#pragma once

#include "GameScreen/UnitOfOneKindItem.h"

namespace quorvan {

class Division;

// A list entry that shows a division, as far as the viewer knows it.
class DivisionMenuItem : public UnitOfOneKindItem {
public:
    void SetDivision(Division *newDvn, float intel, int Team);

    Division *dvn = nullptr;
};

} // namespace quorvan
