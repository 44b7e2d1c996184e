#pragma once

#include "Model/Nations.h"
#include "Model/TerrainDictionary.h"
#include "platform/Vector.h"
#include "scene/Component.h"

#include <array>
#include <string>
#include <vector>

namespace quorvan {

class BaseSelector;
class GameScreen;
class Label;
class Picture;
class Sprite;
class UnitManager;

// A city, a region or a sea zone: one node of the map. Units stand at locations, orders name them, and
// battles, reports and supply are reckoned for each. Per-team arrays are indexed by team. Members named
// Japanese belong to the Axis side.
class Location : public Component {
public:
    static constexpr int REGION_STANDARD = 1;
    static constexpr int REGION_DESERT = 2;

    static constexpr int SUPPLY_NONE = 0;
    static constexpr int SUPPLY_PORT = 1;
    static constexpr int SUPPLY_SOURCE = 2;

    static constexpr int SUPPLYLEVEL_OK = 0;
    static constexpr int SUPPLYLEVEL_LOW = 1;
    static constexpr int SUPPLYLEVEL_NONE = 2;

    int Team = 1;                     // who holds it
    int Nationality = Nations::JAPAN; // whose land it is
    int Size = 50;                    // 0 to 100
    int StrategicValue = 0;
    std::array<float, 2> MerchantTraffic{30, 30}; // 0 to 100

    // Climate, and the weather of this turn.
    float AverageTemperature = 12;
    float TemperatureRange = 10;
    float AverageWeatherQuality = 50;
    float RoadQuality = 70;
    float Damage = 0; // per cent
    float Temperature = 12;
    bool SnowCovered = false;
    float WeatherQuality = 50; // the higher, the better to fly
    float MerchantsRemaining = 0;

    bool CapturedThisTurn = false;
    bool LandLocked = false;
    bool Ocean = false;
    std::vector<int> SeaRegion; // the seas that it touches
    bool HomeTerritory = false;
    int Homeland = 0; // whose land it was before the war
    std::string Name; // unique in a campaign; everything outside the program finds the location by it
    int LocationManagerIndex = 0; // position in LocationManager::location and in every table by location
    std::array<float, 2> IntelLevel{};
    std::vector<Location *> LandRoute; // land neighbours
    std::vector<std::string> ExtraLandRoutes;

    // Pictures on the map.
    std::vector<SceneObject *> icon; // Axis, Allied, sea zone
    std::vector<Sprite *> iconRenderer;
    SceneObject *TerrainImage = nullptr; // the backdrop of battles here, known by its name
    SceneObject *TerrainImageSnow = nullptr;
    SceneObject *TerrainOverlay = nullptr;
    int TerrainImageIndex = -1; // of the backdrop; -1 until it is read from the backdrop's name
    const TerrainType *Terrain = nullptr;
    int RegionType = REGION_STANDARD;
    TerrainID TerrainTypeID = TerrainID::Jungle;
    GameScreen *ui = nullptr;
    BaseSelector *missionEditor = nullptr;
    UnitManager *uman = nullptr;
    std::vector<std::string> Airfields;
    int SupplyType = SUPPLY_NONE;
    const Picture *LowSupplySprite = nullptr;
    const Picture *NoSupplySprite = nullptr;
    const Picture *ArmySprite = nullptr;
    const Picture *AlliedUnknownSprite = nullptr;
    const Picture *AxisUnknownSprite = nullptr;
    Colour AlliedPlayerColor;
    Colour AxisPlayerColor;
    Colour AlliedAIColor;
    Colour AxisAIColor;
    const Picture *PortSprite = nullptr;
    SceneObject *PortSymbol = nullptr;
    const Picture *SourceSprite = nullptr;

    float f = 0;          // score in the last path search that came here
    int RankedIndex = -1; // place in the computer's ranking, -1 for none

    // Supply.
    std::array<float, 2> SupplyThroughput{};
    std::array<std::string, 2> SupplyLineStr;
    std::array<std::vector<Location *>, 2> SupplyLine;
    std::array<float, 2> InterdictionPower{};
    int LandNetworkID = -1;

