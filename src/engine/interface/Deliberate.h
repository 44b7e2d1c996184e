#pragma once

#include "scene/Component.h"

namespace quorvan {

// Belongs on what costs something: the end of a turn, the answers to a question, news that is read once. It
// takes no press before it has lain open for half a second, since that press was meant for something else,
// and a double press only once.
class Deliberate : public Component {
public:
    void OnEnable() override;
    void OnFrame() override;

    bool IsReady() const;

private:
    double coveredUntil = 0; // by Window::Time
};

} // namespace quorvan
