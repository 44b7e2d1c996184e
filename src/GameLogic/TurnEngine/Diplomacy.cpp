#include "GameScreen.h"
#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/TaskForce.h"
#include "Model/Teams.h"
#include "Model/UnitManager.h"
#include "Model/Utilities.h"
#include "TurnEngine/GameLogic.h"
#include "platform/Log.h"

#include <algorithm>
#include <iterator>

namespace quorvan {

namespace {

// Works out which nations this turn's orders and conquests drag into the war. Nobody leaves it. When a
// capital falls, units and places may pass to others, whom this turn's deeds don't concern: all is weighed by
// whose it was before.
class Escalation {
public:
    explicit Escalation(GameLogic &game) : game(game), status(Nations::DiplomaticStatus) {
        std::copy_if(game.uman->tf.begin(), game.uman->tf.end(), std::back_inserter(taskForces),
                     [](const TaskForce *taskForce) { return taskForce; });
    }

    const std::array<int, Nations::NATION_COUNT> &Run() {
        for (const Order *order : game.order)
            if (order)
                Weigh(*order);
        for (const Location *location : game.lman->location)
            if (location->CapturedThisTurn && !location->Ocean)
                WeighCapture(location);
        return status;
    }

private:
    // False when the nation already stands there.
    bool Raise(int nation, int code) {
        if (!Nations::IsNation(nation) || status[static_cast<size_t>(nation)] >= code)
            return false;
        status[static_cast<size_t>(nation)] = code;
        return true;
    }

    // Lost land counts as its usual occupier's. But what the Soviets take back, the Finns may have taken.
    void RememberSovietWar(int attacker, int defender, const Location &place) {
        const bool attack = attacker == Nations::USSR && defender != Nations::FINLAND &&
                            place.OriginalNationality != Nations::USSR;
        const bool defence = defender == Nations::USSR && attacker != Nations::FINLAND;
        if (attack || defence)
            game.SovietsFightOnlyFinland = false;
    }

    void Weigh(const Order &order) {
        const Location *place = order.Location;
        const Unit *unit = order.Unit;
        const int nation = unit->OriginalNationality;
        const int team = Nations::GetTeam(nation);
        const int target = place->OriginalDefender;
        const bool handedOver = place->Team != place->OriginalTeam && !place->CapturedThisTurn;
        const bool wasOwn = place->OriginalTeam == team; // whoever guards his own land attacks nobody
        if (target == Nations::NONE || place->Ocean || handedOver || wasOwn)
            return;
        const int code = Nations::GetDiplomacyStateAfterOrder(target, nation, order.Type, true, place);
        if (code == Nations::DIPLOMACY_NEUTRAL)
            return;
        if (order.Type < Order::ORDER_REBASE) // a flight is no war that outlasts Finland's
            RememberSovietWar(nation, target, *place);

        const std::string what = Order::GetDescription(order.Type);
        const std::string who = Nations::GetName(nation);
        const auto log = [&](int drawnIn, const auto &...reason) {
            Log::Info("Diplomacy ", game.TurnNumber, ": ", Nations::GetName(drawnIn), " escalates to ", code,
                      " because ", reason...);
        };
        if (Raise(nation, code))
            log(nation, "its troops (", unit->Name, ") ", what, " ", place->Name);
        if (Raise(target, code)) {
            log(target, "a ", who, " unit ", what, " ", place->Name);
            Log::Info("OriginalTeam: ", place->OriginalTeam, " Team: ", place->Team);
        }
        for (const TaskForce *taskForce : taskForces)
            if (taskForce->Location == place && Nations::GetTeam(taskForce->OriginalNationality) != team &&
                Raise(taskForce->OriginalNationality, code))
                log(taskForce->OriginalNationality, taskForce->Name, " at ", place->Name, " was targeted by ",
                    who, " ", what, " at ", place->Name);
    }

