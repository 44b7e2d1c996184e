#pragma once

#include "platform/Vector.h"
#include "scene/Component.h"

namespace quorvan {

// Decides how large the things on its canvas are: whether they grow with the width of the screen (narrow
// phones) or with its height, and how much room there must be for them. It does so at the start and whenever
// the screen or its layout changes.
class AspectRatioFixer : public Component {
public:
    void OnStart() override;
    void OnFrame() override;
    void UpdateAspectRatio();

private:
    bool HasTwoHalves() const;

    Vector2
        smallest; // the canvas's reference size: where things lie below each other, all of them fit into it
    bool holdsMap = false;
    Vector2 decidedFor;
    bool decidedForHalves = false;
};

} // namespace quorvan
