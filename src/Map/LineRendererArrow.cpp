#include "LineRendererArrow.h"

#include "drawing/LineRenderer.h"
#include "scene/SceneObject.h"

#include <algorithm>

namespace quorvan {

namespace {
constexpr float HeadLength = 0.4f; // world units, and the largest share of a short arrow
constexpr float ShaftWidth = 0.4f; // of the head's
} // namespace

void LineRendererArrow::UpdateArrow() {
    if (!cachedLineRenderer)
        cachedLineRenderer = Object()->Get<LineRenderer>();
    if (!cachedLineRenderer)
        return;
    const float length = Distance(ArrowOrigin, ArrowTarget);
    PercentHead = length > 1 ? HeadLength / length : HeadLength;
    const float neck = 0.999f - PercentHead, base = 1 - PercentHead;
    const float shaft = ShaftWidth * Thickness;
    cachedLineRenderer->Curve.Keys = {{0, shaft}, {neck, shaft}, {base, Thickness}, {1, 0}};
    const auto along = [&](float share) { return Mix(ArrowOrigin, ArrowTarget, share); };
    cachedLineRenderer->Points = {ArrowOrigin, along(neck), along(base), ArrowTarget};
}

} // namespace quorvan
