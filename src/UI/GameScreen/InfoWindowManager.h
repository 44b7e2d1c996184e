#pragma once

#include "scene/Component.h"

namespace quorvan {

class Unit;

// The window with all that is known of one unit.
class InfoWindowManager : public Component {
public:
    void Describe(Fields &fields) override;

    void SetUnit(const Unit *u);
};

} // namespace quorvan
