#pragma once

#include "platform/Vector.h"
#include "scene/Component.h"

namespace quorvan {

// Moves its object a little way whenever it is shown, and leaves it there.
class Drift : public Component {
public:
    Vector3 Way;
    float Duration = 10; // seconds

    void Describe(Fields &fields) override;
    void OnCreate() override;
    void OnEnable() override { time = 0; }
    void OnFrame() override;

private:
    Vector3 start;
    float time = 0;
};

} // namespace quorvan
