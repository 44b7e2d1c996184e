#include "OrderTargets.h"

#include "Model/Location.h"
#include "drawing/Camera.h"
#include "drawing/DrawList.h"
#include "drawing/Placement.h"
#include "platform/Window.h"
#include "scene/Fields.h"

#include <algorithm>

namespace quorvan {

void OrderTargets::Describe(Fields &fields) {
    Graphic::Describe(fields);
    fields("Picture", Picture);
    fields("Size", Size);
    fields("SmallestSize", SmallestSize);
}

void OrderTargets::DrawInWorld(DrawList &list, const Camera &camera) const {
    if (!Picture)
        return;
    const int shorter = std::min(Window::Width(), Window::Height());
    const float size =
        std::max(Size * camera.PixelsPerUnit(), SmallestSize * static_cast<float>(shorter) / 720);
    for (const Location *place : Places) {
        const Placement at = Placement::Around(camera.ToPixels(place->TransformCached), {size, size});
        if (list.Shows(at.Bounds()))
            list.Sprite(*Picture, at, Colour::White);
    }
}

} // namespace quorvan
