#include "Model/SeaRegion.h"

#include <array>
#include <string_view>

namespace quorvan {

std::string SeaRegion::GetName(int r) {
    constexpr std::array<std::string_view, 10> names{
        "Any region",   "Mediterranean Sea", "Baltic Sea", "Black Sea",   "Atlantic Ocean",
        "Indian Ocean", "Red Sea",           "Suez Canal", "Barents Sea", "Sea of Azov"};
    return std::string(r >= 0 && r < static_cast<int>(names.size()) ? names[r] : names[REGION_ANY]);
}

} // namespace quorvan
