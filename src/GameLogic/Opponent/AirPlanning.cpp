#include "Opponent/AirPlanning.h"

#include "Model/Location.h"
#include "Model/Nations.h"
#include "Model/Order.h"
#include "Model/Squadron.h"
#include "Model/Teams.h"
#include "Model/Utilities.h"
#include "Opponent/AI.h"
#include "Opponent/PlanningPass.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/VictoryCondition.h"
#include "platform/Random.h"

#include <algorithm>

namespace quorvan {

namespace {

constexpr int DATE_WESTERN_RECON = Utilities::DateInt(3, 1940);
constexpr int DATE_WESTERN_STRIKES = Utilities::DateInt(4, 1940);
constexpr int DATE_WESTERN_SHIP_STRIKES = Utilities::DateInt(5, 1940);
constexpr int DATE_POLISH_AIRFIELDS = Utilities::DateInt(1, 1940);
constexpr int DATE_DANISH_AIRFIELDS = Utilities::DateInt(1, 1941);
constexpr int DATE_KAMIKAZE = Utilities::DateInt(1, 1943);

// The only types that fly reconnaissance for the computer: Fw 200, PBY-5A Catalina and PBY-5A Canso.
constexpr std::array RECON_TYPES{136, 175, 176};

// In the quiet first months nobody attacks the great powers of the West.
bool IsSpared(const Location &target, int until) {
    const int nation = target.Nationality;
    return GameLogic::DateStatic < until &&
           (nation == Nations::GERMANY || nation == Nations::FRANCE || nation == Nations::BRITAIN);
}

bool InRange(const Squadron &squadron, const Location &target) {
    const float range = squadron.Type->Range * GameLogic::RANGE_FACTOR +
                        (squadron.Carrier ? AircraftType::CARRIER_TRAVEL_RANGE : 0);
    return Utilities::DistanceBetween(squadron.Location, &target) < range;
}

// The airfields of conquered countries open to others only after a while.
bool IsAirfieldOpen(const Squadron &squadron, const Location &base) {
    const int owner = base.Nationality;
    if (owner == squadron.Nationality)
        return true;
    return !(owner == Nations::POLAND && GameLogic::DateStatic < DATE_POLISH_AIRFIELDS) &&
           !(owner == Nations::DENMARK && GameLogic::DateStatic < DATE_DANISH_AIRFIELDS);
}

bool IsFighter(const Squadron &squadron) {
    return squadron.Type->Class == AircraftType::FIGHTER;
}

} // namespace

AirPlanning::AirPlanning(AI &ai, PlanningPass &pass) : ai(ai), pass(pass), mostlyBombed(IsMostlyBombed()) {
    for (std::size_t place = 0; place < ai.RankedLocation.size(); ++place)
        if (!IsHeld(*ai.RankedLocation[place]))
            hostilePlaces.push_back(static_cast<int>(place));
}

void AirPlanning::GiveOrders() {
    AwaitAssaults();
    if (mostlyBombed)
        CoverArmies();
    DefendBases();
    if (IndustryTarget() > 0)
        BombIndustry();
    else
        SupportBattles();
    SupportOffensives();
    StrikeShipsFromCarriers();
    Reconnoitre();
    StrikeGround();
    StrikeShips();
    MoveToBetterBases();
    BombIndustry();
    EscortAttacks();
}

template <class Act>
void AirPlanning::ForIdleSquadrons(Act act) const {
    for (Squadron *squadron : pass.Squadrons)
        if (!squadron->Order)
            act(*squadron);
}

template <class Test>
int AirPlanning::FindTarget(Test test) const {
    for (const int place : hostilePlaces)
        if (test(place, *ai.RankedLocation[place]))
            return place;
    return -1;
}

// The pilots of neutral nations only watch over their own airfields.
bool AirPlanning::Order(Squadron &squadron, int place, int type) {
    Location *l = ai.RankedLocation[place];
    return (Nations::InWar(squadron.Nationality) || type == Order::ORDER_REBASE || l == squadron.Location) &&
           ai.AddOrderIfPossible(&squadron, l, type).empty();
}

bool AirPlanning::IsHeld(const Location &place) const {
    return place.Team == ai.team;
}

// Nobody moves to an airfield that stronger troops of the enemy are already fighting for.
bool AirPlanning::IsSafe(const Location &base) const {
    const int place = base.RankedIndex;
    return IsHeld(base) &&
           static_cast<float>(pass.GroundStrength[ai.OtherTeam][place]) <= pass.OwnGroundStrength[place];
}

int AirPlanning::HomeOf(const Squadron &squadron) const {
    return squadron.Location->RankedIndex;
}

// Where a side that holds out expects an assault on a place that the enemy needs, its squadrons stay on their
// airfields: there they catch his columns on the march.
void AirPlanning::AwaitAssaults() {
    if (!pass.Posture.WaitsAtObjectives)
        return;
    const auto isBesieged = [this](const Location &l) {
        const int place = l.RankedIndex;
        return IsHeld(l) && ai.EnemyNeeds(l) &&
               ai.ThreatTo(l, pass) + 2 * static_cast<float>(pass.GroundStrength[ai.OtherTeam][place]) >
                   2 * pass.OwnGroundStrength[place];
    };
    std::erase_if(pass.Squadrons, [&](const Squadron *squadron) { return isBesieged(*squadron->Location); });
}

// One fighter that found nothing else to do ends it for all that follow in the registry.
void AirPlanning::DefendBases() {
    for (Squadron *squadron : pass.Squadrons) {
        const int home = HomeOf(*squadron);
        PatrolAtHome(*squadron, home);
        FillGapInDefence(*squadron, home);
        if (!squadron->Order && IsFighter(*squadron) && Random::Chance(10)) {
            Order(*squadron, home, Order::ORDER_CAP);
            return;
        }
        TryBetterBase(*squadron, home);
    }
}

// The bolder the side, the fewer fighters stay at home.
void AirPlanning::PatrolAtHome(Squadron &squadron, int home) {
    if (IsHeld(*squadron.Location) && IsFighter(squadron) &&
        Random::Range(0.0f, ai.Aggression() * 0.5f + 50) < 30 &&
        (Random::Chance(30) || ai.InNavalRange[home]))
        Order(squadron, home, Order::ORDER_CAP);
}

// Moves a fighter that its base can spare to one that lacks fighters, even if it was to patrol at home.
void AirPlanning::FillGapInDefence(Squadron &squadron, int home) {
    const float strength = squadron.AAStrength();
    if (!IsHeld(*squadron.Location) || ai.ExcessAA[home] <= strength || squadron.Carrier ||
        !IsFighter(squadron) || !Random::Chance(40))
        return;
    for (std::size_t place = 0; place < ai.RankedLocation.size(); ++place) {
        const Location &base = *ai.RankedLocation[place];
        if (!IsSafe(base) || ai.ExcessAA[place] >= 0 || !(Random::Chance(30) || ai.InNavalRange[place]) ||
            base.Ocean || &base == squadron.Location)
            continue;
        if (ai.MistakeMade())
            return;
        if (!ai.NationCanReinforce(squadron.Nationality, &base, AI::TYPE_AIR) ||
            !(base.Nationality == squadron.Nationality ||
              (Nations::InWar(base.Nationality) && Nations::InWar(squadron.Nationality))))
            continue;
        ai.ExcessAA[home] -= strength;
        ai.ExcessAA[place] += strength;
        Order(squadron, static_cast<int>(place), Order::ORDER_REBASE);
        return;
    }
}

void AirPlanning::TryBetterBase(Squadron &squadron, int home) {
    if (squadron.Carrier || squadron.Order || !Random::Chance(40))
        return;
    int best = home;
    for (int attempt = 0; attempt < 5; ++attempt) {
        const int place = RandomBase();
        if (place == -1)
            return;
        const Location &base = *ai.RankedLocation[place];
        if (ai.NationCanReinforce(squadron.Nationality, &base, AI::TYPE_AIR) &&
            Nations::InWar(base.Nationality) && Nations::InWar(squadron.Nationality) &&
            IsAirfieldOpen(squadron, base) && IsSafe(base) &&
            ai.RankedLocationValue[place] > ai.RankedLocationValue[best] &&
            ai.ExcessAA[home] > squadron.AAStrength() && Random::Chance(50) &&
            (Random::Chance(30) || ai.InNavalRange[place]))
            best = place;
    }
    if (best != home)
        Order(squadron, best, Order::ORDER_REBASE);
}

int AirPlanning::RandomBase() const {
    const std::vector<int> &bases = ai.FriendlyLocationIndex;
    return bases.empty() ? -1 : bases[Random::Range(0, static_cast<int>(bases.size()))];
}

// Whether the enemy left the fighting to his aircraft last turn: most men fell where none of his troops were.
bool AirPlanning::IsMostlyBombed() const {
    int bombed = 0, fought = 0;
    for (const AAR &report : ai.game->LocationAAR) {
        const bool battle = std::ranges::any_of(
            report.InvolvedDivision, [this](const auto &division) { return division.Team != ai.team; });
        (battle ? fought : bombed) += report.InfantryLosses[ai.team];
    }
    return bombed > fought;
}

// A quarter of the fighters watch over the greatest armies at the front, which bombers look for.
void AirPlanning::CoverArmies() {
    constexpr float DECLINE = 0.1f; // of an army's priority with every squadron over it
    std::vector<float> armies(ai.RankedLocation.size());
    for (const int place : ai.FriendlyLocationIndex)
        if (ai.DistanceFromFrontline[ai.RankedLocation[place]->LocationManagerIndex] <= 1)
            armies[place] = pass.OwnGroundStrength[place];
    SendToBest(armies, DECLINE, Order::ORDER_CAP, [](const Squadron &squadron) {
        return (IsFighter(squadron) || squadron.Type->Class == AircraftType::FIGHTER_BOMBER) &&
               Random::Chance(25);
    });
}

// Where the side attacks or is still fighting. While it does neither, the enemy's troops where it would like
// to: they are to be weaker when it comes.
std::vector<float> AirPlanning::PriorityOfStrikes() const {
    std::vector<float> priority = pass.AttackPriority;
    if (std::ranges::none_of(priority, [](float p) { return p > 0; }))
        for (const int place : ai.EnemyLocationIndex)
            if (const Location &l = *ai.RankedLocation[place]; pass.GroundStrength[ai.OtherTeam][place] > 0 &&
                                                               Nations::InWar(l.Nationality) &&
                                                               !IsSpared(l, DATE_WESTERN_STRIKES))
                priority[place] = pass.TargetRating[place];
    return priority;
}

// Nearly all bombers strike where it matters most: one strong place falls sooner than several are worn down.
// Fighters join them while the enemy's army rests.
void AirPlanning::SupportBattles() {
    constexpr float DECLINE = 0.02f; // of a place's priority with every strike on it
    const std::vector<int> strikes =
        SendToBest(PriorityOfStrikes(), DECLINE, Order::ORDER_STRIKE, [this](const Squadron &squadron) {
            return (mostlyBombed || !IsFighter(squadron)) && Random::Chance(80);
        });
    for (std::size_t place = 0; place < strikes.size(); ++place)
        pass.PlannedAttacks[place] += strikes[place];
}

// Sends idle squadrons where the priority is highest. It declines with every squadron that is sent there; how
// many that are is the answer.
template <class Test>
std::vector<int> AirPlanning::SendToBest(const std::vector<float> &priority, float decline, int type,
                                         Test isFit) {
    std::vector<int> sent(priority.size());
    ForIdleSquadrons([&](Squadron &squadron) {
        if (squadron.Carrier || !isFit(squadron) || ai.MistakeMade())
            return;
        int best = -1;
        float highest = 0;
        for (std::size_t place = 0; place < priority.size(); ++place) {
            const float left = priority[place] / (1 + decline * static_cast<float>(sent[place]));
            if (left > highest && InRange(squadron, *ai.RankedLocation[place])) {
                best = static_cast<int>(place);
                highest = left;
            }
        }
        if (best != -1 && Order(squadron, best, type))
            ++sent[best];
    });
    return sent;
}

void AirPlanning::SupportOffensives() {
    ForIdleSquadrons([this](Squadron &squadron) {
        if ((squadron.Carrier && !Random::Chance(50)) || Random::Range(0, 3) != 0)
            return;
        const int target = FindTarget([&](int place, const Location &l) {
            return pass.OffensivePower[place] > 0 && InRange(squadron, l) && Random::Chance(50) && !l.Ocean;
        });
        if (target == -1 || ai.MistakeMade())
            return;
        if (IsFighter(squadron)) {
            Order(squadron, target, Order::ORDER_CAP);
            return;
        }
        Order(squadron, target, Order::ORDER_STRIKE);
        ++pass.PlannedAttacks[target];
    });
}

void AirPlanning::StrikeShipsFromCarriers() {
    ForIdleSquadrons([this](Squadron &squadron) {
        const int type = squadron.Type->Class;
        const bool mayStrike =
            squadron.Carrier && (type == AircraftType::TORPEDO_BOMBER ||
                                 ((type == AircraftType::DIVE_BOMBER || type == AircraftType::LEVEL_BOMBER) &&
                                  Random::Chance(50)));
        if (!mayStrike || ai.MistakeMade())
            return;
        if (const int home = HomeOf(squadron); pass.EnemyNavalPower[home] > 0) {
            Order(squadron, home, Order::ORDER_NAVALSTRIKE);
            ++pass.PlannedAttacks[home];
            return;
        }
        for (std::size_t place = 0; place < ai.RankedLocation.size(); ++place) {
            const Location &l = *ai.RankedLocation[place];
            if (Random::Chance(50) && pass.EnemyNavalPower[place] > 0 && Nations::InWar(l.Nationality) &&
                InRange(squadron, l)) {
                Order(squadron, static_cast<int>(place), Order::ORDER_NAVALSTRIKE);
                return;
            }
        }
    });
}

void AirPlanning::Reconnoitre() {
    ForIdleSquadrons([this](Squadron &squadron) {
        if (!Utilities::Contains(RECON_TYPES, squadron.Type->DictionaryIndex) || ai.MistakeMade())
            return;
        const int target = FindTarget([&](int, const Location &l) {
            return Random::Range(0, 6) == 0 && Nations::InWar(l.Nationality) &&
                   !IsSpared(l, DATE_WESTERN_RECON) && InRange(squadron, l);
        });
        if (target != -1)
            Order(squadron, target, Order::ORDER_RECON);
    });
}

// At sea there is nothing to hit on the ground but troops aboard ships.
bool AirPlanning::HasGroundTargets(int place, const Location &l) const {
    return !l.Ocean || (l.IntelLevel[ai.team] > 0 && pass.GroundStrength[ai.OtherTeam][place] > 0);
}

// The only step that tries the next target when an order is refused.
void AirPlanning::StrikeGround() {
    ForIdleSquadrons([this](Squadron &squadron) {
        if (IsFighter(squadron) || !Random::Chance(50) || ai.MistakeMade())
            return;
        const int target = FindTarget([&](int place, const Location &l) {
            return Random::Chance(50) && !IsSpared(l, DATE_WESTERN_STRIKES) && InRange(squadron, l) &&
                   Nations::InWar(l.Nationality) && HasGroundTargets(place, l) &&
                   Order(squadron, place, StrikeOrder(squadron));
        });
        if (target != -1)
            ++pass.PlannedAttacks[target];
    });
}

// The damage to industry that wins the campaign, if any.
int AirPlanning::IndustryTarget() const {
    const VictoryCondition &victory = *ai.game->victory;
    return ai.team == Teams::ALLIED ? victory.AlliedIndustryTarget : victory.AxisIndustryTarget;
}

int AirPlanning::StrikeOrder(const Squadron &squadron) const {
    return IndustryTarget() > 0 && Random::Chance(50) && squadron.Type->Class == AircraftType::LEVEL_BOMBER
               ? Order::ORDER_STRATEGICBOMBING
               : Order::ORDER_STRIKE;
}

void AirPlanning::StrikeShips() {
    ForIdleSquadrons([this](Squadron &squadron) {
        if (IsFighter(squadron) || !Random::Chance(50) || ai.MistakeMade())
            return;
        const int target = FindTarget([&](int place, const Location &l) {
            return Random::Chance(50) && pass.EnemyNavalPower[place] > 0 && Nations::InWar(l.Nationality) &&
                   !IsSpared(l, DATE_WESTERN_SHIP_STRIKES) && InRange(squadron, l);
        });
        if (target == -1)
            return;
        Order(squadron, target, ShipStrikeOrder(squadron));
        ++pass.PlannedAttacks[target];
    });
}

int AirPlanning::ShipStrikeOrder(const Squadron &squadron) const {
    const GameLogic::PerTeam &industry = ai.game->IndustryScore;
    return industry[ai.team] < industry[ai.OtherTeam] && ai.team == Teams::AXIS && Random::Chance(60) &&
                   GameLogic::DateStatic >= DATE_KAMIKAZE && squadron.Nationality == Nations::JAPAN
               ? Order::ORDER_KAMIKAZE
               : Order::ORDER_NAVALSTRIKE;
}

void AirPlanning::MoveToBetterBases() {
    ForIdleSquadrons([this](Squadron &squadron) {
        const int home = HomeOf(squadron);
        if ((!IsFighter(squadron) || squadron.AAStrength() <= ai.ExcessAA[home]) && Random::Chance(50))
            MoveToBetterBase(squadron, home);
    });
}

void AirPlanning::MoveToBetterBase(Squadron &squadron, int home) {
    int best = home;
    for (int attempt = 0; attempt < 10; ++attempt) {
        const int place = RandomBase();
        if (place == -1)
            return;
        if (ai.RankedLocationValue[place] > ai.RankedLocationValue[best] &&
            MayBeStationed(squadron, *ai.RankedLocation[place]))
            best = place;
    }
    if (best == home)
        return;
    if (IsFighter(squadron))
        ai.ExcessAA[home] -= squadron.AAStrength();
    Order(squadron, best, Order::ORDER_REBASE);
}

bool AirPlanning::MayBeStationed(const Squadron &squadron, const Location &base) const {
    return IsSafe(base) && !base.Ocean && ai.NationCanReinforce(squadron.Nationality, &base, AI::TYPE_AIR) &&
           (base.Nationality == squadron.Nationality || Nations::InWar(base.Nationality)) &&
           IsAirfieldOpen(squadron, base);
}

void AirPlanning::BombIndustry() {
    ForIdleSquadrons([this](Squadron &squadron) {
        if (IsFighter(squadron) || squadron.Type->Class == AircraftType::FIGHTER_BOMBER ||
            !Random::Chance(50) || ai.MistakeMade())
            return;
        const int target = FindTarget([&](int, const Location &l) {
            return Random::Chance(50) && !l.Ocean && Nations::InWar(l.Nationality) &&
                   !IsSpared(l, DATE_WESTERN_STRIKES) && InRange(squadron, l);
        });
        if (target != -1 && Order(squadron, target, Order::ORDER_STRATEGICBOMBING))
            ++pass.PlannedAttacks[target];
    });
}

// Every planned attack gets one escort at most.
void AirPlanning::EscortAttacks() {
    ForIdleSquadrons([this](Squadron &squadron) {
        if ((!IsFighter(squadron) && squadron.Type->Class != AircraftType::FIGHTER_BOMBER) ||
            ai.MistakeMade())
            return;
        const int target = FindTarget([&](int place, const Location &l) {
            return Random::Chance(50) && pass.PlannedAttacks[place] >= 1 && InRange(squadron, l);
        });
        if (target == -1)
            return;
        Order(squadron, target, Order::ORDER_CAP);
        --pass.PlannedAttacks[target];
    });
}

} // namespace quorvan
