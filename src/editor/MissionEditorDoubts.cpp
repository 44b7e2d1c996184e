#include "MissionEditor.h"

#include "Model/Division.h"
#include "Model/DivisionType.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/Teams.h"
#include "Model/Utilities.h"
#include "TurnEngine/VictoryCondition.h"
#include "interface/Dropdown.h"

#include <algorithm>

// What would spoil a mission for those who play it. Whoever saves it is asked, and may know better: so only
// what can't work counts, not what is merely odd.

namespace quorvan {

namespace {

bool IsRoute(const Location &from, const Location &to) {
    return std::ranges::count(from.LandRoute, &to) + std::ranges::count(from.ExtraLandRoutes, to.Name) > 0;
}

bool IsSeaWay(const Location &a, const Location &b) {
    return !a.LandLocked && !b.LandLocked && LocationManager::CanMoveBetweenSeaRegions(&a, &b);
}

} // namespace

std::string MissionEditor::Doubts() const {
    std::string doubts;
    const auto add = [&doubts](const std::string &doubt) {
        if (!doubt.empty())
            doubts += doubt + "\n\n";
    };
    const std::optional<SaveFile> opened = SaveFile::OutlineFromText(MissionSaveFileString);
    if (opened && opened->Version > SaveFile::LATEST_VERSION)
        add("A later version of the game made this mission. Whatever this one doesn't know of is lost.");
    for (const int team : {Teams::AXIS, Teams::ALLIED}) {
        add(DoubtAboutForces(team));
        add(DoubtAboutVictory(team));
    }
    add(DoubtAboutUnits(sqn, "based on enemy ground", [this](const Squadron &squadron) {
        const Location &base = *squadron.Location;
        const bool comesLater = SquadronArrivalDate[static_cast<std::size_t>(squadron.Index)] > DateInt;
        return !squadron.Carrier && !base.Ocean && base.Team != squadron.Team &&
               !comesLater; // when the base may have been taken; else it finds another one
    }));
    add(DoubtAboutUnits(sqn, "at sea without a carrier", [](const Squadron &squadron) {
        return !squadron.Carrier && squadron.Location->Ocean;
    }));
    add(DoubtAboutUnits(tf, "far from any sea",
                        [](const TaskForce &fleet) { return fleet.Location->LandLocked; }));
    const auto late = [this](const auto &arrivals) {
        return [this, &arrivals](const Unit &unit) {
            return arrivals[static_cast<std::size_t>(unit.Index)] >= VictoryDate();
        };
    };
    constexpr std::string_view TooLate = "to arrive when the mission is over";
    add(DoubtAboutUnits(dvn, TooLate, late(DivisionArrivalDate)));
    add(DoubtAboutUnits(sqn, TooLate, late(SquadronArrivalDate)));
    add(DoubtAboutUnits(tf, TooLate, late(TaskForceArrivalDate)));
    return doubts;
}

// Names the first of these units and counts the others.
template <class U, std::size_t N, class Test>
std::string MissionEditor::DoubtAboutUnits(const std::array<U *, N> &units, std::string_view fault,
                                           Test isWrong) const {
    const Unit *first = nullptr;
    int others = -1;
    for (const U *unit : units)
        if (unit && IsIncluded(*unit->Location) && isWrong(*unit)) {
            first = first ? first : unit;
            ++others;
        }
    if (!first)
        return "";
    const std::string more = others > 0 ? " and " + std::to_string(others) + " more" : "";
    return first->Name + " (" + first->Location->Name + ")" + more + (others > 0 ? " are " : " is ") +
           std::string(fault) + ".";
}

std::string MissionEditor::DoubtAboutForces(int team) const {
    const auto takesPart = [&](const auto &units, const auto &arrivals) {
        return std::ranges::any_of(units, [&](const Unit *unit) {
            return unit && unit->Team == team && IsIncluded(*unit->Location) &&
                   arrivals[static_cast<std::size_t>(unit->Index)] < VictoryDate();
        });
    };
    const bool any = takesPart(dvn, DivisionArrivalDate) || takesPart(sqn, SquadronArrivalDate) ||
                     takesPart(tf, TaskForceArrivalDate);
    return any ? "" : "The " + Teams::GetName(team) + " have no forces.";
}

std::string MissionEditor::DoubtAboutVictory(int team) const {
    const std::string name = "The " + Teams::GetName(team);
    const bool axis = team == Teams::AXIS;
    const auto included = [this](std::vector<Location *> places) {
        std::erase_if(places, [this](const Location *place) { return !IsIncluded(*place); });
        return places;
    };
    const std::vector<Location *> mandatory = included(axis ? AxisMandatory : AlliedMandatory);
    const std::vector<Location *> optional = included(axis ? AxisOptional : AlliedOptional);
    const int required =
        std::min(axis ? AxisOptionalsRequired : AlliedOptionalsRequired, static_cast<int>(optional.size()));
    const bool hasPlaces = !mandatory.empty() || !optional.empty();
    if (VictoryCondition::Territory{hasPlaces, mandatory, optional, required}.IsWonBy(team))
        return name + " hold all their objectives from the start, and win after one turn.";
    if (!hasPlaces) {
        const int losses = Target(axis ? AxisCasualtyTargetText : AlliedCasualtyTargetText);
        const int damage = Target(axis ? AxisIndustryTargetText : AlliedIndustryTargetText);
        const bool winsInTheEnd = DefendingTeamDropdown->Value() == team;
        return winsInTheEnd || losses > 0 || damage > 0 ? "" : name + " have no way to win.";
    }

    const std::vector<bool> reached = PlacesInReachOf(team);
    const auto isBeyond = [&](const Location *place) {
        return place->Team != team && !reached[static_cast<std::size_t>(place->LocationManagerIndex)];
    };
    const auto lost = std::ranges::find_if(mandatory, isBeyond);
    if (lost != mandatory.end())
        return name + " must hold " + (*lost)->Name + ", but have no troops that can get there.";
    if (std::ssize(optional) - std::ranges::count_if(optional, isBeyond) < required)
        return name + " have no troops that can get to as many objectives as they must hold.";
    return "";
}

// Where the side's troops can get to, sooner or later, over land, by ship or by parachute.
std::vector<bool> MissionEditor::PlacesInReachOf(int team) const {
    std::vector<bool> reached(location.size());
    std::vector<const Location *> open;
    const auto reach = [&](const Location &place) {
        const std::size_t i = static_cast<std::size_t>(place.LocationManagerIndex);
        if (locationEnabled[i] && !reached[i]) {
            reached[i] = true;
            open.push_back(&place);
        }
    };
    for (const Division *division : dvn) {
        if (!division || division->Team != team || !IsIncluded(*division->Location))
            continue;
        if (division->Type->Airborne)
            return std::vector<bool>(location.size(), true);
        reach(*division->Location);
    }
    const bool raisesTroops = RandomReinforcementsDropdown->Value() == 0;
    const bool raisesPartisans = PartisanDropdown->Value() > 0;
    for (const Location *place : location)
        if ((raisesTroops && place->Team == team) ||
            (raisesPartisans && Nations::GetTeam(place->Nationality) == team))
            reach(*place);

    const bool byShip = AllowNavalMoves[static_cast<std::size_t>(team)];
    while (!open.empty()) {
        const Location &here = *open.back();
        open.pop_back();
        for (const Location *next : location)
            if (IsRoute(here, *next) || IsRoute(*next, here) || (byShip && IsSeaWay(here, *next)))
                reach(*next);
    }
    return reached;
}

} // namespace quorvan
