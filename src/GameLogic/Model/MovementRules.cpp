/*
 * Decides whether a division or a naval unit may go from one location to another, and answers for
 * divisions with a movement code or the error that explains the refusal. AIDivisionCanMove applies
 * the computer's extra limits and passes on to DivisionCanMove, which tries land first and then
 * sea. Without a pathfinder the land check reads the grids that CalculateAccessibility prepared;
 * with one it searches for a path. The lookups go through GameLogicStatic and its lman, so both
 * must be set and the map initialised beforehand.
 */
#include "AirAndNavy/ShipDictionary.h"
#include "Model/Division.h"
#include "Model/DivisionType.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Nations.h"
#include "Model/TaskForce.h"
#include "Model/Utilities.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/VictoryCondition.h"

namespace quorvan {

// Distances, and where divisions and task forces may go.

float Utilities::DistanceBetween(const Location *a, const Location *b) {
    return LocationManager::DistanceBetween(a->LocationManagerIndex, b->LocationManagerIndex);
}

// Works from the coordinates, so LocationManager::Initialise can use it to fill the table that
// DistanceBetween reads.
float Utilities::CalculateDistanceBetween(const Location *a, const Location *b) {
    return Distance(a->TransformCached, b->TransformCached) * Units2KM;
}

bool Utilities::LandRouteExists(const Location *a, const Location *b) {
    return GameLogic::GameLogicStatic->lman->LandRouteExists(a->LocationManagerIndex,
                                                             b->LocationManagerIndex);
}

int Utilities::AIDivisionCanMove(const Division *dvn, const Location *dest, const VictoryCondition *vic,
                                 bool AllowSea, LocationManager *pathfinder) {
    if (dvn->AIStatic)
        return ERROR_OTHER;
    // A division whose nation is not at war may move only to land of its own side.
    if (!Nations::InWar(dvn->Nationality) && (dest->Team != dvn->Team || dest->Ocean))
        return ERROR_NATION_BANNED;
    // Unless the victory condition is a naval one, the sea is open only for moves to the
    // division's own side.
    if (!vic->Naval && dest->Team != dvn->Team)
        AllowSea = false;
    return DivisionCanMove(dvn, dest, vic, AllowSea && vic->AllowNavalMoves[dvn->Team], pathfinder);
}

int Utilities::DivisionCanMove(const Division *dvn, const Location *dest, const VictoryCondition *vic,
                               bool AllowSea, LocationManager *pathfinder) {
    const int land = DivisionCanMoveByLand(dvn, dest, vic, pathfinder);
    if (land == MOVEMENT_LAND || !AllowSea)
        return land;
    // A refusal by sea is reported with the land error, so the caller doesn't learn the reason
    // from the sea check.
    return DivisionCanMoveBySea(dvn, dest, vic, pathfinder) == MOVEMENT_SEA ? MOVEMENT_SEA : land;
}

int Utilities::DivisionCanMoveByLand(const Division *dvn, const Location *dest, const VictoryCondition *,
                                     LocationManager *pathfinder) {
    if (!pathfinder) {
        const LocationManager &map = *GameLogic::GameLogicStatic->lman;
        const float distance =
            map.BaseAccessible(dvn->Location->LocationManagerIndex, dest->LocationManagerIndex);
        if (distance < 0)
            return ERROR_OTHER;
        // A direct neighbour is in reach at any distance. With a radius of 150, a neighbour 180 km
        // away is allowed, while another place at 180 km, or at exactly 150, is out of range.
        return distance < dvn->Type->MovementRadius || LandRouteExists(dvn->Location, dest)
                   ? MOVEMENT_LAND
                   : ERROR_OUT_OF_RANGE_LAND;
    }

    // Cleared first because a direct route returns without a search and a failed search leaves the
    // old path in place.
    pathfinder->LastCalculatedPath.clear();
    if (LandRouteExists(dvn->Location, dest))
        return MOVEMENT_LAND;
    // Tests the straight line, not the length of the path found below, and spares the search for
    // places that are too far away.
    if (DistanceBetween(dvn->Location, dest) >= dvn->Type->GetMovementRadius(dvn->Location))
        return ERROR_OUT_OF_RANGE_LAND;
    const bool found = !pathfinder->GetPath(dvn->Location, dest, dvn->Team, false).empty();
    return found ? MOVEMENT_LAND : ERROR_NO_ROUTE;
}

int Utilities::DivisionCanMoveBySea(const Division *dvn, const Location *dest, const VictoryCondition *vic,
                                    LocationManager *) {
    // The first failing check decides the error code, so the order matters to whoever shows the
    // reason. A distance equal to the radius still passes here, unlike by land.
    if (dvn->Location->LandLocked)
        return ERROR_SOURCE_LANDLOCKED;
    if (dest->LandLocked)
        return ERROR_DESTINATION_LANDLOCKED;
    if (DistanceBetween(dvn->Location, dest) > dvn->Type->SeaMovementRadius)
        return ERROR_OUT_OF_RANGE_SEA;
    if (!vic->AllowNavalMoves[dvn->Team])
        return ERROR_NAVAL_MOVEMENT_BANNED;
    return LocationManager::CanMoveBetweenSeaRegions(dvn->Location, dest) ? MOVEMENT_SEA
                                                                          : ERROR_OTHER_SEA_REGION;
}

bool Utilities::AITaskforceCanMove(const TaskForce *t, const Location *dest) {
    return !dest->LandLocked && DistanceBetween(t->Location, dest) < t->Range() &&
           LocationManager::CanMoveBetweenSeaRegions(t->Location, dest);
}

// Takes the range of the first ship type for every naval unit; a distance equal to it is already
// too far.
bool Utilities::NavalUnitCanMove(const Location *origin, const Location *dest) {
    return !dest->LandLocked && DistanceBetween(origin, dest) < ShipDictionary::ShType[0].Range &&
           LocationManager::CanMoveBetweenSeaRegions(origin, dest);
}

} // namespace quorvan
