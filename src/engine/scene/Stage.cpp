/*
 * Runs the program's frames over one shared Playing state. Load and LoadInBackground only note a
 * name; RunSteps makes the change at its start, before input, the scene's steps and layout. Draw
 * then gathers the enabled cameras and after them the canvases into one list for the renderer,
 * which is made at the first drawing. A scene that fails to load sets Broken, and that ends Run.
 */
#include "scene/Stage.h"

#include "drawing/Camera.h"
#include "drawing/DrawList.h"
#include "drawing/Picture.h"
#include "drawing/Renderer.h"
#include "interface/Canvas.h"
#include "interface/Layout.h"
#include "interface/Pointer.h"
#include "platform/Log.h"
#include "platform/Sound.h"
#include "platform/Window.h"
#include "scene/Scene.h"
#include "scene/SceneLoader.h"

#include <utility>

namespace quorvan {

namespace {

constexpr int FramesBeforeChange = 2;

struct Playing {
    std::unique_ptr<quorvan::Scene> Scene;
    std::unique_ptr<quorvan::Renderer> Renderer;
    DrawList List;
    std::string Next;
    int FramesUntilNext = 0;
    bool Broken = false;
};

Playing &Now() {
    static Playing playing;
    return playing;
}

void ChangeScene() {
    Playing &now = Now();
    // The pointer is cleared before the old scene is deleted, so Current() gives null meanwhile,
    // and the new scene is built only afterwards.
    now.Scene.reset();
    now.Scene = std::make_unique<Scene>();
    // Next is emptied before loading starts, so a Load called from the new scene's first steps is
    // kept for the next RunSteps.
    if (const std::string problem = SceneLoader::Load(*now.Scene, std::exchange(now.Next, {}));
        !problem.empty()) {
        Log::Enabled = true; // the game switches it off
        Log::Error(problem);
        now.Scene.reset();
        now.Broken = true;
        return;
    }
    now.Scene->Begin();
    Picture::BeginScene();
    if (const auto call = std::exchange(Stage::FirstSceneLoaded, nullptr))
        call();
}

} // namespace

bool Stage::Draw() {
    Playing &now = Now();
    if (!now.Scene)
        return false;
    const quorvan::Scene &scene = *now.Scene;
    if (!now.Renderer)
        now.Renderer = std::make_unique<Renderer>();
    Picture::Tidy();
    now.List.Clear();
    for (const Camera *camera : scene.Cameras())
        if (camera->Enabled())
            camera->Draw(now.List);
    now.List.SetHeight(INT64_MAX);
    for (const Canvas *canvas : scene.Canvases())
        canvas->Draw(now.List);
    return now.Renderer->Draw(now.List);
}

void Stage::Load(std::string_view scene) {
    Now().Next = scene;
    Now().FramesUntilNext = 0;
}

void Stage::LoadInBackground(std::string_view scene) {
    Now().Next = scene;
    Now().FramesUntilNext = FramesBeforeChange;
}

Scene *Stage::Current() {
    return Now().Scene.get();
}

void Stage::RunFrame(float seconds) {
    RunSteps(seconds);
    if (Draw())
        Window::StayAwake();
}

void Stage::RunSteps(float seconds) {
    Playing &now = Now();
    // Counts down only while a name waits. From 2, two calls see 2 and 1 and keep the old scene;
    // the third sees 0 and changes it.
    if (!now.Next.empty() && now.FramesUntilNext-- <= 0)
        ChangeScene();
    if (!now.Scene)
        return;
    Pointer::RunFrame(*now.Scene);
    now.Scene->RunFrame(seconds);
    Layout::UpdateAll(*now.Scene);
}

bool Stage::Run() {
    while (!Now().Broken && Window::NextFrame())
        RunFrame(Window::FrameTime());
    return !Now().Broken;
}

// FramesUntilNext can keep its value, as both ways to load set it again.
void Stage::Close() {
    Now().Scene.reset();
    Pointer::Reset();
    Now().Renderer.reset();
    Now().Next.clear();
    Now().Broken = false;
}

bool Stage::SavePicture(const std::filesystem::path &file) {
    return Now().Renderer && Now().Renderer->SavePng(file);
}

} // namespace quorvan
