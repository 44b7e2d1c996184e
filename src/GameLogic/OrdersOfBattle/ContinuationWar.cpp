/*
 * Sets down the forces of the war between Finland and the Soviet Union as constant tables and
 * joins them in one campaign record at the end. There are no ships here and no groups that arrive
 * later, so every unit belongs to the opening situation. Divisions are written out down to their
 * experience, which leaves only their entrenchment to be drawn, while squadrons give just a place,
 * a nation and a month and are otherwise random. The tables are local to the file. The record
 * alone is visible outside, and it points into them instead of copying them.
 */
#include "OrdersOfBattle/CampaignOrderOfBattle.h"

// Finland and the Soviet Union, 1941.
namespace quorvan::OrdersOfBattle {
namespace {

// clang-format off
constexpr DivisionEntry Divisions[] = {
    {"1st Division",             "Tuupovaara",  FINLAND,  60,  9844,  0, 24, 30},
    {"1st Jäger Brigade",        "Tuupovaara",  FINLAND,  83,  2012, 20,  5, 30},
    {"2nd Jäger Brigade",        "Tuupovaara",  FINLAND,  83,  2012, 20,  5, 30},
    {"Cavalry Brigade",          "Tuupovaara",  FINLAND,  99,  3012, 30,  5, 30},
    {"5th Division",             "Joensuu",     FINLAND,  60,  9844,  0, 24, 30},
    {"11th Division",            "Joensuu",     FINLAND,  60,  9844,  0, 24, 30},
    {"7th Division",             "Tuupovaara",  FINLAND,  60,  9844,  0, 24, 30},
    {"19th Division",            "Parikkala",   FINLAND,  60,  9844,  0, 24, 30},
    {"2nd Mountain Division",    "Saariselkä",  GERMANY, 107,  6948,  0, 23, 30},
    {"3rd Mountain Division",    "Saariselkä",  GERMANY,   1,  6748,  0, 23, 30},
    {"3rd Division",             "Salla",       GERMANY,   1,  6046,  0, 24, 32},
    {"6th Division",             "Salla",       GERMANY,   1,  5628,  0, 24, 32},
    {"169th Division",           "Salla",       GERMANY, 107, 11028,  3, 32, 24},
    {"6th SS Mountain Division", "Salla",       GERMANY, 136,  7712,  2, 24, 24},
    {"2nd Division",             "Parikkala",   FINLAND,  60,  9844,  0, 24, 30},
    {"15th Division",            "Parikkala",   FINLAND,  60,  9844,  0, 24, 30},
    {"18th Division",            "Parikkala",   FINLAND,  60, 12784,  0, 30, 30},
    {"10th Division",            "Kotka",       FINLAND,  60, 12784,  0, 30, 30},
    {"4th Division",             "Kotka",       FINLAND,  60,  9844,  0, 24, 30},
    {"12th Division",            "Kotka",       FINLAND,  60,  9844,  0, 24, 30},
    {"8th Division",             "Kotka",       FINLAND,  60,  9844,  0, 24, 30},
    {"17th Division",            "Helsinki",    FINLAND,  60,  9844,  0, 24, 30},
    {"4th Coastal Brigade",      "Helsinki",    FINLAND,  60,  1024,  0,  6, 30},
    {"Paamaja Army",             "Mikkeli",     FINLAND,  60,  1490,  0, 18, 30},
    {"7th Coastal Regiment",     "Turku",       FINLAND,  60,  2940,  0,  6, 30},
    {"AOK Norwegen Army",        "Saariselkä",  FINLAND,  60,  1490,  0, 15, 30},
    {"123rd Division",           "Leningrad",   USSR,     13, 10656, 12, 39, 26},
    {"43rd Division",            "Leningrad",   USSR,     13, 11052,  0, 45, 24},
    {"115th Division",           "Leningrad",   USSR,     13, 11200, 15, 40, 24},
    {"142nd Division",           "Vyborg",      USSR,     13, 11696,  0, 45, 24},
    {"198th Mountain Division",  "Vyborg",      USSR,     14, 10498,  9, 24, 28},
    {"14th Division",            "Petsamo",     USSR,     13, 20042,  0, 60, 24},
    {"52nd Division",            "Murmansk",    USSR,     13,  6412,  0, 24, 24},
    {"104th Division",           "Kandalaksha", USSR,     13, 11816,  0, 48, 24},
    {"122nd Division",           "Alakurtti",   USSR,     14, 14828,  0, 67, 24},
    {"168th Division",           "Olonets",     USSR,     13, 17920,  0, 60, 24},
    {"71st Division",            "Lupasalmi",   USSR,     13, 18048,  0, 60, 24},
    {"54th Division",            "Volkhov",     USSR,     13, 10752,  0, 36, 24},
    {"237th Division",           "Belomorsk",   USSR,     14, 10122,  0, 30, 24},
};

// No row has a name, so each stands for one random squadron of an aircraft that its nation has in
// service in July 1941; InService takes the month first, then the year. Equal lines are not
// duplicates: the six for Leningrad are six squadrons, and deleting one takes a unit away. In all
// there are fourteen Soviet, nine Finnish and nine German ones. Since every line draws, adding,
// removing or moving one also shifts the random numbers for those after it. The unset Upgradeable
// stays true, so all of them may change their aircraft type later.
constexpr SquadronEntry Squadrons[] = {
    {.Location = "Leningrad", .Nationality = USSR, .InService = {7, 1941}},
    {.Location = "Leningrad", .Nationality = USSR, .InService = {7, 1941}},
    {.Location = "Leningrad", .Nationality = USSR, .InService = {7, 1941}},
    {.Location = "Leningrad", .Nationality = USSR, .InService = {7, 1941}},
    {.Location = "Leningrad", .Nationality = USSR, .InService = {7, 1941}},
    {.Location = "Leningrad", .Nationality = USSR, .InService = {7, 1941}},
    {.Location = "Olonets", .Nationality = USSR, .InService = {7, 1941}},
    {.Location = "Olonets", .Nationality = USSR, .InService = {7, 1941}},
    {.Location = "Olonets", .Nationality = USSR, .InService = {7, 1941}},
    {.Location = "Volkhov", .Nationality = USSR, .InService = {7, 1941}},
    {.Location = "Volkhov", .Nationality = USSR, .InService = {7, 1941}},
    {.Location = "Volkhov", .Nationality = USSR, .InService = {7, 1941}},
    {.Location = "Murmansk", .Nationality = USSR, .InService = {7, 1941}},
    {.Location = "Murmansk", .Nationality = USSR, .InService = {7, 1941}},
    {.Location = "Helsinki", .Nationality = FINLAND, .InService = {7, 1941}},
    {.Location = "Helsinki", .Nationality = FINLAND, .InService = {7, 1941}},
    {.Location = "Helsinki", .Nationality = FINLAND, .InService = {7, 1941}},
    {.Location = "Helsinki", .Nationality = GERMANY, .InService = {7, 1941}},
    {.Location = "Helsinki", .Nationality = GERMANY, .InService = {7, 1941}},
    {.Location = "Helsinki", .Nationality = GERMANY, .InService = {7, 1941}},
    {.Location = "Helsinki", .Nationality = GERMANY, .InService = {7, 1941}},
    {.Location = "Mikkeli", .Nationality = FINLAND, .InService = {7, 1941}},
    {.Location = "Mikkeli", .Nationality = FINLAND, .InService = {7, 1941}},
    {.Location = "Mikkeli", .Nationality = GERMANY, .InService = {7, 1941}},
    {.Location = "Mikkeli", .Nationality = GERMANY, .InService = {7, 1941}},
    {.Location = "Mikkeli", .Nationality = GERMANY, .InService = {7, 1941}},
    {.Location = "Mikkeli", .Nationality = GERMANY, .InService = {7, 1941}},
    {.Location = "Mikkeli", .Nationality = GERMANY, .InService = {7, 1941}},
    {.Location = "Tuupovaara", .Nationality = FINLAND, .InService = {7, 1941}},
    {.Location = "Turku", .Nationality = FINLAND, .InService = {7, 1941}},
    {.Location = "Tampere", .Nationality = FINLAND, .InService = {7, 1941}},
    {.Location = "Kuhmo", .Nationality = FINLAND, .InService = {7, 1941}},
};
// clang-format on

} // namespace

// The values fill the record by position: name, divisions, squadrons, then two empty spans for
// task forces and reinforcements. The header has already declared this constant extern, and that
// is what makes it visible to other files, because a constexpr at namespace scope is otherwise
// local to its own; the include must therefore stay. The spans take their lengths from the arrays,
// so a new row needs no count to be updated. The arrays live as long as the program, so the spans
// stay valid, and all is initialised at compile time, before any code can read it.
constexpr CampaignOrderOfBattle ContinuationWar{"ContinuationWar", Divisions, Squadrons, {}, {}};

} // namespace quorvan::OrdersOfBattle