    SceneObject *ForceIconTemplate = nullptr;
    SceneObject *ForceIconObject = nullptr;
    SceneObject *LabelTemplate = nullptr;
    Label *LabelText = nullptr;
    Vector3 TransformCached;     // where it is, in map units
    int OriginalTeam = 1;        // who held it when this turn's fighting began
    bool IsToReview = false;     // the players have still to read what became of it then
    int OriginalNationality = 0; // and whose land it was
    int OriginalDefender = 0;    // and whom an attack there was aimed at
    std::array<int, 2> TroopsAtBaseThisTurn{};

    int EffectiveBaseSize() const; // what the damage has left
    std::string GetWeatherQualityDescription() const;
    float GetAirUnitEffectiveness() const;
    std::string GetRoadQualityDescription() const;
    static std::string ConvoyFrequencyDescription(float n);
    float GetMobilityFactor() const;
    std::array<float, 2> GetReconFactor() const;
    float GetWeatherCasualtyRate() const;
    float AddDamage(float d);         // returns the points added, also those beyond 100
    int EffectiveNationality() const; // whose forces hold the land
    bool IsInWar() const;
    bool IsHomeOf(int nation) const; // never of one that has conquered it

    // Finds the pictures and prepares the location for play. Without a screen or a registry when the mission
    // editor runs.
    void Initialise(GameScreen *uiman, UnitManager *uman);

    // What the map shows here.
    int TeamShown() const { return IsToReview ? OriginalTeam : Team; }
    void SetTeamIcon(int newTeam); // also makes it that team's
    void SetupSupplyIcon();
    void SetSize(int s);
    void SetupDamageIcon() {}
    void SetAlliedObjective(bool isObjective);
    void SetAxisObjective(bool isObjective);
    static std::string NatoStrengthMarkings(int qty); // "XX" for a division
    // FriendlyAI is the team whose forces here the computer commands for the player, or -1.
    void SetLandForcesPresent(int AlliedArmy, int JapaneseArmy, int FriendlyAI);
    void SetAirForcesPresent(bool AlliedAir, bool JapaneseAir, int FriendlyAI);
    void SetNavalForcesPresent(bool AlliedNavy, bool JapaneseNavy, int FriendlyAI);
    // Comes after the three above.
    void SetupForceIconType(int AlliedSupply, int JapaneseSupply, bool Unknown, int PlayerTeam, bool InWar);
    void HideForces(int team); // from those who don't know what it has here
    void SetIconColour(const Colour &c);

    bool OnPointerClick(const PointerEvent &event) override;
    void Describe(Fields &fields) override;

private:
    void FindBackdrop();
    void FindIconParts();
    void ColourForces(Sprite *allied, Sprite *axis, int friendlyAI) const;

    SceneObject *AlliedArmyObject = nullptr;
    SceneObject *JapaneseArmyObject = nullptr;
    SceneObject *AlliedAirObject = nullptr;
    SceneObject *JapaneseAirObject = nullptr;
    SceneObject *AlliedNavyObject = nullptr;
    SceneObject *JapaneseNavyObject = nullptr;
    SceneObject *AlliedSupplyOverlayObject = nullptr;
    SceneObject *JapaneseSupplyOverlayObject = nullptr;
    SceneObject *NeutralObject = nullptr;
    Label *AlliedStrengthText = nullptr;
    Label *AxisStrengthText = nullptr;
    SceneObject *AlliedObjectiveObject = nullptr;
    SceneObject *JapaneseObjectiveObject = nullptr;
    Sprite *AlliedArmySpriteComponent = nullptr;
    Sprite *AxisArmySpriteComponent = nullptr;
    Sprite *AlliedAirSpriteComponent = nullptr;
    Sprite *AxisAirSpriteComponent = nullptr;
    Sprite *AlliedNavySpriteComponent = nullptr;
    Sprite *AxisNavySpriteComponent = nullptr;
    Sprite *AlliedSupplyOverlaySpriteComponent = nullptr;
    Sprite *AxisSupplyOverlaySpriteComponent = nullptr;
};

} // namespace quorvan
