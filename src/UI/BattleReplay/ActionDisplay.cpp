#include "BattleReplay/ActionDisplay.h"

#include "scene/Fields.h"

namespace quorvan {

void ActionDisplay::Describe(Fields &fields) {
    fields("AircraftType", AircraftType);
    fields("ShipType", ShipType);
    fields("LandUnitType", LandUnitType);
}

void ActionDisplay::EndActionDisplay() {
    Timer = 0;
}

void ActionDisplay::Play() {}

} // namespace quorvan
