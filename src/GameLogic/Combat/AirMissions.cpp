// What squadrons do over land once they have reached their target.

#include "Combat/AirPass.h"

#include "LocalisationManager.h"
#include "Model/Location.h"
#include "Model/UnitManager.h"
#include "Model/Utilities.h"
#include "platform/Random.h"
#include "platform/Text.h"

#include <algorithm>
#include <cmath>
#include <map>

namespace quorvan {

namespace {

constexpr std::array<const char *, 5> BOMBING_TARGETS{"industrial facilities", "transportation facilities",
                                                      "oil storage facilities", "military facilities",
                                                      "supply depots"};

// In a winter storm the weather's factor falls below nothing; a raid then does no harm, but never good.
float FlyingWeather(const Location &location) {
    return std::max(location.GetAirUnitEffectiveness(), 0.f);
}

// The damage that a bomb load does to a place; more where there is more to hit.
int BombDamage(const Squadron &squadron, int aircraft) {
    const Location &target = *squadron.Location;
    return Text::ToInt(squadron.Type->BombLoad *
                       (FlyingWeather(target) * (static_cast<float>(target.EffectiveBaseSize()) / 100) *
                        static_cast<float>(aircraft)) /
                       360);
}

float BombTonnage(const Squadron &squadron, int aircraft) {
    return squadron.Type->BombLoad * static_cast<float>(aircraft) * 2 * 0.001f;
}

// Aircraft in the air are hard to catch on an airfield.
float AirfieldExposure(const Squadron &victim) {
    return !victim.Order || victim.Grounded ? 1.3f : 0.4f;
}

const std::string &AircraftOf(int team) {
    return LocalisationManager::GetString(team == Teams::ALLIED ? LocalisationManager::TEXT_ALLIED_AIRCRAFT
                                                                : LocalisationManager::TEXT_AXIS_AIRCRAFT);
}

} // namespace

void AirPass::FlyMissions() {
    lossLimits = GroundLosses::Limits(game);
    for (Squadron *squadron : game.uman->sqn)
        if (squadron && squadron->Order && !squadron->Grounded && AircraftLeft(*squadron) > 0)
            FlyMission(*squadron);
}

void AirPass::FlyMission(Squadron &squadron) {
    switch (squadron.Order->Type) {
    case Order::ORDER_RECON:
        return Reconnoitre(squadron);
    case Order::ORDER_STRATEGICBOMBING:
        return BombIndustry(squadron);
    case Order::ORDER_STRIKE:
        return StrikeGroundTargets(squadron);
    case Order::ORDER_KAMIKAZE:
        return FlyKamikazeRaid(squadron);
    case Order::ORDER_NAVALSTRIKE:
        return StrikeShips(squadron);
    case Order::ORDER_NUCLEARSTRIKE:
        return DropNuclearBomb(squadron);
    default:
        return;
    }
}

void AirPass::Reconnoitre(Squadron &squadron) {
    const Location &target = *squadron.Location;
    AAR &report = game.ReportOf(&target);
    Headline(target, AircraftOf(squadron.Team) + " conduct reconnaissance");
    report.Interesting = true;
    Record(squadron, ActionDisplaySquadron::ROLE_RECON, ActionDisplaySquadron::FATE_SUCCESS);
    for (const Division *division : divisionsAt.At(target))
        if (division->Team != squadron.Team)
            report.AddInvolvedDivision(division, ActionDisplayDivision::ROLE_DEFENDING);
    squadron.AddExperience(2);
}

void AirPass::BombIndustry(Squadron &squadron) {
    Location &target = *squadron.Location;
    AAR &report = game.ReportOf(&target);

    int guns = 0;
    for (const Division *division : divisionsAt.At(target))
        if (division->Team != squadron.Team) {
            report.AddInvolvedDivision(division, ActionDisplayDivision::ROLE_DEFENDING);
            guns += division->Guns;
        }
    const int shotDown = Text::ToInt(Random::Range(0.f, static_cast<float>(guns) / 70));
    Pending(squadron) = std::min(Pending(squadron) + shotDown, squadron.Strength);

    const int damage = BombDamage(squadron, AircraftLeft(squadron));
    game.IndustryDamage[target.Team] += damage;
    report.IndustryDamage[target.Team] += damage;
    const float baseDamage = target.AddDamage(static_cast<float>(damage) / 10);
    squadron.BombTonnage += BombTonnage(squadron, AircraftLeft(squadron));
    if (damage <= 0 && shotDown <= 0)
        return;

    squadron.AddExperience(2);
    std::string line = squadron.Name + " bombs " + BOMBING_TARGETS[Random::Range(0, 5)] +
                       " (industry damage: " + std::to_string(damage) + ", base damage " +
                       Text::N0(baseDamage) + "%)";
    if (shotDown > 0)
        line += ". " + std::to_string(shotDown) + "x " + squadron.Type->Name + " are destroyed by flak";
    Log(target, line, AAR::CATEGORY_STRIKE);
    Headline(target, AircraftOf(squadron.Team) + " conduct strategic bombing");
    report.Interesting = true;
    Record(squadron, ActionDisplaySquadron::ROLE_STRIKE, ActionDisplaySquadron::FATE_SUCCESS);
}

void AirPass::StrikeGroundTargets(Squadron &squadron) {
    Location &target = *squadron.Location;
    const float power = StrikeTroops(squadron);
    if (target.Team != squadron.Team && !target.Ocean) {
        BombAirfields(squadron);
        target.InterdictionPower[squadron.Team] += power;
        squadron.BombTonnage += BombTonnage(squadron, AircraftLeft(squadron));
    }
    target.AddDamage(static_cast<float>(BombDamage(squadron, AircraftLeft(squadron))) / 100);
}

// Strikes every enemy division at the target. Returns the power spent on them, which also cuts supply lines.
float AirPass::StrikeTroops(Squadron &squadron) {
    const Location &target = *squadron.Location;
    const AircraftType &type = *squadron.Type;
    AAR &report = game.ReportOf(&target);
    const int enemy = Utilities::OtherTeam(squadron.Team);
    const auto present = divisionsAt.At(target);
    const int enemies = static_cast<int>(std::count_if(
        present.begin(), present.end(), [&](const Division *division) { return division->Team == enemy; }));

    const float distanceFactor =
        2000 / (Utilities::DistanceBetween(homeBase[squadron.Index], &target) + 2000);
    const float weather = FlyingWeather(target);

    GroundLosses total;
    int totalFlakLosses = 0;
    float totalPower = 0;
    float totalMoraleLoss = 0;
    for (Division *division : present) {
        if (division->Team != enemy)
            continue;
        // Half of the aircraft hit by flak fall before they reach the target.
        const int flakLosses = FlakLosses(squadron, *division);
        Pending(squadron) += flakLosses - flakLosses / 2;

        const float aircraft = static_cast<float>(AircraftLeft(squadron));
        const float strike = StrikePower(squadron);
        const float luck = Random::Range(0.8f, 1.2f);
        const float power = distanceFactor * strike * (1 - division->Entrenchment / 250) * weather;
        const float armourPower = distanceFactor * luck * ((type.Maneuverability + 40) / 100 * aircraft) *
                                  (type.BombLoad + static_cast<float>(type.Rockets) * 100 +
                                   type.Armament * type.MaxWeaponCalibre * type.MaxWeaponCalibre / 20) *
                                  0.1f * weather;
        GroundLosses losses;
        if (power > 1) {
            losses = LossesFromStrike(power, armourPower, enemies);
            squadron.AddExperience(1);
        }
        GroundLosses &limits = lossLimits[division->Index];
        if (losses.Men > limits.Men && !target.Ocean)
            Headline(target, Teams::GetDescriptor(enemy) + " troops find cover from further bombs");
        losses = losses.Within(GroundLosses::AllOf(*division)).Within(limits);
        limits.Spend(losses);
        totalMoraleLoss += losses.TakeFrom(*division, game, target, Unit::MORALE_LOSS_AIRSTRIKE);
        report.AddInvolvedDivision(division, target.Ocean ? ActionDisplayDivision::ROLE_LEAVING
                                                          : ActionDisplayDivision::ROLE_DEFENDING);
        report.AddInvolvedDivisionLosses(division, losses.Men, losses.Armour, losses.Guns);
        Pending(squadron) += flakLosses / 2;

        Record(squadron,
               target.Ocean ? ActionDisplaySquadron::ROLE_NAVALSTRIKE : ActionDisplaySquadron::ROLE_STRIKE,
               Fate(squadron, ActionDisplaySquadron::FATE_SUCCESS));
        Headline(target, Teams::GetDescriptor(squadron.Team) + " aircraft strike " +
                             LocalisationManager::GetString(squadron.Team == Teams::ALLIED
                                                                ? LocalisationManager::TEXT_AXIS_FORCES
                                                                : LocalisationManager::TEXT_ALLIED_FORCES));
        total += losses;
        totalFlakLosses += flakLosses;
        totalPower += power;
    }

    if (!total.Any() && totalFlakLosses <= 0)
        return totalPower;
    std::string line = squadron.Name + " (" + std::to_string(squadron.Strength) + "x " + type.Name +
                       ") strikes " + Teams::GetDescriptor(enemy) +
                       " forces;\n\tCasualties: " + total.ToText() +
                       "\n\tMorale loss: " + Text::F0(totalMoraleLoss / static_cast<float>(enemies)) + "%";
    if (totalFlakLosses > 0)
        line += "\n\t" + std::to_string(totalFlakLosses) + "x " + type.Name + " are destroyed by flak";
    Log(target, line, AAR::CATEGORY_STRIKE);
    return totalPower;
}

int AirPass::FlakLosses(const Squadron &squadron, const Division &target) const {
    const float shots = static_cast<float>(target.Guns) * 0.03f * static_cast<float>(game.TimeIncrement);
    const int odds = 2 * Text::ToInt(std::floor(squadron.Type->BombLoad / 100 + 20));
    int hits = 0;
    for (int shot = 0; shots > static_cast<float>(shot); ++shot)
        hits += Random::Range(0, odds) == 0;
    return std::min(hits, AircraftLeft(squadron) / 2);
}

float AirPass::StrikePower(const Squadron &squadron) const {
    const AircraftType &type = *squadron.Type;
    const float aircraft = static_cast<float>(AircraftLeft(squadron));
    if (type.Class == AircraftType::LEVEL_BOMBER)
        return Random::Range(0.8f, 1.2f) * type.BombLoad * aircraft * 0.2f;
    return type.Maneuverability / 60 * Random::Range(0.6f, 1.4f) * type.BombLoad * aircraft +
           type.Armament * aircraft;
}

GroundLosses AirPass::LossesFromStrike(float power, float armourPower, int targets) const {
    const float days = static_cast<float>(game.TimeIncrement);
    const float share = static_cast<float>(std::max(targets, 1));
    GroundLosses losses;
    losses.Men = Text::ToInt(power / share * (Random::Range(0.5f, 1.f) * days * 0.021f));
    if (power / 500 > 1)
        losses.Guns = Text::ToInt(power / (share * 500) * (Random::Range(0.5f, 1.f) * days * 0.15f));
    if (armourPower / 200 > 1)
        losses.Armour = Text::ToInt(armourPower / (share * 200) * (Random::Range(0.5f, 1.f) * days * 0.3f));
    return losses;
}

std::vector<Squadron *> AirPass::SquadronsOnAirfields(const Squadron &raider) const {
    const Location &target = *raider.Location;
    const auto over = squadronsOver.At(target);
    const auto based = squadronsBasedAt.At(target);
    std::vector<Squadron *> victims;
    std::set_union(over.begin(), over.end(), based.begin(), based.end(), std::back_inserter(victims),
                   [](const Squadron *a, const Squadron *b) { return a->Index < b->Index; });
    std::erase_if(victims,
                  [&](const Squadron *victim) { return victim->Carrier || victim->Team == raider.Team; });
    return victims;
}

void AirPass::BombAirfields(Squadron &squadron) {
    const Location &target = *squadron.Location;
    const AircraftType &type = *squadron.Type;
    const std::string own = Teams::GetDescriptor(squadron.Team);
    const std::string enemy = Teams::GetDescriptor(Utilities::OtherTeam(squadron.Team));
    const float attack = std::sqrt((type.BombLoad + 10 * type.Maneuverability + 40 * type.Armament) *
                                   static_cast<float>(AircraftLeft(squadron)));

    std::map<int, int> destroyedByType; // in the order of the catalogue
    for (Squadron *victim : SquadronsOnAirfields(squadron)) {
        const float power = FlyingWeather(target) * AirfieldExposure(*victim) * 0.04f * attack;
        int destroyed = 0;
        if (power > 0)
            destroyed = Text::ToInt(
                power * (Random::Range(0.5f, 1.f) * static_cast<float>(game.TimeIncrement) * 0.1f));
        destroyed = std::max(std::min(destroyed, AircraftLeft(*victim) - 1), 0);
        game.AddAirLosses(victim, destroyed);
        game.ReportOf(&target).AddLoss(victim->Team, victim->Type, destroyed, false);
        destroyedByType[victim->Type->DictionaryIndex] += destroyed;
        Record(squadron, ActionDisplaySquadron::ROLE_STRIKE,
               Fate(squadron, ActionDisplaySquadron::FATE_SUCCESS));
        Headline(target, own + " aircraft bomb " + enemy + " airfields");
    }

    std::string losses;
    for (const auto &[index, count] : destroyedByType)
        if (count > 0)
            losses += "\n\t" + std::to_string(count) + "x " + AircraftDictionary::AcType[index].Name;
    if (losses.empty())
        return;
    const std::string place =
        target.Airfields.empty()
            ? enemy + " airfields in " + target.Name
            : target.Airfields[Random::Range(0, static_cast<int>(target.Airfields.size()))];
    Log(target, squadron.Name + " bombs " + place + " - losses: " + losses, AAR::CATEGORY_STRIKE);
}

void AirPass::DropNuclearBomb(Squadron &squadron) {
    Location &target = *squadron.Location;
    AAR &report = game.ReportOf(&target);
    Log(target, squadron.Name + " drops nuclear bomb on " + target.Name, AAR::CATEGORY_STRIKE);
    Headline(target,
             Teams::GetDescriptor(squadron.Team) + " aircraft drops nuclear weapon on " + target.Name);
    Record(squadron, ActionDisplaySquadron::ROLE_NUCLEARSTRIKE, ActionDisplaySquadron::FATE_SUCCESS);
    if (std::ranges::find(GameLogic::CriticalCities, target.Name) != GameLogic::CriticalCities.end())
        ++game.NuclearWeaponsUsed[target.Team];
    target.AddDamage(1000);

    for (Division *division : divisionsAt.At(target)) { // of both sides
        GroundLosses losses = GroundLosses::AllOf(*division);
        losses.Men = std::min(Text::ToInt(Random::Range(0.8f, 1.1f) * static_cast<float>(division->Strength)),
                              division->Strength);
        losses.TakeFrom(*division, game, target, Unit::MORALE_LOSS_AIRSTRIKE);
        report.AddInvolvedDivision(division, ActionDisplayDivision::ROLE_DEFENDING);
        report.AddInvolvedDivisionLosses(division, losses.Men, losses.Armour, losses.Guns);
        if (losses.Men > 0)
            Log(target, "\t" + division->Name + " loses " + losses.ToText(), AAR::CATEGORY_STRIKE);
    }

    for (Squadron *victim : SquadronsOnAirfields(squadron)) {
        const float share = AirfieldExposure(*victim) * Random::Range(0.5f, 2.f);
        const int lost =
            std::min(Text::ToInt(share * static_cast<float>(victim->Strength)), AircraftLeft(*victim));
        game.AddAirLosses(victim, lost);
        report.AddLoss(victim->Team, victim->Type, lost, false);
        if (lost >= 1)
            Log(target, "\t" + victim->Name + " loses " + std::to_string(lost) + "x " + victim->Type->Name,
                AAR::CATEGORY_STRIKE);
    }
}

} // namespace quorvan
