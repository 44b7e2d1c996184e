/*
 * Fills in the factors of a terrain for normal and for snowy conditions, with a shorter
 * constructor for terrain that snow does not change.
 */
#include "Model/TerrainType.h"

#include <utility>

namespace quorvan {

TerrainType::TerrainType(TerrainID ID, std::string Name, float InfantryEffectiveness,
                         float ArmourEffectiveness, float GunEffectiveness, float Defence,
                         float AirEffectiveness, float Mobility)
    : TerrainType(ID, std::move(Name), InfantryEffectiveness, ArmourEffectiveness, GunEffectiveness, Defence,
                  AirEffectiveness, Mobility, InfantryEffectiveness, ArmourEffectiveness, GunEffectiveness,
                  Defence, AirEffectiveness, Mobility) {}

// Defence comes before AirEffectiveness in the arguments, though the initialisers name them the
// other way round. All twelve figures are floats, so a swapped pair compiles without complaint.
// For Swamp, the sixth figure, 0.5, becomes Mobility and the twelfth, 0.8, Mobility_Snow.
TerrainType::TerrainType(TerrainID ID, std::string Name, float InfantryEffectiveness,
                         float ArmourEffectiveness, float GunEffectiveness, float Defence,
                         float AirEffectiveness, float Mobility, float InfantryEffectiveness_Snow,
                         float ArmourEffectiveness_Snow, float GunEffectiveness_Snow, float Defence_Snow,
                         float AirEffectiveness_Snow, float Mobility_Snow)
    : Name(std::move(Name)), ID(ID), InfantryEffectiveness(InfantryEffectiveness),
      ArmourEffectiveness(ArmourEffectiveness), GunEffectiveness(GunEffectiveness),
      AirEffectiveness(AirEffectiveness), Defence(Defence), Mobility(Mobility),
      InfantryEffectiveness_Snow(InfantryEffectiveness_Snow),
      ArmourEffectiveness_Snow(ArmourEffectiveness_Snow), GunEffectiveness_Snow(GunEffectiveness_Snow),
      AirEffectiveness_Snow(AirEffectiveness_Snow), Defence_Snow(Defence_Snow), Mobility_Snow(Mobility_Snow) {
}

} // namespace quorvan
