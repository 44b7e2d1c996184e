#pragma once

#include "AirAndNavy/AircraftDictionary.h"
#include "AirAndNavy/ShipDictionary.h"
#include "Model/ActionDisplayDivision.h"
#include "Model/ActionDisplaySquadron.h"
#include "Model/ActionDisplayTaskForce.h"
#include "Model/Nations.h"

#include <array>
#include <string>
#include <string_view>
#include <tuple>
#include <vector>

namespace quorvan {

class Date;
class Division;
class Location;
class Ship;
class Squadron;
class TaskForce;

// The after-action report of one location for one turn: losses by team, headlines, the battle log and the
// records from which the battle is replayed. A second report a location counts what arrived there in the same
// fields.
class AAR {
public:
    // Kinds of log lines; an empty line stands between two of different kinds.
    static constexpr int CATEGORY_INIT = -1;
    static constexpr int CATEGORY_CAP = 0;
    static constexpr int CATEGORY_INTERCEPT = 1;
    static constexpr int CATEGORY_STRIKE = 2;
    static constexpr int CATEGORY_NAVALCOMBAT = 3;
    static constexpr int CATEGORY_BOMBARD = 4;
    static constexpr int CATEGORY_LANDING = 5;
    static constexpr int CATEGORY_GROUNDCOMBAT = 6;
    static constexpr int CATEGORY_ENDTURN = 7;
    static constexpr int CATEGORY_NAVALINTERCEPT = 8;

    using PerTeam = std::array<int, 2>;

    PerTeam InfantryLosses{};
    PerTeam ArmourLosses{};
    PerTeam GunLosses{};
    std::array<std::array<int, AircraftDictionary::COUNT>, 2> AircraftLosses{}; // by team and type
    PerTeam TotalAircraftLosses{};
    std::array<std::array<int, ShipDictionary::COUNT>, 2> ShipTypeLosses{}; // by team and class
    std::vector<Ship *> ShipLosses;
    PerTeam TotalShipLosses{};
    PerTeam MerchantLosses{};
    PerTeam MerchantTonnageLosses{};
    PerTeam IndustryDamage{};
    PerTeam InfantryPOWs{}; // part of the infantry losses
    std::array<bool, Nations::NATION_COUNT> NationInvolved{};
    std::array<std::string, 2> UnitsDestroyed; // a line a unit
    std::string LogSB;
    int CurrentCategory = 0;
    std::vector<ActionDisplaySquadron> InvolvedSquadron;
    std::vector<ActionDisplayDivision> InvolvedDivision;
    std::vector<ActionDisplayTaskForce> InvolvedTaskForce;
    bool Interesting = false; // worth reviewing this turn
    int DefendingTeam = 1;
    float Temperature = 0;
    float Weather = 0;
    std::vector<std::string> HistoryString; // headlines

    AAR() = default;                 // for arrivals, which nobody reads as a log
    explicit AAR(const Location *l); // for a battle, with the weather in its log

    void AddLogLine(std::string_view message, int LogCategory);
    void AddLoss(int Team, int Infantry, int Armour, int Guns, int POWs);
    void AddLoss(int Team, const AircraftType *Type, int Quantity, bool Uninteresting);
    void AddLoss(Ship *s);
    void AddMerchantLoss(int Team, int Ships, int Tonnage);
    void AddDestroyedUnit(std::string_view name, int team);

    const std::string &GetLog() const { return LogSB; }
    std::string TeamLosses(int Team) const;
    std::string ToString() const;

    // Records for the replay. A unit has one a role, a task force only one.
    void AddInvolvedSquadron(Squadron *s, int index, int role, int fate, Location *SqnBase,
                             bool merchant_attack);
    void AddTransportSquadron(const Division *d, int fate, Location *SqnBase, const Date &date);
    void AddInvolvedDivision(const Division *d, int role);
    void AddInvolvedDivisionLosses(const Division *d, int men, int armour, int guns);
    void AddInvolvedTaskForce(const TaskForce *t, int index, bool attack, bool bombard, bool merchant_attack);
    void AddInvolvedTaskForceLosses(Ship *s, int index);
};

} // namespace quorvan
