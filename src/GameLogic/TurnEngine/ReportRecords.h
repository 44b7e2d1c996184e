#pragma once

#include "TurnEngine/SaveRecords.h"

#include <vector>

namespace quorvan {

class AAR;
class UnitManager;

// Turns the reports of a turn into the records of a saved game, and back: whoever left before he had read
// them all reads on, and sees the battles again. Like units, they come back with sound values only.
class ReportRecords {
public:
    static ReportSave Of(const AAR &report, int place, const UnitManager &units);
    // Fills the new report of its place.
    static void Restore(const ReportSave &record, AAR &report, const Restored<Ship> &ships,
                        const UnitManager &units);
};

} // namespace quorvan
