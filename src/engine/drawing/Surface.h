#pragma once

#include "drawing/Graphic.h"

#include <memory>
#include <vector>

namespace quorvan {

class Material;

// A square of side 1 in the world that shows the main texture of its first material.
class Surface : public Graphic {
public:
    void Describe(Fields &fields) override;
    void DrawInWorld(DrawList &list, const Camera &camera) const override;

    std::vector<std::shared_ptr<Material>> Materials;
    Colour Tint = Colour::White;
};

} // namespace quorvan
