#pragma once

#include "platform/Vector.h"
#include "scene/Component.h"

namespace quorvan {

class LineRenderer;

// Draws how far units reach, as a polygon around their location.
class RangeCircleRenderer : public Component {
public:
    void Describe(Fields &fields) override;
    void OnCreate() override;

    void SetupCircle(const Vector3 &CentrePos);

    LineRenderer *lr = nullptr;
    int segments = 4;
    float radius = 2; // km
};

} // namespace quorvan
