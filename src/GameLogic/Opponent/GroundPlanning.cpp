// The divisions' orders, and the first of them: paratroopers, reinforcements and the way home from France.

#include "Opponent/GroundPlanning.h"

#include "Model/Division.h"
#include "Model/DivisionType.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Nations.h"
#include "Model/Order.h"
#include "Model/UnitManager.h"
#include "Model/Utilities.h"
#include "Opponent/AI.h"
#include "Opponent/PlanningPass.h"
#include "TurnEngine/GameLogic.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <limits>

namespace quorvan {

namespace {

constexpr float NO_SCORE = 999999; // of a division that does not qualify
constexpr int PATIENCE = 4;        // turns in a row that the stronger side may stand still

} // namespace

void GroundPlanning::GiveOrders() {
    int &lastAttack = ai.game->LastAttack[ai.team];
    impatient = ai.game->TurnNumber - lastAttack > PATIENCE && IsStronger();
    safeBySea = FindSafeCoasts();
    PlanParadrops();
    ReinforceWeakPlaces();
    EvacuateFrance();
    PlanOffensives();
    AnnounceParadrops();
    RetreatShakenDivisions();
    FollowUpOffensives();
    if (pass.Posture.WaitsAtObjectives)
        GatherAtObjectives();
    RedistributeDivisions();
    if (!pass.Posture.WaitsAtObjectives)
        DriftToFront();
    if (IsAttacking())
        lastAttack = ai.game->TurnNumber;
}

// Battles that go on count too.
bool GroundPlanning::IsAttacking() const {
    const auto isHostileLand = [this](const Location *l) { return l->Team != ai.team && !l->Ocean; };
    return std::ranges::any_of(pass.Divisions, [&](const Division *d) {
        return isHostileLand(d->Location) || (d->Order && isHostileLand(d->Order->Location));
    });
}

// As far as it knows. It fears no garrison where it knows nothing of any, or it would wait for good.
bool GroundPlanning::IsStronger() const {
    std::array<int64_t, 2> power{};
    for (size_t place = 0; place < ai.RankedLocation.size(); ++place)
        if (const Location &l = *ai.RankedLocation[place];
            Nations::InWar(l.Nationality) && (l.Team == ai.team || l.IntelLevel[ai.team] > 0))
            for (const int team : {Teams::AXIS, Teams::ALLIED})
                power[team] += pass.GroundStrength[team][place];
    return static_cast<float>(power[ai.team]) > pass.Posture.Lead * static_cast<float>(power[ai.OtherTeam]);
}

// Whether its place can do without it. At sea there is nothing to guard.
bool GroundPlanning::IsToSpare(const Division &d) const {
    return d.Location->Ocean ||
           (ai.ExcessStrength[d.Location->RankedIndex] >= pass.DivisionPower[d.Index] && LeavesGarrison(d));
}

// A side that holds out empties no place of its own near the front.
bool GroundPlanning::LeavesGarrison(const Division &d) const {
    return !pass.Posture.KeepsGarrisons || d.Location->Ocean || d.Location->Team != ai.team ||
           ai.DistanceFromFrontline[d.Location->LocationManagerIndex] > 1 ||
           std::ranges::any_of(pass.Divisions, [&d](const Division *other) {
               return other != &d && other->Location == d.Location && !other->Order;
           });
}

// The order that takes the division there, or 0 when it can't go.
int GroundPlanning::MoveOrderTo(const Division &d, const Location *l, bool AllowSea) const {
    const int answer = Utilities::AIDivisionCanMove(&d, l, ai.game->victory, AllowSea, nullptr);
    if (answer >= 0)
        return 0;
    return answer == Utilities::MOVEMENT_SEA ? Order::ORDER_MOVE_SEATRANSPORT : Order::ORDER_MOVE_GROUND;
}

// By ranked index: whether no known fleet of the enemy lies there or rules the waters around. It would sink
// the troops. Nor do they land in a harbour that he is about to storm: his bombers wait for them there.
std::vector<bool> GroundPlanning::FindSafeCoasts() const {
    constexpr float NEAR = 250;  // km
    constexpr float ASSAULT = 2; // times the garrison
    std::vector<float> lead(ai.RankedLocation.size());
    for (size_t place = 0; place < lead.size(); ++place) {
        const Location &sea = *ai.RankedLocation[place];
        const float enemy = sea.IntelLevel[ai.team] > 0 ? pass.EnemyNavalPower[place] : 0;
        const float own = pass.OwnNavalPower[place];
        if (enemy > 0)
            lead[place] = std::numeric_limits<float>::lowest();
        for (size_t coast = 0; own != enemy && coast < lead.size(); ++coast)
            if (Utilities::DistanceBetween(ai.RankedLocation[coast], &sea) <= NEAR)
                lead[coast] += own - enemy;
    }
    std::vector<bool> safe(lead.size());
    for (size_t place = 0; place < safe.size(); ++place) {
        const Location &l = *ai.RankedLocation[place];
        const bool isBesieged =
            l.Team == ai.team && ai.ThreatTo(l, pass) > ASSAULT * pass.OwnGroundStrength[place];
        safe[place] = lead[place] >= 0 && !isBesieged;
    }
    return safe;
}

// Paratroopers take what is weakly held and well within reach of the side's own land.
void GroundPlanning::PlanParadrops() {
    std::vector<Division *> paratroopers;
    for (Division *division : pass.Divisions)
        if (division->Type->Airborne && division->Supply == GameLogic::MAX_SUPPLY)
            paratroopers.push_back(division);

    for (size_t place = 0; place < ai.RankedLocation.size(); ++place) {
        Location *target = ai.RankedLocation[place];
        if (ai.MistakeMade() || target->Team == ai.team || target->Ocean)
            continue;
        const auto hostileNeighbours = std::ranges::count_if(
            target->LandRoute, [this](const Location *next) { return next->Team != ai.team; });
        if (pass.GroundStrength[ai.OtherTeam][place] > 4999 || hostileNeighbours > 2)
            continue;
        const auto drop = std::ranges::find_if(paratroopers, [&](Division *division) {
            return !division->Order &&
                   Utilities::DistanceBetween(division->Location, target) <=
                       Division::AIRBORNE_TRANSPORT_RANGE &&
                   MayDropOn(*target, division->Nationality) &&
                   ai.AddOrderIfPossible(division, target, Order::ORDER_PARADROP).empty();
        });
        if (drop != paratroopers.end())
            ai.ExcessStrength[(*drop)->Location->RankedIndex] -= pass.DivisionPower[(*drop)->Index];
    }
}

// Those that have not been called off with an offensive.
void GroundPlanning::AnnounceParadrops() {
    std::vector<Location *> targets;
    for (const Division *division : pass.Divisions)
        if (division->Order && division->Order->Type == Order::ORDER_PARADROP) {
            targets.push_back(division->Order->Location);
            ++pass.PlannedAttacks[targets.back()->RankedIndex];
        }
    if (ai.RecordNotes && !targets.empty())
        ai.MakeNote("Paratroopers will be attacking " + Utilities::LocationListString(targets) + ".");
}

bool GroundPlanning::MayDropOn(const Location &target, int nation) const {
    return !ai.Historical || AI::IsLostLandOf(nation, target) ||
           (!IsAttackTooEarly(target) && !AI::IsForeignTheatre(nation, target));
}

// One more division for every place near the front that lacks troops. A side that holds out thinks of those
// that the enemy needs to win, and else only mans the empty ones.
void GroundPlanning::ReinforceWeakPlaces() {
    std::vector<Location *> poorlyDefended;
    for (size_t place = 0; place < ai.RankedLocation.size(); ++place) {
        Location *target = ai.RankedLocation[place];
        if (ai.ExcessStrength[place] >= 0 || IsLostSiege(*target) ||
            ai.DistanceFromFrontline[target->LocationManagerIndex] > 2 ||
            (pass.Posture.WaitsAtObjectives && !ai.EnemyNeeds(*target) &&
             pass.OwnGroundStrength[place] > 0) ||
            ai.MistakeMade())
            continue;
        DivisionMove move = SpareDivisionFor(place);
        if (!move.Division)
            move = DivisionFromLesserPlaceFor(place);
        if (!move.Division)
            poorlyDefended.push_back(target);
        else if (ai.AddOrderIfPossible(move.Division, target, move.OrderCode).empty())
            ai.ExcessStrength[move.Division->Location->RankedIndex] -=
                pass.DivisionPower[move.Division->Index];
    }

    if (!ai.RecordNotes || poorlyDefended.empty())
        return;
    ai.MakeNote(Utilities::LocationListString(poorlyDefended) + (poorlyDefended.size() > 1 ? " are" : " is") +
                " poorly defended, but no reinforcements are available.");
}

// The division that fills the gap best and has the shortest way.
GroundPlanning::DivisionMove GroundPlanning::SpareDivisionFor(size_t place) const {
    const Location *target = ai.RankedLocation[place];
    return BestDivisionFor(place, [&](const Division &division) {
        const float power = pass.DivisionPower[division.Index];
        if (ai.ExcessStrength[division.Location->RankedIndex] <= power || !LeavesGarrison(division))
            return NO_SCORE;
        const float score = std::abs(power + ai.ExcessStrength[place]) +
                            2 * Utilities::DistanceBetween(division.Location, target);
        return division.Nationality == target->Nationality ? score * 0.4f : score;
    });
}

// With none to spare: one from a place that matters less and is better off. A side that holds out takes none
// from the front.
GroundPlanning::DivisionMove GroundPlanning::DivisionFromLesserPlaceFor(size_t place) const {
    const Location *target = ai.RankedLocation[place];
    return BestDivisionFor(place, [&](const Division &division) {
        const int from = division.Location->RankedIndex;
        const float power = pass.DivisionPower[division.Index];
        if (pass.Posture.KeepsGarrisons &&
            (ai.DistanceFromFrontline[division.Location->LocationManagerIndex] <= 1 ||
             !LeavesGarrison(division)))
            return NO_SCORE;
        if (ai.RankedLocationValue[from] >= ai.RankedLocationValue[place] ||
            ai.ExcessStrength[place] >= ai.ExcessStrength[from] - power)
            return NO_SCORE;
        return std::abs(power + ai.ExcessStrength[place]) +
               2 * Utilities::DistanceBetween(division.Location, target);
    });
}

// Of the idle divisions that may and can go there, the one with the lowest score.
template <class Score>
GroundPlanning::DivisionMove GroundPlanning::BestDivisionFor(size_t place, Score score) const {
    const Location *target = ai.RankedLocation[place];
    DivisionMove best;
    float lowest = NO_SCORE;
    for (Division *division : pass.Divisions) {
        if (division->Order)
            continue;
        const float s = score(*division);
        if (s >= lowest || !ai.NationCanReinforce(division->Nationality, target, AI::TYPE_GROUND))
            continue;
        if (const int orderCode = MoveOrderTo(*division, target, safeBySea[place])) {
            best = {division, orderCode};
            lowest = s;
        }
    }
    return best;
}

// In 1940 the British leave France by sea once Paris has fallen.
void GroundPlanning::EvacuateFrance() {
    if (!ai.Historical || ai.team != Teams::ALLIED || Utilities::IsPlayerControlled(Nations::BRITAIN, 0) ||
        !AI::Before(12, 1940))
        return;
    const Location *paris = ai.lman->GetLocation("Paris");
    Location *southampton = ai.lman->GetLocation("Southampton");
    if (!paris || !southampton || paris->Team != Teams::AXIS || !safeBySea[southampton->RankedIndex])
        return;
    for (Division *division : ai.uman->dvn) {
        if (!division || division->Nationality != Nations::BRITAIN || division->Location->RankedIndex == -1 ||
            division->Location->LandLocked)
            continue;
        const int land = division->Location->Nationality;
        if (land == Nations::GERMANY || land == Nations::FRANCE || land == Nations::VICHY_FRANCE)
            ai.AddOrderIfPossible(division, southampton, Order::ORDER_MOVE_SEATRANSPORT);
    }
}

} // namespace quorvan
