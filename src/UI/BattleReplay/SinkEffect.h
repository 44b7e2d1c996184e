#pragma once

#include "scene/Component.h"

#include <vector>

namespace quorvan {

class Picture;
class SpriteMask;

// On the sprite of a ship: once it sinks, the sprite goes down and rolls over for two seconds, and the mask
// beside it hides more and more of it.
class SinkEffect : public Component {
public:
    bool Sinking = false;
    bool ControlAlphaCutoff = true; // only one of those that share a mask

    void Describe(Fields &fields) override;
    void OnStart() override;
    void OnFrame() override;

private:
    std::vector<const Picture *> SinkEffectMask; // the shapes that the water may take
    Ref<SpriteMask> SinkMask;
    float MaxRotation = 0; // degrees
    float SinkTimer = 0;
};

} // namespace quorvan
