#include "MissionEditor.h"

#include "AirAndNavy/AircraftDictionary.h"
#include "AirAndNavy/TaskForceDictionary.h"
#include "GroundForces/DivisionDictionary.h"
#include "Model/Division.h"
#include "Model/DivisionType.h"
#include "Model/Location.h"
#include "Model/Ship.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/TaskForceType.h"
#include "Model/UnitStore.h"
#include "interface/Dropdown.h"
#include "platform/Log.h"
#include "platform/Random.h"
#include "platform/Text.h"

#include <algorithm>

namespace quorvan {

namespace {

constexpr int MostTypeDraws = 100;
constexpr float NoExperience = 25; // asked for by the constructor, without effect
constexpr std::string_view AnyClass = "Any";

// Puts the unit into the lowest empty slot, or answers with nothing when there is none. It is there at the
// start, whenever the unit that had the slot before was to arrive.
template <class U, std::size_t N>
U *Register(std::array<U *, N> &table, std::array<int, N> &arrivals, U *unit) {
    const auto slot = std::ranges::find(table, nullptr);
    if (slot == table.end())
        return nullptr;
    *slot = unit;
    unit->Index = static_cast<int>(slot - table.begin());
    arrivals[static_cast<std::size_t>(unit->Index)] = 0;
    return unit;
}

template <class U, std::size_t N>
bool IsFull(const std::array<U *, N> &table) {
    return std::ranges::find(table, nullptr) == table.end();
}

// Whose units rise at a place: the land's own where its side holds it, else the given nation's, or with -1
// the occupier's.
int NationAt(const Location &place, int nationality) {
    if (place.Team == Nations::GetTeam(place.Nationality))
        return place.Nationality;
    return nationality == Nations::GENERIC ? Nations::GetOccupiedNationality(place.Nationality) : nationality;
}

bool IsClassOffered(int aircraftClass, int nation, int date) {
    return aircraftClass != AircraftType::TRANSPORT &&
           std::ranges::any_of(AircraftDictionary::AcType, [&](const AircraftType &type) {
               return type.Nationality == nation && !type.Naval && type.IntroDate <= date &&
                      type.Class == aircraftClass;
           });
}

bool Succeeds(int percent) {
    return Random::Range(0, 100) < percent;
}

} // namespace

void MissionEditor::SetupUnitDropdown() {
    const int nation = GetSelectedNation();
    std::vector<Dropdown::Option> options;
    if (tab == TAB_GROUND) {
        for (const DivisionType *type : DivisionTypesOf(nation, false))
            options.push_back({type->Name});
    } else if (tab == TAB_AIR) {
        options.push_back({std::string(AnyClass)});
        for (int c = 0; c < AircraftType::AIRCRAFT_TYPE_COUNT; ++c)
            if (IsClassOffered(c, nation, DateInt))
                options.push_back({AircraftType::ClassName(c)});
    } else if (tab == TAB_SEA) {
        for (const TaskForceType &type : TaskForceDictionary::TFType)
            if (type.Nationality == nation && TaskForce::IsTaskForceViable(&type, DateInt))
                options.push_back({type.Name});
    }
    UnitDropdown->SetOptions(std::move(options));
}

void MissionEditor::AddUnit() {
    if (SelectedBase && !UnitDropdown->Options().empty()) {
        if (tab == TAB_GROUND)
            AddChosenDivision();
        else if (tab == TAB_AIR)
            AddChosenSquadron();
        else if (tab == TAB_SEA)
            AddTaskForce(SelectedBase, TaskForceType::GetTaskForceTypeByName(UnitDropdown->ChosenText()),
                         GetSelectedNation());
    }
    SelectBase(SelectedBase);
}

std::vector<const DivisionType *> MissionEditor::DivisionTypesOf(int nation, bool withHidden) {
    std::vector<const DivisionType *> types;
    for (const DivisionType &type : DivisionDictionary::DvnType)
        if (type.Nationality == nation && (withHidden || !type.Hidden))
            types.push_back(&type);
    return types;
}

void MissionEditor::AddChosenDivision() {
    const int nation = GetSelectedNation();
    const DivisionType *type =
        DivisionTypesOf(nation, false)[static_cast<std::size_t>(UnitDropdown->Value())];
    if (const Division *added = AddDivision(UnitStore::Make<Division>(SelectedBase, nation, type)))
        Log::Info("Added ", added->Name, " at ", SelectedBase->Name,
                  " type: ", Nations::GetNationality(type->Nationality), " ", type->Name);
}

void MissionEditor::AddChosenSquadron() {
    const std::string wanted = UnitDropdown->ChosenText();
    Squadron *added = AddSquadron(
        UnitStore::Make<Squadron>(SelectedBase, GetSelectedNation(), DateInt, false, false, NoExperience));
    if (!added || wanted == AnyClass)
        return;
    for (int draw = 0; draw < MostTypeDraws && added->Type->ClassName() != wanted; ++draw)
        added->SetRandomType(DateInt, false, Squadron::ANY_SQUADRON, true, false);
}

Division *MissionEditor::AddDivision(Division *d) {
    return d->Nationality < 0 ? nullptr : Register(dvn, DivisionArrivalDate, d);
}

Squadron *MissionEditor::AddSquadron(Squadron *s) {
    if (s->Nationality < 0)
        return nullptr;
    if (s->Type == &AircraftDictionary::AcType[0]) {
        PostAlert("No valid aircraft types available");
        return nullptr;
    }
    if (s->Location->Ocean) {
        PostAlert("Cannot create squadron in ocean");
        return nullptr;
    }
    return Register(sqn, SquadronArrivalDate, s);
}

TaskForce *MissionEditor::AddTaskForce(Location *l, const TaskForceType *t, int Nationality) {
    if (Nationality < 0 || !t)
        return nullptr;
    if (l->LandLocked) {
        PostAlert("Cannot create taskforce at landlocked base");
        return nullptr;
    }
    // Before any ship is made: ships without a fleet would be left in the mission's list.
    if (IsFull(tf))
        return nullptr;
    TaskForce *fleet = UnitStore::Make<TaskForce>(l, Nationality, DateInt, t);
    if (fleet->Ships.empty()) {
        Log::Info("Aborting creating task force at ", l->Name, " - not enough ships");
        return nullptr;
    }
    return Commission(fleet);
}

TaskForce *MissionEditor::AddTaskForce(Location *l, int Nationality) {
    const int nation = Nationality < 0 ? l->Nationality : Nationality;
    if (l->LandLocked || nation == Nations::REPUBLIC_OF_CHINA || nation == Nations::COMMUNIST_CHINA ||
        l->Team != Nations::GetTeam(l->Nationality) || IsFull(tf))
        return nullptr;
    TaskForce *fleet = UnitStore::Make<TaskForce>(l, nation, DateInt);
    return fleet->Ships.empty() ? nullptr : Commission(fleet);
}

// Gives the task force its slot, and its carriers their squadrons.
TaskForce *MissionEditor::Commission(TaskForce *fleet) {
    fleet->Team = Nations::GetTeam(fleet->Nationality);
    for (Ship *ship : fleet->Ships) {
        ship->TaskForce = fleet;
        for (int i = 0; i < ship->Type->SquadronCapacity; ++i)
            AddCarrierSquadron(ship);
    }
    return Register(tf, TaskForceArrivalDate, fleet);
}

Squadron *MissionEditor::AddCarrierSquadron(Ship *Host) {
    const TaskForce &fleet = *Host->TaskForce;
    const WarshipType &type = *Host->Type;
    const auto fighters = std::ranges::count_if(sqn, [Host](const Squadron *s) {
        return s && s->Carrier == Host && s->Type->Class == AircraftType::FIGHTER;
    });
    const int kind =
        fighters < type.SquadronCapacity / 2 ? Squadron::FIGHTER_SQUADRON : Squadron::ATTACKER_SQUADRON;
    Squadron *squadron = UnitStore::Make<Squadron>(fleet.Location, fleet.Nationality, DateInt, Host, kind,
                                                   false, NoExperience);
    squadron->Team = fleet.Team;
    if (type.AircraftType != WarshipType::AIRCRAFTTYPE_ANY) {
        squadron->Type = &AircraftDictionary::AcType[static_cast<std::size_t>(type.AircraftType)];
        squadron->SetRandomName(squadron->Type, true);
        squadron->Strength =
            std::min({squadron->Type->MaxSquadronSize, squadron->Strength, type.MaxSquadronSize});
    }
    return Register(sqn, SquadronArrivalDate, squadron);
}

Division *MissionEditor::AddDivision(Location *l, int Nationality) {
    const int nation = NationAt(*l, Nationality);
    if (nation == Nations::NONE)
        return nullptr;
    Division *division = UnitStore::Make<Division>(l, nation);
    division->Team = l->Team;
    return Register(dvn, DivisionArrivalDate, division);
}

Squadron *MissionEditor::AddSquadron(Location *l, int Nationality) {
    const int nation = NationAt(*l, Nationality);
    if (nation == Nations::NONE)
        return nullptr;
    if (l->Ocean) {
        PostAlert("Cannot create squadron in ocean");
        return nullptr;
    }
    Squadron *squadron = UnitStore::Make<Squadron>(l, nation, DateInt, false, false, NoExperience);
    squadron->Team = l->Team;
    return AddSquadron(squadron);
}

// The larger a place, the more likely it gets a unit.
void MissionEditor::AddRandomLandUnits() {
    for (Location *place : location) {
        if (!IsIncluded(*place) || place->Ocean)
            continue;
        const auto raise = [this, place] {
            const int nation = place->EffectiveNationality();
            if (nation >= 0)
                AddDivision(UnitStore::Make<Division>(place, nation));
        };
        if (Succeeds(place->Size))
            raise();
        if (Succeeds(10) && !place->LandLocked)
            raise();
    }
    UpdateLocations();
}

void MissionEditor::AddRandomAirUnits() {
    for (Location *place : location) {
        if (!IsIncluded(*place) || place->Ocean || !Succeeds(place->Size))
            continue;
        const int nation = place->EffectiveNationality();
        if (nation >= 0)
            AddSquadron(UnitStore::Make<Squadron>(place, nation, DateInt, false, false, NoExperience));
    }
    UpdateLocations();
}

void MissionEditor::AddRandomNavalUnits() {
    for (Location *place : location)
        if (IsIncluded(*place) && !place->LandLocked && !place->Ocean && Succeeds(place->Size))
            AddTaskForce(place, place->EffectiveNationality());
    UpdateLocations();
}

} // namespace quorvan
