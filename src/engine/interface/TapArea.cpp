#include "interface/TapArea.h"

#include "drawing/Camera.h"
#include "scene/Fields.h"
#include "scene/SceneObject.h"

#include <algorithm>

namespace quorvan {

void TapArea::Describe(Fields &fields) {
    fields("Radius", Radius);
    fields("FingerRadius", FingerRadius);
}

float TapArea::DistanceTo(const Vector2 &pixel, const Camera &camera) const {
    const Vector2 away = (camera.ToWorld(pixel) - Object()->Position()).XY();
    float nearest = away.Length();
    for (const Rect &part : Parts)
        if (!part.IsEmpty())
            nearest = std::min(nearest, Distance(away, {std::clamp(away.x, part.x, part.Right()),
                                                        std::clamp(away.y, part.y, part.Top())}));
    return nearest * camera.PixelsPerUnit();
}

} // namespace quorvan
