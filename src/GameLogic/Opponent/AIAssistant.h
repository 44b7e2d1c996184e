#pragma once

#include "scene/Component.h"

#include <vector>

namespace quorvan {

class Division;
class GameLogic;
class GameScreen;
class Location;
class LocationManager;
class Squadron;
class Unit;
class UnitManager;

// The player's staff officer: four commands that give the idle units of the player at the screen their
// orders, just as the player would by hand. Tables by location are read with Location::LocationManagerIndex.
class AIAssistant : public Component {
public:
    GameScreen *uiman = nullptr;
    UnitManager *uman = nullptr;
    LocationManager *lman = nullptr;
    GameLogic *game = nullptr;

    void MoveDivisionsToFront();
    void SetupCAPOverLandUnits();
    void SetupCAPOverCities();
    void RebaseFightersToFrontlines();

    // Steps over land from the nearest place that borders on the enemy, 999 where there is no way.
    std::vector<int> CalculateLocationDistancesFromFrontlines(bool CoastlinesAreFrontlines) const;
    // Which places have enemy land nearer than the range, in km.
    std::vector<bool> CalculateBomberRange(float Range) const;

    void Describe(Fields &fields) override;

private:
    class Outcome;

    template <class Table, class Test>
    auto Idle(const Table &units, Test test) const; // the player's units without an order that pass the test
    std::vector<Squadron *> Patrols() const;
    void Patrol(Location &place, int squadrons);
    std::vector<Squadron *> RearFighters(const std::vector<bool> &threatened) const;
    void Reinforce(Location &base, int squadrons, const std::vector<bool> &threatened);
    bool IsPlayers(const Unit &unit) const;
    bool IsGuard(const Division &division, int frontDistance) const;
    bool IsPlayers(const Location &place) const; // held by his side
    std::vector<Location *> Ranked(const std::vector<float> &priority) const;
    Location *FindPlaceNearerFront(const Division &division, const std::vector<int> &frontDistance) const;
};

} // namespace quorvan
