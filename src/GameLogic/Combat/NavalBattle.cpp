#include "Combat/NavalBattle.h"

#include "Model/Location.h"
#include "Model/Teams.h"
#include "Model/Utilities.h"
#include "platform/Log.h"
#include "platform/Random.h"
#include "platform/Text.h"

#include <algorithm>
#include <string_view>

namespace quorvan {

namespace {

constexpr int MOST_EXCHANGES = 1000;
constexpr int MOST_FAILED_SEARCHES = 500;
constexpr float WORTH_A_TORPEDO = 8000; // tons
constexpr int RELIABLE_US_TORPEDOES = Utilities::DateInt(6, 1943);

constexpr std::array<const char *, 4> DEPTH_CHARGE_ENDINGS{" pressure hull collapses", " breaks apart",
                                                           " sinks due to uncontrollable flooding",
                                                           " suffers internal explosion"};
constexpr std::array<const char *, 5> GUNNERY_ENDINGS{
    " sinks from battle damage", " magazine explodes", " floods rapidly and capsizes",
    " abandoned due to heavy damage", " abandoned due to uncontrollable fires"};
constexpr std::array<const char *, 4> TORPEDO_ENDINGS{" sinks from battle damage", " magazine explodes",
                                                      " begins flooding rapidly and capsizes",
                                                      " abandoned due to heavy damage"};

std::string_view Trim(std::string_view text) {
    const std::size_t first = text.find_first_not_of(' ');
    return first == std::string_view::npos ? "" : text.substr(first, text.find_last_not_of(' ') - first + 1);
}

// The calibre of the main guns: '16"' of '9x 16", 20x 5"'. Without an x it is the whole first group.
std::string_view MainCalibre(std::string_view armament) {
    std::string_view group = armament.substr(0, armament.find(','));
    const std::size_t x = group.find('x');
    if (x != std::string_view::npos) {
        group.remove_prefix(x + 1);
        group = group.substr(0, group.find('x'));
    }
    return Trim(group);
}

} // namespace

void GameLogic::AddSeaLoss(TaskForce *tf, Ship *ship) {
    if (!tf)
        return;
    const int crew = ship->Type->Crew;
    const int sailors = ship->Type->Submarine ? crew : Random::Range(0, crew);
    TotalCasualties[tf->Team] += sailors;
    SailorCasualties[tf->Team] += sailors;
    ++ShipCasualties[tf->Team];
}

NavalBattle::NavalBattle(GameLogic &game, Location &location, std::span<TaskForce *const> taskForces,
                         std::vector<bool> &withdrawn)
    : game(game), location(location), report(game.ReportOf(&location)), taskForces(taskForces),
      withdrawn(withdrawn) {}

void NavalBattle::Fight() {
    Open();
    for (int exchange = 0; exchange < MOST_EXCHANGES && failedSearches <= MOST_FAILED_SEARCHES && !over;
         ++exchange) {
        std::erase_if(ships, [](const Ship *ship) { return ship->IsSunk(); });
        if (ships.empty())
            return;
        TakeStock();
        for (Ship *ship : ships)
            if (!ship->IsSunk() && !withdrawn[ship->TaskForce->Index])
                Act(*ship);
    }
}

void NavalBattle::Open() {
    for (TaskForce *taskForce : taskForces) {
        report.AddInvolvedTaskForce(taskForce, taskForce->Index, true, false, false);
        sides[taskForce->Team].RetreatThreshold += taskForce->TotalTonnage() / 3;
        for (Ship *ship : taskForce->Ships) {
            ships.push_back(ship);
            ship->TorpsRemainingThisTurn = Text::ToInt(ship->Type->Torpedo * 0.2f);
        }
    }
    Log("\nNaval combat in " + Utilities::DateIntToText(GameLogic::DateStatic));
    std::string names;
    for (const Ship *ship : ships)
        names += (names.empty() ? "" : ", ") + ship->FullName();
    Log("Ships present: " + names);
    TakeStock();
    const std::string headline = Headline();
    if (headline.empty())
        return; // there is something to read only if a ship sinks
    report.Interesting = true;
    report.HistoryString.push_back(headline);
}

void NavalBattle::TakeStock() {
    for (Side &side : sides) {
        side.ASWPower = 0;
        side.AllSubmarines = true;
    }
    for (const Ship *ship : ships) {
        Side &side = sides[ship->TaskForce->Team];
        side.ASWPower += ship->Type->ASW;
        side.AllSubmarines &= ship->Type->Submarine;
    }
}

// Whoever comes to the other's waters is named first. Submarines that meet submarines make no headline.
std::string NavalBattle::Headline() const {
    const std::string axis = Teams::GetDescriptor(Teams::AXIS);
    const std::string allies = Teams::GetDescriptor(Teams::ALLIED);
    const bool axisSubmarines = sides[Teams::AXIS].AllSubmarines;
    const bool alliedSubmarines = sides[Teams::ALLIED].AllSubmarines;
    if (axisSubmarines && alliedSubmarines)
        return "";
    if (axisSubmarines)
        return axis + " submarines engage " + allies + " fleet";
    if (alliedSubmarines)
        return allies + " submarines engage " + axis + " fleet";
    return location.Team == Teams::ALLIED ? axis + " fleet engages " + allies + " fleet"
                                          : allies + " fleet engages " + axis + " fleet";
}

void NavalBattle::Act(Ship &ship) {
    Ship *target = FindTarget(ship);
    if (!target) {
        ++failedSearches;
        return;
    }
    if (target->Type->Submarine) {
        DropDepthCharges(ship, *target);
    } else {
        if (!ship.Type->Submarine)
            FireGuns(ship, *target);
        if (LaunchesTorpedoes(ship, *target))
            FireTorpedoes(ship, *target);
    }
    if (!over)
        CheckWithdrawals();
}

Ship *NavalBattle::FindTarget(const Ship &ship) const {
    for (int look = 0; look < 20; ++look) {
        Ship *target = ships[Random::Range(0, static_cast<int>(ships.size()))];
        const bool tooSmall = ship.Type->Submarine && look < 5 && target->Type->Tonnage <= WORTH_A_TORPEDO;
        const bool outOfReach = target->Type->Submarine && ship.Type->ASW <= 0;
        if (target->TaskForce->Team != ship.TaskForce->Team && !outOfReach && !target->IsSunk() && !tooSmall)
            return target;
    }
    return nullptr;
}

void NavalBattle::DropDepthCharges(Ship &ship, Ship &target) {
    if (Random::Range(0, 200) + ship.Type->IntroDate / 10 <= 150) // old ships don't hear as well
        return;
    float damage = ship.ExperienceModifier() * (Random::Range(0.6f, 1.f) * ship.Type->ASW * 10);
    const bool direct = Random::Range(0, 100) <= 7;
    if (direct)
        damage *= 3;
    Log(ship.FullName() + (direct ? " drops depth charges directly over " : " drops depth charges near ") +
        target.FullName());
    if (target.ApplyDamage(damage)) {
        Sink(ship, target, damage, DEPTH_CHARGE_ENDINGS);
        Log::Info(ship.Name, " now has ", ship.ShipKills[target.Type->Class], " ",
                  WarshipType::FullClassString(target.Type->Class), " kills");
    }
    if (damage > 1000)
        ship.AddExperience(1);
}

void NavalBattle::FireGuns(Ship &ship, Ship &target) {
    float damage = Random::Range(0.5f, 1.f) * ship.Type->GunPower * ship.ExperienceModifier();
    if (Random::Range(0, 100) <= 24)
        damage *= 3;
    const bool sinks = target.ApplyDamage(damage);
    if (sinks || damage > 200)
        Log(target.FullName() + " hit by salvo of " +
            std::string(MainCalibre(ship.Type->ArmamentDescription)) + " shells from " + ship.FullName());
    if (sinks)
        Sink(ship, target, damage, GUNNERY_ENDINGS);
    ship.AddExperience(0.5f);
}

bool NavalBattle::LaunchesTorpedoes(const Ship &ship, const Ship &target) const {
    return ship.Type->Torpedo > 0 && ship.TorpsRemainingThisTurn >= 1 && !target.IsSunk() &&
           (Random::Range(0, 100) < 15 || (ship.Type->Submarine && Random::Range(0, 100) <= 59));
}

void NavalBattle::FireTorpedoes(Ship &ship, Ship &target) {
    const int tubes = Text::ToInt(ship.Type->Torpedo / 10);
    const int salvo = std::min(Random::Range(0, tubes) + 1, ship.TorpsRemainingThisTurn);
    ship.TorpsRemainingThisTurn -= salvo;
    Log(ship.FullName() +
        (salvo >= 2 ? " fires salvo of " + std::to_string(salvo) + " torpedoes at " : " fires torpedo at ") +
        target.FullName());

    const bool faulty =
        ship.Type->Nationality == Nations::US && GameLogic::DateStatic < RELIABLE_US_TORPEDOES;
    int criticalHits = 0;
    int hits = 0;
    int duds = 0;
    int misses = 0;
    for (int torpedo = 0; torpedo < salvo; ++torpedo) {
        if (target.Type->Speed >= Random::Range(0.f, 50.f) ||
            Random::Range(0, 100) >= Text::ToInt(ship.Experience * 0.25f + 45)) {
            ++misses;
            continue;
        }
        float damage = Random::Range(1500.f, 3000.f);
        if ((faulty && Random::Range(0, 100) <= 49) || Random::Range(0, 100) <= 4) {
            ++duds;
            continue;
        }
        const bool critical = Random::Range(0, 100) < 30;
        if (critical)
            damage *= 3;
        ++(critical ? criticalHits : hits);
        if (target.ApplyDamage(damage))
            Sink(ship, target, damage, TORPEDO_ENDINGS);
    }

    if (misses == salvo) {
        Log("\tAll torpedoes miss");
        return;
    }
    ship.AddExperience(0.2f);
    std::string result;
    for (const auto &[count, name] : {std::pair{criticalHits, "critical hit"}, std::pair{hits, "hit"},
                                      std::pair{duds, "dud"}, std::pair{misses, "miss"}})
        if (count > 0)
            result += (result.empty() ? "\t" : ", ") + Utilities::CountStr(count, name);
    Log(result);
}

void NavalBattle::Sink(Ship &ship, Ship &target, float damage, std::span<const char *const> endings) {
    ship.AddExperience(target.Type->Tonnage / 1000);
    ++ship.ShipKills[target.Type->Class];
    sides[target.TaskForce->Team].Sinkings += damage;
    Log(target.FullName() + endings[Random::Range(0, static_cast<int>(endings.size()))]);
    report.AddInvolvedTaskForceLosses(&target, target.TaskForce->Index);
    report.AddLoss(&target);
    game.AddSeaLoss(target.TaskForce, &target);
}

void NavalBattle::CheckWithdrawals() {
    const std::string axis = Teams::GetDescriptor(Teams::AXIS);
    const std::string allies = Teams::GetDescriptor(Teams::ALLIED);
    if (Dives(Teams::AXIS)) {
        Log(axis + " submarines dive to escape combat");
        Withdraw(Teams::AXIS);
    }
    if (Dives(Teams::ALLIED)) {
        Log(allies + " submarines dive to escape combat");
        Withdraw(Teams::ALLIED);
    }
    if (LacksWeapons(Teams::AXIS, 9)) {
        Log(axis + " fleet withdraws due to lack of anti-submarine weapons");
        Withdraw(Teams::AXIS);
    }
    if (LacksWeapons(Teams::ALLIED, 14)) {
        Log("Allied fleet withdraws due to lack of anti-submarine weapons");
        Withdraw(Teams::ALLIED);
    }

    const auto beaten = [](const Side &side) { return side.Sinkings > side.RetreatThreshold; };
    if (beaten(sides[Teams::AXIS]) && beaten(sides[Teams::ALLIED])) {
        Log("Both fleets withdraw from battle");
        Withdraw(Teams::AXIS);
        Withdraw(Teams::ALLIED);
        return;
    }
    for (const int team : {Teams::AXIS, Teams::ALLIED})
        if (beaten(sides[team]) && (Random::Range(0, 3) == 0 || sides[team].AllSubmarines)) {
            Log(Teams::GetDescriptor(team) + " fleet retreats from battle");
            Withdraw(team);
        }
}

bool NavalBattle::Dives(int team) const {
    return sides[team].Sinkings > 0 && sides[team].AllSubmarines && Random::Range(0, 10) == 0;
}

// Against submarines alone a fleet without depth charges can only leave.
bool NavalBattle::LacksWeapons(int team, int chance) const {
    return sides[team].ASWPower == 0 && sides[Utilities::OtherTeam(team)].AllSubmarines &&
           Random::Range(0, 100) <= chance;
}

void NavalBattle::Withdraw(int team) {
    for (TaskForce *taskForce : taskForces)
        if (taskForce->Team == team) {
            taskForce->Order = nullptr;
            withdrawn[taskForce->Index] = true;
        }
    over = true;
}

void NavalBattle::Log(const std::string &line) const {
    report.AddLogLine(line, AAR::CATEGORY_NAVALCOMBAT);
}

} // namespace quorvan
