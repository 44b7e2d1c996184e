#pragma once

#include "Model/Nations.h"
#include "platform/Date.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace quorvan {

// The records of a saved game. A file holds one SaveFile as a JSON object whose keys are the field names, in
// this order. Positions tie the records together: a unit's LocationIndex is a position in Locations, a ship's
// TaskforceIndex the ID of a task force, a squadron's CarrierIndex the ShipIndex of a ship.

struct LocationSave {
    std::string Name;
    int Team = 0;
    int Index = 0;
    float IntelLevel0 = 0;
    float IntelLevel1 = 0;
    int Nationality = 0;
    float Damage = 0;
    float Infrastructure = 0;
    int SupplyType = -1; // -1 keeps the value of the map
    // This turn's weather. Older files lack it.
    std::optional<float> Temperature;
    std::optional<float> WeatherQuality;
    std::optional<bool> SnowCovered;
    std::optional<int> StrategicValue; // drawn anew for every sandbox game
    std::optional<int> TakenFrom;      // the side that lost it in the last turn
};

struct DivisionSave {
    int ID = 0;
    std::string Name;
    int LocationIndex = 0;
    int Nationality = 0;
    int TypeIndex = 0;
    int Strength = 0;
    int Armour = 0;
    int Guns = 0;
    float Experience = 0;
    float Entrenchment = 0;
    int TotalCasualties = 0;
    bool AIStatic = false;
    float Morale = 0;
    float Supply = 0;
    int ArrivalDate = 0; // month-number; 0 for a unit in play
    std::string ArrivalMessage;
    bool InvasionForce = true; // a unit still to come may land in enemy territory
};

struct SquadronSave {
    int ID = 0;
    std::string Name;
    int LocationIndex = 0;
    int Nationality = 0;
    int TypeIndex = 0;
    int Strength = 0;
    int CarrierIndex = 0; // -1 for a land base
    float Experience = 0;
    int AircraftTypeCount = 0;
    int TotalKills = 0;
    std::string TypeKills; // "3,0,1," : a number a class, each followed by a comma
    int ShipTypeCount = 0;
    int TotalShipKills = 0;
    std::string ShipKills;
    int MerchantKills = 0;
    int MerchantTonnage = 0;
    float BombTonnage = 0;
    int ArrivalDate = 0;
    std::string ArrivalMessage;
    bool Upgradeable = true;
};

struct TaskforceSave {
    int ID = 0;
    std::string Name;
    int LocationIndex = 0;
    int Nationality = 0;
    std::string Type; // the name of its composition, or "NULL"
    int ArrivalDate = 0;
    std::string ArrivalMessage;
};

struct ShipSave {
    int TypeIndex = 0;
    std::string Name;
    int TaskforceIndex = 0; // -1 for none
    float Damage = 0;
    float Experience = 0;
    int ShipTypeCount = 0;
    std::string ShipKills;
    int FlakKills = 0;
    int MerchantKills = 0;
    int MerchantTonnage = 0;
    int ShipIndex = -1;
};

struct OrderSave {
    int Type = 0; // tells whether a division, a squadron or a task force has it
    int ID = 0;   // of that unit
    int LocationIndex = 0;
    // In a turn that is over:
    int OriginIndex = -1; // where the unit came from
    int TurnedFrom = -1;  // the nation that gave the order, if the unit is another's by now
};

// The part of the map that a player looked at, and what he had chosen there.
struct ViewSave {
    float X = 0;
    float Y = 0;
    float Width = 0; // 0 for the whole theatre
    float Height = 0;
    int LocationIndex = -1; // -1 for none
    int Tab = 0;
};

// What was lost of one type of aircraft or warship.
struct LossSave {
    int Team = 0;
    int TypeIndex = 0;
    int Count = 0;
};

// The part that a unit played in a battle.
struct DivisionRoleSave {
    int TypeIndex = 0;
    int ID = 0;
    int Role = 0;
    int Team = 0;
    int Nationality = 0;
    int Strength = 0;
    int Armour = 0;
    int Guns = 0;
    float Entrenchment = 0;
    int MenLost = 0;
    int ArmourLost = 0;
    int GunsLost = 0;
};

