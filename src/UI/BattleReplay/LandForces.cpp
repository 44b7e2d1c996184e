/*
 * Turns the divisions of a land battle into numbers of figures for each side. The constructor
 * first adds up all records through Enter, then derives one scale from the men of both sides,
 * turns the sums into figures with it and last shares the squads among nations. That order is
 * needed: the scale rests on the full totals and ShareSquads on the scaled counts. NextSquad then
 * hands the squads out one at a time, using up the shares.
 */
#include "BattleReplay/LandForces.h"

#include "Model/DivisionType.h"
#include "Model/Teams.h"
#include "Model/VehicleType.h"
#include "platform/Log.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace quorvan {

namespace {

constexpr float MenAtNormalScale = 40000;
constexpr float MenInSquad = 2500;
constexpr float VehiclesInFigure = 25;

constexpr int SideOf(int team) {
    return team == Teams::AXIS ? Teams::AXIS : Teams::ALLIED;
}

// Even a single man or gun gets a figure.
void Scale(LandForces::Group &group, int size, bool atSea) {
    // At size 2500, 6000 men give 2 + 1 = 3 figures, 2499 give 1 and none give 0. Losses are
    // rounded the same way, so one lost man costs a figure.
    const auto figures = [=](int raw) { return raw == 0 || atSea ? 0 : raw / size + 1; };
    group = {figures(group.Count), figures(group.Lost)};
}

int SquadOf(int nation, int team) {
    switch (nation) {
    case Nations::ROMANIA:
    case Nations::HUNGARY:
    case Nations::NATIONALIST_SPAIN:
        return 65;
    case Nations::ITALY:
    case Nations::CROATIA:
        return 66;
    case Nations::FINLAND:
        return 67;
    case Nations::US:
    case Nations::BRAZIL:
    case Nations::GREECE:
        return 5;
    case Nations::DUTCH:
        return 69;
    case Nations::USSR:
        return 1;
    case Nations::YUGOSLAVIA_NRA:
        return 6;
    default:
        return team == Teams::AXIS ? 0 : 78;
    }
}

} // namespace

int LandForces::Side::ArmourCount() const {
    return std::accumulate(Armour.begin(), Armour.end(), 0,
                           [](int sum, const Group &group) { return sum + group.Count; });
}

LandForces::LandForces(std::span<const ActionDisplayDivision> records, int date, bool atSea) {
    std::array<int, 2> divisions{};
    for (const ActionDisplayDivision &record : records) {
        Enter(record, date, atSea);
        ++divisions[SideOf(record.Team)];
    }
    Combat = men[Teams::AXIS] >= 1 && men[Teams::ALLIED] >= 1;
    // 100000 men give 2.5: a squad then stands for 6250 men and a vehicle figure for 62, cut from
    // 62.5.
    const float scale =
        std::clamp(static_cast<float>(men[Teams::AXIS] + men[Teams::ALLIED]) / MenAtNormalScale, 1.0f, 5.0f);
    Log::Info("Scale Factor: ", scale);
    Log::Info("Combat? ", Combat ? "True" : "False");

    const int vehicles = static_cast<int>(scale * VehiclesInFigure);
    for (int team : {Teams::AXIS, Teams::ALLIED}) {
        Side &side = Sides[team];
        // A mean over divisions; the 1 keeps a side without any from dividing 0 by 0.
        side.Entrenchment /= static_cast<float>(std::max(1, divisions[team]));
        Scale(side.Squads, static_cast<int>(scale * MenInSquad), atSea);
        for (Group &armour : side.Armour)
            Scale(armour, vehicles, atSea);
        Scale(side.Guns, vehicles, atSea);
    }
    ShareSquads();
}

void LandForces::Enter(const ActionDisplayDivision &record, int date, bool atSea) {
    const int team = SideOf(record.Team);
    Side &side = Sides[team];
    const auto add = [](Group &group, int count, int lost) {
        group.Count += count;
        group.Lost += lost;
    };
    men[team] += record.Strength;
    if (Nations::IsNation(record.Nationality))
        nationMen[record.Nationality] += record.Strength;
    add(side.Squads, record.Strength, record.Losses_Men);
    add(side.Guns, record.Guns, record.Losses_Guns);
    side.Entrenchment += record.Entrenchment;

    // Armour without a vehicle type for the date, or with an index outside side.Armour, is left
    // out.
    if (const VehicleType *vehicle = record.Type->GetVehicle(date))
        if (const int type = vehicle->ActionDisplayIndex; type >= 0 && type < std::ssize(side.Armour))
            add(side.Armour[type], record.Armour, record.Losses_Armour);

    // Whole divisions stand behind these.
    if (atSea || record.Strength <= 100)
        return;
    // A division is lost when more than half its men are: 501 of 1000 count, 500 don't. Trucks and
    // Horses aren't scaled later, hence the test for the sea above.
    const int lost = record.Losses_Men * 2 > record.Strength;
    if (record.Type->MovementType == DivisionType::MOVEMENT_TRUCK)
        add(side.Trucks, 1, lost);
    else if (record.Type->MovementType == DivisionType::MOVEMENT_HORSE)
        add(side.Horses, 1, lost);
}

void LandForces::ShareSquads() {
    Log::Info("Axis have ", Sides[Teams::AXIS].Squads.Count, " squads, Allies ",
              Sides[Teams::ALLIED].Squads.Count);
    for (int nation = 0; nation < Nations::NATION_COUNT; ++nation) {
        const int team = SideOf(Nations::GetTeam(nation));
        if (nationMen[nation] <= 0 || men[team] <= 0)
            continue;
        const float share = static_cast<float>(nationMen[nation]) / static_cast<float>(men[team]);
        // Halves go to the even number by default: two nations with half of 5 squads each get 2,
        // and the fifth falls to the generic squad in NextSquad.
        nationSquads[nation] =
            static_cast<int>(std::nearbyint(share * static_cast<float>(Sides[team].Squads.Count)));
        Log::Info("    ", Nations::GetName(nation), " have ", nationSquads[nation], " squads");
    }
}

// Goes through nations by number, so one nation's squads are used up before the next one's.
int LandForces::NextSquad(int team) {
    for (int nation = 0; nation < Nations::NATION_COUNT; ++nation)
        if (nationSquads[nation] >= 1 && SideOf(Nations::GetTeam(nation)) == team) {
            --nationSquads[nation];
            return SquadOf(nation, team);
        }
    return SquadOf(Nations::GENERIC, team);
}

} // namespace quorvan
