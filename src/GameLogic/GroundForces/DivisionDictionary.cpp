/*
 * Turns the constant rows of DivisionTable.h into DivisionType objects. The table is given build()
 * as a function, which makes each row into a type, with its vehicle names resolved, and hands out
 * a pointer to the finished array.
 */
#include "GroundForces/DivisionDictionary.h"

#include "GroundForces/DivisionTable.h"
#include "GroundForces/VehicleDictionary.h"

namespace quorvan {

namespace {

std::vector<VehicleUsage> usages(std::span<const divisions::Period> periods) {
    std::vector<VehicleUsage> usages;
    usages.reserve(periods.size());
    for (const divisions::Period &period : periods)
        usages.emplace_back(VehicleDictionary::GetVehicleTypeByName(period.Vehicle), period.Start,
                            period.End);
    return usages;
}

DivisionType make(const divisions::Row &row) {
    const auto can = [&row](int ability) { return (row.Abilities & ability) != 0; };
    // Filled by position, and not in the order of Row: here the radius precedes the movement type
    // and the rarity the deployment.
    return {row.Index,
            std::string(row.Name),
            row.Nationality,
            row.MaxStrength,
            row.MaxArmour,
            row.MaxGuns,
            row.StartExperience,
            row.ImageIndex,
            row.StartDate,
            row.EndDate,
            row.Moves.Radius,
            row.Moves.Type,
            can(divisions::AIRBORNE),
            {},
            usages(row.Vehicles),
            can(divisions::BREAKTHROUGH),
            can(divisions::SELF_SUPPLIED),
            row.Rarity,
            row.DeploymentType,
            can(divisions::HIDDEN)};
}

const DivisionType *build() {
    // Fails to compile if a row is added without raising COUNT.
    static_assert(std::size(divisions::TABLE) == DivisionDictionary::COUNT);
    // A local static is made once, on the first call, and isn't changed after, so the pointer
    // stays valid.
    static const std::vector<DivisionType> types = [] {
        std::vector<DivisionType> made;
        made.reserve(DivisionDictionary::COUNT);
        for (const divisions::Row &row : divisions::TABLE)
            made.push_back(make(row));
        return made;
    }();
    return types.data();
}

} // namespace

constinit const CatalogueTable<const DivisionType, DivisionDictionary::COUNT> DivisionDictionary::DvnType{
    build};

} // namespace quorvan
