/*
 * Describes a campaign that starts with no units of its own and receives everything in three dated
 * groups, each with divisions and squadrons. The arrays feed the group table, which in turn feeds
 * the record at the end. The German group appears at Corunna, the two Italian ones at Cadiz.
 */
#include "OrdersOfBattle/CampaignOrderOfBattle.h"

// The Spanish Civil War: nothing but the German and Italian volunteers.
namespace quorvan::OrdersOfBattle {
namespace {

// clang-format off
// October 1936
constexpr DivisionEntry Group0Divisions[] = {
    {"Gruppe Thoma", "Corunna", GERMANY, 4, 6500, 41, 48, 32},
};

// One row makes one squadron, so the number of equal rows is the number of squadrons that arrive,
// here four.
constexpr SquadronEntry Group0Squadrons[] = {
    {.Location = "Corunna", .Nationality = GERMANY, .InService = {10, 1936}},
    {.Location = "Corunna", .Nationality = GERMANY, .InService = {10, 1936}},
    {.Location = "Corunna", .Nationality = GERMANY, .InService = {10, 1936}},
    {.Location = "Corunna", .Nationality = GERMANY, .InService = {10, 1936}},
};

// December 1936
constexpr DivisionEntry Group1Divisions[] = {
    {"4th Infantry Division 'Littorio'", "Cadiz", ITALY, 22, 7500, 63, 68, 24},
};

constexpr SquadronEntry Group1Squadrons[] = {
    {.Location = "Cadiz", .Nationality = ITALY, .InService = {1, 1937}},
    {.Location = "Cadiz", .Nationality = ITALY, .InService = {1, 1937}},
};

// January 1937
constexpr DivisionEntry Group2Divisions[] = {
    {"1st CCNN Division 'Dio lo Vuole'", "Cadiz", ITALY, 22, 8500, 0, 78, 24},
    {"2nd CCNN Division 'Fiamme Nere'",  "Cadiz", ITALY, 22, 8500, 0, 72, 24},
    {"3rd CCNN Division 'Penne Nere'",   "Cadiz", ITALY, 22, 8500, 0, 71, 24},
};

constexpr SquadronEntry Group2Squadrons[] = {
    {.Location = "Cadiz", .Nationality = ITALY, .InService = {1, 1937}},
    {.Location = "Cadiz", .Nationality = ITALY, .InService = {1, 1937}},
    {.Location = "Cadiz", .Nationality = ITALY, .InService = {1, 1937}},
    {.Location = "Cadiz", .Nationality = ITALY, .InService = {1, 1937}},
};

// Arrival is the date stored with the group, apart from the InService dates of its squadrons. All
// three groups are marked as invasion forces, and the flag is passed on unchanged to the
// Reinforcements entry.
constexpr GroupEntry Groups[] = {
    {.Arrival = {10, 1936}, .Divisions = Group0Divisions, .Squadrons = Group0Squadrons, .InvasionForce = true},
    {.Arrival = {12, 1936}, .Divisions = Group1Divisions, .Squadrons = Group1Squadrons, .InvasionForce = true},
    {.Arrival = {1, 1937}, .Divisions = Group2Divisions, .Squadrons = Group2Squadrons, .InvasionForce = true},
};
// clang-format on

} // namespace

// Divisions, squadrons and task forces at the start are all empty. The start lists thus come out
// empty whether or not ReinforcementsOnly is set, and the three groups are built either way.
constexpr CampaignOrderOfBattle SpanishCivilWar{"SpanishCivilWar", {}, {}, {}, Groups};

} // namespace quorvan::OrdersOfBattle
