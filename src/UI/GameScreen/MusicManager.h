#pragma once

namespace quorvan {

// The music of a game.
class MusicManager {
public:
    inline static bool MusicEnabled = true; // an option, kept for all scenes
};

} // namespace quorvan
