/*
 * Gives a land figure its fire, flak and decorations and turns it into a wreck when it dies. Init
 * has to come first, as it finds the effects by the order of the children and draws the seed by
 * which the figure is destroyed. After Die the State keeps it from firing flak or dying again.
 */
#include "BattleReplay/ActionDisplayUnit.h"

#include "BattleReplay/Figures.h"
#include "drawing/ParticleSystem.h"
#include "drawing/Picture.h"
#include "drawing/Sprite.h"
#include "interface/SceneParts.h"
#include "platform/Log.h"
#include "platform/Random.h"
#include "scene/Fields.h"

#include <algorithm>

namespace quorvan {

namespace {

constexpr Colour Burnt{0.36f, 0.32f, 0.28f, 1};

} // namespace

void ActionDisplayUnit::Describe(Fields &fields) {
    fields("Speed", Speed);
    fields("Immobile", Immobile);
    fields("DestroyedSprite", DestroyedSprite);
    fields("DestroyedFX", DestroyedFX);
    fields("AliveAnimation", AliveAnimation);
    fields("FlakEffect", FlakEffect);
    fields("EntrenchmentEffectsParent", EntrenchmentEffectsParent);
}

void ActionDisplayUnit::Init() {
    RandomSeed = ShowRandom::Range(0, 100);
    const auto children = Object()->Children();
    // Without children both effects are null; a single child is the fire.
    Firing = !children.empty();
    FireEffect = Firing ? children[0] : nullptr;
    TrackEffect = children.size() > 1 ? children[1] : nullptr;
    if (Immobile)
        DisableTracks();
}

void ActionDisplayUnit::DisableTracks() {
    Hide(TrackEffect);
}

void ActionDisplayUnit::SetupEntrenchment(float EntrenchmentLevel) {
    if (!EntrenchmentEffectsParent)
        return;
    // Drawn for each from 0 to 159: level 80 shows about half, 100 about five in eight, 0 none.
    for (SceneObject *decoration : EntrenchmentEffectsParent->Children())
        decoration->SetActive(static_cast<float>(ShowRandom::Range(0, 160)) < EntrenchmentLevel);
}

void ActionDisplayUnit::StopFiring() {
    if (Firing)
        Hide(FireEffect);
    Firing = false;
}

void ActionDisplayUnit::StartFiringFlak() {
    if (State == STATE_DESTROYED)
        return;
    Log::Info(Object()->Name, " firing!");
    Show(FlakEffect);
}

void ActionDisplayUnit::Die() {
    if (State == STATE_DESTROYED)
        return;
    State = STATE_DESTROYED;
    StopFiring();
    Hide(FlakEffect);
    Figures::ShowCopy(DestroyedFX, *Object());

    // With an AliveAnimation the figure's own picture is left alone.
    if (AliveAnimation) {
        const auto parts = AliveAnimation->Children();
        if (auto *living = parts.empty() ? nullptr : parts[0]->Get<ParticleSystem>()) {
            living->Stop();
            for (ParticleSystem::Particle &particle : living->Particles()) {
                // Spreads the disappearance over 2 seconds instead of cutting all off together.
                particle.Remaining = ShowRandom::Range(0.0f, 2.0f);
                // Keeps the rest from exceeding the whole: 1.6 left of a lifetime of 1 makes it
                // 1.6.
                particle.Lifetime = std::max(particle.Lifetime, particle.Remaining);
            }
        }
    } else if (auto *sprite = Object()->Get<Sprite>()) {
        if (DestroyedSprite)
            sprite->Picture = DestroyedSprite;
        else
            sprite->Tint = Burnt;
    }
}

} // namespace quorvan
