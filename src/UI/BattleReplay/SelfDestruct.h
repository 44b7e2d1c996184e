#pragma once

#include "scene/Component.h"

namespace quorvan {

// Takes its object away after a while: for effects that are over by then.
class SelfDestruct : public Component {
public:
    float TimeToLive = 1; // seconds

    void Describe(Fields &fields) override;
    void OnFrame() override;
};

} // namespace quorvan
