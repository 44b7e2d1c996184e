#include "BattleReplay/SelfDestruct.h"

#include "scene/Fields.h"
#include "scene/Scene.h"

namespace quorvan {

void SelfDestruct::Describe(Fields &fields) {
    fields("TimeToLive", TimeToLive);
}

void SelfDestruct::OnFrame() {
    TimeToLive -= Scene()->FrameSeconds();
    if (TimeToLive < 0)
        Object()->Destroy();
}

} // namespace quorvan
