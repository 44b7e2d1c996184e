#pragma once

#include <array>
#include <string>
#include <string_view>

namespace quorvan {

class AircraftType;
class Location;

// The nations of the war: what they are called, which side they are on, and the few rules that differ from
// nation to nation. Also who is at war: a nation is either neutral or at war with the other side.
class Nations {
public:
    static constexpr int NONE = -2;
    static constexpr int GENERIC = -1;
    static constexpr int GERMANY = 0;
    static constexpr int US = 1;
    static constexpr int AUSTRALIA = 2;
    static constexpr int BRITAIN = 3;
    static constexpr int DUTCH = 4;
    static constexpr int USSR = 5;
    static constexpr int ROMANIA = 6;
    static constexpr int POLAND = 7;
    static constexpr int HUNGARY = 8;
    static constexpr int CANADA = 9;
    static constexpr int FINLAND = 10;
    static constexpr int BELGIUM = 11;
    static constexpr int ITALY = 12;
    static constexpr int KINGDOM_OF_YUGOSLAVIA = 13;
    static constexpr int FRANCE = 14;
    static constexpr int JAPAN = 15;
    static constexpr int REPUBLIC_OF_CHINA = 16;
    static constexpr int COMMUNIST_CHINA = 17;
    static constexpr int SLOVAKIA = 18;
    static constexpr int SOUTH_AFRICA = 19;
    static constexpr int NEW_ZEALAND = 20;
    static constexpr int FREE_FRANCE = 21;
    static constexpr int VICHY_FRANCE = 22;
    static constexpr int NORWAY = 23;
    static constexpr int DENMARK = 24;
    static constexpr int GREECE = 25;
    static constexpr int BULGARIA = 26;
    static constexpr int SLOVAK_RESISTANCE = 27;
    static constexpr int REPUBLICAN_SPAIN = 28;
    static constexpr int NATIONALIST_SPAIN = 29;
    static constexpr int BRAZIL = 30;
    static constexpr int KINGDOM_OF_ITALY = 31;
    static constexpr int ETHIOPIA = 32;
    static constexpr int CROATIA = 33;
    static constexpr int IRAQ = 34;
    static constexpr int YUGOSLAVIA_NRA = 35;
    static constexpr int KINGDOM_OF_ROMANIA = 36;
    static constexpr int CZECHOSLOVAKIA = 37;
    static constexpr int NATION_COUNT = 38;

    // Groups that one player may command. Where a nation is expected, a coalition stands as 100 + its index.
    static constexpr int COMMONWEALTH = 0;
    static constexpr int WESTERN_ALLIES = 1;
    static constexpr int AXIS_MINOR = 2;
    static constexpr int COALITION_CODE = 100;
    // clang-format off
    static constexpr std::array<std::array<int, 16>, 3> COALITIONS{{
        {BRITAIN, AUSTRALIA, CANADA, NEW_ZEALAND, SOUTH_AFRICA, BRITAIN, BRITAIN, BRITAIN,
         BRITAIN, BRITAIN, BRITAIN, BRITAIN, BRITAIN, BRITAIN, BRITAIN, BRITAIN},
        {US, AUSTRALIA, BRITAIN, DUTCH, CANADA, BELGIUM, FRANCE, SOUTH_AFRICA,
         NEW_ZEALAND, FREE_FRANCE, BRAZIL, KINGDOM_OF_ITALY, NORWAY, DENMARK, GREECE, US},
        {ROMANIA, HUNGARY, SLOVAKIA, BULGARIA, CROATIA, VICHY_FRANCE, ROMANIA, ROMANIA,
         ROMANIA, ROMANIA, ROMANIA, ROMANIA, ROMANIA, ROMANIA, ROMANIA, ROMANIA},
    }};
    // clang-format on

    // The higher code is the more hostile one.
    static constexpr int DIPLOMACY_NEUTRAL = 0;
    static constexpr int DIPLOMACY_AT_WAR = 1;
    static constexpr int DIPLOMACY_STATUS_COUNT = 2;

    inline static std::array<int, NATION_COUNT> DiplomaticStatus{};
    inline static std::array<int, NATION_COUNT> OldDiplomaticStatus{}; // before the latest diplomacy update

    // The nation of that constant ("FREE_FRANCE"), as data files write it, or NONE.
    static int Find(std::string_view constant);

    static constexpr bool IsNation(int n) { return n >= 0 && n < NATION_COUNT; }

    // These answer every number; what is neither a nation nor a coalition has no name and counts as Allied.
    static std::string GetName(int n);
    static std::string GetNationality(int n); // the adjective
    static int GetTeam(int n);
    static std::string GetCoalitionName(int n); // of a coalition's index, not its code

    // Who governs a nation's land while the other side holds it, or NONE.
    static int GetOccupiedNationality(int n);
    static float ReinforcementRate(int n);
    static float EquipmentFactor(int n, int date);
    static int CampaignStartDate(int n); // the month in which the nation entered the war
    static int GetPilotStartingExperience(int n, int date);
    // What carries a nation's paratroopers in a month.
    static const AircraftType *ParadropAircraft(int n, int DateInt);

    static bool InWar(int Target);
    static int GetDiplomaticStatus(int nation);
    static std::string GetDiplomaticDescription(int level, int team);
    // The status that the target nation would take on after such an order at the location.
    static int GetDiplomacyStateAfterOrder(int targetNation, int initiatingNation, int orderType,
                                           bool frontlineBase, const Location *location);

    // Everybody neutral, as when the program starts.
    static void ResetDiplomacy();
};

} // namespace quorvan
