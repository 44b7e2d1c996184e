/*
 * Stores the make-up of a task force as parallel arrays of counts and categories, and finds a
 * composition in the shared table by its name.
 */
#include "Model/TaskForceType.h"

#include "AirAndNavy/TaskForceDictionary.h"

#include <algorithm>
#include <utility>

namespace quorvan {

// Counts and classes alternate in the arguments but go into separate arrays, so ShipCount2 and
// ShipClass2 meet again at index 1.
TaskForceType::TaskForceType(std::string Name, int Team, int Nationality, int ShipCount1, int ShipClass1,
                             int ShipCount2, int ShipClass2, int ShipCount3, int ShipClass3, int IntroDate,
                             int OutroDate)
    : Name(std::move(Name)), ShipCount{ShipCount1, ShipCount2, ShipCount3}, ShipClass{ShipClass1, ShipClass2,
                                                                                      ShipClass3},
      Team(Team), Nationality(Nationality), IntroDate(IntroDate), OutroDate(OutroDate) {}

const TaskForceType *TaskForceType::GetTaskForceTypeByName(std::string_view TypeName) {
    const auto found = std::find_if(TaskForceDictionary::TFType.begin(), TaskForceDictionary::TFType.end(),
                                    [&](const TaskForceType &type) { return type.Name == TypeName; });
    // The iterator is returned as a pointer, which requires a table whose iterators are plain
    // pointers. The result points into the table and must not be deleted.
    return found == TaskForceDictionary::TFType.end() ? nullptr : found;
}

} // namespace quorvan
