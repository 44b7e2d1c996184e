/*
 * Builds groups of warships and answers questions about their combined strength. A group is filled
 * either from a composition table, by drawing ship classes at random until they suit nation, side,
 * category and date, or from classes or ships the caller names. Each ship that joins is listed in
 * Ships and also passed to UnitManager, and the totals are worked out afresh from that list at
 * each call. Names come from the composition before the ships exist, or from the ships afterwards,
 * so the order of these steps decides which name stays.
 */
#include "Model/TaskForce.h"

#include "AirAndNavy/ShipDictionary.h"
#include "AirAndNavy/TaskForceDictionary.h"
#include "Model/Nations.h"
#include "Model/TaskForceType.h"
#include "Model/UnitManager.h"
#include "Model/UnitStore.h"
#include "Model/Utilities.h"
#include "platform/Random.h"

#include <algorithm>
#include <array>
#include <utility>

namespace quorvan {

namespace {

constexpr int CLASS_DRAWS = 600;       // a ship; then it is left out
// Has to stay below CLASS_DRAWS, or the lenient stretch vanishes; as set, draws 400 to 599 accept
// a class past its OutroDate.
constexpr int DRAWS_IN_SERVICE = 400;  // afterwards a class may be out of date
constexpr int DRAWS_LIKE_THE_LAST = 9; // in which the class of the ship before is often taken again

WarshipType &DrawClass() {
    return ShipDictionary::ShType[Random::Range(0, ShipDictionary::COUNT)];
}

// The draw number matters only for the end of service: at Date 30 a class with OutroDate 25 is
// refused in draws 0 to 399 and accepted from draw 400. A class that is not yet introduced is
// refused in every draw.
bool Fits(const WarshipType &type, const TaskForceType &t, int slot, int Date, int draw) {
    return type.Class == t.ShipClass[slot] && type.Nationality == t.Nationality && type.Team == t.Team &&
           type.IntroDate <= Date && (draw >= DRAWS_IN_SERVICE || Date < type.OutroDate);
}

std::string WolfpackName() {
    constexpr std::array<std::string_view, 4> numerals{"I", "II", "III", "IV"};
    const std::string_view name = TaskForceDictionary::WolfpackNames[Random::Range(
        0, static_cast<int>(std::size(TaskForceDictionary::WolfpackNames)))];
    return std::string(name) + " " + std::string(numerals[Random::Range(0, 4)]);
}

std::string BritishForceName() {
    // Adding to 'A' yields an int, so it is cast back to char before it is appended: a draw of 2
    // gives "Force C".
    return std::string("Force ") + static_cast<char>('A' + Random::Range(0, 14));
}

} // namespace

// The other constructors reach this one first, so place, nation and side are set before a ship is
// given a pointer to the group.
TaskForce::TaskForce(quorvan::Location *loc, int Nationality) {
    Location = loc;
    this->Nationality = Nationality;
    Team = Nations::GetTeam(Nationality);
}

TaskForce::TaskForce(quorvan::Location *loc, int Nationality, int Date) : TaskForce(loc, Nationality) {
    SetRandomType(Date);
    // Replaces the name that InitialiseTaskForce chose, now that the ships are known.
    GenerateNameFromShips();
}

TaskForce::TaskForce(quorvan::Location *loc, int Nationality, int Date, const TaskForceType *Type)
    : TaskForce(loc, Nationality) {
    InitialiseTaskForce(Type, Date, true);
    GenerateNameFromShips();
}

TaskForce::TaskForce(std::string Name, quorvan::Location *loc, int Nationality, const TaskForceType *Type,
                     int Date)
    : TaskForce(loc, Nationality) {
    InitialiseTaskForce(Type, Date, true);
    // Has to follow InitialiseTaskForce, which sets a name of its own and would overwrite this
    // one.
    this->Name = std::move(Name);
}

TaskForce::TaskForce(std::string Name, quorvan::Location *loc, int Nationality, WarshipType *Type1,
                     int Count1, WarshipType *Type2, int Count2, WarshipType *Type3, int Count3)
    : TaskForce(std::move(Name), loc, Nationality, nullptr, Type1, Count1, Type2, Count2, Type3, Count3) {}

// Type is only remembered here: the classes and counts decide the ships, and neither is checked
// against the composition, the date or the names left.
TaskForce::TaskForce(std::string Name, quorvan::Location *loc, int Nationality, const TaskForceType *Type,
                     WarshipType *Type1, int Count1, WarshipType *Type2, int Count2, WarshipType *Type3,
                     int Count3)
    : TaskForce(loc, Nationality) {
    this->Name = std::move(Name);
    this->Type = Type;
    AddShips(Type1, Count1);
    AddShips(Type2, Count2);
    AddShips(Type3, Count3);
}

TaskForce::TaskForce(std::string Name, quorvan::Location *loc, int Nationality,
                     const std::vector<Ship *> &TFShips)
    : TaskForce(loc, Nationality) {
    this->Name = std::move(Name);
    // These ships exist already, so they are pointed at this group instead of being made anew as
    // in AddShips.
    for (Ship *ship : TFShips) {
        ship->TaskForce = this;
        Ships.push_back(ship);
        UnitManager::AddShip(ship);
    }
}

// Tries 300 random compositions so that the choice varies, then takes the first that serves, and
// as a last resort the first of the table, whatever its nation. The table must therefore not be
// empty. Service runs from IntroDate up to but not including OutroDate: with 10 and 20, dates 10
// and 19 match and 20 does not. Negative dates count as 0.
void TaskForce::SetRandomType(int Date) {
    const int date = std::max(Date, 0);
    const auto &types = TaskForceDictionary::TFType;
    const auto serves = [&](const TaskForceType &type) {
        return type.Nationality == Nationality && type.IntroDate <= date && date < type.OutroDate;
    };
    for (int draw = 0; draw < 300; ++draw) {
        const TaskForceType &type = types[Random::Range(0, static_cast<int>(types.size()))];
        if (serves(type))
            return InitialiseTaskForce(&type, date, false);
    }
    const auto first = std::find_if(types.begin(), types.end(), serves);
    InitialiseTaskForce(first == types.end() ? &types[0] : first, date, false);
}

// Needs a composition, although SetRandomName would accept null. Ships are added to those already
// in the group, so a second call enlarges it instead of replacing its ships.
void TaskForce::InitialiseTaskForce(const TaskForceType *t, int Date, bool FullStrength) {
    SetRandomName(t);
    Type = t;
    for (int slot = 0; slot < 3; ++slot) {
        if (t->ShipClass[slot] == WarshipType::NONE)
            continue;
        const int most = t->ShipCount[slot];
        // The condition reads as (FullStrength || most < 1) ? most : a random count. A count below
        // 1 thus skips the random draw, and FillSlot then adds nothing.
        FillSlot(*t, slot, FullStrength || most < 1 ? most : Random::Range(1, most), Date);
    }
    // Only now is it known how many ships were really found; a lone ship gives the group its own
    // name.
    if (Ships.size() == 1)
        Name = Ships.front()->Name;
}

// Each ship has its own run of up to CLASS_DRAWS draws, and if none succeeds it is skipped without
// notice, so the group may end up smaller than count. The class of the ship before is favoured in
// draws 0 to 8, which tends to produce sister ships; it starts as null in each slot, so categories
// do not mix.
void TaskForce::FillSlot(const TaskForceType &t, int slot, int count, int Date) {
    WarshipType *last = nullptr;
    for (int ship = 0; ship < count; ++ship)
        for (int draw = 0; draw < CLASS_DRAWS; ++draw) {
            WarshipType *type = &DrawClass();
            if (last && draw < DRAWS_LIKE_THE_LAST && Random::Range(0, 2) == 0)
                type = last;
            // The repeated class is tested again too, since it may have run out of names; later
            // draws then turn to other classes.
            if (!Fits(*type, t, slot, Date, draw) || !type->HasNamesLeft())
                continue;
            AddShips(type, 1);
            last = type;
            break;
        }
}

// Type may be null when num is 0, because the loop body never runs. The parameter hides the member
// Type, which stays unchanged. UnitStore makes the ships, and the group keeps plain pointers to
// them.
void TaskForce::AddShips(WarshipType *Type, int num) {
    for (int i = 0; i < num; ++i) {
        Ship *ship = UnitStore::Make<Ship>(Type, this);
        Ships.push_back(ship);
        UnitManager::AddShip(ship);
    }
}

// The first matching rule wins, so special cases stand before general ones: German submarines
// before other submarines, and a single battleship is enough for a British group of two or more
// ships. Two destroyers with one torpedo boat make 2 + 1 = 3 and form a Destroyer Division, while
// torpedo boats with corvettes get as far as Escort Division. Names are not checked for
// duplicates.
void TaskForce::GenerateNameFromShips() {
    std::array<int, WarshipType::CLASS_COUNT> count{};
    for (const Ship *ship : Ships)
        ++count[ship->Type->Class];
    const int all = TotalShipCount();
    const int destroyers = count[WarshipType::DESTROYER];
    const int escorts = count[WarshipType::DESTROYER_ESCORT] + count[WarshipType::TORPEDO_BOAT];
    const auto numbered = [](const char *name) { return name + std::to_string(Random::Range(10, 99)); };

    if (all == 1)
        Name = Ships.front()->Name;
    else if (count[WarshipType::SUBMARINE] == all && Nationality == Nations::GERMANY)
        Name = WolfpackName();
    else if (count[WarshipType::BATTLESHIP] >= 1 && Nationality == Nations::BRITAIN)
        Name = BritishForceName();
    else if (destroyers == all || (destroyers >= 1 && destroyers + escorts == all))
        Name = numbered("Destroyer Division ");
    else if (count[WarshipType::SUBMARINE] == all)
        Name = numbered("Submarine Division ");
    else if (count[WarshipType::CRUISER] + count[WarshipType::LIGHT_CRUISER] == all)
        Name = numbered("Cruiser Division ");
    else if (count[WarshipType::CARRIER] + count[WarshipType::ESCORT_CARRIER] == all)
        Name = numbered("Carrier Division ");
    else if (count[WarshipType::BATTLESHIP] == all)
        Name = numbered("Battleship Division ");
    else if (count[WarshipType::CORVETTE] == all)
        Name = numbered("Corvette Flotilla ");
    else if (count[WarshipType::GUNBOAT] == all)
        Name = numbered("Gunboat Division ");
    else if (escorts + count[WarshipType::CORVETTE] == all)
        Name = numbered("Escort Division ");
    else if (all <= 50)
        Name = numbered("Task Force ");
    else
        Name = Utilities::Int2Ordinal(Random::Range(1, 20)) + " Fleet";
}

// Goes by the planned composition and its nation, not by ships present, and accepts null. For
// Britain a battleship in the first or second slot counts; the third is not looked at.
void TaskForce::SetRandomName(const TaskForceType *t) {
    if (t && t->ShipClass[0] == WarshipType::SUBMARINE && t->Nationality == Nations::GERMANY)
        Name = WolfpackName();
    else if (t &&
             (t->ShipClass[0] == WarshipType::BATTLESHIP || t->ShipClass[1] == WarshipType::BATTLESHIP) &&
             t->Nationality == Nations::BRITAIN)
        Name = BritishForceName();
    else
        Name = "Task Force " + std::to_string(Random::Range(1, 90));
}

// True as soon as one slot can supply one ship, even if the others would stay empty. It tests by
// random draws under the same rules as FillSlot but creates nothing, so false means that no match
// turned up in 600 draws a slot, not that none exists.
bool TaskForce::IsTaskForceViable(const TaskForceType *t, int Date) {
    for (int slot = 0; slot < 3; ++slot) {
        if (t->ShipClass[slot] == WarshipType::NONE)
            continue;
        for (int draw = 0; draw < CLASS_DRAWS; ++draw) {
            const WarshipType &type = DrawClass();
            if (Fits(type, *t, slot, Date, draw) && type.HasNamesLeft())
                return true;
        }
    }
    return false;
}

float TaskForce::TotalGunPower() const {
    float sum = 0;
    for (const Ship *ship : Ships)
        sum += ship->Type->GunPower;
    return sum;
}

// Unlike the other totals, this one weights each ship by its experience.
float TaskForce::TotalAAPower() const {
    float sum = 0;
    for (const Ship *ship : Ships)
        sum += ship->Type->AA * ship->ExperienceModifier();
    return sum;
}

float TaskForce::TotalASWPower() const {
    float sum = 0;
    for (const Ship *ship : Ships)
        sum += ship->Type->ASW;
    return sum;
}

float TaskForce::TotalTorpedo() const {
    float sum = 0;
    for (const Ship *ship : Ships)
        sum += ship->Type->Torpedo;
    return sum;
}

float TaskForce::TotalTonnage() const {
    float sum = 0;
    for (const Ship *ship : Ships)
        sum += ship->Type->Tonnage;
    return sum;
}

// Speeds of 30, 18 and 25 give 18. A group without ships returns the starting value of 1000, not
// 0.
float TaskForce::MaxSpeed() const {
    float slowest = 1000;
    for (const Ship *ship : Ships)
        slowest = std::min(slowest, ship->Type->Speed);
    return slowest;
}

// Without ships the result is the starting value of 100000, so an empty group appears to have a
// very long reach.
float TaskForce::Range() const {
    float shortest = 100000;
    for (const Ship *ship : Ships)
        shortest = std::min(shortest, ship->Type->Range);
    return shortest;
}

int TaskForce::AirWingCapacity() const {
    int sum = 0;
    for (const Ship *ship : Ships)
        sum += ship->Type->SquadronCapacity;
    return sum;
}

// Also true for a group without ships, as all_of is for an empty range.
bool TaskForce::SubmarineGroup() const {
    return std::all_of(Ships.begin(), Ships.end(), [](const Ship *ship) { return ship->Type->Submarine; });
}

// The second argument has no effect. With ASW set, ships are drawn until one has an ASW value
// above 0; after 100 misses, or at once for an empty group, the placeholder text is returned.
std::string TaskForce::GetRandomShip(bool ASW, bool) const {
    for (int draw = 0; draw < 100 && !Ships.empty(); ++draw) {
        const Ship *ship = Ships[Random::Range(0, TotalShipCount())];
        if (!ASW || ship->Type->ASW > 0)
            return ship->Name;
    }
    return "unknown ship";
}

// Callers must expect null: it is returned for an empty group and also when 100 draws miss every
// ship with room for squadrons.
Ship *TaskForce::GetRandomCarrier() const {
    for (int draw = 0; draw < 100 && !Ships.empty(); ++draw) {
        Ship *ship = Ships[Random::Range(0, TotalShipCount())];
        if (ship->Type->SquadronCapacity > 0)
            return ship;
    }
    return nullptr;
}

} // namespace quorvan
