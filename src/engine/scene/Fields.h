#pragma once

#include "platform/Vector.h"
#include "scene/Event.h"
#include "scene/SceneObject.h"

#include <array>
#include <functional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

namespace quorvan {

// Access to one reference field, whatever its type.
struct ReferenceField {
    SceneObject *Object = nullptr; // what it points at now: an object, and the component on it if the field
    Component *Part = nullptr;     // asks for a component
    std::function<bool(SceneObject *)> SetObject; // false if the object lacks the component asked for
    std::function<bool(Component *)> SetPart;
};

// Visits what a component lists in Describe. The scene loader fills the fields through it, copies of
// templates get their inner references put right, and controls find the operations they call.
//     void MenuManager::Describe(Fields &fields) {
//         fields("VersionText", VersionText);
//         fields.Operation("ShowOptions", &MenuManager::ShowOptions, this);
//     }
class Fields {
public:
    virtual ~Fields() = default;

    template <class T>
    void operator()(std::string_view name, T &field) {
        if constexpr (std::is_enum_v<T>) {
            int number = static_cast<int>(field);
            Value(name, number);
            field = static_cast<T>(number);
        } else if constexpr (requires { Value(name, field); }) {
            Value(name, field);
        } else if constexpr (requires {
                                 std::remove_const_t<std::remove_pointer_t<T>>::Find(std::string());
                             }) {
            std::string text; // pictures, clips and fonts are named in scene files
            Value(name, text);
            if (!text.empty())
                field = &std::remove_const_t<std::remove_pointer_t<T>>::Find(text);
        } else {
            VisitReference(name, field);
        }
    }

    // A list keeps the length that it has, unless the visitor knows another.
    template <class T>
    void operator()(std::string_view name, std::vector<T> &list) {
        const std::size_t count = BeginList(name, list.size());
        list.resize(count);
        for (T &entry : list)
            (*this)("", entry);
        EndList();
    }
    template <class T, std::size_t N>
    void operator()(std::string_view name, std::array<T, N> &list) {
        const std::size_t count = BeginList(name, N);
        for (std::size_t i = 0; i < N && i < count; ++i)
            (*this)("", list[i]);
        EndList();
    }

    // An operation takes nothing or one plain value; what it returns is dropped.
    template <class C, class Result, class... Given>
    void Operation(std::string_view name, Result (C::*operation)(Given...), C *component) {
        static_assert(sizeof...(Given) <= 1);
        if (!WantsOperation(name))
            return;
        TakeOperation([component, operation](const Argument &argument) {
            if constexpr (sizeof...(Given) == 0)
                (component->*operation)();
            else
                (component->*operation)(ArgumentAs<std::decay_t<Given>>(argument)...);
        });
    }

    virtual void Value(std::string_view name, bool &field) = 0;
    virtual void Value(std::string_view name, int &field) = 0;
    virtual void Value(std::string_view name, float &field) = 0;
    virtual void Value(std::string_view name, std::string &field) = 0;
    virtual void Value(std::string_view name, Vector2 &field) = 0;
    virtual void Value(std::string_view name, Vector3 &field) = 0;
    virtual void Value(std::string_view name, Colour &field) = 0;
    virtual void Value(std::string_view name, Event &field) = 0;

protected:
    virtual void Reference(std::string_view name, const ReferenceField &field) = 0;
    virtual std::size_t BeginList(std::string_view name, std::size_t length) = 0;
    virtual void EndList() = 0;
    virtual bool WantsOperation(std::string_view) { return false; }
    virtual void TakeOperation(std::function<void(const Argument &)>) {}

private:
    template <class T>
    struct Pointed; // what a Ref or a plain pointer points at
    template <class T>
    struct Pointed<Ref<T>> {
        using Type = T;
    };
    template <class T>
    struct Pointed<T *> {
        using Type = T;
    };

    template <class Field>
    void VisitReference(std::string_view name, Field &field) {
        using T = typename Pointed<Field>::Type;
        T *now = field;
        ReferenceField access;
        if constexpr (std::is_same_v<T, SceneObject>) {
            access.Object = now;
            access.SetObject = [&field](SceneObject *object) {
                field = object;
                return true;
            };
        } else {
            if (now) {
                access.Part = now;
                access.Object = now->Object();
            }
            access.SetObject = [&field](SceneObject *object) {
                field = object ? object->Get<T>() : nullptr;
                return !object || static_cast<T *>(field);
            };
            access.SetPart = [&field](Component *component) {
                field = dynamic_cast<T *>(component);
                return !component || static_cast<T *>(field);
            };
        }
        Reference(name, access);
    }
};

// A visitor that leaves all fields alone. Others look only at what they need.
class UntouchedFields : public Fields {
public:
    void Value(std::string_view, bool &) override {}
    void Value(std::string_view, int &) override {}
    void Value(std::string_view, float &) override {}
    void Value(std::string_view, std::string &) override {}
    void Value(std::string_view, Vector2 &) override {}
    void Value(std::string_view, Vector3 &) override {}
    void Value(std::string_view, Colour &) override {}
    void Value(std::string_view, Event &) override {}

protected:
    void Reference(std::string_view, const ReferenceField &) override {}
    std::size_t BeginList(std::string_view, std::size_t length) override { return length; }
    void EndList() override {}
};

// Finds an operation of a component by its name; an empty function if there is none.
std::function<void(const Argument &)> FindOperation(Component &component, std::string_view name);

} // namespace quorvan
