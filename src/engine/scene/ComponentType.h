#pragma once

#include "scene/Component.h"

#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

namespace quorvan {

// What the engine knows of a class of components: its name in scene files, how one is made and copied, and
// which steps it has at all, so that a frame visits only those that do something.
struct ComponentType {
    std::string Name;
    std::unique_ptr<Component> (*Make)() = nullptr;
    std::unique_ptr<Component> (*Copy)(const Component &) = nullptr;
    bool HasFrame = false;
    bool HasAfterFrame = false;
    int Order = 0;       // lower runs earlier within a frame
    int Index = Count++; // its own number
    inline static int Count = 0;

    template <class T>
    static ComponentType &Of();

    // Makes a class known to scene files by its name. Components with a lower order run their frame steps
    // earlier.
    template <class T>
    static void Register(std::string_view name, int order = 0) {
        Of<T>().Name = name;
        Of<T>().Order = order;
        Add(Of<T>());
    }
    static const ComponentType *Find(std::string_view name);

private:
    static void Add(const ComponentType &type);
};

template <class T>
ComponentType &ComponentType::Of() {
    static ComponentType type = [] {
        ComponentType made;
        if constexpr (std::is_default_constructible_v<T>)
            made.Make = [] { return std::unique_ptr<Component>(std::make_unique<T>()); };
        if constexpr (std::is_copy_constructible_v<T>)
            made.Copy = [](const Component &from) {
                return std::unique_ptr<Component>(std::make_unique<T>(static_cast<const T &>(from)));
            };
        // A step that no class between T and Component overrides keeps Component's own type.
        made.HasFrame = !std::is_same_v<decltype(&T::OnFrame), void (Component::*)()>;
        made.HasAfterFrame = !std::is_same_v<decltype(&T::OnAfterFrame), void (Component::*)()>;
        return made;
    }();
    return type;
}

// The component as a T, or nothing if it is none. Each class is looked at only once, which is much faster
// than a dynamic_cast.
template <class T>
T *ComponentAs(Component *component) {
    if constexpr (std::is_base_of_v<Component, T>) {
        static std::vector<signed char> answers; // by class: 1 yes, -1 no, 0 not known yet
        const std::size_t index = static_cast<std::size_t>(component->Type().Index);
        if (index >= answers.size())
            answers.resize(static_cast<std::size_t>(ComponentType::Count));
        if (answers[index] == 0)
            answers[index] = dynamic_cast<T *>(component) ? 1 : -1;
        return answers[index] > 0 ? static_cast<T *>(component) : nullptr;
    } else {
        return dynamic_cast<T *>(component);
    }
}

} // namespace quorvan
