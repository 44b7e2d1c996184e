#pragma once

#include "scene/Component.h"

namespace quorvan {

// Hides what lies behind it: a window, an open list, a film. When it goes, the player may be about to press
// it once more, so that for half a second no press counts there.
class Curtain : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;

    double ShownSince() const { return shownSince; } // by Window::Time

private:
    double shownSince = 0;
};

} // namespace quorvan
