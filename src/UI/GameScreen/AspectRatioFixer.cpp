#include "GameScreen/AspectRatioFixer.h"

#include "interface/Canvas.h"
#include "interface/Layout.h"
#include "platform/Log.h"
#include "platform/Text.h"
#include "platform/Window.h"
#include "scene/SceneObject.h"

namespace quorvan {

void AspectRatioFixer::OnFrame() {
    if (decidedFor != Window::Size())
        UpdateAspectRatio();
}

void AspectRatioFixer::UpdateAspectRatio() {
    decidedFor = Window::Size();
    const float ratio = static_cast<float>(Window::Width()) / static_cast<float>(Window::Height());
    Log::Info("Aspect ratio: ", Text::Plain(ratio));
    if (Canvas *canvas = Object()->Get<Canvas>())
        canvas->Match = ratio > 0.6f ? 1 : 0;
    Layout::Changed();
}

} // namespace quorvan
