/*
 * Holds weapon mixes as constant shares by weapon name and turns them into equipment lists. mix()
 * resolves the names of one list, and build() does so for all and returns the array that the
 * public table reads.
 */
#include "GroundForces/DivisionEquipmentDictionary.h"

#include "GroundForces/WeaponDictionary.h"

#include <array>
#include <span>

namespace quorvan {

namespace {

struct Share {
    float Proportion;
    std::string_view Weapon;
};

// clang-format off
constexpr Share JAPANESE[] = {
    {0.9256f, "Type 99 Arisaka"},
    {0.0302f, "Type 96"},
    {0.027f, "Type 89 'Knee mortar'"},
    {0.0095f, "Type 92 machine gun"},
    {0.0047f, "Type 38 75mm gun"},
    {0.0016f, "Type 94 AT gun"},
};
// Shares are fractions of the whole, not percent; these add up to 0.9998.
constexpr Share US_GARAND[] = {
    {0.303f, "M1 Garand"},
    {0.6104f, "M1 Carbine"},
    {0.0475f, "M1918 BAR"},
    {0.009f, "M1917 Browning"},
    {0.0168f, "M1919 Browning"},
    {0.0085f, "M2 mortar"},
    {0.0013f, "M1 75mm pack howitzer"},
    {0.0013f, "M2A1 105mm howitzer"},
    {0.002f, "M3A1 37mm AT gun"},
};
constexpr Share US_SPRINGFIELD[] = {
    {0.7499f, "M1903 Springfield"},
    {0.1719f, "M1A1 Thompson"},
    {0.021f, "M1918 BAR"},
    {0.0222f, "M1917 Browning"},
    {0.0268f, "M1919 Browning"},
    {0.004f, "M2 mortar"},
    {0.0015f, "M1 75mm pack howitzer"},
    {0.0005f, "M2A1 105mm howitzer"},
    {0.0022f, "M3A1 37mm AT gun"},
};
// clang-format on

std::vector<DivisionEquipment> mix(std::span<const Share> shares) {
    std::vector<DivisionEquipment> mix;
    for (const Share &share : shares)
        mix.emplace_back(share.Proportion, WeaponDictionary::GetWeaponTypeByName(share.Weapon));
    return mix;
}

const std::vector<DivisionEquipment> *build() {
    // The order is the position by which a mix is found: 0 Japanese, 1 Garand, 2 Springfield. The
    // number of mixes has to agree with COUNT.
    static const std::array mixes{mix(JAPANESE), mix(US_GARAND), mix(US_SPRINGFIELD)};
    return mixes.data();
}

} // namespace

constinit const CatalogueTable<const std::vector<DivisionEquipment>, DivisionEquipmentDictionary::COUNT>
    DivisionEquipmentDictionary::Equipment{build};

} // namespace quorvan