    void WeighCapture(const Location *place) {
        Log::Info(place->Name, " was recently captured");
        const int land = place->OriginalNationality;
        const int loser = Nations::GetTeam(land) != place->Team ? land : place->OriginalDefender;
        if (loser == Nations::NONE)
            return;
        if (!Raise(loser, Nations::DIPLOMACY_AT_WAR) && !Nations::InWar(loser))
            Log::Info("Diplomacy ", game.TurnNumber, ": ", Nations::GetName(loser), " joins war since ",
                      place->Name, " was recently captured");
        // Whoever annexes an ally's land moves in after the fighting.
        const int owner = place->Nationality;
        const int annexer =
            owner != land && Nations::GetTeam(owner) == Nations::GetTeam(land) ? owner : Nations::NONE;
        for (const Division *division : game.uman->dvn) {
            if (!division || division->Location != place || division->OriginalNationality == annexer)
                continue;
            // Whoever has only just been raised there attacked nobody.
            const bool hasMarchedThere = division->Order && division->Order->Location == place;
            if (hasMarchedThere && division->Team == place->Team)
                RememberSovietWar(division->OriginalNationality, loser, *place);
            if (Raise(division->OriginalNationality, Nations::DIPLOMACY_AT_WAR))
                Log::Info("Diplomacy: ", Nations::GetName(division->OriginalNationality),
                          " escalates to WAR because ", division->Name, " participated in capture of ",
                          place->Name);
        }
    }

    GameLogic &game;
    std::vector<const TaskForce *> taskForces;
    std::array<int, Nations::NATION_COUNT> status;
};

} // namespace

void GameLogic::UpdateDiplomacy() {
    const std::array<int, Nations::NATION_COUNT> status = Escalation(*this).Run();
    Nations::OldDiplomaticStatus = Nations::DiplomaticStatus;
    for (int nation = 0; nation < Nations::NATION_COUNT; ++nation)
        SetDiplomacyLevel(nation, status[static_cast<size_t>(nation)]);
    for (int nation = 0; nation < Nations::NATION_COUNT; ++nation)
        if (Nations::InWar(nation) &&
            Nations::OldDiplomaticStatus[static_cast<size_t>(nation)] != Nations::DIPLOMACY_AT_WAR)
            PostNews(Nations::GetName(nation) + " enters the war.\n");
}

bool GameLogic::SetDiplomacyLevel(int nation, int level) {
    int &now = Nations::DiplomaticStatus[static_cast<size_t>(nation)];
    if (now == level)
        return false;
    Log::Info("Diplomacy status for ", Nations::GetName(nation), " set to ", level);
    now = level;
    return true;
}

// Lost land counts as its usual occupier's. But a neutral nation has taken nothing in the wars of others: it
// is there only if its troops are.
int GameLogic::DefenderOf(const Location &place) const {
    const int holder = place.EffectiveNationality();
    if (holder == place.Nationality || holder == Nations::NONE || Nations::InWar(holder))
        return holder;
    int defender = Nations::InWar(place.Nationality) ? Nations::NONE : holder;
    for (const Division *division : uman->dvn)
        if (division && division->Location == &place && division->Team == place.Team) {
            if (division->Nationality == holder)
                return holder;
            defender = division->Nationality;
        }
    return defender;
}

bool GameLogic::BreaksPeace(const Unit &unit, const Location &target, int type) const {
    if (target.Team == unit.Team || target.Ocean)
        return false;
    const int holder = DefenderOf(target);
    const int after = Nations::GetDiplomacyStateAfterOrder(holder, unit.Nationality, type, false, &target);
    return after > Nations::GetDiplomaticStatus(holder) ||
           after > Nations::GetDiplomaticStatus(unit.Nationality);
}

bool GameLogic::IsNationInvolved(int n) const {
    return std::any_of(uman->dvn.begin(), uman->dvn.end(),
                       [n](const Division *division) { return division && division->Nationality == n; }) ||
           std::any_of(lman->location.begin(), lman->location.end(), [n](const Location *location) {
               return !location->Ocean && location->Nationality == n;
           });
}

void GameLogic::RequestAllyToJoin(int Requestor, int Ally, std::string_view Request,
                                  std::string_view AIAction) {
    if (Nations::InWar(Ally) || !IsNationInvolved(Ally))
        return;
    std::string text;
    if (Utilities::IsPlayerControlled(Ally, 0)) {
        text = Nations::GetName(Requestor) + " requests " + Nations::GetName(Ally) + " to";
        text.append(Request).append(".");
    } else {
        text = Nations::GetName(Ally) + " ";
        text.append(AIAction).append(".");
        SetDiplomacyLevel(Ally, Nations::DIPLOMACY_AT_WAR);
    }
    Log::Info(text);
    PostNews(text);
}

void GameLogic::PostNews(const std::string &text) {
    ui->NewsQueue.emplace_back(DateStatic, text);
}

} // namespace quorvan
