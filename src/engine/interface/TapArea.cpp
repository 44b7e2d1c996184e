#include "interface/TapArea.h"

#include "drawing/Camera.h"
#include "scene/Fields.h"
#include "scene/SceneObject.h"

#include <algorithm>
#include <limits>

namespace quorvan {

void TapArea::Describe(Fields &fields) {
    fields("Radius", Radius);
    fields("FingerRadius", FingerRadius);
}

float TapArea::DistanceTo(const Vector2 &pixel, const Camera &camera) const {
    const Vector2 away = (camera.ToWorld(pixel) - Object()->Position()).XY();
    const auto toNearest = [&away](const std::vector<Rect> &areas) {
        float nearest = std::numeric_limits<float>::infinity();
        for (const Rect &area : areas)
            if (!area.IsEmpty())
                nearest = std::min(nearest, Distance(away, {std::clamp(away.x, area.x, area.Right()),
                                                            std::clamp(away.y, area.y, area.Top())}));
        return nearest;
    };
    const float pixels = camera.PixelsPerUnit();
    return std::min(std::min(away.Length(), toNearest(Parts)) * pixels, toNearest(Texts) * pixels + 1);
}

} // namespace quorvan
