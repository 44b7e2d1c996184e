#include "OrdersOfBattle/CampaignOrderOfBattle.h"

// The Soviet attack on Finland, 1939 to 1940.
namespace quorvan::OrdersOfBattle {
namespace {

// clang-format off
constexpr DivisionEntry Divisions[] = {
    {"7th Army",                "Leningrad",    USSR,     13, 1500,  0, 32, 16},
    {"95th Tank Battalion",     "Leningrad",    USSR,    152, 1050, 39,  0, 24},
    {"138th Rifle Division",    "Leningrad",    USSR,     13, 5838,  0, 50, 24},
    {"436th Tank Battalion",    "Leningrad",    USSR,    152, 1050, 39,  0, 12},
    {"91st Tank Battalion",     "Leningrad",    USSR,    152, 1050, 39,  0, 24},
    {"139th Rifle Division",    "Petrozavodsk", USSR,     13, 5886,  0, 69, 24},
    {"155th Rifle Division",    "Petrozavodsk", USSR,     14, 5898,  0, 53, 24},
    {"18th Rifle Division",     "Petrozavodsk", USSR,     13, 6466,  0, 70, 24},
    {"56th Rifle Division",     "Petrozavodsk", USSR,     13, 6222,  0, 67, 24},
    {"168th Rifle Division",    "Petrozavodsk", USSR,     13, 6484,  0, 64, 24},
    {"421st Tank Battalion",    "Petrozavodsk", USSR,    152, 1014, 36,  0, 12},
    {"381st Tank Battalion",    "Petrozavodsk", USSR,    152, 1002, 35,  0, 24},
    {"410th Tank Battalion",    "Petrozavodsk", USSR,    152, 1026, 37,  0, 12},
    {"378th Tank Battalion",    "Petrozavodsk", USSR,    152, 1014, 36,  0, 24},
    {"456th Tank Battalion",    "Petrozavodsk", USSR,    152, 1062, 40,  0, 12},
    {"201st Flame Battalion",   "Petrozavodsk", USSR,    153, 1026, 47,  0, 24},
    {"274th Tank Battalion",    "Petrozavodsk", USSR,    152, 1014, 36,  0, 12},
    {"21st Tank Battalion",     "Petrozavodsk", USSR,    152, 1002, 35,  0, 12},
    {"75th Rifle Division",     "Petrozavodsk", USSR,     13, 6668,  0, 69, 24},
    {"218th Flame Battalion",   "Petrozavodsk", USSR,    153, 1052, 47,  0, 22},
    {"14th Rifle Division",     "Murmansk",     USSR,     13, 5854,  0, 76, 24},
    {"52nd Rifle Division",     "Murmansk",     USSR,     14, 6660,  0, 73, 24},
    {"104th Mountain Division", "Murmansk",     USSR,     13, 6398,  0, 41, 26},
    {"349th Tank Battalion",    "Murmansk",     USSR,    152, 1002, 35,  0, 24},
    {"122nd Rifle Division",    "Rugozero",     USSR,     13, 5882,  0, 64, 24},
    {"163rd Rifle Division",    "Kandalaksha",  USSR,     13, 5976,  0, 67, 24},
    {"100th Tank Battalion",    "Kestenga",     USSR,    152, 1026, 37,  0, 12},
    {"54th Rifle Division",     "Repola",       USSR,     13, 6492,  0, 64, 24},
    {"273rd Mountain Regiment", "Rugozero",     USSR,     14, 1114,  0,  0, 30},
    {"1st NKVD Battalion",      "Leningrad",    USSR,    154, 1306,  0, 32, 12},
    {"2nd NKVD Battalion",      "Petrozavodsk", USSR,    154, 1322,  0, 32, 40},
    {"6th NKVD Battalion",      "Leningrad",    USSR,    154, 1278,  0, 31, 14},
    {"3rd NKVD Battalion",      "Leningrad",    USSR,    154, 1332,  0, 38, 40},
    {"4th NKVD Battalion",      "Kem",          USSR,    154, 1348,  0, 38, 14},
    {"5th NKVD Battalion",      "Murmansk",     USSR,    154, 1412,  2, 31, 32},
    {"4th Tank Battalion",      "Leningrad",    USSR,    152, 1026, 37,  0, 12},
    {"6th Tank Battalion",      "Leningrad",    USSR,    152, 1038, 38,  0, 24},
    {"9th Tank Battalion",      "Leningrad",    USSR,    152, 1038, 38,  0, 12},
    {"24th Rifle Division",     "Leningrad",    USSR,     13, 4584,  0, 73, 24},
    {"43rd Rifle Division",     "Leningrad",    USSR,     14, 6198,  0, 62, 24},
    {"70th Rifle Division",     "Leningrad",    USSR,     13, 5880,  0, 65, 24},
    {"123rd Rifle Division",    "Leningrad",    USSR,     13, 5688,  0, 50, 24},
    {"155th Tank Battalion",    "Leningrad",    USSR,    152, 1038, 38,  0, 12},
    {"157th Tank Battalion",    "Leningrad",    USSR,    152, 1026, 37,  0, 24},
    {"24th Cavalry Division",   "Leningrad",    USSR,     36, 4584, 22, 39, 24},
    {"4th Cavalry Division",    "Leningrad",    USSR,     36, 4608, 20, 44, 24},
    {"49th Rifle Division",     "Olonets",      USSR,     13, 5160,  0, 65, 24},
    {"90th Rifle Division",     "Olonets",      USSR,     14, 5340,  0, 65, 24},
    {"142nd Rifle Division",    "Olonets",      USSR,     13, 5814,  0, 63, 24},
    {"339th Tank Battalion",    "Olonets",      USSR,    152, 1038, 38,  0, 24},
    {"108th Tank Battalion",    "Olonets",      USSR,    152, 1038, 38,  0, 12},
    {"Mannerheim Army HQ",      "Helsinki",     FINLAND,  60, 2418,  0, 30, 30},
    {"4th Infantry Division",   "Vyborg",       FINLAND,  60, 6156,  0,  0, 28},
    {"5th Infantry Division",   "Vyborg",       FINLAND,  60, 6628,  0,  5, 28},
    {"11th Infantry Division",  "Parikkala",    FINLAND,  60, 5818,  0,  8, 28},
    {"5th Bicycle Regiment",    "Salmi",        FINLAND,  60, 2036,  0,  4, 30},
    {"1st Dragoon Battalion",   "Parikkala",    FINLAND, 155, 1000,  0,  6, 30},
    {"8th Infantry Division",   "Salmi",        FINLAND,  60, 7512,  0,  0, 28},
    {"10th Infantry Division",  "Salmi",        FINLAND,  60, 6900,  0,  0, 28},
    {"3rd Ski Brigade",         "Lupasalmi",    FINLAND,  60, 3544,  0,  7, 26},
    {"1st Infantry Division",   "Vyborg",       FINLAND,  60, 6750,  0,  0, 28},
    {"7th Bicycle Regiment",    "Korpiselka",   FINLAND,  60, 2036,  0,  4, 30},
    {"12th Infantry Division",  "Korpiselka",   FINLAND,  60, 6864,  0,  0, 30},
    {"13th Infantry Division",  "Korpiselka",   FINLAND,  60, 6864,  0,  0, 28},
    {"6th Bicycle Regiment",    "Oulu",         FINLAND,  60, 2156,  0, 14, 30},
    {"8th Bicycle Regiment",    "Petsamo",      FINLAND,  60, 2156,  0, 14, 30},
    {"6th Infantry Division",   "Korpiselka",   FINLAND,  60, 6912,  0,  0, 30},
    {"9th Infantry Division",   "Lupasalmi",    FINLAND,  60, 7458,  0,  0, 30},
    {"4th Sissi Battalion",     "Suomussalmi",  FINLAND,  61,  958,  0,  0, 43},
    {"8th Sissi Battalion",     "Lieksa",       FINLAND,  61,  958,  0,  0, 43},
    {"12th Sissi Battalion",    "Jyväskylä",    FINLAND,  61,  958,  0,  0, 43},
    {"13th Sissi Battalion",    "Kajaani",      FINLAND,  61,  958,  0,  0, 43},
    {"19th Sissi Battalion",    "Salla",        FINLAND,  61,  958,  0,  0, 43},
    {"24th Sissi Battalion",    "Mikkeli",      FINLAND,  61,  958,  0,  0, 43},
    {"29th Sissi Battalion",    "Kuopio",       FINLAND,  61,  958,  0,  0, 43},
    {"34th Sissi Battalion",    "Sodankylä",    FINLAND,  61,  958,  0,  0, 43},
};

constexpr SquadronEntry Squadrons[] = {
    {.Location = "Leningrad", .Nationality = USSR, .InService = {11, 1939}},
    {.Location = "Leningrad", .Nationality = USSR, .InService = {11, 1939}},
    {.Location = "Leningrad", .Nationality = USSR, .InService = {11, 1939}},
    {.Location = "Leningrad", .Nationality = USSR, .InService = {11, 1939}},
    {.Location = "Leningrad", .Nationality = USSR, .InService = {11, 1939}},
    {.Location = "Olonets", .Nationality = USSR, .InService = {11, 1939}},
    {.Location = "Olonets", .Nationality = USSR, .InService = {11, 1939}},
    {.Location = "Olonets", .Nationality = USSR, .InService = {11, 1939}},
    {.Location = "Volkhov", .Nationality = USSR, .InService = {11, 1939}},
    {.Location = "Volkhov", .Nationality = USSR, .InService = {11, 1939}},
    {.Location = "Volkhov", .Nationality = USSR, .InService = {11, 1939}},
    {.Location = "Petrozavodsk", .Nationality = USSR, .InService = {11, 1939}},
    {.Location = "Petrozavodsk", .Nationality = USSR, .InService = {11, 1939}},
    {.Location = "Petrozavodsk", .Nationality = USSR, .InService = {11, 1939}},
    {.Location = "Murmansk", .Nationality = USSR, .InService = {11, 1939}},
    {.Location = "Murmansk", .Nationality = USSR, .InService = {11, 1939}},
    {.Location = "Murmansk", .Nationality = USSR, .InService = {11, 1939}},
    {.Location = "Helsinki", .Nationality = FINLAND, .InService = {11, 1939}},
    {.Location = "Helsinki", .Nationality = FINLAND, .InService = {11, 1939}},
    {.Location = "Helsinki", .Nationality = FINLAND, .InService = {11, 1939}},
    {.Location = "Mikkeli", .Nationality = FINLAND, .InService = {11, 1939}},
    {.Location = "Mikkeli", .Nationality = FINLAND, .InService = {11, 1939}},
    {.Location = "Tuupovaara", .Nationality = FINLAND, .InService = {11, 1939}},
    {.Location = "Turku", .Nationality = FINLAND, .InService = {11, 1939}},
    {.Location = "Tampere", .Nationality = FINLAND, .InService = {11, 1939}},
    {.Location = "Kuhmo", .Nationality = FINLAND, .InService = {11, 1939}},
};

// January 1940
constexpr DivisionEntry Group0Divisions[] = {
    {"Swedish Volunteer Corps", "Oulu",  FINLAND, 60, 8760, 0, 15, 28},
    {"Danish Volunteer Corps",  "Turku", FINLAND, 60, 1010, 0,  5, 28},
};

constexpr SquadronEntry Group0Squadrons[] = {
    {"Flygflottilj 19", "Oulu", FINLAND, 130, 18},
};

constexpr GroupEntry Groups[] = {
    {.Arrival = {1, 1940}, .Divisions = Group0Divisions, .Squadrons = Group0Squadrons},
};
// clang-format on

} // namespace

constexpr CampaignOrderOfBattle WinterWar{"WinterWar", Divisions, Squadrons, {}, Groups};

} // namespace quorvan::OrdersOfBattle
