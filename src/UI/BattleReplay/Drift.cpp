/*
 * Moves an object by Way over Duration seconds, starting anew from its place at creation whenever
 * it is enabled.
 */
#include "BattleReplay/Drift.h"

#include "scene/Fields.h"
#include "scene/Scene.h"

namespace quorvan {

void Drift::Describe(Fields &fields) {
    fields("Way", Way);
    fields("Duration", Duration);
}

void Drift::OnCreate() {
    // Read once, so repeated showings don't add up.
    start = Object()->LocalPosition();
}

void Drift::OnFrame() {
    time += Scene()->FrameSeconds();
    Object()->SetLocalPosition(Mix(start, start + Way, time / Duration));
}

} // namespace quorvan
