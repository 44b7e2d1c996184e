#include "interface/Image.h"

#include "drawing/DrawList.h"
#include "interface/Control.h"
#include "scene/Fields.h"
#include "scene/SceneObject.h"

#include <algorithm>

namespace quorvan {

namespace {
Rect Around(const Vector2 &centre, const Vector2 &size) {
    return {centre.x - size.x / 2, centre.y - size.y / 2, size.x, size.y};
}
} // namespace

void Image::Describe(Fields &fields) {
    Element::Describe(fields);
    fields("Picture", Picture);
    fields("Tint", Tint);
    fields("KeepAspect", KeepAspect);
    fields("Cover", Cover);
    fields("Border", Border);
    fields("Empty", Empty);
}

Vector2 Image::NaturalSize(float) const {
    return Picture && Border == 0 ? Picture->Size() : Vector2{};
}

Colour Image::ShownTint() const {
    const Control *control = Object()->Get<Control>();
    return control ? Tint * control->StateTint() : Tint;
}

void Image::DrawOnCanvas(DrawList &list, const Rect &area, float scale) const {
    if (Empty)
        return;
    if (!Picture)
        return list.Solid(area, ShownTint());
    if (Border > 0)
        return list.Panel(*Picture, area, Border, scale, ShownTint());
    Vector2 size = area.Size();
    const Vector2 fit{size.x / Picture->Size().x, size.y / Picture->Size().y};
    if (Cover) {
        size = Picture->Size() * std::max(fit.x, fit.y);
        list.PushClip(area);
        list.Image(*Picture, Around(area.Centre(), size), ShownTint());
        return list.PopClip();
    }
    if (KeepAspect)
        size = Picture->Size() * std::min(fit.x, fit.y);
    const Vector3 &mirror = Object()->LocalScale();
    if (mirror.x < 0 || mirror.y < 0 || Object()->LocalRotation() != 0)
        return list.Sprite(*Picture,
                           Placement::Around(area.Centre(), {size.x * mirror.x, size.y * mirror.y},
                                             Object()->LocalRotation()),
                           ShownTint());
    list.Image(*Picture, Around(area.Centre(), size), ShownTint());
}

} // namespace quorvan
