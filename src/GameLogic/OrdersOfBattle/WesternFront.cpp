#include "OrdersOfBattle/CampaignOrderOfBattle.h"

// The First World War in the west.
namespace quorvan::OrdersOfBattle {
namespace {

// clang-format off
constexpr DivisionEntry Divisions[] = {
    {.Location = "Dunkirk", .Nationality = BELGIUM},
    {.Location = "Dunkirk", .Nationality = BELGIUM},
    {.Location = "Dunkirk", .Nationality = BELGIUM},
    {.Location = "Dunkirk", .Nationality = BELGIUM},
};

constexpr SquadronEntry Squadrons[] = {
    {.Location = "Southampton", .Nationality = BRITAIN, .InService = {1, 1915}},
    {.Location = "Paris", .Nationality = FRANCE, .InService = {1, 1915}},
    {.Location = "Cologne", .Nationality = GERMANY, .InService = {1, 1915}},
    {.Location = "Cologne", .Nationality = GERMANY, .InService = {1, 1915}},
};

// March 1916
constexpr DivisionEntry Group0Divisions[] = {
    {"1st Division", "Paris", AUSTRALIA, 91, 16200, 0, 81},
    {"2nd Division", "Paris", AUSTRALIA, 91, 16200, 0, 81},
    {"3rd Division", "Paris", AUSTRALIA, 91, 16200, 0, 81},
};

// May 1916
constexpr DivisionEntry Group1Divisions[] = {
    {"4th Division", "Paris", AUSTRALIA, 91, 16200, 0, 81},
    {"5th Division", "Paris", AUSTRALIA, 91, 16200, 0, 81},
};

// February 1918
constexpr DivisionEntry Group2Divisions[] = {
    {.Location = "Paris", .Nationality = US},
    {.Location = "Paris", .Nationality = US},
    {.Location = "Paris", .Nationality = US},
    {.Location = "Paris", .Nationality = US},
};

constexpr SquadronEntry Group2Squadrons[] = {
    {.Location = "Paris", .Nationality = US, .InService = {1, 1918}},
};

// March 1918
constexpr DivisionEntry Group3Divisions[] = {
    {.Location = "Paris", .Nationality = US},
    {.Location = "Paris", .Nationality = US},
    {.Location = "Paris", .Nationality = US},
};

constexpr SquadronEntry Group3Squadrons[] = {
    {.Location = "Paris", .Nationality = US, .InService = {1, 1918}},
};

// April 1918
constexpr DivisionEntry Group4Divisions[] = {
    {.Location = "Paris", .Nationality = US},
    {.Location = "Paris", .Nationality = US},
};

constexpr SquadronEntry Group4Squadrons[] = {
    {.Location = "Paris", .Nationality = US, .InService = {1, 1918}},
};

// May 1918
constexpr DivisionEntry Group5Divisions[] = {
    {.Location = "Paris", .Nationality = US},
    {.Location = "Paris", .Nationality = US},
};

constexpr SquadronEntry Group5Squadrons[] = {
    {.Location = "Paris", .Nationality = US, .InService = {1, 1918}},
};

// June 1918
constexpr DivisionEntry Group6Divisions[] = {
    {.Location = "Paris", .Nationality = US},
    {.Location = "Paris", .Nationality = US},
    {"301st Heavy Tank Battalion", "Paris", US, 91, 3200, 47, 31},
};

constexpr SquadronEntry Group6Squadrons[] = {
    {.Location = "Paris", .Nationality = US, .InService = {1, 1918}},
};

constexpr GroupEntry Groups[] = {
    {.Arrival = {3, 1916}, .Divisions = Group0Divisions},
    {.Arrival = {5, 1916}, .Divisions = Group1Divisions},
    {.Arrival = {2, 1918}, .Divisions = Group2Divisions, .Squadrons = Group2Squadrons},
    {.Arrival = {3, 1918}, .Divisions = Group3Divisions, .Squadrons = Group3Squadrons},
    {.Arrival = {4, 1918}, .Divisions = Group4Divisions, .Squadrons = Group4Squadrons},
    {.Arrival = {5, 1918}, .Divisions = Group5Divisions, .Squadrons = Group5Squadrons},
    {.Arrival = {6, 1918}, .Divisions = Group6Divisions, .Squadrons = Group6Squadrons},
};
// clang-format on

} // namespace

constexpr CampaignOrderOfBattle WesternFront{"WesternFront", Divisions, Squadrons, {}, Groups};

} // namespace quorvan::OrdersOfBattle
