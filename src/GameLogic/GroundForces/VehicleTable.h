/*
 * Holds the fixed figures of the ground vehicles as a compile-time table. VehicleDictionary.cpp
 * walks the rows in order, makes a VehicleType from each and expands its mounts into a list of
 * weapon pointers, so a row's position becomes the vehicle's position in VehicleDictionary::Type.
 * Mounts refer to weapons by name, which ties these rows to the names in WeaponTable.h. The number
 * of rows must equal VehicleDictionary::COUNT, or a static_assert stops the build, so adding or
 * removing a row means changing that constant too.
 */
#pragma once

#include <string_view>

namespace quorvan::vehicles {

// One kind of weapon, fitted one or more times. Rows write it as a braced list, so {"MG34"} is a
// single gun and {"MG34", 2} a pair. Slots that a row leaves out are built from the defaults
// below.
struct Mount {
    // Must match a name in WeaponTable.h character for character. The lookup gives null on a miss,
    // and arm() would insert that null as many times as Count says. An empty name marks an unused
    // slot, which arm() skips.
    std::string_view Weapon;
    // Is 1 in unused slots as well, which is why arm() tests the name and not the count. Renault
    // FT fills one slot of three and ends up with one weapon, although its three counts add up to
    // 3.
    int Count = 1;
};

// An aggregate filled by position, so the member order here must agree with the columns of the
// table. Four floats stand side by side, and swapping two of them in a row would still compile. As
// an example, M3 Grant reads as 42 km/h, 293 km, 27 tons, 46 rounds, figure 41, not light, then
// three mounts that arm() expands to 1 + 1 + 2 = 4 weapons.
struct Row {
    // The lookup key, compared exactly, including case, spaces and accented letters as in "40M
    // Turán I". If two rows shared a name, the search would stop at the earlier one.
    // GetDefaultVehicleForNation() asks for "Type 95 Ha-Go" and "M3 Stuart" by literal, so
    // renaming either row means changing that method as well.
    std::string_view Name;
    float Speed;             // km/h
    float Range;             // km
    // Runs from 2.7 for L3/35 to 68.5 for Tiger II. It plays no part in LightVehicle, which is set
    // separately.
    float Weight;            // tons
    float MainGunAmmunition; // rounds
    // Neither unique nor tied to the row's position. Type 97 Chi-Ha, Type 95 Ha-Go and two Panzer
    // III rows share figure 11, and the last row, LT vz. 35, is at position 87 counting from 0 but
    // has figure 88. Moving a row therefore must not change this number.
    int ActionDisplayIndex;  // its figure in the battle replay
    // Chosen row by row and not worked out from Weight: Jagdpanther is true at 45.5 tons, while
    // L3/35 is false at 2.7. A new row needs its own decision.
    bool LightVehicle;
    // Three slots at most; a fourth mount in a row would not compile. Fill them from the left,
    // because arm() keeps this order in the weapon list. Where there is no cannon the machine guns
    // take the first slot, as in Autoblindo 40, whose single mount of four Breda M37 gives four
    // entries.
    Mount Weapons[3]; // main gun first
};

// clang-format off
inline constexpr Row TABLE[] = {
    // name, speed, range, weight, rounds, figure, light, weapons
    {"Light Tank",                  58, 160,  15.2f,  147, 10, false, {{"37mm gun M6"}, {"M1919 Browning", 3}}},
    {"M3 Stuart",                   58, 160,  15.2f,  147, 10, false, {{"37mm gun M6"}, {"M1919 Browning", 3}}},
    {"M3 Grant",                    42, 293,     27,   46, 41, false, {{"75mm gun M3"}, {"37mm gun M6"}, {"M1919 Browning", 2}}},
    {"M4 Sherman",                  40, 180, 30.29f,   90, 17, false, {{"75mm gun M3"}, {"Browning M2HB"}, {"M1919 Browning", 2}}},
    {"M4A2 Sherman",                40, 180, 30.52f,   90, 64, false, {{"76mm gun M1"}, {"Browning M2HB"}, {"M1919 Browning", 2}}},
    {"M4A3E8 'Easy Eight'",         40, 180,  38.1f,   71, 48, false, {{"76mm gun M1"}, {"Browning M2HB"}, {"M1919 Browning", 2}}},
    {"Sherman Firefly",             40, 193, 34.75f,   90, 28, false, {{"QF 17-Pounder"}, {"Browning M2HB"}, {"M1919 Browning"}}},
    {"Type 97 Chi-Ha",              38, 210,  15.8f,  120, 11, false, {{"Type 97 57mm gun"}, {"Type 97 machine gun", 2}}},
    {"Type 95 Ha-Go",               45, 209,   7.4f,  120, 11, false, {{"Type 94 37mm gun"}, {"Type 97 machine gun", 2}}},
    {"Valentine III",               24, 199,     17,   60, 26, false, {{"QF 2-Pounder"}, {"Besa machine gun"}}},
    {"Matilda II",                  26, 257,     25,   93, 10, false, {{"QF 2-Pounder"}, {"Besa machine gun"}}},
    {"Churchill II",                24,  90,  39.1f,  150, 21, false, {{"QF 2-Pounder"}, {"Besa machine gun", 2}}},
    {"Churchill IV",                24,  90,  40.7f,   84, 21, false, {{"QF 6-Pounder"}, {"Besa machine gun", 2}}},
    {"T-26",                        31, 240,   9.6f,  122, 23, false, {{"45mm 20K"}, {"DT machine gun"}}},
    {"BT-7",                        50, 250,  13.9f,   94, 32, false, {{"45mm 20K"}, {"DT machine gun", 2}}},
    {"T-34",                        53, 200,  26.5f,   76, 18, false, {{"76mm F-34"}, {"DT machine gun", 2}}},
    {"T-34-85",                     53, 250,     32,   60, 19, false, {{"85mm ZiS-S-53"}, {"DT machine gun", 2}}},
    {"KV-1",                        35, 300,     45,   93, 35, false, {{"76mm ZiS-5"}, {"DT machine gun", 2}}},
    {"IS-2",                        37, 240,     46,   93, 31, false, {{"122mm D25-T"}, {"DShK"}, {"DT machine gun", 3}}},
    {"SU-76M",                      44, 320,  10.5f,   76, 37,  true, {{"76mm ZiS-3"}, {"DT machine gun"}}},
    {"Panzer I",                    37, 200,   5.4f, 1000, 43, false, {{"MG34", 2}}},
    {"Panzer II",                   40, 190,   8.9f,  180, 13, false, {{"2cm KwK 30"}, {"MG34"}}},
    {"Panzer III Ausf. J",          40, 165,     23,  120, 11, false, {{"5cm KwK 38"}, {"MG34", 2}}},
    {"Panzer IV Ausf. G",           42, 200,  22.3f,   87, 14, false, {{"7.5cm KwK 40"}, {"MG34", 2}}},
    {"Tiger I Ausf. H",             38, 195,  55.6f,   92, 15, false, {{"8.8cm KwK 36"}, {"MG34"}}},
    {"Tiger I Ausf. E",             38, 195,  57.3f,   92, 85, false, {{"8.8cm KwK 36"}, {"MG34", 2}}},
    {"Tiger II",                    30, 170,  68.5f,   86, 24, false, {{"8.8cm KwK 43"}, {"MG34", 2}}},
    {"Panther",                     55, 200,  44.8f,   79, 22, false, {{"7.5cm KwK 42"}, {"MG34", 2}}},
    {"StuG III Ausf. G",            40, 155,  23.9f,   87, 16,  true, {{"7.5cm KwK 40"}, {"MG34"}}},
    {"M11/39",                      32, 200,  11.1f,   84, 12, false, {{"37mm L/40"}, {"Breda M37", 2}}},
    {"M13/40",                      32, 200,     14,  104, 33, false, {{"Cannone da 47/32"}, {"Breda M37", 4}}},
    {"M14/41",                      33, 200,  14.5f,   87, 33, false, {{"Cannone da 47/32"}, {"Breda M37", 4}}},
    {"M15/42",                      38, 200,  15.5f,  111, 33, false, {{"Cannone da 47/40"}, {"Breda M37", 4}}},
    {"40M Turán I",                 47, 165,  18.2f,  120, 74, false, {{"40mm 41M L/51"}, {"Gebauer 34M", 2}}},
    {"41M Turán II",                47, 165,  19.5f,   92, 74, false, {{"75mm 41M L/31"}, {"Gebauer 34M", 2}}},
    {"43M Turán III",               46, 165,  23.5f,   92, 74, false, {{"75mm 43M"}, {"Gebauer 34M", 2}}},
    {"38M Toldi I",                 50, 200,   8.5f,  520, 81, false, {{"20mm S-18"}, {"Gebauer 34M"}}},
    {"42M Toldi IIA",               50, 200,   9.3f,   99, 81, false, {{"40mm 37M L/42"}, {"Gebauer 34M"}}},
    {"43M Zrínyi II",               43, 220,  21.6f,   52, 82,  true, {{"105mm 40/43M"}}},
    {"Crusader III",                42, 322,     20,   65, 25, false, {{"QF 6-Pounder"}, {"Besa machine gun", 2}}},
    {"Marmon-Herrington Mk. IV",    80, 322,   6.4f,   40, 29,  true, {{"QF 2-Pounder"}, {"M1919 Browning"}}},
    {"Renault R35",                 20, 130,  10.6f,  120, 30, false, {{"37mm L/21 SA 18"}, {"Reibel machine gun"}}},
    {"Char B1 bis",                 25, 180,     35,   80, 20, false, {{"75mm ABS SA 35"}, {"47mm SA 35"}, {"Reibel machine gun", 2}}},
    {"T-13",                        40, 240,   4.5f,   70, 47, false, {{"47mm Model 1931"}, {"M1918 BAR"}}},
    {"Cromwell IV",                 64, 270,  26.7f,   64, 27, false, {{"QF 75mm"}, {"Besa machine gun", 2}}},
    {"7TP",                         37, 150,   9.9f,   70, 45, false, {{"Bofors wz.37"}, {"Ckm wz.30 machine gun"}}},
    {"M18 Hellcat",                 89, 160,     17,   40, 36, false, {{"76mm gun M1"}, {"Browning M2HB"}}},
    {"Autoblindo 41",               78, 400,   7.5f,  456, 34, false, {{"Breda M35"}, {"Breda M37", 2}}},
    {"Autoblindo 40",               78, 400,   7.5f,  456, 34, false, {{"Breda M37", 4}}},
    {"M10 Wolverine",               48, 320,  29.6f,   54, 36, false, {{"3-inch gun M7"}, {"Browning M2HB"}}},
    {"M36 Jackson",                 42, 240,  29.6f,   47, 79, false, {{"90mm gun M3"}, {"Browning M2HB"}}},
    {"ISU-122",                     37, 220,  45.5f,   30, 39, false, {{"122mm D25-T"}, {"DShK"}}},
    {"KV-1 M1942",                  28, 250,     47,   93, 35, false, {{"76mm ZiS-5"}, {"DT machine gun", 2}}},
    {"M26 Pershing",                48, 160,  46.1f,   70, 38, false, {{"90mm gun M3"}, {"Browning M2HB", 2}}},
    {"R35",                         20, 130,  10.6f,  120, 40, false, {{"37mm L/21 SA 18"}, {"Reibel machine gun"}}},
    {"L3/35",                       42, 110,   2.7f, 1200, 42, false, {{"Breda M37", 2}}},
    {"Panzer IV Ausf. H",           42, 200,  25.5f,   87, 44, false, {{"7.5cm KwK 40"}, {"MG34", 2}}},
    {"BM-13 'Katyusha'",            60, 200,   3.5f,   36, 46, false, {{"M-13 Rocket x24"}}},
    {"Grizzly I",                   40, 193, 30.29f,   90, 49, false, {{"75mm gun M3"}, {"M1919 Browning", 2}}},
    {"Panzer IV Ausf. D",           42, 200,  19.9f,   80, 50, false, {{"7.5cm KwK 24"}, {"MG34", 2}}},
    {"Panzer IV Ausf. E",           42, 210,  21.1f,   80, 50, false, {{"7.5cm KwK 37"}, {"MG34", 2}}},
    {"Panzer III Ausf. F",          40, 165,     20,  120, 11, false, {{"3.7cm KwK 36"}, {"MG34", 2}}},
    {"Semovente da 75/18",          34, 200,  13.1f,   44, 51, false, {{"75mm obice da 75/18"}, {"Breda M37"}}},
    {"Captured M11/39",             32, 200,  11.1f,   84, 52, false, {{"37mm L/40"}, {"Breda M37", 2}}},
    {"Captured BT-7",               50, 250,  13.9f,   94, 53, false, {{"45mm 20K"}, {"DT machine gun", 2}}},
    {"Jagdpanzer 38 'Hetzer'",      42, 177, 15.75f,   41, 54,  true, {{"7.5cm Pak 39"}, {"MG34"}}},
    {"StuG III Ausf. B",            40, 160,  20.2f,   44, 55,  true, {{"7.5cm KwK 37"}, {"MG34"}}},
    {"Somua S35",                40.7f, 230,  19.5f,  120, 56, false, {{"47mm SA 35"}, {"Reibel machine gun"}}},
    {"35M Ansaldo",                 42, 110,   2.7f, 1200, 42, false, {{"Gebauer 34M", 2}}},
    {"Mark I",                       6,  38,     28,  332, 59, false, {{"QF 6-Pounder", 2}, {"Vickers gun", 3}}},
    {"Mark IV",                   6.4f,  56,  31.4f,  332, 59, false, {{"QF 6-Pounder", 2}, {"Vickers gun", 3}}},
    {"Mark V",                       8,  72,     29,  207, 59, false, {{"QF 6-Pounder", 2}, {"Vickers gun", 4}}},
    {"Renault FT",                   7,  60,   6.5f,  120, 60, false, {{"37mm L/21 SA 18"}}},
    {"Jagdpanther",                 46, 260,  45.5f,   57, 63,  true, {{"8.8cm KwK 43"}, {"MG34", 2}}},
    {"Panzer 38(t)",                42, 250,   9.8f,   90, 68, false, {{"3.7cm KwK 38(t)"}, {"ZB-53 machine gun", 2}}},
    {"T-4",                         42, 200,  22.3f,   87, 70, false, {{"7.5cm KwK 40"}, {"MG34", 2}}},
    {"Centurion Mk. I",             35,  80,     47,   70, 71, false, {{"QF 17-Pounder"}, {"M1919 Browning"}}},
    {"IS-3",                        37, 150,  46.5f,   90, 72, false, {{"122mm D25-T"}, {"DShK"}, {"DT machine gun"}}},
    {"R-2",                         34, 190,  10.5f,   72, 73, false, {{"3.7cm KwK 38(t)"}, {"ZB-53 machine gun", 2}}},
    {"Mk.VII Tetrarch",             64, 230,   7.6f,   50, 75, false, {{"QF 2-Pounder"}, {"Besa machine gun"}}},
    {"BA-10",                       53, 300,  5.14f,   40, 76,  true, {{"45mm 20K"}, {"DT machine gun", 2}}},
    {"Char D1",                  18.6f,  90,     14,  110, 77, false, {{"47mm SA 34"}, {"Reibel machine gun", 2}}},
    {"Daimler Armoured Car",        80, 320,   7.6f,   52, 29,  true, {{"QF 2-Pounder"}, {"Besa machine gun"}, {"Bren gun"}}},
    {"M2 Light Tank",               58, 320,  11.6f,  103, 83, false, {{"37mm gun M6"}, {"M1919 Browning", 5}}},
    {"Cruiser I",                   40, 240,  12.8f,  100, 84, false, {{"QF 2-Pounder"}, {"Vickers gun", 3}}},
    {"KhT-130",                     31, 200,   9.6f,  100, 86, false, {{"Flamethrower"}, {"DT machine gun"}}},
    {"OT-34",                       53, 180,  26.5f,   65, 87, false, {{"76mm F-34"}, {"Flamethrower"}, {"DT machine gun"}}},
    {"LT vz. 35",                   34, 190,  10.5f,   90, 88, false, {{"3.7cm KPÚV vz. 34"}, {"ZB-53 machine gun", 2}}},
};
// clang-format on

} // namespace quorvan::vehicles
