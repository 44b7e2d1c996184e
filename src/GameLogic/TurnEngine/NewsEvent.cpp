#include "TurnEngine/NewsEvent.h"

#include "Wording.h"

namespace quorvan {

NewsEvent::NewsEvent(int Date, std::initializer_list<std::string_view> Texts)
    : Message(Wording::Choose(Texts)), Date(Date) {}

} // namespace quorvan
