#include "LocationHighlight.h"

#include "Model/Location.h"
#include "drawing/Sprite.h"
#include "scene/Scene.h"

#include <cmath>

namespace quorvan {

void LocationHighlight::OnCreate() {
    sp = Object()->Get<Sprite>();
    ShowWith(0);
}

void LocationHighlight::SetLocation(const Location *l) {
    Place = l;
    Object()->SetPosition(l->Object()->Position());
    tmr = 0;
    ShowWith(0);
}

void LocationHighlight::OnFrame() {
    tmr += Scene()->FrameSeconds();
    const float ramp = tmr < 0.5f ? 2 * tmr : 1;
    ShowWith(ramp * (0.6f + 0.4f * std::sin(6 * tmr - 2)));
}

void LocationHighlight::ShowWith(float alpha) {
    c.a = alpha;
    if (sp)
        sp->Tint = c;
}

} // namespace quorvan
