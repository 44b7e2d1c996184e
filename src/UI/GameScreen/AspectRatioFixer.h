#pragma once

#include "scene/Component.h"

namespace quorvan {

// Decides once whether its canvas scales with the width of the screen (narrow phones) or with its height.
class AspectRatioFixer : public Component {
public:
    void OnStart() override { UpdateAspectRatio(); }
    void UpdateAspectRatio();
};

} // namespace quorvan
