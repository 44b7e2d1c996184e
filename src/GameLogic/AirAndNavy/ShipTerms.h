/*
 * Gives the constants of Teams, Nations and WarshipType short names in one namespace, so that a
 * table row can say GERMANY or DESTROYER without a class in front. The values are taken from the
 * model classes rather than written again, so a change there reaches the tables on the next build.
 * Being inline, each constant is one object however many source files include the header.
 */
#pragma once

#include "Model/Nations.h"
#include "Model/Teams.h"
#include "Model/WarshipType.h"

// The words in which the tables of warships and task forces are written.
namespace quorvan::ships {

inline constexpr int AXIS = Teams::AXIS;
inline constexpr int ALLIED = Teams::ALLIED;

// Teams, nations and ship classes are all plain int here, so the compiler accepts a nation where a
// team is wanted. Only the position in a row tells them apart.
inline constexpr int GENERIC = Nations::GENERIC;
inline constexpr int GERMANY = Nations::GERMANY;
inline constexpr int US = Nations::US;
inline constexpr int BRITAIN = Nations::BRITAIN;
inline constexpr int ITALY = Nations::ITALY;
inline constexpr int USSR = Nations::USSR;
inline constexpr int CANADA = Nations::CANADA;
inline constexpr int FRANCE = Nations::FRANCE;
inline constexpr int VICHY_FRANCE = Nations::VICHY_FRANCE;
inline constexpr int FREE_FRANCE = Nations::FREE_FRANCE;
inline constexpr int POLAND = Nations::POLAND;
inline constexpr int ROMANIA = Nations::ROMANIA;
inline constexpr int GREECE = Nations::GREECE;
inline constexpr int AUSTRALIA = Nations::AUSTRALIA;
inline constexpr int JAPAN = Nations::JAPAN;
inline constexpr int FINLAND = Nations::FINLAND;
inline constexpr int NORWAY = Nations::NORWAY;
inline constexpr int DUTCH = Nations::DUTCH;
inline constexpr int KINGDOM_OF_YUGOSLAVIA = Nations::KINGDOM_OF_YUGOSLAVIA;
inline constexpr int BULGARIA = Nations::BULGARIA;
inline constexpr int NEW_ZEALAND = Nations::NEW_ZEALAND;
inline constexpr int SOUTH_AFRICA = Nations::SOUTH_AFRICA;
inline constexpr int DENMARK = Nations::DENMARK;
inline constexpr int SLOVAKIA = Nations::SLOVAKIA;
inline constexpr int HUNGARY = Nations::HUNGARY;
inline constexpr int BELGIUM = Nations::BELGIUM;

// The class a table slot has when nothing is written in it; Slot in TaskForceTable.h takes it as
// its default.
inline constexpr int NONE = WarshipType::NONE;
inline constexpr int CARRIER = WarshipType::CARRIER;
inline constexpr int ESCORT_CARRIER = WarshipType::ESCORT_CARRIER;
inline constexpr int BATTLESHIP = WarshipType::BATTLESHIP;
inline constexpr int BATTLECRUISER = WarshipType::BATTLECRUISER;
inline constexpr int CRUISER = WarshipType::CRUISER;
inline constexpr int LIGHT_CRUISER = WarshipType::LIGHT_CRUISER;
inline constexpr int DESTROYER = WarshipType::DESTROYER;
inline constexpr int MONITOR = WarshipType::MONITOR;
inline constexpr int DESTROYER_ESCORT = WarshipType::DESTROYER_ESCORT;
inline constexpr int TORPEDO_BOAT = WarshipType::TORPEDO_BOAT;
inline constexpr int CORVETTE = WarshipType::CORVETTE;
inline constexpr int GUNBOAT = WarshipType::GUNBOAT;
inline constexpr int SUBMARINE = WarshipType::SUBMARINE;
inline constexpr int SEAPLANE_TENDER = WarshipType::SEAPLANE_TENDER;

} // namespace quorvan::ships
