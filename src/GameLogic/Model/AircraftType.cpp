#include "Model/AircraftType.h"

#include "LocalisationManager.h"

#include <utility>

namespace quorvan {

AircraftType::AircraftType(int DictionaryIndex, std::string Name, int Nationality, int Team, int Class,
                           bool Naval, float Speed, float Range, float Maneuverability, float Armament,
                           float DefensiveArmament, float BombLoad, float TorpedoLoad, int IntroDate,
                           int OutroDate, std::string ArmString, std::string ArmDefString, int crew,
                           bool Prototype, int DeploymentType, int Rockets, int Fuel, int MaxSquadronSize,
                           float Rarity, float MaxWeaponCalibre, float MaxAltitude, bool Seaplane)
    : Nationality(Nationality), Team(Team), Class(Class), Naval(Naval), Speed(Speed), Range(Range),
      Maneuverability(Maneuverability), Armament(Armament), DefensiveArmament(DefensiveArmament),
      BombLoad(BombLoad), TorpedoLoad(TorpedoLoad), MaxWeaponCalibre(MaxWeaponCalibre), Rockets(Rockets),
      Fuel(Fuel), Seaplane(Seaplane), Crew(crew), MaxAltitude(MaxAltitude), Prototype(Prototype),
      Rarity(Rarity), DeploymentType(DeploymentType), MaxSquadronSize(MaxSquadronSize), IntroDate(IntroDate),
      OutroDate(OutroDate), Name(std::move(Name)), ArmString(std::move(ArmString)),
      ArmDefString(std::move(ArmDefString)), DictionaryIndex(DictionaryIndex) {}

std::string AircraftType::ClassName(int c) {
    using Loc = LocalisationManager;
    switch (c) {
    case FIGHTER:
        return Loc::GetString(Loc::TEXT_FIGHTER);
    case DIVE_BOMBER:
        return Loc::GetString(Loc::TEXT_DIVE_BOMBER);
    case TORPEDO_BOMBER:
        return Loc::GetString(Loc::TEXT_TORPEDO_BOMBER);
    case LEVEL_BOMBER:
        return Loc::GetString(Loc::TEXT_LEVEL_BOMBER);
    case FIGHTER_BOMBER:
        return Loc::GetString(Loc::TEXT_FIGHTER_BOMBER);
    case RECON:
        return "Recon Aircraft";
    default:
        return "";
    }
}

} // namespace quorvan
