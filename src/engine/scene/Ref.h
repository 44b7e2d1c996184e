#pragma once

#include <memory>

namespace quorvan {

// Base of everything that a Ref can point at.
class Referable {
public:
    Referable() = default;
    Referable(const Referable &) {} // a copy is an object of its own
    Referable &operator=(const Referable &) { return *this; }
    virtual ~Referable() { Forget(); }

    const std::shared_ptr<const bool> &Life() const {
        if (!life)
            life = std::make_shared<bool>(true);
        return life;
    }

protected:
    // From here on every Ref to this object reads as empty.
    void Forget() {
        if (life)
            const_cast<bool &>(*life) = false;
    }

private:
    mutable std::shared_ptr<const bool> life;
};

// A reference to a scene object or component that may outlive it: it reads as empty once its target has
// been destroyed.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T *object) : target(object), life(object ? object->Life() : nullptr) {}

    T *Get() const { return life && *life ? target : nullptr; }
    operator T *() const { return Get(); }
    T *operator->() const { return Get(); }
    T &operator*() const { return *Get(); }
    explicit operator bool() const { return Get(); }

private:
    T *target = nullptr;
    std::shared_ptr<const bool> life;
};

} // namespace quorvan
