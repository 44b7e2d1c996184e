// The order table: every order of the turn enters it through AddOrder and leaves it through DeleteOrder.

#include "GameScreen.h"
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
#include "Wording.h"
#include "platform/Log.h"
#include "platform/Text.h"
#include "scene/SceneObject.h"

#include <algorithm>

namespace quorvan {

namespace {

bool IsMove(int type) {
    return type == Order::ORDER_MOVE_GROUND || type == Order::ORDER_MOVE_SEATRANSPORT ||
           type == Order::ORDER_REBASE || type == Order::ORDER_MOVE_SEA;
}

// The player's way to call an order off is a move to where the unit stands.
bool CallsOff(const Unit &unit, const Location *target, int type) {
    return IsMove(type) && unit.Location == target;
}

// Whether the target was the enemy's when the turn began, and is no longer.
bool IsWon(const Order &order) {
    const Location &target = *order.Location;
    return !target.Ocean && target.Team == order.Unit->Team &&
           target.OriginalTeam != Nations::GetTeam(order.Unit->OriginalNationality);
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
        return Wording::Choose(
            {"No more orders can be given this turn.", "Este turno no caben más órdenes."});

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

// Each player decides whether his own are. Nobody goes on attacking what has fallen to his side, or who has
// made peace.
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
        const bool lacksEnemy =
            (IsWon(*o) && o->Type != Order::ORDER_CAP) || BreaksPeace(*o->Unit, *o->Location, o->Type);
        if (isWished && !patrolsAtHome && !isDoneOnce && !lacksEnemy)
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
