#pragma once

#include "scene/Argument.h"
#include "scene/Component.h"

#include <functional>
#include <string>
#include <vector>

namespace quorvan {

// One call that a control makes, as a scene file lists it: an operation of a component, or an object that is
// shown or hidden.
struct Action {
    enum class Kind { Call, Show, Hide };

    Kind What = Kind::Call;
    Ref<Component> Target{};  // for calls
    Ref<SceneObject> Shown{}; // for the other two
    std::string Operation{};  // for calls, the name given in the component's Describe
    Argument With{};          // a fixed value; without one the operation gets the event's own

    void Run(const Argument &value) const;
};

// Something that happens to a control. Calls its actions and listeners in the order in which they were added.
class Event {
public:
    std::vector<Action> Actions;

    void Listen(std::function<void(const Argument &)> listener) { listeners.push_back(std::move(listener)); }
    void Raise(const Argument &value = {}) const;
    bool IsEmpty() const { return Actions.empty() && listeners.empty(); }

private:
    std::vector<std::function<void(const Argument &)>> listeners;
};

} // namespace quorvan
