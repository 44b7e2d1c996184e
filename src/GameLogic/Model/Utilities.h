#pragma once

#include "platform/Date.h"

#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace quorvan {

class Division;
class Location;
class LocationManager;
class Ship;
class TaskForce;
class Unit;
class VictoryCondition;

// Small operations that all rules share: dates, wording, strength texts, distances and movement checks.
class Utilities {
public:
    static constexpr float Units2KM = 650; // kilometres in one unit of map position

    // Answers of the movement checks: legal by land or by sea, or why not.
    static constexpr int MOVEMENT_LAND = -1;
    static constexpr int MOVEMENT_SEA = -2;
    static constexpr int ERROR_OUT_OF_RANGE_LAND = 1;
    static constexpr int ERROR_OUT_OF_RANGE_SEA = 2;
    static constexpr int ERROR_SOURCE_LANDLOCKED = 3;
    static constexpr int ERROR_DESTINATION_LANDLOCKED = 4;
    static constexpr int ERROR_OTHER = 5;
    static constexpr int ERROR_NO_ROUTE = 6;
    static constexpr int ERROR_NAVAL_MOVEMENT_BANNED = 7;
    static constexpr int ERROR_OTHER_SEA_REGION = 8;
    static constexpr int ERROR_NATION_BANNED = 9;

    // Dates. The game counts months: January 1900 is 1, September 1939 is 477.
    static constexpr int DateInt(int month, int year) { return month + 12 * year - 22800; }
    static std::string DateIntToText(int i); // "September 1939"
    static Date IntToDate(int d);            // the first day of the month
    // Whether the month began within the given days up to the current date.
    static bool DateIntInLastTurn(int d, const Date &current_date, int time_increment);

    // What a side must know of a place, and more, to see its units exactly, roughly, or at all.
    static constexpr float EXACT_INTEL = 50;
    static constexpr float ROUGH_INTEL = 25;
    static constexpr float SCANT_INTEL = 5;

    // Strength texts show a force only as exactly as the intelligence on its location allows.
    static std::string GroundStr(int men, int armour, int guns, float intel);
    static std::string GroundStr(const Division *d, float intel);
    static std::string AirStr(int Strength, float intel);
    static std::string SeaStr(int Strength, float intel);

    // Wording.
    static std::string Int2Ordinal(int num);                   // "2nd"
    static std::string CountStr(int c, std::string_view item); // "3 ships"
    static std::string Pluralize(std::string_view noun);
    static std::string PercentStr(float p);
    static std::string PercentChangeStr(float p); // "+12%" for 1.125
    static std::string LocationListString(std::span<Location *const> l);
    static std::string StringList(std::span<const std::string> s); // "Paris, Metz, and Nancy"
    static bool Contains(std::span<const int> arr, int val);
    static std::vector<Ship *> &ShuffleShipList(std::vector<Ship *> &l);
    static void Log(std::string_view s);

    // Teams and players.
    static constexpr int OtherTeam(int t) { return (t + 1) % 2; }
    static bool IsPlayerControlled(int nationality, int player);
    static bool IsAllyOfPlayer(const Unit &u); // the computer commands it on the side of the only player

    // The map, in km.
    static float DistanceBetween(const Location *a, const Location *b);
    static float CalculateDistanceBetween(const Location *a, const Location *b);
    static bool LandRouteExists(const Location *a, const Location *b);

    // Movement. Players' moves are checked with a pathfinder, the computer's by the table of reachable
    // places.
    static int AIDivisionCanMove(const Division *dvn, const Location *dest, const VictoryCondition *vic,
                                 bool AllowSea, LocationManager *pathfinder);
    static int DivisionCanMove(const Division *dvn, const Location *dest, const VictoryCondition *vic,
                               bool AllowSea, LocationManager *pathfinder);
    static int DivisionCanMoveByLand(const Division *dvn, const Location *dest, const VictoryCondition *vic,
                                     LocationManager *pathfinder);
    static int DivisionCanMoveBySea(const Division *dvn, const Location *dest, const VictoryCondition *vic,
                                    LocationManager *pathfinder);
    static bool AITaskforceCanMove(const TaskForce *t, const Location *dest);
    static bool NavalUnitCanMove(const Location *origin, const Location *dest);
};

} // namespace quorvan
