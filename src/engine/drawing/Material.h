#pragma once

#include <map>
#include <memory>
#include <set>
#include <string>
#include <string_view>

namespace quorvan {

class Texture;

// How a surface looks: the name of its shader, and numbers and textures by name. Several surfaces may share
// one material.
class Material {
public:
    // The shaders that this device can run.
    inline static std::set<std::string, std::less<>> Shaders{"Water/CrossPlatform/Ocean"};

    std::string Shader; // empty: none
    std::map<std::string, float, std::less<>> Numbers;
    std::map<std::string, std::shared_ptr<Texture>, std::less<>> Textures; // an entry may be empty
    std::set<std::string, std::less<>> Keywords;

    std::shared_ptr<Texture> MainTexture;
};

} // namespace quorvan
