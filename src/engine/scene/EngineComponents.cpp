#include "scene/EngineComponents.h"

#include "drawing/Camera.h"
#include "drawing/LineRenderer.h"
#include "drawing/ParticleSystem.h"
#include "drawing/Sprite.h"
#include "drawing/SpriteMask.h"
#include "drawing/Surface.h"
#include "interface/Button.h"
#include "interface/Canvas.h"
#include "interface/Deliberate.h"
#include "interface/Dropdown.h"
#include "interface/Image.h"
#include "interface/Label.h"
#include "interface/LayoutRect.h"
#include "interface/ScrollBar.h"
#include "interface/ScrollView.h"
#include "interface/Slider.h"
#include "interface/Stack.h"
#include "interface/TapArea.h"
#include "interface/TextField.h"
#include "interface/Toggle.h"
#include "scene/ComponentType.h"
#include "scene/SoundSource.h"

namespace quorvan {

void RegisterEngineComponents() {
    ComponentType::Register<Camera>("Camera");
    ComponentType::Register<LineRenderer>("LineRenderer");
    ComponentType::Register<ParticleSystem>("ParticleSystem");
    ComponentType::Register<SoundSource>("SoundSource");
    ComponentType::Register<Sprite>("Sprite");
    ComponentType::Register<SpriteMask>("SpriteMask");
    ComponentType::Register<Surface>("Surface");
    ComponentType::Register<TapArea>("TapArea");

    ComponentType::Register<Button>("Button");
    ComponentType::Register<Canvas>("Canvas");
    ComponentType::Register<Deliberate>("Deliberate");
    ComponentType::Register<Dropdown>("Dropdown");
    ComponentType::Register<Image>("Image");
    ComponentType::Register<Label>("Label");
    ComponentType::Register<LayoutRect>("LayoutRect");
    ComponentType::Register<ScrollBar>("ScrollBar");
    ComponentType::Register<ScrollView>("ScrollView");
    ComponentType::Register<Slider>("Slider");
    ComponentType::Register<Stack>("Stack");
    ComponentType::Register<TextField>("TextField");
    ComponentType::Register<Toggle>("Toggle");
}

} // namespace quorvan
