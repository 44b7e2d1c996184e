#include "GameScreen/AspectRatioFixer.h"

#include "interface/Canvas.h"
#include "interface/Layout.h"
#include "interface/ScreenRotationManager.h"
#include "platform/Log.h"
#include "platform/Text.h"
#include "platform/Window.h"
#include "scene/Scene.h"

#include <algorithm>

namespace quorvan {

namespace {
constexpr float HeightInHand = 560;  // a phone on its side is low, but its texts must not be small
constexpr float HeightUpright = 890; // the panel gets two fifths of it, enough for four units of a list
} // namespace

void AspectRatioFixer::OnStart() {
    if (const Canvas *canvas = Object()->Get<Canvas>())
        smallest = canvas->ReferenceSize;
    holdsMap = Scene()->Find<ScreenRotationManager>();
    UpdateAspectRatio();
}

void AspectRatioFixer::OnFrame() {
    if (decidedFor != Window::Size() || decidedForHalves != HasTwoHalves())
        UpdateAspectRatio();
}

// Whether things stand side by side. In the menu only the window's shape decides.
bool AspectRatioFixer::HasTwoHalves() const {
    return holdsMap
               ? ScreenRotationManager::DisplayOrientation == ScreenRotationManager::ORIENTATION_LANDSCAPE
               : !Window::IsUpright();
}

void AspectRatioFixer::UpdateAspectRatio() {
    decidedFor = Window::Size();
    decidedForHalves = HasTwoHalves();
    const float ratio = static_cast<float>(Window::Width()) / static_cast<float>(Window::Height());
    Log::Info("Aspect ratio: ", Text::Plain(ratio));
    if (Canvas *canvas = Object()->Get<Canvas>()) {
        float width = decidedForHalves ? 2 * smallest.x : smallest.x;
        float height = smallest.y;
        if (holdsMap && !decidedForHalves)
            height = HeightUpright * Window::Size().y / Window::SafeArea().height;
        else if (decidedForHalves && Window::IsHandSized())
            height = HeightInHand;
        width = std::max(width, height * ratio);
        canvas->Match = ratio > 0.6f ? 1 : 0;
        canvas->ReferenceSize = {width, width / ratio};
    }
    Layout::Changed();
}

} // namespace quorvan
