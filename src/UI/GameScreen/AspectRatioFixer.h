#pragma once

#include "platform/Vector.h"
#include "scene/Component.h"

namespace quorvan {

// Decides whether its canvas scales with the width of the screen (narrow phones) or with its height, at the
// start and whenever the screen is turned.
class AspectRatioFixer : public Component {
public:
    void OnStart() override { UpdateAspectRatio(); }
    void OnFrame() override;
    void UpdateAspectRatio();

private:
    Vector2 decidedFor;
};

} // namespace quorvan
