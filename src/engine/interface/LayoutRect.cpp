#include "interface/LayoutRect.h"

#include "interface/Canvas.h"
#include "interface/Layout.h"
#include "scene/Fields.h"
#include "scene/SceneObject.h"

namespace quorvan {

void LayoutRect::Describe(Fields &fields) {
    std::array anchors{anchorMin.x, anchorMin.y, anchorMax.x, anchorMax.y};
    std::array offsets{offsetMin.x, offsetMin.y, offsetMax.x, offsetMax.y};
    fields("Anchors", anchors); // left, bottom, right, top
    fields("Offsets", offsets);
    fields("Pivot", pivot);
    fields("Size", size);
    fields("Grow", Grow);
    fields("MaxWidth", MaxWidth);
    fields("FitHeight", FitHeight);
    fields("FitWidth", FitWidth);
    fields("InSafeArea", InSafeArea);
    anchorMin = {anchors[0], anchors[1]};
    anchorMax = {anchors[2], anchors[3]};
    offsetMin = {offsets[0], offsets[1]};
    offsetMax = {offsets[2], offsets[3]};
}

Rect LayoutRect::AreaOnScreen() const {
    const Canvas *canvas = Object()->GetInParents<Canvas>();
    const float scale = canvas ? canvas->Scale() : 1;
    return {area.x * scale, area.y * scale, area.width * scale, area.height * scale};
}

void LayoutRect::Changed() {
    Layout::Changed();
}

Vector2 LayoutRect::AnchoredPosition() const {
    return {offsetMin.x + (offsetMax.x - offsetMin.x) * pivot.x,
            offsetMin.y + (offsetMax.y - offsetMin.y) * pivot.y};
}

void LayoutRect::SetAnchoredPosition(const Vector2 &position) {
    const Vector2 step = position - AnchoredPosition();
    offsetMin = offsetMin + step;
    offsetMax = offsetMax + step;
    Changed();
}

void LayoutRect::SetAnchorMin(const Vector2 &anchor) {
    anchorMin = anchor;
    Changed();
}

void LayoutRect::SetAnchorMax(const Vector2 &anchor) {
    anchorMax = anchor;
    Changed();
}

void LayoutRect::SetOffsetMin(const Vector2 &offset) {
    offsetMin = offset;
    Changed();
}

void LayoutRect::SetOffsetMax(const Vector2 &offset) {
    offsetMax = offset;
    Changed();
}

void LayoutRect::SetSize(const Vector2 &wanted) {
    if (size == wanted)
        return;
    size = wanted;
    Changed();
}

} // namespace quorvan
