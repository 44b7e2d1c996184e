#pragma once

#include "platform/Vector.h"
#include "scene/Component.h"

namespace quorvan {

class Camera;
class DrawList;

// Anything that can be seen. Under a Canvas it is drawn at its place in the layout, elsewhere in the world
// through every camera that looks at it.
class Graphic : public Component {
public:
    void Describe(Fields &fields) override;
    const Graphic *AsGraphic() const override { return this; }

    bool Visible = true;
    int SortingOrder = 0; // in the world: higher ones in front

    virtual void DrawOnCanvas(DrawList &, const Rect &, float) const {} // area in pixels, pixels per unit
    virtual void DrawInWorld(DrawList &, const Camera &) const {}
};

} // namespace quorvan
