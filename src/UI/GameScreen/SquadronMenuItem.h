#pragma once

#include "GameScreen/UnitOfOneKindItem.h"

namespace quorvan {

class Squadron;

// A list entry that shows a squadron, as far as the viewer knows it.
class SquadronMenuItem : public UnitOfOneKindItem {
public:
    void SetSquadron(Squadron *newSqn, float intel, int Team);

    Squadron *sqn = nullptr;
};

} // namespace quorvan
