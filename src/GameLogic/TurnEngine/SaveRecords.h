#pragma once

#include "TurnEngine/SaveFile.h"

#include <unordered_map>
#include <vector>

namespace quorvan {

class Division;
class Location;
class Ship;
class Squadron;
class TaskForce;

// Turns units into the records of saved games and missions, and back. Files come from anywhere: what comes
// back has only values that make sense, and a record of no known nation or type gives nothing.
class SaveRecords {
public:
    // In one division; all slots together still fit an int.
    static constexpr int MAX_MEN = 500000;
    static constexpr int MAX_WEAPONS = MAX_MEN / 5; // vehicles, and as many guns

    // Places are numbered as the map numbers them.
    static DivisionSave Of(const Division &division);
    static SquadronSave Of(const Squadron &squadron);
    static void AddService(SquadronSave &record, const Squadron &squadron); // what it shot down and sank
    static TaskforceSave Of(const TaskForce &taskForce);
    static ShipSave Of(const Ship &ship, int taskforceIndex);

    // The units are in no table yet.
    static Division *Restore(const DivisionSave &record, Location *place);
    static Squadron *Restore(const SquadronSave &record, Location *place);
    static TaskForce *Restore(const TaskforceSave &record, Location *place);
    // Joins the task force, if it still floats, and the list of all ships.
    static Ship *Restore(const ShipSave &record, TaskForce *taskForce);
};

// The fleets or the ships that a file's records have become, for the ships and squadrons that name them.
template <class T>
class Restored {
public:
    // In the order of the file. Nothing stands for a record that was left out, so that nobody else gets what
    // belongs to it.
    void Add(int number, T *restored) {
        list.push_back(restored);
        byNumber.emplace(number, restored);
    }

    // By its number or, in older missions, by its place in the file.
    T *Find(int number) const {
        if (const auto found = byNumber.find(number); found != byNumber.end())
            return found->second;
        return number >= 0 && number < static_cast<int>(list.size()) ? list[static_cast<size_t>(number)]
                                                                     : nullptr;
    }

private:
    std::vector<T *> list;
    std::unordered_map<int, T *> byNumber;
};

} // namespace quorvan
