// Which orders history and diplomacy forbid to the computer. Players are free.

#include "Model/Location.h"
#include "Model/Nations.h"
#include "Model/Order.h"
#include "Model/TaskForce.h"
#include "Model/Unit.h"
#include "Model/Utilities.h"
#include "Opponent/AI.h"
#include "TurnEngine/GameLogic.h"

#include <algorithm>
#include <initializer_list>

namespace quorvan {

namespace {

bool IsOneOf(int n, std::initializer_list<int> nations) {
    return std::ranges::find(nations, n) != nations.end();
}

// While the Soviet Union fights Finland, it fights nobody else.
bool BreaksWinterWar(int nation, int team, int holder) {
    if (holder == Nations::USSR && nation != Nations::FINLAND && team == Teams::AXIS)
        return true;
    return holder != Nations::FINLAND && nation == Nations::USSR;
}

} // namespace

std::string AI::AddOrderIfPossible(Unit *u, Location *b, int type) {
    const int holder = b->EffectiveNationality();
    if (Historical && b->Nationality != u->Nationality && !Before(11, 1939) && Before(4, 1940) &&
        BreaksWinterWar(u->Nationality, u->Team, holder))
        return "Fail";

    const bool frontline = DistanceFromFrontline[b->LocationManagerIndex] == 0;
    const int defender = game->DefenderOf(*b);
    const int after = Nations::GetDiplomacyStateAfterOrder(defender, u->Nationality, type, frontline, b);
    if (after > Nations::DIPLOMACY_NEUTRAL && !(Nations::InWar(u->Nationality) && Nations::InWar(defender)))
        return "Fail";
    // Here nobody reads which way the order table would advise, and looking for it takes long.
    if (type >= Order::ORDER_MOVE_SEA &&
        Utilities::DistanceBetween(u->Location, b) > static_cast<TaskForce *>(u)->Range())
        return "Fail";
    return game->AddOrder(u, b, type);
}

// The first rule that applies decides.
bool AI::NationCanReinforce(int UnitNationality, const Location *l, int UnitType) const {
    if (UnitType == TYPE_SEA && l->Ocean)
        return Nations::InWar(UnitNationality); // fleets at sea fight whom they meet
    if (!Historical || l->Ocean)
        return true;

    const int land = l->Nationality;
    const int holder = l->EffectiveNationality();
    if (!Nations::InWar(UnitNationality)) {
        if (land != UnitNationality)
            return false;
        if (UnitType == TYPE_SEA && holder != Nations::NONE && holder != UnitNationality)
            return false;
    }
    if (land == UnitNationality)
        return true;
    if (!Before(9, 1939) && Before(4, 1940) &&
        BreaksWinterWar(UnitNationality, Nations::GetTeam(UnitNationality), holder))
        return false;
    return !IsForeignTheatre(UnitNationality, *l) && !IsTooEarly(UnitNationality, *l, holder) &&
           MayEnterForeignLand(UnitNationality, *l);
}

// Where a nation's forces never went.
bool AI::IsForeignTheatre(int nation, const Location &l) {
    const int land = l.Nationality;
    if (land == nation)
        return false;
    switch (nation) {
    case Nations::USSR:
        if (!EasternEurope(land) && !CentralEurope(land) && land != Nations::GERMANY &&
            land != Nations::KINGDOM_OF_ROMANIA)
            return true;
        break;
    case Nations::VICHY_FRANCE:
        if (!French(land) && (land != Nations::BRITAIN || l.HomeTerritory))
            return true;
        break;
    case Nations::FINLAND:
        if (!EasternEurope(land))
            return true;
        break;
    case Nations::GREECE:
        return true;
    default:
        break;
    }
    const bool western = WesternAllied(nation) || WesternAlliedMinor(nation);
    if (western && EasternEurope(land))
        return true;
    if ((western || French(nation)) && Yugoslavia(land))
        return true;
    return land == Nations::ETHIOPIA && Nations::GetTeam(nation) == Teams::AXIS &&
           !IsOneOf(nation, {Nations::ITALY, Nations::VICHY_FRANCE});
}

// The Soviet Union takes back its own land alone, so that it doesn't enter Poland early.
bool AI::IsLostLandOf(int nation, const Location &l) {
    const int side = Nations::GetTeam(nation);
    const bool own =
        l.Nationality == nation || (nation != Nations::USSR && Nations::GetTeam(l.Nationality) == side);
    return own && l.Team != side && !IsForeignTheatre(nation, l);
}

bool AI::IsTooEarly(int nation, const Location &l, int holder) {
    const int land = l.Nationality;
    if (Before(11, 1942) && nation == Nations::US && land != Nations::BRITAIN)
        return true;
    if (Before(1, 1943) && nation == Nations::USSR && IsOneOf(land, {Nations::ROMANIA, Nations::BULGARIA}))
        return true;
    if (Before(1, 1942) && Nations::GetTeam(nation) == Teams::AXIS && land == Nations::BRITAIN &&
        l.HomeTerritory)
        return true;
    if (!Before(1, 1941))
        return false;
    return (WesternAllied(nation) && EarlyGermanConquests(land)) ||
           (nation == Nations::BRITAIN && holder == Nations::VICHY_FRANCE) ||
           (nation == Nations::GERMANY && holder == Nations::USSR);
}

// By who holds the place.
bool AI::MayEnterForeignLand(int nation, const Location &l) const {
    const int land = l.Nationality;
    const bool alliedLand = Nations::GetTeam(land) == Nations::GetTeam(nation);
    if (l.Team == Nations::GetTeam(nation)) {
        if (alliedLand)
            return nation != Nations::FINLAND && !Before(1, 1941);
        return !(team == Teams::ALLIED && land == Nations::IRAQ && Before(3, 1941));
    }
    if (!Before(1, 1942))
        return true;
    if (!alliedLand)
        return land != Nations::GERMANY || !WesternAllied(nation);
    return !EarlyGermanConquests(land) || !(WesternAllied(nation) || French(nation));
}

bool AI::Before(int month, int year) {
    return GameLogic::DateStatic < Utilities::DateInt(month, year);
}

bool AI::EasternEurope(int n) {
    return IsOneOf(n, {Nations::USSR, Nations::FINLAND, Nations::ROMANIA, Nations::BULGARIA});
}

bool AI::CentralEurope(int n) {
    return IsOneOf(n, {Nations::HUNGARY, Nations::SLOVAKIA, Nations::POLAND}) || Yugoslavia(n);
}

bool AI::WesternAllied(int n) {
    return IsOneOf(
        n, {Nations::US, Nations::CANADA, Nations::BRITAIN, Nations::AUSTRALIA, Nations::NEW_ZEALAND});
}

bool AI::WesternAlliedMinor(int n) {
    return IsOneOf(
        n, {Nations::BELGIUM, Nations::DUTCH, Nations::NORWAY, Nations::SOUTH_AFRICA, Nations::DENMARK});
}

bool AI::French(int n) {
    return IsOneOf(n, {Nations::FRANCE, Nations::FREE_FRANCE, Nations::VICHY_FRANCE});
}

bool AI::Yugoslavia(int n) {
    return IsOneOf(n, {Nations::KINGDOM_OF_YUGOSLAVIA, Nations::YUGOSLAVIA_NRA, Nations::CROATIA});
}

bool AI::EarlyGermanConquests(int n) {
    return IsOneOf(n, {Nations::BELGIUM, Nations::DUTCH, Nations::POLAND, Nations::DENMARK, Nations::NORWAY});
}

} // namespace quorvan
