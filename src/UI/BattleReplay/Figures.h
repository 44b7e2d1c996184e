#pragma once

#include "platform/Vector.h"

namespace quorvan {

class SceneObject;

// What the figures of the battle replay have in common.
class Figures {
public:
    // A copy of a hidden form, shown under its new parent. Nothing comes of a form that is missing.
    static SceneObject *ShowCopy(const SceneObject *form, SceneObject &parent);
    // Moves a figure in the directions that are its own when it is turned.
    static void Move(SceneObject &figure, const Vector3 &step);
    // Lets all particle systems in an effect send anew, for so many seconds.
    static void SendFor(const SceneObject &effect, float seconds);
};

} // namespace quorvan
