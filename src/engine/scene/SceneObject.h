#pragma once

#include "platform/Vector.h"
#include "scene/ComponentType.h"

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace quorvan {

class Scene;

// A named thing in a scene: a place in the tree, a position, and the components that make it something.
class SceneObject : public Referable {
public:
    std::string Name;
    std::string Tag;

    // The tree.
    quorvan::Scene *Scene() const { return scene; }
    SceneObject *Parent() const { return parent; }
    std::span<SceneObject *const> Children() const { return children; }
    SceneObject *Child(std::string_view name) const; // a direct child, or nothing
    SceneObject *AddChild(std::string name, bool active = true);
    void SetParent(SceneObject *newParent, bool keepPlace = false); // becomes the last child

    // Copies this object with everything in it under the parent, as its last child. References among the
    // copied objects point at the copies. The copy of a hidden template stays hidden until it is shown.
    SceneObject *Copy(SceneObject *newParent) const;

    // Leaves the tree at once, and every Ref to it reads as empty; the memory goes at the end of the frame.
    void Destroy();
    void DestroyChildren();

    // An object is shown when it and all its parents are active.
    void SetActive(bool on);
    bool IsActive() const { return active; }
    bool IsShown() const { return shown; }

    // Components.
    template <class T>
    T *Get() const; // the first component of the type, or nothing
    template <class T>
    std::vector<T *> GetAll() const;
    template <class T>
    T *GetInParents() const; // here or in the nearest parent that has one
    template <class T>
    std::vector<T *> GetInTree() const; // here and in all below, hidden ones included
    template <class T>
    T *Add();
    Component *Add(const ComponentType &type);
    std::span<const std::unique_ptr<Component>> Components() const { return components; }

    // Placement relative to the parent: rotation in degrees, counter-clockwise on the screen.
    const Vector3 &LocalPosition() const { return localPosition; }
    const Vector3 &LocalScale() const { return localScale; }
    float LocalRotation() const { return localRotation; }
    void SetLocalPosition(const Vector3 &position);
    void SetLocalScale(const Vector3 &scale);
    void SetLocalRotation(float degrees);

    // Placement in the world.
    Vector3 Position() const;
    void SetPosition(const Vector3 &position);
    float Rotation() const;
    Vector3 Scale() const;
    Vector3 ToWorld(const Vector3 &local) const;

private:
    friend class Component;
    friend class quorvan::Scene;

    struct Placement {
        Vector3 Position;
        Vector3 Scale{1, 1, 1};
        float Rotation = 0;
        float Cosine = 1;
        float Sine = 0;
        Vector3 Apply(const Vector3 &local) const;
        Vector3 Undo(const Vector3 &world) const;
    };

    explicit SceneObject(quorvan::Scene *home) : scene(home) {}
    const Placement &World() const;
    void MovedPlace();
    void UpdateShown();
    Component *Adopt(std::unique_ptr<Component> component, const ComponentType &type);
    SceneObject *CopyTree() const;
    void LeaveParent();
    void BuryTree();

    quorvan::Scene *scene;
    std::size_t storeIndex = 0; // this object's place in the scene's store
    SceneObject *parent = nullptr;
    std::vector<SceneObject *> children;
    std::vector<std::unique_ptr<Component>> components;
    Vector3 localPosition;
    Vector3 localScale{1, 1, 1};
    float localRotation = 0;
    mutable Placement world;
    mutable bool worldKnown = false;
    bool active = true;
    bool shown = false;
    bool destroyed = false;
};

template <class T>
T *SceneObject::Get() const {
    for (const auto &component : components)
        if (T *found = ComponentAs<T>(component.get()))
            return found;
    return nullptr;
}

template <class T>
std::vector<T *> SceneObject::GetAll() const {
    std::vector<T *> all;
    for (const auto &component : components)
        if (T *found = ComponentAs<T>(component.get()))
            all.push_back(found);
    return all;
}

template <class T>
T *SceneObject::GetInParents() const {
    for (const SceneObject *object = this; object; object = object->parent)
        if (T *found = object->Get<T>())
            return found;
    return nullptr;
}

template <class T>
std::vector<T *> SceneObject::GetInTree() const {
    std::vector<T *> all = GetAll<T>();
    for (const SceneObject *child : children)
        for (T *found : child->GetInTree<T>())
            all.push_back(found);
    return all;
}

template <class T>
T *SceneObject::Add() {
    return static_cast<T *>(Add(ComponentType::Of<T>()));
}

} // namespace quorvan
