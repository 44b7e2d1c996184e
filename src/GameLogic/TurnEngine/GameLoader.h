#pragma once

#include "TurnEngine/SaveRecords.h"

#include <unordered_map>
#include <vector>

namespace quorvan {

class GameLogic;
class Location;
class Unit;

// Turns a saved game or custom mission into the running game. Files come from anywhere: every number is
// checked here, and a record that makes no sense is left out.
class GameLoader {
public:
    GameLoader(GameLogic &game, const SaveFile &file) : game(game), file(file) {}
    bool Load(); // false when there is nothing to play; the running game is then untouched

private:
    void SeatPlayers();
    void SetDate();
    void ApplySettings();
    void ApplyObjectives();
    void ApplyLocations();
    void RestoreDivisions();
    void RestoreSquadrons();
    void RestoreTaskForces();
    void RestoreShips();
    void LinkCarriers();
    void RestoreState();
    void RestoreViews();
    void RestoreReview();
    void RestoreOrders();

    std::vector<Location *> Find(const std::vector<std::string> &names) const;
    template <class Record>
    Location *PlaceOf(const Record &record) const; // nothing when the file or the map lacks it
    Location *PlaceAt(int index) const;
    Unit *UnitOf(const OrderSave &record) const;
    template <class Table, class Unit>
    bool TakeSlot(Table &table, Unit *unit, int slot);

    GameLogic &game;
    const SaveFile &file;
    int recordsLeftOut = 0;

    // In the order of the file, with a gap for every record that was left out.
    std::vector<Location *> places;
    struct RestoredSquadron {
        quorvan::Squadron *Squadron = nullptr;
        int Group = -1; // the reinforcement group of one still to come
    };
    std::vector<RestoredSquadron> squadrons;
    Restored<TaskForce> fleets;
    Restored<Ship> ships;
    std::unordered_map<const TaskForce *, size_t> fleetGroup; // of the fleets still to come
};

} // namespace quorvan
