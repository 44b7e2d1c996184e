/*
 * Holds the compositions of task forces as constant data: a row names a group, gives its side and
 * nation, up to three pairs of ship count and ship class, and a span of months. build in
 * TaskForceDictionary.cpp walks the rows from top to bottom and makes one TaskForceType from each,
 * so the place of a row here is its index there. A new row therefore belongs at the end if the
 * indices of the others are to stand. The number of rows must equal TaskForceDictionary::COUNT, or
 * the static_assert in build stops the compilation.
 */
#pragma once

#include "AirAndNavy/ShipTerms.h"

#include <string_view>

namespace quorvan::ships {

// One part of a composition: so many ships of one class. It must stay an aggregate, since the rows
// fill it by position, count first and class second: {3, DESTROYER} gives Count 3 and Class
// DESTROYER. Turned round, the pair would still compile, both being int, and would ask for a
// number of ships equal to the value of DESTROYER. The pair exists only in this table; build takes
// it apart and passes the two numbers on as separate arguments.
struct Slot {
    // Zero means that the slot asks for no ship, and this is the value to test for that, not
    // Class. The Finnish Gunboat Group shows why: its second slot is {0, GUNBOAT}, which names a
    // class and still asks for nothing. The counts in the table run from 0 to 8, the highest being
    // the destroyers of the US Carrier Battle Group.
    int Count = 0;
    // Stays NONE when the slot is written as {}, so an empty slot names no real class. The reverse
    // does not hold: {0, DESTROYER}, as in the Danish Destroyer Group, keeps its class with a
    // count of zero. Both forms reach TaskForceType just as they stand, because build copies the
    // numbers without looking at them.
    int Class = NONE;
};

// The rows fill these members by position, so their order here is part of the table's format;
// moving one means rewriting the rows. An unused slot must be written as {} and not left out. If
// the third {} were dropped from a row ending in {}, 0, 9999999, the row would still compile:
// brace elision would put 0 into Third.Count and 9999999 into Third.Class, and both dates would
// become 0.
struct TaskForceRow {
    // Views a string literal, which lasts as long as the program; build makes a std::string of it
    // for the TaskForceType. The name need not be unique, and for a repeated one the order of rows
    // matters. "British Destroyer Group" stands first with 4 destroyers and further down with 3,
    // so a look-up by name gives the group of 4. Exchanging the two rows would change that answer
    // to 3.
    std::string_view Name;
    // Cannot be worked out from Nationality and so has to be written in each row. VICHY_FRANCE
    // appears with both sides: the Vichy French Battle Group is ALLIED, while the Vichy Torpedo
    // Boat Group is AXIS. Code that picks a row by nation alone can thus meet either side, and a
    // new row for that nation needs its side chosen with care.
    int Team; // the side for which its ships were built, not always that of the nation
    // One of the nation constants from ShipTerms.h. Several rows may share a nation, each with
    // another make-up, so the nation does not identify a row. GENERIC is used by the "Empty group"
    // row alone, which has no ships that would need a nation.
    int Nationality;
    // The slots are filled from the left: no row leaves this one as {} and fills a later one. The
    // only row with {} here is "Empty group". A zero count also occurs here with a class named, as
    // in the Belgian Destroyer Group, whose {0, DESTROYER} makes the whole group come to no ships,
    // since its other two slots are {}.
    Slot First;
    // Adds a second class to the group; the size of the group is the sum of the three counts. For
    // the US Carrier Battle Group that is 2 carriers, 2 battleships and 8 destroyers, 12 ships in
    // all. A group of a single class, such as the German Submarine Group with {4, SUBMARINE},
    // leaves this slot and the next as {}.
    Slot Second;
    // The last slot, so a composition can hold three classes at most. A fourth would need a new
    // member here, a further pair of arguments in build and room for them in TaskForceType. Where
    // this slot is filled, the second is filled too, as in the Italian Monitor Group: 1 monitor, 1
    // destroyer escort, 2 torpedo boats.
    Slot Third;
    // The first month of the span, as a plain number that starts from 0. Rows for one nation can
    // follow each other in time: the US Small Carrier Group ends at 28 and the US Large Carrier
    // Group begins at 28. To move that change to another month, alter both rows together, or a gap
    // or an overlap will open between them.
    int IntroDate; // these months bind the draw by chance alone
    // The last month of the span, never less than IntroDate in the table. Most rows carry 9999999,
    // far beyond the latest IntroDate, which is 30. Some rows have 0 in both members, such as the
    // German Carrier Group, so that their span begins and ends at month 0. The value must be
    // written out: a row that stopped after IntroDate would compile and get 0 here.
    int OutroDate;
};

// Some compositions ask for no ship at all: their navies have none of the kind.
// clang-format off
inline constexpr TaskForceRow TASK_FORCES[] = {
    {"Empty group",                                AXIS,   GENERIC,               {},                    {},                    {},                    0,  9999999},
    {"German Destroyer Group",                     AXIS,   GERMANY,               {3, DESTROYER},        {},                    {},                    0,  9999999},
    {"US Destroyer Group",                         ALLIED, US,                    {6, DESTROYER},        {},                    {},                    0,  9999999},
    {"US Light Cruiser-Destroyer Group",           ALLIED, US,                    {2, LIGHT_CRUISER},    {4, DESTROYER},        {},                    0,  9999999},
    {"US Cruiser-Destroyer Group",                 ALLIED, US,                    {1, CRUISER},          {5, DESTROYER},        {},                    0,  9999999},
    {"US Attack Group",                            ALLIED, US,                    {5, CRUISER},          {5, DESTROYER},        {},                    0,  9999999},
    {"US Battle Group",                            ALLIED, US,                    {2, BATTLESHIP},       {2, LIGHT_CRUISER},    {6, DESTROYER},        0,  9999999},
    {"US Battleship Division",                     ALLIED, US,                    {3, BATTLESHIP},       {},                    {},                    0,  0},
    {"US Escort Carrier Group",                    ALLIED, US,                    {2, ESCORT_CARRIER},   {2, DESTROYER},        {3, DESTROYER_ESCORT}, 30, 9999999},
    {"US Small Carrier Group",                     ALLIED, US,                    {1, CARRIER},          {3, LIGHT_CRUISER},    {6, DESTROYER},        0,  28},
    {"US Large Carrier Group",                     ALLIED, US,                    {2, CARRIER},          {2, CRUISER},          {4, DESTROYER},        28, 999999},
    {"US Carrier Battle Group",                    ALLIED, US,                    {2, CARRIER},          {2, BATTLESHIP},       {8, DESTROYER},        30, 9999999},
    {"US Single Carrier",                          ALLIED, US,                    {1, CARRIER},          {},                    {},                    0,  0},
    {"US Escort Destroyer Group",                  ALLIED, US,                    {6, DESTROYER_ESCORT}, {},                    {},                    0,  9999999},
    {"British Destroyer Group",                    ALLIED, BRITAIN,               {4, DESTROYER},        {},                    {},                    0,  9999999},
    {"British Cruiser-Destroyer Group",            ALLIED, BRITAIN,               {2, CRUISER},          {4, DESTROYER},        {},                    0,  9999999},
    {"British Light Cruiser-Destroyer Group",      ALLIED, BRITAIN,               {2, LIGHT_CRUISER},    {3, DESTROYER},        {},                    0,  9999999},
    {"British Carrier Battle Group",               ALLIED, BRITAIN,               {2, CARRIER},          {2, BATTLESHIP},       {6, DESTROYER},        0,  9999999},
    {"British Single Cruiser",                     ALLIED, BRITAIN,               {1, CRUISER},          {},                    {},                    0,  9999999},
    {"British Single Monitor",                     ALLIED, BRITAIN,               {1, MONITOR},          {},                    {},                    0,  99999999},
    {"British Light Carrier Group",                ALLIED, BRITAIN,               {2, ESCORT_CARRIER},   {3, DESTROYER},        {},                    0,  9999999},
    {"British Submarine Group",                    ALLIED, BRITAIN,               {3, SUBMARINE},        {},                    {},                    0,  9999999},
    {"British Battle Group",                       ALLIED, BRITAIN,               {1, BATTLESHIP},       {2, LIGHT_CRUISER},    {3, DESTROYER},        0,  9999999},
    {"British Battle Group 2",                     ALLIED, BRITAIN,               {1, BATTLESHIP},       {1, BATTLECRUISER},    {3, DESTROYER},        0,  9999999},
    {"British Destroyer Group",                    ALLIED, BRITAIN,               {3, DESTROYER},        {},                    {},                    0,  9999999},
    {"British Corvette Group",                     ALLIED, BRITAIN,               {4, CORVETTE},         {2, DESTROYER_ESCORT}, {},                    0,  9999999},
    {"British Escort Carrier Group",               ALLIED, BRITAIN,               {4, ESCORT_CARRIER},   {4, DESTROYER},        {2, DESTROYER_ESCORT}, 0,  9999999},
    {"Australian Destroyer Group",                 ALLIED, AUSTRALIA,             {5, DESTROYER},        {},                    {},                    0,  9999999},
    {"Australian Cruiser",                         ALLIED, AUSTRALIA,             {1, LIGHT_CRUISER},    {},                    {},                    0,  9999999},
    {"Dutch Destroyer Group",                      ALLIED, DUTCH,                 {2, DESTROYER},        {},                    {},                    0,  9999999},
    {"Dutch Destroyer-Cruiser Group",              ALLIED, DUTCH,                 {1, LIGHT_CRUISER},    {2, DESTROYER},        {},                    0,  9999999},
    {"Dutch Submarine Group",                      ALLIED, DUTCH,                 {2, SUBMARINE},        {},                    {},                    0,  9999999},
    {"Italian Destroyer Group",                    AXIS,   ITALY,                 {4, DESTROYER},        {},                    {},                    0,  9999999},
    {"German Submarine Group",                     AXIS,   GERMANY,               {4, SUBMARINE},        {},                    {},                    0,  9999999},
    {"Soviet Submarine Group",                     ALLIED, USSR,                  {3, SUBMARINE},        {},                    {},                    0,  9999999},
    {"Soviet Cruiser-Destroyer Group",             ALLIED, USSR,                  {1, CRUISER},          {3, DESTROYER},        {},                    0,  9999999},
    {"Soviet Light Cruiser-Destroyer Group",       ALLIED, USSR,                  {1, LIGHT_CRUISER},    {3, DESTROYER},        {},                    0,  9999999},
    {"German Cruiser-Destroyer Group",             AXIS,   GERMANY,               {1, CRUISER},          {2, DESTROYER},        {},                    0,  9999999},
    {"German Light Cruiser-Destroyer Group",       AXIS,   GERMANY,               {1, LIGHT_CRUISER},    {2, DESTROYER},        {},                    0,  9999999},
    {"German Raider Group",                        AXIS,   GERMANY,               {1, BATTLESHIP},       {1, CRUISER},          {},                    0,  9999999},
    {"French Destroyer Group",                     ALLIED, FRANCE,                {3, DESTROYER},        {},                    {},                    0,  9999999},
    {"French Cruiser-Destroyer Group",             ALLIED, FRANCE,                {1, CRUISER},          {2, DESTROYER},        {},                    0,  9999999},
    {"French Light Cruiser-Destroyer Group",       ALLIED, FRANCE,                {1, LIGHT_CRUISER},    {2, DESTROYER},        {},                    0,  9999999},
    {"French Battle Group",                        ALLIED, FRANCE,                {1, BATTLESHIP},       {4, DESTROYER},        {},                    0,  9999999},
    {"French Submarine Patrol",                    ALLIED, FRANCE,                {3, SUBMARINE},        {},                    {},                    0,  9999999},
    {"French Seaplane Tender",                     ALLIED, FRANCE,                {1, SEAPLANE_TENDER},  {},                    {},                    0,  9999999},
    {"French Carrier",                             ALLIED, FRANCE,                {1, CARRIER},          {},                    {},                    0,  9999999},
    {"Vichy French Destroyer Group",               ALLIED, VICHY_FRANCE,          {3, DESTROYER},        {},                    {},                    0,  9999999},
    {"Vichy French Cruiser-Destroyer Group",       ALLIED, VICHY_FRANCE,          {1, CRUISER},          {2, DESTROYER},        {},                    0,  9999999},
    {"Vichy French Light Cruiser-Destroyer Group", ALLIED, VICHY_FRANCE,          {1, LIGHT_CRUISER},    {2, DESTROYER},        {},                    0,  9999999},
    {"Vichy French Battle Group",                  ALLIED, VICHY_FRANCE,          {1, BATTLESHIP},       {2, DESTROYER},        {},                    0,  9999999},
    {"Free French Destroyer Group",                ALLIED, FREE_FRANCE,           {3, DESTROYER},        {},                    {},                    0,  9999999},
    {"Free French Cruiser-Destroyer Group",        ALLIED, FREE_FRANCE,           {1, CRUISER},          {2, DESTROYER},        {},                    0,  9999999},
    {"Free French Light Cruiser-Destroyer Group",  ALLIED, FREE_FRANCE,           {1, LIGHT_CRUISER},    {2, DESTROYER},        {},                    0,  9999999},
    {"Free French Battle Group",                   ALLIED, FREE_FRANCE,           {1, BATTLESHIP},       {2, DESTROYER},        {},                    0,  9999999},
    {"Canadian Destroyer Group",                   ALLIED, CANADA,                {4, DESTROYER},        {},                    {},                    0,  9999999},
    {"Canadian Corvette Group",                    ALLIED, CANADA,                {4, CORVETTE},         {},                    {},                    0,  9999999},
    {"German Submarine Patrol",                    AXIS,   GERMANY,               {2, SUBMARINE},        {},                    {},                    0,  9999999},
    {"German Submarine Wolfpack",                  AXIS,   GERMANY,               {3, SUBMARINE},        {},                    {},                    0,  9999999},
    {"Romanian Destroyer Group",                   AXIS,   ROMANIA,               {2, DESTROYER},        {},                    {},                    0,  9999999},
    {"Greek Destroyer Group",                      ALLIED, GREECE,                {2, DESTROYER},        {},                    {},                    0,  9999999},
    {"Yugoslavian Destroyer Group",                ALLIED, KINGDOM_OF_YUGOSLAVIA, {2, DESTROYER},        {},                    {},                    0,  9999999},
    {"Finnish Destroyer Group",                    AXIS,   FINLAND,               {0, DESTROYER},        {},                    {},                    0,  9999999},
    {"Bulgarian Destroyer Group",                  AXIS,   BULGARIA,              {0, DESTROYER},        {},                    {},                    0,  9999999},
    {"New Zealand Destroyer Group",                ALLIED, NEW_ZEALAND,           {0, DESTROYER},        {},                    {},                    0,  9999999},
    {"South African Destroyer Group",              ALLIED, SOUTH_AFRICA,          {0, DESTROYER},        {},                    {},                    0,  9999999},
    {"Italian Submarine Group",                    AXIS,   ITALY,                 {3, SUBMARINE},        {},                    {},                    0,  9999999},
    {"Polish Submarine Group",                     ALLIED, POLAND,                {2, SUBMARINE},        {},                    {},                    0,  9999999},
    {"Danish Destroyer Group",                     ALLIED, DENMARK,               {0, DESTROYER},        {},                    {},                    0,  9999999},
    {"Norwegian Destroyer Group",                  ALLIED, NORWAY,                {2, DESTROYER},        {},                    {},                    0,  9999999},
    {"Slovakian Destroyer Group",                  ALLIED, SLOVAKIA,              {2, DESTROYER},        {},                    {},                    0,  9999999},
    {"Hungarian Destroyer Group",                  ALLIED, HUNGARY,               {2, DESTROYER},        {},                    {},                    0,  9999999},
    {"Italian Cruiser-Destroyer Group",            AXIS,   ITALY,                 {1, CRUISER},          {2, DESTROYER},        {},                    0,  9999999},
    {"Italian Light Cruiser-Destroyer Group",      AXIS,   ITALY,                 {1, LIGHT_CRUISER},    {2, DESTROYER},        {},                    0,  9999999},
    {"Italian Battle Group",                       AXIS,   ITALY,                 {1, BATTLESHIP},       {1, LIGHT_CRUISER},    {2, DESTROYER},        0,  9999999},
    {"Belgian Destroyer Group",                    ALLIED, BELGIUM,               {0, DESTROYER},        {},                    {},                    0,  9999999},
    {"Italian Battle Group",                       AXIS,   ITALY,                 {1, BATTLESHIP},       {1, LIGHT_CRUISER},    {3, DESTROYER},        0,  9999999},
    {"Italian Battlecruiser Group",                AXIS,   ITALY,                 {1, BATTLECRUISER},    {1, CRUISER},          {2, DESTROYER},        0,  9999999},
    {"Soviet Battleship",                          ALLIED, USSR,                  {1, BATTLESHIP},       {},                    {},                    0,  9999999},
    {"Greek Cruiser",                              ALLIED, GREECE,                {1, CRUISER},          {},                    {},                    0,  9999999},
    {"Greek Light Cruiser",                        ALLIED, GREECE,                {1, LIGHT_CRUISER},    {},                    {},                    0,  9999999},
    {"Greek Submarine",                            ALLIED, GREECE,                {1, SUBMARINE},        {},                    {},                    0,  9999999},
    {"Free French Submarine Patrol",               ALLIED, FREE_FRANCE,           {1, SUBMARINE},        {},                    {},                    0,  9999999},
    {"Norwegian Destroyer Group",                  ALLIED, NORWAY,                {2, DESTROYER},        {},                    {},                    0,  9999999},
    {"Norwegian Gunboat Group",                    ALLIED, NORWAY,                {2, TORPEDO_BOAT},     {2, GUNBOAT},          {},                    0,  9999999},
    {"Finnish Submarine",                          AXIS,   FINLAND,               {1, SUBMARINE},        {},                    {},                    0,  9999999},
    {"Finnish Gunboat Group",                      AXIS,   FINLAND,               {2, GUNBOAT},          {0, GUNBOAT},          {},                    0,  9999999},
    {"Italian Torpedo Boat Group",                 AXIS,   ITALY,                 {3, TORPEDO_BOAT},     {2, CORVETTE},         {},                    0,  9999999},
    {"Italian Monitor Group",                      AXIS,   ITALY,                 {1, MONITOR},          {1, DESTROYER_ESCORT}, {2, TORPEDO_BOAT},     0,  9999999},
    {"German Torpedo Boat Group",                  AXIS,   GERMANY,               {3, TORPEDO_BOAT},     {2, DESTROYER_ESCORT}, {2, CORVETTE},         0,  9999999},
    {"German Torpedo Boat Group",                  AXIS,   GERMANY,               {3, TORPEDO_BOAT},     {2, DESTROYER_ESCORT}, {2, CORVETTE},         0,  9999999},
    {"Bulgarian Torpedo Boat Group",               AXIS,   BULGARIA,              {3, TORPEDO_BOAT},     {2, DESTROYER_ESCORT}, {},                    0,  9999999},
    {"Romanian Monitor Group",                     AXIS,   ROMANIA,               {2, MONITOR},          {2, TORPEDO_BOAT},     {},                    0,  9999999},
    {"Romanian Destroyer Group",                   AXIS,   ROMANIA,               {2, DESTROYER},        {2, DESTROYER_ESCORT}, {},                    0,  9999999},
    {"German Carrier Group",                       AXIS,   GERMANY,               {1, CARRIER},          {1, BATTLESHIP},       {3, DESTROYER},        0,  0},
    {"Italian Carrier Group",                      AXIS,   ITALY,                 {1, CARRIER},          {1, BATTLESHIP},       {3, DESTROYER},        0,  0},
    {"Yugoslavian Submarine",                      ALLIED, KINGDOM_OF_YUGOSLAVIA, {1, SUBMARINE},        {},                    {},                    0,  9999999},
    {"Romanian Submarine",                         AXIS,   ROMANIA,               {1, SUBMARINE},        {},                    {},                    0,  9999999},
    {"French Torpedo Boat Group",                  ALLIED, FRANCE,                {3, TORPEDO_BOAT},     {2, DESTROYER_ESCORT}, {2, CORVETTE},         0,  9999999},
    {"Vichy Torpedo Boat Group",                   AXIS,   VICHY_FRANCE,          {3, TORPEDO_BOAT},     {2, DESTROYER_ESCORT}, {2, CORVETTE},         0,  9999999},
    {"Vichy Carrier Group",                        AXIS,   VICHY_FRANCE,          {1, CARRIER},          {1, BATTLESHIP},       {3, DESTROYER},        0,  0},
    {"Vichy Seaplane Tender Group",                AXIS,   VICHY_FRANCE,          {1, SEAPLANE_TENDER},  {1, CRUISER},          {2, DESTROYER},        0,  0},
    {"Romanian Corvette Group",                    AXIS,   ROMANIA,               {2, CORVETTE},         {2, TORPEDO_BOAT},     {},                    0,  9999999},
};
// clang-format on

} // namespace quorvan::ships
