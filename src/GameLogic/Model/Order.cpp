#include "Model/Order.h"

#include "LocalisationManager.h"
#include "Model/Unit.h"

namespace quorvan {

Order::Order(quorvan::Unit *u, quorvan::Location *b, int type)
    : Unit(u), Location(b), Origin(u->Location), Type(type) {
    u->Order = this;
}

std::string Order::GetDescription(int OrderCode) {
    using Loc = LocalisationManager;
    switch (OrderCode) {
    case ORDER_MOVE_GROUND:
        return Loc::GetString(Loc::TEXT_MOVE);
    case ORDER_PARADROP:
        return Loc::GetString(Loc::TEXT_PARADROP);
    case ORDER_MOVE_SEATRANSPORT:
        return Loc::GetString(Loc::TEXT_SEA_TRANSPORT);
    case ORDER_REBASE:
        return Loc::GetString(Loc::TEXT_REBASE);
    case ORDER_CAP:
        return Loc::GetString(Loc::TEXT_CAP);
    case ORDER_STRIKE:
        return Loc::GetString(Loc::TEXT_LAND_STRIKE);
    case ORDER_NAVALSTRIKE:
        return Loc::GetString(Loc::TEXT_NAVAL_STRIKE);
    case ORDER_KAMIKAZE:
        return "Kamikaze strike";
    case ORDER_NUCLEARSTRIKE:
        return "Nuclear strike";
    case ORDER_RECON:
        return Loc::GetString(Loc::TEXT_RECON);
    case ORDER_STRATEGICBOMBING:
        return Loc::GetString(Loc::TEXT_STRATEGIC_BOMBING);
    case ORDER_MOVE_SEA:
        return Loc::GetString(Loc::TEXT_MOVE__SEA);
    case ORDER_BOMBARD:
        return Loc::GetString(Loc::TEXT_BOMBARD);
    case ORDER_CONVOYATTACK:
        return Loc::GetString(Loc::TEXT_CONVOY_ATTACK);
    default:
        return "INVALID ORDER CODE";
    }
}

std::string Order::GetJoiningWord(int OrderCode) {
    switch (OrderCode) {
    case ORDER_MOVE_GROUND:
    case ORDER_MOVE_SEATRANSPORT:
    case ORDER_REBASE:
    case ORDER_MOVE_SEA:
        return " to ";
    case ORDER_PARADROP:
        return " into ";
    case ORDER_CAP:
        return " over ";
    case ORDER_STRIKE:
    case ORDER_NAVALSTRIKE:
    case ORDER_KAMIKAZE:
    case ORDER_NUCLEARSTRIKE:
    case ORDER_STRATEGICBOMBING:
        return " at ";
    case ORDER_RECON:
    case ORDER_BOMBARD:
        return " ";
    case ORDER_CONVOYATTACK:
        return " near ";
    default:
        return "INVALID ORDER CODE";
    }
}

} // namespace quorvan
