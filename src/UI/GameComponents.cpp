#include "GameComponents.h"

#include "ArrowAnimator.h"
#include "BattleReplay/ActionDisplay.h"
#include "BattleReplay/Drift.h"
#include "BattleReplay/SelfDestruct.h"
#include "BattleReplay/SinkEffect.h"
#include "FrontEnd/LatePicture.h"
#include "FrontEnd/MenuManager.h"
#include "FrontEnd/TutorialManager.h"
#include "FrontEnd/UprightPlace.h"
#include "GameScreen/AspectRatioFixer.h"
#include "GameScreen/DivisionMenuItem.h"
#include "GameScreen/InfoWindowManager.h"
#include "GameScreen/LiveTutorialManager.h"
#include "GameScreen/LogWindowManager.h"
#include "GameScreen/MouseHoldDetector.h"
#include "GameScreen/MusicManager.h"
#include "GameScreen/NewsPopup.h"
#include "GameScreen/SquadronMenuItem.h"
#include "GameScreen/StatisticsWindowManager.h"
#include "GameScreen/TaskForceMenuItem.h"
#include "GameScreen/UIAudio.h"
#include "GameScreen/UIManager.h"
#include "GameScreen/UnitMenuItem.h"
#include "GameScreen/WaterShaderCompatibility.h"
#include "LineRendererArrow.h"
#include "LocalisationManager.h"
#include "LocationFixer.h"
#include "LocationHighlight.h"
#include "MapCameraController.h"
#include "MapIcons.h"
#include "MapManager.h"
#include "MapTiles.h"
#include "MapView.h"
#include "MissionEditor.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/UnitManager.h"
#include "Opponent/AI.h"
#include "Opponent/AIAssistant.h"
#include "RangeCircleRenderer.h"
#include "TurnEngine/GameLogic.h"
#include "VoronoiRegions.h"
#include "interface/ScreenRotationManager.h"
#include "scene/ComponentType.h"

namespace quorvan {

void RegisterGameComponents() {
    ComponentType::Register<LocalisationManager>("LocalisationManager");
    ComponentType::Register<AI>("AI");
    ComponentType::Register<AIAssistant>("AIAssistant");
    ComponentType::Register<GameLogic>("GameLogic");
    ComponentType::Register<Location>("Location");
    ComponentType::Register<LocationManager>("LocationManager");
    ComponentType::Register<UnitManager>("UnitManager");

    ComponentType::Register<ArrowAnimator>("ArrowAnimator");
    ComponentType::Register<LineRendererArrow>("LineRendererArrow");
    ComponentType::Register<LocationFixer>("LocationFixer");
    ComponentType::Register<LocationHighlight>("LocationHighlight");
    ComponentType::Register<MapCameraController>("MapCameraController");
    ComponentType::Register<MapManager>("MapManager");
    ComponentType::Register<MapIcons>("MapIcons");
    ComponentType::Register<MapTiles>("MapTiles");
    ComponentType::Register<MapView>("MapView");
    ComponentType::Register<RangeCircleRenderer>("RangeCircleRenderer");
    ComponentType::Register<VoronoiRegions>("VoronoiRegions");

    // Before the game screen, so that skipping a scene of the replay doesn't end it.
    ComponentType::Register<ActionDisplay>("ActionDisplay", -1);
    ComponentType::Register<ActionDisplayAircraft>("ActionDisplayAircraft");
    ComponentType::Register<ActionDisplayShip>("ActionDisplayShip");
    ComponentType::Register<ActionDisplayUnit>("ActionDisplayUnit");
    ComponentType::Register<Drift>("Drift");
    ComponentType::Register<SelfDestruct>("SelfDestruct");
    ComponentType::Register<SinkEffect>("SinkEffect");

    ComponentType::Register<AspectRatioFixer>("AspectRatioFixer");
    ComponentType::Register<DivisionMenuItem>("DivisionMenuItem");
    ComponentType::Register<InfoWindowManager>("InfoWindowManager");
    ComponentType::Register<LogWindowManager>("LogWindowManager");
    ComponentType::Register<MouseHoldDetector>("MouseHoldDetector");
    ComponentType::Register<NewsPopup>("NewsPopup");
    ComponentType::Register<LiveTutorialManager>("LiveTutorialManager");
    ComponentType::Register<MusicManager>("MusicManager");
    ComponentType::Register<ScreenRotationManager>("ScreenRotationManager");
    ComponentType::Register<SquadronMenuItem>("SquadronMenuItem");
    ComponentType::Register<StatisticsWindowManager>("StatisticsWindowManager");
    ComponentType::Register<TaskForceMenuItem>("TaskForceMenuItem");
    ComponentType::Register<UIAudio>("UIAudio");
    ComponentType::Register<UIManager>("UIManager");
    ComponentType::Register<UnitMenuItem>("UnitMenuItem");
    ComponentType::Register<WaterShaderCompatibility>("WaterShaderCompatibility");

    ComponentType::Register<MissionEditor>("MissionEditor");

    ComponentType::Register<LatePicture>("LatePicture");
    ComponentType::Register<MenuManager>("MenuManager");
    ComponentType::Register<TutorialManager>("TutorialManager");
    ComponentType::Register<UprightPlace>("UprightPlace");
}

} // namespace quorvan
