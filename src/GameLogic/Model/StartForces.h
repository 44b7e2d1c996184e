#pragma once

#include <vector>

namespace quorvan {

class Location;
class LocationManager;
class UnitManager;

// Raises the forces with which a new game begins: those of the campaign with garrisons around them, or those
// of a sandbox game.
class StartForces {
public:
    explicit StartForces(UnitManager &units);

    void Raise();

private:
    void MeasureFrontDistances();
    void RaiseSandboxForces();
    void RaisePlayersFirstDivision();
    void RegisterStartUnits();
    void RaiseGarrisons();
    void AdjustToCampaign();
    void SetIntelligence();
    void AddUnits(Location *l, int nationality, int divisions, int squadrons, int taskForces);

    UnitManager &units;
    LocationManager &map;
};

} // namespace quorvan
