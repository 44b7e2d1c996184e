#include "TurnEngine/ReportRecords.h"

#include "AirAndNavy/AircraftDictionary.h"
#include "AirAndNavy/ShipDictionary.h"
#include "GroundForces/DivisionDictionary.h"
#include "Model/AAR.h"
#include "Model/AircraftType.h"
#include "Model/Division.h"
#include "Model/DivisionType.h"
#include "Model/Location.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/Teams.h"
#include "Model/UnitManager.h"

#include <algorithm>

namespace quorvan {

namespace {

constexpr int MOST = 10000000; // men, or anything else, in one battle

int Tally(int value) { // what is taken away from a place counts below 0
    return std::clamp(value, -MOST, MOST);
}

// Two entries, or none where both sides have nothing.
std::vector<int> Listed(const AAR::PerTeam &values) {
    return values == AAR::PerTeam{} ? std::vector<int>{} : std::vector<int>{values.begin(), values.end()};
}

AAR::PerTeam ByTeam(const std::vector<int> &values) {
    return values.size() == 2 ? AAR::PerTeam{Tally(values[0]), Tally(values[1])} : AAR::PerTeam{};
}

template <class Table>
std::vector<LossSave> LossesIn(const Table &byTeamAndType) {
    std::vector<LossSave> losses;
    for (int team = 0; team < 2; ++team)
        for (int type = 0; type < std::ssize(byTeamAndType[team]); ++type)
            if (const int count = byTeamAndType[team][type]; count != 0)
                losses.push_back({team, type, count});
    return losses;
}

template <class Table>
void FillIn(Table &byTeamAndType, const std::vector<LossSave> &losses) {
    for (const LossSave &loss : losses)
        if (Teams::IsTeam(loss.Team) && loss.TypeIndex >= 0 &&
            loss.TypeIndex < std::ssize(byTeamAndType[loss.Team]))
            byTeamAndType[loss.Team][loss.TypeIndex] = Tally(loss.Count);
}

// The unit in a slot, if there is such a slot.
template <class Table>
auto *In(const Table &table, int slot) {
    return slot >= 0 && slot < std::ssize(table) ? table[static_cast<size_t>(slot)] : nullptr;
}

template <class Table>
auto *TypeIn(const Table &types, int index) {
    return index >= 0 && index < std::ssize(types) ? &types[static_cast<size_t>(index)] : nullptr;
}

} // namespace

ReportSave ReportRecords::Of(const AAR &report, int place, const UnitManager &units) {
    ReportSave record;
    record.LocationIndex = place;
    record.Interesting = report.Interesting;
    record.DefendingTeam = report.DefendingTeam;
    record.Temperature = report.Temperature;
    record.Weather = report.Weather;
    record.Men = Listed(report.InfantryLosses);
    record.Prisoners = Listed(report.InfantryPOWs);
    record.Armour = Listed(report.ArmourLosses);
    record.Guns = Listed(report.GunLosses);
    record.Merchants = Listed(report.MerchantLosses);
    record.MerchantTonnage = Listed(report.MerchantTonnageLosses);
    record.IndustryDamage = Listed(report.IndustryDamage);
    record.Aircraft = LossesIn(report.AircraftLosses);
    record.Warships = LossesIn(report.ShipTypeLosses);
    record.UnitsDestroyed.assign(report.UnitsDestroyed.begin(), report.UnitsDestroyed.end());
    for (const std::string &headline :
         report.HistoryString) // each is read once, however often it was written
        if (std::ranges::find(record.Headlines, headline) == record.Headlines.end())
            record.Headlines.push_back(headline);
    record.Log = report.LogSB;
    for (int nation = 0; nation < Nations::NATION_COUNT; ++nation)
        if (report.NationInvolved[static_cast<size_t>(nation)])
            record.Nations.push_back(nation);

    for (const ActionDisplayDivision &part : report.InvolvedDivision)
        record.Divisions.push_back({part.Type->Index, part.Index, part.Role, part.Team, part.Nationality,
                                    part.Strength, part.Armour, part.Guns, part.Entrenchment, part.Losses_Men,
                                    part.Losses_Armour, part.Losses_Guns});
    for (const ActionDisplaySquadron &part : report.InvolvedSquadron)
        record.Squadrons.push_back({part.Type->DictionaryIndex,
                                    part.s && In(units.sqn, part.Index) == part.s ? part.Index : -1,
                                    part.Role, part.Team, part.Fate, part.Strength, part.MerchantAttack});
    for (const ActionDisplayTaskForce &part : report.InvolvedTaskForce) {
        const TaskForce *fleet = In(units.tf, part.Index);
        TaskforceRoleSave &role = record.Taskforces.emplace_back();
        role = {fleet && &fleet->Ships == part.Ships ? part.Index : -1,
                part.Team,
                part.Attack,
                part.Bombard,
                part.MerchantAttack,
                {}};
        for (const Ship *ship : part.ShipLosses)
            role.Sunk.push_back(ship->Index);
    }
    return record;
}

void ReportRecords::Restore(const ReportSave &record, AAR &report, const Restored<Ship> &ships,
                            const UnitManager &units) {
    report.Interesting = record.Interesting;
    report.DefendingTeam = Teams::IsTeam(record.DefendingTeam) ? record.DefendingTeam : Teams::ALLIED;
    report.Temperature = std::clamp(record.Temperature, -100.0f, 100.0f);
    report.Weather = std::clamp(record.Weather, -200.0f, 200.0f);
    report.InfantryLosses = ByTeam(record.Men);
    report.InfantryPOWs = ByTeam(record.Prisoners);
    report.ArmourLosses = ByTeam(record.Armour);
    report.GunLosses = ByTeam(record.Guns);
    report.MerchantLosses = ByTeam(record.Merchants);
    report.MerchantTonnageLosses = ByTeam(record.MerchantTonnage);
    report.IndustryDamage = ByTeam(record.IndustryDamage);
    FillIn(report.AircraftLosses, record.Aircraft);
    FillIn(report.ShipTypeLosses, record.Warships);
    for (const LossSave &loss : record.Warships)
        if (Teams::IsTeam(loss.Team))
            report.TotalShipLosses[static_cast<size_t>(loss.Team)] += Tally(loss.Count);
    std::copy_n(record.UnitsDestroyed.begin(), std::min<size_t>(record.UnitsDestroyed.size(), 2),
                report.UnitsDestroyed.begin());
    report.HistoryString = record.Headlines;
    report.LogSB = record.Log;
    for (const int nation : record.Nations)
        if (Nations::IsNation(nation))
            report.NationInvolved[static_cast<size_t>(nation)] = true;

    const auto isSound = [](const auto &part, int lastRole) {
        return Teams::IsTeam(part.Team) && part.Role >= 0 && part.Role <= lastRole;
    };
    const auto count = [](int value) { return std::clamp(value, 0, MOST); };
    for (const DivisionRoleSave &part : record.Divisions) {
        const DivisionType *type = TypeIn(DivisionDictionary::DvnType, part.TypeIndex);
        if (!type || !isSound(part, ActionDisplayDivision::ROLE_LEAVING) ||
            !Nations::IsNation(part.Nationality))
            continue;
        ActionDisplayDivision &restored = report.InvolvedDivision.emplace_back(
            count(part.Strength), count(part.Armour), count(part.Guns), part.Role, part.Team, part.ID, type,
            part.Entrenchment, part.Nationality);
        restored.Losses_Men = count(part.MenLost);
        restored.Losses_Armour = count(part.ArmourLost);
        restored.Losses_Guns = count(part.GunsLost);
    }
    for (const SquadronRoleSave &part : record.Squadrons) {
        const AircraftType *type = TypeIn(AircraftDictionary::AcType, part.TypeIndex);
        if (type && isSound(part, ActionDisplaySquadron::ROLE_PARADROP))
            report.InvolvedSquadron.emplace_back(
                type, part.ID, count(part.Strength), part.Role, part.Team,
                std::clamp(part.Fate, 0, ActionDisplaySquadron::FATE_SUCCESS), In(units.sqn, part.ID),
                nullptr, part.MerchantAttack);
    }
    static const std::vector<Ship *> None; // of a task force that is no more
    for (const TaskforceRoleSave &part : record.Taskforces) {
        if (!Teams::IsTeam(part.Team))
            continue;
        const TaskForce *fleet = In(units.tf, part.ID);
        ActionDisplayTaskForce &restored = report.InvolvedTaskForce.emplace_back(
            fleet ? fleet->Ships : None, part.Attack, part.Bombard, part.Team, part.ID, part.MerchantAttack);
        for (const int number : part.Sunk)
            if (Ship *ship = ships.Find(number))
                restored.ShipLosses.push_back(ship);
    }
}

} // namespace quorvan
