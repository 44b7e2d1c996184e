#include "GameScreen/TaskForceMenuItem.h"

#include "GameScreen/UnitMenuItem.h"
#include "Model/TaskForce.h"

namespace quorvan {

void TaskForceMenuItem::SetTaskForce(TaskForce *newTf, float intel, int Team) {
    tf = newTf;
    ShowUnit(*tf, UnitMenuItem::TextOf(*tf, intel), Team);
}

} // namespace quorvan
