#include "Opponent/NavalPlanning.h"

#include "Model/AircraftType.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Nations.h"
#include "Model/Order.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/Teams.h"
#include "Model/UnitManager.h"
#include "Model/Utilities.h"
#include "Opponent/AI.h"
#include "Opponent/PlanningPass.h"
#include "TurnEngine/GameLogic.h"
#include "platform/Random.h"

#include <algorithm>
#include <cmath>
#include <vector>

namespace quorvan {

namespace {

constexpr int DATE_BOMBARDMENTS = Utilities::DateInt(4, 1940);
constexpr float FAR_AWAY = 999999;
constexpr float STRONG_ESCORT = 3000; // gun power with which carriers come near the coast

// What the enemy ships past the place.
float Prey(const TaskForce &hunter, const Location &place) {
    return place.MerchantTraffic[Utilities::OtherTeam(hunter.Team)];
}

bool IsAtWar(const TaskForce &taskForce) {
    return Nations::InWar(taskForce.Nationality);
}

} // namespace

void NavalPlanning::GiveOrders() {
    SendNeutralsHome();
    SendWeakCarriersToPort();
    SupportTroopsAgainstShips();
    CoverWeakPlaces();
    if (GameLogic::DateStatic >= DATE_BOMBARDMENTS)
        BombardContestedPlaces();
    RaidOffensiveTargets();
    MeetShipsAtHome();
    HuntConvoys();
    WithdrawFromEnemyTroops();
    BombardEnemyTroops();
    MoveToTroopsOfValue();
    HuntConvoyHere();
}

template <class Act>
void NavalPlanning::ForIdle(Act act) const {
    for (TaskForce *taskForce : pass.TaskForces)
        if (!taskForce->Order)
            act(*taskForce);
}

template <class Act>
void NavalPlanning::ForIdleAtWar(Act act) const {
    ForIdle([&](TaskForce &taskForce) {
        if (IsAtWar(taskForce))
            act(taskForce);
    });
}

template <class Cost>
TaskForce *NavalPlanning::FindSpare(const Location &destination, Cost cost) const {
    TaskForce *best = nullptr;
    float least = FAR_AWAY;
    ForIdle([&](TaskForce &taskForce) {
        const float guns = taskForce.TotalGunPower();
        if (guns >= ai.ExcessNavalPower[PlaceOf(taskForce)] || !CanSail(taskForce, destination))
            return;
        const float c = cost(guns, Utilities::DistanceBetween(taskForce.Location, &destination));
        if (c < least) {
            best = &taskForce;
            least = c;
        }
    });
    return best;
}

template <class Test>
Location *NavalPlanning::Draw(int draws, Location *(AI::*pick)() const, Test test) const {
    for (; draws > 0; --draws)
        if (Location *place = (ai.*pick)(); place && test(*place))
            return place;
    return nullptr;
}

bool NavalPlanning::Order(TaskForce &taskForce, Location *target, int type) {
    return target && ai.AddOrderIfPossible(&taskForce, target, type).empty();
}

int NavalPlanning::PlaceOf(const TaskForce &taskForce) {
    return taskForce.Location->RankedIndex;
}

int NavalPlanning::EnemyTroopsAt(const TaskForce &taskForce) const {
    return pass.GroundStrength[ai.OtherTeam][PlaceOf(taskForce)];
}

bool NavalPlanning::CanSail(const TaskForce &taskForce, const Location &target) const {
    return Utilities::AITaskforceCanMove(&taskForce, &target) &&
           ai.NationCanReinforce(taskForce.Nationality, &target, AI::TYPE_SEA);
}

// At sea and in foreign ports they would be drawn into battles that are not theirs.
void NavalPlanning::SendNeutralsHome() {
    ForIdle([this](TaskForce &taskForce) {
        const Location &here = *taskForce.Location;
        if (IsAtWar(taskForce) || (!here.Ocean && here.EffectiveNationality() == taskForce.Nationality))
            return;
        Order(taskForce, FindWayHome(taskForce), Order::ORDER_MOVE_SEA);
    });
}

// The nearest port of its nation, or the first sea on the way there: who has lost the ports of one sea sails
// around to those of another.
Location *NavalPlanning::FindWayHome(const TaskForce &taskForce) const {
    struct Leg {
        const Location *End;
        Location *First; // of the way to there; none where the fleet lies
    };
    std::vector<Leg> ways{{taskForce.Location, nullptr}};
    for (std::size_t i = 0; i < ways.size(); ++i) { // by the number of legs
        const auto [from, first] = ways[i];
        Location *home = nullptr;
        float nearest = taskForce.Range();
        for (Location *place : ai.RankedLocation) {
            const float distance = Utilities::DistanceBetween(from, place);
            if (place->LandLocked || distance >= taskForce.Range() ||
                !LocationManager::CanMoveBetweenSeaRegions(from, place))
                continue;
            if (place->Ocean) {
                if (std::ranges::find(ways, place, &Leg::End) == ways.end())
                    ways.push_back({place, first ? first : place});
            } else if (place->EffectiveNationality() == taskForce.Nationality && distance < nearest) {
                home = place;
                nearest = distance;
            }
        }
        if (home)
            return first ? first : home;
    }
    return nullptr;
}

// Step 1: carriers that have lost many aircraft wait for new ones in the largest port. Battleships with all
// of their few seaplanes don't.
void NavalPlanning::SendWeakCarriersToPort() {
    ForIdleAtWar([this](TaskForce &taskForce) {
        const int capacity = taskForce.AirWingCapacity();
        if (capacity < 1)
            return;
        int aircraft = 0, room = 0;
        for (const Ship *ship : taskForce.Ships)
            room += ship->Type->SquadronCapacity * ship->Type->MaxSquadronSize;
        for (const Squadron *squadron : ai.uman->sqn)
            if (squadron && squadron->InTaskForce(&taskForce))
                aircraft += squadron->Strength;
        if (aircraft < room && static_cast<float>(aircraft) / static_cast<float>(capacity) <
                                   static_cast<float>(Random::Range(8, 16)))
            Order(taskForce, FindLargestPort(), Order::ORDER_MOVE_SEA);
    });
}

Location *NavalPlanning::FindLargestPort() const {
    Location *largest = nullptr;
    for (Location *place : ai.RankedLocation)
        if (place->Team == ai.team && !place->LandLocked &&
            place->EffectiveBaseSize() > (largest ? largest->EffectiveBaseSize() : 0))
            largest = place;
    return largest;
}

// Step 2: help for troops that face enemy ships alone.
void NavalPlanning::SupportTroopsAgainstShips() {
    for (std::size_t place = 0; place < ai.RankedLocation.size(); ++place) {
        Location &l = *ai.RankedLocation[place];
        if (l.LandLocked || pass.GroundStrength[ai.team][place] <= 0 || pass.EnemyNavalPower[place] <= 0 ||
            pass.OwnNavalPower[place] != 0)
            continue;
        for (int round = 0; round < 3; ++round)
            if (TaskForce *nearest = FindSpare(l, [](float guns, float distance) { return distance - guns; }))
                Order(*nearest, &l, Order::ORDER_MOVE_SEA);
    }
}

// Step 3: to each place that lacks ships, whoever fills the gap best.
void NavalPlanning::CoverWeakPlaces() {
    for (std::size_t place = 0; place < ai.RankedLocation.size(); ++place) {
        Location &l = *ai.RankedLocation[place];
        const float lacking = ai.ExcessNavalPower[place];
        if (l.LandLocked || lacking >= 0)
            continue;
        TaskForce *best = FindSpare(
            l, [lacking](float guns, float distance) { return std::abs(guns + lacking) + distance; });
        if (best)
            Order(*best, &l, Order::ORDER_MOVE_SEA);
    }
}

// Step 4.
void NavalPlanning::BombardContestedPlaces() {
    for (std::size_t place = 0; place < ai.RankedLocation.size(); ++place) {
        Location &l = *ai.RankedLocation[place];
        if (l.LandLocked || !Nations::InWar(l.Nationality) || !DeservesBombardment(place) || ai.MistakeMade())
            continue;
        TaskForce *strongest = FindBombarder(place);
        if (!strongest)
            continue;
        if (strongest->AirWingCapacity() < 1)
            Order(*strongest, &l, Order::ORDER_BOMBARD);
        else
            GatherAroundCarriers(*strongest, l);
    }
}

bool NavalPlanning::DeservesBombardment(std::size_t place) const {
    if (pass.OffensivePower[place] > 0 ||
        (ai.RankedLocation[place]->Team != ai.team && Random::Range(0, 25) == 0))
        return true;
    const int own = pass.GroundStrength[ai.team][place];
    const int enemy = pass.GroundStrength[ai.OtherTeam][place];
    return own > 0 && enemy > 0 && (Random::Range(0, 3) == 0 || (Random::Chance(50) && own < enemy));
}

TaskForce *NavalPlanning::FindBombarder(std::size_t place) const {
    const Location &target = *ai.RankedLocation[place];
    TaskForce *strongest = nullptr;
    ForIdleAtWar([&](TaskForce &taskForce) {
        // Those abroad leave only for something better.
        const bool free = taskForce.Location->Team == ai.team ||
                          ai.RankedLocationValue[PlaceOf(taskForce)] < ai.RankedLocationValue[place];
        if (free && taskForce.Location != &target &&
            taskForce.TotalGunPower() > (strongest ? strongest->TotalGunPower() : 0) &&
            CanSail(taskForce, target))
            strongest = &taskForce;
    });
    return strongest;
}

// Carriers stay where they are and strike later; others gather at the target, or off the coast where the
// carriers' aircraft still reach it.
void NavalPlanning::GatherAroundCarriers(const TaskForce &carriers, Location &target) {
    Location *rally = &target;
    if (Random::Chance(60) && carriers.TotalGunPower() < STRONG_ESCORT) {
        Location *offshore = Draw(30, &AI::GetRandomFriendlyOrOceanBase, [&](const Location &l) {
            return l.Team == carriers.Team &&
                   Utilities::DistanceBetween(&l, &target) < AircraftType::CARRIER_TRAVEL_RANGE;
        });
        rally = offshore ? offshore : rally;
    }
    ForIdleAtWar([&](TaskForce &taskForce) {
        if (&taskForce == &carriers || !Random::Chance(50) ||
            (taskForce.AirWingCapacity() < 1 && !Random::Chance(20)))
            return;
        if (Random::Chance(50) || (taskForce.Location == carriers.Location && Random::Range(0, 8) >= 1))
            Order(taskForce, rally, Order::ORDER_BOMBARD);
    });
}

// Step 5.
void NavalPlanning::RaidOffensiveTargets() {
    ForIdleAtWar([this](TaskForce &taskForce) {
        if (!Random::Chance(30) || ai.MistakeMade())
            return;
        Location *target = Draw(30, &AI::GetRandomEnemyBase, [&](const Location &l) {
            return pass.OffensivePower[l.RankedIndex] > 0 && CanSail(taskForce, l);
        });
        Order(taskForce, target, Order::ORDER_BOMBARD);
    });
}

// Step 6.
void NavalPlanning::MeetShipsAtHome() {
    ForIdleAtWar([this](TaskForce &taskForce) {
        if (!Random::Chance(40) || ai.MistakeMade())
            return;
        Location *target = Draw(30, &AI::GetRandomFriendlyOrOceanBase, [&](const Location &l) {
            return l.Team == ai.team && pass.EnemyNavalPower[l.RankedIndex] > 0 && CanSail(taskForce, l);
        });
        Order(taskForce, target, Order::ORDER_MOVE_SEA);
    });
}

// Step 7.
void NavalPlanning::HuntConvoys() {
    ForIdleAtWar([this](TaskForce &taskForce) {
        if (taskForce.SubmarineGroup() && Random::Chance(taskForce.Team == Teams::ALLIED ? 50 : 80) &&
            !ai.MistakeMade())
            HuntConvoys(taskForce);
    });
}

// At sea first, then off an enemy coast, else where it is.
void NavalPlanning::HuntConvoys(TaskForce &submarines) {
    const float here = Prey(submarines, *submarines.Location);
    Location *sea = Draw(10, &AI::GetRandomOceanBase, [&](const Location &l) {
        return Prey(submarines, l) > 0 && Prey(submarines, l) >= here &&
               Utilities::AITaskforceCanMove(&submarines, &l);
    });
    if (Order(submarines, sea, Order::ORDER_CONVOYATTACK))
        return;
    Location *coast = Draw(30, &AI::GetRandomEnemyOrOceanBase, [&](const Location &l) {
        return l.Team != ai.team && Prey(submarines, l) > here && Nations::InWar(l.Nationality) &&
               CanSail(submarines, l);
    });
    if (!Order(submarines, coast, Order::ORDER_CONVOYATTACK) && here > 0)
        Order(submarines, submarines.Location, Order::ORDER_CONVOYATTACK);
}

// Step 8.
void NavalPlanning::WithdrawFromEnemyTroops() {
    ForIdle([this](TaskForce &taskForce) {
        if (taskForce.Location->Team != ai.team && Random::Chance(60) && EnemyTroopsAt(taskForce) > 0)
            Order(taskForce, ai.GetRandomFriendlyBase(), Order::ORDER_MOVE_SEA);
    });
}

// Step 9.
void NavalPlanning::BombardEnemyTroops() {
    ForIdleAtWar([this](TaskForce &taskForce) {
        if (EnemyTroopsAt(taskForce) > 0)
            Order(taskForce, taskForce.Location, Order::ORDER_BOMBARD);
    });
}

// Step 10.
void NavalPlanning::MoveToTroopsOfValue() {
    ForIdleAtWar([this](TaskForce &taskForce) {
        if (ai.MistakeMade())
            return;
        const int home = PlaceOf(taskForce);
        Location *best = taskForce.Location;
        float value = ai.InNavalRange[home] ? ai.RankedLocationValue[home] : 0;
        for (int draws = 0; draws < 10; ++draws) {
            const int place = Random::Range(0, static_cast<int>(ai.RankedLocation.size()));
            if (ai.RankedLocationValue[place] <= value || pass.GroundStrength[ai.team][place] <= 0 ||
                !CanSail(taskForce, *ai.RankedLocation[place]))
                continue;
            best = ai.RankedLocation[place];
            value = ai.RankedLocationValue[place];
        }
        if (best != taskForce.Location)
            Order(taskForce, best, Order::ORDER_MOVE_SEA);
    });
}

// Step 11: one group at most.
void NavalPlanning::HuntConvoyHere() {
    for (TaskForce *taskForce : pass.TaskForces) {
        const Location &here = *taskForce->Location;
        if (taskForce->Order || !taskForce->SubmarineGroup() || !IsAtWar(*taskForce) || ai.MistakeMade() ||
            Prey(*taskForce, here) <= 0 || !(here.Ocean || here.Team != ai.team))
            continue;
        Order(*taskForce, taskForce->Location, Order::ORDER_CONVOYATTACK);
        return;
    }
}

} // namespace quorvan
