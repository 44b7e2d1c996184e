#pragma once

#include "scene/SceneObject.h"

#include <memory>
#include <string_view>
#include <vector>

namespace quorvan {

class Camera;
class Canvas;

// One scene: a tree of objects, and the clockwork that runs their steps in a fixed order. It can be built in
// code and run without a window.
class Scene {
public:
    Scene();
    ~Scene();
    Scene(const Scene &) = delete;
    Scene &operator=(const Scene &) = delete;

    SceneObject *Root() const { return root; }
    SceneObject *Add(std::string name, bool active = true) { return root->AddChild(std::move(name), active); }

    // Until a scene has begun, its objects are only built. Beginning runs the creation steps of all that are
    // shown; from then on new objects are created as they appear.
    void Begin();
    bool HasBegun() const { return begun; }

    // One frame: routines, start steps of new components, frame steps, after-frame steps.
    void RunFrame(float seconds);
    float FrameSeconds() const { return frameSeconds; }

    // Grows whenever an object or a component appears, vanishes or moves to another place in the tree.
    unsigned TreeVersion() const { return treeVersion; }

    // Those that are shown, from the back to the front. They are wanted several times a frame, so the tree is
    // searched for them only after it has changed.
    const std::vector<Camera *> &Cameras() const { return UpToDate(cameras); }
    const std::vector<Canvas *> &Canvases() const { return UpToDate(canvases); }

    // The first component of the type in display order. Hidden ones count only when asked for.
    template <class T>
    T *Find(bool withHidden = false) const;
    template <class T>
    std::vector<T *> FindAll(bool withHidden = false) const;
    // The first shown object of that name, or nothing.
    SceneObject *FindByName(std::string_view name) const;

private:
    friend class Component;
    friend class SceneObject;

    struct RunningRoutine {
        Ref<Component> Owner;
        Routine Body;
        bool StartedNow = true; // since the last frame: what it showed must be seen before it goes on
    };

    template <class T>
    struct Layers {
        std::vector<T *> FromTheBack;
        unsigned TreeVersion = 0;
    };
    template <class T>
    const std::vector<T *> &UpToDate(Layers<T> &layers) const;

    // Walks the tree in display order for as long as the visitor answers true.
    template <class T, class Visitor>
    static bool Visit(const SceneObject &object, bool withHidden, const Visitor &visitor);

    void Enlist(Component *component);
    void Delist(Component *component);
    void RunStarts();
    void SeatNewcomers();
    void RunSteps(std::vector<Component *> &list, void (Component::*step)());
    void RunRoutines();
    SceneObject *NewObject();
    void EmptyGraves();

    std::vector<std::unique_ptr<SceneObject>> objects; // every object of the scene, in no order
    SceneObject *root;
    std::vector<Component *> waitingForStart;
    std::vector<Component *> starting; // while start steps run
    std::vector<Component *> newcomers;
    std::vector<Component *> frameSteps;
    std::vector<Component *> afterFrameSteps;
    std::vector<std::unique_ptr<RunningRoutine>> routines;
    std::vector<SceneObject *> buried; // destroyed in this frame, freed at its end
    std::vector<std::unique_ptr<Component>> buriedComponents;
    unsigned treeVersion = 0;
    mutable Layers<Camera> cameras;
    mutable Layers<Canvas> canvases;
    float frameSeconds = 0;
    bool begun = false;
    bool startsDue = false;
};

template <class T>
T *Scene::Find(bool withHidden) const {
    T *first = nullptr;
    Visit<T>(*root, withHidden, [&first](T *found) {
        first = found;
        return false;
    });
    return first;
}

template <class T>
std::vector<T *> Scene::FindAll(bool withHidden) const {
    std::vector<T *> all;
    Visit<T>(*root, withHidden, [&all](T *found) {
        all.push_back(found);
        return true;
    });
    return all;
}

template <class T, class Visitor>
bool Scene::Visit(const SceneObject &object, bool withHidden, const Visitor &visitor) {
    if (!withHidden && !object.IsShown())
        return true;
    for (const auto &component : object.Components())
        if (T *found = ComponentAs<T>(component.get()); found && !visitor(found))
            return false;
    for (const SceneObject *child : object.Children())
        if (!Visit<T>(*child, withHidden, visitor))
            return false;
    return true;
}

} // namespace quorvan
