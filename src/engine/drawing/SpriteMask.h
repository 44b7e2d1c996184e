#pragma once

#include "scene/Component.h"

namespace quorvan {

class Picture;

// A stencil for the masked sprites beside it. Pixels whose opacity lies above the cut-off belong to it.
class SpriteMask : public Component {
public:
    void Describe(Fields &fields) override;

    const quorvan::Picture *Picture = nullptr;
    float PixelsPerUnit = 100;
    float AlphaCutoff = 0.2f;
};

} // namespace quorvan
