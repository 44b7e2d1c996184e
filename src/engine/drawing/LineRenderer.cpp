#include "drawing/LineRenderer.h"

#include "drawing/Camera.h"
#include "drawing/DrawList.h"
#include "scene/Fields.h"
#include "scene/SceneObject.h"

#include <algorithm>

namespace quorvan {

void LineRenderer::Describe(Fields &fields) {
    Graphic::Describe(fields);
    fields("Points", Points);
    fields("InWorldUnits", InWorldUnits);
    fields("Closed", Closed);
    fields("Width", Width);
    fields("SmallestWidth", SmallestWidth);
    fields("StartColour", StartColour);
    fields("EndColour", EndColour);
}

void LineRenderer::DrawInWorld(DrawList &list, const Camera &camera) const {
    if (Points.size() < 2)
        return;
    std::vector<Vector2> pixels;
    pixels.reserve(Points.size() + 1);
    for (const Vector3 &point : Points)
        pixels.push_back(camera.ToPixels(InWorldUnits ? point : Object()->ToWorld(point)));
    if (Closed)
        pixels.push_back(pixels.front());
    list.Line(pixels, std::max(Width * camera.PixelsPerUnit(), SmallestWidth), Curve, StartColour, EndColour);
}

} // namespace quorvan
