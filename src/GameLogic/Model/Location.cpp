/*
 * Derives what the rest of the game asks about a location from its stored state: descriptions and
 * factors from weather, temperature, damage and intelligence, and the nation that holds it from
 * its team and nationality. Most methods only read the members; AddDamage changes the damage that
 * EffectiveBaseSize then takes off the size. A click goes to the screen in charge, and Describe
 * ties members to their names.
 */
#include "Model/Location.h"

#include "GameScreen.h"
#include "LocalisationManager.h"
#include "Model/Utilities.h"
#include "drawing/Picture.h"
#include "platform/Text.h"
#include "scene/Fields.h"
#include "scene/SceneObject.h"

#include <algorithm>
#include <cmath>

namespace quorvan {

// A size of 60 with 50 per cent damage counts as 30; full damage leaves 0.
int Location::EffectiveBaseSize() const {
    return Text::ToInt((1 - Damage * 0.01f) * static_cast<float>(Size));
}

std::string Location::GetWeatherQualityDescription() const {
    using Loc = LocalisationManager;
    if (WeatherQuality >= 70)
        return Loc::GetString(Loc::TEXT_CLEAR);
    if (WeatherQuality >= 50)
        return Loc::GetString(Loc::TEXT_SCATTERED_CLOUDS);
    if (WeatherQuality >= 40)
        return Loc::GetString(Loc::TEXT_BROKEN_CLOUDS);
    if (WeatherQuality >= 30)
        return Loc::GetString(Loc::TEXT_OVERCAST);
    // Below 30 something falls from the sky, and the snow on the ground, not the temperature,
    // decides whether it is snow or rain. Quality 10 is still rain, 9 a thunderstorm.
    if (WeatherQuality >= 10)
        return Loc::GetString(SnowCovered ? Loc::TEXT_SNOWING : Loc::TEXT_RAINING);
    return Loc::GetString(SnowCovered ? Loc::TEXT_BLIZZARD : Loc::TEXT_THUNDERSTORM);
}

float Location::GetAirUnitEffectiveness() const {
    // At 20 degrees and quality 70 this is (170 + 84 - 39) / 220, about 0.98. Quality above 70
    // adds nothing more to the gain, while above freezing the last deduction still grows with it.
    return (170 - 3 * std::abs(Temperature - 20) + 1.2f * std::min(WeatherQuality, 70.0f) -
            std::max(25 + Temperature * WeatherQuality * 0.01f, 0.0f)) /
           220;
}

std::string Location::GetRoadQualityDescription() const {
    return RoadQuality >= 80   ? "Excellent"
           : RoadQuality >= 60 ? "Good"
           : RoadQuality >= 40 ? "Average"
           : RoadQuality >= 20 ? "Poor"
           : RoadQuality >= 10 ? "Very Poor"
                               : "Terrible";
}

std::string Location::ConvoyFrequencyDescription(float n) {
    return n >= 80   ? "Very high"
           : n >= 60 ? "High"
           : n >= 40 ? "Moderate"
           : n >= 20 ? "Low"
           : n > 0   ? "Very low"
                     : "None";
}

float Location::GetMobilityFactor() const {
    // Terrain is null until Initialise has looked it up, so this must not be called earlier.
    return SnowCovered ? Terrain->Mobility_Snow : Terrain->Mobility;
}

std::array<float, 2> Location::GetReconFactor() const {
    const int other = Utilities::OtherTeam(Team);
    std::array<float, 2> factor{};
    factor[Team] = 1.3f;
    // The holder has the full 1.3 at once, while the other team earns it by intelligence: a level
    // of 100 gives 1.15, and 200 or more gives 1.3.
    factor[other] = std::clamp(1 + IntelLevel[other] / 200 * 0.3f, 1.0f, 1.3f);
    return factor;
}

float Location::GetWeatherCasualtyRate() const {
    // Temperature matters only when it is more than about 12 degrees away from 17; nearer, its
    // share stays at 1. At -13 degrees and quality 50 the rate is 0.15 + 1.55 = 1.7.
    return (100 - WeatherQuality) * 0.003f + std::max(1.0f, std::abs(Temperature - 17) * 0.03f + 1 - 0.35f);
}

float Location::AddDamage(float d) {
    // The same blow hurts a small place more: 10 on a size of 49 adds 20 points. The + 1 avoids a
    // division by zero at size 0.
    const float increase = d * 100 / static_cast<float>(Size + 1);
    Damage = std::clamp(Damage + increase, 0.0f, 100.0f);
    return increase;
}

int Location::EffectiveNationality() const {
    return Team == Nations::GetTeam(Nationality) ? Nationality : Nations::GetOccupiedNationality(Nationality);
}

// Land that was taken stays in the war of its nation, even where the usual occupier is neutral.
bool Location::IsInWar() const {
    const int holder = EffectiveNationality();
    return holder == Nations::NONE || Nations::InWar(holder) || Nations::InWar(Nationality);
}

bool Location::IsHomeOf(int nation) const {
    return HomeTerritory && Nationality == nation && Homeland == nation;
}

bool Location::OnPointerClick(const PointerEvent &) {
    // The game screen comes first; the mission editor gets the click only when there is none.
    if (BaseSelector *screen = ui ? ui : missionEditor)
        screen->SelectBase(this);
    return true;
}

void Location::Describe(Fields &fields) {
    fields("Team", Team);
    fields("Nationality", Nationality);
    fields("Size", Size);
    fields("StrategicValue", StrategicValue);
    fields("MerchantTraffic", MerchantTraffic);
    fields("AverageTemperature", AverageTemperature);
    fields("TemperatureRange", TemperatureRange);
    fields("AverageWeatherQuality", AverageWeatherQuality);
    fields("LandLocked", LandLocked);
    fields("Ocean", Ocean);
    fields("SeaRegion", SeaRegion);
    fields("HomeTerritory", HomeTerritory);
    fields("Name", Name);
    fields("LandRoute", LandRoute);
    fields("ExtraLandRoutes", ExtraLandRoutes);
    fields("TerrainImage", TerrainImage);
    fields("TerrainOverlay", TerrainOverlay);
    // Any value but -1 here keeps FindBackdrop from looking the index up by the picture's name.
    fields("TerrainImageIndex", TerrainImageIndex);
    fields("RegionType", RegionType);
    fields("TerrainTypeID", TerrainTypeID);
    fields("Airfields", Airfields);
    fields("SupplyType", SupplyType);
    fields("LowSupplySprite", LowSupplySprite);
    fields("NoSupplySprite", NoSupplySprite);
    fields("ArmySprite", ArmySprite);
    fields("AlliedUnknownSprite", AlliedUnknownSprite);
    fields("AxisUnknownSprite", AxisUnknownSprite);
    fields("PortSprite", PortSprite);
    fields("SourceSprite", SourceSprite);
    fields("PortSymbol", PortSymbol);
    fields("ForceIconTemplate", ForceIconTemplate);
}

} // namespace quorvan
