/*
 * Runs the replay as a row of scenes. OnFrame counts two timers down: Timer ends a scene, and
 * LerpTimer covers the camera's glide to the next, after which StartScene brings in the aircraft
 * and the flak once. The order within a frame matters: the camera is placed before aircraft are,
 * since they start from its position, and MoveFigures comes last. CurrentScene, OldScene and
 * SceneStarted carry the state from frame to frame; when no scene is left, Playing turns false.
 */
#include "BattleReplay/ActionDisplay.h"
#include "BattleReplay/Figures.h"
#include "Model/AircraftType.h"
#include "Model/Location.h"
#include "Model/Utilities.h"
#include "drawing/Camera.h"
#include "drawing/Picture.h"
#include "drawing/Sprite.h"
#include "interface/ScreenRotationManager.h"
#include "platform/Log.h"
#include "platform/Random.h"
#include "scene/Scene.h"
#include "scene/SoundSource.h"

#include <algorithm>
#include <cmath>
#include <string>

namespace quorvan {

namespace {

constexpr float GroundHalfWidth = 4;

} // namespace

// Interceptors belong to the scene of the enemy strike they meet. SCENE_COUNT stands for no scene,
// so ROLE_INTERCEPT_LANDING gets no aircraft; strikes, paradrops and ROLE_INTERCEPT_STRIKE end up
// on land.
int ActionDisplay::SceneOf(const ActionDisplaySquadron &record) {
    const bool axis = record.Team == Teams::AXIS;
    switch (record.Role) {
    case ActionDisplaySquadron::ROLE_CAP:
        return SCENE_PATROLS;
    case ActionDisplaySquadron::ROLE_NAVALSTRIKE:
    case ActionDisplaySquadron::ROLE_KAMIKAZE:
        return axis ? SCENE_AXIS_STRIKE : SCENE_ALLIED_STRIKE;
    case ActionDisplaySquadron::ROLE_INTERCEPT_NAVALSTRIKE:
        return axis ? SCENE_ALLIED_STRIKE : SCENE_AXIS_STRIKE;
    case ActionDisplaySquadron::ROLE_INTERCEPT_LANDING:
        return SCENE_COUNT;
    default:
        return SCENE_LAND;
    }
}

void ActionDisplay::SkipActionDisplay() {
    Playing = SceneStarted = false;
    Timer = LerpTimer = -1;
}

void ActionDisplay::OnFrame() {
    if (!Playing)
        return;
    Timer -= Scene()->FrameSeconds();
    LerpTimer -= Scene()->FrameSeconds();
    if (Timer < 0)
        ChangeScene();
    // ChangeScene may just have ended the replay.
    if (!Playing)
        return;
    PlaceCamera();
    // Timer already runs during the glide, so the scene has DisplayTimePerScene less LERP_PERIOD
    // for its action.
    if (LerpTimer <= 0 && !SceneStarted && CurrentScene < SCENE_COUNT) {
        SceneStarted = true;
        StartScene(CurrentScene);
    }
    MoveFigures();
}

// After the last scene the timer stays below 0, which gives the screen back to the game.
void ActionDisplay::ChangeScene() {
    SceneStarted = false;
    // Taken before scenes are skipped, so the camera glides from the one last shown: on the way
    // from 0 past a hidden 1 to 2, OldScene is 0.
    OldScene = CurrentScene++;
    if (CurrentScene < SCENE_COUNT)
        Log::Info("Current Scene: ", CurrentScene);
    while (CurrentScene < SCENE_COUNT && !ShowScene[CurrentScene])
        ++CurrentScene;
    if (CurrentScene >= SCENE_COUNT) {
        Playing = false;
        return;
    }
    Timer = DisplayTimePerScene;
    LerpTimer = LERP_PERIOD;
}

// Glides from the last scene to the current one, slowly at both ends.
void ActionDisplay::PlaceCamera() {
    const int scene = std::min(CurrentScene, SCENE_LAND); // troops who meet nobody have no scene of their own
    Vector3 position = CameraPosition[scene];
    float size = CameraPositionSize[scene];
    if (LerpTimer > 0) {
        // Smoothstep: a quarter of the time gives 0.0625 * 2.5 = 0.16 of the way, half of it gives
        // 0.5.
        const float t = std::clamp(1 - LerpTimer / LERP_PERIOD, 0.0f, 1.0f), share = t * t * (3 - 2 * t);
        position = Mix(CameraPosition[OldScene], position, share);
        size = Mix(CameraPositionSize[OldScene], size, share);
    }
    if (ScreenRotationManager::DisplayOrientation == ScreenRotationManager::ORIENTATION_LANDSCAPE) {
        position += LandscapeCameraOffset;
        size *= LandscapeCameraSizeFactor;
    }
    ActionCamera->Object()->SetLocalPosition(position);
    ActionCamera->Size = size;
    // A very wide view comes nearer, so as not to look over the edge of the ground.
    const float widest = GroundHalfWidth - std::abs(position.x),
                half = ActionCamera->VisibleWorld().width / 2;
    // With the camera at x = 1 there are 3 units to the edge; a half width of 4 then shrinks Size
    // to 3 / 4.
    if (half > widest)
        ActionCamera->Size *= widest / half;
}

void ActionDisplay::StartScene(int s) {
    // Entries keep the numbers of DisplaySqn, on which MoveFigures relies. Squadrons beyond
    // MAX_DISPLAY_SQNS get no aircraft, though StartFlak still counts them.
    DisplaySqnAc.resize(std::min(DisplaySqn.size(), MAX_DISPLAY_SQNS));
    int busy = 0;
    for (std::size_t i = 0; i < DisplaySqnAc.size(); ++i)
        if (SceneOf(DisplaySqn[i]) == s) {
            AddAircraft(i, s);
            if (DisplaySqnAc[i])
                StartEngineSound(*DisplaySqnAc[i], busy);
        }
    StartFlak(s);
}

void ActionDisplay::AddAircraft(std::size_t number, int s) {
    const ActionDisplaySquadron &record = DisplaySqn[number];
    const bool heavy =
        record.Type->Class == AircraftType::LEVEL_BOMBER || record.Type->Class == AircraftType::TRANSPORT;
    const SceneObject *form = heavy ? BomberForm : FighterForm;
    if (!form)
        return;
    Log::Info("Sqn ", record.Index, " (", record.Type->Name, ") has role ", record.Role);
    SceneObject *figure = form->Copy(Object());
    auto *aircraft = figure->Get<ActionDisplayAircraft>();
    DisplaySqnAc[number] = aircraft;
    const bool axis = record.Team == Teams::AXIS,
               kamikaze = record.Role == ActionDisplaySquadron::ROLE_KAMIKAZE;
    const float side = axis ? 1 : -1;
    aircraft->AcType = record.Type;
    aircraft->Scene = s;
    aircraft->TempFX = TempFX;
    aircraft->OverSea = s == SCENE_AXIS_STRIKE || s == SCENE_ALLIED_STRIKE;
    aircraft->Direction = axis ? 1 : -1;
    aircraft->Fate = record.Fate;

    const Picture &picture = Picture::Find("aircraft/" + std::to_string(record.Type->DictionaryIndex));
    for (std::string_view view : {"TopRight", "BottomLeft"})
        if (SceneObject *sprite = figure->Child(view)) {
            // True for TopRight on the Axis side and for BottomLeft on the Allied one, so one view
            // of the two is seen.
            sprite->SetActive(axis == (view == "TopRight"));
            sprite->Get<Sprite>()->Picture = &picture;
        }

    // The Axis comes from the upper left, the Allies from the lower right.
    float distance = ShowRandom::Range(0.0f, 2.0f) + 5, scale = 0.84f;
    if (s == SCENE_PATROLS) {
        aircraft->Altitude = 3;
    } else {
        distance /= 2;
        scale = 0.42f;
    }
    const float aside = ShowRandom::Range(-0.5f, 1.8f);
    // The way in slopes at 30 degrees: at distance 3 and aside 0 an Axis aircraft starts 2.6 left
    // of the camera and 1.75 above it, an Allied one 2.6 right and 1.25 below.
    figure->SetLocalPosition(
        ActionCamera->Object()->LocalPosition() +
        Vector3{-side * 0.8660254f * distance + aside, side * 0.5f * distance + 0.25f, -1});
    aircraft->Speed = side * (s == SCENE_PATROLS ? 0.01f : 0.0066f);
    if (kamikaze) {
        scale = 0.35f;
        figure->SetLocalRotation(figure->LocalRotation() - 10);
        // Move goes by the rotation, so the turn has to come first.
        Figures::Move(*figure, {0.2f, 0.2f, 0});
        if (record.Fate == ActionDisplaySquadron::FATE_SUCCESS)
            aircraft->Speed *= 1.4f;
    }
    figure->SetLocalScale({scale, scale, 1});
    if (record.Role == ActionDisplaySquadron::ROLE_PARADROP)
        Figures::Move(*figure, {0, -0.2f * side, 0});
    // Shown last, once its fields, place and scale are set.
    figure->SetActive(true);
}

// A few engines are enough to hear.
void ActionDisplay::StartEngineSound(const ActionDisplayAircraft &aircraft, int &busy) {
    // busy goes on counting from aircraft to aircraft. From silence the first takes source 0, the
    // second meets one busy source, the third two more, which makes 3, and the fourth stops at 4:
    // three engines are heard.
    for (std::size_t i = 0; i < AircraftAudio.size(); ++i) {
        SoundSource &source = *AircraftAudio[i];
        if (source.IsPlaying()) {
            if (++busy > 3)
                return;
            continue;
        }
        source.Pitch = ShowRandom::Range(0.9f, 1.1f);
        source.Volume = 0.8f;
        source.Clip = aircraft.EngineSound;
        source.Play();
        Log::Info("Playing source ", i);
        return;
    }
}

void ActionDisplay::StartFlak(int s) {
    if (s == SCENE_LAND) {
        std::array<bool, 2> raided{};
        // A strike raids the other side. On land flak answers ROLE_STRIKE alone, not paradrops.
        for (const ActionDisplaySquadron &record : DisplaySqn)
            if (record.Role == ActionDisplaySquadron::ROLE_STRIKE)
                raided[record.Team == Teams::AXIS ? Teams::ALLIED : Teams::AXIS] = true;
        if (raided[Teams::ALLIED])
            Log::Info("Allies start firing flak!");
        if (raided[Teams::AXIS])
            Log::Info("Axis start firing flak!");
        for (ActionDisplayUnit *unit : DisplayLandUnit)
            if (unit && raided[unit->Team])
                unit->StartFiringFlak();
    }
    // Ships have Direction 1 or -1, so 0 fits none and silences the flak of an earlier strike.
    const int raidedFleet = s == SCENE_AXIS_STRIKE ? -1 : s == SCENE_ALLIED_STRIKE ? 1 : 0;
    for (ActionDisplayShip *ship : DisplayShSh)
        if (ship)
            ship->Direction == raidedFleet && ship->State == ActionDisplayShip::STATE_OK ? ship->StartFlak()
                                                                                         : ship->StopFlak();
}

} // namespace quorvan
