#include "Combat/GroundLosses.h"

#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Order.h"
#include "Model/UnitManager.h"
#include "Model/Utilities.h"
#include "TurnEngine/GameLogic.h"
#include "platform/Text.h"

#include <algorithm>
#include <array>

namespace quorvan {

namespace {

// By place and team: where its troops stand, or are about to arrive.
std::vector<std::array<bool, 2>> WhereTroopsCome(const GameLogic &game) {
    std::vector<std::array<bool, 2>> comes(game.lman->location.size());
    for (const Division *division : game.uman->dvn)
        if (division) {
            comes[division->Location->LocationManagerIndex][division->Team] = true;
            if (division->Order)
                comes[division->Order->Location->LocationManagerIndex][division->Team] = true;
        }
    return comes;
}

} // namespace

GroundLosses GroundLosses::PartOf(const Division &division, int divisor) {
    return {division.Strength / divisor, division.Armour / divisor, division.Guns / divisor};
}

// Half of one that fights on the ground or is at sea. Where no enemy comes, troops scatter and hide, and lose
// a twentieth at most: from afar alone no army is destroyed.
std::vector<GroundLosses> GroundLosses::Limits(const GameLogic &game) {
    constexpr int EXPOSED = 2;
    constexpr int HIDDEN = 20;
    const std::vector<std::array<bool, 2>> comes = WhereTroopsCome(game);
    const auto meetsEnemy = [&comes](const Division &division, const Location &place) {
        return comes[place.LocationManagerIndex][Utilities::OtherTeam(division.Team)];
    };
    std::vector<GroundLosses> limits(game.uman->dvn.size());
    for (const Division *division : game.uman->dvn) {
        if (!division)
            continue;
        const bool isExposed = division->Location->Ocean || meetsEnemy(*division, *division->Location) ||
                               (division->Order && meetsEnemy(*division, *division->Order->Location));
        limits[division->Index] = PartOf(*division, isExposed ? EXPOSED : HIDDEN);
    }
    return limits;
}

GroundLosses GroundLosses::Within(const GroundLosses &limits) const {
    return {std::min(Men, limits.Men), std::min(Armour, limits.Armour), std::min(Guns, limits.Guns)};
}

void GroundLosses::Spend(const GroundLosses &losses) {
    Men = std::max(Men - losses.Men, 0);
    Armour = std::max(Armour - losses.Armour, 0);
    Guns = std::max(Guns - losses.Guns, 0);
}

GroundLosses &GroundLosses::operator+=(const GroundLosses &other) {
    Men += other.Men;
    Armour += other.Armour;
    Guns += other.Guns;
    return *this;
}

float GroundLosses::TakeFrom(Division &division, GameLogic &game, const Location &where,
                             float moraleImpact) const {
    const float moraleLoss = division.MoraleLossFromCasualties(Men, moraleImpact);
    Book(division, game, where);
    return moraleLoss;
}

void GroundLosses::Book(Division &division, GameLogic &game, const Location &where, int prisoners) const {
    game.AddGroundLosses(&division, Men, Armour, Guns, prisoners);
    game.ReportOf(&where).AddLoss(division.Team, Men, Armour, Guns, prisoners);
    if (division.Strength > GameLogic::SMALLEST_DIVISION || !division.Exists)
        return;
    division.Exists = false;
    game.ReportDestroyed(division, &where);
}

std::string GroundLosses::ToText() const {
    return Utilities::GroundStr(Men, Armour, Guns, 100);
}

std::string GroundLosses::CasualtyText(float moraleLoss) const {
    return "; casualties: " + ToText() + " (morale loss: " + Text::F0(moraleLoss) + "%)";
}

} // namespace quorvan
