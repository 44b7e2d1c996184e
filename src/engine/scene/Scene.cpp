#include "scene/Scene.h"

#include "drawing/Camera.h"
#include "interface/Canvas.h"

#include <algorithm>
#include <utility>

namespace quorvan {

namespace {

template <class Wanted>
SceneObject *FindShown(SceneObject *object, const Wanted &wanted) {
    if (!object->IsShown())
        return nullptr;
    if (wanted(*object))
        return object;
    for (SceneObject *child : object->Children())
        if (SceneObject *found = FindShown(child, wanted))
            return found;
    return nullptr;
}

} // namespace

Scene::Scene() : root(NewObject()) {
    root->Name = "Scene";
}

Scene::~Scene() {
    routines.clear();
    root->BuryTree();
    EmptyGraves();
}

SceneObject *Scene::NewObject() {
    objects.emplace_back(new SceneObject(this));
    objects.back()->storeIndex = objects.size() - 1;
    return objects.back().get();
}

void Scene::Begin() {
    if (begun)
        return;
    begun = true;
    root->UpdateShown();
}

SceneObject *Scene::FindByName(std::string_view name) const {
    return FindShown(root, [name](const SceneObject &object) { return object.Name == name; });
}

template <class T>
const std::vector<T *> &Scene::UpToDate(Layers<T> &layers) const {
    if (layers.TreeVersion != treeVersion) {
        layers.TreeVersion = treeVersion;
        layers.FromTheBack = FindAll<T>();
        std::ranges::stable_sort(layers.FromTheBack, {}, &T::Order);
    }
    return layers.FromTheBack;
}

template const std::vector<Camera *> &Scene::UpToDate(Layers<Camera> &layers) const;
template const std::vector<Canvas *> &Scene::UpToDate(Layers<Canvas> &layers) const;

void Scene::Enlist(Component *component) {
    waitingForStart.push_back(component);
    startsDue = true;
    if (component->type->HasFrame || component->type->HasAfterFrame)
        newcomers.push_back(component);
}

void Scene::Delist(Component *component) {
    // A step may be walking these lists: leave an empty place, which is closed before the next walk.
    const auto leave = [component](std::vector<Component *> &list) {
        std::replace(list.begin(), list.end(), component, static_cast<Component *>(nullptr));
    };
    if (!component->started) {
        leave(waitingForStart);
        leave(starting);
    }
    if (!component->type->HasFrame && !component->type->HasAfterFrame)
        return;
    leave(newcomers);
    leave(frameSteps);
    leave(afterFrameSteps);
}

// Starts what is shown; the rest waits on.
void Scene::RunStarts() {
    while (startsDue) {
        startsDue = false;
        starting = std::exchange(waitingForStart, {});
        for (std::size_t i = 0; i < starting.size(); ++i) {
            Component *component = starting[i];
            if (!component)
                continue;
            if (!component->object->shown || !component->enabled) {
                waitingForStart.push_back(component);
                continue;
            }
            component->started = true;
            component->OnStart();
        }
        starting.clear();
    }
}

// Components that joined since the last walk take their places by the order of their class.
void Scene::SeatNewcomers() {
    for (Component *component : newcomers) {
        if (!component)
            continue;
        const auto seat = [component](std::vector<Component *> &list) {
            std::erase(list, nullptr);
            const auto after = std::upper_bound(list.begin(), list.end(), component,
                                                [](const Component *one, const Component *other) {
                                                    return one->type->Order < other->type->Order;
                                                });
            list.insert(after, component);
        };
        if (component->type->HasFrame)
            seat(frameSteps);
        if (component->type->HasAfterFrame)
            seat(afterFrameSteps);
    }
    newcomers.clear();
}

void Scene::RunSteps(std::vector<Component *> &list, void (Component::*step)()) {
    SeatNewcomers();
    for (std::size_t i = 0; i < list.size(); ++i) {
        RunStarts();
        Component *component = list[i];
        if (component && component->started && component->enabled && component->object->shown)
            (component->*step)();
    }
    RunStarts();
    std::erase(list, nullptr);
}

void Scene::RunFrame(float seconds) {
    frameSeconds = seconds;
    Begin();
    RunRoutines();
    RunSteps(frameSteps, &Component::OnFrame);
    RunSteps(afterFrameSteps, &Component::OnAfterFrame);
    for (const auto &routine : routines)
        routine->StartedNow = false;
    EmptyGraves();
}

void Scene::EmptyGraves() {
    buriedComponents.clear();
    for (SceneObject *object : std::exchange(buried, {})) {
        // The last object of the store takes the free place.
        const std::size_t place = object->storeIndex;
        std::swap(objects[place], objects.back());
        objects[place]->storeIndex = place;
        objects.pop_back();
    }
}

void Scene::RunRoutines() {
    for (std::size_t i = 0; i < routines.size(); ++i) {
        RunningRoutine &routine = *routines[i];
        if (!routine.Owner || (!routine.StartedNow && !routine.Body.Resume(frameSeconds)))
            routines[i] = nullptr;
    }
    std::erase(routines, nullptr);
}

} // namespace quorvan
