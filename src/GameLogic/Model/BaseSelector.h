#pragma once

namespace quorvan {

class Location;

// Who is told when the player taps a location: the game screen or the mission editor.
class BaseSelector {
public:
    virtual void SelectBase(Location *NewBase) = 0;

protected:
    ~BaseSelector() = default;
};

} // namespace quorvan
