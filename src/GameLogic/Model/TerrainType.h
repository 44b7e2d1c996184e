/*
 * Describes a terrain as two parallel sets of six factors, one for bare ground and one for snow. A
 * constructor call fills both sets, the shorter form being for terrain that snow leaves as it is.
 */
#pragma once

#include <string>

namespace quorvan {

enum class TerrainID {
    Jungle,
    Forest,
    Savanna,
    Tundra,
    TemperateIsland,
    TropicalIsland,
    Farmland,
    Urban,
    Desert,
    Swamp,
    Ocean,
    Steppe
};

// How a kind of terrain helps or hinders troops, in summer and under snow.
class TerrainType {
public:
    std::string Name;
    TerrainID ID = TerrainID::Jungle;
    float InfantryEffectiveness = 0;
    float ArmourEffectiveness = 0;
    float GunEffectiveness = 0;
    float AirEffectiveness = 0;
    float Defence = 0;
    float Mobility = 0;
    float InfantryEffectiveness_Snow = 0;
    float ArmourEffectiveness_Snow = 0;
    float GunEffectiveness_Snow = 0;
    float AirEffectiveness_Snow = 0;
    float Defence_Snow = 0;
    float Mobility_Snow = 0;

    // Without factors of its own the snow changes nothing.
    TerrainType(TerrainID ID, std::string Name, float InfantryEffectiveness, float ArmourEffectiveness,
                float GunEffectiveness, float Defence, float AirEffectiveness, float Mobility);
    // Both sets of arguments give Defence before AirEffectiveness, while the fields stand the
    // other way round. All are floats, so a swapped pair compiles and silently gives the terrain
    // wrong factors.
    TerrainType(TerrainID ID, std::string Name, float InfantryEffectiveness, float ArmourEffectiveness,
                float GunEffectiveness, float Defence, float AirEffectiveness, float Mobility,
                float InfantryEffectiveness_Snow, float ArmourEffectiveness_Snow, float GunEffectiveness_Snow,
                float Defence_Snow, float AirEffectiveness_Snow, float Mobility_Snow);
};

} // namespace quorvan
