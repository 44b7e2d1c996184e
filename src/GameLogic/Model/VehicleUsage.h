#pragma once

namespace quorvan {

class VehicleType;

// The months in which a kind of division drives a vehicle.
class VehicleUsage {
public:
    int StartDate = 0;
    int EndDate = 9999999; // the first month in which it is no longer used
    const VehicleType *Vehicle = nullptr;

    VehicleUsage() = default;
    VehicleUsage(const VehicleType *vehicle, int start, int end)
        : StartDate(start), EndDate(end), Vehicle(vehicle) {}
};

} // namespace quorvan
