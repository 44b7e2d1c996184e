#pragma once

#include "GameScreen/UnitOfOneKindItem.h"

namespace quorvan {

class TaskForce;

// A list entry that shows a task force, as far as the viewer knows it.
class TaskForceMenuItem : public UnitOfOneKindItem {
public:
    void SetTaskForce(TaskForce *newTf, float intel, int Team);

    TaskForce *tf = nullptr;
};

} // namespace quorvan
