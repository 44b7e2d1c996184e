#pragma once

#include "GameLogic/SmallMap.h"
#include "Model/Order.h"
#include "Opponent/PlanningPass.h"

#include <gtest/gtest.h>

#include <set>
#include <string>

namespace quorvan {

// One part of the planning at a time, for the Axis on the small map. Plans are made by chance, so the tests
// look at all that come up in many passes.
class PlanningTest : public testing::Test {
protected:
    static constexpr int PASSES = 1000;

    PlanningTest() {
        for (AI *planner : {&map.ai, &map.fai}) {
            planner->uman = &map.uman;
            planner->lman = &map.lman;
            planner->HostileBaseCount = 1; // only counted anew while the side holds anything
        }
    }

    // Ranks the places and lists the side's units; the tables are empty, for the test to fill in.
    PlanningPass BeginPass() {
        map.game.ClearOrders();
        map.ai.UpdateRankings();
        const std::size_t places = map.ai.RankedLocation.size();
        map.ai.ExcessStrength.assign(places, 0);
        map.ai.ExcessAA.assign(places, 0);
        map.ai.ExcessNavalPower.assign(places, 0);
        PlanningPass pass(places, map.ai.ChoosePosture());
        for (Squadron *squadron : map.uman.sqn)
            if (squadron && squadron->Team == map.ai.team)
                pass.Squadrons.push_back(squadron);
        for (TaskForce *taskForce : map.uman.tf)
            if (taskForce && taskForce->Team == map.ai.team)
                pass.TaskForces.push_back(taskForce);
            else if (taskForce)
                pass.EnemyNavalPower[taskForce->Location->RankedIndex] += taskForce->TotalGunPower();
        return pass;
    }

    static std::string Describe(const Order *order) {
        return order ? Order::GetDescription(order->Type) + Order::GetJoiningWord(order->Type) +
                           order->Location->Name
                     : "";
    }

    // All orders that the unit gets, of those that name the place.
    template <class Planning, class Prepare>
    std::set<std::string> PlansOf(const Unit &unit, std::string_view place, Prepare prepare) {
        std::set<std::string> plans;
        for (int i = 0; i < PASSES; ++i) {
            PlanningPass pass = BeginPass();
            prepare(pass);
            Planning(map.ai, pass).GiveOrders();
            if (const std::string plan = Describe(unit.Order); plan.ends_with(place) && !plan.empty())
                plans.insert(plan);
        }
        return plans;
    }
    template <class Planning>
    std::set<std::string> PlansOf(const Unit &unit, std::string_view place = "") {
        return PlansOf<Planning>(unit, place, [](PlanningPass &) {});
    }

    SmallMap map;
};

} // namespace quorvan
