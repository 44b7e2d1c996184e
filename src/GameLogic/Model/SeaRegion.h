#pragma once

#include <string>

namespace quorvan {

// The seas. Two coasts are connected by sea when they touch the same one.
class SeaRegion {
public:
    static constexpr int REGION_ANY = 0; // only for places without a coast
    static constexpr int REGION_MEDITERRANEAN = 1;
    static constexpr int REGION_BALTIC = 2;
    static constexpr int REGION_BLACKSEA = 3;
    static constexpr int REGION_ATLANTIC = 4;
    static constexpr int REGION_INDIAN = 5;
    static constexpr int REGION_RED_SEA = 6;
    static constexpr int REGION_SUEZ = 7;
    static constexpr int REGION_BARENTS = 8;
    static constexpr int REGION_AZOV = 9;

    static std::string GetName(int r);
};

} // namespace quorvan
