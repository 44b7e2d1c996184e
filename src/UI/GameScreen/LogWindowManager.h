#pragma once

#include "scene/Component.h"

#include <string>

namespace quorvan {

class Label;
class ScrollView;

// The window with the log of a battle.
class LogWindowManager : public Component {
public:
    void Describe(Fields &fields) override;

    void SetLog(std::string title, std::string log);
    void ResetPosition(); // to the top of the log

    Label *LogTitle = nullptr;
    Label *LogText = nullptr;
    ScrollView *Scroller = nullptr;
};

} // namespace quorvan
