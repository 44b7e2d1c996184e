/*
 * Sets out the air campaign over Germany: eight anti-aircraft divisions, a large table of
 * squadrons for July 1943, and three later groups made up of squadrons alone. The divisions differ
 * only in name and city. Each has type 32, strength 10086, no armour, 452 guns and experience 15,
 * leaves its entrenchment at Usual and carries the AIStatic flag. The squadron arrays feed the
 * group table, and everything meets in the record at the end, which SetupCampaignUnits reads.
 */
#include "OrdersOfBattle/CampaignOrderOfBattle.h"

// The bombing of Germany, 1943 to 1945.
namespace quorvan::OrdersOfBattle {
namespace {

// clang-format off
constexpr DivisionEntry Divisions[] = {
    {"4th AA Division",  "Cologne",   GERMANY, 32, 10086, 0, 452, 15, Usual, AIStatic},
    {"5th AA Division",  "Berlin",    GERMANY, 32, 10086, 0, 452, 15, Usual, AIStatic},
    {"6th AA Division",  "Frankfurt", GERMANY, 32, 10086, 0, 452, 15, Usual, AIStatic},
    {"7th AA Division",  "Hamburg",   GERMANY, 32, 10086, 0, 452, 15, Usual, AIStatic},
    {"8th AA Division",  "Dresden",   GERMANY, 32, 10086, 0, 452, 15, Usual, AIStatic},
    {"9th AA Division",  "Kiel",      GERMANY, 32, 10086, 0, 452, 15, Usual, AIStatic},
    {"10th AA Division", "Hamburg",   GERMANY, 32, 10086, 0, 452, 15, Usual, AIStatic},
    {"11th AA Division", "Bremen",    GERMANY, 32, 10086, 0, 452, 15, Usual, AIStatic},
};

// None of these rows has a name, so place, nationality, date and kind are all that counts. The
// American and British rows leave the kind open. The Canadian rows ask for ATTACKER and the German
// ones for FIGHTER, which sends them to the constructor that takes a kind; dropping .Kind from a
// row would send it back to the general one. To change how many squadrons a city has, add or
// remove rows: Cambridge has fourteen. Since units are built in this order, an inserted row also
// shifts the random numbers drawn by those after it.
constexpr SquadronEntry Squadrons[] = {
    {.Location = "Cambridge", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Cambridge", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Cambridge", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Cambridge", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Cambridge", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Cambridge", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Cambridge", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Cambridge", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Cambridge", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Cambridge", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Cambridge", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Cambridge", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Cambridge", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Cambridge", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Dover", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Dover", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Dover", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Dover", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Dover", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Dover", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Dover", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Dover", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Dover", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Dover", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Dover", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Dover", .Nationality = US, .InService = {7, 1943}},
    {.Location = "London", .Nationality = US, .InService = {7, 1943}},
    {.Location = "London", .Nationality = US, .InService = {7, 1943}},
    {.Location = "London", .Nationality = US, .InService = {7, 1943}},
    {.Location = "London", .Nationality = US, .InService = {7, 1943}},
    {.Location = "London", .Nationality = US, .InService = {7, 1943}},
    {.Location = "London", .Nationality = US, .InService = {7, 1943}},
    {.Location = "London", .Nationality = US, .InService = {7, 1943}},
    {.Location = "London", .Nationality = US, .InService = {7, 1943}},
    {.Location = "London", .Nationality = US, .InService = {7, 1943}},
    {.Location = "London", .Nationality = US, .InService = {7, 1943}},
    {.Location = "London", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Exeter", .Nationality = BRITAIN, .InService = {7, 1943}},
    {.Location = "Exeter", .Nationality = BRITAIN, .InService = {7, 1943}},
    {.Location = "Exeter", .Nationality = BRITAIN, .InService = {7, 1943}},
    {.Location = "Exeter", .Nationality = BRITAIN, .InService = {7, 1943}},
    {.Location = "Exeter", .Nationality = BRITAIN, .InService = {7, 1943}},
    {.Location = "Exeter", .Nationality = BRITAIN, .InService = {7, 1943}},
    {.Location = "Exeter", .Nationality = BRITAIN, .InService = {7, 1943}},
    {.Location = "Plymouth", .Nationality = BRITAIN, .InService = {7, 1943}},
    {.Location = "Plymouth", .Nationality = BRITAIN, .InService = {7, 1943}},
    {.Location = "Plymouth", .Nationality = BRITAIN, .InService = {7, 1943}},
    {.Location = "Plymouth", .Nationality = BRITAIN, .InService = {7, 1943}},
    {.Location = "Plymouth", .Nationality = BRITAIN, .InService = {7, 1943}},
    {.Location = "Plymouth", .Nationality = BRITAIN, .InService = {7, 1943}},
    {.Location = "Plymouth", .Nationality = BRITAIN, .InService = {7, 1943}},
    {.Location = "Norwich", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Norwich", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Norwich", .Nationality = CANADA, .InService = {7, 1943}, .Kind = SquadronKind::ATTACKER},
    {.Location = "Norwich", .Nationality = CANADA, .InService = {7, 1943}, .Kind = SquadronKind::ATTACKER},
    {.Location = "Norwich", .Nationality = CANADA, .InService = {7, 1943}, .Kind = SquadronKind::ATTACKER},
    {.Location = "Norwich", .Nationality = CANADA, .InService = {7, 1943}, .Kind = SquadronKind::ATTACKER},
    {.Location = "Norwich", .Nationality = CANADA, .InService = {7, 1943}, .Kind = SquadronKind::ATTACKER},
    {.Location = "Norwich", .Nationality = CANADA, .InService = {7, 1943}, .Kind = SquadronKind::ATTACKER},
    {.Location = "Norwich", .Nationality = CANADA, .InService = {7, 1943}, .Kind = SquadronKind::ATTACKER},
    {.Location = "London", .Nationality = BRITAIN, .InService = {7, 1943}},
    {.Location = "London", .Nationality = BRITAIN, .InService = {7, 1943}},
    {.Location = "London", .Nationality = BRITAIN, .InService = {7, 1943}},
    {.Location = "London", .Nationality = BRITAIN, .InService = {7, 1943}},
    {.Location = "London", .Nationality = BRITAIN, .InService = {7, 1943}},
    {.Location = "London", .Nationality = BRITAIN, .InService = {7, 1943}},
    {.Location = "London", .Nationality = BRITAIN, .InService = {7, 1943}},
    {.Location = "London", .Nationality = BRITAIN, .InService = {7, 1943}},
    {.Location = "London", .Nationality = BRITAIN, .InService = {7, 1943}},
    {.Location = "London", .Nationality = BRITAIN, .InService = {7, 1943}},
    {.Location = "Berlin", .Nationality = GERMANY, .InService = {7, 1943}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Berlin", .Nationality = GERMANY, .InService = {7, 1943}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Berlin", .Nationality = GERMANY, .InService = {7, 1943}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Berlin", .Nationality = GERMANY, .InService = {7, 1943}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Berlin", .Nationality = GERMANY, .InService = {7, 1943}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Berlin", .Nationality = GERMANY, .InService = {7, 1943}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Berlin", .Nationality = GERMANY, .InService = {7, 1943}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Berlin", .Nationality = GERMANY, .InService = {7, 1943}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Hamburg", .Nationality = GERMANY, .InService = {7, 1943}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Hamburg", .Nationality = GERMANY, .InService = {7, 1943}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Hamburg", .Nationality = GERMANY, .InService = {7, 1943}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Hamburg", .Nationality = GERMANY, .InService = {7, 1943}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Stuttgart", .Nationality = GERMANY, .InService = {7, 1943}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Stuttgart", .Nationality = GERMANY, .InService = {7, 1943}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Stuttgart", .Nationality = GERMANY, .InService = {7, 1943}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Stuttgart", .Nationality = GERMANY, .InService = {7, 1943}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Stuttgart", .Nationality = GERMANY, .InService = {7, 1943}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Cologne", .Nationality = GERMANY, .InService = {7, 1943}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Cologne", .Nationality = GERMANY, .InService = {7, 1943}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Cologne", .Nationality = GERMANY, .InService = {7, 1943}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Cologne", .Nationality = GERMANY, .InService = {7, 1943}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Cologne", .Nationality = GERMANY, .InService = {7, 1943}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Cologne", .Nationality = GERMANY, .InService = {7, 1943}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Cologne", .Nationality = GERMANY, .InService = {7, 1943}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Cologne", .Nationality = GERMANY, .InService = {7, 1943}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Dortmund", .Nationality = GERMANY, .InService = {7, 1943}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Dortmund", .Nationality = GERMANY, .InService = {7, 1943}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Dortmund", .Nationality = GERMANY, .InService = {7, 1943}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Dortmund", .Nationality = GERMANY, .InService = {7, 1943}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Dresden", .Nationality = GERMANY, .InService = {7, 1943}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Dresden", .Nationality = GERMANY, .InService = {7, 1943}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Dresden", .Nationality = GERMANY, .InService = {7, 1943}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Mannheim", .Nationality = GERMANY, .InService = {7, 1943}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Munich", .Nationality = GERMANY, .InService = {7, 1943}, .Kind = SquadronKind::FIGHTER},
};

// March 1944
constexpr SquadronEntry Group0Squadrons[] = {
    {"Erprobungskommando 262", "Munich", GERMANY, 147, 20},
    {.Location = "Berlin", .Nationality = GERMANY, .InService = {3, 1944}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Berlin", .Nationality = GERMANY, .InService = {3, 1944}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Hamburg", .Nationality = GERMANY, .InService = {3, 1944}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Cologne", .Nationality = GERMANY, .InService = {3, 1944}, .Kind = SquadronKind::FIGHTER},
};

// May 1944
constexpr SquadronEntry Group1Squadrons[] = {
    {"Erprobungskommando 16", "Bremen", GERMANY, 178, 20},
    {.Location = "Berlin", .Nationality = GERMANY, .InService = {5, 1944}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Dresden", .Nationality = GERMANY, .InService = {5, 1944}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Stuttgart", .Nationality = GERMANY, .InService = {5, 1944}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Kiel", .Nationality = GERMANY, .InService = {5, 1944}, .Kind = SquadronKind::FIGHTER},
    {.Location = "London", .Nationality = US, .InService = {5, 1944}, .Kind = SquadronKind::FIGHTER},
    {.Location = "London", .Nationality = US, .InService = {5, 1944}, .Kind = SquadronKind::FIGHTER},
    {.Location = "London", .Nationality = US, .InService = {5, 1944}, .Kind = SquadronKind::FIGHTER},
};

// January 1945
constexpr SquadronEntry Group2Squadrons[] = {
    {"Erprobungskommando 162", "Schwerin", GERMANY, 183, 25},
    {.Location = "Berlin", .Nationality = GERMANY, .InService = {5, 1944}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Berlin", .Nationality = GERMANY, .InService = {5, 1944}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Stuttgart", .Nationality = GERMANY, .InService = {5, 1944}, .Kind = SquadronKind::FIGHTER},
    {.Location = "Cologne", .Nationality = GERMANY, .InService = {5, 1944}, .Kind = SquadronKind::FIGHTER},
};

// Arrival and InService are two separate dates. Arrival is stored with the group, while InService
// goes to the constructor of each unnamed squadron. The third group shows the difference: it
// arrives in January 1945, but its unnamed squadrons are made with the date May 1944. The named
// row at the head of each group has no date at all and gives its aircraft and strength directly,
// as 147 and 20 do for Erprobungskommando 262. Divisions is left out in all three groups, which
// gives each an empty list of divisions.
constexpr GroupEntry Groups[] = {
    {.Arrival = {3, 1944}, .Squadrons = Group0Squadrons, .InvasionForce = true},
    {.Arrival = {5, 1944}, .Squadrons = Group1Squadrons, .InvasionForce = true},
    {.Arrival = {1, 1945}, .Squadrons = Group2Squadrons, .InvasionForce = true},
};
// clang-format on

} // namespace

// The empty braces stand for the task forces and must stay, because the fields are filled by
// position and Groups has to land in the last one. The record holds spans over the arrays above
// and not copies, which works because constants at namespace scope live as long as the program.
constexpr CampaignOrderOfBattle StrategicAirWar{"StrategicAirWar", Divisions, Squadrons, {}, Groups};

} // namespace quorvan::OrdersOfBattle
