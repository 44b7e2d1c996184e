#include "BattleReplay/SinkEffect.h"

#include "BattleReplay/Figures.h"
#include "drawing/Picture.h"
#include "drawing/Sprite.h"
#include "drawing/SpriteMask.h"
#include "platform/Random.h"
#include "scene/Fields.h"
#include "scene/Scene.h"

namespace quorvan {

namespace {

constexpr float SecondsOfRolling = 2;

} // namespace

void SinkEffect::Describe(Fields &fields) {
    fields("SinkEffectMask", SinkEffectMask);
}

void SinkEffect::OnStart() {
    MaxRotation = ShowRandom::Range(-5.0f, 5.0f);
    for (const SceneObject *beside : Object()->Parent()->Children())
        if (auto *mask = beside->Get<SpriteMask>()) {
            SinkMask = mask;
            break;
        }
    if (SinkMask && !SinkEffectMask.empty())
        SinkMask->Picture = SinkEffectMask[static_cast<std::size_t>(
            ShowRandom::Range(0, static_cast<int>(SinkEffectMask.size())))];
}

void SinkEffect::OnFrame() {
    if (!Sinking)
        return;
    // A masked sprite takes longer to draw, so it is one only from now on.
    if (auto *sprite = Object()->Get<Sprite>())
        sprite->Masked = Sprite::Masking::OutsideMasks;

    const float seconds = Scene()->FrameSeconds();
    SinkTimer += seconds;
    if (ControlAlphaCutoff && SinkMask)
        SinkMask->AlphaCutoff -= 0.06f * seconds;
    if (SinkTimer < SecondsOfRolling) {
        Figures::Move(*Object(), {0, -0.02f * seconds, 0});
        Object()->SetLocalRotation(Object()->LocalRotation() + MaxRotation / SecondsOfRolling * seconds);
    }
}

} // namespace quorvan
