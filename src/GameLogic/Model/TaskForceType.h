#pragma once

#include <array>
#include <string>
#include <string_view>

namespace quorvan {

// What a nation's task forces are made up of: up to three kinds of warship and how many of each.
class TaskForceType {
public:
    std::string Name;
    std::array<int, 3> ShipCount{};
    std::array<int, 3> ShipClass{}; // a category of WarshipType, −1 for a slot not in use
    int Team = 0;
    int Nationality = -1;
    int IntroDate = 0;
    int OutroDate = 999;

    TaskForceType() = default;
    TaskForceType(std::string Name, int Team, int Nationality, int ShipCount1, int ShipClass1, int ShipCount2,
                  int ShipClass2, int ShipCount3, int ShipClass3, int IntroDate, int OutroDate);

    // The first composition of exactly this name, or nothing.
    static const TaskForceType *GetTaskForceTypeByName(std::string_view TypeName);
};

} // namespace quorvan
