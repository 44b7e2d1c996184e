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

// By place and team: those who stand there or are about to arrive.
std::vector<std::array<int, 2>> MenWhoMeet(const GameLogic &game) {
    std::vector<std::array<int, 2>> men(game.lman->location.size());
    for (const Division *division : game.uman->dvn)
        if (division) {
            men[division->Location->LocationManagerIndex][division->Team] += division->Strength;
            if (division->Order)
                men[division->Order->Location->LocationManagerIndex][division->Team] += division->Strength;
        }
    return men;
}

} // namespace

GroundLosses GroundLosses::PartOf(const Division &division, int divisor) {
    return {division.Strength / divisor, division.Armour / divisor, division.Guns / divisor};
}

// Half of one that attacks, is threatened on the ground or is at sea. Where no enemy comes who is worth the
// name, troops scatter and hide, and lose a twentieth at most: from afar alone no army is destroyed.
std::vector<GroundLosses> GroundLosses::Limits(const GameLogic &game) {
    constexpr int EXPOSED = 2;
    constexpr int HIDDEN = 20;
    constexpr int THREAT = 4; // one man for so many
    const std::vector<std::array<int, 2>> men = MenWhoMeet(game);
    const auto isExposed = [&men](const Division &division) {
        const int enemy = Utilities::OtherTeam(division.Team);
        const std::array<int, 2> &here = men[division.Location->LocationManagerIndex];
        return division.Location->Ocean || here[enemy] > here[division.Team] / THREAT ||
               (division.Order && men[division.Order->Location->LocationManagerIndex][enemy] > 0);
    };
    std::vector<GroundLosses> limits(game.uman->dvn.size());
    for (const Division *division : game.uman->dvn)
        if (division)
            limits[division->Index] = PartOf(*division, isExposed(*division) ? EXPOSED : HIDDEN);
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
    if (!division.Exists)
        return; // all that it had is counted
    AAR &report = game.ReportOf(&where);
    const bool falls = division.Strength - Men <= GameLogic::SMALLEST_DIVISION;
    const int men = falls ? division.Strength : Men;
    game.AddGroundLosses(&division, men, Armour, Guns, prisoners);
    report.AddLoss(division.Team, men, Armour, Guns, prisoners);
    if (!falls)
        return;
    division.Exists = false;
    game.ReportDestroyed(division, &where);
    game.TankCasualties[division.Team] += division.Armour;
    report.AddLoss(division.Team, 0, division.Armour, division.Guns, 0);
}

std::string GroundLosses::ToText() const {
    return Utilities::GroundStr(Men, Armour, Guns, 100);
}

std::string GroundLosses::CasualtyText(float moraleLoss) const {
    return "; casualties: " + ToText() + " (morale loss: " + Text::F0(moraleLoss) + "%)";
}

} // namespace quorvan
