#pragma once

#include "platform/Vector.h"
#include "scene/Component.h"

namespace quorvan {

// Puts its object at a fixed place when it starts, wherever the scene left it.
class LocationFixer : public Component {
public:
    void Describe(Fields &fields) override;
    void OnStart() override;

    Vector2 targetPosition;
};

} // namespace quorvan
