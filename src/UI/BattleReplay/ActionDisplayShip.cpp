/*
 * Keeps a ship's part in the replay: flak that is switched on and off, and an attack, a
 * bombardment and a sinking that happen once. These three clear a flag or set State as they
 * answer, so the caller may ask in each frame and play a sound only on true. OnStart must run
 * before flak or Die, as it makes the flak's copy and collects the sinking sprites.
 */
#include "BattleReplay/ActionDisplayShip.h"

#include "BattleReplay/Figures.h"
#include "BattleReplay/SinkEffect.h"
#include "drawing/ParticleSystem.h"
#include "interface/SceneParts.h"
#include "platform/Random.h"
#include "platform/Sound.h"
#include "scene/Fields.h"

#include <utility>

namespace quorvan {

void ActionDisplayShip::Describe(Fields &fields) {
    fields("ExplosionEffect", ExplosionEffect);
    fields("SinkEffect", SinkEffect);
    fields("FlakEffect", FlakEffect);
    fields("AlliedBombardEffect", AlliedBombardEffect);
    fields("JapaneseBombardEffect", JapaneseBombardEffect);
    fields("AlliedAttackEffect", AlliedAttackEffect);
    fields("JapaneseAttackEffect", JapaneseAttackEffect);
    fields("AttackSound", AttackSound);
    fields("BombardSound", BombardSound);
    fields("DeathSound", DeathSound);
}

void ActionDisplayShip::OnStart() {
    RandomSeed = ShowRandom::Range(0, 100);
    if (FlakEffect)
        FlakEffectObject = FlakEffect->Copy(Object());
    StopFlak();

    SinkEffectComponent.clear();
    if (Object()->Children().empty())
        return;
    bool opensMask = true; // the first that is seen does: a hidden sprite runs no steps
    // The member SinkEffect hides the class of that name, hence the namespace.
    for (const SceneObject *sprite : Object()->Children()[0]->Children())
        if (auto *sinking = sprite->Get<quorvan::SinkEffect>()) {
            // exchange runs only for an active sprite: hidden, shown, shown gives false, true,
            // false.
            sinking->ControlAlphaCutoff = sprite->IsActive() && std::exchange(opensMask, false);
            SinkEffectComponent.emplace_back(sinking);
        }
}

// Doesn't look at State, so the caller has to leave out sunken ships.
void ActionDisplayShip::StartFlak() {
    Show(FlakEffectObject.Get());
}

void ActionDisplayShip::StopFlak() {
    Hide(FlakEffectObject.Get());
}

bool ActionDisplayShip::Attack() {
    if (!std::exchange(AttackMode, false))
        return false;
    Figures::ShowCopy(Direction == 1 ? JapaneseAttackEffect : AlliedAttackEffect, *Object());
    return true;
}

bool ActionDisplayShip::Bombard() {
    if (!std::exchange(BombardMode, false))
        return false;
    Figures::ShowCopy(Direction == 1 ? JapaneseBombardEffect : AlliedBombardEffect, *Object());
    return true;
}

bool ActionDisplayShip::Die() {
    // Dead from here on, which also stops MoveShip from moving it.
    if (std::exchange(State, STATE_DEAD) == STATE_DEAD)
        return false;
    Figures::ShowCopy(ExplosionEffect, *Object());
    Figures::ShowCopy(SinkEffect, *Object());
    StopFlak();
    if (const SceneObject *wake = Object()->Child("Wake"))
        if (auto *foam = wake->Get<ParticleSystem>())
            foam->Stop();
    for (quorvan::SinkEffect *sinking : SinkEffectComponent)
        sinking->Sinking = true;
    return true;
}

} // namespace quorvan
