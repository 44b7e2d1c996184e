#pragma once

#include "platform/Vector.h"
#include "scene/Component.h"

namespace quorvan {

class AircraftType;
class Clip;

// An aircraft of the battle replay, which stands for a squadron. It flies along its own horizontal axis.
// Every weapon acts once; what the operations return tells whether, and how many sounds are due.
class ActionDisplayAircraft : public Component {
public:
    static constexpr int STATE_OK = 0;
    static constexpr int STATE_DEAD = 1;              // hit, and falling
    static constexpr Vector3 SHADOW_OFFSET{0, -1, 0}; // to the shadow, for each unit of altitude

    int State = STATE_OK;
    int RandomSeed = 0; // 0 to 99: when it acts, among the others of its scene
    float Progress = 0; // how far it has passed the middle of the view
    float Speed = 0;    // below 0 for the Allies, who fly to the left
    int Fate = 0;       // of its squadron's record
    int Direction = 1;  // -1 for the Allies
    int Scene = 0;      // in which it appeared
    float Altitude = 1.2f;
    bool OverSea = false;
    bool BombsLoaded = true;
    bool GunsLoaded = true;
    bool ParatroopersLoaded = true;
    bool RocketsLoaded = true;

    // Forms of effects. Aircraft that are drawn small have their own fire and gunfire.
    SceneObject *BombEffect = nullptr;
    SceneObject *SeaBombEffect = nullptr; // where the bombs fall into water
    SceneObject *FireEffect = nullptr;
    SceneObject *ZoomFireEffect = nullptr;
    SceneObject *StrafeEffect = nullptr;
    SceneObject *ZoomStrafeEffect = nullptr;
    SceneObject *ExplodeEffect = nullptr;
    SceneObject *ParatrooperEffect = nullptr;
    SceneObject *RocketEffect = nullptr;

    const quorvan::AircraftType *AcType = nullptr;
    const Clip *EngineSound = nullptr;
    const Clip *StrafeSound = nullptr;
    Ref<SceneObject> ShadowObject;
    Ref<SceneObject> ThisFireEffect;
    SceneObject *TempFX = nullptr; // holds the effects that outlive the aircraft

    void Describe(Fields &fields) override;
    void OnStart() override;

    void Die();
    bool Explode(); // takes the aircraft away
    int DropBombs();
    int FireRockets();
    bool Strafe();
    void DropParatroopers();
    void MoveShadow();

private:
    bool IsSmall() const;
    void ShowGunfire();
    void PlaceHits(const SceneObject &effect, float ahead);
};

} // namespace quorvan
