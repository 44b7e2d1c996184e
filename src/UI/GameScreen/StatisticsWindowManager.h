#pragma once

#include "scene/Component.h"

namespace quorvan {

// The window with intelligence reports, records, diplomacy and the encyclopedia.
class StatisticsWindowManager : public Component {
public:
    void Describe(Fields &fields) override;

    void ShowIntelligence();
};

} // namespace quorvan
