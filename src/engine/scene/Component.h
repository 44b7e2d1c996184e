#pragma once

#include "scene/Ref.h"
#include "scene/Routine.h"

namespace quorvan {

class Fields;
class Graphic;
class Scene;
class SceneObject;
struct ComponentType;
struct PointerEvent;

// A part of a scene object that holds one piece of its behaviour. A component is made by its object
// (SceneObject::Add) and lives as long as that object does.
class Component : public Referable {
public:
    // The life cycle. All creation steps of a scene run before any start step; an object that is hidden at
    // first is created when it is first shown, before the call that shows it returns.
    virtual void OnCreate() {}
    virtual void OnEnable() {}     // whenever the object becomes visible in its tree
    virtual void OnDisable() {}    // whenever it stops being so, and before it is destroyed
    virtual void OnStart() {}      // once, before the first frame
    virtual void OnFrame() {}      // in every frame, while shown
    virtual void OnAfterFrame() {} // after the OnFrame of all components

    // Lists the fields that a scene file may set, and the operations that controls may call.
    virtual void Describe(Fields &) {}

    // Presses that begin on this object. The methods that answer false leave the event to the parent.
    virtual bool OnPointerDown(const PointerEvent &) { return false; }
    virtual bool OnPointerUp(const PointerEvent &) { return false; }
    virtual bool OnPointerClick(const PointerEvent &) { return false; }
    virtual bool OnPointerExit(const PointerEvent &) { return false; }
    virtual bool OnDragBegin(const PointerEvent &) { return false; }
    virtual bool OnDrag(const PointerEvent &) { return false; }
    virtual bool OnDragEnd(const PointerEvent &) { return false; }
    virtual bool OnScroll(const PointerEvent &) { return false; }

    virtual const Graphic *AsGraphic() const { return nullptr; } // cheaper than asking for the type

    SceneObject *Object() const { return object; }
    quorvan::Scene *Scene() const;
    const ComponentType &Type() const { return *type; }

    // A disabled component gets no start, frame or after-frame steps; its operations still work.
    bool Enabled() const { return enabled; }
    void SetEnabled(bool on);

    // Runs a routine that may wait for frames, seconds or conditions. It ends with this component.
    void StartRoutine(Routine routine);

    // Takes this component off its object.
    void Destroy();

private:
    friend class quorvan::Scene;
    friend class SceneObject;

    SceneObject *object = nullptr;
    const ComponentType *type = nullptr;
    bool enabled = true;
    bool created = false;
    bool started = false;
};

} // namespace quorvan
