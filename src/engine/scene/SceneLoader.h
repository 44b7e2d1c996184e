#pragma once

#include <string>
#include <string_view>

namespace quorvan {

class Scene;
class SceneObject;

// Builds objects from scene files (assets/scenes/*.json; the form is described in assets/scenes/README.md).
// A mistake in a file gives one error line that names the file and the object; the rest still loads.
class SceneLoader {
public:
    // The whole scene of that name, not yet begun.
    static void Load(Scene &scene, std::string_view name);

    // The objects of one file, under a parent.
    static void LoadUnder(SceneObject &parent, std::string_view file);
};

} // namespace quorvan
