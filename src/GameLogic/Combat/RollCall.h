#pragma once

#include <string>
#include <vector>

namespace quorvan {

class Division;
class GameLogic;
class Squadron;

// An armistice, an annexation or a coup takes units out of the war without a battle, or over to the enemy.
// Whoever led them would look for them in vain. So all are counted before, and who is missing is told after.
class RollCall {
public:
    explicit RollCall(const GameLogic &game);
    std::vector<std::string> Missing() const; // news, one for each nation that was disarmed

private:
    template <class U>
    struct Entry {
        const U *Unit;
        int Nationality;
        int Team;
    };
    struct Losses;

    std::vector<Entry<Division>> divisions;
    std::vector<Entry<Squadron>> squadrons;
};

} // namespace quorvan
