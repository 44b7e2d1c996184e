#include "interface/ScreenRotationManager.h"

#include "drawing/Camera.h"
#include "interface/LayoutRect.h"
#include "platform/Log.h"
#include "scene/Fields.h"
#include "scene/Scene.h"

namespace quorvan {

namespace {

// Each pair holds the upright layout and the one for a screen on its side.
using Templates = std::array<LayoutTemplate, 2>;

constexpr Templates ImageTransformTemplates{{
    {.anchorMax = {1, 0.4f}, .anchorMin = {0, 0}, .offsetMax = {0, 0}, .offsetMin = {0, -300}},
    {.anchorMax = {1, 1}, .anchorMin = {0.5f, 0}, .offsetMax = {300, 0}, .offsetMin = {0, 0}},
}};
constexpr Templates UITransformTemplates{{
    {.anchorMax = {1, 0.4f}, .anchorMin = {0, 0}, .offsetMax = {0, 0}, .offsetMin = {0, 0}},
    {.anchorMax = {1, 1}, .anchorMin = {0.5f, 0}, .offsetMax = {0, -50}, .offsetMin = {0, 0}},
}};
constexpr Templates OnScreenTransformTemplates{{
    {.anchorMax = {1, 1}, .anchorMin = {0, 0.4f}, .offsetMax = {0, 0}, .offsetMin = {0, 0}},
    {.anchorMax = {0.5f, 1}, .anchorMin = {0, 0}, .offsetMax = {0, 0}, .offsetMin = {0, 0}},
}};
constexpr Templates SwapObjectsTransformTemplates{{
    {.anchorMax = {1, 1}, .anchorMin = {0, 0.4f}, .offsetMax = {0, 0}, .offsetMin = {0, 0}},
    {.anchorMax = {1, 1}, .anchorMin = {0.5f, 0}, .offsetMax = {0, 0}, .offsetMin = {0, 0}},
}};
constexpr Templates ActionDisplayTransformTemplates{{
    {.anchorMax = {1, 0.4f}, .anchorMin = {0, 0}, .offsetMax = {0, 0}, .offsetMin = {0, 0}},
    {.anchorMax = {1, 1}, .anchorMin = {0.5f, 0}, .offsetMax = {0, -50}, .offsetMin = {0, 0}},
}};
constexpr Templates OutlineTransformTemplates{{
    {.anchorMax = {1, 0.4f}, .anchorMin = {0, 0.4f}, .offsetMax = {30, 3}, .offsetMin = {-30, 1}},
    {.anchorMax = {0.5f, 1}, .anchorMin = {0.5f, 0}, .offsetMax = {3, 30}, .offsetMin = {0, -30}},
}};
constexpr std::array<Rect, 2> CameraTransformTempate{{{0, 0.35f, 1, 0.7f}, {-0.2f, 0, 0.7f, 1}}};
constexpr std::array<Rect, 2> ActionCameraTransformTempate{{{0, 0, 1, 0.4f}, {0.5f, 0, 1, 1}}};

constexpr Rect Whole{0, 0, 1, 1};

bool HasScreen() {
    return Window::Width() > 0 && Window::Height() > 0;
}

Vector2 OnScreen(const Vector2 &inSafeArea) {
    const Rect corrected = ScreenRotationManager::CorrectRectForSafeArea({inSafeArea.x, inSafeArea.y, 0, 0});
    return {corrected.x, corrected.y};
}

} // namespace

void LayoutTemplate::ApplyTemplate(LayoutRect &r) const {
    r.SetAnchoredPosition(anchoredPosition);
    r.SetAnchorMax(OnScreen(anchorMax));
    r.SetAnchorMin(OnScreen(anchorMin));
    r.SetOffsetMax(offsetMax);
    r.SetOffsetMin(offsetMin);
}

void ScreenRotationManager::Describe(Fields &fields) {
    fields("CheckInterval", CheckInterval);
    fields("ImageTransform", ImageTransform);
    fields("UITransform", UITransform);
    fields("OnScreenTransform", OnScreenTransform);
    fields("SwapObjectsTransform", SwapObjectsTransform);
    fields("ActionDisplayOverlayTransform", ActionDisplayOverlayTransform);
    fields("OutlineOverlayTransform", OutlineOverlayTransform);
    fields("MapCamera", MapCamera);
    fields("ActionCamera", ActionCamera);
}

void ScreenRotationManager::SetScreenRotationMode(int mode) {
    ScreenRotationMode = mode;
    const bool portrait = mode != SCREENROTATIONMODE_LANDSCAPE,
               landscape = mode != SCREENROTATIONMODE_PORTRAIT;
    Window::PermitRotations({landscape, landscape, portrait, portrait});
    // A fixed mode first turns the screen; then it may turn between the two permitted ways.
    if (mode == SCREENROTATIONMODE_PORTRAIT)
        Window::RequestOrientation(Window::Orientation::Portrait);
    else if (mode == SCREENROTATIONMODE_LANDSCAPE)
        Window::RequestOrientation(Window::Orientation::LandscapeLeft);
    Window::RequestOrientation(Window::Orientation::Other);
}

void ScreenRotationManager::OnStart() {
    if (ScreenRotationMode == SCREENROTATIONMODE_PORTRAIT)
        Window::RequestOrientation(Window::Orientation::Portrait);
    else if (ScreenRotationMode == SCREENROTATIONMODE_LANDSCAPE)
        Window::RequestOrientation(Window::Orientation::LandscapeLeft);
    UpdateOrientation();
    ChangeOrientation();
}

void ScreenRotationManager::OnFrame() {
    CheckTimer -= Scene()->FrameSeconds();
    if (CheckTimer < 0)
        UpdateOrientation();
}

void ScreenRotationManager::UpdateOrientation() {
    const int before = DisplayOrientation;
    CheckTimer = CheckInterval;
    Orientation = Window::CurrentOrientation();
    using enum Window::Orientation;
    if (ScreenRotationMode != SCREENROTATIONMODE_DYNAMIC)
        DisplayOrientation =
            ScreenRotationMode == SCREENROTATIONMODE_PORTRAIT ? ORIENTATION_PORTRAIT : ORIENTATION_LANDSCAPE;
    else if (Orientation == Portrait || Orientation == PortraitUpsideDown)
        DisplayOrientation = ORIENTATION_PORTRAIT;
    else if (Orientation == LandscapeLeft || Orientation == LandscapeRight)
        DisplayOrientation = ORIENTATION_LANDSCAPE;
    if (DisplayOrientation != before || (HasScreen() && SafePart != CorrectRectForSafeArea(Whole)))
        ChangeOrientation();
}

void ScreenRotationManager::ChangeOrientation() {
    Log::Info("Screen rotation mode is ", ScreenRotationMode);
    Log::Info(DisplayOrientation == ORIENTATION_LANDSCAPE ? "Changing display orientation to LANDSCAPE"
                                                          : "Changing display orientation to PORTRAIT");
    if (!HasScreen())
        return; // a minimised window keeps its last layout
    SafePart = CorrectRectForSafeArea(Whole);
    const std::size_t layout = static_cast<std::size_t>(DisplayOrientation);
    const auto apply = [layout](const Templates &templates, LayoutRect *rect) {
        if (rect)
            templates[layout].ApplyTemplate(*rect);
    };
    apply(ImageTransformTemplates, ImageTransform);
    apply(UITransformTemplates, UITransform);
    apply(OnScreenTransformTemplates, OnScreenTransform);
    apply(SwapObjectsTransformTemplates, SwapObjectsTransform);
    apply(ActionDisplayTransformTemplates, ActionDisplayOverlayTransform);
    apply(OutlineTransformTemplates, OutlineOverlayTransform);
    if (MapCamera)
        MapCamera->Viewport = CorrectRectForSafeArea(CameraTransformTempate[layout]);
    if (ActionCamera)
        ActionCamera->Viewport = CorrectRectForSafeArea(ActionCameraTransformTempate[layout]);
}

Rect ScreenRotationManager::CorrectRectForSafeArea(const Rect &r) {
    const Rect safe = Window::SafeArea();
    const float width = static_cast<float>(Window::Width()), height = static_cast<float>(Window::Height());
    return {(r.x * safe.width + safe.x) / width, (r.y * safe.height + safe.y) / height,
            r.width * safe.width / width, r.height * safe.height / height};
}

} // namespace quorvan
