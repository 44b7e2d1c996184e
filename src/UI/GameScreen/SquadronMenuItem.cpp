#include "GameScreen/SquadronMenuItem.h"

#include "GameScreen/UnitMenuItem.h"
#include "Model/Ship.h"
#include "Model/Squadron.h"
#include "Model/Utilities.h"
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
    if (intel > Utilities::EXACT_INTEL)
        text = Exactly(*sqn);
    else if (intel > Utilities::ROUGH_INTEL)
        text = sqn->Name + "\n" + std::string(UnitMenuItem::StrengthBand(*sqn)) + " " +
               std::string(ClassWord(sqn->Type->Class));
    else if (intel > Utilities::SCANT_INTEL)
        text = sqn->Name + "\nUnknown strength";
    ShowUnit(*sqn, std::move(text), Team);
}

} // namespace quorvan
