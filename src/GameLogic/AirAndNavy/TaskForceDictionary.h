#pragma once

#include "Model/CatalogueTable.h"

#include <array>
#include <string_view>

namespace quorvan {

class TaskForceType;

// The compositions from which task forces are made up, and the names of the German wolfpacks. Some names
// stand twice: a look-up finds the first, the second comes up by chance only.
class TaskForceDictionary {
public:
    static constexpr int COUNT = 103;
    static const CatalogueTable<const TaskForceType, COUNT> TFType;
    static const std::array<std::string_view, 35> WolfpackNames;
};

} // namespace quorvan
