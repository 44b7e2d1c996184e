#include "Opponent/AIAssistant.h"

#include "GameScreen.h"
#include "Model/Division.h"
#include "Model/DivisionType.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Squadron.h"
#include "Model/UnitManager.h"
#include "Model/Utilities.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/VictoryCondition.h"
#include "Wording.h"
#include "platform/Log.h"
#include "platform/Random.h"
#include "scene/Fields.h"

#include <algorithm>
#include <limits>
#include <numeric>
#include <type_traits>

namespace quorvan {

namespace {

constexpr int UNREACHABLE = 999;
constexpr int SWEEPS = 20;            // how many steps behind the front are counted
constexpr float PATROL_THREAT = 2000; // km, from where bombers may come
constexpr float REBASE_THREAT = 1000;
constexpr int PATROL_STRENGTH = 4; // aircraft
constexpr float FOREIGN_BASE = 500;

bool IsFighter(const Squadron &squadron) {
    const int kind = squadron.Type->Class;
    return kind == AircraftType::FIGHTER || kind == AircraftType::FIGHTER_BOMBER;
}

// How many squadrons a place asks for when each is to look after the average.
int SquadronsFor(float amount, int average) {
    return average == 0 ? 1 : static_cast<int>(amount / static_cast<float>(average)) + 1;
}

// The unit with the least cost, the one in the earlier slot on a tie.
template <class Cost>
Squadron *Cheapest(const std::vector<Squadron *> &squadrons, Cost cost) {
    Squadron *best = nullptr;
    float least = std::numeric_limits<float>::max();
    for (Squadron *squadron : squadrons)
        if (const float c = cost(*squadron); c < least) {
            best = squadron;
            least = c;
        }
    return best;
}

std::size_t Index(const Location &place) {
    return static_cast<std::size_t>(place.LocationManagerIndex);
}

} // namespace

void AIAssistant::Describe(Fields &fields) {
    fields("uiman", uiman);
    fields("uman", uman);
    fields("lman", lman);
    fields("game", game);
    fields.Operation("MoveDivisionsToFront", &AIAssistant::MoveDivisionsToFront, this);
    fields.Operation("SetupCAPOverLandUnits", &AIAssistant::SetupCAPOverLandUnits, this);
    fields.Operation("SetupCAPOverCities", &AIAssistant::SetupCAPOverCities, this);
    fields.Operation("RebaseFightersToFrontlines", &AIAssistant::RebaseFightersToFrontlines, this);
}

bool AIAssistant::IsPlayers(const Unit &unit) const {
    return Utilities::IsPlayerControlled(unit.Nationality, uiman->ActivePlayer);
}

bool AIAssistant::IsPlayers(const Location &place) const {
    return place.Team == GameLogic::PlayerTeam[static_cast<std::size_t>(uiman->ActivePlayer)];
}

template <class Table, class Test>
auto AIAssistant::Idle(const Table &units, Test test) const {
    std::vector<typename Table::value_type> found;
    for (auto *unit : units)
        if (unit && !unit->Order && IsPlayers(*unit) && test(*unit))
            found.push_back(unit);
    return found;
}

// Tells the player when a command has found nothing to do.
class AIAssistant::Outcome {
public:
    explicit Outcome(const AIAssistant &staff) : staff(staff), idle(CountIdle()) {}
    ~Outcome() {
        if (CountIdle() == idle)
            staff.uiman->PostAlert(Wording::Choose({"None of your idle units can do that now",
                                                    "Ninguna unidad sin órdenes puede hacerlo ahora"}));
    }

private:
    std::size_t CountIdle() const {
        const auto any = [](const Unit &) { return true; };
        return staff.Idle(staff.uman->dvn, any).size() + staff.Idle(staff.uman->sqn, any).size();
    }

