#pragma once

#include "platform/Vector.h"
#include "platform/Window.h"
#include "scene/Component.h"

#include <array>

namespace quorvan {

class Camera;
class LayoutRect;

// The place of one interface rectangle, with its anchors as fractions of the screen's safe area.
struct LayoutTemplate {
    Vector2 anchoredPosition{};
    Vector2 anchorMax{};
    Vector2 anchorMin{};
    Vector2 offsetMax{};
    Vector2 offsetMin{};

    void ApplyTemplate(LayoutRect &r) const;
};

// Divides the screen between map and interface: the map above the interface on an upright screen, to its left
// on one that lies on its side.
class ScreenRotationManager : public Component {
public:
    static constexpr int ORIENTATION_PORTRAIT = 0;
    static constexpr int ORIENTATION_LANDSCAPE = 1;
    static constexpr int SCREENROTATIONMODE_DYNAMIC = 0;
    static constexpr int SCREENROTATIONMODE_PORTRAIT = 1;
    static constexpr int SCREENROTATIONMODE_LANDSCAPE = 2;
    inline static int ScreenRotationMode = SCREENROTATIONMODE_DYNAMIC;
    inline static int DisplayOrientation = ORIENTATION_PORTRAIT;

    void Describe(Fields &fields) override;
    void OnStart() override;
    void OnFrame() override;

    static void SetScreenRotationMode(int mode);
    void UpdateOrientation(); // looks how the screen is held, and lays it out anew if that changed
    void ChangeOrientation(); // lays it out
    static Rect CorrectRectForSafeArea(const Rect &r);

private:
    Window::Orientation Orientation = Window::Orientation::Portrait;
    Rect SafePart; // of the screen, when it was laid out
    float CheckTimer = 0;
    float CheckInterval = 0.4f;
    Ref<LayoutRect> ImageTransform;
    Ref<LayoutRect> UITransform;
    Ref<LayoutRect> OnScreenTransform;
    Ref<LayoutRect> SwapObjectsTransform;          // may be missing
    Ref<LayoutRect> ActionDisplayOverlayTransform; // may be missing
    Ref<LayoutRect> OutlineOverlayTransform;
    Ref<Camera> MapCamera;
    Ref<Camera> ActionCamera; // may be missing
};

} // namespace quorvan
