/*
 * Holds the fighting and mobility factors of each terrain in one constant table and looks them up
 * by identifier. Rows with six figures use them in snow as well, while Swamp gives a second set:
 * its armour factor rises from 0.2 to 0.6. The table is filled at program start, so initialisers
 * of static objects in other source files must not rely on it.
 */
#include "Model/TerrainDictionary.h"

#include <algorithm>

namespace quorvan {

// clang-format off
// infantry, armour, guns, defence, air, mobility
const std::array<TerrainType, 12> TerrainDictionary::Terrain{{
    {Jungle,          "Jungle",           0.6f, 0.2f, 0.8f, 1.4f,  0.8f,  0.5f},
    {Forest,          "Forest",           0.8f, 0.6f, 0.8f, 1.35f, 0.9f,  0.8f},
    {Savanna,         "Arid plains",      0.9f, 0.9f, 1,    1.2f,  0.95f, 0.9f},
    {Tundra,          "Tundra",           1,    1,    1,    1.2f,  1,     1},
    {TemperateIsland, "Temperate island", 0.9f, 0.8f, 0.9f, 1.3f,  0.95f, 0.8f},
    {TropicalIsland,  "Tropical island",  0.9f, 0.8f, 0.9f, 1.3f,  0.95f, 0.8f},
    {Farmland,        "Farmland",         0.9f, 0.9f, 1,    1.2f,  0.95f, 0.9f},
    {Urban,           "Urban",            0.8f, 0.7f, 0.9f, 1.4f,  0.9f,  0.6f},
    {Desert,          "Desert",           1,    1,    1,    1.18f, 1,     0.95f},
    {Swamp,           "Swamps",           0.6f, 0.2f, 0.8f, 1.4f,  0.8f,  0.5f,
                                          0.8f, 0.6f, 0.8f, 1.35f, 0.9f,  0.8f}, // frozen it fights like forest
    {Ocean,           "Ocean",            0,    0,    0,    0,     0,     0},
    {Steppe,          "Steppe",           1,    1,    1,    1.2f,  1,     1},
}};
// clang-format on

const TerrainType *TerrainDictionary::GetTerrainType(TerrainID id) {
    // Compares identifiers instead of using them as indices, so the order of the rows is free.
    const auto found = std::find_if(Terrain.begin(), Terrain.end(),
                                    [&](const TerrainType &terrain) { return terrain.ID == id; });
    // Null means that no row has this identifier; otherwise the pointer leads into the table and
    // stays valid while the program runs.
    return found == Terrain.end() ? nullptr : &*found;
}

} // namespace quorvan
