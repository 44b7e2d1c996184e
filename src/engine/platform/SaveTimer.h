#pragma once

namespace quorvan {

// Tells when to save what the player is doing: once he pauses, since nobody feels it then, and if he doesn't,
// some seconds after he began.
class SaveTimer {
public:
    // To be asked once a frame.
    bool IsDue(bool unsaved, float frameSeconds);
    static bool PlayerActs();

private:
    float pausedFor = 0; // seconds
    float unsavedFor = 0;
};

} // namespace quorvan
