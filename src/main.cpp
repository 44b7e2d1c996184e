#include "GameComponents.h"
#include "GameScreen/WaterShaderCompatibility.h"
#include "platform/Sound.h"
#include "platform/Window.h"
#include "scene/EngineComponents.h"
#include "scene/Stage.h"

using namespace quorvan;

int main() {
    if (!Window::Open("Quorvan", 1280, 720))
        return 1;
    Sound::Open();
    RegisterEngineComponents();
    RegisterGameComponents();
    Stage::FirstSceneLoaded = WaterShaderCompatibility::AutoFixSceneWater;
    Stage::Load("menu");
    const bool whole = Stage::Run();
    Stage::Close();
    Sound::Close();
    Window::Close();
    return whole ? 0 : 1;
}
