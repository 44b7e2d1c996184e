#pragma once

#include <string>
#include <string_view>

namespace quorvan {

class Scene;
class SceneObject;

// Builds objects from scene files (assets/scenes/*.json; the form is described in assets/scenes/README.md).
// A mistake in a file gives one error line that names the file and the object; the rest still loads. Nothing
// loads where a file is missing or can't be read.
class SceneLoader {
public:
    // The whole scene of that name, not yet begun. Returns what keeps it from being played, if anything does.
    static std::string Load(Scene &scene, std::string_view name);

    // The objects of one file, under a parent that has no others.
    static void LoadUnder(SceneObject &parent, std::string_view file);
};

} // namespace quorvan
