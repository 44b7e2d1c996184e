#include "TurnEngine/NewsEvent.h"

#include "LocalisationManager.h"

#include <algorithm>

namespace quorvan {

NewsEvent::NewsEvent(int Date, std::initializer_list<std::string_view> Texts) : Date(Date) {
    const size_t language = static_cast<size_t>(std::max(0, LocalisationManager::SELECTED_LANGUAGE));
    if (language < Texts.size())
        Message = Texts.begin()[language];
    if (Message.empty() && Texts.size() > 0)
        Message = *Texts.begin();
}

} // namespace quorvan
