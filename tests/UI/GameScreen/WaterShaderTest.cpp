#include "GameComponents.h"
#include "GameScreen/WaterShaderCompatibility.h"
#include "TestPlayer.h"
#include "drawing/Camera.h"
#include "drawing/Material.h"
#include "drawing/Surface.h"
#include "drawing/Texture.h"
#include "platform/Log.h"
#include "scene/Scene.h"
#include "scene/Stage.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace quorvan {
namespace {

const std::string Ocean(WaterShaderCompatibility::CrossPlatformShaderName);

class WaterShaderTest : public testing::Test {
protected:
    WaterShaderTest() {
        RegisterGameComponents();
        player.Open("menu");
    }

    std::shared_ptr<Material> AddSurface(const std::string &name, const std::string &shader,
                                         bool active = true) {
        auto material = std::make_shared<Material>();
        material->Shader = shader;
        player.Scene().Add(name, active)->Add<Surface>()->Materials = {nullptr, material};
        return material;
    }

    TestPlayer player;
    std::shared_ptr<Texture> waves = std::make_shared<Texture>(1, 1),
                             ripples = std::make_shared<Texture>(1, 1);
};

TEST_F(WaterShaderTest, FindsTheWaterOfTheFirstScene) {
    const auto phone = AddSurface("Lake", "Water/Mobile/River"), land = AddSurface("Land", "Plain");
    const std::string name(WaterShaderCompatibility::WaterObjectName);
    const auto sea = AddSurface(name, "Plain"), hidden = AddSurface(name, "Plain", false);
    Camera *camera = player.Scene().Add("Camera", false)->Add<Camera>();
    camera->DepthTextureMode = 4;
    Stage::FirstSceneLoaded = WaterShaderCompatibility::AutoFixSceneWater;
    Stage::FirstSceneLoaded();
    for (const auto &water : {phone, sea, hidden})
        EXPECT_EQ(water->Shader, Ocean);
    EXPECT_EQ(land->Shader, "Plain");
    EXPECT_EQ(camera->DepthTextureMode, 4 | Camera::DEPTH);
    Stage::FirstSceneLoaded = nullptr;
}

TEST_F(WaterShaderTest, TurnsReflectionsOffAndFillsEmptyTextures) {
    const auto sea = AddSurface("Sea", Ocean);
    sea->Numbers = {{"_UseReflections", 1.0f}, {"_ReflectionIntensity", 0.7f}, {"_Depth", 3.0f}};
    sea->Keywords = {"_USEREFLECTIONS_ON", "_FOAM_ON"};
    sea->Textures = {{"_MediumWavesTexture", nullptr},
                     {"_NormalTexture", waves},
                     {"_SmallWavesTexture", ripples},
                     {"_LargeWavesTexture", nullptr},
                     {"_Foam", nullptr}};
    const auto calm = AddSurface("Calm sea", Ocean);
    calm->Textures = {{"_LargeWavesTexture", waves}, {"_NormalTexture", nullptr}};
    WaterShaderCompatibility::AutoFixSceneWater();
    EXPECT_EQ(sea->Numbers,
              (decltype(sea->Numbers){
                  {"_UseReflections", 0.0f}, {"_ReflectionIntensity", 0.0f}, {"_Depth", 3.0f}}));
    EXPECT_EQ(sea->Keywords, (decltype(sea->Keywords){"_FOAM_ON"}));
    EXPECT_EQ(sea->Textures["_MediumWavesTexture"], waves);
    EXPECT_EQ(sea->Textures["_LargeWavesTexture"], waves);
    EXPECT_EQ(sea->Textures["_SmallWavesTexture"], ripples);
    EXPECT_EQ(sea->Textures["_Foam"], nullptr);
    EXPECT_EQ(calm->Textures["_NormalTexture"], nullptr) << "large waves serve nowhere else";
}

TEST_F(WaterShaderTest, LeavesTheWaterAloneWithoutTheShader) {
    const auto shaders = std::exchange(Material::Shaders, {});
    const auto sea = AddSurface("Sea", "Water/Desktop/Ocean");
    WaterShaderCompatibility::AutoFixSceneWater();
    Material::Shaders = shaders;
    EXPECT_EQ(sea->Shader, "Water/Desktop/Ocean");
    EXPECT_TRUE(std::ranges::count(Log::Lines(), "Warning: Shader " + Ocean +
                                                     " not found. Water may render black on mobile."));
}

} // namespace
} // namespace quorvan
