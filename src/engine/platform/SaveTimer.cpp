#include "platform/SaveTimer.h"

#include "platform/Input.h"

namespace quorvan {

bool SaveTimer::PlayerActs() {
    return !Input::PointerSteps().empty() || !Input::Keys().empty();
}

bool SaveTimer::IsDue(bool unsaved, float frameSeconds) {
    constexpr float Pause = 0.5f, Longest = 5;
    pausedFor = PlayerActs() ? 0 : pausedFor + frameSeconds;
    unsavedFor = unsaved ? unsavedFor + frameSeconds : 0;
    if (!unsaved || (pausedFor <= Pause && unsavedFor <= Longest))
        return false;
    pausedFor = Pause - Longest; // should it fail, the next try waits until he has done something, or as long
    unsavedFor = 0;
    return true;
}

} // namespace quorvan
