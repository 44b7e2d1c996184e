#pragma once

#include <filesystem>
#include <memory>
#include <string>
#include <string_view>

namespace quorvan {

class Scene;

// Where the current scene plays. Only static fields and stored files outlive a change of scene.
class Stage {
public:
    // The change takes place at the end of the frame: the old scene's objects are destroyed first.
    static void Load(std::string_view scene);
    // The old scene runs on for some frames, so that its loading sign is seen.
    static void LoadInBackground(std::string_view scene);

    static quorvan::Scene *Current();
    // Called once, when the first scene's creation steps have run.
    inline static void (*FirstSceneLoaded)() = nullptr;

    // One frame of the whole program: input events, the scene's steps, layout, drawing.
    static void RunFrame(float seconds);
    static void RunSteps(float seconds); // a frame that nobody sees
    static bool Draw();                  // false when there was nothing new to show
    // Frames until the player quits. False when a scene could not be loaded, which ends them too.
    static bool Run();
    static void Close();

    static bool SavePicture(const std::filesystem::path &file); // of the last frame
};

} // namespace quorvan
