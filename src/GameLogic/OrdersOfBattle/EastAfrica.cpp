/*
 * Describes the forces in Abyssinia, Kenya and the Sudan: those present at the beginning and three
 * groups that join them between August and December 1940. Small tables of divisions and squadrons
 * are tied together by a group with its arrival month, the groups by the campaign record, and that
 * record is all that other files see. Named units with fixed figures stand beside random ones,
 * such as the Ethiopian rows, which give only a place, a nation and a type. Names need not be
 * unique: the Kenyan garrison occurs three times, each in another town. Most Italian rows stop
 * after the guns and so leave experience open.
 */
#include "OrdersOfBattle/CampaignOrderOfBattle.h"

// Abyssinia, Kenya and the Sudan, 1940 to 1941.
namespace quorvan::OrdersOfBattle {
namespace {

// clang-format off
constexpr DivisionEntry Divisions[] = {
    {"1st Brigade, King's African Rifles",   "Nairobi",     BRITAIN, 86, 8086,  0, 46, 27},
    {"2nd Brigade, King's African Rifles",   "Mombasa",     BRITAIN, 86, 7986,  0, 36, 27},
    {"Kenyan Garrison Forces",               "Nairobi",     BRITAIN, 86, 7554,  0, 56, 21},
    {"Kenyan Garrison Forces",               "Mombasa",     BRITAIN, 86, 7112,  0, 46, 21},
    {"Kenyan Garrison Forces",               "Kisumu",      BRITAIN, 86, 7641,  0, 46, 21},
    {"Sudanese Garrison Forces",             "Khartoum",    BRITAIN, 86, 7641,  0, 46, 21},
    {"Sudanese Garrison Forces",             "Port Sudan",  BRITAIN, 86, 7641,  0, 46, 21},
    {"Somaliland Garrison",                  "Hargeysa",    BRITAIN, 86, 5407,  0, 36, 27},
    {"1st Battalion Worcestershire Regiment", "Khartoum",   BRITAIN,  9, 2407,  0, 36, 36},
    {"1st Battalion Essex Regiment",         "Khartoum",    BRITAIN,  9, 2407,  0, 36, 36},
    {"2nd Battalion West Yorkshire Regiment", "Khartoum",   BRITAIN,  9, 2407,  0, 36, 36},
    {"Gideon Force",                         "Ad Damazin",  BRITAIN, 86, 3200,  0, 30, 40},
    {"Force Publique",                       "Ad Damazin",  BELGIUM, 88, 5600,  0, 22},
    {.Location = "Ad Damazin", .Nationality = ETHIOPIA, .Type = 87},
    {.Location = "Ad Damazin", .Nationality = ETHIOPIA, .Type = 87},
    {.Location = "Ad Damazin", .Nationality = ETHIOPIA, .Type = 87},
    {.Location = "Ad Damazin", .Nationality = ETHIOPIA, .Type = 87},
    {"V Colonial Brigade",                   "Massawa",     ITALY,   22, 4641,  0, 16},
    {"VIII Colonial Brigade",                "Makale",      ITALY,   22, 5641,  0, 16},
    {"XII Colonial Brigade",                 "Agordat",     ITALY,   22, 3641,  0, 16},
    {"2nd CCNN Legion 'Ivo Oliveti'",        "Massawa",     ITALY,   28, 8241, 20, 26},
    {"III Colonial Brigade",                 "Gondar",      ITALY,   22, 4641,  0, 16},
    {"IV Colonial Brigade",                  "Gondar",      ITALY,   22, 3641,  0, 16},
    {"XIX Colonial Brigade",                 "Bahir Dar",   ITALY,   22, 5641,  0, 16},
    {"XXI Colonial Brigade",                 "Bahir Dar",   ITALY,   22, 4641,  0, 16},
    {"XXII Colonial Brigade",                "Makale",      ITALY,   22, 3641,  0, 16},
    {"3rd CCNN Legion 'Reginaldo Giuliani'", "Gondar",      ITALY,   28, 5241, 20, 26},
    {"7th CCNN Legion 'F. Battisti'",        "Makale",      ITALY,   28, 6241, 20, 26},
    {"I Colonial Brigade",                   "Moyale",      ITALY,   22, 4641,  0, 16},
    {"IX Colonial Brigade",                  "Arba Minch",  ITALY,   22, 3641,  0, 16},
    {"X Colonial Brigade",                   "Kismayo",     ITALY,   22, 5641,  0, 16},
    {"XVIII Colonial Brigade",               "Arba Minch",  ITALY,   22, 5641,  0, 16},
    {"XXV Colonial Brigade",                 "Moyale",      ITALY,   22, 4641,  0, 16},
    {"7th CCNN Legion 'Luigi Valcarenghi'",  "Jimma",       ITALY,   28, 6241, 20, 26},
    {"XIII Colonial Brigade",                "Dire Dawa",   ITALY,   22, 5641,  0, 16},
    {"XIV Colonial Brigade",                 "Dire Dawa",   ITALY,   22, 4641,  0, 16},
    {"XV Colonial Brigade",                  "Dire Dawa",   ITALY,   22, 3641,  0, 16},
    {"XVII Colonial Brigade",                "Gode",        ITALY,   22, 4641,  0, 16},
    {"4th CCNN Legion 'Filippo Corridoni'",  "Dire Dawa",   ITALY,   28, 6241, 20, 26},
    {"XX Colonial Brigade",                  "Addis Ababa", ITALY,   22, 5641,  0, 16},
    {"XXIII Colonial Brigade",               "Addis Ababa", ITALY,   22, 5641,  0, 16},
    {"1st CCNN Legion 'Arnaldo Mussolini'",  "Addis Ababa", ITALY,   28, 5241, 20, 26},
    {"XCI Colonial Brigade",                 "Galkayo",     ITALY,   22, 3641,  0, 16},
    {"XCII Colonial Brigade",                "Mogadishu",   ITALY,   22, 4641,  0, 16},
    {"5th CCNN Legion 'Luigi Razza'",        "Mogadishu",   ITALY,   28, 6241, 20, 26},
    {"Dubat Group",                          "Mogadishu",   ITALY,   22, 4041,  0,  0, 27},
    {"40th Infantry Division 'Cacciatori d'Africa'", "Dire Dawa", ITALY, 22, 9641, 20, 46},
    {"65th Infantry Division 'Granatieri di Savoia'", "Addis Ababa", ITALY, 22, 9641, 20, 46},
};

// The first four rows fix the aircraft: type 89 with 18 machines at Khartoum, for example. They
// need no InService, which only helps to choose an aircraft where none is given. The other twenty
// are random, four British ones from what was in service in June 1940 and sixteen Italian ones
// from February 1940. An Italian aircraft introduced in between is thus not among those to draw
// from, unless the month in these rows is changed.
constexpr SquadronEntry Squadrons[] = {
    {"1 (Fighter) Squadron", "Khartoum", SOUTH_AFRICA,  89, 18},
    {"11 Squadron",          "Khartoum", SOUTH_AFRICA, 244, 12},
    {"12 Squadron",          "Khartoum", SOUTH_AFRICA,  93, 12},
    {"3 Squadron",           "Nairobi",  SOUTH_AFRICA,  89, 12},
    {.Location = "Aden", .Nationality = BRITAIN, .InService = {6, 1940}},
    {.Location = "Aden", .Nationality = BRITAIN, .InService = {6, 1940}},
    {.Location = "Aden", .Nationality = BRITAIN, .InService = {6, 1940}},
    {.Location = "Nairobi", .Nationality = BRITAIN, .InService = {6, 1940}},
    {.Location = "Gondar", .Nationality = ITALY, .InService = {2, 1940}},
    {.Location = "Gondar", .Nationality = ITALY, .InService = {2, 1940}},
    {.Location = "Gondar", .Nationality = ITALY, .InService = {2, 1940}},
    {.Location = "Addis Ababa", .Nationality = ITALY, .InService = {2, 1940}},
    {.Location = "Addis Ababa", .Nationality = ITALY, .InService = {2, 1940}},
    {.Location = "Addis Ababa", .Nationality = ITALY, .InService = {2, 1940}},
    {.Location = "Jimma", .Nationality = ITALY, .InService = {2, 1940}},
    {.Location = "Jimma", .Nationality = ITALY, .InService = {2, 1940}},
    {.Location = "Jimma", .Nationality = ITALY, .InService = {2, 1940}},
    {.Location = "Dire Dawa", .Nationality = ITALY, .InService = {2, 1940}},
    {.Location = "Dire Dawa", .Nationality = ITALY, .InService = {2, 1940}},
    {.Location = "Dire Dawa", .Nationality = ITALY, .InService = {2, 1940}},
    {.Location = "Dire Dawa", .Nationality = ITALY, .InService = {2, 1940}},
    {.Location = "Dire Dawa", .Nationality = ITALY, .InService = {2, 1940}},
    {.Location = "Mogadishu", .Nationality = ITALY, .InService = {2, 1940}},
    {.Location = "Mogadishu", .Nationality = ITALY, .InService = {2, 1940}},
};

// August 1940
constexpr DivisionEntry Group0Divisions[] = {
    {"1st Division", "Nairobi", SOUTH_AFRICA, 40, 10500, 24, 55},
    {.Location = "Jimma", .Nationality = ETHIOPIA, .Type = 87},
    {.Location = "Jimma", .Nationality = ETHIOPIA, .Type = 87},
};

// Comes with the divisions of the August group, since both are named in the same entry of Groups
// below. Experience is left out, so it stays at -1 and becomes that of the nation's new pilots;
// writing 0 instead would be a real value, not an open one.
constexpr SquadronEntry Group0Squadrons[] = {
    {"14 Squadron", "Nairobi", SOUTH_AFRICA, 244, 12},
    {"40 Squadron", "Nairobi", SOUTH_AFRICA, 244, 12},
};

// September 1940
constexpr DivisionEntry Group1Divisions[] = {
    {"5th Indian Infantry Division", "Port Sudan", BRITAIN,     101, 10500,  0, 55},
    {"Brigade d'Orient",             "Khartoum",   FREE_FRANCE,  39,  5500,  0, 45, 36},
    {"11th (African) Division",      "Nairobi",    BRITAIN,      40,  9600, 24, 55},
    {"12th (African) Division",      "Nairobi",    BRITAIN,      40,  9600, 24, 55},
    {.Location = "Addis Ababa", .Nationality = ETHIOPIA, .Type = 87},
    {.Location = "Addis Ababa", .Nationality = ETHIOPIA, .Type = 87},
};

// A single squadron still needs an array, because the group holds a span and that is built from an
// array, here of length one. More rows can be added without touching the group.
constexpr SquadronEntry Group1Squadrons[] = {
    {"41 Squadron", "Nairobi", SOUTH_AFRICA, 244, 12},
};

// December 1940
constexpr DivisionEntry Group2Divisions[] = {
    {"4th Indian Infantry Division", "Port Sudan", BRITAIN, 101, 10500, 0, 55},
    {.Location = "Awassa", .Nationality = ETHIOPIA, .Type = 87},
    {.Location = "Awassa", .Nationality = ETHIOPIA, .Type = 87},
};

// Arrival is written month first, so {12, 1940} is December 1940. The rows happen to stand in
// order of time, but readers of the list may not count on that. The fields must be named in the
// order in which the struct declares them, though some can be skipped: no group brings ships, and
// the last one brings no squadrons either, which leaves those spans empty. InvasionForce is false
// unless given, so a new group that is to be one like these three has to set it.
constexpr GroupEntry Groups[] = {
    {.Arrival = {8, 1940}, .Divisions = Group0Divisions, .Squadrons = Group0Squadrons, .InvasionForce = true},
    {.Arrival = {9, 1940}, .Divisions = Group1Divisions, .Squadrons = Group1Squadrons, .InvasionForce = true},
    {.Arrival = {12, 1940}, .Divisions = Group2Divisions, .InvasionForce = true},
};
// clang-format on

} // namespace

// The empty braces hold the place of the task forces. Without them Groups would land in that
// position and the line would not compile, as a span of task forces cannot be made from groups.
// The record reaches the reinforcements in two steps, first to Groups and from there to the tables
// of each group, so these must all remain constants of the file and not become locals of a
// function.
constexpr CampaignOrderOfBattle EastAfrica{"EastAfrica", Divisions, Squadrons, {}, Groups};

} // namespace quorvan::OrdersOfBattle
