/*
 * Picks one of several translations by using the selected language as the position in the list.
 */
#include "Wording.h"

#include "LocalisationManager.h"

#include <algorithm>

namespace quorvan {

std::string Wording::Choose(std::initializer_list<std::string_view> texts) {
    const std::size_t language =
        static_cast<std::size_t>(std::max(0, LocalisationManager::SELECTED_LANGUAGE));
    // With Spanish selected, {"Yes", ""} fails the second check and gives "Yes".
    if (language < texts.size() && !texts.begin()[language].empty())
        return std::string(texts.begin()[language]);
    return texts.size() > 0 ? std::string(*texts.begin()) : "";
}

} // namespace quorvan
