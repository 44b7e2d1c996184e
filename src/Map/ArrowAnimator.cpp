#include "ArrowAnimator.h"

#include "LineRendererArrow.h"
#include "drawing/LineRenderer.h"
#include "scene/Fields.h"
#include "scene/Scene.h"

namespace quorvan {

void ArrowAnimator::Describe(Fields &fields) {
    fields("LerpSpeed", LerpSpeed);
}

void ArrowAnimator::OnCreate() {
    lra = Object()->Get<LineRendererArrow>();
    lr = Object()->Get<LineRenderer>();
    baseSpeed = LerpSpeed;
}

void ArrowAnimator::ResetArrow() {
    StartPos = lra->ArrowOrigin;
    EndPos = lra->ArrowTarget;
    ArrowVector = EndPos - StartPos;
    Lerp = 0;
}

void ArrowAnimator::SetLeg(int queue) {
    Lerp = static_cast<float>(-queue);
    LerpSpeed = queue == 0 ? baseSpeed : 1.5f * baseSpeed;
}

void ArrowAnimator::OnAfterFrame() {
    if (Lerp == ANIMATION_DONE)
        return;
    Lerp += LerpSpeed * Scene()->FrameSeconds();
    if (Lerp > 1) {
        Lerp = ANIMATION_DONE;
        lra->ArrowTarget = EndPos;
    } else {
        lr->Visible = Lerp >= 0;
        if (Lerp >= 0)
            lra->ArrowTarget = StartPos + ArrowVector * Lerp;
    }
    lra->UpdateArrow();
}

} // namespace quorvan
