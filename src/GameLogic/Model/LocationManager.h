#pragma once

#include "Model/Grid.h"
#include "platform/Vector.h"
#include "scene/Component.h"

#include <array>
#include <span>
#include <string_view>
#include <vector>

namespace quorvan {

class GameScreen;
class Location;
class UnitManager;

// The map of the running campaign: its locations, the distances and land routes between them, and the search
// for a path. Tables are read with Location::LocationManagerIndex.
class LocationManager : public Component {
public:
    SceneObject *LocationTemplate = nullptr; // what every place looks like: a hidden object with a Location
    SceneObject *LocationParent = nullptr;
    std::vector<Location *> location;
    std::array<Location *, 2> TeamCapital{};
    inline static Grid<float> Distance;         // km in a straight line
    std::vector<Location *> LastCalculatedPath; // from start to end; empty when the last move needed no path
    bool Initialised = false;
    GameScreen *uiman = nullptr;
    UnitManager *uman = nullptr;

    // As things stood when the turn began. BaseAccessible holds the km from origin to destination, -1 when
    // the computer's divisions can't go there; it is the same for both teams.
    Grid<float> BaseAccessible;
    Grid<bool> LandRouteExists;

    Location *GetLocation(std::string_view n) const; // nothing when there is no such place
    void Initialise();
    static float DistanceBetween(int a, int b) { return Distance(a, b); }
    static bool CanMoveBetweenSeaRegions(const Location *a, const Location *b);
    void SetIntelLevelIfExists(std::string_view name, int team, int intel);
    Vector3 GetDefaultCameraPosition() const;
    int GetDefaultCameraZoom() const;
    void CalculateAccessibility();

    // The shortest way over land of the team; the end may be anybody's. Empty when there is none.
    std::vector<Location *> GetPath(const Location *Start, const Location *End, int Team, bool AllowSea,
                                    std::span<Location *const> Forbidden = {});
    void ResetIconColours();

    void Describe(Fields &fields) override;

private:
    void ConnectLandRoutes();
    void CheckRoutes() const;
};

} // namespace quorvan
