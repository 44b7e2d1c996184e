#include "interface/ScrollView.h"

#include "interface/Canvas.h"
#include "interface/Layout.h"
#include "interface/Pointer.h"
#include "interface/ScrollBar.h"
#include "scene/Fields.h"
#include "scene/Scene.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace quorvan {

namespace {
constexpr float WheelStep = 60; // interface units a notch
} // namespace

void ScrollView::Describe(Fields &fields) {
    fields("Content", content);
    fields("Bar", bar);
    fields("MaxHeight", MaxHeight);
    fields.Operation("SetVerticalPosition", &ScrollView::SetVerticalPosition, this);
}

void ScrollView::SetContent(SceneObject *object) {
    content = object;
    offset = 0;
    Layout::Changed();
}

float ScrollView::VerticalPosition() const {
    return Hidden() > 0 ? 1 - offset / Hidden() : 1;
}

void ScrollView::SetVerticalPosition(float position) {
    glide.Stop();
    MoveTo((1 - std::clamp(position, 0.0f, 1.0f)) * Hidden());
}

void ScrollView::Reveal(const Rect &area) {
    const Rect view = Object()->Get<LayoutRect>()->AreaOnScreen();
    const Canvas *canvas = Object()->GetInParents<Canvas>();
    const float below = std::max(view.y - area.y, 0.0f), above = std::max(area.Top() - view.Top(), 0.0f);
    MoveTo(offset + (below - above) / (canvas ? canvas->Scale() : 1));
}

void ScrollView::MoveTo(float newOffset) {
    newOffset = std::clamp(newOffset, 0.0f, Hidden());
    if (newOffset == offset)
        return;
    offset = newOffset;
    Layout::Changed();
}

void ScrollView::ArrangeContent(const Rect &view) {
    viewHeight = view.height;
    if (!content)
        return;
    contentHeight = Layout::Measure(*content, view.width).y;
    offset = std::clamp(offset, 0.0f, Hidden());
    const float height = std::max(contentHeight, view.height);
    Layout::Arrange(*content, {view.x, view.y + view.height + offset - height, view.width, height});
    if (bar)
        bar->Show(VerticalPosition(), contentHeight > 0 ? viewHeight / contentHeight : 1);
}

void ScrollView::OnFrame() {
    if (bar && bar->IsPressed())
        SetVerticalPosition(bar->Value());
    const float seconds = Scene()->FrameSeconds();
    const Vector2 drag{0, std::exchange(dragged, 0.0f)};
    if (finger || glide.IsHeld())
        return finger ? glide.Follow(drag, seconds) : glide.Leave(drag, seconds);
    const float way = glide.GoOn(seconds).y, before = offset;
    MoveTo(offset + way);
    if (way != 0 && offset == before)
        glide.Stop();
}

bool ScrollView::Follows(const PointerEvent &drag) const {
    const Vector2 way = drag.Position - drag.PressedAt;
    return Hidden() > 0 && std::abs(way.y) > std::abs(way.x);
}

bool ScrollView::OnPointerDown(const PointerEvent &) {
    return true;
}

bool ScrollView::OnDragBegin(const PointerEvent &event) {
    if (!Follows(event))
        return false;
    finger = event.Finger;
    glide.Stop();
    dragged = 0;
    return true;
}

bool ScrollView::OnDrag(const PointerEvent &event) {
    if (finger.value_or(event.Finger) != event.Finger)
        return true;
    finger = event.Finger;
    const Canvas *canvas = Object()->GetInParents<Canvas>();
    const float moved = event.Moved.y / (canvas ? canvas->Scale() : 1);
    dragged += moved;
    MoveTo(offset + moved);
    return true;
}

bool ScrollView::OnDragEnd(const PointerEvent &event) {
    if (finger == event.Finger)
        finger.reset();
    return true;
}

bool ScrollView::OnScroll(const PointerEvent &event) {
    glide.Stop();
    MoveTo(offset - event.Wheel * WheelStep);
    return true;
}

} // namespace quorvan
