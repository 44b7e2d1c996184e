// Why an order can't be given, and what the player can do about it.

#include "Model/Division.h"
#include "Model/DivisionType.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/SeaRegion.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/Teams.h"
#include "Model/Utilities.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/NextStop.h"
#include "Wording.h"
#include "platform/Text.h"

#include <algorithm>

namespace quorvan {

namespace {

bool IsSeaOrder(int type) {
    return type == Order::ORDER_MOVE_SEATRANSPORT || type == Order::ORDER_MOVE_SEA ||
           type == Order::ORDER_CONVOYATTACK || type == Order::ORDER_BOMBARD;
}

// English, then Spanish.
std::string Say(const std::string &english, const std::string &spanish) {
    return Wording::Choose({english, spanish});
}

std::string Km(float distance) {
    return Text::N0(distance) + "km";
}

std::string OutOfRange() {
    return Say("Out of range!\n", "¡Fuera de alcance!\n");
}

std::string HasRange(const std::string &kind, float range) {
    return OutOfRange() + kind + Say(" has a maximum range of ", " tiene un alcance máximo de ") + Km(range);
}

std::string GoFirst(const Location *stop) {
    return stop ? Say("\nGo to " + stop->Name + " first.", "\nAntes hay que ir a " + stop->Name + ".") : "";
}

std::string TakeFirst(const Location &place) {
    return Say("\nTake " + place.Name + " first.", "\nAntes hay que tomar " + place.Name + ".");
}

std::string HasNoCoast(const Location &place) {
    return Say("\n" + place.Name + " has no coast.", "\n" + place.Name + " no tiene costa.");
}

std::string RefuseDivision(const Division &division, const Location &target, int type) {
    if (type == Order::ORDER_MOVE_GROUND && NextStop::NeedsBreakthrough(division, target))
        return division.Name + Say(" cannot conduct breakthrough attacks", " no puede seguir atacando") +
               TakeFirst(*division.Location);
    const DivisionType &kind = *division.Type;
    const float range = kind.AirborneMovementRadius;
    if (type == Order::ORDER_PARADROP && Utilities::DistanceBetween(division.Location, &target) > range)
        return HasRange(kind.Name, range) + GoFirst(NextStop::InTheAir(division, target, range, false));
    return "";
}

// What squadrons can't do there from any base.
std::string RefuseTarget(const Squadron &squadron, const Location &target, int type) {
    if (type == Order::ORDER_STRATEGICBOMBING && target.Team == squadron.Team)
        return Say("Cannot order strategic bombing of own territory!",
                   "¡No se puede bombardear el territorio propio!");
    if (type == Order::ORDER_NAVALSTRIKE && target.LandLocked)
        return Say("Cannot order naval strike at landlocked base!", "¡No hay ataque naval tierra adentro!") +
               HasNoCoast(target);
    return "";
}

std::string RefuseMission(const Squadron &squadron, const Location &target, int type) {
    const AircraftType &aircraft = *squadron.Type;
    const float way = squadron.Carrier ? AircraftType::CARRIER_TRAVEL_RANGE : 0;
    const float range = aircraft.Range * GameLogic::RANGE_FACTOR + way;
    const std::string refusal = RefuseTarget(squadron, target, type);
    if (Utilities::DistanceBetween(squadron.Location, &target) <= range)
        return refusal;
    const std::string outOfRange = HasRange(aircraft.Name, aircraft.Range) + " (" + Km(range);
    if (squadron.Carrier)
        return outOfRange + Say(" with its carrier)", " con su portaaviones)");
    const bool helpsToGo = refusal.empty();
    return outOfRange + Say(" on missions)", " en misiones)") +
           (helpsToGo ? GoFirst(NextStop::InTheAir(squadron, target, range, aircraft.Seaplane)) : "");
}

std::string RefuseRebase(const Squadron &squadron, const Location &target) {
    if (squadron.Carrier)
        return Say("Cannot rebase carrier squadron!\nIt goes where its carrier goes.",
                   "¡Un escuadrón embarcado no cambia de base!\nVa adonde va su portaaviones.");
    if (target.Ocean)
        return Say("Cannot rebase to ocean!", "¡En el mar no hay bases aéreas!");
    if (target.Team != squadron.Team)
        return Say("Cannot rebase to hostile territory!", "¡Es territorio enemigo!") + TakeFirst(target);
    if (target.LandLocked && squadron.Type->Seaplane)
        return squadron.Type->Name + Say(" cannot operate from a landlocked airbase",
                                         " no puede operar desde una base tierra adentro");
    return "";
}

std::string RefuseTaskForce(const TaskForce &taskForce, const Location &target, int type) {
    if (type == Order::ORDER_CONVOYATTACK && target.LandLocked)
        return Say("Submarine cannot move over land!", "¡Un submarino no va por tierra!") +
               HasNoCoast(target);
    const float range = taskForce.Range();
    if (Utilities::DistanceBetween(taskForce.Location, &target) <= range)
        return "";
    std::string who = taskForce.Name;
    if (type == Order::ORDER_BOMBARD)
        who = Say("Naval bombardment missions have", "El bombardeo naval tiene");
    else if (type == Order::ORDER_CONVOYATTACK)
        who = Say("Convoy attack missions have", "El ataque a convoyes tiene");
    else
        who += Say(" has", " tiene");
    return OutOfRange() + who + Say(" a maximum range of ", " un alcance máximo de ") + Km(range) +
           GoFirst(NextStop::AtSea(taskForce, target, range));
}

std::string RefuseSeaRoute(const Location &source, const Location &target, const LocationManager &map) {
    if (source.LandLocked || target.LandLocked)
        return Say("Unable to move to landlocked location", "No hay camino por mar") +
               HasNoCoast(source.LandLocked ? source : target);
    if (LocationManager::CanMoveBetweenSeaRegions(&source, &target))
        return "";

    std::string stops;
    for (const Location *stop : map.location)
        if (LocationManager::CanMoveBetweenSeaRegions(&source, stop) &&
            LocationManager::CanMoveBetweenSeaRegions(stop, &target))
            stops += (stops.empty() ? "" : Say(" or ", " o ")) + stop->Name;
    const int sea = source.SeaRegion.empty() ? SeaRegion::REGION_ANY : source.SeaRegion.front();
    return Say("Cannot move from " + source.Name + " to ", "No se puede ir de " + source.Name + " a ") +
           target.Name + ".\n" +
           (stops.empty() ? Say("(unable to leave ", "(sin salida de: ") + SeaRegion::GetName(sea)
                          : Say("(must move via ", "(hay que pasar por ") + stops) +
           ")";
}

std::string RefuseMarch(const Division &division, const Location &target, const GameLogic &game) {
    const int answer = Utilities::DivisionCanMoveByLand(&division, &target, game.victory, game.lman);
    if (answer == Utilities::MOVEMENT_LAND)
        return "";
    const Location *stop = NextStop::OnLand(division, target);
    std::string text = Say("No valid route exists.", "No hay ruta válida.");
    if (answer == Utilities::ERROR_OUT_OF_RANGE_LAND)
        text = OutOfRange() + division.Name + Say(" can only move ", " solo puede recorrer ") +
               Km(division.Type->GetMovementRadius(division.Location)) + Say(" by road.", " por tierra.");
    else if (stop)
        text += Say("\nThe road to " + target.Name + " leads through foreign land.",
                    "\nEl camino a " + target.Name + " pasa por tierra ajena.");
    if (!stop) {
        const bool sails = Utilities::DivisionCanMoveBySea(&division, &target, game.victory, game.lman) ==
                           Utilities::MOVEMENT_SEA;
        return text + Say("\nNo road leads to ", "\nNinguna carretera lleva a ") + target.Name + "." +
               (sails ? Say("\nIt can go there by sea.", "\nPuede ir por mar.") : "");
    }
    return text + (stop->Team == division.Team ? GoFirst(stop) : TakeFirst(*stop));
}

std::string RefuseTransport(const Division &division, const Location &target, const GameLogic &game) {
    const float range = division.Type->SeaMovementRadius;
    switch (Utilities::DivisionCanMoveBySea(&division, &target, game.victory, game.lman)) {
    case Utilities::MOVEMENT_SEA:
        return "";
    case Utilities::ERROR_OUT_OF_RANGE_SEA:
        return OutOfRange() + division.Name + Say(" can only move ", " solo puede recorrer ") + Km(range) +
               Say(" by sea.", " por mar.") + GoFirst(NextStop::AtSea(division, target, range));
    case Utilities::ERROR_NAVAL_MOVEMENT_BANNED:
        return Teams::GetName(division.Team) + Say(" cannot transport troops by sea in this campaign.",
                                                   ": sin transporte de tropas por mar en esta campaña.");
    default:
        return Say("No valid route exists.", "No hay ruta válida.");
    }
}

} // namespace

// What the kind of unit and the lie of the land forbid.
std::string GameLogic::RefuseOrder(const Unit *u, const Location *b, int type) const {
    std::string refusal;
    if (type < Order::ORDER_REBASE)
        refusal = RefuseDivision(static_cast<const Division &>(*u), *b, type);
    else if (type == Order::ORDER_REBASE)
        refusal = RefuseRebase(static_cast<const Squadron &>(*u), *b);
    else if (type < Order::ORDER_MOVE_SEA)
        refusal = RefuseMission(static_cast<const Squadron &>(*u), *b, type);
    else
        refusal = RefuseTaskForce(static_cast<const TaskForce &>(*u), *b, type);
    if (refusal.empty() && IsSeaOrder(type))
        refusal = RefuseSeaRoute(*u->Location, *b, *lman);
    return refusal;
}

// What is only asked of orders that lead somewhere: the quota of nuclear strikes and the way of a division.
std::string GameLogic::RefuseStrikeOrMarch(const Unit *u, const Location *b, int type) {
    if (type == Order::ORDER_MOVE_GROUND)
        return RefuseMarch(static_cast<const Division &>(*u), *b, *this);
    if (type == Order::ORDER_MOVE_SEATRANSPORT)
        return RefuseTransport(static_cast<const Division &>(*u), *b, *this);
    if (type != Order::ORDER_NUCLEARSTRIKE)
        return "";
    const auto strikes = std::ranges::count_if(order, [u](const Order *other) {
        return other && other->Type == Order::ORDER_NUCLEARSTRIKE && other->Unit != u;
    });
    const std::string most = std::to_string(NUCLEAR_STRIKES_PER_MONTH);
    return strikes < NUCLEAR_STRIKES_PER_MONTH
               ? ""
               : Say("A maximum of " + most + " nuclear strikes are authorized per month.\n",
                     "Se autorizan como máximo " + most + " ataques nucleares al mes.\n");
}

} // namespace quorvan
