/*
 * Empties the four stores, destroying their units and leaving any pointers to them dangling.
 */
#include "Model/UnitStore.h"

#include "Model/Division.h"
#include "Model/Ship.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"

namespace quorvan {

void UnitStore::Clear() {
    units<Division>.clear();
    units<Squadron>.clear();
    units<TaskForce>.clear();
    units<Ship>.clear();
}

} // namespace quorvan