struct SquadronRoleSave {
    int TypeIndex = 0;
    int ID = -1; // -1 for one that is no more
    int Role = 0;
    int Team = 0;
    int Fate = 0;
    int Strength = 0;
    bool MerchantAttack = false;
};

struct TaskforceRoleSave {
    int ID = -1; // -1 for one that is no more
    int Team = 0;
    bool Attack = false;
    bool Bombard = false;
    bool MerchantAttack = false;
    std::vector<int> Sunk; // by ShipIndex
};

// The report of one place for the turn that is over: of its battle, or of what arrived there. Lists by team
// have two entries, or none where both sides have nothing.
struct ReportSave {
    int LocationIndex = 0;
    bool Interesting = false;
    int DefendingTeam = 1;
    float Temperature = 0;
    float Weather = 0;
    std::vector<int> Men;
    std::vector<int> Prisoners;
    std::vector<int> Armour;
    std::vector<int> Guns;
    std::vector<int> Merchants;
    std::vector<int> MerchantTonnage;
    std::vector<int> IndustryDamage;
    std::vector<LossSave> Aircraft;
    std::vector<LossSave> Warships;
    std::vector<std::string> UnitsDestroyed; // by team
    std::vector<std::string> Headlines;
    std::string Log;
    std::vector<int> Nations; // that took part
    std::vector<DivisionRoleSave> Divisions;
    std::vector<SquadronRoleSave> Squadrons;
    std::vector<TaskforceRoleSave> Taskforces;
};

// What the map showed of the forces at a place before a turn. Lists are those of GameScreen::Forces, and
// empty where all of their numbers are 0.
struct ForcesSave {
    int LocationIndex = 0;
    std::vector<int> Men;
    std::vector<int> Squadrons;
    std::vector<int> Taskforces;
    std::vector<int> Supply;
    std::vector<int> Unknown;
    std::vector<int> Commanded;
};

// Tells two windows that hold the same saved game which of them has gone on with it.
struct GameMark {
    int Game = -1;        // a number that no other game has; older files have none
    int Step = 0;         // rises with every autosave after somebody has done something
    bool IsLater = false; // a later version of this program wrote the file, which holds what this one can't

    static int NewNumber();
    bool operator==(const GameMark &) const = default;
};

// One saved game or custom mission.
struct SaveFile {
    static constexpr int LATEST_VERSION = 2; // that this game writes and knows
    static constexpr int SLOT_COUNT = 8;     // that the menu shows

