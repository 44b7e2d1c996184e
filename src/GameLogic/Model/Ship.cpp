#include "Model/Ship.h"

#include "Model/TaskForce.h"
#include "Model/UnitManager.h"
#include "platform/Random.h"

#include <algorithm>
#include <numeric>
#include <utility>

namespace quorvan {

namespace {

float GreenCrew() {
    return Random::Range(15.0f, 25.0f);
}

bool IsNameTaken(const WarshipType &type, std::string_view name) {
    return std::any_of(UnitManager::Ships.begin(), UnitManager::Ships.end(), [&](const Ship *other) {
        return other->Name == name && (other->Type == &type || other->Type->Name == type.Name);
    });
}

template <std::size_t N>
std::string Draw(const std::array<std::string_view, N> &texts) {
    return std::string(texts[Random::Range(0, static_cast<int>(N))]);
}

} // namespace

Ship::Ship(WarshipType *t, quorvan::TaskForce *tf) {
    if (!t)
        return;
    JoinClass(t, tf);
    Experience = GreenCrew();
    TakeFreeName();
}

Ship::Ship(WarshipType *t, quorvan::TaskForce *tf, std::string name, float Experience)
    : Name(std::move(name)) {
    if (t)
        JoinClass(t, tf);
    this->Experience = Experience >= 0 ? Experience : GreenCrew();
}

void Ship::JoinClass(WarshipType *t, quorvan::TaskForce *tf) {
    Type = t;
    TaskForce = tf;
    Nationality = t->Nationality;
    ++t->ExistingShips;
}

void Ship::TakeFreeName() {
    const int count = static_cast<int>(Type->ShipNames.size());
    std::string_view name = Type->ShipNames[Random::Range(0, count)];
    for (int draw = 0; draw < 100 && IsNameTaken(*Type, name); ++draw)
        name = Type->ShipNames[Random::Range(0, count)];
    Name = name;
}

bool Ship::ApplyDamage(float d) {
    if (IsSunk())
        return false;
    Damage += d;
    if (!IsSunk())
        return false;
    std::erase(TaskForce->Ships, this);
    return true;
}

bool Ship::IsSunk() const {
    return Damage > Type->Hitpoints;
}

float Ship::EffectiveHP() const {
    return Type->Hitpoints;
}

float Ship::DamageRequiredBeforeSinking() const {
    return Type->Hitpoints - Damage;
}

int Ship::TotalKills() const {
    return std::accumulate(ShipKills.begin(), ShipKills.end(), 0);
}

std::string Ship::FullName() const {
    return Name + " (" + WarshipType::ClassString(Type->Class) + ")";
}

std::string Ship::GetHitLocation() const {
    if (Type->Submarine)
        return Draw(WarshipType::SubmarineCriticalHitLocations);
    if (Type->SquadronCapacity >= 1)
        return Draw(WarshipType::CarrierCriticalHitLocations);
    return Draw(WarshipType::CriticalHitLocations);
}

void Ship::AddExperience(float e) {
    Experience = std::clamp(Experience + e, 0.0f, 100.0f);
}

float Ship::ExperienceModifier() const {
    return (Experience + 120) / 140;
}

} // namespace quorvan
