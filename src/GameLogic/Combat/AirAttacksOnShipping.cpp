// Squadrons against warships and merchant convoys.

#include "Combat/AirPass.h"

#include "Model/Location.h"
#include "Model/Utilities.h"
#include "platform/Random.h"
#include "platform/Text.h"

#include <algorithm>
#include <cmath>
#include <span>

namespace quorvan {

namespace {

constexpr std::array<const char *, 5> ENDINGS{
    " sinks from battle damage", " magazine explodes", " floods rapidly and capsizes",
    " abandoned due to heavy damage", " abandoned due to uncontrollable fires"};
constexpr std::span<const char *const> TORPEDO_ENDINGS{ENDINGS.data(), 4};

struct Bomb {
    const char *Name;
    float Weight;
};

Bomb BombOf(const Squadron &squadron) {
    const bool axis = squadron.Team == Teams::AXIS;
    if (squadron.Type->BombLoad < 100)
        return {axis ? "50kg bomb" : "100lb bomb", 401};
    if (squadron.Type->BombLoad < 250)
        return {axis ? "100kg bomb" : "250lb bomb", 801};
    return {axis ? "250kg bomb" : "500lb bomb", 2001};
}

// Pilots look for the big ships: of several that catch their eye they tend to keep the heaviest.
Ship &PickShip(const TaskForce &target, int glances) {
    const int count = target.TotalShipCount();
    Ship *pick = target.Ships[Random::Range(0, count)];
    for (int i = 0; i < glances; ++i) {
        Ship *other = target.Ships[Random::Range(0, count)];
        if (other->Type->Tonnage > pick->Type->Tonnage && Random::Range(0, 100) <= 49)
            pick = other;
    }
    return *pick;
}

void ReportSinking(GameLogic &game, TaskForce &taskForce, Ship &ship, std::span<const char *const> endings) {
    AAR &report = game.ReportOf(taskForce.Location);
    report.AddLogLine(ship.FullName() + endings[Random::Range(0, static_cast<int>(endings.size()))],
                      AAR::CATEGORY_STRIKE);
    game.AddSeaLoss(&taskForce, &ship);
    report.AddLoss(&ship);
    report.AddInvolvedTaskForceLosses(&ship, taskForce.Index);
}

std::string FlakText(const Squadron &squadron, int losses) {
    return std::to_string(losses) + "x " + squadron.Type->Name + " are destroyed by flak";
}

} // namespace

void AirPass::FlyKamikazeRaid(Squadron &squadron) {
    TaskForce *target = FindKamikazeTarget(squadron);
    if (!target)
        return ReportFailedSearch(squadron);
    const Location &place = *squadron.Location;
    const std::string enemy = Teams::GetDescriptor(target->Team);
    game.ReportOf(&place).AddInvolvedTaskForce(target, target->Index, false, false, false);

    const int flakLosses = std::min(FlakHits(squadron, *target, 0.5f), AircraftLeft(squadron) / 2);
    Pending(squadron) += flakLosses;
    const int attacks = AircraftLeft(squadron) + Random::Range(0, flakLosses);

    int sunk = 0;
    if (target->TotalShipCount() > 0) {
        Log(place, squadron.Name + " launches kamikaze attacks on " + target->Name, AAR::CATEGORY_STRIKE);
        if (flakLosses > 0)
            Log(place, FlakText(squadron, flakLosses), AAR::CATEGORY_STRIKE);
    }
    for (int i = 0; i < attacks && target->TotalShipCount() > 0; ++i) {
        Ship &ship = PickShip(*target, 4);
        if (Random::Range(0, 100) > 24)
            continue;
        const bool sinks = ship.ApplyDamage(static_cast<float>(Random::Range(5000, 10000)));
        Log(place, ship.FullName() + " hit by " + squadron.Type->Name + " kamikaze ", AAR::CATEGORY_STRIKE);
        if (!sinks)
            continue;
        ReportSinking(game, *target, ship, ENDINGS);
        ++sunk;
    }
    if (sunk == 0)
        Log(place, "No ships sunk", AAR::CATEGORY_STRIKE);

    Record(squadron, ActionDisplaySquadron::ROLE_KAMIKAZE,
           Fate(squadron, ActionDisplaySquadron::FATE_SUCCESS));
    Headline(place, Teams::GetDescriptor(squadron.Team) + " kamikazes attack " + enemy + " fleet");
    Pending(squadron) = squadron.Strength;
}

// The heaviest enemy task force that is found and does not get away.
TaskForce *AirPass::FindKamikazeTarget(const Squadron &squadron) {
    TaskForce *target = nullptr;
    float heaviest = 0;
    for (TaskForce *candidate : taskForcesAt.At(*squadron.Location)) {
        if (candidate->Team == squadron.Team || candidate->TotalTonnage() <= heaviest)
            continue;
        const float intelligence = squadron.Location->IntelLevel[squadron.Team];
        const float visible =
            (intelligence + (candidate->SubmarineGroup() ? 15 : 60)) * static_cast<float>(game.TimeIncrement);
        const bool detected = visible > static_cast<float>(Random::Range(0, 100));
        if (Escapes(squadron, *candidate, detected) || !detected)
            continue;
        target = candidate;
        heaviest = candidate->TotalTonnage();
    }
    return target;
}

void AirPass::StrikeShips(Squadron &squadron) {
    const Location &place = *squadron.Location;
    bool attacked = false;
    for (TaskForce *target : taskForcesAt.At(place)) {
        if (target->Team == squadron.Team)
            continue;
        game.ReportOf(&place).AddInvolvedTaskForce(target, target->Index, false, false, false);
        const bool detected = IsDetected(squadron, *target);
        if (Escapes(squadron, *target, detected) || !detected)
            continue;
        AttackTaskForce(squadron, *target);
        attacked = true;
    }
    if (place.SupplyType != Location::SUPPLY_NONE && (place.Team != squadron.Team || place.Ocean))
        AttackConvoys(squadron);
    if (attacked)
        return;
    const auto isEnemy = [&squadron](const Division *division) { return division->Team != squadron.Team; };
    if (place.Ocean && std::ranges::any_of(divisionsAt.At(place), isEnemy))
        StrikeTroops(squadron); // aboard their transports
    else
        ReportFailedSearch(squadron);
}

bool AirPass::IsDetected(const Squadron &squadron, const TaskForce &target) const {
    const float intelligence = squadron.Location->IntelLevel[squadron.Team];
    const float eyes = static_cast<float>(Random::Range(0, 100));
    if (!target.SubmarineGroup())
        return (intelligence + 60) * 9 > eyes;
    // Submarines that hunt convoys give themselves away.
    const bool hunting = target.Order && target.Order->Type == Order::ORDER_CONVOYATTACK;
    return (intelligence + 15) * 6 > eyes ||
           (hunting && (intelligence + 20) * 15 > static_cast<float>(Random::Range(0, 100)));
}

// A fleet under way may be gone when the aircraft arrive.
bool AirPass::Escapes(const Squadron &squadron, const TaskForce &target, bool detected) const {
    if (!target.Order || target.TotalShipCount() == 0 || target.Order->Location == target.Location)
        return false;
    if (target.MaxSpeed() <= static_cast<float>(Random::Range(0, 100)) || !detected)
        return false;
    Log(*target.Location, target.Name + " escapes before " + squadron.Name + " arrives",
        AAR::CATEGORY_STRIKE);
    return true;
}

void AirPass::AttackTaskForce(Squadron &squadron, TaskForce &target) {
    const Location &place = *squadron.Location;
    const float days = static_cast<float>(game.TimeIncrement);
    const int flakLosses = std::min(FlakHits(squadron, target, days * 0.01f), AircraftLeft(squadron));
    Pending(squadron) += flakLosses;
    const int attacks = squadron.Strength - Random::Range(0, Pending(squadron));

    if (target.TotalShipCount() > 0) {
        Log(place, squadron.Name + " attacks " + target.Name, AAR::CATEGORY_STRIKE);
        if (flakLosses > 0)
            Log(place, FlakText(squadron, flakLosses), AAR::CATEGORY_STRIKE);
    }
    for (int i = 0; i < attacks && target.TotalShipCount() > 0; ++i) {
        const bool sunk = AttackShip(squadron, target, PickShip(target, 6));
        if (!sunk && target.SubmarineGroup() && Random::Range(0, 100) <= 9) {
            Log(place, target.Name + " dives to evade attacking aircraft", AAR::CATEGORY_STRIKE);
            break;
        }
    }

    Record(squadron, ActionDisplaySquadron::ROLE_NAVALSTRIKE,
           Fate(squadron, ActionDisplaySquadron::FATE_SUCCESS));
    Headline(place, Teams::GetDescriptor(squadron.Team) + " aircraft strike " +
                        Teams::GetDescriptor(target.Team) + " fleet");
}

// One aircraft uses guns, bombs and torpedo in turn, until the ship goes down. True when it did.
bool AirPass::AttackShip(Squadron &squadron, TaskForce &target, Ship &ship) {
    const AircraftType &type = *squadron.Type;
    const WarshipType &prey = *ship.Type;
    const Location &place = *squadron.Location;
    const float days = static_cast<float>(game.TimeIncrement);
    const auto sinks = [&](float damage) {
        if (!ship.ApplyDamage(damage))
            return false;
        squadron.AddExperience(2);
        squadron.AddKill(&prey);
        return true;
    };

    if (type.Armament > 0) {
        const float aim = std::floor(type.Maneuverability + 10) * (prey.Submarine ? 0.6f : 1.f);
        const float factor = Random::Range(0, 100) == 0 ? 2 : 1;
        float damage = 0;
        if (aim > static_cast<float>(Random::Range(0, 120)))
            damage = factor * (Random::Range(0.3f, 0.7f) * type.Armament * 60);
        if (sinks(damage)) {
            Log(place, type.Name + " strafes " + ship.FullName(), AAR::CATEGORY_STRIKE);
            ReportSinking(game, target, ship, ENDINGS);
            return true;
        }
    }

    if (type.BombLoad > 0) {
        const Bomb bomb = BombOf(squadron);
        float chance = (type.BombLoad / 120 * 8 + 3 + type.Maneuverability * 6 - 5 * prey.Speed) * 0.0625f;
        if (prey.Submarine)
            chance *= type.Range / 10000 + 0.3f;
        chance *= squadron.GetExperienceModifier();
        const bool critical = Random::Range(0, 100) < 20;
        float damage = 0;
        if (Random::Range(0.f, 100.f) < chance) {
            damage = (critical ? 6 : 1) * (bomb.Weight * Random::Range(0.5f, 1.f)) * days * 0.1f;
            Log(place,
                type.Name + " hits " + (critical ? ship.GetHitLocation() + " of " : "") + ship.FullName() +
                    " with " + bomb.Name,
                AAR::CATEGORY_STRIKE);
        }
        if (sinks(damage)) {
            ReportSinking(game, target, ship, ENDINGS);
            return true;
        }
    }

    if (type.TorpedoLoad > 0 && !prey.Submarine) {
        const bool critical = Random::Range(0, 100) < 20;
        const float aim =
            (type.Maneuverability * 0.2f + 30 - prey.Speed) * 0.5f * squadron.GetExperienceModifier();
        float damage = 0;
        if (aim > static_cast<float>(Random::Range(0, 120))) {
            damage = (critical ? 3 : 1) * (type.TorpedoLoad * 7) * days * 0.1f;
            Log(place,
                type.Name + (critical ? " scores critical hit on " : " hits ") + ship.FullName() +
                    " with torpedo",
                AAR::CATEGORY_STRIKE);
        }
        if (sinks(damage)) {
            ReportSinking(game, target, ship, TORPEDO_ENDINGS);
            return true;
        }
    }
    return false;
}

void AirPass::AttackConvoys(Squadron &squadron) {
    const Location &place = *squadron.Location;
    const AircraftType &type = *squadron.Type;
    AAR &report = game.ReportOf(&place);
    const int enemy = Utilities::OtherTeam(squadron.Team);
    const std::string enemyName = Teams::GetDescriptor(enemy);
    const float days = static_cast<float>(game.TimeIncrement);
    const float aircraft = static_cast<float>(squadron.Strength - Random::Range(0, Pending(squadron)));
    const float traffic = place.MerchantTraffic[enemy] * 0.01f;

    float power = 0;
    if (type.Armament > 0)
        power += Random::Range(0.3f, 0.7f) * aircraft * type.Armament * 40 * days * 0.1f;
    if (type.BombLoad > 0)
        power += (type.BombLoad / 120 * 8 + 3 + type.Maneuverability * 6 - 50) * 0.0625f *
                 (Random::Range(0.3f, 0.7f) * (type.BombLoad * 8 + 1) * days * 0.1f * 0.01f) * aircraft;
    if (type.TorpedoLoad > 0)
        power +=
            type.TorpedoLoad * 7 * ((type.Maneuverability * 0.2f + 30 - 10) / 120) * days * 0.1f * aircraft;

    int tonnageToSink = Text::ToInt(std::floor(power * (traffic * (Random::Range(0.f, 1.f) * 0.7f))));
    int ships = 0;
    int tonnage = 0;
    for (; tonnageToSink >= 1 && ships < 1000; ++ships) {
        const int merchant = Random::Range(30, 130) * 100;
        tonnage += merchant;
        tonnageToSink -= merchant;
    }
    if (tonnage == 0)
        return;

    Record(squadron, ActionDisplaySquadron::ROLE_NAVALSTRIKE, ActionDisplaySquadron::FATE_SUCCESS, true);
    report.AddMerchantLoss(enemy, ships, tonnage);
    Headline(place,
             Teams::GetDescriptor(squadron.Team) + " aircraft attack " + enemyName + " merchant convoys");
    const float daysPerTurn = static_cast<float>(std::max(game.DisplayTimeIncrement, 1));
    const int industryLoss = Text::ToInt(std::floor(traffic * power / (daysPerTurn * 400 * 0.05f)));
    Log(place, squadron.Name + " attacks " + enemyName + " merchant convoys near " + place.Name,
        AAR::CATEGORY_STRIKE);
    Log(place,
        "Total sunk: " + Text::N0(ships) + (ships == 1 ? " merchant ship (" : " merchant ships (") +
            Text::N0(tonnage) + " tons). " + enemyName + " industry score this turn is reduced by " +
            std::to_string(industryLoss),
        AAR::CATEGORY_STRIKE);
    game.IndustryDamage[enemy] += industryLoss;
    report.IndustryDamage[enemy] += industryLoss;
}

int AirPass::FlakHits(const Squadron &squadron, const TaskForce &target, float shotsPerGun) {
    const float odds = 5 / (squadron.Experience + 50);
    int hits = 0;
    for (Ship *ship : target.Ships) {
        const int shots = Text::ToInt(std::ceil(ship->Type->AA * ship->ExperienceModifier() * shotsPerGun));
        for (int shot = 0; shot < shots; ++shot)
            if (odds > static_cast<float>(Random::Range(0, 100))) {
                ++ship->FlakKills;
                ++hits;
            }
    }
    return hits;
}

void AirPass::ReportFailedSearch(const Squadron &squadron) const {
    const Location &place = *squadron.Location;
    Log(place,
        squadron.Name + " fails to locate " + Teams::GetDescriptor(Utilities::OtherTeam(squadron.Team)) +
            " ships near " + place.Name,
        AAR::CATEGORY_STRIKE);
}

} // namespace quorvan
