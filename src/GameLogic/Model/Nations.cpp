/*
 * Holds the fixed data on each nation and coalition and answers questions about names, sides,
 * equipment, paratroop aircraft and diplomacy. A nation's number is its position in Catalogue, and
 * a coalition is addressed by a code starting at COALITION_CODE, so the lookups try IsNation
 * first, then FindCoalition where coalitions count, and then fall back to a default. The war
 * status lives in static arrays that the whole program shares. Nothing in the lookups changes
 * them; only ResetDiplomacy writes to them here.
 */
#include "Model/Nations.h"

#include "AirAndNavy/AircraftDictionary.h"
#include "Model/AircraftType.h"
#include "Model/Location.h"
#include "Model/Order.h"
#include "Model/Teams.h"
#include "Model/Utilities.h"
#include "TurnEngine/GameLogic.h"
#include "platform/Random.h"

#include <algorithm>
#include <string_view>

namespace quorvan {

namespace {

// One row of Catalogue. The rows must stand in the order of the constants in Nations, because the
// number is used directly as the index. A missing row at the end would not stop the build but
// leave an empty entry.
struct Nation {
    // The key that Find compares, letter for letter.
    std::string_view Constant;
    std::string_view Name;
    std::string_view Adjective;
    int Team;
    // Read through GetOccupiedNationality, which overrides it for Croatia.
    int Occupier;
    float ReinforcementRate;
    float Equipment;       // in January 1940
    float EquipmentGrowth; // by September 1945
    // A date code made by Month, like the dates it is compared with.
    int EntryDate;
};

// Takes the month first, then the year; being constexpr, it can be used inside the table.
constexpr auto Month = Utilities::DateInt;

// clang-format off
constexpr std::array<Nation, Nations::NATION_COUNT> Catalogue{{
    {"GERMANY", "Germany", "German", Teams::AXIS, Nations::NONE, 1.5f, 1.3f, 0, Month(9, 1939)},
    {"US", "US", "US", Teams::ALLIED, Nations::GERMANY, 1.3f, 1.2f, 0.2f, Month(12, 1941)},
    {"AUSTRALIA", "Australia", "Australian", Teams::ALLIED, Nations::GERMANY, 1, 1.15f, 0.1f, Month(9, 1939)},
    {"BRITAIN", "Britain", "British", Teams::ALLIED, Nations::GERMANY, 1, 1.15f, 0.15f, Month(9, 1939)},
    {"DUTCH", "Netherlands", "Dutch", Teams::ALLIED, Nations::GERMANY, 1, 1, 0.1f, Month(5, 1940)},
    {"USSR", "Soviet Union", "Soviet", Teams::ALLIED, Nations::GERMANY, 2, 0.95f, 0.32f, Month(6, 1941)},
    {"ROMANIA", "Romania", "Romanian", Teams::AXIS, Nations::USSR, 1.2f, 1, 0.1f, Month(11, 1940)},
    {"POLAND", "Poland", "Polish", Teams::ALLIED, Nations::GERMANY, 1, 1, 0.1f, Month(9, 1939)},
    {"HUNGARY", "Hungary", "Hungarian", Teams::AXIS, Nations::NONE, 1.1f, 1, 0.1f, Month(4, 1940)},
    {"CANADA", "Canada", "Canadian", Teams::ALLIED, Nations::GERMANY, 1, 1.15f, 0.15f, Month(9, 1939)},
    {"FINLAND", "Finland", "Finnish", Teams::AXIS, Nations::USSR, 1.1f, 1, 0.1f, Month(6, 1941)},
    {"BELGIUM", "Belgium", "Belgian", Teams::ALLIED, Nations::GERMANY, 1, 1, 0.1f, Month(5, 1940)},
    {"ITALY", "Italy", "Italian", Teams::AXIS, Nations::BRITAIN, 1.2f, 1.1f, 0.12f, Month(6, 1940)},
    {"KINGDOM_OF_YUGOSLAVIA", "Kingdom of Yugoslavia", "Yugoslavian", Teams::ALLIED, Nations::ITALY, 1, 1, 0.1f, Month(4, 1941)},
    {"FRANCE", "France", "French", Teams::ALLIED, Nations::GERMANY, 0.9f, 1.05f, 0.12f, Month(9, 1939)},
    {"JAPAN", "Japan", "Japanese", Teams::AXIS, Nations::NONE, 1, 1, 0, Month(9, 1939)},
    {"REPUBLIC_OF_CHINA", "", "", Teams::ALLIED, Nations::NONE, 1, 1, 0, Month(9, 1939)},
    {"COMMUNIST_CHINA", "", "", Teams::ALLIED, Nations::NONE, 1, 1, 0, Month(9, 1939)},
    {"SLOVAKIA", "Slovakia", "Slovakian", Teams::AXIS, Nations::SLOVAK_RESISTANCE, 1, 1, 0.1f, Month(9, 1939)},
    {"SOUTH_AFRICA", "South Africa", "South African", Teams::ALLIED, Nations::GERMANY, 1, 1.15f, 0.1f, Month(9, 1939)},
    {"NEW_ZEALAND", "New Zealand", "New Zealand", Teams::ALLIED, Nations::GERMANY, 1, 1.15f, 0.1f, Month(9, 1939)},
    {"FREE_FRANCE", "Free France", "Free French", Teams::ALLIED, Nations::VICHY_FRANCE, 0.9f, 1.15f, 0.1f, Month(9, 1939)},
    {"VICHY_FRANCE", "Vichy France", "Vichy French", Teams::AXIS, Nations::FREE_FRANCE, 0.9f, 1.05f, 0.12f, Month(9, 1939)},
    {"NORWAY", "Norway", "Norwegian", Teams::ALLIED, Nations::GERMANY, 1, 1, 0.1f, Month(4, 1940)},
    {"DENMARK", "Denmark", "Danish", Teams::ALLIED, Nations::GERMANY, 1, 1, 0.1f, Month(4, 1940)},
    {"GREECE", "Greece", "Greek", Teams::ALLIED, Nations::GERMANY, 1, 1, 0.1f, Month(10, 1940)},
    {"BULGARIA", "Bulgaria", "Bulgarian", Teams::AXIS, Nations::USSR, 1, 1, 0.1f, Month(3, 1941)},
    {"SLOVAK_RESISTANCE", "Slovakian Resistance", "Slovakian Resistance", Teams::ALLIED, Nations::SLOVAKIA, 1, 1, 0.1f, Month(9, 1939)},
    {"REPUBLICAN_SPAIN", "Republican Spain", "Republican Spanish", Teams::ALLIED, Nations::NATIONALIST_SPAIN, 0.95f, 1.05f, 0, Month(7, 1936)},
    {"NATIONALIST_SPAIN", "Nationalist Spain", "Nationalist Spanish", Teams::AXIS, Nations::REPUBLICAN_SPAIN, 1.1f, 1.15f, 0, Month(7, 1936)},
    {"BRAZIL", "Brazil", "Brazilian", Teams::ALLIED, Nations::NONE, 1, 1.1f, 0.1f, Month(8, 1942)},
    {"KINGDOM_OF_ITALY", "Kingdom of Italy", "Italian Co-belligerent", Teams::ALLIED, Nations::ITALY, 1, 1.1f, 0.1f, Month(6, 1940)},
    {"ETHIOPIA", "Ethiopia", "Ethiopian", Teams::ALLIED, Nations::ITALY, 1, 1, 0, Month(6, 1940)},
    {"CROATIA", "Croatia", "Croatian", Teams::AXIS, Nations::NONE, 1, 1, 0.1f, Month(4, 1941)},
    {"IRAQ", "Kingdom of Iraq", "Iraqi", Teams::AXIS, Nations::BRITAIN, 1, 1, 0, Month(4, 1941)},
    {"YUGOSLAVIA_NRA", "Yugoslav Partisans", "Yugoslav Partisan", Teams::ALLIED, Nations::GERMANY, 1, 1, 0.1f, Month(4, 1941)},
    {"KINGDOM_OF_ROMANIA", "Kingdom of Romania", "Royal Romanian", Teams::ALLIED, Nations::GERMANY, 1, 1, 0.1f, Month(9, 1939)},
    {"CZECHOSLOVAKIA", "Czechoslovakia", "Czechoslovak", Teams::ALLIED, Nations::GERMANY, 1, 1, 0, Month(1, 1938)},
}};
// clang-format on

struct Coalition {
    // Differs from CoalitionName in places: the third row has "Minor Axis" here and "Axis Minor"
    // there.
    std::string_view Name; // as a code in place of a nation
    std::string_view Adjective;
    int Team;
    std::string_view CoalitionName;
};

// In the order of COMMONWEALTH, WESTERN_ALLIES and AXIS_MINOR, whose values are the indices.
constexpr std::array<Coalition, 3> Coalitions{{
    {"Commonwealth", "Commonwealth", Teams::ALLIED, "Commonwealth"},
    {"Western Allies", "Western Allied", Teams::ALLIED, "Western Allies"},
    {"Minor Axis", "Minor Axis", Teams::AXIS, "Axis Minor"},
}};

// Turns a code into a row: 102 gives index 2, the Minor Axis, while 103 and plain nation numbers
// give null.
const Coalition *FindCoalition(int code) {
    constexpr int END = Nations::COALITION_CODE + static_cast<int>(Coalitions.size());
    return code >= Nations::COALITION_CODE && code < END ? &Coalitions[code - Nations::COALITION_CODE]
                                                         : nullptr;
}

} // namespace

int Nations::Find(std::string_view constant) {
    const auto found = std::find_if(Catalogue.begin(), Catalogue.end(),
                                    [&](const Nation &nation) { return nation.Constant == constant; });
    // The distance from the beginning is the nation's number, since the table is in that order.
    return found == Catalogue.end() ? NONE : static_cast<int>(found - Catalogue.begin());
}

// An empty result doesn't prove that the number is invalid, as two nations in the table have no
// name.
std::string Nations::GetName(int n) {
    if (IsNation(n))
        return std::string(Catalogue[n].Name);
    const Coalition *coalition = FindCoalition(n);
    return coalition ? std::string(coalition->Name) : "";
}

std::string Nations::GetNationality(int n) {
    if (IsNation(n))
        return std::string(Catalogue[n].Adjective);
    const Coalition *coalition = FindCoalition(n);
    return coalition ? std::string(coalition->Adjective) : "";
}

int Nations::GetTeam(int n) {
    if (IsNation(n))
        return Catalogue[n].Team;
    const Coalition *coalition = FindCoalition(n);
    return coalition ? coalition->Team : Teams::ALLIED;
}

// Expects the bare index: 1 gives "Western Allies", but the code 101 gives "Unknown".
std::string Nations::GetCoalitionName(int n) {
    return n >= 0 && n < static_cast<int>(Coalitions.size()) ? std::string(Coalitions[n].CoalitionName)
                                                             : "Unknown";
}

int Nations::GetOccupiedNationality(int n) {
    // Depends on the current game date, so the answer can change during a campaign. April 1941
    // itself still counts for the kingdom.
    if (n == CROATIA) // the kingdom fell in April 1941; from then on the partisans claim the land
        return GameLogic::DateStatic <= Month(4, 1941) ? KINGDOM_OF_YUGOSLAVIA : YUGOSLAVIA_NRA;
    return IsNation(n) ? Catalogue[n].Occupier : NONE;
}

float Nations::ReinforcementRate(int n) {
    return IsNation(n) ? Catalogue[n].ReinforcementRate : 1;
}

float Nations::EquipmentFactor(int n, int date) {
    if (!IsNation(n))
        return 1;
    // The share by which the date code exceeds that of January 1940, scaled so that 14 percent is
    // full progress and clamped at both ends. For the USSR the factor is 0.95 at the start, 1.11
    // at 7 percent and 1.27 from 14 percent on. The cast matters: dividing whole numbers would
    // lose the fraction.
    const float progress = std::clamp((static_cast<float>(date) / Month(1, 1940) - 1) / 0.14f, 0.0f, 1.0f);
    return Catalogue[n].Equipment + Catalogue[n].EquipmentGrowth * progress;
}

int Nations::CampaignStartDate(int n) {
    return IsNation(n) ? Catalogue[n].EntryDate : Month(9, 1939);
}

// Nation and date don't influence the result. One draw sets the spread, a second one picks the
// base of 27 or 22, and the two are added.
int Nations::GetPilotStartingExperience(int, int) {
    const int spread = Random::Range(-2, 3);
    return (Random::Range(0, 100) < 30 ? 27 : 22) + spread;
}

const AircraftType *Nations::ParadropAircraft(int n, int DateInt) {
    // Positions in AircraftDictionary::AcType, which have to be kept in step with that table.
    constexpr int C47 = 96, LI2 = 97, JU52 = 98, C47A = 105, DAKOTA = 224, MARSUPIALE = 315;
    // Single nations are tested before the side, otherwise Italy would get the aircraft of the
    // other Axis nations. The date matters only for the remaining Allied numbers: the US gets C47
    // in January 1944 and C47A from February on.
    const auto position = [&] {
        if (n == USSR)
            return LI2;
        if (n == BRITAIN)
            return DAKOTA;
        if (n == ITALY)
            return MARSUPIALE;
        if (GetTeam(n) == Teams::AXIS)
            return JU52;
        return DateInt < Month(2, 1944) ? C47 : C47A;
    };
    // Points into the shared dictionary, so the caller must not delete it.
    return &AircraftDictionary::AcType[position()];
}

// Numbers that aren't nations count as not at war here, whereas GetDiplomaticStatus reports them
// as at war. The range check has to come first because the number is used as an index.
bool Nations::InWar(int Target) {
    return IsNation(Target) && DiplomaticStatus[Target] > DIPLOMACY_NEUTRAL;
}

int Nations::GetDiplomaticStatus(int nation) {
    return IsNation(nation) ? DiplomaticStatus[nation] : DIPLOMACY_AT_WAR;
}

std::string Nations::GetDiplomaticDescription(int level, int) {
    if (level == DIPLOMACY_NEUTRAL)
        return "neutral";
    return level == DIPLOMACY_AT_WAR ? "at war" : "";
}

int Nations::GetDiplomacyStateAfterOrder(int targetNation, int initiatingNation, int orderType, bool,
                                         const Location *location) {
    // Orders at sea, on land of the initiator's own side, against itself or without a proper
    // nation on either end have no diplomatic effect. This only computes a status; storing it is
    // up to the caller.
    if (targetNation < 0 || initiatingNation < 0 || targetNation == initiatingNation || location->Ocean ||
        location->Team == GetTeam(initiatingNation))
        return DIPLOMACY_NEUTRAL;

    switch (orderType) {
    case Order::ORDER_REBASE:
    case Order::ORDER_MOVE_SEA:
        // Coming to stay breaks the peace only within a side.
        return GetTeam(targetNation) == GetTeam(initiatingNation) ? DIPLOMACY_AT_WAR : DIPLOMACY_NEUTRAL;
    // Hostile whatever the sides. If Germany moves by ground against Belgium on Allied land, the
    // result is at war, while a German rebase there stays neutral because the two are on different
    // sides.
    case Order::ORDER_MOVE_GROUND:
    case Order::ORDER_PARADROP:
    case Order::ORDER_MOVE_SEATRANSPORT:
    case Order::ORDER_CAP:
    case Order::ORDER_RECON:
    case Order::ORDER_STRIKE:
    case Order::ORDER_NAVALSTRIKE:
    case Order::ORDER_KAMIKAZE:
    case Order::ORDER_STRATEGICBOMBING:
    case Order::ORDER_BOMBARD:
    case Order::ORDER_CONVOYATTACK:
        return DIPLOMACY_AT_WAR;
    // An order type that isn't listed above leaves the peace intact, so a new hostile order needs
    // its own case.
    default:
        return DIPLOMACY_NEUTRAL;
    }
}

// Both arrays are reset together, so that no nation shows a change between the old status and the
// current one.
void Nations::ResetDiplomacy() {
    DiplomaticStatus.fill(DIPLOMACY_NEUTRAL);
    OldDiplomaticStatus.fill(DIPLOMACY_NEUTRAL);
}

} // namespace quorvan
