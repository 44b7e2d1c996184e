// One day of one battle on land, and what it costs the divisions.

#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/QJM.h"
#include "Model/Teams.h"
#include "Model/Utilities.h"
#include "TurnEngine/GameLogic.h"
#include "platform/Text.h"

#include <algorithm>

namespace quorvan {

namespace {

constexpr int REMNANT = 100; // men; a beaten division with fewer left is wiped out

struct Side {
    int Men = 0;
    float AttackValue = 0;
    float Entrenchment = 0;
    float Power = 0;
};

} // namespace

int GameLogic::Simulate1DayGroundCombat(const std::vector<Division *> &DivisionsAtLocation, Location *loc,
                                        std::vector<int> &InfantryLosses, std::vector<int> &ArmourLosses,
                                        std::vector<int> &GunLosses) {
    std::array<Side, 2> sides;
    for (const Division *division : DivisionsAtLocation) {
        if (division->Location != loc)
            continue;
        Side &side = sides[division->Team];
        side.Men += division->Strength;
        side.AttackValue += division->GetAV(DateStatic);
        side.Entrenchment += division->Entrenchment * static_cast<float>(division->Strength);
    }
    for (const Side &side : sides)
        if (side.Men <= 0 || side.AttackValue <= 0)
            return 1;

    const std::array<float, 2> recon = loc->GetReconFactor();
    for (Side &side : sides)
        side.Entrenchment = QJM::EntrenchmentFactor(side.Entrenchment / static_cast<float>(side.Men));
    for (const int team : {Teams::AXIS, Teams::ALLIED}) {
        Side &side = sides[team];
        const Side &enemy = sides[Utilities::OtherTeam(team)];
        const float vulnerability =
            QJM::CalculateVulnerabilityFactor(static_cast<float>(side.Men), side.Entrenchment,
                                              loc->Terrain->Defence, enemy.AttackValue, side.AttackValue, 1);
        side.Power = side.AttackValue * vulnerability * side.Entrenchment * recon[team];
    }
    if (sides[Teams::AXIS].Power <= 0 || sides[Teams::ALLIED].Power <= 0)
        return 1;

    for (const Division *division : DivisionsAtLocation) {
        if (division->Location != loc)
            continue;
        const Side &side = sides[division->Team];
        const float ratio = side.Power / sides[Utilities::OtherTeam(division->Team)].Power;
        const float rate = QJM::CalculateCasualtyRate(division, static_cast<float>(side.Men), ratio) *
                           loc->GetMobilityFactor() * QJM::OvercrowdingFactor(side.Men);

        int &infantry = InfantryLosses[division->Index];
        int &armour = ArmourLosses[division->Index];
        int &guns = GunLosses[division->Index];
        infantry += Text::RoundHalfEven(rate * static_cast<float>(division->Strength));
        armour += Text::RoundHalfEven(rate * (static_cast<float>(division->Armour) * 0.2f * 5.4f));
        guns += Text::RoundHalfEven(rate * (static_cast<float>(division->Guns) * 0.3f) / side.Entrenchment);
        if (division->Strength - infantry <= REMNANT && ratio < 0.5f)
            infantry = division->Strength;
        infantry = std::clamp(infantry, 0, std::max(division->Strength, 0));
        armour = std::clamp(armour, 0, std::max(division->Armour, 0));
        guns = std::clamp(guns, 0, std::max(division->Guns, 0));
    }
    return 0;
}

void GameLogic::AddGroundLosses(Division *dvn, int inf, int armour, int guns, int PoWs) {
    if (!dvn)
        return;
    dvn->Strength -= inf;
    dvn->Armour -= armour;
    dvn->Guns -= guns;
    const int casualties = inf + guns + 3 * armour;
    TotalCasualties[dvn->Team] += casualties;
    GroundCasualties[dvn->Team] += casualties;
    TankCasualties[dvn->Team] += armour;
    PoWCasualties[dvn->Team] += PoWs;
}

} // namespace quorvan
