#include "GameScreen.h"
#include "GameScreen/StatisticsWindowManager.h"
#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/UnitManager.h"
#include "Model/Utilities.h"
#include "TurnEngine/GameLogic.h"
#include "platform/Text.h"

#include <limits>
#include <utility>

namespace quorvan {

namespace {

constexpr float Any = -std::numeric_limits<float>::infinity();

// Of two players neither reads here where the other's best troops stand.
bool IsKnown(const Unit &unit) {
    return GameLogic::PlayerCount == 1 || unit.Team != GameLogic::GameLogicStatic->ui->OtherTeam;
}

template <class Units>
Units Known(Units units) {
    for (auto &unit : units)
        if (unit && !IsKnown(*unit))
            unit = nullptr;
    return units;
}

// The unit with the highest value above the least one; of equal ones the first. Nothing if there is none.
template <class Units, class Value, class Least>
auto Best(const Units &units, Value value, Least least) -> typename Units::value_type {
    typename Units::value_type best = nullptr;
    auto record = decltype(value(*units[0])){least};
    for (auto *unit : units)
        if (unit && value(*unit) > record) {
            best = unit;
            record = value(*unit);
        }
    return best;
}

std::string PlaceName(const Unit &unit) {
    return unit.Location ? unit.Location->Name : "";
}

std::string DescribeDivision(const Division &division) {
    return division.Name + " (" + Nations::GetName(division.Nationality) + ") at " + PlaceName(division);
}

std::string DescribeShip(const Ship &ship) {
    const TaskForce &group = *ship.TaskForce;
    const int kind = ship.Type->Class;
    return ship.Name + " (" + ship.Type->Name + " " + WarshipType::ClassString(kind) + ")\n" +
           Nations::GetNationality(group.Nationality) + " " + WarshipType::FullClassString(kind) + " in " +
           group.Name + " near " + PlaceName(group) +
           "\nExperience: " + Squadron::GetExperienceString(ship.Experience, true);
}

std::string Experience(const Division &division) {
    return "\nExperience: " + Division::GetExperienceString(division.Experience, true);
}

std::string LandRecords(const UnitManager &units) {
    std::string text;
    if (const Division *best = Best(
            Known(units.dvn), [](const Division &d) { return d.Experience; }, Any))
        text += "Most experienced land unit:\n" + DescribeDivision(*best) + Experience(*best) + "\n\n";
    if (const Division *best = Best(
            Known(units.dvn), [](const Division &d) { return d.Worth(); }, Any))
        text += "Most powerful land unit:\n" + DescribeDivision(*best) + "\n" +
                Utilities::GroundStr(best, 100) + Experience(*best) +
                "\nMorale: " + Division::GetMoraleString(best->Morale, true) + "\n\n";
    return text;
}

std::string AirRecords(const UnitManager &units) {
    using Window = StatisticsWindowManager;
    std::string text;
    if (const Squadron *best = Best(
            Known(units.sqn), [](const Squadron &s) { return s.TotalKills; }, 0))
        text += "Most air-air kills:\n" + Window::DescribeSqn(*best) +
                "\nTotal kills: " + Text::Plain(best->TotalKills) + "\n\n";
    if (const Squadron *best = Best(
            Known(units.sqn), [](const Squadron &s) { return s.TotalShipKills; }, 0))
        text += "Most air-sea kills:\n" + Window::DescribeSqn(*best) +
                "\nWarships sunk: " + Text::Plain(best->TotalShipKills) + "\n\n";
    if (const Squadron *best = Best(
            Known(units.sqn), [](const Squadron &s) { return s.BombTonnage; }, 0.0f))
        text += "Most bombs dropped:\n" + Window::DescribeSqn(*best) +
                "\nBombs dropped: " + Text::N1(best->BombTonnage) + " tons\n\n";
    return text;
}

std::string SeaRecords(const GameLogic &game) {
    std::vector<const Ship *> ships; // afloat and in play
    for (const Ship *ship : UnitManager::Ships)
        if (ship && !ship->IsSunk() && ship->TaskForce && game.IsInPlay(ship->TaskForce) &&
            ship->TaskForce->Location && IsKnown(*ship->TaskForce))
            ships.push_back(ship);
    if (ships.empty())
        return "";

    std::string text;
    if (const Ship *best = Best(
            ships, [](const Ship &s) { return s.Experience; }, Any))
        text += "Most experienced warship:\n" + DescribeShip(*best) + "\n\n";
    if (const Ship *best = Best(
            ships, [](const Ship &s) { return s.TotalKills(); }, 0))
        text += "Most sea-sea kills:\n" + DescribeShip(*best) +
                "\nShip kills: " + Text::Plain(best->TotalKills()) + "\n\n";
    if (const Ship *best = Best(
            ships, [](const Ship &s) { return s.FlakKills; }, 0))
        text += "Most sea-air kills:\n" + DescribeShip(*best) +
                "\nFlak kills: " + Text::Plain(best->FlakKills) + "\n\n";
    const auto merchants = [](const Ship &s) { return std::pair(s.MerchantKills, s.MerchantTonnage); };
    if (const Ship *best = Best(ships, merchants, std::pair(0, std::numeric_limits<int>::max())))
        text += "Most merchant ships sunk:\n" + DescribeShip(*best) +
                "\nMerchant ships sunk: " + Text::Plain(best->MerchantKills) +
                "\nMerchant tonnage sunk: " + Text::N0(best->MerchantTonnage) + "\n\n";
    return text;
}

} // namespace

void StatisticsWindowManager::ShowStatistics() {
    const std::string records = LandRecords(*uman) + AirRecords(*uman) + SeaRecords(*Game);
    OpenPage(STATISTICS, "Statistics", records.empty() ? "There is nothing to report yet." : records);
}

std::string StatisticsWindowManager::DescribeSqn(const Squadron &s) {
    return s.Name + " (" + (s.Carrier ? "aboard " + s.Carrier->Name + " " : "") + "at " + PlaceName(s) +
           ")\n" + Nations::GetNationality(s.Nationality) + " " + s.Type->Name + " squadron";
}

} // namespace quorvan
