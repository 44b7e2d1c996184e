#pragma once

#include "Model/Nations.h"
#include "Model/Utilities.h"

#include <array>
#include <string_view>

namespace quorvan {

// One game that can be started from scratch.
struct CampaignRow {
    std::string_view DisplayName;
    std::string_view FileName;     // the campaign's key
    std::string_view NationString; // nations and coalitions that one player may command
    std::string_view AxisName;     // what the two whole sides are called
    std::string_view AlliesName;
};

// The campaigns in the order of their list, the sandbox maps (their keys say so), and last the hidden one.
// clang-format off
inline constexpr std::array<CampaignRow, 37> CampaignTable{{
    {"Operation Husky (tutorial)", "Husky", "", "Axis", "Allies"},
    {"Invasion of Poland", "Poland", "", "Axis", "Allies"},
    {"Winter War", "WinterWar", "", "Axis", "Allies"},
    {"Battle of France", "CaseYellow", "14,3,11,4", "Axis", "Allies"},
    {"East Africa Campaign", "EastAfrica", "", "Axis", "Allies"},
    {"Western Desert", "WesternDesert", "3,12,0,2", "Axis", "Allies"},
    {"Battle of Britain", "BattleOfBritain", "", "Axis", "Allies"},
    {"Balkans Campaign", "Balkans", "13,25,0,12,3", "Axis", "Allies"},
    {"Middle East Campaign", "Syria", "", "Axis", "Allies"},
    {"Operation Barbarossa", "Barbarossa", "", "Axis", "Allies"},
    {"Operation Typhoon", "Typhoon", "", "Axis", "Allies"},
    {"Continuation War", "ContinuationWar", "10,5,0", "Axis", "Allies"},
    {"El Alamein to Tunisia", "ElAlamein", "0,12,3,1,2,19,100", "Axis", "Allies"},
    {"Stalingrad", "Stalingrad", "5,0,12,6,8", "Axis", "Allies"},
    {"Kursk", "Kursk", "", "Axis", "Allies"},
    {"Italian Campaign", "Italy", "0,12,1,3", "Axis", "Allies"},
    {"Strategic Air War", "StrategicAirWar", "1,3,9", "Axis", "Allies"},
    {"Operation Overlord", "Overlord", "1,3,9,0", "Axis", "Allies"},
    {"Operation Bagration", "Bagration", "5,0,6,8", "Axis", "Allies"},
    {"The Siegfried Line", "SiegfriedLine", "1,3,9,0", "Axis", "Allies"},
    {"Downfall", "Downfall", "0,1,3,5,8,9,31,30,35,36,101", "Axis", "Allies"},
    {"Spanish Civil War", "SpanishCivilWar", "", "Axis", "Allies"},
    {"Quorvan (1939)", "Europe1939", "0,3,1,5,12,14,13,6,7,10,9,4,11,23,24,25,8,18,26,19,2,20,100,101,102", "Axis", "Allies"},
    {"Quorvan (1941)", "Europe1941", "0,3,1,5,12,21,22,13,6,7,10,9,25,8,18,26,19,2,20,100,101,102", "Axis", "Allies"},
    {"Quorvan (1942)", "Europe1942", "0,3,1,5,12,21,22,35,6,7,10,9,25,8,18,26,19,2,20,33, 100,101,102", "Axis", "Allies"},
    {"Quorvan (1943)", "Europe1943", "0,3,1,5,12,21,35,6,7,10,9,25,8,18,26,19,20,33, 100,101,102", "Axis", "Allies"},
    {"Quorvan (1944)", "Europe1944", "0,3,1,5,12,21,22,35,6,7,10,9,25,8,18,26,19,31,30,20,33, 100,101,102", "Axis", "Allies"},
    {"Britain & France 1940", "BritainSandbox", "0,3,12,14,11,4,100,101", "Axis", "Allies"},
    {"Finland 1939", "FinlandSandbox", "5,10", "Axis", "Allies"},
    {"Eastern Front 1941", "EasternFrontSandbox", "0,5,6,10,26,8,102", "Axis", "Allies"},
    {"North Africa 1941", "NorthAfricaSandbox", "3,12,22,25,100,101,102", "Axis", "Allies"},
    {"Balkans 1941", "BalkanSandbox", "0,12,13,6,25,26,8,101,102", "Axis", "Allies"},
    {"Central Europe 1945", "DownfallSandbox", "0,3,5,12,14,25,8,11,4,35,33,36,100,101,102", "Axis", "Allies"},
    {"Europe 1939", "EuropeSandbox1939", "0,1,3,5,12,14,13,6,7,10,9,25,26,8,11,4,24,23,100,101,102", "Axis", "Allies"},
    {"Europe 1942", "EuropeSandbox1942", "0,1,3,5,12,21,22,6,10,9,26,8,33,100,101,102", "Axis", "Allies"},
    {"Europe 1944", "EuropeSandbox1944", "0,1,3,5,12,21,22,6,10,9,26,8,35,33,100,101,102", "Axis", "Allies"},
    {"Western Front", "WesternFront", "0,3,14", "Central Powers", "Allies"},
}};

// Who has no forces at all when a campaign begins, and the month in which his first ones arrive.
struct LateNation {
    std::string_view FileName;
    int Nation;
    int Month;
};
inline constexpr std::array<LateNation, 7> LateNations{{
    {"WesternDesert", Nations::GERMANY, Utilities::DateInt(1, 1941)},
    {"WesternDesert", Nations::AUSTRALIA, Utilities::DateInt(11, 1940)},
    {"ElAlamein", Nations::US, Utilities::DateInt(11, 1942)},
    {"Europe1939", Nations::AUSTRALIA, Utilities::DateInt(1, 1940)},
    {"Europe1939", Nations::NEW_ZEALAND, Utilities::DateInt(6, 1941)},
    {"Europe1941", Nations::POLAND, Utilities::DateInt(8, 1942)},
    {"Europe1942", Nations::YUGOSLAVIA_NRA, Utilities::DateInt(12, 1942)},
}};

// Who loses nearly all his divisions within two months where he only looks on, and the month in which he gets
// new ones, if any.
inline constexpr std::array<LateNation, 3> ShortLivedNations{{
    {"CaseYellow", Nations::DUTCH, 0},
    {"Downfall", Nations::HUNGARY, 0},
    {"Europe1939", Nations::POLAND, Utilities::DateInt(8, 1942)},
}};

// Who may hold land where a sandbox game draws its countries at random.
inline constexpr std::string_view DrawnNations = "0,1,3,5,12,14,21,22,13,6,7,10,9,25,26,8,11,4,24,23,2,20,100,101,102";
// clang-format on

} // namespace quorvan
