#pragma once

#include "platform/Vector.h"
#include "scene/Component.h"

namespace quorvan {

class LineRenderer;
class LineRendererArrow;

// Lets an order's arrow grow from its origin to its target, whenever it is drawn or shown again.
class ArrowAnimator : public Component {
public:
    static constexpr float ANIMATION_DONE = 200;

    void Describe(Fields &fields) override;
    void OnCreate() override;
    void OnEnable() override { Lerp = 0; }
    void OnAfterFrame() override;

    void ResetArrow();
    // Later legs of a path wait for those before them and grow faster.
    void SetLeg(int queue);

    Vector3 StartPos;
    Vector3 EndPos;
    Vector3 ArrowVector;
    float Lerp = 0;      // below 0 it waits unseen, up to 1 it grows
    float LerpSpeed = 2; // a second
    LineRendererArrow *lra = nullptr;
    LineRenderer *lr = nullptr;

private:
    float baseSpeed = 2;
};

} // namespace quorvan