    std::string CustomMissionName;
    std::string CustomMissionDescription;
    bool CustomMission = false; // written by the mission editor, not by a running game
    std::string Game = "Quorvan";
    int Version = 0;
    bool Sandbox = false;
    std::string CampaignName;
    int Difficulty = 0;
    int PlayerTeam = 1;
    int PlayerNation = -1;
    int PlayerTeam2 = -1; // -1 in a game for one player
    int PlayerNation2 = -1;
    int VictoryState = 0;
    bool Naval = true;
    bool RandomizedReinforcements = true;
    bool NuclearWeapons = true;
    bool HistoricalEvents = true;
    float AlliedAIAggression = 100;
    float AxisAIAggression = 100;
    int DisplayTimeIncrement = 14;
    int TimeIncrement = 14;
    int VictoryTimeout = -1;
    int TimeoutTeam = 0;
    int AxisBaseIndustry = 0;
    int AlliedBaseIndustry = 0;
    bool AxisTerritoryVictory = true;
    bool AlliedTerritoryVictory = true;
    std::vector<std::string> AxisMandatory;
    std::vector<std::string> AxisOptional;
    int AxisOptionalsRequired = 1;
    std::vector<std::string> AlliedMandatory;
    std::vector<std::string> AlliedOptional;
    int AlliedOptionalsRequired = 1;
    int AlliedCasualtyTarget = 0;
    int AxisCasualtyTarget = 0;
    int AlliedIndustryTarget = 0;
    int AxisIndustryTarget = 0;
    bool AxisNavalMoves = true;
    bool AlliedNavalMoves = true;
    int PartisanLevel = 0;
    std::string Date;         // "09/01/1939 00:00:00"
    std::string DateModified; // local time of writing
    int LocationCount = 0;
    std::vector<LocationSave> Locations;
    std::vector<DivisionSave> Divisions;
    std::vector<SquadronSave> Squadrons;
    std::vector<TaskforceSave> Taskforces;
    std::vector<ShipSave> Ships;
    // By team: two entries, or none where a file lacks them.
    std::vector<int> IndustryScore;
    std::vector<int> SavedIndustryPoints;
    std::vector<int> SandboxIndustry;
    std::vector<int> IndustryDamageTotal;
    std::vector<int> CasualtiesTotal;
    std::vector<int> CasualtiesGround;
    std::vector<int> CasualtiesTanks;
    std::vector<int> CasualtiesAircrew;
    std::vector<int> CasualtiesAircraft;
    std::vector<int> CasualtiesSailor;
    std::vector<int> CasualtiesShips;
    std::vector<int> CasualtiesPOWs;
    std::vector<std::string> IntelLines;
    std::vector<int> Diplomacy = std::vector<int>(Nations::NATION_COUNT);
    std::vector<int> IdleTurns;            // by team: how long its computer commander has not attacked
    std::vector<int> RepeatOrders;         // by player: 1 if his orders are given again every turn
    std::vector<OrderSave> StandingOrders; // that are given again every turn
    std::vector<int> DiplomaticRequests;   // the nations whose calls for help have gone out
    bool SovietsFightOnlyFinland = true;   // so far
    std::optional<int> Victor;             // the side that has won, until its players play on
    std::vector<std::string> News;         // that not every player has read yet
    std::vector<int> NewsTeams;            // who may read each of them: a side, or -1 for both
    std::optional<int> NewsRead;           // how many of them the player whose turn it is has read
    // Of a game that was left in the middle of a turn: the player whose turn it was, and the orders of all
    // sides, the computer's too. Without them the turn is still to be planned.
    std::optional<int> ActivePlayer;
    std::vector<OrderSave> Orders;
    // Of a game that was left while its players read the reports of a turn: the page, as the game screen
    // numbers them, and what the pages show. Orders holds those of that turn.
    std::optional<int> ReviewIndex;
    std::vector<ReportSave> Reports; // of battles
    std::vector<ReportSave> Arrivals;
    std::vector<ForcesSave> ForcesBefore;
    std::vector<std::string> Upgrades; // by team; older files have one text for all players
    std::vector<int> IndustryDamage;   // by team, in that turn
    std::vector<ViewSave> Views;       // by player
    std::optional<int> Tutorial;       // its step, while it leads him through his first turns
    int GameNumber = -1;               // a game's mark
    int Step = -1;
    // What a mission's map holds beyond the places that take part. The game does without; the editor finds it
    // there when the mission grows. These places go on with the numbers of Locations.
    std::vector<LocationSave> OutsideLocations;
    std::vector<DivisionSave> OutsideDivisions;
    std::vector<SquadronSave> OutsideSquadrons;
    std::vector<TaskforceSave> OutsideTaskforces;
    std::vector<ShipSave> OutsideShips;

    bool HasLocations =
        false; // the text held a list of locations, if only an empty one; not a key of the file

    // Nothing if the text is no JSON object. A key that is missing or of the wrong kind gives the default.
    static std::optional<SaveFile> FromText(std::string_view text);
    // The same without the records in its lists, which takes a fraction of the time.
    static std::optional<SaveFile> OutlineFromText(std::string_view text);
    // Finds the mark without reading the rest.
    static GameMark MarkIn(std::string_view text);
    std::string ToText() const;

    quorvan::Date Day() const; // on which the game goes on; 1950 where the file tells none

    // The file of a save slot.
    static std::string SlotPath(int slot);
};

} // namespace quorvan
