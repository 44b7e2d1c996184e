/*
 * Moves the figures of the battle replay by one frame and lets them fight. An aircraft's progress
 * past the middle of the view, spread by its RandomSeed, sets off its weapons, loss or crash;
 * ships and land units perish by the scene's Timer, which counts down. MoveFigures needs the
 * camera in place first, as progress is measured from it. Steps are scaled by the frame's seconds,
 * so the frame rate doesn't change the pace.
 */
#include "BattleReplay/ActionDisplay.h"
#include "BattleReplay/Figures.h"
#include "Model/AircraftType.h"
#include "Model/Utilities.h"
#include "drawing/Camera.h"
#include "platform/Random.h"
#include "scene/Scene.h"

#include <algorithm>

namespace quorvan {

namespace {

// Slow aircraft fly halfway up to this speed, so that they arrive in time.
constexpr float SlowAircraft = 220;

// Below SlowAircraft the mean of both counts: 160 becomes 190.
float SpeedOf(const ActionDisplaySquadron &record) {
    const float speed = record.Type->Speed;
    return speed < SlowAircraft ? (speed + SlowAircraft) / 2 : speed;
}

// Maps 350 to -10, so that Fall can compare with limits on both sides of 0.
float UprightAngle(const SceneObject &figure) {
    const float angle = figure.LocalRotation();
    return angle > 180 ? angle - 360 : angle;
}

} // namespace

void ActionDisplay::MoveFigures() {
    std::array<bool, 2> present{};
    const auto sideOf = [](const ActionDisplaySquadron &record) {
        return record.Team == Teams::AXIS ? Teams::AXIS : Teams::ALLIED;
    };
    // Noted before any aircraft moves, so that meetsEnemy doesn't depend on the squadrons' order.
    for (std::size_t i = 0; i < DisplaySqnAc.size(); ++i)
        if (DisplaySqnAc[i] && DisplaySqnAc[i]->Scene == CurrentScene)
            present[sideOf(DisplaySqn[i])] = true;
    for (std::size_t i = 0; i < DisplaySqnAc.size(); ++i)
        if (ActionDisplayAircraft *aircraft = DisplaySqnAc[i])
            MoveAircraft(DisplaySqn[i], *aircraft,
                         aircraft->Scene == CurrentScene &&
                             present[Utilities::OtherTeam(sideOf(DisplaySqn[i]))]);
    for (ActionDisplayShip *ship : DisplayShSh)
        if (ship)
            MoveShip(*ship);
    for (std::size_t i = 0; i < DisplayLandUnit.size(); ++i)
        if (ActionDisplayUnit *unit = DisplayLandUnit[i])
            MoveLandFigure(*unit, i);
}

void ActionDisplay::MoveAircraft(const ActionDisplaySquadron &record, ActionDisplayAircraft &aircraft,
                                 bool meetsEnemy) {
    SceneObject &figure = *aircraft.Object();
    // UseWeapons and Fall may end the figure; the aircraft must not be touched after that.
    const Ref<SceneObject> alive(&figure);
    // Negative on the approach and 0 at mid-view for both sides: an Allied aircraft 2 units right
    // of the camera has -2, like an Axis one 2 units left.
    aircraft.Progress = (figure.LocalPosition().x - ActionCamera->Object()->LocalPosition().x) *
                        (record.Team == Teams::ALLIED ? -1.0f : 1.0f);
    UseWeapons(record, aircraft, meetsEnemy);
    if (alive && aircraft.State == ActionDisplayAircraft::STATE_DEAD)
        Fall(record, aircraft);
    if (!alive)
        return;
    Figures::Move(figure, {SpeedOf(record) * 0.9f * aircraft.Speed * Scene()->FrameSeconds(), 0, 0});
    aircraft.MoveShadow();
}

// Everything happens at its place of the pass; the seed spreads the figures of a scene.
void ActionDisplay::UseWeapons(const ActionDisplaySquadron &record, ActionDisplayAircraft &aircraft,
                               bool meetsEnemy) {
    const float progress = aircraft.Progress, seed = static_cast<float>(aircraft.RandomSeed);
    // Seed 40 and speed 280 give 0.2 - 2 = -1.8: rockets then go at -2.5, bombs on land at -1. The
    // tests stay true for the rest of the pass, so PlaySalvo is reached in each frame and sounds
    // only for a count above 0.
    const float start = 0.005f * seed - SpeedOf(record) / 140; // faster ones act earlier
    const bool success = record.Fate == ActionDisplaySquadron::FATE_SUCCESS;
    const auto strafe = [&] {
        if (aircraft.Strafe())
            PlayFXAudio(aircraft.StrafeSound);
    };
    if (record.Fate == ActionDisplaySquadron::FATE_LOSS && progress > 0.01f * seed - 1.5f)
        aircraft.Die();

    switch (record.Role) {
    case ActionDisplaySquadron::ROLE_STRIKE:
        if (success && progress > start + 0.8f) {
            if (record.Type->BombLoad > 0)
                PlaySalvo(BombSound, aircraft.DropBombs(), 0.1f);
            else
                strafe();
        }
        if (success && progress > start - 0.7f)
            PlaySalvo(RocketSound, aircraft.FireRockets(), 0.25f);
        break;
    case ActionDisplaySquadron::ROLE_PARADROP:
        if (success && progress > start - 0.8f)
            aircraft.DropParatroopers();
        break;
    case ActionDisplaySquadron::ROLE_NAVALSTRIKE:
        if (success && progress > start)
            PlaySalvo(BombSound, aircraft.DropBombs(), 0.1f);
        break;
    case ActionDisplaySquadron::ROLE_KAMIKAZE:
        if (!success) {
            if (aircraft.State == ActionDisplayAircraft::STATE_OK) // it levels off above the waves
                aircraft.Altitude = std::max(aircraft.Altitude - 0.3f * Scene()->FrameSeconds(), 0.05f);
            break;
        }
        // Ties height to progress, so that it reaches 0 just where the aircraft explodes: with
        // seed 50 it is 1.2 at progress -1.5 and 0 at 0.5.
        aircraft.Altitude = (0.01f * seed - progress) * 0.6f;
        if (progress > 0.01f * seed && aircraft.Explode())
            PlayFXAudio(KamikazeSound);
        break;
    case ActionDisplaySquadron::ROLE_CAP:
    case ActionDisplaySquadron::ROLE_INTERCEPT_NAVALSTRIKE:
    case ActionDisplaySquadron::ROLE_INTERCEPT_STRIKE:
        if (meetsEnemy && progress > -2)
            strafe();
        break;
    default:
        break;
    }
}

// Tips the Axis clockwise to about -60 degrees and the Allies the other way to about 40, which is
// nose down for both. Height goes at 0.75 a second, so a fall from 3 takes 4 seconds.
void ActionDisplay::Fall(const ActionDisplaySquadron &record, ActionDisplayAircraft &aircraft) {
    SceneObject &figure = *aircraft.Object();
    const float seconds = Scene()->FrameSeconds(), angle = UprightAngle(figure);
    if (record.Team == Teams::AXIS && angle > -60)
        figure.SetLocalRotation(angle - 20 * seconds);
    else if (record.Team != Teams::AXIS && angle < 40)
        figure.SetLocalRotation(angle + 20 * seconds);
    aircraft.Altitude -= 0.75f * seconds;
    if (aircraft.Altitude <= 0 && aircraft.Explode())
        PlayFXAudio(KamikazeSound);
}

void ActionDisplay::MoveShip(ActionDisplayShip &ship) {
    const bool atSea = CurrentScene == SCENE_SEA;
    if (atSea && ship.Attack())
        PlayFXAudio(ship.AttackSound);
    if (atSea && ship.Bombard())
        PlayFXAudio(ship.BombardSound);

    // Who still has to fight stays afloat until then.
    const bool raided = CurrentScene == (ship.Direction == 1 ? SCENE_ALLIED_STRIKE : SCENE_AXIS_STRIKE);
    const bool fightsLater = ShowScene[SCENE_SEA] && (ship.AttackMode || ship.BombardMode);
    // Die comes last, since asking it sinks the ship. Seed 0 goes with 4 seconds left, seed 50
    // with 3 and seed 99 with about 2.
    if (ship.Fate == ActionDisplayShip::FATE_SUNK &&
        Timer < 4 - 0.02f * static_cast<float>(ship.RandomSeed) && (atSea || (raided && !fightsLater)) &&
        ship.Die())
        PlayFXAudio(ship.DeathSound);

    if (ship.State != ActionDisplayShip::STATE_DEAD)
        Figures::Move(*ship.Object(), ShipCombatAxis * (static_cast<float>(ship.Direction) * 0.09f *
                                                        Scene()->FrameSeconds()));
}

void ActionDisplay::MoveLandFigure(ActionDisplayUnit &unit, std::size_t position) {
    // Eight figures in a row get eight paces from 0.8 to 1.15: position 1 gives (3 + 16) / 20 =
    // 0.95, position 2 gives 1.1, position 3 wraps round to 0.85.
    if (unit.Role == ActionDisplayUnit::ROLE_ATTACKING && unit.State == ActionDisplayUnit::STATE_OK &&
        !unit.Immobile) {
        // Neighbours don't march in step.
        const float pace = static_cast<float>(3 * position % 8 + 16) / 20;
        Figures::Move(*unit.Object(),
                      WayOf(unit.Team) * (unit.Speed * 0.01f * pace * Scene()->FrameSeconds()));
    }
    // The left side falls from 130 to -70 over the scene, so high seeds go first: seed 99 with
    // 84.5 % of the time left, seed 0 with 35 %.
    if (CurrentScene == LandUnitDestructionScene && unit.Fate == ActionDisplayUnit::FATE_DESTROYED &&
        Timer * 200 / DisplayTimePerScene - 70 < static_cast<float>(unit.RandomSeed))
        unit.Die();
}

// Three bombs at 0.1 are heard after 0, 0.1 and 0.2 seconds, each with a sound drawn anew. Range
// leaves out its upper end, so the index fits the list.
void ActionDisplay::PlaySalvo(const std::vector<const Clip *> &sounds, int count, float interval) {
    for (int i = 0; i < count && !sounds.empty(); ++i)
        PlayFXAudio(sounds[static_cast<std::size_t>(ShowRandom::Range(0, static_cast<int>(sounds.size())))],
                    interval * static_cast<float>(i));
}

} // namespace quorvan
