#pragma once

#include "scene/Component.h"

namespace quorvan {

class MissionEditor;
class ScrollView;
class UIManager;

// Opens the details of a listed unit when its item is pressed for a while, and lets the list scroll when the
// finger starts on an item.
class MouseHoldDetector : public Component {
public:
    void Describe(Fields &fields) override;
    void OnCreate() override;
    void OnFrame() override;

    bool OnPointerDown(const PointerEvent &event) override;
    bool OnPointerUp(const PointerEvent &event) override;
    bool OnPointerClick(const PointerEvent &event) override;
    bool OnPointerExit(const PointerEvent &event) override;
    bool OnDragBegin(const PointerEvent &event) override;
    bool OnDrag(const PointerEvent &event) override;
    bool OnDragEnd(const PointerEvent &event) override;

    UIManager *ui = nullptr;         // in a game
    MissionEditor *editor = nullptr; // or instead of one
    bool hold = false;
    float holdThreshold = 0.3f; // seconds
    float holdTime = 0;
    bool windowOpened = false; // by this press
    ScrollView *ScrollViewParent = nullptr;

private:
    bool dragged = false;
};

} // namespace quorvan
