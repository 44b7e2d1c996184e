#include "interface/Canvas.h"

#include "drawing/DrawList.h"
#include "interface/Element.h"
#include "interface/Layout.h"
#include "interface/ScrollView.h"
#include "platform/Window.h"
#include "scene/Fields.h"
#include "scene/Scene.h"

#include <cmath>

namespace quorvan {

namespace {

Rect InPixels(const Rect &area, float scale) {
    return {area.x * scale, area.y * scale, area.width * scale, area.height * scale};
}

void DrawTree(DrawList &list, const SceneObject &object, float scale) {
    if (!object.IsShown())
        return;
    const LayoutRect *rect = object.Get<LayoutRect>();
    const Rect area = rect ? InPixels(rect->Area(), scale) : Rect{};
    if (rect && list.Shows(area))
        for (const auto &component : object.Components())
            if (const Graphic *graphic = component->AsGraphic(); graphic && graphic->Visible)
                graphic->DrawOnCanvas(list, area, scale);
    const bool clips = object.Get<ScrollView>();
    if (clips)
        list.PushClip(area);
    for (const SceneObject *child : object.Children())
        DrawTree(list, *child, scale);
    if (clips)
        list.PopClip();
}

Element *FindElement(const SceneObject &object, const Vector2 &point) {
    if (!object.IsShown())
        return nullptr;
    const LayoutRect *rect = object.Get<LayoutRect>();
    const bool inside = rect && rect->Area().Contains(point);
    if (object.Get<ScrollView>() && !inside)
        return nullptr;
    const auto children = object.Children();
    for (std::size_t i = children.size(); i-- > 0;)
        if (Element *element = FindElement(*children[i], point))
            return element;
    if (inside)
        for (Element *element : object.GetAll<Element>())
            if (element->CatchesPresses)
                return element;
    return nullptr;
}

} // namespace

void Canvas::Describe(Fields &fields) {
    fields("ReferenceSize", ReferenceSize);
    fields("Match", Match);
    fields("Order", Order);
}

Rect Canvas::FreeArea() const {
    return InPixels(Window::SafeArea(), 1 / scale);
}

void Canvas::Update(const Vector2 &screenSize) {
    const unsigned version = Layout::Version() + Scene()->TreeVersion();
    const Rect safeArea = Window::SafeArea();
    if (version == laidOutVersion && screenSize == laidOutFor && safeArea == laidOutWithin)
        return;
    laidOutVersion = version;
    laidOutFor = screenSize;
    laidOutWithin = safeArea;
    const float width = std::log2(screenSize.x / ReferenceSize.x);
    const float height = std::log2(screenSize.y / ReferenceSize.y);
    scale = std::exp2(width + (height - width) * Match);
    Layout::scale = scale;
    Layout::safeArea = FreeArea();
    Layout::Arrange(*Object(), {0, 0, screenSize.x / scale, screenSize.y / scale});
}

void Canvas::Draw(DrawList &list) const {
    DrawTree(list, *Object(), scale);
}

Element *Canvas::ElementAt(const Vector2 &pixel) const {
    return FindElement(*Object(), pixel / scale);
}

} // namespace quorvan
