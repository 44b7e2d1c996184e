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
    return unsaved && (pausedFor > Pause || unsavedFor > Longest);
}

} // namespace quorvan
