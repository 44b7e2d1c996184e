/*
 * Copies hidden effects into view, moves figures along their own axes and restarts particle
 * systems for the replay's figures.
 */
#include "BattleReplay/Figures.h"

#include "drawing/ParticleSystem.h"
#include "scene/SceneObject.h"

#include <cmath>
#include <numbers>

namespace quorvan {

SceneObject *Figures::ShowCopy(const SceneObject *form, SceneObject &parent) {
    if (!form)
        return nullptr;
    SceneObject *copy = form->Copy(&parent);
    copy->SetActive(true);
    return copy;
}

void Figures::Move(SceneObject &figure, const Vector3 &step) {
    // Turns the step by the figure's angle: at 90 degrees (1, 0) becomes (0, 1), while z stays as
    // it is.
    const float radians = figure.LocalRotation() * std::numbers::pi_v<float> / 180;
    const float cosine = std::cos(radians), sine = std::sin(radians);
    figure.SetLocalPosition(figure.LocalPosition() + Vector3{step.x * cosine - step.y * sine,
                                                             step.x * sine + step.y * cosine, step.z});
}

void Figures::SendFor(const SceneObject &effect, float seconds) {
    for (ParticleSystem *particles : effect.GetInTree<ParticleSystem>()) {
        particles->Duration = seconds;
        particles->Play();
    }
}

} // namespace quorvan
