/*
 * Carries out what an aircraft figure does once: dropping, firing, burning and blowing up, with a
 * shadow that marks the ground below it. Each weapon has a flag that is cleared when it acts, so a
 * caller may ask again in every frame and gets a result only the first time. Die and Explode are
 * two steps: the first sets the figure on fire and marks it dead, the second hands the fire to
 * TempFX and destroys the figure. Shadow and hits share one measure of the ground, SHADOW_OFFSET
 * times Altitude.
 */
#include "BattleReplay/ActionDisplayAircraft.h"

#include "BattleReplay/Figures.h"
#include "Model/AircraftType.h"
#include "drawing/ParticleSystem.h"
#include "drawing/Sprite.h"
#include "platform/Random.h"
#include "platform/Sound.h"
#include "scene/Fields.h"

#include <algorithm>

namespace quorvan {

namespace {

constexpr float SmallScale = 0.7f;
constexpr float KilosPerBomb = 300;
constexpr float RocketRange = 4.3f; // in lengths of the figure's own scale

// Adds half a turn to whatever rotation the effect has. Null is let through, so callers need not
// check what ShowCopy gave them.
void TurnRound(SceneObject *effect) {
    if (effect)
        effect->SetLocalRotation(effect->LocalRotation() + 180);
}

} // namespace

// AcType, TempFX, Direction and OverSea are not among these and have to be set on each aircraft;
// without AcType, bombs, rockets and guns do nothing.
void ActionDisplayAircraft::Describe(Fields &fields) {
    fields("Altitude", Altitude);
    fields("BombEffect", BombEffect);
    fields("SeaBombEffect", SeaBombEffect);
    fields("FireEffect", FireEffect);
    fields("ZoomFireEffect", ZoomFireEffect);
    fields("StrafeEffect", StrafeEffect);
    fields("ZoomStrafeEffect", ZoomStrafeEffect);
    fields("ExplodeEffect", ExplodeEffect);
    fields("ParatrooperEffect", ParatrooperEffect);
    fields("RocketEffect", RocketEffect);
    fields("EngineSound", EngineSound);
    fields("StrafeSound", StrafeSound);
}

// The shadow is a dark and smaller copy of the side that the aircraft shows.
void ActionDisplayAircraft::OnStart() {
    RandomSeed = ShowRandom::Range(0, 100);
    const auto children = Object()->Children();
    // The side to be shown must be active by now, since the first active child is the one copied.
    // With none there is no shadow, and MoveShadow does nothing.
    const auto shown = std::ranges::find_if(children, &SceneObject::IsActive);
    if (shown == children.end())
        return;
    const SceneObject &body = **shown;
    ShadowObject = body.Copy(Object());
    ShadowObject->Name = "Shadow";
    ShadowObject->SetLocalScale(body.LocalScale() * 0.5f);
    if (auto *sprite = ShadowObject->Get<Sprite>()) {
        sprite->Tint = {0, 0, 0, 0.25f};
        // One step lower in the order, so that the aircraft is drawn over its own shadow.
        --sprite->SortingOrder;
    }
    MoveShadow();
}

void ActionDisplayAircraft::MoveShadow() {
    // An aircraft at y 2 with Altitude 1.2 has its shadow at y 0.8. A change of Altitude shows
    // only after another call.
    if (ShadowObject)
        ShadowObject->SetPosition(Object()->Position() + SHADOW_OFFSET * Altitude);
}

bool ActionDisplayAircraft::IsSmall() const {
    return Object()->LocalScale().x < SmallScale;
}

void ActionDisplayAircraft::Die() {
    // A second call would put another fire on the figure and lose hold of the first in
    // ThisFireEffect.
    if (State == STATE_DEAD)
        return;
    State = STATE_DEAD;
    ThisFireEffect = Figures::ShowCopy(IsSmall() ? ZoomFireEffect : FireEffect, *Object());
}

bool ActionDisplayAircraft::Explode() {
    if (ExplodeEffect && TempFX) {
        SceneObject *explosion = ExplodeEffect->Copy(TempFX);
        explosion->SetPosition(Object()->Position());
        explosion->SetActive(true);
    }
    if (ThisFireEffect && TempFX) {
        // Read before the change of parent and set again after it, so that the fire keeps its size
        // under TempFX.
        const Vector3 scale = ThisFireEffect->Scale();
        ThisFireEffect->SetParent(TempFX, true);
        ThisFireEffect->SetLocalScale(scale);
        for (ParticleSystem *fire : ThisFireEffect->GetInTree<ParticleSystem>())
            fire->Stop();
    }
    Object()->Destroy();
    return true;
}

// The weapons go on with the aircraft, and strike the ground below it or ahead of it.
void ActionDisplayAircraft::PlaceHits(const SceneObject &effect, float ahead) {
    // For an Allied aircraft, with Direction -1, rockets at 4.3 ahead strike at -4.3 on its own
    // axis; bombs, at 0, strike straight below.
    if (SceneObject *hits = effect.Child("Hits"))
        hits->SetPosition(Object()->ToWorld({ahead * static_cast<float>(Direction), 0, 0}) +
                          SHADOW_OFFSET * Altitude);
}

int ActionDisplayAircraft::DropBombs() {
    if (!BombsLoaded || !AcType || (AcType->BombLoad <= 0 && AcType->Armament <= 0))
        return 0;
    BombsLoaded = false;
    // An aircraft with guns but no bombs attacks with gunfire instead, for one sound. GunsLoaded
    // is left alone, so Strafe can still act.
    if (AcType->BombLoad <= 0) {
        ShowGunfire();
        return 1;
    }
    // A load of 1000 gives 3 bombs and an effect time of 0.3; a load of 250 still gives 1.
    const int bombs = std::max(1, static_cast<int>(AcType->BombLoad / KilosPerBomb));
    if (const SceneObject *effect = Figures::ShowCopy(OverSea ? SeaBombEffect : BombEffect, *Object())) {
        PlaceHits(*effect, 0);
        Figures::SendFor(*effect, 0.075f * static_cast<float>(bombs + 1));
    }
    return bombs;
}

int ActionDisplayAircraft::FireRockets() {
    if (!RocketsLoaded || !AcType || AcType->Rockets < 1)
        return 0;
    RocketsLoaded = false;
    // Rockets go in pairs: 8 make 4 salvos and an effect time of 1.075, 5 make 2, and a single one
    // still makes 1.
    const int salvos = std::max(1, AcType->Rockets / 2);
    if (SceneObject *effect = Figures::ShowCopy(RocketEffect, *Object())) {
        // The rockets are drawn flying to the left.
        if (Direction == 1)
            TurnRound(effect);
        // Comes after the turn, which would otherwise swing the hits round to the wrong side of
        // the aircraft.
        PlaceHits(*effect, RocketRange);
        Figures::SendFor(*effect, 0.25f * static_cast<float>(salvos) + 0.075f);
    }
    return salvos;
}

bool ActionDisplayAircraft::Strafe() {
    // StrafeEffect must be set even for a small aircraft, although ShowGunfire then uses
    // ZoomStrafeEffect.
    if (!GunsLoaded || !StrafeEffect || !AcType || AcType->Armament <= 0)
        return false;
    GunsLoaded = false;
    ShowGunfire();
    return true;
}

// It is drawn for guns that fire to the right.
void ActionDisplayAircraft::ShowGunfire() {
    SceneObject *effect = Figures::ShowCopy(IsSmall() ? ZoomStrafeEffect : StrafeEffect, *Object());
    if (Direction == -1)
        TurnRound(effect);
}

void ActionDisplayAircraft::DropParatroopers() {
    if (ParatroopersLoaded)
        Figures::ShowCopy(ParatrooperEffect, *Object());
    ParatroopersLoaded = false;
}

} // namespace quorvan
