#pragma once

#include <deque>
#include <utility>

namespace quorvan {

// Owns every division, squadron, task force and ship made for the running game. It only grows, so that
// orders, reports and replays may go on naming a unit that has left play; it is emptied when the next game is
// set up.
//     Division *guards = UnitStore::Make<Division>(berlin, Nations::GERMANY);
class UnitStore {
public:
    template <class T, class... Given>
    static T *Make(Given &&...given) {
        return &units<T>.emplace_back(std::forward<Given>(given)...);
    }

    static void Clear();

private:
    template <class T>
    inline static std::deque<T> units;
};

} // namespace quorvan
