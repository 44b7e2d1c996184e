#include "Combat/AirPass.h"

#include "LocalisationManager.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/UnitManager.h"
#include "Model/Utilities.h"
#include "platform/Random.h"
#include "platform/Text.h"

#include <utility>

namespace quorvan {

namespace {

bool HasOrder(const Squadron &squadron, int code) {
    return squadron.Order && squadron.Order->Type == code;
}

} // namespace

void GameLogic::ResolveAir() {
    AirPass(*this).Run();
}

void AirPass::Run() {
    SendOutSquadrons();
    FightPatrolBattles();
    InterceptMissions();
    FlyMissions();
    InterceptParadrops();
    LandParatroopers();
    AttackMovingTroops();
    ReturnHome();
}

void AirPass::SendOutSquadrons() {
    homeBase.resize(game.uman->sqn.size());
    pendingLosses.resize(game.uman->sqn.size());

    for (Squadron *squadron : game.uman->sqn) {
        if (!squadron)
            continue;
        homeBase[squadron->Index] = squadron->Location;
        squadron->FuelRemaining = squadron->Type->Fuel;
        if (squadron->Order && squadron->Order->Type != Order::ORDER_REBASE)
            squadron->Location = squadron->Order->Location;
        if (!squadron->Order && IsFighter(*squadron))
            game.AddOrder(squadron, squadron->Location, Order::ORDER_CAP);

        squadron->Grounded = false;
        float &intelligence = squadron->Location->IntelLevel[squadron->Team];
        const float flown = squadron->GetExperienceModifier() * squadron->Strength;
        intelligence += squadron->Strength;
        if (HasOrder(*squadron, Order::ORDER_RECON))
            intelligence += flown + 5 + (squadron->Type->Class == AircraftType::RECON ? flown * 5 : 0);
    }

    const std::size_t locations = game.lman->location.size();
    squadronsOver = {game.uman->sqn, locations};
    squadronsBasedAt = {game.uman->sqn, locations,
                        [this](const Squadron &squadron) { return homeBase[squadron.Index]; }};
    divisionsAt = {game.uman->dvn, locations};
    taskForcesAt = {game.uman->tf, locations};
}

void AirPass::FightPatrolBattles() {
    for (Squadron *patrol : game.uman->sqn)
        if (patrol && !patrol->Grounded && IsOnPatrol(*patrol))
            Patrol(*patrol);
}

void AirPass::Patrol(Squadron &patrol) {
    const Location &place = *patrol.Location;
    Log(place, WithType(patrol) + " conducts combat air patrol over " + place.Name, AAR::CATEGORY_CAP);

    for (Squadron *enemy : squadronsOver.At(place)) {
        if (AircraftLeft(patrol) <= 0)
            break;
        if (enemy->Team == patrol.Team || enemy->Grounded || AircraftLeft(*enemy) <= 0 || !IsOnPatrol(*enemy))
            continue;
        if (!patrol.Grounded) // whoever has broken off meets nobody else
            Log(place, patrol.Name + " attacks " + enemy->Name, AAR::CATEGORY_CAP);
        const float patrolThreshold = Random::Range(0.3f, 0.6f);
        const float enemyThreshold = Random::Range(0.3f, 0.6f);
        const auto [patrolLosses, enemyLosses] =
            game.AirCombat(&patrol, AircraftLeft(patrol), 1, patrolThreshold, enemy, AircraftLeft(*enemy), 1,
                           enemyThreshold, AAR::CATEGORY_CAP);
        Pending(patrol) += patrolLosses;
        Pending(*enemy) += enemyLosses;
        Record(*enemy, ActionDisplaySquadron::ROLE_CAP, Fate(*enemy, ActionDisplaySquadron::FATE_SUCCESS));
    }

    Headline(place, Teams::GetDescriptor(patrol.Team) + " aircraft conduct combat air patrol");
    Record(patrol, ActionDisplaySquadron::ROLE_CAP, Fate(patrol, ActionDisplaySquadron::FATE_SUCCESS));
}

void AirPass::InterceptMissions() {
    for (Squadron *raider : game.uman->sqn) {
        if (!raider || !raider->Order || raider->Grounded || AircraftLeft(*raider) <= 0)
            continue;
        const int code = raider->Order->Type; // the fighting may take the order away
        if (code == Order::ORDER_CAP || code == Order::ORDER_REBASE)
            continue;
        const Location &target = *raider->Location;
        Log(target,
            WithType(*raider) + " approaches " + target.Name + " on " +
                Text::ToLower(Order::GetDescription(code)) + " mission",
            AAR::CATEGORY_STRIKE);
        if (!InterceptMission(*raider, code))
            continue;

        const std::string &axis = LocalisationManager::GetString(LocalisationManager::TEXT_AXIS_AIRCRAFT);
        const std::string &allies = LocalisationManager::GetString(LocalisationManager::TEXT_ALLIED_AIRCRAFT);
        const bool allied = raider->Team == Teams::ALLIED;
        Headline(target, (allied ? axis : allies) + " intercept " + (allied ? allies : axis));
        if (raider->Order && AircraftLeft(*raider) > 0)
            continue; // it got through: its mission will record it

        int role = ActionDisplaySquadron::ROLE_STRIKE;
        if (code == Order::ORDER_NAVALSTRIKE)
            role = ActionDisplaySquadron::ROLE_NAVALSTRIKE;
        else if (code == Order::ORDER_KAMIKAZE)
            role = ActionDisplaySquadron::ROLE_KAMIKAZE;
        else if (code == Order::ORDER_RECON)
            role = ActionDisplaySquadron::ROLE_RECON;
        Record(*raider, role, Fate(*raider, ActionDisplaySquadron::FATE_ABORT));
    }
}

// Every enemy patrol over the target attacks the mission. False when there was none.
bool AirPass::InterceptMission(Squadron &raider, int orderCode) {
    const Location &target = *raider.Location;
    const bool againstShips = orderCode == Order::ORDER_NAVALSTRIKE || orderCode == Order::ORDER_KAMIKAZE;
    bool intercepted = false;

    for (Squadron *patrol : squadronsOver.At(target)) {
        if (AircraftLeft(raider) <= 0)
            break;
        if (patrol->Team == raider.Team || !HasOrder(*patrol, Order::ORDER_CAP) || !IsFighter(*patrol) ||
            patrol->Grounded || AircraftLeft(*patrol) <= 0)
            continue;
        intercepted = true;
        if (!raider.Grounded)
            Log(target, raider.Name + " intercepted by " + patrol->Name, AAR::CATEGORY_INTERCEPT);

        float raiderThreshold = Random::Range(0.2f, 0.5f);
        if (orderCode == Order::ORDER_KAMIKAZE)
            raiderThreshold = 1;
        else if (orderCode == Order::ORDER_RECON)
            raiderThreshold = 0.2f;
        const float patrolThreshold = 0.75f + Random::Range(-0.1f, 0.1f);
        const auto [patrolLosses, raiderLosses] =
            game.AirCombat(patrol, AircraftLeft(*patrol), 1, patrolThreshold, &raider, AircraftLeft(raider),
                           0.8f, raiderThreshold, AAR::CATEGORY_INTERCEPT);
        Pending(raider) += raiderLosses;
        Pending(*patrol) += patrolLosses;
        Record(*patrol,
               againstShips ? ActionDisplaySquadron::ROLE_INTERCEPT_NAVALSTRIKE
                            : ActionDisplaySquadron::ROLE_INTERCEPT_STRIKE,
               Fate(*patrol, ActionDisplaySquadron::FATE_SUCCESS));
    }
    return intercepted;
}

void AirPass::ReturnHome() {
    for (Squadron *&slot : game.uman->sqn) {
        Squadron *squadron = slot;
        if (!squadron)
            continue;
        AAR &report = game.ReportOf(squadron->Location); // losses count where they were suffered
        if (Pending(*squadron) >= 1) {
            game.AddAirLosses(squadron, Pending(*squadron));
            report.AddLoss(squadron->Team, squadron->Type, Pending(*squadron), false);
        }
        if (squadron->Strength <= 0) {
            game.ReportDestroyed(*squadron, squadron->Location);
            squadron->Exists = false;
            slot = nullptr;
            continue;
        }
        squadron->Location = homeBase[squadron->Index];
    }
    game.RemoveEmptyUnits();
}

bool AirPass::IsFighter(const Squadron &squadron) {
    return squadron.Type->Class == AircraftType::FIGHTER ||
           squadron.Type->Class == AircraftType::FIGHTER_BOMBER;
}

// Fighters patrol their own base even when the order table had no room for them.
bool AirPass::IsOnPatrol(const Squadron &squadron) {
    return squadron.Order ? squadron.Order->Type == Order::ORDER_CAP : IsFighter(squadron);
}

std::string AirPass::WithType(const Squadron &squadron) {
    return squadron.Name + " (" + squadron.Type->Name + ")";
}

int AirPass::Fate(const Squadron &squadron, int otherwise) const {
    const bool lost = static_cast<float>(squadron.Strength) * 0.75f < static_cast<float>(Pending(squadron));
    return lost ? ActionDisplaySquadron::FATE_LOSS : otherwise;
}

void AirPass::Record(Squadron &squadron, int role, int fate, bool merchantAttack) const {
    game.ReportOf(squadron.Location)
        .AddInvolvedSquadron(&squadron, squadron.Index, role, fate, homeBase[squadron.Index], merchantAttack);
}

void AirPass::Log(const Location &location, const std::string &line, int category) const {
    game.ReportOf(&location).AddLogLine(line, category);
}

void AirPass::Headline(const Location &location, std::string line) const {
    game.ReportOf(&location).HistoryString.push_back(std::move(line));
}

} // namespace quorvan
