#pragma once

namespace quorvan {

class AircraftType;
class DivisionType;
class Picture;
class VehicleType;
class WarshipType;

// The picture of every kind of unit. They lie in one folder for each arm, by their number in the catalogues:
// "cards" by DivisionType::ImageIndex, "aircraft" and "ships" by DictionaryIndex, "ground" by
// VehicleType::ActionDisplayIndex. A number out of range has no picture.
// Aircraft are seen from above, heading up and right, and may be turned. Ships and land figures are seen from
// abeam, heading right: for the other direction, mirror them.
class UnitPictures {
public:
    static constexpr int CARD_COUNT = 116;
    static constexpr int LAND_FIGURE_COUNT = 89;

    static const Picture *Of(const DivisionType &type);
    static const Picture *Of(const AircraftType &type);
    static const Picture *Of(const WarshipType &type);
    static const Picture *Of(const VehicleType &type);
};

} // namespace quorvan
