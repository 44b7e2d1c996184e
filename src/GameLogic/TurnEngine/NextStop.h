#pragma once

#include "Model/Location.h"

namespace quorvan {

class Division;
class Unit;

// Where a unit should go first that can't reach its target in one turn. Whoever always goes there arrives.
class NextStop {
public:
    // Whether it would attack from ground that is still to be taken, which few kinds can.
    static bool NeedsBreakthrough(const Division &division, const Location &target);
    // A place to march to now, on the way that has the fewest foreign places to take; the division's own
    // where that one is still to be taken. Nothing where no road leads.
    static const Location *OnLand(const Division &division, const Location &target);
    // A coast of the unit's side, on the shortest way whose legs are all within the range.
    static const Location *AtSea(const Unit &unit, const Location &target, float range);
    // The nearest place of its side from which the target is within the range.
    static const Location *InTheAir(const Unit &unit, const Location &target, float range, bool onCoast);
};

} // namespace quorvan
