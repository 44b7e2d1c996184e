#pragma once

#include <string>
#include <variant>

namespace quorvan {

// What a control hands to the operation that it calls: nothing, or one plain value.
using Argument = std::variant<std::monostate, bool, int, float, std::string>;

template <class T>
T ArgumentAs(const Argument &argument) {
    return std::visit(
        [](const auto &value) -> T {
            using Given = std::decay_t<decltype(value)>;
            if constexpr (std::is_same_v<Given, T>)
                return value;
            else if constexpr (std::is_arithmetic_v<Given> && std::is_arithmetic_v<T>)
                return static_cast<T>(value);
            else
                return T{};
        },
        argument);
}

} // namespace quorvan
