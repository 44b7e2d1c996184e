#pragma once

#include "BattleReplay/ActionDisplayAircraft.h"
#include "BattleReplay/ActionDisplayShip.h"
#include "BattleReplay/ActionDisplayUnit.h"
#include "Model/ActionDisplayDivision.h"
#include "Model/ActionDisplaySquadron.h"
#include "Model/ActionDisplayTaskForce.h"
#include "Model/Teams.h"
#include "platform/Vector.h"
#include "scene/Component.h"

#include <array>
#include <span>
#include <string>
#include <vector>

namespace quorvan {

class Camera;
class Clip;
class LandForces;
class Location;
class Ship;
class SoundSource;
class Sprite;

// Plays the battle at one location again, from the records of its report, in up to five scenes of a few
// seconds each. Everything that it shows lies under its own object, where its camera looks too. Fields whose
// names begin with "Japanese" belong to the Axis side.
class ActionDisplay : public Component {
public:
    static constexpr float LERP_PERIOD = 0.5f; // seconds in which the camera moves to the next scene
    static constexpr std::size_t MAX_DISPLAY_SQNS = 1000;
    static constexpr std::size_t MAX_DISPLAY_SHIPS = 1000;
    static constexpr std::size_t MAX_DISPLAY_UNITS = 1000;

    static constexpr int SCENE_PATROLS = 0;
    static constexpr int SCENE_AXIS_STRIKE = 1; // on Allied ships
    static constexpr int SCENE_ALLIED_STRIKE = 2;
    static constexpr int SCENE_SEA = 3; // also landings and shipping
    static constexpr int SCENE_LAND = 4;
    static constexpr int SCENE_COUNT = 5;

    // What is played; set before Play. The lists belong to the report.
    std::span<const ActionDisplaySquadron> DisplaySqn;
    std::span<const ActionDisplayTaskForce> DisplayTf;
    std::span<const ActionDisplayDivision> DisplayDvn;
    const quorvan::Location *Location = nullptr;
    float Temperature = 0;
    float Weather = 0;
    int AttackingTeam = Teams::AXIS;
    int DateInt = 0;

    bool Playing = false;
    float Timer = 0; // seconds left in the scene; above 0 while a replay plays
    float LerpTimer = 0;
    float DisplayTimePerScene = 3;
    int OldScene = 0;
    int CurrentScene = 0;
    bool SceneStarted = false; // its aircraft have come
    std::array<bool, SCENE_COUNT> ShowScene{};
    int LandUnitDestructionScene = SCENE_LAND;

    // The figures: aircraft by the number of their record, ships and land figures in the order of their
    // making. One that has gone reads as empty.
    std::vector<Ref<ActionDisplayAircraft>> DisplaySqnAc;
    std::vector<Ref<ActionDisplayShip>> DisplayShSh;
    std::vector<Ref<ActionDisplayUnit>> DisplayLandUnit;

    void Describe(Fields &fields) override;
    void OnCreate() override;
    void OnFrame() override;

    void EndActionDisplay(); // takes all figures away
    void Play();
    // Begins to read the ground of a battle that is shown soon.
    static void FetchAhead(const quorvan::Location &place, float temperature);
    void SkipActionDisplay(); // ends it, whatever scenes are left

private:
    void ResetDisplay();

    // The stage.
    void SetUpGround();
    void ShowScenery(const std::string &ground, bool winter);
    void SetUpWeather();
    void ChooseScenes(const LandForces &forces);
    void StartGroundCombat(const LandForces &forces);
    SceneObject *ShippingOf(int team) const;
    SceneObject *LandingOf(int team) const;

