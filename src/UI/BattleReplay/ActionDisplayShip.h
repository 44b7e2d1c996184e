#pragma once

#include "scene/Component.h"

#include <string>
#include <vector>

namespace quorvan {

class Clip;
class SinkEffect;

// A warship of the battle replay.
class ActionDisplayShip : public Component {
public:
    static constexpr int STATE_OK = 0;
    static constexpr int STATE_DEAD = 1; // sinking
    static constexpr int FATE_SUNK = 0;
    static constexpr int FATE_OK = 1;

    std::string ClassName;
    int State = STATE_OK;
    int RandomSeed = 0; // 0 to 99: when it sinks, among those that do
    bool AttackMode = false;
    bool BombardMode = false;
    int Fate = FATE_OK;
    int Direction = 1; // -1 for the Allies

    // Forms of effects.
    SceneObject *ExplosionEffect = nullptr;
    SceneObject *SinkEffect = nullptr;
    SceneObject *FlakEffect = nullptr;
    SceneObject *AlliedBombardEffect = nullptr;
    SceneObject *JapaneseBombardEffect = nullptr; // of the Axis side
    SceneObject *AlliedAttackEffect = nullptr;
    SceneObject *JapaneseAttackEffect = nullptr; // of the Axis side
    const Clip *AttackSound = nullptr;
    const Clip *BombardSound = nullptr;
    const Clip *DeathSound = nullptr;

    void Describe(Fields &fields) override;
    void OnStart() override;

    void StartFlak();
    void StopFlak();
    // These happen once, and tell whether they did so now.
    bool Attack();
    bool Bombard();
    bool Die();

private:
    Ref<SceneObject> FlakEffectObject;
    std::vector<Ref<quorvan::SinkEffect>> SinkEffectComponent;
};

} // namespace quorvan
