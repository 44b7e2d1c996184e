#include "Model/Division.h"

#include "GroundForces/DivisionDictionary.h"
#include "LocalisationManager.h"
#include "Model/DivisionType.h"
#include "Model/Location.h"
#include "Model/Nations.h"
#include "Model/Order.h"
#include "Model/QJM.h"
#include "Model/Utilities.h"
#include "Model/VehicleType.h"
#include "Model/WeaponType.h"
#include "TurnEngine/GameLogic.h"
#include "platform/Random.h"
#include "platform/Text.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace quorvan {

namespace {

constexpr int HEAVY_PANZER_BATTALION = 82; // its battalions have numbers of their own

std::string WithNumber(const std::string &word, float value, bool show_raw) {
    return show_raw ? word + " (" + std::to_string(Text::ToInt(value)) + ")" : word;
}

} // namespace

Division::Division(quorvan::Location *loc, int Nationality) : Type(&DivisionDictionary::DvnType[0]) {
    Location = loc;
    this->Nationality = Nationality;
    Team = Nations::GetTeam(Nationality);
    SetRandomType(GameLogic::DateStatic);
    Entrenchment = Random::Range(25.0f, 35.0f);
}

Division::Division(quorvan::Location *loc, int Nationality, const DivisionType *type) : Type(type) {
    Location = loc;
    this->Nationality = Nationality;
    Team = Nations::GetTeam(Nationality);
    InitialiseDivision(type);
    Entrenchment = Random::Range(25.0f, 35.0f);
}

Division::Division(std::string Name, quorvan::Location *loc, int Nationality, const DivisionType *Type,
                   int Strength, int Armour, int Guns)
    : Strength(Strength), Armour(Armour), Guns(Guns), Type(Type) {
    this->Name = std::move(Name);
    Location = loc;
    this->Nationality = Nationality;
    Team = Nations::GetTeam(Nationality);
}

void Division::InitialiseWithTypeExperience(bool AIStatic, float Entrenchment) {
    this->AIStatic = AIStatic;
    this->Entrenchment = Entrenchment < 0 ? Random::Range(25.0f, 35.0f) : Entrenchment;
    SetExperience(Type->StartExperience);
}

void Division::InitialiseWithRandomEntrenchment(float Experience, bool AIStatic) {
    this->AIStatic = AIStatic;
    Entrenchment = Random::Range(10.0f, 35.0f);
    SetExperience(Experience);
}

void Division::InitialiseFully(int Experience, float Entrenchment, bool AIStatic) {
    this->AIStatic = AIStatic;
    this->Entrenchment = Entrenchment;
    SetExperience(static_cast<float>(Experience));
}

void Division::SetExperience(float around) {
    Experience = std::clamp(around + static_cast<float>(Random::Range(-1, 2)), 0.0f, 100.0f);
}

void Division::SetRandomType(int Date) {
    const int date = std::max(Date, 0);
    std::vector<const DivisionType *> candidates;
    for (const DivisionType &type : DivisionDictionary::DvnType)
        if (type.Nationality == Nationality && type.StartDate <= date && date < type.EndDate)
            candidates.push_back(&type);
    if (candidates.empty())
        return InitialiseDivision(&DivisionDictionary::DvnType[0]);

    for (int draw = 0; draw < 100; ++draw) {
        const DivisionType *type = candidates[Random::Range(0, static_cast<int>(candidates.size()))];
        if (Random::Range(0.0f, 100.0f) > type->Rarity)
            return InitialiseDivision(type);
    }
    // Refused a hundred times, it stays a plain "New Division".
}

void Division::InitialiseDivision(const DivisionType *t) {
    const auto share = [](float least, int of) {
        return Text::ToInt(std::floor(Random::Range(least, 1.0f) * static_cast<float>(of)));
    };
    Type = t;
    Strength = share(0.3f, t->MaxStrength);
    Armour = share(0.3f, t->MaxArmour);
    Guns = share(0.4f, t->MaxGuns);
    SetExperience(t->StartExperience);
    SetRandomName(t);
    if (Name.find("Garrison") != std::string::npos)
        AIStatic = true;
}

void Division::SetRandomName(const DivisionType *t) {
    int number = Random::Range(1, 40);
    if (t->Nationality == Nations::NATIONALIST_SPAIN || t->Nationality == Nations::REPUBLICAN_SPAIN) {
        Name = std::to_string(number) + "ª " + t->Name;
        return;
    }
    std::string separator = " ";
    if (t == &DivisionDictionary::DvnType[HEAVY_PANZER_BATTALION]) {
        const bool guards = Random::Range(0, 100) < 16;
        number = guards ? Random::Range(101, 110) : Random::Range(501, 520);
        if (guards)
            separator = " SS ";
    }
    Name = Utilities::Int2Ordinal(number) + separator + t->Name;
}

