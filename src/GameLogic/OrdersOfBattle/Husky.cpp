/*
 * Lists the forces for the landing in Sicily, all of them in place from the start, with no later
 * groups. Beside divisions and squadrons there is one task force, whose ships stand in a table of
 * their own; the campaign record at the end gathers the three lists. Units are told apart by more
 * than their names, as a 1st Infantry Division occurs for both the US and Canada.
 */
#include "OrdersOfBattle/CampaignOrderOfBattle.h"

// The landing in Sicily, July 1943: the first campaign of a new player.
namespace quorvan::OrdersOfBattle {
namespace {

// clang-format off
constexpr DivisionEntry Divisions[] = {
    {"1st Infantry Division",             "Tunis",   US,      66, 12500, 20,  98},
    {"3rd Infantry Division",             "Tunis",   US,      66, 12500, 20,  98},
    {"45th Infantry Division",            "Tunis",   US,       7, 12500, 20,  98},
    {"2nd Armored Division",              "Tunis",   US,       8, 11500, 80, 110},
    {"1st Armored Division",              "Tripoli", US,       8, 11500, 80, 110},
    {"5th Infantry Division",             "Malta",   BRITAIN,  9, 14200,  0, 128},
    {"50th (Northumbrian) Infantry Division", "Malta", BRITAIN, 9, 14200, 0, 128},
    {"51st (Highland) Infantry Division", "Malta",   BRITAIN,  9, 14200,  0, 128},
    {"1st Infantry Division",             "Tunis",   CANADA,  24, 14200,  0, 128},
    {"1st Airborne Division",             "Tunis",   BRITAIN, 49, 12200,  0, 128, 45},
    {"78th Infantry Division",            "Tunis",   BRITAIN,  9, 14200,  0, 128},
    {"9th Infantry Division",             "Tunis",   US,       7, 12500, 20,  68},
    {"82nd Airborne Division",            "Tunis",   US,      23, 12979,  0,   0},
    {"46th Infantry Division",            "Tunis",   BRITAIN,  9, 14200,  0, 128},
    {"15th Panzergrenadier Division",     "Catania", GERMANY,  2,  7200, 60, 125},
    {"Luftwaffe Panzer Division 'Hermann Göring'", "Palermo", GERMANY, 4, 8200, 99, 125},
    {"26th Mountain Division 'Assietta'", "Catania", ITALY,   22,  5200,  0,  40},
    {"28th Infantry Division 'Aosta'",    "Catania", ITALY,   22,  6400,  0,  40},
    {"202nd Coastal Division",            "Catania", ITALY,   25,  4700,  0,  20},
    {"207th Coastal Division",            "Catania", ITALY,   25,  5100,  0,  20},
    {"208th Coastal Division",            "Catania", ITALY,   25,  4900,  0,  20},
    {"5th Infantry Division 'Livorno'",   "Palermo", ITALY,   22,  7200,  0,  40},
    {"54th Infantry Division 'Napoli'",   "Palermo", ITALY,   22,  5100,  0,  40},
    {"206th Coastal Division",            "Palermo", ITALY,   25,  6000,  0,  20},
    {"213th Coastal Division",            "Gela",    ITALY,   25,  3200,  0,  20},
};

// Seven squadrons have a fixed aircraft and strength, the other twelve are drawn from the aircraft
// of July 1943: six American and six British. The numbers after the nation are type and strength,
// so 190, 18 means 18 aircraft of type 190.
constexpr SquadronEntry Squadrons[] = {
    {"II/5 Escadre",        "Sfax",    FREE_FRANCE,  190, 18},
    {"II/7 Escadre",        "Sfax",    FREE_FRANCE,  190, 18},
    {"12 Squadron",         "Tripoli", SOUTH_AFRICA, 193, 18},
    {"21 Squadron",         "Tripoli", SOUTH_AFRICA, 193, 18},
    {"5 Squadron",          "Tripoli", SOUTH_AFRICA, 192, 18},
    {"450 Squadron",        "Tripoli", AUSTRALIA,     84, 22},
    {"99th FS 'Red Tails'", "Tunis",   US,            67, 22},
    {.Location = "Tunis", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Tunis", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Tunis", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Tunis", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Tunis", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Tunis", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Malta", .Nationality = BRITAIN, .InService = {7, 1943}},
    {.Location = "Malta", .Nationality = BRITAIN, .InService = {7, 1943}},
    {.Location = "Malta", .Nationality = BRITAIN, .InService = {7, 1943}},
    {.Location = "Tripoli", .Nationality = BRITAIN, .InService = {7, 1943}},
    {.Location = "Tripoli", .Nationality = BRITAIN, .InService = {7, 1943}},
    {.Location = "Sfax", .Nationality = BRITAIN, .InService = {7, 1943}},
};

// Two ships of class 31 and eight of class 34. The class has to be written for each, since one
// left out would silently become 0, which is itself a position in the catalogue.
constexpr ShipEntry TaskForce86[] = {
    {"USS Houston",   31},
    {"USS Chester",   31},
    {"USS Edwards",   34},
    {"USS Endicott",  34},
    {"USS Welles",    34},
    {"USS Hobby",     34},
    {"USS Nicholson", 34},
    {"USS Wilkes",    34},
    {"USS Swanson",   34},
    {"USS Thorn",     34},
};

// The fourth value is the list of ships, turned into a span of ten. As the ships are given one by
// one, neither a composition nor a month of service is needed.
constexpr TaskForceEntry TaskForces[] = {
    {"Task Force 86", "Tunis", US, TaskForce86},
};
// clang-format on

} // namespace

// The only thing still empty is the last span, the reinforcements. TaskForces points on to
// TaskForce86, so both tables have to outlive every use of the record, as constants at namespace
// scope do.
constexpr CampaignOrderOfBattle Husky{"Husky", Divisions, Squadrons, TaskForces, {}};

} // namespace quorvan::OrdersOfBattle
