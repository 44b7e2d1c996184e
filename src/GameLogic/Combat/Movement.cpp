// The moves of the turn take effect, and fleets fall upon the troops that come ashore.

#include "Combat/SeaPass.h"

#include "LocalisationManager.h"
#include "Model/Location.h"
#include "Model/Order.h"
#include "Model/Teams.h"
#include "platform/Random.h"
#include "platform/Text.h"

namespace quorvan {

namespace {

std::string LandingHeadline(int attacker, const Location &beach) {
    const std::string fleet =
        LocalisationManager::GetString(attacker == Teams::ALLIED ? LocalisationManager::TEXT_ALLIED_FLEET
                                                                 : LocalisationManager::TEXT_AXIS_FLEET);
    const std::string troops = Teams::GetDescriptor(attacker == Teams::ALLIED ? Teams::AXIS : Teams::ALLIED);
    const bool invaded = (attacker == Teams::ALLIED) == (beach.Team == Teams::ALLIED);
    return invaded ? fleet + " intercepts invading " + troops + " forces"
                   : fleet + " intercepts " + troops + " reinforcements";
}

} // namespace

// Nothing stops a move any more, whatever the unit has lost on the way. Even one that was destroyed in the
// air fighting still shows up in the report of its destination.
void SeaPass::MoveUnits() {
    for (const Order *order : game.order) {
        if (!order)
            continue;
        const bool marches = order->Type == Order::ORDER_MOVE_GROUND;
        const bool sails = order->Type == Order::ORDER_MOVE_SEATRANSPORT;
        if (!marches && !sails && order->Type != Order::ORDER_REBASE)
            continue;
        order->Unit->Location = order->Location;
        if (marches)
            ReportMarch(*static_cast<Division *>(order->Unit));
        if (sails)
            Land(*static_cast<Division *>(order->Unit));
    }
}

// "Allied forces" come to take a place, "Allied reinforcements" to one that their side holds.
const std::string &SeaPass::ArrivalText(const Division &division) {
    const bool allied = division.Team == Teams::ALLIED;
    if (allied == (division.Location->Team == Teams::ALLIED))
        return LocalisationManager::GetString(allied ? LocalisationManager::TEXT_ALLIED_REINFORCEMENTS
                                                     : LocalisationManager::TEXT_AXIS_REINFORCEMENTS);
    return LocalisationManager::GetString(allied ? LocalisationManager::TEXT_ALLIED_FORCES
                                                 : LocalisationManager::TEXT_AXIS_FORCES);
}

void SeaPass::ReportMarch(const Division &division) {
    const Location &place = *division.Location;
    AAR &report = game.ReportOf(&place);
    const bool friendly = (division.Team == Teams::ALLIED) == (place.Team == Teams::ALLIED);
    report.AddInvolvedDivision(&division, ActionDisplayDivision::ROLE_ATTACKING);
    report.HistoryString.push_back(ArrivalText(division) + " " +
                                   LocalisationManager::GetString(friendly
                                                                      ? LocalisationManager::TEXT_MOVE_TO
                                                                      : LocalisationManager::TEXT_ATTACK) +
                                   " " + place.Name);
}

void SeaPass::Land(Division &division) {
    const Location &place = *division.Location;
    AAR &report = game.ReportOf(&place);
    if (place.Ocean) {
        report.HistoryString.push_back(Teams::GetDescriptor(division.Team) + " troops transported through " +
                                       place.Name);
        report.AddInvolvedDivision(&division, ActionDisplayDivision::ROLE_LEAVING);
        return;
    }
    report.AddInvolvedDivision(&division, ActionDisplayDivision::ROLE_LANDING);
    report.HistoryString.push_back(ArrivalText(division) + " land in " + place.Name);
    for (TaskForce *taskForce : taskForcesAt.At(place))
        if (taskForce->Team != division.Team && !withdrawn[taskForce->Index])
            AttackLanding(*taskForce, division);
}

void SeaPass::AttackLanding(TaskForce &taskForce, Division &division) {
    const Location &beach = *division.Location;
    AAR &report = game.ReportOf(&beach);
    Record(taskForce, true);
    const float power = 6 * taskForce.TotalGunPower() + 6 * taskForce.TotalTorpedo();
    GroundLosses losses;
    losses.Men = Text::ToInt(power * Random::Range(0.4f, 0.6f));
    losses.Armour = Text::ToInt(power * Random::Range(0.4f, 0.6f) / 160);
    losses.Guns = Text::ToInt(power * Random::Range(0.4f, 0.6f) / 140);
    losses = losses.Within(GroundLosses::AllOf(division));
    const float moraleLoss = losses.TakeFrom(division, game, beach, Unit::MORALE_LOSS_BOMBARDMENT);
    if (losses.Men > 0)
        report.AddLogLine(taskForce.Name + " attacks transport ships carrying " + division.Name +
                              " en route to " + beach.Name + losses.CasualtyText(moraleLoss),
                          AAR::CATEGORY_NAVALINTERCEPT);
    report.HistoryString.push_back(LandingHeadline(taskForce.Team, beach));
}

} // namespace quorvan
