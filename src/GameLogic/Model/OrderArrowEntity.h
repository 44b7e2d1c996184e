#pragma once

namespace quorvan {

class ArrowAnimator;
class SceneObject;

// One arrow of the game screen's pool. Orders borrow them to show themselves on the map.
struct OrderArrowEntity {
    SceneObject *gObj = nullptr;
    quorvan::ArrowAnimator *ArrowAnimator = nullptr;
    bool Inactive = true; // free for the next order

    OrderArrowEntity() = default;
    OrderArrowEntity(SceneObject *g, quorvan::ArrowAnimator *animator) : gObj(g), ArrowAnimator(animator) {}
};

} // namespace quorvan
