#include "interface/Curtain.h"

#include "drawing/Camera.h"
#include "interface/LayoutRect.h"
#include "interface/Pointer.h"
#include "platform/Window.h"
#include "scene/SceneObject.h"

namespace quorvan {

void Curtain::OnEnable() {
    shownSince = Window::Time();
}

void Curtain::OnDisable() {
    if (const LayoutRect *rect = Object()->Get<LayoutRect>())
        Pointer::CurtainRises(rect->AreaOnScreen());
    else if (const Camera *film = Object()->Get<Camera>())
        Pointer::CurtainRises(film->ScreenArea());
}

} // namespace quorvan
