#include "GameScreen/WaterShaderCompatibility.h"

#include "drawing/Camera.h"
#include "drawing/Material.h"
#include "drawing/Surface.h"
#include "platform/Log.h"
#include "scene/Scene.h"
#include "scene/Stage.h"

#include <algorithm>

namespace quorvan {

void WaterShaderCompatibility::OnEnable() {
    Apply();
    EnableDepthOnCameras();
}

void WaterShaderCompatibility::AutoFixSceneWater() {
    EnableDepthOnCameras();
    if (SceneObject *water = Stage::Current()->FindByName(WaterObjectName))
        ApplyToObject(*water);
    for (const Surface *renderer : FindSceneRenderers())
        if (renderer->Object()->Name == WaterObjectName || UsesWaterShader(*renderer))
            ApplyToObject(*renderer->Object());
}

std::vector<Surface *> WaterShaderCompatibility::FindSceneRenderers() {
    return Stage::Current()->FindAll<Surface>(true);
}

std::vector<Camera *> WaterShaderCompatibility::FindSceneCameras() {
    return Stage::Current()->FindAll<Camera>(true);
}

void WaterShaderCompatibility::EnableDepthOnCameras() {
    for (Camera *camera : FindSceneCameras())
        camera->DepthTextureMode |= Camera::DEPTH;
}

void WaterShaderCompatibility::ApplyToObject(SceneObject &go) {
    auto *own = go.Get<WaterShaderCompatibility>();
    if (!own)
        own = go.Add<WaterShaderCompatibility>();
    own->Apply();
}

bool WaterShaderCompatibility::UsesWaterShader(const Surface &renderer) {
    return std::ranges::any_of(renderer.Materials, [](const std::shared_ptr<Material> &material) {
        return material && std::ranges::any_of(WaterShaderPrefixes, [&material](std::string_view family) {
                   return material->Shader.starts_with(family);
               });
    });
}

void WaterShaderCompatibility::Apply() {
    const Surface *renderer = Object()->Get<Surface>();
    if (!renderer)
        return;
    if (!Material::Shaders.contains(CrossPlatformShaderName))
        return Log::Warning("Shader ", CrossPlatformShaderName,
                            " not found. Water may render black on mobile.");
    for (const std::shared_ptr<Material> &material : renderer->Materials) {
        if (!material)
            continue;
        material->Shader = CrossPlatformShaderName;
        DisableReflections(*material);
        EnsureDefaultTextures(*material);
    }
}

void WaterShaderCompatibility::DisableReflections(Material &mat) {
    // The last two differ in one letter, and both exist.
    for (const std::string_view property :
         {"_UseReflections", "_EnableReflections", "_Reflectionintensity", "_ReflectionIntensity"})
        if (const auto number = mat.Numbers.find(property); number != mat.Numbers.end())
            number->second = 0;
    mat.Keywords.erase("_USEREFLECTIONS_ON");
    mat.Keywords.erase("_ENABLEREFLECTIONS_ON");
}

void WaterShaderCompatibility::EnsureDefaultTextures(Material &mat) {
    std::shared_ptr<Texture> source;
    for (const std::string_view property : {"_MediumWavesTexture", "_NormalTexture", "_SmallWavesTexture"})
        if (const auto slot = mat.Textures.find(property); !source && slot != mat.Textures.end())
            source = slot->second;
    for (const std::string_view property :
         {"_NormalTexture", "_SmallWavesTexture", "_MediumWavesTexture", "_LargeWavesTexture"})
        AssignIfMissing(mat, property, source);
}

void WaterShaderCompatibility::AssignIfMissing(Material &mat, std::string_view property,
                                               const std::shared_ptr<Texture> &texture) {
    if (const auto slot = mat.Textures.find(property); slot != mat.Textures.end() && !slot->second)
        slot->second = texture;
}

} // namespace quorvan
