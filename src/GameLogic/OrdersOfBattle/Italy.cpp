/*
 * Holds the forces for the landings in Italy and the long advance north: a large opening line-up
 * and four groups that arrive between August 1943 and July 1944. The opening tables name each unit
 * and its type, so random squadrons come in only with the first three groups. Garrisons and
 * fortifications are ordinary division rows that the computer is told never to move. To reach that
 * last field by position, their rows must also fill experience and entrenchment, either with Usual
 * to leave them open or with figures, such as 30 and 100 for the Gothic Line. The record at the
 * end joins all of it.
 */
#include "OrdersOfBattle/CampaignOrderOfBattle.h"

// The landings in Italy and the way up the peninsula, 1943 to 1944.
namespace quorvan::OrdersOfBattle {
namespace {

// clang-format off
constexpr DivisionEntry Divisions[] = {
    {"1st Infantry Division",             "Tunis",    US,       66, 12500,  20,  98},
    {"3rd Infantry Division",             "Tunis",    US,       66, 12500,  20,  98},
    {"45th Infantry Division",            "Oran",     US,        7, 12500,  20,  98},
    {"2nd Armored Division",              "Oran",     US,        8, 11500,  80, 110},
    {"1st Armored Division",              "Benghazi", US,        8, 11500,  80, 110},
    {"5th Infantry Division",             "Suez",     BRITAIN,   9, 14200,   0, 128},
    {"50th (Northumbrian) Infantry Division", "Suez", BRITAIN,   9, 14200,   0, 128},
    {"51st (Highland) Infantry Division", "Malta",    BRITAIN,   9, 14200,   0, 128},
    {"1st Infantry Division",             "Sfax",     CANADA,   24, 14200,   0, 128},
    {"1st Airborne Division",             "Sfax",     BRITAIN,  49, 11200,   0, 128,    45},
    {"78th Infantry Division",            "Tunis",    BRITAIN,   9, 14200,   0, 128},
    {"9th Infantry Division",             "Tunis",    US,        7, 12500,  20,  68},
    {"82nd Airborne Division",            "Tunis",    US,       23, 12979,   0,   0},
    {"46th Infantry Division",            "Tunis",    BRITAIN,   9, 14200,   0, 128},
    {"231st Infantry Brigade Group",      "Tripoli",  BRITAIN,   9, 10400,   0, 228},
    {"46th Infantry Division",            "Tripoli",  BRITAIN,   9, 14200,   0, 128},
    {"56th (London) Infantry Division",   "Tripoli",  BRITAIN,   9, 14200,   0, 128},
    {"7th Armoured Division",             "Tripoli",  BRITAIN,  27, 11200, 160, 128},
    {"34th Infantry Division",            "Oran",     US,        7, 12500,  20,  68},
    {"35th Infantry Division",            "Oran",     US,        7, 12500,  20,  68},
    {"36th Infantry Division",            "Oran",     US,        7, 12500,  20,  68},
    {"Sfax Garrison",                     "Sfax",     BRITAIN,  30,  8500,   0,  80, Usual, Usual, AIStatic},
    {"Suez Garrison",                     "Suez",     BRITAIN,  30,  8500,   0,  80, Usual, Usual, AIStatic},
    {"Malta Garrison",                    "Malta",    BRITAIN,  30,  8500,   0,  80, Usual, Usual, AIStatic},
    {"Tunis Garrison",                    "Tunis",    BRITAIN,  30,  8500,   0,  80, Usual, Usual, AIStatic},
    {"Oran Garrison",                     "Oran",     BRITAIN,  30,  8500,   0,  80, Usual, Usual, AIStatic},
    {"15th Panzergrenadier Division",     "Catania",  GERMANY,   2, 11200,  60, 125},
    {"Luftwaffe Panzer Division 'Hermann Göring'", "Palermo", GERMANY, 4, 11200, 99, 125},
    {"26th Mountain Division 'Assietta'", "Catania",  ITALY,    22, 11200,   0,  40},
    {"28th Infantry Division 'Aosta'",    "Catania",  ITALY,    22, 11200,  20,  40},
    {"202nd Coastal Division",            "Catania",  ITALY,    25,  9000,   0,  20},
    {"207th Coastal Division",            "Catania",  ITALY,    25,  9000,   0,  20},
    {"208th Coastal Division",            "Catania",  ITALY,    25,  9000,   0,  20},
    {"5th Infantry Division 'Livorno'",   "Palermo",  ITALY,    22, 11200,   0,  40},
    {"54th Infantry Division 'Napoli'",   "Palermo",  ITALY,    22, 11200,   0,  40},
    {"206th Coastal Division",            "Palermo",  ITALY,    25,  9000,   0,  20},
    {"213th Coastal Division",            "Palermo",  ITALY,    25,  9000,   0,  20},
    {"1st Parachute Division",            "Naples",   GERMANY,  26, 12000,   0,   0},
    {"16th Panzer Division",              "Salerno",  GERMANY,   4, 11200,  99, 125},
    {"26th Panzer Division",              "Bari",     GERMANY,   4, 11200,  99, 125},
    {"3rd Panzergrenadier Division",      "Cosenza",  GERMANY,   2, 11200,  60, 125},
    {"29th Panzergrenadier Division",     "Taranto",  GERMANY,   2, 11200,  60, 125},
    {"5th Mountain Division",             "Perugia",  GERMANY,  18, 10500,   0,  80},
    {"44th Reichsgrenadier Division",     "Rome",     GERMANY,  18, 13500,  30, 120},
    {"94th Infantry Division",            "Rome",     GERMANY,   1, 13200,   0, 125},
    {"71st Infantry Division",            "Bologna",  GERMANY,   1, 12200,   0, 125},
    {"162nd Infantry Division",           "Milan",    GERMANY,   1,  8000,   0,  67},
    {"278th Infantry Division",           "Verona",   GERMANY,   1,  9000,   0,  45},
    {"232nd Infantry Division",           "Verona",   GERMANY,   1,  8000,   0,  55},
    {"114th Jäger Division",              "Turin",    GERMANY,  18,  8000,   0,  20},
    {"305th Infantry Division",           "Verona",   GERMANY,   1,  8000,   0,  55},
    {"715th Infantry Division",           "Trieste",  GERMANY,   1,  9000,   0,  35},
    {"90th Panzergrenadier Division",     "Cagliari", GERMANY,   2, 11200,  60, 125},
    {"16th SS Panzergrenadier Division",  "Sassari",  GERMANY, 137, 11200,  60, 125},
    {"44th Infantry Division 'Cremona'",  "Bastia",   ITALY,    22, 11200,   0,  40},
    {"20th Infantry Division 'Friuli'",   "Ajaccio",  ITALY,    22, 11200,   0,  40},
    {"6th Alpine Division 'Alpi Graie'",  "Florence", ITALY,    22, 11200,  20,  40},
    {"201st Coastal Division",            "Genoa",    ITALY,    25,  9000,   0,  20},
    {"203rd Coastal Division",            "Cagliari", ITALY,    25,  9000,   0,  20},
    {"204th Coastal Division",            "Cagliari", ITALY,    25,  9000,   0,  20},
    {"205th Coastal Division",            "Sassari",  ITALY,    25,  9000,   0,  20},
    {"209th Coastal Division",            "Bari",     ITALY,    25,  9000,   0,  20},
    {"210th Coastal Division",            "Taranto",  ITALY,    25,  9000,   0,  20},
    {"211th Coastal Division",            "Cosenza",  ITALY,    25,  9000,   0,  20},
    {"212th Coastal Division",            "Rimini",   ITALY,    25,  9000,   0,  20},
    {"214th Coastal Division",            "Foggia",   ITALY,    25,  9000,   0,  20},
    {"216th Coastal Division",            "Florence", ITALY,    25,  9000,   0,  20},
    {"220th Coastal Division",            "Grosseto", ITALY,    25,  9000,   0,  20},
    {"221st Coastal Division",            "Anzio",    ITALY,    25,  9000,   0,  20},
    {"222nd Coastal Division",            "Salerno",  ITALY,    25,  9000,   0,  20},
    {"225th Coastal Division",            "Ajaccio",  ITALY,    25,  9000,   0,  20},
    {"226th Coastal Division",            "Bastia",   ITALY,    25,  9000,   0,  20},
    {"Gothic Line Fortifications",        "Rimini",   GERMANY,  32,  4400,   0,  90,    30,   100, AIStatic},
    {"Gothic Line Fortifications",        "Rimini",   GERMANY,  32,  4400,   0,  90,    30,   100, AIStatic},
    {"Gothic Line Fortifications",        "Rimini",   GERMANY,  32,  4400,   0,  90,    30,   100, AIStatic},
    {"Gothic Line Fortifications",        "Florence", GERMANY,  32,  4400,   0,  90,    30,   100, AIStatic},
    {"Gothic Line Fortifications",        "Florence", GERMANY,  32,  4400,   0,  90,    30,   100, AIStatic},
    {"Gothic Line Fortifications",        "Florence", GERMANY,  32,  4400,   0,  90,    30,   100, AIStatic},
    {"Turin Garrison",                    "Turin",    GERMANY,  32,  8000,   0, 100, Usual, Usual, AIStatic},
    {"Milan Garrison",                    "Milan",    GERMANY,  32,  8000,   0, 100, Usual, Usual, AIStatic},
    {"Genoa Garrison",                    "Genoa",    GERMANY,  32,  8000,   0, 100, Usual, Usual, AIStatic},
    {"Trieste Garrison",                  "Trieste",  GERMANY,  32,  8000,   0, 100, Usual, Usual, AIStatic},
};

// All ten have a name, an aircraft type and a strength, so InService is not set and no aircraft
// has to be drawn for them. The type is a position in the aircraft catalogue: three rows share 193
// and three share 192, and a change to the order of that catalogue would give them other aircraft
// without any error here. Experience is open in every row, and Upgradeable stays true, so these
// types are only what the squadrons begin with.
constexpr SquadronEntry Squadrons[] = {
    {"II/5 Escadre",        "Sfax",    FREE_FRANCE,  190, 18},
    {"II/7 Escadre",        "Sfax",    FREE_FRANCE,  190, 18},
    {"12 Squadron",         "Tripoli", SOUTH_AFRICA, 193, 18},
    {"21 Squadron",         "Tripoli", SOUTH_AFRICA, 193, 18},
    {"24 Squadron",         "Tripoli", SOUTH_AFRICA, 193, 18},
    {"2 Squadron",          "Tripoli", SOUTH_AFRICA, 192, 18},
    {"4 Squadron",          "Tripoli", SOUTH_AFRICA, 192, 18},
    {"5 Squadron",          "Tripoli", SOUTH_AFRICA, 192, 18},
    {"450 Squadron",        "Tripoli", AUSTRALIA,     84, 22},
    {"99th FS 'Red Tails'", "Tunis",   US,            67, 22},
};

// August 1943
constexpr DivisionEntry Group0Divisions[] = {
    {"8th Indian Infantry Division",  "Tunis", BRITAIN,      101, 11200,   0, 116},
    {"10th Indian Infantry Division", "Tunis", BRITAIN,      101, 11200,   0, 116},
    {"5th Armoured Division",         "Tunis", CANADA,       105, 10476, 141,  72, 30},
    {"2nd Division",                  "Tunis", NEW_ZEALAND,   59, 13200,   0, 125},
    {"88th Infantry Division",        "Tunis", US,             7, 12500,  20,  98},
    {"6th Armoured Division",         "Tunis", SOUTH_AFRICA,  40, 12200, 120, 125},
    {"101st SS Heavy Tank Battalion", "Milan", GERMANY,       82,  5600,  45,  40},
    {"102nd SS Heavy Tank Battalion", "Milan", GERMANY,       82,  5600,  45,  40},
};

// Four American and three British squadrons, each drawn at random. The month in the rows is that
// of the aircraft, not of the arrival: the group comes in August 1943, yet its squadrons fly what
// was in service in July. The two dates are independent, so moving the group to another month in
// Groups leaves the choice of aircraft as it is, and these rows have to be changed as well if
// newer types are wanted.
constexpr SquadronEntry Group0Squadrons[] = {
    {.Location = "Tunis", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Tunis", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Tunis", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Tunis", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Tunis", .Nationality = BRITAIN, .InService = {7, 1943}},
    {.Location = "Tunis", .Nationality = BRITAIN, .InService = {7, 1943}},
    {.Location = "Tunis", .Nationality = BRITAIN, .InService = {7, 1943}},
};

// September 1943
constexpr DivisionEntry Group1Divisions[] = {
    {"2nd Warsaw Armoured Brigade",   "Tunis", POLAND,  51,  3168,  82,  52, 30},
    {"3rd Carpathian Rifle Division", "Tunis", POLAND,  50,  9225,   0,  62, 30},
    {"5th Kresowa Infantry Division", "Tunis", POLAND,  50,  8985,   0,  82, 30},
    {"1st Armoured Division",         "Tunis", BRITAIN, 27, 11200, 100, 128},
    {"85th Infantry Division",        "Tunis", US,       7, 12500,  20,  98},
};

// Three American squadrons and one British, for the group of September 1943, again with aircraft
// of July. The divisions of the same group give their experience only for the three Polish units.
// The first of them reads 3168 men, 82 tanks, 52 guns and experience 30, whereas the British and
// American rows end with the guns and take the experience of their type.
constexpr SquadronEntry Group1Squadrons[] = {
    {.Location = "Tunis", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Tunis", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Tunis", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Tunis", .Nationality = BRITAIN, .InService = {7, 1943}},
};

// October 1943
constexpr DivisionEntry Group2Divisions[] = {
    {"4th Infantry Division",      "Tunis", BRITAIN,  9, 14200,  0, 128},
    {"91st Infantry Division",     "Tunis", US,       7, 12500, 20,  98},
    {"508th Heavy Tank Battalion", "Milan", GERMANY, 82,  5600, 45,  40},
};

// These rows equal those of the September group, but they do not bring the same squadrons again,
// as each line is a unit of its own with its own draw. Having a separate table lets October be
// changed without touching September. A group is not bound to one side either: the divisions that
// share this arrival include a German tank battalion at Milan beside the British and American ones
// at Tunis.
constexpr SquadronEntry Group2Squadrons[] = {
    {.Location = "Tunis", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Tunis", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Tunis", .Nationality = US, .InService = {7, 1943}},
    {.Location = "Tunis", .Nationality = BRITAIN, .InService = {7, 1943}},
};

// July 1944
constexpr DivisionEntry Group3Divisions[] = {
    {"Brazilian Expeditionary Force", "Naples", BRAZIL, 81, 12500, 20, 98},
};

// The one squadron in the reinforcements with a fixed type, so it has no month of service. Its 107
// counts in the catalogue of aircraft and has nothing to do with a division type of the same
// number; 18 is its strength in aircraft.
constexpr SquadronEntry Group3Squadrons[] = {
    {"1st Fighter Squadron", "Naples", BRAZIL, 107, 18},
};

// Dates have to be compared by year before month: the last group, {7, 1944}, comes nine months
// after {10, 1943} although its month is the smaller number. Each entry pairs a division table
// with the squadron table of the same number. The compiler cannot notice a mix-up there, since all
// tables of a kind have the same type, and a wrong number would send units in at the wrong time.
// Task forces are skipped and stay empty.
constexpr GroupEntry Groups[] = {
    {.Arrival = {8, 1943}, .Divisions = Group0Divisions, .Squadrons = Group0Squadrons, .InvasionForce = true},
    {.Arrival = {9, 1943}, .Divisions = Group1Divisions, .Squadrons = Group1Squadrons, .InvasionForce = true},
    {.Arrival = {10, 1943}, .Divisions = Group2Divisions, .Squadrons = Group2Squadrons, .InvasionForce = true},
    {.Arrival = {7, 1944}, .Divisions = Group3Divisions, .Squadrons = Group3Squadrons, .InvasionForce = true},
};
// clang-format on

} // namespace

// Italy, the campaign, and ITALY, the nation used in the rows above, are two constants of the same
// namespace that differ only in case; one is this record and the other a number, so a slip between
// them usually fails to compile. The empty braces stand for the task forces, as this campaign
// lists no ships, and keep Groups in the fifth position, where the reinforcements belong.
// Divisions and Squadrons here are the tables of this file, although other campaigns use the same
// names, because each set is local to its own file.
constexpr CampaignOrderOfBattle Italy{"Italy", Divisions, Squadrons, {}, Groups};

} // namespace quorvan::OrdersOfBattle