    const AIAssistant &staff;
    const std::size_t idle;
};

std::vector<int> AIAssistant::CalculateLocationDistancesFromFrontlines(bool CoastlinesAreFrontlines) const {
    const auto isHostileTo = [](const Location *place) {
        return [place](const Location *other) { return other->Team != place->Team; };
    };
    const auto threatensCoast = [](const Location *place) {
        return [place](const Location *other) {
            return other->Team != place->Team && Utilities::NavalUnitCanMove(place, other);
        };
    };

    std::vector<int> distance;
    distance.reserve(lman->location.size());
    for (const Location *place : lman->location) {
        const bool front = std::ranges::any_of(place->LandRoute, isHostileTo(place)) ||
                           (CoastlinesAreFrontlines && !place->LandLocked &&
                            std::ranges::any_of(lman->location, threatensCoast(place)));
        distance.push_back(front ? 0 : UNREACHABLE);
    }
    for (int sweep = 0; sweep < SWEEPS; ++sweep)
        for (const Location *place : lman->location)
            for (const Location *neighbour : place->LandRoute)
                distance[Index(*place)] = std::min(distance[Index(*place)], distance[Index(*neighbour)] + 1);
    return distance;
}

std::vector<bool> AIAssistant::CalculateBomberRange(float Range) const {
    std::vector<bool> threatened;
    threatened.reserve(lman->location.size());
    for (const Location *place : lman->location)
        threatened.push_back(!place->Ocean && std::ranges::any_of(lman->location, [&](const Location *other) {
            return !other->Ocean && other->Team != place->Team &&
                   Utilities::DistanceBetween(place, other) < Range;
        }));
    return threatened;
}

std::vector<Location *> AIAssistant::Ranked(const std::vector<float> &priority) const {
    std::vector<Location *> ranked = lman->location;
    std::ranges::stable_sort(ranked, std::ranges::greater(),
                             [&](const Location *place) { return priority[Index(*place)]; });
    return ranked;
}

std::vector<Squadron *> AIAssistant::Patrols() const {
    return Idle(uman->sqn, [](const Squadron &squadron) {
        return IsFighter(squadron) && squadron.Strength >= PATROL_STRENGTH;
    });
}

// Picks by the aircraft's full range, though missions may use only a part of it: a squadron that is refused
// for that stays idle, and may be the next choice again.
void AIAssistant::Patrol(Location &place, int squadrons) {
    for (; squadrons > 0; --squadrons) {
        Squadron *nearest = Cheapest(Patrols(), [&](const Squadron &squadron) {
            const float distance = Utilities::DistanceBetween(squadron.Location, &place);
            return distance <= squadron.Type->Range ? distance : std::numeric_limits<float>::max();
        });
        if (!nearest)
            return;
        game->AddOrder(nearest, &place, Order::ORDER_CAP);
    }
}

void AIAssistant::SetupCAPOverLandUnits() {
    const Outcome outcome(*this);
    const auto fighters = static_cast<int>(Patrols().size());
    if (fighters == 0)
        return;
    std::vector<int> troops(lman->location.size());
    for (const Division *division : uman->dvn)
        if (division && IsPlayers(*division))
            troops[Index(*division->Location)] += division->Strength;
    const int average = std::accumulate(troops.begin(), troops.end(), 0) / fighters;

    const std::vector<int> frontDistance = CalculateLocationDistancesFromFrontlines(true);
    const std::vector<bool> threatened = CalculateBomberRange(PATROL_THREAT);
    std::vector<float> priority(lman->location.size());
    for (const Location *place : lman->location)
        if (const std::size_t i = Index(*place); threatened[i] && IsPlayers(*place))
            priority[i] = static_cast<float>(frontDistance[i] == 0 ? 2 * troops[i] : troops[i]);

    for (Location *place : Ranked(priority))
        if (const std::size_t i = Index(*place); threatened[i] && troops[i] > 0)
            Patrol(*place, SquadronsFor(static_cast<float>(troops[i]), average));
}

void AIAssistant::SetupCAPOverCities() {
    const Outcome outcome(*this);
    const auto fighters = static_cast<int>(Patrols().size());
    if (fighters == 0)
        return;
    const std::vector<int> frontDistance = CalculateLocationDistancesFromFrontlines(true);
    const std::vector<bool> threatened = CalculateBomberRange(PATROL_THREAT);
    std::vector<float> priority(lman->location.size());
    int total = 0;
    for (const Location *place : lman->location) {
        const std::size_t i = Index(*place);
        const int size = place->EffectiveBaseSize();
        total += size;
        if (IsPlayers(*place))
            priority[i] = static_cast<float>(frontDistance[i] == 0 ? 2 * size : size);
    }

    for (Location *place : Ranked(priority))
        if (const std::size_t i = Index(*place); threatened[i] && priority[i] > 0)
            Patrol(*place, SquadronsFor(static_cast<float>(place->EffectiveBaseSize()), total / fighters));
}

// Land-based fighters far from any enemy.
std::vector<Squadron *> AIAssistant::RearFighters(const std::vector<bool> &threatened) const {
    return Idle(uman->sqn, [&](const Squadron &squadron) {
        return IsFighter(squadron) && !squadron.Carrier && !threatened[Index(*squadron.Location)];
    });
}

void AIAssistant::Reinforce(Location &base, int squadrons, const std::vector<bool> &threatened) {
    for (; squadrons > 0; --squadrons) {
        Squadron *chosen = Cheapest(RearFighters(threatened), [&](const Squadron &squadron) {
            return Utilities::DistanceBetween(squadron.Location, &base) +
                   (squadron.Nationality == base.Nationality ? 0 : FOREIGN_BASE);
        });
        if (!chosen)
            return;
        const std::string refusal = game->AddOrder(chosen, &base, Order::ORDER_REBASE);
        if (!refusal.empty())
            Log::Info("Failed to rebase from ", chosen->Location->Name, " to ", base.Name, ": ", refusal);
    }
}

void AIAssistant::RebaseFightersToFrontlines() {
    const Outcome outcome(*this);
    const auto fighters = static_cast<float>(Idle(uman->sqn, IsFighter).size());
    if (fighters == 0)
        return;
    const std::vector<int> frontDistance = CalculateLocationDistancesFromFrontlines(true);
    const std::vector<bool> threatened = CalculateBomberRange(REBASE_THREAT);
    std::vector<float> priority(lman->location.size());
    for (const Location *place : lman->location)
        if (const std::size_t i = Index(*place); frontDistance[i] <= 1 && threatened[i] && IsPlayers(*place))
            priority[i] = static_cast<float>(place->EffectiveBaseSize() + 50) * 0.5f;
    const auto average = static_cast<int>(std::accumulate(priority.begin(), priority.end(), 0.0f) / fighters);

    for (Location *base : Ranked(priority)) {
        const float importance = priority[Index(*base)];
        const int squadrons = importance > 0 ? SquadronsFor(importance, average) : 0;
        Log::Info(base->Name, " requires ", squadrons, " sqns");
        Reinforce(*base, squadrons, threatened);
    }
}

Location *AIAssistant::FindPlaceNearerFront(const Division &division,
                                            const std::vector<int> &frontDistance) const {
    const int origin = division.Location->LocationManagerIndex;
    Location *best = nullptr;
    for (Location *place : lman->location) {
        const std::size_t i = Index(*place);
        const float march = lman->BaseAccessible(origin, place->LocationManagerIndex);
        if (place->Team != division.Team || march <= 0 || march >= division.Type->MovementRadius ||
            frontDistance[i] >= frontDistance[Index(*division.Location)])
            continue;
        // Now and then another place as near, so that not all crowd into one.
        if (!best || frontDistance[i] < frontDistance[Index(*best)] ||
            (frontDistance[i] == frontDistance[Index(*best)] && Random::Range(0, 100) < 30))
            best = place;
    }
    return best;
}

// Where the enemy must go to win, all stay once he is near, and the last one always.
bool AIAssistant::IsGuard(const Division &division, int frontDistance) const {
    constexpr int NEAR = 2;
    if (!game->victory->TerritoryOf(Utilities::OtherTeam(division.Team)).Asks(*division.Location))
        return false;
    return frontDistance <= NEAR || std::ranges::none_of(uman->dvn, [&](const Division *other) {
               return other && other != &division && other->Location == division.Location && !other->Order;
           });
}

void AIAssistant::MoveDivisionsToFront() {
    const Outcome outcome(*this);
    const std::vector<int> frontDistance = CalculateLocationDistancesFromFrontlines(true);
    for (Division *division : Idle(uman->dvn, [](const Division &) { return true; })) {
        if (IsGuard(*division, frontDistance[Index(*division->Location)]))
            continue;
        Location *destination = FindPlaceNearerFront(*division, frontDistance);
        if (!destination)
            continue;
        Log::Warning(division->Name, " automoving to ", destination->Name);
        game->AddOrder(division, destination, Order::ORDER_MOVE_GROUND);
    }
}

} // namespace quorvan
