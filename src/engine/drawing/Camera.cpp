#include "drawing/Camera.h"

#include "drawing/DrawList.h"
#include "drawing/Graphic.h"
#include "interface/Canvas.h"
#include "platform/Window.h"
#include "scene/Fields.h"
#include "scene/Scene.h"

#include <algorithm>

namespace quorvan {

void Camera::Describe(Fields &fields) {
    std::array viewport{Viewport.x, Viewport.y, Viewport.width, Viewport.height};
    fields("Size", Size);
    fields("Viewport", viewport);
    fields("Order", Order);
    fields("Background", Background);
    fields("Sees", Sees);
    Viewport = {viewport[0], viewport[1], viewport[2], viewport[3]};
}

Rect Camera::ScreenArea() const {
    const Vector2 screen = Window::Size();
    const Rect whole{Viewport.x * screen.x, Viewport.y * screen.y, Viewport.width * screen.x,
                     Viewport.height * screen.y};
    return whole.Clipped({0, 0, screen.x, screen.y});
}

float Camera::PixelsPerUnit() const {
    return ScreenArea().height / (2 * std::max(Size, 1e-4f));
}

Vector2 Camera::ToPixels(const Vector3 &world) const {
    const Rect area = ScreenArea();
    return area.Centre() + (world - Object()->Position()).XY() * (area.height / (2 * std::max(Size, 1e-4f)));
}

Vector3 Camera::ToWorld(const Vector2 &pixels) const {
    const Vector2 away = (pixels - ScreenArea().Centre()) / PixelsPerUnit();
    return Object()->Position() + Vector3{away.x, away.y, 0};
}

Rect Camera::VisibleWorld() const {
    const Rect area = ScreenArea();
    const Vector3 corner = ToWorld({area.x, area.y});
    return {corner.x, corner.y, area.width / PixelsPerUnit(), area.height / PixelsPerUnit()};
}

namespace {

// Higher sorting orders lie in front, then what is nearer to the viewer, then what comes later in the tree.
int64_t HeightOf(const Graphic &graphic, int64_t base) {
    const float depth = std::clamp(graphic.Object()->Position().z, -8000.0f, 8000.0f);
    return base + static_cast<int64_t>(graphic.SortingOrder) * (int64_t{1} << 24) -
           static_cast<int64_t>(depth * 1000);
}

void DrawWorld(const SceneObject &object, DrawList &list, const Camera &camera, int64_t base) {
    for (const auto &component : object.Components()) {
        const Graphic *graphic = component->AsGraphic();
        if (!graphic || !graphic->Visible)
            continue;
        list.SetHeight(HeightOf(*graphic, base));
        graphic->DrawInWorld(list, camera);
    }
    for (const SceneObject *child : object.Children())
        if (child->IsShown() && !child->Get<Canvas>()) // most are hidden
            DrawWorld(*child, list, camera, base);
}

} // namespace

void Camera::Draw(DrawList &list) const {
    const Rect area = ScreenArea();
    if (area.IsEmpty())
        return;
    const int64_t base = static_cast<int64_t>(Order) * (int64_t{1} << 50);
    list.SetHeight(base - (int64_t{1} << 49));
    if (Background.a > 0)
        list.Solid(area, Background);
    list.PushClip(area);
    DrawWorld(Sees ? *Sees : *Scene()->Root(), list, *this, base);
    list.PopClip();
}

} // namespace quorvan
