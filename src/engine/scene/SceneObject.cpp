#include "scene/SceneObject.h"

#include "scene/Fields.h"
#include "scene/Scene.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <unordered_map>

namespace quorvan {

namespace {

// Points the references inside a copied tree at the copies. What lies outside the tree stays as it is.
class ReferenceMender : public UntouchedFields {
public:
    std::unordered_map<const SceneObject *, SceneObject *> CopyOf;

    using UntouchedFields::Value;
    void Value(std::string_view, Event &event) override {
        for (Action &action : event.Actions) {
            if (Component *copy = Mended(action.Target))
                action.Target = copy;
            if (const auto found = CopyOf.find(action.Shown); found != CopyOf.end())
                action.Shown = found->second;
        }
    }

protected:
    void Reference(std::string_view, const ReferenceField &field) override {
        if (field.Part) {
            if (Component *copy = Mended(field.Part))
                field.SetPart(copy);
        } else if (const auto found = CopyOf.find(field.Object); found != CopyOf.end()) {
            field.SetObject(found->second);
        }
    }

private:
    // The component of the copy that stands where the given one stands in the original.
    Component *Mended(const Component *original) const {
        if (!original)
            return nullptr;
        const auto found = CopyOf.find(original->Object());
        if (found == CopyOf.end())
            return nullptr;
        const auto from = original->Object()->Components();
        for (std::size_t i = 0; i < from.size(); ++i)
            if (from[i].get() == original)
                return found->second->Components()[i].get();
        return nullptr;
    }
};

void CollectCopies(const SceneObject &original, SceneObject &copy, ReferenceMender &mender) {
    mender.CopyOf[&original] = &copy;
    for (std::size_t i = 0; i < original.Children().size(); ++i)
        CollectCopies(*original.Children()[i], *copy.Children()[i], mender);
}

} // namespace

Vector3 SceneObject::Placement::Apply(const Vector3 &local) const {
    const float x = local.x * Scale.x, y = local.y * Scale.y;
    return {Position.x + x * Cosine - y * Sine, Position.y + x * Sine + y * Cosine,
            Position.z + local.z * Scale.z};
}

Vector3 SceneObject::Placement::Undo(const Vector3 &point) const {
    const float x = point.x - Position.x, y = point.y - Position.y;
    const auto divide = [](float value, float by) { return by == 0 ? 0 : value / by; };
    return {divide(x * Cosine + y * Sine, Scale.x), divide(y * Cosine - x * Sine, Scale.y),
            divide(point.z - Position.z, Scale.z)};
}

SceneObject *SceneObject::Child(std::string_view name) const {
    for (SceneObject *child : children)
        if (child->Name == name)
            return child;
    return nullptr;
}

SceneObject *SceneObject::AddChild(std::string name, bool activeAtFirst) {
    SceneObject *child = scene->NewObject();
    child->Name = std::move(name);
    child->active = activeAtFirst;
    child->parent = this;
    children.push_back(child);
    child->UpdateShown();
    return child;
}

void SceneObject::LeaveParent() {
    ++scene->treeVersion;
    if (parent)
        std::erase(parent->children, this);
    parent = nullptr;
}

void SceneObject::SetParent(SceneObject *newParent, bool keepPlace) {
    const Vector3 place = Position();
    LeaveParent();
    parent = newParent ? newParent : scene->Root();
    parent->children.push_back(this);
    MovedPlace();
    if (keepPlace)
        SetPosition(place);
    UpdateShown();
}

SceneObject *SceneObject::CopyTree() const {
    SceneObject *copy = scene->NewObject();
    copy->Name = Name;
    copy->Tag = Tag;
    copy->localPosition = localPosition;
    copy->localScale = localScale;
    copy->localRotation = localRotation;
    copy->active = active;
    for (const auto &component : components)
        if (component->type->Copy) {
            Component *part = copy->Adopt(component->type->Copy(*component), *component->type);
            part->created = part->started = false;
        }
    for (const SceneObject *child : children) {
        SceneObject *below = child->CopyTree();
        below->parent = copy;
        copy->children.push_back(below);
    }
    return copy;
}

SceneObject *SceneObject::Copy(SceneObject *newParent) const {
    SceneObject *copy = CopyTree();
    ReferenceMender mender;
    CollectCopies(*this, *copy, mender);
    for (const auto &[original, made] : mender.CopyOf)
        for (const auto &component : made->components)
            component->Describe(mender);
    copy->parent = newParent ? newParent : scene->Root();
    copy->parent->children.push_back(copy);
    copy->UpdateShown();
    return copy;
}

void SceneObject::BuryTree() {
    if (destroyed)
        return;
    destroyed = true;
    for (const auto &component : components) {
        if (component->created && shown)
            component->OnDisable();
        scene->Delist(component.get());
    }
    for (SceneObject *child : children)
        child->BuryTree();
    shown = false;
    for (const auto &component : components)
        component->Forget();
    Forget();
    scene->buried.push_back(this);
}

void SceneObject::Destroy() {
    if (destroyed || !parent)
        return;
    SetActive(false); // what ends with that still knows its place in the tree
    LeaveParent();
    BuryTree();
}

void SceneObject::DestroyChildren() {
    while (!children.empty())
        children.back()->Destroy();
}

void SceneObject::SetActive(bool on) {
    if (active == on)
        return;
    active = on;
    UpdateShown();
}

void SceneObject::UpdateShown() {
    const bool now = active && !destroyed && scene->HasBegun() && (!parent || parent->shown);
    if (now == shown)
        return;
    shown = now;
    ++scene->treeVersion;
    scene->startsDue |= now;
    // Steps may add or remove components and children: walk by position.
    for (std::size_t i = 0; i < components.size() && shown == now; ++i) {
        Component &component = *components[i];
        if (now && !component.created) {
            component.created = true;
            component.OnCreate();
            if (!destroyed)
                scene->Enlist(&component);
        }
    }
    for (std::size_t i = 0; i < components.size() && shown == now; ++i)
        now ? components[i]->OnEnable() : components[i]->OnDisable();
    for (std::size_t i = 0; i < children.size() && shown == now; ++i)
        children[i]->UpdateShown();
}

Component *SceneObject::Adopt(std::unique_ptr<Component> component, const ComponentType &type) {
    component->object = this;
    component->type = &type;
    components.push_back(std::move(component));
    return components.back().get();
}

Component *SceneObject::Add(const ComponentType &type) {
    Component *component = Adopt(type.Make(), type);
    ++scene->treeVersion;
    if (shown) {
        component->created = true;
        component->OnCreate();
        scene->Enlist(component);
        component->OnEnable();
    }
    return component;
}

void SceneObject::MovedPlace() {
    if (!worldKnown)
        return; // then nothing below is known either
    worldKnown = false;
    for (SceneObject *child : children)
        child->MovedPlace();
}

const SceneObject::Placement &SceneObject::World() const {
    if (worldKnown)
        return world;
    if (parent) {
        const Placement &above = parent->World();
        world.Position = above.Apply(localPosition);
        world.Rotation = above.Rotation + localRotation;
        world.Scale = {above.Scale.x * localScale.x, above.Scale.y * localScale.y,
                       above.Scale.z * localScale.z};
    } else {
        world.Position = localPosition;
        world.Rotation = localRotation;
        world.Scale = localScale;
    }
    const float radians = world.Rotation * std::numbers::pi_v<float> / 180;
    world.Cosine = world.Rotation == 0 ? 1 : std::cos(radians);
    world.Sine = world.Rotation == 0 ? 0 : std::sin(radians);
    worldKnown = true;
    return world;
}

void SceneObject::SetLocalPosition(const Vector3 &position) {
    localPosition = position;
    MovedPlace();
}

void SceneObject::SetLocalScale(const Vector3 &scale) {
    localScale = scale;
    MovedPlace();
}

void SceneObject::SetLocalRotation(float degrees) {
    localRotation = degrees;
    MovedPlace();
}

Vector3 SceneObject::Position() const {
    return World().Position;
}
float SceneObject::Rotation() const {
    return World().Rotation;
}
Vector3 SceneObject::Scale() const {
    return World().Scale;
}
Vector3 SceneObject::ToWorld(const Vector3 &local) const {
    return World().Apply(local);
}

void SceneObject::SetPosition(const Vector3 &position) {
    SetLocalPosition(parent ? parent->World().Undo(position) : position);
}

} // namespace quorvan
