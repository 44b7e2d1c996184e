#include "scene/ComponentType.h"

#include <map>

namespace quorvan {

namespace {
std::map<std::string, const ComponentType *, std::less<>> &KnownTypes() {
    static std::map<std::string, const ComponentType *, std::less<>> types;
    return types;
}
} // namespace

void ComponentType::Add(const ComponentType &type) {
    KnownTypes()[type.Name] = &type;
}

const ComponentType *ComponentType::Find(std::string_view name) {
    const auto found = KnownTypes().find(name);
    return found == KnownTypes().end() ? nullptr : found->second;
}

} // namespace quorvan
