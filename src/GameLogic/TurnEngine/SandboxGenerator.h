#pragma once

#include <vector>

namespace quorvan {

class GameLogic;
class Location;

// Turns the map of a campaign into that of a sandbox game: who holds what, and the sandbox's own rules.
class SandboxGenerator {
public:
    explicit SandboxGenerator(GameLogic &game);
    void Run();

private:
    void SetRules();
    void DrawOwners();
    bool PlayerHasLand() const;
    void JitterFrontLines();
    void DrawTeams();
    void DrawNationalities();
    void SmoothFronts();

    GameLogic &game;
    const std::vector<Location *> &map;
};

} // namespace quorvan
