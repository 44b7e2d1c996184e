/*
 * Gives the orders of one side for a turn, following the plan chosen at construction. GiveOrders
 * picks the method for the plan; that method builds lists of places, takes the units that are
 * still free, and hands each order to the game through AddOrder. An empty answer from AddOrder
 * means that the order was accepted, and any other text makes the code try another place, another
 * way or another unit. Land movement rests on the step counts of StepsTo, which March follows
 * downhill. Between turns only the pursued army is remembered.
 */
#include "SimplePlayer.h"

#include "../../tests/GameLogic/CampaignGame.h"

#include "AirAndNavy/AircraftDictionary.h"
#include "Model/DivisionType.h"
#include "Model/Utilities.h"

#include <algorithm>
#include <deque>
#include <functional>
#include <iterator>
#include <utility>

namespace quorvan {

namespace {

// Stands for "no road found" in the result of StepsTo. It must stay greater than any real step
// count, since March looks for the smallest number among the neighbours.
constexpr int UNREACHABLE = 999;

std::size_t Index(const Location &place) {
    return static_cast<std::size_t>(place.LocationManagerIndex);
}

int Men(const std::vector<Division *> &divisions) {
    int men = 0;
    for (const Division *division : divisions)
        men += division->Strength;
    return men;
}

// The first of the five greatest armies goes behind the others, so that the next squadron gets another one.
void PutLast(std::vector<Location *> &armies) {
    // With armies A B C D E F the order becomes B C D E A F, so F is never drawn in. With only
    // three, A B C becomes B C A; the minimum keeps the rotation inside the list.
    constexpr std::ptrdiff_t SPREAD = 5;
    if (!armies.empty())
        std::rotate(armies.begin(), std::next(armies.begin()),
                    armies.begin() + std::min(SPREAD, std::ssize(armies)));
}

} // namespace

SimplePlayer::SimplePlayer(CampaignGame &game, int team, Plan plan) : game(game), team(team), plan(plan) {
    game.LetPlayerCommand(team);
    // The computer takes over the command here, once and for all; GiveOrders then has nothing to
    // do for this plan.
    if (plan == Plan::Computer)
        game.LetComputerPlayAll();
}

void SimplePlayer::GiveOrders() {
    switch (plan) {
    case Plan::Nobody:
    case Plan::Computer:
        return;
    case Plan::March:
        return MarchTo(Objectives(false));
    case Plan::Prize: {
        const Places wanted = Objectives(false);
        // When he holds every objective the list is empty and there is no prize; MarchTo then gets
        // no targets, and nobody receives an order.
        const auto prize = std::ranges::max_element(wanted, {}, &Location::EffectiveBaseSize);
        return MarchTo(prize == wanted.end() ? Places() : Places{*prize});
    }
    case Plan::Twice:
        return AttackWithTwiceTheMen();
    case Plan::Empty:
        return TakeEmptyPlaces();
    case Plan::Sit:
        return MarchTo(Objectives(true));
    case Plan::Deny:
        return MarchTo(Indispensable());
    case Plan::Raid:
        return LandAtWeakObjectives();
    case Plan::Storm:
        return Storm();
    case Plan::Bomb:
    case Plan::Cover:
    case Plan::Spread:
    case Plan::Pursue:
    case Plan::Bait:
        return SendAircraft();
    }
}

// With held true it returns the objectives in his hands, with false all others, neutral ones
// included. A place that stands on two lists comes twice; StepsTo isn't disturbed by that, since
// the second visit finds nothing new.
SimplePlayer::Places SimplePlayer::Objectives(bool held) const {
    const VictoryCondition &goals = *game.game.victory;
    Places objectives;
    for (const Places *list :
         {&goals.AxisMandatory, &goals.AxisOptional, &goals.AlliedMandatory, &goals.AlliedOptional})
        std::ranges::copy_if(*list, std::back_inserter(objectives),
                             [&](const Location *place) { return (place->Team == team) == held; });
    return objectives;
}

SimplePlayer::Places SimplePlayer::HostilePlaces() const {
    Places hostile;
    std::ranges::copy_if(game.lman.location, std::back_inserter(hostile), [this](const Location *place) {
        return !place->Ocean && place->Team != team && MayEnter(*place);
    });
    return hostile;
}

// Neutral countries are left in peace.
bool SimplePlayer::MayEnter(const Location &place) const {
    const int defender = game.game.DefenderOf(place);
    return defender == Nations::NONE || Nations::InWar(defender);
}

// The map marks armies by their size only; where nothing is known, somebody will be there.
int SimplePlayer::MenSeenAt(const Location &place) const {
    // Indexed by the number of signs in the marking, so a marking of three signs counts as 35000
    // men and an empty one as 0.
    constexpr std::array ARMY{0, 3000, 12000, 35000, 75000, 150000};
    const float intel = place.IntelLevel[static_cast<std::size_t>(team)];
    const int men = MenAt(place, Utilities::OtherTeam(team));
    // A place without any intelligence counts as 12000 men. So Empty passes it over, Twice and
    // Storm want 24000 men for it, and Raid still dares to land.
    return intel == 0                       ? ARMY[2]
           : intel > Utilities::EXACT_INTEL ? men
                                            : ARMY[Location::NatoStrengthMarkings(men).size()];
}

int SimplePlayer::MenAt(const Location &place, int side) const {
    int men = 0;
    for (const Division *division : game.uman.dvn)
        if (division && division->Location == &place && division->Team == side)
            men += division->Strength;
    return men;
}

// Who fights for a place stays there until it has fallen.
std::vector<Division *> SimplePlayer::Idle() const {
    // The plans ask anew for each target, so that divisions which got an order for an earlier
    // target are neither counted nor sent again.
    std::vector<Division *> idle;
    for (Division *division : game.uman.dvn)
        if (division && division->Team == team && !division->Order && Nations::InWar(division->Nationality) &&
            (division->Location->Ocean || division->Location->Team == team))
            idle.push_back(division);
    return idle;
}

// Over land, by Location::LocationManagerIndex.
std::vector<int> SimplePlayer::StepsTo(const Places &targets) const {
    // A breadth-first search from all targets at once: targets get 0, their neighbours 1, those
    // behind them 2. Each place thus knows the distance to its nearest target. Without targets,
    // everything stays UNREACHABLE.
    std::vector<int> steps(game.lman.location.size(), UNREACHABLE);
    std::deque<const Location *> open(targets.begin(), targets.end());
    for (const Location *target : targets)
        steps[Index(*target)] = 0;
    for (; !open.empty(); open.pop_front())
        for (const Location *next : open.front()->LandRoute)
            if (steps[Index(*next)] == UNREACHABLE && MayEnter(*next)) {
                steps[Index(*next)] = steps[Index(*open.front())] + 1;
                open.push_back(next);
            }
    return steps;
}

void SimplePlayer::MarchTo(const Places &targets) {
    // One search serves all divisions, as it starts from the targets and not from the units. Who
    // has no road to any target, as on an island, tries the sea.
    const std::vector<int> steps = StepsTo(targets);
    for (Division *division : Idle())
        if (steps[Index(*division->Location)] == UNREACHABLE)
            Sail(*division, targets);
        else
            March(*division, steps, true);
}

// As far as one gets in a turn: over one's own land, and into the first place behind it.
void SimplePlayer::March(Division &division, const std::vector<int> &steps, bool mayAttack) {
    // The division's place must not be UNREACHABLE: the way down the step counts exists only where
    // the search has been, and a place without roads would have no neighbour to choose.
    Places way;
    const Location *at = division.Location;
    while (steps[Index(*at)] > 0 && at->Team == team) {
        Location *next =
            *std::ranges::min_element(at->LandRoute, {}, [&](const Location *l) { return steps[Index(*l)]; });
        // Without leave to attack, the way ends at the last place of his own before the front.
        if (next->Team != team && !mayAttack)
            break;
        way.push_back(next);
        at = next;
    }
    // Tries the farthest place first. If the way is A, B, C and C is refused, B is tried, then A;
    // if all are refused, the division stays without an order.
    while (!way.empty() && !game.game.AddOrder(&division, way.back(), Order::ORDER_MOVE_GROUND).empty())
        way.pop_back();
}

void SimplePlayer::Sail(Division &division, Places targets) {
    // The list is a copy, so each division can sort it by the distance from its own place.
    std::ranges::sort(targets, {}, [&](const Location *target) {
        return Utilities::DistanceBetween(division.Location, target);
    });
    for (Location *target : targets)
        if (game.game.AddOrder(&division, target, Order::ORDER_MOVE_SEATRANSPORT).empty())
            return;
}

void SimplePlayer::AttackWithTwiceTheMen() {
    Places hostile = HostilePlaces();
    // Objectives come first, because the early targets have the first pick of the idle divisions.
    // Within both groups the order of the map remains.
    std::stable_partition(hostile.begin(), hostile.end(),
                          [wanted = Objectives(false)](const Location *place) {
                              return std::ranges::count(wanted, place) > 0;
                          });
    // True when no hostile place borders on his land. Only then are orders by sea tried, after the
    // one by land has been refused.
    const bool atSea = std::ranges::none_of(hostile, [this](const Location *place) {
        return std::ranges::any_of(place->LandRoute, [this](const Location *l) { return l->Team == team; });
    });
    for (Location *target : hostile) {
        std::vector<Division *> attackers = Idle();
        std::erase_if(attackers, [&](const Division *division) {
            // A result of 0 or more rules the division out; only those with a negative one remain.
            return Utilities::AIDivisionCanMove(division, target, game.game.victory, atSea, nullptr) >= 0;
        });
        if (attackers.empty() || Men(attackers) < 2 * MenSeenAt(*target))
            continue;
        for (Division *division : attackers)
            if (!game.game.AddOrder(division, target, Order::ORDER_MOVE_GROUND).empty() && atSea)
                game.game.AddOrder(division, target, Order::ORDER_MOVE_SEATRANSPORT);
    }
    // Whoever was not needed for an attack moves up towards the nearest hostile place, but stops
    // on his own side.
    const std::vector<int> steps = StepsTo(hostile);
    for (Division *division : Idle())
        if (steps[Index(*division->Location)] != UNREACHABLE)
            March(*division, steps, false);
}

void SimplePlayer::TakeEmptyPlaces() {
    for (Location *target : HostilePlaces()) {
        if (MenSeenAt(*target) > 0)
            continue;
        const std::vector<Division *> idle = Idle();
        for (Division *division : idle) {
            // Counts the idle divisions in the same place, itself included. At least two are
            // needed, so that one remains when the other leaves.
            const auto guards = std::ranges::count(idle, division->Location, &Division::Location);
            if (guards > 1 && std::ranges::count(target->LandRoute, division->Location) > 0 &&
                game.game.AddOrder(division, target, Order::ORDER_MOVE_GROUND).empty())
                break;
        }
    }
}

// Of what he must hold, one place is enough; of what he may choose from, as many as leave him too few.
SimplePlayer::Places SimplePlayer::Indispensable() const {
    const VictoryCondition &goals = *game.game.victory;
    // The lists below are those of the enemy, so the Allied player looks at what the Axis needs.
    const bool axis = team == Teams::ALLIED; // the enemy
    const auto isHeld = [this](const Location *place) { return place->Team == team; };
    Places needed;
    std::ranges::copy_if(axis ? goals.AxisMandatory : goals.AlliedMandatory, std::back_inserter(needed),
                         isHeld);
    const auto largest = [](const Location *a, const Location *b) {
        return a->EffectiveBaseSize() > b->EffectiveBaseSize();
    };
    std::ranges::sort(needed, largest);
    if (!needed.empty())
        return {needed.front()};
    const Places &choice = axis ? goals.AxisOptional : goals.AlliedOptional;
    const int required = axis ? goals.AxisOptionalsRequired : goals.AlliedOptionalsRequired;
    std::ranges::copy_if(choice, std::back_inserter(needed), isHeld);
    std::ranges::sort(needed, largest);
    // If the enemy must have 3 of 5 places, 5 - 3 + 1 = 3 held places leave him only 2. The
    // greatest bases are kept, as the list is sorted before it is cut.
    const std::size_t most = choice.size() - static_cast<std::size_t>(required) + 1;
    needed.resize(std::min(needed.size(), most));
    return needed;
}

void SimplePlayer::LandAtWeakObjectives() {
    for (Location *target : Objectives(false)) {
        const int seen = MenSeenAt(*target);
        if (!MayEnter(*target) || seen > 12000)
            continue;
        int sent = 0;
        const std::vector<Division *> idle = Idle();
        for (Division *division : idle) {
            // Against 12000 men it goes on until more than 41000 are sent, against an empty place
            // until more than 5000. The check comes before each division, so the last one may go
            // well beyond.
            if (sent > 3 * seen + 5000)
                break;
            if (std::ranges::count(idle, division->Location, &Division::Location) < 2)
                continue;
            // The first way that is accepted wins: by air for airborne divisions, then by sea,
            // then by road.
            for (const int type :
                 {Order::ORDER_PARADROP, Order::ORDER_MOVE_SEATRANSPORT, Order::ORDER_MOVE_GROUND})
                if ((type != Order::ORDER_PARADROP || division->Type->Airborne) &&
                    game.game.AddOrder(division, target, type).empty()) {
                    sent += division->Strength;
                    break;
                }
        }
    }
}

void SimplePlayer::Storm() {
    const std::vector<int> steps = StepsTo(Objectives(false));
    Places hostile = HostilePlaces();
    // The hostile places nearest to an objective come first and get the first pick of the
    // divisions; those without a road to one come last.
    std::ranges::sort(hostile, {}, [&](const Location *place) { return steps[Index(*place)]; });
    for (Location *target : hostile) {
        std::vector<Division *> attackers = Idle();
        std::erase_if(attackers, [&](const Division *division) {
            return Utilities::AIDivisionCanMove(division, target, game.game.victory, false, nullptr) >= 0;
        });
        // Brings divisions of the same place side by side, which the comparison of neighbours
        // below relies on.
        std::ranges::stable_sort(attackers, {},
                                 [](const Division *d) { return d->Location->LocationManagerIndex; });
        std::vector<Division *> sent;
        // Skips the first division of each place: of A1 A2 A3 B1, only A2 and A3 are sent.
        for (std::size_t i = 1; i < attackers.size(); ++i)
            if (attackers[i]->Location == attackers[i - 1]->Location)
                sent.push_back(attackers[i]);
        // The test for an empty list matters where no enemy is seen: 0 men are not less than twice
        // 0, and Support would send aircraft and ships to a place that nobody attacks.
        if (sent.empty() || Men(sent) < 2 * MenSeenAt(*target))
            continue;
        for (Division *division : sent)
            game.game.AddOrder(division, target, Order::ORDER_MOVE_GROUND);
        Support(*target);
    }
    for (Division *division : Idle())
        if (steps[Index(*division->Location)] != UNREACHABLE)
            March(*division, steps, false);
        else
            Sail(*division, Objectives(false));
}

void SimplePlayer::Support(Location &target) {
    // Every free squadron and task force is offered to this target, so the first places stormed
    // get most of the support. Who is still without an order is offered to the next one.
    for (Squadron *squadron : game.uman.sqn)
        if (squadron && squadron->Team == team && !squadron->Order)
            game.game.AddOrder(squadron, &target,
                               squadron->Type->Class == AircraftType::FIGHTER ? Order::ORDER_CAP
                                                                              : Order::ORDER_STRIKE);
    for (TaskForce *taskForce : game.uman.tf)
        if (taskForce && taskForce->Team == team && !taskForce->Order)
            game.game.AddOrder(taskForce, &target, Order::ORDER_BOMBARD);
}

// On land, at the front, the greatest first.
template <class Men>
SimplePlayer::Places SimplePlayer::GreatestArmies(Men menAt) const {
    std::vector<std::pair<int, Location *>> armies;
    for (Location *place : game.lman.location)
        if (!place->Ocean && MayEnter(*place) &&
            std::ranges::any_of(place->LandRoute, [&](const Location *l) { return l->Team != place->Team; }))
            if (const int men = menAt(*place); men > 0)
                armies.emplace_back(men, place);
    // Compares the men only. Comparing whole pairs would settle ties by the addresses of the
    // places, and the same seed could then give different games.
    std::ranges::stable_sort(armies, std::greater(), &std::pair<int, Location *>::first);
    Places places;
    std::ranges::transform(armies, std::back_inserter(places), &std::pair<int, Location *>::second);
    return places;
}

void SimplePlayer::SendAircraft() {
    Places own = GreatestArmies([this](const Location &place) { return MenAt(place, team); });
    Places hostile =
        GreatestArmies([this](const Location &place) { return place.Team == team ? 0 : MenSeenAt(place); });
    // Moves the pursued army to the front and keeps the rest in order: with C pursued, A B C D
    // becomes C A B D. If it is no longer in the list, the greatest army stays first and becomes
    // the new quarry.
    if (const auto same = std::ranges::find(hostile, pursued); same != hostile.end())
        std::rotate(hostile.begin(), same, std::next(same));
    if (plan == Plan::Pursue && !hostile.empty())
        pursued = hostile.front();
    if (plan == Plan::Bait && !hostile.empty())
        SendBait(*hostile.front());
    int fighters = 0;
    for (Squadron *squadron : game.uman.sqn) {
        if (!squadron || squadron->Team != team || squadron->Order)
            continue;
        // The counter goes up only for free fighters under Cover, as the tests before it fail
        // otherwise. The second, fourth and so on watch over his own armies; of three fighters,
        // one does.
        if (plan == Plan::Cover && squadron->Type->Class == AircraftType::FIGHTER && ++fighters % 2 == 0) {
            Fly(*squadron, Order::ORDER_CAP, own);
            PutLast(own);
            continue;
        }
        // Everybody starts with the first army in the list and goes on to lesser ones only when
        // refused. Under Spread the list turns after each squadron, so with five armies or more
        // the sixth begins again with the first.
        Fly(*squadron, Order::ORDER_STRIKE, hostile);
        if (plan == Plan::Spread)
            PutLast(hostile);
    }
}

void SimplePlayer::SendBait(Location &target) {
    std::vector<Division *> idle = Idle();
    // The weakest comes first, and the next is tried only if the order is refused, so a single
    // division marches.
    std::ranges::stable_sort(idle, {}, &Division::Strength);
    for (Division *division : idle)
        if (game.game.AddOrder(division, &target, Order::ORDER_MOVE_GROUND).empty())
            return;
}

// To the first place that it reaches.
void SimplePlayer::Fly(Squadron &squadron, int type, const Places &targets) {
    for (Location *target : targets)
        if (game.game.AddOrder(&squadron, target, type).empty())
            return;
}

} // namespace quorvan
