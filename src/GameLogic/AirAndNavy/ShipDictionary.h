#pragma once

#include <array>

namespace quorvan {

class WarshipType;

/// The warship classes of all navies. A class is known by its position, in saved games too: rows never move.
class ShipDictionary {
public:
    static std::array<WarshipType, 296> ShType;
};

} // namespace quorvan
