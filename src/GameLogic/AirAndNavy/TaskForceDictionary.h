#pragma once

#include <array>
#include <string_view>

namespace quorvan {

class TaskForceType;

/// The compositions from which task forces are made up, and the names of the German wolfpacks.
class TaskForceDictionary {
public:
    static const std::array<TaskForceType, 103> TFType;
    static const std::array<std::string_view, 35> WolfpackNames;
};

} // namespace quorvan
