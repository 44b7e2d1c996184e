/*
 * Describes the desert war as a starting force and eight dated groups of reinforcements. The
 * starting tables and the numbered group arrays are plain data; the group table ties each array to
 * its month, and the record at the end hands all of it to SetupCampaignUnits. Names need not be
 * unique, as nothing looks a unit up by name while building: there is an 11th Garrison Force for
 * Britain at Alexandria and another for Italy at Sirte. Most garrisons carry the AIStatic flag,
 * which has to be written after experience and entrenchment, hence the pairs of Usual.
 */
#include "OrdersOfBattle/CampaignOrderOfBattle.h"

// Libya and Egypt, 1940 to 1941.
namespace quorvan::OrdersOfBattle {
namespace {

// clang-format off
constexpr DivisionEntry Divisions[] = {
    {"7th Armoured Division",              "Alexandria",   BRITAIN,  27, 11200, 100, 128},
    {"6th Infantry Division",              "Cairo",        BRITAIN,   9, 14200,   0, 128},
    {"4th Indian Infantry Division",       "Mersa Matruh", BRITAIN, 101, 13200,   0, 116},
    {"Western Desert Force HQ",            "Cairo",        BRITAIN,  30,  5500,   0,  20, Usual, Usual, AIStatic},
    {"11th Garrison Force",                "Alexandria",   BRITAIN,  30,  8500,   0,  10, Usual, Usual, AIStatic},
    {"17th Garrison Force",                "Mersa Matruh", BRITAIN,  30,  4500,   0,   5, Usual, Usual, AIStatic},
    {"Crete Garrison",                     "Maleme",       BRITAIN,  30,  4500,   0,  55, Usual, Usual, AIStatic},
    {"Malta Garrison",                     "Malta",        BRITAIN,  30,  8300,   0,  30,    25, Usual, AIStatic},
    {"15th Garrison Force",                "Tunis",        ITALY,    31, 12500,   0,  20, Usual, Usual, AIStatic},
    {"4th Garrison Force",                 "Tripoli",      ITALY,    31, 12500,   0,  20, Usual, Usual, AIStatic},
    {"25th Garrison Force",                "Sfax",         ITALY,    31,  8000,   0,  20, Usual, Usual, AIStatic},
    {"11th Garrison Force",                "Sirte",        ITALY,    31,  7500,   0,  20, Usual, Usual, AIStatic},
    {"45th Garrison Force",                "El Agheila",   ITALY,    31,  7500,   0,  20, Usual, Usual, AIStatic},
    {"Babini Group",                       "El Agheila",   ITALY,    29, 10000, 210,  65},
    {"1st Libyan Division 'Sibelle'",      "Benghazi",     ITALY,    22,  9100,  40,  65},
    {"2nd Libyan Division 'Pescatori'",    "Sirte",        ITALY,    22,  9100,  40,  65},
    {"4th CCNN Division '3 Gennaio'",      "Derna",        ITALY,    28, 13200,  40,  65},
    {"63rd Infantry Division 'Cirene'",    "Bir Hakeim",   ITALY,    22,  9100,  40,  65},
    {"64th Infantry Division 'Catanzaro'", "Tobruk",       ITALY,    22,  9100,  40,  65},
    {"61st Infantry Division 'Sirte'",     "Tobruk",       ITALY,    22,  9100,  40,  65},
    {"1st CCNN Division '23 Marzo'",       "Bir Hakeim",   ITALY,    28, 13200,  40,  65},
    {"2nd CCNN Division '28 Ottobre'",     "Bardia",       ITALY,    28, 13200,  40,  65},
    {"62nd Infantry Division 'Marmarica'", "Bardia",       ITALY,    22,  9100,  40,  65},
};

// The British squadrons are all named, with aircraft type and strength given: 261 Squadron at
// Malta has type 89 and strength 11, the others have strength 18. Their experience is left out.
// The three Italian rows at Gela have no name and are made from the date July 1940 instead.
constexpr SquadronEntry Squadrons[] = {
    {"30 Squadron",            "Cairo",        BRITAIN,  88, 18},
    {"55 Squadron",            "Mersa Matruh", BRITAIN,  88, 18},
    {"113 Squadron",           "Mersa Matruh", BRITAIN,  88, 18},
    {"45 Squadron",            "El Alamein",   BRITAIN,  88, 18},
    {"211 Squadron",           "Mersa Matruh", BRITAIN,  88, 18},
    {"203 Squadron",           "Maleme",       BRITAIN,  88, 18},
    {"33 Squadron",            "Mersa Matruh", BRITAIN,  89, 18},
    {"80 Squadron",            "Mersa Matruh", BRITAIN,  89, 18},
    {"112 Squadron",           "El Alamein",   BRITAIN,  89, 18},
    {"73 Squadron",            "Cairo",        BRITAIN,   2, 18},
    {"274 Squadron",           "Cairo",        BRITAIN,   2, 18},
    {"37 Squadron",            "Cairo",        BRITAIN,  75, 18},
    {"38 Squadron",            "Cairo",        BRITAIN,  75, 18},
    {"261 Squadron",           "Malta",        BRITAIN,  89, 11},
    {"767 Naval Air Squadron", "Malta",        BRITAIN, 164, 18},
    {.Location = "Gela", .Nationality = ITALY, .InService = {7, 1940}},
    {.Location = "Gela", .Nationality = ITALY, .InService = {7, 1940}},
    {.Location = "Gela", .Nationality = ITALY, .InService = {7, 1940}},
};

// November 1940
constexpr DivisionEntry Group0Divisions[] = {
    {"6th Division", "Alexandria", AUSTRALIA, 10, 12200, 0, 125},
};

// The named squadrons are built before the unnamed Italian ones because they stand first. Keep to
// that order when adding rows, or the later units draw different random numbers. The Italian rows
// carry the same month as the arrival of the group, November 1940, but nothing ties the two dates
// together.
constexpr SquadronEntry Group0Squadrons[] = {
    {"3 Squadron",   "Alexandria", AUSTRALIA, 89, 20},
    {"148 Squadron", "Malta",      BRITAIN,   75, 18},
    {"112 Squadron", "Alexandria", BRITAIN,   89, 20},
    {.Location = "Tripoli", .Nationality = ITALY, .InService = {11, 1940}},
    {.Location = "Tripoli", .Nationality = ITALY, .InService = {11, 1940}},
    {.Location = "Tripoli", .Nationality = ITALY, .InService = {11, 1940}},
};

// January 1941
constexpr SquadronEntry Group1Squadrons[] = {
    {"III./ZG 26", "Tripoli", GERMANY,  27, 28},
    {"I./StG 1",   "Gela",    GERMANY, 211, 28},
    {"II./StG 2",  "Gela",    GERMANY,  24, 28},
    {.Location = "Tripoli", .Nationality = ITALY, .InService = {11, 1940}},
    {.Location = "Tripoli", .Nationality = ITALY, .InService = {11, 1940}},
    {.Location = "Tripoli", .Nationality = ITALY, .InService = {11, 1940}},
};

// February 1941
constexpr DivisionEntry Group2Divisions[] = {
    {"15th Panzer Division",              "Tripoli",    GERMANY,     4, 11200, 140, 125},
    {"5th Light Division",                "Tripoli",    GERMANY,     4, 11200,  90, 125},
    {"102nd Motorised Division 'Trento'", "Tripoli",    ITALY,     139,  8500,  40,  80},
    {"17th Infantry Division 'Pavia'",    "Tripoli",    ITALY,      22,  8500,  30,  60},
    {"27th Infantry Division 'Brescia'",  "Tripoli",    ITALY,      22,  8500,  30,  60},
    {"8th Garrison Force",                "Tripoli",    GERMANY,    32,  6500,   0,  95},
    {"17th Garrison Force",               "Sirte",      GERMANY,    32,  6500,   0,  95},
    {"9th Garrison Force",                "Sfax",       GERMANY,    32,  6500,   0,  95},
    {"29th Garrison Force",               "Tunis",      GERMANY,    32,  6500,   0,  95},
    {"7th Division",                      "Alexandria", AUSTRALIA,  10, 12200,   0,  40},
    {"9th Division",                      "Alexandria", AUSTRALIA,  10, 12200,  20,  40},
};

// Only I./JG 27 states its aircraft, type 1 with strength 28. The unnamed German rows are made
// with the date August 1940 and the Italian ones with November 1940, although the group arrives in
// February 1941. It is the date in the row that the Squadron constructor receives, so moving the
// arrival of the group does not change what these squadrons are made from.
constexpr SquadronEntry Group2Squadrons[] = {
    {"I./JG 27", "Tripoli", GERMANY, 1, 28},
    {.Location = "Tripoli", .Nationality = GERMANY, .InService = {8, 1940}},
    {.Location = "Tripoli", .Nationality = GERMANY, .InService = {8, 1940}},
    {.Location = "Tripoli", .Nationality = GERMANY, .InService = {8, 1940}},
    {.Location = "Tripoli", .Nationality = GERMANY, .InService = {8, 1940}},
    {.Location = "Gela", .Nationality = GERMANY, .InService = {8, 1940}},
    {.Location = "Gela", .Nationality = GERMANY, .InService = {8, 1940}},
    {.Location = "Gela", .Nationality = GERMANY, .InService = {8, 1940}},
    {.Location = "Tripoli", .Nationality = ITALY, .InService = {11, 1940}},
    {.Location = "Tripoli", .Nationality = ITALY, .InService = {11, 1940}},
};

// April 1941
constexpr SquadronEntry Group3Squadrons[] = {
    {"14 Squadron", "Cairo",      BRITAIN,      88, 20},
    {"39 Squadron", "Alexandria", BRITAIN,      88,  8},
    {"24 Squadron", "Alexandria", SOUTH_AFRICA, 93, 18},
    {"6 Squadron",  "Alexandria", BRITAIN,       2, 22},
    {.Location = "Tripoli", .Nationality = ITALY, .InService = {11, 1940}},
    {.Location = "Tripoli", .Nationality = ITALY, .InService = {11, 1940}},
};

// May 1941
constexpr DivisionEntry Group4Divisions[] = {
    {"7th Flieger Division",  "Maleme", GERMANY, 4, 12200, 0, 105, 40},
    {"6th Mountain Division", "Maleme", GERMANY, 4, 10200, 0,  98, 33},
};

// June 1941
constexpr DivisionEntry Group5Divisions[] = {
    {"2nd Division",                 "Alexandria", NEW_ZEALAND,  59,  9200, 10, 125},
    {"1st Infantry Division",        "Alexandria", SOUTH_AFRICA, 40,  8800, 10, 115},
    {"2nd Infantry Division",        "Tobruk",     SOUTH_AFRICA, 40,  8200, 10,  65},
    {"90th Light Infantry Division", "Tripoli",    GERMANY,       4, 12200, 90, 125, 37},
};

// September 1941
constexpr SquadronEntry Group6Squadrons[] = {
    {"II./JG 27",  "Tripoli", GERMANY, 1, 28},
    {"III./JG 27", "Tripoli", GERMANY, 1, 28},
};

// December 1941
constexpr SquadronEntry Group7Squadrons[] = {
    {"417 Squadron", "Alexandria", CANADA, 162, 18},
};

// A group may leave out Divisions or Squadrons, and the missing one gives an empty list: January
// 1941 brings squadrons alone, June 1941 divisions alone. Only the group of May 1941 sets
// InvasionForce. Its two German divisions are placed at Maleme, where the British Crete Garrison
// stands at the start. The rows are in order of arrival and are stored in that order. A new group
// needs its own arrays above this table and a row here; an array that no row names is never built.
constexpr GroupEntry Groups[] = {
    {.Arrival = {11, 1940}, .Divisions = Group0Divisions, .Squadrons = Group0Squadrons},
    {.Arrival = {1, 1941}, .Squadrons = Group1Squadrons},
    {.Arrival = {2, 1941}, .Divisions = Group2Divisions, .Squadrons = Group2Squadrons},
    {.Arrival = {4, 1941}, .Squadrons = Group3Squadrons},
    {.Arrival = {5, 1941}, .Divisions = Group4Divisions, .InvasionForce = true},
    {.Arrival = {6, 1941}, .Divisions = Group5Divisions},
    {.Arrival = {9, 1941}, .Squadrons = Group6Squadrons},
    {.Arrival = {12, 1941}, .Squadrons = Group7Squadrons},
};
// clang-format on

} // namespace

// The third field, the task forces, is empty. With ReinforcementsOnly the two starting tables are
// passed over and just the eight groups are built.
constexpr CampaignOrderOfBattle WesternDesert{"WesternDesert", Divisions, Squadrons, {}, Groups};

} // namespace quorvan::OrdersOfBattle
