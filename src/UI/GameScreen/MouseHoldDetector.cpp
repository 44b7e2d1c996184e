#include "GameScreen/MouseHoldDetector.h"

#include "GameScreen/UIManager.h"
#include "GameScreen/UnitMenuItem.h"
#include "MissionEditor.h"
#include "interface/ScrollView.h"
#include "platform/Window.h"
#include "scene/Fields.h"
#include "scene/Scene.h"

namespace quorvan {

void MouseHoldDetector::Describe(Fields &fields) {
    fields("holdThreshold", holdThreshold);
}

void MouseHoldDetector::OnCreate() {
    if (const SceneObject *screen = Scene()->FindByName("UI"))
        ui = screen->Get<UIManager>();
    else if (const SceneObject *workshop = Scene()->FindByName("MissionEditor"))
        editor = workshop->Get<MissionEditor>();
    if (const SceneObject *grid = Object()->Parent(); grid && grid->Parent())
        ScrollViewParent = grid->Parent()->Get<ScrollView>();
}

void MouseHoldDetector::OnFrame() {
    if (!hold)
        return;
    holdTime += Scene()->FrameSeconds();
    const UnitMenuItem *item = Object()->Get<UnitMenuItem>();
    if (holdTime <= holdThreshold || windowOpened || !item)
        return;
    windowOpened = true;
    Unit *unit = item->ShownUnit();
    if (unit && ui)
        ui->ShowInfo(unit);
    else if (unit && editor)
        editor->OpenUnitDetails(unit);
}

// Presses go on to the tick box of the item.
bool MouseHoldDetector::OnPointerDown(const PointerEvent &) {
    windowOpened = false;
    dragged = false;
    hold = true;
    holdTime = -Window::FrameTime(); // this frame began before the press
    return false;
}

bool MouseHoldDetector::OnPointerUp(const PointerEvent &) {
    hold = false;
    holdTime = 0;
    return false;
}

// A press that scrolled the list or opened the details does not tick the item as well.
bool MouseHoldDetector::OnPointerClick(const PointerEvent &) {
    return dragged || windowOpened;
}

bool MouseHoldDetector::OnPointerExit(const PointerEvent &) {
    hold = false;
    holdTime = 0;
    return false;
}

// A finger that scrolls the list holds no item, however slowly it moves.
bool MouseHoldDetector::OnDragBegin(const PointerEvent &event) {
    dragged = ScrollViewParent && ScrollViewParent->OnDragBegin(event);
    if (dragged)
        OnPointerExit(event);
    return dragged;
}

bool MouseHoldDetector::OnDrag(const PointerEvent &event) {
    return ScrollViewParent && ScrollViewParent->OnDrag(event);
}

bool MouseHoldDetector::OnDragEnd(const PointerEvent &event) {
    return ScrollViewParent && ScrollViewParent->OnDragEnd(event);
}

} // namespace quorvan
