/*
 * Opens the window and the sound, registers the components before any scene is loaded, runs the
 * stage, and closes everything in reverse order.
 */
#include "GameComponents.h"
#include "GameScreen/WaterShaderCompatibility.h"
#include "drawing/Picture.h"
#include "platform/Sound.h"
#include "platform/Window.h"
#include "scene/EngineComponents.h"
#include "scene/Stage.h"

using namespace quorvan;

int main() {
    Picture::FetchAhead("campaigns/menu"); // the first that is seen; opening the window takes as long
    if (!Window::Open("Quorvan", 1280, 720))
        return 1;
    Sound::Open();
    RegisterEngineComponents();
    RegisterGameComponents();
    Stage::FirstSceneLoaded = WaterShaderCompatibility::AutoFixSceneWater;
    Stage::Load("menu");
    // Kept in a variable because Close clears the flag that this result comes from.
    const bool whole = Stage::Run();
    Stage::Close();
    Sound::Close();
    Window::Close();
    return whole ? 0 : 1;
}
