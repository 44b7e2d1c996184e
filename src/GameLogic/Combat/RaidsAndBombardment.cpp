// Task forces against everything but warships: troops ashore and afloat, and merchant convoys.

#include "Combat/SeaPass.h"

#include "LocalisationManager.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Teams.h"
#include "Model/UnitManager.h"
#include "Model/Utilities.h"
#include "platform/Random.h"
#include "platform/Text.h"

#include <algorithm>
#include <cmath>

namespace quorvan {

namespace {

constexpr int MOST_MERCHANTS = 1000; // that one raid can sink

// One draw each for men, tanks and guns.
GroundLosses DrawLosses(float men, float armour, float guns) {
    GroundLosses losses;
    losses.Men = Text::ToInt(Random::Range(0.5f, 1.f) * men);
    losses.Armour = Text::ToInt(Random::Range(0.5f, 1.f) * armour);
    losses.Guns = Text::ToInt(Random::Range(0.5f, 1.f) * guns);
    return losses;
}

// Ships never get at the last fifth of a division's men.
GroundLosses WithinReach(GroundLosses losses, const Division &division, const GroundLosses &limits) {
    losses.Men = std::min(losses.Men, Text::ToInt(0.8f * static_cast<float>(division.Strength)));
    return losses.Within(limits).Within(GroundLosses::AllOf(division));
}

} // namespace

void SeaPass::BombardCoasts() {
    divisionsAt = {game.uman->dvn, game.lman->location.size()};
    lossLimits = GroundLosses::Limits(game);
    lossesToShips.resize(lossLimits.size());
    for (TaskForce *taskForce : game.uman->tf)
        if (taskForce && taskForce->Order && taskForce->Order->Type == Order::ORDER_BOMBARD &&
            taskForce->TotalShipCount() > 0 && !taskForce->Location->Ocean)
            Bombard(*taskForce);
}

void SeaPass::Bombard(TaskForce &taskForce) {
    const std::vector<Division *> enemies = EnemiesAt(taskForce);
    if (enemies.empty())
        return;
    Location &target = *taskForce.Location;
    float power = 0;
    for (const Ship *ship : taskForce.Ships)
        power += ship->Type->GunPower * ship->ExperienceModifier();
    power *= static_cast<float>(game.TimeIncrement);
    for (Division *division : enemies)
        StrikeTroops(taskForce, *division,
                     DrawLosses(power * 0.006f, power * 0.0024f / 100, power * 0.0024f / 40), " bombards ");

    target.AddDamage(taskForce.TotalGunPower() / 1000);
    for (Ship *ship : taskForce.Ships)
        ship->AddExperience(Random::Range(0.f, 2.f));
    Record(taskForce, false, true);
    const bool axis = taskForce.Team == Teams::AXIS;
    Headline(taskForce,
             {axis ? LocalisationManager::TEXT_AXIS_FLEET : LocalisationManager::TEXT_ALLIED_FLEET,
              LocalisationManager::TEXT_BOMBARDS,
              axis ? LocalisationManager::TEXT_ALLIED_FORCES : LocalisationManager::TEXT_AXIS_FORCES});
}

void SeaPass::StrikeTroops(const TaskForce &taskForce, Division &division, const GroundLosses &drawn,
                           const std::string &deed) {
    GroundLosses &limits = lossLimits[division.Index];
    const GroundLosses losses = WithinReach(drawn, division, limits);
    limits.Spend(losses);
    lossesToShips[division.Index] += losses;
    AAR &report = Report(taskForce);
    const float moraleLoss =
        losses.TakeFrom(division, game, *taskForce.Location, Unit::MORALE_LOSS_BOMBARDMENT);
    report.AddInvolvedDivision(&division, ActionDisplayDivision::ROLE_DEFENDING);
    report.AddInvolvedDivisionLosses(&division, losses.Men, losses.Armour, losses.Guns);
    report.AddLogLine(taskForce.Name + deed + division.Name + losses.CasualtyText(moraleLoss),
                      AAR::CATEGORY_BOMBARD);
}

void SeaPass::RaidConvoys() {
    for (TaskForce *taskForce : game.uman->tf)
        if (taskForce && taskForce->Order && taskForce->Order->Type == Order::ORDER_CONVOYATTACK &&
            taskForce->TotalShipCount() > 0 && !withdrawn[taskForce->Index])
            RaidConvoys(*taskForce);
}

void SeaPass::RaidConvoys(TaskForce &taskForce) {
    const Location &place = *taskForce.Location;
    const int enemy = Utilities::OtherTeam(taskForce.Team);
    if (place.Team == taskForce.Team && !place.Ocean) {
        Report(taskForce).AddLogLine(taskForce.Name + " fails to locate any " + Teams::GetDescriptor(enemy) +
                                         " merchant ships near " + place.Name,
                                     AAR::CATEGORY_BOMBARD);
        return;
    }

    const float strength = place.MerchantTraffic[enemy] * taskForce.TotalTorpedo() * 0.006f;
    int tonnageToSink = Text::ToInt(std::floor(strength * 280));
    std::vector<Prey> prey(taskForce.Ships.size());
    Prey total;
    while (tonnageToSink > 0 && total.Ships < MOST_MERCHANTS) {
        const int tonnage = Random::Range(30, 130) * 100;
        prey[Random::Range(0, static_cast<int>(prey.size()))].Add(tonnage);
        total.Add(tonnage);
        tonnageToSink -= tonnage;
    }
    if (total.Ships > 0)
        ReportRaid(taskForce, prey, total, Text::ToInt(std::floor(strength)));
}

void SeaPass::ReportRaid(TaskForce &taskForce, const std::vector<Prey> &prey, const Prey &total,
                         int industryLoss) {
    const int enemy = Utilities::OtherTeam(taskForce.Team);
    const std::string enemyName = Teams::GetDescriptor(enemy);
    AAR &report = Report(taskForce);
    Record(taskForce, true, false, true);
    report.AddMerchantLoss(enemy, total.Ships, total.Tonnage);
    const bool allied = taskForce.Team == Teams::ALLIED;
    Headline(taskForce, {allied ? LocalisationManager::TEXT_ALLIED_SUBMARINES
                                : LocalisationManager::TEXT_AXIS_SUBMARINES,
                         LocalisationManager::TEXT_ATTACK,
                         allied ? LocalisationManager::TEXT_AXIS_MERCHANT_CONVOYS
                                : LocalisationManager::TEXT_ALLIED_MERCHANT_CONVOYS});

    report.AddLogLine(taskForce.Name + " searches for " + enemyName + " merchant convoys near " +
                          taskForce.Location->Name,
                      AAR::CATEGORY_BOMBARD);
    for (std::size_t i = 0; i < prey.size(); ++i) {
        Ship &ship = *taskForce.Ships[i];
        const auto [ships, tonnage] = prey[i];
        report.AddLogLine("    " + ship.Name + " sinks " + Text::N0(ships) +
                              (ships == 1 ? " ship (" : " ships (") + Text::N0(tonnage) + " tons)",
                          AAR::CATEGORY_BOMBARD);
        ship.MerchantKills += ships;
        ship.MerchantTonnage += tonnage;
        ship.AddExperience(2 * static_cast<float>(ships));
    }
    report.AddLogLine("Total: " + Text::N0(total.Ships) +
                          (total.Ships == 1 ? " merchant ship (" : " merchant ships (") +
                          Text::N0(total.Tonnage) + " tons). " + enemyName +
                          " industry score this turn is reduced by " + std::to_string(industryLoss),
                      AAR::CATEGORY_BOMBARD);
    game.IndustryDamage[enemy] += industryLoss;
    report.IndustryDamage[enemy] += industryLoss;
}

// The troops still stand in the harbour that they are about to leave.
void SeaPass::AttackDepartingTroops() {
    for (const Order *order : game.order) {
        if (!order || order->Type != Order::ORDER_MOVE_SEATRANSPORT)
            continue;
        Division &division = *static_cast<Division *>(order->Unit);
        division.Entrenchment = 0;
        if (!division.AboardShips)
            continue;
        for (TaskForce *taskForce : taskForcesAt.At(*division.Location))
            if (taskForce->Team != division.Team && !withdrawn[taskForce->Index] &&
                Random::Range(0, 100) <= 49)
                AttackDeparture(*taskForce, division);
    }
}

void SeaPass::AttackDeparture(TaskForce &taskForce, Division &division) {
    const Location &harbour = *taskForce.Location;
    AAR &report = Report(taskForce);
    Record(taskForce, true);
    const float power = 3 * taskForce.TotalGunPower() + 3 * taskForce.TotalTorpedo();
    const GroundLosses losses =
        DrawLosses(power, power / 10, power * 0.125f).Within(GroundLosses::AllOf(division));
    const float moraleLoss = losses.TakeFrom(division, game, harbour, Unit::MORALE_LOSS_BOMBARDMENT);
    if (losses.Men > 0) {
        report.AddLogLine(taskForce.Name + " attacks transport ships carrying " + division.Name +
                              " leaving " + harbour.Name + losses.CasualtyText(moraleLoss),
                          AAR::CATEGORY_NAVALINTERCEPT);
        report.AddInvolvedDivision(&division, ActionDisplayDivision::ROLE_LEAVING);
    }
    const bool allied = taskForce.Team == Teams::ALLIED;
    Headline(taskForce,
             {allied ? LocalisationManager::TEXT_ALLIED_FLEET : LocalisationManager::TEXT_AXIS_FLEET,
              LocalisationManager::TEXT_ATTACK,
              allied == (harbour.Team == Teams::ALLIED) ? LocalisationManager::TEXT_RETREATING
                                                        : LocalisationManager::TEXT_DEPARTING,
              allied ? LocalisationManager::TEXT_AXIS_FORCES : LocalisationManager::TEXT_ALLIED_FORCES});
}

// Whoever is caught on the open sea: here even a fleet that has left its battle strikes.
void SeaPass::AttackTroopsAtSea() {
    divisionsAt = {game.uman->dvn, game.lman->location.size()};
    lossLimits = GroundLosses::Limits(game); // who has put to sea can no longer hide
    for (std::size_t i = 0; i < lossLimits.size(); ++i)
        lossLimits[i].Spend(lossesToShips[i]);
    for (TaskForce *taskForce : game.uman->tf) {
        if (!taskForce || taskForce->TotalShipCount() == 0 || !taskForce->Location->Ocean)
            continue;
        const float power = 2 * taskForce->TotalGunPower() + 80 * taskForce->TotalTorpedo();
        for (Division *division : EnemiesAt(*taskForce))
            StrikeTroops(*taskForce, *division,
                         DrawLosses(power * 0.2f, power * 0.08f / 100, power * 0.08f / 40),
                         " attacks transport ships carrying ");
    }
}

} // namespace quorvan
