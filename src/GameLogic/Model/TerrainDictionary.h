#pragma once

#include "Model/TerrainType.h"

#include <array>

namespace quorvan {

// The twelve kinds of terrain.
class TerrainDictionary {
public:
    using TerrainID = quorvan::TerrainID;
    using enum quorvan::TerrainID;

    static const std::array<TerrainType, 12> Terrain;

    static const TerrainType *GetTerrainType(TerrainID id);
};

} // namespace quorvan
