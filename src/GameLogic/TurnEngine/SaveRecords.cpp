#include "TurnEngine/SaveRecords.h"

#include "AirAndNavy/AircraftDictionary.h"
#include "AirAndNavy/ShipDictionary.h"
#include "GroundForces/DivisionDictionary.h"
#include "Model/Division.h"
#include "Model/DivisionType.h"
#include "Model/Location.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/TaskForceType.h"
#include "Model/UnitManager.h"
#include "Model/UnitStore.h"
#include "TurnEngine/GameLogic.h"
#include "platform/Log.h"
#include "platform/Text.h"

#include <algorithm>
#include <span>

namespace quorvan {

namespace {

constexpr int MAX_COUNT = 1000000000;

int Count(int value) {
    return std::clamp(value, 0, MAX_COUNT);
}

float Percent(float value) {
    return std::clamp(value, 0.0f, 100.0f);
}

// New recruits of poor nations begin a little below 0.
float Skill(float value) {
    return std::clamp(value, -20.0f, 100.0f);
}

std::string KillList(std::span<const int> kills) {
    std::string text;
    text.reserve(2 * kills.size()); // most are 0
    for (const int count : kills)
        if (count == 0)
            text += "0,";
        else
            text.append(std::to_string(count)).append(1, ',');
    return text;
}

// "3,0,1," holds three numbers. What is no number counts as 0, and what has no place in the list is ignored.
void ReadKills(std::string_view text, std::span<int> kills) {
    for (int &count : kills) {
        const size_t comma = text.find(',');
        if (comma == std::string_view::npos)
            return;
        count = Count(Text::ParseInt(text.substr(0, comma)).value_or(0));
        text.remove_prefix(comma + 1);
    }
}

template <class Table>
auto *Entry(const Table &catalogue, int position) {
    const bool exists = position >= 0 && position < static_cast<int>(Table::size());
    return exists ? &catalogue[static_cast<size_t>(position)] : nullptr;
}

} // namespace

DivisionSave SaveRecords::Of(const Division &division) {
    DivisionSave record;
    record.ID = division.Index;
    record.Name = division.Name;
    record.LocationIndex = division.Location->LocationManagerIndex;
    record.Nationality = division.Nationality;
    record.TypeIndex = division.Type->Index;
    record.Strength = division.Strength;
    record.Armour = division.Armour;
    record.Guns = division.Guns;
    record.Experience = division.Experience;
    record.Entrenchment = division.Entrenchment;
    record.TotalCasualties = division.TotalCasualties;
    record.AIStatic = division.AIStatic;
    record.Morale = division.Morale;
    record.Supply = division.Supply;
    record.ArrivalMessage = division.ArrivalMessage;
    return record;
}

SquadronSave SaveRecords::Of(const Squadron &squadron) {
    SquadronSave record;
    record.ID = squadron.Index;
    record.Name = squadron.Name;
    record.LocationIndex = squadron.Location->LocationManagerIndex;
    record.Nationality = squadron.Nationality;
    record.TypeIndex = squadron.Type->DictionaryIndex;
    record.Strength = squadron.Strength;
    record.CarrierIndex = squadron.Carrier ? squadron.Carrier->Index : -1;
    record.Experience = squadron.Experience;
    record.ArrivalMessage = squadron.ArrivalMessage;
    record.Upgradeable = squadron.Upgradeable;
    return record;
}

void SaveRecords::AddService(SquadronSave &record, const Squadron &squadron) {
    record.TotalKills = squadron.TotalKills;
    record.TypeKills = KillList(squadron.TypeKills);
    record.TotalShipKills = squadron.TotalShipKills;
    record.ShipKills = KillList(squadron.ShipKills);
    record.MerchantKills = squadron.MerchantKills;
    record.MerchantTonnage = squadron.MerchantTonnage;
    record.BombTonnage = squadron.BombTonnage;
}

TaskforceSave SaveRecords::Of(const TaskForce &taskForce) {
    TaskforceSave record;
    record.ID = taskForce.Index;
    record.Name = taskForce.Name;
    record.LocationIndex = taskForce.Location->LocationManagerIndex;
    record.Nationality = taskForce.Nationality;
    record.Type = taskForce.Type ? taskForce.Type->Name : "NULL";
    record.ArrivalMessage = taskForce.ArrivalMessage;
    return record;
}

ShipSave SaveRecords::Of(const Ship &ship, int taskforceIndex) {
    ShipSave record;
    record.TypeIndex = ship.Type->DictionaryIndex;
    record.Name = ship.Name;
    record.TaskforceIndex = taskforceIndex;
    record.Damage = ship.Damage;
    record.Experience = ship.Experience;
    record.ShipKills = KillList(ship.ShipKills);
    record.FlakKills = ship.FlakKills;
    record.MerchantKills = ship.MerchantKills;
    record.MerchantTonnage = ship.MerchantTonnage;
    record.ShipIndex = ship.Index;
    return record;
}

Division *SaveRecords::Restore(const DivisionSave &record, Location *place) {
    const DivisionType *type = Entry(DivisionDictionary::DvnType, record.TypeIndex);
    if (!place || !type || !Nations::IsNation(record.Nationality))
        return nullptr;
    Division *division = UnitStore::Make<Division>(
        record.Name, place, record.Nationality, type, std::clamp(record.Strength, 0, MAX_MEN),
        std::clamp(record.Armour, 0, MAX_WEAPONS), std::clamp(record.Guns, 0, MAX_WEAPONS), record.AIStatic,
        -1.0f);
    division->Experience = Skill(record.Experience);
    division->Entrenchment = Percent(record.Entrenchment);
    division->Morale = Percent(record.Morale);
    division->TotalCasualties = Count(record.TotalCasualties);
    division->ArrivalMessage = record.ArrivalMessage;
    division->Supply = std::clamp(record.Supply, 0.0f, GameLogic::MAX_SUPPLY);
    return division;
}

Squadron *SaveRecords::Restore(const SquadronSave &record, Location *place) {
    const AircraftType *type = Entry(AircraftDictionary::AcType, record.TypeIndex);
    if (!place || !type || !Nations::IsNation(record.Nationality))
        return nullptr;
    Squadron *squadron = UnitStore::Make<Squadron>(record.Name, place, record.Nationality, type,
                                                   std::clamp(record.Strength, 0, 1000),
                                                   Skill(record.Experience), record.Upgradeable);
    squadron->Experience = Skill(record.Experience);
    squadron->TotalKills = Count(record.TotalKills);
    squadron->TotalShipKills = Count(record.TotalShipKills);
    squadron->BombTonnage = std::max(record.BombTonnage, 0.0f);
    squadron->MerchantKills = Count(record.MerchantKills);
    squadron->MerchantTonnage = Count(record.MerchantTonnage);
    squadron->ArrivalMessage = record.ArrivalMessage;
    ReadKills(record.TypeKills, squadron->TypeKills);
    ReadKills(record.ShipKills, squadron->ShipKills);
    return squadron;
}

TaskForce *SaveRecords::Restore(const TaskforceSave &record, Location *place) {
    if (!place || !Nations::IsNation(record.Nationality))
        return nullptr;
    TaskForce *taskForce = UnitStore::Make<TaskForce>(place, record.Nationality);
    taskForce->Name = record.Name;
    taskForce->Type = UnitManager::GetTaskForceType(record.Type);
    taskForce->ArrivalMessage = record.ArrivalMessage;
    return taskForce;
}

Ship *SaveRecords::Restore(const ShipSave &record, TaskForce *taskForce) {
    WarshipType *type = Entry(ShipDictionary::ShType, record.TypeIndex);
    if (!type)
        return nullptr;
    Ship *ship = UnitStore::Make<Ship>(type, taskForce, record.Name, Percent(record.Experience));
    ship->Damage = std::max(record.Damage, 0.0f);
    ReadKills(record.ShipKills, ship->ShipKills);
    ship->FlakKills = Count(record.FlakKills);
    ship->MerchantKills = Count(record.MerchantKills);
    ship->MerchantTonnage = Count(record.MerchantTonnage);
    UnitManager::AddShip(ship);
    if (!taskForce || ship->IsSunk())
        return ship;
    taskForce->Ships.push_back(ship);
    if (Nations::GetTeam(type->Nationality) != taskForce->Team) // as many did when France or Italy had fallen
        Log::Info(ship->Name, " has changed sides (", taskForce->Name, " at ", taskForce->Location->Name,
                  ")");
    return ship;
}

} // namespace quorvan
