/*
 * Fills, changes and searches the tables of units in play. New units are made in UnitStore, given
 * a team and then put into a slot by Register, while fleets also bring squadrons for their
 * carriers. Splitting and merging move ships between fleets and empty the slots of fleets that
 * end. Since the tables hold plain pointers and have gaps, searches must skip null slots, and
 * InitialiseUnits has to drop the pointers whenever the store is emptied.
 */
#include "Model/UnitManager.h"

#include "AirAndNavy/AircraftDictionary.h"
#include "AirAndNavy/ShipDictionary.h"
#include "GameScreen.h"
#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Nations.h"
#include "Model/Squadron.h"
#include "Model/StartForces.h"
#include "Model/TaskForce.h"
#include "Model/TaskForceType.h"
#include "Model/UnitStore.h"
#include "Model/Utilities.h"
#include "TurnEngine/GameLogic.h"
#include "platform/Log.h"
#include "platform/Random.h"
#include "scene/Fields.h"

#include <algorithm>
#include <span>

namespace quorvan {

namespace {

// Puts the unit into the first empty slot of its table, or answers with nothing when the table is full.
template <class T, std::size_t SIZE>
T *Register(std::array<T *, SIZE> &table, int &highest, T *unit) {
    // The lowest gap is used first, so a slot emptied by a unit that left play is given out again.
    // An old Index may therefore lead to a different unit later.
    const auto slot = std::find(table.begin(), table.end(), nullptr);
    if (slot == table.end())
        return nullptr;
    *slot = unit;
    unit->Index = static_cast<int>(slot - table.begin());
    unit->OriginalNationality = unit->Nationality;
    // The mark only rises: filling slot 3 when the highest is 10 leaves it at 10.
    highest = std::max(highest, unit->Index);
    return unit;
}

template <class T, std::size_t SIZE>
bool HasFreeSlots(const std::array<T *, SIZE> &table, int wanted) {
    return std::count(table.begin(), table.end(), nullptr) >= wanted;
}

// Whose troops rise at a location: the land's own where its side holds it, else the given nation's, or with
// -1 the occupier's.
int NationalityAt(const Location &l, int nationality) {
    // The given nation counts only on occupied land. Where the land's own side holds it, the
    // request is ignored and its own nation is returned.
    if (Nations::GetTeam(l.Nationality) == l.Team)
        return l.Nationality;
    return nationality == -1 ? Nations::GetOccupiedNationality(l.Nationality) : nationality;
}

// Accepts null, so whole tables can be searched with their empty slots. Only player 0 is
// considered.
bool IsPlayers(const Unit *unit) {
    return unit && Utilities::IsPlayerControlled(unit->Nationality, 0);
}

} // namespace

void UnitManager::OnStart() {
    if (GameLogic::NewGame && !GameScreen::MissionEditorEnabled)
        StartForces(*this).Raise();
}

void UnitManager::Describe(Fields &fields) {
    fields("lman", lman);
    fields("game", game);
    fields("MapObject", MapObject);
}

// UnitStore::Clear destroys the units themselves, so the tables, reinforcement groups, start lists
// and ship list must all let go of them here. A pointer kept anywhere else dangles afterwards.
void UnitManager::InitialiseUnits() {
    dvn.fill(nullptr);
    sqn.fill(nullptr);
    tf.fill(nullptr);
    Reinforcements.clear();
    ResetWarships();
    StartDivision.clear();
    StartSquadron.clear();
    StartTaskForce.clear();
    UnitStore::Clear();
}

Division *UnitManager::AddDivision(Division *d) {
    return Register(dvn, DvnCount, d);
}

Squadron *UnitManager::AddSquadron(Squadron *s) {
    if (s->Type == &AircraftDictionary::AcType[0])
        return nullptr;
    return Register(sqn, SqnCount, s);
}

// The caller must have set the fleet's Team and each ship's TaskForce, because the carrier
// squadrons copy their side, nation and place from there.
TaskForce *UnitManager::AddTaskForce(TaskForce *t) {
    if (t->Ships.empty()) {
        Log::Info("AddTaskForce ", t->Name, " aborting, taskforce is empty");
        return nullptr;
    }
    // Checked before the air wings are made, so that a refused fleet leaves no squadrons in play.
    // It also means that Register below cannot fail.
    if (!HasFreeSlots(tf, 1)) {
        Log::Error("AddTaskForce ", t->Name, " failed");
        return nullptr;
    }
    AddAirWings(*t);
    Register(tf, TfCount, t);
    Log::Info("AddTaskForce ", t->Name, " succeeded, index is ", t->Index);
    return t;
}

Division *UnitManager::AddDivision(Location *l, int Nationality) {
    if (l->Ocean)
        return nullptr;
    int nation = NationalityAt(*l, Nationality);
    if (nation == Nations::NONE)
        return nullptr;
    if (nation == Nations::AUSTRALIA && Random::Range(0, 100) <= 9)
        nation = Nations::NEW_ZEALAND;
    Division *division = UnitStore::Make<Division>(l, nation);
    // The division fights for whoever holds the location, whatever nation its men come from.
    division->Team = l->Team;
    return AddDivision(division);
}

Squadron *UnitManager::AddSquadron(Location *l, int Nationality) {
    int nation = NationalityAt(*l, Nationality);
    if (nation == Nations::NONE)
        return nullptr;
    // Until the spring of 1939 the Nationalists fly with what their friends have sent.
    if (nation == Nations::NATIONALIST_SPAIN && GameLogic::DateStatic < Utilities::DateInt(5, 1939))
        nation = Random::Range(0, 100) < 50 ? Nations::GERMANY : Nations::ITALY;
    // Draws 0 to 19 turn the squadron over to New Zealand, about one in five, against about one in
    // ten for divisions.
    if (nation == Nations::AUSTRALIA && Random::Range(0, 100) < 20)
        nation = Nations::NEW_ZEALAND;
    if (l->Ocean)
        return nullptr;
    Squadron *squadron = UnitStore::Make<Squadron>(l, nation, GameLogic::DateStatic, false, false, 25.0f);
    squadron->Team = l->Team;
    return AddSquadron(squadron);
}

TaskForce *UnitManager::AddTaskForce(Location *l, int Nationality) {
    const int nation = Nationality < 0 ? l->Nationality : Nationality;
    // No fleet is raised at a landlocked place, for either Chinese nation, or where the land is
    // held by a side other than its own.
    if (l->LandLocked || nation == Nations::COMMUNIST_CHINA || nation == Nations::REPUBLIC_OF_CHINA ||
        l->Team != Nations::GetTeam(l->Nationality))
        return nullptr;
    TaskForce *taskForce = UnitStore::Make<TaskForce>(l, nation, GameLogic::DateStatic);
    if (taskForce->Ships.empty())
        return nullptr;
    // Must come before AddAirWings, since AddCarrierSquadron copies the team from the fleet.
    taskForce->Team = l->Team;
    if (!HasFreeSlots(tf, 1))
        return nullptr;
    AddAirWings(*taskForce);
    return Register(tf, TfCount, taskForce);
}

// Squadrons that belong to a ship already are not made again.
void UnitManager::AddAirWings(const TaskForce &t) {
    for (Ship *ship : t.Ships) {
        const int capacity = ship->Type->SquadronCapacity;
        if (capacity <= 0)
            continue;
        const auto isAboard = [ship](const Squadron *s) { return s && s->Carrier == ship; };
        // Counted once before the loop, so the loop makes only what is lacking: a capacity of 4
        // with 1 squadron aboard gives 3 new ones.
        const auto aboard = std::count_if(sqn.begin(), sqn.end(), isAboard);
        for (auto i = aboard; i < capacity; ++i)
            AddCarrierSquadron(ship);
    }
}

Squadron *UnitManager::AddCarrierSquadron(Ship *Host) {
    const TaskForce &taskForce = *Host->TaskForce;
    const WarshipType &type = *Host->Type;
    // Squadrons registered by earlier calls for the same ship are counted, so successive calls
    // balance the wing. With a capacity of 4, fighters are asked for while fewer than 2 are
    // aboard, then attackers. A capacity of 3 halves to 1, which asks for one fighter squadron.
    const auto fighters = std::count_if(sqn.begin(), sqn.end(), [&](const Squadron *s) {
        return s && s->Carrier == Host &&
               (s->Type->Class == AircraftType::FIGHTER || s->Type->Class == AircraftType::FIGHTER_BOMBER);
    });
    int kind =
        fighters < type.SquadronCapacity / 2 ? Squadron::FIGHTER_SQUADRON : Squadron::ATTACKER_SQUADRON;
    // With a capacity of 1 the half rounds down to 0, and a fighter squadron could never be
    // chosen.
    if (type.SquadronCapacity <= 1 || Host->Nationality == Nations::ITALY)
        kind = Squadron::ANY_SQUADRON;

    Squadron *squadron = UnitStore::Make<Squadron>(taskForce.Location, taskForce.Nationality,
                                                   GameLogic::DateStatic, Host, kind, false, 25.0f);
    squadron->Team = taskForce.Team;
    // A ship tied to one aircraft type overrides the type the squadron was made with, so the name
    // is drawn again to suit it. Strength can only fall here: limits of 18 and 12 bring a strength
    // of 25 down to 12.
    if (type.AircraftType != WarshipType::AIRCRAFTTYPE_ANY) {
        squadron->Type = &AircraftDictionary::AcType[type.AircraftType];
        squadron->SetRandomName(squadron->Type, true);
        squadron->Strength =
            std::min({squadron->Type->MaxSquadronSize, squadron->Strength, type.MaxSquadronSize});
    }
    return Register(sqn, SqnCount, squadron);
}

// The fleet keeps its own slot until the end, so that slot doesn't count among the free ones
// needed.
void UnitManager::SplitTaskForce(TaskForce *t) {
    if (!HasFreeSlots(tf, t->TotalShipCount())) // else ships would be lost from play
        return;
    game->DeleteOrder(t->Order);
    game->HasNewOrders = true;
    for (Ship *ship : t->Ships) {
        // French ships sailing under Vichy or Free France keep the fleet's nation instead of going
        // back to France. Other ships of the same side go back to their own nation.
        const bool french =
            ship->Nationality == Nations::FRANCE &&
            (t->Nationality == Nations::VICHY_FRANCE || t->Nationality == Nations::FREE_FRANCE);
        // A captured ship stays with its captors.
        const bool foreign = Nations::GetTeam(ship->Nationality) != t->Team;
        TaskForce *single =
            UnitStore::Make<TaskForce>(t->Location, french || foreign ? t->Nationality : ship->Nationality);
        single->Name = ship->Name;
        single->Team = t->Team;
        single->Ships.push_back(ship);
        ship->TaskForce = single;
        Register(tf, TfCount, single);
    }
    t->Ships.clear();
    t->Exists = false;
    // Searches by pointer rather than by Index. The cast gives both values the same type, which
    // std::replace requires.
    std::replace(tf.begin(), tf.end(), t, static_cast<TaskForce *>(nullptr));
}

// The list must not be empty and must name each fleet once. Every fleet after the first must hold
// a slot, as its Index is used unchecked. The first keeps its own slot and order.
void UnitManager::MergeTaskForces(const std::vector<TaskForce *> &t) {
    TaskForce &survivor = *t.front();
    for (TaskForce *other : std::span(t).subspan(1)) {
        game->DeleteOrder(other->Order);
        survivor.Ships.insert(survivor.Ships.end(), other->Ships.begin(), other->Ships.end());
        other->Ships.clear();
        other->Exists = false;
        tf[static_cast<size_t>(other->Index)] = nullptr;
    }
    survivor.Type = nullptr;
    for (Ship *ship : survivor.Ships)
        ship->TaskForce = &survivor;
    // Needs the complete ship list, so it follows the moves.
    survivor.GenerateNameFromShips();
    game->HasNewOrders = true;
}

void UnitManager::AddShip(Ship *s) {
    if (s->Type == &ShipDictionary::ShType[0])
        return;
    // Taken before the push, so Index equals the position in Ships. Removing a single ship from
    // the middle would break this for those behind it.
    s->Index = static_cast<int>(Ships.size());
    Ships.push_back(s);
}

// The ship types outlive a game, so their counts have to be set back by hand. The ships themselves
// belong to UnitStore.
void UnitManager::ResetWarships() {
    for (WarshipType &type : ShipDictionary::ShType)
        type.ExistingShips = 0;
    Ships.clear();
}

bool UnitManager::PlayerHasForces() const {
    return std::ranges::any_of(dvn, IsPlayers) || std::ranges::any_of(sqn, IsPlayers) ||
           std::ranges::any_of(tf, IsPlayers);
}

int UnitManager::NextForcesOfPlayer() const {
    int next = 0;
    for (const ReinforcementGroup &group : Reinforcements) {
        const auto arrives = [&group](const Division *division) {
            return IsPlayers(division) && (group.InvasionForce || division->Location->Team == division->Team);
        };
        // The groups may stand in any order, and delivered ones fail the date test. In month 477,
        // groups due in 470, 485 and 480 give 480. A division counts only if it invades or its
        // side holds its location; squadrons and fleets have no such condition.
        if (group.ArrivalDate > GameLogic::DateStatic && (next == 0 || group.ArrivalDate < next) &&
            (std::ranges::any_of(group.dvn, arrives) || std::ranges::any_of(group.sqn, IsPlayers) ||
             std::ranges::any_of(group.tf, IsPlayers)))
            next = group.ArrivalDate;
    }
    return next;
}

WarshipType *UnitManager::GetShipType(std::string_view Name) const {
    return WarshipType::GetShipTypeByName(Name);
}

const TaskForceType *UnitManager::GetTaskForceType(std::string_view Name) {
    return TaskForceType::GetTaskForceTypeByName(Name);
}

} // namespace quorvan
