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
    fields("LargestWidth", LargestWidth);
    fields("StartColour", StartColour);
    fields("EndColour", EndColour);
    fields("Outline", Outline);
}

float LineRenderer::WidthOnScreen(const Camera &camera) const {
    const float width = Width * camera.PixelsPerUnit();
    const float largest = LargestWidth > 0 ? LargestWidth * camera.ScreenArea().height : width;
    return std::max(std::min(width, largest), SmallestWidth);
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
    const float width = WidthOnScreen(camera);
    const auto [left, right] = std::ranges::minmax(pixels, {}, &Vector2::x);
    const auto [low, high] = std::ranges::minmax(pixels, {}, &Vector2::y);
    const Vector2 corner{left.x - width, low.y - width};
    if (!list.Shows({corner.x, corner.y, right.x + width - corner.x, high.y + width - corner.y}))
        return;
    if (Outline.a > 0)
        list.Line(pixels, width, Curve.WidenedBy(2 / width), Outline, Outline);
    list.Line(pixels, width, Curve, StartColour, EndColour);
}

} // namespace quorvan
