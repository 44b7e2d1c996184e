/*
 * Turns game values into text and answers small questions about dates, lists and players. Strength
 * texts pass through thresholds of intelligence, which decide between exact numbers, rough bands
 * and a bare hint that something is there. Both list functions drop duplicates and share one way
 * of joining names. Dates are month counts that are split into month and year before use.
 */
#include "Model/Utilities.h"

#include "GameScreen.h"
#include "LocalisationManager.h"
#include "Model/Division.h"
#include "Model/DivisionType.h"
#include "Model/Location.h"
#include "Model/Nations.h"
#include "Model/VehicleType.h"
#include "TurnEngine/GameLogic.h"
#include "platform/Log.h"
#include "platform/Random.h"
#include "platform/Text.h"

#include <algorithm>
#include <cstdint>

namespace quorvan {

namespace {

using Loc = LocalisationManager;

struct MonthOfYear {
    int64_t Month;
    int64_t Year;
};

// For 477 the remainder of 476 by 12 is 8, so the month is 9, and (477 - 9) / 12 = 39 gives 1939.
// Counts below 1 are held at January, because the remainder of a negative number is not positive.
// The 64-bit type keeps the subtraction from overflowing.
MonthOfYear ToMonthOfYear(int64_t d) {
    const int64_t month = std::max<int64_t>(0, (d - 1) % 12) + 1;
    return {month, (d - month) / 12 + 1900};
}

std::string Count(int number, const std::string &one, const std::string &many) {
    if (number >= 2)
        return Text::N0(number) + " " + many;
    return number == 1 ? "1 " + one : "";
}

// Bounds run from high to low so that the largest one passed wins. They must be exceeded: 51 gives
// "50+", 50 gives "20+", and 10 adds nothing.
std::string AtLeast(int number, const std::string &noun) {
    for (const int bound : {50, 20, 10})
        if (number > bound)
            return ", " + std::to_string(bound) + "+ " + noun;
    return "";
}

std::string GroundText(int men, int armour, int guns, float intel, const std::string &tank,
                       const std::string &tanks) {
    // The thresholds must be exceeded as well, so an intel of exactly 50 gives only the rough
    // text.
    if (intel > Utilities::EXACT_INTEL) {
        std::string text = Count(men, Loc::GetString(Loc::TEXT_MAN), Loc::GetString(Loc::TEXT_MEN));
        // A comma is added only between two parts that are both present: no men, 3 tanks and 2
        // guns read "3 tanks, 2 guns".
        if (!text.empty() && armour >= 1)
            text += ", ";
        text += Count(armour, tank, tanks);
        if (!text.empty() && guns >= 1)
            text += ", ";
        return text + Count(guns, Loc::GetString(Loc::TEXT_GUN), Loc::GetString(Loc::TEXT_GUNS));
    }
    if (intel > Utilities::ROUGH_INTEL) {
        const std::string crowd = men > 10000  ? "10,000+ "
                                  : men > 5000 ? "5,000+ "
                                  : men > 1000 ? "1,000+ "
                                               : "<1,000 ";
        return crowd + Loc::GetString(Loc::TEXT_MEN) + AtLeast(armour, tanks) +
               AtLeast(guns, Loc::GetString(Loc::TEXT_GUNS));
    }
    return men > 0 ? "Unknown strength" : "";
}

// "a and b", "a, b, and c"
std::string Join(const std::vector<std::string> &names) {
    std::string text;
    for (std::size_t i = 0; i < names.size(); ++i) {
        if (i > 0)
            text += names.size() == 2 ? " and " : i + 1 == names.size() ? ", and " : ", ";
        text += names[i];
    }
    return text;
}

} // namespace

std::string Utilities::DateIntToText(int i) {
    const int month = static_cast<int>((int64_t{i} - 1) % 12 + 1);
    return GameScreen::MonthNumberToText(month) + " " + std::to_string((int64_t{i} - month) / 12 + 1900);
}

Date Utilities::IntToDate(int d) {
    const MonthOfYear when = ToMonthOfYear(d);
    return Date(static_cast<int>(when.Year), static_cast<int>(when.Month), 1);
}

// With an increment of 7, September 1939 counts on the 5th, 4 days after its start, but no longer
// on the 8th. Turns of that length thus meet each month's start once.
bool Utilities::DateIntInLastTurn(int d, const Date &current_date, int time_increment) {
    const MonthOfYear when = ToMonthOfYear(d);
    if (when.Year < 1 || when.Year > 9999) // from a file; no calendar has it
        return false;
    const Date start(static_cast<int>(when.Year), static_cast<int>(when.Month), 1);
    return start <= current_date && current_date.DaysSince(start) < time_increment;
}

std::string Utilities::GroundStr(int men, int armour, int guns, float intel) {
    return GroundText(men, armour, guns, intel, Loc::GetString(Loc::TEXT_TANK),
                      Loc::GetString(Loc::TEXT_TANKS));
}

// The vehicle's own name replaces the word for tanks, in the same form for one or many. The
// division type must have a vehicle for the current month.
std::string Utilities::GroundStr(const Division *d, float intel) {
    const std::string &vehicle = d->Type->GetVehicle(GameLogic::DateStatic)->Name;
    return GroundText(d->Strength, d->Armour, d->Guns, intel, vehicle, vehicle);
}

std::string Utilities::AirStr(int Strength, float intel) {
    if (Strength < 1)
        return "";
    const std::string &aircraft = Loc::GetString(Loc::TEXT_AIRCRAFT);
    if (intel > EXACT_INTEL)
        return Text::N0(Strength) + " " + aircraft;
    // A number on the edge of two bands falls into the lower: 20 aircraft read "10-20" and 21 read
    // "20+".
    if (intel > ROUGH_INTEL)
        return (Strength >= 21   ? "20+ "
                : Strength >= 11 ? "10-20 "
                : Strength >= 6  ? "5-10 "
                                 : "1-5 ") +
               aircraft;
    return "Unknown number of aircraft";
}

std::string Utilities::SeaStr(int Strength, float intel) {
    if (Strength < 1)
        return "";
    const std::string &ships = Loc::GetString(Loc::TEXT_SHIPS);
    if (intel > EXACT_INTEL)
        return Text::N0(Strength) + " " + ships;
    if (intel > ROUGH_INTEL)
        return (Strength >= 11 ? "10+ " : Strength >= 6 ? "5-10 " : Strength >= 3 ? "3-5 " : "1-2 ") + ships;
    return "Unknown number of ships";
}

std::string Utilities::Int2Ordinal(int num) {
    // 11, 12 and 13 take "th" in every hundred, so 111 gives "111th" while 121 gives "121st".
    const bool teen = num % 100 >= 11 && num % 100 <= 13;
    const int digit = teen ? 0 : num % 10;
    return std::to_string(num) + (digit == 1 ? "st" : digit == 2 ? "nd" : digit == 3 ? "rd" : "th");
}

std::string Utilities::CountStr(int c, std::string_view item) {
    if (c == 0)
        return "";
    return std::to_string(c) + " " + (c == 1 ? std::string(item) : Pluralize(item));
}

std::string Utilities::Pluralize(std::string_view noun) {
    return std::string(noun) + (noun.ends_with('s') ? "es" : "s");
}

std::string Utilities::PercentStr(float p) {
    return Text::N0(p * 100) + "%";
}

std::string Utilities::PercentChangeStr(float p) {
    // Rounded before the sign is chosen, so a factor of 0.999 reads "+0%".
    const int change = Text::RoundHalfEven(p * 100 - 100);
    return (change >= 0 ? "+" : "") + Text::N0(change) + "%";
}

// Places are compared by identity, so two different places with the same name both appear. The
// order of first appearance is kept.
std::string Utilities::LocationListString(std::span<Location *const> l) {
    std::vector<const Location *> distinct;
    std::vector<std::string> names;
    for (const Location *place : l)
        if (std::find(distinct.begin(), distinct.end(), place) == distinct.end()) {
            distinct.push_back(place);
            names.push_back(place->Name);
        }
    return Join(names);
}

std::string Utilities::StringList(std::span<const std::string> s) {
    std::vector<std::string> distinct;
    for (const std::string &text : s)
        if (std::find(distinct.begin(), distinct.end(), text) == distinct.end())
            distinct.push_back(text);
    return Join(distinct);
}

bool Utilities::Contains(std::span<const int> arr, int val) {
    return std::find(arr.begin(), arr.end(), val) != arr.end();
}

// Each position swaps with a random one from itself onward. The upper bound of Range must be
// exclusive, or l[count] would be read past the end. The caller's own list is changed and
// returned.
std::vector<Ship *> &Utilities::ShuffleShipList(std::vector<Ship *> &l) {
    const int count = static_cast<int>(l.size());
    for (int i = 0; i < count; ++i)
        std::swap(l[i], l[Random::Range(i, count)]);
    return l;
}

void Utilities::Log(std::string_view s) {
    quorvan::Log::Info(s);
}

// PlayerNation holds one of three things: -1 for a whole team, a single nation below
// COALITION_CODE, or that code plus an index into COALITIONS. Other negative values and indexes
// past the table control nothing.
bool Utilities::IsPlayerControlled(int nationality, int player) {
    const int nation = GameLogic::PlayerNation[player];
    if (nation == -1)
        return GameLogic::PlayerTeam[player] == Nations::GetTeam(nationality);
    if (nation < Nations::COALITION_CODE)
        return nation >= 0 && nation == nationality;
    const std::size_t coalition = nation - Nations::COALITION_CODE;
    return coalition < Nations::COALITIONS.size() && Contains(Nations::COALITIONS[coalition], nationality);
}

bool Utilities::IsAllyOfPlayer(const Unit &u) {
    return GameLogic::PlayerCount == 1 && u.Team == GameLogic::PlayerTeam[0] &&
           !IsPlayerControlled(u.Nationality, 0);
}

} // namespace quorvan
