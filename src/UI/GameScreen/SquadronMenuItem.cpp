#include "GameScreen/SquadronMenuItem.h"

#include "GameScreen/UnitMenuItem.h"
#include "Model/Ship.h"
#include "Model/Squadron.h"
#include "platform/Text.h"

namespace quorvan {

namespace {

// This list has words for the four oldest kinds only.
std::string_view ClassWord(int aircraftClass) {
    return aircraftClass <= AircraftType::LEVEL_BOMBER ? UnitMenuItem::AircraftWord(aircraftClass) : "";
}

std::string Exactly(const Squadron &s) {
    const std::string host = s.Carrier ? " - " + s.Carrier->Name : "";
    return s.Name + host + "\n" + Text::Plain(s.Strength) + "x " + s.Type->Name +
           (s.Carrier ? " (Carrier " : " (") + s.Type->ClassName() + ")";
}

} // namespace

void SquadronMenuItem::SetSquadron(Squadron *newSqn, float intel, int Team) {
    sqn = newSqn;
    std::string text = "Unknown unit";
    if (intel > 50)
        text = Exactly(*sqn);
    else if (intel > 25)
        text = sqn->Name + "\n" + std::string(UnitMenuItem::StrengthBand(*sqn)) + " " +
               std::string(ClassWord(sqn->Type->Class));
    else if (intel > 5)
        text = sqn->Name + "\nUnknown strength";
    ShowUnit(*sqn, std::move(text), Team);
}

} // namespace quorvan
