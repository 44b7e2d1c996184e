/*
 * Lists the land and air units for the fighting in Iraq, Syria and Lebanon, all of them present
 * from the start. Named divisions give their own numbers, in the order type, strength, armour,
 * guns and then, if wanted, experience: the Assyrian Levies have type 102, strength 1125, no
 * armour, 8 guns and experience 24. The unnamed Vichy French and Iraqi rows fix only a type, 103
 * or 100, and leave the rest to the Division constructor. SetupCampaignUnits reads both tables
 * through the record at the end.
 */
#include "OrdersOfBattle/CampaignOrderOfBattle.h"

// Iraq, Syria and Lebanon, May 1941.
namespace quorvan::OrdersOfBattle {
namespace {

// clang-format off
constexpr DivisionEntry Divisions[] = {
    {"1 Btn. King's Own Royal Regiment (Lancaster)", "Habbaniyah", BRITAIN, 9, 1105,  0, 15,    40},
    {"Assyrian Levies",                     "Habbaniyah",   BRITAIN,      102, 1125,  0,  8,    24},
    {"29th Algerian Tirailleur Regiment",   "Beirut",       VICHY_FRANCE,  79, 2560,  0, 24},
    {"22nd Algerian Tirailleur Regiment",   "Beirut",       VICHY_FRANCE,  79, 2790,  0, 17},
    {"Colonial Artillery Regiment of the Levant", "Beirut", VICHY_FRANCE,  79, 1560,  0, 66},
    {"17th Senegalese Tirailleur Regiment", "Damascus",     VICHY_FRANCE,  79, 2560,  0, 17},
    {"24th Mixed Colonial Infantry Regiment", "Damascus",   VICHY_FRANCE,  79, 3110,  0, 15},
    {"6th African Chasseur Regiment",       "Seba Biyar",   VICHY_FRANCE,  79, 1110,  0, 25,    35},
    {"7th African Chasseur Regiment",       "Seba Biyar",   VICHY_FRANCE,  79, 1820,  0, 25,    35},
    {"6th Foreign Legion Regiment",         "Homs",         VICHY_FRANCE,  63, 4520,  0, 25,    45},
    {"7th Division",                        "Haifa",        AUSTRALIA,     10, 8217,  0, 72},
    {"6th Infantry Division",               "Amman",        BRITAIN,        9, 9318,  0, 86, Usual, Usual, AIStatic},
    {"1st Free French Division",            "Amman",        FREE_FRANCE,   39, 8703,  0, 90},
    {"Habforce",                            "H-4 Airfield", BRITAIN,        9, 7318, 20, 56},
    {"20th Indian Infantry Brigade",        "H-4 Airfield", BRITAIN,      101, 3200,  0, 65},
    {"17th Indian Infantry Brigade",        "H-4 Airfield", BRITAIN,      101, 2971,  0, 34},
    {"10th Indian Infantry Division",       "Kuwait City",  BRITAIN,      101, 8992,  0, 94},
    {"Arab Legion",                         "Amman",        BRITAIN,      102, 1622,  0, 15},
    {.Location = "Aleppo", .Nationality = VICHY_FRANCE, .Type = 103},
    {.Location = "Homs", .Nationality = VICHY_FRANCE, .Type = 103},
    {.Location = "Damascus", .Nationality = VICHY_FRANCE, .Type = 103},
    {.Location = "Damascus", .Nationality = VICHY_FRANCE, .Type = 103},
    {.Location = "Deir el-Zor", .Nationality = VICHY_FRANCE, .Type = 103},
    {.Location = "Baghdad", .Nationality = IRAQ, .Type = 100},
    {.Location = "Baghdad", .Nationality = IRAQ, .Type = 100},
    {.Location = "Baghdad", .Nationality = IRAQ, .Type = 100},
    {.Location = "Habbaniyah", .Nationality = IRAQ, .Type = 100},
    {.Location = "Basra", .Nationality = IRAQ, .Type = 100},
    {.Location = "Mosul", .Nationality = IRAQ, .Type = 100},
    {.Location = "Kirkuk", .Nationality = IRAQ, .Type = 100},
    {.Location = "Kirkuk", .Nationality = IRAQ, .Type = 100},
    {.Location = "Erbil", .Nationality = IRAQ, .Type = 100},
    {.Location = "Erbil", .Nationality = IRAQ, .Type = 100},
    {.Location = "Rutba", .Nationality = IRAQ, .Type = 100},
    {.Location = "Rutba", .Nationality = IRAQ, .Type = 100},
    {.Location = "Rutba", .Nationality = IRAQ, .Type = 100},
};

// Named rows give the aircraft type and then the strength, so 88, 5 is type 88 with strength 5.
// Fields filled by position can't be skipped: the three NotUpgradeable rows need Usual in the
// place of the experience to reach the last field. C++ does not allow positional and named fields
// to be mixed in one initializer, so a row has to be written wholly in one style or the other. The
// Vichy French rows use named fields and are made for May 1941, with no kind asked for.
constexpr SquadronEntry Squadrons[] = {
    {"4 Flying Training School",         "Habbaniyah",   BRITAIN,   303, 25, Usual, NotUpgradeable},
    {"11 Squadron",                      "Amman",        BRITAIN,    88,  5},
    {"80 Squadron",                      "Amman",        BRITAIN,     2,  8},
    {"3 Squadron",                       "Haifa",        AUSTRALIA,  81, 12},
    {"84 Squadron",                      "H-4 Airfield", BRITAIN,    88, 15},
    {"208 (Army Co-operation) Squadron", "H-4 Airfield", BRITAIN,     2, 18},
    {"815 Naval Air Squadron",           "Cyprus",       BRITAIN,   164, 15},
    {.Location = "Beirut", .Nationality = VICHY_FRANCE, .InService = {5, 1941}},
    {.Location = "Beirut", .Nationality = VICHY_FRANCE, .InService = {5, 1941}},
    {.Location = "Damascus", .Nationality = VICHY_FRANCE, .InService = {5, 1941}},
    {.Location = "Damascus", .Nationality = VICHY_FRANCE, .InService = {5, 1941}},
    {.Location = "Aleppo", .Nationality = VICHY_FRANCE, .InService = {5, 1941}},
    {"Fliegerführer Irak I",             "Mosul",        GERMANY,   302, 12, Usual, NotUpgradeable},
    {"Fliegerführer Irak II",            "Mosul",        GERMANY,    35, 12, Usual, NotUpgradeable},
};
// clang-format on

} // namespace

// There are neither task forces nor reinforcements. A unit added to either table above is
// therefore on the map from the first turn; one that should come later needs a GroupEntry in the
// last field.
constexpr CampaignOrderOfBattle Syria{"Syria", Divisions, Squadrons, {}, {}};

} // namespace quorvan::OrdersOfBattle
