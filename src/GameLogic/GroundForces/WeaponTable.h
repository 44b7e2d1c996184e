/*
 * Holds the fixed figures of the ground weapons as a compile-time table. WeaponDictionary.cpp
 * reads the rows in order and makes a WeaponType from each, so a row's position becomes the
 * weapon's position in WeaponDictionary::Type. Vehicle mounts then reach these weapons by name,
 * which makes the names here a contract with VehicleTable.h. The kinds come from the constants of
 * WeaponType, given short local aliases so that the rows stay narrow.
 */
#pragma once

#include "Model/WeaponType.h"

#include <string_view>

namespace quorvan::weapons {

struct Row {
    // The lookup key, matched whole and not by prefix, so "Type 92 machine gun" and "Type 92 heavy
    // machine gun" stay apart, as do "QF 2-Pounder" for vehicles and "QF 2-Pounder AT gun".
    // Renaming a weapon means changing each mount that uses it in VehicleTable.h, or those
    // vehicles get null pointers in their weapon lists. Text such as "x24" in a rocket's name is
    // not parsed: that mount has a count of 1 and adds one entry.
    std::string_view Name;
    // One of the WeaponType constants. It does not limit what a vehicle can mount: beside the
    // VEHICLE_WEAPON rows, vehicles carry HMG rows such as MG34 and LMG rows such as Bren gun, and
    // arm() does not look at the kind.
    int Type;
    // Runs from 0.66 for the 155mm howitzer, about one round in a minute and a half, to 800 for
    // MG34. The value is for one weapon; a vehicle with two of them lists the weapon twice.
    float RateOfFire;     // rounds a minute
    // Needs the fraction for small arms, where 7.62 and 7.7 are different entries. Values run from
    // 6.5 to 155.
    float Calibre;        // mm
    // Runs from 50 for the Type 89 'Knee mortar' to 1200 for QF 17-Pounder.
    float MuzzleVelocity; // m/s
    // A fraction between 0 and 1, not a percentage. The submachine guns have the lowest value,
    // 0.5, and the 155mm howitzer the highest, 0.95.
    float Accuracy;
    // On the same 0 to 1 scale as Accuracy, from 0.75 for Vickers gun, Besa and Ckm wz.30 to 0.95
    // for Owen gun and the 155mm howitzer. Being next to Accuracy and alike in size, the two are
    // easy to mix up in a row.
    float Reliability;
};

// clang-format off
inline constexpr int RIFLE = WeaponType::RIFLE, SMG = WeaponType::SMG, LMG = WeaponType::LMG,
    HMG = WeaponType::HMG, MORTAR = WeaponType::MORTAR, AT_GUN = WeaponType::AT_GUN,
    FIELD_GUN = WeaponType::FIELD_GUN, VEHICLE_WEAPON = WeaponType::VEHICLE_WEAPON;

// Rows are grouped by kind, and positions count from 0: the eight rifles take 0 to 7, so M1A1
// Thompson is at 8. A row put in the middle moves each later weapon up by one. The row count must
// equal WeaponDictionary::COUNT, which a static_assert in WeaponDictionary.cpp checks, so change
// both together. Keep names unique, because the search returns the first match and a second row of
// the same name could not be found by name.
inline constexpr Row TABLE[] = {
    // name, kind, rounds a minute, calibre, muzzle velocity, accuracy, reliability
    {"Rifle",                     RIFLE,             24,   7.7f,  750,  0.9f, 0.8f},
    {"Type 99 Arisaka",           RIFLE,             24,   7.7f,  730,  0.9f, 0.9f},
    {"Lee-Enfield SMLE Mk. III",  RIFLE,             24,   7.7f,  745,  0.9f, 0.9f},
    {"M1903 Springfield",         RIFLE,             24,  7.62f,  853,  0.9f, 0.9f},
    {"Hanyang 88",                RIFLE,             10,  7.92f,  620,  0.8f, 0.8f},
    {"M1 Garand",                 RIFLE,             60,  7.62f,  853,  0.9f, 0.85f},
    {"M1 Carbine",                RIFLE,             62,  7.62f,  607,  0.9f, 0.85f},
    {"Geweer M.95",               RIFLE,             24,   6.5f,  742,  0.9f, 0.9f},
    {"M1A1 Thompson",             SMG,              600, 11.43f,  285,  0.5f, 0.8f},
    {"Owen gun",                  SMG,              700,      9,  366,  0.5f, 0.95f},
    {"Austen Mk.I",               SMG,              500,      9,  366,  0.5f, 0.8f},
    {"Sten Mk.II",                SMG,              500,      9,  365,  0.5f, 0.8f},
    {"M1918 BAR",                 LMG,              500,  7.62f,  860, 0.75f, 0.8f},
    {"Lewis gun",                 LMG,              500,   7.7f,  740,  0.7f, 0.8f},
    {"Bren gun",                  LMG,              500,   7.7f,  743, 0.75f, 0.8f},
    {"Type 96",                   LMG,              450,   6.5f,  735, 0.75f, 0.8f},
    {"ZB-26",                     LMG,              500,  7.92f,  764, 0.75f, 0.8f},
    {"Type 92 machine gun",       HMG,              450,   6.5f,  730,  0.8f, 0.8f},
    {"Type 92 heavy machine gun", HMG,              450,  13.2f,  800,  0.8f, 0.8f},
    {"Type 97 machine gun",       HMG,              500,   7.7f,  724, 0.75f, 0.8f},
    {"M1917 Browning",            HMG,              450,  7.62f,  853,  0.8f, 0.8f},
    {"M1919 Browning",            HMG,              600,  7.62f,  850,  0.8f, 0.8f},
    {"Browning M2HB",             HMG,              450,  12.7f,  890,  0.8f, 0.8f},
    {"Vickers gun",               HMG,              450,   7.7f,  750,  0.8f, 0.75f},
    {"Besa machine gun",          HMG,              550,  7.92f,  823,  0.8f, 0.75f},
    {"Ckm wz.30 machine gun",     HMG,              600,  7.92f,  845,  0.8f, 0.75f},
    {"DT machine gun",            HMG,              550,  7.62f,  850,  0.8f, 0.8f},
    {"DShK",                      HMG,              600,  12.7f,  850,  0.8f, 0.8f},
    {"MG34",                      HMG,              800,  7.92f,  765,  0.8f, 0.8f},
    {"Breda M37",                 HMG,              460,      8,  800,  0.8f, 0.8f},
    {"Gebauer 34M",               HMG,              700,      8,  800,  0.8f, 0.8f},
    {"Reibel machine gun",        HMG,              450,   7.5f,  830,  0.8f, 0.8f},
    {"ZB-53 machine gun",         HMG,              650,  7.92f,  765,  0.8f, 0.8f},
    {"ML 2-inch mortar",          MORTAR,             8,  50.8f,  200,  0.8f, 0.9f},
    {"Stokes mortar",             MORTAR,             8,     81,  198,  0.8f, 0.9f},
    {"M2 mortar",                 MORTAR,            12,     60,  158,  0.8f, 0.9f},
    {"Type 89 'Knee mortar'",     MORTAR,            18,     50,   50,  0.7f, 0.9f},
    {"Type 99 81mm mortar",       MORTAR,             5,     81,   82,  0.8f, 0.9f},
    {"Type 11 80mm mortar",       MORTAR,             2,     80,   75,  0.8f, 0.8f},
    {"QF 2-Pounder AT gun",       AT_GUN,            22,     37,  792,  0.9f, 0.9f},
    {"M3A1 37mm AT gun",          AT_GUN,            25,     37,  884,  0.9f, 0.9f},
    {"Type 94 AT gun",            AT_GUN,            28,     37,  700,  0.9f, 0.9f},
    {"Type 30 AT gun",            AT_GUN,            28,     37,  762,  0.9f, 0.9f},
    {"QF 25-Pounder",             FIELD_GUN,          3,  87.6f,  532,  0.9f, 0.9f},
    {"QF 25-Pounder Short",       FIELD_GUN,          3,  87.6f,  375,  0.9f, 0.9f},
    {"M1 75mm pack howitzer",     FIELD_GUN,          3,     75,  381,  0.9f, 0.9f},
    {"M2A1 105mm howitzer",       FIELD_GUN,          2,    105,  472,  0.9f, 0.9f},
    {"155mm howitzer 'Long Tom'", FIELD_GUN,      0.66f,    155,  853, 0.95f, 0.95f},
    {"Type 38 75mm gun",          FIELD_GUN,          5,     75,  510,  0.8f, 0.9f},
    {"Type 91 10cm gun",          FIELD_GUN,          3,    105,  546,  0.9f, 0.9f},
    {"37mm gun M6",               VEHICLE_WEAPON,    25,     37,  450,  0.9f, 0.9f},
    {"75mm gun M3",               VEHICLE_WEAPON,    20,     75,  619,  0.9f, 0.9f},
    {"76mm gun M1",               VEHICLE_WEAPON,    20,     76,  790,  0.9f, 0.9f},
    {"90mm gun M3",               VEHICLE_WEAPON,     8,     90,  810,  0.9f, 0.9f},
    {"3-inch gun M7",             VEHICLE_WEAPON,    20,     76,  790,  0.9f, 0.9f},
    {"Type 97 57mm gun",          VEHICLE_WEAPON,    20,     57,  355,  0.9f, 0.9f},
    {"Type 94 37mm gun",          VEHICLE_WEAPON,    20,     37,  575,  0.9f, 0.9f},
    {"QF 2-Pounder",              VEHICLE_WEAPON,    22,     40,  792,  0.9f, 0.9f},
    {"QF 6-Pounder",              VEHICLE_WEAPON,    15,     57,  853,  0.9f, 0.9f},
    {"QF 75mm",                   VEHICLE_WEAPON,    10,     75,  620,  0.9f, 0.9f},
    {"QF 17-Pounder",             VEHICLE_WEAPON,    10,     76, 1200,  0.9f, 0.9f},
    {"45mm 20K",                  VEHICLE_WEAPON,    15,     45,  760,  0.9f, 0.9f},
    {"76mm F-34",                 VEHICLE_WEAPON,     9,     76,  680,  0.9f, 0.9f},
    {"76mm ZiS-5",                VEHICLE_WEAPON,     9,     76,  612,  0.9f, 0.9f},
    {"76mm ZiS-3",                VEHICLE_WEAPON,    12,     76,  700,  0.9f, 0.9f},
    {"85mm ZiS-S-53",             VEHICLE_WEAPON,    10,     85,  792,  0.9f, 0.9f},
    {"122mm D25-T",               VEHICLE_WEAPON,     4,    122,  806,  0.9f, 0.9f},
    {"2cm KwK 30",                VEHICLE_WEAPON,   140,     20, 1050,  0.9f, 0.9f},
    {"3.7cm KwK 36",              VEHICLE_WEAPON,    18,     37,  762,  0.9f, 0.9f},
    {"5cm KwK 38",                VEHICLE_WEAPON,    15,     50,  685,  0.9f, 0.9f},
    {"7.5cm KwK 24",              VEHICLE_WEAPON,    10,     75,  383,  0.9f, 0.9f},
    {"7.5cm KwK 37",              VEHICLE_WEAPON,    12,     75,  383,  0.9f, 0.9f},
    {"7.5cm Pak 39",              VEHICLE_WEAPON,    10,     75,  750,  0.9f, 0.9f},
    {"7.5cm KwK 40",              VEHICLE_WEAPON,    12,     75,  750,  0.9f, 0.9f},
    {"7.5cm KwK 42",              VEHICLE_WEAPON,     6,     75,  935,  0.9f, 0.9f},
    {"8.8cm KwK 36",              VEHICLE_WEAPON,     8,     88,  930,  0.9f, 0.9f},
    {"8.8cm KwK 43",              VEHICLE_WEAPON,     7,     88, 1130,  0.9f, 0.9f},
    {"Cannone da 47/32",          VEHICLE_WEAPON,    20,     47,  630,  0.9f, 0.9f},
    {"Cannone da 47/40",          VEHICLE_WEAPON,    20,     47,  820,  0.9f, 0.9f},
    {"Breda M35",                 VEHICLE_WEAPON,   240,     20,  840,  0.9f, 0.9f},
    {"3.7cm KwK 38(t)",           VEHICLE_WEAPON,    18,     37,  762,  0.9f, 0.9f},
    {"3.7cm KPÚV vz. 34",         VEHICLE_WEAPON,    18,     37,  762,  0.9f, 0.9f},
    {"37mm L/21 SA 18",           VEHICLE_WEAPON,    15,     37,  600,  0.9f, 0.9f},
    {"37mm L/40",                 VEHICLE_WEAPON,    15,     37,  600,  0.9f, 0.9f},
    {"47mm SA 34",                VEHICLE_WEAPON,    14,     47,  820,  0.9f, 0.9f},
    {"47mm SA 35",                VEHICLE_WEAPON,    15,     47,  820,  0.9f, 0.9f},
    {"75mm ABS SA 35",            VEHICLE_WEAPON,     6,     75,  500,  0.9f, 0.9f},
    {"47mm Model 1931",           VEHICLE_WEAPON,    12,     47,  720,  0.9f, 0.9f},
    {"20mm S-18",                 VEHICLE_WEAPON,    12,     20,  735,  0.9f, 0.9f},
    {"40mm 37M L/42",             VEHICLE_WEAPON,    12,     40,  720,  0.9f, 0.9f},
    {"40mm 41M L/51",             VEHICLE_WEAPON,    15,     40,  720,  0.9f, 0.9f},
    {"75mm 41M L/31",             VEHICLE_WEAPON,    10,     75,  820,  0.9f, 0.9f},
    {"75mm 43M",                  VEHICLE_WEAPON,    12,     75,  835,  0.9f, 0.9f},
    {"105mm 40/43M",              VEHICLE_WEAPON,     5,    105,  448,  0.9f, 0.9f},
    {"Bofors wz.37",              VEHICLE_WEAPON,    12,     37,  870,  0.9f, 0.9f},
    {"M-13 Rocket x24",           VEHICLE_WEAPON,     2,    132,  200,  0.9f, 0.9f},
    {"75mm obice da 75/18",       VEHICLE_WEAPON,     8,     75,  425,  0.9f, 0.9f},
    {"Flamethrower",              VEHICLE_WEAPON,    10,     45,  100,  0.9f, 0.9f},
};
// clang-format on

} // namespace quorvan::weapons
