#include "Model/Squadron.h"

#include "AirAndNavy/AircraftDictionary.h"
#include "Model/Location.h"
#include "Model/Nations.h"
#include "Model/Ship.h"
#include "Model/Utilities.h"
#include "TurnEngine/GameLogic.h"
#include "platform/Log.h"
#include "platform/Random.h"
#include "platform/Text.h"

#include <algorithm>
#include <cmath>
#include <utility>
#include <vector>

namespace quorvan {

Squadron::Squadron(quorvan::Location *loc, int Nationality, int Date, bool, bool AllowPrototypes, float)
    : Type(&AircraftDictionary::AcType[0]) {
    Location = loc;
    this->Nationality = Nationality;
    SetRandomType(Date, false, ANY_SQUADRON, false, AllowPrototypes);
    Team = Nations::GetTeam(Nationality);
    Experience = static_cast<float>(Nations::GetPilotStartingExperience(Nationality, Date));
}

Squadron::Squadron(quorvan::Location *loc, int Nationality, int Date, Ship *Carrier, int SquadronType,
                   bool AllowPrototypes, float)
    : Type(&AircraftDictionary::AcType[0]), Carrier(Carrier) {
    Location = loc;
    this->Nationality = Nationality;
    SetRandomType(Date, Carrier != nullptr, SquadronType, false, AllowPrototypes);
    if (Carrier) {
        const WarshipType &ship = *Carrier->Type;
        if (ship.AircraftType >= 0 &&
            GameLogic::DateStatic >= AircraftDictionary::AcType[ship.AircraftType].IntroDate)
            Type = &AircraftDictionary::AcType[ship.AircraftType];
        Strength = std::min(Strength, ship.MaxSquadronSize);
    }
    Strength = std::min(Strength, Type->MaxSquadronSize);
    Team = Nations::GetTeam(Nationality);
    Experience =
        static_cast<float>(Nations::GetPilotStartingExperience(Nationality, Date) + (Carrier ? 8 : 0));
}

Squadron::Squadron(std::string Name, quorvan::Location *loc, int Nationality, const AircraftType *Type,
                   int Strength, float Experience, bool Upgradeable)
    : Strength(Strength), Type(Type), Upgradeable(Upgradeable) {
    this->Name = std::move(Name);
    Location = loc;
    this->Nationality = Nationality;
    Team = Nations::GetTeam(Nationality);
    if (Experience >= 0)
        this->Experience = Experience;
    else
        this->Experience =
            GameLogic::DateStatic < 0
                ? 25
                : static_cast<float>(Nations::GetPilotStartingExperience(Nationality, GameLogic::DateStatic));
}

void Squadron::SetRandomType(int Date, bool CarrierBased, int SquadronType, bool, bool AllowPrototypes) {
    const int date = std::max(Date, 0);
    const auto excluded = [&](const AircraftType &type) {
        return (type.Naval && !CarrierBased) || (type.Prototype && !AllowPrototypes);
    };
    const auto introduced = [&](const AircraftType &type) {
        return type.Nationality == Nationality && type.IntroDate <= date;
    };
    const auto canStandHere = [&](const AircraftType &type) {
        return type.Class != AircraftType::TRANSPORT && !(type.Seaplane && Location->LandLocked);
    };
    const auto isDeployedHere = [&](const AircraftType &type) {
        const bool home = Location->HomeTerritory && Location->Nationality == type.Nationality;
        return type.DeploymentType !=
               (home ? AircraftType::DEPLOYMENT_ABROAD : AircraftType::DEPLOYMENT_HOME);
    };
    const auto isOfKind = [&](const AircraftType &type) {
        if (SquadronType == FIGHTER_SQUADRON)
            return type.Class == AircraftType::FIGHTER || type.Class == AircraftType::FIGHTER_BOMBER;
        return SquadronType != ATTACKER_SQUADRON || type.Class != AircraftType::FIGHTER;
    };

    std::vector<const AircraftType *> candidates;
    const AircraftType *lastResort = &AircraftDictionary::AcType[0];
    for (const AircraftType &type : AircraftDictionary::AcType) {
        if (excluded(type) || !introduced(type) || !canStandHere(type))
            continue;
        if (date < type.OutroDate && type.Naval == CarrierBased && isDeployedHere(type) && isOfKind(type))
            candidates.push_back(&type);
        if (Random::Range(0, 100) < 30)
            lastResort = &type;
    }

    if (!candidates.empty()) {
        for (int draw = 0; draw < 100; ++draw) {
            const AircraftType *type = candidates[Random::Range(0, static_cast<int>(candidates.size()))];
            if (type->Rarity < static_cast<float>(Random::Range(0, 100)))
                return InitialiseSquadron(type, CarrierBased);
        }
        return InitialiseSquadron(candidates.front(), CarrierBased);
    }
    for (const AircraftType &type : AircraftDictionary::AcType)
        if (!excluded(type) && introduced(type) && type.Naval == CarrierBased)
            return InitialiseSquadron(&type, CarrierBased);
    InitialiseSquadron(lastResort, false);
}

void Squadron::InitialiseSquadron(const AircraftType *t, bool CarrierBased) {
    Type = t;
    Strength = Random::Range(12, 18);
    Experience = 0;
    SetRandomName(t, CarrierBased);
}

int Squadron::Reinforce(int BaseSize, int TeamIndustryScore, float) {
    int most = Type->MaxSquadronSize;
    if (Carrier)
        most = std::min(most, Carrier->Type->MaxSquadronSize);
    const int wanted = Text::ToInt(static_cast<float>(BaseSize) * 0.15f *
                                   static_cast<float>(TeamIndustryScore) / 1000 * Random::Range(0.5f, 1.0f));
    const int gain = std::max(std::min(wanted, most - Strength), -Strength);
    if (gain > 0) { // new pilots water the experience down
        const float before = static_cast<float>(Strength);
        const float share = before / (static_cast<float>(gain) * 0.5f + before);
        Experience = Experience * share + (1 - share) * 22;
    }
    Experience = std::clamp(Experience, 0.0f, 100.0f);
    Strength += gain;
    return gain;
}

float Squadron::AAStrength() const {
    return (Type->Armament * 10 + Type->Maneuverability) * static_cast<float>(Strength);
}

bool Squadron::InTaskForce(const TaskForce *t) const {
    return Carrier && Carrier->TaskForce == t;
}

float Squadron::GetExperienceModifier() const {
    return Experience / 200 + 0.9f;
}

float Squadron::GetFlakModifier() const {
    float modifier = std::max((15000 - Type->MaxAltitude) / 5000, 0.0f) + 0.5f;
    if (Type->Class == AircraftType::LEVEL_BOMBER)
        modifier /= 2;
    Log::Info("FlakModifier for ", Type->Name, " is ", Text::Plain(modifier));
    return modifier;
}

void Squadron::AddExperience(int e) {
    Experience = std::clamp(Experience + static_cast<float>(e), 0.0f, 100.0f);
}

void Squadron::AddKill(const AircraftType *KillType) {
    ++TotalKills;
    ++TypeKills[KillType->Class];
}

void Squadron::AddKill(const WarshipType *KillType) {
    ++TotalShipKills;
    ++ShipKills[KillType->Class];
}

std::string Squadron::GetExperienceString(float e, bool show_raw) {
    const std::string word = e > 80   ? "Elite"
                             : e > 60 ? "Veteran"
                             : e > 45 ? "Hardened"
                             : e > 25 ? "Trained"
                             : e > 8  ? "Inexperienced"
                                      : "Green";
    return show_raw ? word + " (" + std::to_string(Text::ToInt(e)) + ")" : word;
}

} // namespace quorvan
