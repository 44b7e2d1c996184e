#include "GameScreen/TypeTexts.h"

#include "GameScreen/InfoWindowManager.h"
#include "Model/AircraftType.h"
#include "Model/Utilities.h"
#include "Model/VehicleType.h"
#include "Model/WarshipType.h"
#include "Model/WeaponType.h"
#include "platform/Text.h"

namespace quorvan {

std::string TypeTexts::Aircraft(const AircraftType &type) {
    std::string text = "Crew: " + Text::Plain(type.Crew) + "\n" + "Maximum speed: " + Text::N0(type.Speed) +
                       " knots\n" + "Range: " + Text::N0(type.Range) + " km\n" +
                       "Maximum altitude: " + Text::N0(type.MaxAltitude) + " m\n" +
                       "Maneuverability: " + InfoWindowManager::GetManeuverRating(type.Maneuverability) +
                       " (" + Text::Plain(type.Maneuverability) + ")\n" + "Guns: " + type.ArmString + "\n";
    if (type.ArmDefString != "None")
        text += "Defensive guns: " + type.ArmDefString + "\n";
    text += "Payload: " + Text::Plain(type.BombLoad) + " kg bombs";
    if (type.Rockets > 0)
        text += " and " + Utilities::CountStr(type.Rockets, "rocket");
    if (type.TorpedoLoad > 0)
        text += " or " + Text::Plain(type.TorpedoLoad) + " kg torpedoes";
    return text + "\n\n";
}

std::string TypeTexts::Vehicle(const VehicleType &type) {
    std::string text = "Speed: " + Text::N0(type.Speed) + " km/h \nRange: " + Text::N0(type.Range) +
                       " km \nWeight: " + Text::N1(type.Weight) + " tons \nArmament:\n";
    for (const WeaponType *weapon : type.Weapons)
        text += "    " + weapon->Name + " (" + Text::Plain(weapon->Calibre) + " mm, " +
                Text::N0(weapon->RateOfFire) + " r/m)\n";
    return text + "\n";
}

std::string TypeTexts::Warship(const WarshipType &type, std::string_view separator) {
    std::string text = "Displacement: " + Text::N0(Text::ToInt(type.Tonnage)) + " tons\n" +
                       "Maximum speed: " + Text::N1(type.Speed) + " knots\n" + type.ArmamentDescription +
                       " guns";
    if (const int tubes = Text::ToInt(type.Torpedo / 10); tubes > 0)
        text += std::string(separator) + Utilities::CountStr(tubes, "torpedo tube");
    text += "\n" + InfoWindowManager::GetShipAARating(type.AA) + " AA, " +
            InfoWindowManager::GetShipASWRating(type.ASW) + " ASW\n";
    if (type.SquadronCapacity > 0)
        text += "Air group capacity: " + Utilities::CountStr(type.SquadronCapacity, "squadron") + "\n";
    return text;
}

} // namespace quorvan
