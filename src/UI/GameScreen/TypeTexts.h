#pragma once

#include <string>
#include <string_view>

namespace quorvan {

class AircraftType;
class VehicleType;
class WarshipType;

// What aircraft, tanks and warships can do, as the details window and the encyclopedia tell it.
class TypeTexts {
public:
    static std::string Aircraft(const AircraftType &type); // from the crew to the payload
    static std::string Vehicle(const VehicleType &type);   // from the speed to the weapons
    // From the displacement to the air group. The torpedo tubes follow the guns after the separator.
    static std::string Warship(const WarshipType &type, std::string_view separator);
};

} // namespace quorvan
