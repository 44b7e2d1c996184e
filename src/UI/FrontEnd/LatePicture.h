#pragma once

#include "scene/Component.h"

#include <string>

namespace quorvan {

// Loads the picture of its Image only when it is first seen, so that the menu with its many large pictures
// opens at once.
class LatePicture : public Component {
public:
    void Describe(Fields &fields) override;
    void OnEnable() override;
    void OnFrame() override;

private:
    std::string picture;
    std::string uprightPicture; // for windows that are higher than wide; "" if it is the same
    bool shownUpright = false;
};

} // namespace quorvan
