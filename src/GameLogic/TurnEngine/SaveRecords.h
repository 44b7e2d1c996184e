#pragma once

#include "TurnEngine/SaveFile.h"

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

} // namespace quorvan