int Division::Reinforce(int BaseSize, int TeamIndustryScore, float TimeIncrement) {
    const auto draw = [this] { return Random::Range(0.5f, 1.0f) * Nations::ReinforcementRate(Nationality); };
    const float menDraw = draw();
    const float armourDraw = draw();
    const float gunDraw = draw();

    const float industry = std::clamp(static_cast<float>(TeamIndustryScore) / 1200, 0.0f, 1.0f) * 0.8f + 0.2f;
    const float base = static_cast<float>(BaseSize);
    const auto gain = [](float wanted, int most, int now) {
        return std::min(std::max(Text::ToInt(wanted), 0), std::max(most - now, 0));
    };
    const int men =
        gain(menDraw * base * base * TimeIncrement * 0.03f * industry, Type->MaxStrength, Strength);
    const int armour =
        gain(armourDraw * base * 0.5f * TimeIncrement * 0.6f * 0.03f * industry, Type->MaxArmour, Armour);
    const int guns = gain(industry * gunDraw * base * TimeIncrement * 0.5f * 0.03f, Type->MaxGuns, Guns);
    Strength += men;
    Armour += armour;
    Guns += guns;
    AddMorale(base * 0.3f * TimeIncrement * 0.03f);
    return std::max(0, (men + 100 * armour + 30 * guns - 300) / 5);
}

void Division::AddMorale(float m) {
    Morale = std::clamp(Morale + m, 0.0f, 100.0f);
}

void Division::AddExperience(float RawExpValue) {
    Experience = std::min(Experience + RawExpValue, 100.0f);
}

float Division::MoraleLossFromCasualties(int casualties, float impactfactor) {
    if (Strength <= 0) {
        Morale = 0;
        return 0;
    }
    const float loss = QJM::MoraleLoss(static_cast<float>(casualties), static_cast<float>(Strength),
                                       impactfactor, Experience, Location->GetMobilityFactor());
    AddMorale(-loss);
    return loss;
}

void Division::AddEntrenchment(int TimeIncrements) {
    for (int i = 0; i < TimeIncrements; ++i)
        Entrenchment += Random::Range(0.3f, 1.0f);
    if (TimeIncrements > 0)
        Entrenchment = std::min(Entrenchment, 100.0f);
}

float Division::ExperienceFactor() const {
    return QJM::ExperienceFactor(Experience);
}

float Division::EntrenchmentFactor() const {
    return QJM::EntrenchmentFactor(Entrenchment);
}

float Division::MoraleFactor() const {
    return QJM::MoraleFactor(Morale);
}

float Division::Worth() const {
    const float force = static_cast<float>(Strength) / 8000 + static_cast<float>(Armour) / 60 +
                        static_cast<float>(Guns) / 150;
    return force * MoraleFactor() * ExperienceFactor() *
           Nations::EquipmentFactor(Nationality, GameLogic::DateStatic) * 0.5f;
}

float Division::GetAV(int date) const {
    if (2 * Strength + 200 * Guns + 400 * Armour == 0)
        return 0;
    const TerrainType &terrain = *Location->Terrain;
    const bool snow = Location->SnowCovered;
    const float infantry = snow ? terrain.InfantryEffectiveness_Snow : terrain.InfantryEffectiveness;
    const float gun = snow ? terrain.GunEffectiveness_Snow : terrain.GunEffectiveness;
    const float armour = snow ? terrain.ArmourEffectiveness_Snow : terrain.ArmourEffectiveness;
    const float raw = 2 * static_cast<float>(Strength) * infantry + 200 * static_cast<float>(Guns) * gun +
                      Type->GetVehicle(date)->OLI * static_cast<float>(Armour) * armour;
    return raw * ExperienceFactor() * MoraleFactor() * Nations::EquipmentFactor(Nationality, date);
}

float Division::GetNewAV() const {
    float sum = 0;
    for (const DivisionEquipment &equipment : Type->Equipment)
        sum += static_cast<float>(Text::RoundHalfEven(equipment.Proportion * static_cast<float>(Strength))) *
               equipment.Weapon->GetOLI();
    return sum;
}

float Division::GetBaseSupplyConsumption(float TimeIncrement) const {
    return (0.015f * static_cast<float>(Strength) + 0.18f * static_cast<float>(Armour) +
            0.08f * static_cast<float>(Guns)) *
           TimeIncrement;
}

float Division::GetMovementSupplyConsumption(int Date, float) const {
    if (!Order)
        return 0;
    const float weight = Type->GetVehicle(Date)->Weight * static_cast<float>(Armour);
    return (0.005f * static_cast<float>(Strength) + 0.04f * weight) *
           Utilities::DistanceBetween(Location, Order->Location) * 0.002f;
}

std::string Division::GetExperienceString(float e, bool show_raw) {
    return WithNumber(e > 80   ? "Elite"
                      : e > 60 ? "Veteran"
                      : e > 40 ? "Hardened"
                      : e > 20 ? "Regular"
                      : e > 8  ? "Militia"
                               : "Civilian",
                      e, show_raw);
}

std::string Division::GetMoraleString(float m, bool show_raw) {
    using Loc = LocalisationManager;
    return WithNumber(Loc::GetString(m > 80   ? Loc::TEXT_EXCELLENT
                                     : m > 60 ? Loc::TEXT_HIGH
                                     : m > 45 ? Loc::TEXT_AVERAGE
                                     : m > 25 ? Loc::TEXT_LOW
                                     : m > 8  ? Loc::TEXT_VERY_LOW
                                              : Loc::TEXT_TERRIBLE),
                      m, show_raw);
}

} // namespace quorvan
