#pragma once

#include "scene/Component.h"

#include <array>
#include <memory>
#include <string_view>
#include <vector>

namespace quorvan {

class Camera;
class Material;
class Surface;
class Texture;

// Gives the water of a scene a shader that every device can run: phones show the others black. The first
// scene's water is found by itself; in later scenes the water's object carries this component.
class WaterShaderCompatibility : public Component {
public:
    static constexpr std::string_view WaterObjectName = "WaterSurface";
    static constexpr std::string_view CrossPlatformShaderName = "Water/CrossPlatform/Ocean";
    static constexpr std::array<std::string_view, 3> WaterShaderPrefixes{"Water/Desktop/", "Water/Mobile/",
                                                                         "Water/CrossPlatform/"};

    void OnCreate() override { Apply(); }
    void OnEnable() override;

    static void AutoFixSceneWater(); // once, when the first scene has been loaded
    static void EnableDepthOnCameras();
    static void ApplyToObject(SceneObject &go);
    static std::vector<Surface *> FindSceneRenderers(); // hidden ones too
    static std::vector<Camera *> FindSceneCameras();
    static bool UsesWaterShader(const Surface &renderer);
    void Apply();
    static void DisableReflections(Material &mat);
    static void EnsureDefaultTextures(Material &mat);
    static void AssignIfMissing(Material &mat, std::string_view property,
                                const std::shared_ptr<Texture> &texture);
};

} // namespace quorvan
