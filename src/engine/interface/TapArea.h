#pragma once

#include "scene/Component.h"

namespace quorvan {

// Makes an object of the world answer to taps. Of several areas under the finger the nearest wins.
class TapArea : public Component {
public:
    void Describe(Fields &fields) override;

    float Radius = 0.1f;     // world units
    float FingerRadius = 22; // pixels at the least, so that small places can be hit
};

} // namespace quorvan
