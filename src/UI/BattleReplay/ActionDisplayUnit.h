#pragma once

#include "Model/Teams.h"
#include "scene/Component.h"

namespace quorvan {

class Picture;

// A land figure of the battle replay: a squad, a gun, a vehicle or a team of horses that stands for a share
// of its side. Its first child shows it firing, its second one its tracks.
class ActionDisplayUnit : public Component {
public:
    static constexpr int ROLE_ATTACKING = 0;
    static constexpr int ROLE_DEFENDING = 1;
    static constexpr int FATE_SURVIVE = 0;
    static constexpr int FATE_DESTROYED = 1;
    static constexpr int STATE_OK = 0;
    static constexpr int STATE_DESTROYED = 1;

    int RandomSeed = 0; // 0 to 99: when it is destroyed, among those that are
    float Speed = 0;    // hundredths of a unit a second
    int Team = Teams::AXIS;
    int Role = ROLE_DEFENDING;
    int Fate = FATE_SURVIVE;
    int State = STATE_OK;
    bool Immobile = false;
    bool Firing = false;

    // All of these may be missing.
    const Picture *DestroyedSprite = nullptr; // else it is charred
    SceneObject *DestroyedFX = nullptr;
    SceneObject *AliveAnimation = nullptr; // its first child has the particles
    SceneObject *FireEffect = nullptr;
    SceneObject *TrackEffect = nullptr;
    SceneObject *FlakEffect = nullptr;
    SceneObject *EntrenchmentEffectsParent = nullptr;

    void Describe(Fields &fields) override;

    void Init(); // first of all
    void DisableTracks();
    void SetupEntrenchment(float EntrenchmentLevel); // 0 to 100
    void StopFiring();
    void StartFiringFlak();
    void Die();
};

} // namespace quorvan
