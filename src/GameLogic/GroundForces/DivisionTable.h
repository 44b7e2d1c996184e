/*
 * Holds the constant data from which the division types are made. Each row describes one type and
 * refers to a movement preset, a mask of ability bits and a list that tells which vehicle its
 * tanks are in which month. DivisionDictionary.cpp walks the rows, resolves the vehicle names and
 * splits the mask into flags. Structs are filled by position, so the order of their fields is the
 * order of the columns. Date ranges include their first month and exclude their last.
 */
#pragma once

#include "Model/DivisionType.h"
#include "Model/Nations.h"
#include "Model/Utilities.h"

#include <span>
#include <string_view>

namespace quorvan::divisions {

// A vehicle and the months in which a division's tanks are of that kind: from `Start` until before `End`.
// Of two that overlap the first counts.
struct Period {
    // Resolved by name when the dictionary is built, so spell it as the vehicle dictionary does,
    // with accents and quotes.
    std::string_view Vehicle;
    // Each list below opens with 0, which leaves no month too early for it.
    int Start;
    // Equal to the next entry's Start where one kind follows another directly: an End of January
    // 1940 makes December 1939 the last month.
    int End;
};

// Lets a row name kind and distance of movement in one word. They are separate because presets
// share a type: FOOT, GUNS and SKIS differ in radius alone.
struct Movement {
    // A MOVEMENT_ constant of DivisionType.
    int Type;
    float Radius; // km a turn
};

// Made of numbers and views only, so the whole table can be a compile-time constant. A field added
// here reaches the game only when make() passes it on.
struct Row {
    // Must equal the row's place in TABLE, since entries are found by position. The size check in
    // build() counts rows and doesn't compare this number.
    int Index;
    // Not unique: rows 1, 7 and 9 are all an Infantry Division, so tell types apart by position.
    std::string_view Name;
    // Even with the name it is no key: the USSR has a Rifle Division at 13, 14 and 68.
    int Nationality;
    // Full strength in men, from 720 in row 150 up to 19000.
    int MaxStrength;
    // Full strength in tanks. It can be 0 beside a vehicle list, as in row 16: the list gives the
    // kind, this the number.
    int MaxArmour;
    // Full strength in guns; row 122 has 63 tanks and 0 guns.
    int MaxGuns;
    // What a new division begins with, from 0 for the generic one to 65 for the Commando.
    float StartExperience;
    // Rows may share a picture, as 34 and 43 share number 36.
    int ImageIndex;
    // First month in which the type is open; 0 sets no lower limit.
    int StartDate;
    // First month in which it is closed. Row 131 ends in August 1942, the month in which row 2
    // begins, so no month has both.
    int EndDate;
    // A copy of a preset; make() takes it apart again into radius and type.
    Movement Moves;
    // Ability bits joined with |, tested one by one in make(). Row 108 has 2 | 4 = 6: breakthrough
    // and own supplies.
    int Abilities;
    // ANY, HOME or ABROAD.
    int DeploymentType;
    // Runs from 20, as for the generic division, to 100 for the battalions at 152 to 154.
    float Rarity;
    // Refers to a list without owning it, which works because the lists live as long as the
    // program. Row 35 has an empty one, from which an empty vector is made.
    std::span<const Period> Vehicles;
};

// Abilities are powers of two so that they can be joined. AIRBORNE | BREAKTHROUGH is 3, and 3 &
// AIRBORNE is 1, so the flag is set.
inline constexpr int AIRBORNE = 1;
// Alone in a row such as 4, it makes a mask of 2, and the test 2 & AIRBORNE gives 0.
inline constexpr int BREAKTHROUGH = 2;
// Each row that has this bit has BREAKTHROUGH too.
inline constexpr int SELF_SUPPLIED = 4;
// A further ability would have to be 16, the next free bit. Row 112 reaches 2 + 4 + 8 = 14.
inline constexpr int HIDDEN = 8; // not offered in the mission editor

// Short names for the DivisionType constants, whose values stay defined there, keep the rows
// narrow.
inline constexpr int ANY = DivisionType::DEPLOYMENT_ANY;
// Set in rows 26, 47 and 137.
inline constexpr int HOME = DivisionType::DEPLOYMENT_HOME;
// Set for colonial types such as 86 and 88, but also for the German rows 5 and 136.
inline constexpr int ABROAD = DivisionType::DEPLOYMENT_ABROAD;

// The middle of the three presets of this type, which differ in radius alone.
inline constexpr Movement FOOT{DivisionType::MOVEMENT_FOOT, 500};
// Shares its type with FOOT, so a rule that asks for the type alone can't tell them apart.
inline constexpr Movement GUNS{DivisionType::MOVEMENT_FOOT, 300}; // garrisons and emplaced guns
// Used by row 61, which so gains 100 km a turn on other foot units.
inline constexpr Movement SKIS{DivisionType::MOVEMENT_FOOT, 600};
// As far as HORSE; the type is the only difference.
inline constexpr Movement TRUCK{DivisionType::MOVEMENT_TRUCK, 700};
// The radius belongs to the formation and not to its vehicles: row 141 has 48 tanks and still
// covers 700 km.
inline constexpr Movement HORSE{DivisionType::MOVEMENT_HORSE, 700};
// The longest radius, twice that of FOOT. It doesn't change when a list moves on to a heavier
// tank.
inline constexpr Movement TANK{DivisionType::MOVEMENT_TANK, 1000};
// The same type as TANK with 400 km less, for rows 82, 120 and 143.
inline constexpr Movement HEAVY_TANK{DivisionType::MOVEMENT_TANK, 600};

// The month comes first: date(4, 1942) is April 1942. It is constexpr because the lists and rows
// below are constants.
constexpr int date(int month, int year) {
    return Utilities::DateInt(month, year);
}
// An end that no month may reach, so it has to stay above whatever date() yields. Each vehicle
// list closes with it.
inline constexpr int NEVER = 9999999;
// The same constant can close old rows and open new ones: row 91 runs through September 1920 and
// row 9 begins in October.
inline constexpr int PEACE =
    date(10, 1920); // parts the formations of the First World War from the later ones

// clang-format off
inline constexpr Period LIGHT_TANK[]            = {{"Light Tank", 0, NEVER}};
// Differs from GERMAN_SUPPORT in one date: the Ausf. G comes in February 1943, two months later.
inline constexpr Period GERMAN_INFANTRY[]       = {{"Panzer II", 0, date(12, 1940)}, {"StuG III Ausf. B", date(12, 1940), date(2, 1943)}, {"StuG III Ausf. G", date(2, 1943), NEVER}};
// Shared by many rows, the Italian 71 among them. Row 2 opens in August 1942, so its divisions
// begin with the Ausf. B and change in December.
inline constexpr Period GERMAN_SUPPORT[]        = {{"Panzer II", 0, date(12, 1940)}, {"StuG III Ausf. B", date(12, 1940), date(12, 1942)}, {"StuG III Ausf. G", date(12, 1942), NEVER}};
// GERMAN_SUPPORT with a fourth step. Row 3 opens in April 1944 with the Ausf. G and changes to the
// Hetzer three months later.
inline constexpr Period VOLKSGRENADIER[]        = {{"Panzer II", 0, date(12, 1940)}, {"StuG III Ausf. B", date(12, 1940), date(12, 1942)}, {"StuG III Ausf. G", date(12, 1942), date(7, 1944)}, {"Jagdpanzer 38 'Hetzer'", date(7, 1944), NEVER}};
// June 1942 passes over the first three entries and falls in the fourth, which holds from April
// 1942 through December 1943: the Panzer IV.
inline constexpr Period PANZER[]                = {{"Panzer I", 0, date(2, 1939)}, {"Panzer II", date(2, 1939), date(11, 1940)}, {"Panzer III Ausf. J", date(11, 1940), date(4, 1942)}, {"Panzer IV Ausf. G", date(4, 1942), date(1, 1944)}, {"Panther", date(1, 1944), NEVER}};
// Row 5 opens in August 1942, within the second entry, so its divisions begin with the Ausf. E and
// have it through December.
inline constexpr Period WAFFEN_GRENADIER[]      = {{"Panzer II", 0, date(11, 1940)}, {"Panzer IV Ausf. E", date(11, 1940), date(1, 1943)}, {"Panzer IV Ausf. G", date(1, 1943), date(10, 1944)}, {"Panzer IV Ausf. H", date(10, 1944), NEVER}};
inline constexpr Period SS_PANZER[]             = {{"Panzer I", 0, date(2, 1939)}, {"Panzer III Ausf. F", date(2, 1939), date(11, 1940)}, {"Panzer III Ausf. J", date(11, 1940), date(4, 1942)}, {"Panzer IV Ausf. G", date(4, 1942), date(7, 1943)}, {"Panzer IV Ausf. H", date(7, 1943), NEVER}};
// The 'Easy Eight' comes in November 1944, four months after US_ARMORED gets it, and no Pershing
// follows. The Rangers at 151 share the list.
inline constexpr Period US_INFANTRY[]           = {{"M2 Light Tank", 0, date(10, 1941)}, {"M3 Grant", date(10, 1941), date(6, 1943)}, {"M4 Sherman", date(6, 1943), date(11, 1944)}, {"M4A3E8 'Easy Eight'", date(11, 1944), NEVER}};
// The 'Easy Eight' lasts seven months, from July 1944 through January 1945, before the Pershing.
inline constexpr Period US_ARMORED[]            = {{"M2 Light Tank", 0, date(10, 1941)}, {"M3 Grant", date(10, 1941), date(6, 1943)}, {"M4 Sherman", date(6, 1943), date(7, 1944)}, {"M4A3E8 'Easy Eight'", date(7, 1944), date(2, 1945)}, {"M26 Pershing", date(2, 1945), NEVER}};
// A change here reaches far beyond the British infantry: the Ethiopian row 87 and the Italian rows
// 84 and 130 use the list as well.
inline constexpr Period BRITISH_INFANTRY[]      = {{"Cruiser I", 0, date(1, 1940)}, {"Matilda II", date(1, 1940), date(3, 1942)}, {"Churchill II", date(3, 1942), date(10, 1943)}, {"Churchill IV", date(10, 1943), NEVER}};
// For both Australian rows, 10 and 106. With a Start of 0 the captured tank counts for any month
// through June 1942.
inline constexpr Period AUSTRALIAN[]            = {{"Captured M11/39", 0, date(7, 1942)}, {"Crusader III", date(7, 1942), NEVER}};
// The Dutch row 11 uses it too, so an edit meant for Belgium changes both nations.
inline constexpr Period BELGIAN[]               = {{"T-13", 0, date(12, 1943)}, {"M4 Sherman", date(12, 1943), NEVER}};
// January to June 1941 lie in the first two entries. The T-26 stands first and counts, so the T-34
// comes in July.
inline constexpr Period SOVIET_GUARDS[]         = {{"T-26", 0, date(7, 1941)}, {"T-34", date(1, 1941), date(4, 1944)}, {"T-34-85", date(4, 1944), NEVER}};
// The T-34-85 comes in December 1944, eight months after the guards get it. Rows 13, 148 and 149
// share the list.
inline constexpr Period SOVIET_INFANTRY[]       = {{"T-26", 0, date(7, 1941)}, {"T-34", date(7, 1941), date(12, 1944)}, {"T-34-85", date(12, 1944), NEVER}};
// Sets row 14 apart from the Rifle Divisions at 13 and 68: from September 1941 its 45 vehicles are
// rocket launchers.
inline constexpr Period SOVIET_ROCKETS[]        = {{"BA-10", 0, date(9, 1941)}, {"BM-13 'Katyusha'", date(9, 1941), NEVER}};
// Serves types as unlike as the artillery at 38, the airborne at 53 and the Spanish brigades at 73
// to 76, so look at all of them before changing it.
inline constexpr Period SOVIET_SUPPORT[]        = {{"T-26", 0, date(1, 1943)}, {"SU-76M", date(1, 1943), NEVER}};
// For infantry, cavalry and mountain troops alike, rows 16, 99 and 115. October 1943 is the last
// month of the R35.
inline constexpr Period ROMANIAN[]              = {{"R35", 0, date(11, 1943)}, {"StuG III Ausf. G", date(11, 1943), NEVER}};
// The same as HUNGARIAN_CAVALRY through November 1943; then infantry gets the Zrínyi and cavalry
// the Turán II.
inline constexpr Period HUNGARIAN_INFANTRY[]    = {{"38M Toldi I", 0, date(7, 1942)}, {"42M Toldi IIA", date(7, 1942), date(12, 1943)}, {"43M Zrínyi II", date(12, 1943), NEVER}};
// Row 20 keeps the Panzer II through November 1943, three years longer than the German infantry.
inline constexpr Period SLOVAK[]                = {{"Panzer II", 0, date(12, 1943)}, {"StuG III Ausf. G", date(12, 1943), NEVER}};
// Also used by the Rifle Battalion at 154, which has 0 tanks: for it the list gives a kind without
// a number.
inline constexpr Period SOVIET_TANKS[]          = {{"BT-7", 0, date(8, 1941)}, {"T-34", date(8, 1941), date(4, 1944)}, {"T-34-85", date(4, 1944), NEVER}};
// Infantry gets the M11/39 in January 1941, a month after ITALIAN_ARMOURED has given it up.
inline constexpr Period ITALIAN_INFANTRY[]      = {{"L3/35", 0, date(1, 1941)}, {"M11/39", date(1, 1941), date(4, 1943)}, {"Semovente da 75/18", date(4, 1943), NEVER}};
// One entry from 0 to NEVER is still a list, because a row takes a span.
inline constexpr Period US_AIRBORNE[]           = {{"M4 Sherman", 0, NEVER}};
// Has the Valentine from January 1940, where BRITISH_INFANTRY has the Matilda II. The Grizzly
// lasts thirteen months, through December 1944.
inline constexpr Period CANADIAN_INFANTRY[]     = {{"Cruiser I", 0, date(1, 1940)}, {"Valentine III", date(1, 1940), date(12, 1943)}, {"Grizzly I", date(12, 1943), date(1, 1945)}, {"Sherman Firefly", date(1, 1945), NEVER}};
// Shared by rows of Italy, Croatia, Iraq and Germany, all of them with 0 tanks at full strength.
inline constexpr Period TANKETTES[]             = {{"L3/35", 0, NEVER}};
// The German paratroopers at 26 share it with the Finnish rows 60, 61 and 155, so newer tanks for
// one of them need a separate list.
inline constexpr Period PANZER_II[]             = {{"Panzer II", 0, NEVER}};
// The longest list, with seven entries. Each End is the next Start: November 1944 belongs to the
// Firefly, and October was the Cromwell's last month.
inline constexpr Period BRITISH_ARMOURED[]      = {{"Cruiser I", 0, date(1, 1940)}, {"Matilda II", date(1, 1940), date(8, 1941)}, {"Valentine III", date(8, 1941), date(7, 1942)}, {"Crusader III", date(7, 1942), date(3, 1944)}, {"Cromwell IV", date(3, 1944), date(11, 1944)}, {"Sherman Firefly", date(11, 1944), date(7, 1945)}, {"Centurion Mk. I", date(7, 1945), NEVER}};
// Armoured cars throughout, so row 28 doesn't follow the steps of the other Italian lists.
inline constexpr Period CCNN[]                  = {{"Autoblindo 40", 0, date(2, 1941)}, {"Autoblindo 41", date(2, 1941), NEVER}};
// The M13/40 lasts eleven months, through October 1941, and the M14/41 fifteen, through January
// 1943. The garrison at 31 shares the list.
inline constexpr Period ITALIAN_ARMOURED[]      = {{"M11/39", 0, date(12, 1940)}, {"M13/40", date(12, 1940), date(11, 1941)}, {"M14/41", date(11, 1941), date(2, 1943)}, {"M15/42", date(2, 1943), NEVER}};
// Differs from SOVIET_INFANTRY in the last step, July instead of December 1944. Row 36 closes
// after March 1942, but the garrison at 33 stays open.
inline constexpr Period SOVIET_CAVALRY[]        = {{"T-26", 0, date(7, 1941)}, {"T-34", date(7, 1941), date(7, 1944)}, {"T-34-85", date(7, 1944), NEVER}};
// Row 34 keeps this tank at all dates, while FRENCH_LIGHT_TANKS begins with the same one and
// changes in December 1943.
inline constexpr Period FRENCH_GARRISON[]       = {{"Renault FT", 0, NEVER}};
// France and Free France both draw on it, at 43 to 45 and at 39, 52 and 80, so both change in the
// same month.
inline constexpr Period FRENCH[]                = {{"Renault R35", 0, date(12, 1943)}, {"M4 Sherman", date(12, 1943), NEVER}};
// Five nations share it, at 40, 41, 42, 56 and 58; a change for one changes them all.
inline constexpr Period ARMOURED_CARS[]         = {{"Marmon-Herrington Mk. IV", 0, date(12, 1943)}, {"M4 Sherman", date(12, 1943), NEVER}};
// Changes in the same month as FRENCH and differs in the first tank alone.
inline constexpr Period FRENCH_CAVALRY[]        = {{"Somua S35", 0, date(12, 1943)}, {"M4 Sherman", date(12, 1943), NEVER}};
// For row 47. The Free French Armoured Division at 52 uses FRENCH instead and so begins with the
// Renault R35.
inline constexpr Period FRENCH_ARMOURED[]       = {{"Char B1 bis", 0, date(12, 1943)}, {"M4 Sherman", date(12, 1943), NEVER}};
// Row 49 has up to 22 of these whatever the date.
inline constexpr Period BRITISH_AIRBORNE[]      = {{"Mk.VII Tetrarch", 0, NEVER}};
// Agrees with POLISH_ARMOURED through December 1944; after that infantry keeps the Sherman.
inline constexpr Period POLISH_INFANTRY[]       = {{"7TP", 0, date(12, 1943)}, {"M4 Sherman", date(12, 1943), NEVER}};
// The Sherman needs a real End here. With NEVER it would match January 1945 first and hide the
// Firefly behind it.
inline constexpr Period POLISH_ARMOURED[]       = {{"7TP", 0, date(12, 1943)}, {"M4 Sherman", date(12, 1943), date(1, 1945)}, {"Sherman Firefly", date(1, 1945), NEVER}};
// Row 54 opens in November 1943, just as the tank divisions at 21 and 67 close. Its T-34-85 comes
// a month later than in SOVIET_TANKS.
inline constexpr Period SOVIET_TANK_CORPS[]     = {{"T-26", 0, date(7, 1941)}, {"T-34", date(7, 1941), date(5, 1944)}, {"T-34-85", date(5, 1944), NEVER}};
// The T-34-85 lasts only four months, March through June 1944. Row 55 opens in November 1943, so
// new corps begin with the T-34.
inline constexpr Period SOVIET_GUARDS_TANKS[]   = {{"T-26", 0, date(7, 1941)}, {"T-34", date(7, 1941), date(3, 1944)}, {"T-34-85", date(3, 1944), date(7, 1944)}, {"IS-2", date(7, 1944), date(7, 1945)}, {"IS-3", date(7, 1945), NEVER}};
// To add a later kind, NEVER has to give way to its first month; otherwise this entry would go on
// matching.
inline constexpr Period BULGARIAN[]             = {{"Panzer III Ausf. F", 0, NEVER}};
// Equal to BRITISH_INFANTRY through February 1942. Then the Matilda stays on through November
// 1943, when the British already have the Churchill IV.
inline constexpr Period NEW_ZEALAND[]           = {{"Cruiser I", 0, date(1, 1940)}, {"Matilda II", date(1, 1940), date(12, 1943)}, {"M4 Sherman", date(12, 1943), date(1, 1945)}, {"Sherman Firefly", date(1, 1945), NEVER}};
inline constexpr Period PARTISANS[]             = {{"T-26", 0, date(7, 1941)}, {"T-34", date(7, 1942), date(12, 1945)}, {"T-34-85", date(12, 1945), NEVER}};
// Of its rows 63, 103 and 124 the last alone has tanks, 45 at full strength.
inline constexpr Period VICHY[]                 = {{"Char D1", 0, NEVER}};
// The Polish cavalry at 64 shares it with the French row 79. Neither gets the Sherman that FRENCH
// brings.
inline constexpr Period FRENCH_COLONIAL[]       = {{"Renault R35", 0, NEVER}};
// The Grant and the Wolverine overlap from October 1942 through May 1943. The Grant stands first
// and counts, so the change comes in June; swapped, it would come eight months earlier.
inline constexpr Period US_TANK_DESTROYERS[]    = {{"M2 Light Tank", 0, date(10, 1941)}, {"M3 Grant", date(10, 1941), date(6, 1943)}, {"M10 Wolverine", date(10, 1942), date(1, 1945)}, {"M36 Jackson", date(1, 1945), NEVER}};
// A list may run past the months in which its row is open: row 67 closes after October 1943, the
// ISU-122 begins in April 1944.
inline constexpr Period SOVIET_HEAVY_TANKS[]    = {{"KV-1", 0, date(3, 1942)}, {"KV-1 M1942", date(3, 1942), date(4, 1944)}, {"ISU-122", date(4, 1944), NEVER}};
// This list and the next two differ in the first tank alone; all three change in February 1941.
inline constexpr Period NATIONALIST_INFANTRY[]  = {{"L3/35", 0, date(2, 1941)}, {"StuG III Ausf. B", date(2, 1941), NEVER}};
inline constexpr Period MOROCCAN[]              = {{"Panzer I", 0, date(2, 1941)}, {"StuG III Ausf. B", date(2, 1941), NEVER}};
// Row 78 has 0 tanks at full strength and closes two years before the change.
inline constexpr Period GUARDIA_CIVIL[]         = {{"Panzer II", 0, date(2, 1941)}, {"StuG III Ausf. B", date(2, 1941), NEVER}};
// US_INFANTRY without its last step, so Brazil keeps the Sherman when the Americans move on in
// November 1944.
inline constexpr Period BRAZILIAN[]             = {{"M2 Light Tank", 0, date(10, 1941)}, {"M3 Grant", date(10, 1941), date(6, 1943)}, {"M4 Sherman", date(6, 1943), NEVER}};
// Rows 82 and 143 are alike but for their lists: in November 1944 this one brings the Tiger II,
// TIGER another Tiger I.
inline constexpr Period HEAVY_PANZER[]          = {{"Tiger I Ausf. H", 0, date(11, 1944)}, {"Tiger II", date(11, 1944), NEVER}};
// Row 83 opens in April 1941, so its first brigades have the captured tank for 33 months, through
// December 1943.
inline constexpr Period FINNISH_BRIGADE[]       = {{"Captured BT-7", 0, date(1, 1944)}, {"StuG III Ausf. B", date(1, 1944), NEVER}};
// Also used by the US row 95 and the Italian row 117. The Mark IV lasts eight months, May through
// December 1917.
inline constexpr Period GREAT_WAR_BRITISH[]     = {{"Mark I", 0, date(5, 1917)}, {"Mark IV", date(5, 1917), date(1, 1918)}, {"Mark V", date(1, 1918), PEACE}, {"Matilda II", PEACE, NEVER}};
// Rows 92 and 98 close at PEACE, just where the Renault FT ends, so it counts in all their open
// months.
inline constexpr Period GREAT_WAR_FRENCH[]      = {{"Renault FT", 0, PEACE}, {"Renault R35", PEACE, NEVER}};
// NEW_ZEALAND without the Firefly. Row 94 has 0 tanks, so the list gives it a kind without a
// number.
inline constexpr Period GREAT_WAR_BELGIAN[]     = {{"Cruiser I", 0, date(1, 1940)}, {"Matilda II", date(1, 1940), date(12, 1943)}, {"M4 Sherman", date(12, 1943), NEVER}};
// Row 104 opens in July 1941, the very month in which the Valentine takes over, so its corps begin
// with that and not with the T-26.
inline constexpr Period SOVIET_MECHANIZED[]     = {{"T-26", 0, date(7, 1941)}, {"Valentine III", date(7, 1941), date(2, 1944)}, {"M4A2 Sherman", date(2, 1944), NEVER}};
// CANADIAN_INFANTRY with the Matilda II in place of the Valentine, at the same dates. Row 129
// opens with the Matilda, row 105 with the Grizzly.
inline constexpr Period CANADIAN_ARMOURED[]     = {{"Cruiser I", 0, date(1, 1940)}, {"Matilda II", date(1, 1940), date(12, 1943)}, {"Grizzly I", date(12, 1943), date(1, 1945)}, {"Sherman Firefly", date(1, 1945), NEVER}};
// Shared by the German row 107 and the Hungarian row 121. The latter opens in April 1942 and so
// begins with the Panzer III.
inline constexpr Period CZECH_GERMAN[]          = {{"Panzer 38(t)", 0, date(12, 1941)}, {"Panzer III Ausf. J", date(12, 1941), date(2, 1944)}, {"Panzer IV Ausf. G", date(2, 1944), NEVER}};
// Row 110 opens in July 1944, when the last entry has held since December 1943.
inline constexpr Period YUGOSLAV_TANKS[]        = {{"T-26", 0, date(7, 1941)}, {"T-34", date(7, 1942), date(12, 1943)}, {"T-34-85", date(12, 1943), NEVER}};
// Changes in November 1943 as ROMANIAN does, but to another tank. For the Kingdom of Romania, rows
// 111 and 118.
inline constexpr Period ROMANIAN_ALLIED[]       = {{"Renault R35", 0, date(11, 1943)}, {"T-4", date(11, 1943), NEVER}};
// January 1942 still gives the Panzer II, February the StuG. Row 113 itself has 0 tanks.
inline constexpr Period GERMAN_PARTISANS[]      = {{"Panzer II", 0, date(2, 1942)}, {"StuG III Ausf. B", date(2, 1942), NEVER}};
// The 63 tanks of row 114 change in December 1942, eleven months before those of ROMANIAN.
inline constexpr Period ROMANIAN_ARMORED[]      = {{"R-2", 0, date(12, 1942)}, {"Panzer IV Ausf. G", date(12, 1942), NEVER}};
inline constexpr Period HUNGARIAN_ARMORED[]     = {{"38M Toldi I", 0, date(3, 1941)}, {"40M Turán I", date(3, 1941), date(9, 1943)}, {"41M Turán II", date(9, 1943), NEVER}};
// The Turán II comes nine months earlier than in HUNGARIAN_ARMORED. Row 120 opens in June 1944,
// the Tiger's first month, so its regiments begin with that.
inline constexpr Period HUNGARIAN_HEAVY_TANKS[] = {{"38M Toldi I", 0, date(3, 1941)}, {"40M Turán I", date(3, 1941), date(12, 1942)}, {"41M Turán II", date(12, 1942), date(6, 1944)}, {"Tiger I Ausf. H", date(6, 1944), NEVER}};
// Row 122 closes in the month in which the Sherman begins, so a battalion raised while it is open
// starts with the Renault FT.
inline constexpr Period FRENCH_LIGHT_TANKS[]    = {{"Renault FT", 0, date(12, 1943)}, {"M4 Sherman", date(12, 1943), NEVER}};
// Row 127 opens in March 1943, three months after the last entry begins, and so starts with the
// Panzer IV.
inline constexpr Period NATIONALIST_TANKS[]     = {{"Panzer I", 0, date(2, 1941)}, {"Panzer IV Ausf. G", date(12, 1942), NEVER}};
// Row 128 opens in March 1942, after the change, so its brigades begin with the armoured car.
inline constexpr Period BELGIAN_BRIGADE[]       = {{"T-13", 0, date(12, 1940)}, {"Daimler Armoured Car", date(12, 1940), NEVER}};
// Has a Panzer IV from February 1939 through December 1944 and changes only its version. The
// Panther comes a year later than in PANZER.
inline constexpr Period PANZER_BRIGADE[]        = {{"Panzer I", 0, date(2, 1939)}, {"Panzer IV Ausf. D", date(2, 1939), date(12, 1940)}, {"Panzer IV Ausf. E", date(12, 1940), date(4, 1943)}, {"Panzer IV Ausf. G", date(4, 1943), date(1, 1945)}, {"Panther", date(1, 1945), NEVER}};
// WAFFEN_GRENADIER with a fifth entry, for which the Ausf. H has to end after four months, with
// January 1945.
inline constexpr Period SS_GRENADIER[]          = {{"Panzer II", 0, date(11, 1940)}, {"Panzer IV Ausf. E", date(11, 1940), date(1, 1943)}, {"Panzer IV Ausf. G", date(1, 1943), date(10, 1944)}, {"Panzer IV Ausf. H", date(10, 1944), date(2, 1945)}, {"Jagdpanther", date(2, 1945), NEVER}};
// The Turán II comes three months later than in HUNGARIAN_ARMORED. Row 138 closes after January
// 1944, the second month of that entry.
inline constexpr Period HUNGARIAN_CAVALRY[]     = {{"38M Toldi I", 0, date(7, 1942)}, {"42M Toldi IIA", date(7, 1942), date(12, 1943)}, {"41M Turán II", date(12, 1943), NEVER}};
// Agrees with ITALIAN_ARMOURED through January 1943. The M14/41 then stays two months longer, and
// the Semovente follows instead of the M15/42.
inline constexpr Period ITALIAN_MOTORIZED[]     = {{"M11/39", 0, date(12, 1940)}, {"M13/40", date(12, 1940), date(11, 1941)}, {"M14/41", date(11, 1941), date(4, 1943)}, {"Semovente da 75/18", date(4, 1943), NEVER}};
// Changes in the same month as ARMOURED_CARS, the list of the same nation's infantry at 58, but
// begins with another car.
inline constexpr Period YUGOSLAV_CAVALRY[]      = {{"Daimler Armoured Car", 0, date(12, 1943)}, {"M4 Sherman", date(12, 1943), NEVER}};
// ITALIAN_INFANTRY with another last step, the M14/41 in April 1943.
inline constexpr Period ITALIAN_CAVALRY[]       = {{"L3/35", 0, date(1, 1941)}, {"M11/39", date(1, 1941), date(4, 1943)}, {"M14/41", date(4, 1943), NEVER}};
// Changes in the same month as HEAVY_PANZER, so both kinds of heavy battalion have the same tank
// through October 1944.
inline constexpr Period TIGER[]                 = {{"Tiger I Ausf. H", 0, date(11, 1944)}, {"Tiger I Ausf. E", date(11, 1944), NEVER}};
// Row 153 has the strengths of the Tank Battalion at 152; this list and the picture set it apart.
inline constexpr Period SOVIET_FLAME[]          = {{"KhT-130", 0, date(8, 1942)}, {"OT-34", date(8, 1942), NEVER}};
// For infantry and armour alike, rows 156 and 157. The Matilda comes in January 1941, a year later
// than in the British infantry's list.
inline constexpr Period CZECHOSLOVAK[]          = {{"LT vz. 35", 0, date(1, 1941)}, {"Matilda II", date(1, 1941), date(12, 1943)}, {"M4 Sherman", date(12, 1943), NEVER}};

// A type whose dates leave no month is never raised at random: rules and orders of battle name it by position.
inline constexpr Row TABLE[] = {
    // position, name, nation, men, tanks, guns, experience, picture, first month, month of its end, movement, abilities, deployment, rarity, vehicles
    {  0, "Division",                       Nations::GENERIC,               10000,   0,   0,  0,   0, 0,              NEVER,          FOOT,       0,                                       ANY,     20, LIGHT_TANK},
    {  1, "Infantry Division",              Nations::GERMANY,               17000,   0, 120, 32,  15, PEACE,          date(10, 1942), FOOT,       0,                                       ANY,     20, GERMAN_INFANTRY},
    {  2, "Panzergrenadier Division",       Nations::GERMANY,               12769,  22,  84, 35,  19, date(8, 1942),  NEVER,          TRUCK,      BREAKTHROUGH,                            ANY,     40, GERMAN_SUPPORT},
    {  3, "Volksgrenadier Division",        Nations::GERMANY,               10070,  14,  86, 26,  20, date(4, 1944),  NEVER,          FOOT,       0,                                       ANY,     20, VOLKSGRENADIER},
    {  4, "Panzer Division",                Nations::GERMANY,               12544, 250,  60, 36,  16, PEACE,          NEVER,          TANK,       BREAKTHROUGH,                            ANY,     40, PANZER},
    {  5, "Waffen Grenadier Division",      Nations::GERMANY,               14500,  12,  92, 30,  22, date(8, 1942),  NEVER,          FOOT,       0,                                       ABROAD,  40, WAFFEN_GRENADIER},
    {  6, "SS Panzer Division",             Nations::GERMANY,               12544, 243,  92, 42,  23, PEACE,          NEVER,          TANK,       BREAKTHROUGH,                            ANY,     40, SS_PANZER},
    {  7, "Infantry Division",              Nations::US,                    14200,   5, 120, 35,  11, PEACE,          NEVER,          FOOT,       0,                                       ANY,     20, US_INFANTRY},
    {  8, "Armored Division",               Nations::US,                    10937, 263,  84, 33,  12, PEACE,          NEVER,          TANK,       BREAKTHROUGH,                            ANY,     30, US_ARMORED},
    {  9, "Infantry Division",              Nations::BRITAIN,               18300,  10, 175, 35,  26, PEACE,          NEVER,          FOOT,       0,                                       ANY,     20, BRITISH_INFANTRY},
    { 10, "Division",                       Nations::AUSTRALIA,             16900,  10, 118, 40,  13, 0,              NEVER,          FOOT,       0,                                       ANY,     20, AUSTRALIAN},
    { 11, "Division",                       Nations::DUTCH,                  9980,   0,  52, 20,  14, 0,              NEVER,          FOOT,       0,                                       ANY,     20, BELGIAN},
    { 12, "Guards Rifle Division",          Nations::USSR,                  19000,  10, 110, 40,  21, PEACE,          NEVER,          FOOT,       BREAKTHROUGH,                            ANY,     50, SOVIET_GUARDS},
    { 13, "Rifle Division",                 Nations::USSR,                  19000,   0, 110, 22,  17, 0,              NEVER,          FOOT,       0,                                       ANY,     20, SOVIET_INFANTRY},
    { 14, "Rifle Division",                 Nations::USSR,                  19000,  45, 110, 26,  17, PEACE,          NEVER,          FOOT,       0,                                       ANY,     20, SOVIET_ROCKETS},
    { 15, "Motor Rifle Division",           Nations::USSR,                  11650,  36,  72, 28,  24, PEACE,          NEVER,          TRUCK,      0,                                       ANY,     40, SOVIET_SUPPORT},
    { 16, "Infantry Division",              Nations::ROMANIA,               17500,   0,  88, 24,  18, 0,              NEVER,          FOOT,       0,                                       ANY,     20, ROMANIAN},
    { 17, "Infantry Division",              Nations::HUNGARY,               14900,   0,  82, 24,  27, 0,              NEVER,          FOOT,       0,                                       ANY,     20, HUNGARIAN_INFANTRY},
    { 18, "Mountain Division",              Nations::GERMANY,               13050,   0,  82, 40,  29, PEACE,          date(12, 1942), FOOT,       0,                                       ANY,     40, GERMAN_SUPPORT},
    { 19, "Jäger Division",                 Nations::GERMANY,               13700,   0,  90, 36,  31, PEACE,          date(12, 1942), FOOT,       0,                                       ANY,     40, GERMAN_SUPPORT},
    { 20, "Infantry Division",              Nations::SLOVAKIA,               9200,   0,  50, 24,  33, PEACE,          NEVER,          FOOT,       0,                                       ANY,     20, SLOVAK},
    { 21, "Tank Division",                  Nations::USSR,                  11000, 371,  40, 32,  43, PEACE,          date(11, 1943), TANK,       BREAKTHROUGH,                            ANY,     40, SOVIET_TANKS},
    { 22, "Infantry Division",              Nations::ITALY,                 11500,   0,  64, 20,  35, 0,              NEVER,          FOOT,       0,                                       ANY,     20, ITALIAN_INFANTRY},
    { 23, "Airborne Division",              Nations::US,                    12979,   0,  32, 45,  25, date(11, 1942), NEVER,          FOOT,       AIRBORNE | BREAKTHROUGH,                 ANY,     60, US_AIRBORNE},
    { 24, "Infantry Division",              Nations::CANADA,                18300,  10, 168, 36,  37, 0,              NEVER,          FOOT,       0,                                       ANY,     20, CANADIAN_INFANTRY},
    { 25, "Coastal Division",               Nations::ITALY,                  8900,   0,  36, 12,  35, date(4, 1943),  NEVER,          FOOT,       0,                                       ANY,     20, TANKETTES},
    { 26, "Fallschirmjäger Division",       Nations::GERMANY,               11000,   0,  20, 40,  28, PEACE,          NEVER,          FOOT,       AIRBORNE | BREAKTHROUGH,                 HOME,    60, PANZER_II},
    { 27, "Armoured Division",              Nations::BRITAIN,               12500, 278, 114, 35,  39, PEACE,          NEVER,          TANK,       BREAKTHROUGH,                            ANY,     40, BRITISH_ARMOURED},
    { 28, "CCNN Division",                  Nations::ITALY,                 10400,   0,  42, 20,  30, PEACE,          NEVER,          FOOT,       0,                                       ANY,     30, CCNN},
    { 29, "Armoured Division",              Nations::ITALY,                  8600, 189,  70, 30,  40, PEACE,          NEVER,          TANK,       BREAKTHROUGH,                            ANY,     40, ITALIAN_ARMOURED},
    { 30, "Garrison Force",                 Nations::BRITAIN,                8500,   0,  20, 30,  47, PEACE,          NEVER,          GUNS,       0,                                       ANY,     20, BRITISH_INFANTRY},
    { 31, "Garrison Force",                 Nations::ITALY,                  8500,   0,  20, 20,  49, PEACE,          NEVER,          GUNS,       0,                                       ANY,     20, ITALIAN_ARMOURED},
    { 32, "Garrison Force",                 Nations::GERMANY,                8500,   0,  20, 30,  49, PEACE,          NEVER,          GUNS,       0,                                       ANY,     20, GERMAN_SUPPORT},
    { 33, "Garrison Force",                 Nations::USSR,                   8500,   0,  20, 20,  17, PEACE,          NEVER,          GUNS,       0,                                       ANY,     20, SOVIET_CAVALRY},
    { 34, "Garrison Force",                 Nations::FRANCE,                 8500,   0,  20, 25,  36, PEACE,          NEVER,          GUNS,       0,                                       ANY,     20, FRENCH_GARRISON},
    { 35, "Garrison Force",                 Nations::US,                     8500,   0,  20, 30,  47, PEACE,          NEVER,          GUNS,       0,                                       ANY,     20, {}},
    { 36, "Cavalry Division",               Nations::USSR,                   9200,   0,  40, 34,  32, 0,              date(4, 1942),  HORSE,      BREAKTHROUGH,                            ANY,     40, SOVIET_CAVALRY},
    { 37, "Anti-Aircraft Division",         Nations::USSR,                   3800,   0,  64, 25,  41, date(11, 1942), NEVER,          GUNS,       0,                                       ANY,     30, SOVIET_SUPPORT},
    { 38, "Artillery Division",             Nations::USSR,                   7050,   0, 168, 28,  45, date(11, 1942), NEVER,          GUNS,       0,                                       ANY,     30, SOVIET_SUPPORT},
    { 39, "Division",                       Nations::FREE_FRANCE,            8200,   0,  50, 35,  34, PEACE,          NEVER,          FOOT,       0,                                       ANY,     20, FRENCH},
    { 40, "Division",                       Nations::SOUTH_AFRICA,          17300,  18, 120, 32,  48, PEACE,          NEVER,          FOOT,       0,                                       ANY,     20, ARMOURED_CARS},
    { 41, "Division",                       Nations::NORWAY,                 8100,   0,  32, 18,  50, PEACE,          NEVER,          FOOT,       0,                                       ANY,     20, ARMOURED_CARS},
    { 42, "Division",                       Nations::DENMARK,                7300,   0,  40, 15,  52, 0,              NEVER,          FOOT,       0,                                       ANY,     20, ARMOURED_CARS},
    { 43, "Division",                       Nations::FRANCE,                17200,   0, 118, 26,  36, PEACE,          NEVER,          FOOT,       0,                                       ANY,     20, FRENCH},
    { 44, "Motorised Division",             Nations::FRANCE,                15900,  20, 116, 30,  53, PEACE,          NEVER,          TRUCK,      0,                                       ANY,     40, FRENCH},
    { 45, "North African Division",         Nations::FRANCE,                16200,   0, 112, 32,  55, PEACE,          NEVER,          FOOT,       0,                                       ANY,     20, FRENCH},
    { 46, "Light Cavalry Division",         Nations::FRANCE,                 8950,  39,  52, 28,  56, PEACE,          NEVER,          HORSE,      BREAKTHROUGH,                            ANY,     40, FRENCH_CAVALRY},
    { 47, "Armoured Division",              Nations::FRANCE,                 6510, 158,  36, 28,  57, PEACE,          NEVER,          TANK,       BREAKTHROUGH,                            HOME,    30, FRENCH_ARMOURED},
    { 48, "Infantry Division",              Nations::BELGIUM,               16800,  12, 104, 22,  58, PEACE,          NEVER,          FOOT,       0,                                       ANY,     20, BELGIAN},
    { 49, "Airborne Division",              Nations::BRITAIN,               12150,  22,  72, 46,  61, date(11, 1942), NEVER,          FOOT,       AIRBORNE | BREAKTHROUGH,                 ANY,     60, BRITISH_AIRBORNE},
    { 50, "Infantry Division",              Nations::POLAND,                16490,   0,  78, 28,  62, 0,              NEVER,          FOOT,       0,                                       ANY,     20, POLISH_INFANTRY},
    { 51, "Armoured Division",              Nations::POLAND,                12400, 261,  96, 36,  63, 0,              NEVER,          TANK,       BREAKTHROUGH,                            ANY,     40, POLISH_ARMOURED},
    { 52, "Armoured Division",              Nations::FREE_FRANCE,           12200, 255,  84, 36,  64, PEACE,          NEVER,          TANK,       BREAKTHROUGH,                            ANY,     40, FRENCH},
    { 53, "Guards Airborne Division",       Nations::USSR,                  10670,   0,  84, 42,  67, PEACE,          NEVER,          FOOT,       AIRBORNE | BREAKTHROUGH,                 ANY,     60, SOVIET_SUPPORT},
    { 54, "Tank Corps",                     Nations::USSR,                  10400, 303,  40, 32,  44, date(11, 1943), NEVER,          TANK,       BREAKTHROUGH,                            ANY,     30, SOVIET_TANK_CORPS},
    { 55, "Guards Tank Corps",              Nations::USSR,                  12010, 270,  52, 42,  68, date(11, 1943), NEVER,          TANK,       BREAKTHROUGH,                            ANY,     30, SOVIET_GUARDS_TANKS},
    { 56, "Infantry Division",              Nations::GREECE,                15800,   0,  44, 28,  70, 0,              NEVER,          FOOT,       0,                                       ANY,     20, ARMOURED_CARS},
    { 57, "Infantry Division",              Nations::BULGARIA,              18500,   0,  74, 22,  71, 0,              NEVER,          FOOT,       0,                                       ANY,     20, BULGARIAN},
    { 58, "Infantry Division",              Nations::KINGDOM_OF_YUGOSLAVIA, 19000,   0,  68, 18,  73, 0,              NEVER,          FOOT,       0,                                       ANY,     20, ARMOURED_CARS},
    { 59, "Division",                       Nations::NEW_ZEALAND,           17600,  30, 124, 42,  74, 0,              NEVER,          FOOT,       0,                                       ANY,     20, NEW_ZEALAND},
    { 60, "Infantry Division",              Nations::FINLAND,               14200,   0,  48, 38,  75, PEACE,          NEVER,          FOOT,       0,                                       ANY,     20, PANZER_II},
    { 61, "Sissi Battalion",                Nations::FINLAND,                 990,   0,   0, 42,  42, 0,              date(12, 1942), SKIS,       BREAKTHROUGH | SELF_SUPPLIED,            ANY,     20, PANZER_II},
    { 62, "Partisan Brigade",               Nations::SLOVAK_RESISTANCE,      4100,   0,  10, 24,  46, 0,              NEVER,          FOOT,       BREAKTHROUGH | SELF_SUPPLIED,            ANY,     20, PARTISANS},
    { 63, "Division",                       Nations::VICHY_FRANCE,           8200,   0,  50, 30,  51, PEACE,          NEVER,          FOOT,       0,                                       ANY,     20, VICHY},
    { 64, "Cavalry Brigade",                Nations::POLAND,                 6140,   0,  28, 32,  76, 0,              date(4, 1942),  HORSE,      BREAKTHROUGH,                            ANY,     40, FRENCH_COLONIAL},
    { 65, "Partisan Brigade",               Nations::POLAND,                 4720,   0,  10, 24,  54, date(1, 1944),  NEVER,          FOOT,       BREAKTHROUGH | SELF_SUPPLIED,            ANY,     20, PARTISANS},
    { 66, "Infantry Division",              Nations::US,                    14250,  36, 120, 34,  77, PEACE,          NEVER,          TRUCK,      0,                                       ANY,     20, US_TANK_DESTROYERS},
    { 67, "Tank Division",                  Nations::USSR,                  10940, 217,  42, 30,  78, PEACE,          date(11, 1943), TANK,       BREAKTHROUGH,                            ANY,     30, SOVIET_HEAVY_TANKS},
    { 68, "Rifle Division",                 Nations::USSR,                  19000,  16, 110, 24,  17, PEACE,          NEVER,          FOOT,       0,                                       ANY,     20, SOVIET_SUPPORT},
    { 69, "Home Guard Battalion",           Nations::BRITAIN,                3600,   0,  22, 15,  60, 0,              0,              FOOT,       0,                                       ANY,     20, BRITISH_INFANTRY},
    { 70, "Volkssturm Battalion",           Nations::GERMANY,                2850,   0,  10, 15,  59, 0,              0,              FOOT,       0,                                       ANY,     20, GERMAN_SUPPORT},
    { 71, "Brigata Nera",                   Nations::ITALY,                  2650,   0,  10, 10,  30, 0,              0,              FOOT,       0,                                       ANY,     20, GERMAN_SUPPORT},
    { 72, "Brigada",                        Nations::NATIONALIST_SPAIN,      4100,   0,  16, 28,  79, 0,              NEVER,          FOOT,       0,                                       ANY,     20, NATIONALIST_INFANTRY},
    { 73, "Brigada",                        Nations::REPUBLICAN_SPAIN,       3600,   0,  12, 20,  80, PEACE,          NEVER,          FOOT,       0,                                       ANY,     20, SOVIET_SUPPORT},
    { 74, "Brigada Mixta",                  Nations::REPUBLICAN_SPAIN,       3880,   0,  18, 22,  80, PEACE,          NEVER,          FOOT,       0,                                       ANY,     20, SOVIET_SUPPORT},
    { 75, "Brigada Internacional",          Nations::REPUBLICAN_SPAIN,       3500,   0,  14, 32,  81, PEACE,          NEVER,          FOOT,       0,                                       ANY,     30, SOVIET_SUPPORT},
    { 76, "Brigada de Carabineros",         Nations::REPUBLICAN_SPAIN,       3300,   0,   8, 26,  82, PEACE,          NEVER,          FOOT,       0,                                       ANY,     20, SOVIET_SUPPORT},
    { 77, "Brigada Marroquí",               Nations::NATIONALIST_SPAIN,      4300,   0,  12, 38,  83, 0,              date(2, 1939),  FOOT,       0,                                       ANY,     20, MOROCCAN},
    { 78, "Brigada de la Guardia Civil",    Nations::NATIONALIST_SPAIN,      3100,   0,   8, 25,  84, 0,              date(2, 1939),  FOOT,       0,                                       ANY,     20, GUARDIA_CIVIL},
    { 79, "Colonial Division",              Nations::FRANCE,                15600,   0, 108, 28,  85, PEACE,          NEVER,          FOOT,       0,                                       ANY,     20, FRENCH_COLONIAL},
    { 80, "Colonial Division",              Nations::FREE_FRANCE,           14800,   0,  84, 33,  85, PEACE,          NEVER,          FOOT,       0,                                       ANY,     20, FRENCH},
    { 81, "Infantry Division",              Nations::BRAZIL,                14250,   0,  96, 24,  87, PEACE,          NEVER,          FOOT,       0,                                       ANY,     20, BRAZILIAN},
    { 82, "Heavy Panzer Battalion",         Nations::GERMANY,                5750,  45,  40, 40,  65, date(1, 1943),  NEVER,          HEAVY_TANK, BREAKTHROUGH,                            ANY,     60, HEAVY_PANZER},
    { 83, "Brigade",                        Nations::FINLAND,                6700,  15,  36, 37,  90, date(4, 1941),  NEVER,          FOOT,       0,                                       ANY,     20, FINNISH_BRIGADE},
    { 84, "Combat Group",                   Nations::KINGDOM_OF_ITALY,       9010,   0, 116, 25,  66, PEACE,          NEVER,          FOOT,       0,                                       ANY,     20, BRITISH_INFANTRY},
    { 85, "Paratrooper Division",           Nations::ITALY,                  5600,   0,  38, 42,  91, PEACE,          NEVER,          FOOT,       AIRBORNE | BREAKTHROUGH,                 ANY,     70, TANKETTES},
    { 86, "Brigade, King's African Rifles", Nations::BRITAIN,                4200,   0,  24, 30,  92, PEACE,          PEACE,          FOOT,       0,                                       ABROAD,  20, BRITISH_INFANTRY},
    { 87, "Arbegnoch Group",                Nations::ETHIOPIA,               4590,   0,   5, 18,  69, PEACE,          NEVER,          FOOT,       BREAKTHROUGH | SELF_SUPPLIED,            ANY,     20, BRITISH_INFANTRY},
    { 88, "Brigade, Force Publique",        Nations::BELGIUM,                3700,   0,  16, 24,  93, date(1, 1940),  date(1, 1940),  FOOT,       0,                                       ABROAD,  20, BELGIAN},
    { 89, "Infantry Division",              Nations::CROATIA,                9000,   0,  34, 16,  94, PEACE,          NEVER,          FOOT,       0,                                       ANY,     20, TANKETTES},
    { 90, "Ustaše Brigade",                 Nations::CROATIA,                3200,   0,   8, 26,  95, PEACE,          NEVER,          FOOT,       0,                                       ANY,     20, TANKETTES},
    { 91, "Division",                       Nations::BRITAIN,               18100,   0,  76, 30,  72, 0,              PEACE,          FOOT,       HIDDEN,                                  ANY,     20, GREAT_WAR_BRITISH},
    { 92, "Division",                       Nations::FRANCE,                15400,   0,  36, 30,  96, 0,              PEACE,          FOOT,       HIDDEN,                                  ANY,     20, GREAT_WAR_FRENCH},
    { 93, "Division",                       Nations::GERMANY,               17500,   0,  72, 34,  98, 0,              PEACE,          FOOT,       HIDDEN,                                  ANY,     20, TANKETTES},
    { 94, "Division",                       Nations::BELGIUM,               15000,   0,  48, 26,  99, 0,              PEACE,          FOOT,       HIDDEN,                                  ANY,     20, GREAT_WAR_BELGIAN},
    { 95, "Division",                       Nations::US,                    19000,   0,  72, 20, 100, 0,              PEACE,          FOOT,       HIDDEN,                                  ANY,     20, GREAT_WAR_BRITISH},
    { 96, "Division",                       Nations::BRITAIN,               16800,  36,  72, 34,  72, date(12, 1916), PEACE,          FOOT,       HIDDEN,                                  ANY,     20, GREAT_WAR_BRITISH},
    { 97, "Division",                       Nations::GERMANY,               11650,   0,  54, 35,  98, date(12, 1916), PEACE,          FOOT,       HIDDEN,                                  ANY,     20, TANKETTES},
    { 98, "Division",                       Nations::FRANCE,                13000,  45,  60, 34,  96, date(11, 1917), PEACE,          FOOT,       HIDDEN,                                  ANY,     20, GREAT_WAR_FRENCH},
    { 99, "Cavalry Division",               Nations::ROMANIA,                7400,   0,  44, 30, 101, PEACE,          NEVER,          HORSE,      BREAKTHROUGH,                            ANY,     40, ROMANIAN},
    {100, "Brigade",                        Nations::IRAQ,                   3400,   0,  12, 15, 102, 0,              NEVER,          FOOT,       0,                                       ANY,     20, TANKETTES},
    {101, "Indian Infantry Division",       Nations::BRITAIN,               16900,   0, 122, 36, 103, PEACE,          NEVER,          FOOT,       0,                                       ABROAD,  40, BRITISH_INFANTRY},
    {102, "Brigade, Arab Legion",           Nations::BRITAIN,                2400,   0,   8, 36, 104, 0,              0,              FOOT,       0,                                       ABROAD,  20, BRITISH_INFANTRY},
    {103, "Bataillon de Levant",            Nations::VICHY_FRANCE,            780,   0,   4, 22,  51, 0,              0,              FOOT,       0,                                       ABROAD,  20, VICHY},
    {104, "Guards Mechanized Corps",        Nations::USSR,                  16440,  66, 100, 40, 105, date(7, 1941),  NEVER,          TRUCK,      BREAKTHROUGH,                            ANY,     60, SOVIET_MECHANIZED},
    {105, "Armoured Division",              Nations::CANADA,                12460, 272, 112, 34, 106, date(2, 1944),  NEVER,          TANK,       BREAKTHROUGH,                            ANY,     75, CANADIAN_ARMOURED},
    {106, "Division",                       Nations::AUSTRALIA,             17300,  28, 134, 42,  13, PEACE,          NEVER,          FOOT,       0,                                       ANY,     50, AUSTRALIAN},
    {107, "Infantry Division",              Nations::GERMANY,               16600,  14, 116, 33,  15, PEACE,          NEVER,          FOOT,       0,                                       ANY,     30, CZECH_GERMAN},
    {108, "Division",                       Nations::YUGOSLAVIA_NRA,         6920,   0,  18, 26,  86, PEACE,          NEVER,          FOOT,       BREAKTHROUGH | SELF_SUPPLIED,            ANY,     20, PARTISANS},
    {109, "Chetnik Brigade",                Nations::YUGOSLAVIA_NRA,         2800,   0,   6, 20, 107, PEACE,          date(12, 1941), FOOT,       BREAKTHROUGH,                            ANY,     20, PARTISANS},
    {110, "Tank Brigade",                   Nations::YUGOSLAVIA_NRA,         2450,  48,  12, 28, 108, date(7, 1944),  NEVER,          TANK,       BREAKTHROUGH,                            ANY,     60, YUGOSLAV_TANKS},
    {111, "Division",                       Nations::KINGDOM_OF_ROMANIA,    12700,   8,  65, 29,  18, PEACE,          NEVER,          FOOT,       0,                                       ANY,     20, ROMANIAN_ALLIED},
    {112, "Partisan Brigade",               Nations::BRITAIN,                4720,   0,  12, 23,  88, 0,              0,              FOOT,       BREAKTHROUGH | SELF_SUPPLIED | HIDDEN,   ANY,     20, PARTISANS},
    {113, "Partisan Brigade",               Nations::GERMANY,                4620,   0,  14, 23,  89, 0,              0,              FOOT,       BREAKTHROUGH | SELF_SUPPLIED | HIDDEN,   ANY,     20, GERMAN_PARTISANS},
    {114, "Armored Regiment",               Nations::ROMANIA,                2150,  63,  12, 30, 112, PEACE,          NEVER,          TANK,       BREAKTHROUGH,                            ANY,     60, ROMANIAN_ARMORED},
    {115, "Mountain Division",              Nations::ROMANIA,               12100,   0,  60, 34, 113, PEACE,          NEVER,          FOOT,       0,                                       ANY,     40, ROMANIAN},
    {116, "Armored Division",               Nations::HUNGARY,               10200, 147,  58, 30, 114, PEACE,          NEVER,          TANK,       BREAKTHROUGH,                            ANY,     80, HUNGARIAN_ARMORED},
    {117, "Division",                       Nations::KINGDOM_OF_ITALY,      15600,   0,  44, 24,   1, 0,              date(1, 1920),  FOOT,       HIDDEN,                                  ANY,     20, GREAT_WAR_BRITISH},
    {118, "Division",                       Nations::KINGDOM_OF_ROMANIA,    17300,   0,  52, 20,  18, 0,              date(1, 1920),  FOOT,       HIDDEN,                                  ANY,     20, ROMANIAN_ALLIED},
    {119, "Division",                       Nations::YUGOSLAVIA_NRA,        15300,   0,  40, 36,   2, 0,              date(1, 1920),  FOOT,       HIDDEN,                                  ANY,     20, PARTISANS},
    {120, "Heavy Tank Regiment",            Nations::HUNGARY,                3250,  45,  42, 34, 114, date(6, 1944),  NEVER,          HEAVY_TANK, BREAKTHROUGH,                            ANY,     70, HUNGARIAN_HEAVY_TANKS},
    {121, "Tank Regiment",                  Nations::HUNGARY,                2700,  58,  24, 30, 114, date(4, 1942),  NEVER,          TANK,       BREAKTHROUGH,                            ANY,     80, CZECH_GERMAN},
    {122, "Light Tank Battalion",           Nations::FRANCE,                  740,  63,   0, 26,  57, PEACE,          date(12, 1943), TANK,       BREAKTHROUGH,                            ANY,     80, FRENCH_LIGHT_TANKS},
    {123, "Chasseurs Division",             Nations::BELGIUM,               12300,  48,  40, 30,   3, PEACE,          NEVER,          TRUCK,      0,                                       ANY,     20, BELGIAN},
    {124, "Chasseurs d'Afrique",            Nations::VICHY_FRANCE,           2900,  45,  12, 30,  51, PEACE,          NEVER,          TRUCK,      0,                                       ANY,     60, VICHY},
    {125, "Brigada de Caballería",          Nations::NATIONALIST_SPAIN,      3200,   0,  12, 32,   4, 0,              NEVER,          HORSE,      BREAKTHROUGH,                            ANY,     60, NATIONALIST_INFANTRY},
    {126, "División de Infantería",         Nations::NATIONALIST_SPAIN,     12000,   0,  44, 28,  79, 0,              NEVER,          FOOT,       0,                                       ANY,     20, NATIONALIST_INFANTRY},
    {127, "Batallón Blindado",              Nations::NATIONALIST_SPAIN,      1150,  40,   6, 28,   5, date(3, 1943),  NEVER,          TANK,       BREAKTHROUGH,                            ANY,     70, NATIONALIST_TANKS},
    {128, "Brigade",                        Nations::BELGIUM,                2500,  12,  20, 32,   6, date(3, 1942),  NEVER,          FOOT,       0,                                       ANY,     20, BELGIAN_BRIGADE},
    {129, "Armoured Brigade",               Nations::CANADA,                 3400,  48,   8, 34, 106, date(11, 1940), NEVER,          TANK,       BREAKTHROUGH,                            ANY,     60, CANADIAN_ARMOURED},
    {130, "Motorized Grouping",             Nations::KINGDOM_OF_ITALY,       5490,   0,  52, 24,  66, PEACE,          NEVER,          TRUCK,      0,                                       ANY,     70, BRITISH_INFANTRY},
    {131, "Motorized Division",             Nations::GERMANY,               14320,   0, 112, 36,  19, PEACE,          date(8, 1942),  TRUCK,      0,                                       ANY,     50, GERMAN_SUPPORT},
    {132, "Cavalry Division",               Nations::GERMANY,                9180,   0,  77, 36,   7, PEACE,          date(2, 1942),  HORSE,      BREAKTHROUGH,                            ANY,     70, GERMAN_SUPPORT},
    {133, "Panzer Brigade",                 Nations::GERMANY,                3520,  48,  32, 36,  97, PEACE,          NEVER,          TANK,       BREAKTHROUGH,                            ANY,     40, PANZER_BRIGADE},
    {134, "Infantry Brigade",               Nations::GERMANY,                5100,   0,  32, 24,  15, date(8, 1944),  NEVER,          FOOT,       0,                                       ANY,     20, GERMAN_INFANTRY},
    {135, "Luftwaffe Division",             Nations::GERMANY,                9400,   0,  52, 18,   8, date(1, 1943),  NEVER,          FOOT,       0,                                       ANY,     60, GERMAN_INFANTRY},
    {136, "SS Mountain Division",           Nations::GERMANY,               18600,  14,  98, 33,   9, date(2, 1941),  NEVER,          FOOT,       0,                                       ABROAD,  70, SS_GRENADIER},
    {137, "SS Panzergrenadier Division",    Nations::GERMANY,               19000,  42,  98, 40,  19, date(8, 1942),  NEVER,          TRUCK,      BREAKTHROUGH,                            HOME,    50, SS_GRENADIER},
    {138, "Cavalry Brigade",                Nations::HUNGARY,                6900,  18,  36, 34,  10, PEACE,          date(2, 1944),  HORSE,      BREAKTHROUGH,                            ANY,     70, HUNGARIAN_CAVALRY},
    {139, "Motorized Division",             Nations::ITALY,                  6850,  46,  64, 26,  35, 0,              NEVER,          TRUCK,      0,                                       ANY,     60, ITALIAN_MOTORIZED},
    {140, "Cavalry Division",               Nations::KINGDOM_OF_YUGOSLAVIA,  5320,   0,  40, 22,  73, 0,              NEVER,          HORSE,      BREAKTHROUGH,                            ANY,     60, YUGOSLAV_CAVALRY},
    {141, "Cavalry Division",               Nations::ITALY,                  7310,  48,  48, 28, 115, 0,              NEVER,          HORSE,      BREAKTHROUGH,                            ANY,     80, ITALIAN_CAVALRY},
    {142, "Infantry Brigade",               Nations::HUNGARY,                6000,   0,  36, 20,  27, PEACE,          NEVER,          FOOT,       0,                                       ANY,     20, HUNGARIAN_INFANTRY},
    {143, "Heavy Panzer Battalion",         Nations::GERMANY,                5750,  45,  40, 40,  65, date(1, 1943),  NEVER,          HEAVY_TANK, BREAKTHROUGH,                            ANY,     60, TIGER},
    {144, "División de Infantería",         Nations::REPUBLICAN_SPAIN,      10800,   0,  40, 22,  80, date(1, 1939),  NEVER,          FOOT,       0,                                       ANY,     20, SOVIET_SUPPORT},
    {145, "Special Service Brigade",        Nations::BRITAIN,                3120,   0,  37, 56, 109, date(7, 1943),  NEVER,          FOOT,       AIRBORNE | BREAKTHROUGH | SELF_SUPPLIED, ANY,     90, BRITISH_INFANTRY},
    {146, "Brigada de Caballería",          Nations::REPUBLICAN_SPAIN,       2900,   0,   8, 22,  80, PEACE,          NEVER,          HORSE,      BREAKTHROUGH,                            ANY,     60, SOVIET_SUPPORT},
    {147, "Marine Division",                Nations::GERMANY,                9600,   0,  62, 16,   8, date(1, 1945),  NEVER,          FOOT,       0,                                       ANY,     80, GERMAN_INFANTRY},
    {148, "NKVD Division",                  Nations::USSR,                   8400,   0,  15, 32,  17, date(7, 1941),  NEVER,          FOOT,       0,                                       ANY,     75, SOVIET_INFANTRY},
    {149, "Naval Infantry Brigade",         Nations::USSR,                   5200,   0,  28, 34,  17, date(7, 1941),  NEVER,          FOOT,       0,                                       ANY,     65, SOVIET_INFANTRY},
    {150, "Commando",                       Nations::BRITAIN,                 720,   0,  29, 65, 109, date(3, 1940),  NEVER,          FOOT,       BREAKTHROUGH | SELF_SUPPLIED,            ANY,     85, BRITISH_INFANTRY},
    {151, "Ranger Battalion",               Nations::US,                      855,   0,  30, 60, 110, date(7, 1942),  NEVER,          FOOT,       BREAKTHROUGH | SELF_SUPPLIED,            ANY,     85, US_INFANTRY},
    {152, "Tank Battalion",                 Nations::USSR,                   1038,  38,  20, 32,  43, PEACE,          NEVER,          TANK,       BREAKTHROUGH,                            ANY,    100, SOVIET_TANKS},
    {153, "Flame Battalion",                Nations::USSR,                   1038,  38,  20, 32, 111, PEACE,          NEVER,          TANK,       BREAKTHROUGH,                            ANY,    100, SOVIET_FLAME},
    {154, "Rifle Battalion",                Nations::USSR,                   1220,   0,  16, 24,  17, PEACE,          NEVER,          FOOT,       0,                                       ANY,    100, SOVIET_TANKS},
    {155, "Cavalry Brigade",                Nations::FINLAND,                4300,   0,  24, 38,  75, PEACE,          NEVER,          HORSE,      BREAKTHROUGH,                            ANY,     60, PANZER_II},
    {156, "Infantry Division",              Nations::CZECHOSLOVAKIA,        16900,   0,  72, 28,  38, PEACE,          NEVER,          FOOT,       0,                                       ANY,     20, CZECHOSLOVAK},
    {157, "Armoured Division",              Nations::CZECHOSLOVAKIA,         5320,  90,  34, 32,  38, PEACE,          NEVER,          TANK,       BREAKTHROUGH,                            ANY,     60, CZECHOSLOVAK},
};
// clang-format on

} // namespace quorvan::divisions
