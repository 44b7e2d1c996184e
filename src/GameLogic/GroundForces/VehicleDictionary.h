#pragma once

#include "Model/CatalogueTable.h"

#include <string_view>

namespace quorvan {

class VehicleType;

// The tanks, assault guns and armoured cars of the ground forces, found by name.
class VehicleDictionary {
public:
    static constexpr int COUNT = 88;
    static const CatalogueTable<const VehicleType, COUNT> Type;

    // The first vehicle of exactly this name, or null.
    static const VehicleType *GetVehicleTypeByName(std::string_view name);
    // What a nation's divisions drive in months for which their type names no vehicle.
    static const VehicleType *GetDefaultVehicleForNation(int nation);
    // Rates every vehicle; runs whenever a campaign is set up, before any division is weighed.
    static void Initialise();
};

} // namespace quorvan
