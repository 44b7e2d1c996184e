#include "GameComponents.h"

#include "ArrowAnimator.h"
#include "GameScreen/AspectRatioFixer.h"
#include "GameScreen/ScreenRotationManager.h"
#include "LineRendererArrow.h"
#include "LocationHighlight.h"
#include "MapCameraController.h"
#include "MapManager.h"
#include "Model/LocationManager.h"
#include "Model/UnitManager.h"
#include "Opponent/AI.h"
#include "RangeCircleRenderer.h"
#include "TurnEngine/GameLogic.h"
#include "VoronoiRegions.h"
#include "scene/ComponentType.h"

namespace quorvan {

void RegisterGameComponents() {
    ComponentType::Register<AI>("AI");
    ComponentType::Register<GameLogic>("GameLogic");
    ComponentType::Register<LocationManager>("LocationManager");
    ComponentType::Register<UnitManager>("UnitManager");

    ComponentType::Register<ArrowAnimator>("ArrowAnimator");
    ComponentType::Register<LineRendererArrow>("LineRendererArrow");
    ComponentType::Register<LocationHighlight>("LocationHighlight");
    ComponentType::Register<MapCameraController>("MapCameraController");
    ComponentType::Register<MapManager>("MapManager");
    ComponentType::Register<RangeCircleRenderer>("RangeCircleRenderer");
    ComponentType::Register<VoronoiRegions>("VoronoiRegions");

    ComponentType::Register<AspectRatioFixer>("AspectRatioFixer");
    ComponentType::Register<ScreenRotationManager>("ScreenRotationManager");
}

} // namespace quorvan
