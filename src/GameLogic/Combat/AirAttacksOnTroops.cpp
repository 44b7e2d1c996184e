// Aircraft against troops on their way: paratroopers, columns and landings. These phases follow the order
// table, since the troops still stand where they set out. Nobody shoots back.

#include "Combat/AirPass.h"

#include "LocalisationManager.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Order.h"
#include "platform/Random.h"
#include "platform/Text.h"

#include <array>
#include <vector>

namespace quorvan {

namespace {

// One draw each for men, tanks and guns.
GroundLosses DrawLosses(float men, float armour, float guns) {
    GroundLosses losses;
    losses.Men = Text::ToInt(Random::Range(0.4f, 0.6f) * men);
    losses.Armour = Text::ToInt(Random::Range(0.4f, 0.6f) * armour);
    losses.Guns = Text::ToInt(Random::Range(0.4f, 0.6f) * guns);
    return losses;
}

bool StaysClearOfTroops(const Squadron &squadron) {
    if (!squadron.Order)
        return false;
    const int code = squadron.Order->Type;
    return code == Order::ORDER_KAMIKAZE || code == Order::ORDER_NUCLEARSTRIKE || code == Order::ORDER_RECON;
}

std::string AttackHeadline(int attacker, const Location &target) {
    const std::string own = Teams::GetDescriptor(attacker) + " aircraft attack ";
    if (attacker == Teams::ALLIED)
        return target.Team == Teams::ALLIED
                   ? own + "invading " + LocalisationManager::GetString(LocalisationManager::TEXT_AXIS_FORCES)
                   : own + Teams::GetDescriptor(Teams::AXIS) + " reinforcements";
    return target.Team == Teams::ALLIED
               ? own + "arriving " + Teams::GetDescriptor(Teams::ALLIED) + " reinforcements"
               : own + "invading " + LocalisationManager::GetString(LocalisationManager::TEXT_ALLIED_FORCES);
}

} // namespace

void AirPass::InterceptParadrops() {
    for (const Order *order : game.order) {
        if (!order || order->Type != Order::ORDER_PARADROP)
            continue;
        Division &division = *static_cast<Division *>(order->Unit);
        const Location &zone = *order->Location;
        for (Squadron *patrol : squadronsOver.At(zone)) {
            if (patrol->Team == division.Team || !IsOnPatrol(*patrol) || !IsFighter(*patrol) ||
                patrol->Grounded || AircraftLeft(*patrol) <= 0)
                continue;
            const float power = patrol->Type->Armament * static_cast<float>(AircraftLeft(*patrol)) * 30;
            const GroundLosses losses =
                DrawLosses(power, power / 50, power / 50).Within(GroundLosses::AllOf(division));
            const float moraleLoss = losses.TakeFrom(division, game, zone, Unit::MORALE_LOSS_AIRSTRIKE);
            Record(*patrol,
                   zone.Ocean ? ActionDisplaySquadron::ROLE_INTERCEPT_NAVALSTRIKE
                              : ActionDisplaySquadron::ROLE_INTERCEPT_STRIKE,
                   ActionDisplaySquadron::FATE_SUCCESS);
            Log(zone,
                "Transport aircraft carrying " + division.Name + " intercepted by " + WithType(*patrol) +
                    " over " + zone.Name + losses.CasualtyText(moraleLoss),
                AAR::CATEGORY_INTERCEPT);
            Headline(zone, Teams::GetDescriptor(patrol->Team) + " aircraft intercept " +
                               Teams::GetDescriptor(division.Team) + " paratroopers");
        }
    }
}

void AirPass::LandParatroopers() {
    for (const Order *order : game.order) {
        if (!order || order->Type != Order::ORDER_PARADROP)
            continue;
        Division &division = *static_cast<Division *>(order->Unit);
        if (division.Strength >= 1)
            LandParatroopers(division, *order->Location);
        division.Location = order->Location;
    }
}

void AirPass::LandParatroopers(Division &division, const Location &zone) {
    AAR &report = game.ReportOf(&zone);
    report.AddInvolvedDivision(&division, ActionDisplayDivision::ROLE_ATTACKING);
    for (int transports = 0; transports < 2; ++transports) // two groups fill the sky of the replay better
        report.AddTransportSquadron(&division, ActionDisplaySquadron::FATE_SUCCESS, division.Location,
                                    game.date);

    GroundLosses losses;
    losses.Men = Text::ToInt(Random::Range(0.03f, 0.08f) * static_cast<float>(division.Strength));
    losses.Guns = Text::ToInt(Random::Range(0.1f, 0.25f) * static_cast<float>(division.Guns));
    losses.Armour = Text::ToInt(Random::Range(0.1f, 0.5f) * static_cast<float>(division.Armour));
    Log(zone, "Paratroopers from " + division.Name + " land in " + zone.Name, AAR::CATEGORY_INTERCEPT);
    Headline(zone, Teams::GetDescriptor(division.Team) + " paratroopers land in " + zone.Name);
    report.Interesting = true;
    if (!losses.Any())
        return;
    losses.Book(division, game, zone);
    Log(zone, "Losses during jump: " + losses.ToText(), AAR::CATEGORY_INTERCEPT);
}

// Many aircraft over a place can cost an army more on its way there than the battle does, so the report tells
// the one apart from the other.
void AirPass::AttackMovingTroops() {
    std::vector<std::array<GroundLosses, 2>> losses(game.lman->location.size()); // by place and team
    for (const Order *order : game.order) {
        if (!order ||
            (order->Type != Order::ORDER_MOVE_GROUND && order->Type != Order::ORDER_MOVE_SEATRANSPORT))
            continue;
        Division &division = *static_cast<Division *>(order->Unit);
        const Location &target = *order->Location;
        for (Squadron *squadron : squadronsOver.At(target))
            if (squadron->Team != division.Team && !squadron->Grounded && AircraftLeft(*squadron) > 0 &&
                !StaysClearOfTroops(*squadron))
                losses[target.LocationManagerIndex][division.Team] +=
                    AttackOnTheWay(*squadron, division, target);
    }
    for (const Location *target : game.lman->location)
        for (const int team : {Teams::AXIS, Teams::ALLIED})
            if (const GroundLosses &lost = losses[target->LocationManagerIndex][team]; lost.Any())
                Headline(*target, Teams::GetDescriptor(team) + " losses on the way: " + lost.ToText());
}

GroundLosses AirPass::AttackOnTheWay(Squadron &squadron, Division &division, const Location &target) {
    const AircraftType &type = *squadron.Type;
    float power = (type.Maneuverability + static_cast<float>(Random::Range(0, 40))) / 5 *
                  static_cast<float>(AircraftLeft(squadron)) *
                  (type.Armament + type.BombLoad * type.Maneuverability / 1000);
    if (!division.AboardShips) // a column finds cover
        power /= 5;
    const GroundLosses losses =
        DrawLosses(power / 20, power / 600, power / 600).Within(GroundLosses::AllOf(division));
    const float moraleLoss = losses.TakeFrom(division, game, target, Unit::MORALE_LOSS_AIRSTRIKE);
    Record(squadron,
           division.AboardShips ? ActionDisplaySquadron::ROLE_NAVALSTRIKE
                                : ActionDisplaySquadron::ROLE_STRIKE,
           ActionDisplaySquadron::FATE_SUCCESS);
    Log(target,
        division.Name + " attacked by " + WithType(squadron) + " while " +
            (division.AboardShips ? "landing in " : "marching towards ") + target.Name +
            losses.CasualtyText(moraleLoss),
        AAR::CATEGORY_INTERCEPT);
    Headline(target, AttackHeadline(squadron.Team, target));
    return losses;
}

} // namespace quorvan
