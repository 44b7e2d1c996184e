#include "Combat/GroundLosses.h"

#include "Model/Division.h"
#include "Model/Utilities.h"
#include "TurnEngine/GameLogic.h"
#include "platform/Text.h"

#include <algorithm>

namespace quorvan {

GroundLosses GroundLosses::PartOf(const Division &division, int divisor) {
    return {division.Strength / divisor, division.Armour / divisor, division.Guns / divisor};
}

std::vector<GroundLosses> GroundLosses::Limits(std::span<Division *const> divisions) {
    std::vector<GroundLosses> limits(divisions.size());
    for (const Division *division : divisions)
        if (division)
            limits[division->Index] = PartOf(*division, 2);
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
