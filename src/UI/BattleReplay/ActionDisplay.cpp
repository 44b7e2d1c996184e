/*
 * Sets the stage, scenery, weather and sound for a replay, and clears it away again. Play works
 * from the records and the Location set beforehand: it dresses the ground, marks in ShowScene the
 * scenes that the records call for, has the figures put out and points CurrentScene at the first
 * marked scene. The order within Play matters, because choosing the scenes also shows the landing
 * and shipping objects that the placing of ships looks at afterwards. EndActionDisplay destroys
 * the figures and ends in ResetDisplay, which empties the record spans too, so these must be set
 * again before the next Play.
 */
#include "BattleReplay/ActionDisplay.h"

#include "BattleReplay/LandForces.h"
#include "Model/Location.h"
#include "drawing/Camera.h"
#include "drawing/Picture.h"
#include "drawing/Sprite.h"
#include "interface/SceneParts.h"
#include "platform/Log.h"
#include "platform/Random.h"
#include "platform/Sound.h"
#include "scene/Fields.h"
#include "scene/SceneLoader.h"
#include "scene/SoundSource.h"

#include <algorithm>
#include <string>

namespace quorvan {

namespace {

constexpr float Freezing = 0.5f; // degrees
// Weather at or below this brings rain or snow: low values are the bad ones.
constexpr float BadWeather = 30;
constexpr float HeavyDamage = 50;
constexpr std::string_view Snowed = "-snow"; // at the end of a picture's name

// By Location::TerrainImageIndex.
constexpr std::array<std::string_view, 15> Grounds{
    "farmland", "eastern-farmland", "inland-city",    "steppe",      "desert",
    "coast",    "northern-coast",   "desert-coast",   "swamp",       "coastal-city",
    "ocean",    "jungle",           "southern-coast", "desert-port", "jungle-coast"};

// Without the ending for snow.
std::string GroundOf(const Location &place) {
    // An index outside the table falls back to farmland, so -1 and 15 both give the first name,
    // while 3 gives "steppe".
    const int index = place.TerrainImageIndex;
    return std::string(Grounds[index >= 0 && index < std::ssize(Grounds) ? index : 0]);
}

// Steppe at -3 degrees gives "replay/steppe-snow"; at exactly 0.5 it is still "replay/steppe", as
// only lower temperatures count as winter.
std::string PictureOf(const std::string &ground, float temperature) {
    return "replay/" + ground + (temperature < Freezing ? std::string(Snowed) : "");
}

} // namespace

// The name is built by the same two helpers as in SetUpGround, so the picture read here is the one
// asked for later, provided that Play gets the same place and a temperature on the same side of
// Freezing. Scenery is not read ahead.
void ActionDisplay::FetchAhead(const quorvan::Location &place, float temperature) {
    Picture::FetchAhead(PictureOf(GroundOf(place), temperature));
}

// The strings are the names under which the scene gives these values, so a changed string needs
// the same change in the scene's data. ShipCombatAxis is left out because OnCreate derives it.
void ActionDisplay::Describe(Fields &fields) {
    fields("DisplayTimePerScene", DisplayTimePerScene);
    fields("LandUnitDestructionScene", LandUnitDestructionScene);
    fields("LandscapeCameraSizeFactor", LandscapeCameraSizeFactor);
    fields("LandscapeCameraOffset", LandscapeCameraOffset);
    fields("CameraPosition", CameraPosition);
    fields("CameraPositionSize", CameraPositionSize);
    fields("ActionCamera", ActionCamera);
    fields("CombatAxis", CombatAxis);
    fields("AxisForcePosition", AxisForcePosition);
    fields("AlliedForcePosition", AlliedForcePosition);
    fields("RootAlliedShipPosition", RootAlliedShipPosition);
    fields("RootJapaneseShipPosition", RootJapaneseShipPosition);

    fields("FighterForm", FighterForm);
    fields("BomberForm", BomberForm);
    fields("ShipForm", ShipForm);
    fields("SquadForm", SquadForm);
    fields("GunForm", GunForm);
    fields("VehicleForm", VehicleForm);
    fields("TruckForm", TruckForm);
    fields("HorsesForm", HorsesForm);

    fields("Ground", Ground);
    fields("Scenery", Scenery);
    fields("GroundDamage", GroundDamage);
    fields("Overlays", Overlays);
    fields("AlliedLanding", AlliedLanding);
    fields("JapaneseLanding", JapaneseLanding);
    fields("AlliedShipping", AlliedShipping);
    fields("JapaneseShipping", JapaneseShipping);
    fields("GroundFX", GroundFX);
    fields("RainFX", RainFX);
    fields("SnowFX", SnowFX);
    fields("TempFX", TempFX);

    fields("GroundCombatAudio", GroundCombatAudio);
    fields("HeavyGunsAudio", HeavyGunsAudio);
    fields("TankAudio", TankAudio);
    fields("AircraftAudioObj", AircraftAudioObj);
    fields("FXAudioObj", FXAudioObj);
    fields("BombSound", BombSound);
    fields("RocketSound", RocketSound);
    fields("KamikazeSound", KamikazeSound);

    fields.Operation("SkipActionDisplay", &ActionDisplay::SkipActionDisplay, this);
}

void ActionDisplay::OnCreate() {
    // Only x is turned round: a CombatAxis of {1, 0.5, 0} gives {-1, 0.5, 0}. It is worked out
    // once, so CombatAxis must have its final value by now.
    ShipCombatAxis = {-CombatAxis.x, CombatAxis.y, CombatAxis.z};
    ResetDisplay();
    if (AircraftAudioObj)
        AircraftAudio = AircraftAudioObj->GetAll<SoundSource>();
    if (FXAudioObj)
        FXAudio = FXAudioObj->GetAll<SoundSource>();
}

// Forgets the figures without destroying them; where some may still stand, EndActionDisplay has to
// be used instead.
void ActionDisplay::ResetDisplay() {
    DisplaySqn = {};
    DisplayTf = {};
    DisplayDvn = {};
    DisplaySqnAc.clear();
    DisplayShSh.clear();
    DisplayLandUnit.clear();
    if (TempFX)
        TempFX->DestroyChildren();
}

void ActionDisplay::EndActionDisplay() {
    const auto destroy = [](const auto &figures) {
        for (const auto &figure : figures)
            if (figure)
                figure->Object()->Destroy();
    };
    // The figures go before ResetDisplay clears the lists, since these are what leads to them
    // here.
    destroy(DisplayLandUnit);
    destroy(DisplaySqnAc);
    destroy(DisplayShSh);
    ResetDisplay();
}

// The first voice that is free takes the sound; without one it is not heard.
void ActionDisplay::PlayFXAudio(const Clip *c, float delay) {
    // An empty FXAudio, as when FXAudioObj is not set, ends the search at once and the sound is
    // dropped.
    const auto free = std::ranges::find_if_not(FXAudio, &SoundSource::IsPlaying);
    if (free == FXAudio.end())
        return;
    (*free)->Pitch = ShowRandom::Range(0.9f, 1.1f);
    (*free)->Clip = c;
    (*free)->Play(delay);
}

// Does nothing without a camera or a location. Hiding comes first, so that nothing from an earlier
// replay stays visible when ChooseScenes shows only what this battle needs.
void ActionDisplay::Play() {
    if (!ActionCamera || !Location)
        return;
    Log::Info("Starting action display, date=", DateInt);
    Playing = true;
    Timer = DisplayTimePerScene;
    LerpTimer = 0;
    SceneStarted = false;

    Hide(GroundFX, AlliedLanding, JapaneseLanding, AlliedShipping, JapaneseShipping);
    SetUpGround();
    SetUpWeather();

    // The same object serves scenes, figures and sound, so all three go by one count of the forces
    // and agree on whether there is combat.
    LandForces forces(DisplayDvn, DateInt, Location->Ocean);
    ChooseScenes(forces);
    AddLandFigures(forces);
    if (forces.Combat)
        StartGroundCombat(forces);
    AddShips();

    // The scenes run in the order of their numbers: with only 1 and 3 marked, the replay opens
    // with 1. With none marked, CurrentScene becomes SCENE_COUNT.
    const auto first = std::ranges::find(ShowScene, true);
    CurrentScene = static_cast<int>(first - ShowScene.begin());
    PlaceCamera();
}

void ActionDisplay::SetUpGround() {
    const bool winter = Temperature < Freezing;
    const std::string ground = GroundOf(*Location);
    if (Ground)
        Ground->Picture = &Picture::Find(PictureOf(ground, Temperature));
    ShowScenery(ground, winter);
    Show(GroundDamage, Location->Damage >= HeavyDamage && !Location->Ocean);

    if (!Overlays)
        return;
    // At most the place's own overlay is shown, and in winter none at all, whatever the location
    // names.
    for (SceneObject *overlay : Overlays->Children())
        overlay->SetActive(!winter && overlay == Location->TerrainOverlay);
}

// Each kind of ground is loaded once and then kept as a child under its name, switched off while
// another is shown. The name has no snow ending, so summer and winter share one set of pieces.
void ActionDisplay::ShowScenery(const std::string &ground, bool winter) {
    if (!Scenery)
        return;
    for (SceneObject *scenery : Scenery->Children())
        scenery->SetActive(scenery->Name == ground);
    SceneObject *shown = Scenery->Child(ground);
    if (!shown) {
        shown = Scenery->AddChild(ground);
        SceneLoader::LoadUnder(*shown, "scenery/" + ground + ".json");
    }
    // This runs on every call, not just after loading, because kept pieces may still wear the
    // other season. The old ending is taken off first: in winter "tree-snow" becomes "tree" and
    // then "tree-snow" again, not "tree-snow-snow".
    for (Sprite *piece : shown->GetInTree<Sprite>()) {
        std::string picture = piece->Picture->Name();
        if (picture.ends_with(Snowed))
            picture.resize(picture.size() - Snowed.size());
        piece->Picture = &Picture::Find(picture + (winter ? std::string(Snowed) : ""));
    }
}

void ActionDisplay::SetUpWeather() {
    // With Weather 20, a temperature of 0 brings snow and one of 5 brings rain; with Weather 31
    // both effects are off.
    const bool bad = Weather <= BadWeather;
    Show(SnowFX, bad && Temperature < Freezing);
    Show(RainFX, bad && Temperature >= Freezing);
}

SceneObject *ActionDisplay::ShippingOf(int team) const {
    return team == Teams::ALLIED ? AlliedShipping : JapaneseShipping;
}

SceneObject *ActionDisplay::LandingOf(int team) const {
    return team == Teams::ALLIED ? AlliedLanding : JapaneseLanding;
}

// Fills ShowScene from nothing, and shows the landing craft and merchant ships that Play has
// hidden.
void ActionDisplay::ChooseScenes(const LandForces &forces) {
    ShowScene = {};
    // Who attacks merchant ships has those of the other side before him.
    const auto showPrey = [this](int team) {
        Show(team == Teams::ALLIED ? JapaneseShipping : AlliedShipping);
    };
    for (const ActionDisplaySquadron &record : DisplaySqn) {
        // SCENE_COUNT stands for a squadron that is not shown and would lie past the end of
        // ShowScene, so it is kept out. Its merchant attack still counts below.
        if (const int scene = SceneOf(record); scene != SCENE_COUNT)
            ShowScene[scene] = true;
        if (record.MerchantAttack)
            showPrey(record.Team);
    }
    for (const ActionDisplayDivision &record : DisplayDvn) {
        const bool landing = record.Role == ActionDisplayDivision::ROLE_LANDING;
        if (!landing && record.Role != ActionDisplayDivision::ROLE_LEAVING)
            continue;
        // Landing troops show their own side's landing, leaving ones their own side's shipping;
        // other roles were passed over above.
        Show(landing ? LandingOf(record.Team) : ShippingOf(record.Team));
        ShowScene[SCENE_SEA] = true;
    }
    for (const ActionDisplayTaskForce &record : DisplayTf) {
        if (record.MerchantAttack)
            showPrey(record.Team);
        ShowScene[SCENE_SEA] |= record.MerchantAttack || record.Attack || record.Bombard;
    }
    ShowScene[SCENE_LAND] |= forces.Combat;
}

// Expects forces with combat. Tanks are heard only if the attackers have armour, but the heavy
// guns sound for armour or guns on either side.
void ActionDisplay::StartGroundCombat(const LandForces &forces) {
    Show(GroundFX);
    // The battle is long under way when we come.
    const auto playFromWithin = [](SoundSource *source) {
        if (!source || !source->Clip)
            return;
        source->Voice.SetClip(source->Clip);
        // The starting point is drawn from the clip's own length, which is why a source without a
        // clip is turned away first.
        source->Voice.SetSamplePosition(ShowRandom::Range(0, source->Clip->Samples()));
        source->Play();
    };
    playFromWithin(GroundCombatAudio);
    const LandForces::Side &axis = forces.Sides[Teams::AXIS], &allies = forces.Sides[Teams::ALLIED];
    const LandForces::Side &attackers = AttackingTeam == Teams::AXIS ? axis : allies;
    if (TankAudio && attackers.ArmourCount() > 0)
        TankAudio->Play();
    if (axis.ArmourCount() + allies.ArmourCount() + axis.Guns.Count + allies.Guns.Count > 0)
        playFromWithin(HeavyGunsAudio);
}

} // namespace quorvan
