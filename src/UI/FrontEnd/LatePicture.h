#pragma once

#include "scene/Component.h"

#include <string>

namespace quorvan {

// Loads the picture of its Image only when it is first seen, so that the menu with its many large pictures
// opens at once. A place that is much broader than high may have a picture of its own.
class LatePicture : public Component {
public:
    void Describe(Fields &fields) override;
    void OnEnable() override;
    void OnFrame() override;

private:
    std::string picture;
    std::string broadPicture; // "" if it is the same
    float broadFrom = 1.7f;   // times as wide as high
    const std::string *shown = nullptr;
};

} // namespace quorvan
