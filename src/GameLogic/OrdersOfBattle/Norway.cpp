/*
 * Holds the units of the Norway campaign as constant tables that SetupCampaignUnits turns into
 * units when this campaign is played. A repeated row is not a duplicate to be tidied away: each
 * row gives one unit, so the nine equal Kiel rows make nine German divisions. Only the 7th
 * Flieger-Division is spelled out, with type 26, strength 8500 and neither armour nor guns.
 */
#include "OrdersOfBattle/CampaignOrderOfBattle.h"

// The invasion of Denmark and Norway, April 1940.
namespace quorvan::OrdersOfBattle {
namespace {

// clang-format off
constexpr DivisionEntry Divisions[] = {
    {.Location = "Kiel", .Nationality = GERMANY},
    {.Location = "Kiel", .Nationality = GERMANY},
    {.Location = "Kiel", .Nationality = GERMANY},
    {.Location = "Kiel", .Nationality = GERMANY},
    {.Location = "Kiel", .Nationality = GERMANY},
    {.Location = "Kiel", .Nationality = GERMANY},
    {.Location = "Kiel", .Nationality = GERMANY},
    {.Location = "Kiel", .Nationality = GERMANY},
    {.Location = "Kiel", .Nationality = GERMANY},
    {"7th Flieger-Division", "Kiel", GERMANY, 26, 8500, 0, 0},
    {.Location = "Copenhagen", .Nationality = DENMARK},
    {.Location = "Aalborg", .Nationality = DENMARK},
    {.Location = "Oslo", .Nationality = NORWAY},
    {.Location = "Oslo", .Nationality = NORWAY},
    {.Location = "Trondheim", .Nationality = NORWAY},
    {.Location = "Lillehammer", .Nationality = NORWAY},
    {.Location = "Stavanger", .Nationality = NORWAY},
    {.Location = "Bergen", .Nationality = NORWAY},
};

// All eight rows leave out name and kind, so the squadron is made from its place, its nationality
// and the date April 1940.
constexpr SquadronEntry Squadrons[] = {
    {.Location = "Kiel", .Nationality = GERMANY, .InService = {4, 1940}},
    {.Location = "Kiel", .Nationality = GERMANY, .InService = {4, 1940}},
    {.Location = "Kiel", .Nationality = GERMANY, .InService = {4, 1940}},
    {.Location = "Kiel", .Nationality = GERMANY, .InService = {4, 1940}},
    {.Location = "Kiel", .Nationality = GERMANY, .InService = {4, 1940}},
    {.Location = "Kiel", .Nationality = GERMANY, .InService = {4, 1940}},
    {.Location = "Kiel", .Nationality = GERMANY, .InService = {4, 1940}},
};
// clang-format on

} // namespace

// The two empty braces are the task forces and the reinforcements. Nothing arrives later, so a
// setup with ReinforcementsOnly builds no units at all here.
constexpr CampaignOrderOfBattle Norway{"Norway", Divisions, Squadrons, {}, {}};

} // namespace quorvan::OrdersOfBattle
