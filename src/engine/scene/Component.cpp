#include "scene/Component.h"

#include "scene/Scene.h"

#include <algorithm>

namespace quorvan {

Scene *Component::Scene() const {
    return object->Scene();
}

void Component::SetEnabled(bool on) {
    enabled = on;
    if (on && !started && object)
        Scene()->startsDue = true;
}

void Component::StartRoutine(Routine routine) {
    quorvan::Scene &scene = *Scene();
    auto running = std::make_unique<Scene::RunningRoutine>(Scene::RunningRoutine{this, std::move(routine)});
    // The first stretch runs at once, as a plain call would.
    if (running->Body.Resume(0))
        scene.routines.push_back(std::move(running));
}

void Component::Destroy() {
    SceneObject *home = object;
    const auto own = std::find_if(home->components.begin(), home->components.end(),
                                  [this](const auto &component) { return component.get() == this; });
    if (own == home->components.end())
        return;
    if (created && home->shown)
        OnDisable();
    Forget();
    home->scene->Delist(this);
    ++home->scene->treeVersion;
    home->scene->buriedComponents.push_back(std::move(*own));
    home->components.erase(own);
}

} // namespace quorvan
