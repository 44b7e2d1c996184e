#pragma once

#include "platform/Vector.h"
#include "scene/Component.h"

#include <vector>

namespace quorvan {

class Camera;

// Makes an object of the world answer to taps. Of several areas under the finger the nearest wins.
class TapArea : public Component {
public:
    void Describe(Fields &fields) override;
    float DistanceTo(const Vector2 &pixel,
                     const Camera &camera) const; // in pixels; 0 on one of its parts, 1 on a text

    float Radius = 0.1f;     // world units
    float FingerRadius = 22; // pixels at the least, so that small places can be hit
    // What else belongs to it: world units from the object. Texts may lie over parts of others, which go
    // first.
    std::vector<Rect> Parts;
    std::vector<Rect> Texts;
};

} // namespace quorvan
