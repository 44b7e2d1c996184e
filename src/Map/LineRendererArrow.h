#pragma once

#include "platform/Vector.h"
#include "scene/Component.h"

namespace quorvan {

class LineRenderer;

// Shapes a line into an arrow with a wide head.
class LineRendererArrow : public Component {
public:
    void OnStart() override { UpdateArrow(); }

    void UpdateArrow();

    float PercentHead = 0.4f; // the head's share of the length
    float Thickness = 1;      // of the line's own width
    Vector3 ArrowOrigin;
    Vector3 ArrowTarget; // the tip as it is drawn now

private:
    LineRenderer *cachedLineRenderer = nullptr;
};

} // namespace quorvan
