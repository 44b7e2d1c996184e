/*
 * Turns the constexpr rows of TASK_FORCES into TaskForceType objects and hands them to TFType
 * through build, in table order. It also holds the list of wolfpack names.
 */
#include "AirAndNavy/TaskForceDictionary.h"

#include "AirAndNavy/TaskForceTable.h"
#include "Model/TaskForceType.h"

#include <vector>

namespace quorvan {

namespace {

const TaskForceType *build() {
    static_assert(std::size(ships::TASK_FORCES) == TaskForceDictionary::COUNT);
    // Filled once, on the first call, and never changed afterwards, so the pointer returned below
    // stays good for later calls.
    static const std::vector<TaskForceType> types = [] {
        std::vector<TaskForceType> made;
        made.reserve(TaskForceDictionary::COUNT);
        for (const ships::TaskForceRow &row : ships::TASK_FORCES)
            made.emplace_back(std::string(row.Name), row.Team, row.Nationality, row.First.Count,
                              row.First.Class, row.Second.Count, row.Second.Class, row.Third.Count,
                              row.Third.Class, row.IntroDate, row.OutroDate);
        return made;
    }();
    return types.data();
}

} // namespace

// Given the function, not its result: constinit demands constant initialisation, and the vector
// can only be filled at run time.
constinit const CatalogueTable<const TaskForceType, TaskForceDictionary::COUNT> TaskForceDictionary::TFType{
    build};

constinit const std::array<std::string_view, 35> TaskForceDictionary::WolfpackNames{
    "Adler",       "Amsel",       "Dachs",   "Delfin", "Donau", "Donner",  "Drachen",
    "Dragoner",    "Draufgänger", "Eisbär",  "Falke",  "Faust", "Fink",    "Geier",
    "Greif",       "Grimm",       "Hai",     "Hecht",  "Igel",  "Isegrim", "Kurfürst",
    "Landsknecht", "Leopard",     "Neptun",  "Pfeil",  "Pirat", "Puma",    "Ritter",
    "Robbe",       "Schlagetot",  "Seewolf", "Taifun", "Trutz", "Tümmler", "Wiking"};

} // namespace quorvan
