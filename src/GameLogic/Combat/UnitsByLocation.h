#pragma once

#include "Model/Location.h"

#include <cstddef>
#include <span>
#include <vector>

namespace quorvan {

// The units of one slot table sorted by location, each location's in slot order. A pass asks "who is here?"
// for every unit; walking the whole table each time would cost millions of steps a turn.
template <class Unit>
class UnitsByLocation {
public:
    UnitsByLocation() = default;

    // `where` tells the location at which a unit counts.
    template <class Table, class Where>
    UnitsByLocation(const Table &table, std::size_t locationCount, Where where) : starts(locationCount + 1) {
        std::size_t count = 0;
        for (Unit *unit : table)
            if (unit) {
                ++count;
                ++starts[where(*unit)->LocationManagerIndex + 1];
            }
        for (std::size_t i = 1; i <= locationCount; ++i)
            starts[i] += starts[i - 1];
        units.resize(count);
        std::vector<std::size_t> next(starts.begin(), starts.end() - 1);
        for (Unit *unit : table)
            if (unit)
                units[next[where(*unit)->LocationManagerIndex]++] = unit;
    }

    template <class Table>
    UnitsByLocation(const Table &table, std::size_t locationCount)
        : UnitsByLocation(table, locationCount, [](const Unit &unit) { return unit.Location; }) {}

    std::span<Unit *const> At(const Location &location) const {
        const std::size_t first = starts[location.LocationManagerIndex];
        return std::span(units).subspan(first, starts[location.LocationManagerIndex + 1] - first);
    }

private:
    std::vector<std::size_t> starts;
    std::vector<Unit *> units;
};

} // namespace quorvan