    // Figures that stay for the whole replay.
    void AddLandFigures(LandForces &forces);
    void AddSquads(LandForces &forces, int team);
    void AddArmour(const LandForces &forces, int team, int type);
    void AddGuns(const LandForces &forces, int team);
    void AddTransport(const LandForces &forces, int team);
    ActionDisplayUnit *AddLandFigure(int type, int team, const Vector3 &place);
    const SceneObject *LandForm(int type) const;
    Vector3 ForcePosition(int team) const {
        return team == Teams::AXIS ? AxisForcePosition : AlliedForcePosition;
    }
    Vector3 WayOf(int team) const { return team == Teams::AXIS ? CombatAxis : -CombatAxis; }
    void AddShips();
    void AddShip(const Ship &ship, const ActionDisplayTaskForce &force, const SceneObject &place);

    // Scenes.
    static int SceneOf(const ActionDisplaySquadron &record); // SCENE_COUNT if it is not shown
    void ChangeScene();
    void PlaceCamera();
    void StartScene(int s);
    void AddAircraft(std::size_t record, int s);
    void StartEngineSound(const ActionDisplayAircraft &aircraft, int &busy);
    void StartFlak(int s);

    // The figures in a frame.
    void MoveFigures();
    void MoveAircraft(const ActionDisplaySquadron &record, ActionDisplayAircraft &aircraft, bool meetsEnemy);
    void UseWeapons(const ActionDisplaySquadron &record, ActionDisplayAircraft &aircraft, bool meetsEnemy);
    void Fall(const ActionDisplaySquadron &record, ActionDisplayAircraft &aircraft);
    void MoveShip(ActionDisplayShip &ship);
    void MoveLandFigure(ActionDisplayUnit &unit, std::size_t position);
    void PlayFXAudio(const Clip *c, float delay = 0);
    void PlaySalvo(const std::vector<const Clip *> &sounds, int count, float interval);

    // Set by the scene.
    float LandscapeCameraSizeFactor = 1.8f;
    Vector3 LandscapeCameraOffset{0, 0.45f, 0};
    std::array<Vector3, SCENE_COUNT> CameraPosition{};
    std::array<float, SCENE_COUNT> CameraPositionSize{};
    Camera *ActionCamera = nullptr;
    Vector3 CombatAxis;     // the way of the Axis on land; the Allies go against it
    Vector3 ShipCombatAxis; // the same at sea, where the figures are turned by half a circle
    Vector3 AxisForcePosition;
    Vector3 AlliedForcePosition;
    SceneObject *RootAlliedShipPosition = nullptr; // its children are the places of ships
    SceneObject *RootJapaneseShipPosition = nullptr;

    // Forms of figures. The aircraft, ships and land figures of all types differ only in their pictures.
    SceneObject *FighterForm = nullptr;
    SceneObject *BomberForm = nullptr;
    SceneObject *ShipForm = nullptr;
    SceneObject *SquadForm = nullptr;
    SceneObject *GunForm = nullptr;
    SceneObject *VehicleForm = nullptr;
    SceneObject *TruckForm = nullptr;
    SceneObject *HorsesForm = nullptr;

    Sprite *Ground = nullptr;
    SceneObject *Scenery = nullptr; // what stands on each kind of ground, once that was shown
    SceneObject *GroundDamage = nullptr;
    SceneObject *Overlays = nullptr; // what single places have on their ground
    SceneObject *AlliedLanding = nullptr;
    SceneObject *JapaneseLanding = nullptr;
    SceneObject *AlliedShipping = nullptr;
    SceneObject *JapaneseShipping = nullptr;
    SceneObject *GroundFX = nullptr;
    SceneObject *RainFX = nullptr;
    SceneObject *SnowFX = nullptr;
    SceneObject *TempFX = nullptr; // holds the effects that outlive their figures

    SoundSource *GroundCombatAudio = nullptr;
    SoundSource *HeavyGunsAudio = nullptr;
    SoundSource *TankAudio = nullptr;
    SceneObject *AircraftAudioObj = nullptr;
    SceneObject *FXAudioObj = nullptr;
    std::vector<SoundSource *> AircraftAudio;
    std::vector<SoundSource *> FXAudio;
    std::vector<const Clip *> BombSound;
    std::vector<const Clip *> RocketSound;
    const Clip *KamikazeSound = nullptr;
};

} // namespace quorvan
