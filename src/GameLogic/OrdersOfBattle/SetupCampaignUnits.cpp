/*
 * Turns the tables of the current campaign into units on the map. SetupCampaignUnits looks the
 * campaign up by GameLogic::Campaign, and BuildAll walks one table at a time: it resolves the
 * location name of each entry and passes the entry to the Build overload for its type, which picks
 * a constructor by the fields that are filled in. The units end up in the three start lists, or in
 * a Reinforcements group together with its arrival date. GameLogic::Campaign must be set, and lman
 * must point to a map that has its locations, before the call.
 */
#include "AirAndNavy/AircraftDictionary.h"
#include "AirAndNavy/ShipDictionary.h"
#include "GroundForces/DivisionDictionary.h"
#include "Model/Division.h"
#include "Model/DivisionType.h"
#include "Model/LocationManager.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/TaskForceType.h"
#include "Model/UnitManager.h"
#include "Model/UnitStore.h"
#include "Model/Utilities.h"
#include "OrdersOfBattle/CampaignOrderOfBattle.h"
#include "TurnEngine/GameLogic.h"
#include "platform/Log.h"

namespace quorvan {

using namespace OrdersOfBattle;

namespace {

// The month comes first, in the tables and in DateInt alike: {11, 1940} becomes DateInt(11, 1940).
int DateOf(MonthOfYear m) {
    return Utilities::DateInt(m.Month, m.Year);
}

// Goes from the least to the most detailed entry, and each test relies on the ones before it. A
// null name or a negative number means not given, while 0 is a real value: an experience of 0 is
// passed on as 0.
Division *Build(const DivisionEntry &e, Location *at) {
    if (e.Name == nullptr && e.Type < 0)
        return UnitStore::Make<Division>(at, e.Nationality);
    // Type is a direct index, so a named entry must carry one that lies inside the table. The test
    // above only catches a negative type on entries without a name.
    const DivisionType *type = &DivisionDictionary::DvnType[e.Type];
    // A type without a name, such as the Iraqi rows with Type 100 in the Syria tables, settles
    // only what sort of division it is. Strength, armour, guns and the other fields of the entry
    // are not read.
    if (e.Name == nullptr)
        return UnitStore::Make<Division>(at, e.Nationality, type);
    // The flag stands before the entrenchment in this call, but after the experience in the next
    // one. The arguments tell the constructors apart, so their order and types must be kept.
    // Entrenchment is handed over even when it is negative.
    if (e.Experience < 0)
        return UnitStore::Make<Division>(e.Name, at, e.Nationality, type, e.Strength, e.Armour, e.Guns,
                                         e.AIStatic, e.Entrenchment);
    // Experience is given but entrenchment is not. The row 4, 6500, 41, 48, 32 of the Spanish
    // tables, for example, means type 4, strength 6500, armour 41, 48 guns and experience 32, and
    // says nothing about entrenchment.
    if (e.Entrenchment < 0)
        return UnitStore::Make<Division>(e.Name, at, e.Nationality, type, e.Strength, e.Armour, e.Guns,
                                         e.Experience, e.AIStatic);
    // Both numbers are given, so both are passed, with the flag last. The cast makes the
    // experience argument an int for this constructor, whatever type the field has.
    return UnitStore::Make<Division>(e.Name, at, e.Nationality, type, e.Strength, e.Armour, e.Guns,
                                     static_cast<int>(e.Experience), e.Entrenchment, e.AIStatic);
}

Squadron *Build(const SquadronEntry &e, Location *at) {
    // A named squadron states its aircraft through Type, which indexes AcType directly and must
    // lie inside it. InService and Kind are not read for such an entry.
    if (e.Name != nullptr)
        return UnitStore::Make<Squadron>(e.Name, at, e.Nationality, &AircraftDictionary::AcType[e.Type],
                                         e.Strength, e.Experience, e.Upgradeable);
    // From here on the entry has no name. Its Type, Strength, Experience and Upgradeable are
    // ignored, and the date is handed to the constructor instead of an aircraft type.
    const int date = DateOf(e.InService);
    if (e.Kind == SquadronKind::ANY)
        return UnitStore::Make<Squadron>(at, e.Nationality, date, false, false, Usual);
    // ANY has been dealt with, so whatever is not FIGHTER becomes an attacker squadron. A new
    // SquadronKind would land there too unless it is tested for first.
    const int kind =
        e.Kind == SquadronKind::FIGHTER ? Squadron::FIGHTER_SQUADRON : Squadron::ATTACKER_SQUADRON;
    return UnitStore::Make<Squadron>(at, e.Nationality, date, nullptr, kind, false, Usual);
}

TaskForce *Build(const TaskForceEntry &e, Location *at) {
    // The composition goes before the name: when it is set, Name and Ships are not looked at.
    if (e.Composition != nullptr) {
        const TaskForceType *type = TaskForceType::GetTaskForceTypeByName(e.Composition);
        // An unknown composition costs only this one task force. BuildAll drops the null and
        // carries on with the next entry.
        if (type == nullptr) {
            Log::Error("There is no task force composition ", e.Composition);
            return nullptr;
        }
        return UnitStore::Make<TaskForce>(at, e.Nationality, DateOf(e.InService), type);
    }
    if (e.Name == nullptr)
        return UnitStore::Make<TaskForce>(at, e.Nationality, DateOf(e.InService));
    // The ships are made first, in table order, because the task force takes the finished list. A
    // named entry without ships passes an empty list.
    std::vector<Ship *> ships;
    for (const ShipEntry &s : e.Ships)
        ships.push_back(UnitStore::Make<Ship>(&ShipDictionary::ShType[s.Class], nullptr, s.Name, Usual));
    return UnitStore::Make<TaskForce>(e.Name, at, e.Nationality, ships);
}

// In the order of the entries. One that can't be built is left out, since everything that handles a unit
// reads its location.
template <class Unit, class Entry>
std::vector<Unit *> BuildAll(std::span<const Entry> entries, const LocationManager &map) {
    std::vector<Unit *> units;
    // This is an upper limit, as entries may be dropped below. The result can therefore be shorter
    // than the table, and positions in the two need not match.
    units.reserve(entries.size());
    for (const Entry &e : entries) {
        Location *at = map.GetLocation(e.Location);
        if (at == nullptr) {
            Log::Error(GameLogic::Campaign, ": ", e.Name != nullptr ? e.Name : "a random unit",
                       " has no place to stand, there is no ", e.Location);
            continue;
        }
        // The entry type selects the Build overload when the template is instantiated. Of the
        // three, only the one for task forces returns null itself.
        if (Unit *unit = Build(e, at))
            units.push_back(unit);
    }
    return units;
}

} // namespace

// Replaces the contents of all four lists. With ReinforcementsOnly the three start lists stay
// empty and just the later groups are built.
void UnitManager::SetupCampaignUnits(bool ReinforcementsOnly) {
    // Clearing comes before the lookup, so a repeated call does not add to the old lists, and a
    // campaign that Find does not know leaves them empty and logs 0 groups.
    StartDivision.clear();
    StartSquadron.clear();
    StartTaskForce.clear();
    Reinforcements.clear();
    if (const CampaignOrderOfBattle *forces = CampaignOrderOfBattle::Find(GameLogic::Campaign)) {
        if (!ReinforcementsOnly) {
            StartDivision = BuildAll<Division>(forces->Divisions, *lman);
            StartSquadron = BuildAll<Squadron>(forces->Squadrons, *lman);
            StartTaskForce = BuildAll<TaskForce>(forces->TaskForces, *lman);
        }
        // A group is added even when its tables are empty or some of its entries were dropped, so
        // the number logged at the end is the number of groups in the table. The groups keep the
        // order of the table; nothing sorts them by date.
        for (const GroupEntry &g : forces->Reinforcements) {
            // One after the other: the order in which units are built decides who draws which random number.
            std::vector<Division *> divisions = BuildAll<Division>(g.Divisions, *lman);
            std::vector<Squadron *> squadrons = BuildAll<Squadron>(g.Squadrons, *lman);
            std::vector<TaskForce *> taskForces = BuildAll<TaskForce>(g.TaskForces, *lman);
            // C++ does not fix the order in which function arguments are evaluated, so calling
            // BuildAll inside this call would leave the order of the random draws to the compiler.
            // Moving the finished vectors keeps the order set above.
            Reinforcements.emplace_back(DateOf(g.Arrival), std::move(divisions), std::move(squadrons),
                                        std::move(taskForces), g.InvasionForce);
        }
    }
    Log::Info("Reinforcements planned: ", Reinforcements.size(), " groups");
}

} // namespace quorvan
