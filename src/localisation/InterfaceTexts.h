#pragma once

#include "LocalisationManager.h"

#include <string_view>

namespace quorvan {

struct InterfaceText {
    LocalisationManager::TextId Id;
    std::string_view English;
    std::string_view Spanish;
};

// In the order of their ids.
extern const std::array<InterfaceText, LocalisationManager::TEXT_COUNT> InterfaceTexts;

} // namespace quorvan
