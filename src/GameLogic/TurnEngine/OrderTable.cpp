// The order table: every order of the turn enters it through AddOrder and leaves it through DeleteOrder.

#include "GameScreen.h"
#include "LocalisationManager.h"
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
#include "platform/Log.h"
#include "platform/Text.h"
#include "scene/SceneObject.h"

#include <algorithm>
#include <deque>
#include <map>

namespace quorvan {

namespace {

bool IsSeaOrder(int type) {
    return type == Order::ORDER_MOVE_SEATRANSPORT || type == Order::ORDER_MOVE_SEA ||
           type == Order::ORDER_CONVOYATTACK || type == Order::ORDER_BOMBARD;
}

bool IsMove(int type) {
    return type == Order::ORDER_MOVE_GROUND || type == Order::ORDER_MOVE_SEATRANSPORT ||
           type == Order::ORDER_REBASE || type == Order::ORDER_MOVE_SEA;
}

// The player's way to call an order off is a move to where the unit stands.
bool CallsOff(const Unit &unit, const Location *target, int type) {
    return IsMove(type) && unit.Location == target;
}

std::string InLanguage(const std::string &english, const std::string &spanish) {
    return LocalisationManager::SELECTED_LANGUAGE == LocalisationManager::LANGUAGE_SPANISH ? spanish
                                                                                           : english;
}

std::string RefuseDivision(const Division *division, const Location *target, int type) {
    const DivisionType &kind = *division->Type;
    if (type == Order::ORDER_MOVE_GROUND && division->Location->Team != division->Team &&
        target->Team != division->Team && !kind.Breakthrough)
        return division->Name + " cannot conduct breakthrough attacks\n" +
               InLanguage("It must take " + division->Location->Name + " first.",
                          "Antes debe tomar " + division->Location->Name + ".");
    if (type == Order::ORDER_PARADROP &&
        Utilities::DistanceBetween(division->Location, target) > kind.AirborneMovementRadius)
        return "Out of range!\n" + kind.Name + " has a maximum range of " +
               Text::N0(kind.AirborneMovementRadius) + "km";
    return "";
}

std::string RefuseSquadron(const Squadron *squadron, const Location *target, int type) {
    const AircraftType &aircraft = *squadron->Type;
    if (type != Order::ORDER_REBASE) {
        const float range = aircraft.Range * GameLogic::RANGE_FACTOR +
                            (squadron->Carrier ? AircraftType::CARRIER_TRAVEL_RANGE : 0);
        if (Utilities::DistanceBetween(squadron->Location, target) > range)
            return "Out of range!\n" + aircraft.Name + " has a maximum range of " + Text::N0(aircraft.Range) +
                   "km (" + Text::N0(range) + "km on missions)";
    }
    if (type == Order::ORDER_STRATEGICBOMBING && target->Team == squadron->Team)
        return "Cannot order strategic bombing of own territory!";
    if (type == Order::ORDER_REBASE) {
        if (squadron->Carrier)
            return "Cannot rebase carrier squadron!";
        if (target->Ocean)
            return "Cannot rebase to ocean!";
        if (target->Team != squadron->Team)
            return "Cannot rebase to hostile territory!";
        if (target->LandLocked && aircraft.Seaplane)
            return aircraft.Name + " cannot operate from a landlocked airbase";
    }
    if (type == Order::ORDER_NAVALSTRIKE && target->LandLocked)
        return "Cannot order naval strike at landlocked base!";
    return "";
}

std::string RefuseTaskForce(const TaskForce *taskForce, const Location *target, int type) {
    if (type == Order::ORDER_CONVOYATTACK && target->LandLocked)
        return "Submarine cannot move over land!";
    const float range = taskForce->Range();
    if (Utilities::DistanceBetween(taskForce->Location, target) <= range)
        return "";
    if (type == Order::ORDER_BOMBARD)
        return "Out of range!\nNaval bombardment missions have a maximum range of " + Text::N0(range) + "km";
    if (type == Order::ORDER_CONVOYATTACK)
        return "Out of range!\nConvoy attack missions have a maximum range of " + Text::N0(range) + "km";
    return "Out of range!\n" + taskForce->Name + " can only sail " + Text::N0(range) + "km.";
}

// The first place that the division's side would have to take on the way with the fewest stops; nothing where
// no road leads.
const Location *FirstInTheWay(const Division &division, const Location *target) {
    std::map<const Location *, const Location *> inTheWay{
        {division.Location, nullptr}}; // of all places reached
    std::deque<const Location *> next{division.Location};
    for (; !next.empty() && !inTheWay.contains(target); next.pop_front()) {
        const Location *before = inTheWay[next.front()];
        for (const Location *place : next.front()->LandRoute)
            if (inTheWay.try_emplace(place, before || place->Team == division.Team ? before : place).second)
                next.push_back(place);
    }
    return inTheWay[target];
}

std::string RefuseRoute(const Division &division, const Location *target) {
    const std::string &to = target->Name;
    if (const Location *first = FirstInTheWay(division, target))
        return InLanguage(
            "The road to " + to + " leads through foreign land.\nTake " + first->Name + " first.",
            "El camino a " + to + " pasa por tierra ajena.\nHay que tomar antes " + first->Name + ".");
    return InLanguage("No road leads to " + to + ".", "Ningún camino lleva a " + to + ".");
}

std::string RefuseSeaRoute(const Location *source, const Location *target, const LocationManager &map) {
    if (source->LandLocked || target->LandLocked)
        return "Unable to move to landlocked location";
    if (LocationManager::CanMoveBetweenSeaRegions(source, target))
        return "";

    std::string stops;
    for (const Location *stop : map.location)
        if (LocationManager::CanMoveBetweenSeaRegions(source, stop) &&
            LocationManager::CanMoveBetweenSeaRegions(stop, target))
            stops += (stops.empty() ? "" : " or ") + stop->Name;
    const int sea = source->SeaRegion.empty() ? SeaRegion::REGION_ANY : source->SeaRegion.front();
    return "Cannot move from " + source->Name + " to " + target->Name + ".\n" +
           (stops.empty() ? "(unable to leave " + SeaRegion::GetName(sea) + ")"
                          : "(must move via " + stops + ")");
}

} // namespace

std::string GameLogic::AddOrder(Unit *u, Location *b, int type) {
    if (CallsOff(*u, b, type)) {
        DeleteOrder(u->Order);
        return "";
    }
    std::string refusal = RefuseOrder(u, b, type);
    if (refusal.empty())
        refusal = RefuseStrikeOrMarch(u, b, type);
    if (!refusal.empty())
        return refusal;

    if (!u->Order && FreeSlot() == MAX_ORDERS)
        return "No more orders can be given this turn.";

    if (type == Order::ORDER_MOVE_GROUND)
        static_cast<Division *>(u)->AboardShips = false;
    if (type == Order::ORDER_MOVE_SEATRANSPORT)
        static_cast<Division *>(u)->AboardShips = true;

    DeleteOrder(u->Order);
    HasNewOrders = true;
    // The path of the last march stays behind, whoever's it was.
    const bool marches = type == Order::ORDER_MOVE_GROUND;
    ui->DrawOrder(EnterOrder(u, b, type), marches ? lman->LastCalculatedPath : std::vector<Location *>());
    return "";
}

Order &GameLogic::EnterOrder(Unit *u, Location *b, int type) {
    const size_t slot = FreeSlot();
    order[slot] = &ordersGiven.emplace_back(u, b, type);
    order[slot]->Slot = slot;
    slotsUsed = std::max(slotsUsed, slot + 1);
    return *order[slot];
}

void GameLogic::RecallOrder(Unit *u, Location *from, Location *b, int type) {
    if (!u->Order && FreeSlot() < MAX_ORDERS)
        EnterOrder(u, b, type).Origin = from;
}

// The first one, or MAX_ORDERS when there is none.
size_t GameLogic::FreeSlot() {
    while (firstFree < MAX_ORDERS && order[firstFree])
        ++firstFree;
    return firstFree;
}

// What the kind of unit and the lie of the land forbid.
std::string GameLogic::RefuseOrder(const Unit *u, const Location *b, int type) const {
    std::string refusal;
    if (type < Order::ORDER_REBASE)
        refusal = RefuseDivision(static_cast<const Division *>(u), b, type);
    else if (type < Order::ORDER_MOVE_SEA)
        refusal = RefuseSquadron(static_cast<const Squadron *>(u), b, type);
    else
        refusal = RefuseTaskForce(static_cast<const TaskForce *>(u), b, type);
    if (refusal.empty() && IsSeaOrder(type))
        refusal = RefuseSeaRoute(u->Location, b, *lman);
    return refusal;
}

// What is only asked of orders that lead somewhere: the quota of nuclear strikes and the way of a division.
std::string GameLogic::RefuseStrikeOrMarch(const Unit *u, const Location *b, int type) {
    if (type == Order::ORDER_NUCLEARSTRIKE) {
        const auto strikes = std::count_if(order.begin(), order.end(), [u](const Order *other) {
            return other && other->Type == Order::ORDER_NUCLEARSTRIKE && other->Unit != u;
        });
        if (strikes >= NUCLEAR_STRIKES_PER_MONTH)
            return "A maximum of " + std::to_string(NUCLEAR_STRIKES_PER_MONTH) +
                   " nuclear strikes are authorized per month.\n";
    }
    if (type == Order::ORDER_MOVE_GROUND) {
        const Division *division = static_cast<const Division *>(u);
        const int answer = Utilities::DivisionCanMoveByLand(division, b, victory, lman);
        if (answer == Utilities::ERROR_OUT_OF_RANGE_LAND)
            return "Out of range!\n" + u->Name + " can only move " +
                   Text::N0(division->Type->GetMovementRadius(u->Location)) + "km by road.";
        if (answer != Utilities::MOVEMENT_LAND)
            return RefuseRoute(*division, b);
    }
    if (type == Order::ORDER_MOVE_SEATRANSPORT) {
        const Division *division = static_cast<const Division *>(u);
        const int answer = Utilities::DivisionCanMoveBySea(division, b, victory, lman);
        if (answer == Utilities::ERROR_OUT_OF_RANGE_SEA)
            return "Out of range!\n" + u->Name + " can only move " +
                   Text::N0(division->Type->SeaMovementRadius) + "km by sea.";
        if (answer == Utilities::ERROR_NAVAL_MOVEMENT_BANNED)
            return Teams::GetName(u->Team) + " cannot transport troops by sea in this campaign.";
        if (answer != Utilities::MOVEMENT_SEA)
            return "No valid route exists.";
    }
    return "";
}

void GameLogic::DeleteOrder(Order *o) {
    if (!o)
        return;
    HasNewOrders = true;
    for (OrderArrowEntity *arrow : o->UIArrow) {
        arrow->Inactive = true;
        if (arrow->gObj)
            arrow->gObj->SetActive(false);
    }
    o->UIArrow.clear();
    order[o->Slot] = nullptr;
    firstFree = std::min(firstFree, o->Slot);
    if (o->Unit->Order == o) // only its own unit ever points at an order
        o->Unit->Order = nullptr;
}

// Each player decides whether his own are.
std::vector<const Order *> GameLogic::StandingOrders() const {
    std::vector<const Order *> standing;
    for (const Order *o : order) {
        if (!o || !o->Unit->Exists)
            continue;
        bool isWished = false;
        for (int player = 0; player < PlayerCount; ++player)
            isWished |= ui->RepeatOrders[static_cast<size_t>(player)] &&
                        Utilities::IsPlayerControlled(o->Unit->Nationality, player);
        const bool patrolsAtHome = o->Type == Order::ORDER_CAP && o->Location == o->Unit->Location;
        const bool isDoneOnce =
            o->Type == Order::ORDER_PARADROP || (IsMove(o->Type) && o->Type != Order::ORDER_REBASE);
        if (isWished && !patrolsAtHome && !isDoneOnce)
            standing.push_back(o);
    }
    return standing;
}

void GameLogic::ClearOrders() {
    struct StandingOrder {
        quorvan::Unit *Unit;
        quorvan::Location *Location;
        int Type;
    };
    std::vector<StandingOrder> kept; // the orders themselves go with the others
    for (const Order *o : StandingOrders()) {
        Log::Info("Preserving order for ", o->Unit->Name, " ", Order::GetDescription(o->Type), " ",
                  o->Location->Name);
        kept.push_back({o->Unit, o->Location, o->Type});
    }

    for (Order *o : order)
        DeleteOrder(o);
    ordersGiven.clear();
    slotsUsed = 0;
    for (OrderArrowEntity &arrow : ui->OrderArrow)
        arrow.Inactive = true;

    for (const StandingOrder &o : kept) {
        const std::string answer = AddOrder(o.Unit, o.Location, o.Type);
        Log::Info("Replacing order for ", o.Unit->Name, " ", Order::GetDescription(o.Type), " ",
                  o.Location->Name, ": ", answer);
    }
    Log::Info("Total order count is ", MAX_ORDERS - std::count(order.begin(), order.end(), nullptr));
}

} // namespace quorvan
